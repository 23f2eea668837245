/*
 * Plays a bonus of five picks up a tower, where only a multiplier lets the hero climb on.
 * inflatePagesToLayers builds the pages, onGameplayScreenShown walks the hero in,
 * animateSelectionResult plays the pick by the current step, and animateStepExit scrolls the tower
 * and starts the climb to the next stop. The calls named handle...Complete tell the base class
 * when each part is over. The hero and his walking double live on the tower's page, but items,
 * dragons and weapons on the current step's page, so places are read from marks on the page that
 * needs them.
 */
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::FadeOut;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using engine::String;
using Base = BaseSelectionBonusWithFixedOptionsSceneLayer;
using Scene = ZidAdoziZizorozuBonusSceneLayer;

namespace {

namespace tags {
// heroStops + step is the mark of a step's stop on the tower. heroStart comes right before these,
// so heroStops + step - 1 gives 599, the starting place, for step 0. The two have to stay
// neighbours.
constexpr int win = 300, heroStart = 599, heroStops = 600, lights = 260, heroInStep = 900, lock = 800, princess = 801;
}

// An order counts among the children of one parent only. overAll lifts the labels' page over the
// steps, and used again inside a step's page it lifts the shield and the sword over the films at
// overStep.
constexpr int overStep = 9, overTower = 3, overAll = 11;

}  // namespace

/// A picture, and how wide it is shown.
struct Scene::Look {
    const char* picture;
    float width;
};

// One scale serves both directions, so the height follows the width: a picture 638 wide that is
// asked for at 319 gets 0.5. A picture without a width keeps its scale, as there is nothing to
// divide by.
static Sprite* createSprite(const char* picture, float width) {
    auto* sprite = locator()->getResourceProvider()->createSprite(picture);
    if (sprite->getContentSize().width > 0)
        sprite->setScale(width / sprite->getContentSize().width);
    return sprite;
}

Sprite* Scene::show(const Film& film, FilmPlace place) {
    // The place is a copy, so filling it in leaves the caller's alone. A caller can choose the
    // layer, as the walking hero does to get onto the tower, but its zOrder is overwritten.
    if (!place.layer)
        place.layer = getGameplayLayerForCurrentStep();
    place.zOrder = overStep;
    return AnimationHelper::show(film, place);
}

Point Scene::getPlaceOfSelected() const {
    // Without a picked item the origin is returned, so callers need no check of their own.
    const auto* item = getOptionNodeForSelectedLottery();
    return item ? item->getPosition() : Point();
}

Point Scene::getPlaceInStep(int tag) const {
    // The marks belong to the step's page. The hero's own position counts from the tower, which
    // scrolls, and would be wrong for a flame or a sword on this page.
    const auto* mark = getGameplayLayerForCurrentStep()->getChildByTag(tag);
    return mark ? mark->getPosition() : Point();
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    // The steps take the pages from FirstStep on, so Final = 10 leaves 5 to 9 to five steps. A
    // sixth would run into Final.
    enum Page { Background, Tower, Animation, Welcome, Congratulations, FirstStep, Final = 10, Labels };
    constexpr int gameplay = 5;
    const auto addFadingPage = [this](int page, int zOrder) {
        auto* layer = addPage(page, zOrder);
        // Without this a fade of the page would not reach its children.
        layer->setCascadeOpacityEnabled(true);
        return layer;
    };
    addChild(engine::ColorLayer::create({17, 187, 255, 255}), -1);
    setBackgroundLayer(addPage(Background, 2));
    setWelcomeLayer(addFadingPage(Welcome, 8));
    setCongratulationsLayer(addFadingPage(Congratulations, 13));
    setBackgroundOverlayLayer(addPage(Tower, overTower));
    setAnimationLayer(addPage(Animation, 4));
    setGameOverlayLayer(addFadingPage(Final, 6));
    labelsLayer = addPage(Labels, overAll);
    setGameLayers(engine::Array::create());
    for (int step = 0; step < getStepsCount(); ++step)
        getGameLayers()->addObject(addFadingPage(FirstStep + step, gameplay));
    getGameOverlayLayer()->setVisible(false);
    setWinLabel(engine::cast<engine::Label>(getBackgroundLayer()->getChildByTag(tags::win)));
    // Has to be read before the first scrollTower. Each scroll counts from here and not from where
    // the tower is at the time, so scrolls don't add up.
    towerStart = getBackgroundOverlayLayer()->getPosition();
}

