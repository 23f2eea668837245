/*
 * Runs a picks bonus as a chain of pages: the welcome button opens the gates, a gate deals the
 * lives, a popup tells how many there are, and its button opens the figures. Clicks are handed on
 * to the base class, which calls back into the overrides here for timelines, sounds and the win of
 * a pick. Nodes are looked up by the tag paths below when they are needed and are not kept. The
 * only state of its own is the last step lit on the stairway, whose label has to go out when
 * another lights up.
 */
#include "Classes/Games/ZoruzaRera/ZoruzaReraBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = ZoruzaReraBonusSceneLayer;

namespace tags {
// On each page.
constexpr int menu = 1, startButton = 5100, board = 23;
constexpr int background = 13, clouds = 46;
// The gates; their values have the tags from 1 on.
constexpr int gates = 47, gateButtons = 4, gateLight = 19;
// The popup with the lives, and the figures beside the stairway.
constexpr int livesPopup = 53, livesInPopup = 693, lives = 313;
constexpr int figures = 54, silhouettes = 2216, reveals = 2215, stairs = 444, stairLabels = 445;
}  // namespace tags

static constexpr int gatesCount = 3;
// A prize is also the tag of its stair and of its label, so a reward value leads straight to its
// nodes: 250 finds the child 250 under both stairs and stairLabels.
static constexpr int steps[] = {10, 20, 50, 75, 150, 250, 500, 1000, 2500, 5000};  // and their tags

// A null page gives null, so lookups can start from a page that has not been set without a check
// at each call.
template <class... Tags>
static Node* find(Node* page, Tags... path) {
    return page ? NodeUtils::getChildByTagPath(page, path...) : nullptr;
}

static float runTransformation(Node* node) {
    return CCBUtils::runTimeline(node, "run transformation");
}

/// The layout has the text's format.
static void fill(Node* node, int value) {
    // The result overwrites the format, so a label can be filled once only: a second call would
    // find no placeholder left and keep the old number.
    if (auto* label = engine::cast<engine::Label>(node))
        label->setString(engine::formatText(label->getString(), value));
}

// The cast is unchecked, so nothing but a menu item may be passed. The click handlers call it
// first, so that a second tap can't start the same step again.
static void disable(engine::Object* button) {
    static_cast<engine::MenuItem*>(button)->setTouchEnabled(false);
}

// ---- The pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    setAnimationLayer(addPage(2, 7));
    setGameplayOverlayLayer(addPage(3, 6));
    setCongratulationsLayer(addPage(4, 13));
    for (Node* page : {getWelcomeLayer(), getAnimationLayer(), getGameplayOverlayLayer()})
        hidePage(page);
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(find(getWelcomeLayer(), tags::menu, tags::startButton), this, &Scene::startBonusGameClicked);
    // The buttons are tagged 1 to 3, and handleLivesSelection reads the gate's number back from
    // the tag of the one clicked.
    for (int gate = 1; gate <= gatesCount; ++gate)
        bindButton(find(getAnimationLayer(), tags::gates, tags::gateButtons, gate), this, &Scene::heavenlyGateClicked);
    bindButton(find(getGameplayOverlayLayer(), tags::livesPopup, tags::menu, tags::startButton), this,
               &Scene::popupStartButtonClicked);
    // getItems looks into the overlay page, so the pages must have been inflated before the
    // listeners are set.
    for (Node* item : getItems()) {
        static_cast<engine::SpriteMenuItem*>(item)->setChecksTransparency(true);
        bindButton(item, this, &Scene::silhouetteClicked);
    }
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

/// It lies in the dark behind popups.
void Scene::backgroundOpacityChanging(std::uint8_t opacity) const {
    if (auto* picture = engine::cast<engine::Sprite>(find(getBackgroundLayer(), tags::background)))
        picture->setOpacity(opacity);
}

// Out of 255, so dark leaves the picture about 39 percent opaque.
static constexpr std::uint8_t dark = 100, bright = 255;

