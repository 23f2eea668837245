#include "Classes/Games/DazurevUdu/DazurevUduSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DazurevUduSceneLayer;

static constexpr int extraReel = 3;
static constexpr const char* soundGroup = "SOUND_GROUP_DEFAULT";

static const String scatter("DazurevUduScatter");
static const String wildCard("DazurevUduWildCard");

static bool isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

static bool isEgg(const String* name) {
    return scatter.isEqual(name) || wildCard.isEqual(name);
}

void Scene::playOwnSound(const char* key) const {
    playSound(getAudioFileName(key), soundGroup);
}

// ---- The GUI

template <class T>
T* Scene::findAt(const Node* parent, const char* section, const char* key) const {
    const auto* path = parent ? getConfiguration()->getTagPath(nullptr, "Game", section, key) : nullptr;
    return path ? engine::cast<T>(NodeUtils::getChildByTagPath(parent, path)) : nullptr;
}

void Scene::createGUI() {
    Base::createGUI();
    const Node* multiplier = getExtraReelMultiplierCCB();
    setExtraReelMultiplierLabel(findAt<engine::Label>(multiplier, "SlotMachine", "ExtraReelMultiplierLabelTagPath"));
    setExtraReelWinMultiplierLabel(
        findAt<engine::Label>(multiplier, "SlotMachine", "ExtraReelWinMultiplierLabelTagPath"));
    setExtraReelMultiplierButton(
        findAt<engine::SpriteMenuItem>(getForegroundLayer(), "SlotMachine", "ExtraReelMultiplierButtonTagPath"));
    if (auto* button = getExtraReelMultiplierButton())
        button->setTarget(this, &Scene::startExtraReelMultiplierPopupShowingAnimation);
    if (isTablet() && getInfoLayer())
        setInfoLabel(findAt<engine::Label>(getInfoLayer(), "InfoLayer", "InfoLabelTagPath"));
}

void Scene::configureLayers() {
    Base::configureLayers();
    getIconLayer()->setClipsToBounds(true);
}

// ---- The large egg

void Scene::run(Node* node, const String* timeline) {
    if (node && timeline)
        CCBUtils::runTimeline(node, timeline, false);
}

void Scene::startBackgroundDragonAnimation() {
    run(getBackgroundDragonHeadCCB(), getBackgroundDragonHeadTimeline());
    run(getBackgroundDragonPawCCB(), getBackgroundDragonPawTimeline());
}

void Scene::startExtraReelMultiplierPopupShowingAnimation(engine::Object*) {
    run(getExtraReelMultiplierPopupCCB(), getExtraReelMultiplierPopupShowingTimeline());
    scheduleOnce(&Scene::startExtraReelMultiplierPopupHidingAnimation, getExtraReelMultiplierPopupDelay());
}

void Scene::showMultiplier(int multiplier, bool wins) {
    startEggExplodingAnimation();
    auto* label = wins ? getExtraReelWinMultiplierLabel() : getExtraReelMultiplierLabel();
    if (label)
        label->setString("X" + std::to_string(multiplier));
    const bool hasRoom = !isTablet() || !getGameplayEngine()->isFreeRoundOfAnyKind();
    if (wins) {
        playOwnSound("sound for scatter multiplier win");
        startExtraReelFireAnimation();
        startExtraReelWinMultiplierShowingAnimation();
        if (hasRoom)
            startExtraMultiplierAnimation();
    } else {
        startExtraReelMultiplierShowingAnimation();
        if (hasRoom)
            startExtraMultiplierGrayAnimation();
    }
    (wins ? winMultiplierShown : multiplierShown) = true;
}

void Scene::hideMultiplier() {
    if (std::exchange(winMultiplierShown, false)) {
        stopExtraReelFireAnimation();
        startExtraReelWinMultiplierHidingAnimation();
    } else if (std::exchange(multiplierShown, false)) {
        startExtraReelMultiplierHidingAnimation();
    } else {
        return startEggShakingAnimation();
    }
    startEggCombiningAnimation();
    scheduleOnce(&Scene::startEggShakingAnimation, getEggCombiningAnimationDuration());
}

// ---- A round

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    hideMultiplier();
    stopExtraMultiplierAnimation();
}

void Scene::didFinishStartNewRound() {
    if (getGameplayEngine()->isScatterRound()) {
        playOwnSound("sound for scatter start reel");
    } else {
        if (Node* logo = getLogoSprite(); logo && isTablet() && !isInfoLayerVisible())
            logo->setVisible(true);
        playOwnSound("sound for start reel");
    }
    if (const auto* loop = getAudioFileName("sound for loop reel"))
        reelLoopSound = locator()->getAudioEngine()->playSoundEffectGroup(loop->getCString(), getReelLoopSoundVolume(),
                                                                          1, false, 0, soundGroup);
    if (!needExplodingScatterAndWildIconAnimation())
        return Base::didFinishStartNewRound();
    showCombiningAnimationForIconWithName(&scatter);
    showCombiningAnimationForIconWithName(&wildCard);
    scheduleOnce(&Scene::didFinishStartNewRoundDelayed, getStartingRoundActionDelay());
}

