/*
 * Shows the jackpots of the opened game's zone on nodes of a layout that the game's configuration
 * names. createGUI loads the layout; updateGUI adds the views that are still missing and refreshes
 * names, prize pools and visibility. Views are tied to jackpots by key, and the jackpot itself is
 * asked from the manager each time, so it may be null. While on stage, the layer hears of changes
 * to the total bet and marks which jackpots it suits. A press on an info button opens a tooltip
 * that explains the bet and closes by itself.
 */
#include "Classes/Features/Jackpots/JackpotLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotView.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Controls/Menu.h"

using engine::Array;
using engine::Dictionary;
using engine::Node;
using engine::String;

JackpotLayer::JackpotLayer() = default;
JackpotLayer::~JackpotLayer() = default;

QuellarGameConfiguration* JackpotLayer::getConfiguration() const {
    return gameController ? gameController->getGameConfiguration() : nullptr;
}

Array* JackpotLayer::getAtlasDescriptorTags() const {
    return Array::create({String::create("jackpot")});
}

// ---- The GUI

void JackpotLayer::createGUI() {
    const auto* configuration = getConfiguration();
    // Without a configuration there is no layout; getJackpotViewNode then returns null and no
    // views are made.
    if (!configuration)
        return;
    layout = CCBLayer::create(configuration->getCString("", "Game", "Jackpot", "InterfaceFileName"),
                              configuration->getArray(nullptr, "Game", "Jackpot", "AtlasDescriptorTags"), false);
    addChild(layout);
}

Node* JackpotLayer::getJackpotViewNode(int index) const {
    // The view nodes are numbered from 100 under the content node: index 2 has tag 102.
    constexpr int contentTag = 1, firstViewTag = 100;
    const auto* content = layout ? layout->getCCBLayerChildByTag(contentTag) : nullptr;
    return content ? content->getChildByTag(firstViewTag + index) : nullptr;
}

