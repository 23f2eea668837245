/*
 * Runs a bonus of rows of rocks, with one pick in each row. rockButtonClicked takes the server's
 * option, books its value and queues what follows: the touched rock breaks, a barrow or the miner
 * reacts, and the other rocks break one after the other. Each broken rock sends up a copy of its
 * value label, and the copy that isLastToArrive names ends the step through
 * handleAnimatingLabelComplete. onBonusStepActivated then clears the copies away and opens the
 * next row, while startGameplay restores the rows already done.
 */
#include "Classes/Games/ZuveVuva/ZuveVuvaBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Label;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = ZuveVuvaBonusSceneLayer;

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    // Both calls work on child labels, so they come after all four pages have been added.
    assignLocalizedStringsToChildLabels();
    LabelUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(String::create("zuvevuva_bonus_background.mp3"));
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    playSoundEffect("zuvevuva_bonus_summaryPopup.wav");
}

String* Scene::constructWinValue() {
    return String::create(
        locator()->getLocalizer()->format("ZuveVuva_Bonus_TotalWinFormat", Base::constructWinValue()->getCString()));
}

Label* Scene::getWinLabel() const {
    constexpr int box = 20, label = 1;
    // Gives null when the box or its label is not there, so users of the result test it.
    return engine::cast<Label>(NodeUtils::getChildByTagPath(getGameLayer(), box, label, -1));
}

void Scene::showWinValue() {
    // Writes the booked total, whatever the label showed before. rockButtonClicked books a win
    // seconds earlier, so the moment of this call decides when the player sees it.
    setText(getWinLabel(),
            String::createWithFormat("x%s", StringUtils::formatRewardValue(getWinValue())->getCString()));
}

void Scene::recoverWinValue() {
    // The base restores the number first; the label is written from it.
    Base::recoverWinValue();
    showWinValue();
}

// ---- Rows

Node* Scene::getRoundNode(int step) const {
    constexpr int firstRow = 100;
    // Rows have the tags 100, 101 and so on without a gap: initClickListeners takes the first
    // missing one as the end.
    return getGameLayer()->getChildByTag(firstRow + step);
}

/// But the one with the tag 1.
static std::vector<Node*> findItems(const Node* container) {
    auto items = container ? container->getChildren()->all<Node>() : std::vector<Node*>();
    // In a row the child with the tag 1 is the ledge, which onBonusStepActivated fades out; it
    // must not be taken for a rock.
    std::erase_if(items, [](const Node* item) { return item->getTag() == 1; });
    return items;
}

std::vector<Node*> Scene::getRocks(int step) const {
    return findItems(getRoundNode(step));
}

Node* Scene::getBarrow(int step) const {
    constexpr int tag = 30;
    const auto barrows = findItems(getGameLayer()->getChildByTag(tag));
    // A negative step turns into a huge number here, so the one comparison below catches both
    // ends.
    const auto place = static_cast<std::size_t>(step);
    return place < barrows.size() ? barrows[place] : nullptr;
}

static engine::SpriteMenuItem* getButton(const Node* rock) {
    // The button lies two levels below its rock. rockButtonClicked climbs the same two levels
    // back, so both must change together.
    return engine::cast<engine::SpriteMenuItem>(NodeUtils::getChildByTagPath(rock, 1, 1, -1));
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    for (int step = 0; getRoundNode(step); ++step)
        for (const Node* rock : getRocks(step))
            if (auto* button = getButton(rock)) {
                bindButton(button, this, &Scene::rockButtonClicked);
                button->setChecksTransparency(true);
                // All rows start locked; enableRockButtons opens only the current one.
                button->setEnabled(false);
            }
}

void Scene::enableRockButtons(bool enabled) {
    for (const Node* rock : getRocks(getCurrentRow()))
        if (auto* button = getButton(rock))
            button->setEnabled(enabled);
}

void Scene::hideRow(int step) {
    // Only the rocks go; the ledge stays, so that it can be faded out by itself.
    for (Node* rock : getRocks(step))
        rock->setVisible(false);
}

static void run(Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, timeline);
}

