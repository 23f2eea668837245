#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerDelegate.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// The message box for every purpose: a text and up to three buttons, as its info says.
class NotificationPopupLayer : public FixedLayoutPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(NotificationPopupLayer)
    NotificationPopupLayer() : FixedLayoutPopupLayer("GenericPopup.ccbi", "Generic") {}
    using FixedLayoutPopupLayer::init;
    /// The delegate isn't held and may be null.
    virtual bool init(NotificationPopupLayerInfo* newInfo, NotificationPopupLayerDelegate* newDelegate);

    PLAIN_OBJECT(NotificationPopupLayerInfo, Info)

    LAZY_NODE_IN(ContentLayer, engine::Menu, Menu)
    LAZY_NODE_IN(Menu, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(Menu, engine::MenuItem, GreenBtn)
    LAZY_NODE_IN(Menu, engine::MenuItem, UnderlineBtn)
    LAZY_NODE_IN(ContentLayer, engine::Label, MessageLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, TitleLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, GreenBtnLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, UnderlineBtnLabel)
    LAZY_NODE_IN(ContentLayer, engine::Node, LogoNode)

    // Two of the layout's buttons, by what they do here.

    engine::MenuItem* getAcceptBtn() const { return isAcceptGreen() ? getGreenBtn() : getUnderlineBtn(); }
    engine::MenuItem* getCancelBtn() const { return isAcceptGreen() ? getUnderlineBtn() : getGreenBtn(); }
    engine::Label* getAcceptBtnLabel() const { return isAcceptGreen() ? getGreenBtnLabel() : getUnderlineBtnLabel(); }
    engine::Label* getCancelBtnLabel() const { return isAcceptGreen() ? getUnderlineBtnLabel() : getGreenBtnLabel(); }

    void createGUI() override;
    void updateGUI() override;
    virtual void onAcceptBtnClicked(engine::Object* sender);
    virtual void onCancelBtnClicked(engine::Object* sender);
    virtual void onCloseBtnClicked(engine::Object* sender);
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    void popupClosed() override;

private:
    bool isAcceptGreen() const { return getInfo() && getInfo()->getAcceptButtonGreen(); }
    /// The line below the underlined text is as long as the text; without one the other button takes its place.
    void fitUnderline();
    void close();

    WaitingListener<NotificationPopupLayerDelegate> delegate;
};
