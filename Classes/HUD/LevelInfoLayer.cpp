/*
 * Shows the highest bet, the bonus for the next level and the experience still needed for it,
 * either in a window below the level's bar or in a popup in the middle of the screen. The mode is
 * set once in init() and decides the configuration, the file, the hiding and the placing. Each
 * showing computes the texts anew from the active player and the ranks, lets the base class show
 * the layer and then places it. A value that can't be known is written as a question mark.
 */
#include "Classes/HUD/LevelInfoLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Director/Director.h"

using engine::String;

bool LevelInfoLayer::init(LevelInfoLayerMode newMode, engine::Point newDisplayPoint) {
    // Must come before anything else here: isCentered() reads the mode, and lazyConfiguration()
    // uses it to pick the section in which the file name is looked up.
    mode = newMode;
    displayPoint = newDisplayPoint;
    // Only the popup may name a file of its own. A hovering window, or a popup with a missing or
    // empty name, takes the top bar's file.
    auto* fileName = isCentered() ? getConfiguration()->findString("InterfaceFileName") : nullptr;
    return BaseBarInfoLayer::init(StringUtils::isStringEmpty(fileName) ? String::create("top_bar_level_info.ccbi")
                                                                       : fileName);
}

AppConfiguration* LevelInfoLayer::lazyConfiguration() const {
    const auto* all = locator()->getGUIConfiguration();
    return isCentered() ? all->getSubConfiguration("Popups", "LevelInfo") : all->getSubConfiguration("Lobby", "TopBar");
}

engine::Array* LevelInfoLayer::getAtlasDescriptorTags() const {
    return isCentered() ? getConfiguration()->findArray("AtlasDescriptorTags") : nullptr;
}

float LevelInfoLayer::getAutoHideDelay() const {
    if (!isCentered())
        return BaseBarInfoLayer::getAutoHideDelay();
    const float seconds = StringUtils::getFloat(getConfiguration()->findString("AutoHideDelay"), 0);
    // A missing, zero or negative delay means that the popup stays until something closes it. The
    // largest float stands for that, as a plain 0 would be a delay that is over at once.
    return seconds > 0 ? seconds : std::numeric_limits<float>::max();
}

bool LevelInfoLayer::shouldHideOnTouchBegan() const {
    return StringUtils::getBool(getConfiguration()->findString("CloseLevelInfoByTouch"), false);
}

void LevelInfoLayer::showForSeconds(float seconds) {
    // The texts are filled in before the layer is shown, so that no old values appear.
    updateLevelInfo();
    BaseBarInfoLayer::showForSeconds(seconds);
    if (isCentered())
        return centre();
    setPosition(displayPoint);
    setAnchorPoint(0.5f, 1);
}

void LevelInfoLayer::centre() {
    constexpr int beforeTheLayer = -4910;
    // Without a parent there is no space to convert the position into, and without the content
    // there is nothing to fit to the screen.
    if (!getParent() || !getCCBContentLayer())
        return;
    if (auto* button = getCloseButton()) {
        button->setTarget(this, &LevelInfoLayer::onHideClicked);
        if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
            menu->setTouchPriority(beforeTheLayer);
    }
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    // A position counts in the parent's space, not the window's. In a window of 1024 by 768 the
    // middle is (512, 384); an unscaled parent that is moved right by 100 turns this into (412,
    // 384).
    setPosition(getParent()->convertToNodeSpace({window.width / 2, window.height / 2}));
    setAnchorPoint(0.5f, 0.5f);
    if (const auto* adjustment = getConfiguration()->findString("AdjustmentTimelineDescription"))
        CCBUtils::adjustToAspectRatio(getCCBContentLayer(), adjustment, false, false);
    if (auto* menu = getLeaderboardMenu()) {
        menu->setTouchPriority(getTouchPriority() + 1);
        for (auto* item : menu->getChildren()->all<engine::MenuItem>())
            item->setTarget(this, &LevelInfoLayer::onLeaderboardButtonClicked);
    }
    NodeUtils::adjustNodeToScreenHeight(getCCBContentLayer());
}

void LevelInfoLayer::onLeaderboardButtonClicked(engine::Object*) {
    locator()->getGUIManager()->presentLeaderboardsPopup();
    hide(true);
}

/// A question mark for nothing.
static void write(engine::Label* label, const char* key, const char* policyName, std::optional<double> value) {
    if (!label)
        return;
    if (!value)
        return label->setString("?");
    const String policy(policyName);
    // Falls back twice: a number that the policy can't format gets the general format, and a
    // missing text for the key leaves the bare number.
    const auto* number = DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(*value, &policy);
    const std::string text = number ? number->getText() : StringUtils::formatAmount(*value)->getText();
    const std::string line = locator()->getLocalizer()->format(key, text.c_str());
    label->setString(line.empty() ? text : line);
}

/// Of the player's level and loyalty.
static std::optional<double> getMaxBet(const GameRank* rank) {
    if (!rank)
        return std::nullopt;
    auto* players = locator()->getActivePlayerService();
    if (EconomyProfileUtils::isEconomyVersionGen2()) {
        // The bet has to be recalculated before it is read in the next line, or a change of level
        // or loyalty could be missed.
        players->updatePlayerMaxBet();
        return players->getBetOptionPlayerMaxBet();
    }
    const auto* loyalty = locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
    const double multiplier = loyalty ? loyalty->getMaxBetMultiplier() : 0;
    // Fractions go both before and after the multiplication: 1001.6 with a multiplier of 1.25
    // gives 1001 * 1.25 = 1251.25, so 1251. A multiplier of 0 counts as none; otherwise the
    // highest bet would be 0.
    return multiplier != 0 ? std::trunc(std::trunc(rank->getMaxBet()) * multiplier) : std::trunc(rank->getMaxBet());
}

void LevelInfoLayer::updateLevelInfo() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    if (!player)
        return;
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto *current = bundle->getGameRankByUserLevel(player->getRankNumber()),
               *next = bundle->getGameRankByUserLevel(player->getRankNumber() + 1);
    std::optional<double> bonus, experience;
    // The bonus is that of the next rank, or of the current one at the top level. A value of -1
    // means that it is unknown, and the label gets the question mark.
    if (const auto* rank = next ? next : current; rank && rank->getBonus() != -1)
        bonus = static_cast<double>(rank->getBonus());
    // Needs both ranks, so the top level shows a question mark. With 5000.7 points for the next
    // rank and 1200.5 earned, 5000 - 1200.5 = 3799.5 is cut to 3799.
    if (current && next)
        experience = std::trunc(std::trunc(next->getDeltaPoints()) - player->getXP());
    write(getMaxBetLabel(), "XPHoverWindow_MaxBet", "RankInfoTooltip-MaxBet", getMaxBet(current));
    write(getLevelUpBonusLabel(), "XPHoverWindow_LevelBonus", "RankInfoTooltip-LevelUpBonus", bonus);
    write(getRequiredExperienceLabel(), "XPHoverWindow_RequiredXP", "RankInfoTooltip-DeltaXP", experience);
}
