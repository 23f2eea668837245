#pragma once

#include <functional>

#include "Classes/Play/SlotMachine/SlotMachineBasedGameSceneLayer.h"
#include "Engine/Text/FontDefinition.h"

/// The player touches one of the scatters on the reels to see how many free rounds he has won, and in some games a
/// second time for their multiplier. The others then show what else there was. The server has decided it.
class ScatterPick : public engine::Layer {
public:
    struct Look {
        const char* arrow = nullptr;  // bounces over each scatter
        engine::Size arrowSize{};
        engine::Point arrowAnchor{0.5f, 0};
        float arrowLift = 0;       // of the symbol's height
        float arrowLiftAtTop = 0;  // in the top row
        engine::FontDefinition number{};
        const char* picked = nullptr;  // a sound
    };
    /// The result's scatter status: the step that is due.
    enum Stage { Rounds = 1, Multiplier = 2, Done = 3 };

    /// Over the scene's reels.
    static ScatterPick* create(SlotMachineBasedGameSceneLayer* scene, const Look& look);
    /// For handleScatter(). `stageChanged` hears which step is due, `ended` comes once, soon where there is none.
    void begin(std::function<void(int stage)> stageChanged, std::function<void()> ended);

private:
    ::Scatter* getScatter() const;
    void offer();
    void addArrow(const engine::Node* item, int row);
    void pick(engine::Object* item);
    void showNumber(Pairs::Pair cell, const std::string& text, float delay);
    void goOn(float = 0);

    SlotMachineBasedGameSceneLayer* scene = nullptr;
    Look look;
    std::function<void(int)> stageChanged;
    std::function<void()> ended;
    bool isOpen = false;
};
