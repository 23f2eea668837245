/*
 * Shows the content of a layout file as a child node and plays its timelines through the animation
 * manager, which is that node's user object. createGUI reads the file or puts a blank in its
 * place, updateGUI fits the content, and deleteGUI drops it. Timelines and child lookups depend on
 * the content pointer: while it is null they do nothing, or give null or 0.
 */
#include "Classes/GUI/Widgets/CCBLayer.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Layouts/LayoutReader.h"

using engine::AnimationManager;
using engine::Array;
using engine::Node;
using engine::String;

CCBLayer* CCBLayer::create(String* fileName, Array* tags, bool keepsInternalSize) {
    // The fields are filled before init, so that GUI creation begun there finds the file name and
    // the tags.
    auto* layer = new CCBLayer;
    layer->fileName = fileName;
    layer->tags = tags;
    layer->keepsInternalSize = keepsInternalSize;
    return engine::created(layer, layer->init());
}

CCBLayer* CCBLayer::create(const char* fileName, Array* tags, bool keepsInternalSize) {
    return create(String::create(fileName), tags, keepsInternalSize);
}

void CCBLayer::createGUI() {
    if (!StringUtils::isStringEmpty(fileName)) {
        content = engine::LayoutReader::read(fileName->getText(), this);
        if (!content)
            REPORT_ASSERTION(("Failed to read '" + fileName->getText() + "'!").c_str());
    }
    // Content set from outside is used when there is no file name. A failed read leads to the
    // blank below, so updateGUI has a node to measure.
    if (content) {
        content->setIgnoreAnchorPointForPosition(false);
        content->setAnchorPoint(0, 0);
        content->setPosition(0, 0);
        setUserObject(content->getUserObject());
    } else {
        content = engine::ColorLayer::create(engine::Color4(0, 0, 0, 0), {10, 10});
    }
    addChild(content);
    assignLocalizedStringsToChildLabels();
    convertPayloadStrToDict();
}

void CCBLayer::updateGUI() {
    const engine::Size size = content->getContentSize();
    if (keepsInternalSize)
        return setContentSize(size);
    if (size.height <= 0)
        return;
    const engine::Size room = getContentSize();
    // Fitted by height and centred across: 400 by 200 in a room of 300 by 100 gives factor 0.5,
    // width 200 and x 50.
    const float factor = room.height / size.height;
    content->setScale(factor);
    content->setPosition((room.width - factor * size.width) / 2, 0);
}

void CCBLayer::deleteGUI() {
    content = nullptr;
    removeAllChildren();
    setUserObject(nullptr);
}

Array* CCBLayer::getAtlasDescriptorTags() const {
    // A copy, so that changes to it leave the layer's own tags alone.
    auto* copy = Array::create();
    if (tags)
        copy->addObjectsFromArray(tags);
    return debug_logTags(copy, "getAtlasDescriptorTags", __FILE__);
}

void CCBLayer::runTimelineActions(const char* name, float delay) {
    if (!content)
        return;
    if (delay == 0)
        return runTimelineActionsImmediately(name);
    // The name goes along as a String object, as the caller's characters may be gone when the
    // delay ends.
    runDelayedAction(engine::CallWithObject::create(this, &CCBLayer::runNamedTimeline, String::create(name)), delay);
}

void CCBLayer::runNamedTimeline(engine::Object* name) {
    runTimelineActionsImmediately(static_cast<String*>(name)->getCString());
}

void CCBLayer::runTimelineActionsImmediately(const char* name) {
    if (auto* manager = getAnimationManager())
        manager->run(name ? name : "");
}

float CCBLayer::getTimelineDuration(const char* name) const {
    const auto* manager = getAnimationManager();
    return manager && name ? manager->getTimelineDuration(name) : 0;
}

AnimationManager* CCBLayer::getAnimationManager() const {
    return content ? engine::cast<AnimationManager>(content->getUserObject()) : nullptr;
}

Node* CCBLayer::getCCBLayerChildByTag(int tag) const {
    return content ? content->getChildByTag(tag) : nullptr;
}

Node* CCBLayer::getCCBLayerChildByTagPath(const Array* tagPath) const {
    return content ? NodeUtils::getChildByTagPath(content, tagPath) : nullptr;
}
