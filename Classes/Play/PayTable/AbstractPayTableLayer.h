/*
 * Holds the state and the hooks of a paged pay table. Subclasses give the number of pages that
 * turn, fill them and switch the paging buttons, while this class is both the data source and the
 * delegate of the table view. Page numbers here count the turned pages only, from 0, so a subclass
 * adds its fixed pages when it looks into its layout.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Play/PayTable/PayTableDelegate.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/TableView.h"

class StringsCountValueModel;

/// Explains on some pages what each symbol of a game pays and how its features work. Pages are turned with buttons or a
/// finger, before what stands still on all of them.
class AbstractPayTableLayer : public BaseLayer, public engine::TableViewDelegate, public engine::TableViewDataSource {
public:
    ~AbstractPayTableLayer() override;
    using BaseLayer::init;
    // Has to run before the GUI is created, since that reads the configuration and the values. The
    // data may be null; the values are then created but not loaded.
    virtual bool init(QuellarGameConfiguration* configuration, GameplayData* data);

    virtual PayTableDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(PayTableDelegate* newDelegate) { delegate = newDelegate; }
    QuellarGameConfiguration* getConfiguration() const { return configuration; }
    GameplayData* getGameplayData() const { return gameplayData; }
    int getCurrentPage() const { return currentPage; }

    virtual void actionBack(engine::Object* sender);
    virtual void actionPageNext(engine::Object* sender);
    virtual void actionPagePrev(engine::Object* sender);

    engine::Array* getAtlasDescriptorTags() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void setVisible(bool visible) override;

    // Each cell is as large as the layer, so one page fills the view at a time.
    engine::Size cellSizeForTable(engine::TableView*) override { return getContentSize(); }
    int numberOfCellsInTableView(engine::TableView*) override { return getTurnedPagesNumber(); }
    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int index) override;
    void scrollViewDidPage(engine::ScrollView* view, int row, int column) override;

protected:
    AbstractPayTableLayer();
    const StringsCountValueModel* getValues() const { return values; }
    void createTable(int touchPriority, int zOrder);
    /// Without those that stand still.
    virtual int getTurnedPagesNumber() const = 0;
    // Gets an empty layer that already has the content size and the index as its tag, but isn't in
    // a cell yet.
    virtual void fillPage(int index, engine::Layer* page) = 0;
    /// Whether a page is filled anew each time that it comes.
    virtual bool refillsPages() const { return false; }
    /// It comes into view.
    virtual void pageIsServed(engine::Layer* /*page*/) {}
    // Is also called when the layout has no such buttons, so it must bear their absence.
    virtual void updatePagingButtons(bool hasPrevious, bool hasNext) = 0;
    void updatePaging();
    void closeTable();

private:
    void turnTo(int page);

    PendingMessagesLocker messagesLocker{true, true};
    WeakInterface<PayTableDelegate> delegate;
    StrongPointer<QuellarGameConfiguration> configuration;
    StrongPointer<GameplayData> gameplayData;
    StrongPointer<StringsCountValueModel> values;
    // Null before createTable and after closeTable.
    WeakPointer<engine::TableView> table;
    // Follows the table's reports, not the button presses, so it stays the old page until the
    // scroll is reported.
    int currentPage = 0;
};
