/*
 * Checks a single checkbox and a picker that keeps one of several items chosen. Choice listens to
 * both and writes what it hears into one string, so that missing, repeated and unwanted calls all
 * show up in a comparison. The checked state is read from the items' images and not from the
 * wrappers.
 */
#include "Classes/DeveloperTools/DebugPanelSinglePicker.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

/// Refuses one item, and notes the others.
struct Choice : Object {
    void hear(int index) { picked += std::to_string(index); }
    // With refused at -1 no index matches, so every item is accepted.
    int validate(int index) { return index != refused; }
    void changed(Object* wrapper) { picked += dynamic_cast<CheckboxWrapper*>(wrapper)->isChecked() ? "+" : "-"; }

    std::string picked;
    int refused = -1;
};

struct Checkboxes : GUIStage {
    /// Twice as large while it is checked.
    SpriteMenuItem* item() const {
        auto* selected = Sprite::create();
        selected->setScale(2);
        auto* made = SpriteMenuItem::create(Sprite::create(), selected);
        scene->addChild(made);
        return made;
    }
    // Works because item() scales the selected sprite alone.
    static bool looksChecked(const SpriteMenuItem* item) { return item->getNormalImage()->getScale() == 2; }

    StrongPointer<Choice> choice = autoreleased(new Choice);
};

}  // namespace

TEST_F(Checkboxes, tellEachChange) {
    auto* button = item();
    const StrongPointer<CheckboxWrapper> box = CheckboxWrapper::create(button, false, choice, &Choice::changed);
    // Just the two presses of the button are told. Setting the state it already has, and a click
    // that comes from another item, add nothing to "+-".
    button->activate();
    EXPECT_TRUE(looksChecked(button));
    box->setChecked(true);
    box->menuItemClicked(item());
    button->activate();
    EXPECT_FALSE(looksChecked(button));
    EXPECT_EQ(choice->picked, "+-");
    EXPECT_FALSE(CheckboxWrapper::create(nullptr, false));
}

TEST_F(Checkboxes, leaveOneChoiceAmongThePickersItems) {
    const StrongPointer<DebugPanelSinglePicker> picker =
        DebugPanelSinglePicker::create(4, DELEGATE(choice.getObject(), hear), DELEGATE(choice.getObject(), validate));
    std::vector<SpriteMenuItem*> items{item(), item(), item(), item()};
    for (int index = 0; index < 4; ++index)
        picker->setMenuItem(items[index], index);
    // The fourth item leaves the scene while the picker still counts four. Its pointer is dropped
    // first, and the checks below look at the three others.
    items.pop_back();
    scene->removeChild(scene->getChildren()->at<Node>(3));
    choice->refused = 2;
    // The steps build on each other, so their order matters. Pressing the current item tells
    // nothing, while switching to it from code tells its index again.
    struct {
        const char* what;
        std::function<void()> act;
        int current;
        const char* told;
    } steps[] = {
        {"bound", [] {}, 0, ""},
        {"another one pressed", [&] { items[1]->activate(); }, 1, "1"},
        {"the same one pressed", [&] { items[1]->activate(); }, 1, ""},
        {"switched to the same one", [&] { picker->switchToItem(1); }, 1, "1"},
        {"refused", [&] { items[2]->activate(); }, 1, ""},
        {"refused to code", [&] { picker->switchToItem(2); }, 1, ""},
        {"beyond the last", [&] { picker->switchToItem(4); }, 1, ""},
        {"back", [&] { picker->switchToItem(0); }, 0, "0"},
        {"nobody to ask",
         [&] {
             // Once the listener is gone, item 1 can't be chosen any more, although it was
             // accepted before.
             choice = nullptr;
             step();
             items[1]->activate();
         },
         0, nullptr},
    };
    for (const auto& one : steps) {
        one.act();
        EXPECT_EQ(picker->getCurrentItemIndex(), one.current) << one.what;
        for (int index = 0; index < 3; ++index)
            EXPECT_EQ(looksChecked(items[index]), index == one.current) << one.what << ": " << index;
        // Empties the notes, so that each step is compared alone. The last step has no text,
        // because choice is null by then.
        if (one.told)
            EXPECT_EQ(std::exchange(choice->picked, {}), one.told) << one.what;
    }
}
