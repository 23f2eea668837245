#pragma once

#include <optional>
#include <vector>

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Pointers.h"

class CheckboxWrapper;
namespace engine {
class SpriteMenuItem;
}

using IntValueChangedCallback = AbstractVoidDelegate1<int>;
using IntConversionFunc = AbstractDelegate1<int, int>;

/// Makes a choice of one out of several menu items; the chosen one shows its selected picture.
class DebugPanelSinglePicker : public engine::Object {
public:
    /// The callback gets the index of each pick. The validator gets it before, and allows it with anything but 0.
    static DebugPanelSinglePicker* create(int itemsCount, IntValueChangedCallback* onValueChanged,
                                          IntConversionFunc* pickValidator);
    ~DebugPanelSinglePicker() override;

    /// Takes the place of the item's user object.
    void setMenuItem(engine::SpriteMenuItem* menuItem, int index);
    /// Tells the callback also when that item is the current one.
    void switchToItem(int index);

    int getCurrentItemIndex() const { return currentItemIndex; }
    int getItemsCount() const { return static_cast<int>(items.size()); }
    void setPickValidator(IntConversionFunc* validator);
    bool hasPickValidator() const { return pickValidator; }

    void checkboxChangedState(engine::Object* wrapper);

private:
    bool isAllowed(int index) const;
    std::optional<int> findItem(const engine::Object* wrapper) const;
    void pick(int index);
    void showCurrentItem();

    std::vector<WeakPointer<CheckboxWrapper>> items;
    StrongPointer<IntValueChangedCallback> onValueChanged;
    StrongPointer<IntConversionFunc> pickValidator;
    bool updating = false;  // the changes of the items are the picker's own
    int currentItemIndex = 0;
};
