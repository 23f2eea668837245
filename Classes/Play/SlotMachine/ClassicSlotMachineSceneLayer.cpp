#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

#include <algorithm>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Action;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using PlainBase = SlotMachineBasedGameSceneLayer;
using Scene = ClassicSlotMachineSceneLayer;

bool Scene::isTablet() {
    return IocContainer::sharedInstance()->getDeviceTypeRulePolicy()->isTablet();
}

// ---- The machine

engine::Array* Scene::lazyIconNames() const {
    auto* names = engine::Array::create();
    for (const auto& symbol : look.symbols)
        names->addObject(String::createWithFormat("%s%s", look.prefix, symbol.name));
    return names;
}

Size Scene::getIconSize() const {
    const Size size = choose(look.iconSize);
    return size.width > 0 ? size : getCellSize();
}

Point Scene::getFramePosition(int reel, int row) {
    return look.frameFormat ? PlainBase::getFramePosition(reel, row) : getIconPosition(reel, row);
}

int Scene::getMistOpacity() const {
    return look.mistOpacity != 0 ? look.mistOpacity : Base::getMistOpacity();
}

float Scene::getControlBarHeight() const {
    const auto pictures = getControlBar() ? getControlBar()->getChildren()->all<Sprite>() : std::vector<Sprite*>();
    if (pictures.empty())
        return 0;
    const Sprite* background = pictures.front();
    return convertToNodeSpace(background->convertToWorldSpace({0, background->getContentSize().height})).y;
}

void Scene::fitBetweenBars() {
    const auto margins = choose(look.margins);
    if (margins.below <= 0 && margins.above <= 0)
        return;
    const auto heightOf = [this](float y) { return getGameLayer()->getPositionY() + y * getGameLayer()->getScaleY(); };
    const float lowest = heightOf(getSlotMachinePosition().y - margins.below);
    const float highest = heightOf(getSlotMachinePosition().y + getSlotMachineSize().height + margins.above);
    const float bottom = getControlBarHeight(), top = getContentSize().height - getTopBarHeight();
    const float part = std::min((top - bottom) / (highest - lowest), 1.0f);
    const float lift = part < 1 ? bottom - lowest * part : std::max(bottom - lowest, std::min(top - highest, 0.0f));
    const float middle = getContentSize().width / 2;
    for (auto* layer : getScalableLayers()->all<Node>()) {
        layer->setPosition(middle + (layer->getPositionX() - middle) * part, layer->getPositionY() * part + lift);
        layer->setScale(layer->getScaleX() * part, layer->getScaleY() * part);
    }
}

// ---- Films

Sprite* Scene::createFilm(const Film& film, Size place) const {
    if (!film.framePathFormat)
        return nullptr;
    auto* provider = getResourceProvider();
    auto* sprite = provider->createSprite(engine::formatText(film.framePathFormat, film.firstFrame));
    if (!sprite->getDisplayFrame())
        return nullptr;
    if (film.width > 0)
        sprite->setScale(film.width / sprite->getContentSize().width);
    else
        sprite->setSizeScaled(place);
    if (film.framesCount != 0)
        sprite->runAction(provider->createFrameAnimation2(film.framePathFormat, film.firstFrame, film.framesCount,
                                                          1 / film.framesPerSecond, {}, film.pause,
                                                          film.repeats ? 0 : 1, nullptr));
    return sprite;
}

Action* Scene::blinkAction(float seconds) {
    return engine::Sequence::create({engine::FadeIn::create(seconds / 2), engine::FadeOut::create(seconds / 2)});
}

Sprite* Scene::createLandedAnimation(const Film& film) const {
    constexpr float blinkDuration = 0.4f;
    Sprite* animation = createFilm(film, getIconSize());
    if (!animation || film.framesCount != 0)
        return animation;
    animation->setOpacity(0);
    animation->runAction(blinkAction(blinkDuration));
    return animation;
}

Sprite* Scene::createEffect(const ClassicSlotMachine::CellEffect& effect) const {
    const Size size = choose(effect.size);
    Sprite* sprite = createFilm(effect.film, size.width > 0 ? size : getIconSize());
    if (sprite)
        sprite->setAnchorPoint(effect.anchor);
    return sprite;
}

