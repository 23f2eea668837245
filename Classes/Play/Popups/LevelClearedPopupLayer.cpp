/*
 * Fills the popup for a reached level and brings it to its end. Only the level's number is kept,
 * and the methods that need its rank look it up in the games bundle anew. createGUI chooses
 * between the normal look and the blitz, while initGUI writes the labels of the chosen look and
 * connects the buttons. A button press and the timer meet in collect, which answers the delegate,
 * lets the coins fly and schedules the dismissal. The detour through the Facebook popup ends in
 * leaveAtOnce instead, and areCoinsShown keeps the coins from flying twice.
 */
#include "Classes/Play/Popups/LevelClearedPopupLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Play/QuellarGameSceneUtill.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Label;
using engine::Node;
using engine::String;

namespace {

GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

/// Null for a level that the server doesn't know.
const GameRank* rankOf(int level) {
    return bundle()->getGameRankByUserLevel(level);
}

// The upper bound lies just below the largest long long, about 9.22e18, so the cast can't
// overflow: 1e20 becomes 9e18, -5 becomes 0, and 12.9 loses its fraction and becomes 12.
long long wholeCoins(double coins) {
    return static_cast<long long>(std::clamp(coins, 0.0, 9e18));  // the server's numbers can be anything
}

/// A text that fits into its label.
template <class Value>
void write(Label* label, const char* key, const Value& value) {
    // A null label is passed over, so a layout may leave out a text.
    if (label)
        FitLabelWidthWrapper::create(label)->setString(locator()->getLocalizer()->format(key, value).c_str());
}

void writeCoins(Label* label, const char* key, long long coins) {
    write(label, key, StringUtils::formatAmount(coins)->getText());
}

void runFrame(Node* frame) {
    if (frame)
        CCBUtils::runTimeline(frame, "Default Timeline");
}

void playSound(const char* name) {
    locator()->getAudioEngine()->playSoundEffectGroup(name);
}

// With the second economy version the bet comes from the player and the rank isn't used; it has to
// be updated before it is read. Otherwise the rank's bet is multiplied by that of the loyalty
// status. A multiplier of 0 stands for none, as does a missing status: a bet of 1000 becomes 1500
// with 1.5 but stays 1000 with 0.
long long maxBetOf(const GameRank* rank) {
    if (EconomyProfileUtils::isEconomyVersionGen2()) {
        auto* player = locator()->getActivePlayerService();
        player->updatePlayerMaxBet();
        return wholeCoins(player->getBetOptionPlayerMaxBet());
    }
    const long long bet = wholeCoins(rank->getMaxBet());
    const auto* status = bundle()->getLoyaltyStatusForActivePlayer();
    const double multiplier = status ? status->getMaxBetMultiplier() : 0;
    return multiplier == 0 ? bet : wholeCoins(static_cast<double>(bet) * multiplier);
}

// Takes the largest reward of the roulette lotteries, or 0 without lotteries, and raises it only
// by a multiplier above 1. Rewards of 500 and 2000 give 6000 with a multiplier of 3, and 2000 with
// 1 or 0.
long long maxSpecialBonusOf(const GameRank* rank) {
    long long largest = 0;
    if (const auto* lotteries = bundle()->getRouletteBonusLotteries())
        for (const auto* lottery : lotteries->all<GameLottery>())
            largest = std::max(largest, wholeCoins(lottery->getRewardValue()));
    return rank->getBonusMultiplier() > 1 ? wholeCoins(static_cast<double>(largest) * rank->getBonusMultiplier())
                                          : largest;
}

}  // namespace

bool LevelClearedPopupLayer::init(int level, LevelClearedPopupLayerDelegate* newDelegate, bool dismissesItself) {
    // The base class is set up before the level is stored, so nothing that runs within this call
    // may rely on getLevel().
    if (!init(engine::Array::create({String::create("Popups"), String::create("LevelCleared")})))
        return false;
    delegate = newDelegate;
    setLevel(level);
    autoDismissFlag = dismissesItself;
    return true;
}

