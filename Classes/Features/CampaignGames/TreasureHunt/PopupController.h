#pragma once

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"
#include "Classes/Features/CampaignGames/TreasureHunt/CachingService.h"
#include "Classes/Features/CampaignGames/TreasureHunt/Chest.h"
#include "Classes/Features/CampaignGames/TreasureHunt/Model.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

class LabelLongLongCounterWrapper;

namespace DynamicTemplateControllers::TreasureHunt {

/// A walk over a map. At his station the player opens chests until one of them sends him on, or home. Stations count
/// from 0 here; -1 is the start before the first one.
class PopupController : public Campaign::PopupController<Model::TurnData, JsonReadable> {
public:
    enum class State {
        None = -1,
        Map = 0x11,
        Welcome = 0x21,
        Summary = 0x22,
        SpinMore = 0x31,  // there is nothing to open
        PickChest = 0x32,
        PickResult = 0x33,
    };

    bool init(EventMessage* message) override;
    void bindToControllable(GUIControllable* controllable) override;
    void createGUI() override;
    void deleteGUI() override { guiCreated = false; }

    LAZY_NODE(engine::Node, GameNode)
    LAZY_NODE_IN(GameNode, engine::Node, StationsNode)
    LAZY_NODE_IN(GameNode, engine::Node, CharacterCCB)
    LAZY_NODE_IN(GameNode, engine::Node, StationHintCCB)
    LAZY_NODE_IN(GameNode, engine::Menu, StationHintMenu)
    LAZY_NODE_IN(GameNode, engine::Node, StartPointCCB)
    LAZY_NODE(engine::Node, PopupPickerCCB)
    LAZY_NODE_IN(PopupPickerCCB, engine::Node, GamePopup_ChestsCCB)
    LAZY_NODE_IN(PopupPickerCCB, engine::Node, GamePopup_SpinMoreCCB)
    LAZY_NODE_IN(PopupPickerCCB, engine::Node, GamePopup_ResultsNode)
    LAZY_NODE(engine::Menu, WelcomeMenu)
    LAZY_NODE(engine::Label, SummaryRewardLabel)
    LAZY_NODE(engine::Menu, SummaryMenu)

    State getState() const { return state; }
    /// Where the turn begins, counted from 1.
    int getStartPosition() const;
    int getFinalPosition() const { return getTurnToPlay().hasValue() ? getTurnToPlay().value().FinalPosition : 0; }
    bool isBoardCompleted() const { return getTurnToPlay().hasValue() && getTurnToPlay().value().BoardCompleted; }
    /// What lies in the next chest; None when there are no more.
    Model::PickType getPickingResult() const;
    CachingService* getCachingService() const;
    /// Null beyond the map.
    Chest* getStation(int index) const;

private:
    CachingService* lazyCachingService() const;
    /// A node that the configuration names by one of the keys that begin with "TagPath_".
    engine::Node* findNode(const engine::Node* container, const char* key) const;
    void playSound(const char* key) const;

    // The states

    struct Page {
        const char* timeline;          // of the whole popup
        const char* picker = nullptr;  // of the node with the game's own pages
        const char* sound = nullptr;
    };
    State getEntryState() const;
    void enterState(State newState);
    void updateState();
    Page getPage() const;
    Page getPageOfResult(const char* gameTimeline) const;
    void preparePage();
    void onStateUpdated();

    // The map

    void initStations();
    void lockStations() const;
    void setCharacterPosition(int position);
    void moveCharacterTo(int station);
    void onCharacterMovedToStation();
    void onStationClicked(engine::Object* sender);
    void onStationSelected();
    void setStartPointVisible(bool visible);
    void setStationHintVisible(bool visible);
    void setStationHintPosition(int station);

    // The chests

    void initChestsPickingNode();
    void initChests(const engine::Array* nodes, int station);
    std::set<int> matchOpenedChests(int station, std::size_t chestsCount) const;
    void onChestClicked(engine::Object* sender);
    void onChestSelected() { enterState(State::PickResult); }
    engine::Node* getPickingResultNode(Model::PickType pick) const;
    void initPickingResultNode();
    void onRoundFinished();

    // The buttons

    void bindButtonHandlers();
    void onStartClicked(engine::Object* sender, engine::CallAction* continuation);
    void onStationHintClicked(engine::Object*, engine::CallAction*) { onStationSelected(); }
    void onTryAgainPopup_Clicked(engine::Object*, engine::CallAction*) { onRoundFinished(); }
    void onSuccessPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onSummaryPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);

    LabelLongLongCounterWrapper* getSummaryReward() const;
    void onSummaryPopupShown(float);

    State state = State::None;
    int currentStation = -1;
    int characterPosition = -1;
    std::size_t pickCount = 0;  // in this popup
    bool guiCreated = false;    // later pages come with an animation
    bool startPointShown = false;
    StrongPointer<engine::Array> stations = engine::Array::create();
    StrongPointer<engine::Array> chests = engine::Array::create();
    LazyWrapper<int> startPosition;
    LazyWrapper<StrongPointer<CachingService>> cachingService;
    ScheduleMethodWrapper rewardCount{this, &PopupController::onSummaryPopupShown};
};

}  // namespace DynamicTemplateControllers::TreasureHunt
