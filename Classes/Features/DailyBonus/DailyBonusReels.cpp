// What moves in the popup of the daily bonus: the reels and the show of what they have won, the days and the pay table.

#include <algorithm>
#include <array>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Nodes/ParticleSystem.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::Ease;
using engine::Label;
using engine::Node;
using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Size;
using engine::Sprite;
using engine::String;
using Popup = DailyBonusPopupLayer;

namespace {

// The order is that of the server's lottery options: the index of the winner picks the name here.
// Each name is also a picture's file name in daily_bonus/Icons, so a new or moved entry has to
// agree with both.
constexpr std::array symbols{"Diamond", "Seven", "Dice", "Cherry", "Dollar", "Bar", "TripleSeven"};

int random(int limit) {
    // From 0 up to limit - 1, so 3 gives 0, 1 or 2. A limit of zero or less counts as 1 and gives
    // 0, which avoids a division by zero for an area without a size.
    return static_cast<int>(engine::arc4random() % static_cast<unsigned>(std::max(limit, 1)));
}

void play(const char* sound) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

void run(Node* layout, const char* timeline) {
    // A missing node is passed over, so callers can hand in the result of getDayNode or a layout
    // getter unchecked.
    if (layout)
        CCBUtils::runTimeline(layout, String::create(timeline), false);
}

void pulse(Node* node, float factor, float rate) {
    constexpr float seconds = 0.5f;
    // The present scale is the one to return to: from 0.5 with a factor of 1.2 the node grows to
    // 0.6 and shrinks back, half a second each way. A second call in the middle of a pulse would
    // take the half-grown size for the resting one. The node must not be null.
    const float scale = node->getScale();
    node->runAction(Repeat::create(
        Sequence::create({Ease::create(ScaleTo::create(seconds, scale * factor), engine::easing::out, rate),
                          Ease::create(ScaleTo::create(seconds, scale), engine::easing::in, rate)})));
}

}  // namespace

const char* Popup::getItemNameForIndex(int index) {
    // The -1 that getWinningLotteryIndex gives for no winner ends here as null.
    return index >= 0 && index < static_cast<int>(symbols.size()) ? symbols[index] : nullptr;
}

// ---- The reels

void Popup::createSlotMachine() {
    constexpr int reels = 3;
    constexpr float heightFactor = 1.4f;  // the rows above and below are seen in part
    auto* window = getSlotMachinePlaceholder();
    auto* clipper = BaseLayer::create();
    if (window) {
        window->addChild(clipper);
        // The clipper is as large as the slot machine node but is centred on the placeholder, so
        // the two sizes may differ.
        clipper->setContentSize(getSlotMachineNode()->getContentSize());
        clipper->setPosition(window->getContentSize().width / 2, window->getContentSize().height / 2);
    } else {
        // The machine is created even so, because the code of the spin calls slotMachineLayer
        // without asking whether it exists. Its size is then zero.
        addChild(clipper);  // without a place, and unseen
    }
    clipper->setAnchorPoint(0.5f, 0.5f);
    clipper->setIgnoreAnchorPointForPosition(false);
    clipper->setClipsToBounds(true);
    slotMachineCliperLayer = clipper;

    auto* machine = GeneralPurposeSlotMachineLayer::create(reels, this, this);
    const Size size = window ? window->getContentSize() : Size();
    // A placeholder 200 high gives a machine of 280. It stands on the clipper's lower edge, and
    // the clipper cuts off what rises above the window.
    machine->setContentSize(size.width, size.height * heightFactor);
    machine->setAnchorPoint(0.5f, 0);
    machine->setIgnoreAnchorPointForPosition(false);
    machine->setPosition(clipper->getContentSize().width / 2, 0);
    clipper->addChild(machine);
    slotMachineLayer = machine;
}

Size Popup::lazyIconSize() const {
    return getConfiguration()->getSize({}, "SlotMachine", "IconSize");
}

engine::Point Popup::slotMachineGetReelPositionOffset(Machine*, int) {
    // Half of a third of the clipper's height, downwards: 300 gives -50. Without a clipper the
    // reels are not moved.
    return {0, slotMachineCliperLayer ? slotMachineCliperLayer->getContentSize().height / -3 * 0.5f : 0};
}

Sprite* Popup::putSymbol(Node* cell, const char* name) const {
    auto* sprite = locator()->getResourceProvider()->createSprite("daily_bonus/Icons/" + std::string(name) + ".png");
    if (!sprite)
        return nullptr;
    // Scaled to the configured size, so pictures of different sizes fill their cells alike.
    sprite->setSizeScaled(getIconSize());
    sprite->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    cell->addChild(sprite);
    return sprite;
}