// ---- What the level brings

bool LevelClearedPopupLayer::isLevelUpBlitzMode() const {
    return QuellarGameSceneUtill::isLevelUpBoosted(rankOf(getLevel()));
}

// Compares the bets as the ranks hold them, without the loyalty multiplier that maxBetOf applies,
// so a change of status alone isn't news. If this level or the one below has no rank, nothing
// counts as new.
bool LevelClearedPopupLayer::isNewTotalMaxBetUnlocked() const {
    const auto* rank = rankOf(getLevel());
    const auto* previous = rankOf(getLevel() - 1);
    return rank && previous && rank->getMaxBet() != previous->getMaxBet();
}

// Only the ranks' multipliers are compared; lotteries with larger rewards don't make the bonus
// new.
bool LevelClearedPopupLayer::isNewMaxSpecialBonusUnlocked() const {
    const auto* rank = rankOf(getLevel());
    const auto* previous = rankOf(getLevel() - 1);
    return rank && previous && rank->getBonusMultiplier() != previous->getBonusMultiplier();
}

bool LevelClearedPopupLayer::isNewGameUnlocked() const {
    const auto* zone = QuellarGameSceneUtill::getUnlockedGameZoneForRank(getLevel());
    return zone && zone->getZoneData();
}

// ---- The GUI

void LevelClearedPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    const bool blitz = isLevelUpBlitzMode();
    show(getLevelUpNode(), !blitz);
    show(getLevelUpBlitzNode(), blitz);
    // The benefits belong to the normal look, which is hidden during a blitz, so they are arranged
    // only in the other case.
    if (blitz) {
        runFrame(getLevelUpBlitzMultipliedBonusFrameAnimationCCB());
    } else {
        runFrame(getLevelUpBonusFrameAnimationCCB());
        runFrame(getNextLevelUpBonusFrameAnimationCCB());
        showBenefits();
    }
    playSound("LU_enter.mp3");
}

// Bet and bonus each have two nodes at the same place, a plain one and one for news, of which one
// is visible. An unlocked game makes room for a third item: in an area 400 wide the centres lie at
// 100, 200 and 300 with a game, and at 140 and 260 without.
void LevelClearedPopupLayer::showBenefits() {
    const bool newGame = isNewGameUnlocked();
    const engine::Size area = getBenefitsNode() ? getBenefitsNode()->getContentSize() : engine::Size();
    // Visibility is set even if there is no benefits node; the item then merely keeps the position
    // it has.
    const auto place = [&](Node* item, bool visible, float part) {
        show(item, visible);
        if (item && getBenefitsNode())
            item->setPosition(area.width * part, area.height * 0.5f);
    };
    const bool newBet = isNewTotalMaxBetUnlocked();
    place(getTotalMaxBetNode(), !newBet, newGame ? 0.25f : 0.35f);
    place(getNewTotalMaxBetNode(), newBet, newGame ? 0.25f : 0.35f);
    const bool newBonus = isNewMaxSpecialBonusUnlocked();
    place(getMaxSpecialBonusNode(), !newBonus, newGame ? 0.5f : 0.65f);
    place(getNewMaxSpecialBonusNode(), newBonus, newGame ? 0.5f : 0.65f);
    place(getUnlockedGameNode(), newGame, 0.75f);
}

void LevelClearedPopupLayer::initGUI() {
    if (!locator()->getActivePlayerService()->getActivePlayer())
        return;
    // The two writers use the rank without checking it, so a level without one leaves the labels
    // alone. The buttons are connected all the same, so that the popup can be closed.
    if (rankOf(getLevel())) {
        if (isLevelUpBlitzMode())
            writeBlitz();
        else
            writeLevelUp();
    }
    connect(getCollectButton(), &LevelClearedPopupLayer::closeButtonClicked);
    connect(getCloseButton(), &LevelClearedPopupLayer::closeButtonClicked);
}