void Scene::startGameplay() {
    // When the bonus resumes at row 2, rows 0 and 1 are hidden and their barrows are shown full. A
    // new bonus starts at row 0 and skips the loop.
    for (int step = 0; step < getCurrentRow(); ++step) {
        hidePage(getRoundNode(step));
        run(getBarrow(step), "Full Barrow");
    }
    showWinValue();
    // With 0 seconds the miner is put in place without a ride.
    moveMinerToNewRound(getCurrentRow(), 0);
    enableRockButtons(true);
}

void Scene::onBonusStepActivated() {
    constexpr float descent = 0.2f, untilLedgeFades = 0.1f;
    // The copies belong to the game layer, so hiding the row would not take them along. The
    // exchange leaves the list empty for the next pick.
    for (auto& label : std::exchange(shownValues, {}))
        if (label)
            label->removeFromParent();
    // The current row is already the new one here, so the finished one is one less.
    hideRow(getCurrentRow() - 1);
    if (Node* ledge = getRoundNode(getCurrentRow() - 1) ? getRoundNode(getCurrentRow() - 1)->getChildByTag(1) : nullptr)
        ledge->runDelayedAction(engine::FadeOut::create(descent), untilLedgeFades);
    moveMinerToNewRound(getCurrentRow(), descent);
    enableRockButtons(true);
}

// ---- The miner

Node* Scene::getMinerNode() const {
    constexpr int tag = 777;
    return getGameLayer()->getChildByTag(tag);
}

void Scene::moveMinerToNewRound(int step, float seconds) {
    constexpr float aboveRow = 130;
    // Only the height changes; he keeps the x of his last pick.
    if (getMinerNode() && getRoundNode(step))
        getMinerNode()->runAction(
            MoveTo::create(seconds, {getMinerNode()->getPositionX(), getRoundNode(step)->getPositionY() + aboveRow}));
    if (step > 0)
        playSoundEffect("zuvevuva_bonus_pulley.wav");
}

/// He always hangs towards the middle.
void Scene::moveMinerAboveSelectedButton(const Node* rock) {
    constexpr float seconds = 0.1f, leftPart = 0.4f, rightPart = 0.6f;
    Node* miner = getMinerNode();
    const Node* row = rock->getParent();
    if (!miner)
        return;
    const float width = row->getSizeScaled().width, x = rock->getPositionX(), facing = miner->getScaleX();
    // In a row 1000 wide he turns only for a rock left of 400 or right of 600, and only if he
    // faces the wrong way. Between these he stays as he is.
    if ((x < leftPart * width && facing < 0) || (x > rightPart * width && facing > 0)) {
        miner->setPositionX(miner->getPositionX() + miner->getSizeScaled().width / 2);
        // Only the sign of the x scale changes, so his size is kept.
        miner->setScale(-facing, miner->getScaleY());
    }
    // The rock's position counts in its row and the miner's in the game layer, so it is converted
    // by way of the world. The hammer starts only when he has arrived.
    const Point place = getGameLayer()->convertToNodeSpace(row->convertToWorldSpace(rock->getPosition()));
    miner->runAction(Sequence::create({MoveTo::create(seconds, place), engine::CallClosure::create([this] {
                                           run(getMinerNode(), "Start Animation");
                                           playSoundEffect("zuvevuva_bonus_pick_hammer.wav");
                                       })}));
}

// ---- The pick

