/*
 * Draws a countdown on a board picture, with a title and a digit pair and caption for each unit of
 * time. All positions and font sizes are written for a board 900 wide and multiplied by a factor
 * that init takes from the real picture. The digits stay hidden until the first update, which
 * stores the seconds left, shows them and starts a timer that takes one off each second. A change
 * between the daily and the weekly board swaps the picture and moves the same labels.
 */
#include "Classes/Features/Leaderboard/TimeboardSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Color3;
using engine::Label;

namespace {

engine::SpriteFrame* frameOf(TimeboardSpriteType type) {
    return engine::SpriteFrameCache::shared().getFrame(type == TimeboardSpriteType::Daily ? "lb_timeboard_daily.png"
                                                                                          : "lb_timeboard_weekly.png");
}

}  // namespace

bool TimeboardSprite::init(TimeboardSpriteType newType) {
    constexpr float designedWidth = 900, titleSize = 21, valueSize = 24, captionSize = 20, strokeSize = 0.2f;
    constexpr Color3 gold(255, 226, 122), grey(156, 156, 156);
    constexpr const char* captions[] = {"leaderBoard_Timer_Days", "leaderBoard_Timer_Hours", "leaderBoard_Timer_Mins",
                                        "leaderBoard_Timer_Secs"};
    auto* frame = frameOf(newType);
    if (!frame || !Sprite::init())
        return false;
    // The picture must be set before the content size is read below, as the size comes from it.
    setDisplayFrame(frame);
    type = newType;
    // A picture 450 wide gives 0.5, so the title's size of 21 becomes 10.5. Labels are made after
    // this, since addLabel already multiplies by it.
    unit = getContentSize().width / designedWidth;
    const auto* localizer = locator()->getLocalizer();
    title = addLabel(localizer->format("leaderBoard_Timer_TimeLeft"), titleSize, {0.5f, 0});
    title->setColor(gold);
    for (int i = 0; i < fieldsCount; ++i) {
        fields[i].value = addLabel("0", valueSize, {0.5f, 0});
        // The "0" is no real time yet, so it is hidden until update has a value to show.
        fields[i].value->setVisible(false);
        fields[i].caption = addLabel(localizer->format(captions[i]), captionSize, {0, 0});
        fields[i].caption->setStrokeEnabled(true);
        fields[i].caption->setStrokeSize(strokeSize * unit);
        fields[i].caption->setStrokeColor(grey);
    }
    updateUiForCurrentTimeboardSpriteType();
    return true;
}

Label* TimeboardSprite::addLabel(const std::string& text, float size, engine::Point anchor) {
    auto* label = Label::create(text.c_str(), "Arial Bold Italic.ttf", size * unit);
    label->setAnchorPoint(anchor);
    addChild(label);
    return label;
}

void TimeboardSprite::updateUiForCurrentTimeboardSpriteType() {
    constexpr float y = 3, toCaption = 45;
    const bool isDaily = type == TimeboardSpriteType::Daily;
    // Middle of the digits for days, hours, minutes and seconds. The daily board shows no days, so
    // their place is the same for both types and the others lie differently.
    const float places[] = {322, isDaily ? 368.0f : 476, isDaily ? 548.0f : 630, isDaily ? 702.0f : 784};
    if (auto* frame = frameOf(type))
        setDisplayFrame(frame);
    title->setPosition((isDaily ? 196 : 152) * unit, y * unit);
    for (int i = 0; i < fieldsCount; ++i) {
        fields[i].value->setPosition(places[i] * unit, y * unit);
        // A caption starts 45 to the right of the middle of its digits: for the hours of a daily
        // board, 368 + 45 = 413 before scaling.
        fields[i].caption->setPosition((places[i] + toCaption) * unit, y * unit);
    }
    fields[Days].caption->setVisible(!isDaily);
}

void TimeboardSprite::update(long long seconds, TimeboardSpriteType newType) {
    if (type != newType) {
        type = newType;
        updateUiForCurrentTimeboardSpriteType();
    }
    // The days' digits follow the same rule as their caption: they show on the weekly board only.
    for (int i = 0; i < fieldsCount; ++i)
        fields[i].value->setVisible(i != Days || type == TimeboardSpriteType::Weekly);
    secondsLeft = seconds;
    // Draws at once and doesn't wait for the timer. It also takes off the first second: 3661 is
    // shown as 1 hour, 1 minute and 0 seconds.
    updateLabels(0);
    // The old timer is removed first, so that the next tick comes a full second after this update.
    unschedule(&TimeboardSprite::updateLabels);
    schedule(&TimeboardSprite::updateLabels, 1);
}

void TimeboardSprite::updateLabels(float) {
    constexpr long long mostDays = 99;  // two digits
    // Stops at zero, so that the digits never come from a negative number.
    secondsLeft = std::max(0LL, secondsLeft - 1);
    // Days are capped at 99 because each field has two digits. The remainders split the rest:
    // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second.
    const long long values[] = {std::min(mostDays, secondsLeft / 86400), secondsLeft / 3600 % 24, secondsLeft / 60 % 60,
                                secondsLeft % 60};
    for (int i = 0; i < fieldsCount; ++i)
        fields[i].value->setString(engine::format("%lld    %lld", values[i] / 10, values[i] % 10).c_str());
}