void LevelClearedPopupLayer::writeBlitz() {
    const auto* rank = rankOf(getLevel());
    const auto* settings = bundle()->getGameConfigurationsBundle();
    // The multiplier is read twice: here as the text to show, and below as the number to divide
    // by.
    const std::string multiplier = textOf(settings->getString("LevelUpBoostMultiplier", nullptr));
    const int cycle = settings->getInt("LevelUpBoostMod", 0);
    const auto* next = rankOf(getLevel() + cycle);
    // The next blitz is one cycle ahead. If that level has no rank, its number is counted from the
    // current one: rank 20 and a cycle of 5 give 25.
    const long long nextLevel =
        next && next->getRank() ? next->getRank()->longLongValue() : rank->getRank()->longLongValue() + cycle;
    // The rank's bonus already contains the boost, so dividing recovers the normal one: 3000 with
    // a multiplier of 3 is shown as 1000, times 3, makes 3000.
    const double base = static_cast<double>(rank->getBonus()) / settings->getDouble("LevelUpBoostMultiplier", 1);

    write(getLevelUpBlitzValueLabel(), "LevelUp_Blitz_ValueFormat", static_cast<long long>(getLevel()));
    writeCoins(getLevelUpBlitzBonusValueLabel(), "LevelUp_Blitz_BonusFormat", wholeCoins(base));
    write(getLevelUpBlitzBonusMultiplierValueLabel(), "LevelUp_Blitz_BonusMultiplierFormat", multiplier);
    writeCoins(getLevelUpBlitzMultipliedBonusValueLabel(), "LevelUp_Blitz_BonusFormat", rank->getBonus());
    write(getNextLevelUpBlitzValueLabel(), "LevelUp_Blitz_ValueFormat", nextLevel);
    write(getNextLevelUpBlitzBonusMultiplierValueLabel(), "LevelUp_Blitz_BonusMultiplierFormat", multiplier);
}

void LevelClearedPopupLayer::writeLevelUp() {
    const auto* rank = rankOf(getLevel());
    const auto* next = rankOf(getLevel() + 1);
    write(getLevelUpValueLabel(), "LevelUp_ValueFormat", static_cast<long long>(getLevel()));
    writeCoins(getLevelUpBonusValueLabel(), "LevelUp_BonusFormat", rank->getBonus());
    // At the last known level there is no next rank, and this level's bonus stands in for it.
    writeCoins(getNextLevelUpBonusValueLabel(), "LevelUp_BonusFormat", (next ? next : rank)->getBonus());
    // The choice of label must follow the same test as showBenefits, or the number would land in
    // the hidden node. The same holds for the bonus below.
    writeCoins(isNewTotalMaxBetUnlocked() ? getNewTotalMaxBetValueLabel() : getTotalMaxBetValueLabel(),
               "LevelUp_NewMaxBetFormat", maxBetOf(rank));
    writeCoins(isNewMaxSpecialBonusUnlocked() ? getNewMaxSpecialBonusValueLabel() : getMaxSpecialBonusValueLabel(),
               "LevelUp_NewSpecialBonusFormat", maxSpecialBonusOf(rank));
    if (isNewGameUnlocked())
        showUnlockedGame();
}

