/*
 * Runs the slot machine scene on top of the configurable base, with a second kind of free rounds,
 * those with friends. Many overrides ask isScatterMixPay, which reads the player's zone live, and
 * pick either the friends' variant or the base behaviour. As that flag can change with a round's
 * result, willStartNewRound first stores it in startedWithFriends; the two together tell when the
 * friends' rounds have ended. Two more flags bridge calls: welcomesAgain links the opening of a
 * welcome popup to its closing, and isModeTitlePending links the info layer to the start of the
 * next round. The rest dresses up wins, chooses their sounds and controls the loading spinner.
 */
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/ZivedozOzezi/BestKiss.h"
#include "Classes/Games/ZivedozOzezi/FeatureUnlocks.h"
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziFriendsBonusPopups.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZivedozOzeziSceneLayer;

static const String friendsRule("ScatterMixPay");

// Both parts are bound as references that stay the same for the life of the scene, so later code
// uses them without null checks.
Scene::ZivedozOzeziSceneLayer() : unlocks(addPart<FeatureUnlocks>(*this)), kiss(addPart<BestKiss>(*this)) {}

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    // Comes after the base has set itself up; if that fails, the scene reports false and this step
    // is skipped.
    fixNumOfCards();
    return true;
}

Scene::RoundActions Scene::getRoundActions() {
    return {{"JoinedSymbols", [this] { return joinedSymbols.show(getJoinedIconsLayer()); }}};
}

void Scene::willStartNewRound() {
    // Must be read before the round brings its result. After the last round with friends,
    // isScatterMixPay is false while this is still true, and that pair is what the summary methods
    // test.
    startedWithFriends = isScatterMixPay();
    Base::willStartNewRound();
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    getJoinedIconsLayer()->removeAllChildren();
    // The exchange clears the flag as it reads it, so one showing of the info layer gives one
    // title sound, in the first round that starts afterwards.
    if (std::exchange(isModeTitlePending, false))
        playSound(isScatterMixPay() ? getSound_FriendsBonusTitle() : getSound_ScatterTitle());
}

bool Scene::shouldIgnoreGoingCrazyActivatingPayRule(const String* payRule, int) const {
    return unlocks.isLocked(payRule);
}

// ---- Free rounds with friends

bool Scene::isScatterMixPay() const {
    // Without a zone or its data the answer is false, and everything that asks falls back to the
    // usual free rounds.
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    return data && data->getScatterMixPay();
}

String* Scene::getScatterIconName() const {
    // The friends' symbol stands in for the scatter only while their rounds last and only if their
    // pay rule has an icon; otherwise the base decides.
    auto* name = isScatterMixPay() ? getIconNameByPayRule(&friendsRule) : nullptr;
    return name ? name : Base::getScatterIconName();
}

const char* Scene::getLotteryName(int kind) const {
    const auto* name = kind == LotteryKind::Bonus                          ? getBonusIconName()
                       : kind == LotteryKind::Scatter && isScatterMixPay() ? getScatterIconName()
                                                                           : nullptr;
    // Other kinds, a scatter without friends and an empty name all go to the base.
    if (!name || name->isEmpty())
        return Base::getLotteryName(kind);
    const std::string prefix = getGamePrefix();
    const auto& text = name->getText();
    // With a prefix "Ab_" the name "Ab_Heart" becomes "Heart", while "Heart" stays as it is. The
    // text is kept in a member because the caller gets a bare pointer into it; the next call that
    // gets this far overwrites it.
    lotteryName = text.starts_with(prefix) ? text.substr(prefix.size()) : text;
    return lotteryName.c_str();
}

Node* Scene::createScatterAnimation() {
    return createSymbolAnimation(getScatterIconName(), true, getLineDrawerBlinkStayDuration(),
                                 ResourceProvider::repeatForever);
}

bool Scene::showFriendsWelcome() {
    auto* popup =
        isScatterMixPay() ? ZivedozOzeziFriendsBonusWelcomePopupLayer::create(getConfiguration(), this, this) : nullptr;
    if (popup)
        locator()->getGUIManager()->presentPopupLayer(popup, false);
    // False means either that the friends are not there or that the popup could not be created.
    // Both callers then let the base welcome the player.
    return popup != nullptr;
}

void Scene::showScatterWelcome() {
    // Cleared so that closing this popup takes the usual way and not that of free rounds won
    // within free rounds.
    welcomesAgain = false;
    if (!showFriendsWelcome())
        Base::showScatterWelcome();
}

void Scene::handleScatterInScatter() {
    // Remembers that the friends' popup was opened from here, since both kinds of welcome report
    // their closing to the same method.
    welcomesAgain = showFriendsWelcome();
    if (!welcomesAgain)
        Base::handleScatterInScatter();
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    // A popup from handleScatterInScatter must end that step, and any other goes to the base. The
    // flag is reset at once, so it counts for one closing.
    if (std::exchange(welcomesAgain, false))
        didHandleScatterInScatter();
    else
        Base::scatterRoundsWelcomePopupDidClose();
}