void Scene::didFinishStartNewRoundDelayed(float) {
    getLotteryAppearedAnimationLayer()->removeAllChildren();
    showScatterIcon();
    showWildCardIcon();
    Base::didFinishStartNewRound();
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    std::exchange(reelLoopSound, {}).stop();
    unschedule(&Scene::startEggShakingAnimation);
    stopEggShakingAnimation();
    // A round that was given up has left the spin before it.
    const auto* spin = getLastLotteriesReceived()->isEmpty() ? nullptr : getGameplayEngine()->getActiveCallback();
    if (!spin)
        return;
    const bool wins = spin->getWinValue() > 0;
    if (spin->getRoundMultiplier() > 1)
        showMultiplier(spin->getRoundMultiplier(), wins);
    if (wins)
        startBackgroundDragonAnimation();
}

// ---- The reels

String* Scene::getRandomIconName(int reel) const {
    const auto* names = getIconNames();
    if (reel == extraReel || !names || names->isEmpty())
        return nullptr;
    const std::size_t drawn = std::max<std::size_t>(names->count() - 1, 1);  // the last one never passes by
    auto* name = names->at<String>(static_cast<std::size_t>(engine::lrand48()) % drawn);
    return isEgg(name) ? String::create("DazurevUduIconEgg") : name;
}

Sprite* Scene::getIcon(int reel, int row) {
    const auto* lottery = reel == extraReel ? nullptr : getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* name = lottery ? lottery->getName() : nullptr;
    return getIcon(isEgg(name) ? String::create("DazurevUduIconEgg") : name);
}

void Scene::setContainerNodeVisible(int reel, int row, bool visible) {
    if (const Node* cell = getContainerNode(reel, row))
        for (Node* child : cell->getChildren()->all<Node>())
            child->setVisible(visible);
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (reel != extraReel)
        Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    if (reel != extraReel)
        Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) {
    if (reel != extraReel)
        playSound(getSoundReelWillBounce(reel), "SOUND_GROUP_SPIN");
}

// ---- The small eggs

/// What becomes of a symbol, and the egg over it.
struct Scene::EggAnimation {
    const String* frames;
    int framesPerSecond;
    bool opens;
};

bool Scene::needExpodingAnimationForIconWithName(const String* name) const {
    return getCoordinates(name)->hasElements();
}

bool Scene::needExplodingScatterAndWildIconAnimation() const {
    return needExpodingAnimationForIconWithName(&scatter) || needExpodingAnimationForIconWithName(&wildCard);
}

void Scene::showIcon(const String* name, bool visible) {
    setContainerNodesVisible(getCoordinates(name), visible);
}

void Scene::showWildCardIcon() {
    showIcon(&wildCard, true);
}

void Scene::showScatterIcon() {
    showIcon(&scatter, true);
}

engine::IntervalAction* Scene::getIconCombiningAnimationAction() const {
    return engine::ScaleTo::create(getIconAnimationDuration(),
                                   getIconInitialScale() * getIconInitialScaleCoefficient());
}

engine::IntervalAction* Scene::getIconExplodingAnimationAction() const {
    return engine::ScaleTo::create(getIconAnimationDuration(), getIconInitialScale());
}

bool Scene::animateEggs(const String* name, const EggAnimation& animation) {
    constexpr int framesCount = 9;
    Pairs* cells = getCoordinates(name);
    for (cells->reset(); cells->hasNext();) {
        const auto [reel, row] = cells->next();
        setContainerNodeVisible(reel, row, false);
        Sprite* symbol = getIcon(name);
        setIconInitialScale(symbol->getScaleX());
        if (animation.opens)
            symbol->setScale(getIconInitialScale() * getIconInitialScaleCoefficient());
        symbol->runAction(animation.opens ? getIconExplodingAnimationAction() : getIconCombiningAnimationAction());
        Sprite* egg = getResourceProvider()->createFrameAnimationSprite(animation.frames, 1, framesCount,
                                                                        animation.framesPerSecond, 1);
        egg->setSizeScaled(getIconSize());
        for (Sprite* part : {symbol, egg}) {
            part->setPosition(getIconPosition(reel, row));
            getLotteryAppearedAnimationLayer()->addChild(part);
        }
    }
    return cells->hasElements();
}

void Scene::showCombiningAnimationForIconWithName(const String* name) {
    animateEggs(name, {getEggCombiningFramePathFormat(), 60, false});
}

void Scene::showExplodingAnimationForIconWithName(const String* name) {
    if (animateEggs(name, {getEggExplodingFramePathFormat(), 20, true}))
        playOwnSound(scatter.isEqual(name) ? "sound for scatter icon exploding" : "sound for wild icon exploding");
}

