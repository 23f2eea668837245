#include "Classes/Games/DodiVivazov/DodiVivazovMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Size;
using engine::String;
using Popup = DodiVivazovMegaWinPopupLayer;

static constexpr float countingSeconds = 3.5f;
static constexpr int randomSteps = 80;

bool Popup::init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
    constexpr float lifeDuration = 4.2f;
    if (!BaseMegaWinPopupLayer::init(win, lifeDuration, game, delegate))
        return false;
    setContentSize(computeContentSizeByScalingScreenHeight(1.33f, 1));
    winValue = win;
    return true;
}

// ---- The GUI

engine::Label* Popup::getAmountLabel() const {
    constexpr int tag = 2;
    return layout ? dynamic_cast<engine::Label*>(layout->getCCBLayerChildByTag(tag)) : nullptr;
}

ThrowingItemsBoardLayer* Popup::createBoard() {
    auto* board = ThrowingItemsBoardLayer::create();
    board->setDataSource(this);
    board->setDelegate(this);
    layout->getCCBContentNode()->addChild(board);
    return board;
}

void Popup::createGUI() {
    constexpr int menuTag = 1, buttonTag = 1, beforeThePopup = -2500;
    BaseMegaWinPopupLayer::createGUI();
    locator()->getAudioEngine()->playSoundEffectGroup("dudazoz_sfx_Mega_Win.wav");
    layout = CCBLayer::create("DodiVivazovMegaWin.ccbi", nullptr, false);
    addChild(layout);
    leftBoard = createBoard();
    rightBoard = createBoard();
    if (auto* amount = getAmountLabel()) {
        amount->setString("0");
        amount->setZOrder(amount->getZOrder() + 1);
    }
    auto* menu = dynamic_cast<engine::Menu*>(layout->getCCBLayerChildByTag(menuTag));
    if (!menu)
        return;
    menu->setTouchPriority(beforeThePopup);
    if (auto* button = dynamic_cast<engine::MenuItem*>(menu->getChildByTag(buttonTag))) {
        button->setTouchAreaRelatively(-1, -1, 3, 3);
        button->setTarget(this, &Popup::closeButtonClicked);
    }
}

void Popup::updateGUI() {
    BaseMegaWinPopupLayer::updateGUI();
    layout->setContentSize(getContentSize());
    const auto [width, height] = layout->getCCBContentNode()->getContentSize();
    leftBoard->setDepartureAreaRect({0.35f * width, 0.5f * height, 0.15f * width, 0.15f * height});
    leftBoard->setArrivalAreaRect({0.1f * width, 0, 0.25f * width, 0.25f * height});
    rightBoard->setDepartureAreaRect({0.5f * width, 0.5f * height, 0.15f * width, 0.15f * height});
    rightBoard->setArrivalAreaRect({0.75f * width, 0, 0.25f * width, 0.25f * height});
    if (auto* amount = getAmountLabel())
        amount->enableStroke({94, 26, 8}, amount->getFontSize() * 0.05f);
}

void Popup::deleteGUI() {
    removeAllChildren();
    layout = nullptr;
    leftBoard = rightBoard = nullptr;
    BaseMegaWinPopupLayer::deleteGUI();
}

void Popup::popupPresentationFinished() {
    constexpr int coins = 80;
    constexpr float interval = 0.03f;
    BaseMegaWinPopupLayer::popupPresentationFinished();
    layout->runTimelineActions("Default Timeline");
    if (auto* amount = getAmountLabel())
        amount->runAction(IncreaseNumberBy::create(winValue, countingSeconds, 0, this, &Popup::convertToAmountString));
    scheduleOnce(&Popup::countingFinished, countingSeconds);
    for (auto* board : {leftBoard.getObject(), rightBoard.getObject()})
        board->throwItems(coins, interval);
}

String* Popup::convertToAmountString(double value) {
    const String policy("GameFeatureWin");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

// ---- The coins

float Popup::throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer*) {
    return 1 + MathUtils::getRandomFloatNumber(0.5f, randomSteps);
}

float Popup::throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer*) {
    return layout->getCCBContentNode()->getContentSize().height *
           (0.05f + MathUtils::getRandomFloatNumber(0.05f, randomSteps));
}

void Popup::throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer*, engine::Node* holder, float) {
    constexpr int frames = 3, framesPerSecond = 5;
    holder->addChild(locator()->getResourceProvider()->createFrameAnimationSprite(
        "dodivivazov_mega_win_coin_%d.png", 0, frames, framesPerSecond, ResourceProvider::repeatForever));
}
