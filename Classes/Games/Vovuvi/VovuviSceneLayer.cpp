/*
 * Runs the rounds of the game around the tank: items appear, a message bridges the wait for the
 * answer, winning lines blow up and excluded creatures leave. The answer and the message end the
 * wait together, through the flags isAnswerThere and isMessageShown. After that, each state of the
 * matrix goes through destroyMatchedItems, which blows up the lines and then the other marked
 * items, and records them in destroyedCells. It then proceeds to the next state, or first shows
 * the popup of an excluded creature, whose dismissal removes the creatures left over and goes on
 * from there.
 */
#include "Classes/Games/Vovuvi/VovuviSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/Vovuvi/VovuviExclusionSymbolsPopupLayer.h"
#include "Classes/Games/Vovuvi/VovuviItemSprite.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = ConfiguredItemsSceneLayer;
using Item = VovuviItemSprite;
using Scene = VovuviSceneLayer;

static String* fill(const String* format, const String* name) {
    // Null if either part is missing, so a format that isn't configured gives no name.
    return format && name ? String::create(engine::formatText(format->getText(), name->getText())) : nullptr;
}

// ---- The field

Sprite* Scene::findGameField() const {
    constexpr int frame = 14, field = 566;
    const auto* container = getLayerGame()->getChildByTag(frame);
    return container ? engine::cast<Sprite>(container->getChildByTag(field)) : nullptr;
}

MatrixItemSprite* Scene::createItemSpriteWithName(String* name, const engine::Size& cellSize) {
    // The item is made with the converted name, and only an item that could be made gets its size.
    auto* item = Item::createWithName(convertToPseudo(name), cellSize, getConfiguration());
    if (item)
        item->setSizeScaled(getIconScaledSize());
    return item;
}

void Scene::createGUI() {
    Base::createGUI();
    createMultiplierBar();
    buildInitialMatrixState(true);
}

void Scene::updateGUI() {
    Base::updateGUI();
    // The tank must have been built by createGUI, for the wave moves over the points stored there.
    showMultiplierBar();
    correctPaytableData();
    showWelcomePopup();
}

/// All at once.
float Scene::performOneItemAppearing(MatrixItemSprite* item, int cell, float duration) {
    const float pace = getItemsFallingDuration() / getPlayDivisor();
    const Point place = getCellPosition(cell);
    auto* landing = item->getPostFallingAction(true, 0.1f * pace);
    // The offset counts whole rows: a setting of 3.7 starts the item 3 cells away from its place.
    item->setPosition(place + Point{0, std::trunc(getItemsAppearingOffset()) * getCellSize().height});
    // An item that can't fall gets a move of 0 seconds, so it is in its place at once and only
    // fades in, over half the duration.
    item->runAction(Sequence::create(
        {Spawn::create({engine::FadeTo::create(duration / 2, 255),
                        engine::MoveTo::create(item->doesItemSpriteSupportFalling() ? duration : 0, place),
                        item->getAdditionalAppearingAction(0.15f * pace)}),
         landing}));
    // An item without a landing action takes no longer than the duration.
    return duration + (landing ? landing->getDuration() : 0);
}

float Scene::hideItems(float duration) {
    constexpr float rowsPerSecond = 40;
    float delay = 0;
    for (int row = getNumberOfRows() - 1; row >= 0; --row) {
        // The last row goes first, without a delay. With 3 rows and a setting of 0.1, row 1
        // follows at 0.1 - 0.025 = 0.075 seconds and row 0 at 0.175; all columns of a row go
        // together.
        if (row < getNumberOfRows() - 1)
            delay += getTiming_IconsInRowDisappeareDelay() - static_cast<float>(row) / rowsPerSecond;
        for (int column = 0; column < getNumberOfColumns(); ++column)
            if (auto* item = getItem(row * getNumberOfColumns() + column))
                item->disappear(delay, duration);
    }
    return delay + duration;
}

String* Scene::getItemsFallingSoundName() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* states = spin ? spin->getMatrixStates() : nullptr;
    // The usual falling sound belongs to the first matrix of a spin. Once some of its states have
    // been used up, the fall fills gaps and has a sound of its own.
    const bool isFirst = getMatrixStatesLeft() == 0 || !states || getMatrixStatesLeft() == states->count();
    return isFirst ? Base::getItemsFallingSoundName() : getSoundCompletingEmptySpaceAfterExploding();
}

