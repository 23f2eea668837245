/*
 * Drives the three pieces of the counter: the icon with its number and progress timeline, the
 * panel opened by a tap and the panel that appears by itself. Abstract handles showing, hiding and
 * passing taps to the delegate, Panel adds the labels and progress bar, and the concrete classes
 * add their timing. Campaign progress is read afresh at each update. InfoAuto runs in a cycle:
 * startShowing waits, show presents the first unit, the units change in turn, and running past the
 * last one hides the panel and starts the wait again.
 */
#include "Classes/Features/Campaigns/CampaignCounterLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/AnimationManager.h"

using engine::Array;
using engine::Node;
using engine::String;
using GoalDisplay = CampaignDataManager_GoalDisplayType;

namespace CampaignCounterIcon::LayerController {

static void runTimeline(Node* node, const char* name) {
    CCBUtils::runTimeline(node, String::create(name), false);
}

static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// ---- All layers

bool Abstract::init(Delegate* newDelegate) {
    delegate = newDelegate;
    if (auto* campaign = CampaignUtils::getCounterCampaignController())
        campaign->addListener(this);
    // The ID is taken once, here; getChallenge later treats a negative one, like a missing
    // controller, as no challenge.
    if (auto* challenges = locator()->getControllers()->getChallengesDataController())
        counterChallengeId = challenges->getCounterChallengeID();
    return true;
}

void Abstract::createGUI() {
    constexpr int beforeTheGame = -2000;
    auto* menu = getClickableAreaMenu();
    if (!menu)
        return;
    menu->setTouchPriority(beforeTheGame);
    for (auto* item : menu->getChildren()->all<engine::MenuItem>())
        item->setTarget(this, &Abstract::onClickableAreaClick);
}

void Abstract::onClickableAreaClick(engine::Object*) {
    if (delegate)
        delegate->onLayerControllerClick(this);
}

CampaignDataCache* Abstract::getCampaignDataCache() {
    return CampaignUtils::getCounterDataCache();
}

// Reached means that nothing remains of the current goal; without campaign data it counts as not
// reached.
bool Abstract::isGoalReached() {
    const auto* progress = getCampaignDataCache();
    return progress && progress->getCurrentGoalRemainRatio() == 0;
}

Challenges::Model::ChallengeProfile* Abstract::getChallenge() const {
    auto* challenges = locator()->getControllers()->getChallengesDataController();
    return challenges && counterChallengeId >= 0 ? challenges->getChallenge(counterChallengeId) : nullptr;
}

bool Abstract::lazyShouldShowTimer() const {
    const auto* timer = CampaignUtils::getCounterTimer();
    return timer && timer->isTicking();
}

// Refuses when there is no root node, when the layer is already shown, or when the campaign's data
// is missing or says it is passed. Callers may therefore repeat it: Icon does so on its updates
// without replaying the Show timeline.
bool Abstract::show() {
    const auto* progress = getCampaignDataCache();
    if (!getRootNode() || isShown() || !progress || progress->isCampaignPassed())
        return false;
    setShown(true);
    if (auto* campaign = CampaignUtils::getCounterCampaignController())
        campaign->addListener(this);  // it may be another one than before
    CCBUtils::runTimelineWithCallback(getRootNode(), String::create("Show"), this, &Abstract::onShownTimelineFinished);
    return true;
}

bool Abstract::hide() {
    if (!getRootNode() || !isShown())
        return false;
    setShown(false);
    CCBUtils::runTimelineWithCallback(getRootNode(), String::create("Hide"), nullptr, nullptr);
    return true;
}

void Abstract::onShownTimelineFinished() {
    // Drops the callback so that the end of a later timeline on this manager doesn't count as
    // another finished show, which would start the panels' timers again.
    if (auto* manager = CCBUtils::getAnimationManagerFromNode(getRootNode()))
        manager->setCompletionCallback(nullptr, nullptr);
}

void Abstract::onControllableEntered() {
    if (auto* campaign = CampaignUtils::getCounterCampaignController(); campaign && campaign->isCampaignAvailable())
        reloadAnimations();
}

// Replays the default timeline of each child node that the configuration lists by tag path. Paths
// that lead to no node, or to one without an animation manager, are passed over. Info and InfoAuto
// extend this to put themselves away as well.
void Abstract::reloadAnimations() {
    const auto* paths = getConfiguration()->getTagPathsArray(nullptr, "CoLaunchedCCBsTagPaths");
    if (!paths)
        return;
    for (const auto* path : paths->all<Array>()) {
        auto* node = NodeUtils::getChildByTagPath(getRootNode(), path);
        auto* manager = node ? CCBUtils::getAnimationManagerFromNode(node) : nullptr;
        if (!manager)
            continue;
        manager->setRootNode(node);
        runTimeline(node, "Default Timeline");
    }
}

// ---- The icon

String* Icon::getProgressTimelineName() const {
    return getConfiguration()->getString(nullptr, "TimelineNames", "ProgressTimelineName");
}

void Icon::createGUI() {
    Abstract::createGUI();
    // The label's own size is kept as the base, because updateCounter overwrites it and would
    // otherwise shrink an already shrunken value.
    if (const auto* label = getSpinsCounterLabel())
        fontSize = label->getFontSize();
}

void Icon::updateGUI() {
    const auto* progress = getCampaignDataCache();
    if (!progress)
        return;
    updateCounter(progress);
    if (!updateIndicator(progress))
        return;
    show();
    reloadAnimations();
}

static std::string shortDisplayValue(const CampaignDataCache* progress) {
    switch (progress->getGoalDisplayPercentage()) {
        case GoalDisplay::Count:
        case GoalDisplay::Remain:
            return std::to_string(progress->getActionsCountToReachGoal());
        case GoalDisplay::Percentage:
            return engine::format("%.0f%%", static_cast<double>(progress->getCurrentGoalProgressInPercentage()));
        default:
            return {};
    }
}

void Icon::updateCounter(const CampaignDataCache* progress) {
    constexpr std::size_t fitting = 3;  // characters
    auto* label = getSpinsCounterLabel();
    if (!label)
        return;
    const std::string text = shortDisplayValue(progress);
    // Text over three characters shrinks in proportion: "100%" has four, so a base size of 24
    // becomes 24 * 3 / 4 = 18. Shorter text gets the base size back.
    if (fontSize > 0)
        label->setFontSize(text.size() > fitting ? fontSize * fitting / static_cast<float>(text.size()) : fontSize);
    label->setString(text.c_str());
    label->setVisible(!isGoalReached());
}

// The configured value has the form name@length. The timeline jumps to the remaining share of that
// length, so "Progress@2" with a quarter of the goal left goes to 0.25 * 2 = 0.5. No value means
// nothing to move and counts as success; a malformed one returns false, and updateGUI then stops
// before showing the icon.
bool Icon::updateIndicator(const CampaignDataCache* progress) {
    const auto* description = getProgressTimelineName();
    if (!description)
        return true;
    const auto* parts = StringUtils::splitString(description, String::create("@"));
    if (parts->count() != 2) {
        REPORT_ASSERTION("ProgressTimelineName must have exactly one '@' symbol");
        return false;
    }
    const float length = StringUtils::getFloat(parts->objectAtIndex(1), 1);
    if (auto* indicator = getProgressIndicatorCCB())
        CCBUtils::jumpTimeline(indicator, parts->at<String>(0), progress->getCurrentGoalRemainRatio() * length, false,
                               true);
    return true;
}

void Icon::reloadAnimations() {
    Abstract::reloadAnimations();
    if (auto* goal = getGoalAnimationCCB())
        runTimeline(goal, isGoalReached() ? "Animation Timeline" : "Default Timeline");
}

// ---- Both panels

bool Panel::isUppercasedString_Name() const {
    return getConfiguration()->getBool(false, "Constants", "IsUppercasedString_Name");
}

bool Panel::supportDays() const {
    return getConfiguration()->getBool(false, "Constants", "SupportDays");
}

void Panel::createGUI() {
    Abstract::createGUI();
    const auto* counter = CampaignUtils::getActiveCounter();
    const auto* completion = counter ? counter->getCompletionText() : nullptr;
    if (auto* label = getGoalAchievedLabel())
        label->setString(completion ? completion->getCString() : "");
    // Without both the bar's node and its model sprite no bar is made here, and updateGUI falls
    // back to the count.
    if (!getProgressBarNode() || !getProgressBarModelSprite())
        return;
    progressBar = NodeUtils::convertSpriteToProgressTimer(getProgressBarModelSprite());
    progressBar->setType(engine::ProgressTimer::Type::Bar);
    // Anchored at the left edge and changing in width only, so the bar fills from left to right.
    progressBar->setMidpoint({0, 0.5f});
    progressBar->setBarChangeRate({1, 0});
    progressBar->setPercentage(0);
}

void Panel::updateCampaignName() {
    const auto* progress = getCampaignDataCache();
    const auto* name = progress ? progress->getCampaignName() : nullptr;
    if (name && isUppercasedString_Name())
        name = StringUtils::uppercaseString(name);
    if (auto* label = getCampaignNameLabel())
        label->setString(name ? name->getCString() : "");
}

void Panel::updateGUI() {
    const auto* progress = getCampaignDataCache();
    if (!progress)
        return;
    const bool isReached = isGoalReached();
    const GoalDisplay display = progress->getGoalDisplayPercentage();
    // The bar, the count and the goal-reached text exclude each other. A percentage goal without a
    // bar shows the count instead.
    const bool hasBar = display == GoalDisplay::Percentage && !isReached && progressBar;
    setVisible(getProgressBarNode(), hasBar);
    setVisible(getSpinsLeftLabelNode(), !hasBar && !isReached);
    setVisible(getGoalAchievedLabel(), isReached);
    if (hasBar)
        updateProgressBar();
    else
        updateSpinsLeftLabel(display == GoalDisplay::None ? 0 : progress->getActionsCountToReachGoal());
}

// Relies on updateGUI having checked the campaign data and progressBar; neither is tested again
// here.
void Panel::updateProgressBar() {
    const float percent = getCampaignDataCache()->getCurrentGoalProgressInPercentage();
    progressBar->setPercentage(percent);
    const char* format = locator()->getLocalizer()->getCString((getTextsPrefix() + "ProgressFormat").c_str());
    if (auto* label = getProgressBarLabel())
        label->setString(engine::formatText(format ? format : "%.0f%%", static_cast<double>(percent)).c_str());
}

/// Leaves the label alone where there is no such text.
template <class Value>
static void fill(engine::Label* label, const std::string& key, const Value& value) {
    const char* format = locator()->getLocalizer()->getCString(key.c_str());
    if (label && format)
        label->setString(engine::formatText(format, value).c_str());
}

void Panel::updateSpinsLeftLabel(int count) {
    fill(getSpinsLeftValLabel(), getTextsPrefix() + "SpinsLeftValFormat", count);
    fill(getSpinsLeftStrLabel(), getTextsPrefix() + (count == 1 ? "SpinsLeftStr_1" : "SpinsLeftStr"), count);
}

void Panel::updateTimerLabel(long long seconds) {
    const char* format = locator()->getLocalizer()->getCString("CampaignStatus_Info_TimerFormat");
    // The label is rewritten only when the second changes. shownSeconds is set after these checks,
    // so a value that came before the label existed can still be shown by a later call.
    if (seconds == shownSeconds || !format || !getTimerLabel())
        return;
    shownSeconds = seconds;
    const auto* time = supportDays() ? StringUtils::timeIncludingFullDaysStringFromSeconds(seconds)
                                     : StringUtils::timeStringFromSeconds(seconds);
    getTimerLabel()->setString(engine::formatText(format, time->getCString()).c_str());
}

/// In seconds.
static float counterTime(long long (*milliseconds)(const CampaignCounter*), float missing) {
    // The counter's value is in milliseconds, so 3000 gives 3, while missing is already in
    // seconds.
    const auto* counter = CampaignUtils::getActiveCounter();
    return counter ? static_cast<float>(milliseconds(counter)) * 0.001f : missing;
}

// ---- The panel of the icon

float Info::getShowingDuration() const {
    return counterTime([](const CampaignCounter* counter) { return counter->getLargeTickerDisplayMS(); }, 3);
}

void Info::updateGUI() {
    updateCampaignName();
    Panel::updateGUI();
    setVisible(getTimerLabelNode(), shouldShowTimer());
}

void Info::deleteGUI() {
    hiding.unschedule();
    Panel::deleteGUI();
}

bool Info::hide() {
    // A timer left over from this showing could otherwise run out during the next one.
    hiding.unschedule();
    return Panel::hide();
}

void Info::onShownTimelineFinished() {
    Panel::onShownTimelineFinished();
    // The display time counts from the end of the Show timeline, not from the tap.
    hiding.scheduleOnce(getShowingDuration());
}

void Info::reloadAnimations() {
    Panel::reloadAnimations();
    hide();
}

// ---- The panel that comes by itself

float InfoAuto::getShowingDelay() const {
    return counterTime([](const CampaignCounter* counter) { return counter->getAutoTickerShowIntervalMS(); }, 15);
}

float InfoAuto::getUnitShowingDelay() const {
    return counterTime([](const CampaignCounter* counter) { return counter->getAutoTickerUnitDisplayMS(); }, 2);
}

void InfoAuto::createGUI() {
    Panel::createGUI();
    // Set here because this panel's updateGUI, unlike Info's, leaves the name alone.
    updateCampaignName();
    startShowing();
}

void InfoAuto::updateGUI() {
    Panel::updateGUI();
    updateGoalIndicator();
}

// With 2 of 5 goals ended, the label reads 2/5 and the first two marks are visible. The marks
// follow the number of ended goals, not which ones they are.
void InfoAuto::updateGoalIndicator() {
    const auto* challenge = getChallenge();
    const auto* all = challenge ? challenge->getChallengeGoals() : nullptr;
    if (!all || !getGoalIndicatiorNode())
        return;
    const auto goals = all->all<Challenges::Model::ChallengeGoal>();
    const auto ended = std::count_if(goals.begin(), goals.end(), [](const auto* goal) { return goal->isEnded(); });
    if (auto* label = getGoalIndicatiorLabel())
        label->setString(engine::format("%d/%ld", static_cast<int>(ended), static_cast<long>(goals.size())).c_str());
    if (!getGoalsCompletedNode())
        return;
    int index = 0;
    for (auto* mark : getGoalsCompletedNode()->getChildren()->all<Node>())
        mark->setVisible(index++ < ended);
}

void InfoAuto::deleteGUI() {
    // The timers are stopped directly rather than through hide(), which would schedule another
    // show.
    unitSwitch.unschedule();
    delayedShow.unschedule();
    Panel::deleteGUI();
}

void InfoAuto::startShowing() {
    if (TopSceneLayerUtils::isBonusScene())
        return;
    // Restarts a wait that is already running, so repeated calls put the panel off instead of
    // adding shows.
    delayedShow.unschedule();
    delayedShow.scheduleOnce(getShowingDelay());
}

void InfoAuto::stopShowing() {
    // hide() schedules the next show, so it must come before the unschedule; the other way round
    // the panel would come back by itself.
    hide();
    delayedShow.unschedule();
}

void InfoAuto::scheduledShow(float) {
    delayedShow.markUnscheduled();
    if (getShownSeconds() >= 1)  // a counter without an end never comes by itself
        show();
}

bool InfoAuto::show() {
    if (!Panel::show())
        return false;
    setUnitVisible(ContentUnitType::First);
    return true;
}

// Begins the next wait even if the panel was not shown, in which case the result is false.
bool InfoAuto::hide() {
    unitSwitch.unschedule();
    delayedShow.unschedule();
    delayedShow.scheduleOnce(getShowingDelay());
    return Panel::hide();
}

void InfoAuto::onShownTimelineFinished() {
    Panel::onShownTimelineFinished();
    updateGUI();
    // The interval is passed as the first delay too, so the first unit stays as long as the
    // others, counted from the end of the Show timeline.
    unitSwitch.schedule(getUnitShowingDelay(), engine::Scheduler::forever, getUnitShowingDelay());
}

void InfoAuto::reloadAnimations() {
    Panel::reloadAnimations();
    stopShowing();
    startShowing();
}

// Shows one unit and hides its siblings; an index past the last ends the showing. With three
// units, 0 to 2 can be shown and 3 calls hide(), which stops the unit timer and begins the next
// wait. visibleUnit then stays at 3, so the next show can select the first unit again.
void InfoAuto::setUnitVisible(ContentUnitType unit) {
    if (unit == visibleUnit || !getUnitsNode())
        return;
    // Set before the skip below, because switchToNextUnit counts on from this value; set later, a
    // skipped timer would lead back to itself without end.
    visibleUnit = unit;
    if (unit == ContentUnitType::Timer && !shouldShowTimer())
        return switchToNextUnit();
    const auto units = getUnitsNode()->getChildren()->all<Node>();
    const auto index = static_cast<std::size_t>(std::max(static_cast<int>(unit), 0));
    if (index >= units.size()) {
        hide();
        return;
    }
    for (auto* one : units)
        one->setVisible(one == units[index]);
}

void InfoAuto::switchToNextUnit() {
    setUnitVisible(static_cast<ContentUnitType>(static_cast<int>(visibleUnit) + 1));
}

}  // namespace CampaignCounterIcon::LayerController
