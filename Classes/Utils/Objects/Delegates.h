#pragma once

#include <string>
#include <vector>

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Object.h"
#include "Engine/Base/String.h"

/// Where a delegate was made and what it calls. The text is only put together when somebody asks for it.
class DelegateDescription {
public:
    DelegateDescription(const char* text = nullptr) : text(text ? text : "") {}
    DelegateDescription(const char* function, int line, const char* method)
        : function(function), line(line), method(method) {}

    /// "function @ line 12 -> method"
    const char* getText() const;

private:
    mutable std::string text;
    const char* function = nullptr;
    int line = 0;
    const char* method = nullptr;
};

/// A callback that can be stored, compared and handed on. Whoever stores it holds it strongly; it holds its
/// target weakly, and does nothing once that is gone.
class AbstractBaseDelegate : public engine::Object {
public:
    explicit AbstractBaseDelegate(const DelegateDescription& description = {}) : description(description) {}
    virtual const char* getDescription() const { return description.getText(); }

private:
    DelegateDescription description;
};

template <class... Arguments>
class AbstractVoidDelegate : public AbstractBaseDelegate {
public:
    using AbstractBaseDelegate::AbstractBaseDelegate;
    virtual void execute(Arguments... arguments) = 0;
};

template <class Result, class... Arguments>
class AbstractDelegate : public AbstractBaseDelegate {
public:
    using AbstractBaseDelegate::AbstractBaseDelegate;
    /// Nothing when the target is gone.
    virtual Optional<Result> execute(Arguments... arguments) = 0;
};

template <class Target, class Result, class... Arguments>
struct DelegateMethod {
    using Type = Result (Target::*)(Arguments...);
};
template <class Target, class Result, class... Arguments>
struct DelegateMethod<const Target, Result, Arguments...> {
    using Type = Result (Target::*)(Arguments...) const;
};

/// The bound part of a delegate: a member function and the object to call it on. A const target takes const
/// member functions.
template <class Target, class Method>
class TargFuncDelegate {
public:
    using Object = std::remove_const_t<Target>;

    TargFuncDelegate(Object* target, Method method) : target(target), method(method) {}
    virtual ~TargFuncDelegate() = default;

protected:
    bool _isEqual(const engine::Object* object) const {
        const auto* other = dynamic_cast<const TargFuncDelegate*>(object);
        return other && target == other->target && method == other->method;
    }

    WeakPointer<Object> target;
    Method method;
};

template <class Target, class... Arguments>
class VoidDelegate : public AbstractVoidDelegate<Arguments...>,
                     public TargFuncDelegate<Target, typename DelegateMethod<Target, void, Arguments...>::Type> {
public:
    using Method = typename DelegateMethod<Target, void, Arguments...>::Type;
    using Object = std::remove_const_t<Target>;

    static VoidDelegate* create(Object* target, Method method, const DelegateDescription& description) {
        return engine::autoreleased(new VoidDelegate(target, method, description));
    }
    VoidDelegate(Object* target, Method method, const DelegateDescription& description)
        : AbstractVoidDelegate<Arguments...>(description), TargFuncDelegate<Target, Method>(target, method) {}

    void execute(Arguments... arguments) override {
        Object* receiver = this->target;
        if (receiver && this->method)
            (receiver->*this->method)(std::forward<Arguments>(arguments)...);
    }
    bool isEqual(const engine::Object* object) const override { return this->_isEqual(object); }
};

template <class Target, class Result, class... Arguments>
class Delegate : public AbstractDelegate<Result, Arguments...>,
                 public TargFuncDelegate<Target, typename DelegateMethod<Target, Result, Arguments...>::Type> {
public:
    using Method = typename DelegateMethod<Target, Result, Arguments...>::Type;
    using Object = std::remove_const_t<Target>;

    static Delegate* create(Object* target, Method method, const DelegateDescription& description) {
        return engine::autoreleased(new Delegate(target, method, description));
    }
    Delegate(Object* target, Method method, const DelegateDescription& description)
        : AbstractDelegate<Result, Arguments...>(description), TargFuncDelegate<Target, Method>(target, method) {}

    Optional<Result> execute(Arguments... arguments) override {
        Object* receiver = this->target;
        if (!receiver || !this->method)
            return {};
        return (receiver->*this->method)(std::forward<Arguments>(arguments)...);
    }
    bool isEqual(const engine::Object* object) const override { return this->_isEqual(object); }
};

/// What can be called off before it happens.
class Cancellable {
public:
    virtual ~Cancellable() = default;
    virtual void cancel() = 0;
};

/// Runs at most once, and not at all after cancel().
template <class Target, class... Arguments>
class SingleUseVoidDelegate : public VoidDelegate<Target, Arguments...>, public Cancellable {
public:
    using Method = typename VoidDelegate<Target, Arguments...>::Method;

    static SingleUseVoidDelegate* create(Target* target, Method method, const DelegateDescription& description) {
        return engine::autoreleased(new SingleUseVoidDelegate(target, method, description));
    }
    using VoidDelegate<Target, Arguments...>::VoidDelegate;

    void execute(Arguments... arguments) override {
        if (!std::exchange(used, true))
            VoidDelegate<Target, Arguments...>::execute(std::forward<Arguments>(arguments)...);
    }
    void cancel() override { used = true; }

private:
    bool used = false;
};

