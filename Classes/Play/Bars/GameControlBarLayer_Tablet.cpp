#include "Classes/Play/Bars/GameControlBarLayer_Tablet.h"

#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"

using engine::Label;
using engine::MenuItem;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::String;

namespace {

constexpr int menuTag = 1;

// Which presses may find a gift.
constexpr HiddenGiftType betGift = 1u << 21, payTableGift = 1u << 22, playGift = 1u << 23, maxBetGift = 1u << 24;

/// On the screen: the middle of the upper edge of a box of that size in the node's place.
Point topOf(const Node* node, const Size& size) {
    if (!node || !node->getParent())
        return {};
    const Point anchor = node->getAnchorPoint();
    return node->getParent()->convertToWorldSpace(node->getPosition() +
                                                  Point{(0.5f - anchor.x) * size.width, (1 - anchor.y) * size.height});
}

/// A free axis of the label's box has the text's length.
Point topOf(const Label* label) {
    if (!label)
        return {};
    Size size = label->getDimensions();
    if (size.width == 0)
        size.width = label->getContentSize().width;
    if (size.height == 0)
        size.height = label->getContentSize().height;
    return topOf(label, size);
}

}  // namespace

Node* GameControlBarLayer_Tablet::getMenuNode(int tag) const {
    const auto* menu = getChildByTag(menuTag);
    return menu ? menu->getChildByTag(tag) : nullptr;
}

// ---- The GUI

void GameControlBarLayer_Tablet::createGUI() {
    if (!getChildByTag(menuTag))
        return;
    if (!controlButtons)
        bindButtons();
    findLabels();
    GameControlBarLayer::createGUI();
    recordPoints();
    if (autoplayPanel && !autoplayPanelPlaced)
        placeAutoplayPanel();
}

MenuItem* GameControlBarLayer_Tablet::bind(Node* node, Handler handler, HiddenGiftType gift, const engine::Rect& area) {
    auto* button = engine::cast<MenuItem>(node);
    if (!button)
        return nullptr;
    if (gift)
        HiddenGiftBtnWrapper::create(button, gift, this, engine::ObjectSelector(handler));
    else
        button->setTarget(this, handler);
    if (area != engine::Rect(0, 0, 1, 1))
        button->setTouchAreaRelatively(area.origin.x, area.origin.y, area.size.width, area.size.height);
    controlButtons->addObject(button);
    return button;
}

void GameControlBarLayer_Tablet::bindButtons() {
    using Bar = GameControlBarLayer;
    controlButtons = engine::Array::create();
    payTableButton = bind(getSwitchPayTableVisibilityNode(), &Bar::switchPayTableVisibility, payTableGift);
    decreaseLinesButton = bind(getDecreaseLinesNode(), &Bar::decreaseLines, 0, {-0.25f, -0.75f, 1.5f, 2.5f});
    increaseLinesButton = bind(getIncreaseLinesNode(), &Bar::increaseLines, 0, {-0.5f, -0.75f, 1.5f, 2.5f});
    decreaseBetButton = bind(getDecreaseBetNode(), &Bar::decreaseBet, betGift, {0, -0.75f, 1.5f, 2.5f});
    increaseBetButton = bind(getIncreaseBetNode(), &Bar::increaseBet, betGift, {-0.25f, -0.75f, 1.5f, 2.5f});
    maxLinesButton = bind(getPressMaxLinesButtonNode(), &Bar::pressMaxLinesButton);
    maxBetButton = bind(getPressMaxBetButtonNode(), &Bar::pressMaxBetButton, maxBetGift);
    playButton = bind(getPlayNode(), &Bar::play, playGift);
    stopButton = bind(getStopNode(), &Bar::stop);
    if (!autoplayPanelButton) {
        autoplayPanelButton = bind(getAutoplayPanelOpenCloseNode(), nullptr);
        if (autoplayPanelButton)
            autoplayPanelButton->setTarget(this, &GameControlBarLayer_Tablet::onAutoplayTouch);
    }
    if (auto* button = bind(getAutoPlayStopNode(), &Bar::pressAutoPlayStopButton))
        autoPlayStopButton = button;
    autoPlayButton = bind(getAutoPlayNode(), &Bar::pressAutoPlayButton, playGift);
    autoStopButton = bind(getAutoStopNode(), &Bar::pressAutoStopButton);
}