Point Scene::getIconBackgroundAnimationPosition(int reel, int row) {
    const Size cell = getCellSize();
    return getIconPosition(reel, row) - Point{cell.width, cell.height} * 0.5f + choose(look.background.offset);
}

// ---- The lines of a win

Sprite* Scene::getLine(const WinningLine* line) {
    if (!look.lines.pictureFormat)
        return drawLine(line, {.inset = getCellSize().width / 2, .beyond = getCellSize().width / 2});
    const int count = std::max(getLinesCount(), 1);
    const int picture = line->getLineIndex() > count ? (line->getLineIndex() - 1) % count + 1 : line->getLineIndex();
    auto* sprite = getResourceProvider()->createSprite(engine::formatText(look.lines.pictureFormat, picture));
    if (!sprite->getDisplayFrame())
        return nullptr;
    sprite->setAnchorPoint(0, 0);
    sprite->setPosition(getSlotMachinePosition());
    sprite->setSizeScaled(getSlotMachineSize());
    return sprite;
}

Action* Scene::createBlink(float seconds) const {
    const float fade = look.lines.fade;
    return engine::Sequence::create({engine::FadeIn::create(fade), engine::DelayTime::create(seconds),
                                     fade > 0 ? engine::FadeOut::create(fade) : nullptr});
}

Action* Scene::lineDrawerGetAllLinesBlink(int) {
    return createBlink(look.lines.secondsTogether > 0 ? look.lines.secondsTogether : look.lines.seconds);
}

Action* Scene::lineDrawerGetSinglelineBlink() {
    const float seconds = look.lines.secondsAlone > 0 ? look.lines.secondsAlone : look.lines.seconds;
    return engine::Sequence::create({CCInstantFade::create(), engine::DelayTime::create(seconds)});
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    allLinesShow = true;
    if (look.lines.hidesSymbolsBelow)
        hideSymbolsUnderAnimations(cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    allLinesShow = false;
    if (look.lines.hidesSymbolsBelow)
        hideSymbolsUnderAnimations(cells);
    if (iteration == 0)
        playLineSound(line);
}

bool Scene::isSpecialWinningLine(const WinningLine* line) const {
    const String bonus("Bonus");
    return bonus.isEqual(line->getPayRule());
}

void Scene::showWinningLinesAnimation() {
    Base::showWinningLinesAnimation();
    if (look.sounds.winPlaysWithLines)
        playSound(getSoundWin());
}

void Scene::playLineSound(int index) const {
    if (look.sounds.linesByPayRule.empty())
        return Base::playLineSound(index);
    const auto* line = getWinningLine(index);
    for (const auto& [payRule, file] : look.sounds.linesByPayRule)
        if (line && line->getPayRule() && line->getPayRule()->getText() == payRule)
            playSound(soundNamed(file));
}

// ---- Winning cells

Sprite* Scene::getFrame(const WinningLine* line) {
    return createFilm({.framePathFormat = look.frameFormat, .firstFrame = line ? line->getLineIndex() : 1},
                      getIconSize());
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto place = static_cast<std::size_t>(symbol ? getIconTag(symbol->getName()) : -1);
    if (place >= look.symbols.size())
        return nullptr;
    Film film = look.symbols[place].win;
    if (allLinesShow && look.lines.symbolsStandStillTogether)
        film.framesCount = 0;
    return createFilm(film, getIconSize());
}

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    constexpr int middleReel = 2, labelTag = 1;
    constexpr float growth = 1.2f;
    const auto& value = look.winValue;
    const auto* cells = line && !value.font.fontName.empty() ? getCoordinates(line) : nullptr;
    const int place = value.place == value.MiddleReel
                          ? middleReel
                          : (line ? getSequenceStartIndex(line) + getSequenceCounter(line) - 1 : -1);
    if (!cells || place < 0 || place >= cells->count())
        return nullptr;
    const auto [reel, row] = cells->at(place);
    Node* node = createWinValueNode(line, getIconPosition(reel, row), value.font);
    if (node && value.pulses)
        node->getChildByTag(labelTag)->runAction(engine::Repeat::create(
            engine::Sequence::create({engine::ScaleBy::create(0.5f, growth), engine::ScaleBy::create(0.3f, 1 / growth),
                                      engine::DelayTime::create(0.5f)})));
    return node;
}

