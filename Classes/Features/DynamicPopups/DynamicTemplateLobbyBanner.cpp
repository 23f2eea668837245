/*
 * Builds a lobby banner from a message's template, scales it into the space the layer is given and
 * keeps its gift state current. init retains the message's resource path as a search path, and the
 * destructor gives it back. createGUI parses the template into a DynamicTemplateLayer that has
 * this object as data source and delegate, so pictures, element texts and clicks come back here.
 * updateGUI then sizes, places and fills what was created. Without template data there is no
 * layer, and the steps that need one do nothing.
 */
#include "Classes/Features/DynamicPopups/DynamicTemplateLobbyBanner.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Base/Data.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

constexpr const char* defaultTimeline = "Default Timeline";
// Both gift nodes are looked up by these unique tags, so a template has to carry the same numbers
// for its gift to switch.
constexpr int waitingGiftTag = 21000;
constexpr int collectableGiftTag = 22000;

FilesManager* filesManager() {
    return locator()->getFilesManager();
}

}  // namespace

// A null message or a failed base init returns false before a path is retained, so the destructor
// then has nothing to release.
bool DynamicTemplateLobbyBanner::init(EventMessage* newMessage, DynamicTemplateLobbyBannerDelegate* newDelegate) {
    if (!newMessage || !BaseLayer::init())
        return false;
    message = newMessage;
    delegate = newDelegate;
    resourcesSearchPath = filesManager()->getDynamicPopupPath(message);
    if (resourcesSearchPath)
        engine::FileUtils::sharedFileUtils()->retainSearchPath(resourcesSearchPath->getText());
    return true;
}

// Releases exactly what init retained; resourcesSearchPath must therefore not change in between.
DynamicTemplateLobbyBanner::~DynamicTemplateLobbyBanner() {
    if (resourcesSearchPath)
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(resourcesSearchPath->getText());
}

Size DynamicTemplateLobbyBanner::getScaledSize() const {
    return lazyAssignmentFunc(scaledSize, this, &DynamicTemplateLobbyBanner::lazyScaledSize);
}

Size DynamicTemplateLobbyBanner::lazyScaledSize() const {
    return getConfiguration()->getSize({}, "Lobby", "Banner", "ScaledSize");
}

// ---- The GUI

void DynamicTemplateLobbyBanner::createGUI() {
    // A message that has already expired is not observed, so its gift is set by updateGUI alone.
    if (message->getSecondsLeftToExpiration() > 0)
        message->addObsever(this);
    const auto* path = filesManager()->getDynamicBannerTemplatePath(message);
    const auto* data = path ? filesManager()->getDataFromPath(path) : nullptr;
    if (!data)
        return;
    // The copy into a std::string guarantees the terminating zero that c_str() promises; it lives
    // only until the end of this statement.
    auto* popupTemplate = DynamicPopupTemplateParser::parse(std::string(data->getView()).c_str());
    setTemplateLayer(DynamicTemplateLayer::create(popupTemplate, this, this));
    if (getTemplateLayer())
        addChild(getTemplateLayer());
}

void DynamicTemplateLobbyBanner::updateGUI() {
    // This has to come before layoutGUI, which divides by the layer's content size and gives up
    // when it is zero.
    if (auto* layer = getTemplateLayer())
        layer->setContentSize(layer->getTemplateContentSize());
    layoutGUI();
    updateDynamicGift();
    if (getTemplateLayer()) {
        DynamicTemplateUtils::initTimer(getTemplateLayer(), message);
        DynamicTemplateUtils::initCampaignTimer(getTemplateLayer(), message);
    }
    updateBackground();
    CCBUtils::runRecursive(this, String::create(defaultTimeline));
}

void DynamicTemplateLobbyBanner::deleteGUI() {
    if (getTemplateLayer())
        getTemplateLayer()->removeFromParent();
    setTemplateLayer(nullptr);
    message->removeObsever(this);
}

// May run before createGUI: layoutGUI finds no layer then and returns.
void DynamicTemplateLobbyBanner::setContentSize(const Size& size) {
    BaseLayer::setContentSize(size);
    layoutGUI();
}

