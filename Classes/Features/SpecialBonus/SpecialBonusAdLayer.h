#pragma once

#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"

/// Both get the pressed button.
class SpecialBonusAdLayerDelegate {
public:
    virtual ~SpecialBonusAdLayerDelegate() = default;
    virtual void didPlaySpecialBonusAd(engine::Object* sender) = 0;
    virtual void didCloseSpecialBonusAd(engine::Object* sender) = 0;
};

/// Offers one more spin of the special bonus for watching an advertisement. Its look, configuration included, comes
/// with the server's message.
class SpecialBonusAdLayer : public GUIConfigurableLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(SpecialBonusAdLayer)
    ~SpecialBonusAdLayer() override;
    using GUIConfigurableLayer::init;
    virtual bool init(EventMessage* newMessage, SpecialBonusAdLayerDelegate* newDelegate);

    virtual EventMessage* getMessage() const { return message; }
    virtual void setMessage(EventMessage* newMessage) { message = newMessage; }

    LAZY_NODE(engine::Layer, SpinAgainLayer)
    LAZY_NODE_IN(SpinAgainLayer, engine::MenuItem, PlayAdBtn)
    LAZY_NODE_IN(SpinAgainLayer, engine::MenuItem, CloseAdBtn)

    AppConfiguration* lazyConfiguration() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void updateGUI() override {}
    void onExit() override;

private:
    void addResourceSearchPath();
    void removeResourceSearchPath();
    void playClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender);

    StrongPointer<EventMessage> message;
    WeakInterface<SpecialBonusAdLayerDelegate> delegate;
    std::string resources;  // the folder of the message's files, as long as they are found by name
};
