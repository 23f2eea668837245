/*
 * Builds a popup for a large win from a table instead of a layout. createGUI stacks the layers,
 * and updateGUI places them by the popup's size, so it can run again whenever that changes. What
 * moves or counts begins in popupPresentationFinished, once the popup is there: waiting pictures,
 * thrown items, the amount and its sound. Both ways of leaving, dismissed and closed, stop the
 * sounds that were started.
 */
#include "Classes/Play/Popups/PictureWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::ControlButton;
using engine::Size;
using Popup = PictureWinPopupLayer;

Popup* Popup::create(const PictureWinPopup& table, double win, QuellarGameConfiguration* game,
                     GameEventPopupLayerDelegate* delegate) {
    // The popup refers to the table for as long as it lives, so the table must outlive it; a
    // temporary one would not do.
    auto* popup = new Popup(table);
    return engine::created(popup, popup->init(win, game, delegate));
}

bool Popup::init(double newWin, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
    if (!BaseMegaWinPopupLayer::init(newWin, table.lifeDuration, game, delegate))
        return false;
    win = newWin;
    setContentSize(table.size.width > 0 ? computeContentSizeByScalingScreenHeight(table.size.width, table.size.height)
                                        : engine::Director::sharedDirector()->getWinSize());
    // A shade of 0 keeps whatever fade colour the base class uses.
    if (table.shade > 0)
        setBackgroundFadeColor({0, 0, 0, table.shade});
    return true;
}

// ---- The GUI

void Popup::createGUI() {
    BaseMegaWinPopupLayer::createGUI();
    if (table.sound)
        arrivalSound = locator()->getAudioEngine()->playSoundEffectGroup(table.sound);
    // The order of these calls is the order of drawing: background, thrown items, pictures,
    // amount, foreground, close button. Moving one changes what covers what.
    pictures.show(table.background, this);
    if (table.thrown) {
        boards = ThrowingBoardsLayer::create(*table.thrown);
        addChild(boards);
    }
    pictures.show(table.pictures, this);
    amountLabel = SpriteMaskLabel::create("", table.amount.font, 12);
    amountLabel->setFillColor(table.amount.fill);
    if (table.amount.gradient)
        amountLabel->setTextureSprite(locator()->getResourceProvider()->createSprite(table.amount.gradient));
    addChild(amountLabel);
    pictures.show(table.foreground, this);
    if (table.closeButton.picture)
        createCloseButton();
}

void Popup::createCloseButton() {
    // The button lies on the popup, so it has to be offered a touch before the popup is.
    constexpr int beforeThePopup = -2500;
    auto* resources = locator()->getResourceProvider();
    closeButton = ControlButton::create(resources->createSprite(table.closeButton.picture));
    if (table.closeButton.pressed)
        closeButton->setBackground(resources->createSprite(table.closeButton.pressed),
                                   engine::ControlState::Highlighted);
    closeButton->setTouchPriority(beforeThePopup);
    closeButton->addTarget(this, &Popup::closeButtonClicked, engine::ControlEventTouchUpInside);
    addChild(closeButton);
}

void Popup::initGUI() {
    // Stands there until the counting begins.
    amountLabel->setString(table.amount.atFirst);
}

void Popup::arrangeAmount() {
    const auto& look = table.amount;
    const Size size = getContentSize();
    // The letters are a part of the popup's height, and stroke and shadow are parts of the
    // letters. With 0.1 in a popup 900 high the letters are 90, and a stroke of 0.05 is then 4.5.
    const float height = look.height * size.height;
    amountLabel->setPosition(look.place.x * size.width, look.place.y * size.height);
    amountLabel->setFontSize(height);
    if (look.strokeSize > 0)
        amountLabel->enableStroke(look.stroke, look.strokeSize * height);
    if (look.shadow > 0)
        amountLabel->enableShadow({look.shadow * height, look.shadow * height}, 1, 0);
}

void Popup::updateGUI() {
    BaseMegaWinPopupLayer::updateGUI();
    const Size size = getContentSize();
    // Once the popup is there, a later update must not put the motions back to waiting.
    const bool motionsWait = table.motionsWait && !isThere;
    pictures.arrange(size, motionsWait ? TablePictures::Motions::Wait : TablePictures::Motions::Start);
    arrangeAmount();
    if (boards)
        boards->setContentSize(size);
    if (closeButton) {
        const float side = table.closeButton.height * size.height;
        closeButton->setPreferredSize({side, side});
        closeButton->setPosition(table.closeButton.place.x * size.width, table.closeButton.place.y * size.height);
    }
}

// The amount, the button and the boards are held by weak pointers, so removing the children is
// enough for them; the pictures keep a record of their own that has to be cleared.
void Popup::deleteGUI() {
    removeAllChildren();
    pictures.clear();
    BaseMegaWinPopupLayer::deleteGUI();
}

// ---- The win

void Popup::popupPresentationFinished() {
    BaseMegaWinPopupLayer::popupPresentationFinished();
    // Set before anything starts, so that an update from now on lets the motions run.
    isThere = true;
    // Arranges the pictures a second time, now without holding their motions back.
    if (table.motionsWait)
        pictures.arrange(getContentSize());
    // The delayed call is an action of the boards themselves and ends with them, which is why it
    // can hold a plain pointer.
    if (boards)
        boards->runDelayedAction(engine::CallClosure::create([layer = boards.getObject()] { layer->throwItems(); }),
                                 table.thrownAfter);
    if (table.amount.motion)
        amountLabel->runAction(table.amount.motion({amountLabel, getContentSize(), 0}));
    amountLabel->runAction(
        IncreaseNumberBy::create(win, table.amount.duration, 0, this, &Popup::convertToAmountString));
    if (table.countingSound)
        countingSound = locator()->getAudioEngine()->playSoundEffectGroup(table.countingSound, 1, 1, true);
    // The counting sound repeats and wouldn't end by itself, so it is stopped after the same time
    // that the amount takes to count up.
    scheduleOnce(&Popup::countingFinished, table.amount.duration);
}

void Popup::countingFinished(float) {
    locator()->getAudioEngine()->stopSoundEffect(countingSound);
}

// Needed when the popup goes early, while the arrival sound or the repeating one is still playing.
void Popup::stopSounds() {
    for (SoundID* sound : {&arrivalSound, &countingSound})
        locator()->getAudioEngine()->stopSoundEffect(*sound);
}

// The close button comes this way too.
void Popup::popupDismissed() {
    stopSounds();
    BaseMegaWinPopupLayer::popupDismissed();
}

void Popup::popupClosed() {
    stopSounds();
    BaseMegaWinPopupLayer::popupClosed();
}