// ---- Reels that go crazy

void Scene::configureLayers() {
    Base::configureLayers();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        addCrazyEffects(reel);
    fitBetweenBars();
}

void Scene::addCrazyEffects(int reel) {
    const auto& effect = look.anticipation;
    const engine::Rect rect = getReelRect(reel);
    const auto add = [&](Node* layer, Sprite* sprite, Point position) {
        if (!sprite)
            return;
        sprite->setPosition(position);
        sprite->setVisible(false);
        layer->addChild(sprite, 0, reel);
    };
    add(getGoingCrazyAnimationLayer(),
        createFilm(effect.foreground,
                   {rect.size.width * effect.foregroundScale.width, rect.size.height * effect.foregroundScale.height}),
        Point{rect.midX(), rect.midY()} + effect.foregroundOffset);
    add(getGoingCrazyGradientsLayer(), createFilm({.framePathFormat = effect.background}, rect.size),
        {rect.midX(), rect.midY()});
}

void Scene::setCrazyEffectsVisible(int reel, bool visible) {
    for (const Node* layer : {getGoingCrazyAnimationLayer(), getGoingCrazyGradientsLayer()})
        setChildByTagVisible(layer, reel, visible);
}

bool Scene::canBeLotteryOnReel(int kind, int reel) const {
    const auto& reels = kind == LotteryKind::Scatter ? look.scatter.reels : look.bonus.reels;
    return reels.empty() || std::find(reels.begin(), reels.end(), reel) != reels.end();
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    return willReelGoCrazy(reel) ? look.anticipation.stoppingGap
                                 : PlainBase::getReelStoppingGapInNonStoppingMode(machine, reel);
}

void Scene::startGoingCrazyAnimation(int reel) {
    PlainBase::startGoingCrazyAnimation(reel);
    const bool showsOnAll = look.anticipation.showsOnFollowingReels && isSlotMachineGeneralPurpose();
    for (int crazy = reel; crazy <= (showsOnAll ? getReelsCount() - 1 : reel); ++crazy)
        setCrazyEffectsVisible(crazy, true);
}

void Scene::stopGoingCrazyAnimation() {
    PlainBase::stopGoingCrazyAnimation();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        setCrazyEffectsVisible(reel, false);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    PlainBase::slotMachineReelWillStartBouncing(machine, reel);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    PlainBase::slotMachineReelStopped(machine, reel);
    setCrazyEffectsVisible(reel, false);
}

// ---- What a win leads to

bool Scene::isHighIcon(const String* payRule) const {
    const auto& rules = look.highPayRules;
    return payRule && std::find(rules.begin(), rules.end(), payRule->getText()) != rules.end();
}

int Scene::getWinPopupTag(WinPopupKind kind) const {
    switch (kind) {
        case WinPopupKind::Big:
            return look.winPopups.big;
        case WinPopupKind::Epic:
            return look.winPopups.epic;
        default:
            return look.winPopups.mega;
    }
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    if (!needWildCardAnimation() || !isResponseReceived())
        return Base::slotMachineStopped(machine);
    doCommonOperationsAfterSlotMachineStopped();
    showWildCardAnimation();
}

// ---- Sounds

String* Scene::soundNamed(const char* file) {
    return *file ? String::create(file) : nullptr;
}

static const char* textOf(const String* text) {
    return text ? text->getCString() : nullptr;
}

const char* Scene::getAutoplayPanelOpenSoundName() const {
    return look.sounds.openAutoplayPanel ? look.sounds.openAutoplayPanel
                                         : textOf(getAudioFileName("sound for open autoplay panel"));
}

const char* Scene::getAutoplayPanelCloseSoundName() const {
    return look.sounds.closeAutoplayPanel ? look.sounds.closeAutoplayPanel
                                          : textOf(getAudioFileName("sound for close autoplay panel"));
}

