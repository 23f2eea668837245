/*
 * Runs up to two picks over the scatters, first the number of rounds, then the multiplier. begin()
 * lays the cards and both menus over the reels and enters at the step that the stored status asks
 * for. Each step then goes through showCards(), openMenu(), pick(), revealCards() and
 * finishStage(), joined by timers that last as long as the card timelines. The steps share
 * `stage`, which the helpers read to choose menu, hint, sound and values, so it may change only
 * between two steps. end() restores the scene and reports back.
 */
#include "Classes/Games/Shared/ScatterStages.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;

// Removes a single match only, so that an amount offered twice stays among the others: offers 5,
// 10, 10, 15 with 10 won leave 5, 10, 15. Without a match the whole list stays, and null offers
// give an empty one.
std::vector<int> getOtherOffers(const engine::Array* offers, int won) {
    std::vector<int> others;
    if (offers)
        for (const auto* offer : *offers)
            others.push_back(StringUtils::getInt(offer, -1));
    if (const auto same = std::find(others.begin(), others.end(), won); same != others.end())
        others.erase(same);
    return others;
}

ScatterStages* ScatterStages::create(ConfigurableSlotMachineBasedSceneLayer* scene, const Timelines& timelines) {
    auto* stages = engine::autoreleased(new ScatterStages);
    stages->scene = scene;
    stages->timelines = timelines;
    scene->addChild(stages);
    return stages;
}

// ---- The settings

const QuellarGameConfiguration* ScatterStages::getSettings() const {
    return scene->getConfiguration()->getSubConfiguration("Game", "ScatterStages");
}

// A game without the key has the picks, as the default for DISABLED is false.
bool ScatterStages::isEnabled() const {
    return !getSettings()->getBool(false, "DISABLED");
}

// `name` is a key under TagPaths, not a node's name. The callers have to expect null, since a
// layout may lack the node.
template <class T>
T* ScatterStages::find(const Node* container, const char* name) const {
    return scene->findNode<T>(container, "ScatterStages", "ScatterStages", "TagPaths", name);
}

engine::Menu* ScatterStages::getMenu(Stage which) const {
    return find<engine::Menu>(stagesNode, which == Stage::Rounds ? "PickRoundsMenu" : "PickMultiplierMenu");
}

// Works on the hint of the current stage, so the old one has to be hidden before showCards() moves
// on. A layout may do without hints.
void ScatterStages::setHintVisible(bool visible) const {
    if (auto* hint = find<Node>(stagesNode, stage == Stage::Rounds ? "PickRoundsHintNode" : "PickMultiplierHintNode"))
        hint->setVisible(visible);
}

// By default the later step has the lower number, 2 after 4. Statuses can therefore be compared
// for equality only, not for how far the player has come.
int ScatterStages::getFinishedStatus(Stage which) const {
    return which == Stage::Rounds ? getSettings()->getInt(4, "RoundsPickFinishedScatterStatus")
                                  : getSettings()->getInt(2, "MultiplierPickFinishedScatterStatus");
}

::Scatter* ScatterStages::getScatter() const {
    const auto* spin = scene->getGameplayEngine()->getActiveCallback();
    return spin ? spin->getScatter() : nullptr;
}

// ---- The course

