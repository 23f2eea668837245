#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCardItemsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"

/// A popup in which the player's pending punches come onto the card one after the other. Each is set by the server,
/// then the stamp flies; the player can do nothing before the last. `Base` is a FramedPunchPopupLayer.
template <class Base>
class PunchingPopupLayer : public Base, public PunchCardPunchAnimationDelegate {
public:
    void onEnter() override {
        Base::onEnter();
        if (punch == Punch::None || punch == Punch::Set)  // or the connection was lost before the next check
            this->scheduleOnce(&PunchingPopupLayer::checkPunches, 0.5);
    }

    void resumeFlow(PunchProgram* newProgram) override {
        Base::resumeFlow(newProgram);
        if (punch != Punch::AskedFor)
            return checkPunches(0);
        punch = Punch::OnItsWay;
        if (auto* card = getPunchedCard(); card && card->setNextPunch())
            locator()->getAudioEngine()->playSoundEffectGroup("Stamp.wav", 1, 1, false, 0.82f);
        else
            onPunchCollectingAnimationFinished();  // there is no card to be seen
    }

    /// The punch waits until the card is shown again.
    void requestFailed(PunchProgram* newProgram) override {
        Base::requestFailed(newProgram);
        punch = Punch::None;
        onPunchesSet();
    }

    void onPunchCollectingAnimationFinished() override {
        punch = Punch::Set;
        this->scheduleOnce(&PunchingPopupLayer::checkPunches, 1.5);
    }

protected:
    using Base::Base;

    /// Null when the popup shows none.
    virtual PunchCardItemsController* getPunchedCard() const = 0;
    /// Tells the flow that a punch is on the card.
    virtual PunchProgramPopupEvent getResultEvent() const = 0;
    /// False when it can't go on now.
    virtual bool prepareCheck() { return true; }
    /// No punch is left, or the server refuses it: the player may go on.
    virtual void onPunchesSet() = 0;

private:
    enum class Punch { None, AskedFor, OnItsWay, Set };

    void checkPunches(float) {
        if (punch == Punch::AskedFor)
            return;
        if (!prepareCheck())
            return;
        if (std::exchange(punch, Punch::None) == Punch::Set) {
            const auto prize = PunchProgramUtils::getNextPrize(this->getPunchProgram());
            this->handleNonPausingEvent(getResultEvent());
            if (prize == PunchPrizeType::MiddlePunch || prize == PunchPrizeType::FinalPunch)
                return;  // the flow goes on with it
        }
        if (!this->getController()->hasPendingPunches())
            return onPunchesSet();
        punch = Punch::AskedFor;
        this->handleFlowPausingEvent(PunchProgramPopupEvent::SetPunchIntended);
    }

    Punch punch = Punch::None;
};