bool Scene::presentScatterCongratulationsPopup() {
    // The friends' own summary is due only when the round began with them and they are now gone.
    // If they are still there, or were not there at the start, the base decides.
    if (isScatterMixPay() || !startedWithFriends)
        return Base::presentScatterCongratulationsPopup();
    auto* popup = ZivedozOzeziFriendsBonusSummaryPopupLayer::create(
        FreeRoundsSummary{.gameZoneName = getGameplay()->getGameZone()->getName(),
                          .game = getConfiguration(),
                          .win = getGameplay()->getFreeRoundsWinSum(),
                          .rounds = getGameplay()->getFreeRounds()->count(),
                          .multiplier = 1,
                          .tabletScale = getFreeSpinsPopupScale(),
                          .reductionThreshold = getReductionTresholdForFreeRoundsSummaryWin(),
                          .winLength = getMaxLengthResumeWinValue(),
                          .formulaWinLength = getMaxLengthFormulaWinValue(),
                          .formulaWinLengthForSingleRound = getMaxLengthFormulaWinValueForSingleRound()},
        this);
    if (popup)
        locator()->getGUIManager()->presentPopupLayer(popup, false);
    // Tells the caller whether a summary was really opened, as one that was not created will not
    // report its closing either.
    return popup != nullptr;
}

/// Who shares what the friends have won may send them gifts, too.
void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    // The same test as in presentScatterCongratulationsPopup; keep the two in step, or one kind of
    // summary would be closed by the rules of the other.
    if (isScatterMixPay() || !startedWithFriends)
        return Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    const auto* coupon = getFriendsBonusShareCouponName();
    // If there is no coupon, no checkbox, no tick or no Facebook connection, the base finishes as
    // though sharing had been declined, hence the false.
    if (!coupon || !hasShareCheckbox || !shareChecked || !SettingsManager::isUserConnectedToFacebook())
        return Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, false);
    // The win is cut to a whole number, so 12.75 would be shared as 12.
    locator()->getSocialService()->shareGameCoupon(coupon->getCString(),
                                                   static_cast<long long>(getGameplayEngine()->getWinValue()));
    // The base method is not called on this path, so the change back to the normal background has
    // to be made here.
    animateBackgroundChanging(BackgroundType::NormalRound);
    locator()->getGUIManager()->presentGiftSendingPopup(this, true, GiftType::Free10Spins);
}

// ---- Their music

void Scene::bgMusic_SendEvent(const String* name) {
    const String freeRound("FREE_ROUND_STARTED"), friendsBonus("FriendsBonusState");
    // Only the start of a free round is renamed, and only with friends; other events pass
    // unchanged. The substitute is a local object, so its pointer is good only during this call.
    Base::bgMusic_SendEvent(freeRound.isEqual(name) && isScatterMixPay() ? &friendsBonus : name);
}

bool Scene::enableStoppingBackgroundMusicDuringScatterRounds() const {
    // The setting says what to disable and this method what to enable, hence the negation. If the
    // setting is missing, it takes the value of the one for ordinary free rounds.
    return isScatterMixPay() ? !disableStoppingBackgroundMusicDuringFriendsBonus()
                             : Base::enableStoppingBackgroundMusicDuringScatterRounds();
}

String* Scene::getBackgroundMusicScatterRound() {
    // Friends without music of their own get that of the usual free rounds.
    return getMusic_FriendsBonus() && isScatterMixPay() ? getMusic_FriendsBonus()
                                                        : Base::getBackgroundMusicScatterRound();
}

// ---- The display of free rounds

String* Scene::findModeName(const char* missing, const char* key) const {
    // Two lookups: the configuration gives the key of a text, the localizer the text itself. For
    // "FreeSpins" the entry is "FreeSpinsLocalizationKey". If either lookup finds nothing, or the
    // text is empty, the caller's word is used.
    const auto* name = getConfiguration()->getString(nullptr, "Game", "LocalizationKeys", "MainGame",
                                                     (std::string(key) + "LocalizationKey").c_str());
    auto* text = name ? locator()->getLocalizer()->getString(name->getCString()) : nullptr;
    return text && !text->isEmpty() ? text : String::create(missing);
}

void Scene::setInfoLayerVisible(bool visible) {
    constexpr float untilLogoReturns = 1;
    // Has to be worked out before the base changes the visibility. Going from hidden to visible
    // sets it; hiding the layer, or showing it when it is already visible, clears it.
    isModeTitlePending = visible && !isInfoLayerVisible();
    Base::setInfoLayerVisible(visible);
    // Only on a tablet does the logo give way to the info layer; elsewhere the pointer stays null
    // and both branches are skipped. After hiding, the logo waits a second before it returns.
    Node* logo = isTablet() ? getLogo() : nullptr;
    if (logo && visible)
        logo->setVisible(false);
    else if (logo)
        logo->runDelayedAction(engine::SetVisible::create(true), untilLogoReturns);
    if (visible && getScatterModeNameLabel())
        getScatterModeNameLabel()->setString(
            (isScatterMixPay() ? getLocalizedString_FriendsBonus() : getLocalizedString_FreeSpins())->getText());
}

