/*
 * Fills a hover window with the highest bet, the bonus for the next level and the experience still
 * needed. Each showing first recomputes all three from the active player and the games bundle, and
 * then leaves the timing to the base layer. Values travel as optionals, so that an unknown one
 * reaches its label as a question mark and not as 0.
 */
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/Components/LevelInfoLayer.h"

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Model/GameRank.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Model/LoyaltyStatus.h"
#include "Classes/Utils/AppConfiguration.h"
#include "Classes/Utils/DisplayPolicyUtils.h"
#include "Classes/Utils/EconomyProfileUtils.h"
#include "Classes/Utils/Localizer.h"
#include "Classes/Utils/StringUtils.h"

using engine::String;

bool LevelInfoLayer::init() {
    if (!BaseBarInfoLayer::init(String::create("top_bar_level_info.ccbi")))
        return false;
    // The anchor is the middle of the top edge, so the window hangs down from its position.
    setAnchorPoint(0.5f, 1);
    return true;
}

AppConfiguration* LevelInfoLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "TopBar");
}

bool LevelInfoLayer::shouldHideOnTouchBegan() const {
    return StringUtils::getBool(getConfiguration()->findString("CloseLevelInfoByTouch"), false);
}

void LevelInfoLayer::showForSeconds(float seconds) {
    // Refreshed before it appears, since nothing here updates the labels while the window is open.
    updateLevelInfo();
    BaseBarInfoLayer::showForSeconds(seconds);
}

/// A question mark for nothing.
static void write(engine::Label* label, const char* key, const char* policyName, std::optional<double> value) {
    if (!label)
        return;
    if (!value)
        return label->setString("?");
    const String policy(policyName);
    const auto* number = DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(*value, &policy);
    // Without a number from the display policy the value is cut to a whole one and written with
    // thousand separators.
    const std::string text =
        number ? number->getText() : StringUtils::formatThousandSeparator(static_cast<long long>(*value))->getText();
    const std::string line = locator()->getLocalizer()->format(key, text.c_str());
    // If the localized line comes out empty, the bare number is shown.
    label->setString(line.empty() ? text : line);
}

/// Of the player's level and loyalty.
static std::optional<double> getMaxBet(const GameRank* rank) {
    if (!rank)
        return std::nullopt;
    auto* players = locator()->getActivePlayerService();
    // In this economy the rank only has to exist: the bet comes from the player service, which
    // must update it before it is read.
    if (EconomyProfileUtils::isEconomyVersionGen2()) {
        players->updatePlayerMaxBet();
        return players->getBetOptionPlayerMaxBet();
    }
    const auto* loyalty = locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
    const double multiplier = loyalty ? loyalty->getMaxBetMultiplier() : 0;
    // A multiplier of 0 counts as none, so it can't bring the bet to 0. Both steps round down:
    // 1001.9 with 1.25 gives 1001 * 1.25 = 1251.25, shown as 1251.
    return multiplier != 0 ? std::trunc(std::trunc(rank->getMaxBet()) * multiplier) : std::trunc(rank->getMaxBet());
}

void LevelInfoLayer::updateLevelInfo() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Without a player the labels keep their last text.
    if (!player)
        return;
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto *current = bundle->getGameRankByUserLevel(player->getRankNumber()),
               *next = bundle->getGameRankByUserLevel(player->getRankNumber() + 1);
    std::optional<double> bonus, experience;
    // On the last level there is no next rank and the current one's bonus is taken. A bonus of -1
    // means none and ends as a question mark.
    if (const auto* rank = next ? next : current; rank && rank->getBonus() != -1)
        bonus = static_cast<double>(rank->getBonus());
    // Needs both ranks, so the last level shows a question mark. With 1500.7 points to the next
    // rank and 300.2 XP the result is trunc(1500 - 300.2) = 1199.
    if (current && next)
        experience = std::trunc(std::trunc(next->getDeltaPoints()) - player->getXP());
    write(getMaxBetLabel(), "XPHoverWindow_MaxBet", "RankInfoTooltip-MaxBet", getMaxBet(current));
    write(getLevelUpBonusLabel(), "XPHoverWindow_LevelBonus", "RankInfoTooltip-LevelUpBonus", bonus);
    write(getRequiredExperienceLabel(), "XPHoverWindow_RequiredXP", "RankInfoTooltip-DeltaXP", experience);
}