void Popup::slotMachinePrepareInterimContainerNode(SlotMachineLayer*, Node* node, int) {
    putSymbol(node, symbols[random(symbols.size())]);
}

void Popup::slotMachinePrepareFinalContainerNode(SlotMachineLayer* machine, Node* node, int reel, int row) {
    constexpr int middleRow = 1;
    // The second check also covers an empty list of names, when every cell of the middle row gets
    // a random symbol like its neighbours.
    if (row != middleRow || reel >= static_cast<int>(resultItemNames.size()))
        return slotMachinePrepareInterimContainerNode(machine, node, reel);
    // The icon is remembered for the pulse in runSlotMachineStopedAnimation; a symbol without a
    // picture leaves nothing to animate.
    if (auto* sprite = putSymbol(node, resultItemNames[reel].c_str()))
        winningIcons.emplace_back(sprite);
}

void Popup::slotMachineReelWillStartBouncing(SlotMachineLayer*, int) {
    play("DB_reel_stop.wav");
}

void Popup::slotMachineStopped(SlotMachineLayer*) {
    constexpr float pause = 0.2f;
    // A short rest between the last reel's stop and the show of the win.
    scheduleOnce(&Popup::runSlotMachineStopedAnimation, pause);
}

int Popup::getWinningLotteryIndex() const {
    if (!getLotteryOptions() || !getWinningLottery())
        return -1;
    const auto options = getLotteryOptions()->all<GameLottery>();
    const auto winner = std::find_if(options.begin(), options.end(), [&](const GameLottery* option) {
        // Compared by id, so the winner needn't be the same object as the one in the list.
        return option->getId() == getWinningLottery()->getId();
    });
    return winner == options.end() ? -1 : static_cast<int>(winner - options.begin());
}

void Popup::updateResultItemNames() {
    engine::log("updateResultItemNames");
    resultItemNames.clear();
    const auto* name = getWinningLottery() ? getWinningLottery()->getName() : nullptr;
    // An option with any other name, or with none, shows three of the same symbol: index 1 gives
    // Seven three times. If the index is -1 or beyond the symbols, the list stays empty and the
    // reels show random ones.
    if (!name || name->getText() != "Any") {
        if (const char* symbol = getItemNameForIndex(getWinningLotteryIndex()))
            resultItemNames.assign(3, symbol);
        return;
    }
    // "Any" must not look like a win of three equal symbols, so such a draw is thrown away. The
    // numbers 3, 3, 5 pass as Cherry, Cherry, Bar, while 3, 3, 3 is drawn again. Of the 343
    // possible draws 7 are refused, so the loop soon ends.
    std::array<int, 3> drawn{};
    do
        for (int& symbol : drawn)
            symbol = random(symbols.size());
    while (drawn[0] == drawn[1] && drawn[1] == drawn[2]);
    for (const int symbol : drawn)
        resultItemNames.emplace_back(symbols[symbol]);
}

// ---- What they have won

void Popup::runSlotMachineStopedAnimation(float) {
    constexpr double epicWin = 1000;
    // The icons are weak pointers, and one whose cell has been removed is passed over.
    for (auto& icon : winningIcons)
        if (icon)
            pulse(icon, 1.22f, 2);
    // Judged by the reward of the option itself: 999 is a regular win, 1000 an epic one with
    // falling coins and yellow sparkles.
    const bool epic = getWinningLottery() && getWinningLottery()->getRewardValue() >= epicWin;
    if (epic)
        runCoinFallAnimation();
    runReelForegroundAnimation(epic);
    if (!quickDismiss)
        stopMusic();
    play("DB_winning_line.wav");
    // Leads on to roundFinished. A player who is leaving waits 0.43 seconds for it instead of 2.5.
    scheduleOnce(&Popup::roundFinished, quickDismiss ? 0.43f : 2.5f);
}