void Scene::onInitialized() {
    scrollTower(getCurrentBonusStepIndex(), 0, 0);
}

String* Scene::constructTotalWinValue() {
    return String::create("X" + StringUtils::formatRewardValue(getWinValue())->getText());
}

// ---- The tower

/// Without a delay at once.
void Scene::scrollTower(int step, float delay, float duration) {
    static constexpr float offsets[] = {14725, 12010, 8782, 6189, 3552, 609};  // the last one is above all steps
    constexpr float designHeight = 1536;
    auto* tower = getBackgroundOverlayLayer();
    // The offsets are meant for a tower 1536 high. With a content height of 768 and a scale of 1,
    // step 5 adds 0.5 * 609 = 304.5 to the start. The offsets shrink from step to step, so the
    // tower goes down while the hero goes up.
    const float part = tower->getContentSize().height / designHeight;
    // A step past the table keeps the last offset, and a negative one gets the first.
    const float offset = offsets[std::clamp(step, 0, static_cast<int>(std::size(offsets)) - 1)];
    const Point place = {towerStart.x, towerStart.y + part * offset * tower->getScaleY()};
    if (delay > 0)
        tower->runDelayedAction(MoveTo::create(duration, place), delay);
    else
        tower->setPosition(place);
}

// ---- The hero

void Scene::replaceHeroAvatar(const Look& look, float duration, float delay) {
    auto* tower = getBackgroundOverlayLayer();
    const auto* start = tower->getChildByTag(tags::heroStart);
    // The new picture takes the place the hero has now, not the one he may have after the delay.
    // The first hero of all starts at the mark.
    const Point place = hero ? hero->getPosition() : start ? start->getPosition() : Point();
    if (hero)
        hero->runAction(
            Sequence::create({DelayTime::create(delay), FadeOut::create(duration / 2), RemoveSelf::create()}));
    // From here on the hero is the new sprite, even while the old one can still be seen, so later
    // calls act on the new one. With a duration of 0.5 and a delay of 1, the old one fades from 1
    // to 1.25 and goes, and the new one appears from 1.25 to 1.5.
    hero = createSprite(look.picture, look.width);
    hero->setPosition(place);
    hero->setOpacity(0);
    hero->runDelayedAction(FadeIn::create(duration / 2), delay + duration / 2);
    tower->addChild(hero, overTower);
}

void Scene::replaceHeroAvatarForBonusStep(int step, float duration, float delay) {
    // What the hero looks like as he enters each step; the sixth look follows the right key. A
    // step outside the table changes nothing.
    static constexpr Look looks[] = {{"bird1.png", 319}, {"bird2.png", 317}, {"bird3.png", 421},
                                     {"bird4.png", 400}, {"bird1.png", 319}, {"bird5.png", 342}};
    if (step >= 0 && step < static_cast<int>(std::size(looks)))
        replaceHeroAvatar(looks[step], duration, delay);
}

void Scene::replaceHeroAvatarWithWalkingAnimation() {
    static const Film walk{
        .framePathFormat = "Walk/Walk_00%02d.png", .framesCount = 16, .framesPerSecond = 100, .width = 339};
    if (!hero)
        return;
    walkingHero = show(walk, {.layer = getBackgroundOverlayLayer(), .position = hero->getPosition()});
    // Hidden and not removed, because he keeps the place for the walk and is shown again by
    // moveHeroToBonusStep or endWalk.
    hero->setVisible(false);
}

void Scene::moveHeroToBonusStep(int step, float duration) {
    const auto* stop = getBackgroundOverlayLayer()->getChildByTag(tags::heroStops + step);
    if (!stop || !hero)
        return;
    const Point place = stop->getPosition();
    if (walkingHero)
        walkingHero->runAction(Sequence::create({MoveTo::create(duration, place), RemoveSelf::create()}));
    // The hidden hero travels the same way in the same time, so he stands at the stop when his
    // walking double goes.
    hero->runAction(Sequence::create({MoveTo::create(duration, place), SetVisible::create(true)}));
}

void Scene::endWalk() {
    const auto* stop = getBackgroundOverlayLayer()->getChildByTag(tags::heroStops + getCurrentBonusStepIndex());
    if (!walkingHero || !stop || !hero)
        return;
    walkingHero->removeFromParent();
    // His own move has to end here, or it would go on from where he is set down. If the double is
    // gone already, the walk is over and the check above has returned.
    hero->stopAllActions();
    hero->setPosition(stop->getPosition());
    hero->setVisible(true);
}

