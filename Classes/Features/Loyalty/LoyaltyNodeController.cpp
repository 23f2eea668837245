/*
 * Keeps a sprite in step with the active player's loyalty status, and builds the button that
 * carries this sprite. The button's init creates the icon controller, which draws once and then
 * redraws when the player service reports another status.
 */
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignCounterIcon.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"

bool LoyaltyIconController::init(engine::Sprite* statusIcon) {
    sprite = statusIcon;
    locator()->getActivePlayerService()->addListener(this);
    // The listener hears only of later updates, so the present status is drawn here.
    updateState();
    return true;
}

void LoyaltyIconController::updateState() {
    LoyaltyStatusUtils::uppdateSpriteWithStatus(
        sprite, locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer(), true);
}

void LoyaltyIconController::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) {
    // Updates that leave the status as it was, such as one with the same id before and after,
    // cause no redraw. If either player is missing there is nothing to compare, so the icon is
    // drawn again.
    if (!previous || !current || previous->getLoyaltyStatusId() != current->getLoyaltyStatusId())
        updateState();
}

bool LoyaltyNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                                 engine::String* sound) {
    static constexpr HiddenGiftType giftType = 2;
    if (!ActiveElementController::init(root, section, callback, sound, giftType))
        return false;
    // The campaign counter is optional: it needs both the path in the configuration and the node
    // in the layout.
    if (section->findString("TagPaths", "CampaignNode"))
        if (auto* node = NodeUtils::getLayoutNode("CampaignNode", section, root))
            CampaignCounterIcon::RootNodeController::create(node);
    icon = LoyaltyIconController::create(getStatusIcon());
    return true;
}