/// Sparkles along the four edges of a reel's frame.
static void addSparkles(Node* frame, const std::string& color) {
    const Size size = frame->getContentSize();
    struct Edge {
        const char* direction;
        engine::Point anchor;
        float rotation;
        engine::Point position;
    };
    // For a frame of 100 by 300 the sparkles sit at (50, 0), (50, 300), (0, 150) and (100, 150).
    // The vertical ones are turned by 90 degrees to run along the sides.
    for (const auto& [direction, anchor, rotation, position] :
         {Edge{"horizontal", {0.5f, 0}, 0, {size.width / 2, 0}},
          Edge{"horizontal", {0.5f, 1}, 0, {size.width / 2, size.height}},
          Edge{"vertical", {0.5f, 1}, 90, {0, size.height / 2}},
          Edge{"vertical", {0.5f, 1}, 90, {size.width, size.height / 2}}}) {
        auto* sparkles = engine::ParticleSystem::createWithFile("daily_bonus_sparkles_" + std::string(direction) + "_" +
                                                                color + ".plist");
        // An edge whose file is missing is left out, and the others are still decorated.
        if (!sparkles)
            continue;
        sparkles->setAnchorPoint(anchor);
        sparkles->setRotation(rotation);
        sparkles->setPosition(position);
        frame->addChild(sparkles);
    }
}

void Popup::runReelForegroundAnimation(bool epic) {
    // The frames are the children of the node with this tag under the slot machine node, so the
    // layout has to keep the number.
    constexpr int framesTag = 2;
    const auto* frames = getSlotMachineNode() ? getSlotMachineNode()->getChildByTag(framesTag) : nullptr;
    if (!frames || !frames->getChildren())
        return;
    for (auto* frame : frames->getChildren()->all<Node>()) {
        run(frame, epic ? "Epic WIn Animation" : "Regular WIn Animation");
        addSparkles(frame, epic ? "yellow" : "purple");
    }
}

void Popup::runCoinFallAnimation() {
    constexpr int coins = 40;
    for (int i = 0; getCoinsFallLayer() && i < coins; ++i)
        if (!dropCoin(getCoinsFallLayer()))
            return;
}

/// False when there is no picture of a coin.
bool Popup::dropCoin(Node* area) {
    constexpr float size = 50, below = -50, slowest = 50;
    constexpr int slowestFrames = 10;
    // One draw from 0 to 19 sets both the frame rate, 10 to 29, and the speed of the fall, so a
    // coin that falls faster also spins through its frames faster.
    const int speed = random(20);
    const std::string options = "frames:11, frameRate:" + std::to_string(speed + slowestFrames) + " @coin_%02d.png";
    auto* coin = locator()->getResourceProvider()->createSpriteWithOptions(options, {size, size}, {size, size},
                                                                           ResourceProvider::repeatForever, -1);
    if (!coin)
        return false;
    const int width = static_cast<int>(area->getContentSize().width);
    const int height = static_cast<int>(area->getContentSize().height);
    // Coins start above the area, up to one more height away, and so come in one after another
    // instead of in a single row.
    const engine::Point start{static_cast<float>(random(width)), static_cast<float>(height + random(height))};
    // A coin that starts at 900 with a speed of 10 takes 900 / (50 + 10) = 15 seconds. It ends at
    // -50, its own height below the edge, and is out of sight when it removes itself.
    const float seconds = start.y / (slowest + static_cast<float>(speed));
    coin->setPosition(start);
    area->addChild(coin);
    coin->setRotation(static_cast<float>(random(360)));
    coin->setAnchorPoint(0.5f, 0.5f);
    coin->runAction(
        Sequence::create({engine::Spawn::create({engine::MoveTo::create(seconds, {start.x, below}),
                                                 engine::RotateTo::create(seconds, static_cast<float>(random(3600)))}),
                          engine::RemoveSelf::create()}));
    return true;
}

void Popup::runBackgroundAnimation() {
    if (getBackgroundAnimationNode() && getBackgroundAnimationNode()->getChildren())
        for (auto* layout : getBackgroundAnimationNode()->getChildren()->all<Node>())
            run(layout, "Animation Timeline");
}

// ---- The days

Node* Popup::getDayNode(int index) const {
    const auto* nodes = getDaysNode() ? getDaysNode()->getChildren() : nullptr;
    // The children's order in the layout is the order of the days, with index 0 for day 1.
    return nodes && index >= 0 && index < static_cast<int>(nodes->count()) ? nodes->at<Node>(index) : nullptr;
}

