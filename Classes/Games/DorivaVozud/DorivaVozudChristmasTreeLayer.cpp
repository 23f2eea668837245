/*
 * Builds a tree of toys from the pay table and keeps each toy's lit flag in step with its picture.
 * createGUI() loads the layout and fills its places with toys; the methods after that work on the
 * toys list and on nodes found by tag inside the container, so they need createGUI() to have run.
 * Colour counts set the whole tree together, while single items light one toy apiece. Paying out
 * clears the flags and sends the pictures on a flight, and a separate call afterwards resets the
 * amount and the count label.
 */
#include "Classes/Games/DorivaVozud/DorivaVozudChristmasTreeLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::CallClosure;
using engine::Label;
using engine::Node;
using engine::Sequence;
using Tree = DorivaVozudChristmasTreeLayer;

namespace tags {
constexpr int bursts = 0, places = 2, amounts = 3, target = 4, motivation = 5;
constexpr int amountPanel = 1, texts = 2;
}  // namespace tags

// The three fields are set before init(), since createGUI() reads them and the FromInit type asks
// for the GUI during init.
Tree* Tree::create(QuellarGameConfiguration* configuration, engine::Array* payTable, const engine::Size& size) {
    auto* tree = new Tree;
    tree->configuration = configuration;
    tree->payTable = payTable;
    tree->layoutSize = size;
    return engine::created(tree, tree->init());
}

void Tree::createGUI() {
    constexpr float untilNextMoves = 2;
    container = CCBLayer::create(configuration->getCString("", "Game", "ChristmasTree", "ContainerInterfaceFileName"),
                                 nullptr, false);
    container->setContentSize(layoutSize);
    addChild(container);
    // The toys must be placed before the label is written, as it shows their total.
    placeToys();
    updateToysLitLabel();
    cashback = engine::autoreleased(new CollectedCashback(
        [](double amount) { return StringUtils::formatThousandSeparatorAndTwoDigitAfterPoint(amount); }));
    amountLabel = engine::cast<Label>(find(tags::amounts, tags::texts, 1, 1, 1));
    if (amountLabel) {
        const float width = configuration->getFloat(125, "Game", "ChristmasTree", "CashBackAmountLabelWidth");
        FitLabelWidthWrapper::create(amountLabel, locator()->getDeviceTypeRulePolicy()->isTablet() ? 2 * width : width);
    }
    schedule(&Tree::moveRandomEnabledToy, untilNextMoves);
}

// The action runs on the tree and holds the layout weakly, so a layout that goes away during the
// delay is skipped. The timeline pointer is kept without a copy, so it must outlive the delay, as
// string literals do.
void Tree::runTimelineLater(Node* layout, const char* timeline, float delay) {
    if (layout)
        runDelayedAction(CallClosure::create([layout = WeakPointer<Node>(layout), timeline] {
                             if (layout)
                                 CCBUtils::runTimeline(layout, timeline);
                         }),
                         delay);
}

// ---- Toys

/// In the layout's places, one colour after the other.
void Tree::placeToys() {
    auto* holder = find(tags::places);
    if (!holder || !payTable)
        return;
    // Positions and sizes are copied out first, because the placeholder nodes are removed before
    // the toys take their places.
    std::vector<std::pair<engine::Point, engine::Size>> places;
    for (const auto* place : holder->getChildren()->all<Node>())
        places.emplace_back(place->getPosition(), place->getContentSize());
    holder->removeAllChildren();
    for (const auto* item : payTable->all<PayTableItem>()) {
        if (!item->getItem() || item->getItem()->getText() != "CrossRound" || !item->getName())
            continue;
        for (int i = 0; i < item->getCount(); ++i) {
            // toys.size() is also the index of the next free place: 3 red and 2 green toys fill
            // places 0 to 2 and 3 to 4. When the places run out, the rest of the item's count is
            // dropped with a log line.
            if (toys.size() == places.size()) {
                engine::log("Error: Jingle Bells Christmas Tree toys number is over limit(%d)",
                            static_cast<int>(places.size()));
                break;
            }
            const auto& [place, size] = places[toys.size()];
            const std::string color = item->getName()->getText();
            auto* picture = CCBLayer::create(engine::formatText("DorivaVozudTree%sToy.ccbi", color.c_str()).c_str(),
                                             nullptr, false);
            picture->setContentSize(size);
            picture->setScale(2);
            // A 40 by 60 place at (100, 200) puts the picture at (80, 170).
            // applyCashBackAnimation() reads this position back as the point to return to.
            picture->setPosition(place - engine::Point{size.width, size.height} * 0.5f);
            holder->addChild(picture);
            toys.push_back({color, picture});
        }
    }
}

// Compares only with the last colour added, which is enough as long as toys of one colour stand
// side by side, as placeToys() leaves them for each pay table item.
std::vector<std::string> Tree::getColors() const {
    std::vector<std::string> colors;
    for (const auto& toy : toys)
        if (colors.empty() || colors.back() != toy.color)
            colors.push_back(toy.color);
    return colors;
}

int Tree::getLitToys() const {
    return static_cast<int>(std::count_if(toys.begin(), toys.end(), [](const Toy& toy) { return toy.isLit; }));
}

int Tree::getTotalToys() const {
    return static_cast<int>(toys.size());
}

// The flag changes even if the picture is gone, so the counts stay right.
void Tree::setLit(Toy& toy, bool lit, const char* timeline) {
    toy.isLit = lit;
    if (toy.picture)
        toy.picture->runTimelineActions(timeline);
}