/// A jackpot can become known later than its game is opened.
void JackpotLayer::createMissingViews() {
    constexpr int menuPriority = -1000;
    const auto* configuration = getConfiguration();
    // A configuration implies a game controller, which is why the controller isn't checked again
    // here.
    const auto* zone = configuration ? gameController->getGameZone() : nullptr;
    const auto* keys = zone && zone->getZoneData() ? zone->getZoneData()->getJackpots() : nullptr;
    const auto* looks = configuration ? configuration->getArray(nullptr, "Game", "Jackpot", "JackpotsViews") : nullptr;
    // Key, look and node belong together by index. With 3 keys and 2 looks, just the first two
    // jackpots get a view.
    const std::size_t count = keys && looks ? std::min(keys->count(), looks->count()) : 0;
    for (std::size_t i = 0; i < count; ++i) {
        auto* key = keys->at<String>(i);
        if (!key)
            return;
        auto* node = getJackpotViewNode(static_cast<int>(i));
        // updateGUI calls this each time, so views from earlier calls must be skipped. Views are
        // stored in the order they were made, which can differ from the order of keys; hence the
        // search by key.
        const bool isShown = std::any_of(jackpotViews.begin(), jackpotViews.end(),
                                         [&](const JackpotView* view) { return view->getJackpotKey()->isEqual(key); });
        // A jackpot that the manager doesn't know yet is left out and gets its chance at the next
        // updateGUI.
        if (isShown || !node || !locator()->getJackpotManager()->getJackpot(key))
            continue;
        const StrongPointer<JackpotView> view = engine::autoreleased(new JackpotView(node, key));
        jackpotViews.push_back(view);
        if (auto* button = view->getInfoMenuButton()) {
            button->setTarget(this, &JackpotLayer::onClickJackpotButton);
            if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
                menu->setTouchPriority(menuPriority);
        }
        if (const auto* look = looks->at<Dictionary>(i))
            dress(*view, look);
    }
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void JackpotLayer::dress(const JackpotView& view, const Dictionary* look) const {
    const std::string device = locator()->getDeviceTypeRulePolicy()->isTablet() ? "Tablet" : "Phone";
    // The device's own entry goes first: on a tablet "JackpotTabletType" beats "JackpotType". A
    // missing entry or 0 falls back to the common one, and when that is missing too the result is
    // 0, which means green and a middle arrow.
    const auto getType = [&](const std::string& name) {
        const int own = StringUtils::getInt(look->objectForKey(name + device + "Type"), 0);
        return own != 0 ? own : StringUtils::getInt(look->objectForKey(name + "Type"), 0);
    };
    const int type = getType("Jackpot"), tooltip = getType("JackpotTooltip");
    const std::string color = type == 1 ? "purple" : type == 2 ? "red" : "green";
    const std::string arrow = tooltip == 2 ? "left" : tooltip == 3 ? "right" : "mid";
    const auto show = [](engine::Sprite* sprite, const std::string& frame) {
        if (sprite)
            sprite->setDisplayFrameName(("jackpot/" + frame + ".png").c_str());
    };
    show(view.getInfoBackground(), color + "_off");
    show(view.getInfoBackgroundSelected(), color + "_on");
    // Type 1 with tooltip type 2 gives "jackpot/tt_purple_left.png".
    show(view.getTooltipBackground(), "tt_" + color + "_" + arrow);
    if (auto* title = view.getInfoJackpotTitleSprite()) {
        // The common entry is the default for the device's own; with neither the title is hidden.
        const bool usually = StringUtils::getBool(look->objectForKey("JackpotTitleVisible"), false);
        title->setVisible(StringUtils::getBool(look->objectForKey("JackpotTitle" + device + "Visible"), usually));
    }
}

void JackpotLayer::updateGUI() {
    // Comes first, so that new views are filled in the same pass.
    createMissingViews();
    for (const JackpotView* view : jackpotViews) {
        const auto* jackpot = locator()->getJackpotManager()->getJackpot(view->getJackpotKey());
        // The view keeps what it showed last.
        if (!jackpot)
            continue;
        if (view->getInfoLayer())
            view->getInfoLayer()->setVisible(jackpot->getVizualize());
        if (view->getInfoJackpotNameLabel() && jackpot->getName())
            view->getInfoJackpotNameLabel()->setString(jackpot->getName()->getText());
        if (auto* label = view->getInfoPrizePoolLabel()) {
            // The label counts from the start value up to the payout during one polling interval:
            // from 940 to 1000 it adds 60. By then new figures can be expected.
            const double start = JackpotManager::startPayoutValue(jackpot);
            // Otherwise the count from the previous update would go on writing to the same label.
            label->stopAllActions();
            label->runAction(IncreaseNumberBy::create(static_cast<double>(jackpot->getPayout()) - start,
                                                      JackpotManager::getPollingInterval(), start, this,
                                                      &JackpotLayer::payoutLabelFormat));
        }
    }
    // New views and changed bet limits need their state worked out even though the bet is the
    // same.
    updateDimmed();
}

String* JackpotLayer::payoutLabelFormat(double value) {
    return StringUtils::formatAmount(value, {.maxLength = 12});
}

void JackpotLayer::deleteGUI() {
    // The views belong to nodes of the layout, so they are dropped before it goes.
    jackpotViews.clear();
    activeTooltips.clear();
    if (layout)
        layout->removeFromParent();
    // Makes getJackpotViewNode return null until createGUI has loaded a layout again.
    layout = nullptr;
}

// ---- On and off the stage

void JackpotLayer::onEnter() {
    BaseLayer::onEnter();
    locator()->getJackpotManager()->addObserver(this);
    GameEventsDispatcher::sharedInstance()->addCallbackForEvent(
        DELEGATE(this, handleGameEvent), QuellarGameEventManager::sharedManager()->TOTAL_BET_UPDATED);
}

void JackpotLayer::onExit() {
    // Undoes onEnter. Without it the manager and the dispatcher would go on calling a layer that
    // has left the stage.
    locator()->getJackpotManager()->removeObserver(this);
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, handleGameEvent));
    BaseLayer::onExit();
}

