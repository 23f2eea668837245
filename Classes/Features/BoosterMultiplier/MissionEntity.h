#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierModel.h"
#include "Classes/Utils/Expirable.h"
#include "Classes/Utils/InterfacedPointers.h"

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

}  // namespace BoosterMultiplier::Logic
