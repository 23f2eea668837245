/*
 * Leads the player through a race bonus: welcome, choice of a swimmer, race, table of results and
 * summary. Each step shows its page and ends by a call to a did... method, made from a tap or from
 * a timer. The choice sets selectedSwimmer, startRace then draws the places from it, and both the
 * race and the table read these two. The array of courses ties a place to its sound and to its
 * moment in the table.
 */
#include "Classes/Games/RuvOdodezed/RuvOdodezedBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using Scene = RuvOdodezedBonusSceneLayer;

/// By the place, the last one first.
static constexpr struct {
    // A key among the sounds of the bonus configuration, not a file name.
    const char* sound;
    float untilShown;  // in the table of results
} courses[] = {{"Sound5thSwimmerArrive", 0.5f},
               {"Sound4thSwimmerArrive", 0.9f},
               {"SoundBronzeSwimmerArrive", 1.5f},
               {"SoundSilverSwimmerArrive", 2},
               {"SoundGoldSwimmerArrives", 2.5f}};

void Scene::playSoundOf(const char* key) const {
    playSoundEffect(getConfiguration()->getString(nullptr, "Bonus", "Sounds", key));
}

// A duration without a fallback of its own counts as 0 when the configuration lacks it, so what
// depends on it comes at once.
float Scene::getSeconds(const char* key, float missing) const {
    return getConfiguration()->getFloat(missing, "Bonus", "Animation", key);
}

static void setEnabled(const std::vector<Node*>& buttons, bool enabled) {
    for (Node* button : buttons)
        if (auto* item = engine::cast<engine::MenuItem>(button))
            item->setTouchEnabled(enabled);
}

// ---- The welcome

void Scene::handleInitialization() {
    // The pages share one layout, so they are hidden together first and each step then shows its
    // own.
    for (Node* page : {getSwimmerSelectionLayer(), getGameLayer(), getResultCompetitionNode(),
                       getCongratulationsLayer(), getWelcomeLayer()})
        hidePage(page);
    bindButton(getStartButton(), this, &Scene::startClicked);
    bindButton(getBackButton(), this, &Scene::backClicked);
    for (Node* button : childrenOf(getSwimmerMenu()))
        bindButton(button, this, &Scene::swimmerButtonSelected);
    getBackgroundMusicChannel()->play(
        getConfiguration()->getString(nullptr, "Bonus", "Sounds", "BackgroundMusicFirst"));
    didHandleInitialization(nullptr);
}

void Scene::showWelcomePopup() {
    auto options = getOptionsByValue();
    // The prizes are turned round so that they pair with the labels by index; where the two counts
    // differ, the surplus is left alone.
    std::ranges::reverse(options);
    const auto labels = childrenOf(getWelcomeValues());
    for (std::size_t place = 0; place < std::min(labels.size(), options.size()); ++place)
        if (auto* label = engine::cast<engine::Label>(labels[place]))
            label->setString(engine::formatText(label->getString(), options[place]->getRewardValue()));
    showPage(getWelcomeLayer());
    playSoundOf("SoundPopupWelcome");
    // With no button to tap, nothing else would end this step.
    if (!getStartButton())
        didShowWelcomePopup(nullptr);
}

void Scene::startClicked(engine::Object*) {
    if (!getWelcomeLayer()->isVisible())
        return;  // a second tap
    hidePage(getWelcomeLayer());
    playSoundOf("SoundPopupWelcomeStartButton");
    didShowWelcomePopup(nullptr);
}

// ---- The race

void Scene::handleInteractions() {
    showPage(getSwimmerSelectionLayer());
    playSoundOf("SoundChooseSwimmerPopup");
}

void Scene::swimmerButtonSelected(engine::Object* button) {
    constexpr float untilRace = 0.8f;
    // Only the first choice counts. Later taps, also those in the 0.8 seconds before the race,
    // find the index already set.
    if (selectedSwimmer >= 0)
        return;
    const auto* buttons = getSwimmerMenu()->getChildren();
    // The index among the children of the menu is also used for the lane and for the row of
    // results, so the three must list the swimmers in the same order.
    selectedSwimmer = static_cast<int>(buttons->indexOfObject(button));
    setEnabled(childrenOf(getSwimmerMenu()), false);
    playSoundOf("SoundSwimmerPick");
    getBackgroundMusicChannel()->stop();
    // The chosen one grows by a fifth while the others fade, both in 0.4 seconds, half of the
    // wait. The cast gives the two branches a common type.
    for (Node* swimmer : childrenOf(getSwimmerMenu()))
        swimmer->runAction(swimmer == button
                               ? static_cast<engine::Action*>(engine::ScaleBy::create(untilRace / 2, 1.2f))
                               : engine::FadeTo::create(untilRace / 2, 90));
    scheduleOnce(&Scene::startRace, untilRace);
}

