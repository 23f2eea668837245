#pragma once

#include "Classes/Features/SocialCashback/MiniGameConfiguration.h"
#include "Classes/Features/SocialCashback/PlayerType.h"
#include "Classes/Model/Social/SocialCashbackMiniGame.h"

namespace SCMGVurivezuriVavur {

enum class GamePotAnimationType { Default, Appearing, Shake, Open };

/// A pot of the table and its node.
class PotWrapper : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(PotWrapper)
    /// The pot wears the colours of that seat.
    virtual bool init(engine::Node* potNode, SocialCashbackMiniGamePot* pot, PlayerType colorType,
                      QuellarGameConfiguration* configuration);

    SocialCashbackMiniGamePot* getPot() const { return pot; }
    int getPotId() const { return pot->getId(); }
    /// Whose coins it holds.
    long long getPlayerId() const { return pot->getPlayerId(); }
    PlayerType getColorType() const { return colorType; }

    /// Whether it can be picked.
    bool isAvailable() const { return !pot->getIsEmpty(); }
    void setAvailable(bool available) { pot->setIsEmpty(!available); }
    void setHighlighted(bool highlighted);
    bool isTouchInside(const engine::Touch* touch) const;
    /// Answers its seconds. The pot shakes until something else runs.
    float runAnimation(GamePotAnimationType type);

    PLAIN_FLAG(PickingAnimationCompleted, false)
    /// What the scene attaches.
    PLAIN_OBJECT(engine::Object, Payload)
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    engine::Node* getPotCCB() const { return potCCB; }
    MINI_GAME_NODE_IN(PotCCB, engine::Sprite, GlowSprite, "Game", "TagPaths", "PotCCB")
    MINI_GAME_NODE_IN(PotCCB, engine::Node, PotTypesNode, "Game", "TagPaths", "PotCCB")
    MINI_GAME_NODE_IN(PotCCB, engine::Sprite, ExplosionModel, "Game", "TagPaths", "PotCCB")

private:
    void initializeGUI();
    float runTimeline(const char* name);
    void explode();

    StrongPointer<engine::Node> potCCB;
    StrongPointer<SocialCashbackMiniGamePot> pot;
    PlayerType colorType = PlayerType::Red;
};

}  // namespace SCMGVurivezuriVavur
