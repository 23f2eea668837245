#pragma once

#include "Classes/Play/Boards/FallingItemStripeLayer.h"

class FallingItemsBoardLayer;

/// Answers for each stripe; they are counted from the left. Final items are static ones.
class FallingItemsBoardLayerDataSource {
public:
    virtual ~FallingItemsBoardLayerDataSource() = default;
    virtual bool fallingItemsBoardShouldDropItem(int stripe, bool isStatic) = 0;
    /// In points for each 1/60 s.
    virtual float fallingItemsBoardGetItemFallingSpeed(int stripe, bool isStatic) = 0;
    /// Of the final item, above the board's bottom.
    virtual float fallingItemsBoardGetItemLandingHeight(int stripe) = 0;
};

class FallingItemsBoardLayerDelegate {
public:
    virtual ~FallingItemsBoardLayerDelegate() = default;
    /// Puts into the item what is to be seen.
    virtual void fallingItemsBoardItemStartedFalling(int stripe, engine::Node* item, float duration, bool isStatic) = 0;
    virtual void fallingItemsBoardStaticItemFellDown(int stripe, engine::Node* item) = 0;
    /// Called where no stripe has dropped one, too.
    virtual void fallingItemsBoardAllStaticItemsFellDown(FallingItemsBoardLayer* board) = 0;
};

/// Stands where other games have reels: items fall down its stripes until the result is known, and then a final one
/// on each stripe, which stays. What they look like is the delegate's.
class FallingItemsBoardLayer : public BaseLayer, public FallingItemStripeLayerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(FallingItemsBoardLayer)
    using BaseLayer::init;
    virtual bool init(int count);

    /// Clears the board, and drops an item on each stripe at once and then every `interval` seconds.
    virtual void startDropping(float interval);
    /// The next items are the final ones. False while the board isn't on the screen.
    virtual bool stopDropping();
    /// Nothing falls any more, and the board is empty.
    void clear();
    /// New final items, in place of those on their stripes.
    virtual void dropOnce();
    /// The final item of each stripe; null where none lies.
    std::vector<engine::Node*> getStaticItems() const;

    FallingItemsBoardLayerDataSource* getDataSource() const { return dataSource.getInterface(); }
    virtual void setDataSource(FallingItemsBoardLayerDataSource* source) { dataSource = source; }
    FallingItemsBoardLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(FallingItemsBoardLayerDelegate* newDelegate) { delegate = newDelegate; }
    /// Null while the board isn't on the screen.
    PLAIN_OBJECT(engine::Array, StripeLayers)

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void itemStartedFalling(FallingItemStripeLayer* stripe, engine::Node* item, float duration, bool isStatic) override;
    void staticItemFellDown(FallingItemStripeLayer* stripe, engine::Node* item) override;

private:
    std::vector<FallingItemStripeLayer*> getStripes() const;
    int indexOf(const FallingItemStripeLayer* stripe) const;
    void timeToDropItems(float);
    void dropItem(int stripe, FallingItemStripeLayer* layer);
    void tellWhenAllFellDown();

    int stripeCount = 0;
    int pendingStaticItems = 0;
    bool stopping = false;
    WeakInterface<FallingItemsBoardLayerDataSource> dataSource;
    WeakInterface<FallingItemsBoardLayerDelegate> delegate;
};
