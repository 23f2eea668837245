#pragma once

#include <utility>

/// A member that is computed on its first use, also through const getters:
///
///     Menu* getCloseMenu() const { return lazyAssignmentFunc(closeMenu, this, &Popup::lazyCloseMenu); }
template <class T>
class LazyWrapper {
public:
    /// The next access computes the value again; until then it stays.
    void forget() { computed = false; }
    void overwrite(T newValue) {
        value = std::move(newValue);
        computed = true;
    }

private:
    template <class Value, class Owner, class Getter>
    friend Value& lazyAssignmentFunc(const LazyWrapper<Value>& wrapper, const Owner* owner, Getter getter);

    mutable T value{};
    mutable bool computed = false;
};

/// The value of `wrapper`; when it isn't there yet, `getter` of `owner` makes it, once, null or not.
template <class Value, class Owner, class Getter>
Value& lazyAssignmentFunc(const LazyWrapper<Value>& wrapper, const Owner* owner, Getter getter) {
    if (!wrapper.computed) {
        wrapper.value = (owner->*getter)();
        wrapper.computed = true;
    }
    return wrapper.value;
}
