/*
 * Builds a popup from a section of a game's configuration. init() picks the section and refuses to
 * go on without a layout file; createGUI() then lets an interface provider fill a content layer,
 * localizes and shifts it, and connects the close button. Nodes with animation managers are
 * gathered on the way if the section wants it, and their timelines start over once the popup has
 * finished appearing.
 */
#include "Classes/GUI/Popups/GameLayoutPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/Label.h"

using engine::AnimationManager;
using engine::Node;
using engine::String;

GameLayoutPopupLayer::GameLayoutPopupLayer() = default;
GameLayoutPopupLayer::~GameLayoutPopupLayer() = default;

bool GameLayoutPopupLayer::init(QuellarGameConfiguration* game, const char* section, float tabletScale) {
    if (!game)
        return false;
    configuration = game;
    // Has to be set before the check below, because getInterfaceFileName() reads from it.
    settings = getSettings(section);
    scaleOnTablets = tabletScale;
    // Without a layout nobody could close it.
    return !StringUtils::isStringEmpty(getInterfaceFileName()) && BasePopupLayer::init();
}

QuellarGameConfiguration* GameLayoutPopupLayer::getSettings(const char* section) const {
    return configuration->getSubConfiguration("Game", "Popup", section);
}

String* GameLayoutPopupLayer::getInterfaceFileName() const {
    // The default is an empty string instead of null, which init() takes as having no layout.
    return settings->getString(String::create(), "InterfaceFileName");
}

String* GameLayoutPopupLayer::getInterfaceType() const {
    return settings->getString(String::create("ccb"), "InterfaceType");
}

engine::Array* GameLayoutPopupLayer::getAtlasDescriptorTags() const {
    return settings->getJoinedArray(nullptr, "AtlasDescriptorTags");
}

AbstractInterfaceProvider* GameLayoutPopupLayer::createInterfaceProvider() const {
    return InterfaceProviderFactory::create(getInterfaceFileName(), getInterfaceType());
}

// ---- The GUI

void GameLayoutPopupLayer::createGUI() {
    const bool isTablet = locator()->getDeviceTypeRulePolicy()->isTablet();
    // The two factors multiply. With a tablet scale of 0.8 and an additional scale of 1.5 the
    // layout gets 1.2 on tablets and 1.5 elsewhere, where the tablet scale doesn't count.
    const float scale = (isTablet ? scaleOnTablets : 1) * settings->getFloat(1, "AdditionalScaleMulltiplier");
    auto* content = engine::Layer::create();
    content->setContentSize(getContentSize());
    addChild(content);
    // Set before the layout is filled, since findNode() searches from this node. The pointer is
    // weak; the layer is owned as a child of the popup.
    contentNode = content;
    // Without a provider the content stays empty, but the steps after it still run.
    if (auto* provider = createInterfaceProvider()) {
        provider->layoutAsSinglePage(content, scale, InterfaceProviderLayoutHorizontalAlignment::Center);
        CCBUtils::runTimeline(content, String::create("Default Timeline"), false);
    }
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(content, true, false, false);
    // Added to the position that the layer has after the layout, so the section gives a shift and
    // not a place.
    content->setPosition(content->getPosition() + settings->getPoint({}, "AdditionalContentPosition"));

    // The button is optional: without a tag path, or with a node that isn't a menu item, nothing
    // is connected.
    if (auto* button = engine::cast<engine::MenuItem>(findNode(settings, "CloseButtonTagPath")))
        button->setTarget(this, &GameLayoutPopupLayer::actionClose);
    // Gathered only on request; otherwise the list stays empty and popupPresentationFinished() has
    // nothing to restart.
    if (settings->getBool(false, "ShouldAnimateBackground"))
        NodeUtils::foreachRecursively(content, [this](Node* node) {
            if (engine::cast<AnimationManager>(node->getUserObject()))
                animatedNodes.emplace_back(node);
            return true;
        });
}

void GameLayoutPopupLayer::popupPresentationFinished() {
    BasePopupLayer::popupPresentationFinished();
    // The nodes are held weakly and may have gone since createGUI(), so both the node and its
    // manager are checked again.
    for (const auto& node : animatedNodes)
        if (auto* manager = node ? engine::cast<AnimationManager>(node->getUserObject()) : nullptr)
            manager->runAutoPlay();
}

Node* GameLayoutPopupLayer::findNode(const QuellarGameConfiguration* section, const char* key) const {
    // A key that the section lacks gives a null path, and the search is skipped.
    const auto* path = section->getTagPath(nullptr, key);
    return path ? NodeUtils::getChildByTagPath(getContentNode(), path) : nullptr;
}

engine::LabelProtocol* GameLayoutPopupLayer::findLabel(const char* key, bool isBitmapFont) const {
    auto* node = findNode(settings, key);
    // The cast has to name the concrete label class, because a plain node doesn't convert to the
    // label interface.
    if (isBitmapFont)
        return engine::cast<engine::BitmapFontLabel>(node);
    return engine::cast<engine::Label>(node);
}

SoundID GameLayoutPopupLayer::playSound(const String* name, float delay) const {
    // The name is tested first, as the file check dereferences it. The caller gets a default
    // SoundID when nothing is played.
    if (StringUtils::isStringEmpty(name) || !engine::FileUtils::sharedFileUtils()->isFileExist(name->getText()))
        return {};
    return locator()->getAudioEngine()->playSoundEffectGroup(name->getCString(), 1, 1, false, delay);
}
