#include "Engine/Base/Object.h"

#include "Engine/Base/AutoreleasePool.h"

namespace engine {

Object::~Object() {
    if (pendingReleases > 0)
        AutoreleasePool::forget(this);
    if (selfReference) {
        selfReference->setReferredObject(nullptr);
        selfReference->release();
    }
}

void Object::release() {
    if (references == 0 || --references > 0 || dying)
        return;
    dying = true;  // whoever holds the object for a moment from here on doesn't end it again
    uninitialize();
    delete this;
}

void Object::autorelease() {
    AutoreleasePool::add(this);
}

CCReferenceObject* Object::getSelfReference() {
    if (!selfReference) {
        selfReference = new CCReferenceObject;
        selfReference->setReferredObject(this);
    }
    return selfReference;
}

void Object::update(float) {}

}  // namespace engine
