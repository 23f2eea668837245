/*
 * Shows a mega win as an amount that counts up while coins are thrown. The base class drives the
 * order: init stores the win, createGUI builds the layout and starts the sound, updateGUI sizes
 * it, and counting and coins wait for popupPresentationFinished. The amount label is looked up
 * anew at each use, and a layout without it still works.
 */
#include "Classes/Games/DodiVivazov/DodiVivazovMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using Popup = DodiVivazovMegaWinPopupLayer;

// Shared by the counting action and the timer that silences the sounds, so that both end together.
// It is shorter than the 4.2 seconds given to the base class as the popup's life.
static constexpr float countingSeconds = 3.5f;

static engine::Node* createCoin(const engine::Size&) {
    // Three frames, numbered 0 to 2, at five a second: one turn of the coin takes 0.6 seconds.
    constexpr int frames = 3, framesPerSecond = 5;
    return locator()->getResourceProvider()->createFilm({.framePathFormat = "dodivivazov_mega_win_coin_%d.png",
                                                         .framesCount = frames,
                                                         .framesPerSecond = framesPerSecond,
                                                         .firstFrame = 0});
}

static constexpr ThrownItems::Board sides[] = {
    {{{0.35f, 0.5f}, {0.15f, 0.15f}}, {{0.1f, 0}, {0.25f, 0.25f}}},
    {{{0.5f, 0.5f}, {0.15f, 0.15f}}, {{0.75f, 0}, {0.25f, 0.25f}}},
};
static constexpr ThrownItems coins{.boards = sides,
                                   .create = createCoin,
                                   .count = 80,
                                   .interval = 0.03f,
                                   .seconds = {1, 0.5f},
                                   .height = {0.05f, 0.05f}};

bool Popup::init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
    constexpr float lifeDuration = 4.2f;
    if (!BaseMegaWinPopupLayer::init(win, lifeDuration, game, delegate))
        return false;
    setContentSize(computeContentSizeByScalingScreenHeight(1.33f, 1));
    // Kept because the counting starts much later, in popupPresentationFinished.
    winValue = win;
    return true;
}

// ---- The GUI

engine::Label* Popup::getAmountLabel() const {
    constexpr int tag = 2;
    // Null before createGUI, after deleteGUI, and when the tagged child isn't a label.
    return layout ? dynamic_cast<engine::Label*>(layout->getCCBLayerChildByTag(tag)) : nullptr;
}

void Popup::createGUI() {
    // The menu and its button can share the tag 1, as each is looked up in a different parent.
    constexpr int menuTag = 1, buttonTag = 1, beforeThePopup = -2500;
    BaseMegaWinPopupLayer::createGUI();
    // The ID is kept so that popupClosed can stop this sound if the player leaves early.
    arrivalSound = locator()->getAudioEngine()->playSoundEffectGroup("dudazoz_sfx_Mega_Win.wav");
    layout = CCBLayer::create("DodiVivazovMegaWin.ccbi", nullptr, false);
    addChild(layout);
    boards = ThrowingBoardsLayer::create(coins);
    layout->getCCBContentNode()->addChild(boards);
    if (auto* amount = getAmountLabel()) {
        amount->setString("0");
        // Lifts the amount above siblings that had the same order.
        amount->setZOrder(amount->getZOrder() + 1);
    }
    auto* menu = dynamic_cast<engine::Menu*>(layout->getCCBLayerChildByTag(menuTag));
    if (!menu)
        return;
    // Lets the menu have touches before the popup itself does.
    menu->setTouchPriority(beforeThePopup);
    if (auto* button = dynamic_cast<engine::MenuItem*>(menu->getChildByTag(buttonTag))) {
        // Relative to the button's own size, so the area reaches well beyond its picture.
        button->setTouchAreaRelatively(-1, -1, 3, 3);
        button->setTarget(this, &Popup::closeButtonClicked);
    }
}

void Popup::updateGUI() {
    BaseMegaWinPopupLayer::updateGUI();
    // The layout has to be sized before the boards, which take their size from its content node.
    layout->setContentSize(getContentSize());
    boards->setContentSize(layout->getCCBContentNode()->getContentSize());
    if (auto* amount = getAmountLabel())
        amount->enableStroke({94, 26, 8}, amount->getFontSize() * 0.05f);
}

void Popup::deleteGUI() {
    // The members hold strong references, so they are cleared as well; otherwise layout and boards
    // would outlive their removal.
    removeAllChildren();
    layout = nullptr;
    boards = nullptr;
    BaseMegaWinPopupLayer::deleteGUI();
}

void Popup::popupPresentationFinished() {
    BaseMegaWinPopupLayer::popupPresentationFinished();
    layout->runTimelineActions("Default Timeline");
    if (auto* amount = getAmountLabel())
        amount->runAction(IncreaseNumberBy::create(winValue, countingSeconds, 0, this, &Popup::convertToAmountString));
    // Runs even when there is no label to count, so the sounds end in any case.
    scheduleOnce(&Popup::countingFinished, countingSeconds);
    boards->throwItems();
}

void Popup::popupClosed() {
    locator()->getAudioEngine()->stopSoundEffect(arrivalSound);
    BaseMegaWinPopupLayer::popupClosed();
}
