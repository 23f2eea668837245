/*
 * Runs a picking game in which two rows of figures take turns lifting their hats, each accepted
 * click using up the next unused option of the bonus step. figureClicked drives it: it sends the
 * clicked row back, shows the value, and then either hands the turn to the other row or, once both
 * rows have met the prize, settles the bonus, uncovers the rest and schedules the summary. The
 * shared state is the list `revealed`: getHidden, step and letPick pass over the figures in it, so
 * it matters whether a row moves before or after one of its figures is revealed.
 */
#include "Classes/Games/DidedeRavo/DidedeRavoBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = DidedeRavoBonusSceneLayer;

// Tags in the page's node tree. The rows stand below stageTag under side + 1, so 1 and 2, which
// leaves 3 for the couple.
static constexpr int hudTag = 300, stageTag = 400, kissGroup = 3;
static constexpr const char* hatTimeline = "Hat Timeline";

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
    for (const Node* page : {getWelcomeLayer(), getGameLayer(), getCongratulationsLayer()})
        LabelUtils::adjustChildLabelVisualQuality(page, true, true, false);
    hidePage(getGameLayer());
}

// The figures are looked up in the game layer, so the pages must be inflated first; until then
// getFigures gives empty lists and no figure would get a listener.
void Scene::initClickListeners() {
    Base::initClickListeners();
    if (const auto* menu = getWelcomeMenu())
        bindButton(menu->getChildByTag(1), this, &Scene::startGameClicked);
    for (const Side side : {Geishas, Samurai})
        for (const Node* figure : getFigures(side))
            bindButton(getButton(figure), this, &Scene::figureClicked);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play(String::createWithFormat("didederavo_music_BonusSnd%d.mp3", 1));
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect("didederavo_sfx_BonusWelcomeSnd.wav");
}

void Scene::startGameClicked(engine::Object* button) {
    if (!refusesPicks())
        startGameplayClicked(button);
}

void Scene::startGameplay() {
    setInfo("didederavo_bonus_game_info_start");
    // Both rows come forward, because the first click decides which side begins.
    for (const Side side : {Geishas, Samurai}) {
        step(side, true);
        letPick(side, true);
    }
}

void Scene::setInfo(const char* text) {
    setText(NodeUtils::getChildByTagPath(getGameLayer(), hudTag, 31, 1, -1),
            locator()->getLocalizer()->getString(text));
}

// ---- Figures

std::vector<Node*> Scene::getFigures(Side side) const {
    // The -1 closes the tag path. A missing layer or row gives an empty list, so callers can loop
    // without a check.
    const Node* row = getGameLayer() ? NodeUtils::getChildByTagPath(getGameLayer(), stageTag, side + 1, -1) : nullptr;
    return row ? row->getChildren()->all<Node>() : std::vector<Node*>();
}

std::vector<Node*> Scene::getHidden(Side side) const {
    auto figures = getFigures(side);
    std::erase_if(figures, [this](Node* figure) { return std::ranges::count(revealed, figure) > 0; });
    return figures;
}

Node* Scene::getAnimatedNode(const Node* figure) {
    return figure->getChildByTag(1);
}

Label* Scene::getValueLabel(const Node* figure) {
    return engine::cast<Label>(NodeUtils::getChildByTagPath(figure, 1, 2, 2, -1));
}

engine::MenuItem* Scene::getButton(const Node* figure) {
    return engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(figure, 1, 1, 1, -1));
}

/// Who may be picked stands nearer to the others.
void Scene::step(Side side, bool forward) {
    constexpr float seconds = 0.5f, way = 80;
    // Forward is left for geishas and right for samurai: step(Geishas, true) compares true with
    // true and moves by -80, step(Geishas, false) by +80. The moves are relative, so a row must
    // step back once before it steps forward again.
    const float direction = (side == Geishas) == forward ? -1 : 1;
    for (Node* figure : getHidden(side))
        figure->runAction(engine::MoveBy::create(seconds, {direction * way, 0}));
}