void JackpotLayer::handleGameEvent(const GameEvent* event) {
    if (event == QuellarGameEventManager::sharedManager()->TOTAL_BET_UPDATED)
        updateDimmed();
}

// ---- The bet

bool JackpotLayer::isSuitableForBet(const Jackpot* jackpot) const {
    const auto* engine = gameController ? gameController->getGameplayEngine() : nullptr;
    if (!engine || !jackpot)
        return false;
    const double bet = engine->getTotalBet();
    return bet >= static_cast<double>(jackpot->getMinBet()) &&
           (jackpot->getMaxBet() == 0 || bet <= static_cast<double>(jackpot->getMaxBet()));
}

void JackpotLayer::updateDimmed() {
    for (JackpotView* view : jackpotViews) {
        const bool isSuitable = isSuitableForBet(locator()->getJackpotManager()->getJackpot(view->getJackpotKey()));
        // The timeline runs on a change alone; otherwise each update would start it anew.
        if (isSuitable == view->isSelectedJackpot())
            continue;
        view->setSelectedJackpot(isSuitable);
        CCBUtils::runTimeline(view->getInfoLayer(), String::create(isSuitable ? "DimmedOn" : "DimmedOff"), false);
    }
}

void JackpotLayer::onClickJackpotButton(engine::Object* sender) {
    for (JackpotView* view : jackpotViews)
        if (view->getInfoMenuButton() == sender)
            return showTooltip(view);
}

void JackpotLayer::showTooltip(JackpotView* view) {
    constexpr float seconds = 2;
    const auto* jackpot = locator()->getJackpotManager()->getJackpot(view->getJackpotKey());
    const auto* engine = gameController ? gameController->getGameplayEngine() : nullptr;
    // A press while the tooltip is open is ignored, so each tooltip has one entry in the list and
    // one hideTooltip to come.
    if (!jackpot || !engine || std::find(activeTooltips.begin(), activeTooltips.end(), view) != activeTooltips.end())
        return;
    if (auto* label = view->getTooltipText()) {
        const auto* texts = locator()->getLocalizer();
        const std::string name = textOf(jackpot->getName());
        const double minimum = static_cast<double>(jackpot->getMinBet());
        // With limits 100 and 200, a bet of 50 is too low, 150 is active and 300 is too high. The
        // low case goes first because isSuitableForBet doesn't tell which limit was missed.
        if (engine->getTotalBet() < minimum)
            label->setString(texts->format("Jackpot_Tooltip_bet_low", payoutLabelFormat(minimum)->getText(), name));
        else if (isSuitableForBet(jackpot))
            label->setString(texts->format("Jackpot_Tooltip_bet_active", name));
        else
            label->setString(texts->format("Jackpot_Tooltip_bet_high"));
    }
    CCBUtils::runTimeline(view->getTooltipLayer(), String::create("show"), false);
    activeTooltips.emplace_back(view);
    // Runs on the layer, not on the view, so several tooltips can wait side by side.
    runAction(engine::Sequence::create(
        {engine::DelayTime::create(seconds), engine::CallFunction::create(this, &JackpotLayer::hideTooltip)}));
}

void JackpotLayer::hideTooltip() {
    // deleteGUI may have emptied the list while the delay was running.
    if (activeTooltips.empty())
        return;
    // Each tooltip stays equally long, so the one due is the oldest, at the front: opened at 0 and
    // 1 seconds, they close at 2 and 3.
    CCBUtils::runTimeline(activeTooltips.front()->getTooltipLayer(), String::create("hide"), false);
    activeTooltips.erase(activeTooltips.begin());
}
