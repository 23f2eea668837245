/*
 * Runs a game on a five by five field, with a tree that collects toys between rounds where the
 * zone has one. createGUI() finds the layout's nodes, many of which may be missing, and the later
 * methods check for that. When a round ends, its items light toys and raise the amount; when the
 * tree pays, the balance, the toys' flight, a popup and a ticker follow in that order. The win and
 * catch methods schedule delayed actions and several return the time at which they end, so their
 * constants have to agree with each other.
 */
#include "Classes/Games/DorivaVozud/DorivaVozudSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/DorivaVozud/DorivaVozudItemSprite.h"
#include "Classes/Games/Shared/CashbackPopupLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Math/Truncated.h"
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
using Scene = DorivaVozudSceneLayer;

namespace tags {
constexpr int santaGlow = 129, santa = 130, winLights = 528, info = 564, winLabel = 1565, bonusLabel = 5690,
              scatterRoundsLabel = 5700, snowflake = 5701, otherInfo = 9564;
constexpr int lightsAction = 3, treePopup = 25;
}  // namespace tags

static constexpr int aboveAll = std::numeric_limits<int>::max();

static Action* playFilm(const Film& film) {
    return locator()->getResourceProvider()->createFilmRound(film);
}

// ---- The field

MatrixItemSprite* Scene::createItemSpriteWithName(String* name, const Size& cellSize) {
    return DorivaVozudItemSprite::createWithName(name, cellSize);
}

// Both factors leave out the frame around the cells. Across, the start at 0.052 plus 0.896 ends at
// 0.948, so the margins are equal; upwards, 0.046 plus 0.913 ends at 0.959. A field 500 wide has
// cells 89.6 wide.
Size Scene::getItemsCellSizeFromGameField(const Sprite* field) const {
    const Size size = field->getContentSize();
    return {size.width * 0.896f / 5, size.height * 0.913f / 5};
}

Point Scene::getItemsStartPointFromGameField(const Sprite* field, const Size&) const {
    const Size size = field->getContentSize();
    return {size.width * 0.052f, size.height * 0.046f};
}

// Only tablets with three or more digits get their own factors; five digits and more share 0.75.
float Scene::getFontModifierForNumberOfDigits(unsigned digits) {
    if (!isTablet() || digits < 3)
        return MatrixWinsSceneLayer::getFontModifierForNumberOfDigits(digits);
    return digits == 3 ? 0.9f : digits == 4 ? 0.84f : 0.75f;
}

// ---- The GUI

template <class T>
static T* findTransparent(const Node* layout, int tag, const Node* above) {
    // Gives null if the node is missing or of another type. A found node starts out invisible
    // through its opacity, and takes the Z order of the node it belongs with, if there is one.
    auto* node = engine::cast<T>(layout->getChildByTag(tag));
    if (!node)
        return nullptr;
    node->setOpacity(0);
    if (above)
        node->setZOrder(above->getZOrder());
    return node;
}

void Scene::createGUI() {
    MatrixWinsSceneLayer::createGUI();
    // Must come before the lookup of the other info, which depends on whether a tree was made.
    createTree();
    const Node* layout = getLayerGame();
    winLabelTemplate = engine::cast<Label>(layout->getChildByTag(tags::winLabel));
    scatterRoundsLabel = findTransparent<Label>(layout, tags::scatterRoundsLabel, getScatterCatchNode());
    bonusLabel = findTransparent<Label>(layout, tags::bonusLabel, getBonusCatchNode());
    winLights = engine::cast<Sprite>(layout->getChildByTag(tags::winLights));
    snowflakeTemplate = engine::cast<Sprite>(layout->getChildByTag(tags::snowflake));
    santaGlow = findTransparent<Sprite>(layout, tags::santaGlow, nullptr);
    santa = engine::cast<Sprite>(layout->getChildByTag(tags::santa));
    info = layout->getChildByTag(tags::info);
    // Without a tree this stays null, and that alone switches off the alternation in
    // alternateInfo().
    if (christmasTreeLayer)
        otherInfo = layout->getChildByTag(tags::otherInfo);
    buildInitialMatrixState(true);
}

// ---- The round

