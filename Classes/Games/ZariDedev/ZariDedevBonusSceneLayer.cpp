/*
 * Plays a bonus in steps: step 0 chooses one of five cats, and each later step picks from five
 * stands and adds a piece of clothing to that cat. activateBonusStep opens a step by unlocking the
 * right buttons and laying out its page; a click locks them again, shows what was picked and what
 * was missed, and leads on after a pause. The cat chosen in step 0 is kept in chosenCat, on which
 * the later steps depend. Nodes are found by tag, as a first tag plus an index from 0, and missing
 * ones are mostly skipped.
 */
#include "Classes/Games/ZariDedev/ZariDedevBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::FadeOut;
using engine::Node;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = ZariDedevBonusSceneLayer;

static ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

static Node* childOf(const Node* page, int tag) {
    return page ? page->getChildByTag(tag) : nullptr;
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(1, 2));
    setGameLayer(addPage(2, 5));
    // This layer starts empty, between the game page at 5 and the overlay at 7; activateBonusStep
    // fills it anew for each step.
    setGameStepItemsLayer(BaseLayer::create());
    addChild(getGameStepItemsLayer(), 6);
    setGameplayOverlayLayer(addPage(4, 7));
    setWelcomeLayer(addPage(0, 8));
    setAnimationLayer(addPage(3, 9));
    setCongratulationsLayer(addPage(5, 13));
    assignLocalizedStringsToChildLabels();
    // Lets the children fade along when the opacity of the game layer changes.
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    // Cats and stands share one handler, which tells them apart by the current step.
    for (int item = 0; item < itemsCount; ++item)
        for (auto* button : {getCatButton(item), getStandButton(item)})
            bindButton(button, this, &Scene::lotterySelectionButtonClicked);
}

void Scene::onPrepareUIComplete() {
    // Nothing can be picked until activateBonusStep unlocks the buttons of its step.
    lockGameGUI();
    getBackgroundMusicChannel()->play(String::create("zaridedev_bonus_background.mp3"));
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    lockGameGUI();
    getBackgroundMusicChannel()->stop();
    playSoundEffect("zaridedev_bonus_summary.wav");
}

// ---- Cats and stands

engine::SpriteMenuItem* Scene::getButton(int first, int index) const {
    constexpr int menu = 1;
    // An index outside 0 to 4 gives null. That covers chosenCat while it is still -1, so
    // getSelectedCatButton can be called before a cat is chosen.
    return index >= 0 && index < itemsCount
               ? engine::cast<engine::SpriteMenuItem>(childOf(childOf(getGameLayer(), menu), first + index))
               : nullptr;
}

void Scene::lockGameGUI() {
    for (int item = 0; item < itemsCount; ++item)
        for (auto* button : {getCatButton(item), getStandButton(item)})
            if (button)
                button->setTouchEnabled(false);
    animateStandButtons(false);
}

// Exactly one group is open at a time: the cats in step 0, the stands in later steps, when they
// also blink to invite a pick.
void Scene::unlockGameGUIForStep(int step) {
    for (int item = 0; item < itemsCount; ++item) {
        if (auto* cat = getCatButton(item))
            cat->setTouchEnabled(step == 0);
        if (auto* stand = getStandButton(item))
            stand->setTouchEnabled(step > 0);
    }
    animateStandButtons(step > 0);
}

void Scene::animateStandButtons(bool animated) {
    constexpr float seconds = 0.25f;
    for (int item = 0; item < itemsCount; ++item) {
        auto* stand = getStandButton(item);
        auto* picture = stand ? engine::cast<Sprite>(stand->getNormalImage()) : nullptr;
        if (!picture)
            continue;
        const auto look = [picture](const char* frame) {
            return engine::CallClosure::create(
                [picture, frame] { picture->setDisplayFrame(pictures()->createSprite(frame)->getDisplayFrame()); });
        };
        // The old blinking is stopped first, or a second call would run two loops on one picture.
        // It may have stopped on the active frame, so the normal one is set directly, which also
        // leaves the stand at rest when animated is false.
        picture->stopAllActions();
        static_cast<engine::CallAction*>(look("zaridedev_bonus/common/stand_normal.png"))->execute();
        if (animated)
            picture->runAction(engine::Repeat::create(
                Sequence::create({look("zaridedev_bonus/common/stand_normal.png"), DelayTime::create(seconds),
                                  look("zaridedev_bonus/common/stand_active.png"), DelayTime::create(seconds)})));
    }
}

