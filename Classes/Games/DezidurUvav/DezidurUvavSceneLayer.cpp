/*
 * Drives a slot scene whose pot collects cashback, shows it on a sign and pays it out through a
 * popup. On phones the sign alternates between amount and title by two scheduled methods that call
 * each other through takeTurns. As each reel starts to bounce, pots and wild cards on it get their
 * own effects and sounds. A payout lights the reels, shows the popup and clears the lights when it
 * is done. Closing a free rounds popup sets a flag that the next round start turns into one sound.
 */
#include "Classes/Games/DezidurUvav/DezidurUvavSceneLayer.h"

#include "Classes/Games/Shared/CashbackPopupLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::String;
using Base = CashbackSceneLayer;
using Scene = DezidurUvavSceneLayer;

// ---- The sign of the pot

bool Scene::updateCollectedCasback() {
    CCBUtils::runTimeline(getCashbackBarCCB(), getPlayingCashbackBarTimeline(), false);
    // A new amount is worth seeing at once, so the value is shown now and its 30 seconds start
    // afresh.
    if (!isTablet())
        showCashbackValueNode();
    return Base::updateCollectedCasback();
}

void Scene::takeTurns(Node* shown, Node* hidden, Turn next, float seconds) {
    // In free rounds the nodes stay as they are and nothing is scheduled, so the alternation ends
    // here. The next updateCollectedCasback outside free rounds starts it again on phones.
    if (getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    // Both are cancelled, because an update can come in the middle of a turn; otherwise two chains
    // would run side by side and swap the nodes too early.
    unschedule(&Scene::showCashbackValueNode);
    unschedule(&Scene::showCashbackTitleNode);
    if (hidden)
        hidden->setVisible(false);
    if (shown)
        shown->setVisible(true);
    scheduleOnce(next, seconds);
}

void Scene::showCashbackValueNode(float) {
    // The number is how long the shown node stays: 30 seconds for the amount, then 5 for the
    // title.
    takeTurns(getCashbackValueNode(), getCashbackTitleNode(), &Scene::showCashbackTitleNode, 30);
}

void Scene::showCashbackTitleNode(float) {
    takeTurns(getCashbackTitleNode(), getCashbackValueNode(), &Scene::showCashbackValueNode, 5);
}

// ---- The pot pays

Node* Scene::createCashbackAnimation() {
    auto* animation = createSymbolAnimation(getCashbackIconName(), true, getLineDrawerBlinkStayDurationCashback(),
                                            ResourceProvider::repeatForever);
    // The looped animation is made larger than an ordinary animated icon, by 1.1 unless configured
    // otherwise.
    if (animation)
        animation->setSizeScaled(getAnimatedIconSize() * getCashbackAnimationScale());
    return animation;
}

BaseGameEventPopupLayer* Scene::createCashbackPopup(double amount) {
    return CashbackPopupLayer::create(amount, getConfiguration(), this);
}

void Scene::showCashbackPopup(float) {
    showCashbackReelsAnimation();
    Base::showCashbackPopup();
}

void Scene::showCashbackReelsAnimation() {
    for (int reel = 0; reel < getReelsCount(); ++reel) {
        const engine::Rect rect = getReelRect(reel);
        auto* light = makeAnimationWithString(getGoingCrazyBackgroundData(), rect.size, rect.size,
                                              ResourceProvider::repeatForever);
        // With the anchor in the middle, the light is placed by the centre of the reel: a reel
        // from x = 100 with a width of 80 puts it at 140.
        light->setAnchorPoint(0.5f, 0.5f);
        light->setPosition(rect.midX(), rect.midY());
        getGoingCrazyBackgroundLayer()->addChild(light);
    }
}

// The lights go after the base has finished its part, and the ticker comes last, on reels that are
// no longer lit.
void Scene::didShowCashback() {
    Base::didShowCashback();
    hideCashbackReelsAnimation();
    showPublishTicker("Jackpot", getGameplayEngine()->getWinValue());
}

// ---- Symbols that have landed

void Scene::playFormattedSound(const String* format, int number) const {
    // A sound that is not configured stays silent. Otherwise the number is set into the name: a
    // format "wild%d.wav" with 3 gives "wild3.wav".
    if (!format)
        return;
    const String sound(engine::formatText(format->getText(), number));
    engine::log("soundName... %s", sound.getCString());
    playSound(&sound);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    showCashbackLotteryAppearedOnReelAndPlaySound(reel);
    showWildLotteryAppearedOnReelAndPlaySound(reel);
}

void Scene::showCashbackLotteryAppearedOnReelAndPlaySound(int reel) {
    const auto* cells = getCoordinatesForIconWithReel(getCashbackIconName(), reel);
    for (const auto& [place, row] : *cells)
        swellSymbol(place, row,
                    {.factor = {getCashbackIconAppearedAnimationScaleX(), getCashbackIconAppearedAnimationScaleY()},
                     .seconds = getCashbackIconAppearedAnimationActionDuration(),
                     .easingRate = getCashbackIconAppearedAnimationActionRate()});
    // One sound for the reel, however many pots it holds. Reels count from 0 here and from 1 in
    // the names of sounds, so reel 0 plays number 1.
    if (cells->hasElements())
        playFormattedSound(getAudioFileName("sound for cashback icon appeared"), reel + 1);
}

void Scene::showWildLotteryAppearedOnReelAndPlaySound(int reel) {
    int heard = 0;
    const auto* cells = getCoordinatesForIconWithReel(getSymbolName("WildCard"), reel);
    for (const auto& [place, row] : *cells) {
        const long long multiplier = multiplierOf(getLotteryFromTheLastLotteriesReceived(place, row));
        engine::log("rewardValue... %lld", multiplier);
        // Multipliers 3 and 10 have sounds of their own; any other value plays the one for 2. That
        // leaves 0 free to mean that no wild card lies on the reel.
        heard = multiplier == 3 || multiplier == 10 ? static_cast<int>(multiplier) : 2;
    }
    if (heard != 0)
        playFormattedSound(getSoundWildCardAppeared(), heard);
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    // Other kinds are dropped, so that the base adds no second effect to those started from
    // slotMachineReelWillStartBouncing.
    if (kind == LotteryKind::Scatter)
        Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
}

Node* Scene::createScatterAppearedAnimation() {
    const engine::Size size = getAnimatedIconSize();
    auto* animation =
        getResourceProvider()->createSpriteWithOptions(getScatterLotteryAppearingData(), size, size, 1, -1);
    if (animation)
        animation->setAnchorPoint(0.5f, 0.5f);
    return animation;
}

// ---- The win

engine::Sprite* Scene::getLine(const WinningLine* line) {
    auto* picture = Base::getLine(line);
    // Without a configured LineFrameSize the width is 0 and the base's picture keeps its own place
    // and size.
    if (picture && getLineFrameSize().width > 0) {
        picture->setAnchorPoint(getLineFrameAnchorPoint().x, getLineFrameAnchorPoint().y);
        picture->setPosition(getLineFramePosition());
        picture->setSizeScaled(getLineFrameSize());
    }
    return picture;
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    // Hidden after the base call, so the mist ends up invisible even if the base has shown it.
    if (Node* mist = lineDrawerGetMistLayer())
        mist->setVisible(false);
}

// ---- Free rounds

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    // On tablets the logo makes room for the info layer, on phones the sign of the pot does; the
    // normal reels are hidden on both.
    return {isTablet() ? getChild(getForegroundLayer(), getLogoNodeTag()) : getCashbackNode(),
            getChild(getLayerGame(), getReelsNormalTag())};
}

