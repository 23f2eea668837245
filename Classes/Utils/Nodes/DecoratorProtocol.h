#pragma once

/// A decorator tells what it decorates, seen as a T: a label that wraps another one.
template <class T>
class DecoratorProtocol {
public:
    virtual ~DecoratorProtocol() = default;
    /// Null once that is gone.
    virtual void getDecorated(T*& decorated) const = 0;

    /// The innermost one, which decorates nothing itself.
    static T* getDecoratedBy(T* object) {
        while (const auto* decorator = dynamic_cast<const DecoratorProtocol*>(object))
            decorator->getDecorated(object);
        return object;
    }
};
