#pragma once

#include "Classes/GUI/Popups/NotificationPopupLayerDelegate.h"
#include "Classes/Play/SlotMachine/GamePart.h"
#include "Engine/Forward.h"

/// The scatters that a player has collected at his present total bet. So many of them bring free rounds, then the count
/// begins anew. Who leaves such a game with some of them is asked first. The round action "CollectScatters" shows the
/// new ones.
class CollectedScatters : public GamePart, public NotificationPopupLayerDelegate {
public:
    /// What a game has of its own.
    class Game {
    public:
        virtual ~Game() = default;
        /// So many are there, when a round begins or the bet is another one. The nodes may not be there yet.
        virtual void showCollectedScatters(int count) = 0;
        /// New ones lie on the reels, each below its animation. Answers the seconds until the round goes on.
        virtual float collectScatters(const std::vector<engine::Node*>& animations) = 0;
    };
    /// The question to who leaves, by localization keys.
    struct Texts {
        const char* title;
        const char* message;
        const char* accept;
        const char* cancel;
    };
    CollectedScatters(ConfigurableSlotMachineBasedSceneLayer* scene, Game& game, int neededForFreeRounds,
                      const Texts& question)
        : GamePart(scene), game(game), needed(neededForFreeRounds), question(question) {}

    int getBeforeRound() const;
    int getAfterRound() const;
    /// With those that have filled the row.
    int getInRound() const;
    int getMissing() const { return needed - getAfterRound(); }
    /// What is there to see when the scene opens, or a round begins: a round that is taken up again collects them anew.
    int getShown() const;

    void createGUI() override { game.showCollectedScatters(getShown()); }
    void updateTotalBet() override { game.showCollectedScatters(getShown()); }
    void willStartNewRound() override { game.showCollectedScatters(getShown()); }
    RoundActions getRoundActions() override;
    bool letsPlayerLeave() override;
    void notificationPopupLayerAcceptClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) override;

private:
    bool hasAny() const;
    float collect();
    std::vector<engine::Node*> animateScatterIcons();

    Game& game;
    int needed;
    Texts question;
};
