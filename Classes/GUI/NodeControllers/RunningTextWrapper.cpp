/*
 * Runs a row of texts through an infinite scroll view, for which the wrapper is the data source.
 * The hidden template label does three jobs: its parent gives the area, it measures each text, and
 * it is cloned for the visible cells. It also carries the repeating action that calls step() once
 * per round. Lengths are in units of half the area's height, so the speed follows the area's size.
 */
#include "Classes/GUI/NodeControllers/RunningTextWrapper.h"

#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Text/Label.h"

using namespace engine;

using View = InfiniteScrollView::Layer;

// A row of 10 units takes 5 seconds, which makes one area height per second.
static constexpr float secondsPerUnit = 0.5f;

RunningTextWrapper* RunningTextWrapper::create(Label* templateLabel, Array* texts) {
    auto* wrapper = new RunningTextWrapper;
    return created(wrapper, wrapper->init(templateLabel, texts));
}

bool RunningTextWrapper::init(Label* newTemplateLabel, Array* newTexts) {
    // The parent is needed both as the area and as the holder of the scroll view.
    if (!newTemplateLabel || !newTemplateLabel->getParent())
        return REPORT_ASSERTION("A running text needs a label in its place!"), false;
    texts = newTexts;
    templateLabel = newTemplateLabel;
    templateLabel->setDimensions({});  // else texts would be wrapped
    templateLabel->setAnchorPoint(0, 0.5f);
    templateLabel->setVisible(false);

    // Texts and label are set before this, since the data source methods read them.
    auto* view = View::create(this, nullptr);
    view->setContentSize(getArea());
    view->setIgnoreAnchorPointForPosition(false);
    view->setAnchorPoint(0, 0);
    view->setPosition(0, 0);
    view->setTouchEnabled(false);
    templateLabel->getParent()->addChild(view);
    scrollView = view;
    return true;
}

RunningTextWrapper::~RunningTextWrapper() {
    stop();
}

void RunningTextWrapper::setText(Array* newTexts) {
    stop();
    texts = newTexts;
    if (scrollView)
        scrollView->reload();
}

// ---- Running

void RunningTextWrapper::run() {
    // Otherwise a second call would add another repeating action beside the first.
    stop();
    const float length = getTotalLength();
    if (length <= 0)
        return;
    // The action belongs to the label, which may outlive the wrapper, so the closure must not keep
    // a bare pointer.
    const WeakPointer<RunningTextWrapper> weak = this;
    auto* round = CallClosure::create([weak] {
        if (weak)
            weak->step();
    });
    templateLabel->runAction(Repeat::create(Sequence::create({round, DelayTime::create(length * secondsPerUnit)})));
}

void RunningTextWrapper::stop() {
    // Ends the rounds to come; the row's own actions below are the move under way.
    if (templateLabel)
        templateLabel->stopAllActions();
    if (auto* row = scrollView ? scrollView->getContentLayerAtIndex(0) : nullptr)
        row->stopAllActions();
}

void RunningTextWrapper::step() {
    if (!scrollView)
        return;
    const float length = getTotalLength();
    // The cells repeat after one total length, so a jump by it can't be seen. With a length of 12,
    // the row jumps by 12 at once, then glides back by 12 in 6 seconds and ends where it began,
    // ready for the next round.
    scrollView->scrollContentLayerBy(0, length, 0);  // looks the same
    scrollView->scrollContentLayerBy(0, -length, length * secondsPerUnit);
}

float RunningTextWrapper::getTotalLength() {
    float length = 0;
    for (int cell = 0; cell < getInfiniteScrollViewCellsCount(scrollView, 0); ++cell)
        length += getInfiniteScrollViewCellLength(scrollView, 0, cell);
    return length;
}

// ---- Texts

const String* RunningTextWrapper::getText(int cell) const {
    return texts ? texts->at<String>(cell) : nullptr;
}

Size RunningTextWrapper::getArea() const {
    const Node* area = templateLabel ? templateLabel->getParent() : nullptr;
    return area ? area->getContentSize() : Size();
}

int RunningTextWrapper::getInfiniteScrollViewCellsCount(View*, int) {
    return texts ? static_cast<int>(texts->count()) : 0;
}

// Measures by putting the text into the template label, whose string therefore changes with each
// call. In an area 40 high a unit is 20, so a text 100 wide gives 100 / 20 + 1.4 = 6.4. A unit
// above 0 also proves that the label exists, as getArea() is empty without it.
float RunningTextWrapper::getInfiniteScrollViewCellLength(View*, int, int cell) {
    static constexpr float gap = 1.4f;
    const String* text = getText(cell);
    const float unit = getArea().height / 2;
    if (!text || unit <= 0)
        return 0;
    templateLabel->setString(text->getText());
    return templateLabel->getSizeScaled().width / unit + gap;
}

// Counted from the middle in the same units: an area of 400 by 40 reaches from -10 to 10, which is
// 20 units of 20.
Range<float> RunningTextWrapper::getInfiniteScrollViewVisibleArea(View*, int) {
    const Size area = getArea();
    const float reach = area.height > 0 ? area.width / area.height : 0;
    return {-reach, reach};
}

Node* RunningTextWrapper::createInfiniteScrollViewCell(View*, const std::string&) {
    auto* cell = CloneUtils::cloneTree(templateLabel);
    // The clone is hidden like its pattern.
    if (cell)
        cell->setVisible(true);
    return cell;
}

void RunningTextWrapper::populateInfiniteScrollViewCell(View*, int, int cell, Node* node) {
    auto* label = cast<Label>(node);
    if (label && getText(cell))
        label->setString(getText(cell)->getText());
}

InfiniteScrollView::ResizeTransformer::Interface* RunningTextWrapper::getInfiniteScrollViewResizeTransformer(View*,
                                                                                                             int) {
    return InfiniteScrollView::ResizeTransformer::ScaleAspect::create();
}

InfiniteScrollView::TrajectoryDriver::Interface* RunningTextWrapper::getInfiniteScrollViewTrajectoryDriver(View*, int) {
    return InfiniteScrollView::TrajectoryDriver::Linear::create({1, 0}, {0, 0});
}
