/*
 * Puts the field, pay lines, running win and announcements of a matrix game on the screen. On
 * creation it looks up the layout's nodes by tag and swaps the drawn pay lines for sprites of its
 * own. Cells are numbered row by row, and positions, winning lines and items are worked out from
 * that number. The win is counted up in parts: countedWin holds what has been counted so far, and
 * animateWinUpdate() adds the rest before the base class goes on.
 */
#include "Classes/Play/FallingItems/MatrixGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Scene = MatrixGameSceneLayer;

namespace tags {
// Line n, counted from 0, has tag 119 + n: the third line's picture is at 121.
constexpr int firstPayLine = 119, infoOverlay = 564, motivation = 565, gameField = 566, bonusCatch = 569,
              scatterCatch = 570, otherScatterCatch = 1001, otherBonusCatch = 1002;
}  // namespace tags

// ---- The GUI

void Scene::createGUI() {
    QuellarGameSceneLayer::createGUI();
    findNodes();
    takePayLines();
    acceptCheats();
}

Sprite* Scene::findGameField() const {
    return engine::cast<Sprite>(getLayerGame()->getChildByTag(tags::gameField));
}

/// Hides the sprite until something is caught. Some layouts have another kind of node in its place.
static Node* findCatchNode(Node* layout, int tag, int otherTag, int zOrder) {
    auto* sprite = engine::cast<Sprite>(layout->getChildByTag(tag));
    if (!sprite)
        return layout->getChildByTag(otherTag);
    sprite->setZOrder(zOrder);
    sprite->setOpacity(0);
    return sprite;
}

void Scene::findNodes() {
    auto* layout = getLayerGame();
    gameField = findGameField();
    if (gameField) {
        cellSize = getItemsCellSizeFromGameField(gameField);
        itemsStartPoint = getItemsStartPointFromGameField(gameField, cellSize);
    }
    motivationLabel = engine::cast<Label>(layout->getChildByTag(tags::motivation));
    if (motivationLabel) {
        motivationLabel->setOpacity(0);
        // The layout's values, which writeMotivation() restores, since an animation may have moved
        // the label.
        motivationPlace = motivationLabel->getPosition();
        motivationScale = motivationLabel->getScale();
        motivationTurn = motivationLabel->getRotation();
    }
    scatterCatchNode = findCatchNode(layout, tags::scatterCatch, tags::otherScatterCatch, 10);
    bonusCatchNode = findCatchNode(layout, tags::bonusCatch, tags::otherBonusCatch, 12);
    infoOverlaySprite = layout->getChildByTag(tags::infoOverlay);
}

void Scene::takePayLines() {
    for (int line = 0; line < getMaxLines(); ++line) {
        // Held, because the picture leaves its parent before createPayLineSprite() reads it.
        const StrongPointer<Sprite> picture =
            engine::cast<Sprite>(getLayerGame()->getChildByTag(tags::firstPayLine + line));
        if (!picture)
            continue;
        const int zOrder = picture->getZOrder();
        picture->removeFromParent();
        auto* sprite = createPayLineSprite(picture);
        if (sprite)
            getLayerGame()->addChild(sprite, zOrder);
        // An empty entry is stored where no sprite was made, so users of the list check for null.
        payLineSprites.emplace_back(sprite);
    }
}

void Scene::acceptCheats() {
    std::string format;
    // One number per cell: three cells give "%d,%d,%d".
    for (int cell = 0; cell < getCellsCount(); ++cell)
        format += cell == 0 ? "%d" : ",%d";
    auto* allItems = Array::create();
    auto* names = Array::create();
    const auto* data = getGameplay()->getGameplayData();
    // An item that the table lists more than once is taken once, and its name gets the same index
    // in the other array.
    if (const auto* table = data ? data->getPayTable() : nullptr)
        for (const auto* item : table->all<PayTableItem>())
            if (item->getItem() && !allItems->containsObject(item->getItem())) {
                allItems->addObject(item->getItem());
                names->addObject(item->getName());
            }
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(String::create(format), this, allItems,
                                                                           names);
}

void Scene::onEnter() {
    const String nothing("0");
    QuellarGameSceneLayer::onEnter();
    updateNumLines();
    updateAutoPlay();
    updateFastPlay();
    bars->updateBalance();
    updateBet();
    updateTotalBet();
    hideAllLines(false);
    if (getControlBar())
        getControlBar()->updateWin(&nothing);
}

// ---- The field