void Scene::onWelcomeScreenShown() {
    runTransformation(find(getWelcomeLayer(), tags::board));
    backgroundOpacityChanging(dark);
    runTransformation(find(getBackgroundLayer(), tags::clouds));
    playSoundEffect(getSoundPopupWelcome());
}

void Scene::onCongratulationScreenShown() {
    constexpr float seconds = 1;
    runTransformation(find(getCongratulationsLayer(), tags::board));
    backgroundOpacityChanging(dark);
    playSoundEffect(getSoundCounterWin());
    countSummaryUp(seconds);
    playSoundEffect(getSoundPopupSummary());
}

void Scene::onGameCompleted() {
    Base::onGameCompleted();
    getBackgroundMusicChannel()->stop();
}

// ---- The gates

void Scene::startBonusGameClicked(engine::Object* button) {
    disable(button);
    handleGameStarted();
}

void Scene::handleGameStarted() {
    hideWelcomePage();
    backgroundOpacityChanging(bright);
    showPage(getAnimationLayer());
    runTransformation(find(getAnimationLayer(), tags::gates));
    playSoundEffect(getSoundPopup());
}

// Called with false as soon as a gate has dealt the lives, so that no other gate can deal them
// again. Buttons missing from the layout are skipped.
void Scene::allowGateButtonsInteraction(bool allowed) const {
    for (int gate = 1; gate <= gatesCount; ++gate)
        if (auto* button =
                engine::cast<engine::MenuItem>(find(getAnimationLayer(), tags::gates, tags::gateButtons, gate)))
            button->setTouchEnabled(allowed);
}

void Scene::heavenlyGateClicked(engine::Object* gate) {
    playSoundEffect(getSoundGatePick());
    // If no lives were chosen the gates stay enabled, and the player can click once more.
    if (chooseLives())
        handleLivesSelection(static_cast<const Node*>(gate));
}

void Scene::handleLivesSelection(const Node* gate) {
    constexpr float untilReveal = 1.5f, untilPopup = 4;
    allowGateButtonsInteraction(false);
    // The tag counts from 1: gate 2 runs the timeline "2 gate goes up", while showGateValues takes
    // one off for the index that dealLives gets.
    const int picked = gate->getTag();
    showGateValues(picked);
    runTransformation(find(getAnimationLayer(), tags::gates, tags::gateLight));
    CCBUtils::runTimeline(find(getAnimationLayer(), tags::gates),
                          engine::formatText("%d gate goes up", picked).c_str());
    playSoundEffect(getSoundGateReveal(), untilReveal);
    handleLivesSelectionComplete(untilPopup);
}

/// The other gates have what he could have got.
void Scene::showGateValues(int pickedGate) const {
    // The values are tagged from 1, hence the start. The count goes on for an empty option too, or
    // the values after it would land on the wrong gates.
    int gate = 1;
    for (const auto* option : dealLives(pickedGate - 1, gatesCount)) {
        if (option)
            fill(find(getAnimationLayer(), tags::gates, gate), static_cast<int>(option->getRewardValue()));
        ++gate;
    }
}

// ---- The figures

void Scene::onGameplayStarted() {
    backgroundOpacityChanging(dark);
    hidePage(getAnimationLayer());
    // Filled before the page is shown, so that the player doesn't see the bare format.
    fill(find(getGameplayOverlayLayer(), tags::livesPopup, tags::livesInPopup), static_cast<int>(getLives()));
    showPage(getGameplayOverlayLayer());
    runTransformation(find(getGameplayOverlayLayer(), tags::livesPopup, tags::board));
}

void Scene::popupStartButtonClicked(engine::Object* button) {
    disable(button);
    backgroundOpacityChanging(bright);
    hidePage(find(getGameplayOverlayLayer(), tags::livesPopup));
    showPage(find(getGameplayOverlayLayer(), tags::figures));
    fillStairsLabel();
    playSoundEffect(getSoundPopup());
    // The figures are enabled last, once the popup is gone and the stairs have their numbers.
    enableItems(true);
}

