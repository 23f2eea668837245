#pragma once

#include "Classes/Utils/MultiLock.h"

namespace BoosterMultiplier::Model {
class Mission;
}

namespace BoosterMultiplier::Logic {

/// Follows the player's booster missions.
class Controller : public engine::Object {
public:
    virtual bool init();

    /// While it is locked, no popup of a mission comes.
    MultiLock* getPopupsLock() const { return popupsLock; }

    /// The first one under way, or null.
    Model::Mission* getFirstMission() const;

private:
    void onLockDied();

    StrongPointer<MultiLock> popupsLock;
};

}  // namespace BoosterMultiplier::Logic