void ScatterStages::begin(std::function<void()> newEnded) {
    // Stored before the check below, since end() takes the callback from here even when there is
    // nothing to pick.
    ended = std::move(newEnded);
    stagesNode = find<Node>(scene->getForegroundLayer(), "ScatterStagesNode");
    cards = find<Node>(stagesNode, "ScatterAnimationsContainer");
    // Without a scatter the status is 0, which is neither of the default finished ones, so the
    // course would start with the rounds.
    const int status = getScatter() ? getScatter()->getScatterStatus() : 0;
    auto* roundsMenu = getMenu(Stage::Rounds);
    auto* multiplierMenu = getMenu(Stage::Multiplier);
    if (!cards || !roundsMenu || !multiplierMenu || scene->getCoordinates(LotteryKind::Scatter)->empty() ||
        status == getFinishedStatus(Stage::Multiplier))
        return end();

    // All three are laid out in the same way, so a menu item and its card have the same index.
    // Hiding the container leaves the children's own visibility alone; revealCards() reads it
    // later to see which reels have a scatter.
    for (Node* container : {cards.getObject(), static_cast<Node*>(roundsMenu), static_cast<Node*>(multiplierMenu)}) {
        placeOverScatters(container);
        container->setVisible(false);
    }
    // Both menus share one handler, which tells the steps apart by `stage`.
    for (auto* menu : {roundsMenu, multiplierMenu})
        for (auto* item : menu->getChildren()->all<engine::MenuItem>())
            item->setTarget(this, &ScatterStages::pick);
    if (scene->getLogoHintsContainerNode())
        scene->getLogoHintsContainerNode()->setVisible(false);
    scene->setInfoLayerVisible(false);
    scene->setMistVisible(true);
    if (!scene->backgroundMusicUsesStates())
        scene->getBackgroundMusicChannel()->play(scene->getAudioFileName("Music_ScatterStages"));
    // The rounds were picked before a restart: only the multiplier is left, and the cards appear
    // with a timeline of their own, as there is no earlier card to turn.
    if (status == getFinishedStatus(Stage::Rounds))
        showCards(Stage::Multiplier, timelines.multipliersAfterRestart);
    else
        showCards(Stage::Rounds, timelines.rounds);
}

/// One child for each reel. Where the reel has no scatter it isn't seen.
void ScatterStages::placeOverScatters(Node* container) const {
    const auto* scatters = scene->getCoordinates(LotteryKind::Scatter);
    const auto children = container->getChildren()->all<Node>();
    // The index of a child is its reel. With scatters in the cells (0, 2), (2, 1) and (4, 0) the
    // children 0, 2 and 4 are placed in the rows 2, 1 and 0, while 1 and 3 are hidden. If a reel
    // has several, the first cell counts.
    for (int reel = 0; reel < static_cast<int>(children.size()); ++reel) {
        const auto* here = scatters->selectAllWhereFirstIs(reel);
        auto* child = children[static_cast<std::size_t>(reel)];
        child->setVisible(here->hasElements());
        if (here->hasElements())
            child->setPosition(scene->getIconPosition(reel, here->at(0).second));
    }
}

// Sets the stage first, because the hint and the menu opened later depend on it.
void ScatterStages::showCards(Stage next, const char* key) {
    stage = next;
    const auto* names = getSettings()->getSubConfiguration("TimelineNames");
    auto* usual = names->getString(nullptr, key);
    // A game that names no timeline for the restart uses the one that normally leads to the
    // multipliers.
    if (!usual && next == Stage::Multiplier)
        usual = names->getString(nullptr, timelines.multipliers);
    // For "StageFlipTimelineName" this looks up "StageFlipTimelineNameDown". Cards in the top row
    // use the usual timeline where that is left out.
    const auto* atTop = names->getString(usual, (std::string(key) + "Down").c_str());
    // Rows count upwards: of three visible rows the top one is 2.
    const int topRow = scene->getVisibleRowsCount() - 1;
    float seconds = 0;
    int reel = 0;
    for (auto* card : cards->getChildren()->all<Node>()) {
        // The reel advances for hidden cards too, otherwise the following cards would be checked
        // against the wrong reel.
        const bool isAtTop = scene->getCoordinates(LotteryKind::Scatter)->contains(reel++, topRow);
        if (const auto* timeline = isAtTop ? atTop : usual)
            seconds = CCBUtils::runTimeline(card, timeline, false);
    }
    cards->setVisible(true);
    setHintVisible(true);
    // The menu waits for the timeline, so no card can be picked while the cards still appear.
    // Without a timeline the delay is 0.
    scheduleOnce(&ScatterStages::openMenu, seconds);
}

void ScatterStages::openMenu(float) {
    isOpen = true;
    if (auto* menu = getMenu(stage))
        menu->setVisible(true);
}

