/*
 * Leads the player through a bonus round page by page: welcome, leprechauns, pots and
 * congratulations. The tapped leprechaun settles the number of picks, and the others show theirs a
 * little later. Opened pots then send their value flying to the scoreboard, where the labels are
 * updated on arrival. Most steps are chained by fixed delays, and the delayed ones read the
 * selected node again, so the selection has to last until they have run.
 */
#include "Classes/Games/ZaderaveziVaza/ZaderaveziVazaBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::MenuItem;
using engine::Node;
using Base = PicksBonusSceneLayer;
using Scene = ZaderaveziVazaBonusSceneLayer;

namespace tags {
// A button is always two levels below its item: item, menu, button. findButton walks this path
// down and potOf walks it back up.
constexpr int menu = 1, button = 1;  // of pages, leprechauns and pots
constexpr int value = 2;             // of a leprechaun or a pot
constexpr int leprechauns = 3;
constexpr int pots = 1, scoreboard = 2;
constexpr int board = 100, win = 3, lives = 4;
}  // namespace tags

static MenuItem* findButton(const Node* node) {
    return node ? engine::cast<MenuItem>(NodeUtils::getChildByTagPath(node, tags::menu, tags::button)) : nullptr;
}

static std::vector<Node*> childrenOf(const Node* page, int tag) {
    const Node* container = page ? page->getChildByTag(tag) : nullptr;
    return container ? container->getChildren()->all<Node>() : std::vector<Node*>();
}

/// It grows with the timeline.
static void writeValue(const Node* item, const std::string& text, bool isFaint) {
    // About half of the full 255, for numbers the player did not choose.
    constexpr std::uint8_t faint = 128;
    if (auto* label = engine::cast<Label>(item->getChildByTag(tags::value))) {
        label->setString(text);
        label->setOpacity(isFaint ? faint : 255);
    }
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setGameplayOverlayLayer(addPage(3, 6));
    setAnimationLayer(addPage(2, 7));
    setWelcomeLayer(addPage(1, 12));
    setCongratulationsLayer(addPage(4, 13));
    // These two wait for their turn: startGameClicked shows the leprechauns, and onGameplayStarted
    // replaces them with the pots.
    hidePage(getGameplayOverlayLayer());
    hidePage(getAnimationLayer());
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    // The buttons are looked up inside the pages, so inflatePagesToLayers must have run before.
    bindButton(findButton(getWelcomeLayer()), this, &Scene::startGameClicked);
    bindButton(findButton(getCongratulationsLayer()), this, &Scene::exitGameClicked);
    for (const Node* leprechaun : getLeprechauns())
        bindButton(findButton(leprechaun), this, &Scene::leprechaunClicked);
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play("zaderavezivaza_music_Bonus_Music.mp3");
}

void Scene::onCongratulationScreenShown() {
    if (auto* button = findButton(getCongratulationsLayer()))
        button->setTouchEnabled(true);
}

void Scene::exitGameClicked(engine::Object* button) {
    getBackgroundMusicChannel()->stop();
    // Disabled before leaving, so that a second tap cannot leave twice.
    // onCongratulationScreenShown is what enables it.
    static_cast<MenuItem*>(button)->setTouchEnabled(false);
    backToGameClicked();
}

engine::String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers("ZaderaveziVaza", {.both = "_Bonus_CalcDesc_ScatterBonusMult",
                                                  .scatter = "_Bonus_CalcDesc_ScatterMult",
                                                  .bonus = "_Bonus_CalcDesc_BonusMult",
                                                  .none = "_Bonus_CalcDesc_Regular"});
}

Node* Scene::getScoreboard() const {
    return getGameplayOverlayLayer() ? getGameplayOverlayLayer()->getChildByTag(tags::scoreboard) : nullptr;
}

Label* Scene::getWinLabel() const {
    return findLabel(getScoreboard() ? getScoreboard()->getChildByTag(tags::board) : nullptr, tags::win);
}

Label* Scene::getLivesLabel() const {
    return findLabel(getScoreboard() ? getScoreboard()->getChildByTag(tags::board) : nullptr, tags::lives);
}

// ---- Leprechauns

std::vector<Node*> Scene::getLeprechauns() const {
    return childrenOf(getAnimationLayer(), tags::leprechauns);
}

void Scene::startGameClicked(engine::Object* button) {
    static_cast<MenuItem*>(button)->setTouchEnabled(false);
    hidePage(getWelcomeLayer());
    showPage(getAnimationLayer());
}

void Scene::showNumber(Node* leprechaun, const GameLottery* option, bool isChosen) const {
    // Without an option the hat stays on and no number is written.
    if (!option)
        return;
    writeValue(leprechaun, std::to_string(static_cast<long long>(option->getRewardValue())), !isChosen);
    CCBUtils::runTimeline(leprechaun, "Hat Timeline");
}

