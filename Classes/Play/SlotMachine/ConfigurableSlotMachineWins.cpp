/*
 * Draws winning lines and animated symbols, and takes a win through its popup to the win field.
 * Frame animations come from a table built from the configuration; reel icons, bonus and scatter
 * symbols share it and are told apart by the IsIgnored flag. A win popup carries a tag derived
 * from its kind, by which its dismissal finds the finish event to dispatch; if there is no popup
 * to show, that event goes out at once. The final win update allows for what was already counted
 * state by state.
 */
#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/Play/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Action;
using engine::Array;
using engine::Dictionary;
using engine::Node;
using engine::Sprite;
using engine::String;
using Base = SlotMachineBasedGameSceneLayer;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- Lines

Scene::Iterations Scene::readIterations(const char* key) const {
    // Without an array under the key the set stays empty, so contains answers false for every
    // iteration.
    Iterations iterations;
    if (const auto* numbers = getConfiguration()->getArray(nullptr, "Game", "SlotMachine", key))
        for (const auto* number : *numbers)
            iterations.insert(StringUtils::getInt(number, 0));
    return iterations;
}

const Scene::Iterations& Scene::getIterationsToAnimateAllLines() const {
    return lazyAssignmentFunc(iterationsToAnimateAllLines, this, &Scene::lazyIterationsToAnimateAllLines);
}

const Scene::Iterations& Scene::getIterationsToShowIconsWhileAnimatingAllLines() const {
    return lazyAssignmentFunc(iterationsToShowIcons, this, &Scene::lazyIterationsToShowIconsWhileAnimatingAllLines);
}

bool Scene::needToAnimateAllWinningLinesSimultaneously(int iteration) {
    return getIterationsToAnimateAllLines().contains(iteration) || getDefaultShouldAnimateAllLines();
}

bool Scene::needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int iteration) {
    return getIterationsToShowIconsWhileAnimatingAllLines().contains(iteration);
}

Sprite* Scene::getLine(const WinningLine* line) {
    auto* image = getResourceProvider()->createSprite(
        engine::formatText(getLineFramePathFormat()->getText(), line->getLineIndex()));
    if (!image || !image->getDisplayFrame())
        return nullptr;
    // Anchored at the corner, so the picture, scaled to the size of the reels, starts at the slot
    // machine's position instead of being centred on it.
    image->setAnchorPoint(0, 0);
    image->setPosition(getSlotMachinePosition());
    image->setSizeScaled(getSlotMachineSize());
    return image;
}

Action* Scene::lineDrawerGetSinglelineBlink() {
    return engine::Sequence::create(
        {engine::SetVisible::create(true), engine::DelayTime::create(getLineDrawerBlinkStayDuration())});
}

Action* Scene::lineDrawerGetBlink() {
    return engine::Sequence::create(
        {engine::FadeIn::create(0), engine::DelayTime::create(getLineDrawerBlinkStayDuration())});
}

Action* Scene::lineDrawerGetAllLinesBlink(int) {
    return engine::Sequence::create(
        {engine::FadeIn::create(0), engine::DelayTime::create(getLineDrawerAllLinesBlinkStayDuration())});
}

// Looks for the mist in the game layer first. If it still sits in the foreground layer, it is
// coloured and moved over, and later calls find it in the game layer. A tag of 0 leaves the choice
// to the base.
Node* Scene::lineDrawerGetMistLayer() {
    constexpr int belowTheLines = 7;
    if (getMistLayerTag() == 0 || !getGameLayer())
        return Base::lineDrawerGetMistLayer();
    if (auto* mist = engine::cast<engine::Layer>(getGameLayer()->getChildByTag(getMistLayerTag())))
        return mist;
    const auto* foreground = getForegroundLayer();
    // The strong pointer keeps the layer alive between removeFromParent and addChild, when no
    // parent holds it.
    const StrongPointer<engine::Layer> mist =
        foreground ? engine::cast<engine::Layer>(foreground->getChildByTag(getMistLayerTag())) : nullptr;
    if (!mist)
        return nullptr;
    for (auto* child : mist->getChildren()->all<engine::ColorLayer>()) {
        child->setOpacity(static_cast<std::uint8_t>(getMistOpacity()));
        child->setColor(getMistLayerColor());
    }
    mist->removeFromParent();
    getGameLayer()->addChild(mist, belowTheLines);
    return mist;
}