void LevelClearedPopupLayer::showUnlockedGame() {
    const auto* localizer = locator()->getLocalizer();
    const auto* zone = QuellarGameSceneUtill::getUnlockedGameZoneForRank(getLevel());
    // The name falls back from the zone's own to a general text, and to an empty one if that is
    // missing too.
    const auto* name = zone->getZoneData()->getDisplayName();
    if (!name)
        name = localizer->getString("LevelUp_NewGame");
    const std::string upperCase = name ? StringUtils::uppercaseString(name)->getText() : std::string();
    setText(getUnlockedGameLabel(), localizer->format("LevelUp_NewGameUnlockedFormat", upperCase));

    auto* placeholder = getUnlockedGameSprite();
    auto* parent = placeholder ? placeholder->getParent() : nullptr;
    auto* icon = parent ? locator()->getResourceProvider()->createGameZoneIconSprite(zone, "comingsoon_horizontal.png",
                                                                                     GameZone_IconType::Horizontal)
                        : nullptr;
    // The placeholder stays if there is no icon to replace it. The check of the width also
    // protects the division below.
    if (!icon || icon->getContentSize().width <= 0)
        return;
    // Fits the icon to the parent's width and scales its height alike: an icon 150 wide in a
    // parent of 300 is doubled.
    icon->setScale(parent->getContentSize().width / icon->getContentSize().width);
    icon->setAnchorPoint(placeholder->getAnchorPoint());
    icon->setPosition(placeholder->getPosition());
    // Order and tag are handed on so that the icon is drawn where the placeholder was and is found
    // by the same tag.
    parent->addChild(icon, placeholder->getZOrder(), placeholder->getTag());
    // Comes last, since the icon takes its anchor, position, order and tag from the placeholder,
    // which may be gone once it is removed.
    placeholder->removeFromParent();
}

// ---- The end

void LevelClearedPopupLayer::onEnter() {
    GUIConfigurablePopupLayer::onEnter();
    // A popup that comes back on stage doesn't start the timer again.
    if (autoDismissFlag && !isBackOnStage())
        scheduleOnce(&LevelClearedPopupLayer::onAutoDismiss, getConfiguration()->getFloat("AutoDismissDelay"));
}

void LevelClearedPopupLayer::onExit() {
    GUIConfigurablePopupLayer::onExit();
    setIsInterupted(true);
}

void LevelClearedPopupLayer::shareButtonClicked(engine::Object*) {
    playClick();
    // Only notes the choice; it takes effect when the popup is closed.
    setShareSelected(!getShareSelected());
}

void LevelClearedPopupLayer::closeButtonClicked(engine::Object*) {
    // Must come first: it disarms a timer that is still running, and collect reports a share only
    // when the flag is down.
    autoDismissFlag = false;
    if (attemptShare(getShareSelected()))
        collect();
}

// The flag is still up when collect runs from here, so the delegate hears of a close even if
// sharing is selected.
void LevelClearedPopupLayer::onAutoDismiss(float) {
    if (autoDismissFlag)
        collect();
}

bool LevelClearedPopupLayer::attemptShare(bool share) {
    if (!share || SettingsManager::isUserConnectedToFacebook())
        return true;
    // This popup stays open beneath and is told of the answer as the delegate; whichever button is
    // pressed there, leaveAtOnce follows.
    locator()->getGUIManager()->presentFacebookConnectGetCoinsPopup(this);
    return false;
}

void LevelClearedPopupLayer::collect() {
    using Delegate = LevelClearedPopupLayerDelegate;
    // While the coins fly the buttons can still be pressed; a second press must not answer the
    // delegate or schedule the dismissal again.
    if (areCoinsShown)
        return;
    const bool shares = getShareSelected() && !autoDismissFlag;
    delegate.answer(shares ? &Delegate::levelClearedPopupShareClicked : &Delegate::levelClearedPopupCloseClicked);
    showCoins();
    dismissSelfAfter(locator()->getGUIConfiguration()->getFloat("Popups", "CollectingCoinsDuration"));
}

// Starts the dismissal without the wait that collect grants the coins.
void LevelClearedPopupLayer::leaveAtOnce() {
    dismissSelf();
    showCoins();
}

void LevelClearedPopupLayer::showCoins() {
    // Tests and sets the flag in one step, so of collect, leaveAtOnce and the hardware back button
    // only the first one gets past it.
    if (std::exchange(areCoinsShown, true))
        return;
    playSound("DB_collect.wav");
    // Without an opener the sound is still heard, but nobody animates the coins.
    if (auto* opener = delegate.getInterface())
        opener->levelClearedPopupPresentCollectedCoinsAnimation(getCollectButton());
}
