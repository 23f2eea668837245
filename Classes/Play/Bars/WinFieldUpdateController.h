#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Text/Label.h"

class BaseLayer;

namespace GameControlBar {

/// Runs the win field of the bar that all games share. While a mission for extra wins is under way, a field that shows
/// its multiplier and its time takes the plain one's place.
class WinFieldUpdateController : public engine::Object, public BoosterMultiplier::Logic::ControllerListener {
public:
    /// The faces of the field, by their order in the layout.
    enum ModeType { ModeTypeNone = -1, ModeTypeWin, ModeTypeBooster };

    CREATE_WITH_INIT_ARGUMENTS(WinFieldUpdateController)
    /// False without a field or its section of the configuration.
    virtual bool init(engine::Node* rootNode, AppConfiguration* configuration);

    engine::Node* getRootNode() const { return rootNode; }
    AppConfiguration* getConfiguration() const { return configuration; }

    /// Both faces always show the same win.
    void updateWin(const engine::String* text);
    void updateShortWin(const engine::String* text);
    /// On the face that is seen. Without animation it shows the action's end at once.
    void animateWin(engine::Action* action, bool animated);
    void animateBoosterMultiplier();
    engine::Label* getWinLabel() const;

    bool isModeAvailable(ModeType wanted) const;
    void setMode(ModeType newMode);
    /// The one that the player's missions ask for.
    void updateCurrentMode();
    void updateBoosterData(BoosterMultiplier::Logic::MissionEntity* mission);

    void onMissionDataUpdated(BoosterMultiplier::Logic::MissionEntity*) override { updateCurrentMode(); }
    void onMissionFinished(BoosterMultiplier::Logic::MissionEntity*) override { updateCurrentMode(); }

    engine::Node* getModeNode(ModeType wanted) const;
    engine::Node* getBoosterNode() const { return getModeNode(ModeTypeBooster); }
    LAZY_NODE(engine::Node, ModsNode)
    LAZY_NODE_IN(BoosterNode, engine::Label, Booster_MultiplierLabel)
    LAZY_NODE_IN(BoosterNode, engine::Label, Booster_TimerLabel)
    LAZY_NODE_IN(ModsNode, engine::Label, WinShortLabel)

private:
    using WinLabels = std::vector<WeakPointer<engine::Label>>;

    /// By mode; null where a face has none.
    const WinLabels& getWinLabels() const;
    /// By the path at that name; null where the face has none.
    engine::Node* findIn(ModeType face, const char* name) const;
    /// What flies behind the numbers lies in it; null where the face has no place for that.
    BaseLayer* getBackgroundParticlesClippingLayer(ModeType wanted) const;
    void runBackgroundAnimation();
    void stopBackgroundAnimation();

    StrongPointer<engine::Node> rootNode;
    StrongPointer<AppConfiguration> configuration;
    StrongPointer<engine::String> missionId;  // whose time is shown
    mutable WinLabels winLabels;
    ModeType mode = ModeTypeNone;
};

}  // namespace GameControlBar
