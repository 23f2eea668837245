/*
 * Fills and moves the bar above the table: its texts, the colour of its frame and a row of
 * numbered cells for the seats. init has to succeed first, as it collects the cells that the seat
 * methods reach by index. The same index stands for a cell, its colour and the numeric value of a
 * PlayerType, so their orders must agree.
 */
#include "Classes/Features/SocialCashback/GameTopBar.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;
namespace easing = engine::easing;

namespace SCMGVurivezuriVavur {

// Tags of a cell's children; they must match the tags set in the bar's layout.
enum CellTag { CellSprite = 1, CellLabel = 2 };

bool GameTopBar::init(Node* topBarNode, QuellarGameConfiguration* configuration) {
    if (!topBarNode)
        return false;
    setConfiguration(configuration);
    setTopBarCCB(topBarNode);
    // Height 0 is also the first entry in setVisible, so the bar starts in that position.
    topBarNode->setAnchorPoint(0.5f, 0);
    // Remembered once as the full size, so that a long message doesn't leave the later ones small.
    if (getMessageLabel())
        messageFontSize = static_cast<int>(getMessageLabel()->getFontSize());
    playerNumbers = engine::Array::create();
    if (getPlayerNumbersNode())
        playerNumbers->addObjectsFromArray(getPlayerNumbersNode()->getChildren());
    for (int index = 0; index < static_cast<int>(playerNumbers->count()); ++index) {
        discolorPlayerNumber(index);
        if (auto* label = engine::cast<engine::Label>(getPlayerNumberNode(index)->getChildByTag(CellLabel)))
            label->setString(std::to_string(index + 1).c_str());
    }
    return true;
}

void GameTopBar::setVisible(TopBarVisibilityType type, bool animated) {
    // Indexed by the value of the type, so a new type needs an entry here. The anchor moves and
    // the position stays: for a bar 100 high, 0.48 shifts it by 48.
    constexpr float heights[] = {0, 1, 0.48f};
    constexpr float duration = 0.5f;
    if (!topBarCCB)
        return;
    const engine::Point anchor{topBarCCB->getAnchorPoint().x, heights[static_cast<int>(type)]};
    // A slide still running would go on changing the anchor and spoil the new target.
    topBarCCB->stopAllActions();
    if (animated)
        topBarCCB->runAction(engine::Ease::create(engine::AnchorPointTo::create(duration, anchor), easing::inOut, 2));
    else
        topBarCCB->setAnchorPoint(anchor);
}

// ---- Texts

void GameTopBar::setTitle(const char* text) {
    if (getTitleLabel())
        getTitleLabel()->setString(text);
}

void GameTopBar::setMessage(const char* text) {
    constexpr float mostLines = 2;
    auto* label = getMessageLabel();
    if (!label)
        return;
    float size = static_cast<float>(messageFontSize);
    auto* oneLine = engine::Label::create(text, label->getFontName(), size);
    // Measures the text on one line against twice the label's width. With a limit of 600, a text
    // 660 wide at size 24 ends at about 21, where it is some 578 wide.
    while (size > 0 && oneLine->getContentSize().width > mostLines * label->getDimensions().width)
        oneLine->setFontSize(--size);
    label->setFontSize(size);
    label->setString(text);
}

void GameTopBar::setPlayerNumbersVisible(bool visible) {
    if (getPlayerNumbersNode())
        getPlayerNumbersNode()->setVisible(visible);
    // Makes room for the numbers: in a parent 1000 wide the message sits at 300 beside them and at
    // 500 alone.
    if (auto* label = getMessageLabel(); label && label->getParent())
        label->setPositionX((visible ? 0.3f : 0.5f) * label->getParent()->getContentSize().width);
}

// ---- The numbers of the seats

void GameTopBar::activatePlayer(PlayerType type) {
    setFrameColor(colorOf(type));
    // Resets every cell, so it must come before the highlighting of the active one.
    stopAllAnimations();
    animatePlayerNumber(static_cast<int>(type), OrderCellAnimationType::HighlightedForEver);
}

void GameTopBar::stopAllAnimations() {
    for (int index = 0; index < static_cast<int>(playerNumbers->count()); ++index)
        animatePlayerNumber(index, OrderCellAnimationType::Default);
}

void GameTopBar::setFrameColor(engine::Color3 color) {
    if (getFrameSprite())
        getFrameSprite()->setColor(color);
}

void GameTopBar::animatePlayerNumber(int index, OrderCellAnimationType type) {
    // In the order of OrderCellAnimationType. The names must stay exactly as the cells' timelines
    // are called, spelling included.
    static constexpr const char* timelines[] = {"Default Timeline", "Highlighting Timeline",
                                                "Infinit Highlighting Timeline"};
    if (auto* cell = getPlayerNumberNode(index))
        CCBUtils::runTimeline(cell, engine::String::create(timelines[static_cast<int>(type)]), false);
}

void GameTopBar::colorifyPlayerNumber(int index) {
    // Seats beyond the list of colours keep the colour they have.
    if (index >= 0 && index < static_cast<int>(std::size(playerColors)))
        setPlayerNumberColor(index, playerColors[index]);
}

void GameTopBar::discolorPlayerNumber(int index) {
    setPlayerNumberColor(index, {204, 204, 204});
}

void GameTopBar::setPlayerNumberColor(int index, engine::Color3 color) {
    const auto* cell = getPlayerNumberNode(index);
    if (auto* sprite = cell ? engine::cast<engine::Sprite>(cell->getChildByTag(CellSprite)) : nullptr)
        sprite->setColor(color);
}

Node* GameTopBar::getPlayerNumberNode(int index) const {
    // Callers must expect null; a negative index is caught before the cast makes it huge.
    return index < 0 ? nullptr : playerNumbers->at<Node>(static_cast<std::size_t>(index));
}

}  // namespace SCMGVurivezuriVavur
