#pragma once

#include <functional>

#include "Classes/Utils/Objects/Delegates.h"

/// Runs a function, which holds whatever it needs. For answers that have to be dealt with though their caller has gone.
template <class... Arguments>
class ClosureDelegate : public AbstractVoidDelegate<Arguments...> {
public:
    using Function = std::function<void(Arguments...)>;

    static ClosureDelegate* create(Function function) {
        return engine::autoreleased(new ClosureDelegate(std::move(function)));
    }
    void execute(Arguments... arguments) override { function(std::forward<Arguments>(arguments)...); }

private:
    explicit ClosureDelegate(Function function) : function(std::move(function)) {}

    Function function;
};