void Popup::labelDays() {
    const int count = getDaysNode() ? static_cast<int>(getDaysNode()->getChildrenCount()) : 0;
    // With five nodes and three configured days just the first three are labelled; days beyond the
    // nodes are not shown.
    for (int day = 0; day < std::min(count, static_cast<int>(days.size())); ++day)
        for (const int look : {16, 32}) {
            const Node* node = getDayNode(day)->getChildByTag(look);
            // The last node of the layout stands for all later days as well: with five nodes it
            // reads "DAY 5+".
            setText(engine::cast<Label>(NodeUtils::getChildByTagPath(node, 1, -1)),
                    "DAY " + std::to_string(day + 1) + (day == count - 1 ? "+" : ""));
            setText(engine::cast<Label>(NodeUtils::getChildByTagPath(node, 2, 1, -1)), "X" + std::to_string(days[day]));
        }
}

/// A light runs over all days once, and on to the present one.
void Popup::runInitialDaysAnimation() {
    constexpr float step = 0.1f;
    const int count = getDaysNode() ? static_cast<int>(getDaysNode()->getChildrenCount()) : 0;
    // With five days and an index of 2 there are seven steps: days 0 to 4, then 0 and 1. The light
    // thus arrives at day 2 just when daysInitialAnimationIsShown takes over, after 0.7 seconds.
    const int steps = count + getCurrentDayIndex();
    for (int i = 0; count > 0 && i < steps; ++i) {
        Node* day = getDayNode(i % count);
        // All steps are started at once on the parent node, and each waits for its own turn. The
        // next day lights up as the previous one goes back to its default look.
        getDaysNode()->runAction(
            Sequence::create({DelayTime::create(step * static_cast<float>(i)), CallClosure::create([day] {
                                  run(day, "Highlight Timeline");
                                  play("DB_day_blink.wav");
                              }),
                              DelayTime::create(step), CallClosure::create([day] { run(day, "Default Timeline"); })}));
    }
    // Scheduled even when the layout has no days, since the spin button is presented at the end of
    // this chain.
    scheduleOnce(&Popup::daysInitialAnimationIsShown, step * static_cast<float>(steps));
}

void Popup::daysInitialAnimationIsShown(float) {
    constexpr float pause = 0.5f;
    run(getDayNode(getCurrentDayIndex()), "Current Day Animation Timeline");
    play("DB_day_chosen.wav");
    scheduleOnce(&Popup::presentSpinButton, pause);
}

void Popup::presentSpinButton(float) {
    // runSlotMachine disables the button, so a player who has already spun isn't invited again.
    if (getSpinBtn() && getSpinBtn()->isEnabled())
        run(getSpinBtnCCB(), "Initial animation Timeline");
}

void Popup::markCurrentDay() {
    // The multiplier in the look with tag 32, the same node whose label labelDays has filled.
    if (Node* multiplier = NodeUtils::getChildByTagPath(getDayNode(getCurrentDayIndex()), 32, 2, -1))
        pulse(multiplier, 1.2f, 1.5f);
}

// ---- Why it is worth to come again

void Popup::configureMotivationLabel() {
    auto* place = getMotivationLabelPlaceholder();
    if (!place || !getMotivationLabelModel())
        return;
    // The layout's label is just a model: a copy of it moves inside a clipper as large as the
    // placeholder, so the text is cut off at both ends of its way.
    auto* label = NodeUtils::cloneLabel(getMotivationLabelModel());
    getMotivationLabelModel()->setVisible(false);
    auto* clipper = BaseLayer::create();
    clipper->setContentSize(place->getSizeScaled());
    clipper->setClipsToBounds(true);
    place->addChild(clipper);
    clipper->addChild(label);
    motivationLabel = label;
    motivationCliperLayer = clipper;
    // chooseMotivation reads the last day, so without days the copy keeps the model's text.
    if (!days.empty())
        label->setString(chooseMotivation());
}

std::string Popup::chooseMotivation() const {
    const auto* texts = locator()->getLocalizer();
    // At the top multiplier there is nothing higher to promise. With {2, 3, 4, 5, 6}, a player at
    // 6 gets the text for 6; one at 3 gets, by chance, either the next multiplier 4 or the 5 days
    // and the final 6. Zero means that no bonus is known and doesn't count as the top.
    if (getCurrentDayMultiplier() != 0 && getCurrentDayMultiplier() == days.back())
        return texts->format("DailyBonus_Motivation_2", getCurrentDayMultiplier());
    if (random(2) == 0)
        return texts->format("DailyBonus_Motivation_0", getNextDayMultiplier());
    return texts->format("DailyBonus_Motivation_1", static_cast<int>(days.size()), days.back());
}