void Scene::showWinningLinesAnimation() {
    if (shouldDisableMistBlink())
        setHideMistEnabled(false);
    Base::showWinningLinesAnimation();
}

// ---- Animated symbols

Scene::IconAnimations Scene::lazyIconAnimationAssociation() const {
    IconAnimations animations;
    // An entry lacking a name, path format or frame count is dropped. A name with a negative icon
    // tag is taken as a pay rule and stored under its icon name, if there is one. try_emplace
    // keeps the first of two entries that end up under the same key.
    const auto add = [&](String* name, const Dictionary* entry) {
        auto* format = entry ? entry->get<String>("FramePathFormat") : nullptr;
        if (!name || !format || !entry->objectForKey("FramesCount"))
            return;
        const auto* icon = getIconTag(name) < 0 ? getIconNameByPayRule(name) : nullptr;
        animations.try_emplace(
            (icon ? icon : name)->getText(),
            IconAnimationAssociationData{format, StringUtils::getInt(entry->objectForKey("FramesCount"), 0),
                                         StringUtils::getBool(entry->objectForKey("IsIgnored"), false)});
    };
    // The setting comes in two shapes: a dictionary keyed by name, or an array whose entries carry
    // their name as LotteryName. In an array, the first element that is not a dictionary ends the
    // reading.
    const auto* settings = getConfiguration()->getObject(nullptr, "Game", "SlotMachine", "IconAnimationAssociation");
    if (const auto* byName = engine::cast<const Dictionary>(settings))
        for (const auto& entry : *byName)
            add(String::create(entry.key), engine::cast<const Dictionary>(entry.value));
    else if (const auto* list = engine::cast<const Array>(settings))
        for (const auto* element : *list) {
            const auto* entry = engine::cast<const Dictionary>(element);
            if (!entry)
                break;
            add(entry->get<String>("LotteryName"), entry);
        }
    return animations;
}

const Scene::IconAnimations& Scene::getIconAnimationAssociation() const {
    return lazyAssignmentFunc(iconAnimationAssociation, this, &Scene::lazyIconAnimationAssociation);
}

// The flag has to match exactly: an entry marked IsIgnored is not found by callers passing false,
// such as getFrameAnimationIcon, but is by those passing true, such as createBonusAnimation. The
// pointer leads into the table held by the scene and must not outlive it.
const IconAnimationAssociationData* Scene::getFrameDataForLottery(const String* name, bool isIgnored) const {
    const auto& animations = getIconAnimationAssociation();
    const auto found = name ? animations.find(name->getText()) : animations.end();
    return found != animations.end() && found->second.isIgnored == isIgnored ? &found->second : nullptr;
}

Sprite* Scene::makeAnimationWithString(const String* descriptor, engine::Size size, engine::Size animatedSize,
                                       unsigned repeats) {
    auto* animation = getResourceProvider()->createSpriteWithOptions(descriptor, size, animatedSize, repeats, -1);
    const int blinks = getLineDrawerFrameBlinkCount();
    const float duration = getLineDrawerBlinkStayDuration();
    if (blinks < 1 || duration <= 0)
        return animation;
    // A blink is one fade in and one fade out. With a stay of 2 seconds and 4 blinks, half is
    // 0.25, and four pairs of 0.25 + 0.25 fill the 2 seconds.
    const float half = duration / static_cast<float>(blinks) / 2;
    auto* blinking =
        engine::Repeat::create(engine::Sequence::create({engine::FadeIn::create(half), engine::FadeOut::create(half)}),
                               static_cast<unsigned>(blinks));
    constexpr int blinkTag = 10001;
    blinking->setTag(blinkTag);
    animation->runAction(blinking);
    return animation;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* name = getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row));
    const auto* frames = getFrameDataForLottery(name, false);
    return frames && frames->framesCount != 0 ? createSymbolAnimation(name, false, getLineDrawerBlinkStayDuration(), 1)
                                              : getIcon(name);
}