void Scene::performIdleAnimation() {
    constexpr int idleTag = 193;  // the base's
    constexpr float pause = 1;
    // The chain has the base's tag, and stopping it first keeps two chains from running side by
    // side.
    stopActionByTag(idleTag);
    // The max avoids a remainder by zero for a field without cells.
    const int cell = static_cast<int>(engine::lrand48() % std::max(getCellsCount(), 1));
    auto* idling =
        Sequence::create({DelayTime::create(static_cast<float>(engine::lrand48() % 100) / 100),
                          engine::CallClosure::create([this, cell] {
                              // The item is looked up only when the wait is over, as the cell may
                              // have changed or emptied by then. An empty cell is skipped, and the
                              // chain still goes on to choose another one.
                              auto* item = getItem(cell);
                              if (!item)
                                  return;
                              item->performIdleAnimation();
                              playSound(fill(getSoundIdleAnimationFormat(), item->getName()));
                          }),
                          DelayTime::create(pause), engine::CallClosure::create([this] { performIdleAnimation(); })});
    idling->setTag(idleTag);
    runAction(idling);
}

// ---- The wait for the answer

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // Must come before the new answer, for it empties the list of excluded creatures in the old
    // data.
    forgetExcludedSymbolsOfLowerBet();
    isAnswerThere = false;
    isMessageShown = false;
    playSound(getSoundStartRound());
    playSound(getSoundClearGameField());
}

/// The round begins at once when the result is there.
void Scene::finishPreparingForTheNextRound() {
    Base::finishPreparingForTheNextRound();
    // Goes straight to the base, past this class's checkCallback, so no message is shown here.
    Base::checkCallback();
}

void Scene::checkCallback() {
    if (isAnswerThere)
        return;
    isMessageShown = true;
    showMessageGoodLuck(true);
    // The message stays for its full time. With a time of 1 second, an answer after 0.4 ends the
    // wait at 1 second through this callback; one after 3 seconds ends it at once through
    // stopRoundAnimation. In both cases endMessageGoodLuck is called once, by whichever comes
    // later.
    runLater(getMessageGoodLuckShowingDuration(), [this] {
        isMessageShown = false;
        if (isAnswerThere)
            endMessageGoodLuck();
    });
}

void Scene::endMessageGoodLuck() {
    showMessageGoodLuck(false);
    // The base's version is called, since the one of this class only notes the answer and would
    // lead back here.
    Base::stopRoundAnimation();
}

/// Also when there is no result.
void Scene::stopRoundAnimation() {
    // The count is taken now, so that the end of the round sees a full tank. The wave itself moves
    // later.
    setCollectedWins(getCollectedWinsFromLastResponse());
    exclusionPopupWasShown = false;
    isAnswerThere = true;
    if (!isMessageShown)
        endMessageGoodLuck();
}

/// At once: the notice that comes now would hold the message.
void Scene::didFailRound() {
    isAnswerThere = true;
    isMessageShown = false;
    // A callback of the message still waiting would find isAnswerThere set and end the round as if
    // it had gone well, so the steps are cancelled as well.
    cancelSteps();
    if (messageGoodLuck) {
        messageGoodLuck->stopAllActions();
        // Set directly instead of with the shrinking action, so the message is gone before the
        // base goes on.
        messageGoodLuck->setScale(0);
    }
    Base::didFailRound();
}

void Scene::giveUpRound() {
    isAnswerThere = true;
    isMessageShown = false;
    showMessageGoodLuck(false);
    Base::giveUpRound();
}

Sprite* Scene::getMessageGoodLuck() {
    auto* field = getRaisedGameField();
    // The message is made once and then used again. Null comes back if it doesn't exist yet and
    // there is no field or no path.
    if (messageGoodLuck || !field || !getMessageGoodLuckFramePath())
        return messageGoodLuck;
    auto* message = locator()->getResourceProvider()->createSprite(getMessageGoodLuckFramePath()->getCString());
    if (!message)
        return nullptr;
    message->setPosition(field->getContentSize().width / 2, field->getContentSize().height / 2);
    message->setSizeScaled(getMessageGoodLuckScaledSize());
    // The scale that gives the configured size is remembered before it is set to 0;
    // showMessageGoodLuck grows the message back to it.
    messageGoodLuckScale = message->getScaleX();
    message->setScale(0);
    field->addChild(message);
    messageGoodLuck = message;
    return message;
}

