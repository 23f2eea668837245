#pragma once

#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"
#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurable.h"
#include "Classes/GUI/Layers/Abstract/Base/LazyNode.h"
#include "Engine/Base/Selector.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// A banner with the time that is left of the VIP status. It slides down from the top of a game.
class VIPCounterLayer : public BaseLayer, public VIPStatusListener, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(VIPCounterLayer)
    using BaseLayer::init;
    /// The target hears of a press. Where the banner stands makes no difference.
    virtual bool init(bool inLobby, engine::Object* target, engine::CallSelector pressed);

    void show(float delay);
    void hide(float delay);

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void updateGUI() override { updateCounter(); }
    void deleteGUI() override;
    void VIPStatusSecondsLeft(long long seconds) override;

    LAZY_NODE_IN(ContentNode, engine::MenuItem, BenefitsBtn)
    LAZY_NODE_IN(ContentNode, engine::Label, CounterLabel)

private:
    const engine::Node* getContentNode() const { return this; }
    void benefitsBtnClicked(engine::Object*);
    void updateCounter();
    void slide(float delay, float anchor);

    WeakPointer<engine::Object> target;
    engine::CallSelector pressed = nullptr;
    long long secondsLeft = 0;
    bool endSoundPlayed = false;
};
