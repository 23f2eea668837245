#pragma once

#include "Engine/Controls/ScrollView.h"

/// Pages that are smaller than the view: it shows some more beside the page where it rests, so that the last pages are
/// never reached themselves.
class AbstractBonusDistributionScrollView : public engine::ScrollView {
public:
    void clearViewPageOffset() { setViewPageOffset({0, 0}); }
    /// How many pages at the end can't be reached.
    void additionalPageOffset(int pages) { additionalPages = pages; }
    void ccTouchEnded(engine::Touch* touch) override;

protected:
    int additionalPages = 0;

private:
    void turnPage(float drag);
};

class BonusDistribuitionScrollView : public AbstractBonusDistributionScrollView {
public:
    static BonusDistribuitionScrollView* create(const engine::Size& viewSize, engine::Node* container) {
        auto* view = new BonusDistribuitionScrollView;
        return engine::created(view, view->init(viewSize, container));
    }
    int getLastShownPageRows() const override { return ScrollView::getLastShownPageRows() - additionalPages; }
};

class BonusDistribuitionSupportScrollView : public AbstractBonusDistributionScrollView {
public:
    static BonusDistribuitionSupportScrollView* create(const engine::Size& viewSize, engine::Node* container) {
        auto* view = new BonusDistribuitionSupportScrollView;
        return engine::created(view, view->init(viewSize, container));
    }
    int getLastShownPageColumns() const override { return ScrollView::getLastShownPageColumns() - additionalPages; }
};
