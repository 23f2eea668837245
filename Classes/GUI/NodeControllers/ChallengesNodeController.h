#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"

class EventMessage;

/// The lobby's button for the challenge that runs.
class ChallengesNodeController : public ActiveElementController {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChallengesNodeController)
    using ActiveElementController::init;
    /// The challenge's message may be null.
    virtual bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
                      engine::String* clickSound, EventMessage* message);
};
