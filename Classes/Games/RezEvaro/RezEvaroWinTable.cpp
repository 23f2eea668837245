/*
 * Builds the sign out of nodes that already lie in the game's layer, and animates it. The board
 * and the amount move into a new node that grows, tilts and shrinks as a whole, while the text
 * sits in a holder behind the board with a scale of its own. Thus the prize can be shown first and
 * the result later, without one motion disturbing the other. Each show has a matching hide, which
 * can break into a motion that still runs.
 */
#include "Classes/Games/RezEvaro/RezEvaroWinTable.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::RotateTo;
using engine::ScaleTo;
using engine::Sequence;
using engine::Sprite;
using Table = RezEvaroWinTable;

/// In the game's layer.
enum Tag { WinBoard = 102, Bush = 103, WinText = 156, WinAmount = 157 };

/// In another parent, and at another place.
static void move(Node* node, Node* parent, engine::Point place) {
    // Removal may drop the last reference to the node, so it is held until the new parent has it.
    // It is removed without cleanup, so its running actions are not thrown away.
    const StrongPointer<Node> kept = node;
    node->removeFromParentAndCleanup(false);
    node->setPosition(place);
    parent->addChild(node);
}

Table* Table::create(Node* layer) {
    auto* board = engine::cast<Sprite>(layer->getChildByTag(WinBoard));
    auto* amount = engine::cast<Label>(layer->getChildByTag(WinAmount));
    auto* text = engine::cast<Label>(layer->getChildByTag(WinText));
    // Checked before anything is changed, so a layer without the needed nodes stays as it was.
    if (!board || !amount || !text)
        return nullptr;
    auto* table = engine::autoreleased(new Table);
    table->board = board;
    table->amountLabel = amount;
    table->textLabel = text;
    table->textHolder = Node::create();
    const engine::Size size = board->getSizeScaled();
    table->setPosition(board->getPosition());
    table->setScale(0);
    // The sign takes the board's old place in the drawing order, and the bush goes one above it.
    layer->addChild(table, board->getZOrder());
    auto* bush = layer->getChildByTag(Bush);
    if (bush)
        layer->reorderChild(bush, board->getZOrder() + 1);
    // Must come after the position is set, since the shift is reckoned from it.
    table->stayOnScreen(layer, bush);

    table->textHolder->setPosition(0, 0.7f * size.height);
    table->textHolder->setScale(0);
    table->addChild(table->textHolder, -1);
    // With the holder at 0.7 of the height, the fully grown text stands at 1.125, just over the
    // board's height. At scale 0 it is hidden.
    move(text, table->textHolder, {0, 0.425f * size.height});
    move(board, table, {0, 0});
    amount->setAnchorPoint(0.5f, 0.5f);
    move(amount, table, {0, 0.65f * size.height});
    table->addShine(size);
    return table;
}

/// The bush goes along.
void Table::stayOnScreen(Node* layer, Node* bush) {
    const float screen = engine::Director::sharedDirector()->getWinSize().width;
    // How far the right edge passes the screen's, measured in the layer's coordinates. At 900 with
    // a width of 300 and a screen edge at 1000, the excess is 50, and the sign moves to 850.
    const float excess = getPositionX() + board->getSizeScaled().width / 2 - layer->convertToNodeSpace({screen, 0}).x;
    if (excess <= 0)
        return;
    setPositionX(getPositionX() - excess);
    if (bush)
        bush->setPositionX(bush->getPositionX() - excess);
}

void Table::addShine(engine::Size size) {
    auto* layer = BaseLayer::create();
    layer->setClipsToBounds(true);
    // The clipped area is centred across the board, from -0.475 to 0.475 of its width, and reaches
    // from 0.4 to 0.9 of its height.
    layer->setPosition(-0.475f * size.width, 0.4f * size.height);
    layer->setContentSize(0.95f * size.width, 0.5f * size.height);
    addChild(layer);
    auto* shine = locator()->getResourceProvider()->createSprite("rezevaro_blick.png");
    const engine::Size area = layer->getContentSize();
    // A picture without height keeps its scale, as it would otherwise be divided by 0.
    if (shine->getContentSize().height > 0)
        shine->setScale(1.2f * area.height / shine->getContentSize().height);
    shine->setRotation(30);
    shine->setPosition(-area.width, area.height / 2);
    layer->addChild(shine);
}

// ---- What it shows

static constexpr Film plainBoard{
    .framePathFormat = "rezevaro_win_board.png", .framesCount = 1, .framesPerSecond = 4, .repeats = false};
/// Two frames that take turns.
static constexpr Film flashingBoard{.framePathFormat = "rezevaro_win_board_anim_%d.png",
                                    .framesCount = 2,
                                    .framesPerSecond = 1 / 0.09f,
                                    .firstFrame = 0,
                                    .repeats = false,
                                    .times = 10};

void Table::showWinTableAnimated(double prize) {
    // Amounts below 1 keep their cents, so 0.5 becomes $0.50; from 1 up the shared format is used,
    // which shortens from a million.
    const std::string text =
        prize >= 1 ? StringUtils::formatAmount(prize, {.prefix = "$", .shortenedFrom = 1'000'000})->getText()
                   : engine::formatText("$%.02f", prize);
    amountLabel->setString(text.c_str());
    // A hide that is still running would end by making the sign invisible. Scale and rotation are
    // then reset, because it may have been stopped halfway.
    stopAllActions();
    setScale(0);
    setRotation(0);
    runAction(
        Sequence::create({engine::SetVisible::create(true), ScaleTo::create(0.28f, 1), RotateTo::create(0.07f, -10)}));
}

void Table::hideWinTableAnimated() {
    stopAllActions();
    // The showing in reverse: the sign straightens, shrinks and only then becomes invisible, 0.35
    // seconds in all.
    runAction(
        Sequence::create({RotateTo::create(0.07f, 0), ScaleTo::create(0.28f, 0), engine::SetVisible::create(false)}));
}

void Table::showWinTableWinAnimation(bool won, double multiplier) {
    textHolder->runAction(ScaleTo::create(0.5f, 1));
    // Rounded to a whole number, so 2.6 reads X3. At 1 or less the text gets an empty factor.
    const std::string factor = multiplier > 1 ? engine::formatText("X%d", std::lround(multiplier)) : "";
    textLabel->setString(locator()->getLocalizer()->format(won ? "rezevaro_you_win" : "rezevaro_no_win", factor));
    if (!won)
        return;
    const auto* pictures = locator()->getResourceProvider();
    // Both films end by themselves, which lets the sequence move on: 10 times two frames of 0.09
    // seconds, a quarter of a second of the plain board and a second of rest, without end until
    // hideWinTableWinAnimation stops it.
    board->runAction(engine::Repeat::create(
        Sequence::create({pictures->createFilmAction(flashingBoard), pictures->createFilmAction(plainBoard),
                          engine::DelayTime::create(1)})));
}

void Table::hideWinTableWinAnimation() {
    board->stopAllActions();
    // The flashing may be stopped on either frame, so the plain picture is put back.
    board->runAction(locator()->getResourceProvider()->createFilmAction(plainBoard));
    textHolder->runAction(ScaleTo::create(0.5f, 0));
}