void DynamicTemplateLobbyBanner::layoutGUI() {
    auto* layer = getTemplateLayer();
    const Size own = layer ? layer->getContentSize() : Size();
    if (own.width <= 0 || own.height <= 0)
        return;
    const Size place = getContentSize();
    const Size wanted = getScaledSize();
    // The factor that turns the template's proportions into the wanted ones. For a template of 400
    // x 200, a wanted 300 x 100 and a place of 300 x 100, stretch is 3 * 0.5 = 1.5 and fitting is
    // min(0.75, 0.5) = 0.5. The other branch below then scales by 0.75 and 0.5, which shows 300 x
    // 100. A wanted side of zero gives 1, which also avoids a division by zero.
    const float stretch =
        wanted.width > 0 && wanted.height > 0 ? wanted.width / wanted.height * own.height / own.width : 1;
    const float fitting = std::min(place.width / own.width, place.height / own.height);
    if (layer->isBasedOnCCB()) {
        layer->setScale(fitting, place.height / own.height * stretch);
        // The first child's own scale is reset, so that it does not multiply with the layer's.
        if (auto* content = cast<Node>(layer->getChildren()->firstObject()))
            content->setScale(1);
    } else {
        layer->setScale(fitting * stretch, fitting);
    }
    const Size shown = layer->getSizeScaled();
    // With the anchor in the corner, the position is that corner, and half of the space left over
    // on each axis centres the banner.
    layer->setAnchorPoint(0, 0);
    layer->setPosition((place.width - shown.width) / 2, (place.height - shown.height) / 2);
}

void DynamicTemplateLobbyBanner::updateBackground() {
    const auto* url = message->getBannerBackgroundImagePath();
    const auto* path = url ? filesManager()->getDynamicPopupImagePath(url) : nullptr;
    if (!path || !getTemplateLayer())
        return;
    // The sprite named by the payload is preferred, else the first visible one serves. Only its
    // frame is exchanged, so the node keeps its place in the template.
    auto* target = cast<Sprite>(TextUtils::getLayerContaingPayloadRecursive(getTemplateLayer(), "Background"));
    if (!target)
        target = TextUtils::getFirstVisibleSpriteRecursive(getTemplateLayer());
    auto* picture = Sprite::createWithFile(path->getText())->getDisplayFrame();
    if (target && picture)  // a damaged file leaves the template's own
        target->setDisplayFrame(picture);
}

// ---- Gifts that can be collected again and again

bool DynamicTemplateLobbyBanner::isDynamicGiftCollectable() const {
    const auto* key = message->getData() ? message->getData()->getDynamicBonusKey() : nullptr;
    const auto* bonus = locator()->getActivePlayerService()->dynamicBonuseForName(key);
    // Less than one second counts as ready: with 1 second left the gift still waits, with 0 it can
    // be collected.
    return bonus && bonus->getIsEligible() && bonus->getSecondsLeftForNextCollection() < 1;
}

void DynamicTemplateLobbyBanner::updateDynamicGift() {
    if (!message->isDynamicGift())
        return;
    auto* waiting = NodeUtils::getChildByUniqueTag(this, waitingGiftTag);
    auto* collectable = NodeUtils::getChildByUniqueTag(this, collectableGiftTag);
    // The switch needs both nodes, and then exactly one of them is visible. If one is missing, the
    // template's own visibility stays.
    if (waiting && collectable) {
        collectable->setVisible(isDynamicGiftCollectable());
        waiting->setVisible(!collectable->isVisible());
    }
    if (waiting)
        CCBUtils::runTimeline(waiting->getParent(), String::create(defaultTimeline), false);
}

// ---- What the template layer asks and tells

Node* DynamicTemplateLobbyBanner::createImage(DynamicTemplateLayer*, const String* name) {
    const auto* path = filesManager()->getDynamicPopupImagePath(name);
    return path ? Sprite::createWithFile(path->getText()) : nullptr;
}

// Special words are replaced in texts first, then the overrides are applied to every element,
// whatever its type.
void DynamicTemplateLobbyBanner::didCreateElement(DynamicTemplateLayer*,
                                                  DynamicTemplateUtils::ProcessingContext* context,
                                                  TemplateElement* element, Node* node,
                                                  DynamicTemplateParentElementType, int) {
    if (!element)
        return;
    // Stays null for other element types, and for a text whose node is not a Label.
    auto* label = element->getType() == TemplateElementType::Text ? cast<Label>(node) : nullptr;
    if (label)
        DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(label, nullptr, message, nullptr);
    DynamicTemplateUtils::overrideElementProperties(context, element, node, nullptr, message, nullptr);
}

// The banner does not interpret the action; it hands it to the delegate. Clicks on elements that
// are not clickable, or after the delegate is gone, are dropped.
void DynamicTemplateLobbyBanner::handleClickAction(DynamicTemplateLayer*, Node*, TemplateElement* element, int) {
    auto* clicked = cast<ClickableElement>(element);
    if (clicked && delegate)
        delegate->onActionClicked(this, message, clicked->getAction());
}
