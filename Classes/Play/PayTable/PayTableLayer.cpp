/*
 * Builds a pay table from the pages of an interface provider, and chooses which kind of pay table
 * a game gets. createGUI lays page 0 at the bottom, the turned pages in the middle and page 1 on
 * top, then finds the buttons on that top page by configured tag paths. Each page is laid out,
 * localized and then has its variables replaced. Timelines of fixed pages start on entering, those
 * of turned pages when they are served, each by its own setting.
 */
#include "Classes/Play/PayTable/PayTableLayer.h"

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/Play/PayTable/JibPayTableLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Text/LabelProtocol.h"

using engine::Layer;
using engine::MenuItem;
using engine::Node;

namespace {

// A lower number hears a touch first: the buttons, then the pages, then the layer behind them.
constexpr int layerPriority = -500, tablePriority = -501, buttonsPriority = -502;

}  // namespace

// The type must match exactly. A missing or unknown one gives null, so the caller has to check the
// result.
AbstractPayTableLayer* PayTableLayerFactory::create(GameZone* zone, QuellarGameConfiguration* configuration,
                                                    GameplayData* data) {
    const std::string_view type = configuration->getCString("", "PayTable", "InterfaceType");
    if (type == "ccb")
        return PayTableLayer::create(configuration, data);
    return type == "json" ? JibPayTableLayer::create(zone, configuration, data) : nullptr;
}

// ---- The GUI

void PayTableLayer::createGUI() {
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchPriority(layerPriority);
    setTouchEnabled(true);
    interfaceProvider =
        InterfaceProviderFactory::create(getConfiguration()->getString(nullptr, "PayTable", "InterfaceFileName"),
                                         getConfiguration()->getString(nullptr, "PayTable", "InterfaceType"));
    // Without a provider there are no pages and no table, and getTurnedPagesNumber answers 0.
    if (!interfaceProvider)
        return;
    background = createFixedPage(0, 0);
    // Must exist before the buttons are sought, because findNode looks only there.
    foreground = createFixedPage(1, 2);
    createTable(tablePriority, 1);
    const std::pair<const char*, engine::ObjectSelector> buttons[] = {
        {"PreviousPageButtonTagPath", &AbstractPayTableLayer::actionPagePrev},
        {"NextPageButtonTagPath", &AbstractPayTableLayer::actionPageNext},
        {"BackButtonTagPath", &AbstractPayTableLayer::actionBack}};
    for (const auto& [key, action] : buttons) {
        auto* button = engine::cast<MenuItem>(findNode(key));
        // A layout may lack a button or its path; the others are still connected.
        if (!button)
            continue;
        button->setTarget(this, action);
        if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
            menu->setTouchPriority(buttonsPriority);  // above the pages
    }
}

void PayTableLayer::updateGUI() {
    // createGUI leaves the buttons as the layout has them, so their first state is set here.
    updatePaging();
    NodeUtils::adjustChildLabelVisualQuality(this, true, false, false);
}

void PayTableLayer::deleteGUI() {
    // Removes the table and clears its pointer while the provider can still answer for the pages;
    // the provider goes last.
    closeTable();
    removeAllChildren();
    interfaceProvider = nullptr;
}

Layer* PayTableLayer::createFixedPage(int index, int zOrder) {
    auto* layer = Layer::create();
    layer->setContentSize(getContentSize());
    fill(index, layer);
    addChild(layer, zOrder);
    return layer;
}

void PayTableLayer::fill(int page, Layer* layer) {
    // The order matters: localized strings can hold variables themselves, so they are put in
    // before replaceVars reads the labels.
    interfaceProvider->layoutPage(page, layer, 1);
    assignLocalizedStringsToChildLabels(layer);
    NodeUtils::foreachRecursively(layer, [this](Node* node) {
        // Labels are known by their interface, and nodes without it are passed over.
        if (auto* label = dynamic_cast<engine::LabelProtocol*>(node))
            label->setString(replaceVars(label->getString(), getValues()));
        return true;
    });
}

int PayTableLayer::getTurnedPagesNumber() const {
    // Of five pages three are turned, and turned page 0 is page 2 of the provider. Fewer than two
    // pages give 0, not a negative number.
    return interfaceProvider ? std::max(0, interfaceProvider->getPagesNumber() - fixedPages) : 0;
}

void PayTableLayer::pageIsServed(Layer* page) {
    // This runs for recycled pages too, so their timelines start again each time they are served.
    if (getConfiguration()->getBool(false, "PayTable", "ShouldAnimatePaytableForPages"))
        playTimelines(page);
}

void PayTableLayer::playTimelines(Node* root) {
    NodeUtils::foreachRecursively(root, [](Node* node) {
        if (auto* manager = engine::cast<engine::AnimationManager>(node->getUserObject()))
            manager->runAutoPlay();
        return true;
    });
}

void PayTableLayer::onEnter() {
    AbstractPayTableLayer::onEnter();
    if (!getConfiguration()->getBool(false, "PayTable", "ShouldAnimatePaytable"))
        return;
    for (auto* layer : {background.getObject(), foreground.getObject()})
        playTimelines(layer);
}

// Boosters' popups are locked as long as the pay table is visible. createTable also comes through
// here with the present state, so the lock can be acquired twice in a row.
void PayTableLayer::setVisible(bool visible) {
    AbstractPayTableLayer::setVisible(visible);
    if (visible)
        boostersLocker.acquireLock();
    else
        boostersLocker.releaseLock();
}

// ---- The buttons

Node* PayTableLayer::findNode(const char* key) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, "PayTable", key);
    return path && foreground ? NodeUtils::getChildByTagPath(foreground, path) : nullptr;
}

// The name is the stem of three keys: "NextPageButton" leads to "NextPageButtonTagPath",
// "NextPageButtonTextOnTagPath" and "NextPageButtonTextOffTagPath".
void PayTableLayer::updateButton(const std::string& name, bool enabled) {
    if (auto* button = engine::cast<MenuItem>(findNode((name + "TagPath").c_str())))
        button->setEnabled(enabled);
    auto* on = findNode((name + "TextOnTagPath").c_str());
    auto* off = findNode((name + "TextOffTagPath").c_str());
    // The texts are switched as a pair; if one is missing, the other stays as it is.
    if (!on || !off)
        return;
    on->setVisible(enabled);
    off->setVisible(!enabled);
}

void PayTableLayer::updatePagingButtons(bool hasPrevious, bool hasNext) {
    updateButton("PreviousPageButton", hasPrevious);
    updateButton("NextPageButton", hasNext);
}
