/*
 * Declares the lobby tag that shows the remaining VIP time and can be pressed. It listens to the
 * VIP status and forwards the seconds to a timer wrapper; its nodes and that wrapper are looked up
 * or made when first asked for.
 */
#pragma once

#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// A tag at the lobby's side with the time that is left of the VIP status.
class LobbyTimerTag : public BaseLayer, public VIPStatusListener, public GUIConfigurable {
public:
    SIMPLE_CREATE(LobbyTimerTag)

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void deleteGUI() override;

    void VIPStatusSecondsLeft(long long seconds) override { setSecondsLeft(seconds); }
    void setSecondsLeft(long long seconds);
    /// What a press does.
    void setTarget(engine::Object* target, engine::ObjectSelector pressed);

    // These lookups start from getContentNode, which is the tag itself.
    LAZY_NODE_IN(ContentNode, engine::MenuItem, CloseButton)
    LAZY_NODE_IN(ContentNode, engine::Label, HoursLabel)
    LAZY_NODE_IN(ContentNode, engine::Label, MinutesLabel)
    LAZY_NODE_IN(ContentNode, engine::Label, SecondsLabel)
    CompoundTimerWrapper* getTimerWrapper() const {
        // Calls lazyTimerWrapper on first use and keeps the result. The labels are bound at that
        // moment, so ask for it after createGUI has laid them out.
        return lazyAssignmentFunc(timerWrapper, this, &LobbyTimerTag::lazyTimerWrapper);
    }
    virtual CompoundTimerWrapper* lazyTimerWrapper() const;

private:
    const engine::Node* getContentNode() const { return this; }

    // Owns the wrapper, which is created as a free object and has no other holder here.
    LazyWrapper<StrongPointer<CompoundTimerWrapper>> timerWrapper;
};
