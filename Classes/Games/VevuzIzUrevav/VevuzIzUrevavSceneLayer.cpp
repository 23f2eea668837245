/*
 * Runs a field of plants in which the first plant of a winning line eats the others. A round
 * starts the music and the mowers, which repeat their pass until isFieldDue is set; just then the
 * base class may start the new field. showLineWin and showItemWin tell the wins on a common beat
 * that shrinks with the play speed. Beside the field, a table shows the lines' numbers, or their
 * multipliers in scatter rounds. Many overrides play a timeline first and go on to the base class
 * after a delay. Nodes are found by tag and may be absent, in which case their step is left out.
 */
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavItemSprite.h"
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavMegaWinPopupLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Action;
using engine::CallClosure;
using engine::DelayTime;
using engine::FadeTo;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Scene = VevuzIzUrevavSceneLayer;

namespace tags {
// The mowers have the tags 201 to 205.
constexpr int firstMower = 201, mowers = 5, winGlow = 528, snail = 724, snailBound = 725, table = 1003,
              sprinkler = 1004;
constexpr int glowAction = 3;
}  // namespace tags

static constexpr int aboveAll = std::numeric_limits<int>::max();
static constexpr float smallest = 0.001f;

/// Most films here begin with frame 0.
static Action* playFilm(Film film, int firstFrame = 0) {
    // The film is a copy, so the caller's stays as it was. A first frame set inside it is
    // overwritten; pass it as the second argument instead.
    film.firstFrame = firstFrame;
    return locator()->getResourceProvider()->createFilmRound(film);
}

/// Layouts without timelines stand still.
static void runTimelineAnimation(Node* node, const char* name) {
    if (CCBUtils::getAnimationManagerFromNode(node))
        CCBUtils::runTimeline(node, name);
}

/// Both kinds of devices have their own.
static void runDeviceTimeline(Node* node, const std::string& name) {
    // "ScatterCatch" becomes "ScatterCatch_tablet" or "ScatterCatch_phone", so a layout needs the
    // timeline of its device.
    runTimelineAnimation(node, (name + (Scene::isTablet() ? "_tablet" : "_phone")).c_str());
}

// ---- The field

MatrixItemSprite* Scene::createItemSpriteWithName(String* name, const Size& cellSize) {
    return VevuzIzUrevavItemSprite::createWithName(name, cellSize);
}

Size Scene::getItemsCellSizeFromGameField(const Sprite* field) const {
    const Size size = field->getContentSize();
    // Five rows fill the height. A field of 1000 by 500 has cells of 140 by 100, the first of
    // which starts at x = 146.
    return {size.width * 0.14f, size.height * 0.2f};
}

Point Scene::getItemsStartPointFromGameField(const Sprite* field, const Size&) const {
    return {field->getContentSize().width * 0.146f, 0};
}

void Scene::buildInitialMatrixState(bool random) {
    playSound("vevuzizurevav_sfx_flowers_grow.wav");
    MatrixWinsSceneLayer::buildInitialMatrixState(random);
}

void Scene::moveItemsDown() {
    MatrixWinsSceneLayer::moveItemsDown();
    // The base class has only planned the next plants, so the sound waits as long as they do.
    playSound("vevuzizurevav_sfx_flowers_grow.wav", getSecondsUntilNextItemsFall());
}

// ---- The GUI

void Scene::createGUI() {
    MatrixWinsSceneLayer::createGUI();
    const Node* layout = getLayerGame();
    winGlow = engine::cast<Sprite>(layout->getChildByTag(tags::winGlow));
    if (winGlow)
        winGlow->setVisible(false);
    snail = engine::cast<Sprite>(layout->getChildByTag(tags::snail));
    auto* bound = layout->getChildByTag(tags::snailBound);
    if (snail && bound) {
        // The snail's place in the layout is one end of its way, so it must be read before the
        // first step moves it.
        snailBounds[0] = snail->getPositionX();
        snailBounds[1] = bound->getPositionX();
        bound->setVisible(false);
        snail->setVisible(isTablet());
    }
    setTableNumbers();
    buildInitialMatrixState(true);
}

void Scene::onEnterTransitionDidFinish() {
    MatrixWinsSceneLayer::onEnterTransitionDidFinish();
    moveSnail();
}

