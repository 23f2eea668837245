#pragma once

#include "Classes/Games/Shared/RespinsSceneLayer.h"

/// Polar Lights: the far north: wild cards start respins. Any name of the server's can stand for a symbol that starts
/// them.
class RudizeVorivuSceneLayer : public RespinsSceneLayer {
public:
    engine::String* getRespinName() const override {
        return respins.getTriggerPayRule() ? respins.getTriggerPayRule() : respins.getStatsName();
    }
};
