#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/Model/Games/GameZone.h"

/// Shall the downloaded pack of a game be deleted? No other popup comes above the question.
class GameResourceRemovalConfirmationPopupLayer : public FixedLayoutPopupLayer,
                                                  public PendingMessagesLocker,
                                                  public BoosterMultiplier::Logic::PopupsLocker {
public:
    CREATE_WITH_INIT_ARGUMENTS(GameResourceRemovalConfirmationPopupLayer)
    GameResourceRemovalConfirmationPopupLayer();
    using FixedLayoutPopupLayer::init;
    virtual bool init(::GameZone* zone);

    PLAIN_OBJECT(::GameZone, GameZone)

    LAZY_NODE_IN(ContentLayer, engine::Menu, Menu)
    LAZY_NODE_IN(Menu, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(Menu, engine::MenuItem, CancelBtn)
    LAZY_NODE_IN(Menu, engine::MenuItem, RemoveBtn)
    LAZY_NODE_IN(ContentLayer, engine::Label, MessageLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, TitleLabel)

    void createGUI() override;
    void onRemoveBtnClicked(engine::Object* sender);
    void onCancelBtnClicked(engine::Object* sender);
    void onPopupClosedByAndroidHWBackButton() override { onCancelBtnClicked(nullptr); }

    /// Empty when the game has none.
    static std::string getDisplayName(const ::GameZone* zone);
    /// The size of the game's pack on the device, without the rest.
    static long long getWholeMegabytes(const ::GameZone* zone);
};
