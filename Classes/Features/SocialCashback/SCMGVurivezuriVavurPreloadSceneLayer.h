/*
 * Declares the loading scene, whose looks and timings come from the configuration given to init.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/SocialCashback/MiniGameConfiguration.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"

/// Shown while the sheets of the social cashback's mini game are loaded: sparkles twinkle over the game's picture.
class SCMGVurivezuriVavurPreloadSceneLayer : public BaseSceneLayer,
                                             public PendingMessagesLocker,
                                             public BoosterMultiplier::Logic::PopupsLocker {
public:
    CREATE_WITH_INIT_ARGUMENTS(SCMGVurivezuriVavurPreloadSceneLayer)
    SCMGVurivezuriVavurPreloadSceneLayer();
    using BaseSceneLayer::init;
    // The flag is kept for updateGUI, which sets the label's visibility from it.
    virtual bool init(QuellarGameConfiguration* configuration, bool progressVisible);

    /// In percent; more than 100 counts as 100.
    void setProgress(int percent);
    // Leaves the percentage alone, so progress can be counted while the label is hidden. updateGUI
    // goes back to the value given to init.
    void setProgressVisible(bool visible);

    // createGUI asks for this name, so a derived class can bring another layout.
    virtual engine::String* getInterfaceFileName() const;
    engine::Array* getAtlasDescriptorTags() const override;
    int getBackgroundMusicChannelPriority() const override { return 6; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;

    // The nodes below are looked up by tag paths from RootLayer, and each may be missing: the code
    // checks for null before using one.
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    MINI_GAME_NODE_IN(RootLayer, engine::Node, MainNode, "Loader", "TagPaths")
    MINI_GAME_NODE_IN(RootLayer, engine::Label, ProgressLabel, "Loader", "TagPaths")
    MINI_GAME_NODE_IN(RootLayer, engine::Node, SparklesNode, "Loader", "TagPaths")
    MINI_GAME_SETTING(float, SparkleDuration, getFloat, 0, "Loader", "Animations")
    MINI_GAME_SETTING(float, SparkleInterval, getFloat, 0, "Loader", "Animations")
    MINI_GAME_SETTING(float, AdditionScale, getFloat, 0, "Loader")

private:
    // Makes the layer itself the root of those lookups.
    const engine::Node* getRootLayer() const { return this; }
    void runSparklesAnimation();
    void animateRandomSparkle(float);

    bool progressVisible = false;
};
