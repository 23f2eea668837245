/*
 * Chooses the controller for a popup from the name that its configuration gives as
 * "GUIControllerType". createGUIController looks the name up in a table of function pointers and
 * calls the one that matches, an instance of the create template, which allocates the controller
 * and initializes it with the message. A name that isn't in the table ends in null, just like a
 * missing one.
 */
#include "Classes/Features/CampaignGames/Factory.h"

#include <utility>

#include "Classes/Features/CampaignGames/CampaignBoard/PopupController.h"
#include "Classes/Features/CampaignGames/ChallengesController/PopupController.h"
#include "Classes/Features/CampaignGames/ChristmasInJuly/PopupController.h"
#include "Classes/Features/CampaignGames/CrosswordPuzzle/PopupController.h"
#include "Classes/Features/CampaignGames/DailyMissions/PopupController.h"
#include "Classes/Features/CampaignGames/GenericController/PopupController.h"
#include "Classes/Features/CampaignGames/TreasureHunt/PopupController.h"

namespace DynamicTemplateControllers {

namespace {

using Maker = GUIControllerProtocol* (*)(EventMessage*);

// Each controller class gets its own instance with the same signature, which lets them all stand
// in one table as a Maker. The class needs a default constructor and an init that takes the
// message.
template <class Controller>
GUIControllerProtocol* create(EventMessage* message) {
    auto* controller = new Controller;
    return engine::created(controller, controller->init(message));
}

}  // namespace

GUIControllerProtocol* Factory::createGUIController(DynamicPopupTemplate*, BaseConfiguration* configuration,
                                                    EventMessage* message) {
    // A new game needs a row here; the name must be spelled as in the configurations.
    static constexpr std::pair<const char*, Maker> makers[] = {
        {"Campaign_Board", create<CampaignBoard::PopupController>},
        {"Treasure_Hunt", create<TreasureHunt::PopupController>},
        {"Xmas_In_July", create<ChristmasInJuly::PopupController>},
        {"Crossword_Puzzle", create<CrosswordPuzzle::PopupController>},
        {"Daily_Missions", create<DailyMissions::PopupController>},
        {"Challenge_Controller", create<ChallengesController::PopupController>},
        {"Generic_Controller", create<GenericController::PopupController>},
    };
    const auto* settings = configuration ? QuellarGameConfiguration::create(configuration) : nullptr;
    const auto* type = settings ? settings->getString(nullptr, "GUIControllerType") : nullptr;
    for (const auto& [name, maker] : makers)
        if (type && type->getText() == name)
            return maker(message);
    return nullptr;
}

}  // namespace DynamicTemplateControllers