void Scene::lotterySelectionButtonClicked(engine::Object* button) {
    constexpr float untilNextStep = 2;
    // The step decides which first tag to subtract: tag 513 in step 0 is cat 2, and tag 503 later
    // on is stand 2.
    const int first = isCatChoosingStep() ? firstCat : firstStand;
    // A selection that is refused leaves the buttons open and shows nothing.
    if (!handleSelection(static_cast<Node*>(button)))
        return;
    // Locked before the animations start, so a second tap cannot pick again during the pause
    // before the next step.
    lockGameGUI();
    handleStepAnimations(getStepIndex(getBonusStep()), static_cast<Node*>(button)->getTag() - first, true);
    handleAnimatingResultComplete(untilNextStep);
    playSoundEffect(hasSelectedMultiplier() ? "zaridedev_bonus_good_pick.wav" : "zaridedev_bonus_bad_pick.wav");
}

// ---- What a pick shows

void Scene::handleStepAnimations(int step, int picked, bool animated) {
    constexpr float untilPrize = 0.1f, untilOthers = 1;
    if (animated) {
        showLotteryWinDisplayingAnimation(step, picked, getSelectedLottery(), untilPrize);
        const auto left = getOptionsLeft();
        auto option = left.begin();
        // The remaining options go to the other places in order: if 2 was picked, they land on 0,
        // 1, 3 and 4. Should the options run out, the places left over show no text.
        for (int item = 0; item < itemsCount; ++item)
            if (item != picked && option != left.end())
                showLotteryWinDisplayingAnimation(step, item, *option++, untilOthers);
    }
    if (step == 0) {
        chosenCat = picked;
        if (auto* cat = getSelectedCatButton()) {
            cat->setTouchEnabled(false);
            cat->selected();
        }
        for (int item = 0; item < itemsCount; ++item)
            if (item != picked)
                setCatSkipped(item, animated);
    } else if (auto* cat = getSelectedCatButton()) {
        // The path is made of cat, step and pick: cat 3 in step 2 with stand 0 wears
        // "cats/3/2_0.png". Being a child of the cat's button, the piece moves with it, and pieces
        // from earlier steps stay on.
        auto* clothes = pictures()->createSprite(
            engine::formatText("zaridedev_bonus/common/cats/%d/%d_%d.png", chosenCat, step, picked));
        clothes->setAnchorPoint(0, 0);
        cat->addChild(clothes);
    }
}

/// The text rises and goes.
void Scene::showLotteryWinDisplayingAnimation(int step, int item, const GameLottery* option, float delay) {
    constexpr int catLabels = 561, standLabels = 571;
    constexpr float comes = 1, goes = 0.5f;
    auto* label =
        engine::cast<engine::Label>(childOf(getGameplayOverlayLayer(), (step == 0 ? catLabels : standLabels) + item));
    if (!label || !option)
        return;
    const auto value = static_cast<long long>(option->getRewardValue());
    // A reward of 0 is told in words, as the end of the game, and not as an amount.
    setText(label, value == 0 ? locator()->getLocalizer()->getString("zaridedev_game_over_caption")
                              : StringUtils::formatAmount(value));
    // Transparent but visible, so the text stays unseen during the delay and can then fade in.
    label->setOpacity(0);
    label->setVisible(true);
    // The text rises by its anchor, from 0.5 to -1, which is one and a half times its height,
    // while its position stays put. The last step resets the anchor, so a label used again in a
    // later step starts from its place.
    label->runAction(Sequence::create({DelayTime::create(delay),
                                       Spawn::create({Sequence::create({FadeIn::create(comes), FadeOut::create(goes)}),
                                                      engine::AnchorPointTo::create(comes + goes, {0.5f, -1})}),
                                       engine::AnchorPointTo::create(0, {0.5f, 0.5f})}));
}

void Scene::setCatSkipped(int index, bool animated) {
    constexpr float breathesIn = 1, breathesOut = 0.5f, lower = 0.975f;
    auto* cat = getCatButton(index);
    if (!cat)
        return;
    // Both ends of the breathing are taken from the present scale, so a cat that is laid out
    // larger or smaller keeps its size; only the height shrinks, by 2.5 percent.
    const float scale = cat->getScale();
    cat->setEnabled(false);
    cat->runAction(engine::Repeat::create(Sequence::create(
        {ScaleTo::create(breathesIn, {scale, scale * lower}), ScaleTo::create(breathesOut, {scale, scale})})));
    if (animated)
        showSleep(index);
}

