/*
 * Adds exploding wild cards, picks before scatter rounds and some changes of look to a
 * configurable slot machine. The explosion is one round action that starts its effects and the
 * change of symbols on delays, then returns the time the round has to wait. All effects go to one
 * layer and remove themselves. The picks put themselves between the closing of the welcome popup
 * and the base class's response to it.
 */
#include "Classes/Games/DoraVova/DoraVovaSceneLayer.h"

#include "Classes/Play/Bars/GameControlBarLayer_Tablet.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"

using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DoraVovaSceneLayer;

// ---- Wild cards that explode

Scene::RoundActions Scene::getRoundActions() {
    return {{"AnimateExplodingWild", [this] { return explodeWilds(); }}};
}

// With a blink of 1 second and a conversion delay of 0.3, the wild cards explode at 0, the effects
// on the converted cells start at 1 and show at 1.3, just as the symbols change, and all is over
// at 2, the value returned. With no cells to turn it returns 0 and nothing plays.
float Scene::explodeWilds() {
    const StrongPointer<Pairs> cells = getCellsToTurnWild();
    if (!cells || cells->empty())
        return 0;
    const float blink = getLineDrawerBlinkStayDuration();
    const String wildCard("WildCard");
    getExplodingWildsLayer()->removeAllChildren();
    animateExplodingWilds();
    // The closure's strong pointer keeps the list of cells alive until the delay is over.
    runDelayedAction(engine::CallClosure::create([this, cells] { animateConvertedWilds(cells); }), blink);
    changeSymbolsLater(cells, getIconNameByPayRule(&wildCard), blink + getWildConvertionDelay());
    return 2 * blink;
}

// The lifetime runs from the call and not from the moment of showing: with a blink of 1 second and
// a delay of 0.3, the effect is seen for 0.7. A null effect is skipped.
void Scene::showOver(int reel, int row, engine::Sprite* effect, float delay) {
    if (!effect)
        return;
    effect->setAnchorPoint(0.5f, 0.5f);
    effect->setPosition(getIconPosition(reel, row));
    effect->setVisible(delay <= 0);
    effect->runDelayedAction(engine::SetVisible::create(true), delay);
    effect->runDelayedAction(engine::RemoveSelf::create(), getLineDrawerBlinkStayDuration());
    getExplodingWildsLayer()->addChild(effect);
}

void Scene::animateExplodingWilds() {
    playSound(getSoundWildCardAnimation());
    for (const auto& [reel, row] : *getCoordinates(LotteryKind::WildCard)) {
        showOver(reel, row, getFrameAnimationIcon(reel, row), 0);
        showOver(reel, row, getIconForegroundAnimationSprite(nullptr), 0);
    }
}

void Scene::animateConvertedWilds(const Pairs* cells) {
    const auto* wilds = getCoordinates(LotteryKind::WildCard);
    // The first wild card lends its frame animation to all converted cells, so there has to be
    // one.
    if (wilds->empty())
        return;
    const auto [wildReel, wildRow] = wilds->at(0);
    const float delay = getWildConvertionDelay();
    playSound(getSound_ExplodingWild());
    for (const auto& [reel, row] : *cells) {
        showOver(reel, row, getFrameAnimationIcon(wildReel, wildRow), delay);
        if (getBreakingIceAnimation())
            showOver(reel, row,
                     getResourceProvider()->createSpriteWithOptions(getBreakingIceAnimation(), getIconSize(),
                                                                    getAnimatedIconSize(), 1, -1),
                     delay);
        showOver(reel, row, getIconForegroundAnimationSprite(nullptr), delay);
    }
}

// ---- Picks before scatter rounds

void Scene::createGUI() {
    Base::createGUI();
    scatterStages = ScatterStages::create(this, {});
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    // The base class goes on only when the picks are done, or at once if they are not enabled.
    if (scatterStages->isEnabled())
        scatterStages->begin([this] { Base::scatterRoundsWelcomePopupDidClose(); });
    else
        Base::scatterRoundsWelcomePopupDidClose();
}

// ---- The look

engine::Sprite* Scene::getLine(const WinningLine* line) {
    return drawLine(line, {.inset = getIconSize().height / 2});
}

void Scene::updateGUI() {
    Base::updateGUI();
    // Null on other devices and for any other kind of bar, and the rest is then skipped.
    auto* bar = isTablet() ? dynamic_cast<GameControlBarLayer_Tablet*>(getControlBar()) : nullptr;
    if (!bar)
        return;
    bar->setIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons(
        getConfiguration()->getBool(false, "Game", "SlotMachine", "AutoplayPanel", "KeepVisible"));
    for (const int button : {4, 5})
        if (auto* item = engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(bar, 1, button)))
            item->setTouchAreaRelatively(0, 0, 1, 1);
}
