/*
 * Declares the panel that shows the active punch card and hands the clicks on its two buttons to a
 * delegate. What a click leads to is up to the class that sets the delegate.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurableItem.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/MenuItem.h"

class PunchCardItemsController;

class PunchCollectionClaimInfoDelegate {
public:
    virtual ~PunchCollectionClaimInfoDelegate() = default;
    virtual void infoCollectionBar() = 0;
    virtual void checkCollectionBar() = 0;
};

/// The active card beside the collections, with a button that opens it and one that explains the programme.
class PunchCollectionClaimInfo : public GUIConfigurableItem {
public:
    SIMPLE_CREATE(PunchCollectionClaimInfo)
    PunchCollectionClaimInfo();
    ~PunchCollectionClaimInfo() override;

    PunchCollectionClaimInfoDelegate* getDelegate() const { return delegate.getInterface(); }
    // The delegate is held weakly, so it has to be kept alive elsewhere. Without one a click only
    // plays its sound.
    void setDelegate(PunchCollectionClaimInfoDelegate* newDelegate) { delegate = newDelegate; }
    /// Shows the part with the buttons.
    void setBarState(bool shown) { show(getInfoNode(), shown); }
    void setButtonsEnabled(bool enabled);

    void infoClicked(engine::Object* sender);
    void checkClicked(engine::Object* sender);

    void loadGUI() override;
    AppConfiguration* lazyConfiguration() const override;
    LAZY_NODE(engine::Node, InfoNode)
    LAZY_NODE(engine::SpriteMenuItem, InfoButton)
    LAZY_NODE(engine::Node, CardNode)
    LAZY_NODE(engine::SpriteMenuItem, CheckButton)

private:
    WeakInterface<PunchCollectionClaimInfoDelegate> delegate;
    // The panel owns the controller, which refers to its root node only weakly, so the two don't
    // keep each other alive.
    StrongPointer<PunchCardItemsController> items;
};
