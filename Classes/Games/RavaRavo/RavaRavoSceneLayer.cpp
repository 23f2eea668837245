/*
 * Shows multiplier bombs one after another and adapts the layout, layers and sounds of a
 * configurable slot machine. A round action asks explodeBombs whether a bomb line pays; if so, the
 * visible cells are searched and each bomb is laid out in time behind the one before. All of it is
 * set up in one go with delays, on the multiplier layer, which is emptied when a round starts and
 * when the winning lines are animated together. The remaining overrides narrow the reels, restack
 * the layers and tie fireworks to the free rounds' info layer.
 */
#include "Classes/Games/RavaRavo/RavaRavoSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RavaRavoSceneLayer;

/// The symbol, and the pay rule of the line that brings its win.
static const String totalBetMultiplier("TotalBetMultiplier");

static constexpr const char* soundGroup = "SOUND_GROUP_DEFAULT";

/// What names a symbol's picture, animation and sound; null for most.
static const String* iconTypeOf(const GameLottery* lottery) {
    return lottery && lottery->getData() ? lottery->getData()->getIconType() : nullptr;
}

static long long multiplierOf(const GameLottery* bomb) {
    return static_cast<long long>(bomb->getRewardValue());
}

// ---- The bombs

Scene::RoundActions Scene::getRoundActions() {
    // The action's result is the time in seconds at which the last bomb is done, or 0 when no bomb
    // goes off.
    return {{totalBetMultiplier.getText(), [this] { return explodeBombs(); }}};
}

float Scene::explodeBombs() {
    constexpr int lineOfBombs = -2;
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // Without a spin or a list of lines this is empty, so nothing pays.
    const auto lines =
        spin && spin->getWinningLines() ? spin->getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    // The line index and the pay rule must both fit; a line with only one of them sets off no
    // bombs.
    const bool pays = std::any_of(lines.begin(), lines.end(), [](const WinningLine* line) {
        return line->getLineIndex() == lineOfBombs && totalBetMultiplier.isEqual(line->getPayRule());
    });
    return pays ? runMultiplierBombAnimations() : 0;
}

// end is handed from bomb to bomb, reel by reel and row by row. If each takes 1.5 seconds, the
// first starts at 0, the second at 1.5, and the answer is 3.
float Scene::runMultiplierBombAnimations() {
    float end = 0;
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row) {
            const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
            // explodeBomb and showMultiplier use the icon type without asking, so a symbol without
            // one must be passed over here.
            if (iconTypeOf(lottery) && lottery->getRewardType() == RewardType::TotalBetMultiplier)
                end = explodeBomb(reel, row, lottery, end);
        }
    return end;
}

/// Answers when the next one may follow.
float Scene::explodeBomb(int reel, int row, const GameLottery* bomb, float start) {
    const auto* type = iconTypeOf(bomb);
    const auto* frames = getFrameDataForLottery(type, false);
    // A bomb without frames takes no time: the next one gets the same start.
    if (!frames || frames->framePathFormat->isEmpty())
        return start;
    const Point place = getIconPosition(reel, row);
    // The sprite waits unseen for its delay, shows, plays its action and then takes itself off the
    // layer.
    const auto show = [&](Sprite* sprite, float delay, engine::Action* action) {
        sprite->setPosition(place);
        sprite->setVisible(false);
        sprite->runAction(Sequence::create(
            {DelayTime::create(delay), SetVisible::create(true), action, engine::RemoveSelf::create()}));
        getMultiplierAnimationslayer()->addChild(sprite);
    };
    // Frame 1 of the film is the picture that the sprite starts with.
    auto* explosion = getResourceProvider()->createSprite(engine::formatText(frames->framePathFormat->getText(), 1));
    explosion->setSizeScaled(getAnimatedIconSize());
    auto* animation = getResourceProvider()->createFilmRound(
        {frames->framePathFormat, frames->framesCount, static_cast<float>(getBombAnimationFPS())});
    const float duration = animation ? animation->getDuration() : 0;
    show(explosion, start, animation);
    // The symbol in the cell hides while the explosion plays above it. With a start of 1.5 and a
    // duration of 1 it is gone from 1.5 to 2.5.
    if (Node* cell = getContainerNode(reel, row))
        cell->runAction(Sequence::create({DelayTime::create(start), SetVisible::create(false),
                                          DelayTime::create(duration), SetVisible::create(true)}));
    const float stay = getAdditionalDelayAfterMultiplierAnimation();
    // After the film the bomb's icon stands on top for the additional delay. That delay is part of
    // the answer below, so the next bomb waits for it.
    show(getIcon(type, true, 1), start + duration, DelayTime::create(stay));
    showMultiplier(place, bomb, start);
    const String sound(engine::formatText(getBombSoundFormat()->getText(), type->getCString()));
    playSound(&sound, soundGroup, start);
    return start + duration + stay;
}

