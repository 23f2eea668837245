/*
 * Gathers the figures and the drawing steps that loyalty popups share. The progress is worked out
 * anew from the games bundle and the active player at each call, and nothing is stored between
 * calls. The remaining functions pick statuses, fit cards, turn sprites into bars and format
 * numbers.
 */
#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Nodes/ProgressTimer.h"

static const GamesBundle* gamesBundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

LoyaltyPopupParts::Progress LoyaltyPopupParts::getProgress() {
    Progress progress;
    progress.current = gamesBundle()->getLoyaltyStatusForActivePlayer();
    progress.next = gamesBundle()->getNextLoyaltyStatusForActivePlayer();
    // At the top there is no next status, so the current one serves as the goal. Both can be null,
    // and then 0 points are required.
    progress.target = progress.next ? progress.next : progress.current;
    if (const auto* player = locator()->getActivePlayerService()->getActivePlayer())
        progress.points = engine::truncated(player->getLoyaltyPoints());
    progress.required = progress.target ? progress.target->getRequiredPoints() : 0;
    progress.percentage = 100;
    // With nothing required the bar stays full at 100, which also avoids a division by zero.
    // Otherwise 250 of 1000 points give 25, and 1500 of 1000 are held at 100.
    if (progress.required > 0)
        progress.percentage =
            std::min(100.0f, static_cast<float>(progress.points) * 100 / static_cast<float>(progress.required));
    return progress;
}

std::vector<LoyaltyStatus*> LoyaltyPopupParts::getStatusesAbove(const LoyaltyStatus* status) {
    const auto* all = gamesBundle()->getLoyaltyStatuses();
    auto statuses = all ? all->all<LoyaltyStatus>() : std::vector<LoyaltyStatus*>();
    // Statuses are compared by id, so a higher status must have a higher id. With ids 1 to 5 and a
    // status of 3, those with 4 and 5 remain; for a null status all of them do.
    if (status)
        std::erase_if(statuses, [&](const auto* each) { return each->getStatusId() <= status->getStatusId(); });
    return statuses;
}

void LoyaltyPopupParts::showCard(engine::Sprite* sprite, const LoyaltyStatus* status) {
    LoyaltyStatusUtils::uppdateSpriteWithStatus(sprite, status, false);
    // Scaled after the picture has been chosen, because another picture may have another size.
    if (sprite && sprite->getParent())
        sprite->setSizeScaled(sprite->getParent()->getContentSize());
}

void LoyaltyPopupParts::showAsBar(engine::Sprite* sprite, float percentage) {
    auto* bar = sprite ? NodeUtils::convertSpriteToProgressTimer(sprite) : nullptr;
    if (!bar)
        return;
    bar->setType(engine::ProgressTimer::Type::Bar);
    // The midpoint at x 0 holds the left end fixed, and the change rate of 1 and 0 lets only the
    // width vary. At 25 percent the left quarter is seen.
    bar->setMidpoint({0, 0.5f});
    bar->setBarChangeRate({1, 0});
    bar->setPercentage(percentage);
}

std::string LoyaltyPopupParts::withOneDecimal(double value) {
    return StringUtils::formatThousandSeparatorWith(value, 1)->getText();
}

std::string LoyaltyPopupParts::withSeparators(long long value) {
    return StringUtils::formatAmount(value)->getText();
}
