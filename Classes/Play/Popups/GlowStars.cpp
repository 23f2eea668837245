/*
 * Scatters small stars over a popup and lets them grow and shrink until a given time. The method
 * add has to come first, since twinkle only animates the stars that are already children of the
 * popup. The popup owns them; the list here holds them weakly.
 */
#include "Classes/Play/Popups/GlowStars.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"

using engine::ScaleTo;
using engine::Sequence;
using engine::Size;

void GlowStars::add(engine::Node* popup, int zOrder) {
    constexpr int count = 30;
    for (int i = 0; i < count; ++i) {
        stars.emplace_back(locator()->getResourceProvider()->createSprite("top_bar/white_star.png"));
        popup->addChild(stars.back(), zOrder);
    }
}

static constexpr float half = 0.5f;

engine::Action* GlowStars::twinkle(engine::Node* star, const Size& area, int number) {
    const Size popup = star->getParent()->getContentSize();
    const float height = star->getContentSize().height;
    // At its largest a star has a twentieth of the popup's height: with a popup of 600 and a star
    // of 60 the scale is 0.5, which makes it 30 high.
    const float largest = height > 0 ? 0.05f * popup.height / height : 1;
    const engine::Point place = {MathUtils::getRandomFloatNumber(1, 100), MathUtils::getRandomFloatNumber(1, 100)};
    star->setPosition((popup.width - area.width) / 2 + area.width * place.x,
                      (popup.height - area.height) / 2 + area.height * place.y);
    star->setScale(0);
    const auto turn = [](float scale) {
        return engine::Spawn::create({ScaleTo::create(half, scale), engine::RotateTo::create(half, 180)});
    };
    // The number divides, so it must not be 0. Star 1 waits 2 s before each turn, star 4 only 0.5
    // s.
    return engine::Repeat::create(
        Sequence::create({engine::DelayTime::create(2 / static_cast<float>(number)), turn(largest), turn(0)}));
}

void GlowStars::twinkle(const Size& area, float seconds) const {
    int number = 0;
    for (const auto& star : stars) {
        // Counted before the check, so a star that has gone doesn't change the rhythm of the
        // others.
        ++number;
        if (!star)
            continue;
        star->runAction(twinkle(star, area, number));
        // Runs beside the twinkling, which has no end of its own; removing the star ends both.
        star->runAction(Sequence::create(
            {engine::DelayTime::create(seconds), ScaleTo::create(half, 0), engine::RemoveSelf::create()}));
    }
}
