/*
 * Joins two roles in one class: a popup in the punch flow and the data source of its own wheel.
 * The flow reaches it through resumeFlow and requestFailed, and isFlowPaused holds the flow back
 * while a draw has no answer. The wheel calls the getInfiniteScrollView methods, which describe
 * one layer of five equal cells, and has them filled one by one. The private flags carry the state
 * between these two sides.
 */
#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/GUI/Widgets/InfiniteScrollView.h"
#include "Classes/Utils/Sound/SoundID.h"

class PunchCard;
class PunchCardIconController;
class PunchCollection;

/// Draws the player's next card: the cards that he may get run by on a wheel, which stops at the one that the server
/// has chosen meanwhile.
class PunchRafflePopupLayer : public FramedPunchPopupLayer, public InfiniteScrollView::DataSource {
public:
    static PunchRafflePopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchRafflePopupLayer();
    ~PunchRafflePopupLayer() override;
    using FramedPunchPopupLayer::init;
    // Must succeed before the popup is used, since it also makes the list of candidates.
    virtual bool init(PunchProgramPopupDelegate* delegate);

    LAZY_NODE(engine::Node, WelcomeNode)
    LAZY_NODE(engine::Node, WelcomeRankNode)
    LAZY_NODE(engine::Node, RegularNode)
    LAZY_NODE(engine::Node, ExpiredNode)
    LAZY_NODE(engine::Node, WelcomeOverlayNode)
    LAZY_NODE(engine::Label, WelcomeCompleteLabel)
    LAZY_NODE(engine::Label, WelcomeWinLabel)
    LAZY_NODE(engine::Label, WelcomeRankCompleteLabel)
    LAZY_NODE(engine::Label, WelcomeRankWinLabel)
    LAZY_NODE(engine::Label, RegularCompleteLabel)
    LAZY_NODE(engine::Label, RegularWinLabel)
    LAZY_NODE(engine::Label, ExpiredCompleteLabel)
    LAZY_NODE(engine::Label, ExpiredWinLabel)
    LAZY_NODE(engine::Node, Prize1Layer)
    LAZY_NODE(engine::Node, Prize2Layer)
    LAZY_NODE(engine::Node, Prize1CCBFile)
    LAZY_NODE(engine::Node, Prize2CCBFile)
    LAZY_NODE(engine::Node, RaffleContentNode)
    LAZY_NODE(engine::Node, StickCCBFile)
    LAZY_NODE(engine::MenuItem, StartButton)
    LAZY_NODE(engine::Node, StartCCBFile)
    LAZY_NODE(engine::Node, WinCCBFile)
    LAZY_NODE(engine::Node, WinCardCCBFile)

    void createGUI() override;
    void onEnter() override;
    void willBeRemovedFropPopupQueue() override;
    /// From the start until the server has drawn.
    bool isFlowPaused() const override { return (started && !drawn) || FramedPunchPopupLayer::isFlowPaused(); }
    void resumeFlow(PunchProgram* newProgram) override;
    void requestFailed(PunchProgram* newProgram) override;
    void startClicked(engine::Object* sender);

    int getInfiniteScrollViewContentLayersCount(InfiniteScrollView::Layer*) override { return 1; }
    // Five cells of length 1.1 cover 5.5, more than the visible stretch of 4 from -2 to 2, so
    // there is a cell to spare while they move.
    int getInfiniteScrollViewCellsCount(InfiniteScrollView::Layer*, int) override { return 5; }
    std::string getInfiniteScrollViewCellType(InfiniteScrollView::Layer*, int, int) override { return "default"; }
    float getInfiniteScrollViewCellLength(InfiniteScrollView::Layer*, int, int) override;
    Range<float> getInfiniteScrollViewVisibleArea(InfiniteScrollView::Layer*, int) override { return {-2, 2}; }
    engine::Node* createInfiniteScrollViewCell(InfiniteScrollView::Layer* view, const std::string& type) override;
    void populateInfiniteScrollViewCell(InfiniteScrollView::Layer* view, int row, int cell,
                                        engine::Node* node) override;
    InfiniteScrollView::ResizeTransformer::Interface* getInfiniteScrollViewResizeTransformer(InfiniteScrollView::Layer*,
                                                                                             int) override;
    InfiniteScrollView::TrajectoryDriver::Interface* getInfiniteScrollViewTrajectoryDriver(InfiniteScrollView::Layer*,
                                                                                           int) override;

private:
    /// Places in the programme and in the collection.
    struct Candidate {
        // Both are indexes counted from 0, not ids.
        int collection;
        int card;
    };

    void findCandidates();
    void createWheel();
    void showGoal();
    PunchProgramTracking::Tracking_Event getOccasion() const;

    // The sender is ignored by startClicked, so null will do.
    void startByItself(float) { startClicked(nullptr); }
    void spinWheel();
    engine::Node* getMovingCards();
    void removeDrawnCard();
    engine::Sprite* getNextPicture();
    // Affects the cells filled from now on; those already in sight keep their pictures.
    void setBlurOn() { blurred = true; }
    void setBlurOff() { blurred = false; }
    void spinFinshedAction();
    // Leaves by the same event as a press on the close button, which is disabled at that time.
    void dismissAction(float) { handleNonPausingEvent(PunchProgramPopupEvent::CloseClicked); }

    bool welcome = false;
    // Set by a start and taken back only by a failed request, so a popup draws once.
    bool started = false;
    bool drawn = false;  // the server has answered
    // Whether the winning cell of this round was filled after the answer. drawn alone can't tell,
    // as it may turn true when that cell has already passed.
    bool stopsAtDrawnCard = false;
    float startScale = 1;  // of the button
    bool blurred = false;  // while the wheel is fast
    SoundID spinSound;
    // Fixed by init, except that the drawn card is taken out shortly before the end.
    std::vector<Candidate> candidates;
    // Runs on through the cells of a round; its value picks the candidate and recognises the
    // winning cell.
    int populatedCells = 0;  // since the wheel started
    // Null if the layout has no content node; the draw then runs on time alone.
    StrongPointer<InfiniteScrollView::Layer> wheel;
    // Held so that the icon's controller lives as long as the popup.
    StrongPointer<PunchCardIconController> winIcon;
};
