#pragma once

#include "Engine/Text/Label.h"

namespace engine {

/// Says in a corner of the screen how fast frames follow each other, and how many calls to the GPU each takes.
class Statistics : public Label {
public:
    static Statistics* create();
    bool init() override;

    /// Counts a frame, so it has to be the last thing in it.
    void visit() override;

private:
    double start = 0;
    unsigned frames = 0;
};

}  // namespace engine
