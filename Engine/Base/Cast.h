#pragma once

#include <type_traits>
#include <typeinfo>

namespace engine {

/// `object` as a T, or null. For final classes this costs one comparison, for others a dynamic_cast.
template <class T, class From>
T* cast(From* object) {
    if (!object)
        return nullptr;
    if constexpr (std::is_final_v<T>)
        return typeid(*object) == typeid(T) ? static_cast<T*>(object) : nullptr;
    else
        return dynamic_cast<T*>(object);
}

}  // namespace engine
