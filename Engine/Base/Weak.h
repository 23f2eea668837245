#pragma once

#include "Engine/Base/Cast.h"
#include "Engine/Base/Object.h"
#include "Engine/Base/Retained.h"

namespace engine {

/// Points at an engine object, or at an interface that one implements, and reads null once the object is
/// gone: for targets and delegates, which mostly hold whoever points back at them. What is no engine object
/// has to outlive the pointer.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* pointer) : pointer(pointer) {
        if (auto* object = dynamic_cast<Object*>(pointer))
            reference = object->getSelfReference();
    }

    T* get() const { return !reference || reference->getReferredObject() ? pointer : nullptr; }
    T* operator->() const { return get(); }
    operator T*() const { return get(); }

private:
    T* pointer = nullptr;
    Retained<CCReferenceObject> reference;
};

}  // namespace engine
