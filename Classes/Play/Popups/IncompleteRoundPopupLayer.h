/*
 * Declares the popup for an unfinished round, with its parts looked up by name in the loaded
 * layout. The look-ups form a chain from the content layer over the main layer to the buttons and
 * labels, so they depend on init having set the content layer. Every way of closing ends in
 * popupClosed.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Popups/ScalePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// An earlier visit to the game has left a round: the player can see its end or leave it out.
class IncompleteRoundPopupLayer : public ScalePopupLayer, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(IncompleteRoundPopupLayer)
    using ScalePopupLayer::init;
    virtual bool init(IncompleteRoundPopupLayerDelegate* delegate);

    engine::Node* getContentLayer() const { return contentLayer; }
    LAZY_NODE_IN(ContentLayer, engine::Node, MainLayer)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, ContinueBtn)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, ReportBtn)
    LAZY_NODE_IN(MainLayer, engine::Label, TitleLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, MessageLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, ContunueMessageLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, ReportMessageLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, ContinueLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, ReportLabel)

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    virtual void continueButtonClicked(engine::Object* sender);
    virtual void skipAndReportButtonClicked(engine::Object* sender);
    // Adds only the click; leaving with the back button then counts as continuing, through
    // popupClosed.
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    /// Continues the round.
    void popupClosed() override {
        delegate.answer(&IncompleteRoundPopupLayerDelegate::incompleteRoundPopupContinueClicked);
    }

private:
    WaitingListener<IncompleteRoundPopupLayerDelegate> delegate;
    // Held weakly, as the layer belongs to the popup's children.
    WeakPointer<engine::Node> contentLayer;
};