void Scene::didStartNewRound() {
    alternateInfo();
    if (!backgroundMusicUsesStates()) {
        if (isInFastPlay())
            getBackgroundMusicChannel()->play("DorivaVozudFreeSpinsBackgroundMusic.mp3");
        else
            getBackgroundMusicChannel()->play(
                engine::formatText("DorivaVozudBackgroundMusic%d.mp3", engine::lrand48() % 2 + 1).c_str());
    }
    // Brings the tree back in line with the collected counts. After a result that paid a cross
    // reward this is skipped, and the toys stay as the payout left them.
    const auto* last = getGameplayEngine()->getActiveCallback();
    if (christmasTreeLayer && last && last->getCrossReward() <= 0)
        christmasTreeLayer->applyCrossRoundAcumulator(countCollected());
    MatrixWinsSceneLayer::didStartNewRound();
}

static void show(Node* node, bool visible) {
    constexpr float fading = 0.4f;
    if (!node)
        return;
    // An unfinished fade from an earlier call would otherwise go on and could hide the node again.
    node->stopAllActions();
    NodeUtils::enableCascadeOpacityInTree(node, true);
    if (visible)
        node->setVisible(true);
    auto* fade = FadeTo::create(fading, visible ? 255 : 0);
    // Fading out ends by hiding the node, so isVisible() tells alternateInfo() which of the two is
    // on show.
    node->runAction(visible ? static_cast<Action*>(fade) : Sequence::create({fade, engine::SetVisible::create(false)}));
}

/// What the game tells below the field takes turns with what the tree is for.
void Scene::alternateInfo() {
    constexpr int roundsWithOther = 3, roundsWithUsual = 10;
    if (!otherInfo || getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    const bool isOther = otherInfo->isVisible();
    // The counter goes up on each counted round, whether or not it switches. From 1, the usual
    // text gives way on the tenth call and the other one on the third. Free rounds return earlier
    // and don't count.
    if (roundsWithInfo++ != (isOther ? roundsWithOther : roundsWithUsual))
        return;
    roundsWithInfo = 1;
    show(otherInfo, !isOther);
    show(info, isOther);
}

void Scene::setInfoLayerVisible(bool visible) {
    MatrixWinsSceneLayer::setInfoLayerVisible(visible);
    if (!otherInfo)
        return;
    // Ends a change that may be halfway: the other text is hidden, the usual one gets back the
    // opacity that show() may have taken, and the count starts over.
    otherInfo->stopAllActions();
    otherInfo->setVisible(false);
    if (info) {
        info->stopAllActions();
        if (auto* colored = dynamic_cast<engine::ColorProtocol*>(info.getObject()))
            colored->setOpacity(255);
    }
    roundsWithInfo = 1;
}

void Scene::didFinishStoppingRoundAnimation() {
    // The tree is updated before the base class goes on with the end of the round.
    finishRound();
    MatrixWinsSceneLayer::didFinishStoppingRoundAnimation();
}

void Scene::finishRound() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    if (christmasTreeLayer && spin) {
        christmasTreeLayer->applyCashBackAmountIncreaseAnimation(CollectedCashback::amountOf(getGameplayEngine()));
        christmasTreeLayer->applyCrossRoundAnimations(spin->getCrossRoundItems());
    }
    if (winLights)
        winLights->stopActionByTag(tags::lightsAction);
}

void Scene::showFreeRoundsSummary() {
    MatrixWinsSceneLayer::showFreeRoundsSummary();
    playSound("DorivaVozudFreeRoundsSummary.wav");
}

// ---- The tree

void Scene::createTree() {
    const auto* zone = getGameplay()->getGameZone();
    // Without a tree, another page of the layout is put in as decoration and christmasTreeLayer
    // stays null, which the other methods test for.
    if (!zone || !zone->getZoneData() || zone->getZoneData()->getCrossRoundType() < 1) {
        constexpr int otherDecoration = 4;
        auto* decoration = engine::Layer::create();
        getInterfaceProvider()->layoutPage(otherDecoration, decoration, 1);
        return getLayerGame()->addChild(decoration);
    }
    const auto* data = getGameplay()->getGameplayData();
    christmasTreeLayer = DorivaVozudChristmasTreeLayer::create(getConfiguration(), data ? data->getPayTable() : nullptr,
                                                               getLayoutSize());
    getLayerGame()->addChild(christmasTreeLayer);
    // What a held result has brought is still to come.
    auto counts = countCollected();
    // The held result's items are taken off the counts, so that finishRound() can light them with
    // their animation. With 3 red collected and one red item held, the tree opens with 2 red toys
    // lit and the third follows.
    if (const auto* spin = getGameplayEngine()->getActiveCallback(); spin && spin->getCrossRoundItems())
        for (const auto* item : spin->getCrossRoundItems()->all<GameLottery>())
            if (item->getName() && counts.contains(item->getName()->getText()))
                --counts[item->getName()->getText()];
            else
                engine::log("Warning: CrossRoundAccumulator miss items");
    christmasTreeLayer->applyCrossRoundAcumulator(counts);
    christmasTreeLayer->applyCashBackAmountIncreaseAnimation(CollectedCashback::amountOf(getGameplayEngine()));
}

