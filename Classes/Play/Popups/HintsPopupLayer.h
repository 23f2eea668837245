#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

/// Explains the screens, a page each. A page has a child of each node that holds pages.
class HintsPopupLayer : public GUIConfigurablePopupLayer {
public:
    SIMPLE_CREATE(HintsPopupLayer)
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    LAZY_NODE(engine::Node, HintsNode)
    LAZY_NODE(engine::Node, ControlBarNode)
    LAZY_NODE(engine::Node, StandartBackgroundsNode)
    LAZY_NODE(engine::Node, WideBackgroundsNode)
    LAZY_NODE_IN(ControlBarNode, engine::MenuItem, PrevPageBtn)
    LAZY_NODE_IN(ControlBarNode, engine::MenuItem, NextPageBtn)
    LAZY_NODE_IN(ControlBarNode, engine::MenuItem, CloseBtn)

    int getCurrentPage() const { return page; }
    int getPagesCount() const;
    /// Does nothing for a page that isn't there.
    void switchToPage(int newPage);

    /// The control bar has the closing button.
    engine::Menu* lazyCloseMenu() const override { return nullptr; }
    void createGUI() override;
    void onPreviousPageBtnClicked(engine::Object* sender);
    void onNextPageBtnClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;

private:
    /// Up to the first that the layout lacks.
    template <class Visit>
    void forEachPagesNode(Visit visit) const;

    int page = 0;
};
