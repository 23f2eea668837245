/*
 * Shows the player's card collections in a popup: the active card's collection keeps a fixed
 * place, and the rest stand in a list that scrolls sideways. The popup is the delegate of both the
 * list and its scroll bar, so dragging either one is reported here. It is also the delegate of the
 * claim info.
 */
#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionClaimInfo.h"
#include "Classes/GUI/Widgets/ScrollBar.h"
#include "Engine/Controls/ScrollView.h"

class PunchCollection;
class PunchCollectionClaimBar;

/// All collections. That of the active card has a fixed place beside the card; the others can be scrolled.
class PunchCollectionPopupLayer : public FramedPunchPopupLayer,
                                  public PunchCollectionClaimInfoDelegate,
                                  public engine::ScrollViewDelegate,
                                  public ScrollBarDelegate {
public:
    static PunchCollectionPopupLayer* create(PunchProgramPopupDelegate* delegate);

    LAZY_NODE(engine::Label, ComboCompleteLabel)
    LAZY_NODE(engine::Label, ComboWinLabel)
    LAZY_NODE(engine::Node, Title1Node)
    LAZY_NODE(engine::Node, CardLayer)
    LAZY_NODE(engine::Node, CardSprite)
    LAZY_NODE(engine::Node, Title2Node)
    LAZY_NODE(engine::Node, ContentLayer)
    LAZY_NODE(engine::Node, InfoLayer)
    LAZY_NODE(engine::Node, InfoNode)
    LAZY_NODE(engine::Node, ActiveCardNode)
    LAZY_NODE(engine::Node, ScrollContentLayer)
    LAZY_NODE(engine::Node, ScrolBarLayer)
    LAZY_NODE(engine::Node, ScrollBarContentLayer)

    void createGUI() override;
    void onEnter() override;

    void infoCollectionBar() override;
    void checkCollectionBar() override;
    // With scrollBarDragged this forms a pair: one reports a movement of the list, the other a
    // movement of the bar.
    void scrollViewDidScroll(engine::ScrollView* view) override;
    void scrollBarDragged(ScrollBar* bar) override;

private:
    /// The active collection first, then those that can still be collected.
    std::vector<PunchCollection*> getCollections() const;
    void showTitles();
    void makeRoom(bool hasInfo);
    void createActiveCard(const PunchCollection* collection);
    void createList(const std::vector<PunchCollection*>& collections);
    void createScrollBar();
    void showNewCollection();
    void onNewCollectionSpriteDownloadFinished(engine::CallAction* showPicture);
    void updateNewCollection();
    /// How far the list can be scrolled; 0 when it fits.
    float getHiddenWidth() const;

    // These weak pointers keep nothing alive, so a node that has left the scene may be gone; test
    // them before use.
    WeakPointer<engine::ScrollView> scrollView;
    WeakPointer<ScrollBar> scrollBar;
    WeakPointer<PunchCollectionClaimInfo> info;
    // Held strongly, so the sprite stays alive even while it has no parent node.
    StrongPointer<engine::Sprite> newCollection;
};