// ---- The way through the game

void Scene::onWellcomeScreenShown() {
    Base::onWellcomeScreenShown();
    getBackgroundMusicChannel()->stop();
    getBackgroundMusicChannel()->play("zidadozizizorozu_bonus_welcome.mp3");
}

void Scene::showGameplayStartAnimation() {
    constexpr float seconds = 0.5f;
    playSoundEffect("zidadozizizorozu_start_click.wav");
    getWelcomeLayer()->runAction(FadeOut::create(seconds));
    handleGameplayStartAnimatingComplete(seconds);
}

void Scene::onGameplayScreenShown() {
    constexpr float arrival = 1;
    const int step = getCurrentBonusStepIndex();
    if (step == FirstDragon || step == SecondDragon)
        showFlyingDragonsAnimation();
    // The items stay closed for as long as the hero walks, which is the one second of the arrival.
    disableAllItemsForCurrentBonusStepItems();
    replaceHeroAvatarForBonusStep(step, 0, 0);
    // The avatar has taken over the old one's place, so he is put on the stop before this one to
    // have a way to walk.
    if (const auto* before = getBackgroundOverlayLayer()->getChildByTag(tags::heroStops + step - 1))
        hero->setPosition(before->getPosition());
    replaceHeroAvatarWithWalkingAnimation();
    moveHeroToBonusStep(step, arrival);
    enableAllItemsForCurrentBonusStepItems(arrival);
    getBackgroundMusicChannel()->stop();
    getBackgroundMusicChannel()->play("zidadozizizorozu_bonus_gameplay.mp3");
}

void Scene::animateStepExit() {
    // The exit counts as complete after 0.5 + 1 = 1.5 seconds, when the tower stands still, but
    // the climb lasts 2. endWalk cuts off what is left of it if the next pick comes first.
    constexpr float untilClimb = 0.5f, scrolling = 1, climb = 2;
    getGameplayLayerForCurrentStep()->runAction(FadeOut::create(untilClimb));
    // After a lost pick the page still fades, but the tower and the hero stay where they are.
    if (!hasWon())
        return handleAnimatingStepExitComplete();
    const int next = getCurrentBonusStepIndex() + 1;
    playSoundEffect("zidadozizizorozu_bonus_climb_ladder.wav", untilClimb);
    scrollTower(next, untilClimb, scrolling);
    replaceHeroAvatarWithWalkingAnimation();
    moveHeroToBonusStep(next, climb);
    handleAnimatingStepExitComplete(untilClimb + scrolling);
}

void Scene::animateStepEnter() {
    auto* page = engine::cast<engine::ColorLayer>(getGameplayLayerForCurrentStep());
    page->setOpacity(0);
    page->runAction(FadeIn::create(0.5f));
    handleAnimatingStepEnterComplete(1);
    const int step = getCurrentBonusStepIndex();
    if (step != FirstDragon && step != SecondDragon)
        return;
    showFlyingDragonsAnimation();
    playSoundEffect("zidadozizizorozu_bonus_dragon_wing_flap.wav", 0.5f);
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    locator()->getAudioEngine()->playSoundEffectGroup("zidadozizizorozu_bonus_summary.wav");
}

void Scene::showExitAnimation() {
    handleExitGameAnimatingComplete();
    // Cuts off the summary sound, which onCongratulationScreenShown has started as a group.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
}

void Scene::onGameCompleted() {
    getBackgroundMusicChannel()->stop();
}

// ---- The princess

void Scene::showGameplayEndAnimation() {
    constexpr float seconds = 0.5f;
    // The steps count from 0, so their number is one past the last of them and takes the tower to
    // its top at once. The final page, hidden since the pages were built, then fades in from 0.5
    // to 1 second.
    scrollTower(getStepsCount(), 0, 0);
    auto* page = engine::cast<engine::ColorLayer>(getGameOverlayLayer());
    page->setVisible(true);
    page->setOpacity(0);
    page->runDelayedAction(FadeIn::create(seconds), seconds);
    scheduleOnce(&Scene::showEndAnimation, seconds);
}

void Scene::showEndAnimation(float) {
    replaceHeroAvatarForBonusStep(Armour, 0, 0);
    // Seen second, though it is written first: the lock changes from 0 to 0.3 seconds and the
    // princess from 1 to 1.3.
    exchange(tags::princess, {"Final_Girl/Final_Girl_0140.png", 616}, 1);
    playSoundEffect("zidadozizizorozu_bonus_free_princess.wav");
    exchange(tags::lock, {"lock_with_key.png", 218}, 0);
    handleGameplayEndAnimatingComplete(3);
}

