#pragma once

#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Time/WeakTimer.h"

template <class Callback>
class GenericServerAPIResult;

namespace BoosterMultiplier::Logic {

class UpdateRelayDelegate {
public:
    virtual ~UpdateRelayDelegate() = default;
    /// The player came with a mission.
    virtual void onMissionReceived(Model::Mission* mission) = 0;
    /// What came of a request. Without a mission when the server couldn't be reached or has none.
    virtual void onMissionReceived(Model::Mission* mission, APIResult result, ZuvPlayer* player) = 0;
};

/// Carries what the client does about a mission to the server, one request at a time. It tries again when the server
/// can't be reached, and asks again while the server has no result yet.
class UpdateRelay : public engine::Object, public ActivePlayerUpdateListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(UpdateRelay)
    UpdateRelay();
    ~UpdateRelay() override;
    virtual bool init(UpdateRelayDelegate* newDelegate);

    void updateMission(MissionEntity* mission, MissionAPIActions action);
    /// Another player comes: nobody wants to know any more, whatever holds the relay still.
    void retire() { delegate = nullptr; }

    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer* current, bool) override { onPlayerUpdated(current); }
    /// Passes the player's mission on when there is something new in it. Null is nobody.
    void onPlayerUpdated(const ZuvPlayer* player);

    bool isMissionInProcessing(const engine::String* id) const;

private:
    using Result = GenericServerAPIResult<APICallback>;
    void onServiceResultReceived(Result* result);
    void takeAnswer(const APICallback* answer);
    /// Whether the server has to be asked once more for the result.
    bool isResultStillDue(const Model::Mission* mission) const;
    void takeFailure();
    void retryMissionUpdate(float);
    void reportFailure() const;
    void finish(Model::Mission* mission, APIResult result, ZuvPlayer* player);
    static const Model::Settings* getSettings();

    /// The mission whose request is under way or waits for its next try.
    StrongPointer<MissionEntity> processing;
    StrongPointer<Model::Mission> lastKnown;     // to the delegate
    StrongPointer<Model::Mission> lastOfPlayer;  // that came with him
    WeakInterface<UpdateRelayDelegate> delegate;
    WeakTimer retry;
};

}  // namespace BoosterMultiplier::Logic
