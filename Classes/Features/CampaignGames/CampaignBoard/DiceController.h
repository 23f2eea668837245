#pragma once

#include <vector>

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

namespace DynamicTemplateControllers::CampaignBoard {

class DiceController;

class DiceListener {
public:
    virtual ~DiceListener() = default;
    virtual void diceRollFinished(DiceController* dice) = 0;
};

/// Throws dice that show the faces they are told to.
class DiceController : public engine::Object {
public:
    struct Configuration {
        WeakPointer<engine::Node> rollAnimationNode;
        StrongPointer<engine::Array> diceNodes;
        /// For each die the number of its faces, "Count", and what the face with the index i is worth, "Formula".
        StrongPointer<engine::Array> diceSettings;
        /// Names under "Idle", "Roll" and "Final"; the last one has a face for each frame.
        StrongPointer<engine::Dictionary> diceTimelines;
    };

    CREATE_WITH_INIT_ARGUMENTS(DiceController)
    DiceController();
    ~DiceController() override;
    virtual bool init(const Configuration& newConfiguration);

    void addListener(DiceListener* listener) { listeners.add(listener); }
    void removeListener(DiceListener* listener) { listeners.remove(listener); }

    void randomizeInitialState();
    /// A die without that value stays as it is.
    void roll(const std::vector<int>& values);

private:
    engine::String* getTimeline(const char* key) const;
    void onRollFinished();

    InterfacedWeakPool<DiceListener> listeners;
    Configuration configuration;
};

namespace DiceControl {

struct Die {
    StrongPointer<engine::Node> node;
    std::vector<int> faces;  // their values

    void showFace(int face, engine::String* timeline) const;
};

/// Without values where the settings don't give them.
std::vector<Die> createDice(const engine::Array* nodes, const engine::Array* settings);

}  // namespace DiceControl

}  // namespace DynamicTemplateControllers::CampaignBoard