String* Scene::getBackgroundMusicNormalRound() {
    const auto& music = look.sounds.musicOfNormalRounds;
    return music.empty() ? Base::getBackgroundMusicNormalRound()
                         : String::create(music[static_cast<std::size_t>(engine::lrand48()) % music.size()]);
}

String* Scene::getBackgroundMusicFreeRound() {
    return look.sounds.musicOfFreeRounds ? String::create(look.sounds.musicOfFreeRounds)
                                         : Base::getBackgroundMusicFreeRound();
}

void Scene::play() {
    Base::play();
    if (look.sounds.spinButton)
        playSound(soundNamed(look.sounds.spinButton));
}

// ---- Only on tablets

static Node* findTabletNode(const Node* layer, int containerTag, int tag) {
    const auto* container =
        Scene::isTablet() && layer && containerTag != 0 ? layer->getChildByTag(containerTag) : nullptr;
    return container ? container->getChildByTag(tag) : nullptr;
}

Node* Scene::getWinFieldHighlight() const {
    return findTabletNode(getControlBar(), look.tablet.winField, 1);
}

void Scene::startTabletWinFieldAnimation() {
    Node* highlight = getWinFieldHighlight();
    if (!highlight)
        return;
    highlight->stopAllActions();
    if (auto* sprite = engine::cast<Sprite>(highlight))
        sprite->setOpacity(0);
    highlight->setVisible(true);
    highlight->runAction(engine::Repeat::create(blinkAction(0.5f)));
}

void Scene::stopTabletWinFieldAnimation() {
    if (Node* highlight = getWinFieldHighlight()) {
        highlight->stopAllActions();
        highlight->setVisible(false);
    }
}

void Scene::animateWinUpdate() {
    Base::animateWinUpdate();
    startTabletWinFieldAnimation();
}

void Scene::animateBonusWinUpdate() {
    Base::animateBonusWinUpdate();
    startTabletWinFieldAnimation();
}

Node* Scene::getLogoInfo(int tag) const {
    return findTabletNode(getForegroundLayer(), look.tablet.logoInfo, tag);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    for (const int tag : {1, 2, 3})
        if (Node* panel = getLogoInfo(tag))
            panel->setVisible(!visible);
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    Base::setAutoplayPanelVisibility(visible);
    if (isTablet() && CCBUtils::getAnimationManagerFromNode(getAutoplayPanelContentNode()))
        CCBUtils::runTimeline(getAutoplayPanelContentNode(), visible ? "show" : "hide");
}

static constexpr float crossfade = 0.5f;

static void fadeOutSeen(Node* node) {
    auto* sprite = engine::cast<Sprite>(node);
    if (sprite && sprite->getOpacity() != 0)
        sprite->runAction(engine::FadeOut::create(crossfade));
}

static void fadeInLater(Node* node) {
    if (engine::cast<Sprite>(node))
        node->runDelayedAction(engine::FadeIn::create(crossfade), crossfade);
}

void Scene::showTabletLogoInfoAnimation() {
    static std::map<std::string_view, int> turns;
    constexpr int panels[] = {1, 2, 2, 1, 3, 3};
    auto* logo = engine::cast<Sprite>(getLogoInfo(1));
    if (!logo || getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    int& turn = turns[look.prefix];
    const int panel = panels[turn];
    turn = (turn + 1) % 6;
    if (panel == 1 && logo->getOpacity() == 0) {
        for (const int hint : {2, 3})
            if (const Node* seen = getLogoInfo(hint); seen && seen->isVisible())
                for (Node* part : seen->getChildren()->all<Node>())
                    fadeOutSeen(part);
        logo->setVisible(true);
        fadeInLater(logo);
    } else if (panel != 1 && logo->getOpacity() != 0) {
        fadeOutSeen(logo);
        if (Node* hint = getLogoInfo(panel)) {
            hint->setVisible(true);
            for (Node* part : hint->getChildren()->all<Node>())
                fadeInLater(part);
        }
    }
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    stopTabletWinFieldAnimation();
    showTabletLogoInfoAnimation();
}
