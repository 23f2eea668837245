/*
 * Runs a slot machine scene whose differences from its base classes are data: init loads a
 * ClassicSlotMachine into look, and the overrides consult it, often falling back on Base where a
 * field is unset. Symbols, frames and effects get their sprites from createFilm, which gives null
 * when there is nothing to show. configureLayers prepares hidden effects for each reel, and the
 * methods for crazy reels then only switch their visibility. The flag allLinesShow tells the
 * symbols' films which stage of a win is on, and the tablet's win field stays lit from a win
 * update until the next round.
 */
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

#include <algorithm>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Popups/QuietMegaWinPopupLayer.h"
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
using Scene = ClassicSlotMachineSceneLayer;

// ---- The machine

bool Scene::init(GameController* controller) {
    // Filled before Base::init, since overrides that it may reach, such as configureLayers, read
    // it and would find only defaults.
    look = ClassicSlotMachine(*controller->getGameConfiguration());
    return Base::init(controller);
}

Size Scene::getIconSize() const {
    // Without a width from Base the cell's size stands in, so that films with no size of their own
    // still have a place to fill.
    const Size size = Base::getIconSize();
    return size.width > 0 ? size : getCellSize();
}

Point Scene::getFramePosition(int reel, int row) {
    return look.frameFormat ? SlotMachineBasedGameSceneLayer::getFramePosition(reel, row) : getIconPosition(reel, row);
}

float Scene::getControlBarHeight() const {
    // The first sprite among the bar's children is taken for its background, so one put before it
    // would change the result. Its top edge is converted to this scene's coordinates, which takes
    // the bar's own position and scale into account.
    const auto pictures = getControlBar() ? getControlBar()->getChildren()->all<Sprite>() : std::vector<Sprite*>();
    if (pictures.empty())
        return 0;
    const Sprite* background = pictures.front();
    return convertToNodeSpace(background->convertToWorldSpace({0, background->getContentSize().height})).y;
}

void Scene::fitBetweenBars() {
    const auto& margins = look.margins;
    if (margins.below <= 0 && margins.above <= 0)
        return;
    const auto heightOf = [this](float y) { return getGameLayer()->getPositionY() + y * getGameLayer()->getScaleY(); };
    const float lowest = heightOf(getSlotMachinePosition().y - margins.below);
    const float highest = heightOf(getSlotMachinePosition().y + getSlotMachineSize().height + margins.above);
    const float bottom = getControlBarHeight(), top = getContentSize().height - getTopBarHeight();
    // The machine shrinks but never grows. With the bars' edges at 100 and 700 and the machine
    // reaching from 50 to 850, part is 600 / 800 = 0.75.
    const float part = std::min((top - bottom) / (highest - lowest), 1.0f);
    // A shrunken machine fills the gap exactly: a lift of 100 - 50 * 0.75 = 62.5 takes 50 to 100
    // and 850 to 700. At full size it moves only as far as it sticks out: reaching from 80 to 600
    // it rises by 20, and between the bars it stays.
    const float lift = part < 1 ? bottom - lowest * part : std::max(bottom - lowest, std::min(top - highest, 0.0f));
    const float middle = getContentSize().width / 2;
    for (auto* layer : getScalableLayers()->all<Node>()) {
        // One part and one lift for all layers keep the scenery in place around the machine.
        // Sideways they draw in towards the middle: with 500 as the middle, x goes from 100 to 200
        // at 0.75.
        layer->setPosition(middle + (layer->getPositionX() - middle) * part, layer->getPositionY() * part + lift);
        layer->setScale(layer->getScaleX() * part, layer->getScaleY() * part);
    }
}

// ---- Films

Sprite* Scene::createFilm(const Film& film, Size place) const {
    if (film.framePathFormat.empty())
        return nullptr;
    auto* sprite = getResourceProvider()->createSprite(engine::formatText(film.framePathFormat, film.firstFrame));
    if (!sprite->getDisplayFrame())
        return nullptr;
    const Size size = choose(film.size);
    // A width wins over a size and keeps the proportions: 300 for a picture 200 wide scales both
    // directions by 1.5. Otherwise the film's size counts, then the place that the caller offers.
    if (film.width > 0)
        sprite->setScale(film.width / sprite->getContentSize().width);
    else
        sprite->setSizeScaled(size.width > 0 ? size : place);
    sprite->setAnchorPoint(choose(film.anchor));
    if (film.framesCount != 0)
        sprite->runAction(createFilmAction(film));
    return sprite;
}

Action* Scene::createFilmAction(const Film& film) const {
    return getResourceProvider()->createFilmAction(film);
}

Action* Scene::blinkAction(float seconds) {
    return engine::Sequence::create({engine::FadeIn::create(seconds / 2), engine::FadeOut::create(seconds / 2)});
}