void Scene::letPick(Side side, bool allowed) {
    // A revealed figure stays disabled even when its row is allowed, so it can't be picked twice.
    for (const Node* figure : getFigures(side))
        if (auto* button = getButton(figure))
            button->setTouchEnabled(allowed && std::ranges::count(revealed, figure) == 0);
}

void Scene::reveal(Node* figure, const GameLottery* option) {
    // From now on step leaves this figure where it stands. The value is shown without its
    // fraction, 12.75 as 12, and a missing option shows 0.
    revealed.push_back(figure);
    setText(getValueLabel(figure),
            String::createWithFormat("%lld", option ? static_cast<long long>(option->getRewardValue()) : 0LL));
    CCBUtils::runTimeline(getAnimatedNode(figure), hatTimeline);
}

// ---- A pick

static GameLottery* findUnused(const BonusStep* step) {
    // The toDelete flag marks an option as used, so the first one without it is next in the dealt
    // order, whichever row asks. Null means that there is no step or no list, or that all options
    // are used.
    for (auto* option :
         step && step->getOptions() ? step->getOptions()->all<GameLottery>() : std::vector<GameLottery*>())
        if (!option->getToDelete())
            return option;
    return nullptr;
}

void Scene::figureClicked(engine::Object* button) {
    const auto isHit = [button](const Node* figure) { return getButton(figure) == button; };
    const auto geishas = getHidden(Geishas), samurai = getHidden(Samurai);
    const Side side = std::ranges::any_of(geishas, isHit) ? Geishas : Samurai;
    const auto& figures = side == Geishas ? geishas : samurai;
    // The button of a revealed figure is in neither list. Side then falls to Samurai, but the
    // search ends at end() and the click is dropped.
    const auto figure = std::ranges::find_if(figures, isHit);
    if (figure == figures.end() || isFinished || (turn != Nobody && turn != side) || refusesPicks())
        return;
    playSoundEffect("didederavo_sfx_BonusSelectIconSnd.wav");
    // Options go out in the order of the clicks. The chosen figure decides only where the value
    // appears.
    const StrongPointer<GameLottery> option = findUnused(getBonusStep());
    if (option)
        option->setToDelete(true);
    // A row keeps its prize but goes on picking in turn until the other one has it too. If geishas
    // begin and meet it at once, and samurai at their third pick, geishas pick twice more in
    // between.
    hasPrize[side] = hasPrize[side] || !option || option->getIsSelected();  // used up: the game ends
    // Before reveal, while the clicked figure still counts as hidden and moves back with its row;
    // afterwards it would be left standing in front.
    step(side, false);
    reveal(*figure, option);
    letPick(side, false);
    if (hasPrize[Geishas] && hasPrize[Samurai]) {
        isFinished = true;
        letPick(otherOf(side), false);
        setInfo("didederavo_bonus_game_info_final");
        animateKiss(getBonusStep()->getSelected() ? getBonusStep()->getSelected()->getRewardValue() : 0);
        return animateUnselected();
    }
    // At the first pick the other row is still in front from startGameplay, and another step would
    // take it 160 away instead of 80.
    if (turn != Nobody)
        step(otherOf(side), true);
    turn = otherOf(side);
    letPick(turn, true);
    setInfo(turn == Samurai ? "didederavo_bonus_game_info_samurai" : "didederavo_bonus_game_info_geisha");
}

// ---- The couple

void Scene::animateKiss(double value) {
    constexpr float untilHighlight = 1, untilSummary = 6.5f;
    // The bonus is settled as soon as the couple is found, not when the summary opens 6.5 seconds
    // later. The win value is set here because the highlight compares the labels with it.
    setSelectedLottery(getBonusStep()->getSelected());
    sendSettleBonus();
    setWinValue(value);
    const Node* group = NodeUtils::getChildByTagPath(getGameLayer(), stageTag, kissGroup, -1);
    if (group && getAnimatedNode(group)) {
        setText(getValueLabel(group), String::createWithFormat("%lld", static_cast<long long>(value)));
        CCBUtils::runTimeline(getAnimatedNode(group), hatTimeline);
    }
    scheduleOnce(&Scene::animateSelectedRewardValue, untilHighlight);
    scheduleOnce(&Scene::openSummary, untilSummary);
}

