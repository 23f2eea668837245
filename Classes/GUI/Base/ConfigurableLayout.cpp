/*
 * Turns a section of the configuration, or a game's own configuration, into a root node that is
 * laid out and fitted to the screen. setSource() has to come before anything that reads the
 * configuration, because GUIConfigurable keeps the first result of lazyConfiguration(). After that
 * createRootNode() puts the node into the layer, layOut() fills and places it, and
 * runSubNodeTimelines() animates nodes inside it. The layer owns the root node as its child; here
 * it is only a weak pointer, which the later steps check for null.
 */
#include "Classes/GUI/Base/ConfigurableLayout.h"

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Node.h"

using engine::Array;
using engine::Node;
using engine::String;

ConfigurableLayout::ConfigurableLayout() = default;
ConfigurableLayout::~ConfigurableLayout() = default;

void ConfigurableLayout::setSource(Array* path, QuellarGameConfiguration* game) {
    gameConfiguration = game;
    // Without a path the section is the virtual root alone, so sectionPath is set even when a
    // game's configuration is the source.
    sectionPath = path ? path : Array::create({String::create(std::string(BaseConfiguration::virtualRoot))});
}

Array* ConfigurableLayout::getSectionPath() const {
    return sectionPath;
}

AppConfiguration* ConfigurableLayout::lazyConfiguration() const {
    // A game's configuration wins; the section path isn't looked at then.
    if (gameConfiguration)
        return AppConfiguration::create(gameConfiguration);
    auto* whole = GUIConfigurable::lazyConfiguration();
    if (auto* section = whole->getSubConfiguration(sectionPath))
        return section;
    engine::log("The GUI configuration has no section %s", StringUtils::joinString(sectionPath, "/")->getCString());
    return AppConfiguration::create(whole, Array::create());
}

String* ConfigurableLayout::getInterfaceFileName() const {
    return getConfiguration()->findString("InterfaceFileName");
}

String* ConfigurableLayout::getAdjustmentTimelineDescription() const {
    return getConfiguration()->findString("AdjustmentTimelineDescription");
}

Array* ConfigurableLayout::copyAtlasDescriptorTags() const {
    auto* tags = Array::create();
    if (const auto* configured = getConfiguration()->findArray("AtlasDescriptorTags"))
        tags->addObjectsFromArray(configured);
    return debug_logTags(tags, "getAtlasDescriptorTags", __FILE__);
}

void ConfigurableLayout::createRootNode(Node* layer) {
    rootNode = Node::create();
    layer->addChild(rootNode);
}

void ConfigurableLayout::layOut(Node* layer, engine::Point anchor, Fitting fitting) {
    auto* provider = InterfaceProviderFactory::create(getInterfaceFileName());
    // Leaves before the layer gets a size, so a layer without a layout keeps the size it had.
    if (!provider || !rootNode)
        return;
    layer->setContentSize(provider->getLayoutSize());
    rootNode->setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(rootNode, 1, InterfaceProviderLayoutHorizontalAlignment::Center);

    const String* adjustment = getAdjustmentTimelineDescription();
    const bool hasTimeline = !StringUtils::isStringEmpty(adjustment);
    if (hasTimeline)
        CCBUtils::adjustToAspectRatio(rootNode, adjustment, false, false);
    // Fitting::WithTimeline ends here for a layout without a timeline: the root node stays as
    // layoutAsSinglePage() left it. With a timeline, or with Fitting::Always, the fit to the
    // screen's height and the centring follow.
    if (!hasTimeline && fitting == Fitting::WithTimeline)
        return;
    NodeUtils::adjustNodeToScreenHeight(rootNode);
    constexpr int json = 0;
    if (provider->getType() == json)
        rootNode->setAnchorPoint(0, 0);  // its items lie around the origin
    // In the middle of the screen, wherever the layer's own anchor puts it.
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    // Converts the screen's middle to the layer's coordinates. With a window 1000 wide, a layer
    // 800 wide and an anchor x of 0.5, the layer's left edge lies at 100 and the node goes to 500
    // + (800 - 1000) * 0.5 = 400, which is 500 on the screen.
    const engine::Size size = layer->getContentSize();
    rootNode->setPosition(window.width / 2 + (size.width - window.width) * anchor.x,
                          window.height / 2 + (size.height - window.height) * anchor.y);
}

void ConfigurableLayout::applySubNodeAnimations(const char* key,
                                                const std::function<void(Node*, const String*)>& run) const {
    const auto* entries = getConfiguration()->findDictionary(key);
    if (!entries || !rootNode)
        return;
    for (const auto& entry : *entries) {
        const auto* text = engine::cast<String>(entry.value);
        const auto* path = StringUtils::stringToTagPath(String::create(entry.key));
        // An entry whose value isn't a string, or whose path leads to no node, is skipped, and the
        // others still run.
        if (auto* node = text ? NodeUtils::getChildByTagPath(rootNode, path) : nullptr)
            run(node, text);
    }
}

void ConfigurableLayout::runSubNodeTimelines() const {
    applySubNodeAnimations("AnimatedSubNodes",
                           [](Node* node, const String* timeline) { CCBUtils::runTimeline(node, timeline, false); });
}
