/*
 * Flies a line of text about extra experience from a source point by way of the middle of the
 * screen to a destination, then calls a target. init stores the points and the callback, createGUI
 * builds a hidden node with the words and their backing, and start animates that node. The
 * delegate, if there is one, sets the middle stop and may delay the appearance.
 */
#include "Classes/HUD/ExtraXpInfoLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Ease;
using engine::MoveTo;
using engine::ScaleTo;

bool ExtraXpInfoLayer::init(engine::Point source, engine::Point destination, engine::Object* newTarget,
                            engine::CallSelector newSelector, ExtraXpInfoLayerDelegate* newDelegate) {
    target = newTarget;
    selector = newSelector;
    sourcePoint = source;
    destinationPoint = destination;
    delegate = newDelegate;
    if (!BaseLayer::init())
        return false;
    const engine::Size size = engine::Director::sharedDirector()->getWinSize();
    setContentSize(size);
    // With the anchor in the centre and counted for the position, a 960 by 640 layer at (480, 320)
    // has its lower left corner at (0, 0) of its parent.
    setIgnoreAnchorPointForPosition(false);
    setAnchorPoint(0.5f, 0.5f);
    setPosition(size.width / 2, size.height / 2);
    return true;
}

// The multiplier is rounded, not cut: (1.15 - 1) * 100 comes out just below 15 in floating point,
// and a plain cast would show 14.
static int getExtraPercentage() {
    const auto* service = locator()->getExtraXpService();
    return service->isSuggestedBetXpFeatureAvailable()
               ? service->getMaxBetExtraXpPercentage()
               : static_cast<int>(std::lround((service->getMaxBetExtraXpMultiplier() - 1) * 100));
}

void ExtraXpInfoLayer::createGUI() {
    constexpr float fontSize = 68;
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isTablet() ? 768 : 640;
    const std::string text = locator()->getLocalizer()->format("ExtraXpInfoLayer_Message", getExtraPercentage());
    // The font follows the window: on a phone 1280 high it is 68 * 1280 / 640 = 136.
    auto* label =
        engine::Label::create(text.c_str(), "Myriad Web Pro", fontSize * getContentSize().height / designHeight);
    label->setFillColor({255, 223, 79});
    label->enableStroke({0, 0, 0}, 0.5f);
    const engine::Size size = label->getContentSize();

    auto* node = engine::Node::create();
    node->setVisible(false);
    node->setContentSize(size);
    node->setAnchorPoint(0.5f, 0.5f);
    addChild(node);
    movableNode = node;
    auto* backing = locator()->getResourceProvider()->createSprite("top_bar/extraXpInfolabel_back.png");
    backing->setSizeScaled(size);
    // Multiplies the scale that setSizeScaled has just set, so it must come after it; the backing
    // ends up 5% wider and 30% higher than the words.
    backing->setScale(backing->getScaleX() * 1.05f, backing->getScaleY() * 1.3f);
    backing->setOpacity(220);
    node->addChild(backing, 1);
    node->addChild(label, 2);
    for (engine::Node* child : {static_cast<engine::Node*>(backing), static_cast<engine::Node*>(label)}) {
        child->setAnchorPoint(0.5f, 0.5f);
        child->setPosition(size.width / 2, size.height / 2);
    }
}

void ExtraXpInfoLayer::start() {
    constexpr float flight = 0.5f;
    // Until createGUI has run there is nothing to fly, and the target is not called either.
    if (!movableNode)
        return;
    const engine::Point middle = delegate ? delegate->getCenterPointForExtraXpInfoLabelAnimation()
                                          : engine::Point{getContentSize().width / 2, getContentSize().height / 2};
    const auto fly = [](engine::Point place, float scale, float rate) {
        return Ease::create(engine::Spawn::create({MoveTo::create(flight, place), ScaleTo::create(flight, scale)}),
                            engine::easing::out, rate);
    };
    // A second start has to cut off the first flight, or its sequence would go on and call
    // animationFinished as well.
    movableNode->stopAllActions();
    movableNode->setPosition(sourcePoint);
    movableNode->setScale(0.4f);
    if (sourcePoint.x < 0 || sourcePoint.y < 0) {  // the bet is off the screen
        sourcePoint = destinationPoint;
        movableNode->setScale(0.1f);
    }
    // Without a delegate's delay this lasts 0.5 + 1 + 0.5 + 0.1 + 0.2 = 2.3 seconds. The node is
    // hidden before the target hears of the end.
    movableNode->runAction(engine::Sequence::create({
        engine::DelayTime::create(delegate ? delegate->getAppearingDelay() : 0),
        engine::SetVisible::create(true),
        fly(middle, 1, 1.3f),
        engine::DelayTime::create(1),
        fly(destinationPoint, 0.5f, 2),
        engine::DelayTime::create(0.1f),
        ScaleTo::create(0.2f, 0.1f),
        engine::SetVisible::create(false),
        engine::CallFunction::create(this, &ExtraXpInfoLayer::animationFinished),
    }));
}
