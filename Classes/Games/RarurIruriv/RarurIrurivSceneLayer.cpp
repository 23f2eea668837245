/*
 * Gives wild cards names that carry their multiplier, so that a x2 card and a x10 card are told
 * apart by name. Most overrides call the base class first and then lay lights, hints or sounds on
 * top. The lights over the reels are placed and hidden in configureLayers, switched on from a
 * given reel by startGoingCrazyAnimation and off by stopGoingCrazyAnimation. A flag that
 * willStartNewRound clears governs their sound.
 */
#include "Classes/Games/RarurIruriv/RarurIrurivSceneLayer.h"

#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = RarurIrurivSceneLayer;

// ---- Wild cards are called after their multipliers

static constexpr const char* wildCard = "RarurIrurivWildCard";

static String* nameWildCard(long long multiplier) {
    return String::createWithFormat("%s_x%lld", wildCard, multiplier);
}

// The base picks the icon; for a plain wild card the remainder of a random number then picks the
// multiplier. A remainder of 3 gives RarurIrurivWildCard_x10.
String* Scene::getRandomIconName(int reel) const {
    static constexpr long long multipliers[] = {2, 3, 4, 10};
    auto* name = Base::getRandomIconName(reel);
    const String wild(wildCard);
    return wild.isEqual(name) ? nameWildCard(multipliers[engine::lrand48() % std::size(multipliers)]) : name;
}

// A wild card that was dealt takes the number from its reward value without the fraction, so 3
// gives RarurIrurivWildCard_x3.
String* Scene::getPictureName(const GameLottery* symbol) const {
    auto* name = Base::getPictureName(symbol);
    const String wild(wildCard);
    return wild.isEqual(name) ? nameWildCard(engine::truncated(symbol->getRewardValue())) : name;
}

// ---- The lines of a win

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    constexpr int label = 1;
    constexpr float height = 0.2f;
    Node* value = Base::getWinningLineWinValueAnimationContainerNode(line);
    if (value)
        value->getChildByTag(label)->setPositionY(height * value->getContentSize().height);
    return value;
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    // Without a bonus sound the voice below stays silent as well.
    if (!getSoundBonusAnimation())
        return;
    playSound(getSoundBonusAnimation(), 1.5f);
    playSound("raruriruriv_sfx_bonus_voice_woman_LetsBoogie.wav", 1.4f);
}

// ---- From a reel that goes crazy on, all are lit

std::vector<Node*> Scene::getGoingCrazyCCBs() const {
    // Child n of this container is the light of reel n, so the order of the children in the layout
    // counts. Without the container the list is empty and the loops over it do nothing.
    const Node* container = getChild(getForegroundLayer(), 2300);
    return container ? container->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::configureLayers() {
    constexpr float beyondReel = 1.37f;
    Base::configureLayers();
    int reel = 0;
    for (Node* light : getGoingCrazyCCBs()) {
        const engine::Rect rect = getReelRect(reel++);
        light->setPosition(getSlotMachinePosition() + engine::Point{rect.midX(), rect.midY()});
        // The light becomes 1.37 times as wide as its reel: a reel of 200 and a light of 100 give
        // a scale of 2.74.
        light->setScale(rect.size.width / light->getContentSize().width * beyondReel);
        light->setVisible(false);
    }
}

void Scene::startGoingCrazyAnimation(int first) {
    Base::startGoingCrazyAnimation(first);
    int reel = 0;
    for (Node* light : getGoingCrazyCCBs()) {
        const bool isLit = reel++ >= first;
        // A light that is already on keeps its running timeline. This has to be asked before
        // setVisible below changes the answer.
        if (isLit && !light->isVisible())
            CCBUtils::runTimeline(light, "start going crazy");
        light->setVisible(isLit);
    }
    // exchange answers the old value, so the first call of a round only sets the flag, and the
    // sound comes with the second call and later ones.
    if (std::exchange(hasSomeReelGoneCrazy, true))
        playSound(getSoundGoingCrazy());
}

void Scene::stopGoingCrazyAnimation() {
    Base::stopGoingCrazyAnimation();
    for (Node* light : getGoingCrazyCCBs())
        light->setVisible(false);
}

// ---- Free rounds

void Scene::showFreeRoundsInfo() {
    Base::showFreeRoundsInfo();
    if (getScatterMultiplierFromUpdateLotteryCardPropertiesResult() > 1)
        return;
    for (Node* node : {static_cast<Node*>(getMultiplierLabel()), static_cast<Node*>(getMultiplierBackground())})
        if (node)
            node->setVisible(false);
}

// ---- The game's name takes turns with hints

Node* Scene::getLogoHintsCCB() const {
    return isTablet() ? getChild(getForegroundLayer(), 2200) : nullptr;
}

void Scene::showLogoHintsAnimation() {
    static constexpr const char* timelines[] = {"show FreeSpins hint", nullptr, "hide FreeSpins hint", nullptr,
                                                "show Bonus hint",     nullptr, "hide Bonus hint",     nullptr};
    // Being static, the turn outlives the scene. After -2 and -1 it runs from 0 to 7 and round
    // again; a null entry leaves the hints as they are for a round. Free rounds return early and
    // use up no turn.
    static int turn = -2;  // the name stays for two rounds
    Node* hints = getLogoHintsCCB();
    if (!hints || getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    hints->setVisible(true);
    if (const char* timeline = turn < 0 ? "Default Timeline" : timelines[turn])
        CCBUtils::runTimeline(hints, timeline);
    // The cast keeps the sum signed: -2 goes to -1 and then to 0. With the unsigned size, -1 would
    // become a huge number with remainder 7.
    turn = (turn + 1) % static_cast<int>(std::size(timelines));
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    showLogoHintsAnimation();
    hasSomeReelGoneCrazy = false;
}

// ---- Sounds and buttons

void Scene::play() {
    Base::play();
    if (isTablet())
        playSound(getAudioFileName("sound for play button"));
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    constexpr int menu = 1, opener = 70;
    constexpr float untilPanelIsGone = 0.5f;
    Base::setAutoplayPanelVisibility(visible);
    Node* button = isTablet() ? getChild(getChild(getControlBar(), menu), opener) : nullptr;
    if (!getAutoplayPanel() || !button)
        return;
    // Drops a delayed reappearance that is still pending; otherwise the button would show up over
    // a panel reopened within half a second.
    button->stopAllActions();
    button->setVisible(false);
    if (!visible)
        button->runDelayedAction(engine::SetVisible::create(true), untilPanelIsGone);
}

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    if (!std::exchange(hasIntroSounded, true))
        playSound("raruriruriv_sfx_game_Intro.wav");
}
