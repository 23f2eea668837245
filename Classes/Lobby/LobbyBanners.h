#pragma once

#include <string>

#include "Classes/Utils/Objects/Properties.h"

class EventMessage;
enum class SocialServiceCompleteCode;

/// What presses on the lobby's banners do.
class LobbyBanners : public engine::Object {
public:
    static LobbyBanners* create() { return engine::autoreleased(new LobbyBanners); }

    /// Nothing for a message without anything to open.
    void open(EventMessage* message);
    static void showPaymentPage();

private:
    void handleBannerAction(const std::string& action, EventMessage* message);
    void permissionsReceived(SocialServiceCompleteCode) {}
};