void ScatterStages::pick(engine::Object* sender) {
    const auto* item = engine::cast<Node>(sender);
    // The exchange comes last, so that an unusable sender doesn't use up the pick. After it a
    // second touch finds `isOpen` false and is ignored until openMenu() runs again.
    if (!item || !item->getParent() || !std::exchange(isOpen, false))
        return;
    if (auto* menu = getMenu(stage))
        menu->setVisible(false);
    setHintVisible(false);
    scene->playSound(scene->getAudioFileName(stage == Stage::Rounds ? "Sound_ScatterRoundsPicked"
                                                                    : "Sound_ScatterMultiplierPicked"));
    // The item's place in its menu is the card's place in the container, thanks to
    // placeOverScatters().
    const float seconds = revealCards(static_cast<int>(item->getParent()->getChildren()->indexOfObject(item)));
    // Sent before the reveal is over, so a restart during it needn't repeat this step. It needs
    // the stage just picked, which finishStage() changes only later.
    locator()->getGameEngine()->setStateField_ScatterStatus(scene->getGameplay()->getGameZone()->getZoneId(),
                                                            getFinishedStatus(stage), nullptr);
    scheduleOnce(&ScatterStages::finishStage, seconds);
}

ScatterStages::Pick ScatterStages::getPick() const {
    const auto* spin = scene->getGameplayEngine()->getActiveCallback();
    const auto* scatter = getScatter();
    // The rounds won come from the spin, their other offers from the scatter. Without data the
    // result is 0 rounds or a multiplier of 1, and no others.
    if (stage == Stage::Rounds) {
        const int won = spin ? spin->getScatterFreeGames() : 0;
        return {getOtherOffers(scatter ? scatter->getRoundsAmountValues() : nullptr, won), won};
    }
    const int won = scatter ? scatter->getRoundChosenMultiplier() : 1;
    return {getOtherOffers(scatter ? scatter->getRoundMultiplierValues() : nullptr, won), won};
}

/// The picked card has what was won, the others what is left of the offers.
float ScatterStages::revealCards(int picked) {
    const auto* settings = getSettings();
    const std::string format = settings->getCString(
        "%d", "Formats", stage == Stage::Rounds ? "ScatterRoundsRewardFormat" : "ScatterMultiplierRewardFormat");
    const auto* labelPath = settings->getTagPath(nullptr, "TagPaths", "ScatterPickRewardLabelTagPath");
    const auto [others, won] = getPick();
    float seconds = 0;
    int place = -1;
    std::size_t next = 0;
    for (auto* card : cards ? cards->getChildren()->all<Node>() : std::vector<Node*>()) {
        // `place` counts hidden cards as well, because `picked` is an index among all children.
        const bool isPicked = ++place == picked;
        if (!card->isVisible())
            continue;
        // With the offers 5, 10, 15, 10 won, and cards on the reels 0, 2 and 4, picking reel 2
        // shows 5, 10, 15 from left to right. Once the others are used up, further cards repeat
        // the value won.
        const int value = isPicked || next >= others.size() ? won : others[next++];
        if (auto* label = engine::cast<engine::Label>(NodeUtils::getChildByTagPath(card, labelPath)))
            label->setString(engine::formatText(format, value));
        const char* key = isPicked ? "SelectedRewardTimelineName" : "UnselectedRewardTimelineName";
        if (const auto* timeline = settings->getString(nullptr, "TimelineNames", key))
            seconds = CCBUtils::runTimeline(card, timeline, false);
    }
    return seconds;
}

void ScatterStages::finishStage(float) {
    if (cards)
        cards->setVisible(false);
    // The card nodes are held weakly. If they are gone there is nothing to show for the
    // multiplier, and the course ends so that the game goes on.
    if (stage == Stage::Rounds && cards)
        showCards(Stage::Multiplier, timelines.multipliers);
    else
        end();
}

void ScatterStages::end() {
    if (scene->getLogoHintsContainerNode())
        scene->getLogoHintsContainerNode()->setVisible(true);
    scene->setMistVisible(false);
    // The callback is taken out before it is called. It can't run twice, and a begin() from inside
    // it may store a new one without losing it.
    if (const auto tell = std::exchange(ended, nullptr))
        tell();
}
