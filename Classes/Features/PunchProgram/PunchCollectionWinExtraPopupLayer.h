#pragma once

#include <array>

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Engine/Controls/ScrollView.h"

class PunchCollectionWinExtraBar;

/// The player picks the collection that his next card comes from: a carousel that has no end, with five collections in
/// view. The one in the middle is the choice.
class PunchCollectionWinExtraPopupLayer : public FramedPunchPopupLayer, public engine::ScrollViewDelegate {
public:
    static PunchCollectionWinExtraPopupLayer* create(PunchProgramPopupDelegate* delegate);

    LAZY_NODE(engine::Node, ContentLayer)
    LAZY_NODE(engine::MenuItem, LeftButton)
    LAZY_NODE(engine::MenuItem, RightButton)
    LAZY_NODE(engine::Node, SelectLayer)
    LAZY_NODE(engine::MenuItem, SelectButton)
    LAZY_NODE(engine::Node, SelectCCBFile)

    void createGUI() override;
    void onEnter() override;
    void closeClicked(engine::Object* sender) override;
    void leftClicked(engine::Object* sender);
    void rightClicked(engine::Object* sender);
    void selectClicked(engine::Object* sender);
    void scrollViewDidScroll(engine::ScrollView* view) override;

private:
    struct Bar {
        WeakPointer<PunchCollectionWinExtraBar> node;
        WeakPointer<PunchCollection> collection;
    };

    void createCarousel();
    /// Those that can be drawn from.
    std::vector<PunchCollection*> getCollections() const;
    /// Null when there are none.
    PunchCollection* getMiddleCollection() const;
    void updateBars();
    /// The page nearest to the view's left end.
    int getFirstPage() const;
    /// Towards the collections before when `steps` is positive, from the nearest page.
    void scrollItem(int steps, float seconds);

    WeakPointer<engine::ScrollView> scrollView;
    std::array<Bar, 7> bars;  // five in view and one more at each side
    int pageWidth = 0;
};