// Needs the tree, since its colours decide which counts are asked for. Callers check for it or
// have just made it.
DorivaVozudChristmasTreeLayer::Counts Scene::countCollected() const {
    DorivaVozudChristmasTreeLayer::Counts counts;
    for (const auto& color : christmasTreeLayer->getColors())
        counts[color] = static_cast<int>(getCrossRoundCount(getGameplayEngine(), color));
    return counts;
}

// No result or a negative reward counts as 0.
static double rewardOf(const GameplayEngine* engine) {
    const auto* spin = engine->getActiveCallback();
    return spin ? std::max(0.0, spin->getCrossReward()) : 0;
}

void Scene::handleCashBack() {
    // Must be longer than the 4 s after which applyCashBackAnimation() shows the toys again, or
    // the summary could begin while they are still away.
    constexpr float untilAllToysAreThere = 4.25f;
    if (!christmasTreeLayer)
        return MatrixWinsSceneLayer::handleCashBack();
    // The balance goes up before the animation starts, and handleCashBackSummary() only shows the
    // amount.
    locator()->getActivePlayerService()->increasePlayerBalance(rewardOf(getGameplayEngine()));
    christmasTreeLayer->applyCashBackAnimation();
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play("dorivavozud_christmas_tree_celebration.mp3");
    answerLater(untilAllToysAreThere, [this] { didHandleCashBack(); });
}

void Scene::handleCashBackSummary() {
    if (!christmasTreeLayer)
        return MatrixWinsSceneLayer::handleCashBackSummary();
    christmasTreeLayer->applyCashBackAmountNullifyingAnimation();
    auto* popup = CashbackPopupLayer::create(rewardOf(getGameplayEngine()), getConfiguration(), this);
    // The tag is how gameEventPopupDidDismiss() tells this popup from the others, which it leaves
    // to the base class.
    popup->setTag(tags::treePopup);
    locator()->getGUIManager()->presentPopupLayer(popup, false);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (popup->getTag() != tags::treePopup)
        return MatrixWinsSceneLayer::gameEventPopupDidDismiss(popup);
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
    // The music of the payout has to stop before the game is told to go on.
    didHandleCashBackSummary();
    auto* published = String::create("DorivaVozudTreeFeaturePublish");
    showTicker(TickerEvent::custom(published, rewardOf(getGameplayEngine())), published, nullptr);
}

void Scene::shareCustomTickerCoupon(const String* couponId, TickerEvent* ticker) {
    // The win is shared as a whole number, without its fraction.
    locator()->getSocialService()->shareGameCoupon(couponId->getCString(), engine::truncated(ticker->getWinValue()));
}

// ---- The lines

static float delayOf(const Scene::WonItem& won, float divisor) {
    // Groups follow each other 0.6 s apart: group 2 starts at 1.2 s with a divisor of 1, and at
    // 0.6 s with a divisor of 2.
    return 0.6f * static_cast<float>(won.group) / divisor;
}

