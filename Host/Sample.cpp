/*
 * Plays a slot machine of three reels inside a layout: init loads the pictures, then the layout,
 * and makes the first spin itself. A spin takes the bet, puts new symbols on the strips and starts
 * a timeline for each reel; the end of the third reel's timeline calls stop, which pays and lets
 * the next spin begin. In between, `spinning` holds off further spins.
 */
#include "Host/Sample.h"

#include "Engine/Base/Random.h"
#include "Engine/Controls/ScrollView.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"

namespace host {

namespace {

constexpr int machineTag = 1, balanceTag = 2, betTag = 3;  // in the layout
constexpr int symbolsOnStrip = 12, symbolsInWindow = 3;
constexpr const char* symbols[] = {"seven.png", "cherries.png", "lemon.png", "bell.png", "diamond.png",
                                   "plum.png",  "crown.png",    "bar.png",   "wild.png"};

engine::SpriteFrame* randomSymbol() {
    return engine::SpriteFrameCache::shared().getFrame(symbols[engine::arc4random() % std::size(symbols)]);
}

engine::Sprite* symbolOn(const engine::Node* strip, int tag) {
    return engine::cast<engine::Sprite>(strip->getChildByTag(tag));
}

}  // namespace

Sample* Sample::create() {
    auto* sample = new Sample;
    return engine::created(sample, sample->init());
}

bool Sample::init() {
    if (!Layer::init() || !engine::SpriteFrameCache::shared().addSheet("Pictures/casino.plist"))
        return false;
    layout = engine::LayoutReader::read("Layouts/sample.ccbi", this);
    if (!layout)
        return false;
    addChild(layout);
    spin(nullptr);
    return true;
}

engine::ObjectSelector Sample::resolveSelector(std::string_view name) {
    if (name == "spin")
        return &Sample::spin;
    return name == "raiseBet" ? &Sample::raiseBet : &Sample::lowerBet;
}

engine::Node* Sample::getReel(int number) const {
    return layout->getChildByTag(machineTag)->getChildByTag(number);
}

engine::Node* Sample::getStrip(int reel) const {
    return engine::cast<engine::ScrollView>(getReel(reel)->getChildByTag(1))->getContainer()->getChildByTag(1);
}

void Sample::spin(engine::Object*) {
    if (spinning || balance < bet)
        return;
    spinning = true;
    showNumber(balanceTag, balance -= bet);
    for (int reel = 1; reel <= 3; ++reel) {
        const auto* strip = getStrip(reel);
        // Tags 0 to 2 take over the frames of tags 9 to 11, which were in view until now. Counting
        // upwards reads these before they get new ones.
        for (int i = 0; i < symbolsOnStrip; ++i)
            symbolOn(strip, i)->setDisplayFrame(
                i < symbolsInWindow ? symbolOn(strip, symbolsOnStrip - symbolsInWindow + i)->getDisplayFrame()
                                    : randomSymbol());
        auto* timelines = engine::cast<engine::AnimationManager>(getReel(reel)->getUserObject());
        timelines->run("Spin " + std::to_string(reel));
        if (reel == 3)
            timelines->setCompletionCallback(this, &Sample::stop);
    }
}

void Sample::stop() {
    spinning = false;
    // Tag 10, the middle one of the three in view.
    const auto onLine = [this](int reel) { return symbolOn(getStrip(reel), symbolsOnStrip - 2)->getDisplayFrame(); };
    // Nothing is won unless reels 1 and 2 match: with a bet of 1000 they bring 5000, or 50000 if
    // reel 3 matches too.
    if (onLine(1) == onLine(2))
        showNumber(balanceTag, balance += bet * (onLine(2) == onLine(3) ? 50 : 5));
}

void Sample::setBet(int newBet) {
    // Doubling and halving from 1000 meets both ends exactly: 64000 after six raises, 125 after
    // three cuts.
    bet = std::clamp(newBet, 125, 64000);
    showNumber(betTag, bet);
}

void Sample::showNumber(int tag, int number) {
    std::string digits = std::to_string(number);
    // Goes from the right, so that a comma doesn't shift the places still to come: 1234567 becomes
    // 1234,567 and then 1,234,567.
    for (int place = static_cast<int>(digits.size()) - 3; place > 0; place -= 3)
        digits.insert(place, ",");
    engine::cast<engine::Label>(layout->getChildByTag(tag))->setString(digits.c_str());
}

}  // namespace host
