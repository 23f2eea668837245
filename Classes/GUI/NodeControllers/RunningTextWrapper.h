#pragma once

#include "Classes/GUI/Widgets/InfiniteScrollView.h"

/// Texts that run from right to left through the area of a label's parent, again and again. The label stays hidden and
/// is the pattern of all that is seen.
class RunningTextWrapper : public engine::Object, public InfiniteScrollView::DataSource {
public:
    /// An array of strings.
    static RunningTextWrapper* create(engine::Label* templateLabel, engine::Array* texts);
    virtual bool init(engine::Label* newTemplateLabel, engine::Array* newTexts);
    ~RunningTextWrapper() override;

    void run();
    /// The line stands still.
    void stop();
    /// The line stands still until run().
    void setText(engine::Array* newTexts);
    /// Of one round, in halves of the area's height.
    float getTotalLength();
    /// Begins a round.
    void step();

    int getInfiniteScrollViewContentLayersCount(InfiniteScrollView::Layer*) override { return 1; }
    int getInfiniteScrollViewCellsCount(InfiniteScrollView::Layer* view, int row) override;
    std::string getInfiniteScrollViewCellType(InfiniteScrollView::Layer*, int, int) override { return ""; }
    float getInfiniteScrollViewCellLength(InfiniteScrollView::Layer* view, int row, int cell) override;
    Range<float> getInfiniteScrollViewVisibleArea(InfiniteScrollView::Layer* view, int row) override;
    engine::Node* createInfiniteScrollViewCell(InfiniteScrollView::Layer* view, const std::string& type) override;
    void populateInfiniteScrollViewCell(InfiniteScrollView::Layer* view, int row, int cell,
                                        engine::Node* node) override;
    InfiniteScrollView::ResizeTransformer::Interface* getInfiniteScrollViewResizeTransformer(InfiniteScrollView::Layer*,
                                                                                             int) override;
    InfiniteScrollView::TrajectoryDriver::Interface* getInfiniteScrollViewTrajectoryDriver(InfiniteScrollView::Layer*,
                                                                                           int) override;

private:
    /// Null for what is no text.
    const engine::String* getText(int cell) const;
    engine::Size getArea() const;

    StrongPointer<engine::Array> texts;
    WeakPointer<engine::Label> templateLabel;
    WeakPointer<InfiniteScrollView::Layer> scrollView;
};