// Each toy uses up one of its colour's count. With 2 red collected and three red toys, the tests 2
// > 0, 1 > 0 and 0 > 0 light the first two. A colour missing from the counts starts at 0 and
// leaves its toys unlit. Toys already in the right state play nothing.
void Tree::applyCrossRoundAcumulator(const Counts& counts) {
    Counts left = counts;
    for (auto& toy : toys)
        if (const bool lit = left[toy.color]-- > 0; lit != toy.isLit)
            setLit(toy, lit, lit ? "FadeIn" : "FadeOut");
    updateToysLitLabel();
}

void Tree::applyCrossRoundAnimations(const engine::Array* items) {
    const int before = getLitToys();
    if (items)
        for (const auto* item : items->all<GameLottery>()) {
            // The first unlit toy of the colour is taken. setLit() marks it before the next
            // search, so two red items light two different toys.
            const auto toy = std::find_if(toys.begin(), toys.end(), [&](const Toy& one) {
                return !one.isLit && item->getName() && one.color == item->getName()->getText();
            });
            if (toy != toys.end())
                setLit(*toy, true, "StarFlow");
        }
    // If no toy was lit, there is no sound and no message.
    if (getLitToys() == before)
        return;
    locator()->getAudioEngine()->playSoundEffectGroup("dorivavozud_christmas_tree_toy_activated.wav");
    updateToysLitLabel();
    tellWhatIsLeft();
}

// Speaks up only when one or two toys are missing. The text for one takes the colour, the text for
// two takes the number, so the two formats need different placeholders.
void Tree::tellWhatIsLeft() {
    const int left = getTotalToys() - getLitToys();
    const auto* format = locator()->getLocalizer()->getString(left == 1 ? "DorivaVozudChristmasTreeWinForCashBack"
                                                                        : "DorivaVozudChristmasTreeMoreForCashBack");
    if (!format || left < 1 || left > 2)
        return;
    const auto missing = std::find_if(toys.begin(), toys.end(), [](const Toy& toy) { return !toy.isLit; });
    showMotivation(left == 1 ? engine::formatText(format->getText(), missing->color.c_str())
                             : engine::formatText(format->getText(), left));
}

void Tree::showMotivation(const std::string& text) {
    runTimelineLater(find(tags::motivation), "Show", 1);
    auto* label = engine::cast<Label>(find(tags::motivation, 1, 1));
    if (!label)
        return;
    label->setFillColor({242, 58, 181});
    label->setString(text);
}

void Tree::updateToysLitLabel() {
    if (auto* label = engine::cast<Label>(find(tags::amounts, tags::texts, 1, 2, 1)))
        label->setString(engine::formatText("%d/%d", getLitToys(), getTotalToys()));
}

/// Now and then one that isn't lit says that it is there.
void Tree::moveRandomEnabledToy(float) {
    // With three or fewer unlit toys none of them moves.
    constexpr std::size_t fewest = 4;
    std::vector<CCBLayer*> unlit;
    for (const auto& toy : toys)
        if (!toy.isLit && toy.picture)
            unlit.push_back(toy.picture);
    if (unlit.size() >= fewest)
        unlit[engine::arc4random() % unlit.size()]->runTimelineActions("Move");
}

// ---- What the tree pays

void Tree::showAmount(long long amount) {
    constexpr float seconds = 1;
    if (!cashback->show(amount, amountLabel, seconds))
        return;
    runTimelineLater(find(tags::amounts, tags::amountPanel), "Run", 0);
    // Stops after the same second that was given to show() for the amount.
    runTimelineLater(find(tags::amounts, tags::amountPanel), "Stop", seconds);
}

void Tree::applyCashBackAmountIncreaseAnimation(long long amount) {
    showAmount(amount);
}

void Tree::applyCashBackAmountNullifyingAnimation() {
    showAmount(0);
    // applyCashBackAnimation() clears the flags without touching the label, so the old count stays
    // on view until this call.
    updateToysLitLabel();
}

void Tree::applyCashBackAnimation() {
    constexpr float untilFirst = 1, betweenToys = 0.1f, flight = 1, untilTheyAreBack = 4, burstsEnd = 2.5f;
    if (const auto* bursts = find(tags::bursts))
        for (auto* burst : bursts->getChildren()->all<Node>()) {
            runTimelineLater(burst, "Burst",
                             MathUtils::getRandomFloatNumber(1, static_cast<int>(bursts->getChildrenCount())));
            runTimelineLater(burst, "Stop", burstsEnd);
        }
    const auto *holder = find(tags::places), *goal = find(tags::target);
    float delay = untilFirst;
    for (auto& toy : toys) {
        // The flag is cleared even for a toy that can't fly, so the next round counts from an
        // unlit tree.
        toy.isLit = false;
        if (!toy.picture || !holder || !goal)
            continue;
        const engine::Point start = toy.picture->getPosition();
        // The goal has another parent, so its position goes through world space into the holder's,
        // where the toys are placed.
        const engine::Point end =
            holder->convertToNodeSpace(goal->getParent()->convertToWorldSpace(goal->getPosition()));
        // From (100, 50) to (300, 150) the bend is (200, 300): halfway across and above both ends.
        const engine::Point bend{(start.x + end.x) / 2, 1.5f * (start.y + end.y)};
        // Toys leave 0.1 s apart from 1 s on, fly for 1 s, then go back to their place hidden. All
        // reappear at 4 s, so each flight must end by then: the twentieth toy leaves at 2.9 s and
        // lands at 3.9 s.
        toy.picture->runDelayedAction(
            Sequence::create({engine::BezierTo::create(flight, {bend, bend, end}), engine::SetVisible::create(false),
                              engine::Place::create(start)}),
            delay);
        toy.picture->runDelayedAction(engine::SetVisible::create(true), untilTheyAreBack);
        runTimelineLater(toy.picture->getCCBContentNode(), "FadeOut", untilTheyAreBack);
        delay += betweenToys;
    }
    container->runTimelineActions("Celebrate");
}