/// It never stops, whatever happens around it.
void Scene::moveSnail() {
    constexpr int walking = 724, steps = 20;
    if (!snail || !isTablet())
        return;
    // Without this, two walks would run at once and move the snail twice as fast.
    snail->stopActionByTag(walking);  // it has been here before a bonus game
    // A twentieth of the way. The sign of the horizontal scale is the sole memory of the
    // direction: negative means back towards the start.
    float step = (snailBounds[1] - snailBounds[0]) / steps;
    if (snail->getScaleX() < 0)
        step = -step;
    const float goal = snail->getPositionX() + step;
    // With bounds 100 and 500 a step is 20. At 500 the goal would be 520, so the snail turns round
    // and walks to 480 instead.
    if (goal < std::min(snailBounds[0], snailBounds[1]) || goal > std::max(snailBounds[0], snailBounds[1])) {
        step = -step;
        snail->setScale(-snail->getScaleX(), snail->getScaleY());
    }
    // Asked anew at each step, so a change of mode takes effect at the next one.
    const bool hurries = getGameplayEngine()->isFreeRoundOfAnyKind();
    auto* move = Sequence::create(
        {Spawn::create({engine::MoveBy::create(hurries ? 2 : 3.25f, {step, 0}), playFilm({"Snail/%02d.png", 60, 25})}),
         CallClosure::create([this] { moveSnail(); })});
    move->setTag(walking);
    snail->runAction(move);
}

// ---- The mowers drive until the result is there

void Scene::didStartNewRound() {
    // Static, so it outlives the scene. It flips just when an ordinary round finds no music
    // playing, and the first tune to be heard is background1.
    static bool isFirstTune = false;  // they take turns, in this game and the next one
    if (!getBackgroundMusicChannel()->isPlaying()) {
        if (getGameplayEngine()->isFreeRoundOfAnyKind()) {
            getBackgroundMusicChannel()->play("vevuzizurevav_music_scatter_background.mp3");
        } else {
            isFirstTune = !isFirstTune;
            getBackgroundMusicChannel()->play(isFirstTune ? "vevuzizurevav_music_background1.mp3"
                                                          : "vevuzizurevav_music_background2.mp3");
        }
    }
    if (winGlow)
        winGlow->setVisible(false);
    // Must be false before the mowers start, as finishMoversPass ends their drive as soon as it is
    // true.
    isFieldDue = false;
    MatrixWinsSceneLayer::didStartNewRound();
    startMoversAnimation();
}

void Scene::startMoversAnimation() {
    constexpr float pass = 1.22f;
    // The handle is about to be replaced, and a sound whose handle is lost could no longer be
    // stopped.
    stopMoverSoundEffect();
    moverSound = locator()->getAudioEngine()->playSoundEffectGroup("vevuzizurevav_sfx_mower.wav");
    for (int mower = 0; mower < tags::mowers; ++mower)
        runTimelineAnimation(getLayerGame()->getChildByTag(tags::firstMower + mower), "mover_run");
    // The result is looked at only between passes: one that comes after 1.5 seconds has to wait
    // until 2.44.
    runLater(pass, [this] { finishMoversPass(); });
}

void Scene::finishMoversPass() {
    if (!isFieldDue)
        return startMoversAnimation();
    stopMoverSoundEffect();
    // Calls the base class by name, as this is the start that was held back while the mowers were
    // driving.
    MatrixWinsSceneLayer::startNewRound();
}

void Scene::stopMoverSoundEffect() {
    locator()->getAudioEngine()->stopSoundEffect(moverSound);
}

void Scene::didFailRound() {
    // A pass still waiting would otherwise start the mowers and their sound again after the
    // failure.
    cancelSteps();
    stopMoverSoundEffect();
    MatrixWinsSceneLayer::didFailRound();
}

bool Scene::isStopBackgroundMusicBetweenRounds() const {
    // Outside free rounds the music always stops; in free rounds it goes on only if stopping has
    // been disabled.
    return !getGameplayEngine()->isFreeRoundOfAnyKind() || !disableStoppingBackgroundMusicDuringFreeRounds();
}

// ---- The lines

/// At a speed of 1.
static constexpr float untilNextPayRule = 0.4f;