float Scene::explodeEggs() {
    if (!needExplodingScatterAndWildIconAnimation())
        return 0;
    showExplodingAnimationForIconWithName(&scatter);
    showExplodingAnimationForIconWithName(&wildCard);
    return getFinishingRoundActionDelay();
}

Scene::RoundActions Scene::getRoundActions() {
    return {{getExplodingIconsRoundPreCompletionAction()->getText(), [this] { return explodeEggs(); }}};
}

// ---- The win

engine::IntervalAction* Scene::getWildIconAnimationAction(const Sprite* sprite) const {
    const float scale = sprite->getScaleX(), duration = getIconAnimationDuration(), rate = getIconAnimationRate();
    auto* grow = engine::ScaleTo::create(duration, scale * getIconAnimationScale());
    auto* shrink = engine::ScaleTo::create(duration, scale);
    return engine::Repeat::create(engine::Sequence::create({engine::Ease::create(grow, engine::easing::out, rate),
                                                            engine::DelayTime::create(getIconAnimationDelay()),
                                                            engine::Ease::create(shrink, engine::easing::in, rate)}),
                                  2);
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    Sprite* icon = Base::getFrameAnimationIcon(reel, row);
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (icon && lottery && wildCard.isEqual(lottery->getName()))
        icon->runAction(getWildIconAnimationAction(icon));
    return icon;
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    static const std::map<std::string, const char*, std::less<>> fires{{"DazurevUduIcon4", "OrangeDragonFire"},
                                                                       {"DazurevUduIcon5", "GreenDragonFire"},
                                                                       {"DazurevUduIcon6", "RedDragonFire"},
                                                                       {"DazurevUduIcon7", "GoldenDragonFire"}};
    const auto [reel, row] = cells->current();
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto fire = lottery && lottery->getName() ? fires.find(lottery->getName()->getText()) : fires.end();
    if (fire == fires.end())
        return nullptr;
    std::string animation = getIconForegroundFramePathFormat()->getText();
    if (const auto folder = animation.find("%s"); folder != std::string::npos)
        animation.replace(folder, 2, fire->second);
    return makeAnimationWithString(String::create(animation), getIconSize(), getAnimatedIconSize(),
                                   ResourceProvider::repeatForever);
}

void Scene::willAnimateWinningLineWithFrames(int index, int frame, Pairs*) {
    const auto* line = frame < 2 ? getWinningLine(index) : nullptr;
    if (!line)
        return;
    engine::log("name %s", line->getPayRule() ? line->getPayRule()->getCString() : "");
    playLineSound(index);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (isMegaWinPopup(popup) && getMegaWinPublishCouponName())
        showTicker(TickerEvent::custom(getMegaWinPublishCouponName(), getGameplayEngine()->getWinValue()),
                   getMegaWinPublishCouponName(), getMegaWinPublishAtlasDescriptorTagFormat());
    Base::gameEventPopupDidDismiss(popup);
}

void Scene::shareCustomTickerCoupon(const String* name, TickerEvent* event) {
    locator()->getSocialService()->shareGameCoupon(name->getCString(), static_cast<long long>(event->getWinValue()));
}

// ---- Free rounds

Node* Scene::getLogoSprite() const {
    return getForegroundLayer() ? getForegroundLayer()->getChildByTag(getLogoSpriteTag()) : nullptr;
}

void Scene::updateLogo(float) {
    if (Node* logo = getLogoSprite())
        logo->setVisible(!isInfoLayerVisible());
    if (!isInfoLayerVisible() && getInfoLayer())
        getInfoLayer()->setVisible(false);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    if (!isTablet())
        return;
    unschedule(&Scene::updateLogo);
    if (isInfoLayerVisible())
        updateLogo();
    else
        scheduleOnce(&Scene::updateLogo, getLogoAnimationDuration());
}

void Scene::showScatterAnimation() {
    playSound(getSoundScatterAnimation(), soundGroup);
    scheduleOnce(&Scene::goOnAfterScatterAnimation, getScatterAnimationDelay());
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    playOwnSound("sound for scatter welcome popup close");
    scheduleOnce(&Scene::goOnAfterScatterWelcome, getScatterStartingRoundsDelay());
}

void Scene::scatterRoundsInScatterPopupDidClose() {
    playOwnSound("sound for scatter welcome popup close");
    scheduleOnce(&Scene::goOnAfterScatterInScatter, getScatterStartingRoundsDelay());
}

void Scene::showFreeRoundsSummary() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    playSound(getSoundFreeRoundsSummary(), soundGroup);
    const bool isShown = getGameplay()->isCurrentRoundFree()
                             ? presentFreeSpinsCongratulationsPopup()
                             : getGameplay()->isCurrentRoundScatter() && presentScatterCongratulationsPopup();
    if (!isShown)
        didHandleFreeRoundsSummary(false);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    playOwnSound("sound for scatter summary popup close");
}
