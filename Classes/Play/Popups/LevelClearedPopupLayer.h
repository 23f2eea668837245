/*
 * Declares the level popup as a tree of nodes with two branches below one base node, the normal
 * look and the blitz, of which one is visible at a time. The level given to init decides what they
 * show. The popup is also the delegate of the Facebook popup that it may open, so that the answer
 * given there ends this one too. Two flags link the ways out: one tells a press from the timer,
 * the other whether the coins have flown.
 */
#pragma once

#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Nodes/Sprite.h"

/// Celebrates a new level: its reward, that of the next one, and what the player may do from now on. Levels whose
/// reward the server has multiplied have a look of their own, the blitz.
class LevelClearedPopupLayer : public GUIConfigurablePopupLayer, public FacebookConnectGetCoinsPopupDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(LevelClearedPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(int level, LevelClearedPopupLayerDelegate* newDelegate, bool dismissesItself);

    // Stays 0 until init sets it. Since ranks are looked up by it again and again, it shouldn't
    // change once the GUI has been created.
    PLAIN_VALUE(int, Level, 0)
    PLAIN_VALUE(bool, ShareSelected, false)
    PLAIN_VALUE(bool, IsInterupted, false)  // has left the stage
    /// Until the player presses a button.
    virtual bool getAutoDismissFlag() const { return autoDismissFlag; }

    // LAZY_NODE_IN names the parent first, so the lines below mirror the layout's nesting. Bet and
    // bonus occur twice, plain and new, each with a label of its own.
    LAZY_NODE(engine::Node, BaseNode)
    LAZY_NODE_IN(BaseNode, engine::Node, LevelUpNode)
    LAZY_NODE_IN(LevelUpNode, engine::Label, LevelUpValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Label, LevelUpBonusValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Node, LevelUpBonusFrameAnimationCCB)
    LAZY_NODE_IN(LevelUpNode, engine::Label, NextLevelUpBonusValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Node, NextLevelUpBonusFrameAnimationCCB)
    LAZY_NODE_IN(LevelUpNode, engine::Node, BenefitsNode)
    LAZY_NODE_IN(LevelUpNode, engine::Node, TotalMaxBetNode)
    LAZY_NODE_IN(TotalMaxBetNode, engine::Label, TotalMaxBetValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Node, NewTotalMaxBetNode)
    LAZY_NODE_IN(NewTotalMaxBetNode, engine::Label, NewTotalMaxBetValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Node, MaxSpecialBonusNode)
    LAZY_NODE_IN(MaxSpecialBonusNode, engine::Label, MaxSpecialBonusValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Node, NewMaxSpecialBonusNode)
    LAZY_NODE_IN(NewMaxSpecialBonusNode, engine::Label, NewMaxSpecialBonusValueLabel)
    LAZY_NODE_IN(LevelUpNode, engine::Node, UnlockedGameNode)
    LAZY_NODE_IN(UnlockedGameNode, engine::Sprite, UnlockedGameSprite)
    LAZY_NODE_IN(UnlockedGameNode, engine::Label, UnlockedGameLabel)
    LAZY_NODE_IN(BaseNode, engine::Node, LevelUpBlitzNode)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Label, LevelUpBlitzValueLabel)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Label, LevelUpBlitzBonusValueLabel)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Label, LevelUpBlitzBonusMultiplierValueLabel)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Label, LevelUpBlitzMultipliedBonusValueLabel)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Node, LevelUpBlitzMultipliedBonusFrameAnimationCCB)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Label, NextLevelUpBlitzValueLabel)
    LAZY_NODE_IN(LevelUpBlitzNode, engine::Label, NextLevelUpBlitzBonusMultiplierValueLabel)
    LAZY_NODE_IN(BaseNode, engine::MenuItem, CollectButton)
    LAZY_NODE_IN(BaseNode, engine::MenuItem, CloseButton)
    LAZY_NODE_IN(BaseNode, engine::Node, ShareNode)
    LAZY_NODE_IN(ShareNode, engine::MenuItem, ShareButton)
    LAZY_NODE_IN(ShareNode, engine::Label, ShareLabel)

    /// Closing and collecting are the same.
    engine::Menu* lazyCloseMenu() const override { return nullptr; }
    void createGUI() override;
    void initGUI() override;
    void onEnter() override;
    void onExit() override;
    // The back button bypasses collect, so the coins have to be started here.
    void onPopupClosedByAndroidHWBackButton() override { showCoins(); }
    // Reports a close even if sharing was selected; only collect can report a share.
    void popupClosed() override { delegate.answer(&LevelClearedPopupLayerDelegate::levelClearedPopupCloseClicked); }

    virtual void shareButtonClicked(engine::Object* sender);
    // Serves both the collect and the close button.
    virtual void closeButtonClicked(engine::Object* sender);
    // Connected or not, the player gets the coins and the popup goes; sharing isn't tried again.
    void facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup*) override { leaveAtOnce(); }
    void facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) override { leaveAtOnce(); }

private:
    // createGUI and initGUI both ask this, the one to choose the visible branch and the other to
    // fill it, so the answer must not change between them.
    bool isLevelUpBlitzMode() const;
    bool isNewTotalMaxBetUnlocked() const;
    bool isNewMaxSpecialBonusUnlocked() const;
    bool isNewGameUnlocked() const;
    void showBenefits();
    // Both writers need a rank for the level; initGUI checks that before it calls them.
    void writeLevelUp();
    void writeBlitz();
    // May be called only if isNewGameUnlocked() holds, because it uses the zone and its data
    // unchecked.
    void showUnlockedGame();

    // Does nothing if a button was pressed before the time was up.
    void onAutoDismiss(float);
    /// False when the player has to connect with the social network first.
    bool attemptShare(bool share);
    /// The popup goes when the coins have flown.
    void collect();
    void leaveAtOnce();
    /// The reward flies, once.
    void showCoins();

    WaitingListener<LevelClearedPopupLayerDelegate> delegate;
    // Set by init and cleared by the first press of the collect or close button. While it is up,
    // collect takes the call for the timer's.
    bool autoDismissFlag = false;
    // Set by showCoins alone and never reset, so a popup pays out its animation once.
    bool areCoinsShown = false;
};
