#pragma once

#include <vector>

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class ActivePunchCard;

class PunchCardPunchAnimationDelegate {
public:
    virtual ~PunchCardPunchAnimationDelegate() = default;
    virtual void onPunchCollectingAnimationFinished() = 0;
};

/// The player's punch card in a layout: the places up to the middle prize in one row and those up to the final one in
/// another, the time that is left, and a stamp that punches the next place.
class PunchCardItemsController : public engine::Object, public GUIConfigurable {
public:
    /// The last place has the number `finalPunch`. Special cards are gold. Null without a node.
    static PunchCardItemsController* create(engine::Node* rootNode, int punchesCompleted, int middlePunch,
                                            int finalPunch, bool gold);
    /// As the card stands; null without one.
    static PunchCardItemsController* create(engine::Node* rootNode, const ActivePunchCard* card);
    virtual bool init(engine::Node* newRootNode, int newPunchesCompleted, int newMiddlePunch, int newFinalPunch,
                      bool newGold);

    void setGrayColor(bool gray);

    // ---- The stamp

    void setPunchAnimationDelegate(PunchCardPunchAnimationDelegate* newDelegate) { delegate = newDelegate; }
    /// It returns to where it is now.
    void setPunchNode(engine::Node* node);
    /// Lets the stamp punch the next place, and tells the delegate when it is back. False without a stamp or a place.
    bool setNextPunch();

    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getRootNode() const { return rootNode; }
    LAZY_NODE(engine::Node, CardRegularNode)
    LAZY_NODE(engine::Node, CardGoldNode)
    LAZY_NODE(engine::Node, MidLayer)
    LAZY_NODE(engine::Node, FinLayer)
    LAZY_NODE(engine::Node, DateNode)
    LAZY_NODE(engine::Node, ExpiresInRegularNode)
    LAZY_NODE(engine::Node, ExpiresInGoldNode)
    LAZY_NODE(engine::Node, CompletedNode)
    LAZY_NODE(engine::Label, TimerLabel)
    LAZY_NODE(engine::Sprite, GreyoutSprite)

private:
    void createPunches(engine::Node* row, int count);
    void updatedItems();
    void updateItem(engine::Node* item, int number);
    void showTimeLeft();
    engine::Node* find(const engine::Node* container, const char* pathTag) const;

    /// Shows one of the stamp's looks.
    void showStamp(const char* pathTag);
    void showInitial() { showStamp("StampInitialSpritePathTag"); }
    void showMoving() { showStamp("StampMovingSpritePathTag"); }
    void showPunch() { showStamp("StampPunchSpritePathTag"); }
    void setPunch();
    void onPunchCollectingAnimationFinished();

    WeakPointer<engine::Node> rootNode;
    int punchesCompleted = 0;
    int middlePunch = 0;
    int finalPunch = 0;
    bool gold = false;
    std::vector<WeakPointer<engine::Node>> punches;  // the places in their order

    WeakPointer<engine::Node> stamp;
    engine::Point stampHome;
    float stampScale = 1;
    WeakInterface<PunchCardPunchAnimationDelegate> delegate;
};
