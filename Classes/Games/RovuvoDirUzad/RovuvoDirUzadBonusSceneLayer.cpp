/*
 * Leads the player through a round with three doors: he picks one, another falls, he keeps or
 * switches, and the door he ends up with opens. Each step plays a timeline and schedules the next
 * one by its length, while the stage turns away clicks that come out of turn. Whether he wins is
 * read from the selected lottery, and the door numbers only settle where the result is shown. Each
 * activation of a bonus step closes the doors and goes back to the first stage.
 */
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Base/Random.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::Menu;
using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = RovuvoDirUzadBonusSceneLayer;

// Doors are numbered from 1 up to this, and the numbers serve as the tags of door nodes, door
// buttons and confirming menus.
static constexpr int doors = 3;

// A container that is absent gives an empty list, so the loops of the callers simply do nothing.
static std::vector<Menu*> getMenus(const Node* container) {
    return container ? container->getChildren()->all<Menu>() : std::vector<Menu*>();
}

// ---- The welcome and the summary

void Scene::initClickListeners() {
    bindButton(getStartGameButton(), this, &Scene::startDoorsClicked);
    setTargetOfBackToGameButton(getBackToGameButton());
    for (const Menu* menu : getMenus(getGameButtonsContainer()))
        for (auto* button : menu->getChildren()->all<MenuItem>())
            bindButton(button, this, &Scene::buttonClickedDoor);
    for (const Menu* menu : getMenus(getGameButtonsContainerConfirm()))
        for (auto* button : menu->getChildren()->all<MenuItem>())
            bindButton(button, this, &Scene::stairButtonClicked);
    setDoorsButtonsEnable(false);
    // With false, the choice makes no difference: both buttons and both animations of the door are
    // hidden.
    for (int door = 1; door <= doors; ++door)
        setBottomButtonsEnable(door, Choice::Switch, false);
    hidePage(getChangeDesitionNode());
}

void Scene::onWelcomeScreenShown() {
    moveBoard(getWelcomeLayer(), "show");
    playSoundEffect(getSoundPopupWelcome());
}

void Scene::startDoorsClicked(engine::Object*) {
    // Disabled at once, so that a second tap can't start the gameplay again while the popup is
    // closing.
    getStartGameButton()->setEnabled(false);
    playSoundEffect(getWelcomePopupCloseSound());
    proceedToGameplay(CCBUtils::runTimeline(getWelcomeLayer()->getChildByTag(1), "hide"));
}

void Scene::startGameplay() {
    onBonusStepActivated();
    if (const auto* music = getMusicGameBackground())
        getBackgroundMusicChannel()->play(music->getCString());
}

void Scene::onCongratulationScreenShown() {
    constexpr float countingSeconds = 2;
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    moveBoard(getCongratulationsLayer(), "show");
    countSummaryUp(countingSeconds);
    playSoundEffect(getSoundPopupSummary());
    playSoundEffect(getSoundCounterWin());
}

// Without a sound it only silences the current speech and leaves an empty ID behind.
void Scene::speak(const String* sound, float delay) {
    auto* audio = locator()->getAudioEngine();
    audio->stopSoundEffect(speech);
    speech =
        sound ? audio->playSoundEffectGroup(sound->getCString(), 1, 1, false, delay, "SOUND_GROUP_DEFAULT") : SoundID();
}

// ---- Doors

Node* Scene::getDoor(int door) const {
    return getDoorsContainer() ? getDoorsContainer()->getChildByTag(door) : nullptr;
}

// Returns the length of the timeline in seconds, by which the callers time their sounds and the
// next step.
float Scene::doorRun(int door, const char* timeline) const {
    return CCBUtils::runTimeline(getDoor(door), timeline);
}

void Scene::setDoorsButtonsEnable(bool enabled) {
    for (Menu* menu : getMenus(getGameButtonsContainer())) {
        menu->setEnabled(enabled);
        for (auto* button : menu->getChildren()->all<MenuItem>())
            button->setVisible(enabled);
    }
}

void Scene::onBonusStepActivated() {
    // The counter is read before it is raised: the first activation sees 0 and gets the intro,
    // later ones get the invitation to play again.
    speak(activations++ == 0 ? getSoundSpeach1intro() : getSoundSpeach4PlayAgain());
    setDoorsButtonsEnable(true);
    for (int door = 1; door <= doors; ++door) {
        setBottomButtonsEnable(door, Choice::Switch, false);
        doorRun(door, "Default Timeline");
    }
    stage = Stage::Doors;
}

