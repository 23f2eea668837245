/*
 * Plays a bonus game of two choices: items are opened until enough of them are equal, then one
 * gift multiplies the win, and a summary counts it up. The base class calls the overridden steps,
 * and those that open something return the seconds to wait. Nodes are found by tag and then by the
 * place of the pressed button, so the children of the tagged containers must have the order of the
 * buttons. The colour of the last item and the fact that a gift was opened are kept for the pages
 * at the end.
 */
#include "Classes/Games/VuvozadAror/VuvozadArorBonusSceneLayer.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = EqualItemsBonusSceneLayer;
using Scene = VuvozadArorBonusSceneLayer;

/// In the pages for dresses and multipliers.
namespace tag {
constexpr int cinderella = 23, fairy = 24, dresses = 220, dress = 222, rewards = 230, fairyContainer = 240;
constexpr int summary = 300, partition = 310, gifts = 320, results = 330, summaryDresses = 520, summaryWin = 530;
}  // namespace tag

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameplayLayer(addPage(2, 5));
    setMultiplierSelectionLayer(addPage(3, 6));
    setCongratulationsLayer(addPage(4, 13));
    // A node's opacity reaches its children just where cascading is on, and the page has to fade
    // as a whole.
    NodeUtils::enableCascadeOpacityInTree(getGameplayLayer(), true);
    hidePage(getGameplayLayer());
}

// A missing page or container gives an empty list, so loops over the result need no check.
std::vector<Node*> Scene::findAll(const Node* page, int tag) {
    const Node* container = page ? page->getChildByTag(tag) : nullptr;
    return container ? container->getChildren()->all<Node>() : std::vector<Node*>();
}

Node* Scene::findOne(const Node* page, int tag, std::size_t place) {
    const auto all = findAll(page, tag);
    return place < all.size() ? all[place] : nullptr;
}

// A button that is not in the list gives the size of the list, as 6 for six buttons. findOne()
// then returns null, provided that the container has no more children than there are buttons.
std::size_t Scene::placeOf(const Buttons& buttons, const MenuItem* button) {
    return static_cast<std::size_t>(std::find(buttons.begin(), buttons.end(), button) - buttons.begin());
}

// This container is what moves and is mirrored; its child with the tag fairy plays the timelines.
Node* Scene::getFairyContainerNode() const {
    return getGameplayLayer() ? getGameplayLayer()->getChildByTag(tag::fairyContainer) : nullptr;
}

void Scene::onPrepareUIComplete() {
    Base::onPrepareUIComplete();
    if (const Node* fairy = getFairyContainerNode())
        CCBUtils::runTimeline(fairy->getChildByTag(tag::fairy), "fairy fly");
}

void Scene::additionalConfigForEachSelectionBtn(MenuItem* button) {
    // Origin and size as shares of the button: a tenth at each edge does not react.
    button->setTouchAreaRelatively(0.1f, 0.1f, 0.8f, 0.8f);
}

// ---- Dresses

float Scene::openItem(MenuItem* item, const GameLottery* option, bool isRecovered) {
    // A new item needs 3 seconds: the fairy arrives after 0.4, the dress changes at 1.18 and the
    // value appears at 2.5.
    constexpr float untilSeen = 3, untilRecovered = 1.35f;
    constexpr int firstColor = 2;
    const Pick pick = isRecovered ? Pick::Recovered : Pick::New;
    const std::size_t place = placeOf(getSelectionItemButtonsArr(), item);
    int number = 0;
    // The numbers in the names start at 2, so "VuvozadArorBonusItem4" gives colour 2. A name of
    // another form leaves the colour as it was. This must come before showDress(), which reads it.
    if (option->getName() && std::sscanf(option->getName()->getCString(), "VuvozadArorBonusItem%d", &number) == 1)
        colorIndex = number - firstColor;
    item->setVisible(false);
    showDress(place, pick);
    showRewardValue(place, option, pick);
    // Recovered items are shown without sound or flight, and with a shorter wait.
    if (isRecovered)
        return untilRecovered;
    playSoundEffect("vuvozadaror_sfx_bonus_pickedDress.wav");
    flyTo(item);
    return untilSeen;
}