void Scene::startRace(float) {
    // Must come after the choice, which it takes as its argument, and before jump, which reads the
    // places.
    places = drawPlaces(selectedSwimmer);
    getBackgroundMusicChannel()->play(
        getConfiguration()->getString(nullptr, "Bonus", "Sounds", "BackgroundMusicSecond"));
    hidePage(getSwimmerSelectionLayer());
    showPage(getGameLayer());
    playSoundOf("SoundStartRaceButton");
    scheduleOnce(&Scene::jump, getSeconds("SwimmerStartSwim"));
    // Both timers count from now, so the end of the race is the start delay plus the swimming
    // time, not the swimming time alone.
    scheduleOnce(&Scene::finishRace, getSeconds("SwimmerStartSwim") + getSeconds("SwimmDurationValue"));
}

void Scene::jump(float) {
    playSoundOf("SoundSwimm");
    const auto lanes = childrenOf(getSwimmersCCB());
    for (std::size_t lane = 0; lane < std::min(lanes.size(), places.size()); ++lane) {
        Node* swimmer = lanes[lane];
        const float seconds = getSecondsOf(places[lane]);
        CCBUtils::runTimeline(swimmer, lane == static_cast<std::size_t>(selectedSwimmer) ? "swim chosen" : "swim");
        // The height of the finish is taken over unconverted, so that node and the swimmers need
        // the same coordinate space. Without a finish node the swimmer stays at its own height.
        const float finish = getFinishNode() ? getFinishNode()->getPositionY() : swimmer->getPositionY();
        // Fires when the swimmer touches the finish, as it has the same duration as the move
        // below. The pointer is weak because the node may be gone by then; the sound plays
        // regardless. With five racers, place 4 runs "place 1" and place 0 runs "place 5".
        runDelayedAction(engine::CallClosure::create([this, swimmer = WeakPointer(swimmer), place = places[lane]] {
                             if (swimmer)
                                 CCBUtils::runTimeline(swimmer,
                                                       engine::formatText("place %d", racersCount - place).c_str());
                             playSoundOf(courses[place].sound);
                         }),
                         seconds);
        swimmer->runAction(engine::MoveTo::create(seconds, {swimmer->getPositionX(), finish}));
    }
}

// ---- The table of results

void Scene::handleAnimations() {
    constexpr float untilSummary = 4.5f;
    constexpr std::uint8_t faint = 130;
    const auto rows = childrenOf(getResultRows());
    // The positions are noted before the loop moves a row, since a row already moved would give a
    // wrong spot to a later one.
    std::vector<engine::Point> spots;
    for (const Node* row : rows)
        spots.push_back(row->getPosition());
    showPage(getResultCompetitionNode());
    for (std::size_t swimmer = 0; swimmer < std::min(rows.size(), places.size()); ++swimmer) {
        const auto& course = courses[places[swimmer]];
        Node* row = rows[swimmer];
        // Places count from the last one up: with five rows the winner, place 4, gets spot 0 and
        // the last swimmer, place 0, gets spot 4.
        row->setPosition(spots[spots.size() - 1 - static_cast<std::size_t>(places[swimmer])]);
        row->setVisible(false);
        row->runDelayedAction(engine::SetVisible::create(true), course.untilShown);
        // Lets the faint opacity set below reach the children of the row as well.
        NodeUtils::enableCascadeOpacityInTree(row, true);
        if (swimmer != static_cast<std::size_t>(selectedSwimmer))
            if (auto* colored = dynamic_cast<engine::ColorProtocol*>(row))
                colored->setOpacity(faint);
        playSoundEffect(getConfiguration()->getString(nullptr, "Bonus", "Sounds", course.sound), course.untilShown);
    }
    // Leaves 2 seconds after the winner's row, which appears at 2.5 seconds as the last one.
    scheduleOnce(&Scene::endResults, untilSummary);
}

// ---- The summary

void Scene::showSummaryPopup() {
    hidePage(getResultCompetitionNode());
    showPage(getCongratulationsLayer());
    playSoundOf("SoundPopupSummary");
    playSoundOf("SoundCounterWin");
    getBackgroundMusicChannel()->stop();
    // The cast makes the object match the class that the pointer to formatWin belongs to.
    countUp(getSummaryWinLabel(), 0, calculateWinSum(), getSeconds("CongratsWinIncreaseDuration", 1),
            static_cast<BaseGameBonusSceneLayer*>(this), &BaseGameBonusSceneLayer::formatWin);
    if (!getBackButton())
        didShowSummaryPopup(nullptr);
}

void Scene::backClicked(engine::Object*) {
    if (!getCongratulationsLayer()->isVisible())
        return;  // a second tap
    hidePage(getCongratulationsLayer());
    playSoundOf("SoundPopupSummaryStartButton");
    didShowSummaryPopup(nullptr);
}