void Scene::buttonClickedDoor(engine::Object* button) {
    constexpr float tension = 3, untilSpeech = 0.1f;
    const int door = static_cast<Node*>(button)->getTag();
    if (stage != Stage::Doors || door < 1 || door > doors || refusesPicks())
        return;
    // Set before anything is scheduled, so that another tap during the glow can't start a second
    // chain.
    stage = Stage::Picked;
    pickedDoor = door;
    const float seconds = doorRun(door, "Glow Timeline");
    playSoundEffect(getCrownBigWinSound(), seconds);
    playSoundEffect(getSoundDoorOpen());
    speak(getSoundSpeach2DoorPicked(), untilSpeech);
    // With a glow of 1 second, the speech starts after 0.1 seconds, the crown sound after 1, and
    // the other door falls after 4.
    scheduleOnce(&Scene::doorOpenRandom, seconds + tension);
}

/// One of those that the player hasn't picked.
void Scene::doorOpenRandom(float) {
    // The two remaining doors in ascending order: a pick of 1 leaves 2 and 3, 2 leaves 1 and 3, 3
    // leaves 1 and 2. An odd random number swaps them; then the first one falls and the second
    // stays closed for the offer.
    int others[] = {pickedDoor == 1 ? 2 : 1, pickedDoor == doors ? 2 : doors};
    if (engine::arc4random() % 2 == 1)
        std::swap(others[0], others[1]);
    otherDoor = others[1];
    const float seconds = doorRun(others[0], "Fall Timeline");
    playSoundEffect(getSoundDoorOpen());
    playSoundEffect(getSoundDoorLoose(), seconds / 4);
    scheduleOnce(&Scene::revealButtons, seconds);
}

// ---- To keep the door, or to switch

void Scene::setBottomButtonsEnable(int door, Choice choice, bool enabled) {
    const int chosen = static_cast<int>(choice);
    auto* confirm = getGameButtonsContainerConfirm();
    if (auto* menu = confirm ? engine::cast<Menu>(confirm->getChildByTag(door)) : nullptr) {
        menu->setEnabled(enabled);
        // The buttons are tagged from 1 but the choices count from 0, so Keep has tag 1 and Switch
        // has tag 2.
        for (auto* button : menu->getChildren()->all<MenuItem>())
            button->setVisible(enabled && button->getTag() == chosen + 1);
    }
    const auto* animations =
        getButtonAnimationsContainer() ? getButtonAnimationsContainer()->getChildByTag(1) : nullptr;
    // The animations lie in pairs, door by door: for door 2 they are at 2 and 3, and Switch shows
    // the one at 3.
    for (int other = 0; animations && other < 2; ++other)
        if (auto* animation = animations->getChildren()->at<Node>(static_cast<std::size_t>(2 * (door - 1) + other)))
            animation->setVisible(enabled && other == chosen);
}

void Scene::revealButtons(float) {
    showPage(getChangeDesitionNode());
    setBottomButtonsEnable(pickedDoor, Choice::Keep, true);
    setBottomButtonsEnable(otherDoor, Choice::Switch, true);
    speak(getSoundSpeach3RevealButtons());
    // Comes last, as clicks on the confirming buttons count only from this stage on. The door that
    // has fallen gets no button.
    stage = Stage::Offer;
}

void Scene::stairButtonClicked(engine::Object* button) {
    constexpr float pause = 0.4f;
    // The selection is attempted only during the offer. If it is refused, the stage stays as it is
    // and the player can click again.
    if (stage != Stage::Offer || !handleSelection(nullptr))
        return;
    stage = Stage::Decided;
    setDoorsButtonsEnable(false);
    for (int door = 1; door <= doors; ++door)
        setBottomButtonsEnable(door, Choice::Switch, false);
    hidePage(getChangeDesitionNode());
    // After a switch the two numbers trade places, say 1 and 3 become 3 and 1, so openChosenDoor
    // needn't know which choice was made.
    if (static_cast<Node*>(button)->getTag() == static_cast<int>(Choice::Switch) + 1)
        std::swap(pickedDoor, otherDoor);
    playSoundEffect(getPickStairSound());
    handleAnimatingResultComplete(openChosenDoor() + pause);
}

float Scene::openChosenDoor() {
    const auto* option = getSelectedLottery();
    // A missing option counts as a loss, just like one that isn't a multiplier.
    const bool hasWon = option && option->isMultiplier();
    speak(nullptr);
    if (hasWon) {
        // The prize is written before the timeline starts, so that it is in place when the door
        // opens.
        const String prize(describeOption(option));
        setText(findNode<engine::Label>(getDoor(pickedDoor), "Door", "TagPaths", "DoorWinLabel"), &prize);
    }
    const float seconds = doorRun(pickedDoor, hasWon ? "Ok Timeline" : "Fall Timeline");
    doorRun(otherDoor, "Default Timeline");
    playSoundEffect(getSoundDoorOpen());
    playSoundEffect(hasWon ? getSoundDoorWin() : getSoundDoorLoose(), seconds / 4);
    if (getWinLabel())
        getWinLabel()->stopAllActions();  // it tells the win when the door is open
    // With a timeline of 2 seconds, the win or loss is heard after 0.5 seconds and the win is
    // shown after 1. The caller adds its pause and completes the result with 2.4.
    scheduleOnce(&Scene::showWin, seconds / 2);
    return seconds;
}
