/*
 * Runs a bonus round in which ghosts are buttons that keep flying in a loop: runGhost animates a
 * free one, and when it is gone ghostHasFlown frees it and has ghostNextAppear draw another. A
 * caught ghost goes through handleSelection to showSelectionResultAnimation, which branches to a
 * good or a bad result; both end in handleAnimatingResultComplete. The vector of ghosts is filled
 * once, in initClickListeners, and later only the busy flags change, so pointers into it stay
 * valid while the round runs.
 */
#include "Classes/Games/RazadArOvez/RazadArOvezBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::FadeOut;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleBy;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = RazadArOvezBonusSceneLayer;

namespace tags {
// A tag is looked up among the children of one parent, so the same number can stand for different
// things in different places.
constexpr int menu = 1, button = 1, graves = 1;
constexpr int score = 2, scoreboard = 100, markers = 5, caught = 3;
}  // namespace tags

static constexpr int mostLives = 3;

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    auto* game = BaseLayer::create();
    addChild(game, 5);
    setGameLayer(game);
    setGameplayOverlayLayer(addPage(3, 6));
    setAnimationLayer(addPage(2, 7));
    setCongratulationsLayer(addPage(4, 13));
    // The overlay and the animation page stay hidden until onGameplayStarted shows them.
    for (Node* page : {getWelcomeLayer(), getGameplayOverlayLayer(), getAnimationLayer()})
        hidePage(page);
}

// Gives null when the holder or its menu is missing, so callers may pass what they found without
// checking it first.
static engine::SpriteMenuItem* findButton(const Node* holder) {
    const Node* menu = holder ? holder->getChildByTag(tags::menu) : nullptr;
    return menu ? engine::cast<engine::SpriteMenuItem>(menu->getChildByTag(tags::button)) : nullptr;
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(findButton(getWelcomeLayer()), this, &Scene::startGameClicked);
    bindButton(findButton(getCongratulationsLayer()), this, &Scene::exitGameClicked);
    // Every grave that holds a button becomes a ghost; the others are passed over. The buttons
    // start out invisible and untouchable, because a ghost may be caught only while runGhost has
    // it in the air.
    const Node* graves = getGameplayOverlayLayer()->getChildByTag(tags::graves);
    for (Node* grave : graves ? graves->getChildren()->all<Node>() : std::vector<Node*>())
        if (auto* button = findButton(grave)) {
            bindButton(button, this, &Scene::ghostClicked);
            button->setTouchEnabled(false);
            button->setVisible(false);
            // Place and scale are noted before the first flight, since each flight changes both
            // and the next one has to start from the original values.
            ghosts.push_back({button, grave, button->getPosition(), button->getScaleX()});
        }
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(String::create("razadarovez_music_Bonus_Music.mp3"));
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect("razadarovez_sfx_Bonus_Welcome.wav");
}

void Scene::startGameClicked(engine::Object*) {
    if (chooseLives())
        handleLivesSelectionComplete();
}

Node* Scene::getScoreboard() const {
    const Node* score = getGameplayOverlayLayer()->getChildByTag(tags::score);
    return score ? score->getChildByTag(tags::scoreboard) : nullptr;
}

// ---- The lives

void Scene::sendSettleBonus() {
    // Nothing is sent for the step with index 0, as the player has made no choice there.
    if (getStepIndex(getBonusStep()) > 0)
        Base::sendSettleBonus();
}

// One pick already made in step 1 is enough to recover the round, even when the base class sees no
// reason to.
bool Scene::shouldRecoverState() const {
    const auto* picks = getStep(1);
    return Base::shouldRecoverState() || searchSelectedLottery(picks ? picks->getOptions() : nullptr);
}