Sprite* Scene::createLandedAnimation(const Film& film) const {
    constexpr float blinkDuration = 0.4f;
    Sprite* animation = createFilm(film, getIconSize());
    if (!animation || film.framesCount != 0)
        return animation;
    // A single picture starts invisible, or it could show at full strength before its blink, 0.2
    // seconds in and 0.2 out.
    animation->setOpacity(0);
    animation->runAction(blinkAction(blinkDuration));
    return animation;
}

Sprite* Scene::createEffect(const ClassicSlotMachine::CellEffect& effect) const {
    Sprite* sprite = createFilm(effect.film, effect.size.width > 0 ? effect.size : getIconSize());
    if (sprite)
        sprite->setAnchorPoint(effect.anchor);
    return sprite;
}

Point Scene::getIconBackgroundAnimationPosition(int reel, int row) {
    // Half a cell leads from the icon's middle to the lower left corner, where the offset starts.
    // For an icon at (500, 300) in a cell of 200 by 180 the corner is (400, 210), and an offset of
    // (100, 90) leads back to the middle.
    const Size cell = getCellSize();
    return getIconPosition(reel, row) - Point{cell.width, cell.height} * 0.5f + look.background.offset;
}

// ---- The lines of a win

Sprite* Scene::getLine(const WinningLine* line) {
    if (!look.lines.pictureFormat)
        return drawLine(line, {.inset = getCellSize().width / 2, .beyond = getCellSize().width / 2});
    // Lines beyond the count use the pictures again from 1 on: with 20 lines, 25 takes picture 5
    // and 40 takes picture 20. At least 1, as the remainder can't be taken by 0.
    const int count = std::max(getLinesCount(), 1);
    const int index = std::abs(line->getLineIndex());  // some are read from the right
    const int picture = index > count ? (index - 1) % count + 1 : index;
    auto* sprite = getResourceProvider()->createSprite(engine::formatText(look.lines.pictureFormat, picture));
    if (!sprite->getDisplayFrame())
        return nullptr;
    sprite->setAnchorPoint(0, 0);
    sprite->setPosition(getSlotMachinePosition());
    sprite->setSizeScaled(getSlotMachineSize());
    return sprite;
}

Action* Scene::createBlink(float seconds) const {
    // The fades come on top of the seconds: 1 second with a fade of 0.2 lasts 1.4. Without a fade
    // nothing fades out either, so the action itself leaves the line visible.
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
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    // Cleared before Base goes on, so that films which getFrameAnimationIcon makes from here on
    // move, even where symbolsStandStillTogether held them still.
    allLinesShow = false;
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

bool Scene::isSpecialWinningLine(const WinningLine* line) const {
    const String bonus("Bonus");
    return bonus.isEqual(line->getPayRule());
}

void Scene::showWinningLinesAnimation() {
    Base::showWinningLinesAnimation();
    if (look.lines.winSounds)
        playSound(getSoundWin());
}

// ---- Winning cells

Sprite* Scene::getFrame(const WinningLine* line) {
    return createFilm({.framePathFormat = look.frameFormat, .firstFrame = line ? line->getLineIndex() : 1},
                      getIconSize());
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (!symbol || !symbol->getName())
        return nullptr;
    // The keys of symbols lack the game's prefix, so it is cut off: with the prefix "Abc",
    // "AbcWild" is looked up as "Wild". A name without it is looked up whole.
    const std::string_view name = symbol->getName()->getText(), prefix = getGamePrefix();
    const auto found = look.symbols.find(name.starts_with(prefix) ? name.substr(prefix.size()) : name);
    if (found == look.symbols.end())
        return nullptr;
    // A copy, since holding the film still here must not stop the one in look, which later calls
    // use again.
    Film film = found->second;
    if (allLinesShow && look.lines.symbolsStandStillTogether)
        film.framesCount = 0;
    return createFilm(film, getIconSize());
}

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    constexpr int middleReel = 2, labelTag = 1;
    constexpr float growth = 1.2f;
    const auto& value = look.winValue;
    const auto* cells = line && !value.font.fontName.empty() ? getCoordinates(line) : nullptr;
    // An index into the line's cells. The last one is start + count - 1, so 3 matching cells from
    // index 1 on end at 3; otherwise it is the third cell. A line may have fewer, hence the check
    // of the range below.
    const int place = !value.isInLastCell ? middleReel
                      : line              ? getSequenceStartIndex(line) + getSequenceCounter(line) - 1
                                          : -1;
    if (!cells || place < 0 || place >= cells->count())
        return nullptr;
    const auto [reel, row] = cells->at(place);
    Node* node = createWinValueNode(line, getIconPosition(reel, row), value.font);
    // Growing by 1.2 and then by 1 / 1.2 restores the scale, so the label doesn't get larger from
    // one pulse of 1.3 seconds to the next. The node has to have its label under the tag 1.
    if (node && value.pulses)
        node->getChildByTag(labelTag)->runAction(engine::Repeat::create(
            engine::Sequence::create({engine::ScaleBy::create(0.5f, growth), engine::ScaleBy::create(0.3f, 1 / growth),
                                      engine::DelayTime::create(0.5f)})));
    return node;
}