void Scene::leprechaunClicked(engine::Object* button) {
    // Seconds from the tap: the chosen number shows at once, the second sound comes at 1.5, the
    // other numbers at 2, and 5 is handed on as the time until the pots.
    constexpr float untilSecondSound = 1.5f, untilOthers = 2, untilPots = 5;
    for (const float delay : {0.0f, untilSecondSound})
        playSoundEffect("zaderavezivaza_sfx_Bonus___Choose_Leprechaun.wav", delay);
    if (!chooseLives())
        return;
    const auto leprechauns = getLeprechauns();
    // Finds the place of the tapped button and disables all of them in the same pass, since only
    // one choice is allowed. For the second leprechaun chosen becomes 1; it stays -1 if no button
    // matches.
    for (Node* leprechaun : leprechauns) {
        auto* own = findButton(leprechaun);
        if (own == button)
            chosen =
                static_cast<int>(std::find(leprechauns.begin(), leprechauns.end(), leprechaun) - leprechauns.begin());
        if (own)
            own->setTouchEnabled(false);
    }
    if (chosen >= 0)
        showNumber(leprechauns[static_cast<std::size_t>(chosen)], getSelectedLottery(), true);
    scheduleOnce(&Scene::showOtherNumbers, untilOthers);
    handleLivesSelectionComplete(untilPots);
}

void Scene::showOtherNumbers(float) {
    const auto leprechauns = getLeprechauns();
    // One option for each place, in the order of the leprechauns. With chosen at 1 of three,
    // places 0 and 2 get faint numbers, and place 1 keeps the one it already shows.
    const auto options = dealLives(chosen, static_cast<int>(leprechauns.size()));
    for (std::size_t place = 0; place < leprechauns.size(); ++place)
        if (static_cast<int>(place) != chosen)
            showNumber(leprechauns[place], options[place], false);
}

// ---- Pots

void Scene::onGameplayStarted() {
    hidePage(getAnimationLayer());
    showPage(getGameplayOverlayLayer());
    Base::onGameplayStarted();
}

// Answers the buttons and not the pots, so openItem gets a button and has to climb to its pot. A
// pot without a button is left out.
std::vector<Node*> Scene::getItems() const {
    std::vector<Node*> buttons;
    for (const Node* pot : childrenOf(getGameplayOverlayLayer(), tags::pots))
        if (auto* button = findButton(pot))
            buttons.push_back(button);
    return buttons;
}

static Node* potOf(const Node* button) {
    return button->getParent()->getParent();
}

// Answers the seconds the opening takes. A recovered pot only turns gray, and a missed one shows
// its value, both without waiting. A picked pot shows its value, sends it off after 2 seconds and
// turns gray at 2.9, which is also the answer.
float Scene::openItem(Node* button, const GameLottery* option, Opening opening) {
    constexpr float untilFlight = 2, flightAndCount = 0.9f;
    Node* pot = potOf(button);
    // Comes before the option is touched, so a recovered pot needs none.
    if (opening == Opening::Recovered) {
        CCBUtils::runTimeline(pot, "Graying Timeline");
        return 0;
    }
    const char* key =
        option->isMultiplier() ? "ZaderaveziVaza_Bonus_FlyingMultiplier" : "ZaderaveziVaza_Bonus_FlyingClue";
    writeValue(pot, locator()->getLocalizer()->format(key, static_cast<int>(option->getRewardValue())), false);
    CCBUtils::runTimeline(pot, "Rainbow Timeline");
    if (opening == Opening::Missed)
        return 0;
    playSoundEffect("zaderavezivaza_sfx_Bonus___Click_Rainbow1.wav");
    scheduleOnce(&Scene::sendReward, untilFlight);
    // Of the 0.9 seconds after the start, 0.4 are the flight of the value; the remaining 0.5 are
    // for the scoreboard to count before the pot turns gray.
    scheduleOnce(&Scene::grayPot, untilFlight + flightAndCount);
    return untilFlight + flightAndCount;
}

void Scene::sendReward(float) {
    // The pot is found again through the selected node, as a scheduled call carries only the time.
    const Node* pot = potOf(getSelectedNode());
    flyToCounter(engine::cast<Label>(pot->getChildByTag(tags::value)),
                 hasSelectedMultiplier() ? getWinLabel() : getLivesLabel(), {.duration = 0.4f},
                 static_cast<engine::CallSelector>(&Scene::countReward));
}

void Scene::countReward() {
    // Both labels are refreshed whatever the reward was, and only the timeline depends on its
    // kind: score for a multiplier, clues for picks.
    updateWinValue();
    updateLivesValue();
    if (getScoreboard())
        CCBUtils::runTimeline(getScoreboard(), hasSelectedMultiplier() ? "Score Timeline" : "Clues Timeline");
}

void Scene::grayPot(float) {
    CCBUtils::runTimeline(potOf(getSelectedNode()), "Graying Timeline");
}
