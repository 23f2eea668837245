/*
 * Runs a slot machine whose free rounds may have a wild reel, and shows a fairy, kisses and
 * fireworks over it. Before a round the number of the wild reel is read; then it is decided
 * whether a spell is cast, and if so the reels start after it and not through the base class. A
 * wild reel of -1 means none. The fairy and the fireworks are moved to a second layer above the
 * info bar, and whatever uses them copes with their absence.
 */
#include "Classes/Games/VuvozadAror/VuvozadArorSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/VuvozadAror/VuvozadArorMegaWinPopupLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/ParticleSystem.h"

using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Scene = VuvozadArorSceneLayer;

static constexpr engine::Size iconSize{96 * 1.73f, 88 * 1.73f};
// The frame reaches beyond the icon by 0.225 of its size at each side. For an icon of about 166 by
// 152 it is about 241 by 221.
static constexpr engine::Size frameSize{iconSize.width * 1.45f, iconSize.height * 1.45f};
// Six pictures, numbered 000 to 005, last half a second.
static const Film turquoiseFrame{.framePathFormat = "vuvozadaror/frame_turquoise/frame_turquoise_%03d.png",
                                 .framesCount = 6,
                                 .framesPerSecond = 12,
                                 .firstFrame = 0,
                                 .size = frameSize};

/// In the foreground layer.
namespace tag {
constexpr int caption = 7000, kisses = 7100, transformations = 7300, fairy = 7400, freeRounds = 7600, retrigger = 7700,
              fireworks = 7800;
}

void Scene::createGUI() {
    Base::createGUI();
    // Gives the fairy her container, so it has to come before she is hidden; without one
    // setVisible() does nothing.
    createSecondForegroundLayer();
    fairy.setVisible(false);
    // The hearts wait for the first kiss, where resetSystem() starts them.
    if (auto* hearts = getHeartParticles())
        hearts->stopSystem();
    if (const Node* caption = getChild(getForegroundLayer(), tag::freeRounds))
        if (auto* label = engine::cast<engine::Label>(caption->getChildByTag(76)))
            setInfoLabel(label);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    // The display of free rounds and the caption take turns.
    setChildByTagVisible(getForegroundLayer(), tag::freeRounds, visible);
    setChildByTagVisible(getForegroundLayer(), tag::caption, !visible);
}

void Scene::setPayTableVisible(bool visible) {
    Base::setPayTableVisible(visible);
    setChildByTagVisible(getForegroundLayer(), tag::kisses, !visible);
}

// The size is ignored, so wins of each size get the same popup.
BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize) {
    return VuvozadArorMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    // Scatters and bonuses set the flag, and the next round clears it.
    return hasSpecialWin ? createFilm(turquoiseFrame, getIconSize()) : Base::getIconForegroundAnimationSprite(cells);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    // High icons keep the sound of the base class, even with a wild card in the line. Among the
    // others a wild card decides.
    return isHighIcon(line->getPayRule()) ? Base::getSoundOfLine(line)
           : line->getWithWild()          ? getSoundWildCardAnimation()
                                          : getSoundWin();
}

// ---- Kisses

float Scene::showKisses(const std::vector<WinningLine*>& kisses) {
    for (const auto* kiss : kisses)
        showKiss(kiss);
    return getKissAnimationDuration();
}

engine::ParticleSystem* Scene::getHeartParticles() const {
    constexpr int heartsTag = 11;
    const Node* container = getChild(getForegroundLayer(), tag::kisses);
    return container ? engine::cast<engine::ParticleSystem>(container->getChildByTag(heartsTag)) : nullptr;
}

void Scene::showKiss(const WinningLine* kiss) {
    constexpr int layoutsTag = 2;
    const String prince("VuvozadArorIcon9");
    const Node* container = getChild(getForegroundLayer(), tag::kisses);
    const Node* all = container ? container->getChildByTag(layoutsTag) : nullptr;
    const auto layouts = all ? all->getChildren()->all<Node>() : std::vector<Node*>();
    playSound(getAudioFileName("sound for kiss"), "SOUND_GROUP_DEFAULT");
    std::size_t number = 0;
    // A cell is the left one of a pair; its partner is in the same row on the next reel.
    for (const auto& [reel, row] : *getKissCells(kiss)) {
        showKissFrame(reel, row);
        showKissFrame(reel + 1, row);
        // With more pairs than layouts the remaining pairs get their frames but no lovers.
        Node* layout = number < layouts.size() ? layouts[number++] : nullptr;
        if (!layout)
            continue;
        const auto* left = getLotteryFromTheLastLotteriesReceived(reel, row);
        // The picture is mirrored when the prince is in the left cell, so that the lovers stand as
        // their icons do. An unknown left icon leaves it as drawn.
        if (auto* lovers = engine::cast<Sprite>(layout->getChildByTag(1)))
            lovers->setFlipX(left && prince.isEqual(left->getName()));
        // Half an icon to the right of the left cell is the border between the two. The position
        // of the machine is added because this layout belongs to the foreground layer; the frames
        // in showKissFrame() do without it.
        layout->setPosition(getSlotMachinePosition() + getFramePosition(reel, row) + Point{iconSize.width / 2, 0});
        CCBUtils::runTimeline(layout, "kiss animation");
    }
    if (auto* hearts = getHeartParticles())
        hearts->resetSystem();
}