Sprite* Scene::createSymbolAnimation(const String* name, bool isIgnored, float duration, unsigned repeats) {
    const auto* frames = getFrameDataForLottery(name, isIgnored);
    if (!frames)
        return nullptr;
    // Frames are numbered from 1. The rate is cut to whole frames per second: 25 frames in 2
    // seconds give 12.5 and run at 12. The lower limit of 1 keeps a short strip over a long time,
    // such as 5 frames in 10 seconds, from getting a rate of 0.
    auto* animation = getResourceProvider()->createFrameAnimationSprite(
        frames->framePathFormat, 1, frames->framesCount,
        std::max(1, static_cast<int>(static_cast<float>(frames->framesCount) / duration)), repeats);
    animation->setSizeScaled(getAnimatedIconSize());
    animation->setAnchorPoint(0.5f, 0.5f);
    return animation;
}

Node* Scene::createBonusAnimation() {
    return createSymbolAnimation(
        getBonusIconName(), true,
        allowBonusBlinkAnimationDuration() ? getBonusBlinkAnimationDuration() : getLineDrawerBlinkStayDuration(),
        ResourceProvider::repeatForever);
}

Node* Scene::createScatterAnimation() {
    // The configuration decides which kind of entry is used; unless it says otherwise, one marked
    // IsIgnored is needed, and without a match the result is null.
    const bool isIgnored = getConfiguration()->getBool(true, "Game", "SlotMachine", "IconAnimationAssociation",
                                                       "Scatter", "isIgnoredScatterAnimation");
    return createSymbolAnimation(getScatterIconName(), isIgnored, getLineDrawerBlinkStayDuration(),
                                 ResourceProvider::repeatForever);
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs*) {
    const auto* name = getLineDrawerFrameName();
    const auto make = [&](const String* descriptor) {
        return makeAnimationWithString(descriptor, getIconSize(), getAnimatedIconSize(),
                                       ResourceProvider::repeatForever);
    };
    // A descriptor containing # names several animations, which become children of one holder: a#b
    // gives two. Without # the sprite is returned directly, not wrapped.
    const auto parts = StringUtils::splitString(name, '#')->all<String>();
    if (parts.size() < 2)
        return make(name);
    auto* holder = Sprite::create();
    holder->setContentSize(16, 16);
    holder->setAnchorPoint(0, 0);
    for (const auto* part : parts)
        holder->addChild(make(part));
    return holder;
}

// ---- What a win leads to

bool Scene::isHighIcon(const String* payRule) const {
    if (!payRule || payRule->isEmpty())
        return false;
    // The frame entry is looked up by icon name, while the excluded words are searched for in the
    // pay rule itself. Entries marked IsIgnored don't qualify.
    const auto* frames = getFrameDataForLottery(getIconNameByPayRule(payRule), false);
    const auto has = [&](const char* part) { return payRule->getText().find(part) != std::string::npos; };
    return frames && frames->framesCount != 0 && !has("Bonus") && !has("WildCard") && !has("Scatter");
}

String* Scene::getMultipleInARowCouponName() const {
    const auto* format = getMultipleInARowShareCouponNameFormat();
    return StringUtils::isStringEmpty(format) ? Base::getMultipleInARowCouponName()
                                              : String::create(engine::formatText(format->getText(), howMuchInARow()));
}

QuellarGameEvent* Scene::finishEventOf(WinPopupKind kind) {
    const auto& all = *QuellarGameEventManager::sharedManager();
    switch (kind) {
        case WinPopupKind::Big:
            return all.BIGWIN_FINISHED;
        case WinPopupKind::Epic:
            return all.EPICWIN_FINISHED;
        default:
            return all.MEGAWIN_FINISHED;
    }
}

bool Scene::hasWinPopup(WinPopupKind kind) const {
    switch (kind) {
        case WinPopupKind::Big:
            return hasBigWin();
        case WinPopupKind::Epic:
            return hasEpicWin();
        default:
            return hasMegaWin();
    }
}