float Scene::showLineWin(WinningLine* line, int index, const WonItem& first) {
    constexpr float betweenLines = 0.15f, untilSound = 0.7f;
    // At speed 1, group 2 starts at 0.8 and ends at 1.8 seconds; at speed 2 it takes from 0.4 to
    // 0.9.
    const float start = untilNextPayRule * static_cast<float>(first.group) / getPlayDivisor();
    const float end = start + 1 / getPlayDivisor();
    playOneOf("vevuzizurevav_sfx_reg_win%d.wav", 3, start + untilSound);
    if (getGameplayEngine()->isScatterRound())
        runTimelineAnimation(getTableCell(line->getLineIndex()), "Rotation animation");
    // Lines of the same group add their wins 0.15 seconds apart, so that the counter shows them
    // one by one. The returned end doesn't include this.
    winUpdateStepLater(line, end + betweenLines * static_cast<float>(index));
    // One glow serves the whole group, so its first line starts it.
    if (index == 0)
        runLater(end, [this] { showWinAnimation(); });
    return end;
}

// Tells whether a plant has to eat for some line, even if it is being eaten in another.
bool Scene::beginsLine(int cell) const {
    for (const auto* line : getWinningLines())
        if (const auto cells = getCells(line); !cells.empty() && cells.front() == cell)
            return true;
    return false;
}

float Scene::showItemWin(const WonItem& won) {
    constexpr float shrinking = 0.25f, flight = 0.3f;
    const float start = untilNextPayRule / getPlayDivisor();
    const std::string name = won.item->getName()->getText();
    // The cast relies on createItemSpriteWithName, which makes all items of this type.
    auto* item = static_cast<VevuzIzUrevavItemSprite*>(won.item);
    item->highlightBeforeDestruction(start * static_cast<float>(won.group), 0);
    // A lambda, so that the film is made only in the branches that use it.
    const auto glow = [&] { return playFilm({"Glow/" + name + "_glow_%02d.png", 4, 3}); };
    const auto rise = [] { return ChangeZOrder::createWithDesignated(aboveAll); };
    // The first plant eats: it glows, plays its film and shrinks last, while its vine reaches out
    // for the others.
    if (won.placeInLine == 0) {
        growVine(item, won.line, start + 0.75f);
        item->setZOrder(aboveAll);
        item->runDelayedAction(
            Sequence::create({glow(), playFilm({name + "_eat/%02d.png", 50, 100}), DelayTime::create(0.2f), rise(),
                              ScaleTo::create(shrinking, smallest), engine::RemoveSelf::create()}),
            start + 0.1f);
    } else if (beginsLine(won.cell)) {
        // This plant is the mouth of another line, so it must not fly away and shrinks in its own
        // cell.
        item->runDelayedAction(
            Sequence::create({rise(), ScaleTo::create(shrinking, smallest), engine::RemoveSelf::create()}),
            start + 0.5f);
    } else {
        // The others fly to the line's first cell and get smaller on the way, as if swallowed
        // there.
        const Point mouth = getCellPosition(getCells(won.line).front());
        item->runDelayedAction(
            Sequence::create({glow(), DelayTime::create(flight),
                              Spawn::create({engine::MoveTo::create(flight, mouth), ScaleTo::create(flight, smallest)}),
                              engine::RemoveSelf::create()}),
            start + 0.1f);
    }
    return 1 / getPlayDivisor();
}

/// From the first plant to the last one, and back.
void Scene::growVine(MatrixItemSprite* item, const WinningLine* line, float delay) const {
    constexpr float framesPerSecond = 25;
    const int length = line->getSequenceCounter(), count = length <= 3 ? 6 : length == 4 ? 8 : 12;
    auto* vine = Sprite::create();
    // The anchor is at the left edge, so the vine starts in the middle of the plant and also turns
    // about that point for a column.
    vine->setAnchorPoint(0, 0.5f);
    vine->setPosition(item->getContentSize().width / 2, item->getContentSize().height / 2);
    vine->setRotation(isColumn(line) ? 90 : 0);
    item->addChild(vine);
    vine->runDelayedAction(
        Sequence::create({DelayTime::create(0.25f), playFilm({"Liana/%02d.png", count, framesPerSecond}),
                          playFilm({"Liana/%02d.png", -count, framesPerSecond}, count - 1),
                          engine::RemoveSelf::create()}),
        delay);
}

