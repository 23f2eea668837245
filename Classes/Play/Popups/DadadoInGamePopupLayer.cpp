/*
 * Runs a short announcement that ends by itself. The type given at creation selects the atlas tag
 * and the picture; createGUI then starts the zoom, the fade and the timer side by side. The timer
 * dismisses the popup, and popupClosed reports that to the delegate. The durations depend on each
 * other, so a change to one step has to be carried over to the others.
 */
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"

#include <algorithm>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Nodes/Sprite.h"

using engine::DelayTime;
using engine::ScaleTo;
using engine::Sequence;
using engine::Sprite;

DadadoInGamePopupLayer* DadadoInGamePopupLayer::createWithType(DadadoInGamePopupType type) {
    auto* popup = new DadadoInGamePopupLayer;
    return engine::created(popup, popup->initWithType(type));
}

bool DadadoInGamePopupLayer::initWithType(DadadoInGamePopupType type) {
    // Stored before init, because the tag and the picture are chosen by it. Read any earlier, the
    // field would still hold its default, the mega win.
    announcement = type;
    if (!init())
        return false;
    setBackgroundFadeColor(engine::Color4(255, 255, 255, 0));
    return true;
}

engine::Array* DadadoInGamePopupLayer::getAtlasDescriptorTags() const {
    auto* tags = engine::Array::create();
    // At most one entry matches, so just the sheet of this announcement is asked for.
    for (const auto& [type, tag] : {std::pair(DadadoInGamePopupTypeMegaWin, "dadadoMegaWin"),
                                    std::pair(DadadoInGamePopupTypeBigWin, "dadadoBigWin"),
                                    std::pair(DadadoInGamePopupTypeBonus, "dadadoBonusWin")})
        if (type == announcement)
            tags->addObject(engine::String::create(tag));
    return debug_logTags(tags, "getAtlasDescriptorTags", __FILE__);
}

// ---- The picture

/// Covers the picture exactly.
static void cover(Sprite* picture, const char* frame, int opacity, engine::Action* action) {
    auto* overlay = Sprite::createWithFrameName(frame);
    // With its anchor in the corner and no position set, the overlay starts at the picture's own
    // origin.
    overlay->setAnchorPoint(0, 0);
    overlay->setOpacity(static_cast<std::uint8_t>(opacity));
    overlay->runAction(action);
    picture->addChild(overlay);
}

Sprite* DadadoInGamePopupLayer::createPicture() const {
    Sprite* picture = nullptr;
    switch (announcement) {
        case DadadoInGamePopupTypeMegaWin:
            picture = Sprite::createWithFrameName("dadado/dadado_win_of_quellar1.png");
            // Starts opaque, stays for 0.25 s and has faded after 0.8 s, which uncovers the first
            // frame.
            cover(picture, "dadado/dadado_win_of_quellar2.png", 255,
                  Sequence::create({DelayTime::create(0.25f), engine::FadeOut::create(0.55f)}));
            break;
        case DadadoInGamePopupTypeBigWin:
            picture = Sprite::createWithFrameName("dadado/dadado_big_win.png");
            break;
        case DadadoInGamePopupTypeBonus:
            picture = Sprite::createWithFrameName("dadado/dadado_bonuswin1.png");
            // Starts invisible, and has come and gone after 1.2 + 0.25 + 0.25 = 1.7 s, before the
            // picture leaves.
            cover(picture, "dadado/dadado_bonuswin2.png", 0,
                  Sequence::create(
                      {engine::FadeIn::create(1.2f), DelayTime::create(0.25f), engine::FadeOut::create(0.25f)}));
            break;
    }
    return picture;
}

void DadadoInGamePopupLayer::createGUI() {
    // The picture leaves after the four steps before the last zoom: 0.5 + 3 * 0.6 = 2.3 s.
    constexpr float secondsToLeave = 2.3f, secondsToFade = 0.3f;
    auto* picture = createPicture();
    if (!picture)
        return;
    picture->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    addChild(picture);
    picture->setScale(0);
    const float full = calculateScaleCoefficient(picture);
    // The last zoom would take 0.4 s, but the popup is dismissed 0.3 s after it begins, so the
    // picture never reaches the double scale.
    picture->runAction(Sequence::create({
        ScaleTo::create(0.5f, full),
        ScaleTo::create(0.6f, full * 0.9f),
        ScaleTo::create(0.6f, full),
        ScaleTo::create(0.6f, full * 0.9f),
        engine::CallFunction::create(this, &DadadoInGamePopupLayer::setTouchDisabled),
        ScaleTo::create(0.4f, full * 2),
    }));
    picture->runAction(Sequence::create({DelayTime::create(secondsToLeave), engine::FadeOut::create(secondsToFade)}));
    scheduleOnce(&DadadoInGamePopupLayer::popupFinished, secondsToLeave + secondsToFade);
}

float DadadoInGamePopupLayer::calculateScaleCoefficient(const Sprite* sprite) const {
    const engine::Size own = getContentSize(), picture = sprite->getContentSize();
    if (picture.width <= 0 || picture.height <= 0)
        return 1;  // its sheet is missing
    // The larger ratio leaves no gap: for a popup of 1000 x 600 and a picture of 500 x 400 the
    // ratios are 2 and 1.5, and 2 makes it 1000 x 800.
    return std::max(own.width / picture.width, own.height / picture.height);
}

void DadadoInGamePopupLayer::setTouchDisabled() {
    // Called by the sequence when the last zoom starts. For a bonus the popup keeps its touches
    // until it is gone.
    if (announcement != DadadoInGamePopupTypeBonus)
        setTouchEnabled(false);
}

void DadadoInGamePopupLayer::popupClosed() {
    delegate.answer(&DadadoInGamePopupLayerDelegate::dadadoInGamePopupDidFinishShowing, this);
}
