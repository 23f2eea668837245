/*
 * Lets the player buy whole reels, each covered by a throne, and keeps thrones, icons, buttons,
 * cost and win animations in step with what is bought. After createThrones has sized the two lists
 * of reels, a purchase passes through setReelActive, whether it comes from a button or from
 * changed settings: the feature decides first, then boughtReels follows and the throne moves. At
 * the start of a round boughtReels is copied to playedReels, which keeps the reels that round was
 * played with. Thrones, their backgrounds and the buttons are all found by using the reel number
 * as the tag.
 */
#include "Classes/Games/VuzeDeva/VuzeDevaSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/SpriteHelpers.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;
using engine::Sprite;
using engine::SpriteMenuItem;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = VuzeDevaSceneLayer;

// Gives the length of the timeline, which setReelActive uses as a delay. A missing node or
// timeline gives 0 and plays nothing, so callers pass on what they have without checking.
float Scene::run(Node* node, const String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

// ---- The GUI

void Scene::createThrones() {
    // Higher numbers lie in front: the logo is above the mist, and the icons are above the frames
    // and lines. Backgrounds and mist share a level.
    enum Order { Background = 4, Mist = 4, Logo = 6, Lines = 9, Frames = 10, Icons = 12 };
    constexpr int pageOfLogo = 4;
    // One entry for each reel, none bought. Until this has run, isReelActivated says false for
    // every reel.
    boughtReels = playedReels = std::vector<bool>(static_cast<std::size_t>(getReelsCount()));
    if (getWildReelButtonsMenu())
        for (auto* button : getWildReelButtonsMenu()->getChildren()->all<SpriteMenuItem>())
            button->setTarget(this, &Scene::wildReelButtonClicked);

    backgroundLayer = engine::Layer::create();
    // The page is laid out within this layer, so it needs the size of the game layer first.
    backgroundLayer->setContentSize(getGameLayer()->getContentSize());
    getInterfaceProvider()->layoutPage(pageOfLogo, backgroundLayer, 1);
    getGameLayer()->addChild(backgroundLayer, Logo);
    if (getMistLayer())
        getMistLayer()->setZOrder(Mist);
    getLineLayer()->setZOrder(Lines);
    getFrameLayer()->setZOrder(Frames);
    getIconLayer()->setZOrder(Icons);
    // Removing a node from its parent gives up the parent's hold on it, so a strong pointer keeps
    // it alive until it has a new one. The same goes for the backgrounds below.
    const StrongPointer<Node> effects = getScatterAnimationsLayer();
    effects->removeFromParent();
    if (getForegroundLayer())
        getForegroundLayer()->addChild(effects);
    if (const StrongPointer<Node> backgrounds = getWildReelBGsContainer()) {
        backgrounds->removeFromParent();
        getGameLayer()->addChild(backgrounds, Background);
    }

    auto* feature = getWildReelFeature();
    const auto* data = getGameplay()->getGameplayData();
    if (feature && data) {
        feature->setPayTable(data->getPayTable(), String::create("VuzeDevaWildReelsVariation"));
        feature->setSettingsDelegate(this);
    }
}

// ---- The reels that are bought

UserActivatedFeature::ToggledReels* Scene::getWildReelFeature() const {
    // Null when the engine has no features of this kind; setReelActive then refuses every change.
    const auto* features = getGameplayEngine()->getUserActivatedFeatures();
    return features ? features->getWildReels() : nullptr;
}

Node* Scene::getThrone(int reel) const {
    return getWildReelsContainer() ? getWildReelsContainer()->getChildByTag(reel) : nullptr;
}

Node* Scene::getThroneBackground(int reel) const {
    return getWildReelBGsContainer() ? getWildReelBGsContainer()->getChildByTag(reel) : nullptr;
}

// Checks both ends of the range, so an unknown reel counts as not bought.
bool Scene::isReelActivated(int reel) const {
    return reel >= 0 && reel < static_cast<int>(boughtReels.size()) && boughtReels[static_cast<std::size_t>(reel)];
}

bool Scene::isWildReelFeatureActivated() const {
    return std::ranges::count(boughtReels, true) > 0;
}

// Returns false with nothing changed if the feature is missing or refuses. Callers rely on this to
// leave the button and the cost alone.
bool Scene::setReelActive(int reel, bool active) {
    constexpr float untilItLands = 0.1f;
    auto* feature = getWildReelFeature();
    if (!feature || !feature->setReelActive(reel, active))
        return false;
    boughtReels[static_cast<std::size_t>(reel)] = active;
    const float seconds = run(getThrone(reel), active ? getShowThroneTimeline() : getHideThroneTimeline());
    // A falling throne meets the icons after 0.1 seconds, while its timeline is still running. A
    // leaving one uncovers them only when its whole timeline has passed.
    runDelayedAction(engine::CallClosure::create([this, reel, active] { didMoveThrone(reel, active); }),
                     active ? untilItLands : seconds);
    playSound(active ? getActivatedWildReelSound() : getDeactivatedWildReelSound());
    return true;
}

void Scene::didMoveThrone(int reel, bool active) {
    if (isReelActivated(reel) != active)
        return;  // touched again meanwhile
    animateIconsOnThroneFalling(reel, active);
    run(getThroneBackground(reel), active ? getStartBGThroneTimeline() : getStopBGThroneTimeline());
}

/// It knocks them down; when it leaves they are there again.
void Scene::animateIconsOnThroneFalling(int reel, bool falling) {
    // The real icons stay in their cells and merely become transparent, so that they can fade in
    // again. What seems to be knocked down is a copy on another layer, which moves 400 down in 0.1
    // seconds and then removes itself.
    constexpr float seconds = 0.1f, depth = 400;
    for (int row = 0; row < getRowsCount(); ++row) {
        const Node* cell = getContainerNode(reel, row);
        if (!cell)
            continue;
        for (auto* icon : cell->getChildren()->all<Sprite>())
            if (falling)
                icon->setOpacity(0);
            else
                icon->runAction(engine::FadeIn::create(seconds));
        if (!falling)
            continue;
        // The cell's tag tells which symbol it holds, so the copy shows the same one.
        auto* copy = getIcon(getIconNameByTag(cell->getTag()));
        copy->setPosition(getIconPosition(reel, row));
        copy->runAction(
            engine::Sequence::create({engine::MoveBy::create(seconds, {0, -depth}), engine::RemoveSelf::create()}));
        getLotteryAppearedAnimationLayer()->addChild(copy);
    }
}

// ---- Touches

void Scene::wildReelButtonClicked(engine::Object* object) {
    auto* button = engine::cast<SpriteMenuItem>(object);
    const int reel = button->getTag();
    const bool buys = !isReelActivated(reel);
    if (!setReelActive(reel, buys))
        return;
    // A purchase just hides the scatter animations, while giving a reel back removes them.
    // showThronesOfNewRound empties the layer and makes it visible again.
    if (buys)
        getScatterAnimationsLayer()->setVisible(false);
    else
        getScatterAnimationsLayer()->removeAllChildren();
    // Reached only after a successful change. The two pictures are swapped, not set, so an extra
    // or missing call would leave the button showing the opposite state.
    swapNormalWithSelectedStateSprites(button);
    // Suppose the round was played with reel 2 bought. Giving it back stops the lines, and buying
    // it again brings back the winning lines if that round had won.
    if (!isCurrentReelsStatesSameAsPrevious())
        stopLinesOfOtherReels(reel);
    else if (getGameplayEngine()->hasWon() && getLineDrawer())
        getLineDrawer()->runWinningLinesAnimation();
    updateWildReelFeatureCostScoreboard();
}

/// What has won isn't what the next round would be.
void Scene::stopLinesOfOtherReels(int touched) {
    stopWinningLines();
    setMistVisible(false);
    // The touched reel is left out because setReelActive has just started its own timeline, which
    // this one would replace.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (reel != touched && isReelActivated(reel))
            run(getThrone(reel), getStopThroneAnimationsTimeline());
}

// For changes that the feature has already made by itself: brings boughtReels, thrones and buttons
// into line with it.
void Scene::userFeatureSettingsUpdated() {
    for (int reel = 0; reel < getReelsCount(); ++reel) {
        const bool isActive = getWildReelFeature()->isReelActive(reel);
        // Reels that agree must be skipped, or their thrones would move again and their buttons
        // would swap to the wrong picture.
        if (isActive == isReelActivated(reel))
            continue;
        setReelActive(reel, isActive);
        // No click has swapped this button's pictures, so it is done here.
        if (getWildReelButtonsMenu())
            if (auto* button = engine::cast<SpriteMenuItem>(getWildReelButtonsMenu()->getChildByTag(reel)))
                swapNormalWithSelectedStateSprites(button);
    }
    updateWildReelFeatureCostScoreboard();
}

void Scene::setWildReelButtonsEnabled(bool enabled) {
    if (getWildReelButtonsMenu())
        for (auto* button : getWildReelButtonsMenu()->getChildren()->all<SpriteMenuItem>())
            button->setEnabled(enabled);
}

void Scene::activateUI() {
    Base::activateUI();
    // Comes after the base so that its result stands: reels can't be bought when the next round is
    // a free one.
    setWildReelButtonsEnabled(!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound());
}

void Scene::deactivateUI() {
    Base::deactivateUI();
    setWildReelButtonsEnabled(false);
}

// ---- What a round costs

void Scene::showScoreboardOrLogo() {
    // Scoreboard and logo take turns: with at least one reel bought the cost is shown, otherwise
    // the logo.
    if (getWildReelFeatureCostScoreboard())
        getWildReelFeatureCostScoreboard()->setVisible(isWildReelFeatureActivated());
    if (getVuzeDevaLogo())
        getVuzeDevaLogo()->setVisible(!isWildReelFeatureActivated());
}

/// 0 for devices that have no width of their own.
float Scene::getWidthOfCost() const {
    const auto* device = locator()->getDeviceTypeRulePolicy();
    const struct {
        bool isThis;
        const char* key;
        float missing;
    } widths[] = {{device->isTablet1x(), "WildReelFeatureCostLabel_Tablet_1x", 190},
                  {device->isTablet2x(), "WildReelFeatureCostLabel_Tablet_2x", 380},
                  {device->isPhone1x(), "WildReelFeatureCostLabel_Phone_1x", 86},
                  {device->isPhone2x(), "WildReelFeatureCostLabel_Phone_2x", 172}};
    for (const auto& [isThis, key, missing] : widths)
        if (isThis)
            return getConfiguration()->getFloat(missing, "Game", key);
    return 0;
}

// Does nothing during free rounds, so scoreboard, logo and label stay as they were.
void Scene::updateWildReelFeatureCostScoreboard() {
    if (getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    showScoreboardOrLogo();
    if (getWildReelFeatureCostLabel())
        FitLabelWidthWrapper::create(getWildReelFeatureCostLabel(), getWidthOfCost())
            ->setString(StringUtils::formatAmount(getGameplayEngine()->getRoundCost())->getCString());
}

// The cost is read from the engine, so the base has to change the bet first. This holds for the
// other two bet buttons as well.
void Scene::increaseBet() {
    Base::increaseBet();
    updateWildReelFeatureCostScoreboard();
}

void Scene::decreaseBet() {
    Base::decreaseBet();
    updateWildReelFeatureCostScoreboard();
}

void Scene::pressMaxBetButton() {
    Base::pressMaxBetButton();
    updateWildReelFeatureCostScoreboard();
}

void Scene::setInfoLayerVisible(bool visible) {
    // Acts only when the layer goes from hidden to shown. Hiding it restores neither node here;
    // showScoreboardOrLogo chooses between them again.
    if (visible && !isInfoLayerVisible())
        for (Node* node : {getWildReelFeatureCostScoreboard(), getVuzeDevaLogo()})
            if (node)
                node->setVisible(false);
    Base::setInfoLayerVisible(visible);
}

// ---- A round

void Scene::showThronesOfNewRound() {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (isReelActivated(reel)) {
            run(getThroneBackground(reel), getStartBGThroneTimeline());
            run(getThrone(reel), getStopThroneAnimationsTimeline());
        }
    // From now on the bought reels are compared with this state, so it is taken once the round
    // begins and not at a touch.
    playedReels = boughtReels;
    getScatterAnimationsLayer()->removeAllChildren();
    // Needed because a purchase may have hidden the layer.
    getScatterAnimationsLayer()->setVisible(true);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    // With three rows, row 0 gets 3 and row 2 gets 1.
    cell->setZOrder(getRowsCount() - row);  // upper ones lie above lower ones
    // The base has just filled the cell, so the icons are hidden after its call. They are there
    // but transparent, ready to fade in when the throne leaves.
    if (isReelActivated(reel))
        for (auto* icon : cell->getChildren()->all<Sprite>())
            icon->setOpacity(0);
}

// ---- The win

bool Scene::needToAnimateAllWinningLinesSimultaneously(int iteration) {
    return isCurrentReelsStatesSameAsPrevious() && Base::needToAnimateAllWinningLinesSimultaneously(iteration);
}

// A bought reel with a cell in this line plays its throne's win timeline; the other thrones are
// brought to rest. If a line touches reels 0 to 2 and reels 1 and 4 are bought, throne 1 plays and
// throne 4 stops.
void Scene::animateWildReelInWinLine(const Pairs* cells) {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (isReelActivated(reel))
            run(getThrone(reel), cells->selectAllWhereFirstIs(reel)->empty() ? getStopThroneAnimationsTimeline()
                                                                             : getWinLineThroneTimeline());
}

// A throne covers the whole reel, so its cells get an empty sprite. The caller still receives a
// sprite, not null.
Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    return isReelActivated(reel) ? Sprite::create() : Base::getFrameAnimationIcon(reel, row);
}