void Scene::rockButtonClicked(engine::Object* object) {
    constexpr float untilRockBreaks = 1.7f, untilBarrow = 2, untilOthersBreak = 3, betweenOthers = 0.1f;
    if (refusesPicks())
        return;
    enableRockButtons(false);
    // The strong pointer is copied into the closures below, which need the option seconds after
    // this method has returned.
    const StrongPointer<GameLottery> option = searchSelectedByServerGameLottery(getBonusStep());
    setSelectedLottery(option);
    logSelectedLottery(option);
    sendSettleBonus();
    // Without an option there is nothing to break, so the step ends at once.
    if (!option)
        return handleAnimatingResultComplete(0);
    if (hasSelectedMultiplier())
        setWinValue(getWinValue() + getSelectedValue());

    const StrongPointer<Node> touched = static_cast<Node*>(object)->getParent()->getParent();
    // The times count from the click, not from one another: the touched rock breaks at 1.7, the
    // barrow or the miner follows at 2 and the other rocks start at 3.
    const auto later = [this](float seconds, std::function<void()> act) {
        runDelayedAction(engine::CallClosure::create(std::move(act)), seconds);
    };
    moveMinerAboveSelectedButton(touched);
    later(untilRockBreaks, [this, touched, option] { animateRockNode(touched, option); });
    later(untilBarrow, [this, option] {
        run(option->isGameOver() ? getMinerNode() : getBarrow(getCurrentRow()),
            option->isGameOver() ? "Game Over Animation" : "Animate Barrow");
    });
    auto others = getRocks(getCurrentRow());
    // The touched rock has its own option and must not be given one of those left.
    std::erase(others, touched.getObject());
    float seconds = untilOthersBreak;
    // The first of the other rocks breaks at 3 seconds, the next at 3.1, then 3.2. The outer
    // closure counts seconds by reference, while each queued one holds its own rock and option.
    showOptionsLeft(others, [&](Node* rock, GameLottery* left) {
        later(seconds, [this, rock = StrongPointer(rock), left = StrongPointer(left)] { animateRockNode(rock, left); });
        seconds += betweenOthers;
        return seconds;
    });
    if (getLotteryStatus(option) == LotteryStatus::MegaWin &&
        seconds == untilOthersBreak)  // there is nothing to collect
        later(seconds, [this] { handleAnimatingLabelComplete(); });
}

/// The sum counts in whole numbers.
Scene::LotteryStatus Scene::getLotteryStatus(const GameLottery* option) const {
    double others = 0;
    // The fraction is dropped after each addition: 2.5 and 3.5 give 2, then 5, not 6.
    for (const auto* other : getBonusStep()->getOptions()->all<GameLottery>())
        if (other != option)
            others = std::trunc(others + other->getRewardValue());
    // An option worth as much as all the others together is the mega win. Of 2, 3 and 5, the 5
    // meets 2 + 3; the 3 meets 7 and is an ordinary win.
    if (option->getRewardValue() == others)
        return LotteryStatus::MegaWin;
    return option->isMultiplier() ? LotteryStatus::Win : LotteryStatus::GameOver;
}

void Scene::animateRockNode(Node* rock, const GameLottery* option) {
    constexpr float untilResult = 0.5f;
    constexpr int valueTag = 2;
    struct Look {
        const char *touchedTimeline, *timeline, *sound;
        float touchedSize, size;
    };
    // The status is used as the index, so these entries must stay in the order of LotteryStatus.
    static constexpr Look looks[] = {
        {"Win Animation", "Win Animation", "zuvevuva_bonus_goodPick.wav", 38, 38},
        {"Mega Win Animation", "Mega Win Animation", "zuvevuva_bonus_megaWin.wav", 38, 38},
        {"Game Over Game Animation", "Game Over Animation", "zuvevuva_bonus_hammerFail.wav", 60, 20}};
    // Compared by pointer, so an option of equal value in another rock does not count as the
    // touched one.
    const bool isTouched = option == getSelectedLottery();
    const LotteryStatus find = getLotteryStatus(option);
    const Look& look = looks[static_cast<int>(find)];
    if (isTouched) {
        playSoundEffect("zuvevuva_bonus_breakRock.wav");
        playSoundEffect(look.sound, untilResult);
    }
    run(rock, isTouched ? look.touchedTimeline : look.timeline);
    auto* label = findLabel(rock, valueTag);
    // Without a label no copy will fly, so the option that would have ended the step has to do it
    // here, or the bonus would stand still.
    if (!label)
        return isLastToArrive(option) ? handleAnimatingLabelComplete() : void();
    label->setFontSize(isTouched ? look.touchedSize : look.size);
    const auto* value = find == LotteryStatus::GameOver
                            ? locator()->getLocalizer()->getString("ZuveVuva_Bonus_GameOver")
                            : String::createWithFormat("x%s", describeOption(option).c_str());
    // A touched mega win shows no number of its own; the values of the other rocks fly to the
    // total in its place.
    const bool isCollector = isTouched && find == LotteryStatus::MegaWin;
    const String nothing("");
    setText(label, isCollector ? &nothing : value);
    animateRockLabel(label, option);
}

