/*
 * Plays a bonus game in which each step has one row of cards and the player turns over one card in
 * it. onBonusStepActivated opens the row, and onTableCardClicked fills in all the faces and starts
 * two timelines side by side. One leads through onCardAppeared and onValuesShown to the labels
 * that fly to the collector; the other ends in onResultShown, which reports the step as done. The
 * faces depend on magicLottery, which is compared by pointer and must be set for a row before any
 * of its cards is drawn. onStateRecovered redraws the rows of earlier steps in the same way.
 */
#include "Classes/Games/ZavazezErivor/ZavazezErivorBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using Scene = ZavazezErivorBonusSceneLayer;

/// The parts of a card on the table, by their places.
namespace part {
// Positions among a card's children, so the layout has to keep this order. `prize` is the largest,
// and a check against it covers the others.
constexpr std::size_t glow = 0, magic = 1, death = 2, score = 3, prize = 4;
}

static constexpr int cardsInRow = 8;  // at most: a button's tag is its place among so many

// ---- The rows

std::vector<Node*> Scene::childrenOf(const Node* node) {
    return node ? node->getChildren()->all<Node>() : std::vector<Node*>();
}

std::vector<Node*> Scene::getCardRowCCBs() const {
    auto rows = childrenOf(getCardsMatrixNode());
    // Other children of the matrix are dropped by tag. The order of the rest is kept, because a
    // row's position is its step.
    std::erase_if(rows, [this](const Node* row) { return row->getTag() != getCardsRowCCBsTag(); });
    return rows;
}

Node* Scene::getCurrentRow() const {
    const auto rows = getCardRowCCBs();
    // A negative index turns into a huge unsigned number, so the one comparison below rejects it
    // as well.
    const auto place = static_cast<std::size_t>(getStepIndex(getBonusStep()));
    return place < rows.size() ? rows[place] : nullptr;
}

Node* Scene::getCardsMenu(const Node* row) const {
    return row ? row->getChildByTag(getCardsMenuTag()) : nullptr;
}

std::vector<Node*> Scene::getCards(const Node* row) const {
    return childrenOf(row ? row->getChildByTag(getCardRowNodeTag()) : nullptr);
}

static void enable(const std::vector<Node*>& buttons, bool enabled) {
    for (auto* button : buttons)
        if (auto* item = engine::cast<engine::MenuItem>(button))
            item->setEnabled(enabled);
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(3, 12));
    setGameLayer(addPage(2, 5));
    setAnimationLayer(addPage(1, 7));
    setCongratulationsLayer(addPage(4, 13));
    // The game page stays out of sight while the welcome page is up. All pages have to be in place
    // before nodes are looked up, since those paths start from the game and welcome layers.
    hidePage(getGameLayer());
}

void Scene::initClickListeners() {
    SimpleBaseSelectionBonusSceneLayer::initClickListeners();
    setTargetOfStartGameplayButton(getStartGameButton());
    int row = 0;
    for (const auto* layout : getCardRowCCBs()) {
        // Numbers the buttons in steps of eight: card 3 of row 2 gets the tag 2 * 8 + 3 = 19, and
        // a click recovers the place as 19 % 8 = 3. A ninth button would run into the next row's
        // tags.
        int card = row++ * cardsInRow;
        for (auto* button : getButtons(layout)) {
            button->setTag(card++);
            bindButton(button, this, &Scene::onTableCardClicked);
        }
    }
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getConfiguration()->getString(nullptr, "Bonus", "Audio", "BackgroundMusic"));
    assignLocalizedStringsToChildLabels();
    LabelUtils::adjustChildLabelVisualQuality(this, true, true, false);
    // All rows start hidden and locked; onBonusStepActivated opens them one at a time.
    for (const auto* row : getCardRowCCBs()) {
        hidePage(row->getChildByTag(getCardRowNodeTag()));
        enable(getButtons(row), false);
    }
    hidePage(getPickResultCCB());
    hidePage(getCardValuesContainerNode());
}

void Scene::onWelcomeScreenShown() {
    CCBUtils::runTimeline(getWelcomeContentCCB(), getWelcomeCCBTimeline(), false);
    playOwnSound(engine::lrand48() % 2 == 0 ? "WecomeSound0" : "WecomeSound1");
}

void Scene::onBonusStepActivated() {
    Node* row = getCurrentRow();
    // A step for which the layout has no row opens nothing.
    if (!row)
        return;
    showPage(row->getChildByTag(getCardRowNodeTag()));
    showPage(getCardsMenu(row));
    enable(getButtons(row), true);
    CCBUtils::runTimeline(row, getCardRowCCBGlowingTimeline(), false);
}

void Scene::onCongratulationScreenShown() {
    SimpleBaseSelectionBonusSceneLayer::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    playOwnSound("SummaryPopupSound");
}

