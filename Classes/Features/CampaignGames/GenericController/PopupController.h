#pragma once

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"

namespace DynamicTemplateControllers::GenericController {

/// A campaign's popup without a game: only its showing is reported.
class PopupController : public Campaign::PlainPopupController {
public:
    void bindToControllable(GUIControllable* controllable) override;
    void createGUI() override { guiCreated = true; }
    void deleteGUI() override { guiCreated = false; }

private:
    bool guiCreated = false;
};

}  // namespace DynamicTemplateControllers::GenericController
