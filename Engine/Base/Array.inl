#pragma once

#include <algorithm>

namespace engine {

template <class Less>
void Array::sort(Less less) {
    std::stable_sort(objects.begin(), objects.end(), less);
}

template <class T>
std::vector<T*> Array::all() const {
    std::vector<T*> found;
    found.reserve(objects.size());
    for (Object* object : objects)
        if (auto* element = cast<T>(object))
            found.push_back(element);
    return found;
}

}  // namespace engine
