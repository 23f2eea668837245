#include "Classes/Model/Rounds/RoundProperties.h"

#include <algorithm>
#include <iterator>
#include <numeric>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"

namespace {

template <class T>
void add(T& value, T other) {
    if (value != -1)
        value += other;
}

template <class T>
void multiply(T& value, int factor) {
    if (value != -1)
        value *= static_cast<T>(factor);
}

template <class T>
void fill(T& value, T fallback) {
    if (value == -1)
        value = fallback;
}

void unite(std::vector<int>& list, const std::vector<int>& other) {
    list.insert(list.end(), other.begin(), other.end());
    std::sort(list.begin(), list.end());
    list.erase(std::unique(list.begin(), list.end()), list.end());
}

void fill(std::vector<int>& list, const std::vector<int>& fallback) {
    if (list.empty())
        list = fallback;
}

}  // namespace

BounceProperties& BounceProperties::operator+=(const BounceProperties& other) {
    add(action, other.action);
    add(height, other.height);
    add(rate, other.rate);
    add(duration, other.duration);
    return *this;
}

BounceProperties& BounceProperties::operator*=(int factor) {
    multiply(action, factor);
    multiply(height, factor);
    multiply(rate, factor);
    multiply(duration, factor);
    return *this;
}

BounceProperties& BounceProperties::operator|=(const BounceProperties& fallback) {
    fill(action, fallback.action);
    fill(height, fallback.height);
    fill(rate, fallback.rate);
    fill(duration, fallback.duration);
    return *this;
}

FastStopProperties& FastStopProperties::operator+=(const FastStopProperties& other) {
    bounce += other.bounce;
    add(delayAfterResponse, other.delayAfterResponse);
    add(decelerationDuration, other.decelerationDuration);
    return *this;
}

FastStopProperties& FastStopProperties::operator*=(int factor) {
    bounce *= factor;
    multiply(delayAfterResponse, factor);
    multiply(decelerationDuration, factor);
    return *this;
}

FastStopProperties& FastStopProperties::operator|=(const FastStopProperties& fallback) {
    bounce |= fallback.bounce;
    fill(delayAfterResponse, fallback.delayAfterResponse);
    fill(decelerationDuration, fallback.decelerationDuration);
    return *this;
}

AnticipationDependencies& AnticipationDependencies::operator+=(const AnticipationDependencies& other) {
    add(delayPerDependency, other.delayPerDependency);
    add(durationPerDependency, other.durationPerDependency);
    unite(delayedByReels, other.delayedByReels);
    unite(triggeredByReels, other.triggeredByReels);
    return *this;
}

AnticipationDependencies& AnticipationDependencies::operator*=(int factor) {
    multiply(delayPerDependency, factor);
    multiply(durationPerDependency, factor);
    return *this;
}

AnticipationDependencies& AnticipationDependencies::operator|=(const AnticipationDependencies& fallback) {
    fill(delayPerDependency, fallback.delayPerDependency);
    fill(durationPerDependency, fallback.durationPerDependency);
    fill(delayedByReels, fallback.delayedByReels);
    fill(triggeredByReels, fallback.triggeredByReels);
    return *this;
}

AnticipationProperties& AnticipationProperties::operator+=(const AnticipationProperties& other) {
    add(speed, other.speed);
    add(delayAfterResponse, other.delayAfterResponse);
    add(transitionDuration, other.transitionDuration);
    add(duration, other.duration);
    dependencies += other.dependencies;
    return *this;
}

AnticipationProperties& AnticipationProperties::operator*=(int factor) {
    multiply(speed, factor);
    multiply(delayAfterResponse, factor);
    multiply(transitionDuration, factor);
    multiply(duration, factor);
    dependencies *= factor;
    return *this;
}

AnticipationProperties& AnticipationProperties::operator|=(const AnticipationProperties& fallback) {
    fill(speed, fallback.speed);
    fill(delayAfterResponse, fallback.delayAfterResponse);
    fill(transitionDuration, fallback.transitionDuration);
    fill(duration, fallback.duration);
    dependencies |= fallback.dependencies;
    return *this;
}

MaxSpeedProperties& MaxSpeedProperties::operator+=(const MaxSpeedProperties& other) {
    add(minimumDuration, other.minimumDuration);
    add(speed, other.speed);
    add(delayAfterResponse, other.delayAfterResponse);
    return *this;
}

MaxSpeedProperties& MaxSpeedProperties::operator*=(int factor) {
    multiply(minimumDuration, factor);
    multiply(speed, factor);
    multiply(delayAfterResponse, factor);
    return *this;
}

