/*
 * Shows the VIP benefits as a row of items with texts, lights and tips. Its methods share
 * getItems(), which fixes the order and thereby the numbers of the texts, and getNodeForTag(),
 * which finds the parts of an item by paths from the configuration. writeTexts() hides the lights
 * and connects the buttons, lightUp() then reveals the lights in turn, and a press on an item runs
 * its tip until disableItems() ends that.
 */
#include "Classes/Features/VIPStatus/NPEFeaturesLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/NPECommonUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"

using engine::Label;
using engine::Node;
using engine::Sequence;
using engine::String;

NPEFeaturesLayer* NPEFeaturesLayer::create() {
    auto* layer = new NPEFeaturesLayer;
    // The layout's name is set before init() runs, so that it is known when the layer sets itself
    // up.
    layer->setCCBFileName(layer->getConfiguration()->findString("FeaturesInterfaceFileName"));
    return engine::created(layer, layer->init());
}

AppConfiguration* NPEFeaturesLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "VIP", "Features");
}

void NPEFeaturesLayer::adjustFeaturesMenu() {
    auto* content = getFeaturesLayer();
    const engine::Size room = getContentSize();
    // The width is a divisor below.
    if (content->getContentSize().width <= 0)
        return;
    // Shrinks but does not enlarge: content of 1000 by 500 at scale 1 in a room of 800 by 600 gets
    // scale 0.8, measures 800 by 400 and lands at (0, 100). In a room 1200 wide the scale stays 1.
    content->setScale(std::min(content->getScaleY(), room.width / content->getContentSize().width));
    const engine::Size size = content->getSizeScaled();
    content->setPosition((room.width - size.width) / 2, (room.height - size.height) / 2);
}

// ---- The benefits

std::vector<Node*> NPEFeaturesLayer::getItems() const {
    std::vector<Node*> items = {getFasterLevelUp(), getTopMachines(), getHiddenTeasures(),
                                getSpecialBonus(),  getExtraCoins(),  getEvery50Spins()};
    // Cuts from the first null to the end. If the fourth benefit is missing, three remain, even
    // when the fifth and sixth exist. With none missing, find() returns end() and nothing is
    // erased.
    items.erase(std::find(items.begin(), items.end(), nullptr), items.end());
    return items;
}

Node* NPEFeaturesLayer::getNodeForTag(const Node* item, const char* name) const {
    const auto* path =
        locator()->getGUIConfiguration()->getTagPath(nullptr, "Lobby", "VIP", "FeatureItem", "TagPaths", name);
    // Null means that either the configuration has no such path or the item has no such child, so
    // callers check the result.
    return path ? NodeUtils::getChildByTagPath(item, path) : nullptr;
}

static void write(Node* node, const std::string& key) {
    if (auto* label = engine::cast<Label>(node))
        label->setString(locator()->getLocalizer()->format(key.c_str()).c_str());
}

void NPEFeaturesLayer::writeTexts() {
    write(getSpinlikeHigh1Label(), "VipFeature_SpinlikeHigh1");
    write(getSpinlikeHigh2Label(), "VipFeature_SpinlikeHigh2");
    write(getPlayersPackageLabel(), "VipFeature_PlayersPackage");
    NPECommonUtils::writeFreeCoins(getEverySpinsLabel());
    // Counted up before use, so the first item takes VipTipsTop_1 and the sixth VipTipsTop_6. A
    // new order in getItems() would therefore move the texts to other benefits.
    int number = 0;
    for (const auto* item : getItems()) {
        ++number;
        write(getNodeForTag(item, "TopLabel"), engine::format("VipTipsTop_%d", number));
        write(getNodeForTag(item, "BottomLabel"), engine::format("VipTipsBottom_%d", number));
        if (auto* button = dynamic_cast<engine::MenuItem*>(getNodeForTag(item, "PressBtn")))
            button->setTarget(this, &NPEFeaturesLayer::tooltipAction);
        if (auto* light = getNodeForTag(item, "FeatureAnimation")) {
            // Stays hidden until lightUp() reaches this item.
            light->setVisible(false);
            light->setScale(1);
        }
    }
}

// With a start of 1 and a delay of 0.5, the third light comes at 2 seconds and its sound at 2.05.
void NPEFeaturesLayer::lightUp(float startTime, float itemDelay) {
    constexpr float soundDelay = 0.05f;
    float time = startTime;
    for (const auto* item : getItems()) {
        NPECommonUtils::playSound("SoundVipBenefitLightUp", time + soundDelay);
        if (auto* light = getNodeForTag(item, "FeatureAnimation")) {
            const auto show = [light] {
                light->setVisible(true);
                CCBUtils::runTimeline(light, String::create("show"), false);
            };
            // The wait runs on this layer, because the light itself is still hidden and has its
            // own timeline to play.
            runAction(Sequence::create({engine::DelayTime::create(time), engine::CallClosure::create(show)}));
        }
        // Moves on even for an item without a light, which keeps the rhythm of lights and sounds
        // even.
        time += itemDelay;
    }
}

// Tips are hidden as well, since one that is open could otherwise linger for seconds after its
// button stopped working.
void NPEFeaturesLayer::disableItems() {
    for (const auto* item : getItems()) {
        if (auto* tips = getNodeForTag(item, "TipsLayer"))
            tips->setVisible(false);
        if (auto* button = dynamic_cast<engine::MenuItem*>(getNodeForTag(item, "PressBtn")))
            button->setEnabled(false);
    }
}

// ---- Their tips

/// The tip comes, stays for a while and goes. When it is there already, it only stays longer.
static void showTip(Node* part, bool isShown) {
    constexpr float fadeSeconds = 0.375f, seconds = 3.75f, opaque = 255;
    const auto* colors = dynamic_cast<engine::ColorProtocol*>(part);
    if (!colors)
        return;
    // Without this, the fade-out of an earlier press would still run and hide the tip too early.
    part->stopAllActions();
    engine::Action* fadeIn = engine::FadeIn::create(fadeSeconds);
    // The fade takes as long as the missing opacity needs: at 204 of 255 that is (1 - 0.8) * 0.375
    // = 0.075 seconds, and at full opacity 0.
    if (isShown)
        fadeIn = engine::FadeTo::create((1 - static_cast<float>(colors->getOpacity()) / opaque) * fadeSeconds, opaque);
    part->runAction(
        Sequence::create({fadeIn, engine::DelayTime::create(seconds), engine::FadeOut::create(fadeSeconds)}));
}

// Relies on the nesting of the layout: the button's parent is a menu, and the menu's parent is the
// benefit item that holds the tips.
void NPEFeaturesLayer::tooltipAction(engine::Object* sender) {
    const auto* menu = static_cast<Node*>(sender)->getParent();
    auto* tips = getNodeForTag(menu->getParent(), "TipsLayer");
    // An empty layer has to be turned away here, as front() below needs at least one part.
    if (!tips || tips->getChildrenCount() == 0)
        return;
    tips->setVisible(true);
    const auto parts = tips->getChildren()->all<Node>();
    // Read once before the loop. After showTip() the first part has a running action, so asking
    // again would make the later parts look as if they had been shown already.
    const bool isShown = parts.front()->numberOfRunningActions() > 0;
    for (auto* part : parts)
        showTip(part, isShown);
}