void Scene::flyTo(const MenuItem* item) {
    constexpr float flight = 0.4f, beside = 0.5f;
    Node* fairy = getFairyContainerNode();
    if (!fairy)
        return;
    // She stops half the item's width from its centre, on the side she comes from. With her at 400
    // and an item 200 wide at 100, she flies to 200.
    const bool isLeft = item->getPositionX() < fairy->getPositionX();
    const float away = beside * item->getContentSize().width * item->getScaleX() * (isLeft ? 1.0f : -1.0f);
    fairy->stopAllActions();
    // The absolute value comes first, so flights in the same direction do not turn her back and
    // forth.
    fairy->setScaleX(std::abs(fairy->getScaleX()) * (isLeft ? -1.0f : 1.0f));
    fairy->runAction(engine::Sequence::create(
        {engine::MoveTo::create(flight, item->getPosition() + engine::Point{away, 0}),
         engine::CallClosure::create([fairy] { CCBUtils::runTimeline(fairy->getChildByTag(tag::fairy), "magic"); })}));
}

void Scene::showDress(std::size_t place, Pick pick) {
    constexpr float untilMagic = 1.18f;
    Node* layout = findOne(getGameplayLayer(), tag::dresses, place);
    const auto colors = findAll(layout, tag::dress);
    // The layout holds one dress for each colour, in the order of the colour numbers, and one of
    // them stays visible.
    for (std::size_t color = 0; color < colors.size(); ++color)
        colors[color]->setVisible(static_cast<int>(color) == colorIndex);
    if (pick == Pick::Recovered)
        return runTimelineDelayed(layout, String::create("recover animation"), 0);
    // The change starts 0.78 second after the fairy has arrived and begun her magic, and
    // Cinderella's delight starts with it.
    runTimelineDelayed(layout, String::create("run transformation"), untilMagic);
    runTimelineDelayed(getGameplayLayer()->getChildByTag(tag::cinderella), String::create("delight animation"),
                       untilMagic);
}

void Scene::showRewardValue(std::size_t place, const GameLottery* option, Pick pick) {
    constexpr float untilDressed = 2.5f;
    Node* layout = findOne(getGameplayLayer(), tag::rewards, place);
    if (!layout)
        return;
    setText(layout->getChildByTag(1), StringUtils::formatRewardValue(option->getRewardValue()));
    // 2.5 seconds is 1.32 after the change began, so the value does not show before the dress.
    runTimelineDelayed(layout, String::create("show reward label"), pick == Pick::New ? untilDressed : 0);
}

// The picks are indices into the open items, not places on the page. If the open item at index 2
// belongs to the button at place 7, the timeline runs on the value at place 7.
void Scene::runOnRewardValues(const std::vector<std::size_t>& picks, const char* timeline) {
    for (const std::size_t pick : picks)
        CCBUtils::runTimeline(
            findOne(getGameplayLayer(), tag::rewards, placeOf(getSelectionItemButtonsArr(), getOpenItems()[pick])),
            timeline);
}

// Called with the picks so far. While there is no winner, groups that lack one item pulse: with
// three needed, those of two. Once there is one, the full group grows and the others turn pale.
float Scene::showEqualItems() {
    // The flight takes as long as getDelayForProceedToNextBonusStep() waits, so she is gone when
    // the next step starts.
    constexpr float flight = 2, above = 1.5f;
    const bool isOver = getPicks().getWinner();
    for (const auto& [name, picks] : getPicks().getGroups()) {
        const bool wins = picks.size() == EqualPicks::usuallyNeeded;
        if (isOver)
            runOnRewardValues(picks, wins ? "scale reward label" : "unselect reward label");
        else if (picks.size() + 1 == EqualPicks::usuallyNeeded)
            runOnRewardValues(picks, "pulse reward label");
    }
    if (!isOver)
        return 0;
    playSoundEffect("vuvozadaror_sfx_bonus_pickedAllDresses.wav");
    // One and a half times the height of the page takes her beyond its upper edge.
    if (Node* fairy = getFairyContainerNode())
        fairy->runAction(engine::MoveTo::create(
            flight, {fairy->getPositionX(), above * getGameplayLayer()->getContentSize().height}));
    return 0;
}

// ---- Gifts