void Scene::showMessageGoodLuck(bool show) {
    constexpr int frames = 10;
    constexpr float perFrame = 0.04f, untilComing = 0.2f, coming = 0.1f, going = 0.2f;
    // Hiding never creates the message; only showing does.
    auto* message = show ? getMessageGoodLuck() : messageGoodLuck.getObject();
    if (!message)
        return;
    message->stopAllActions();
    if (!show) {
        message->runAction(ScaleTo::create(going, 0));
        return;
    }
    // The film has 11 frames, from 0 on, at 25 a second. It starts while the message is still
    // scaled to 0, and growing begins 0.2 seconds later.
    if (const auto* format = getMessageGoodLuckAnimationFormat())
        message->runAction(locator()->getResourceProvider()->createFilmAction({.framePathFormat = format->getText(),
                                                                               .framesCount = frames + 1,
                                                                               .framesPerSecond = 1 / perFrame,
                                                                               .firstFrame = 0}));
    message->runDelayedAction(ScaleTo::create(coming, messageGoodLuckScale), untilComing);
}

// ---- Lines that win

static constexpr float untilBlow = 0.3f;

void Scene::animateWinningLines() {
    constexpr float highlighting = 0.2f;
    runLater(highlighting / getPlayDivisor(), [this] { destroyMatchedItems(); });
}

void Scene::destroyMatchedItems() {
    constexpr float betweenLines = 0.5f, withoutLines = 0.7f;
    destroyedCells.clear();
    // Even without lines the step lasts 0.7 seconds, divided by the play divisor.
    float start = 0, end = withoutLines / getPlayDivisor();
    for (auto* line : getWinningLines()) {
        // The latest end counts, not that of the last line. With a divisor of 1, a first line with
        // a wild creature ends at 1.6 and a plain second one, started at 0.5, at 1.2.
        end = std::max(end, destroyLine(line, start));
        start += betweenLines / getPlayDivisor();
    }
    // Comes after the lines, so destroyedCells already holds their cells and none is destroyed
    // twice.
    destroyOthers();
    runLater(end, [this] {
        // The flag changes only if a creature was excluded, and stopRoundAnimation resets it, so
        // the popup comes once for each answer.
        if (getExclusionSymbolFromLastResponse() && !std::exchange(exclusionPopupWasShown, true))
            showExclusionSymbolsPopup();
        else
            proceedToNextMatrixState();
    });
}

/// What has brought free rounds goes as well. Excluded creatures have a vortex of their own.
void Scene::destroyOthers() {
    const auto* excluded = getExclusionSymbolFromLastResponse();
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        const auto* icon = getIcon(cell);
        auto* item = static_cast<Item*>(getItem(cell));
        // The excluded creature is left standing here for removeExcludedItems. Each cell destroyed
        // is recorded, so that method passes it over.
        if (!item || !icon || !icon->getToDelete() || std::ranges::count(destroyedCells, cell) > 0 ||
            (excluded && excluded->isEqual(icon->getName())))
            continue;
        item->destroy(untilBlow / getPlayDivisor());
        destroyedCells.push_back(cell);
    }
}