float Scene::showLineWin(WinningLine* line, int index, const WonItem& first) {
    constexpr float betweenLines = 0.15f, untilSantaLaughs = 0.15f, fading = 0.2f;
    // The end matches what showItemWin() returns for the same group, so the win appears as the
    // items arrive. With group 0 and a divisor of 1 that is 1 s, and the value of the line with
    // index 2 follows at 1.3 s.
    const float start = delayOf(first, getPlayDivisor()), end = start + 1 / getPlayDivisor();
    const float untilLine = end + betweenLines * static_cast<float>(index);
    playOneOf("DorivaVozudWinSound%d.wav", 2, start);
    showWinValueWithUpdateStep(untilLine, line);
    // The lights, the laugh and Santa belong to the whole win, so only the first line starts them.
    if (index == 0) {
        runLater(end, [this] {
            showWinAnimation();
            playSound("DorivaVozudHoHo.wav");
        });
        if (santa)
            santa->runDelayedAction(playFilm({"Santa/jb_santa_%02d.png", 30, 20}), end - untilSantaLaughs);
        if (santaGlow)
            santaGlow->runDelayedAction(FadeTo::create(fading, 255), end);
    }
    // The last line puts the glow out 1 s after its value appears. A single line does both: with
    // group 0 and a divisor of 1, the glow comes at 1 s and goes at 2 s.
    if (santaGlow && index + 1 == static_cast<int>(getWinningLines().size()))
        santaGlow->runDelayedAction(FadeTo::create(fading, 0), untilLine + 1);
    return end;
}

float Scene::showItemWin(const WonItem& won) {
    // With group 0 and a divisor of 1, the item swings until 0.4 s, flies until 1 s and shrinks
    // during the last 0.2 s of the flight. The shares of the unit must add up so that the
    // shrinking ends as the item is removed.
    const float unit = 1 / getPlayDivisor(), start = delayOf(won, getPlayDivisor()), flight = 0.6f * unit;
    // The cast relies on createItemSpriteWithName() making every item of this field.
    auto* item = static_cast<DorivaVozudItemSprite*>(won.item);
    const Point from = item->getPosition();
    // Without the label the item stays where it is and just shrinks away.
    const Point to = winLabelTemplate
                         ? getGameField()->convertToNodeSpace(
                               winLabelTemplate->getParent()->convertToWorldSpace(winLabelTemplate->getPosition()))
                         : from;
    const Point way = to - from;
    item->highlightBeforeDestruction(start, 0.4f * unit);
    // For a way of (300, 300) the curve bends through (200, -100) and (300, 100): it first dips
    // away from the goal, then rises straight towards it. The Z order changes only when the flight
    // begins.
    item->runDelayedAction(
        Sequence::create({ChangeZOrder::createWithDesignated(aboveAll),
                          engine::BezierTo::create(
                              flight, {{from.x + way.x * 2 / 3, from.y - way.y / 3}, {to.x, from.y + way.y / 3}, to}),
                          engine::RemoveSelf::create()}),
        start + 0.4f * unit);
    item->destroy(start + 0.8f * unit, 0.2f * unit);
    return start + unit;
}

void Scene::showWinValueWithUpdateStep(float delay, WinningLine* line) {
    constexpr float rise = 1.2f, growth = 0.4f, staying = 0.6f, fading = 0.2f;
    // Comes before the check for the label, so the win is counted up even if no label can be
    // shown.
    winUpdateStepLater(line, delay);
    auto* label = addWinValueLabel(winLabelTemplate, line);
    if (!label)
        return;
    // Taken before the scale is set to 0, as the growth has to end at the label's own scale.
    const engine::PerAxis scale(label->getScaleX(), label->getScaleY());
    label->setVisible(true);
    label->setScale(0);
    label->runDelayedAction(
        Spawn::create(
            {FadeTo::create(0, 255),
             Sequence::create({engine::MoveTo::create(rise, {label->getPositionX(), getGameField()->getPositionY()}),
                               engine::RemoveSelf::create()}),
             Sequence::create(
                 {ScaleTo::create(growth, scale), DelayTime::create(staying), FadeTo::create(fading, 0)})}),
        delay);
}

void Scene::showWinAnimation() {
    // A second win in the round finds the lights running and leaves them alone.
    if (!winLights || winLights->getActionByTag(tags::lightsAction))
        return;
    auto* lights = engine::Repeat::create(playFilm({"jb_win_lights_%02d.png", 4, 5}));
    lights->setTag(tags::lightsAction);
    winLights->runAction(lights);
}

// ---- Wild cards, bonus and scatter

const Scene::Suction* Scene::getWildCardSuction() const {
    // The whirl at the upper right of the wild card's frames.
    static constexpr Suction suction{.delay = 0.8f, .duration = 0.5f, .goal = {0.525f, 0.875f}};
    // The suction is static, so the pointer stays valid after the call.
    return &suction;
}