void Scene::showKissFrame(int reel, int row) {
    // With both fades a frame lasts 1.9 seconds and then removes itself.
    constexpr float fade = 0.2f, stay = 1.5f;
    Sprite* frame = createFilm(turquoiseFrame, getIconSize());
    if (!frame)
        return;
    frame->setPosition(getFramePosition(reel, row));
    frame->setOpacity(0);
    frame->runAction(engine::Sequence::create({engine::FadeIn::create(fade), engine::DelayTime::create(stay),
                                               engine::FadeOut::create(fade), engine::RemoveSelf::create()}));
    getLotteryAppearedAnimationLayer()->addChild(frame);
}

// ---- The wild reel

/// Who opens the game reads the number of the reel from 1 on, and 0 for the last one.
void Scene::willStartNewRound() {
    hasSpecialWin = false;
    Base::willStartNewRound();
    const auto* data = getPlayerZoneData();
    // Outside free rounds there is no wild reel, whatever the data says.
    wildReel = data && getGameplayEngine()->isFreeRoundOfAnyKind() ? data->getScatterChangingWildReel() : -1;
    // With five reels 1 becomes 0, 5 becomes 4, and 0 becomes 4 as well. Later rounds use the
    // number as it comes.
    if (wildReel >= 0 && isFirstRound())
        wildReel = (wildReel + getReelsCount() - 1) % getReelsCount();
    // A number beyond the last reel counts as none, since it is used below to find positions and
    // cells.
    if (wildReel >= getReelsCount())
        wildReel = -1;
}

void Scene::didStartNewRound() {
    // In the first round after opening the fairy just flies in, and the round starts without a
    // spell.
    castsSpell = wildReel >= 0 && !isFirstRound();
    if (wildReel >= 0 && !castsSpell)
        moveFairyToStartPosition();
    Base::didStartNewRound();
}

/// The server is asked when the reels spin, so nothing else can happen before that.
void Scene::didFinishStartNewRound() {
    // The flag is cleared as it is read, so one decision casts one spell. The base is not called
    // in this case; showWildTransformAnimation() schedules the start of the reels itself.
    if (std::exchange(castsSpell, false))
        showWildTransformAnimation();
    else
        Base::didFinishStartNewRound();
}

void Scene::showWildTransformAnimation() {
    constexpr float besideTheReel = 0.3f, firstFlight = 0.2f, flightOfAReel = 0.1f, stay = 1;
    constexpr float untilWild = 2, untilSpin = 2.1f;
    float flight = 0;
    if (fairy.isVisible()) {
        const Point top = getSlotMachinePosition() + getIconPosition(wildReel, getVisibleRowsCount() - 1);
        // Reels farther to the right take longer. For reel 3 the flight lasts 0.5 second, so the
        // spell is cast at 0.5, the icons change at 2.5 and the reels start at 2.6.
        flight = firstFlight + flightOfAReel * static_cast<float>(wildReel);
        fairy.castAt(top - Point{besideTheReel * iconSize.width, 0}, flight, stay, nullptr, wildReel > 0);
    } else {
        // If she is not there yet, the flight counts as 0, and the spell works while she comes in.
        moveFairyToStartPosition();
    }
    scheduleOnce(&Scene::castWildOnReel, flight);
    scheduleOnce(&Scene::replaceIconsForWild, flight + untilWild);
    // Must stay later than the change of icons, so that the reels start with the wild cards in
    // place.
    scheduleOnce(&Scene::startReels, flight + untilSpin);
}