/// Wild creatures go first. One that lies on two lines goes with the earlier one.
float Scene::destroyLine(WinningLine* line, float start) {
    constexpr float afterWild = 0.7f, restAfterWild = 0.9f;
    const float blow = start + untilBlow / getPlayDivisor();
    const auto cells = getCells(line);
    const bool withWild = std::ranges::any_of(cells, [this](int cell) {
        const auto* item = getItem(cell);
        return item && item->isWildCard();
    });
    // With a start of 0.5 and a divisor of 1, a wild creature blows at 0.8 and the others at 1.5,
    // and the line ends at 2.1. Without a wild one all blow at 0.8 and the end is 1.2.
    const float last = blow + (withWild ? afterWild : 0);
    line->setWithWild(withWild);
    for (const int cell : cells) {
        auto* item = static_cast<Item*>(getItem(cell));
        if (item && std::ranges::find(destroyedCells, cell) == destroyedCells.end())
            item->destroy(item->isWildCard() ? blow : last);
        // Cells already there are added again; that does no harm, as the list is only searched.
        destroyedCells.push_back(cell);
    }
    if (withWild)
        playSound(getSoundWildSpinEffect(), blow);
    playSound(fill(getSoundExplodingAnimationFormat(), convertToPseudo(line->getPayRule())), last);
    showWinOfWinningLine(line, cells.empty() ? Point() : getCellPosition(cells.front()), last);
    return start + 0.7f / getPlayDivisor() + (withWild ? restAfterWild : 0);
}

void Scene::showWinOfWinningLine(WinningLine* line, Point anchor, float delay) {
    constexpr float growth = 0.2f, rise = 20;
    const float until = getTiming_LineWinRewardPresentationDelay() + delay;
    const float moving = getTiming_LineWinRewardMoveUpDuration();
    // The win is counted at the moment its label appears, and also when there is no label.
    winUpdateStepLater(line, until);
    auto* label = addWinValueLabel(getLineWinTemplateLabel(), line);
    if (!label)
        return;
    // The anchor is a place on the game field, while the label may hang elsewhere, so the point
    // goes through world coordinates.
    label->setPosition(label->getParent()->convertToNodeSpace(getGameField()->convertToWorldSpace(anchor)));
    label->runDelayedAction(
        Sequence::create(
            {engine::FadeTo::create(0, 255),
             Spawn::create({ScaleTo::create(moving, label->getScaleX() + growth),
                            engine::Ease::create(engine::MoveBy::create(moving, {0, rise}), engine::easing::out, 2)}),
             engine::FadeOut::create(getTiming_LineWinRewardFadeOutDuration()), RemoveSelf::create()}),
        until);
}

// ---- A kind of creatures leaves

void Scene::showExclusionSymbolsPopup() {
    const auto* name = getExclusionSymbolFromLastResponse();
    auto* popup =
        VovuviExclusionSymbolsPopupLayer::create(getGameplayEngine(), getConfiguration(), convertToPseudo(name), this);
    // Without a popup no dismissal would follow, and the round would stop here, so the next step
    // is called directly.
    if (!popup)
        return removeExcludedItems();
    // The vortex on the tank starts when half of the popup's life has passed.
    const float delay = getExclusionPopupLifeDuration() / 2;
    const auto* place = findBarSymbolPlace(name);
    const float vortex =
        place && getVortexAnimationContainer() ? addVortex(getVortexAnimationContainer(), *place, delay) : 0;
    playSound(getSoundColorfulVortex(), delay);
    // The creature lights up as its vortex ends, or right after the delay if there is no vortex.
    activateBarSymbol(name, delay + vortex);
    locator()->getGUIManager()->presentPopupLayer(popup, false);
}

float Scene::addVortex(Node* parent, Point place, float delay) {
    const auto* format = getColorfulVortexAnimationFrameFormat();
    if (!format)
        return 0;
    const Film growing{.framePathFormat = format, .framesCount = 37, .framesPerSecond = 1 / 0.03f, .firstFrame = 0};
    Film shrinking = growing;
    // A negative count runs backwards: from frame 36 down to 0, after which the growing film goes
    // from 0 up to 36.
    shrinking.framesCount = -growing.framesCount;
    shrinking.firstFrame = growing.framesCount - 1;
    auto* pictures = locator()->getResourceProvider();
    auto* frames = Sequence::create({pictures->createFilmRound(shrinking), pictures->createFilmRound(growing)});
    const float seconds = frames->getDuration();
    auto* vortex = pictures->createSprite(engine::formatText(format->getText(), shrinking.firstFrame));
    vortex->setSizeScaled(getColorfulVortexScaledSize());
    vortex->setPosition(place);
    // Hidden until the delay has passed, or its first picture would stand there from the start.
    // The sequence removes the sprite at its end.
    vortex->setVisible(false);
    vortex->runDelayedAction(Sequence::create({engine::SetVisible::create(true), frames, RemoveSelf::create()}), delay);
    parent->addChild(vortex, 1);
    // The length of the film without the delay, which the callers add themselves.
    return seconds;
}

