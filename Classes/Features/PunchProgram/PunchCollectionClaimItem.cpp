/*
 * Turns a card's picture into a button and shows the marks around it. setImage makes the button
 * that setEnabled and setGrayed work on, so it has to be called before them, and they have to be
 * called again after the picture changes. A press plays a sound and goes to the delegate.
 */
#include "Classes/Features/PunchProgram/PunchCollectionClaimItem.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"

AppConfiguration* PunchCollectionClaimItem::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "Popups",
                                                                     "PunchCollectionClaimItem");
}

void PunchCollectionClaimItem::setImage(engine::Sprite* picture) {
    auto* place = getActionNode();
    if (!picture || !place)
        return;
    actionButton = engine::ControlButton::create(picture);
    actionButton->setInterruptedByMoves(true);  // the collections can be scrolled
    // Touches are passed on, so that a drag that begins on a card can still reach the scrolling
    // list.
    actionButton->setSwallowsTouches(false);
    actionButton->addTarget(this, static_cast<engine::ControlSelector>(&PunchCollectionClaimItem::iconClicked),
                            engine::ControlEventTouchUpInside);
    // The button of an earlier call goes too, so that pictures don't pile up.
    place->removeAllChildren();
    place->addChild(actionButton);
    const engine::Size room = place->getContentSize();
    actionButton->setAnchorPoint(0.5f, 0.5f);
    actionButton->setPosition(room.width / 2, room.height / 2);
    actionButton->setSizeScaled(room);
}

void PunchCollectionClaimItem::setSpecial(bool newSpecial) {
    special = newSpecial;
    show(getSpecialSprite(), special);
}

void PunchCollectionClaimItem::setCompleted(bool newCompleted) {
    completed = newCompleted;
    show(getCompleatedSprite(), completed);
}

void PunchCollectionClaimItem::setArrowSpriteVisible(bool visible) {
    show(getActiveFrameSprite(), visible);
    show(getArrowSprite(), visible);
}

void PunchCollectionClaimItem::setGrayed(bool grayed) {
    const engine::Color3 color = grayed ? engine::Color3{100, 100, 100} : engine::Color3{255, 255, 255};
    // The list needs its type spelled out, since the button and the sprites are of different
    // classes. The arrow and the frame keep their colours.
    for (auto* node : std::initializer_list<engine::ColorProtocol*>{actionButton.getObject(), getSpecialSprite(),
                                                                    getCompleatedSprite()})
        if (node)
            node->setColor(color);
}

void PunchCollectionClaimItem::setEnabled(bool enabled) {
    // Without a button the call has no effect, and it isn't remembered for a button made later.
    if (actionButton)
        actionButton->setEnabled(enabled);
}

void PunchCollectionClaimItem::iconClicked(engine::Object*, unsigned) {
    locator()->getAudioEngine()->playSoundEffectGroup("Press.wav");
    if (delegate)
        delegate->claimItemClicked();
}
