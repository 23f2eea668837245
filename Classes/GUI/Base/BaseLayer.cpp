/*
 * Runs the life of a layer: sprite sheets are retained before the GUI is built from them, and a
 * GUI that has to go is deleted before they are released. The management type, read in init(),
 * decides whether building happens there or in onEnter(), and whether onExit() deletes. The flags
 * guiCreated and atlasesRetained let these steps be requested from several places without running
 * twice in a row. The tags of held sheets are listed, so the same ones can be given back or moved
 * to another proxy. Drawing within bounds, snapshots and swipes work on whatever children the
 * subclass has built.
 */
#include "Classes/GUI/Base/BaseLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Render/ScissorScope.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::Rect;
using engine::Touch;
using engine::Touches;

namespace {

// Finds the spinner again for removal without a member pointing to it, so no other child may use
// this tag.
constexpr int spinnerTag = 2853;

}  // namespace

bool BaseLayer::init() {
    if (!ColorLayer::init())
        return false;
    setCascadeOpacityEnabled(true);  // it has nothing else to fade
    managementType = getGUIManagementType();
    // The GUI hooks of the subclass run inside this call, so whatever they read must be set before
    // BaseLayer::init() is called.
    if (managementType == GUIManagementType::FromInit) {
        manageAtlasRetaining();
        manageGUICreation();
        updateGUI();
    }
    return true;
}

// This can't wait for the destructor, where virtual calls such as deleteGUI() no longer reach the
// subclass.
void BaseLayer::uninitialize() {
    manageGUIDeletion();
    manageAtlasReleasing();
    ColorLayer::uninitialize();
}

BaseLayer::~BaseLayer() = default;

// ---- The life of the GUI

void BaseLayer::onEnter() {
    manageAtlasRetaining();
    // Remembered because manageGUICreation() changes guiCreated. New children exist before the
    // base class enters the stage, while updateGUI() runs after it. A GUI that survived the last
    // exit is neither rebuilt nor updated here.
    const bool builds = !guiCreated && managementType != GUIManagementType::FromInit;
    if (builds)
        manageGUICreation();
    ColorLayer::onEnter();
    if (builds)
        updateGUI();
}

void BaseLayer::onExit() {
    ColorLayer::onExit();
    if (managementType == GUIManagementType::WhileOnStage)
        manageGUIDeletion();
    // This happens for every management type: a GUI built in init() stays, but its sheets are
    // given back until the next onEnter().
    manageAtlasReleasing();
}

void BaseLayer::manageAtlasRetaining() {
    if (atlasesRetained)
        return;
    atlasesRetained = true;
    retainAtlases(nullptr);
}

void BaseLayer::manageAtlasReleasing() {
    if (!atlasesRetained)
        return;
    releaseAtlases();
    atlasesRetained = false;
}

void BaseLayer::manageGUICreation() {
    if (guiCreated)
        return;
    createGUI();
    // Set between the two hooks: a size change inside createGUI() doesn't call updateGUI() on a
    // half-built GUI, while one inside initGUI() does.
    guiCreated = true;
    initGUI();
}

void BaseLayer::manageGUIUpdating() {
    if (guiCreated)
        updateGUI();
}

void BaseLayer::manageGUIDeletion() {
    if (!guiCreated)
        return;
    deleteGUI();
    guiCreated = false;
}

Node* BaseLayer::getChildByTagPath(const Array* tagPath) const {
    return NodeUtils::getChildByTagPath(this, tagPath);
}

// ---- Sprite sheets

void BaseLayer::retainAtlases(const Array* tags) {
    if (!tags) {
        // A null answer isn't remembered, so getAtlasDescriptorTags() is asked again next time.
        if (!descriptorTags)
            descriptorTags = getAtlasDescriptorTags();
        tags = descriptorTags;
    }
    if (!tags || tags->count() == 0)
        return;
    retainTags(tags);
    if (!retainedTags)
        retainedTags = Array::create();
    // Repeated requests are appended too, so that releasing gives back as much as was retained.
    retainedTags->addObjectsFromArray(tags);
}

void BaseLayer::retainAtlas(const engine::String* tag) {
    if (tag)
        retainAtlases(Array::create({const_cast<engine::String*>(tag)}));
}