void Scene::showWinAnimation() {
    if (!winGlow)
        return;
    winGlow->setVisible(true);
    // A new round only hides the glow and its film runs on, so the old one has to end before
    // another starts.
    winGlow->stopAllActions();
    auto* glow = engine::Repeat::create(playFilm({"WinGlow/%02d.png", 17, 50}));
    glow->setTag(tags::glowAction);
    winGlow->runAction(glow);
}

// ---- Wild cards, bonus and scatter

const Scene::Suction* Scene::getWildCardSuction() const {
    // Static, because the caller gets a pointer that must outlive this call.
    static constexpr Suction suction{.delay = 0.9f, .duration = 0.4f};
    return &suction;
}

float Scene::animateWildItem(MatrixItemSprite* item, int) {
    constexpr float seconds = 1.4f;
    // Items that the wild card takes with it have no film here, but are removed at the same
    // moment.
    if (item->isWildCard()) {
        playSound("vevuzizurevav_sfx_wild.wav");
        item->runAction(playFilm({"VevuzIzUrevavWildCard/%02d.png", 71, 50}));
    }
    removeLater(item, seconds);
    return seconds;
}

float Scene::didAnimateWildItems(const Leftovers&, float seconds) {
    constexpr float coming = 0.25f, staying = 0.4f, leaving = 0.2f, rising = 0.8f, pace = 0.9f;
    auto* label = writeMotivation("VevuzIzUrevavMotivationText%d", 6);
    // Without a label there is nothing to wait for, so only the pace stretches the time: 1.8
    // seconds become 2.
    if (!label)
        return seconds / pace;
    const Point way{0, label->getContentSize().height / 1.5f};
    label->runDelayedAction(
        Sequence::create({FadeTo::create(coming, 255), DelayTime::create(staying),
                          Spawn::create({FadeTo::create(leaving, 0), engine::MoveBy::create(rising, way)})}),
        seconds);
    // With a label, 1.8 seconds become (1.8 + 0.9) / 0.9 = 3. The label itself starts after the
    // unstretched time.
    return (seconds + 0.9f) / pace;
}

float Scene::animateBonusItem(const SpecialItem& bonus) {
    constexpr float shake = 0.5f, strength = 0.05f, animation = 1.4f;
    // The icons start 0.05 seconds apart. The third has place 2, starts at 0.1 and returns 0.1 +
    // 0.5 + 1.4 = 2 seconds.
    const float delay = static_cast<float>(bonus.place) / 20;
    // Left to the last icon, so that the sound is heard once however many there are.
    if (bonus.place + 1 == bonus.count)
        playSound("vevuzizurevav_sfx_bonus_icon_win.wav", delay + shake);
    bonus.item->runDelayedAction(
        Sequence::create({Shake::create(shake, strength * bonus.item->getSizeScaled().height, 3),
                          ChangeZOrder::createWithDesignated(aboveAll),
                          playFilm({"VevuzIzUrevavBonus/%02d.png", 23, 16}), engine::RemoveSelf::create()}),
        delay);
    return delay + shake + animation;
}

float Scene::animateScatterItem(const SpecialItem& scatter) {
    constexpr float untilCatch = 4.0f / 3, seconds = 2;
    const float delay = static_cast<float>(scatter.place) / 20;
    // The catch too is started once, by the last icon, and 4/3 seconds after that icon's own
    // start.
    if (scatter.place + 1 == scatter.count) {
        playSound("vevuzizurevav_sfx_scatter_icon_win.wav", delay);
        runLater(delay + untilCatch, [this] { runDeviceTimeline(getScatterCatchNode(), "ScatterCatch"); });
    }
    scatter.item->runDelayedAction(
        Sequence::create({playFilm({"VevuzIzUrevavScatter/%02d.png", 50, 25}, 1), engine::RemoveSelf::create()}),
        delay);
    return delay + seconds;
}

void Scene::showBonusCatchAnimation(float) {
    runDeviceTimeline(getBonusCatchNode(), "BonusCatch");
}

