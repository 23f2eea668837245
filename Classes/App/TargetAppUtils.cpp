/*
 * Gathers choices that may differ from one target application to another: the names of
 * configuration files, the kind of game selector, the lobby's bars and the popups for gifts and
 * the leaderboard. Most methods just create one object or pass a request on to a manager. The
 * others choose by what they find, such as a file that exists or the type of a data source.
 */
#include "Classes/Utils/Configuration/TargetAppUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/Features/Leaderboard/LeaderboardPopupLayer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/BottomBarLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Lobby/GameSelector/InfiniteGameSelector.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/MailComposerUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Sprite.h"

engine::String* TargetAppUtils::getTargetAppSpecificPlistName(const engine::String* name) {
    // With a code of "abc", "Popups.plist" becomes "Popups_abc.plist". A name without ".plist" has
    // nothing to replace and stays as it is.
    const std::string ending = "_" + std::string(targetAppCode) + ".plist";
    auto* own = StringUtils::stringByReplacingOccurrencesOfString(name, ".plist", ending.c_str());
    // The application's own file is optional: if it doesn't exist, the caller gets a copy of the
    // common name.
    return engine::FileUtils::sharedFileUtils()->isFileExist(own->getText()) ? own
                                                                             : engine::String::create(name->getText());
}

GameIconsCollection* TargetAppUtils::createGameIconsCollection(int rows, bool lensMode,
                                                               GameIconsCollectionDataSource* dataSource,
                                                               GameIconsCollectionDelegate* delegate) {
    // The type of the data source decides: one that can't be paged, or null, gets the infinite
    // selector.
    if (!dynamic_cast<GameIconsPageableCollectionDataSource*>(dataSource))
        return InfiniteGameSelector::create(rows, lensMode, dataSource, delegate);
    // The rows and the lens mode have no use here. A delegate that isn't a
    // GameSelectorLayerDelegate arrives as null.
    return GameSelectorLayer::create(dataSource, dynamic_cast<GameSelectorLayerDelegate*>(delegate));
}

BottomBarLayer* TargetAppUtils::createLobbyHUDLayer() {
    return BottomBarLayer::create();
}

engine::Node* TargetAppUtils::createBannerActionNodeBackground() {
    return locator()->getResourceProvider()->createSprite("top_bar/_old_res/general_transparent_icon.png");
}

engine::String* TargetAppUtils::getBackgroundURL(const EventMessage* message) {
    // Null when the message or its data is missing, so callers must be ready for no background.
    return message && message->getData() ? message->getData()->getBackgroundUrl() : nullptr;
}

// ---- Popups

BasePopupLayer* TargetAppUtils::createLeaderboardPopup() {
    return LeaderboardPopupLayer::create();
}

BasePopupLayer* TargetAppUtils::createGiftsPopup(GiftsPopupDelegate* delegate, long long friendId) {
    return GiftsPopupLayer::create(delegate, GiftsPopupLayer::TabType::SendGifts, friendId);
}

BasePopupLayer* TargetAppUtils::createGiftSendingPopup(GiftsPopupDelegate* delegate) {
    // The same popup and tab as for a certain friend, with nobody in the friend's place.
    return createGiftsPopup(delegate, GiftsPopupLayer::nobody);
}

BasePopupLayer* TargetAppUtils::createCollectGiftsPopup(GiftsPopupDelegate* delegate) {
    return GiftsPopupLayer::create(delegate, GiftsPopupLayer::TabType::CollectGifts, GiftsPopupLayer::nobody);
}

void TargetAppUtils::presentGiftsPopupLayer(GiftsPopupDelegate* delegate) {
    locator()->getGUIManager()->presentGiftsPopup(delegate, GiftsPopupLayer::nobody);
}

void TargetAppUtils::presentGameRemovalPopup(GameZone* zone) {
    // The policy is asked first; if it refuses the zone, nothing appears and the caller isn't
    // told.
    if (locator()->getGameRulePolicy()->shouldShowRemoveFeature(zone))
        locator()->getGUIManager()->presentGameResourceRemovalPopupLayer(zone);
}

void TargetAppUtils::contactCustomerSupport() {
    MailComposerUtils::createEmailToCustomerSupport(nullptr, nullptr);
}