void Scene::willDrawIn(MatrixItemSprite* neighbour) {
    constexpr float swing = 0.4f;
    // The second swing starts as the first ends. Together they take 0.8 s, the delay of the
    // suction, so the neighbour is drawn in once it has stopped swinging.
    for (const float delay : {0.0f, swing})
        static_cast<DorivaVozudItemSprite*>(neighbour)->highlightBeforeDestruction(delay, swing);
}

float Scene::animateWildItem(MatrixItemSprite* item, int) {
    constexpr float seconds = 1.5f;
    // Only the wild card plays the film, but items of either kind are removed after the same time.
    if (item->isWildCard())
        item->runAction(playFilm({"Wild/jb_wild_%02d.png", 31, 20}));
    removeLater(item, seconds);
    return seconds;
}

float Scene::didAnimateWildItems(const Leftovers& found, float seconds) {
    constexpr Burst pace{.coming = 0.25f, .staying = 0.5f, .leaving = 0.35f, .fading = 0.28f, .growth = 5};
    static constexpr engine::Color3 colors[] = {{242, 58, 181}, {245, 141, 22}, {68, 252, 71}};
    // Silent when a bonus or scatter was found too, as those bring sounds of their own.
    if (found.others && !found.bonus && !found.scatter)
        playSound("DorivaVozudWild.wav");
    auto* label = writeMotivation("DorivaVozudMotivationText%d", 6);
    // Without a text the time is passed on unchanged; otherwise burst() gives the new end.
    if (!label)
        return seconds;
    label->setFillColor(colors[static_cast<std::size_t>(engine::lrand48()) % std::size(colors)]);
    return burst(label, pace, seconds);
}

float Scene::animateBonusItem(const SpecialItem& bonus) {
    constexpr float shake = 0.5f, strength = 0.05f, animation = 2.05f;
    const float delay = static_cast<float>(bonus.place) / 10;
    if (bonus.place == 0)
        playSound("DorivaVozudBonusCatch.wav", static_cast<float>(bonus.count - 1) / 20 + shake);
    bonus.item->runDelayedAction(
        Sequence::create({Shake::create(shake, strength * bonus.item->getSizeScaled().height, 3),
                          ChangeZOrder::createWithDesignated(aboveAll), playFilm({"Bonus/jb_bonus_%02d.png", 41, 20}),
                          engine::RemoveSelf::create()}),
        delay);
    // The 41 frames at 20 per second take the 2.05 s counted here; a film of another length needs
    // a new constant. The third item ends at 0.2 + 0.5 + 2.05 = 2.75 s.
    return delay + shake + animation;
}

float Scene::animateScatterItem(const SpecialItem& scatter) {
    constexpr float animation = 2.85f;
    const float delay = static_cast<float>(scatter.place) / 20;
    if (scatter.place == 0)
        playSound("DorivaVozudScatterCatch.wav", static_cast<float>(scatter.count - 1) / 20);
    auto* item = scatter.item;
    item->runDelayedAction(
        Sequence::create({CallClosure::create([this, item] { showSnowflakeAnimation(item); }),
                          playFilm({"Scatter/jb_scatter_%02d.png", 96, 34}), engine::RemoveSelf::create()}),
        delay);
    return delay + animation;
}

void Scene::showSnowflakeAnimation(const Node* item) {
    constexpr int flakes = 60, steps = 100;
    constexpr float untilFirst = 0.2f, longest = 0.8f, flight = 1.75f;
    if (!snowflakeTemplate)
        return;
    const float width = item->getSizeScaled().width, reach = 1.5f * getLayerGame()->getContentSize().height;
    for (int i = 0; i < flakes; ++i) {
        const Point offset{MathUtils::getRandomFloatNumber(2 * width, steps) - width, 0};
        // The flakes are added to the game's layer and not to the field, so the start goes through
        // world space and the flakes outlive the item.
        const Point start =
            getLayerGame()->convertToNodeSpace(item->getParent()->convertToWorldSpace(item->getPosition() + offset));
        auto* flake = locator()->getResourceProvider()->createSprite("jb_snowflake.png");
        flake->setScale(snowflakeTemplate->getScaleX(), snowflakeTemplate->getScaleY());
        flake->setAnchorPoint(snowflakeTemplate->getAnchorPoint().x, snowflakeTemplate->getAnchorPoint().y);
        flake->setPosition(start);
        // A flake waits unseen at its start until its own random delay is over; the first step of
        // its sequence then shows it.
        flake->setOpacity(0);
        getLayerGame()->addChild(flake, snowflakeTemplate->getZOrder());
        flake->runDelayedAction(
            Sequence::create({FadeTo::create(0, 255),
                              engine::MoveTo::create(flight, start + MathUtils::getRandomCirclePoint(reach, steps)),
                              engine::RemoveSelf::create()}),
            untilFirst + MathUtils::getRandomFloatNumber(longest, flakes));
    }
}