/// One picture fades into the other.
void Scene::exchange(int tag, const Look& look, float delay) {
    constexpr float seconds = 0.3f;
    constexpr int zOrder = 6;
    auto* before = getGameOverlayLayer()->getChildByTag(tag);
    if (!before)
        return;
    // The old picture stays on the page at opacity 0 and keeps the tag, while the new one gets
    // none. So each tag can be exchanged once.
    before->runDelayedAction(FadeOut::create(seconds), delay);
    auto* after = createSprite(look.picture, look.width);
    after->setPosition(before->getPosition());
    after->setOpacity(0);
    after->runDelayedAction(FadeIn::create(seconds), delay);
    getGameOverlayLayer()->addChild(after, zOrder);
}

// ---- What a pick shows

void Scene::animateSelectionResult() {
    static const Film shield{
        .framePathFormat = "Shield/Shield_00%02d.png", .framesCount = 3, .repeats = false, .times = 2, .width = 186};
    static const Film sword{
        .framePathFormat = "Sword/Sword_00%02d.png", .framesCount = 3, .repeats = false, .times = 2, .width = 385};
    static const Film key{
        .framePathFormat = "Key/Key_00%02d.png", .framesCount = 3, .repeats = false, .times = 2, .width = 371};
    // Has to come first, because the avatars made further down take over the hero's place, and he
    // must be at his stop by then.
    endWalk();  // the next items can be touched a little earlier
    showResultLabelsAnimation();
    playSoundEffect("zidadozizizorozu_bonus_bird_scream.wav", 1);
    switch (getCurrentBonusStepIndex()) {
        case Armour:
            return takeItem(shield, "zidadozizizorozu_bonus_select_armor.wav");
        case Sword:
            return takeItem(sword, "zidadozizizorozu_bonus_select_sword.wav");
        case FirstDragon:
            return meetFirstDragon();
        case SecondDragon:
            return meetSecondDragon();
        default:
            return takeItem(key, "zidadozizizorozu_bonus_select_key.wav");
    }
}

/// The hero has it from now on, unless it was the wrong one.
void Scene::takeItem(const Film& film, const char* sound) {
    static const Film lights{.framePathFormat = "Lights/Lights_00%02d.png",
                             .framesCount = 3,
                             .framesPerSecond = 1 / 0.08f,
                             .firstFrame = 3,
                             .repeats = false,
                             .times = 5,
                             .width = 810};
    constexpr float untilNextStep = 4;
    playSoundEffect(sound);
    // A wrong item stays where it was picked. A right one doesn't, since the hero's next look
    // replaces it. The option's own node is hidden in both cases, as the film is shown in its
    // place.
    show(film, {.position = getPlaceOfSelected(), .stays = !hasWon()});
    hidePage(getOptionNodeForSelectedLottery());
    if (hasWon()) {
        // The look of the next step is the one with this item taken: Armour leads to bird2.png,
        // and Key to the sixth look.
        replaceHeroAvatarForBonusStep(getCurrentBonusStepIndex() + 1, 0, 0);
        show(lights, {.position = getPlaceInStep(tags::lights)});
    }
    handleAnimatingResultComplete(untilNextStep);
}

/// The shield holds off the fire, but it is burnt.
void Scene::meetFirstDragon() {
    constexpr float untilThrown = 3;
    // The fire comes after a right pick too, and only the hero's looks tell the two apart. The
    // flame starts at 0.5 seconds, the burning look fades in from 1.25 to 1.5, and the shield
    // falls from 3 to 4.
    breatheFire(0);
    dropShield(untilThrown);
    replaceHeroAvatar(hasWon() ? Look{"Bird_Burning_Shield/Bird_Burning_Shield_0027.png", 469}
                               : Look{"Bird_Burning/Bird_Burning_0008.png", 355},
                      0.5f, 1);
    // Has to follow the call above: it waits on the burning look, which is the hero by now, and
    // takes it away after 3 seconds.
    if (hasWon())
        replaceHeroAvatarForBonusStep(SecondDragon, 0, untilThrown);
    handleAnimatingResultComplete(hasWon() ? 5 : 4);
}

