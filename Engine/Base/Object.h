#pragma once

#include <cstdint>

namespace engine {

class CCReferenceObject;

/// The base of everything that is reference-counted.
///
/// An object starts with a count of 1 that belongs to its maker. The static create() functions give
/// that count to the autorelease pool: whoever wants to keep the object beyond the current frame
/// retains it. Counts are not synchronised: objects live on the GL thread only.
class Object {
public:
    Object() = default;
    Object(const Object&) : Object() {}  // a copy starts its own life
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();

    void retain() { ++references; }
    /// The last release runs uninitialize() while the object is still whole, then destroys it.
    void release();
    /// Releases once at the end of the frame.
    void autorelease();

    unsigned retainCount() const { return references; }
    bool isSingleReference() const { return references == 1; }

    /// The object through which weak pointers see this one; it reads null once this one is gone.
    CCReferenceObject* getSelfReference();

    /// Called every frame after Scheduler::scheduleUpdate().
    virtual void update(float elapsed);
    /// Runs once, at the last release.
    virtual void uninitialize() {}
    virtual bool isEqual(const Object* other) const { return this == other; }
    /// A new object with the same content, autoreleased; null for kinds that can't be copied.
    virtual Object* copyWithZone() const { return nullptr; }

private:
    friend class AutoreleasePool;

    CCReferenceObject* selfReference = nullptr;
    unsigned references = 1;
    unsigned pendingReleases : 31 = 0;  // entries in autorelease pools
    unsigned dying : 1 = 0;             // the last release is under way
};

/// What a weak pointer holds in place of its target.
class CCReferenceObject : public Object {
public:
    virtual Object* getReferredObject() const { return referred; }
    virtual void setReferredObject(Object* object) { referred = object; }

private:
    Object* referred = nullptr;
};

/// Hands `object` to the autorelease pool and returns it.
template <class T>
T* autoreleased(T* object) {
    if (object)
        object->autorelease();
    return object;
}

/// The end of every create(): `return created(row, row->init(layout));`
/// A failed init destroys the object and yields null.
template <class T>
T* created(T* object, bool initialized) {
    if (initialized) {
        object->autorelease();
        return object;
    }
    object->release();
    return nullptr;
}

}  // namespace engine
