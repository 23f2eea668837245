#pragma once

#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Text/Label.h"

class QuellarGameConfiguration;

/// What the challenge's buttons in the lobby and in the games share: the new challenge that runs, its message and its
/// countdown.
class ChallengeIndicatorController : public ActiveElementController,
                                     public ActivePlayerUpdateListener,
                                     public DynamicPopupObserver,
                                     public Challenges::DataControllerListener {
public:
    ~ChallengeIndicatorController() override;
    using ActiveElementController::init;
    /// The challenge's message may be null, and come later.
    virtual bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
                      engine::String* clickSound, EventMessage* newMessage);

    /// Puts the look that a challenge brings along in the button's place, and answers its node; null when there is
    /// none.
    static engine::Node* exchangeLook(engine::Node* old, QuellarGameConfiguration* pack);

    EventMessage* getMessage() const { return message; }
    /// How the prize is written; null for the usual way.
    engine::String* getChallengeDisplayPolicy() const;

protected:
    using Profile = Challenges::Model::ChallengeProfile;

    /// Null while none runs.
    static Profile* findChallenge();
    /// Messages without data are ignored.
    void setMessage(EventMessage* newMessage);
    /// The challenge's clock; null without a message.
    RealTimeClock* getCountdown() const;
    bool isRunning(const Profile* challenge) const;

    /// The button may be gone before its controller.
    void setButtonEnabled(bool enabled) const {
        if (getActiveBtn())
            getActiveBtn()->setEnabled(enabled);
    }
    void showPrize(engine::Label* label, const engine::String* rewardTypeName, double rewardValue) const;
    /// A mark for each goal that was reached.
    static void showGoals(engine::Node* marks, const Profile* challenge);
    /// The plain label, or the compound node where there is one, counts down; the holder of the label is hidden then.
    void showCountdown(engine::Node* compound, engine::Label* label, engine::Node* labelHolder);
    static void show(engine::Node* node, bool visible);

    virtual void onChallengeTimerExpired() = 0;
    /// From now on the end of the challenge's time is heard.
    void watchCountdown();

private:
    void onTimeElapsed() { onChallengeTimerExpired(); }

    StrongPointer<EventMessage> message;
    WeakPointer<RealTimeClock> watchedClock;
    WeakPointer<RealTimeClock> shownClock;
};
