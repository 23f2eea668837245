/*
 * Sets up the challenge button through the four-argument init() of the base class, whose result it
 * returns.
 */
#include "Classes/GUI/NodeControllers/ChallengesNodeController.h"

#include "Engine/Base/Unfinished.h"

bool ChallengesNodeController::init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
                                    engine::String* clickSound, EventMessage*) {
    UNFINISHED("what the button shows of the challenge");
    return init(rootNode, configuration, callback, clickSound);
}
