/*
 * Declares the controller of a map game that moves from one State to another, with enterState() as
 * the way in for the delayed callbacks and for the mini map's clicks. The outcome of a turn is
 * read from getTurnToPlay() on each call and has a plain answer when there is no turn. Nodes on
 * screen are reached through lazy accessors, while the position, the flags of the turn and the
 * running total are plain fields that the methods share. Two schedule wrappers at the end of the
 * class call back into the same object.
 */
#pragma once

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"
#include "Classes/Features/CampaignGames/ChristmasInJuly/Model.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

namespace DynamicTemplateControllers::ChristmasInJuly {

/// What the hint tells.
enum class XmassTickerType { None, ShowFirst, HideFirst, ShowMore, HideMore, ShowNoMoreTurns, HideNoMoreTurns };

/// A voyage over a map of islands. Each that the player reaches pays the next coupon of the message.
class PopupController : public Campaign::PopupController<Model::TurnData, JsonReadable> {
public:
    // Idle is both the state of a new controller and the one to which a click on the open mini map
    // leads back.
    enum class State { Idle, Playing, Welcome, IntroSwim, MegaWin, Summary, Collect, MiniMap };

    bool init(EventMessage* message) override;
    void bindToControllable(GUIControllable* controllable) override;
    void createGUI() override;
    // Clears the flag and nothing else: no node is removed here, and the state, the position and
    // the flags of the turn stay as they are.
    void deleteGUI() override { guiCreated = false; }

    // LAZY_NODE_IN names the parent first, so the entries form a tree: MapNode belongs to
    // MapClipNode, and that one to GameNode. Whoever renames a parent has to change the lines of
    // its children too.
    LAZY_NODE(engine::Node, GameNode)
    LAZY_NODE_IN(GameNode, engine::Node, MapClipNode)
    LAZY_NODE_IN(MapClipNode, engine::Node, MapNode)
    LAZY_NODE_IN(GameNode, engine::Node, IngamePopupNode)
    LAZY_NODE_IN(IngamePopupNode, engine::Node, IngameSwimCCB)
    LAZY_NODE_IN(GameNode, engine::Node, HintPopupNode)
    LAZY_NODE_IN(HintPopupNode, engine::Node, HintCCB)
    LAZY_NODE_IN(GameNode, engine::Node, FooterNode)
    LAZY_NODE_IN(FooterNode, engine::Node, WinsNode)
    LAZY_NODE_IN(WinsNode, engine::Label, WinsLabel)
    LAZY_NODE_IN(FooterNode, engine::Node, LocationNode)
    LAZY_NODE_IN(LocationNode, engine::Label, LocationLabel)
    LAZY_NODE_IN(LocationNode, engine::Menu, MiniMapMenu)
    LAZY_NODE_IN(FooterNode, engine::Node, NextLocationNode)
    LAZY_NODE_IN(NextLocationNode, engine::Label, NextLocationLabel)
    LAZY_NODE_IN(FooterNode, engine::Menu, InfoMenu)
    LAZY_NODE_IN(FooterNode, engine::Node, ButtonNode)
    LAZY_NODE_IN(ButtonNode, engine::Node, SpinNode)
    LAZY_NODE_IN(ButtonNode, engine::Node, SpinMoreNode)
    LAZY_NODE_IN(ButtonNode, engine::Menu, SpinButtonMenu)
    LAZY_NODE_IN(ButtonNode, engine::Menu, SpinMoreButtonMenu)
    LAZY_NODE_IN(ButtonNode, engine::Label, ButtonLabel)
    LAZY_NODE_IN(ButtonNode, engine::Label, ProgressLabel)
    LAZY_NODE_IN(ButtonNode, engine::Node, ButtonProgressNode)
    LAZY_NODE_IN(ButtonProgressNode, engine::Sprite, ProgressSprite)
    LAZY_NODE(engine::Node, CollectPopup)
    LAZY_NODE(engine::Node, MiniMapPopup)
    LAZY_NODE_IN(MiniMapPopup, engine::Node, MiniMap_MarkersNode)
    LAZY_NODE_IN(MiniMapPopup, engine::Node, MiniMap_CharacterNode)
    LAZY_NODE_IN(MiniMapPopup, engine::Menu, MiniMapPopupMenu)
    LAZY_NODE(engine::Node, InfoLayerCCB)
    LAZY_NODE_IN(InfoLayerCCB, engine::Menu, InfoLayerMenu)
    LAZY_NODE_IN(InfoLayerCCB, engine::Menu, InfoLayerTouchOverlayMenu)
    LAZY_NODE(engine::Menu, WelcomeMenu)
    LAZY_NODE(engine::Label, CollectRewardLabel)
    LAZY_NODE(engine::Label, SummaryRewardLabel)
    LAZY_NODE(engine::Label, MegawinRewardLabel)
    LAZY_NODE(engine::Menu, GamePopup_Collect_ClaimCouponNode_Menu)
    LAZY_NODE(engine::Menu, GamePopup_MegaWin_ClaimCouponNode_Menu)
    LAZY_NODE(engine::Menu, GamePopup_Success_CloseNode_Menu)
    LAZY_NODE(engine::Menu, GamePopup_Success_CollectAllNode_Menu)

