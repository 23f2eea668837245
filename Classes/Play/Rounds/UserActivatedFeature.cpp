/*
 * Keeps the settings of a paid feature, works out its price and tells a delegate when that price
 * changes. Code that may change the price holds a `CostReportingLock`; the first lock notes the
 * price, and the release of the last one compares it with the new price and reports a difference
 * once. `ToggledReels` takes its price from a table by the whole set of active reels, so the pay
 * table has to be set before a set of reels costs anything.
 */
#include "Classes/Play/Rounds/UserActivatedFeature.h"

#include <cctype>

#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/GameplayEngine.h"

using engine::String;

namespace UserActivatedFeature {

// ---- Reports of the price

Abstract::CostReportingLock::CostReportingLock(Callback* allowReporting) : callback(allowReporting) {
    if (!callback)
        REPORT_ASSERTION("Locking method must be provided.");
    lock();
}

Abstract::CostReportingLock& Abstract::CostReportingLock::operator=(const CostReportingLock& other) {
    if (this == &other)
        return *this;
    // The old callback must get its release before it is replaced, or its feature would stay
    // locked for good.
    unlock();
    callback = other.callback;
    setLocked(other.locked);
    return *this;
}

void Abstract::CostReportingLock::setLocked(bool lock) {
    // The callback hears only real changes, so each lock object counts once at most, and an early
    // `unlock` followed by the destructor releases once.
    if (locked == lock)
        return;
    locked = lock;
    if (callback)
        callback->execute(!lock);
}

Abstract::CostReportingLock Abstract::lockCostReporting() {
    return CostReportingLock(DELEGATE(this, allowCostReporting));
}

void Abstract::allowCostReporting(bool allow) {
    if (!allow) {
        // With two nested locks the count goes 0, 1, 2, and only the first one notes the price. On
        // the way back, 2 to 1 returns early and 1 to 0 compares.
        if (reportingLocks++ == 0)
            costBeforeLock = getCurrentCost();
        return;
    }
    if (reportingLocks == 0 || --reportingLocks > 0 || !costBeforeLock)
        return;
    const double before = *costBeforeLock;
    // Cleared before the delegate is called, so that a lock which the delegate takes begins with a
    // fresh price.
    costBeforeLock = {};
    if (before != getCurrentCost() && costDelegate)
        costDelegate->userFeatureCostChanged();
}

// ---- The feature

bool Abstract::init(GameplayEngine* newEngine, CostDelegate* delegate) {
    engine = newEngine;
    costDelegate = delegate;
    return true;
}

double Abstract::getCurrentCost() const {
    // Without an engine the price is that of a bet of 1 on one line, which for `ToggledReels` is
    // the bare multiplier.
    return engine ? calculateCost(engine->getCurrentBet(), engine->getLines()) : calculateCost(1, 1);
}

bool Abstract::validateCost() {
    return !costDelegate || costDelegate->validateCost(this, getCurrentCost());
}

void Abstract::readSettings(const engine::Dictionary* settings) {
    // This lock outlives the one in `parseSettings`, so the noted price can still be dropped below
    // before the last release looks at it.
    const auto lock = lockCostReporting();
    if (parseSettings(settings) && getSettingsDelegate())
        getSettingsDelegate()->userFeatureSettingsUpdated();
    costBeforeLock = {};  // what the server has set is no news for the bet
}

// ---- Reels

ToggledReels* ToggledReels::create(String* name, GameplayEngine* engine, CostDelegate* delegate) {
    auto* reels = new ToggledReels;
    return engine::created(reels, reels->init(name, engine, delegate));
}

bool ToggledReels::init(String* newName, GameplayEngine* engine, CostDelegate* delegate) {
    name = newName;
    return Abstract::init(engine, delegate);
}

BitMask ToggledReels::stringToBitMask(const String* text) {
    BitMask reels;
    // Characters other than digits are skipped: "13" and "1,3" both give reels 1 and 3. Null gives
    // no reels. The cast is needed because `isdigit` is undefined for negative values.
    if (text)
        for (const char character : text->getText())
            if (std::isdigit(static_cast<unsigned char>(character)))
                reels[static_cast<unsigned>(character - '0')] = true;
    return reels;
}

std::string ToggledReels::bitMaskToString(const BitMask& reels) {
    std::string text;
    for (const int reel : reels.toVector())
        text += std::to_string(reel);
    return text;
}

void ToggledReels::setPayTable(engine::Array* items, String* type) {
    const auto lock = lockCostReporting();
    payTable = items;
    itemType = type;
    costMultipliers.clear();
    for (std::size_t index = 0; items && index < items->count(); ++index) {
        const auto* item = items->at<PayTableItem>(index);
        if (!item)
            return;
        // The key is the set of reels, so "13" and "31" name the same price, and the later item
        // wins.
        if (item->getItem() && item->getItem()->isEqual(type))
            costMultipliers[stringToBitMask(item->getName()).toInt()] = item->getValue();
    }
}

bool ToggledReels::setReelActive(int reel, bool active) {
    if (isReelActive(reel) == active)
        return true;
    const auto lock = lockCostReporting();
    const BitMask previous = activeReels;
    // The reel changes before the check because `validateCost` prices the reels as they are now.
    // When the delegate refuses, the old set returns while the lock still lives, so the price is
    // equal again and nothing is reported.
    activeReels[static_cast<unsigned>(reel)] = active;
    if (validateCost())
        return true;
    activeReels = previous;
    return false;
}

double ToggledReels::getCurrentCostMultiplier() const {
    const auto price = costMultipliers.find(activeReels.toInt());
    return price == costMultipliers.end() ? 0 : price->second;
}

double ToggledReels::calculateCost(double bet, long long) const {
    // With a multiplier of 25, a bet of 2 costs 50, whatever the number of lines.
    return getCurrentCostMultiplier() * bet;
}

String* ToggledReels::getSettingsString() const {
    return String::create(name->getText() + ":" + bitMaskToString(activeReels));
}

void ToggledReels::fillVizidDataDic(engine::Dictionary* fields) const {
    fields->setObject(String::create(bitMaskToString(activeReels)), name->getText());
}

bool ToggledReels::parseSettings(const engine::Dictionary* settings) {
    const auto lock = lockCostReporting();
    const int previous = activeReels.toInt();
    // Missing settings switch all reels off. The delegate isn't asked whether the price is
    // allowed.
    activeReels = stringToBitMask(settings ? settings->get<String>(name->getText()) : nullptr);
    return activeReels.toInt() != previous;
}

}  // namespace UserActivatedFeature