Point Scene::getCellPosition(int cell) const {
    // Cells count from the row with the highest y, so the row is turned round. With 5 columns and
    // 3 rows, cell 7 is in column 2 and row 3 - 1 - 1 = 1, and its middle lies 2.5 widths and 1.5
    // heights from the start point.
    const int column = cell % getNumberOfColumns(), row = getNumberOfRows() - 1 - cell / getNumberOfColumns();
    return itemsStartPoint + Point{(static_cast<float>(column) + 0.5f) * cellSize.width,
                                   (static_cast<float>(row) + 0.5f) * cellSize.height};
}

MatrixItemSprite* Scene::getItem(int cell) const {
    auto* item = cell >= 0 && cell < std::ssize(items) ? items[static_cast<std::size_t>(cell)].getObject() : nullptr;
    // An item that has been moved to another parent, as by changeParentForItem(), no longer counts
    // as being in its cell.
    return item && item->getParent() == gameField ? item : nullptr;
}

void Scene::changeParentForItem(Node* item, Node* parent, int zOrder) {
    const StrongPointer<Node> kept = item;
    // Measured while the item still has its old parent. At a world scale of 0.5, under a parent of
    // 2, it gets 0.25 and looks as large as before.
    const engine::Size scale = NodeUtils::getWorldScale(item), around = NodeUtils::getWorldScale(parent);
    const Point place = parent->convertToNodeSpace(item->getParent()->convertToWorldSpace(item->getPosition()));
    item->removeFromParentAndCleanup(false);
    item->setPosition(place);
    item->setScale(scale.width / around.width, scale.height / around.height);
    parent->addChild(item, zOrder);
}

// ---- Lines

int Scene::getMaxLines() const {
    const auto* zone = getGameplay()->getGameZone();
    return zone && zone->getZoneData() ? zone->getZoneData()->getMaxCards() : 0;
}

std::vector<int> Scene::getCells(const WinningLine* line) const {
    const int columns = getNumberOfColumns(), rows = getNumberOfRows();
    const int index = line->getLineIndex(), start = line->getSequenceStartIndex();
    // Line indexes start at 1 and rows run the other way: with 3 lines, index 1 is row 2 and index
    // 3 is row 0. Only lines along a row use this.
    const int row = getMaxLines() - index;
    if (index < 1 || (!isColumn(line) && (row < 0 || row >= rows)))
        return {};
    const int first = isColumn(line) ? index - 1 : columns * row;
    const int step = isColumn(line) ? columns : 1;
    // Cut at the edge of the field: a start of 3 and a length of 4 in 5 columns give only places 3
    // and 4.
    const int end = std::min(start + line->getSequenceCounter(), isColumn(line) ? rows : columns);
    std::vector<int> cells;
    for (int place = std::max(start, 0); place < end; ++place)
        cells.push_back(first + step * place);
    return cells;
}

Point Scene::getCenter(const WinningLine* line) const {
    const auto cells = getCells(line);
    // Halfway between the middles of the first and last cell; a line without cells gives the
    // origin.
    return cells.empty() ? Point() : (getCellPosition(cells.front()) + getCellPosition(cells.back())) * 0.5f;
}

MatrixPayLineSprite* Scene::getPayLineSprite(int line) const {
    return line >= 0 && line < std::ssize(payLineSprites) ? payLineSprites[static_cast<std::size_t>(line)].getObject()
                                                          : nullptr;
}

static constexpr float lineFading = 0.2f;

void Scene::hideAllLines(bool animated) {
    for (MatrixPayLineSprite* line : payLineSprites)
        if (line)
            line->hideLine(0, animated ? lineFading : 0);
}

void Scene::onLinesCountChange() {
    for (int index = 0; index < std::ssize(payLineSprites); ++index)
        if (auto* line = getPayLineSprite(index)) {
            if (index < getGameplayEngine()->getLines())
                line->showLine(0, lineFading);
            else
                line->hideLine(0, lineFading);
        }
}

// ---- Sounds

void Scene::playOneOf(const char* format, int sounds, float delay) {
    // Sounds are numbered from 1, so 4 of them give 1 to 4. The count must not be 0, as it
    // divides.
    playSound(engine::formatText(format, engine::lrand48() % sounds + 1).c_str(), delay);
}

// ---- The controls

void Scene::increaseLines() {
    QuellarGameSceneLayer::increaseLines();
    // After the base class, because the sprites follow the engine's count of lines.
    onLinesCountChange();
}

void Scene::decreaseLines() {
    QuellarGameSceneLayer::decreaseLines();
    onLinesCountChange();
}

// ---- What a state has won

static constexpr float countingSeconds = 1.3f;

void Scene::countWin(double win) {
    winFieldAnimated = true;
    // The animation is made with the old total, so countedWin may grow only afterwards. A play
    // divisor of 2 makes the 1.3 seconds 0.65.
    if (getControlBar())
        getControlBar()->animateWin(createIncreaseNumberAnimation(countedWin, win, countingSeconds / getPlayDivisor()),
                                    0);
    // Also without a control bar, or animateWinUpdate() would count this part again.
    countedWin += win;
}