void BaseLayer::retainTags(const Array* tags) {
    if (atlasRetainProxy)
        return atlasRetainProxy->retainAtlases(tags);
    auto* manager = locator()->getAtlasManager();
    manager->retainAtlases(tags);
    manager->drainAutoreleasePool();
    manager->logLoadedAtlases();
}

void BaseLayer::releaseAtlases() {
    if (!retainedTags || retainedTags->count() == 0)
        return;
    // The list is swapped for an empty one before anything is released, so a repeated call finds
    // nothing to give back; the local pointer keeps the old list alive meanwhile.
    const StrongPointer<Array> tags = std::exchange(retainedTags, Array::create());
    if (atlasRetainProxy)
        return atlasRetainProxy->releaseAtlasesByTags(tags);
    auto* manager = locator()->getAtlasManager();
    manager->releaseAtlasesByTags(tags);
    manager->logLoadedAtlases();
}

void BaseLayer::setAtlasRetainProxy(AtlasRetainProxy* proxy) {
    if (proxy == atlasRetainProxy)
        return;
    // Held here because letting go of the old proxy or its sheets could otherwise drop the last
    // reference to the new one.
    const StrongPointer<AtlasRetainProxy> next = proxy;
    // A copy is needed since releaseAtlases() empties the list. The release must come before the
    // switch, so that the sheets go back to whoever retained them.
    auto* tags = Array::create();
    if (retainedTags)
        tags->addObjectsFromArray(retainedTags);
    releaseAtlases();
    atlasRetainProxy = next;
    if (tags->count() > 0)
        retainAtlases(tags);
}

// Returns the tags untouched, so it can wrap a return value. The listing stops at the first
// element that isn't a string.
Array* debug_logTags(Array* tags, const char* function, const char* sourceFile) {
    if (!DEBUG_LOG_ATLAS_DESCRIPTOR_TAGS)
        return tags;
    std::string text = std::string("\n\n\n") + function + " in " + sourceFile + " :";
    if (tags)
        for (auto* element : *tags) {
            const auto* tag = engine::cast<engine::String>(element);
            if (!tag)
                break;
            text += "\n> '" + tag->getText() + "'";
        }
    engine::log("%s\n\n\n", text.c_str());
    return tags;
}

// ---- Texts and payloads of layouts

void BaseLayer::assignLocalizedStringsToChildLabels(Node* root) {
    const auto* localizer = locator()->getLocalizer();
    NodeUtils::foreachRecursively(root ? root : this, [localizer](Node* node) {
        // The label's present text serves as the key; without an entry for it the text stays.
        if (auto* label = dynamic_cast<engine::Label*>(node))
            if (const auto* text = localizer->getString(label->getString()))
                label->setString(text->getText());
        return true;
    });
}

void BaseLayer::convertPayloadStrToDict(Node* root) {
    NodeUtils::foreachRecursively(root ? root : this, [](Node* node) {
        const auto* payload = engine::cast<engine::String>(node->getPayload());
        if (!payload)
            return true;
        // Texts typed in an editor come with typographic quotes.
        std::string json = payload->getText();
        StringUtils::replaceAll(json, "“", "\"");
        StringUtils::replaceAll(json, "”", "\"");
        auto* values = StringUtils::convertJsonToDict(engine::String::create(json));
        // Text that yields no entries stays a string. A converted payload is no longer a string,
        // so a second pass skips it.
        if (values && values->count() > 0)
            node->setPayload(values);
        return true;
    });
}

// ---- Pictures

void BaseLayer::setContentSize(const engine::Size& size) {
    // This also ends the recursion when updateGUI() sets the size the layer already has.
    if (size == getContentSize())
        return;
    ColorLayer::setContentSize(size);
    manageGUIUpdating();
}

engine::Sprite* BaseLayer::makeSnapshot() {
    auto* texture = engine::RenderTexture::create(getContentSize());
    if (!texture)
        return nullptr;
    texture->beginWithClear(0, 0, 0, 0);
    // Skips visit(), so the layer's own transform, visibility and clipping don't affect the
    // picture.
    visitChildrenAndDraw();
    texture->end();
    auto* picture = texture->getSprite();
    // Detached from the texture's node so that the caller can add it to another parent.
    picture->removeFromParent();
    return picture;
}

void BaseLayer::visit() {
    const engine::Size& size = getContentSize();
    if (!clipsToBounds || renderingToTextureEnabled() || size.width <= 0 || size.height <= 0)
        return ColorLayer::visit();
    // The plain path leaves this check to the base class; the clipped path bypasses that and has
    // to make it itself.
    if (!isVisible())
        return;
    pushTransform();
    drawClipped();
    popTransform();
}

