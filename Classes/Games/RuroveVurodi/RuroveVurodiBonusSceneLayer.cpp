/*
 * Plays a bonus that leads from bank to bank, each with three phases: a teller gives the number of
 * picks, bricks add to the win, a horse decides whether another bank follows. The results lie in
 * the options of the current step; a tapped item only decides where one is shown. A click goes
 * through itemClicked() to the method of its phase, which settles and reveals an option and sets
 * timers for revealOthers() and leavePhase(). leaveBank() then starts the next step or shows the
 * summary. After a restart, options marked as selected rebuild win, round and picks.
 */
#include "Classes/Games/RuroveVurodi/RuroveVurodiBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = RuroveVurodiBonusSceneLayer;

namespace tags {
constexpr int counters = 300, totalWin = 31, picksLeft = 32, rounds = 33;
// Indexed by the number of a Phase, so the order here has to follow that enum.
constexpr int containers[] = {400, 500, 600};
// Numbers repeat because a tag is looked up under its own parent: menu is 1 within an item, button
// is 1 within that menu.
constexpr int items = 1, menu = 1, button = 1, counterValue = 1, value = 2, caption = 2, robbedBanks = 5;
}  // namespace tags

static constexpr Scene::Phase phases[] = {Scene::Phase::Tellers, Scene::Phase::GoldenBricks, Scene::Phase::Horses};

static void write(Node* label, const std::string& text) {
    if (auto* found = engine::cast<Label>(label))
        found->setString(text);
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
    const auto caption = [](const Node* holder, const char* name) {
        if (holder)
            write(holder->getChildByTag(tags::caption),
                  locator()->getLocalizer()->getString2Safe(("rurovevurodi_bonus_hud_" + std::string(name)).c_str()));
    };
    const Node* counters = getGameLayer()->getChildByTag(tags::counters);
    caption(counters->getChildByTag(tags::totalWin), "totalwin");
    caption(counters->getChildByTag(tags::picksLeft), "picksleft");
    caption(counters->getChildByTag(tags::rounds), "rounds");
    caption(getContainer(Phase::Tellers), "caption_tellers");
    caption(getContainer(Phase::GoldenBricks), "caption_goldbricks");
    caption(getContainer(Phase::Horses), "caption_horses");
    // All three are put away here; showPhase() later makes just the due one visible.
    for (const Phase one : phases)
        hidePage(getContainer(one));
    hidePage(getWelcomeLayer());
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    // Items of all phases share one handler, which searches only those of the current phase.
    for (const Phase one : phases)
        for (const Node* item : getItems(one))
            bindButton(getButton(item), this, &Scene::itemClicked);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play(String::createWithFormat("rurovevurodi_music_BonusMusic%d.mp3", 1));
    updateCounters();
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect("rurovevurodi_sfx_BonusWelcomeSnd.wav");
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    playSoundEffect("rurovevurodi_sfx_BonusSummarySnd.wav");
    write(getCongratulationsLayer()->getChildByTag(tags::robbedBanks),
          engine::formatText("AND ROBBED %d BANKS!", round));
}

void Scene::onCongratulationButtonPressed() {
    getBackgroundMusicChannel()->stop();
}

// ---- Nodes

Node* Scene::getContainer(Phase which) const {
    return getGameLayer()->getChildByTag(tags::containers[static_cast<int>(which)]);
}

// Empty when the container or its holder of items is missing, so callers can loop without a check.
std::vector<Node*> Scene::getItems(Phase which) const {
    const Node* container = getContainer(which);
    const Node* items = container ? container->getChildByTag(tags::items) : nullptr;
    return items ? items->getChildren()->all<Node>() : std::vector<Node*>();
}

engine::MenuItem* Scene::getButton(const Node* item) {
    const Node* menu = item->getChildByTag(tags::menu);
    return menu ? engine::cast<engine::MenuItem>(menu->getChildByTag(tags::button)) : nullptr;
}

