#pragma once

#include "Classes/Model/Player/BoosterMultiplierModel.h"
#include "Classes/Utils/Objects/Expirable.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

namespace BoosterMultiplier::Logic {

class MissionEntity;

class MissionEntityDelegate {
public:
    virtual ~MissionEntityDelegate() = default;
    virtual void onMissionTimerElapsed(MissionEntity* mission) = 0;
};

/// A mission as the client follows it: the server's latest word and a countdown of its own.
class MissionEntity : public engine::Object, public Expirable {
public:
    CREATE_WITH_INIT_ARGUMENTS(MissionEntity)
    ~MissionEntity() override;
    /// False for a mission without an id.
    virtual bool init(Model::Mission* mission, MissionEntityDelegate* newDelegate);

    Model::Mission* getModel() const { return model; }
    /// False, and nothing changes, for another mission.
    bool updateModel(Model::Mission* mission);

    RealTimeClock* getTimer() const override { return timer; }
    /// Once; nothing happens when no time is left.
    void startTimer();
    /// Starts again from the seconds that the server said.
    void updateTimer();
    void resetTimer();

private:
    void onTimerElapsed();

    StrongPointer<Model::Mission> model;
    StrongPointer<RealTimeClock> timer;
    WeakInterface<MissionEntityDelegate> delegate;
};

/// The same with what the client has done about the mission. It lasts as long as the application runs.
class PersistentMissionEntity : public MissionEntity {
public:
    CREATE_WITH_INIT_ARGUMENTS(PersistentMissionEntity)

    enum class StateType {
        Idle,             // nothing decided
        WelcomePending,   // offered: the welcome is due
        WelcomeShown,     // it waits for the player
        StartRequested,   // the server was asked to start it
        SkipRequested,    // or told that the player declined
        Running,          // the countdown ticks
        TimerElapsed,     // it has ended, and the result wasn't asked for yet
        ResultRequested,  // the server was asked for the result
        SummaryPending,   // the result is there: the summary is due
        SummaryShown,
        EndRequested,  // the server was told that the player has seen it
        Finished,
    };

    PLAIN_VALUE(StateType, State, StateType::Idle)
    PLAIN_VALUE(int, RequestsCount, 0)  // sent for the requested action
    PLAIN_VALUE(MissionAPIActions, RequestedAction, MissionAPIActions::None)
};

}  // namespace BoosterMultiplier::Logic
