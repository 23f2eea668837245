#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Nodes/Node.h"

/// Executes a call when it is destroyed: whoever keeps it holds the call back.
class DeathReporter : public engine::Node {
public:
    /// A CallWithNode gets the reporter, which is still whole then.
    explicit DeathReporter(engine::CallAction* callback) : callback(callback) {}
    ~DeathReporter() override;

private:
    StrongPointer<engine::CallAction> callback;
};
