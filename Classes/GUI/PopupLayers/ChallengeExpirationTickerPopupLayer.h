#pragma once

#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurableLayer.h"
#include "Classes/Utils/InterfacedPointers.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

class ChallengeExpirationTickerPopupLayer;

class ChallengeExpirationTickerPopupDelegate {
public:
    virtual ~ChallengeExpirationTickerPopupDelegate() = default;
    /// The player closes the ticker.
    virtual void closeAction(ChallengeExpirationTickerPopupLayer* ticker) = 0;
};

/// A small note beside the challenge's button: its time is over.
class ChallengeExpirationTickerPopupLayer : public GUIConfigurableLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChallengeExpirationTickerPopupLayer)
    using GUIConfigurableLayer::init;
    virtual bool init(ChallengeExpirationTickerPopupDelegate* newDelegate);
    void createGUI() override;

    // Both answer how long that takes, in seconds.

    float show();
    float hide();
    void closeClicked(engine::Object* sender);

    /// Null leaves the layout's own text.
    virtual engine::String* getChallengeExpirationMessageString() const;

    LAZY_NODE(engine::Label, MessageLabel)
    LAZY_NODE(engine::Menu, CloseMenu)
    LAZY_NODE(engine::MenuItem, CloseButton)

private:
    WeakInterface<ChallengeExpirationTickerPopupDelegate> delegate;
};
