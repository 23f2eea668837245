#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

/// The picture, the loading bar and the tips of the splash screen. While it is there, no message and no popup of a
/// mission comes.
class SplashSceneContentLayer : public GUIConfigurableLayer,
                                public PendingMessagesLocker,
                                public BoosterMultiplier::Logic::PopupsLocker {
public:
    CREATE_WITH_INIT_ARGUMENTS(SplashSceneContentLayer)
    SplashSceneContentLayer();
    ~SplashSceneContentLayer() override;

    /// The bar gets there in `seconds`.
    virtual void setLoadingProgress(float progress, float seconds);
    virtual void showTip(bool animated);
    /// Another one than the present tip; -1 when there are none.
    int getRandomTipIndex() const;

    LAZY_NODE(engine::Node, ProgressBarNode)
    LAZY_NODE(engine::Sprite, ProgressBarSprite)
    LAZY_NODE(engine::Node, TipContainer)
    LAZY_NODE(engine::Label, ProgressLabel)
    LAZY_NODE(engine::Node, BackgroundNode)
    /// Shows the sprite of the bar; without it coins fill the bar.
    engine::ProgressTimer* getProgressTimer() const;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    int getBackgroundMusicChannelPriority() const override { return 1; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;

private:
    engine::ProgressTimer* lazyProgressTimer() const;
    void showAnimatedTip(float) { showTip(true); }
    void moveTimer(engine::ProgressTimer* timer, float progress, float seconds, float stepSeconds) const;
    void countLabel(engine::Label* label, float progress, float seconds, float stepSeconds);
    engine::String* progressLabelFormat(double value);
    /// A coin for every two percent, one after the other.
    void startFramesForProgress(int percent);
    void startNextLoaderFrame(float delay);

    void generalConfigurationReceived(engine::Object*);
    void initIntroSoundConfig();
    void tryToPlayIntroSound();

    LazyWrapper<WeakPointer<engine::ProgressTimer>> progressTimer;
    WeakPointer<BaseLayer> progressBarClippingLayer;
    WeakPointer<engine::Node> backgroundLayer;
    int currentTipIndex = -1;
    float lastProgress = 0;
    float framesProgress = 0;  // what coins have shown so far
    float pendingFrameDelay = 0;
    long long lastFramesTime = 0;
    int coinCount = 0;
    bool voiceOverEnabled = false;
    float voiceOverStart = 0;
    bool introSoundPlayed = false;
};
