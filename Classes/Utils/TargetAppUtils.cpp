/*
 * Picks this application's own variant of a plist where one exists, and passes requests for icons,
 * sprites, popups and support mail on to the classes that handle them, keeping no state between
 * calls.
 */
#include "Classes/Utils/TargetAppUtils.h"

#include "Classes/App/GameRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/Layers/ControlSystems/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Services/Resources/ResourceProvider.h"
#include "Classes/Utils/MailComposerUtils.h"
#include "Classes/Utils/StringUtils.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Sprite.h"

engine::String* TargetAppUtils::getTargetAppSpecificPlistName(const engine::String* name) {
    // With the code ZUV, "levels.plist" becomes "levels_ZUV.plist"; when there is no such file,
    // the caller gets a new String with the plain name.
    const std::string ending = "_" + std::string(targetAppCode) + ".plist";
    auto* own = StringUtils::stringByReplacingOccurrencesOfString(name, ".plist", ending.c_str());
    return engine::FileUtils::sharedFileUtils()->isFileExist(own->getText()) ? own
                                                                             : engine::String::create(name->getText());
}

GameIconsCollection* TargetAppUtils::createGameIconsCollection(int, bool, GameIconsCollectionDataSource* dataSource,
                                                               GameIconsCollectionDelegate* delegate) {
    // The first two arguments have no effect here. A delegate that doesn't also implement
    // GameSelectorLayerDelegate turns into null in the cast.
    return GameSelectorLayer::create(dataSource, dynamic_cast<GameSelectorLayerDelegate*>(delegate));
}

engine::Node* TargetAppUtils::createBannerActionNodeBackground() {
    return IocContainer::sharedInstance()->getResourceProvider()->createSprite(
        "top_bar/_old_res/general_transparent_icon.png");
}

void TargetAppUtils::presentGameRemovalPopup(GameZone* zone) {
    auto* locator = IocContainer::sharedInstance();
    // The policy is asked first; when it refuses, the call ends without a popup.
    if (locator->getGameRulePolicy()->shouldShowRemoveFeature(zone))
        locator->getGUIManager()->presentGameResourceRemovalPopupLayer(zone);
}

void TargetAppUtils::contactCustomerSupport() {
    MailComposerUtils::createEmailToCustomerSupport(nullptr, nullptr);
}
