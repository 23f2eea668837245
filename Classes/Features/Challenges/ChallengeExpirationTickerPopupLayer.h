#pragma once

#include "Classes/GUI/Popups/TickerLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Text/Label.h"

class ChallengeExpirationTickerPopupLayer;

class ChallengeExpirationTickerPopupDelegate {
public:
    virtual ~ChallengeExpirationTickerPopupDelegate() = default;
    /// The player closes the ticker.
    virtual void closeAction(ChallengeExpirationTickerPopupLayer* ticker) = 0;
};

/// A small note beside the challenge's button: its time is over.
class ChallengeExpirationTickerPopupLayer : public TickerLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChallengeExpirationTickerPopupLayer)
    using TickerLayer::init;
    virtual bool init(ChallengeExpirationTickerPopupDelegate* newDelegate);
    void createGUI() override;

    void closeClicked(engine::Object* sender) override;

    /// Null leaves the layout's own text.
    virtual engine::String* getChallengeExpirationMessageString() const;

    LAZY_NODE(engine::Label, MessageLabel)

private:
    WeakInterface<ChallengeExpirationTickerPopupDelegate> delegate;
};