// The tag is the offset plus the enumerator value, so each kind has its own; getWinPopupKind
// reverses this.
int Scene::getWinPopupTag(WinPopupKind kind) const {
    return getMegaWinTagOffset() + static_cast<int>(kind);
}

// A matching tag is not enough, the win of that kind must still be reported. If that changed
// before the popup is dismissed, gameEventPopupDidDismiss would pass it to the base and dispatch
// no finish event here.
std::optional<Scene::WinPopupKind> Scene::getWinPopupKind(const BaseGameEventPopupLayer* popup) const {
    for (const auto kind : {WinPopupKind::AloneMega, WinPopupKind::Big, WinPopupKind::Mega, WinPopupKind::Epic})
        if (hasWinPopup(kind) && popup->getTag() == getWinPopupTag(kind))
            return kind;
    return {};
}

void Scene::showBigWinPopup() {
    showWinPopup(WinPopupKind::Big);
}

void Scene::showMegaWinPopup() {
    // Mega is the stage shown alongside a big or epic win; when there is neither, the popup stands
    // by itself and uses AloneMega.
    showWinPopup(hasBigWin() || hasEpicWin() ? WinPopupKind::Mega : WinPopupKind::AloneMega);
}

void Scene::showEpicWinPopup() {
    showWinPopup(WinPopupKind::Epic);
}

// The cast requires the enumerators of WinPopupKind to keep the same values as the matching
// evolution stages.
CCBMegaWinPopupLayer* Scene::createWinPopup(WinPopupKind kind) {
    return CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                        static_cast<CCBMegaWinEvolutionStage>(kind), this);
}

void Scene::showWinPopup(WinPopupKind kind) {
    auto* popup = hasWinPopup(kind) ? createWinPopup(kind) : nullptr;
    // With nothing to show, the finish event is dispatched right away, so whatever waits for it is
    // not held up.
    if (!popup)
        return dispatchFinishEvent(finishEventOf(kind));
    // Set before presenting, because the dismissal recognises the popup by this tag.
    popup->setTag(getWinPopupTag(kind));
    IocContainer::sharedInstance()->getGUIManager()->presentPopupLayer(popup, getWinPopupFadeDuration(), false);
}

bool Scene::isMegaWinPopup(const BaseGameEventPopupLayer* popup) const {
    return getWinPopupKind(popup).has_value();
}

void Scene::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    if (const auto kind = getWinPopupKind(popup))
        dispatchFinishEvent(finishEventOf(*kind));
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (isMegaWinPopup(popup))
        displayingMegaWinFinished(popup);
    else
        Base::gameEventPopupDidDismiss(popup);
}

// ---- The win field

Node* Scene::lazyWinFieldUpdateCCB() const {
    // An unset or empty path is allowed; the start and stop methods below then do nothing.
    const auto* path = getWinFieldUpdateCCBTagPath();
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getControlBar(), path) : nullptr;
}

Node* Scene::getWinFieldUpdateCCB() const {
    return lazyAssignmentFunc(winFieldUpdateCCB, this, &Scene::lazyWinFieldUpdateCCB);
}

void Scene::startWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        node->setVisible(true);
        CCBUtils::runTimeline(node, getWinFieldUpdateCCBTimeline(), false);
    }
}

void Scene::stopWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        node->stopAllActions();
        node->setVisible(false);
    }
}

// After wins were counted state by state, just the remainder is animated, so the number doesn't
// run up twice. With a single state the base version runs, even if that state's win was counted.
void Scene::animateWinUpdate() {
    if (countedMatrixStates > 0 && getMatrixStates() && getMatrixStates()->count() > 1)
        countRestOfWin();
    else
        Base::animateWinUpdate();
    startWinFieldUpdateAnimation();
}

float Scene::getUpdateWinDelay() const {
    return Base::getUpdateWinDelay() + getUpdateWinAddtitionalDelay();
}

// After a mega win its own delay replaces the usual one; getUpdateWinDelay, with its additional
// part, is not consulted then.
void Scene::animateWinUpdateLater() {
    scheduleOnce(&Scene::updateWinNow,
                 getGameplayEngine()->hasGotMegaWin() ? getUpdateWinDelayIfMegawinAppeares() : getUpdateWinDelay());
}
