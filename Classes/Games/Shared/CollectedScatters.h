#pragma once

#include "Classes/GUI/Popups/NotificationPopupLayerDelegate.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Engine/Forward.h"

class QuellarGameSceneLayer;

/// The scatters that a player has collected at his present total bet. So many of them bring free rounds, then the count
/// begins anew.
class CollectedScatters : public engine::Object, public NotificationPopupLayerDelegate {
public:
    CollectedScatters(QuellarGameSceneLayer* scene, int neededForFreeRounds)
        : scene(scene), needed(neededForFreeRounds) {}

    int getBeforeRound() const;
    int getAfterRound() const;
    /// With those that have filled the row.
    int getInRound() const;
    int getMissing() const { return needed - getAfterRound(); }
    /// What is there to see when the scene opens, or a round begins: a round that is taken up again collects them anew.
    int getShown() const;

    // ---- Who leaves the game with some of them is asked first

    struct Texts {
        const char* title;
        const char* message;
        const char* accept;
        const char* cancel;
    };
    /// False when there are none at any bet: the player can leave at once.
    bool askBeforeLeaving(const Texts& localizationKeys);
    void notificationPopupLayerAcceptClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) override;

private:
    WeakPointer<QuellarGameSceneLayer> scene;
    int needed;
};
