#pragma once

#include <vector>

#include "Classes/DeveloperTools/Unreleased/BaseDebugPanelPageDriver.h"

class CheckboxWrapper;
namespace engine {
class SpriteMenuItem;
}

/// The base of pages that list what the registry had when the panel was opened: each row has a text and a check box.
class DebugCheckboxTableDriver : public BaseDebugPanelPageDriver {
public:
    ~DebugCheckboxTableDriver() override;

    int numberOfCellsInTableView(engine::TableView*) override { return static_cast<int>(checkboxes.size()); }
    engine::Size cellSizeForTable(engine::TableView*) override { return sampleCell->getContentSize(); }
    void checkboxClicked(engine::Object* wrapper);

protected:
    /// False without one of the nodes.
    bool list(engine::Node* container, engine::Node* newSampleCell, engine::Array* newEntries);
    engine::Node* getSampleCell() const { return sampleCell; }
    template <class T>
    T* getEntry(int row) const {
        return entries->at<T>(static_cast<std::size_t>(row));
    }
    /// Only presses are heard of, no changes by setShown().
    void addCheckbox(int row, engine::SpriteMenuItem* item, bool checked);
    void setShown(CheckboxWrapper* checkbox, bool checked);

    /// May close the panel.
    virtual void rowClicked(int row, CheckboxWrapper* checkbox) = 0;

private:
    StrongPointer<engine::Node> sampleCell;
    StrongPointer<engine::Array> entries;
    std::vector<WeakPointer<CheckboxWrapper>> checkboxes;
};
