#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/ColorProtocol.h"

/// Over the reels of tablets: the game's title takes turns with hints, before twinkling stars. It hangs from its
/// position. Hints are counted over all visits.
class WonderlandHeader : public engine::Node {
public:
    static WonderlandHeader* create() {
        auto* header = new WonderlandHeader;
        return engine::created(header, header->init());
    }
    bool init() override;

    /// Nothing while it runs.
    void startHeaderAnimation();
    /// The title stays.
    void stopHeaderAnimation();
    void stopHeaderActions();

private:
    using Panel = engine::ColoredNode;

    Panel* addPanel(const engine::Rect& place);
    Panel* addHint(const char* symbol, const char* words);
    void addStars();

    void showHint();
    void showTitle();
    /// In place of the other one; then comes the next turn.
    void exchange(Panel* leaving, Panel* coming, float seconds, void (WonderlandHeader::*next)());
    void showTitleAlone();

    StrongPointer<Panel> title;
    StrongPointer<Panel> bonusHint;
    StrongPointer<Panel> scatterHint;
    StrongPointer<Panel> currentHint;
    StrongPointer<engine::Node> stars;
    bool isRunning = false;
};
