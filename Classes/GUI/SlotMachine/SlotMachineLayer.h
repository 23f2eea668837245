#pragma once

#include <vector>

#include "Classes/GUI/SlotMachine/SlotMachineDataSource.h"
#include "Classes/GUI/SlotMachine/SlotMachineReelLayer.h"

/// A row of reels. It knows neither symbols nor results: its data source fills the cells, and its delegate hears of
/// every stage of a spin.
class SlotMachineLayer : public BaseLayer,
                         public virtual SlotMachineReelDataSource,
                         public virtual SlotMachineReelDelegate {
public:
    virtual SlotMachineDataSource* getDataSource() const = 0;
    virtual SlotMachineDelegate* getDelegate() const = 0;

    virtual void run() = 0;
    /// Stops the reels on the result; once more in the same spin, to hurry.
    virtual void brake() = 0;
    /// Lets the cells above removed ones fall.
    virtual void collapse() = 0;
    /// The same with new symbols from above.
    virtual void refill() = 0;
    virtual bool isSpinning() const = 0;

    /// Shows the result, or initial symbols, without a spin.
    void reloadReels(bool final);
    void setReelVisible(bool visible, int reel);
    bool isReelVisible(int reel) const;
    /// The cell that stands for a row; null when there is none.
    engine::Node* getContainerNode(int reel, int row) const;
    void removeContainerNode(int reel, int row);

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    /// Places the reels.
    void updateGUI() override;
    void deleteGUI() override;

    int slotMachineReelGetNumberOfVisibleItems(SlotMachineReelLayer* reel) override;
    void slotMachineReelPrepareInitialContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row) override;
    void slotMachineReelPrepareFinalContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row) override;
    void slotMachineReelPrepareInterimContainerNode(SlotMachineReelLayer* reel, engine::Node* node) override;
    void slotMachineReelPrepareRefillContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row) override;

protected:
    /// Subclasses set their data source and delegate first.
    bool init(int count);

    virtual SlotMachineReelLayer* createReel() = 0;
    /// Where a reel stands when the data source doesn't say.
    virtual engine::Rect constructReelRect(int reel) const;

    /// Calls the delegate, if there is one: `tell(&SlotMachineDelegate::slotMachineReelStopped, reel)`.
    template <class... Arguments>
    void tell(void (SlotMachineDelegate::*event)(SlotMachineLayer*, Arguments...), Arguments... arguments) {
        if (SlotMachineDelegate* delegate = getDelegate())
            (delegate->*event)(this, arguments...);
    }

    int getReelsCount() const { return reelsCount; }
    /// Null, and a failed assertion, when there is no such reel.
    SlotMachineReelLayer* getReel(int reel) const;
    int indexOf(const SlotMachineReelLayer* reel) const;
    const std::vector<StrongPointer<SlotMachineReelLayer>>& getReels() const { return reels; }

private:
    using BaseLayer::init;

    int reelsCount = 0;
    std::vector<StrongPointer<SlotMachineReelLayer>> reels;
};