MaxSpeedProperties& MaxSpeedProperties::operator|=(const MaxSpeedProperties& fallback) {
    fill(minimumDuration, fallback.minimumDuration);
    fill(speed, fallback.speed);
    fill(delayAfterResponse, fallback.delayAfterResponse);
    return *this;
}

// ---- One reel in one mode

void RoundModeProperties::add(const RoundModeProperties* other) {
    if (!other)
        return;
    ::add(storedAngle, other->storedAngle);
    ::add(storedStartDelay, other->storedStartDelay);
    ::add(storedAccelerationDuration, other->storedAccelerationDuration);
    ::add(storedDecelerationDuration, other->storedDecelerationDuration);
    rise += other->rise;
    max += other->max;
    bounce += other->bounce;
}

RoundModeProperties* RoundModeProperties::plus(const RoundModeProperties* other) const {
    auto* sum = copied(this);
    sum->add(other);
    return sum;
}

void RoundModeProperties::multiplyBy(int factor) {
    if (factor == 1)
        return;
    multiply(storedAngle, factor);
    multiply(storedStartDelay, factor);
    multiply(storedAccelerationDuration, factor);
    multiply(storedDecelerationDuration, factor);
    rise *= factor;
    max *= factor;
    bounce *= factor;
}

RoundModeProperties* RoundModeProperties::multipliedBy(int factor) const {
    if (factor == 0)
        return create();
    auto* product = copied(this);
    product->multiplyBy(factor);
    return product;
}

void RoundModeProperties::updateWithFallback(const RoundModeProperties* fallback) {
    if (!fallback)
        return;
    fill(storedAngle, fallback->storedAngle);
    fill(storedStartDelay, fallback->storedStartDelay);
    fill(storedAccelerationDuration, fallback->storedAccelerationDuration);
    fill(storedDecelerationDuration, fallback->storedDecelerationDuration);
    fill(storedIconBlurFadeInDelay, fallback->storedIconBlurFadeInDelay);
    fill(storedIconBlurFadeOutDelay, fallback->storedIconBlurFadeOutDelay);
    fill(storedIconBlurFadeInDuration, fallback->storedIconBlurFadeInDuration);
    fill(storedIconBlurFadeOutDuration, fallback->storedIconBlurFadeOutDuration);
    rise |= fallback->rise;
    max |= fallback->max;
    bounce |= fallback->bounce;
}

RoundModeProperties* RoundModeProperties::updatedWithFallback(const RoundModeProperties* fallback) const {
    auto* completed = copied(this);
    completed->updateWithFallback(fallback);
    return completed;
}

void RoundModeProperties::scaleToReelHeight(double height) {
    rise.height *= height;
    max.speed *= height;
    bounce.height *= height;
}

RoundModeProperties* RoundModeProperties::scaledToReelHeight(double height) const {
    auto* scaled = copied(this);
    scaled->scaleToReelHeight(height);
    return scaled;
}

// ---- One reel

namespace {

engine::Dictionary* copiedModes(const engine::Dictionary* modes) {
    if (!modes)
        return nullptr;
    auto* copies = engine::Dictionary::create();
    for (const auto& entry : *modes)
        copies->setObject(entry.value->copyWithZone(), entry.key);
    return copies;
}

/// Combines each mode of `source` with the one of the same name in `target`; a mode that isn't there is copied.
template <class Combine>
void combineModes(engine::Dictionary* target, const engine::Dictionary* source, Combine combine) {
    for (const auto& entry : *source) {
        auto* mode = target->get<RoundModeProperties>(entry.key);
        if (mode)
            (mode->*combine)(static_cast<const RoundModeProperties*>(entry.value));
        else
            target->setObject(entry.value->copyWithZone(), entry.key);
    }
}

}  // namespace

engine::Object* ReelRoundProperties::copyWithZone() const {
    auto* copy = engine::autoreleased(new ReelRoundProperties(*this));
    copy->setModes(copiedModes(getModes()));
    return copy;
}

void ReelRoundProperties::setFastStop(const FastStopProperties& value) {
    fastStop = value;
    setDirty(true);
}

void ReelRoundProperties::setAnticipation(const AnticipationProperties& value) {
    anticipation = value;
    setDirty(true);
}

void ReelRoundProperties::add(const ReelRoundProperties* other) {
    if (!other)
        return;
    fastStop += other->fastStop;
    anticipation += other->anticipation;
    if (!other->getModes())
        return;
    if (!getModes())
        setModes(engine::Dictionary::create());
    combineModes(getModes(), other->getModes(), &RoundModeProperties::add);
}

ReelRoundProperties* ReelRoundProperties::plus(const ReelRoundProperties* other) const {
    auto* sum = copied(this);
    sum->add(other);
    return sum;
}

