/*
 * Builds the developers' panel from its layout and switches between its pages. createGUI lays out
 * the children, takes the touches, makes the picker that joins the menu's buttons to the pages,
 * creates the page drivers, and then selects the page to begin with. From there on the picker's
 * delegate, switchToPage, shows one page, hides the others and stores the choice in the session's
 * data, where the next createGUI reads it. Child 0 of the layer is shared by the pages, so page
 * numbers and child indexes differ by one.
 */
#include "Classes/DeveloperTools/Unreleased/DebugPanelLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DebugPanelSinglePicker.h"
#include "Classes/DeveloperTools/Unreleased/DebugActionsTableDriver.h"
#include "Classes/DeveloperTools/Unreleased/DebugInfoTableDriver.h"
#include "Classes/DeveloperTools/Unreleased/GameCheatsTablesDriver.h"
#include "Classes/DeveloperTools/Unreleased/GlobalFlagsTableDriver.h"
#include "Classes/DeveloperTools/Unreleased/LocalFlagsTableDriver.h"
#include "Classes/DeveloperTools/Unreleased/RawCheatInputDriver.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Sound/AudioEngine.h"

using engine::Node;

DebugPanelLayer::DebugPanelLayer() = default;
DebugPanelLayer::~DebugPanelLayer() = default;

engine::Array* DebugPanelLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({engine::String::create("common_debug")});
}

AppConfiguration* DebugPanelLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Debug");
}

engine::String* DebugPanelLayer::getInterfaceFileName() const {
    return getConfiguration()->getString("InterfaceFileName");
}

Node* DebugPanelLayer::getPage(int page) const {
    // Page -1 is child 0, the common part, and GameCheats, 2, is child 3. Past the last child the
    // answer is null, which ends the loop in switchToPage.
    return getChildren()->at<Node>(static_cast<std::size_t>(page + 1));
}

void DebugPanelLayer::createGUI() {
    const int lastPage = locator()->getCurrentSessionDataService()->getLastOpenedDebugPanelPage();
    // The node getters look among the children that this adds, so it has to run before takeTouches
    // and the rest.
    if (auto* provider = InterfaceProviderFactory::create(getInterfaceFileName()))
        provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    takeTouches();
    const int firstPage = createPagePicker(lastPage);
    createPageDrivers();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    // Comes last because switchToPage, the picker's delegate, needs rawCheatInputDriver when the
    // remembered page is RawCheatInput.
    pagePicker->switchToItem(firstPage);
}

void DebugPanelLayer::takeTouches() {
    // The menus stand 1000 below the layer so that their buttons get a touch first; ccTouchBegan
    // takes whatever comes to the layer.
    constexpr int touchPriority = -10000, menuTouchPriority = -11000;
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchEnabled(true);
    setTouchPriority(touchPriority);
    if (auto* button = getCloseButton()) {
        button->setTarget(this, &DebugPanelLayer::close);
        if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
            menu->setTouchPriority(menuTouchPriority);
    }
    if (getPageMenu())
        getPageMenu()->setTouchPriority(menuTouchPriority);
}

int DebugPanelLayer::createPagePicker(int lastPage) {
    const auto* buttons = getPageMenu() ? getPageMenu()->getChildren() : nullptr;
    // Without a menu the picker has one item and no button, and the loop below is skipped.
    const int count = buttons ? static_cast<int>(buttons->count()) : 1;
    pagePicker = DebugPanelSinglePicker::create(count, DELEGATE(this, switchToPage), nullptr);
    for (int page = 0; buttons && page < count; ++page) {
        auto* button = buttons->at<engine::SpriteMenuItem>(static_cast<std::size_t>(page));
        if (!button)
            break;
        pagePicker->setMenuItem(button, page);
        if (page == GameCheats && !BaseDebugPanelPageDriver::debugController()->getCheatsFormat()) {
            button->setEnabled(false);
            // A remembered page 2 becomes 0 here, since the panel would otherwise open on a page
            // whose button is disabled; another remembered page is kept.
            lastPage = lastPage == GameCheats ? GlobalFlags : lastPage;
        }
    }
    return lastPage;
}

void DebugPanelLayer::createPageDrivers() {
    globalFlagsDriver = GlobalFlagsTableDriver::create(getGlobalFlagsContainerNode(), getGlobalFlagsSampleCell());
    localFlagsDriver = LocalFlagsTableDriver::create(getLocalFlagsContainerNode(), getLocalFlagsReadWriteCell(),
                                                     getLocalFlagsReadOnlyCell());
    // Its init also refuses without a cheats format, the condition under which createPagePicker
    // disables the button.
    gameCheatsDriver =
        GameCheatsTablesDriver::create(getCheatCodeScrollerNode(), getCheatPickerCell(), getSavedCheatsScrollerNode(),
                                       getSavedCheatCell(), getCheatCodeLabel(), getApplyCheatButton());
    debugInfoDriver =
        DebugInfoTableDriver::create(getDebugInfoContainerNode(), getDebugInfoKeyCell(), getDebugInfoKeyLabel(),
                                     getDebugInfoValueLabel(), getDebugInfoOwnerLabel(), getDebugInfoEmailButton());
    debugActionsDriver = DebugActionsTableDriver::create(getDebugActionsContainerNode(), getDebugActionsSampleCell());
    rawCheatInputDriver = RawCheatInputDriver::create(
        getRawCheatLabel(), getNoRawCheatLabel(), getEditRawCheatButton(), getApplyRawCheatButton(),
        getSaveRawCheatButton(), getEditCheatNameButton(), getCheatNameLabel(), getNoCheatNameLabel(),
        getSavedCheatsContainerNode(), getSavedRawCheatCell());
}

void DebugPanelLayer::switchToPage(int page) {
    locator()->getCurrentSessionDataService()->setLastOpenedDebugPanelPage(page);
    // The layout decides how many pages there are, and starting at 0 leaves the common child
    // untouched.
    for (int other = 0; auto* node = getPage(other); ++other) {
        node->setScaleY(other == page ? 1 : -1);
        node->setVisible(other == page);
    }
    // The active cheat can change while another page is open, for instance through the apply
    // button of the GameCheats page.
    if (page == RawCheatInput && rawCheatInputDriver)
        rawCheatInputDriver->refreshActiveCheat();
    playButtonClickSound();
}

void DebugPanelLayer::close(engine::Object*) {
    BaseDebugPanelPageDriver::debugController()->hideDebugPanel();
}

void DebugPanelLayer::playButtonClickSound() {
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
}