void Scene::playOwnSound(const char* key) const {
    playSoundEffect(getConfiguration()->getString(nullptr, "Bonus", "Audio", key));
}

// ---- Cards

const GameLottery* Scene::findMagicLottery(const BonusStep* step) {
    // Finds the largest reward among the options that do not end the game. The comparison is
    // strict, so of 5, 8, 8 the first 8 is taken. The result is null without a step or options, or
    // if every option ends the game.
    const GameLottery* best = nullptr;
    if (step && step->getOptions())
        for (const auto* option : step->getOptions()->all<GameLottery>())
            if (!option->isGameOver() && (!best || option->getRewardValue() > best->getRewardValue()))
                best = option;
    return best;
}

bool Scene::isScore(const GameLottery* option) const {
    return option && option->isMultiplier() && option != magicLottery;
}

void Scene::setupTableCardWithLottery(const Node* card, const GameLottery* option) const {
    const auto parts = childrenOf(card);
    // A card without all five parts is left untouched. `option` is used without a check and must
    // not be null.
    if (parts.size() <= part::prize)
        return;
    // Starts from nothing visible, so the result does not depend on what the card showed before;
    // the glow stays off, too.
    for (Node* hidden : parts)
        hidden->setVisible(false);
    setText(parts[part::prize], StringUtils::formatRewardValue(option->getRewardValue()));
    parts[part::prize]->setVisible(isScore(option));
    // The end of the game goes first, then the magic card, and everything else gets the score
    // face. The first two cannot both hold, since findMagicLottery passes over options that end
    // the game.
    Node* face = parts[option->isGameOver() ? part::death : option == magicLottery ? part::magic : part::score];
    face->setVisible(true);
    if (auto* picture = engine::cast<engine::Sprite>(face))
        picture->setColor(option->getIsSelected() || option == getSelectedLottery() ? engine::colors::white
                                                                                    : getUnselectedCardTintColor());
}

/// The others of the row, with what is left.
void Scene::setupCardRowValues(std::size_t picked) {
    // These lists are copies: removing the picked place from both keeps card and value aligned and
    // leaves the nodes where they are. With place 1 picked out of five, places 0, 2, 3 and 4
    // remain.
    auto cards = getCards(getCurrentRow()), values = childrenOf(getCardValuesContainerNode());
    for (auto* places : {&cards, &values})
        if (picked < places->size())
            places->erase(places->begin() + static_cast<std::ptrdiff_t>(picked));
    // Goes over the full list again, so that the value at the picked place is hidden as well and
    // stays so.
    for (auto* value : childrenOf(getCardValuesContainerNode()))
        value->setVisible(false);
    showOptionsLeft(cards, [this](const Node* card, const GameLottery* option) {
        setupTableCardWithLottery(card, option);
        return 0.0f;
    });
    showOptionsLeft(values, [this](Node* value, const GameLottery* option) {
        setText(value, option->isGameOver() ? getLocalizedString_GameOver()
                                            : StringUtils::formatRewardValue(option->getRewardValue()));
        value->setVisible(true);
        return 0.0f;
    });
}

void Scene::setupPickedCard() {
    const auto* picked = getSelectedLottery();
    setText(getPickedCardWinLabel(), StringUtils::formatRewardValue(getSelectedValue()));
    // With nothing selected every condition is false and all parts are hidden. At most one of
    // score, magic and death applies.
    const std::pair<Node*, bool> parts[] = {{getPickedCardWinLabel(), isScore(picked)},
                                            {getPickedCardScoreCard(), isScore(picked)},
                                            {getPickedCardWhiteCloud(), isScore(picked)},
                                            {getPickedCardMagicCard(), picked && picked == magicLottery},
                                            {getPickedCardDeathCard(), picked && picked->isGameOver()}};
    for (const auto& [node, isShown] : parts)
        if (node)
            node->setVisible(isShown);
}

// ---- A pick

void Scene::onTableCardClicked(engine::Object* object) {
    auto* button = engine::cast<Node>(object);
    Node* row = getCurrentRow();
    // If the selection is refused, nothing on the table changes.
    if (!button || !handleSelection(button))
        return;
    // Has to come before the faces, the picked card and the sounds, which all compare against it.
    magicLottery = findMagicLottery(getBonusStep());
    // With nothing to show, the result is reported at once; otherwise the game would wait for a
    // timeline that never starts.
    if (!row || !getSelectedLottery())
        return handleAnimatingResultComplete(0);
    CCBUtils::stopTimeline(row);
    const auto cards = getCards(row);
    for (const Node* card : cards)
        if (const auto parts = childrenOf(card); !parts.empty())
            parts[part::glow]->setVisible(false);
    // Locks the row, so that no second card can be picked while the first is shown.
    enable(getButtons(row), false);
    button->setVisible(false);
    pickedCard = static_cast<std::size_t>(button->getTag() % cardsInRow);
    if (pickedCard < cards.size())
        setupTableCardWithLottery(cards[pickedCard], getSelectedLottery());
    setupCardRowValues(pickedCard);
    setupPickedCard();
    showPickResult();
}

