/*
 * Gives the sweets' field its shape, and plays the wins, the wild cards, the bonus and the scatter
 * on it. createGUI looks up labels and banners by their tags and makes them transparent; the later
 * methods bring them to view and do without those that are missing. Methods that answer a float
 * tell after how many seconds their animation is over, with the delay before it included. Most
 * durations are divided by getPlayDivisor, so a fast play shortens them together.
 */
#include "Classes/Games/ZodirIvez/ZodirIvezSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/ZodirIvez/ZodirIvezItemSprite.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Action;
using engine::DelayTime;
using engine::FadeTo;
using engine::Label;
using engine::Node;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using Scene = ZodirIvezSceneLayer;

namespace tags {
constexpr int winLabelOutline = 1564, winLabel = 1565, flash = 2366, motivationShadow = 5650, bonusBanner = 5690,
              scatterBanner = 5700;
}  // namespace tags

// ---- The field

bool Scene::init(GameController* controller) {
    if (!MatrixWinsSceneLayer::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

// showItemWin and animateWildItem cast the items to this type without a check, so another type
// must not be created here.
MatrixItemSprite* Scene::createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) {
    return ZodirIvezItemSprite::createWithName(name, cellSize);
}

// The cells fill the field without gaps: 700 by 500 with 7 columns and 5 rows gives 100 by 100.
engine::Size Scene::getItemsCellSizeFromGameField(const Sprite* field) const {
    const engine::Size size = field->getContentSize();
    return {size.width / static_cast<float>(getNumberOfColumns()), size.height / static_cast<float>(getNumberOfRows())};
}

// The four corners of 7 columns by 5 rows, counted row by row: the last row begins at 4 * 7 = 28.
// The numbers are fixed and must follow a change of the field's size.
bool Scene::isItemInMatrixAtIndexVisible(int cell) const {
    return cell != 0 && cell != 6 && cell != 28 && cell != 34;
}

// ---- The round

/// Below the game layer; nobody sees it until its time comes.
template <class T>
T* Scene::findTransparent(int tag) const {
    // The node may be missing, so the members filled from here may stay null.
    auto* node = engine::cast<T>(getLayerGame()->getChildByTag(tag));
    if (node)
        node->setOpacity(0);
    return node;
}

void Scene::createGUI() {
    MatrixWinsSceneLayer::createGUI();
    winLabel = findTransparent<Label>(tags::winLabel);
    winLabelOutline = findTransparent<Label>(tags::winLabelOutline);
    motivationShadow = findTransparent<Label>(tags::motivationShadow);
    bonusBanner = findTransparent<Sprite>(tags::bonusBanner);
    scatterBanner = findTransparent<Sprite>(tags::scatterBanner);
    flash = findTransparent<Sprite>(tags::flash);
    buildInitialMatrixState(true);
}

// Takes null as well, for which the cast gives null. A node without colours is left as it is.
static void hide(Node* node) {
    if (auto* colored = dynamic_cast<engine::ColorProtocol*>(node))
        colored->setOpacity(0);
}

// Whatever opacity their actions had reached, the caught bonus and its banner are transparent
// after leaving.
void Scene::onExit() {
    MatrixWinsSceneLayer::onExit();
    hide(getBonusCatchNode());
    hide(bonusBanner);
}

void Scene::didStartNewRound() {
    // Chosen anew with each round, so that the free spins get their own music. Where the music
    // follows the states, it is left alone here.
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play(isInFastPlay() ? "ZodirIvezFreeSpinsBackgroundMusic.mp3"
                                                         : "ZodirIvezBackgroundMusic.mp3");
    MatrixWinsSceneLayer::didStartNewRound();
}

void Scene::showFreeRoundsSummary() {
    MatrixWinsSceneLayer::showFreeRoundsSummary();
    playSound("ZodirIvezScatterSummary.wav");
}

// ---- The lines

void Scene::animateWinningLines() {
    auto* icons = getMatrixState()->getIcons();
    for (const int corner : {0, getNumberOfColumns() - 1})  // nothing falls down from there
        if (getIcon(corner))
            icons->replaceObjectAtIndex(static_cast<std::size_t>(corner), GameLottery::fakeGameLottery());
    MatrixWinsSceneLayer::animateWinningLines();
}

std::span<const Scene::PayRuleColor> Scene::getPayRuleColors() const {
    static constexpr PayRuleColor colors[] = {
        {"Pink", {255, 5, 113}}, {"Blue", {0, 115, 237}},       {"Purple", {142, 14, 217}}, {"Yellow", {255, 222, 56}},
        {"Red", {201, 0, 13}},   {"Turquoise", {18, 253, 249}}, {"Green", {37, 184, 0}},    {"Orange", {255, 145, 0}},
    };
    return colors;
}

// Groups start 0.7 of a unit apart, though a burst lasts a whole one, so they overlap. At divisor
// 1, group 0 starts at 0, group 1 at 0.71 and group 2 at 1.41 seconds.
float Scene::getWonItemDelay(const WonItem& won) const {
    return won.group == 0 ? 0 : 0.7f / getPlayDivisor() * static_cast<float>(won.group) + 0.01f;
}

// The value comes half a unit after the line's first sweet begins to burst. For group 1 at divisor
// 1 it shows from 1.21 to 2.21 seconds.
float Scene::showLineWin(WinningLine* line, int, const WonItem& first) {
    const float unit = 1 / getPlayDivisor(), delay = unit / 2 + getWonItemDelay(first);
    playOneOf("ZodirIvezCuteSound%d.wav", 3, delay);
    showWinValueWithUpdateStep(delay, unit, line);
    return delay + unit;
}

// The sweet is gone after one unit. The answer adds another half, which is when the value of a
// line starting with this sweet has ended too.
float Scene::showItemWin(const WonItem& won) {
    const float unit = 1 / getPlayDivisor(), delay = getWonItemDelay(won);
    static_cast<ZodirIvezItemSprite*>(won.item)->highlightBeforeDestruction(delay, unit, getPlayDivisor());
    removeLater(won.item, delay + unit);
    return delay + 1.5f * unit;
}

void Scene::showWinValueWithUpdateStep(float delay, float duration, WinningLine* line) {
    const auto* color = getColor(line);
    // Two labels lie over each other, the outline and the filled one; the line's colour goes to
    // the filled one.
    for (const Label* look : {winLabelOutline.getObject(), winLabel.getObject()}) {
        auto* label = addWinValueLabel(look, line);
        if (!label)
            continue;
        if (color && look == winLabel)
            label->setFillColor(*color);
        // Read before the scale is set to 0, because it is what the label grows back to.
        const engine::PerAxis scale(label->getScaleX(), label->getScaleY());
        // The centre of the line is known in the field's coordinates, and the label may have
        // another parent, so it goes by way of the world's.
        label->setPosition(
            label->getParent()->convertToNodeSpace(getGameField()->convertToWorldSpace(getCenter(line))));
        label->setScale(0);
        // Both sequences last exactly one duration: 0.3 + 0.5 + 0.2 for the scale, 0.1 + 0.8 + 0.1
        // for the opacity. The label then removes itself.
        label->runDelayedAction(
            Spawn::create({Sequence::create({ScaleTo::create(0.3f * duration, scale),
                                             DelayTime::create(0.5f * duration), ScaleTo::create(0.2f * duration, 0)}),
                           Sequence::create({FadeTo::create(0.1f * duration, 255), DelayTime::create(0.8f * duration),
                                             FadeTo::create(0.1f * duration, 0), engine::RemoveSelf::create()})}),
            delay);
    }
    winUpdateStepLater(line, delay);
}

// Without a text the time passes through unchanged; with one, 0.24 + 0.66 + 0.3 = 1.2 seconds are
// added. These times are not divided for a fast play.
float Scene::didShowLineWins(float seconds) {
    constexpr float coming = 0.24f, staying = 0.66f, going = 0.3f;
    auto* motivation = writeMotivation("ZodirIvez_MotivationText%d", 8);
    if (!motivation)
        return seconds;
    // The sequence ends by setting this scale again. It has shrunk to 0 by then, and a later call
    // that gets the same label would read that here.
    const float scale = motivation->getScale();
    motivation->setFillColor(drawColor());
    if (motivationShadow) {
        motivationShadow->setString(motivation->getString());
        motivationShadow->setFillColor(engine::colors::black);
    }
    for (Label* label : {motivation, motivationShadow.getObject()}) {
        if (!label)
            continue;
        label->setScale(scale / 2);
        // The closure can hold the bare label, as the action runs on that very label.
        label->runDelayedAction(
            Sequence::create({Spawn::create({FadeTo::create(coming, 255), ScaleTo::create(coming, scale)}),
                              DelayTime::create(staying),
                              engine::CallClosure::create([label] { label->setFillColor(engine::colors::white); }),
                              Spawn::create({FadeTo::create(going, 0), ScaleTo::create(going, 0)}),
                              ScaleTo::create(0, scale)}),
            seconds);
    }
    playSound("ZodirIvezMotivation.wav", seconds);
    return seconds + coming + staying + going;
}

// ---- Wild cards, bonus and scatter

float Scene::animateWildItem(MatrixItemSprite* item, int) {
    // As long as the beams of ZodirIvezItemSprite::animateWild; the two have to be changed
    // together.
    constexpr float seconds = 2;
    // Lifted by one, so that the beams lie over neighbours of the same order.
    if (item->isWildCard())
        item->setZOrder(item->getZOrder() + 1);
    static_cast<ZodirIvezItemSprite*>(item)->animateWild();
    removeLater(item, seconds);
    return seconds;
}

float Scene::didAnimateWildItems(const Leftovers& found, float seconds) {
    // The flash comes when the film of the beams is over, after 1.28 seconds, and goes with them
    // at 2.
    constexpr float untilFlash = 1.28f, staying = 0.72f;
    if (found.others && flash)
        flash->runDelayedAction(
            Sequence::create({FadeTo::create(0, 255), DelayTime::create(staying), FadeTo::create(0, 0)}), untilFlash);
    if (found.others && !found.bonus && !found.scatter)
        playSound("ZodirIvezWild.wav");
    return seconds;
}

// 42 frames at 25 a second: 1.68 seconds at divisor 1.
static Action* bonusAnimationAction(float divisor) {
    return locator()->getResourceProvider()->createFilmRound(
        {.framePathFormat = "ZodirIvezBonus/ZodirIvezBonus_%04d.png",
         .framesCount = 42,
         .framesPerSecond = 25 * divisor,
         .restoresPicture = true});
}

// The divisor shortens the time and the angle alike, so the average speed stays at 480 degrees a
// second: two turns in 1.5 seconds, or one in 0.75 at divisor 2.
static Action* scatterAnimationAction(float divisor) {
    return engine::Ease::create(engine::RotateBy::create(1.5f / divisor, 720 / divisor), engine::easing::sineOut);
}

// Without a target the item stays at its place for the time of the flight, and is still reported
// as caught and removed. A bonus at divisor 1 answers 1.68 + 0.8 = 2.48 seconds.
float Scene::flyToCatchPoint(MatrixItemSprite* item, Action* first, const Node* target, engine::CallSelector caught) {
    const float flight = 0.8f / getPlayDivisor();
    const engine::Point place =
        target ? getGameField()->convertToNodeSpace(target->getParent()->convertToWorldSpace(target->getPosition()))
               : item->getPosition();
    item->runAction(Sequence::create({first, engine::MoveTo::create(flight, place),
                                      engine::CallFunction::create(this, caught), engine::RemoveSelf::create()}));
    return first->getDuration() + flight;
}

float Scene::animateBonusItem(const SpecialItem& bonus) {
    // Several may fly at once; the first one plays the sound for them.
    if (bonus.place == 0)
        playSound("ZodirIvezBonus.wav", 1.125f / getPlayDivisor());
    bonus.item->setZOrder(bonus.item->getZOrder() + 1);
    return flyToCatchPoint(bonus.item, bonusAnimationAction(getPlayDivisor()), getBonusCatchNode(), &Scene::catchBonus);
}

float Scene::animateScatterItem(const SpecialItem& scatter) {
    if (scatter.place == 0)
        playSound("ZodirIvezScatter.wav");
    return flyToCatchPoint(scatter.item, scatterAnimationAction(getPlayDivisor()), getScatterCatchNode(),
                           &Scene::catchScatter);
}

void Scene::showBonusAnimation() {
    const float unit = 1 / getPlayDivisor();
    playSound("ZodirIvezBonus.wav", 1.5f * unit);
    showBanner(bonusAnimationAction(getPlayDivisor()), getBonusCatchNode(), 0.2f * unit, bonusBanner,
               &Scene::didFinishBonusAnimation);
}

void Scene::showScatterAnimation() {
    playSound("ZodirIvezScatter.wav");
    showBanner(scatterAnimationAction(getPlayDivisor()), getScatterCatchNode(), 0, scatterBanner,
               &Scene::didFinishScatterAnimation);
}

// The callback must be reached on both ways. Without a banner it is executed at once; otherwise it
// ends the banner's sequence. For the bonus at divisor 1 that is 1.68 of waiting, 1 of growing,
// 0.75 of staying and 0.25 of fading, so 3.68 seconds.
void Scene::showBanner(Action* animation, Node* caught, float staying, Node* banner, engine::CallSelector ended) {
    const float unit = 1 / getPlayDivisor(), fading = unit / 4;
    auto* answer = engine::CallFunction::create(this, ended);
    if (caught)
        caught->runAction(Sequence::create({animation, DelayTime::create(staying), FadeTo::create(0, 0)}));
    if (!banner)
        return answer->execute();
    // The banner grows back to this scale, so it is whole again when the next call reads it.
    const engine::PerAxis scale(banner->getScaleX(), banner->getScaleY());
    banner->setScale(0);
    banner->runAction(Sequence::create({DelayTime::create(animation->getDuration()),
                                        Spawn::create({ScaleTo::create(unit, scale), FadeTo::create(fading, 255)}),
                                        DelayTime::create(0.75f * unit), FadeTo::create(fading, 0), answer}));
}
