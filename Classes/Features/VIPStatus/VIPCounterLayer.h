#pragma once

#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// A banner with the time that is left of the VIP status; it slides down from where it stands, and back.
class VIPCounterLayer : public BaseLayer, public VIPStatusListener, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(VIPCounterLayer)
    using BaseLayer::init;
    /// The action is what a press does.
    virtual bool init(bool inLobby, engine::Object* target, engine::CallSelector action);

    /// Nothing happens once the status is over.
    void show(float delay);
    void hide(float delay);

    void VIPStatusSecondsLeft(long long seconds) override;

    engine::Object* getTarget() const { return target; }
    void setTarget(engine::Object* newTarget) { target = newTarget; }
    engine::String* getSoundVipCounterEnds() const;
    LAZY_NODE(engine::MenuItem, BenefitsBtn)
    LAZY_NODE(engine::Label, CounterLabel)

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void updateGUI() override { updateCounter(secondsLeft); }
    void deleteGUI() override;

private:
    const engine::Node* getRootNode() const { return this; }
    void benefitsBtnClicked(engine::Object*) { action.call(target); }
    void updateCounter(long long seconds);
    void slide(float delay, float anchor);

    WeakPointer<engine::Object> target;
    engine::CallSelector action;
    long long secondsLeft = 0;
    bool endSoundPlayed = false;
};