template <class Target>
using VoidDelegate0 = VoidDelegate<Target>;
template <class Target, class A>
using VoidDelegate1 = VoidDelegate<Target, A>;
template <class Target, class A, class B>
using VoidDelegate2 = VoidDelegate<Target, A, B>;
template <class Target, class Result>
using Delegate0 = Delegate<Target, Result>;
template <class Target, class Result, class A>
using Delegate1 = Delegate<Target, Result, A>;
template <class Target>
using SingleUseVoidDelegate0 = SingleUseVoidDelegate<Target>;
template <class Target, class A>
using SingleUseVoidDelegate1 = SingleUseVoidDelegate<Target, A>;
template <class Target, class A, class B>
using SingleUseVoidDelegate2 = SingleUseVoidDelegate<Target, A, B>;

/// Delegates in the order in which they were added. They may be added and removed during a call: new ones are still
/// reached by it, removed ones aren't.
class DelegateList {
public:
    void add(AbstractBaseDelegate* delegate);
    /// Removes the first delegate that equals `delegate`: a fresh one for the same target and method will do.
    void remove(const AbstractBaseDelegate* delegate);
    /// Null when there is none.
    AbstractBaseDelegate* first() const;
    /// Empties the list.
    DelegateList takeAll();

    /// For a call to all of them: null where one was removed meanwhile.
    std::size_t count() const { return delegates.size(); }
    AbstractBaseDelegate* at(std::size_t index) const { return delegates[index]; }
    void beginCall() { ++calls; }
    void endCall();

    bool isEqual(const DelegateList& other) const;
    std::string getDescription() const;

private:
    void removeGaps();

    std::vector<StrongPointer<AbstractBaseDelegate>> delegates;
    int calls = 0;
};

/// Calls a list of delegates.
template <class... Arguments>
class MulticastVoidDelegate : public AbstractVoidDelegate<Arguments...> {
public:
    using Listed = AbstractVoidDelegate<Arguments...>;

    static MulticastVoidDelegate* create() { return engine::autoreleased(new MulticastVoidDelegate); }

    void add(Listed* delegate) { delegates.add(delegate); }
    Listed* first() const { return static_cast<Listed*>(delegates.first()); }
    void remove(Listed* delegate) { delegates.remove(delegate); }

    void execute(Arguments... arguments) override {
        const StrongPointer<MulticastVoidDelegate> kept = this;  // a callback may destroy the owner
        delegates.beginCall();
        executeAll(delegates, arguments...);
        delegates.endCall();
    }

    /// Empties the list, then calls what was on it.
    void executeWithClear(Arguments... arguments) { executeAll(delegates.takeAll(), arguments...); }

    bool isEqual(const engine::Object* object) const override {
        const auto* other = dynamic_cast<const MulticastVoidDelegate*>(object);
        return other && delegates.isEqual(other->delegates);
    }
    const char* getDescription() const override {
        return engine::String::create("Multicast { " + delegates.getDescription() + " }")->getCString();
    }

private:
    static void executeAll(const DelegateList& delegates, Arguments&... arguments) {
        for (std::size_t index = 0; index < delegates.count(); ++index)
            if (const StrongPointer<AbstractBaseDelegate> delegate = delegates.at(index))
                static_cast<Listed*>(delegate.getObject())->execute(arguments...);
    }

    DelegateList delegates;
};

// ---- Making delegates

template <class Target, class Result, class... Arguments>
using BoundDelegate = std::conditional_t<std::is_void_v<Result>, VoidDelegate<Target, Arguments...>,
                                         Delegate<Target, Result, Arguments...>>;

template <class Target, class Owner, class Result, class... Arguments>
auto* makeDelegate(Target* target, Result (Owner::*method)(Arguments...), const DelegateDescription& description) {
    return BoundDelegate<Target, Result, Arguments...>::create(target, method, description);
}

template <class Target, class Owner, class Result, class... Arguments>
auto* makeDelegate(Target* target, Result (Owner::*method)(Arguments...) const,
                   const DelegateDescription& description) {
    return BoundDelegate<const Target, Result, Arguments...>::create(target, method, description);
}

template <class Target, class Owner, class... Arguments>
auto* makeSingleUseDelegate(Target* target, void (Owner::*method)(Arguments...),
                            const DelegateDescription& description) {
    return SingleUseVoidDelegate<Target, Arguments...>::create(target, method, description);
}

#define DELEGATE_DESCRIPTION(method) DelegateDescription(__PRETTY_FUNCTION__, __LINE__, #method)
#define MAKE_DELEGATE(make, target, method)                                                                           \
    make<std::remove_reference_t<decltype(*(target))>>(target, &std::remove_reference_t<decltype(*(target))>::method, \
                                                       DELEGATE_DESCRIPTION(method))

/// A delegate that calls `method` of `target`: `service->load(DELEGATE(this, onLoaded));`
#define DELEGATE(target, method) MAKE_DELEGATE(makeDelegate, target, method)
/// The same, to run once at most.
#define SINGLE_USE_DELEGATE(target, method) MAKE_DELEGATE(makeSingleUseDelegate, target, method)