void Scene::showBonusAnimation() {
    constexpr float untilItGoes = 2.25f, leaving = 2;
    // Both delays count from now: the way back starts at 2.25 seconds and the end is reported at
    // 4.25.
    answerLater(untilItGoes, [this] { runDeviceTimeline(getBonusCatchNode(), "BonusCatchReverse"); });
    answerLater(untilItGoes + leaving, [this] { didFinishBonusAnimation(); });
}

// ---- The table: the lines' numbers, or what they are multiplied by

Node* Scene::getMultiplierTable() const {
    return getLayerGame()->getChildByTag(tags::table);
}

/// The first five lines stand in their order, the others follow from the last one on.
Node* Scene::getTableCell(int line) const {
    constexpr int half = 5, last = 10;
    const auto* table = getMultiplierTable();
    const int place = line <= half ? line - 1 : half + last - line;
    const auto* holder =
        table && place >= 0 ? table->getChildren()->at<Node>(static_cast<std::size_t>(place)) : nullptr;
    return holder ? holder->getChildByTag(1) : nullptr;
}

// Does nothing without a cell or a label in it, so callers may pass on what getTableCell returns.
static void write(const Node* cell, const std::string& text) {
    if (auto* label = cell ? engine::cast<Label>(cell->getChildByTag(1)) : nullptr)
        label->setString(text);
}

static constexpr int tableLines = 10;

void Scene::setTableNumbers() {
    for (int line = 1; line <= tableLines; ++line)
        write(getTableCell(line), std::to_string(line));
}

void Scene::setTableMultiplier() {
    constexpr float untilFirst = 0.6f, pause = 0.3f;
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    const auto* table = getMultiplierTable();
    const auto* multipliers = data ? data->getScatterBetLinesMultipliers() : nullptr;
    if (!table || !multipliers)
        return;
    // The table and the data may differ in length; cells beyond the shorter one keep their text.
    const std::size_t count = std::min(table->getChildren()->count(), multipliers->count());
    for (std::size_t place = 0; place < count; ++place) {
        const std::string text = "X" + std::to_string(StringUtils::getInt(multipliers->objectAtIndex(place), 1));
        // Text and place are copied, as the locals are gone when this runs. The table is looked up
        // again for the same reason.
        answerLater(untilFirst + pause * static_cast<float>(place), [this, place, text] {
            const auto* holder = getMultiplierTable()->getChildren()->at<Node>(place);
            write(holder ? holder->getChildByTag(1) : nullptr, text);
        });
    }
}

bool Scene::showSprinklerAnimation() {
    constexpr float untilWater = 1.4f;
    // Returns false before anything has started, so that the callers know there is nothing to wait
    // for.
    auto* sprinkler = getLayerGame()->getChildByTag(tags::sprinkler);
    if (!sprinkler || !getMultiplierTable())
        return false;
    runTimelineAnimation(sprinkler, "Sprinkler");
    runTimelineAnimation(getMultiplierTable(), "Sprinkler");
    // The water comes at 1.4 seconds, and the last of ten multipliers at 1.4 + 0.6 + 9 * 0.3 =
    // 4.7. That fits into the 5 seconds of sprinkling the callers wait; slower steps here need a
    // longer wait there.
    answerLater(untilWater, [this] {
        playSound("vevuzizurevav_sfx_funnel.wav");
        setTableMultiplier();
    });
    return true;
}

void Scene::resetTable() {
    constexpr float untilNumbers = 0.1f;
    if (!getMultiplierTable())
        return;
    runTimelineAnimation(getMultiplierTable(), "SprinklerReverse");
    runDelayedAction(CallClosure::create([this] { setTableNumbers(); }), untilNumbers);
}

// ---- Free rounds

static constexpr float sprinkling = 5;

void Scene::showScatterWelcome() {
    constexpr float leaving = 2;
    // Without the node there is no timeline to wait for, so the welcome comes at once.
    if (!getScatterCatchNode())
        return MatrixWinsSceneLayer::showScatterWelcome();
    runDeviceTimeline(getScatterCatchNode(), "ScatterCatchReverse");
    answerLater(leaving, [this] { MatrixWinsSceneLayer::showScatterWelcome(); });
}

