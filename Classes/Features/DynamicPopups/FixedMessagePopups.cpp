/*
 * Maps a message's name to the popup or test notification that it brings. isFor() and show() share
 * one lookup in a constant table, whose entry then calls the screen manager, in some cases after
 * marking the session. The entry's result travels back to the caller of show(), so false there can
 * mean an unknown name as well as a popup that did not come up.
 */
#include "Classes/Features/DynamicPopups/FixedMessagePopups.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/TestUtils.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Text/TextFields.h"

static GUIManager* screen() {
    return locator()->getGUIManager();
}

static CurrentSessionDataService* session() {
    return locator()->getCurrentSessionDataService();
}

static Product* vipExtension() {
    static constexpr long long vipExtensionProductId = 20961;
    return locator()->getGamesModel()->getGamesBundle()->getProductById(vipExtensionProductId);
}

bool FixedMessagePopups::showStatus(EventMessage* message) {
    return screen()->presentStatusUpgradePopupLayer(message->getStatusLevel(), nullptr);
}

// Reports false because no popup layer is presented here. A message named LocalNotification30sec
// thus has isFor() true and show() false.
static bool notify(int seconds, int type) {
    TestUtils::testNotification(seconds, type);
    return false;
}

// Lambdas without captures convert to this plain function pointer, which lets the table be a
// compile-time constant. An entry that captured something would not fit.
struct FixedPopup {
    const char* messageName;
    bool (*show)(EventMessage* message);  // false when there is nothing to see
};

// Names must stay unique, since the search stops at the first match.
static constexpr FixedPopup fixedPopups[] = {
    {"PunchTicker", [](EventMessage*) { return screen()->presentPunchTickerPopupLayer(1, nullptr); }},
    {"PunchAdded", [](EventMessage*) { return screen()->presentPunchAddedPopupLayer(nullptr, nullptr); }},
    {"PunchRaffle", [](EventMessage*) { return screen()->presentPunchRafflePopupLayer(nullptr); }},
    {"PunchMegaPrize", [](EventMessage*) { return screen()->presentPunchMegaPrizePopupLayer(nullptr); }},
    {"PunchHowToCollect", [](EventMessage*) { return screen()->presentPunchHowToCollectPopupLayer(nullptr); }},
    {"PunchCollection", [](EventMessage*) { return screen()->presentPunchCollectionPopupLayer(nullptr); }},
    {"PunchMessageExtended", [](EventMessage*) { return screen()->presentPunchMessageExtendedPopupLayer(nullptr); }},
    {"PunchMessageActivated", [](EventMessage*) { return screen()->presentPunchMessageActivatedPopupLayer(nullptr); }},
    {"PunchMessageLastChance",
     [](EventMessage*) { return screen()->presentPunchMessageLastChancePopupLayer(nullptr); }},
    {"PunchMessageNotice", [](EventMessage*) { return screen()->presentPunchMessageNoticePopupLayer(nullptr); }},
    {"PunchSpecialCard", [](EventMessage*) { return screen()->presentPunchStatusCardPopupLayer(nullptr); }},
    {"PunchErrorCode", [](EventMessage*) { return screen()->presentPunchErrorCodePopupLayer(nullptr); }},
    {"StatusLevelPopup", FixedMessagePopups::showStatus},
    {"VIPFreeExtention",
     [](EventMessage*) {
         // The flag is set before the popup is tried, so it stays set even when presenting returns
         // false.
         session()->setVIPFreeExtentionMessageShown(true);
         return screen()->presentVipExtendFreePopupLayer(vipExtension(), nullptr);
     }},
    {"VIPPaidExtention",
     [](EventMessage* message) {
         session()->setVIPPaidExtentionMessageShown(true);
         return screen()->presentVipExtendOfferPopupLayer(message, vipExtension(), nullptr);
     }},
    {"VIPEnd",
     [](EventMessage*) {
         session()->setVIPEndMessageShown(true);
         return screen()->presentVipExpirationEndsPopupLayer(nullptr);
     }},
    {"LocalNotificationInstant", [](EventMessage*) { return notify(0, 4); }},
    {"LocalNotification30sec", [](EventMessage*) { return notify(30, 4); }},
    {"LocalNotificationMega30sec", [](EventMessage*) { return notify(30, 5); }},
    {"LocalNotificationRegular30sec", [](EventMessage*) { return notify(30, 1); }},
};

// The message must not be null. Characters are compared, case included, because one side is a
// std::string; two bare char pointers would compare addresses. The returned pointer stays valid,
// as the table has static storage.
static const FixedPopup* find(const EventMessage* message) {
    const std::string name = textOf(message->getName());
    const auto* popup = std::ranges::find(fixedPopups, name, &FixedPopup::messageName);
    return popup == std::end(fixedPopups) ? nullptr : popup;
}

bool FixedMessagePopups::isFor(const EventMessage* message) {
    return find(message);
}

bool FixedMessagePopups::show(EventMessage* message) {
    const auto* popup = find(message);
    // The short circuit keeps an unknown name from calling through a null entry.
    return popup && popup->show(message);
}