/// The last three pictures there are the lives that are lost.
void Scene::updateGhostLives(bool blinks) {
    constexpr float blink = 0.2f;
    const Node* markers = getScoreboard() ? getScoreboard()->getChildByTag(tags::markers) : nullptr;
    const auto pictures = markers ? markers->getChildren()->all<Sprite>() : std::vector<Sprite*>();
    // With two lives left one is lost, so only the first marker is opaque. More than three lives
    // count as three, which keeps the number from going negative.
    const auto lost = mostLives - std::min<long long>(getLives(), mostLives);
    for (int marker = 0; marker < mostLives && pictures.size() >= mostLives; ++marker) {
        // The lives are counted from the end of the list: of five pictures, markers 0 to 2 are
        // pictures 2 to 4. With fewer than three pictures the loop does not run at all.
        Sprite* picture = pictures[pictures.size() - mostLives + static_cast<std::size_t>(marker)];
        // A blink that is still running would go on changing the opacity set below.
        picture->stopAllActions();
        picture->setOpacity(marker < lost ? 255 : 0);
        // Only the life lost last blinks, and the sequence ends with a fade in, so the picture
        // stays visible. When no life is lost, no marker matches -1.
        if (blinks && marker == lost - 1)
            picture->runAction(Sequence::create({FadeIn::create(blink), FadeOut::create(blink), FadeIn::create(blink),
                                                 FadeOut::create(blink), FadeIn::create(blink)}));
    }
}

// ---- Ghosts fly

void Scene::onGameplayStarted() {
    constexpr int atOnce = 8;
    showPage(getGameplayOverlayLayer());
    showPage(getAnimationLayer());
    updateGhostLives(false);
    // Starts up to eight loops that then keep themselves going, because each flight that ends
    // calls for the next ghost. If fewer ghosts are free, the surplus calls do nothing.
    for (int ghost = 0; ghost < atOnce; ++ghost)
        ghostNextAppear();
}

void Scene::ghostNextAppear() {
    std::vector<Ghost*> free;
    for (auto& ghost : ghosts)
        if (!ghost.isBusy)
            free.push_back(&ghost);
    // All free ghosts are equally likely, including one that has just landed. When none is free,
    // this loop ends quietly.
    if (!free.empty())
        runGhost(*free[static_cast<std::size_t>(engine::lrand48()) % free.size()]);
}

static float drawBetween(float from, float to) {
    constexpr int steps = 101;
    return from + MathUtils::getRandomFloatNumber(to - from, steps);
}

/// It appears and grows for a while; then it flies away.
void Scene::runGhost(Ghost& ghost) {
    constexpr float unit = 0.65f, small = 0.1f;
    // The flight time scales the two other times, so a ghost that flies faster also grows faster.
    // At a flight of 0.65 seconds, growing takes 9.75 to 19.5 seconds and staying about 2.3 to
    // 4.6.
    const float flight = unit * drawBetween(0.75f, 1), growing = 15 * drawBetween(1, 2) * flight,
                staying = 7 * drawBetween(0.5f, 1) * flight;
    const float scale = ghost.scale * drawBetween(0.75f, 1);
    auto* button = ghost.button;
    ghost.isBusy = true;
    button->setPosition(ghost.origin);
    button->setScale(scale * small);
    button->setOpacity(0);
    button->setVisible(true);
    button->setTouchEnabled(getLives() > 0);
    // This sequence carries the ghost through growing, staying and flying up by the height of the
    // scene. The call to ghostHasFlown must come last, since it gives the ghost free for a new
    // flight.
    button->runAction(Sequence::create({ScaleTo::create(growing, scale), ScaleBy::create(staying, 1.05f),
                                        MoveTo::create(flight, ghost.origin + Point{0, getContentSize().height}),
                                        SetVisible::create(false),
                                        engine::CallClosure::create([this, button] { ghostHasFlown(button); })}));
    // Runs beside the sequence above and is timed against it. Fading in and waiting fill 1/6 +
    // 7/12 = 3/4 of the growing time; the fade out covers the last quarter, the stay and half the
    // flight, so the ghost is gone from sight midway up.
    button->runAction(Sequence::create({FadeIn::create(growing / 6), DelayTime::create(growing * 7 / 12),
                                        FadeOut::create(staying + growing / 4 + flight / 2)}));
}