void Scene::onNewStepStarted() {
    constexpr float untilOpen = 0.8f;
    Base::onNewStepStarted();
    // The gifts cannot be pressed until the partition has had 0.8 second to open.
    setMultiplierItemButtonsEnabled(false);
    hidePage(getMultiplierSelectionLayer()->getChildByTag(tag::summary));
    CCBUtils::runTimeline(getMultiplierSelectionLayer()->getChildByTag(tag::partition), "show partition");
    playSoundEffect("vuvozadaror_sfx_bonus_transition.wav");
    scheduleOnce(&Scene::activateMultiplierSelectionBtns, untilOpen);
}

// The chosen gift returns the time until the others are opened, and these return the time until
// the summary.
float Scene::openMultiplier(MenuItem* item, const GameLottery* option, bool isChosen) {
    constexpr float untilOthers = 1.5f, untilSummary = 2.5f;
    constexpr std::uint8_t paleOpacity = 150;
    const std::size_t place = placeOf(getMultiplierItemButtonsArr(), item);
    if (isChosen) {
        isMultiplied = true;
        playSoundEffect("vuvozadaror_sfx_bonus_pickedMultiplier.wav");
        CCBUtils::runTimeline(findOne(getMultiplierSelectionLayer(), tag::gifts, place),
                              "show multiplier selection animation");
    }
    if (Node* result = findOne(getMultiplierSelectionLayer(), tag::results, place)) {
        auto* label = engine::cast<engine::Label>(result->getChildByTag(1));
        // The cast cuts off a fraction, so a value of 2.5 would read X2.
        setText(label, String::createWithFormat("X%d", static_cast<int>(option->getRewardValue())));
        // The values that the player did not get are paler, at 150 of 255.
        if (label && !isChosen)
            label->setOpacity(paleOpacity);
        CCBUtils::runTimeline(result, "show multiplier result");
    }
    return isChosen ? untilOthers : untilSummary;
}

String* Scene::getWinValueFormatForMultiplierPage(double value) {
    return String::createWithFormat("X %s", StringUtils::formatRewardValue(value)->getCString());
}

void Scene::showMultiplierSummaryAnimation() {
    constexpr float counting = 2.6f;
    const Node* page = getMultiplierSelectionLayer();
    Node* summary = page->getChildByTag(tag::summary);
    // The summary lies on the same page as the gifts, so they have to go first.
    for (const int hidden : {tag::gifts, tag::results})
        hidePage(page->getChildByTag(hidden));
    hidePage(getMultiplierItemsMenu());
    showPage(summary);
    const auto dresses = findAll(summary, tag::summaryDresses);
    // The game is over with the item that completes a group, so the last colour is also the
    // winning one.
    for (std::size_t color = 0; color < dresses.size(); ++color)
        dresses[color]->setVisible(static_cast<int>(color) == colorIndex);
    // With a win of 500 and a multiplier of 3 it counts from 0 to 1500. It ends after 2.6 seconds,
    // well within the 5.5 before the next page.
    countUp(summary ? summary->getChildByTag(tag::summaryWin) : nullptr, 0, getWinValue() * getSelectedMultiplier(),
            counting, this, &Scene::getWinValueFormatForMultiplierPage);
    CCBUtils::runTimeline(summary, "show multiplier summary animation");
    CCBUtils::runTimeline(page->getChildByTag(tag::partition), "hide partition");
    playSoundEffect("vuvozadaror_sfx_bonus_transition.wav");
    playSoundEffect("vuvozadaror_sfx_bonus_finalWin.wav");
}

void Scene::showCongratulationsPage() {
    constexpr float untilSummary = 5.5f;
    // Reads and clears the flag in one step. Without a gift there is nothing to multiply, and the
    // last page comes at once.
    if (!std::exchange(isMultiplied, false))
        return showSummary(0);
    showMultiplierSummaryAnimation();
    scheduleOnce(&Scene::showSummary, untilSummary);
}

void Scene::showSummary(float) {
    constexpr float half = 0.5f, growth = 1.3f, counting = 2;
    // The base is named because our own override would lead back to this method.
    Base::showCongratulationsPage();
    countSummaryUp(counting);
    if (Node* label = getCongratulationsWinLabel()) {
        const float scale = label->getParent()->getScale();
        // Two beats of one second each last as long as the counting. They start from the scale in
        // the layout: 0.8 grows to 1.04 and returns.
        label->getParent()->runAction(
            engine::Repeat::create(engine::Sequence::create({engine::ScaleTo::create(half, scale * growth),
                                                             engine::ScaleTo::create(half, scale)}),
                                   2));
    }
}