std::vector<Node*> Scene::getWildTransformations() const {
    const Node* all = getChild(getForegroundLayer(), tag::transformations);
    return all ? all->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::castWildOnReel(float) {
    constexpr float firstDelay = 0.5f, nextDelay = 0.2f;
    playSound(getAudioFileName("sound for reel to wild"), "SOUND_GROUP_DEFAULT");
    float delay = firstDelay;
    // Layouts are given to rows from the highest number down, and those left over stay unused.
    // With three rows they start after 0.5, 0.7 and 0.9 second, before the icons change at 2.
    int row = getVisibleRowsCount() - 1;
    for (Node* layout : getWildTransformations()) {
        if (row < 0)
            return;
        layout->setPosition(getSlotMachinePosition() + getIconPosition(wildReel, row--));
        // The layout may be gone when the delay has passed, hence the weak pointer.
        runDelayedAction(engine::CallClosure::create([layout = WeakPointer(layout)] {
                             if (layout)
                                 CCBUtils::runTimeline(layout, "run animation");
                         }),
                         delay);
        delay += nextDelay;
    }
}

void Scene::replaceIconsForWild(float) {
    changeSymbols(getCoordinates(LotteryKind::Any)->selectAllWhereFirstIs(wildReel),
                  String::create("VuvozadArorWildCard"));
    // Puts the effects back to their first state in the same call that changes the icons, so they
    // are ready for the next spell.
    for (Node* layout : getWildTransformations())
        CCBUtils::runTimeline(layout, "Default Timeline");
}

// Random icons on the wild reel are wild too, so it does not show others. With -1 no reel matches.
String* Scene::getRandomIconName(int reel) const {
    return reel == wildReel ? String::create("VuvozadArorWildCard") : Base::getRandomIconName(reel);
}

// ---- The fairy

void Scene::createSecondForegroundLayer() {
    auto* front = getForegroundLayer();
    if (!front)
        return;
    secondForegroundLayer = engine::Layer::create();
    // The new layer takes over size, anchor, scale and position, so nodes moved into it stay where
    // they were on the screen.
    secondForegroundLayer->setContentSize(front->getContentSize());
    secondForegroundLayer->setIgnoreAnchorPointForPosition(front->isIgnoreAnchorPointForPosition());
    secondForegroundLayer->setAnchorPoint(front->getAnchorPoint());
    secondForegroundLayer->setScale(front->getScaleX(), front->getScaleY());
    secondForegroundLayer->setPosition(front->getPosition());
    addChild(secondForegroundLayer, getInfoBarZOrder() + 1);
    // Strong pointers keep the nodes alive between leaving one parent and joining the next, when
    // nothing else may own them.
    const StrongPointer<Node> flies = front->getChildByTag(tag::fairy), bangs = front->getChildByTag(tag::fireworks);
    for (Node* node : {flies.getObject(), bangs.getObject()})
        if (node) {
            node->removeFromParent();
            secondForegroundLayer->addChild(node);
        }
    fairy.setContainer(flies);
    fireworks = bangs;
}

engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    // The base class does not know this layer; without this the fairy and the fireworks would stay
    // behind when the others move.
    if (secondForegroundLayer)
        layers->addObject(secondForegroundLayer);
    return layers;
}

void Scene::moveFairyToStartPosition() {
    playSound("vuvozadaror_sfx_game_FairyFly.wav");
    fairy.flyIn(getFairyFlightDuration());
}

void Scene::showScatterAnimation() {
    // Set before the base starts its animation, which may ask for the frames.
    hasSpecialWin = true;
    Base::showScatterAnimation();
    // During free rounds she is already there, and handleScatterInScatter() lets her fly instead.
    if (!getGameplayEngine()->isFreeRoundOfAnyKind())
        moveFairyToStartPosition();
}

void Scene::handleScatterInScatter() {
    constexpr float seconds = 2;
    auto* message = getChild(getForegroundLayer(), tag::retrigger);
    // The number grows when she has cast her spell, 1.5 seconds after the start and still within
    // the 2 of the message.
    fairy.comeRound(engine::CallFunction::create(this, &Scene::increaseFreeRoundsLabelValue));
    showRetriggerMessage({.label = message ? engine::cast<engine::Label>(message->getChildByTag(1)) : nullptr,
                          .node = message,
                          .seconds = seconds});
}

String* Scene::convertToFreeRoundsString(double value) {
    return String::create(
        locator()->getLocalizer()->format("vuvozadaror_string_with_free_rounds_count", static_cast<int>(value)));
}

void Scene::increaseFreeRoundsLabelValue() {
    constexpr float seconds = 0.5f;
    const auto* zone = getGameplayEngine()->getPlayerZone();
    if (!zone || !getInfoLabel())
        return;
    const int won = getScatterRoundsInScatterPopupRoundsCount();
    // The total already contains the rounds just won, so counting starts below it: with 25 in all
    // and 10 of them new, from 15 to 25.
    getInfoLabel()->runAction(IncreaseNumberBy::create(won, seconds, static_cast<double>(zone->getAllCredits() - won),
                                                       this, &Scene::convertToFreeRoundsString));
}

void Scene::showBonusAnimation() {
    constexpr float flight = 0.6f, untilFireworks = 0.5f, stay = 0.4f, untilSheLeaves = 0.8f;
    // Read before castAt(), which makes her visible.
    const bool wasHere = fairy.isVisible();
    hasSpecialWin = true;
    Base::showBonusAnimation();
    if (!fireworks)
        return;
    const auto light = [node = fireworks] {
        if (node)
            CCBUtils::runTimeline(node, "run fireworks animation");
    };
    // The fireworks start half a second after she arrives, and castAt() begins the stay after
    // that.
    auto* spell =
        engine::Sequence::create({engine::DelayTime::create(untilFireworks), engine::CallClosure::create(light)});
    // If she was there before the bonus, she flies back to her place and remains.
    if (wasHere)
        return fairy.castAt(fireworks->getPosition(), flight, stay, spell);
    // Otherwise she goes from here. The fireworks start at 1.1 seconds and she fades from 1.9 on,
    // while the longer stay holds her until 2.3, so she hardly starts back before she is hidden at
    // 2.4.
    fairy.castAt(fireworks->getPosition(), flight, untilSheLeaves + stay, spell);
    runDelayedAction(engine::CallClosure::create([this] { fairy.leave(); }), flight + untilFireworks + untilSheLeaves);
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    // Her visit lasts as long as the free rounds; if she is already hidden, this does nothing.
    fairy.leave();
}
