/*
 * Keeps the player's picture on the connect button up to date. FacebookNodeController creates a
 * FacebookIconController once its base class is set up and passes updateState on to it; that one
 * shows the container while the player is connected and hides it otherwise. While connected, an
 * update puts a fresh avatar in place of the old one.
 */
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/SettingsManager.h"

using engine::BlendFunction;

bool FacebookIconController::init(engine::Node* iconContainer, engine::Sprite* maskSprite) {
    if (!iconContainer)
        return REPORT_ASSERTION("IconContainerNode must be provided"), false;
    container = iconContainer;
    mask = maskSprite;
    updateState();
    return true;
}

void FacebookIconController::updateState() {
    // The container is held weakly and may have gone in the meantime.
    if (!container)
        return;
    const bool connected = SettingsManager::isUserConnectedToFacebook();
    if (connected) {
        setIcon(locator()->getResourceProvider()->createAvatarSpriteZuvPlayer(
            locator()->getActivePlayerService()->getActivePlayer(), "common_popup/profile_default_avatar.png"));
    }
    container->setVisible(connected);
}

void FacebookIconController::setIcon(engine::Sprite* newIcon) {
    if (!newIcon || !container)
        return;
    // Without this the pictures of earlier updates would pile up in the container.
    if (icon)
        icon->removeFromParent();
    icon = newIcon;
    container->addChild(newIcon);
    newIcon->setSizeScaled(container->getContentSize());
    newIcon->setAnchorPoint(0, 0);
    newIcon->setPosition(0, 0);
    if (!mask)
        return;
    // With the mask drawn first, destination alpha decides: where the mask wiped it to 0 the icon
    // shows in full, and where 1 was left the factor min(source alpha, 1 - 1) is 0 and hides it.
    newIcon->setBlendFunction({BlendFunction::SourceAlphaSaturate, BlendFunction::One});
    mask->setBlendFunction({BlendFunction::Zero, BlendFunction::OneMinusSourceAlpha});
    mask->setVisible(true);
}

bool FacebookNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                                  engine::String* sound) {
    static constexpr HiddenGiftType giftType = 33554432;
    if (!ActiveElementController::init(root, section, callback, sound, giftType))
        return false;
    icon = FacebookIconController::create(getIconContainer(), getIconMaskSprite());
    return true;
}

void FacebookNodeController::updateState() {
    if (icon)
        icon->updateState();
}