bool Scene::isLastToArrive(const GameLottery* option) const {
    // After an ordinary pick the touched value ends the step, and the other rocks may still be
    // breaking then.
    if (getLotteryStatus(getSelectedLottery()) != LotteryStatus::MegaWin)
        return option == getSelectedLottery();
    const GameLottery* last = nullptr;
    // After a mega win the last multiplier left ends it: of 2, game over and 3, that is the 3.
    // This needs the rocks to be opened in the order of getOptionsLeft. With no multiplier left it
    // falls to the touched one.
    for (const auto* other : getOptionsLeft())
        if (other->isMultiplier())
            last = other;
    return option == (last ? last : getSelectedLottery());
}

void Scene::animateRockLabel(Label* label, const GameLottery* option) {
    constexpr float aboveRow = 100, higher = 50, rise = 0.4f, pause = 0.4f, firstScale = 0.3f, rate = 2;
    constexpr int abovePage = 10;
    const LotteryStatus picked = getLotteryStatus(getSelectedLottery());
    const bool isTouched = option == getSelectedLottery();
    const bool endsGame = isTouched && picked == LotteryStatus::GameOver;
    // An ordinary win sends only the touched value to the total, a mega win sends each multiplier,
    // and a lost game sends none.
    const bool isCollected =
        picked == LotteryStatus::Win ? isTouched : picked == LotteryStatus::MegaWin && option->isMultiplier();

    // The copy lives in the game layer, so it can leave its rock, be drawn above the page and move
    // in the same coordinates as the total.
    auto* value = LabelUtils::cloneLabelIntoAncestor(label, getGameLayer());
    label->setVisible(false);
    getGameLayer()->reorderChild(value, abovePage);
    value->setVisible(true);
    value->setOpacity(0);
    value->setScale(firstScale);
    // Remembered so that onBonusStepActivated can remove it.
    shownValues.emplace_back(value);

    // Values rise to 100 above their row, the text that ends the game to 150.
    const Point top{value->getPositionX(),
                    getRoundNode(getCurrentRow())->getPositionY() + aboveRow + (endsGame ? higher : 0)};
    const float wait = endsGame ? 0.3f : 0.4f, fade = endsGame ? 0.3f : 0.2f;
    auto* course = engine::Array::create(
        {DelayTime::create(wait),
         Spawn::create({engine::FadeIn::create(fade), ScaleTo::create(rise, 1), MoveTo::create(rise, top)})});
    // A collected value needs 0.8 seconds to rise and then 0.4 + 0.4 + 0.5 + 0.2 = 1.5 to wait,
    // fly, swell and vanish. The touched rock breaks at 1.7, so its value is done about 4 seconds
    // after the click.
    if (const auto* total = getWinLabel(); isCollected && total) {
        const Point target =
            getGameLayer()->convertToNodeSpace(total->getParent()->convertToWorldSpace(total->getPosition()));
        for (engine::Action* part : std::initializer_list<engine::Action*>{
                 DelayTime::create(pause), MoveTo::create(pause, target),
                 engine::Ease::create(ScaleTo::create(0.5f, 2), engine::easing::out, rate),
                 Spawn::create({ScaleTo::create(0.2f, 0.1f), engine::FadeOut::create(0.2f)})})
            course->addObject(part);
    }
    // Added after all the other parts, so the step ends only when this copy has finished its
    // course.
    if (isLastToArrive(option))
        course->addObject(engine::CallFunction::create(this, &Scene::handleAnimatingLabelComplete));
    value->runAction(Sequence::create(course));
}

void Scene::handleAnimatingLabelComplete() {
    constexpr float untilNextRow = 0.5f, untilSummary = 2.8f;
    // A lost pick leaves the total alone and only gets a longer wait before the end.
    if (!hasSelectedMultiplier())
        return handleAnimatingResultComplete(untilSummary);
    // Here the label catches up: with a total of 4 and a pick of 3 it has read x4 since the click
    // and now reads x7.
    showWinValue();
    playSoundEffect("zuvevuva_bonus_regularWin.wav");
    handleAnimatingResultComplete(untilNextRow);
}
