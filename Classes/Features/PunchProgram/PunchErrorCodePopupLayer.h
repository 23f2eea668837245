#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"

/// The server refused the last operation of the programme: the player can write to the support.
class PunchErrorCodePopupLayer : public FramedPunchPopupLayer {
public:
    static PunchErrorCodePopupLayer* create(PunchProgramPopupDelegate* delegate);

    LAZY_NODE(engine::MenuItem, StartButton)

    void createGUI() override;
    void closeClicked(engine::Object* sender) override;
    void startClicked(engine::Object* sender);
};
