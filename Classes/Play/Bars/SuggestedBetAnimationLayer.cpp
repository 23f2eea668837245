/*
 * Plays two coins on separate timelines that are tuned to meet: a small one rises and sinks back a
 * little, and a big one with the percentage appears where it came to rest. init only stores what
 * createGUI later needs to start both. The big coin's sequence alone ends the animation, through
 * xpArrived, which tells the delegate and removes the layer.
 */
#include "Classes/Play/Bars/SuggestedBetAnimationLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/LabelProtocol.h"

using engine::Ease;
using engine::MoveBy;
using engine::MoveTo;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;

/// Of the height that the lengths are made for.
static constexpr float designHeight = 768;
// Both are multiplied by the scale. On a layer 1536 high the scale is 2, so the small coin rises
// 400, sinks 60, and the big one appears 340 above the middle of the source.
static constexpr float rise = 200, fall = 30;

bool SuggestedBetAnimationLayer::init(engine::Rect source, engine::Rect destination, int extra,
                                      SuggestedBetAnimationDelegate* newDelegate) {
    sourceRect = source;
    destinationRect = destination;
    xpExtra = extra;
    delegate = newDelegate;
    if (!BaseLayer::init())
        return false;
    setContentSize(engine::Director::sharedDirector()->getWinSize());
    return true;
}

engine::Array* SuggestedBetAnimationLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({engine::String::create("suggested_bar")});
}

void SuggestedBetAnimationLayer::createGUI() {
    startAnimation();
}

void SuggestedBetAnimationLayer::startAnimation() {
    const float scale = getContentSize().height / designHeight;
    const Point source{sourceRect.midX(), sourceRect.midY()};
    raiseCoin(source, scale);
    flyBigCoin(source + Point{0, (rise - fall) * scale}, scale);
}

void SuggestedBetAnimationLayer::raiseCoin(Point from, float scale) {
    constexpr int frames = 29, framesPerSecond = 60;
    auto* coin = locator()->getResourceProvider()->createFilm(
        {"animations/suggested_bar_anim/coins/coin00%02d.png", frames, framesPerSecond});
    // Without the film only the small coin is missing; the big one still flies and ends the layer.
    if (!coin)
        return;
    coin->setAnchorPoint(0.5f, 0.5f);
    coin->setPosition(from);
    coin->setScale(scale);
    addChild(coin);
    coin->runAction(Sequence::create({
        Ease::create(MoveTo::create(1, from + Point{0, rise * scale}), engine::easing::in, 2),
        Ease::create(MoveBy::create(0.5f, {0, -fall * scale}), engine::easing::inOut, 2),
        engine::SetVisible::create(false),
        engine::RemoveSelf::create(),
    }));
}

// The big coin starts to show at 1.3 seconds and is opaque at 1.5, just when the small one, after
// 1 + 0.5 seconds, disappears from the same spot.
void SuggestedBetAnimationLayer::flyBigCoin(Point from, float scale) {
    constexpr int labelTag = 20;
    constexpr float untilFirstCoinIsUp = 1.3f, flight = 0.3f;
    auto* coin = CCBLayer::create("SuggestedBar_big_coin.ccbi", getAtlasDescriptorTags(), true);
    const auto* content = coin->getCCBContentNode();
    // The coin takes its face's size so that the centred anchor scales it about its middle.
    // Without a face or a label it flies with no number.
    if (const auto* face = content ? engine::cast<engine::Node>(content->getChildren()->lastObject()) : nullptr) {
        coin->setContentSize(face->getContentSize());
        if (auto* label = dynamic_cast<engine::LabelProtocol*>(face->getChildByTag(labelTag)))
            label->setString(std::to_string(xpExtra) + "%");
    }
    // The fade runs on the coin itself; without the cascade its children would not follow.
    NodeUtils::enableCascadeOpacityInTree(coin, true);
    coin->setIgnoreAnchorPointForPosition(false);
    coin->setAnchorPoint(0.5f, 0.5f);
    coin->setPosition(from);
    coin->setScale(0);
    coin->setOpacity(0);
    addChild(coin);
    const auto sway = [&](float way) {
        return Ease::create(MoveBy::create(2.0f / 3, {0, way * scale}), engine::easing::inOut, 2);
    };
    // Takes 1.3 + 0.2 + 3 * 2/3 + 0.3 + 0.3 = 4.1 seconds. The sways end 30 units below the start,
    // which does no harm as MoveTo aims at an absolute point.
    coin->runAction(Sequence::create({
        engine::DelayTime::create(untilFirstCoinIsUp),
        Spawn::create({engine::FadeTo::create(0.2f, 255),
                       Sequence::create({ScaleTo::create(0.16f, 1.2f * scale), ScaleTo::create(0.04f, scale)})}),
        sway(-fall),
        sway(fall),
        sway(-fall),
        Spawn::create({MoveTo::create(flight, {destinationRect.midX(), destinationRect.midY()}),
                       ScaleTo::create(flight, 0.3f * scale)}),
        ScaleTo::create(flight, 0),
        engine::CallWithNode::create(this, &SuggestedBetAnimationLayer::xpArrived),
    }));
}

// Removing the layer from its parent may release the last reference to it, so kept holds it until
// the delegate field has been cleared. The delegate is told while the layer is still in its
// parent.
void SuggestedBetAnimationLayer::xpArrived(engine::Object* coin) {
    const StrongPointer<SuggestedBetAnimationLayer> kept = this;
    static_cast<engine::Node*>(coin)->removeFromParent();
    if (delegate)
        delegate->onXpArrived(this);
    removeFromParent();
    delegate = nullptr;
}