    State getState() const { return state; }
    int getStartPosition() const;
    // Without a turn the answer is 0, which a caller can't tell from a turn that really ends at 0.
    // Ask getTurnToPlay() where the difference matters.
    int getFinalPosition() const { return getTurnToPlay().hasValue() ? getTurnToPlay().value().FinalPosition : 0; }
    // The check for a value has to stand first, as && then leaves value() alone when there is no
    // turn. No turn counts as a board that is not completed.
    bool isBoardCompleted() const { return getTurnToPlay().hasValue() && getTurnToPlay().value().BoardCompleted; }
    // False without a turn as well, by the same order of checks.
    bool isMegaWin() const { return getTurnToPlay().hasValue() && getTurnToPlay().value().MegaWin; }
    /// Whether there is another island to sail to.
    bool canMakeTurn() const;
    engine::ProgressTimer* getProgressTimer() const { return progressTimer; }
    // The timer goes into a StrongPointer, so this class shares in its ownership, whereas
    // getProgressTimer() hands out a plain pointer.
    void setProgressTimer(engine::ProgressTimer* timer) { progressTimer = timer; }

private:
    // Numbers are looked up under "Constants" and getTimeline() looks under "Timelines", so one
    // key may stand in both without a clash.
    float getConstant(const char* key) const { return getConfiguration()->getFloat(0, "Constants", key); }
    engine::String* getTimeline(const char* key) const {
        return getConfiguration()->getString(nullptr, "Timelines", key);
    }
    void runOwn(engine::Node* node, const char* key) const;
    void playSound(const char* key, float delay = 0) const;

    // The states

    State getEntryState() const;
    // Change the state through this method and not by writing the field, as the callbacks and
    // click handlers below do.
    void enterState(State newState);
    void updateState();
    void prepareState();
    void onStateUpdated();
    void startSummaryReward();
    // A double holds whole numbers exactly up to 2^53, which is 9007199254740992. A larger total
    // would lose its last digits on the way in from a long long.
    engine::String* constructSummaryRewardString(double value);

    // The map

    void initIslands();
    void updateIslands();
    engine::Node* getCoinsCCBForIndex(int index) const;
    engine::Node* findCharacter() const;
    std::string nameOfPosition(int position) const;
    void setCharacterPosition(int position);
    void moveCharacterTo(int position);
    void onCharacterMovedToIsland();
    void onCoinAnimationFinished();
    // The unnamed float is there for collectDelay, whose callback has to take one. Its value plays
    // no part.
    void showCollectPopup(float) { enterState(State::Collect); }
    void onRoundFinished();

    // What lies around it

    void clipContainers();
    void showTicker(XmassTickerType type);
    void hideTicker();
    void setInfoMenuEnable(bool enabled);
    void updateCouponButton();
    void updateFooter();
    long long getWinnings() const;
    std::string nameOfIsland(int position) const;
    void updateProgress();
    void updateMiniMap();
    // The default argument lets one method serve two callers: miniMapDelay passes a float, and the
    // button's handler calls it with nothing.
    void showMiniMap(float = 0) { enterState(State::MiniMap); }

    // The buttons

    void bindButtonHandlers();
    void setPaddleEnabled(bool enabled);
    void dismissWelcomePopup();
    void onStartClicked(engine::Object* sender, engine::CallAction* continuation);
    void onPaddleButtonClicked(engine::Object* sender, engine::CallAction* continuation);
    void onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onClosePopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onCollectAllPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onInfoBtn_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onInfoLayer_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onMiniMapBtn_Clicked(engine::Object*, engine::CallAction*) { showMiniMap(); }
    // Leads to Idle whatever state came before the mini map, since no earlier state is remembered
    // here.
    void onMiniMapPopoup_Clicked(engine::Object*, engine::CallAction*) { enterState(State::Idle); }

    State state = State::Idle;
    int currentPosition = 0;  // of the next move
    XmassTickerType currentTicker = XmassTickerType::None;
    bool guiCreated = false;      // later pages come with an animation
    bool turnPlayed = false;      // for good
    bool turnInProgress = false;  // the character is on his way, or his prize waits
    // A long long, like the result of getWinnings(), so that sums above 2147483647 still fit.
    long long collectedTotal = 0;
    // Held weakly, so the list keeps no node alive. An entry may have lost its node and needs a
    // check before use.
    std::vector<WeakPointer<engine::Node>> islands;
    StrongPointer<engine::ProgressTimer> progressTimer;
    LazyWrapper<int> startPosition;
    // The wrappers hold a pointer to this very object. As the last members they are destroyed
    // first, while the fields that their callbacks use still exist.
    ScheduleMethodWrapper collectDelay{this, &PopupController::showCollectPopup};
    ScheduleMethodWrapper miniMapDelay{this, &PopupController::showMiniMap};
};

}  // namespace DynamicTemplateControllers::ChristmasInJuly