void Scene::showMultiplier(Point place, const GameLottery* bomb, float start) {
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(String::create("ravaravo_multiplier_value_animation"), &type);
    // Without this layout the bomb still explodes, but shows no number.
    if (!provider)
        return;
    auto* node = Node::create();
    node->setContentSize(200, 200);
    node->setAnchorPoint(0.5f, 0.5f);
    node->setPosition(place);
    auto* layer = engine::Layer::create();
    layer->setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    const auto* page = layer->getChildByTag(1);
    if (auto* label = page ? engine::cast<engine::Label>(page->getChildByTag(2)) : nullptr)
        label->setString("X " + std::to_string(multiplierOf(bomb)));
    // The number is on the layer at once; only its timeline waits for the start of the explosion.
    node->addChild(layer);
    getMultiplierAnimationslayer()->addChild(node);
    // The closure runs after this method has returned, so it holds its own strong pointer to the
    // name. The layer needs none, being a child of the node that runs the action. The timeline is
    // called after the bomb's icon type.
    const StrongPointer<String> timeline = String::create(iconTypeOf(bomb)->getText());
    node->runDelayedAction(
        engine::CallClosure::create([layer, timeline] { CCBUtils::runTimeline(layer, timeline, false); }), start);
}

void Scene::playSoundForBombIconAppearedOnReel(int reel) const {
    const auto* format = getSoundForBombIconAppeared();
    // Without a sound format the loop does not begin. Otherwise each bomb on the reel plays the
    // sound of its own multiplier.
    for (int row = 0; format && row < getVisibleRowsCount(); ++row) {
        const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
        // Bombs are known by name here, whereas runMultiplierBombAnimations goes by the reward
        // type.
        if (!lottery || !totalBetMultiplier.isEqual(lottery->getName()))
            continue;
        const String sound(engine::formatText(format->getText(), multiplierOf(lottery)));
        playSound(&sound, spinSounds);
    }
}

// ---- The reels

engine::Rect Scene::getReelRect(int reel) const {
    constexpr int middle = 2;
    engine::Rect rect = Base::getReelRect(reel);
    // Draws the outer reels towards the middle. An offset of 30 moves reels 0 to 4 by 30, 15, 0,
    // -15 and -30; reels from 5 on stay where the base put them.
    if (reel <= 2 * middle)
        rect.origin.x += getSlotMachineXOffset() * static_cast<float>(middle - reel) / middle;
    return rect;
}

Point Scene::getFramePosition(int reel, int row) {
    const engine::Size icon = getIconSize();
    // Goes half an icon left and down: an icon of 100 by 80 at (300, 200) gives (250, 160).
    return getIconPosition(reel, row) - Point{icon.width / 2, icon.height / 2};
}

Sprite* Scene::getIcon(int reel, int row) {
    // Symbols with an icon type take the picture of that type; the others are left to the base.
    const auto* type = iconTypeOf(getLotteryFromTheLastLotteriesReceived(reel, row));
    return type ? getIcon(type, true, 1) : Base::getIcon(reel, row);
}

