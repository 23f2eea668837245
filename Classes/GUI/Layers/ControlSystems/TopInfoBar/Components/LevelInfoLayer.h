#pragma once

#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/Components/BaseBarInfoLayer.h"
#include "Engine/Text/Label.h"

/// What the player's level allows, and what the next one brings; below the level's bar.
class LevelInfoLayer : public BaseBarInfoLayer {
public:
    SIMPLE_CREATE(LevelInfoLayer)
    bool init() override;

    LAZY_NODE_IN(CCBContentLayer, engine::Label, MaxBetLabel)
    LAZY_NODE_IN(CCBContentLayer, engine::Label, LevelUpBonusLabel)
    LAZY_NODE_IN(CCBContentLayer, engine::Label, RequiredExperienceLabel)

    AppConfiguration* lazyConfiguration() const override;
    bool shouldHideOnTouchBegan() const override;
    void showForSeconds(float seconds) override;
    void updateLevelInfo();
};
