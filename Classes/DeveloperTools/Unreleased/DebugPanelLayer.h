/*
 * Declares the panel as a layer that finds its parts in the layout by page and name. The page
 * getters turn a Page into a child of the layer, the lazy getters look for nodes within those
 * pages, and createPageDrivers passes them to the drivers, which run the lists, labels and
 * buttons. The layer keeps the picker and the drivers, and takes the touches that reach it. The
 * nodes come with the layout in createGUI, so the getters are of use from then on.
 */
#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

// Declarations are enough for the strong pointers below, because the constructor and the
// destructor are defined in the .cpp, where the classes are complete.
class DebugActionsTableDriver;
class DebugInfoTableDriver;
class DebugPanelSinglePicker;
class GameCheatsTablesDriver;
class GlobalFlagsTableDriver;
class LocalFlagsTableDriver;
class RawCheatInputDriver;

/// The developers' panel, which lies above all screens: switches, cheats, commands and published texts, a page for each
/// of them. The layout's outermost children are what all pages have, and then the pages.
class DebugPanelLayer : public BaseLayer, public GUIConfigurable {
public:
    SIMPLE_CREATE(DebugPanelLayer)
    DebugPanelLayer();
    ~DebugPanelLayer() override;

    engine::Array* getAtlasDescriptorTags() const override;
    /// The panel's section.
    AppConfiguration* lazyConfiguration() const override;
    engine::String* getInterfaceFileName() const;
    void createGUI() override;
    /// All that its buttons and lists leave: nothing below the panel can be pressed.
    bool ccTouchBegan(engine::Touch*) override { return true; }

    /// The pages as the menu counts them.
    enum Page { GlobalFlags, LocalFlags, GameCheats, RawCheatInput, DebugActions, DebugInfo };
    // Expects a value of Page: a number beyond the layout's pages would hide them all, and it is
    // stored as the last page in either case.
    void switchToPage(int page);

    // Null where the layout has fewer children.
    engine::Node* getCommonPage() const { return getPage(-1); }
    // The enum has to match the order of the layout's children as well as that of the menu's
    // buttons: a page inserted in the middle shifts those after it.
    engine::Node* getGlobalFlagsPage() const { return getPage(GlobalFlags); }
    engine::Node* getLocalFlagsPage() const { return getPage(LocalFlags); }
    engine::Node* getGameCheatsPage() const { return getPage(GameCheats); }
    engine::Node* getRawCheatInputPage() const { return getPage(RawCheatInput); }
    engine::Node* getDebugActionsPage() const { return getPage(DebugActions); }
    engine::Node* getDebugInfoPage() const { return getPage(DebugInfo); }

    // The first name picks the page to search, so CommonPage stands for getCommonPage. A node that
    // moves to another page in the layout needs a change here too.
    LAZY_NODE_IN(CommonPage, engine::MenuItem, CloseButton)
    LAZY_NODE_IN(CommonPage, engine::Menu, PageMenu)
    LAZY_NODE_IN(GlobalFlagsPage, engine::Node, GlobalFlagsContainerNode)
    LAZY_NODE_IN(GlobalFlagsPage, engine::Node, GlobalFlagsSampleCell)
    LAZY_NODE_IN(LocalFlagsPage, engine::Node, LocalFlagsContainerNode)
    LAZY_NODE_IN(LocalFlagsPage, engine::Node, LocalFlagsReadWriteCell)
    LAZY_NODE_IN(LocalFlagsPage, engine::Node, LocalFlagsReadOnlyCell)
    LAZY_NODE_IN(GameCheatsPage, engine::Node, CheatCodeScrollerNode)
    LAZY_NODE_IN(GameCheatsPage, engine::Label, CheatCodeLabel)
    LAZY_NODE_IN(GameCheatsPage, engine::MenuItem, ApplyCheatButton)
    LAZY_NODE_IN(GameCheatsPage, engine::Node, CheatPickerCell)
    LAZY_NODE_IN(GameCheatsPage, engine::Node, SavedCheatsScrollerNode)
    LAZY_NODE_IN(GameCheatsPage, engine::Node, SavedCheatCell)
    LAZY_NODE_IN(DebugInfoPage, engine::Node, DebugInfoContainerNode)
    LAZY_NODE_IN(DebugInfoPage, engine::Node, DebugInfoKeyCell)
    LAZY_NODE_IN(DebugInfoPage, engine::Label, DebugInfoKeyLabel)
    LAZY_NODE_IN(DebugInfoPage, engine::Label, DebugInfoValueLabel)
    LAZY_NODE_IN(DebugInfoPage, engine::Label, DebugInfoOwnerLabel)
    LAZY_NODE_IN(DebugInfoPage, engine::MenuItem, DebugInfoEmailButton)
    LAZY_NODE_IN(DebugActionsPage, engine::Node, DebugActionsContainerNode)
    LAZY_NODE_IN(DebugActionsPage, engine::Node, DebugActionsSampleCell)
    LAZY_NODE_IN(RawCheatInputPage, engine::Label, RawCheatLabel)
    LAZY_NODE_IN(RawCheatInputPage, engine::Label, NoRawCheatLabel)
    LAZY_NODE_IN(RawCheatInputPage, engine::MenuItem, EditRawCheatButton)
    LAZY_NODE_IN(RawCheatInputPage, engine::MenuItem, ApplyRawCheatButton)
    LAZY_NODE_IN(RawCheatInputPage, engine::MenuItem, SaveRawCheatButton)
    LAZY_NODE_IN(RawCheatInputPage, engine::MenuItem, EditCheatNameButton)
    LAZY_NODE_IN(RawCheatInputPage, engine::Label, CheatNameLabel)
    LAZY_NODE_IN(RawCheatInputPage, engine::Label, NoCheatNameLabel)
    LAZY_NODE_IN(RawCheatInputPage, engine::Node, SavedCheatsContainerNode)
    LAZY_NODE_IN(RawCheatInputPage, engine::Node, SavedRawCheatCell)

private:
    // Counts from -1, the common child, and answers null past the last child.
    engine::Node* getPage(int page) const;
    void takeTouches();
    /// Answers the page to begin with.
    int createPagePicker(int lastPage);
    void createPageDrivers();
    void close(engine::Object* sender);
    static void playButtonClickSound();

    // Calls switchToPage as its delegate; it is made before the drivers, but selects its first
    // page after them.
    StrongPointer<DebugPanelSinglePicker> pagePicker;
    // The layer holds the drivers strongly, one for each page, so that they last while the panel's
    // lists and buttons use them.
    StrongPointer<GlobalFlagsTableDriver> globalFlagsDriver;
    StrongPointer<LocalFlagsTableDriver> localFlagsDriver;
    StrongPointer<GameCheatsTablesDriver> gameCheatsDriver;
    StrongPointer<DebugInfoTableDriver> debugInfoDriver;
    StrongPointer<DebugActionsTableDriver> debugActionsDriver;
    // The one driver that the layer calls after creation, in switchToPage, which checks it for
    // null first.
    StrongPointer<RawCheatInputDriver> rawCheatInputDriver;
};