// ---- The win

/// What it shows in place of a still picture is seen when that has folded.
Sprite* Scene::createDoor(const String* name, Sprite* behind) {
    // Children are added from back to front: first the animation, then the still picture that
    // covers it, then the golden frame.
    auto* door = Sprite::create();
    behind->setPosition(0, 0);
    door->addChild(behind);
    if (highIconsDoorEnabled()) {
        // Narrows to no width at its full height and then removes itself, which uncovers the
        // animation behind it.
        auto* leaf = getIcon(name, true, 1);
        leaf->runAction(engine::Sequence::create(
            {engine::ScaleTo::create(getHighIconTransformationDuration(), engine::PerAxis{0, leaf->getScaleY()}),
             engine::RemoveSelf::create()}));
        door->addChild(leaf);
    }
    // The frame does not depend on the leaf: it is added even when doors are switched off, and it
    // stays after the leaf has folded.
    if (const auto* frameName = getGoldenFrameSpriteName()) {
        auto* frame = getResourceProvider()->createSprite(frameName);
        frame->setSizeScaled(getIconSize());
        door->addChild(frame);
    }
    return door;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    auto* animation = Base::getFrameAnimationIcon(reel, row);
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* name = symbol ? symbol->getName() : nullptr;
    // The symbol that triggers the kiss shows the mirror in place of its animation, and returns
    // early so that it gets neither door nor frame.
    if (name && name->isEqual(getRandomWildTrigerLotteryName())) {
        auto* mirror = getResourceProvider()->createSprite(kiss.getMirrorPicture());
        mirror->setSizeScaled(getIconSize());
        return mirror;
    }
    // Only a high symbol is wrapped, and only if there is something to wrap it in. One of the two
    // settings is enough, since createDoor adds just what is enabled.
    const bool opens = isHighIcon(getPayRuleByIconName(name)) && (highIconsDoorEnabled() || getGoldenFrameSpriteName());
    return opens ? createDoor(name, animation) : animation;
}

/// The last line that has one of its own decides.
String* Scene::findSoundOfAllLines() const {
    const String kissRule("RandomWildTriger");
    const auto* list = getWinningLines();
    // A missing list becomes an empty one, so the loop below needs no check of its own.
    const auto lines = list ? list->all<WinningLine>() : std::vector<WinningLine*>();
    // From here the order sets the priority: friends' rounds have one sound for any win, other
    // free rounds take the high or low sound of the last line, and only normal rounds look at each
    // line.
    if (isScatterMixPay())
        return getSound_FriendsRound();
    if (getGameplayEngine()->isScatterRound() && !lines.empty())
        return getSoundOfLine(lines.back());
    // Later lines overwrite earlier ones. Lines of 5, 4 and 3 symbols end with the sound for four,
    // because the line of three matches no case and leaves the choice alone.
    String* sound = nullptr;
    for (const auto* line : lines)
        if (kissRule.isEqual(line->getPayRule()) || kiss.getBestKissPayRule()->isEqual(line->getPayRule()))
            sound = getSound_BestKissRound();
        else if (friendsRule.isEqual(line->getPayRule()))
            sound = getSound_FriendsRound();
        else if (line->getSequenceCounter() == 4)
            sound = getSound_4IconsMaximum();
        else if (line->getSequenceCounter() == 5)
            sound = getSound_5IconsMaximum();
    return sound;
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs*) {
    // The animation of all lines repeats, but only its first pass is heard.
    if (iteration != 0)
        return;
    const auto* sound = findSoundOfAllLines();
    playSound(sound ? sound : getSoundAnimateAllWinningLines());
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return isHighIcon(line->getPayRule()) ? getSound_LineHigh() : getSound_LineLow();
}

void Scene::handleMultipleInARowWin() {
    // Only a win with the best kiss is handled here; other long lines get the base treatment.
    if (!kiss.hasBestKiss())
        return Base::handleMultipleInARowWin();
    if (auto* coupon = getBestKissShareCouponName())
        showTicker(TickerEvent::custom(coupon, getGameplayEngine()->getWinValue()), coupon,
                   getBestKissShareAtlasDescriptorTags());
    playSound(getSoundMultipleInARow());
    // The base handling is skipped for a best kiss, so this step has to be reported as done by
    // hand for the round to go on.
    didHandleMultipleInARowWinPopup();
}

// ---- The bonus game

void Scene::handleBonus() {
    // Turned on before the base starts the bonus game, so that it already shows during the change
    // of scenes.
    setShowsLoadingSpinner(true);
    Base::handleBonus();
}

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    // One of two places that end the spinner: here when the scene has been entered, as on the way
    // back from the bonus game, and in roundFinished when a round ends without that.
    setShowsLoadingSpinner(false);
}

void Scene::roundFinished() {
    setShowsLoadingSpinner(false);
    Base::roundFinished();
}