Node* Scene::createBonusAnimation() {
    return createFilm(look.bonus.win, getIconSize());
}

Node* Scene::createScatterAnimation() {
    return createFilm(look.scatter.win, getIconSize());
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
    // The reel's number becomes the sprite's tag, by which setCrazyEffectsVisible finds it again.
    // A game without the film simply gets no child there.
    const auto add = [&](Node* layer, Sprite* sprite, Point position) {
        if (!sprite)
            return;
        sprite->setPosition(position);
        sprite->setVisible(false);
        layer->addChild(sprite, 0, reel);
    };
    // The scale refers to the reel: 1.5 by 1 on a reel of 200 by 600 offers 300 by 600, which
    // counts unless the film has a width or size of its own.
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
    // Any kind but Scatter is treated as a bonus. The configured numbers are compared as they are,
    // so they count from 0 like the reels.
    const auto& reels = kind == LotteryKind::Scatter ? look.scatter.reels : look.bonus.reels;
    return reels.empty() || std::find(reels.begin(), reels.end(), reel) != reels.end();
}

bool Scene::willReelGoCrazy(int reel) const {
    const int kind = getLotteryTypeForGoingCrazyModeInitiation();
    if (!look.anticipation.needsBonusOnEachReel || kind != LotteryKind::Bonus)
        return SlotMachineBasedGameSceneLayer::willReelGoCrazy(reel);
    // Reel 3 goes crazy only if the third bonus cell lies on reel 2. This means a bonus on each
    // reel before it as long as the cells come in the order of the reels, with at most one on
    // each. The count is checked before the access.
    const auto* cells = getCoordinates(kind);
    return reel >= getSufficientLotteriesCountForGoingCrazyModeInitiation(kind) && reel < getReelsCount() &&
           cells->count() >= reel && cells->at(reel - 1).first == reel - 1;
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    return willReelGoCrazy(reel) ? look.anticipation.stoppingGap : getUsualReelStoppingGap(machine, reel);
}

void Scene::startGoingCrazyAnimation(int reel) {
    SlotMachineBasedGameSceneLayer::startGoingCrazyAnimation(reel);
    // With 5 reels and a start at reel 2, the effects show on 2, 3 and 4 at once, or else on 2
    // alone.
    const bool showsOnAll = look.anticipation.showsOnFollowingReels && isSlotMachineGeneralPurpose();
    for (int crazy = reel; crazy <= (showsOnAll ? getReelsCount() - 1 : reel); ++crazy)
        setCrazyEffectsVisible(crazy, true);
}

void Scene::stopGoingCrazyAnimation() {
    SlotMachineBasedGameSceneLayer::stopGoingCrazyAnimation();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        setCrazyEffectsVisible(reel, false);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    SlotMachineBasedGameSceneLayer::slotMachineReelWillStartBouncing(machine, reel);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    SlotMachineBasedGameSceneLayer::slotMachineReelStopped(machine, reel);
    setCrazyEffectsVisible(reel, false);
    if (look.anticipation.soundsAgain && isGoingCrazyModeEnabled() && willReelGoCrazy(reel))
        playSound(getSoundGoingCrazy());
}

// ---- What a win leads to

bool Scene::hasBigWin() const {
    // With popups of its own, a game has only those whose tag isn't 0, whatever Base would say.
    // The two methods below keep the same rule.
    return look.winPopups.areOwn ? look.winPopups.big != 0 : Base::hasBigWin();
}

bool Scene::hasMegaWin() const {
    return look.winPopups.areOwn ? look.winPopups.mega != 0 : Base::hasMegaWin();
}

bool Scene::hasEpicWin() const {
    return look.winPopups.areOwn ? look.winPopups.epic != 0 : Base::hasEpicWin();
}

int Scene::getWinPopupTag(WinSize size) const {
    const auto& tags = look.winPopups;
    if (!tags.areOwn)
        return Base::getWinPopupTag(size);
    return size == WinSize::Big ? tags.big : size == WinSize::Mega ? tags.mega : tags.epic;
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return look.winPopups.areQuiet
               ? QuietMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this)
               : Base::createWinPopup(size);
}

