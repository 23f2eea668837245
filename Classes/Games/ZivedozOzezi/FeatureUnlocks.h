#pragma once

#include "Classes/Games/Shared/ConfiguredPart.h"

class ZivedozOzeziSceneLayer;

/// Features that the player unlocks. Trophies among the symbols light ten lamps on two panels: five open the bonus
/// game, ten the free rounds with friends. Symbols of a feature that is still locked raise no hope, and disappoint.
class FeatureUnlocks : public ConfiguredPart {
public:
    FeatureUnlocks(ConfigurableSlotMachineBasedSceneLayer* scene, ZivedozOzeziSceneLayer& game);

    // ---- The panels

#define PANELS_NODE(Name, Container) GAME_NODE(engine::Node, Name, Container, "BonusUnlockPanels", "TagPaths", #Name)
    PANELS_NODE(BonusUnlockPanelsNode, ForegroundLayer)
    PANELS_NODE(UnlockBonusPopupCCB, ForegroundLayer)
    PANELS_NODE(FirstMomentsUnlockPanelCCB, BonusUnlockPanelsNode)
    PANELS_NODE(FriendsBonusUnlockPanelCCB, BonusUnlockPanelsNode)
    PANELS_NODE(FirstMomentsUnlockLEDsNode, BonusUnlockPanelsNode)
    PANELS_NODE(FriendsBonusUnlockLEDsNode, BonusUnlockPanelsNode)
    PANELS_NODE(FirstMomentsUnlockSpriteCCB, BonusUnlockPanelsNode)
    PANELS_NODE(FriendsBonusUnlockSpriteCCB, BonusUnlockPanelsNode)
#undef PANELS_NODE
#define PANELS_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "BonusUnlockPanels", key)
#define TIMELINE_SETTING(getter, key) \
    PANELS_SETTING(engine::String*, getter, getString, engine::String::create("Default Timeline"), key)
    TIMELINE_SETTING(getActivateLEDTimelineName, "ActivateLEDTimelineName")
    TIMELINE_SETTING(getSwitchOnLEDTimelineName, "SwitchOnLEDTimelineName")
    TIMELINE_SETTING(getSwitchOffLEDTimelineName, "SwitchOffLEDTimelineName")
    TIMELINE_SETTING(getExplodePanelTimelineName, "ExplodePanelTimelineName")
#undef TIMELINE_SETTING
    // They leave when all lamps are lit; a negative number of seconds keeps them.
    PANELS_SETTING(float, getBonusUnlockPanelsHidingDelay, getFloat, 2, "HidingDelay")
    PANELS_SETTING(float, getBonusUnlockPanelsHidingDuration, getFloat, 1, "HidingDuration")
    PANELS_SETTING(engine::String*, getUnlockFriendsBonusPopupTimelineName, getString, nullptr,
                   "UnlockFriendsBonusPopupTimelineName")
    PANELS_SETTING(engine::String*, getUnlockFirstMomentsBonusPopupTimelineName, getString, nullptr,
                   "UnlockFirstMomentsBonusPopupTimelineName")
#undef PANELS_SETTING
    /// With what was unlocked before it is only lit; a new one is celebrated.
    void activateUnlockLED(int lamp, bool switchOn);

    // ---- Trophies

#define UPGRADE_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "BonusUpgradeFeature", __VA_ARGS__)
    UPGRADE_SETTING(float, getUnlockBonusPopupTotalDuration, getFloat, 4.5f, "UnlockBonusPopupTotalDuration")
    UPGRADE_SETTING(float, getTrophyAnimationTotalDuration, getFloat, 1.5f, "TrophyAnimationTotalDuration")
    UPGRADE_SETTING(float, getTrophyAnimationStayingDuration, getFloat, 0.5f, "TrophyAnimationStayingDuration")
    UPGRADE_SETTING(float, getTrophyAnimationStayingScale, getFloat, 1.3f, "TrophyAnimationStayingScale")
    UPGRADE_SETTING(engine::String*, getTrophyIconName, getString,
                    engine::String::createWithFormat("%sBonusUpgrade", scene->getGamePrefix()), "TrophyIconName")
    UPGRADE_SETTING(engine::String*, getSound_FlyingTrophy, getString, nullptr, "Audio", "Sound_FlyingTrophy")
    UPGRADE_SETTING(engine::String*, getSound_BlinkingLED, getString, nullptr, "Audio", "Sound_BlinkingLED")
    UPGRADE_SETTING(engine::String*, getSound_UnlockFirstMoments, getString, nullptr, "Audio",
                    "Sound_UnlockFirstMoments")
    UPGRADE_SETTING(engine::String*, getSound_UnlockFriendsBonus, getString, nullptr, "Audio",
                    "Sound_UnlockFriendsBonus")
#undef UPGRADE_SETTING
    /// All of the player's, with those of the last result.
    int getUnlockItems() const;
    void animateTrophy(int reel, int row);
    void showBonusUnlockPopupIfNeedTo();

    // ---- Locked features

    /// By the pay table; 0 for a feature that is open from the start.
    int getRequiredUnlocks(const engine::String* payRule) const;
    bool isLocked(const engine::String* payRule) const;
    /// By pay rule.
    GAME_SETTING(engine::Dictionary*, getDisappointments, getDictionary, nullptr, "Game", "Disappointments")
    GAME_SETTING(engine::String*, getDisappointmentFrameData, getString, nullptr, "Game", "DisappointmentFrameData")
    bool shouldDisappointWithPayRule(const engine::String* payRule) const;

    RoundActions getRoundActions() override;
    void createGUI() override;
    void willStartNewRound() override;
    void didStartNewRound() override;

private:
    static constexpr int lampsOfPanel = 5, lampsCount = 2 * lampsOfPanel;

    float upgradeBonus();
    void hideUnlockPanels();
    float disappoint();
    /// Answers its seconds.
    float animateDisappointmentFromPayRule(const engine::String* payRule, float delay);
    void addDisappointmentFrame(engine::Point place, float delay, float duration);

    ZivedozOzeziSceneLayer& game;
    int unlockedCount = 0;  // lamps that are lit
    SoundID unlockPopupSound;
};
