#pragma once

#include "Classes/HUD/BaseBarInfoLayer.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

enum class LevelInfoLayerMode {
    HoverWindow,    // below the level's bar
    CenteredPopup,  // in the middle of the screen, with a way to the leaderboards
};

/// What the player's level allows, and what the next one brings.
class LevelInfoLayer : public BaseBarInfoLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(LevelInfoLayer)
    using BaseBarInfoLayer::init;
    /// The point is where the middle of a hovering window's upper edge comes, in its parent.
    virtual bool init(LevelInfoLayerMode newMode, engine::Point newDisplayPoint);

    LAZY_NODE_IN(CCBContentLayer, engine::Label, MaxBetLabel)
    LAZY_NODE_IN(CCBContentLayer, engine::Label, LevelUpBonusLabel)
    LAZY_NODE_IN(CCBContentLayer, engine::Label, RequiredExperienceLabel)
    LAZY_NODE_IN(CCBContentLayer, engine::MenuItem, CloseButton)
    LAZY_NODE_IN(CCBContentLayer, engine::Menu, LeaderboardMenu)

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    float getAutoHideDelay() const override;
    bool shouldHideOnTouchBegan() const override;
    void showForSeconds(float seconds) override;
    void updateLevelInfo();

private:
    bool isCentered() const { return mode == LevelInfoLayerMode::CenteredPopup; }
    void centre();
    void onHideClicked(engine::Object*) { hide(true); }
    void onLeaderboardButtonClicked(engine::Object*);

    LevelInfoLayerMode mode = LevelInfoLayerMode::HoverWindow;
    engine::Point displayPoint;
};
