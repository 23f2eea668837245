#pragma once

#include <functional>

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The offers but for the first one that is as large as what has been won.
std::vector<int> getOtherOffers(const engine::Array* offers, int won);

/// Before scatter rounds the player picks a card for their number, then one for their multiplier. The cards lie over
/// the scatters on the reels. The server has decided both values; it is told how far the player has come, so that he
/// can go on after a restart. The game's section "ScatterStages" has all names and nodes.
class ScatterStages : public engine::Node {
public:
    /// The timelines of cards that appear, by their keys. Those in the row at the top have another one where there is
    /// one for the key and "Down".
    struct Timelines {
        const char* rounds = "PickRoundsStartTimelineName";
        const char* multipliers = "StageFlipTimelineName";
        const char* multipliersAfterRestart = "PickMultRecoveryTimelineName";
    };

    /// A child of the scene.
    static ScatterStages* create(ConfigurableSlotMachineBasedSceneLayer* scene, const Timelines& timelines);
    /// Whether the game's configuration wants them.
    bool isEnabled() const;
    /// `ended` is called once: at the end, or at once where there is nothing to pick.
    void begin(std::function<void()> ended);

private:
    enum class Stage { Rounds, Multiplier };
    struct Pick {
        std::vector<int> others;
        int won = 0;
    };

    template <class T>
    T* find(const engine::Node* container, const char* name) const;
    const QuellarGameConfiguration* getSettings() const;
    engine::Menu* getMenu(Stage which) const;
    void setHintVisible(bool visible) const;
    int getFinishedStatus(Stage which) const;
    ::Scatter* getScatter() const;

    void placeOverScatters(engine::Node* container) const;
    void showCards(Stage next, const char* timeline);
    void openMenu(float);
    void pick(engine::Object* item);
    Pick getPick() const;
    float revealCards(int picked);
    void finishStage(float);
    void end();

    ConfigurableSlotMachineBasedSceneLayer* scene = nullptr;
    Timelines timelines;
    std::function<void()> ended;
    WeakPointer<engine::Node> stagesNode;
    WeakPointer<engine::Node> cards;
    Stage stage = Stage::Rounds;
    bool isOpen = false;
};
