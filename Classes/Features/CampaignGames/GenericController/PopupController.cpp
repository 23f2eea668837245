/*
 * Binds the plain campaign popup through its base class first, then reports the message as shown,
 * once for each binding.
 */
#include "Classes/Features/CampaignGames/GenericController/PopupController.h"

#include "Classes/Server/Analytics/VizidTracking.h"

namespace DynamicTemplateControllers::GenericController {

void PopupController::bindToControllable(GUIControllable* controllable) {
    Campaign::PlainPopupController::bindToControllable(controllable);
    VizidTracking::Campaign::Popup::trackShown(getEventMessage());
}

}  // namespace DynamicTemplateControllers::GenericController