void Scene::meetSecondDragon() {
    static const Film explosion{.framePathFormat = "Dragon_Explode/Dragon_Explode_00%02d.png",
                                .framesCount = 15,
                                .repeats = false,
                                .width = 1036};
    // These have to agree with throwSword: the sword leaves after 0.45 seconds, flies for 0.2 and
    // arrives at 0.65, when the dragon goes and the explosion starts.
    constexpr float untilThrown = 0.45f, untilHit = 0.65f;
    // Hides whoever is the hero at this moment, so the next avatar has to be made after it, or
    // that one would be hidden instead. The next one appears at 0.45, as the sword leaves.
    throwSword();
    replaceHeroAvatarForBonusStep(Key, 0, untilThrown);
    if (hasWon()) {
        const bool isFirst = getCurrentOptionIndex() == 0;
        playSoundEffect("zidadozizizorozu_bonus_slay_dragon.wav", 0.5f);
        removeSelectedFlyingDragonAnimation(untilHit);
        show(explosion, {.position = getPlaceOfSelected() + Point{isFirst ? -110.0f : 110.0f, 110},
                         .flipsX = isFirst,
                         .delay = untilHit});
    } else {
        breatheFire(untilThrown);
        replaceHeroAvatar({"Bird_Burning/Bird_Burning_0008.png", 355}, 0.5f, 1);
    }
    handleAnimatingResultComplete(3.5f);
}

// ---- What each option holds

/// First the one that was picked.
void Scene::showResultLabelsAnimation() {
    // All labels end together after 3 seconds: 0 + 0.2 + 0.6 + 2 + 0.2 for the picked one, and 1 +
    // 0.2 + 0.6 + 1 + 0.2 for the others.
    showResultLabelAnimation(getSelectedLottery(), 0, 2);
    for (const auto* option : getCurrentBonusStep()->getOptions()->all<GameLottery>())
        if (option != getSelectedLottery())
            showResultLabelAnimation(option, 1, 1);
}

void Scene::showResultLabelAnimation(const GameLottery* option, float delay, float hold) {
    static constexpr float rises[] = {500, 500, 200, 200, 500};
    constexpr float fading = 0.2f, rising = 0.6f, lower = 200;
    const auto* item = getOptionNodeForLotteryFromCurrentStep(option);
    const int step = getCurrentBonusStepIndex();
    if (!item || !labelsLayer || step >= static_cast<int>(std::size(rises)))
        return;
    // In the Sword step, items with an even tag send their label up by 300 instead of 500.
    const float rise = rises[step] - (step == Sword && item->getTag() % 2 == 0 ? lower : 0);
    const float size = option->isMultiplier() ? 95 : 80;
    const std::string text = option->isMultiplier()
                                 ? StringUtils::formatRewardValue(option->getRewardValue())->getText()
                                 : locator()->getLocalizer()->format("poofies_bonus_game_over_line_breake_title");
    auto* label = engine::Label::create(text.c_str(), "Vinque.ttf", size, {300, 200});
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(item->getPosition());
    label->setFillColor({255, 181, 0});
    label->enableStroke({76, 49, 6}, 0.04f * size);
    label->setOpacity(0);
    label->runAction(
        Sequence::create({DelayTime::create(delay), FadeIn::create(fading), engine::MoveBy::create(rising, {0, rise}),
                          DelayTime::create(hold), FadeOut::create(fading), RemoveSelf::create()}));
    // The step's page would take the label along when it fades in animateStepExit, so it goes to a
    // page of its own.
    labelsLayer->addChild(label, overAll);
}

// ---- Dragons

void Scene::showFlyingDragonsAnimation() {
    // Forgets the dragons of an earlier step, whose sprites belong to that step's page.
    dragons.clear();
    for (int option = 0; option < getOptionsCount(); ++option)
        showFlyingDragonAnimation(option, 0);
}

/// Over its option, which takes the touches, hardly to be seen.
void Scene::showFlyingDragonAnimation(int option, float delay) {
    static const Film flight{
        .framePathFormat = "Dragon_Fly/Dragon_Fly_00%02d.png", .framesCount = 8, .framesPerSecond = 10, .width = 565};
    constexpr std::uint8_t faint = 8;
    auto* item = getOptionNode(option, getCurrentBonusStepIndex());
    if (!item)
        return;
    // Makes room for all options at the first call and keeps the other dragons when breatheFire
    // renews a single one.
    dragons.resize(static_cast<std::size_t>(getOptionsCount()));
    dragons[static_cast<std::size_t>(option)] =
        show(flight, {.position = item->getPosition(), .flipsX = option == 0, .delay = delay});
    item->setOpacity(faint);
}