void Scene::configureLayers() {
    Base::configureLayers();
    int order = 1000;
    // The strong pointers keep each layer alive between leaving its old parent and joining the new
    // one. The order of this list is the stacking order, from 1000 for the icons to 1004 for the
    // going-crazy foreground.
    for (const StrongPointer<Node>& layer :
         {StrongPointer<Node>(getIconLayer()), StrongPointer<Node>(getLotteryAppearedAnimationLayer()),
          StrongPointer<Node>(getMultiplierAnimationslayer()), StrongPointer<Node>(getGoingCrazyBackgroundLayer()),
          StrongPointer<Node>(getGoingCrazyForegroundLayer())}) {
        layer->removeFromParent();
        getForegroundLayer()->addChild(layer, order++);
    }
    sortAllChildren();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Scene::onEnterTransitionDidFinish() {
    showAllIcons();
    Base::onEnterTransitionDidFinish();
}

void Scene::didStartNewRound() {
    // Clears away whatever the last round's bombs left, the numbers included, before the base goes
    // on.
    getMultiplierAnimationslayer()->removeAllChildren();
    Base::didStartNewRound();
}

// ---- Symbols that have landed

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    playSoundForBombIconAppearedOnReel(reel);
}

Node* Scene::createGoingCrazyForeground(int reel) {
    Node* frame = createReelLayout("ravaravo_going_crazy_frame", reel);
    frame->setTag(reel);
    const String timeline("start going crazy animation");
    CCBUtils::runTimeline(frame, &timeline, false);
    return frame;
}

void Scene::stopGoingCrazyAnimation() {
    Base::stopGoingCrazyAnimation();
    getGoingCrazyForegroundLayer()->removeAllChildren();
}

// ---- The win

Sprite* Scene::getLine(const WinningLine* line) {
    // The box loses half the offset on either side, in line with the narrowed reels. With an
    // offset of 30, a machine at x 100 and 500 wide gives a box at 115 that is 470 wide; with five
    // reels, half a reel is then 47.
    engine::Rect box{getSlotMachinePosition() + Point{getWinningLinesXOffset() / 2, 0}, getSlotMachineSize()};
    box.size.width -= getWinningLinesXOffset();
    const float half = box.size.width / static_cast<float>(getReelsCount()) / 2;
    return drawLine(line, {.inset = half, .beyond = half}, box);
}

bool Scene::isSpecialWinningLine(const WinningLine* line) const {
    // The pay rule alone decides here, whatever the index of the line.
    return totalBetMultiplier.isEqual(line->getPayRule());
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    // showMultiplier does not remove its nodes when their timeline ends, so numbers left from the
    // bombs go here.
    getMultiplierAnimationslayer()->removeAllChildren();
}

void Scene::showMegaWinPopup() {
    bgMusic_SendEvent(String::create("HideMusic"));
    Base::showMegaWinPopup();
}

// ---- Free rounds

Node* Scene::getLogo() const {
    return getForegroundLayer() ? getForegroundLayer()->getChildByTag(1) : nullptr;
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    // Outside free rounds the fireworks are left alone. Comparing with the last state keeps a
    // repeated call from restarting timeline and sound.
    if (visible != fireworksShown && getGameplayEngine()->isFreeRoundOfAnyKind())
        setFireworksVisible(visible);
}

void Scene::setFireworksVisible(bool visible) {
    fireworksShown = visible;
    // Takes the handle out, leaves an empty one and stops the old sound, so that a new one does
    // not play on top of it.
    std::exchange(scatterSpinSound, {}).stop();
    if (const auto* sound = visible ? getSoundScatterSpinEffect() : nullptr)
        scatterSpinSound = locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString(), 1, 1, true, 0,
                                                                             "SOUND_GROUP_SCATTER_SPIN");
    Node* fireworks = getScatterFireworksCCB();
    // The sound has been switched by now, so it works even in a layout without fireworks.
    if (!fireworks)
        return;
    const String timeline("Default Timeline");
    // Ends a timeline that is still running, so that showing the fireworks starts from the
    // beginning and hiding them leaves nothing at work.
    fireworks->stopAllActions();
    fireworks->setVisible(visible);
    if (visible)
        CCBUtils::runTimeline(fireworks, &timeline, false);
}
