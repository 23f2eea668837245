#pragma once

#include <vector>

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Engine/Nodes/Sprite.h"

class PunchCollection;
class ZuvPlayer;

/// The prizes of a completed collection, in boxes. Once the player has collected them they open one after the other,
/// and what is in them flies to where it is counted. The screen counts from what the player had before.
class PunchMegaPrizePopupLayer : public FramedPunchPopupLayer, public CollectedCoinsAnimationDelegate {
public:
    static PunchMegaPrizePopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchMegaPrizePopupLayer();
    ~PunchMegaPrizePopupLayer() override;

    LAZY_NODE(engine::Node, TopCCBFile)
    LAZY_NODE(engine::Sprite, NameSprite)
    LAZY_NODE(engine::Sprite, Item1Sprite)
    LAZY_NODE(engine::Sprite, Item2Sprite)
    LAZY_NODE(engine::Sprite, Item3Sprite)
    LAZY_NODE(engine::Sprite, Item4Sprite)
    LAZY_NODE(engine::Sprite, Item5Sprite)
    LAZY_NODE(engine::Node, MegaPrize1Node)
    LAZY_NODE(engine::Node, MegaPrize2Node)
    LAZY_NODE(engine::Node, MegaPrize3Node)
    LAZY_NODE(engine::Node, CollectLayer)
    LAZY_NODE(engine::Node, CollectCCBFile)
    LAZY_NODE(engine::MenuItem, CollectButton)

    void createGUI() override;
    void onEnter() override;
    void closeClicked(engine::Object* sender) override;
    void resumeFlow(PunchProgram* newProgram) override;
    void requestFailed(PunchProgram* newProgram) override;
    void willBeRemovedFropPopupQueue() override;
    void onCollectedCoinArrived(CollectedCoinsAnimationLayer*, int) override {}
    void collectPrizeClicked(engine::Object* sender);

private:
    struct Prize {
        WeakPointer<engine::Node> place;
        StrongPointer<PunchReward> reward;
    };

    void showCollection(const PunchCollection* collection);
    void createPrizes(const PunchCollection* collection);
    void showReward(const Prize& prize);
    /// A part of a prize's place, by its key in "MegaPrizeTags". Null when it is missing.
    engine::Node* find(const Prize& prize, const char* pathKey) const;
    void write(const Prize& prize, const char* pathKey, const std::string& text);

    void showTopAnimation();
    void showBoxesAnimation();
    void runOpenAnimations();
    void openAnimation(const Prize& prize);
    void boxAnimationFinished(const Prize& prize);
    void megawinFinished();
    void showSettledPlayer();

    int collectionId = 0;
    std::vector<Prize> prizes;  // in the order in which they open
    StrongPointer<ZuvPlayer> playerBefore;
    StrongPointer<ZuvPlayer> settledPlayer;
};