void Scene::showScatterAnimation() {
    constexpr float untilTold = 2.65f;
    // Outside scatter rounds the win opens them, so the table gets its multipliers first. Within
    // them it only adds rounds, and the title tells how many.
    if (!getGameplayEngine()->isScatterRound())
        return answerLater(showSprinklerAnimation() ? sprinkling : 0, [this] { didFinishScatterAnimation(); });
    auto* caught = getScatterCatchNode();
    const auto* format = locator()->getLocalizer()->getString(isTablet() ? "VevuzIzUrevavFreeSpinsTitle"
                                                                         : "VevuzIzUrevavFreeSpinsTitle_Phone");
    // The label has another tag in the layout for phones.
    auto* label = caught ? engine::cast<Label>(NodeUtils::getChildByTagPath(caught, 1, isTablet() ? 1 : 2)) : nullptr;
    if (label && format)
        label->setString(engine::formatText(format->getText(), getScatterRoundsInScatterPopupRoundsCount()));
    runDeviceTimeline(caught, "ScatterCatchInFreeRounds");
    answerLater(untilTold, [this] { didFinishScatterAnimation(); });
}

void Scene::handleBeforeFirstCompleteFreeRoundOfAnyKind() {
    // The order of the conditions matters, as showSprinklerAnimation starts the animation when it
    // is asked. In other modes it must not be reached.
    if (getGameplayEngine()->getCurrentRoundMode() != RoundMode::Scatter || !showSprinklerAnimation())
        return MatrixWinsSceneLayer::handleBeforeFirstCompleteFreeRoundOfAnyKind();
    answerLater(sprinkling, [this] { MatrixWinsSceneLayer::handleBeforeFirstCompleteFreeRoundOfAnyKind(); });
}

void Scene::didHandleIncompleteRound(bool skipped) {
    if (skipped || getGameplayEngine()->getCurrentRoundMode() != RoundMode::Scatter || !showSprinklerAnimation())
        return MatrixWinsSceneLayer::didHandleIncompleteRound(skipped);
    // Passes false, since a skipped round has already left through the branch above.
    answerLater(sprinkling, [this] { MatrixWinsSceneLayer::didHandleIncompleteRound(false); });
}

void Scene::didStartFreeRound() {
    MatrixWinsSceneLayer::didStartFreeRound();
    // The scatter rounds are over but ordinary free rounds follow, so the table must show the
    // lines' numbers again.
    if (getGameplay()->isLastRoundScatter() && getGameplayEngine()->getCurrentRoundMode() == RoundMode::Free)
        resetTable();
}

void Scene::showFreeRoundsSummary() {
    MatrixWinsSceneLayer::showFreeRoundsSummary();
    // With the music stopped, didStartNewRound finds the channel silent and picks the tune that
    // suits the next mode.
    getBackgroundMusicChannel()->stop();
}

void Scene::didHandleFreeRoundsSummary(bool withShareCheckBox) {
    MatrixWinsSceneLayer::didHandleFreeRoundsSummary(withShareCheckBox);
    if (getGameplay()->isLastRoundScatter())
        resetTable();
}

// ---- Popups and bars

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // The cast relies on both enumerations having the same values for the same sizes.
    auto* popup = VevuzIzUrevavMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                                         static_cast<CCBMegaWinEvolutionStage>(size), this);
    // The factor is 1 beside an open bar and 0 otherwise, so the popup moves by the whole shift or
    // not at all.
    if (PlayerBars::areTournamentsEnabled())
        popup->setPopupLayerOffsets({tournamentFactor * bars->getGameSceneHorizontalShift(), 0});
    return popup;
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Stops all groups of effects, and so just for this popup; others leave the sounds running.
    if (dynamic_cast<VevuzIzUrevavMegaWinPopupLayer*>(popup))
        locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    MatrixWinsSceneLayer::gameEventPopupDidDismiss(popup);
}

void Scene::onGameTournamentBarOpen(bool keepsPlace) {
    // A bar that keeps its place leaves the factor as it was, and with it the place of the next
    // popup.
    if (!keepsPlace)
        tournamentFactor = 1;
}

void Scene::onGameTournamentBarClose(bool keepsPlace) {
    if (!keepsPlace)
        tournamentFactor = 0;
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    MatrixWinsSceneLayer::setAutoplayPanelVisibility(visible);
    // Phones get no timeline of their own here and rely on the base class alone.
    if (isTablet())
        runTimelineAnimation(getAutoplayPanelContentNode(), visible ? "show" : "hide");
}
