#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/GUI/Scenes/BaseFeaturedGameMaskLayer.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"
#include "Classes/Utils/Objects/DelegatesForward.h"

/// Masks over the lobby that leave one game in the light: for a new player after his introduction, and when a booster
/// mission begins. A child of the lobby, which carries them.
class FeaturedGameMasks : public engine::Node, public BoosterMultiplier::Logic::ControllerListener {
public:
    /// What a mask points at.
    enum class MaskKind { NewPlayer, ExtraWins, LevelUp };

    CREATE_WITH_INIT_ARGUMENTS(FeaturedGameMasks)
    using engine::Node::init;
    /// The games can't be scrolled below a mask. The callback hears that it has gone.
    bool init(GameIconsCollection* newGames, AbstractVoidDelegate0* newCallback);

    /// In place of the one before it.
    void showTopThreeLayer(MaskKind kind);
    void dissmissTopThreeAction();
    bool isShown() const { return topThreeLayer; }
    void onMissionStarted(BoosterMultiplier::Logic::MissionEntity* mission) override;

private:
    void moveMaskToThirdGame();
    void startMaskAnimation(float);

    WeakInterface<GameIconsCollection> games;
    StrongPointer<AbstractVoidDelegate0> callback;
    WeakPointer<BaseFeaturedGameMaskLayer> topThreeLayer;
    MaskKind maskKind = MaskKind::NewPlayer;
};
