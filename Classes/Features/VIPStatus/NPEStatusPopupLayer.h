#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/VIPStatus/NPEPopupDelegates.h"
#include "Classes/Features/VIPStatus/NPEPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// The base of the popups that tell how the VIP status goes on. Meanwhile neither messages of the server nor popups of
/// missions come.
class NPEStatusPopupLayer : public NPEPopupLayer,
                            public PendingMessagesLocker,
                            public BoosterMultiplier::Logic::PopupsLocker {
public:
    LAZY_NODE_IN(MainLayer, engine::Node, AlphaLayer)
    LAZY_NODE_IN(MainLayer, engine::Sprite, VIPSprite)
    LAZY_NODE_IN(MainLayer, engine::Node, VIPCCB)

    void onEnter() override;
    void willBeRemovedFropPopupQueue() override;
    /// Dismisses the popup.
    virtual void closeAction() { dismissSelf(); }
    void onPopupClosedByAndroidHWBackButton() override { closeAction(); }

protected:
    NPEStatusPopupLayer(const char* layout, const char* section);

    /// Seconds from a pressed button to the end.
    virtual float getDismissInterval() const = 0;
    /// Each popup has one animation of its own.
    virtual engine::Node* getOwnAnimation() const = 0;
    /// The content, and everything that moves in it.
    void showAll();
    /// Closes the popup when that timeline is over.
    void leave(engine::Object* button, const char* timeline);

private:
    void runAnimations();
    void closeLater(float) { closeAction(); }
};
