#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"

/// Tells how punches are earned, in each session only once by itself.
class PunchHowToCollectPopupLayer : public FramedPunchPopupLayer {
public:
    static PunchHowToCollectPopupLayer* create(PunchProgramPopupDelegate* delegate);

    LAZY_NODE(engine::MenuItem, StartButton)

    void createGUI() override;
    void startClicked(engine::Object* sender);
};