void Scene::showFreeRoundsInfo() {
    constexpr int signTag = 21;
    Base::showFreeRoundsInfo();
    // Asked after the base, which may have just changed whether the info layer is visible.
    if (isInfoLayerVisible() && getUpdateScatterInfoTimeline())
        CCBUtils::runTimeline(getChild(getInfoLayer(), signTag), getUpdateScatterInfoTimeline(), false);
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    Base::scatterRoundsWelcomePopupDidClose();
    setNeedPlaySoundEffectOnStartScatter(true);
}

void Scene::scatterRoundsInScatterPopupDidClose() {
    Base::scatterRoundsInScatterPopupDidClose();
    showPublishTicker("Rescatter", getGameplayEngine()->getWinValue());
    setNeedPlaySoundEffectOnStartScatter(true);
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // The flag is cleared below in every case, so one closed popup gives one sound and later
    // rounds start without it.
    if (getNeedPlaySoundEffectOnStartScatter())
        playSound(getAudioFileName("sound for scatter welcome popup close"));
    setNeedPlaySoundEffectOnStartScatter(false);
}

// ---- The screen

void Scene::createGUI() {
    Base::createGUI();
    CCBUtils::runTimeline(getLogoCCB(), getPlayingLogoTimeline(), false);
    setNeedPlaySoundEffectOnStartScatter(false);
}

void Scene::configureLayers() {
    Base::configureLayers();
    // Set after the base, so that these orders stay: lines at 14 lie above icons at 8. Clipping
    // cuts off whatever reaches past the icon layer's bounds.
    getLineLayer()->setZOrder(14);
    getIconLayer()->setZOrder(8);
    getIconLayer()->setClipsToBounds(true);
}
