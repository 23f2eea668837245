#pragma once

#include "Classes/GUI/Base/BaseGUIController.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Classes/Utils/Nodes/MenuItemClickProxy.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"

class GameCoupon;

namespace engine {
class Menu;
}

namespace DynamicTemplateControllers::Abstract {

/// The base of what drives the nodes of a message's template.
class PopupController : public BaseGUIController_GameConfigured {
public:
    using BaseGUIController::init;
    /// False without a message.
    virtual bool init(EventMessage* message);
    EventMessage* getEventMessage() const { return eventMessage; }

    void bindToControllable(GUIControllable* controllable) override;
    // While another popup lies over the game, its time stands still.
    void onControllableEntered() override;
    void onControllableWillExit() override;

    /// The sheets that the configuration wants loaded, or null.
    virtual engine::Array* getAtlasDescriptorTags() const;
    virtual engine::Array* lazyAtlasDescriptorTags() const;
    /// Which turn of the campaign the message is about.
    virtual const Optional<int>& getTurnIndex() const;
    virtual Optional<int> lazyTurnIndex() const;
    /// Only the first time that the message is shown.
    virtual bool shouldPlayTurn() const;
    virtual bool lazyShouldPlayTurn() const;

    BackgroundMusic::Channel* getBackgroundMusicChannel();

protected:
    /// What the message pays, in the order in which it is handed out; null without any.
    engine::Array* getCoupons() const;
    bool hasCoupons() const { return getCoupons() && !getCoupons()->isEmpty(); }
    /// Null when there is none at that place.
    const GameCoupon* getCoupon(std::size_t index) const;
    /// 0 without it.
    long long getCouponValue(std::size_t index) const;

    /// Puts a handler in front of those of the template's buttons.
    static void injectClickHandler(engine::Menu* menu, MenuItemClickProxy::ClickHandler* handler);
    static void injectClickHandler(engine::MenuItem* item, MenuItemClickProxy::ClickHandler* handler);
    /// Whether a click on the template's button may close the popup.
    static void setButtonDismissAllowed(engine::Object* sender, bool allowed);
    /// For what can be taken once: switches the button off, and answers whether it was on.
    static bool isFirstPress(engine::Object* sender);

    /// The objects that have timers of their own.
    virtual std::vector<engine::Object*> getTimedObjects() { return {this}; }

private:
    StrongPointer<EventMessage> eventMessage;
    StrongPointer<AtlasRetainProxy> atlasRetainProxy;
    StrongPointer<BackgroundMusic::Channel> backgroundMusicChannel;
    StrongPointer<engine::String> pausedMusic;
    LazyWrapper<StrongPointer<engine::Array>> atlasDescriptorTags;
    LazyWrapper<Optional<int>> turnIndex;
    LazyWrapper<bool> playsTurn;
};

}  // namespace DynamicTemplateControllers::Abstract
