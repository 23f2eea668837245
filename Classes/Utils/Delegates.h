#pragma once

#include <string>
#include <vector>

#include "Classes/Utils/DelegatesForward.h"
#include "Classes/Utils/Optional.h"
#include "Classes/Utils/Pointers.h"
#include "Engine/Base/Object.h"

/// A callback that can be stored, compared and handed on. Whoever stores it holds it strongly; it holds its
/// target weakly, and does nothing once that is gone.
class AbstractBaseDelegate : public engine::Object {
public:
    explicit AbstractBaseDelegate(std::string description = {}) : description(std::move(description)) {}
    /// Where the delegate was made and what it calls.
    virtual const char* getDescription() const { return description.c_str(); }

private:
    std::string description;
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

/// The bound part of a delegate: a member function and the object to call it on.
template <class Target, class Method>
class TargFuncDelegate {
public:
    TargFuncDelegate(Target* target, Method method) : target(target), method(method) {}
    virtual ~TargFuncDelegate() = default;

protected:
    bool _isEqual(const engine::Object* object) const {
        const auto* other = dynamic_cast<const TargFuncDelegate*>(object);
        return other && target == other->target && method == other->method;
    }

    WeakPointer<Target> target;
    Method method;
};

template <class Target, class... Arguments>
class VoidDelegate : public AbstractVoidDelegate<Arguments...>,
                     public TargFuncDelegate<Target, void (Target::*)(Arguments...)> {
public:
    using Method = void (Target::*)(Arguments...);

    static VoidDelegate* create(Target* target, Method method, const char* description) {
        return engine::autoreleased(new VoidDelegate(target, method, description ? description : ""));
    }
    VoidDelegate(Target* target, Method method, std::string description)
        : AbstractVoidDelegate<Arguments...>(std::move(description)),
          TargFuncDelegate<Target, Method>(target, method) {}

    void execute(Arguments... arguments) override {
        Target* receiver = this->target;
        if (receiver && this->method)
            (receiver->*this->method)(arguments...);
    }
    bool isEqual(const engine::Object* object) const override { return this->_isEqual(object); }
};

template <class Target, class Result, class... Arguments>
class Delegate : public AbstractDelegate<Result, Arguments...>,
                 public TargFuncDelegate<Target, Result (Target::*)(Arguments...)> {
public:
    using Method = Result (Target::*)(Arguments...);

    static Delegate* create(Target* target, Method method, const char* description) {
        return engine::autoreleased(new Delegate(target, method, description ? description : ""));
    }
    Delegate(Target* target, Method method, std::string description)
        : AbstractDelegate<Result, Arguments...>(std::move(description)),
          TargFuncDelegate<Target, Method>(target, method) {}

    Optional<Result> execute(Arguments... arguments) override {
        Target* receiver = this->target;
        return receiver && this->method ? Optional<Result>((receiver->*this->method)(arguments...))
                                        : Optional<Result>();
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

    static SingleUseVoidDelegate* create(Target* target, Method method, const char* description) {
        return engine::autoreleased(new SingleUseVoidDelegate(target, method, description ? description : ""));
    }
    using VoidDelegate<Target, Arguments...>::VoidDelegate;

    void execute(Arguments... arguments) override {
        if (!std::exchange(used, true))
            VoidDelegate<Target, Arguments...>::execute(arguments...);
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

/// Calls a list of delegates in the order in which they were added. They may be added and removed during a
/// call: new ones are still reached by it, removed ones aren't.
template <class... Arguments>
class MulticastVoidDelegate : public AbstractVoidDelegate<Arguments...> {
public:
    using Listed = AbstractVoidDelegate<Arguments...>;

    static MulticastVoidDelegate* create() { return engine::autoreleased(new MulticastVoidDelegate); }

    void add(Listed* delegate) {
        if (delegate)
            delegates.emplace_back(delegate);
    }

    /// Removes the first delegate that equals `delegate`: a fresh one for the same target and method will do.
    void remove(Listed* delegate) {
        for (auto& listed : delegates) {
            if (!listed || !listed->isEqual(delegate))
                continue;
            listed = nullptr;
            return removeGaps();
        }
    }

    void execute(Arguments... arguments) override {
        const StrongPointer<MulticastVoidDelegate> kept = this;  // a callback may destroy the owner
        ++runs;
        for (std::size_t index = 0; index < delegates.size(); ++index)
            if (const StrongPointer<Listed> delegate = delegates[index])
                delegate->execute(arguments...);
        --runs;
        removeGaps();
    }

    /// Empties the list, then calls what was on it.
    void executeWithClear(Arguments... arguments) {
        const auto listed = std::exchange(delegates, {});
        for (const auto& delegate : listed)
            if (delegate)
                delegate->execute(arguments...);
    }

    bool isEqual(const engine::Object* object) const override {
        const auto* other = dynamic_cast<const MulticastVoidDelegate*>(object);
        if (!other || other->delegates.size() != delegates.size())
            return false;
        for (std::size_t index = 0; index < delegates.size(); ++index)
            if (delegates[index] != other->delegates[index] &&
                !(delegates[index] && delegates[index]->isEqual(other->delegates[index])))
                return false;
        return true;
    }

    const char* getDescription() const override {
        text = "Multicast { ";
        const char* separator = "";
        for (const auto& delegate : delegates) {
            if (!delegate)
                continue;
            text.append(separator).append(delegate->getDescription());
            separator = " , ";
        }
        return text.append(" }").c_str();
    }

private:
    void removeGaps() {
        if (runs == 0)
            std::erase(delegates, nullptr);
    }

    std::vector<StrongPointer<Listed>> delegates;  // null where one was removed during a call
    int runs = 0;
    mutable std::string text;
};

// ---- Making delegates

/// "function @ line 12 -> method"
std::string describeDelegate(const char* function, int line, const char* method);

template <class Target, class Owner, class... Arguments>
VoidDelegate<Target, Arguments...>* makeDelegate(Target* target, void (Owner::*method)(Arguments...),
                                                 std::string description) {
    return engine::autoreleased(new VoidDelegate<Target, Arguments...>(target, method, std::move(description)));
}

template <class Target, class Owner, class Result, class... Arguments>
Delegate<Target, Result, Arguments...>* makeDelegate(Target* target, Result (Owner::*method)(Arguments...),
                                                     std::string description) {
    return engine::autoreleased(new Delegate<Target, Result, Arguments...>(target, method, std::move(description)));
}

template <class Target, class Owner, class... Arguments>
SingleUseVoidDelegate<Target, Arguments...>* makeSingleUseDelegate(Target* target, void (Owner::*method)(Arguments...),
                                                                   std::string description) {
    return engine::autoreleased(
        new SingleUseVoidDelegate<Target, Arguments...>(target, method, std::move(description)));
}

#define DELEGATE_DESCRIPTION(method) describeDelegate(__PRETTY_FUNCTION__, __LINE__, #method)

/// A delegate that calls `method` of `target`: `service->load(DELEGATE(this, onLoaded));`
#define DELEGATE(target, method) \
    makeDelegate(target, &std::remove_reference_t<decltype(*(target))>::method, DELEGATE_DESCRIPTION(method))
/// The same, to run once at most.
#define SINGLE_USE_DELEGATE(target, method) \
    makeSingleUseDelegate(target, &std::remove_reference_t<decltype(*(target))>::method, DELEGATE_DESCRIPTION(method))
