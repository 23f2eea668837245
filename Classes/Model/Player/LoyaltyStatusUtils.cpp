/*
 * Swaps a sprite's picture for the card of a loyalty tier. The card kind picks a format key, the
 * localizer turns that and the status id into a frame name, and the frame comes from the shared
 * cache, so its sheet has to be loaded before.
 */
#include "Classes/Model/Player/LoyaltyStatusUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

static const char* formatKeyOf(LoyaltyStatusUtils::Card card) {
    switch (card) {
        case LoyaltyStatusUtils::Card::DailyBonus:
            return "loyalty_status_card_daily_bonus_image_format";
        case LoyaltyStatusUtils::Card::SpeedBonus:
            return "loyalty_status_card_speed_bonus_image_format";
        case LoyaltyStatusUtils::Card::SpeedBonusSummary:
            return "loyalty_status_card_speed_bonus_summary_image_format";
        default:
            return "loyalty_status_card_image_format";
    }
}

void LoyaltyStatusUtils::updateSpriteWithStatusForType(engine::Sprite* sprite, const LoyaltyStatus* status,
                                                       bool keepHeight, Card card) {
    if (!sprite || !status)
        return;
    const auto* localizer = locator()->getLocalizer();
    auto* frame =
        engine::SpriteFrameCache::shared().getFrame(localizer->format(formatKeyOf(card), status->getStatusId()));
    if (!frame)
        return;
    // The height is read before the frame changes, since the new frame may differ in size. A
    // sprite shown 50 high that gets a card 200 high is scaled to 0.25.
    const float height = sprite->getSizeScaled().height;
    sprite->setDisplayFrame(frame);
    if (keepHeight && height > 0)
        sprite->setScale(height / sprite->getContentSize().height);
}
