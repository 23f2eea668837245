/*
 * Holds what the various game icons share: the rule policy, the switches that their owner sets,
 * and the building of their button.
 */
#include "Classes/Lobby/GameSelector/GameIconDisplay.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"

static constexpr HiddenGiftType hiddenGiftType = 8192;

bool GameIconDisplay::init(GameRulePolicyProtocol* policy) {
    gameRulePolicy = policy ? policy : locator()->getGameRulePolicy();
    return true;
}

// Without a refresh the value is only stored, so an owner can set several switches and redraw with
// the last. The redraw repeats the flag of the previous status update.
void GameIconDisplay::change(bool& flag, bool value, bool refresh) {
    flag = value;
    if (refresh)
        updateGameZoneStatus(statusFlag, false);
}

engine::ControlButton* GameIconDisplay::createControlButton(engine::Node* background, engine::Node* target,
                                                            engine::ControlSelector selectAction,
                                                            engine::ControlSelector longTouchAction) {
    const engine::Size size = target->getContentSize();
    auto* button = engine::ControlButton::create(background);
    button->setAdjustsBackground(false);
    button->setInterruptedByMoves(true);
    button->setSwallowsTouches(false);
    button->addTarget(target, longTouchAction, engine::ControlEventLongTouch);
    button->setAnchorPoint(0.5f, 0.5f);
    // With the anchor in the middle, a target of 200 by 100 gets the button at 100, 50.
    button->setPosition(size.width / 2, size.height / 2);
    button->setPreferredSize(size);
    // A long touch goes straight to the target, while a select passes through the gift wrapper.
    HiddenGiftControlBtnWrapper::create(button)->addTargetEventForTouchUpInside(hiddenGiftType, target, selectAction);
    return button;
}