Label* Scene::getCounter(int tag) const {
    const Node* counters = getGameLayer()->getChildByTag(tags::counters);
    return findLabel(counters ? counters->getChildByTag(tag) : nullptr, tags::counterValue);
}

Label* Scene::getWinLabel() const {
    return getCounter(tags::totalWin);
}

void Scene::updateTotalWinValue() {
    write(getWinLabel(), "x" + StringUtils::formatRewardValue(getWinValue())->getText());
}

void Scene::updateCounters() {
    write(getCounter(tags::picksLeft), std::to_string(lives));
    write(getCounter(tags::rounds), std::to_string(round));
    updateTotalWinValue();
}

// ---- Options

static bool isOf(const GameLottery* option, Scene::Phase phase) {
    // A step keeps the options of all three phases in one list; their kind tells them apart.
    switch (phase) {
        case Scene::Phase::Tellers:
            return option->isSelection();
        case Scene::Phase::GoldenBricks:
            return option->isMultiplier();
        default:
            return option->isGameOver() || option->isRepeatBonus();
    }
}

static std::vector<GameLottery*> optionsOf(const BonusStep* step, Scene::Phase phase) {
    auto options = step && step->getOptions() ? step->getOptions()->all<GameLottery>() : std::vector<GameLottery*>();
    // Keeps the order of the list, on which pickBrick() and onStateRecovered() rely.
    std::erase_if(options, [phase](const auto* option) { return !isOf(option, phase); });
    return options;
}

std::vector<GameLottery*> Scene::getOptions(Phase which) const {
    return optionsOf(getBonusStep(), which);
}

GameLottery* Scene::getOption(Phase which) const {
    const auto options = getOptions(which);
    // Before a pick this gives the first option, after settle() the marked one, so leaveBank()
    // finds the horse option that was revealed.
    const auto marked = std::ranges::find_if(options, &GameLottery::getIsSelected);
    return marked != options.end() ? *marked : options.empty() ? nullptr : options.front();
}

// ---- A bank

void Scene::showPhase(Phase next) {
    // Has to be set before allowPicks(), which works on the items of the current phase.
    phase = next;
    for (const Phase one : phases)
        if (Node* container = getContainer(one))
            container->setVisible(one == next);
    allowPicks(true);
}

void Scene::allowPicks(bool allowed) {
    // Sets both the flag that itemClicked() checks and the buttons. Items already picked stay
    // disabled even when picks are allowed.
    pickDue = allowed;
    for (const Node* item : getItems(phase))
        if (auto* button = getButton(item))
            button->setTouchEnabled(allowed && !picked.contains(item));
}

void Scene::itemClicked(engine::Object* button) {
    const auto items = getItems(phase);
    const auto item = std::ranges::find_if(items, [button](const Node* one) { return getButton(one) == button; });
    if (item == items.end() || !pickDue || picked.contains(*item) || refusesPicks())
        return;
    // Comes before the pick itself, so that allowPicks() and getItemsLeft() count this item as
    // taken.
    picked.insert(*item);
    if (phase == Phase::Tellers)
        pickTeller(*item);
    else if (phase == Phase::GoldenBricks)
        pickBrick(*item);
    else
        pickHorse(*item);
}

void Scene::settle(GameLottery* option) {
    // getOption() and the searches for unselected options go by this mark from now on.
    option->setIsSelected(true);
    setSelectedLottery(option);
    sendSettleBonus();
}

void Scene::pickTeller(Node* teller) {
    constexpr float untilFlight = 2.24f, untilOthers = 2, untilBricks = 5.5f;
    playSoundEffect("rurovevurodi_sfx_BonusTellerPickedSnd.wav");
    allowPicks(false);
    GameLottery* option = getOption(phase);
    // Without an option for the tellers the bank is left at once, and its horse option decides
    // whether another one follows.
    if (!option)
        return leaveBank();
    // The teller's reward is the number of bricks that may be picked. The counter isn't written
    // here; it follows with the flight of the value.
    lives = static_cast<long long>(option->getRewardValue());
    settle(option);
    reveal(teller, option);
    flyValue(teller, tags::picksLeft, untilFlight);
    scheduleOnce(&Scene::revealOthers, untilOthers);
    scheduleOnce(&Scene::leavePhase, untilBricks);
}

