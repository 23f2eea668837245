#pragma once

#include <map>

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Engine/Controls/ControlButton.h"

/// Takes the presses of a menu item, whose first one may find a hidden gift: then the item's own action runs when the
/// gift has been seen. It lives as long as the item.
class HiddenGiftBtnWrapper : public engine::Object, public engine::Targetable, public DecoratableObject {
public:
    CREATE_WITH_INIT_ARGUMENTS(HiddenGiftBtnWrapper)
    /// False without an item. The target isn't held; the selector gets the item.
    virtual bool init(engine::MenuItem* item, HiddenGiftType type, engine::Object* target,
                      engine::ObjectSelector selector);

    engine::MenuItem* getMenuItem() const { return menuItem; }
    bool isEnabled() const override;
    void setEnabled(bool enabled) override;
    void setTarget(engine::Object* newTarget, engine::ObjectSelector newSelector) override;

    void menuItemClicked(engine::Object* item);

private:
    WeakPointer<engine::MenuItem> menuItem;
    HiddenGiftType type = 0;
    WeakPointer<engine::Object> target;
    engine::ObjectSelector selector;
};

/// The same for a control button, with a gift and an action for each of its events.
class HiddenGiftControlBtnWrapper : public engine::Object, public DecoratableObject {
public:
    CREATE_WITH_INIT_ARGUMENTS(HiddenGiftControlBtnWrapper)
    virtual bool init(engine::ControlButton* button);

    struct TargetData {
        WeakPointer<engine::Object> target;
        engine::ControlSelector action;
        HiddenGiftType type = 0;
    };
    static TargetData createTargetData(HiddenGiftType type, engine::Object* target, engine::ControlSelector action) {
        return {target, action, type};
    }

    // Each replaces the action that the event had.
    void addTargetEventForTouchUpInside(HiddenGiftType type, engine::Object* target, engine::ControlSelector action);
    void addTargetEventForLongTouch(HiddenGiftType type, engine::Object* target, engine::ControlSelector action);

    engine::ControlButton* getControlBtn() const { return controlButton; }
    void onControlBtnAction(engine::Object*, unsigned event) { sendActionsForControlEvents(event); }
    void sendActionsForControlEvents(unsigned event);
    void onShowingGiftFinished(engine::Object* event);

private:
    void addTarget(unsigned event, const TargetData& data);
    void act(unsigned event);

    WeakPointer<engine::ControlButton> controlButton;
    std::map<unsigned, TargetData> targets;  // by event
};
