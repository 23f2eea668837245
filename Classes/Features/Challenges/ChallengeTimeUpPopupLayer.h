/*
 * Ties the time-up popup to the one who waits for its end: the delegate given to init is kept
 * until popupClosed answers it with the popup.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class ChallengeTimeUpPopupLayer;

class ChallengeTimeUpPopupLayerDelegate {
public:
    virtual ~ChallengeTimeUpPopupLayerDelegate() = default;
    // Called from popupClosed, with the popup that closed as the argument.
    virtual void challengeTimeUpPopupLayerCloseClicked(ChallengeTimeUpPopupLayer* popup) = 0;
};

/// The time of a challenge ran out before its goals were reached.
class ChallengeTimeUpPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChallengeTimeUpPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(ChallengeTimeUpPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Menu, ThanksMenu)
    void createGUI() override;
    void popupClosed() override;

private:
    WaitingListener<ChallengeTimeUpPopupLayerDelegate> delegate;
};