void Scene::showSleep(int cat) {
    constexpr int firstSprite = 581, count = 5;
    constexpr float apart = 0.5f, rise = 1.5f, fade = 0.2f;
    const auto* sleep = engine::cast<Sprite>(childOf(getGameplayOverlayLayer(), firstSprite + cat));
    // Copies start at 0, 0.5, 1, 1.5 and 2 seconds. Each fades in and out within its rise, as 0.35
    // + 0.2 + 0.75 + 0.2 makes 1.5, and then removes itself, so the last is gone after 3.5
    // seconds. The sprite on the page is just the pattern for them.
    for (int number = 0; sleep && number < count; ++number) {
        auto* copy = Sprite::createWithFrame(sleep->getDisplayFrame());
        copy->setPosition(sleep->getPosition());
        copy->setScale(sleep->getScale());
        copy->setRotation(sleep->getRotation());
        copy->setOpacity(0);
        copy->runAction(Sequence::create(
            {DelayTime::create(apart * static_cast<float>(number)),
             Spawn::create({Sequence::create({DelayTime::create(0.35f), FadeIn::create(fade), DelayTime::create(0.75f),
                                              FadeOut::create(fade)}),
                            engine::AnchorPointTo::create(rise, {0.5f, -2.5f}), engine::ScaleBy::create(rise, 1.5f)}),
             engine::RemoveSelf::create()}));
        sleep->getParent()->addChild(copy, sleep->getZOrder());
    }
}

// ---- Steps

/// After a restart the cat is any one, and wears anything.
void Scene::startGameplay() {
    const int step = getStepIndex(getBonusStep());
    // Earlier steps are replayed in order, since step 0 sets the cat that the others dress. At
    // step 2 the loop plays 0 and 1; at step 0 it does nothing.
    for (int played = 0; played < step; ++played)
        handleStepAnimations(played, static_cast<int>(engine::lrand48() % itemsCount), false);
    activateBonusStep(step);
}

void Scene::activateBonusStep(int step) {
    constexpr int firstItemsPage = 6, caption = 533;
    unlockGameGUIForStep(step);
    // Items of the step before must go, or the pages would pile up: step 0 uses page 6, step 1
    // page 7.
    getGameStepItemsLayer()->removeAllChildren();
    layoutPage(firstItemsPage + step, getGameStepItemsLayer(), 1);
    showStandCurtainsDisappearingAnimation();
    showStepPawMovingAnimation(step);
    setText(childOf(getBackgroundLayer(), caption),
            locator()->getLocalizer()->getString(String::createWithFormat("zaridedev_bonus_round_%d_caption", step)));
}

void Scene::showStandCurtainsDisappearingAnimation() {
    constexpr int firstCurtain = 551, frames = 9;
    constexpr float frameSeconds = 1 / 60.0f;
    for (int item = 0; item < itemsCount; ++item)
        if (Node* curtain = childOf(getGameplayOverlayLayer(), firstCurtain + item)) {
            // The previous run left the curtain hidden, so it is shown again before it plays. Nine
            // frames at 60 a second take 0.15 seconds.
            curtain->setVisible(true);
            curtain->runAction(engine::Sequence::create(
                {pictures()->createFilmRound({"zaridedev_bonus/common/curtain/%04d.png", frames, 1 / frameSeconds}),
                 engine::SetVisible::create(false)}));
        }
}

void Scene::showStepPawMovingAnimation(int step) {
    constexpr int firstMark = 521, paw = 531, number = 532;
    constexpr float seconds = 0.5f;
    const auto* mark = engine::cast<engine::Label>(childOf(getBackgroundLayer(), firstMark + step));
    if (!mark)
        return;
    // The number takes its text from the mark of this step and travels there together with the
    // paw. The mark's position is used unconverted for nodes on two other pages, so the three
    // pages have to share one origin.
    const String text(mark->getString());
    setText(childOf(getAnimationLayer(), number), &text);
    for (Node* mover : {childOf(getAnimationLayer(), number), childOf(getGameLayer(), paw)})
        if (mover)
            mover->runAction(engine::MoveTo::create(seconds, mark->getPosition()));
}
