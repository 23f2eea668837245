/*
 * Lets the player open one of three doors and turns the option behind it into the lives for the
 * balls. handleDoorSelection fixes the choice and schedules the rest: the opened door's lives,
 * then those of the others, then settle, which reports the option for step 0. The handler of the
 * answer either goes on to the balls or schedules settle again. selectedDoor is shared by these
 * steps and stays -1 until a door is touched.
 */
#include "Classes/Games/VeravuRiDi/StrikeBonusLivesSelectionSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/VeravuRiDi/StrikeBonusGameSceneLayer.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Sequence;
using Scene = StrikeBonusLivesSelectionSceneLayer;

static constexpr int aboveDoors = 7;

void Scene::createPage() {
    static constexpr const char *small = "strike_bonus_door_small.png",
                                *smallPressed = "strike_bonus_door_small_highlighted.png";
    static constexpr Button buttons[] = {
        {small, smallPressed, 280, 123},
        {"strike_bonus_door_big.png", "strike_bonus_door_big_highlighted.png", 464, 203},
        {small, smallPressed, 656, 123},
    };
    const engine::String music("ozBonusGameBothScenes.mp3");
    addTitle("strike_bonus_lives_top_bar.png", "Bonus_ChooseDoorTitle");
    addText({.key = "Bonus_ChooseDoorDesc", .x = 485, .y = 447, .size = 40, .font = "Myriad Pro"});
    doors = addButtons(buttons, this, &Scene::handleDoorSelection);
    createDoorsArrowAnimation();
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->play(&music);
}

void Scene::createDoorsArrowAnimation() const {
    // The arrow goes up by 20 and back down by 20, so a round ends where it began and repeating it
    // causes no drift.
    constexpr float seconds = 0.3f, way = 20;
    for (const float x : {277.0f, 466.0f, 653.0f}) {
        auto* arrow = addPicture("strike_bonus_arrow.png", x, 344, aboveDoors);
        arrow->setAnchorPoint(0.5f, 0);
        arrow->runAction(engine::Repeat::create(
            Sequence::create({engine::MoveBy::create(seconds, {0, way}), engine::MoveBy::create(seconds, {0, -way})})));
    }
}

GameLottery* Scene::getLottery(int door) const {
    const auto* step = getStep(0);
    // Null when the step or its options are missing, and for -1, the value of selectedDoor before
    // a choice.
    return step && step->getOptions() && door >= 0 ? step->getOptions()->at<GameLottery>(static_cast<std::size_t>(door))
                                                   : nullptr;
}

void Scene::handleDoorSelection(engine::Object* sender) {
    constexpr float fade = 1, untilOthers = 2, untilSettled = 3;
    // The first touch counts; afterwards selectedDoor is 0 or more.
    if (selectedDoor >= 0 || refusesPicks())
        return;
    auto* door = static_cast<engine::SpriteMenuItem*>(sender);
    selectedDoor = door->getTag();
    for (auto* one : doors)
        one->setEnabled(false);
    // If the server has already decided, its option is moved behind the opened door. Decided at
    // place 2 with door 0 opened, the options 0 and 2 change places. This must happen before the
    // scheduled calls, which look the option up by door.
    if (auto* decided = searchSelectedByServerGameLottery(getStep(0)))
        swapLotteries(getStep(0)->getOptions(), decided, getLottery(selectedDoor));
    door->runAction(Sequence::create({engine::FadeOut::create(fade), engine::SetVisible::create(false)}));
    // Counted from the touch: after 1 second the door has faded and its lives appear, after 2
    // those of the other doors, and after 3 the choice is settled.
    scheduleOnce(&Scene::showResultForSelectedDoor, fade);
    scheduleOnce(&Scene::showResultForUnselectedDoors, untilOthers);
    scheduleOnce(&Scene::settle, untilSettled);
    playSoundEffect("ozBonusDoorChosen.wav");
}

void Scene::showResultForUnselectedDoors(float) {
    for (int door = 0; door < static_cast<int>(doors.size()); ++door)
        if (door != selectedDoor)
            showResultAnimation(door);
}

void Scene::showResultAnimation(int door) const {
    constexpr float seconds = 1, small = 0.1f, turn = 45;
    const auto* option = getLottery(door);
    if (!option)
        return;
    // The reward value selects the picture: 3 gives "strike_bonus_lives_3.png".
    const std::string name =
        engine::formatText("strike_bonus_lives_%lld.png", static_cast<long long>(option->getRewardValue()));
    auto* lives = addPicture(name.c_str(), 0, 0, aboveDoors);
    // Taken from the door itself, which is already placed in the layer's coordinates.
    lives->setPosition(doors[static_cast<std::size_t>(door)]->getPosition());
    lives->setScale(small);
    // It starts tilted by -45 degrees and at a tenth of its size; both actions run at once, and
    // after a second it stands upright at full size.
    lives->setRotation(-turn);
    lives->runAction(engine::ScaleTo::create(seconds, 1));
    lives->runAction(engine::RotateBy::create(seconds, turn));
}

// ---- On to the balls

void Scene::settle(float) {
    const auto* option = getLottery(selectedDoor);
    // When there is no option or the request isn't made, no answer will come to lead on, so the
    // balls are opened directly.
    if (!option || !settleBonus(option->getId(), 0))
        showStrikeBonusGame();
}

/// Without an answer it is asked again: the balls need the lives.
void Scene::onSettleBonusResponseReceived(SettleBonusResult* result) {
    constexpr float untilNextAttempt = 2;
    handleSettleBonusResponse(result);
    if (!result || result->isSuccess() || result->isEmpty())
        showStrikeBonusGame();
    else
        scheduleOnce(&Scene::settle, untilNextAttempt);
}

void Scene::showStrikeBonusGame() {
    // Several paths lead here, and a second call must not replace the scene again.
    if (std::exchange(goesOn, true))
        return;
    // The balls read their lives from the selected option of step 0. Without one they would start
    // with 0 lives and be over at once, so the choice is entered here before goOnWith.
    if (getStep(0) && !wasPlayed(getStep(0)))
        getStep(0)->setSelected(getLottery(selectedDoor));
    goOnWith(engine::autoreleased(new StrikeBonusGameSceneLayer));
}
