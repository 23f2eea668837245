#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Text/Label.h"

class BaseLayer;
class GameEvent;

namespace BoosterMultiplier::UI::LevelUp {

/// The badge of a level-up mission: its multiplier, and in turns the time left and what the booster won.
class ContentController : public BaseGUIController_AppConfigured {
public:
    CREATE_WITH_INIT_ARGUMENTS(ContentController)
    ~ContentController() override;
    using BaseGUIController_AppConfigured::init;
    /// False without a mission.
    virtual bool init(Logic::MissionEntity* newMission);

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override { setTitlesSwitchingEnabled(false); }

    void updateData(Logic::MissionEntity* newMission);
    /// With the timeline for it; the selector may be null.
    void setVisible(bool visible, engine::Object* target = nullptr, engine::CallSelector shown = nullptr);

    LAZY_NODE(engine::Node, MultiplierCCB)
    LAZY_NODE(engine::Label, TimerLabel)
    LAZY_NODE(engine::Label, MultiplierLabel)
    LAZY_NODE(engine::Label, BoosterWinLabel)
    LAZY_NODE(engine::Node, TitlesNode)  // both titles, side by side

private:
    enum class TitleType { None = -1, TimerTitle, BoosterWinTitle };

    void onGameEvent(const GameEvent*) { setTitlesSwitchingEnabled(true); }
    void setTitlesSwitchingEnabled(bool enabled);
    void showNextTitle();
    bool shouldShowTitle(TitleType title) const;
    void showTitle(TitleType title);
    void pulseBoosterWin();

    StrongPointer<Logic::MissionEntity> mission;
    TitleType currentTitle = TitleType::None;
    bool isVisible = false;
    bool titlesSwitchingEnabled = false;
};

/// Keeps the badge in a node of the game's top bar while there is a level-up mission. The node holds it.
class RootNodeController : public engine::Object, public Logic::ControllerListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(RootNodeController)
    virtual bool init(engine::Node* newContainerNode);

    void layoutIfAvailable();
    /// What the badge lies in and doesn't reach beyond; null without the node.
    BaseLayer* getClippingLayer() const;
    void removeBadge();
    void setBadgeVisible(bool visible);

    void onMissionDataUpdated(Logic::MissionEntity* mission) override;
    void onMissionFinished(Logic::MissionEntity*) override { removeBadge(); }

private:
    WeakPointer<engine::Node> containerNode;
    StrongPointer<ContentController> content;
};

}  // namespace BoosterMultiplier::UI::LevelUp