void ReelRoundProperties::multiplyBy(int factor) {
    if (factor == 1)
        return;
    fastStop *= factor;
    anticipation *= factor;
    if (getModes())
        for (const auto& entry : *getModes())
            static_cast<RoundModeProperties*>(entry.value)->multiplyBy(factor);
}

ReelRoundProperties* ReelRoundProperties::multipliedBy(int factor) const {
    if (factor == 0)
        return create();
    auto* product = copied(this);
    product->multiplyBy(factor);
    return product;
}

void ReelRoundProperties::updateWithFallback(const ReelRoundProperties* fallback) {
    if (!fallback)
        return;
    fastStop |= fallback->fastStop;
    anticipation |= fallback->anticipation;
    if (!getModes())
        setModes(copiedModes(fallback->getModes()));
    else if (fallback->getModes())
        combineModes(getModes(), fallback->getModes(), &RoundModeProperties::updateWithFallback);
}

ReelRoundProperties* ReelRoundProperties::updatedWithFallback(const ReelRoundProperties* fallback) const {
    auto* completed = copied(this);
    completed->updateWithFallback(fallback);
    return completed;
}

RoundModeProperties* ReelRoundProperties::extractModeProperties(const engine::Array* modeNames) const {
    RoundModeProperties* extracted = nullptr;
    if (!getModes() || !modeNames)
        return nullptr;
    for (const engine::Object* element : *modeNames) {
        const auto* name = engine::cast<const engine::String>(element);
        if (!name)
            break;
        const auto* mode = getModes()->get<RoundModeProperties>(name->getText());
        if (!extracted)
            extracted = copied(mode);
        else
            extracted->updateWithFallback(mode);
    }
    return extracted;
}

// ---- The machine

engine::Object* RoundProperties::copyWithZone() const {
    auto* copy = engine::autoreleased(new RoundProperties(*this));
    copy->setReels(copiedDeeply(getReels()));
    copy->setAnticipationPayrules(copiedModes(getAnticipationPayrules()));
    return copy;
}

namespace {

RoundProperties* fallbackSettings() {
    auto* configuration = locator()->getAppConfiguration();
    const auto* settings = configuration
                               ? configuration->findDictionary("Debug", "Fallback", "DynamicSpinControl", "SlotMachine")
                               : nullptr;
    return settings ? RoundPropertiesParser::parse(settings) : nullptr;
}

void completePayrules(RoundProperties* result, const RoundProperties* fallback, int reelsCount) {
    if (!result->getAnticipationPayrules())
        result->setAnticipationPayrules(engine::Dictionary::create());
    if (!fallback->getAnticipationPayrules())
        return;
    for (const auto& entry : *fallback->getAnticipationPayrules()) {
        if (result->getAnticipationPayrules()->objectForKey(entry.key))
            continue;
        auto* rule = static_cast<AnticipationPayrule*>(entry.value);
        if (rule->getAvailableOnReels().empty()) {
            rule->getAvailableOnReels().resize(static_cast<std::size_t>(reelsCount));
            std::iota(rule->getAvailableOnReels().begin(), rule->getAvailableOnReels().end(), 0);
        }
        result->getAnticipationPayrules()->setObject(rule, entry.key);
    }
}

/// The fallback has a first reel and what each further one adds to it.
void completeReels(RoundProperties* result, const RoundProperties* fallback, int reelsCount) {
    if (!result->getReels())
        result->setReels(engine::Array::create());
    const auto* first = fallback->getReels() ? fallback->getReels()->at<ReelRoundProperties>(0) : nullptr;
    const auto* step = fallback->getReels() ? fallback->getReels()->at<ReelRoundProperties>(1) : nullptr;
    if (!first)
        return;
    for (int index = 0; index < reelsCount; ++index) {
        auto* reel = first->plus(step ? step->multipliedBy(index) : nullptr);
        auto& dependencies = reel->getAnticipation().dependencies;
        for (int before = 0; before < index; ++before) {
            dependencies.triggeredByReels.push_back(before);
            dependencies.delayedByReels.push_back(before);
        }
        if (auto* known = result->getReels()->at<ReelRoundProperties>(static_cast<std::size_t>(index)))
            known->updateWithFallback(reel);
        else
            result->getReels()->addObject(reel);
    }
}

}  // namespace

RoundProperties* RoundProperties::applyFallbackSettings(const RoundProperties* properties, int reelsCount) {
    auto* result = copied(properties);
    if (result)
        result->setDirty(false);
    const auto* fallback = reelsCount > 0 ? fallbackSettings() : nullptr;
    if (!fallback)
        return result;
    if (!result)
        result = create();
    completePayrules(result, fallback, reelsCount);
    completeReels(result, fallback, reelsCount);
    result->setDirty(!properties);
    return result;
}
