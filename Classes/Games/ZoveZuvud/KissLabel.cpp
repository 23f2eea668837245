/*
 * Builds the large outlined texts that fly over the reels for a kiss. A group stacks nine labels:
 * eight in the outline colour, each shifted by a stroke, and a white one in front. The two
 * factories place the group and queue its whole course at once, so each move, tint and change of
 * text waits out its own delay from the same start. The route gives the places and the configured
 * times, with a fallback for a missing key. The group removes itself when its climb ends.
 */
#include "Classes/Games/ZoveZuvud/KissLabel.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Color3;
using engine::Label;
using engine::Point;

static constexpr Color3 red{255, 0, 0}, golden{238, 169, 21}, blue{26, 34, 96};

// The group starts at a tenth of its size for travel() to grow. Cascading opacity lets one fade on
// the group reach all nine labels. With Side::Left the text ends at the group's position, with
// Side::Right it begins there.
KissLabel* KissLabel::create(const std::string& text, Color3 outline, Side side, const Route& route) {
    const float size = route.read("KissAnimationFontSize", 48), width = route.read("KissAnimationStrokeSize", 2);
    auto* group = engine::autoreleased(new KissLabel);
    group->setCascadeOpacityEnabled(true);
    group->setScale(0.1f);
    // {0, 0} has to stay last: it is drawn over the others, and changeOutline() skips the last
    // label to keep it white. With a stroke of 2 the copies lie at offsets such as (2, 0) and (-2,
    // 2).
    constexpr int directions[][2] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {-1, -1}, {-1, 1}, {1, -1}, {0, 0}};
    for (const auto& [x, y] : directions) {
        auto* label = Label::create(text.c_str(), "Helvetica", size);
        label->setAnchorPoint(side == Side::Left ? 1 : 0, 0.5f);
        label->setPosition(static_cast<float>(x) * width, static_cast<float>(y) * width);
        label->setColor(x == 0 && y == 0 ? Color3{255, 255, 255} : outline);
        group->addChild(label);
        group->labels.push_back(label);
    }
    return group;
}

void KissLabel::setText(const std::string& text) {
    for (auto* label : labels)
        label->setString(text);
}

KissLabel* KissLabel::createMultiplier(const std::string& share, const std::string& all, Point place,
                                       const Route& route) {
    auto* group = create(share, red, Side::Right, route);
    group->setPosition(place);
    group->travel("KissLabel", route);
    group->changeOutline(golden, "KissLabelChangeColor", 2, route);
    // Reads the same keys as the flight in travel(), so the share turns into the total on arrival,
    // by the fallbacks after 0.4 + 1 = 1.4 seconds.
    group->runDelayedAction(
        engine::CallClosure::create([group, all] { group->setText(all); }),
        route.read("KissLabelMoveToWinFieldTime", 0.4f) + route.read("KissLabelMoveToWinFieldDelay", 1));
    return group;
}

KissLabel* KissLabel::createBet(const std::string& bet, const Route& route) {
    auto* group = create(bet, golden, Side::Left, route);
    // It starts where the multipliers will arrive, so its own move to the meeting point only takes
    // back the rise.
    group->setPosition(route.meeting);
    group->travel("KissBetLabel", route);
    return group;
}

// By the fallbacks the golden tint ends at 2 + 0.3 = 2.3 seconds, just when travel() starts the
// blue one, so the two don't pull at the same labels.
void KissLabel::changeOutline(Color3 color, const std::string& key, float delay, const Route& route) {
    for (auto* label : labels)
        if (label != labels.back())
            label->runDelayedAction(engine::TintTo::create(route.read((key + "Time").c_str(), 0.3f), color),
                                    route.read((key + "Delay").c_str(), delay));
}

void KissLabel::travel(const std::string& kind, const Route& route) {
    using engine::MoveBy, engine::MoveTo, engine::ScaleTo, engine::Sequence, engine::Spawn;
    constexpr float sinking = -10, shrunk = 0.8f, stretched = 1.5f;
    // A kind of "KissBetLabel" with "FadeTime" reads "KissBetLabelFadeTime". The colour keys below
    // are written out in full, so both kinds share them.
    const auto read = [&](const char* key, float missing) { return route.read((kind + key).c_str(), missing); };
    const auto both = [](engine::Action* one, engine::Action* other) { return Spawn::create({one, other}); };

    const float growth = read("AppearTime", 0.3f);
    runAction(both(ScaleTo::create(growth, 1), MoveBy::create(growth, {0, route.rise})));
    runDelayedAction(MoveTo::create(read("MoveToWinFieldTime", 0.4f), route.meeting), read("MoveToWinFieldDelay", 1));
    changeOutline(blue, "KissLabelChangeColor2", 2.3f, route);
    changeOutline(red, "KissLabelChangeColor3", 3, route);
    const float shrinking = route.read("KissLabelChangeColor3Time", 0.4f);
    runDelayedAction(both(ScaleTo::create(shrinking, shrunk), MoveBy::create(shrinking, {0, sinking})),
                     route.read("KissLabelChangeColor3Delay", 3));
    const float rising = read("MoveUpTime", 0.4f);
    runDelayedAction(Sequence::create({both(ScaleTo::create(rising, {1, stretched}), MoveTo::create(rising, route.end)),
                                       engine::RemoveSelf::create()}),
                     read("MoveUpDelay", 2));
    runDelayedAction(engine::FadeOut::create(read("FadeTime", 0.25f)), read("FadeDelay", 3));
}