void Scene::pickBrick(Node* brick) {
    constexpr float untilFlight = 1.05f, untilOthers = 2.5f, untilHorses = 6.5f;
    playSoundEffect("rurovevurodi_sfx_BonusGoldenBrickPicked.wav");
    const auto options = getOptions(phase);
    // Bricks pay in the order of the options, whichever one is tapped. With 3 lives and an
    // unselected option the pick leaves 2; without such an option it ends the phase.
    const auto next = std::ranges::find_if_not(options, &GameLottery::getIsSelected);
    lives = next == options.end() ? 0 : lives - 1;
    if (next != options.end()) {
        settle(*next);
        // The win grows now, while its counter follows with the flight; the picks left are written
        // directly below.
        setWinValue(getWinValue() + (*next)->getRewardValue());
        reveal(brick, *next);
        flyValue(brick, tags::totalWin, untilFlight);
    }
    // With no brick left to tap, remaining lives would keep the phase waiting for a pick that
    // can't come.
    if (getItemsLeft().empty())
        lives = 0;
    write(getCounter(tags::picksLeft), std::to_string(lives));
    allowPicks(lives > 0);
    // Only the pick that brings the lives to 0 goes on to the timers, so the phase is left once.
    if (lives > 0)
        return;
    scheduleOnce(&Scene::revealOthers, untilOthers);
    scheduleOnce(&Scene::leavePhase, untilHorses);
}

void Scene::pickHorse(Node* horse) {
    constexpr float untilSound = 0.5f, untilOthers = 4, untilNextBank = 9.5f;
    allowPicks(false);
    GameLottery* option = getOption(phase);
    if (!option)
        return leaveBank();
    settle(option);
    reveal(horse, option);
    playSoundEffect(option->isRepeatBonus() ? "rurovevurodi_sfx_BonusChooseHorseEscape.wav"
                                            : "rurovevurodi_sfx_BonusChooseHorseBonusOver.wav",
                    untilSound);
    scheduleOnce(&Scene::revealOthers, untilOthers);
    scheduleOnce(&Scene::leavePhase, untilNextBank);
}

// ---- What the items hold

std::vector<Node*> Scene::getItemsLeft() const {
    auto items = getItems(phase);
    std::erase_if(items, [this](const Node* item) { return picked.contains(item); });
    return items;
}

void Scene::reveal(Node* item, const GameLottery* option, float delay) {
    auto* label = findLabel(item, tags::value);
    if (!label)
        return;
    const auto value = static_cast<long long>(option->getRewardValue());
    if (phase == Phase::Horses) {
        const bool escapes = option->isRepeatBonus();
        label->setFillColor(escapes ? engine::Color3(91, 242, 0) : engine::Color3(245, 204, 0));
        label->setString(locator()->getLocalizer()->getString2Safe(escapes ? "rurovevurodi_bonus_gameover_playagain"
                                                                           : "rurovevurodi_bonus_gameover_caught"));
    } else {
        label->setString(engine::formatText(phase == Phase::Tellers ? "%lld" : "x%lld", value));
    }
    runTimelineDelayed(item, String::create("Hat Timeline"), delay);
}

/// In the server's order, one after the other.
void Scene::revealOthers(float) {
    constexpr float interval = 0.2f;
    auto options = getOptions(phase);
    // What has been picked is out on both sides: selected options here, picked items in
    // getItemsLeft().
    std::erase_if(options, &GameLottery::getIsSelected);
    const auto items = getItemsLeft();
    // Stops at the shorter list. The delays are 0.2 seconds apart, so the fourth item waits 0.6.
    for (std::size_t place = 0; place < std::min(items.size(), options.size()); ++place)
        reveal(items[place], options[place], interval * static_cast<float>(place));
}