void Scene::ghostHasFlown(engine::SpriteMenuItem* button) {
    const auto ghost = std::ranges::find(ghosts, button, &Ghost::button);
    button->setTouchEnabled(false);
    button->setVisible(false);
    // Has to happen before the next draw, or this ghost could not be chosen and a loop would end
    // if all others were busy.
    ghost->isBusy = false;
    ghostNextAppear();
}

// Disabling reaches every ghost. Enabling reaches only those in the air and visible, and only
// while lives are left, so neither an idle ghost nor a caught one can be picked.
void Scene::enableAllGhosts(bool enabled) {
    for (const auto& ghost : ghosts)
        ghost.button->setTouchEnabled(enabled && ghost.isBusy && ghost.button->isVisible() && getLives() > 0);
}

void Scene::stopAllGhosts(bool paused) {
    for (const auto& ghost : ghosts)
        if (paused)
            ghost.button->pauseSchedulerAndActions();
        else
            ghost.button->resumeSchedulerAndActions();
}

// ---- One is caught

void Scene::ghostClicked(engine::Object* button) {
    handleSelection(engine::cast<Node>(button));
}

void Scene::showSelectionResultAnimation() {
    // A selection that is not one of the ghosts has nothing to show, so the result is completed at
    // once and the round can go on.
    const auto ghost = std::ranges::find(ghosts, getSelectedNode(), &Ghost::button);
    if (ghost == ghosts.end())
        return handleAnimatingResultComplete();
    // No second ghost can be picked while this result is being shown.
    enableAllGhosts(false);
    // Also drops the pending call to ghostHasFlown. Otherwise the ghost would be freed by its old
    // flight as well as by the result.
    ghost->button->stopAllActions();
    ghost->button->setVisible(false);
    // A lottery that takes lives away is the evil ghost; any other is a good one.
    if (getLivesOf(getSelectedLottery()) < 0)
        showBadGhost(*ghost);
    else
        showGoodGhost(*ghost);
}

Sprite* Scene::createGhostResult(const Ghost& ghost, const char* picture, float growth) {
    Node* layer = getAnimationLayer();
    Sprite* sprite = locator()->getResourceProvider()->createSprite(picture);
    const Node* button = ghost.button;
    // The button and the result have different parents, so the position goes through world space
    // to land on the same spot.
    sprite->setPosition(layer->convertToNodeSpace(button->getParent()->convertToWorldSpace(button->getPosition())));
    // Uses the ghost's full scale, not the one it had grown to, so a ghost caught early gives a
    // picture as large as one caught late.
    sprite->setScale(ghost.scale * growth);
    layer->addChild(sprite);
    return sprite;
}

void Scene::goOn(float) {
    handleAnimatingResultComplete();
}

void Scene::showGoodGhost(const Ghost& ghost) {
    constexpr float seconds = 2, growth = 1.2f, untilNextPick = 1;
    playSoundEffect("razadarovez_sfx_Ghost_Good_Pick.wav");
    Sprite* sprite = createGhostResult(ghost, "razadarovez/bonus/stage1/ghost2.png", 1);
    auto* button = ghost.button;
    sprite->runAction(Sequence::create({ScaleBy::create(seconds, growth),
                                        engine::CallClosure::create([this, button] { ghostHasFlown(button); }),
                                        engine::RemoveSelf::create()}));
    showPrize(sprite->getPosition());
    // The next pick is possible after one second, while the picture goes on growing for another.
    // The ghost itself becomes free only when the picture is done.
    scheduleOnce(&Scene::goOn, untilNextPick);
}

