/*
 * Declares the warning popup, which joins a layout loaded from a file with the settings that say
 * what to show. The layout's nodes are reached through lazy getters under the root layer, and
 * createGUI fills them in. An answer can come from a button or from the popup's closing, and both
 * ways meet in notifyDelegate.
 */
#pragma once

#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayerSettings.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// What the player loses when he leaves now. The back key never means yes.
class SocialCashbackWarningPopupLayer : public LayoutPopupLayerCcb, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(SocialCashbackWarningPopupLayer)
    using LayoutPopupLayerCcb::init;
    // An overload beside the base class's init, not an override. The using declaration above keeps
    // the inherited ones visible, which this name would otherwise hide.
    virtual bool init(SocialCashbackWarningPopupLayerSettings* newSettings);

    // The lazy nodes below name this layer as the place where they are found.
    engine::Layer* getRootLayer() const { return getContainerLayer(); }
    // The last argument gives the getter its name, as in getLeftSelectionButton. The code that
    // uses these nodes allows for null.
    LAZY_NODE_IN(RootLayer, engine::MenuItem, LeftSelectionButton)
    LAZY_NODE_IN(RootLayer, engine::MenuItem, RightSelectionButton)
    LAZY_NODE_IN(RootLayer, engine::Label, LeftSelectionLabel)
    LAZY_NODE_IN(RootLayer, engine::Label, RightSelectionLabel)
    LAZY_NODE_IN(RootLayer, engine::Sprite, TitleSprite_AreYouSure)
    LAZY_NODE_IN(RootLayer, engine::Sprite, TitleSprite_Notifications)
    LAZY_NODE_IN(RootLayer, engine::Sprite, TitleSprite_Warning)
    LAZY_NODE_IN(RootLayer, engine::Sprite, IconSprite_HourGlass)
    LAZY_NODE_IN(RootLayer, engine::Sprite, IconSprite_Triangle)
    LAZY_NODE_IN(RootLayer, engine::MenuItem, ClosePopupButton)
    LAZY_NODE_IN(RootLayer, engine::Label, DescriptionLabel)
    AppConfiguration* lazyConfiguration() const override;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    engine::Point popupPosition() const override;
    // Closing without a choice counts as a no. After a button press the answer has already been
    // given, and this one must not replace it.
    void popupClosed() override { notifyDelegate(false); }

private:
    void showTexts();
    void onButtonClicked(engine::Object* sender);
    /// Once.
    void notifyDelegate(bool confirmed);

    // Owned, so that the texts and the action live as long as the popup does.
    StrongPointer<SocialCashbackWarningPopupLayerSettings> settings;
    // Taken from the settings in init; it stays empty when they have no delegate.
    WaitingListener<SocialCashbackWarningPopupLayerDelegate> delegate;
};