void BaseLayer::drawClipped() {
    auto& renderer = *engine::Director::sharedDirector()->getRenderer();
    const Rect own({0, 0}, getContentSize());
    // Within another cut the insets are points of the screen, else of the layer.
    const Rect clip = renderer.isScissorEnabled() ? renderer.boundsOf(own).grown(boundsClipInsets)
                                                  : renderer.boundsOf(own.grown(boundsClipInsets));
    // Nothing could show where the outer cut and this one don't meet, so the children aren't
    // visited.
    if (renderer.isScissorEnabled() && !renderer.getScissorRect().intersects(clip))
        return;
    const engine::ScissorScope scissor(renderer, clip);
    visitChildrenAndDraw();
}

Rect BaseLayer::getViewRect() const {
    engine::Point origin = convertToWorldSpace({0, 0});
    const engine::Size scale = NodeUtils::getWorldScale(this);
    engine::Size size{getContentSize().width * scale.width, getContentSize().height * scale.height};
    // A mirrored layer extends to the left of its origin. With width 100, scale -2 and origin 300,
    // the size is -200, so the origin moves to 100 and the rectangle covers 100 to 300.
    origin.x += std::min(size.width, 0.0f);
    origin.y += std::min(size.height, 0.0f);
    return {origin, {std::abs(size.width), std::abs(size.height)}};
}

void BaseLayer::setShowsLoadingSpinner(bool show) {
    if (show == showsLoadingSpinner)
        return;
    showsLoadingSpinner = show;
    if (!show)
        return removeChildByTag(spinnerTag);
    if (auto* spinner = OverlaySpinnerLayer::create()) {
        spinner->setScaleFactorFromScreenHeight(TargetAppUtils::progressSpinnerSizeFactorFullscreen);
        // The highest z-order keeps the spinner above its siblings, including those added later
        // with a lower one.
        addChild(spinner, std::numeric_limits<int>::max(), spinnerTag);
    }
}

// ---- Sounds

BackgroundMusic::Channel* BaseLayer::getBackgroundMusicChannel() {
    // The priority is read only when the channel is fetched; a later change of it has no effect on
    // a channel already held.
    if (!backgroundMusicChannel)
        backgroundMusicChannel =
            locator()->getAudioEngine()->getBackgroundMusicChannel(getBackgroundMusicChannelPriority());
    return backgroundMusicChannel;
}

// ---- Touches

bool BaseLayer::ccTouchBegan(Touch* touch) {
    // Hidden or off-stage layers and touches outside are turned down before the base class hears
    // of them.
    return isRunning() && isVisible() && isTouchInside(touch) && ColorLayer::ccTouchBegan(touch);
}

void BaseLayer::ccTouchMoved(Touch* touch) {
    // Only the first movement of a touch says where it goes.
    if (!getShouldListenToSwipeGesture() || touch->getStartLocation() != touch->getPreviousLocation())
        return;
    const engine::Point delta = touch->getDelta();
    // A delta of (12, -5) goes right if 12 reaches the horizontal minimum. Equal amounts count as
    // vertical, and so does a mostly horizontal move that is too short for its own minimum but
    // long enough for the vertical one.
    if (std::abs(delta.x) > std::abs(delta.y) && std::abs(delta.x) >= getSwipeGestureMinimumDeltaX())
        layerWasSwiped(delta.x > 0 ? Direction::Right : Direction::Left, touch);
    else if (std::abs(delta.y) >= getSwipeGestureMinimumDeltaY())
        layerWasSwiped(delta.y > 0 ? Direction::Up : Direction::Down, touch);
}

// Of several simultaneous touches only the first is followed, here and in the three methods below;
// an empty set is ignored.
void BaseLayer::ccTouchesBegan(Touches touches) {
    if (!touches.empty())
        ccTouchBegan(touches.front());
}

void BaseLayer::ccTouchesMoved(Touches touches) {
    if (!touches.empty())
        ccTouchMoved(touches.front());
}

void BaseLayer::ccTouchesEnded(Touches touches) {
    if (!touches.empty())
        ccTouchEnded(touches.front());
}

void BaseLayer::ccTouchesCancelled(Touches touches) {
    if (!touches.empty())
        ccTouchCancelled(touches.front());
}
