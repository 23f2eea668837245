#pragma once

#include "Classes/Features/PunchProgram/BasePunchProgramPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramTracking.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"

class PunchProgramController;
class PunchReward;

/// A popup in the programme's frame, with its logo and name. Every layout in its content plays "Default Timeline".
class FramedPunchPopupLayer : public BasePunchProgramPopupLayer {
public:
    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Node, FrameCCBFile)
    /// Cuts off what lies outside it.
    LAZY_NODE(engine::Node, LogoContent)
    LAZY_NODE(engine::Node, LogoCCBFile)
    LAZY_NODE(engine::Node, NameCCBFile)
    LAZY_NODE(engine::MenuItem, CloseButton)

    void createGUI() override;
    void onEnter() override;
    /// The flow takes the popup away.
    void closeClicked(engine::Object* sender) override;

protected:
    static PunchProgramController* getController();
    static void play(const char* sound);
    void playMusic(const char* name) { getBackgroundMusicChannel()->play(name); }
    void stopMusic() { getBackgroundMusicChannel()->stop(); }
    static void runDefaultTimeline(engine::Node* node);
    static void track(PunchProgramTracking::Tracking_Event_Name name, PunchProgramTracking::Tracking_Action action,
                      PunchProgramTracking::Tracking_Event event = PunchProgramTracking::Tracking_Event::None);

    /// False, and the player is told, when the device is offline.
    static bool checkConnection();
    /// As the server wants prizes written.
    static std::string describeTotal(const PunchReward* reward);
    /// The balance itself comes with the player.
    static void showCoinsFly(engine::Node* from);
};
