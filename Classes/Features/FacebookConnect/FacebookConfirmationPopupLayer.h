#pragma once

#include "Classes/GUI/Popups/NotificationPopupLayer.h"

/// Does the player really want to leave the social network?
class FacebookConfirmationPopupLayer : public NotificationPopupLayer {
public:
    SIMPLE_CREATE(FacebookConfirmationPopupLayer)
    using NotificationPopupLayer::init;
    bool init() override;
    void onAcceptBtnClicked(engine::Object* sender) override;
};
