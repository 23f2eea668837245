/*
 * Declares one card in a collection's column: a button made from the card's picture, with marks
 * for special, completed and active cards. The special and completed flags are stored and can be
 * read back, while the arrow and the grey only change the nodes.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurableItem.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Nodes/Sprite.h"

// Hears of presses on the picture. The call carries no card, so a delegate shared by several items
// can't tell from it which one was pressed.
class PunchCollectionClaimItemDelegate {
public:
    virtual ~PunchCollectionClaimItemDelegate() = default;
    virtual void claimItemClicked() = 0;
};

/// A card of a collection: a picture that can be pressed, and marks on it.
class PunchCollectionClaimItem : public GUIConfigurableItem {
public:
    SIMPLE_CREATE(PunchCollectionClaimItem)

    /// Replaces the button; null keeps it.
    void setImage(engine::Sprite* picture);
    // Null until setImage has made a button. A later setImage puts another in its place, so the
    // pointer shouldn't be kept.
    engine::ControlButton* getActionButton() const { return actionButton; }

    bool isSpecial() const { return special; }
    void setSpecial(bool newSpecial);
    bool isCompleted() const { return completed; }
    void setCompleted(bool newCompleted);
    /// The arrow and the frame of the active card.
    void setArrowSpriteVisible(bool visible);
    void setGrayed(bool grayed);
    // False as well while there is no button.
    bool isEnabled() const { return actionButton && actionButton->isEnabled(); }
    void setEnabled(bool enabled);

    PunchCollectionClaimItemDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(PunchCollectionClaimItemDelegate* newDelegate) { delegate = newDelegate; }

    AppConfiguration* lazyConfiguration() const override;
    LAZY_NODE(engine::Node, ActionNode)
    LAZY_NODE(engine::Node, ActiveFrameSprite)
    LAZY_NODE(engine::Node, ArrowSprite)
    LAZY_NODE(engine::Sprite, SpecialSprite)
    LAZY_NODE(engine::Sprite, CompleatedSprite)

private:
    void iconClicked(engine::Object* sender, unsigned event);

    WeakInterface<PunchCollectionClaimItemDelegate> delegate;
    StrongPointer<engine::ControlButton> actionButton;
    bool special = false;
    bool completed = false;
};
