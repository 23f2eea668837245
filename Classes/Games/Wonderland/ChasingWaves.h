#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

/// Two waves that chase each other round the edge of a reel, and are seen only inside it.
class ChasingWaves : public BaseLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChasingWaves)
    using BaseLayer::init;
    /// The pictures run upwards.
    bool init(engine::Size reel, engine::Sprite* first, engine::Sprite* second);

    void start();
    void stop();

private:
    StrongPointer<engine::Node> wave1;
    StrongPointer<engine::Node> wave2;
    float length = 0;  // of a wave
};
