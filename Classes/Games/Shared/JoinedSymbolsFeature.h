#pragma once

#include "Classes/Games/Shared/JoinedSymbols.h"
#include "Engine/Forward.h"

class ConfigurableSlotMachineBasedSceneLayer;
class QuellarGameConfiguration;

/// Covers rectangles of one symbol with one large animated picture each. The game's section "StackedIconsFeature" has
/// the pictures, the sizes and the sounds.
///
/// A game has one, shows it with a round action and empties its layer when a round starts.
class JoinedSymbolsFeature {
public:
    explicit JoinedSymbolsFeature(ConfigurableSlotMachineBasedSceneLayer* scene) : scene(scene) {}

    /// In scatter rounds: those of the winning lines. Answers the seconds that it takes, 0 when nothing joins. The
    /// layer lies over the machine and is as large.
    float show(engine::Node* layer) { return show(layer, getWinningBoard()); }
    float show(engine::Node* layer, const JoinedSymbols::Board& board);
    /// One picture over a board of this size.
    void showPicture(engine::Node* layer, JoinedSymbols::Size board, const JoinedSymbols::Rect& rect, float delay = 0);
    float getPictureDuration() const;

    /// The symbols that the winning lines highlight. Numbers are those of the scene's names.
    JoinedSymbols::Board getWinningBoard() const;
    std::vector<JoinedSymbols::Size> getAllowedSizes() const;

private:
    QuellarGameConfiguration* getSettings() const;
    engine::Sprite* createFilm(const JoinedSymbols::Rect& rect, float delay) const;
    engine::Node* createBackground(engine::Size size, float delay) const;
    void playSound(const std::vector<JoinedSymbols::Rect>& rects, float delay) const;

    ConfigurableSlotMachineBasedSceneLayer* scene;
};