/// The first one of each row that shows it.
void Scene::animateSelectedRewardValue(float) {
    constexpr float seconds = 0.5f, lift = 25, growth = 1.5f;
    // Written without a fraction as in reveal, since the match is made on text. The break leaves
    // only the inner loop, so one label lights up in each row even if more show the same amount.
    const std::string prize = std::to_string(static_cast<long long>(getWinValue()));
    for (const Side side : {Samurai, Geishas})
        for (const Node* figure : getFigures(side))
            if (Label* label = getValueLabel(figure); label && label->getString() == prize) {
                label->setColor({249, 240, 167});
                label->runAction(engine::Spawn::create(
                    {engine::MoveBy::create(seconds, {0, lift}), engine::ScaleBy::create(seconds, growth)}));
                break;
            }
}

void Scene::animateUnselected() {
    // Both lists are taken before the first reveal, which would shorten them. The unused options
    // then go out place by place, samurai first; figures left without an option show 0.
    const auto samurai = getHidden(Samurai), geishas = getHidden(Geishas);
    const auto lift = [this](Node* figure) {
        auto* option = findUnused(getBonusStep());
        if (option)
            option->setToDelete(true);
        reveal(figure, option);
    };
    for (std::size_t place = 0; place < std::max(samurai.size(), geishas.size()); ++place)
        for (const auto* row : {&samurai, &geishas})
            if (place < row->size())
                lift((*row)[place]);
}

// ---- The end

bool Scene::isOver() const {
    // A missing first step or selected option counts as over, too, which is why recoverWinValue
    // asks for both again before it reads the value.
    const auto* selected = getStep(0) ? getStep(0)->getSelected() : nullptr;
    return isBonusSettled() || !selected || selected->getIsSelected();
}

void Scene::recoverWinValue() {
    if (isOver() && getStep(0) && getStep(0)->getSelected())
        setWinValue(getStep(0)->getSelected()->getRewardValue());
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers({.both = "DidedeRavo_Bonus_CalcDesc_ScatterBonusMult",
                                .scatter = "DidedeRavo_Bonus_CalcDesc_ScatterMult",
                                .bonus = "DidedeRavo_Bonus_CalcDesc_BonusMult",
                                .none = "DidedeRavo_Bonus_Summary_CalcDescRegular"});
}

String* Scene::formatIncreasingCongratsTotalWin(double value) {
    constexpr unsigned short mostDigits = 9;
    // The amount is already text when it goes into the configured format, which therefore needs a
    // %s, as the default has.
    const auto* number = StringUtils::formatAmount(value, {.maxLength = mostDigits});
    return String::create(
        engine::formatText(getFormatForIncreasingCongratsTotalWin()->getText(), number->getCString()));
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    playSoundEffect("didederavo_sfx_BonusSummarySnd.wav");
    const float seconds = getCongratsPopupWinCountingDuration();
    // The setting defaults to -1: nothing counts up then, and the menu stays as Base left it.
    if (seconds <= 0)
        return;
    if (auto* menu = getCongratulationsMenu())
        menu->setEnabled(false);
    countUp(getCongratulationsWinLabel(), 0, std::trunc(calculateWinSum()), seconds, this,
            &Scene::formatIncreasingCongratsTotalWin);
    // The same duration as the count, so the menu comes back when the sum has reached its end.
    scheduleOnce(&Scene::enableExit, seconds);
}

void Scene::enableExit(float) {
    if (auto* menu = getCongratulationsMenu())
        menu->setEnabled(true);
}