void GameControlBarLayer_Tablet::findLabels() {
    balanceLabel = getLabel(8);
    linesLabel = getLabel(9);
    betLabel = getLabel(10);
    totalBetLabel = getValueTotalBet();
    winLabel = getValueWin();
    if (!autoPlayStopTitle)
        autoPlayStopTitle = getLabel(74);
    autoplayOffIndicator = getChildByTag(79);
    autoplayOnIndicator = getChildByTag(80);
    if (betLabel && betFontSize == 0)
        betFontSize = betLabel->getFontSize();
}

void GameControlBarLayer_Tablet::recordPoints() {
    if (const auto* button = getPlayNode())
        playButtonTop = topOf(button, button->getContentSize());
    maxBetPoint = topOf(betLabel);
    linesPoint = topOf(linesLabel);
    maxTotalBetPoint = topOf(totalBetLabel ? totalBetLabel : betLabel);
}

// ---- The panel to choose a number of rounds

void GameControlBarLayer_Tablet::setAutoplayLayer(Node* panel, bool addAsChild) {
    if (!panel)
        return;
    if (addAsChild) {
        addChild(panel);
        autoplayPanel = panel;
    }
    autoPlayRoundsLabel = engine::cast<Label>(panel->getChildByTag(75));
    if (!autoPlayStopTitle)
        autoPlayStopTitle = engine::cast<Label>(panel->getChildByTag(74));
    const auto* menu = panel->getChildByTag(menuTag);
    if (!menu) {
        if (addAsChild)
            panel->removeFromParent();
        autoplayPanel = nullptr;
        return;
    }
    const auto bindItem = [&](int tag, engine::ObjectSelector selector) {
        auto* button = engine::cast<MenuItem>(menu->getChildByTag(tag));
        if (button)
            button->setTarget(this, selector);
        return button;
    };
    autoplayPanelButton = bindItem(70, &GameControlBarLayer_Tablet::onAutoplayTouch);
    autoPlayStopButton = bindItem(73, &GameControlBarLayer::pressAutoPlayStopButton);
    fewerRoundsButton = bindItem(72, &GameControlBarLayer::decreaseAutoPlayRoundsCount);
    moreRoundsButton = bindItem(71, &GameControlBarLayer::increaseAutoPlayRoundsCount);
}

void GameControlBarLayer_Tablet::placeAutoplayPanel() {
    const auto* pivot = autoplayPanel->getChildByTag(76);
    if (!pivot) {
        autoplayPanel->removeFromParent();
        autoplayPanel = nullptr;
        return;
    }
    const float scale = getScale() != 0 ? 1 / getScale() : 1;
    autoplayPanel->setScale(scale);
    autoplayPanel->setIgnoreAnchorPointForPosition(false);
    // The panel turns around the lower edge of the pivot.
    const Point anchor = pivot->getAnchorPoint();
    const Size size = pivot->getContentSize(), own = getContentSize();
    const Point foot = pivot->getPosition() + Point{(0.5f - anchor.x) * size.width, -anchor.y * size.height};
    autoplayPanel->setAnchorPoint(own.width > 0 ? foot.x / own.width : 0, own.height > 0 ? foot.y / own.height : 0);
    autoplayPanel->setPosition(foot);
    autoplayPanel->setScale(0);
    autoplayPanel->setRotation(90);
    autoplayPanelPlaced = true;
}

void GameControlBarLayer_Tablet::onAutoplayTouch(engine::Object*) {
    autoplayPanelOpen = !autoplayPanelOpen;
    handleAutoplayPanelVisibility();
}

void GameControlBarLayer_Tablet::hideAutoplayPanel() {
    if (!autoplayPanelOpen)
        return;
    autoplayPanelOpen = false;
    handleAutoplayPanelVisibility();
}

void GameControlBarLayer_Tablet::handleAutoplayPanelVisibility() {
    constexpr float seconds = 0.3f;
    setAutoplayPanelButtonsEnabled(autoplayPanelOpen && uiActive);
    if (autoplayPanel)
        autoplayPanel->runAction(
            engine::Spawn::create({engine::RotateTo::create(seconds, autoplayPanelOpen ? 0.0f : 90.0f),
                                   engine::ScaleTo::create(seconds, autoplayPanelOpen ? 1.0f : 0.0f)}));
    if (auto* hearer = getDelegate())
        hearer->setAutoplayPanelVisibility(autoplayPanelOpen);
}