void Scene::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    // Comes before Base, so that a sound which Base might start isn't cut off with the old ones.
    if (look.winPopupsEndSounds)
        silence();
    Base::displayingMegaWinFinished(popup);
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    // Where wild cards are to be animated and the response is there, Base::slotMachineStopped
    // isn't called, so a step added to it won't run on this path.
    if (!needWildCardAnimation() || !isResponseReceived())
        return Base::slotMachineStopped(machine);
    doCommonOperationsAfterSlotMachineStopped();
    showWildCardAnimation();
}

// ---- Sounds

static const char* textOf(const String* text) {
    return text ? text->getCString() : nullptr;
}

const char* Scene::getAutoplayPanelOpenSoundName() const {
    return textOf(getAudioFileName("sound for open autoplay panel"));
}

const char* Scene::getAutoplayPanelCloseSoundName() const {
    return textOf(getAudioFileName("sound for close autoplay panel"));
}

String* Scene::getBackgroundMusicNormalRound() {
    const auto& music = look.musicOfNormalRounds;
    // The check for an empty list keeps the remainder from being taken by 0. lrand48 is never
    // negative, so the index fits: 7 with 3 titles picks the second.
    return music.empty() ? Base::getBackgroundMusicNormalRound()
                         : String::create(music[static_cast<std::size_t>(engine::lrand48()) % music.size()]);
}

String* Scene::getBackgroundMusicFreeRound() {
    return look.musicOfFreeRounds ? String::create(look.musicOfFreeRounds) : Base::getBackgroundMusicFreeRound();
}

void Scene::play() {
    Base::play();
    playSound(getAudioFileName("sound for spin button"));
}

// ---- Only on tablets

static Node* findTabletNode(const Node* layer, int tag) {
    // Null off tablets, without a layer or for the tag 0, so callers can ask on any device and
    // have only the result to check.
    return Scene::isTablet() && layer && tag != 0 ? layer->getChildByTag(tag) : nullptr;
}

Node* Scene::getWinFieldHighlight() const {
    auto* field = findTabletNode(getControlBar(), look.tablet.winField);
    // With a winFilm the field is itself the picture that runs it; otherwise its child with the
    // tag 1 lights up.
    return field && look.tablet.winFilm.framePathFormat.empty() ? field->getChildByTag(1) : field;
}

void Scene::startTabletWinFieldAnimation() {
    Node* highlight = getWinFieldHighlight();
    if (!highlight)
        return;
    // A second win update can come before the round ends, and its action would otherwise run
    // alongside the first.
    highlight->stopAllActions();
    highlight->setVisible(true);
    if (!look.tablet.winFilm.framePathFormat.empty()) {
        highlight->runAction(createFilmAction(look.tablet.winFilm));
        return;
    }
    // Starts dark, so that the first blink rises for 0.25 seconds and falls for 0.25 like the
    // later ones.
    if (auto* sprite = engine::cast<Sprite>(highlight))
        sprite->setOpacity(0);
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

Node* Scene::lazyLogoHintsContainerNode() const {
    return look.tablet.logoInfo != 0 ? findTabletNode(getForegroundLayer(), look.tablet.logoInfo)
                                     : Base::lazyLogoHintsContainerNode();
}

LogoHintsData Scene::lazyLogoHintsData() const {
    if (look.tablet.logoInfo == 0)
        return Base::lazyLogoHintsData();
    // A crossfade changes the opacity of the child itself, which reaches the nodes within it only
    // if opacity cascades.
    if (const auto* container = getLogoHintsContainerNode())
        for (auto* child : container->getChildren()->all<Node>())
            NodeUtils::enableCascadeOpacityInTree(child, true);
    return {.logoContainerTag = 1,
            .roundsBeforeFirstHint = 1,
            .roundsHintStays = 2,
            .roundsBetweenHints = 1,
            .roundsBetweenCycles = 1,
            .crossfadeDuration = 0.5f};
}

LogoHints& Scene::getLogoHints() {
    // Static, so the turns outlast the scene and go on at the next visit, separately for each
    // game's prefix. References into a std::map stay valid when other games are added.
    static std::map<std::string, LogoHints> turns;
    return look.hintsGoOn || look.tablet.logoInfo != 0 ? turns[getGamePrefix()] : Base::getLogoHints();
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    Base::setAutoplayPanelVisibility(visible);
    // A panel without an animation manager has no timelines and gets only what Base does; one that
    // has it needs both "show" and "hide".
    if (isTablet() && CCBUtils::getAnimationManagerFromNode(getAutoplayPanelContentNode()))
        CCBUtils::runTimeline(getAutoplayPanelContentNode(), visible ? "show" : "hide");
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    return {look.title != 0 ? getChild(getForegroundLayer(), look.title) : nullptr};
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    // Ends what a win update of the last round started; no other method here calls it.
    stopTabletWinFieldAnimation();
}