void Popup::runMotivationLabelAnimation() {
    constexpr float way = 2, rest = 1.2f, rate = 1.5f;
    if (!motivationLabel)
        return;
    // Measured once for the whole loop, so the text has to be set before this runs.
    const float y = motivationLabel->getPositionY();
    const float width = motivationCliperLayer->getSizeScaled().width;
    const float length = motivationLabel->getContentSize().width;
    const auto moveTo = [=](float x, engine::easing::Curve curve) {
        return Ease::create(engine::MoveTo::create(way, {x, y}), curve, rate);
    };
    // The label's x is taken as its middle. With a window of 300 and a text of 100 it starts at
    // 350, just outside on the right, rests at 150 and leaves to -50. It is hidden while it is put
    // back to the start, so the jump isn't seen.
    motivationLabel->runAction(Repeat::create(Sequence::create(
        {SetVisible::create(false), engine::Place::create({width + length / 2, y}), SetVisible::create(true),
         moveTo(width / 2, engine::easing::out), DelayTime::create(rest), engine::Blink::create(0.5f, 2),
         DelayTime::create(rest), moveTo(-length / 2, engine::easing::in)})));
}

// ---- The pay table

void Popup::initPayTable() {
    const auto* labels = getPayTableAwardLabelsNode() ? getPayTableAwardLabelsNode()->getChildren() : nullptr;
    const auto* options = getLotteryOptions();
    // Labels and options are matched by position, and whichever list is longer keeps its rest
    // untouched.
    for (unsigned i = 0; labels && options && i < std::min(labels->count(), options->count()); ++i) {
        auto* label = engine::cast<Label>(labels->at<Node>(i));
        // A child that is no label ends the filling, and the labels after it keep their texts.
        if (!label)
            return;
        if (const auto* option = options->at<GameLottery>(i))
            setText(label, getFormatStringForValue(option->getRewardValue())->getText());
    }
}

void Popup::setPayTableVisible(bool visible) {
    constexpr float growingTime = 0.45f;
    // The two buttons take turns, and they do so even in a layout without a table.
    show(getBackBtn(), visible);
    show(getPayTableBtn(), !visible);
    auto* table = getPayTableNode();
    if (!table)
        return;
    // A table closed while still growing would otherwise carry on with its old animation when
    // opened again.
    table->stopAllActions();
    table->setVisible(visible);
    if (!visible)
        return;
    // All cells are hidden first, so no blink from an earlier opening stays lit; then the winner's
    // alone begins.
    if (const auto* cells = getPayTableCellAnimationsNode() ? getPayTableCellAnimationsNode()->getChildren() : nullptr)
        for (auto* cell : cells->all<Sprite>())
            cell->setVisible(false);
    blinkWinningCell();
    // Starts from nothing, grows a little past its full size and settles at 1.
    table->setScale(0);
    table->runAction(Ease::create(ScaleTo::create(growingTime, 1), engine::easing::backOut, 1.70158f));
}

void Popup::blinkWinningCell() {
    const auto* cells = getPayTableCellAnimationsNode() ? getPayTableCellAnimationsNode()->getChildren() : nullptr;
    const int winner = getWinningLotteryIndex();
    // The cells must follow the order of the lottery options. An option without a cell, or no
    // winner at all, leaves the table still.
    if (!cells || winner < 0 || winner >= static_cast<int>(cells->count()))
        return;
    auto* cell = cells->at<Node>(winner);
    // The blink repeats, so a second opening would otherwise run two of them against each other.
    cell->stopAllActions();
    // One round takes 1.15 seconds: dark for 0.25, lit for 0.25, dark for 0.15, lit for 0.5.
    cell->runAction(Repeat::create(Sequence::create(
        {DelayTime::create(0.25f), SetVisible::create(true), DelayTime::create(0.25f), SetVisible::create(false),
         DelayTime::create(0.15f), SetVisible::create(true), DelayTime::create(0.5f), SetVisible::create(false)})));
}

void Popup::payTableClicked(engine::Object*) {
    play("DB_button.wav");
    setPayTableVisible(true);
    // In the new economy the summary makes room for the table. Its type is left as it is, so
    // backClicked can bring the same one back. If the table is opened before the summary has come,
    // there is nothing to hide.
    if (isNewEconomy() && summaryShown)
        hideSummary(getCurrentSummaryType());
}

void Popup::backClicked(engine::Object*) {
    play("DB_button.wav");
    setPayTableVisible(false);
    // Comes back by fading in, whatever way it was presented the first time.
    if (isNewEconomy() && summaryShown)
        presentSummary(getCurrentSummaryType(), SummaryPresentation::FadeIn);
}