void Scene::showPickResult() {
    const bool isOver = getSelectedLottery()->isGameOver(), isMagic = getSelectedLottery() == magicLottery;
    playOwnSound("SelectCardSound");
    playOwnSound(isOver ? "DeathCardSound" : isMagic ? "MagicCardSound" : "ScoreCardSound");
    showPage(getPickResultCCB());
    // The end of this timeline closes the pick, whatever the other one is doing. It has to last
    // long enough for the card to appear, the values to show and the labels to fly.
    TimelineRun::start(getPickResultCCB(),
                       isOver    ? getPickedResultCCBDeathTimeline()
                       : isMagic ? getPickedResultCCBMagicTimeline()
                                 : getPickedResultCCBScoreTimeline(),
                       this, &Scene::onResultShown);
    TimelineRun::start(getPickedCardCCB(), getPickedCardCCBAppearTimeline(), this, &Scene::onCardAppeared);
}

void Scene::onCardAppeared() {
    CCBUtils::runTimeline(getPickedCardCCB(), getPickedCardCCBRevealTimeline(), false);
    Node* values = getCardValuesRowCCB();
    hidePage(getCardsMenu(getCurrentRow()));
    // Without a row of values this branch ends here, and onResultShown still completes the pick.
    if (!values || !getCurrentRow())
        return;
    showPage(getCardValuesContainerNode());
    // One row of values serves all card rows and is moved to the current one each time.
    values->setPosition(getCurrentRow()->getPosition());
    TimelineRun::start(values, getShowCardRowValuesTimeline(), this, &Scene::onValuesShown);
}

void Scene::onValuesShown() {
    if (getSelectedLottery() != magicLottery)
        return;
    for (auto* value : childrenOf(getCardValuesContainerNode()))
        if (auto* label = engine::cast<Label>(value);
            label && label->isVisible() && getLocalizedString_GameOver()->getText() != label->getString())
            sendToCollector(label);
}

/// A magic card collects what its neighbours show.
void Scene::sendToCollector(Label* value) {
    constexpr float sizeAtTheEnd = 0.5f;
    const Node* collector = getCollectorNode();
    if (!collector)
        return;
    const float flight = getMagicFlyingAnimationDuration(), fade = getMagicFlyingFadeOutDuration();
    // The collector's position is in its parent's space, so it goes through world space into that
    // of the game layer, where the copy will live.
    const auto target =
        getGameLayer()->convertToNodeSpace(collector->getParent()->convertToWorldSpace(collector->getPosition()));
    // A copy flies, so the original keeps its place for the next row. As a child of the game layer
    // the copy also survives when the values are hidden.
    auto* copy = NodeUtils::cloneLabelIntoAncestor(value, getGameLayer());
    copy->setVisible(true);
    value->setVisible(false);
    // Flight and shrinking run together with a wait and a fade. With the defaults 1 and 0.5, the
    // label waits 0.5 seconds and fades during the last 0.5. A fade longer than the flight makes
    // the wait 0 instead of negative. The copy removes itself at the end.
    copy->runAction(engine::Sequence::create(
        {engine::Spawn::create({engine::MoveTo::create(flight, target), engine::ScaleBy::create(flight, sizeAtTheEnd),
                                engine::Sequence::create({engine::DelayTime::create(std::max(flight - fade, 0.0f)),
                                                          engine::FadeOut::create(fade)})}),
         engine::RemoveSelf::create()}));
}

void Scene::onResultShown() {
    hidePage(getPickResultCCB());
    hidePage(getCardValuesContainerNode());
    handleAnimatingResultComplete(0);
}

// ---- After a restart

void Scene::onStateRecovered() {
    const auto rows = getCardRowCCBs();
    // Covers only the steps before the current one, and no more than the layout has rows.
    for (int index = 0; index < std::min(getStepIndex(getBonusStep()), static_cast<int>(rows.size())); ++index) {
        const Node* row = rows[static_cast<std::size_t>(index)];
        // Set anew for each row, because the faces drawn below compare with it.
        magicLottery = findMagicLottery(getStep(index));
        hidePage(getCardsMenu(row));
        showPage(row->getChildByTag(getCardRowNodeTag()));
        const auto cards = getCards(row);
        const auto options = getStep(index)->getOptions()->all<GameLottery>();
        // Here a card shows the option at its own place; the shorter of the two lists sets the
        // limit.
        for (std::size_t card = 0; card < std::min(cards.size(), options.size()); ++card)
            setupTableCardWithLottery(cards[card], options[card]);
    }
}
