#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Node.h"

class ThrowingBoardsLayer;

/// The shelves beside the reels: ten plates, each with a heap of gold below. The layout has them under the tags of the
/// numbers 1 to 10: 700 and more the lights behind the plates, 800 the empty ones, 900 the full ones, 1000 the heaps.
class GoldDepot : public engine::Object {
public:
    static constexpr int platesCount = 10;

    explicit GoldDepot(engine::Node* layout);
    ~GoldDepot() override;

    void show(int count);
    /// One plate after the other. Answers the seconds that it takes.
    float runGoldDepotAnimations(int before, int count);
    void showScatterMessage(const std::string& text);
    static constexpr float messageSeconds = 3;
    // It is full: gold bursts out of it, and the plates are empty again.
    void showMessageFullStorage();
    void cleanGoldDepot();
    void runFullStorageAnimations();

private:
    void setGoldHeapsCount(int count);
    void animateGoldDepotPlate(int plate);
    void animateFallingGold();
    void clearPlate(int plate);
    StrongPointer<ThrowingBoardsLayer> createBoards(int tag, const struct ThrownItems& gold) const;

    WeakPointer<engine::Node> layout;
    StrongPointer<ThrowingBoardsLayer> shower;
    StrongPointer<ThrowingBoardsLayer> fountain;
};
