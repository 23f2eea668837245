/*
 * Chooses a maker by name from a fixed table: the GUIControllerType text of the configuration is
 * compared with the rows in turn, and the first match gets the event message. Null is answered
 * when no row matches.
 */
#include "Classes/Features/DynamicTemplateControllers/Factory.h"

#include <utility>

#include "Classes/GUI/Layers/Abstract/Base/GUIControllable.h"
#include "Classes/Utils/QuellarGameConfiguration.h"
#include "Engine/Base/Unfinished.h"

namespace DynamicTemplateControllers {

namespace {

using Maker = GUIControllerProtocol* (*)(EventMessage*);

GUIControllerProtocol* createMissingGame(EventMessage*) {
    UNFINISHED("the games of campaigns");
    return nullptr;
}

}  // namespace

GUIControllerProtocol* Factory::createGUIController(DynamicPopupTemplate*, BaseConfiguration* configuration,
                                                    EventMessage* message) {
    static constexpr std::pair<const char*, Maker> makers[] = {
        {"Campaign_Board", createMissingGame},     {"Treasure_Hunt", createMissingGame},
        {"Xmas_In_July", createMissingGame},       {"Crossword_Puzzle", createMissingGame},
        {"Daily_Missions", createMissingGame},     {"Challenge_Controller", createMissingGame},
        {"Generic_Controller", createMissingGame},
    };
    // A missing configuration or setting makes type null, so the loop below matches nothing and
    // the end answers null.
    const auto* settings = configuration ? QuellarGameConfiguration::create(configuration) : nullptr;
    const auto* type = settings ? settings->getString(nullptr, "GUIControllerType") : nullptr;
    // A new type needs a row of its own above; the popup template has no say in the choice.
    for (const auto& [name, maker] : makers)
        if (type && type->getText() == name)
            return maker(message);
    return nullptr;
}

}  // namespace DynamicTemplateControllers