void Scene::removeSelectedFlyingDragonAnimation(float delay) {
    // A negative index becomes a huge number here, so the one comparison below covers it as well.
    const auto option = static_cast<std::size_t>(getCurrentOptionIndex());
    if (option < dragons.size() && dragons[option])
        dragons[option]->runDelayedAction(RemoveSelf::create(), delay);
}

/// And flies on.
void Scene::breatheFire(float delay) {
    static const Film breath{.framePathFormat = "Dragon_Breathing/Dragon_Breathing_00%02d.png",
                             .framesCount = 29,
                             .repeats = false,
                             .width = 609};
    constexpr float untilFlame = 0.5f, untilOver = 1.45f;
    const int option = getCurrentOptionIndex();
    playSoundEffect("zidadozizizorozu_bonus_dragon_fire.wav", delay > 0 ? 0.75f : untilFlame);
    // Has to come before showFlyingDragonAnimation, which puts a new sprite into the same slot;
    // afterwards this would take away the new one. With a delay of 0.45 the breath starts at 0.45,
    // the flame at 0.95, and the dragon flies again at 1.9.
    removeSelectedFlyingDragonAnimation(delay);
    show(breath, {.position = getPlaceOfSelected(), .flipsX = option == 0, .delay = delay});
    showDragonFlameAnimation(delay + untilFlame);
    showFlyingDragonAnimation(option, delay + untilOver);
}

/// From the dragon's mouth to the hero.
void Scene::showDragonFlameAnimation(float delay) {
    static const Film flame{
        .framePathFormat = "flame/flame_00%02d.png", .framesCount = 16, .repeats = false, .width = 942};
    constexpr float untilMouth = 164;
    const Point target = getPlaceInStep(tags::heroInStep);
    // The dragon of option 0 is flipped, so its mouth lies 164 to the right of its place, and that
    // of the others to the left.
    const Point mouth = getPlaceOfSelected() + Point{getCurrentOptionIndex() == 0 ? untilMouth : -untilMouth, 0};
    // This is the point halfway as long as the mouth is not below the hero: heights of 900 and 500
    // give 700.
    const Point middle = {(target.x + mouth.x) / 2, target.y + std::fabs(mouth.y - target.y) / 2};
    auto* sprite =
        show(flame, {.position = middle, .rotation = calculateFaceRotationAngle(mouth, target) + 90, .delay = delay});
    // The film is shown flame.width wide, so this factor lets it reach just from the mouth to the
    // hero: a distance of 471 out of 942 halves it. Only x changes, so the flame stays as thick as
    // it was.
    sprite->setScaleX(sprite->getScaleX() * mouth.distance(target) / flame.width);
}

void Scene::dropShield(float delay) {
    const Point start = getPlaceInStep(tags::heroInStep);
    auto* shield = createSprite("Shield_Burned.png", 178);
    shield->setVisible(false);
    shield->setPosition(start);
    // It hangs on the page unseen until the delay is over. After a delay of 3 it needs one second
    // to fall by 800 and is gone at 4.
    shield->runAction(Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                                        MoveTo::create(1, start + Point{100, -800}), RemoveSelf::create()}));
    getGameplayLayerForCurrentStep()->addChild(shield, overAll);
}

void Scene::throwSword() {
    static const Film swing{
        .framePathFormat = "Sword_throw/Sword_throw_00%02d.png", .framesCount = 9, .repeats = false, .width = 1326};
    constexpr float untilThrown = 0.45f, flight = 0.2f;
    const Point start = getPlaceInStep(tags::heroInStep), end = getPlaceOfSelected();
    show(swing, {.position = start + Point{415, 190}});
    // The film of the swing takes his place on the screen. He isn't shown again; meetSecondDragon
    // replaces him.
    if (hero)
        hero->setVisible(false);
    auto* sword = createSprite("Sword/Sword_0001.png", 235);
    sword->setVisible(false);
    sword->setPosition(start);
    sword->setRotation(calculateFaceRotationAngle(start, end) + 180);
    // The flight is the same for a right and a wrong pick, and the sword goes when it arrives.
    // What happens to the dragon is up to meetSecondDragon.
    sword->runAction(Sequence::create(
        {DelayTime::create(untilThrown), SetVisible::create(true), MoveTo::create(flight, end), RemoveSelf::create()}));
    getGameplayLayerForCurrentStep()->addChild(sword, overAll);
}
