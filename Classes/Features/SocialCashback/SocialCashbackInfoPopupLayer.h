/*
 * Declares a popup whose nodes are fetched by name from one content layer, which createGUI loads
 * and sets. Until then the label and button getters have nothing to search. The configuration and
 * atlas overrides tell the base classes which settings and sheets belong to it.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// How the social cashback works, in three pictures.
class SocialCashbackInfoPopupLayer : public BasePopupLayer, public GUIConfigurable {
public:
    SIMPLE_CREATE(SocialCashbackInfoPopupLayer)

    PLAIN_OBJECT(engine::Layer, ContentLayer)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupTitleLabel1)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupTitleLabel2)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupTitleLabel3)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupDecrLabel1)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupDecrLabel2)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupDecrLabel3)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupTextLabel1)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupTextLabel2)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupTextLabel3)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupNameLabel1)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupNameLabel2)
    LAZY_NODE_IN(ContentLayer, engine::Label, InfoPopupNameLabel3)
    LAZY_NODE_IN(ContentLayer, engine::SpriteMenuItem, CloseButton)
    AppConfiguration* lazyConfiguration() const override;

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void closeButtonClicked(engine::Object* sender);

private:
    // Relative to a screen 640 units high, and at least 1.
    float getContentScale() const;
    // Needs the content layer to be set, as it asks for twelve labels inside it.
    void showTexts();
};
