#pragma once

#include "Classes/Features/Loyalty/FixedStatusPopupLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class LoyaltyStatus;

/// Announces a loyalty status.
class StatusUpgradePopupLayer : public FixedStatusPopupLayer, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(StatusUpgradePopupLayer)
    /// -1, or a status that isn't known, stands for the player's own.
    virtual bool init(int statusId);
    void setDelegate(StatusUpgradePopupLayerDelegate* newDelegate) { delegate = newDelegate; }

    LAZY_NODE_IN(ContentLayer, engine::Label, StatusLabel)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, StatusSprite)
    LAZY_NODE_IN(ContentLayer, engine::Label, MultiplierLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, PackageLabel)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, StatusBtn)
    LAZY_NODE_IN(ContentLayer, engine::Label, StatusBtnLabel)
    std::string getClubIconSpriteFrameNameFormat() const;

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void popupClosed() override;

private:
    void showStatus(const LoyaltyStatus& status);

    WeakInterface<StatusUpgradePopupLayerDelegate> delegate;
};