void GameControlBarLayer_Tablet::setAutoplayPanelButtonsEnabled(bool enabled) {
    for (auto* button : {&fewerRoundsButton, &moreRoundsButton, &autoPlayStopButton})
        setButtonEnabled(*button, enabled);
}

// ---- The controls

void GameControlBarLayer_Tablet::setButtonEnabled(MenuItem* button, bool enabled) {
    if (button)
        button->setEnabled(enabled);
}

void GameControlBarLayer_Tablet::activateUI() {
    uiActive = true;
    setButtonsEnabled(controlButtons, true);
    setButtonEnabled(autoplayPanelButton, true);
    if (autoplayPanelOpen || isIgnoreAutoplayLayerVisibilityWhileEnablingAutoplayPanelButtons())
        setAutoplayPanelButtonsEnabled(true);
}

void GameControlBarLayer_Tablet::deactivateUI() {
    uiActive = false;
    setButtonsEnabled(controlButtons, false);
    setAutoplayPanelButtonsEnabled(false);
    setAutoPlayStopButtonEnabled(isAutoplayEnabled());
    setButtonEnabled(autoplayPanelButton, false);
}

void GameControlBarLayer_Tablet::activateUIRestrictedly() {
    setButtonEnabled(playButton, true);
}

void GameControlBarLayer_Tablet::enablePayTableButton() {
    setButtonEnabled(payTableButton, true);
}

void GameControlBarLayer_Tablet::disableMaxLinesButton() {
    setButtonEnabled(maxLinesButton, true);
}

void GameControlBarLayer_Tablet::fixLines() {
    for (auto* button : {&decreaseLinesButton, &increaseLinesButton}) {
        setButtonEnabled(*button, false);
        if (controlButtons && *button)
            controlButtons->removeObject(*button);
        *button = nullptr;
    }
}

void GameControlBarLayer_Tablet::setAutoPlayStopButtonEnabled(bool enabled) {
    for (auto* button : {&autoPlayStopButton, &autoPlayButton, &autoStopButton})
        setButtonEnabled(*button, enabled);
}

void GameControlBarLayer_Tablet::setAutoplayEnabled(bool enabled) {
    GameControlBarLayer::setAutoplayEnabled(enabled);
    updateAutoPlayStopButtonTitle();
    const auto show = [](Node* node, bool visible) {
        if (node)
            node->setVisible(visible);
    };
    show(autoStopButton, enabled);
    show(autoPlayButton, !enabled);
    show(autoplayOnIndicator, enabled);
    show(autoplayOffIndicator, !enabled);
}

void GameControlBarLayer_Tablet::updateAutoPlayStopButtonTitle() {
    if (!autoPlayStopTitle)
        return;
    auto* source = getDataSource();
    const String* title = nullptr;
    if (source)
        title =
            isAutoplayEnabled() ? source->getAutoPlayPanelStopButtonTitle() : source->getAutoPlayPanelPlayButtonTitle();
    const char* own = isAutoplayEnabled() ? "Stop" : "Play";
    autoPlayStopTitle->setString(title ? title->getCString() : own);
}

void GameControlBarLayer_Tablet::updateBet(const String* text) {
    if (auto* hearer = getDelegate(); hearer && betLabel) {
        const auto length = static_cast<unsigned>(TextView(text).size());
        betLabel->setFontSize(betFontSize * hearer->getFontModifierForNumberOfDigits(length));
    }
    GameControlBarLayer::updateBet(text);
}

// ---- Places for others

Point GameControlBarLayer_Tablet::getWinLabelPosition() {
    if (winLabelPoint == Point{})
        winLabelPoint = topOf(getWinAmountLabel());
    return winLabelPoint;
}

Point GameControlBarLayer_Tablet::getPlayButtonPosition() const {
    const auto* button = getPlayNode();
    return button && button->getParent() ? button->getParent()->convertToWorldSpace(button->getPosition()) : Point();
}