void Scene::winUpdateStep(const WinningLine* line) {
    countWin(line ? line->getWinValue() : 0);
}

void Scene::winUpdateStepLater(WinningLine* line, float delay) {
    // The step holds the line, which might be gone by the time it runs; cancelSteps() in
    // animateWinUpdate() can still stop it.
    runLater(delay, [this, kept = StrongPointer<WinningLine>(line)] { winUpdateStep(kept); });
}

void Scene::animateWinUpdate() {
    cancelSteps();  // a line that is still to be counted is in the rest
    // Of a win of 100 with 60 counted, 40 are left; when nothing is left, no further count starts.
    const double rest = getGameplayEngine()->getWinValue() - countedWin;
    if (rest > 0)
        countWin(rest);
    QuellarGameSceneLayer::animateWinUpdate();
}

float Scene::getUpdateWinDelay() const {
    return getGameplayEngine()->isAutoplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind() ? 0.3f : 0.01f;
}

Label* Scene::addWinValueLabel(const Label* look, const WinningLine* line) const {
    constexpr unsigned short mostCharacters = 9;
    if (!look || !look->getParent())
        return nullptr;
    const auto* value = StringUtils::formatAmount(line->getWinValue(),
                                                  {.maxLength = mostCharacters, .decimals = 1, .decimalMark = ","});
    // The text of the look label is itself the format that takes the amount.
    auto* label = Label::createWithFontDefinition(engine::formatText(look->getString(), value->getText()).c_str(),
                                                  look->getFontDefinition());
    // Invisible at first; the caller has to fade it in.
    label->setOpacity(0);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setScale(look->getScaleX(), look->getScaleY());
    label->setRotation(look->getRotation());
    label->setPosition(look->getPosition());
    look->getParent()->addChild(label, look->getZOrder());
    NodeUtils::adjustFontSizeToFitWidth(label, look->getContentSize().width);
    return label;
}

Label* Scene::writeMotivation(const char* textKeyFormat, int texts) {
    if (!motivationLabel || getWinningLines().size() < 2)
        return nullptr;
    // An earlier animation may still be running or have moved the label, so it stops before the
    // layout's values go back.
    motivationLabel->stopAllActions();
    motivationLabel->setOpacity(0);
    motivationLabel->setPosition(motivationPlace);
    motivationLabel->setScale(motivationScale);
    motivationLabel->setRotation(motivationTurn);
    const auto key = engine::formatText(textKeyFormat, engine::lrand48() % texts + 1);
    // Without a text for the key, the label keeps the one it had.
    if (const auto* text = locator()->getLocalizer()->getString(key.c_str()))
        motivationLabel->setString(text->getCString());
    return motivationLabel;
}

static void appear(Node* node, float duration) {
    if (node)
        node->runAction(engine::FadeTo::create(duration, 255));
}

void Scene::showBonusCatchAnimation(float duration) {
    appear(bonusCatchNode, duration);
}

void Scene::showScatterCatchAnimation(float duration) {
    appear(scatterCatchNode, duration);
}

void Scene::presentCatch(Node* node, const CatchPace& pace, engine::CallSelector ended) {
    auto* answer = engine::CallFunction::create(this, ended);
    // Nothing to fly, or nowhere to go: the answer is given within this call, so the course
    // doesn't stall.
    if (!node || !gameField)
        return answer->execute();
    // Kept for the end, when the faded node is put back for the next catch.
    const Point place = node->getPosition();
    const engine::PerAxis scale(node->getScaleX(), node->getScaleY());
    node->runAction(engine::MoveTo::create(pace.flight, gameField->getPosition()));
    node->runAction(engine::ScaleTo::create(pace.flight, {gameField->getScaleX(), gameField->getScaleY()}));
    // Runs beside the flight, which has to be over before the fading ends, or it would go on
    // moving the node after it has been put back.
    node->runDelayedAction(
        engine::Sequence::create({engine::FadeTo::create(pace.fading, 0), engine::ScaleTo::create(0, scale),
                                  engine::Place::create(place), answer}),
        pace.untilFading);
}

void Scene::publishWinInARow(long long& win, int count) {
    if (win > 0)
        showTicker(TickerEvent::multipleInARow(static_cast<double>(win)),
                   String::createWithFormat("%s%dInARowPublish", getGamePrefix(), count), nullptr);
    // This is the caller's own total, so a win is published once.
    win = 0;
}

void Scene::showMultipleInARowWinPopup() {
    if (announcesFourInARow())
        publishWinInARow(fourInARowWin, 4);
    publishWinInARow(fiveInARowWin, 5);
}