void Scene::removeExcludedItems() {
    const auto* name = getExclusionSymbolFromLastResponse();
    float seconds = 0;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        const auto* icon = getIcon(cell);
        auto* item = static_cast<Item*>(getItem(cell));
        // The names are compared as the server writes them, not converted. Creatures that went
        // with a line are passed over.
        if (!item || !icon || !icon->getToDelete() || !icon->getName() || !icon->getName()->isEqual(name) ||
            std::ranges::find(destroyedCells, cell) != destroyedCells.end())
            continue;
        // Every vortex lasts equally long, so the last value holds for all. If no creature is
        // left, it stays 0 and the next state follows without a wait.
        seconds = addVortex(getGameField(), item->getPosition(), 0);
        item->destroyWithFading(0, seconds);
    }
    runLater(seconds, [this] { proceedToNextMatrixState(); });
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Only the dismissal of the exclusion popup carries the round on; other popups are the base's
    // matter.
    if (dynamic_cast<VovuviExclusionSymbolsPopupLayer*>(popup))
        removeExcludedItems();
    else
        Base::gameEventPopupDidDismiss(popup);
}

void Scene::shareCustomTickerCoupon(const String* name, TickerEvent* event) {
    shareBonusCoupon(name, event->getWinValue());
}

// ---- The first visits

void Scene::correctPaytableData() {
    const auto* data = getGameplay()->getGameplayData();
    auto* table = data ? data->getPayTable() : nullptr;
    if (!needToCorrectPaytableData() || !table)
        return;
    for (auto* item : table->all<PayTableItem>())
        if (getPaytableRuleForWildCard()->isEqual(item->getName()) && item->getCount() < getNumberOfColumns())
            table->removeObject(item);
}

void Scene::showWelcomePopup() {
    constexpr int visits = 5;
    const auto* key = getWelcomePopupKeyForUserDefault();
    const auto* engine = getGameplayEngine();
    auto* store = engine::UserDefault::sharedUserDefault();
    // Without a key the popup counts as shown often enough and never appears.
    const long long shown = key ? store->getIntegerForKey(key->getText()) : visits;
    if (shown >= visits || !engine->isNormalRound() || engine->shouldStartDueToAutoPlayRounds() ||
        engine->shouldNextRoundBeAnyKindOfFreeRound())
        return;
    auto* provider = InterfaceProviderFactory::create(getWelcomePopupInterfaceFile(), nullptr);
    auto* popup = provider ? LayoutPopupLayer::create(provider, GUIManagementType::FromInit) : nullptr;
    if (!popup)
        return;
    popup->assignLocalizedStringsToChildLabels();
    locator()->getGUIManager()->presentPopupLayer(popup, false);
    // Counted only after the popup has been presented, so a layout that can't be loaded uses up
    // none of the 5 visits.
    store->setIntegerForKey(key->getText(), shown + 1);

    constexpr int valueTag = 5;
    const auto* content = popup->getContainerLayer();
    if (auto* play = engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(content, getPlayButtonTagPath())))
        play->setTarget(this, &Scene::closeWelcomePopup);
    if (auto* label = engine::cast<Label>(NodeUtils::getChildByTagPath(content, getBigMultiplierValueTagPath())))
        label->setString(engine::formatText("x%d", getBigMultiplier()));
    if (const auto* values = NodeUtils::getChildByTagPath(content, getMultipliersValueTagPath()))
        for (const auto* value : values->getChildren()->all<Node>())
            if (auto* label = engine::cast<Label>(value->getChildByTag(valueTag))) {
                // The layout's label holds a creature's name as its text. It is copied before the
                // text is replaced by the multiplier, such as "x3", or "x0" for a name without
                // one.
                const String name(label->getString());
                label->setString(engine::formatText("x%lld", getSymbolMultiplier(&name)));
            }
    CCBUtils::runTimeline(popup->getContainerLayer(), "Default Timeline");
}

void Scene::closeWelcomePopup(engine::Object*) {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    // Dismisses whatever popup is on top, which has to be the welcome popup.
    locator()->getGUIManager()->dismissTopPopupLayer();
}