void Scene::flyValue(const Node* item, int counter, float delay) {
    // The closure runs after the delay and holds its own pointer to the label; the counter is
    // looked up only then.
    const StrongPointer<Label> label = findLabel(item, tags::value);
    runDelayedAction(engine::CallClosure::create([this, label, counter] {
                         constexpr Flight flight{.duration = 0.6f, .scale = 0.7f, .fades = true};
                         flyToCounter(label, getCounter(counter), flight, &Scene::updateCounters);
                     }),
                     delay);
}

// ---- From bank to bank

void Scene::leavePhase(float) {
    if (phase == Phase::Horses)
        leaveBank();
    else
        showPhase(phase == Phase::Tellers ? Phase::GoldenBricks : Phase::Horses);
}

void Scene::leaveBank() {
    // The horse option is read before activateNextStep(), as getOption() works on the current
    // step. When it doesn't lead on, the next step isn't activated at all.
    if (!leadsOn(getOption(Phase::Horses)) || !activateNextStep())
        return showCongratulationsPage();
    ++round;
    lives = 0;
    // Emptied before showPhase(), or allowPicks() would leave the items picked in the last bank
    // disabled.
    picked.clear();
    for (const Phase one : phases)
        for (Node* item : getItems(one)) {
            CCBUtils::runTimeline(item, "Default Timeline");
            // The flight fades the value, so it has to be shown again for the next bank.
            showPage(item->getChildByTag(tags::value));
        }
    updateCounters();
    showPhase(Phase::Tellers);
}

// ---- After a restart

static bool isAnySelected(const std::vector<GameLottery*>& options) {
    return std::ranges::any_of(options, &GameLottery::getIsSelected);
}

bool Scene::shouldRecoverState() const {
    // A marked teller in the first step is enough, since the first bank has been begun then.
    return Base::shouldRecoverState() || isAnySelected(optionsOf(getStep(0), Phase::Tellers));
}

void Scene::recoverWinValue() {
    int played = 0;
    for (int step = 0; step < getStepsCount(); ++step) {
        played += wasPlayed(getStep(step));
        // Adds the marked bricks of all steps to the present win, so a second call would count
        // them twice.
        for (const auto* option : optionsOf(getStep(step), Phase::GoldenBricks))
            if (option->getIsSelected())
                setWinValue(getWinValue() + option->getRewardValue());
    }
    // While the bonus goes on, step index 2 is round 3. Once it is over, the steps played count,
    // with 1 as the least.
    round = isOver() ? std::max(played, 1) : getStepIndex(getBonusStep()) + 1;
}

/// Bricks that were taken are locked.
void Scene::onStateRecovered() {
    // Without a marked teller there is no number of picks to restore, and getOption() below could
    // answer an unmarked option or null.
    if (!isAnySelected(getOptions(Phase::Tellers)))
        return;
    const auto bricks = getItems(Phase::GoldenBricks);
    const auto options = getOptions(Phase::GoldenBricks);
    lives = static_cast<long long>(getOption(Phase::Tellers)->getRewardValue());
    // Options stand for bricks by their place in the list: a teller of 3 with the first two bricks
    // marked leaves 1 life and locks the first two items.
    for (std::size_t place = 0; place < std::min(bricks.size(), options.size()); ++place)
        if (options[place]->getIsSelected()) {
            --lives;
            picked.insert(bricks[place]);
            CCBUtils::runTimeline(bricks[place], "Lock Timeline");
        }
    // Lives and a brick to spend them on lead back to the bricks; otherwise the horses are next.
    phase = lives > 0 && picked.size() < bricks.size() ? Phase::GoldenBricks : Phase::Horses;
    updateCounters();
}