/// It rises from the ghost, pulses, and flies to the counter.
void Scene::showPrize(Point place) {
    constexpr float size = 56, rise = 1, pulse = 0.125f, flight = 0.4f, counting = 0.5f, height = 90, highest = 0.72f;
    const auto* format = getSelectedLottery()->isMultiplier() ? "RazadArOvez_Bonus_FlyingMultiplier" : nullptr;
    // Only multipliers have a text to fly. For anything else no label appears and the counter is
    // not touched.
    if (!format || !getWinLabel())
        return;
    const double value = getSelectedValue();
    auto* label = engine::Label::createWithFontDefinition(
        locator()->getLocalizer()->format(format, static_cast<long long>(value)).c_str(),
        {.fontName = "FearlessVampireKiller.ttf",
         .fontSize = size,
         .fillColor = {254, 248, 0},
         .stroke = {.enabled = true, .color = {98, 65, 0}, .size = 4}});
    Node* layer = getAnimationLayer();
    const Point target =
        layer->convertToNodeSpace(getWinLabel()->getParent()->convertToWorldSpace(getWinLabel()->getPosition()));
    // The prize rises by 90 but not past 72% of the layer's height, unless it starts above that.
    // In a layer 1000 high, one from 600 goes to 690, one from 700 stops at 720, and one from 800
    // stays at 800.
    const float top = std::max(place.y, layer->getContentSize().height * highest);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(place);
    // Each pair of pulses multiplies the size by 1.24 * 0.81, about 1, so the label flies off at
    // nearly its first size.
    label->runAction(Sequence::create({MoveTo::create(rise, {place.x, std::min(place.y + height, top)}),
                                       ScaleBy::create(pulse, 1.24f), ScaleBy::create(pulse, 0.81f),
                                       ScaleBy::create(pulse, 1.24f), ScaleBy::create(pulse, 0.81f),
                                       MoveTo::create(flight, target), engine::RemoveSelf::create()}));
    layer->addChild(label, 1);
    // Counts from the win without this prize up to the win with it. The delay adds up the label's
    // actions, 1 + 4 * 0.125 + 0.4 = 1.9 seconds, so the counter starts as the prize reaches it;
    // change the two together.
    countUp(getWinLabel(), getWinValue() - value, value, counting, rise + 4 * pulse + flight);
}

void Scene::showBadGhost(const Ghost& ghost) {
    constexpr float seconds = 2, growth = 3;
    playSoundEffect("razadarovez_sfx_Ghost_Bad_Pick.wav");
    // Freezes the buttons only. The picture created next and the timer below belong to other nodes
    // and keep running, which is what ends the pause.
    stopAllGhosts(true);
    Sprite* sprite = createGhostResult(ghost, "razadarovez/bonus/stage1/ghost3.png", 1.07f);
    const auto size = getAnimationLayer()->getContentSize();
    sprite->runAction(Sequence::create(
        {Spawn::create({ScaleBy::create(seconds, growth), MoveTo::create(seconds, {size.width / 2, size.height / 2})}),
         engine::RemoveSelf::create()}));
    ghost.grave->setVisible(false);  // and its ghost stays busy
    scheduleOnce(&Scene::endHaunting, seconds);
}

void Scene::endHaunting(float) {
    stopAllGhosts(false);
    updateGhostLives(true);
    // The caught ghost never reports back through ghostHasFlown, so its loop is taken over here by
    // another one. Without this, each lost life would leave one ghost fewer in the air.
    ghostNextAppear();
    handleAnimatingResultComplete();
}

// ---- The end

void Scene::onCongratulationScreenShown() {
    enableAllGhosts(false);
    getBackgroundMusicChannel()->stop();
    playSoundEffect("razadarovez_sfx_Summary_Window_new.wav");
    if (shouldPlayCounterSoundInCongratsPopup())
        playSoundEffect("megawinCounter.mp3");
    countSummaryUp(getWinValueAnimationDuration());
    const auto* picks = getStep(1);
    const auto caught = searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>();
    // Evil ghosts are among the selected options too, so only multipliers are counted: three
    // prizes and one lost life give 3.
    const auto good = std::ranges::count_if(caught, [](const auto* option) { return option->isMultiplier(); });
    const String text(locator()->getLocalizer()->format("razadarovez_bonus_congrats_you_win", static_cast<int>(good)));
    setText(getCongratulationsLayer()->getChildByTag(tags::caught), &text);
}

void Scene::exitGameClicked(engine::Object* button) {
    // Keeps a second tap from leaving the game twice.
    static_cast<engine::MenuItem*>(button)->setTouchEnabled(false);
    getBackgroundMusicChannel()->stop();
    backToGameClicked();
}