// ---- What the field has caught

static void showCatch(Node* node, float duration, Action* animation) {
    if (!node)
        return;
    // The node comes back to the scale it has now, so it should be at rest when this is called.
    const engine::PerAxis scale(node->getScaleX(), node->getScaleY());
    // The parts add up to twice the duration: with 1 s the node has doubled at 0.8 s, stays until
    // 1.4 s and is back at 2 s.
    node->runAction(Sequence::create({ScaleTo::create(0.8f * duration, {2 * scale.x, 2 * scale.y}),
                                      DelayTime::create(0.6f * duration), ScaleTo::create(0.6f * duration, scale)}));
    node->runAction(animation);
}

static constexpr const char *largeBonus = "LargeBonus/jb_bonus_large_%02d.png",
                            *largeScatter = "LargeScatter/jb_scatter_large_%02d.png";
// Both large films have this many frames: 0.3 s at the 40 per second of a catch, 1.2 s at the 10
// per second of the presentation.
static constexpr int largeFrames = 12;

void Scene::showBonusCatchAnimation(float duration) {
    MatrixWinsSceneLayer::showBonusCatchAnimation(0.2f * duration);
    showCatch(getBonusCatchNode(), duration, playFilm({largeBonus, largeFrames, 40}));
}

void Scene::showScatterCatchAnimation(float duration) {
    MatrixWinsSceneLayer::showScatterCatchAnimation(0.2f * duration);
    showCatch(getScatterCatchNode(), duration, playFilm({largeScatter, largeFrames, 40}));
}

void Scene::showBonusAnimation() {
    presentWithText(getBonusCatchNode(), playFilm({largeBonus, largeFrames, 10}), bonusLabel,
                    &Scene::didFinishBonusAnimation);
}

void Scene::showScatterAnimation() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* format = locator()->getLocalizer()->getString("VoriraVuzadiScatterRounds");
    // If the label, result or text is missing, the number isn't written, but the presentation
    // still runs, as it leads on to didFinishScatterAnimation().
    if (scatterRoundsLabel && spin && format)
        scatterRoundsLabel->setString(engine::formatText(format->getText(), spin->getScatterFreeGames()));
    presentWithText(getScatterCatchNode(), playFilm({largeScatter, largeFrames, 10}), scatterRoundsLabel,
                    &Scene::didFinishScatterAnimation);
}

/// It flies to the field, and the text comes over it.
void Scene::presentWithText(Node* caught, Action* animation, Node* text, engine::CallSelector ended) {
    constexpr CatchPace pace{.flight = 0.75f, .untilFading = 2.25f, .fading = 0.25f};
    constexpr float growth = 0.5f, staying = 1, lean = -20;
    if (caught)
        caught->runDelayedAction(animation, pace.flight);
    if (text) {
        // Scale and rotation are read before they are changed, so the text ends as the layout has
        // it and can be shown again.
        const engine::PerAxis scale(text->getScaleX(), text->getScaleY());
        const float turn = text->getRotation();
        text->setScale(0);
        text->setRotation(lean);
        // findTransparent() left the text at opacity 0. It can be made opaque already, since its
        // scale of 0 hides it until the flight ends.
        dynamic_cast<engine::ColorProtocol*>(text)->setOpacity(255);
        // The text starts at 0.75 s, has grown at 1.25 s and vanishes at 2.25 s, just when the
        // catch begins to fade. Changing growth or staying calls for a change to untilFading as
        // well.
        text->runDelayedAction(
            Sequence::create({Spawn::create({ScaleTo::create(growth, scale), engine::RotateTo::create(growth, turn)}),
                              DelayTime::create(staying), FadeTo::create(0, 0)}),
            pace.flight);
    }
    // Called even without a text, because it is what carries the method that ends the
    // presentation.
    presentCatch(caught, pace, ended);
}