void Scene::fillStairsLabel() const {
    // The text is child 1 of the node that has the step as its tag, so the path for 50 ends in 50,
    // 1.
    for (const int step : steps)
        fill(find(getGameplayOverlayLayer(), tags::figures, tags::stairLabels, step, 1), step);
}

std::vector<Node*> Scene::getItems() const {
    // Gathered anew with each call, in the order of the children. Without the node of the figures
    // the list is empty.
    const Node* figures = find(getGameplayOverlayLayer(), tags::figures, tags::silhouettes);
    std::vector<Node*> items;
    if (figures)
        for (auto* item : figures->getChildren()->all<engine::SpriteMenuItem>())
            items.push_back(item);
    return items;
}

void Scene::silhouetteClicked(engine::Object* item) {
    playSoundEffect(getSoundSilhouettePick());
    itemClicked(item);
}

float Scene::openItem(Node* item, const GameLottery* option, Opening opening) {
    // Missed is tested first, so the option isn't read for a figure that was not picked. The 0
    // tells that there is no animation to wait for.
    if (opening == Opening::Missed || !(option->isMultiplier() || option->isStrike()))
        return 0;
    // Angels have a timeline for each figure, so the one tagged 3 runs "3 angel appear"; devils
    // share one name.
    const float seconds = animateAngelOpening(
        item, option->isMultiplier() ? engine::formatText("%d angel appear", item->getTag()) : "run transformation");
    if (option->isMultiplier()) {
        animateStairsStep(static_cast<int>(option->getRewardValue()));
        animateStairsLabel(static_cast<int>(option->getRewardValue()));
    }
    // A recovered figure gets its picture and its stair back like a new one, but not the sounds of
    // the pick.
    if (opening == Opening::Recovered)
        return seconds;
    playSoundEffect(option->isMultiplier() ? getSoundAngelPick() : getSoundDevilPick());
    if (option->isStrike())
        playSoundEffect(getSoundDevilBark());
    return seconds;
}

float Scene::animateAngelOpening(Node* item, const std::string& timeline) {
    // The figure itself is hidden and its counterpart under the reveals, which has the same tag,
    // plays in its place.
    item->setVisible(false);
    return CCBUtils::runTimeline(find(getGameplayOverlayLayer(), tags::figures, tags::reveals, item->getTag()),
                                 timeline.c_str());
}

void Scene::animateStairsStep(int step) {
    if (step < 1)
        return engine::log("No layout node has this tag");
    runTransformation(find(getGameplayOverlayLayer(), tags::figures, tags::stairs, step));
    playSoundEffect(getSoundStairsHighlighted());
}

void Scene::animateStairsLabel(int step) {
    if (step < 1)
        return engine::log("No layout node has this tag");
    Node* labels = find(getGameplayOverlayLayer(), tags::figures, tags::stairLabels);
    runTransformation(find(labels, step));
    // The exchange stores the new step and gives back the old one. From 20 to 75 the label of 20
    // goes out; at the first step the old value is 0, and on the same step again nothing may go
    // out.
    if (const int last = std::exchange(stairLabelValue, step); last != 0 && last != step)
        CCBUtils::runTimeline(find(labels, last), "disapeare timeline");
}

double Scene::getWinOf(const GameLottery* option) const {
    // The difference to the win so far: with 50 won, a step of 250 gives 200 and a step of 20
    // gives -30, so adding it ends on the new step. A strike gives 0.
    return option->isMultiplier() ? option->getRewardValue() - getWinValue() : 0;
}

engine::Label* Scene::getLivesLabel() const {
    playSoundEffect(getSoundFailsLeftCounter());
    return findLabel(getGameplayOverlayLayer(), tags::lives);
}

// ---- After a restart

void Scene::onStateRecovered() {
    // Otherwise the clouds are set going by the welcome screen, so a recovered game has to start
    // them here.
    runTransformation(find(getBackgroundLayer(), tags::clouds));
    Base::onStateRecovered();
}
