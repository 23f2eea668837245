/*
 * Turns the configuration's animation tables into sprites for symbols, and builds the blinking
 * frames around them. readIconAnimations() fills two maps keyed by icon name, which are read on
 * first use and then kept; getFrameDataForLottery() picks an entry from them, and
 * createSymbolAnimation() makes a film of it for the plain, bonus and scatter symbols. An entry's
 * isIgnored flag splits the animations into two kinds, and a lookup finds only the kind it asks
 * for.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Array;
using engine::Dictionary;
using engine::Node;
using engine::Sprite;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// Accepts two layouts: a dictionary whose keys are the names, or an array whose entries carry a
// "LotteryName". Entries without a name, a path format or a frame count are left out.
Scene::IconAnimations Scene::readIconAnimations(const char* key) const {
    IconAnimations animations;
    const auto add = [&](String* name, const Dictionary* entry) {
        auto* format = entry ? entry->get<String>("FramePathFormat") : nullptr;
        if (!name || !format || !entry->objectForKey("FramesCount"))
            return;
        // A name without an icon tag is tried as a pay rule and replaced by that rule's icon; if
        // there is none, it stays as it is. As try_emplace() keeps what is there, the first of two
        // entries for the same icon wins.
        const auto* icon = getIconTag(name) < 0 ? getIconNameByPayRule(name) : nullptr;
        animations.try_emplace(
            (icon ? icon : name)->getText(),
            IconAnimationAssociationData{format, StringUtils::getInt(entry->objectForKey("FramesCount"), 0),
                                         StringUtils::getBool(entry->objectForKey("IsIgnored"), false)});
    };
    const auto* settings = getConfiguration()->getObject(nullptr, "Game", "SlotMachine", key);
    if (const auto* byName = engine::cast<const Dictionary>(settings))
        for (const auto& entry : *byName)
            add(String::create(entry.key), engine::cast<const Dictionary>(entry.value));
    else if (const auto* list = engine::cast<const Array>(settings))
        for (const auto* element : *list) {
            // An element that isn't a dictionary ends the reading, so the entries after it are not
            // taken in.
            const auto* entry = engine::cast<const Dictionary>(element);
            if (!entry)
                break;
            add(entry->get<String>("LotteryName"), entry);
        }
    return animations;
}

const Scene::IconAnimations& Scene::getIconAnimationAssociation() const {
    return lazyAssignmentFunc(iconAnimationAssociation, this, &Scene::lazyIconAnimationAssociation);
}

const Scene::IconAnimations& Scene::getIconScatterAnimationAssociation() const {
    return lazyAssignmentFunc(iconScatterAnimationAssociation, this, &Scene::lazyIconScatterAnimationAssociation);
}

// The result points into the kept maps, so callers must not delete it. A null name finds nothing.
const IconAnimationAssociationData* Scene::getFrameDataForLottery(const String* name, bool isIgnored) const {
    const auto findIn = [&](const IconAnimations& animations) {
        const auto found = name ? animations.find(name->getText()) : animations.end();
        return found != animations.end() && found->second.isIgnored == isIgnored ? &found->second : nullptr;
    };
    // In free rounds an entry of the scatter table wins, but if it is missing or of the other
    // kind, the general table still gets its turn.
    const auto* ofFreeRounds =
        getGameplayEngine()->isFreeRoundOfAnyKind() ? findIn(getIconScatterAnimationAssociation()) : nullptr;
    return ofFreeRounds ? ofFreeRounds : findIn(getIconAnimationAssociation());
}

Sprite* Scene::createSymbolAnimation(const String* name, bool isIgnored, float duration, unsigned repeats) {
    const auto* frames = getFrameDataForLottery(name, isIgnored);
    if (!frames)
        return nullptr;
    // The rate is rounded down to whole frames, so a run can last a little longer than asked: 25
    // frames in 2 seconds give 12 per second, and the run takes about 2.08 seconds.
    auto* animation = getResourceProvider()->createFilm(
        {.framePathFormat = frames->framePathFormat,
         .framesCount = frames->framesCount,
         .framesPerSecond = std::floor(static_cast<float>(frames->framesCount) / duration),
         .repeats = false,
         .times = repeats});
    animation->setSizeScaled(getAnimatedIconSize());
    animation->setAnchorPoint(0.5f, 0.5f);
    return animation;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* name = getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row));
    const auto* frames = getFrameDataForLottery(name, false);
    // An entry with 0 frames counts as no animation here, and the still icon is shown instead.
    return frames && frames->framesCount != 0 ? createSymbolAnimation(name, false, getLineDrawerBlinkStayDuration(), 1)
                                              : getIcon(name);
}

bool Scene::isHighIcon(const String* payRule) const {
    if (!payRule || payRule->isEmpty())
        return false;
    // A configured list decides alone; the frames and the name are then not looked at.
    if (getHighIconPayRules())
        return getHighIconPayRules()->containsObject(payRule);
    const auto* frames = getFrameDataForLottery(getIconNameByPayRule(payRule), false);
    // Matches anywhere in the rule and respects case, so "SuperBonus" is special as well, but
    // "bonus" is not.
    const auto has = [&](const char* part) { return payRule->getText().find(part) != std::string::npos; };
    return frames && frames->framesCount != 0 && !has("Bonus") && !has("WildCard") && !has("Scatter");
}

// ---- Bonus and scatter symbols

String* Scene::findSpecialIconName(const char* payRule) const {
    const String rule(payRule);
    auto* name = getIconNameByPayRule(&rule);
    return name ? name : String::createWithFormat("%s%s", getGamePrefix(), payRule);
}

String* Scene::getBonusIconName() const {
    return lazyAssignmentFunc(bonusIconName, this, &Scene::lazyBonusIconName);
}

String* Scene::getScatterIconName() const {
    return lazyAssignmentFunc(scatterIconName, this, &Scene::lazyScatterIconName);
}

// Asks for the ignored kind, so a bonus entry without "IsIgnored" yields null and callers must
// expect that. One run lasts as long as a line's blinking unless the configuration allows a
// duration of its own.
Node* Scene::createBonusAnimation() {
    return createSymbolAnimation(
        getBonusIconName(), true,
        allowBonusBlinkAnimationDuration() ? getBonusBlinkAnimationDuration() : getLineDrawerBlinkStayDuration(),
        ResourceProvider::repeatForever);
}

// Unlike for the bonus, the configuration chooses which kind is wanted, the ignored one by
// default. If the table's entry is of the other kind, the result is null.
Node* Scene::createScatterAnimation() {
    const bool isIgnored = getConfiguration()->getBool(true, "Game", "SlotMachine", "IconAnimationAssociation",
                                                       "Scatter", "isIgnoredScatterAnimation");
    return createSymbolAnimation(getScatterIconName(), isIgnored, getLineDrawerBlinkStayDuration(),
                                 ResourceProvider::repeatForever);
}

// ---- Frames

Sprite* Scene::makeAnimationWithString(const String* descriptor, engine::Size size, engine::Size animatedSize,
                                       unsigned repeats) {
    auto* animation = getResourceProvider()->createSpriteWithOptions(descriptor, size, animatedSize, repeats, -1);
    const int blinks = getLineDrawerFrameBlinkCount();
    const float duration = getLineDrawerBlinkStayDuration();
    // Without blinks or time the frame is shown steadily; this also keeps the division below from
    // having a zero divisor.
    if (blinks < 1 || duration <= 0)
        return animation;
    // Each blink is one fade in and one fade out of equal length: 3 blinks in 1.5 seconds make
    // each fade 0.25 seconds. The last step is a fade out, so the sprite ends up invisible.
    const float half = duration / static_cast<float>(blinks) / 2;
    auto* blinking =
        engine::Repeat::create(engine::Sequence::create({engine::FadeIn::create(half), engine::FadeOut::create(half)}),
                               static_cast<unsigned>(blinks));
    constexpr int blinkTag = 10001;
    blinking->setTag(blinkTag);
    animation->runAction(blinking);
    return animation;
}

// The cells make no difference here: the same frame is built for whichever symbols win.
Sprite* Scene::getIconForegroundAnimationSprite(const Pairs*) {
    const auto* name = getLineDrawerFrameName();
    const auto make = [&](const String* descriptor) {
        return makeAnimationWithString(descriptor, getIconSize(), getAnimatedIconSize(),
                                       ResourceProvider::repeatForever);
    };
    const auto parts = StringUtils::splitString(name, '#')->all<String>();
    if (parts.size() < 2)
        return make(name);
    // With several descriptors, such as "A#B", each becomes a child of one plain sprite, later
    // ones above earlier ones. The children blink by themselves, as the blinking runs on each of
    // them and not on the holder.
    auto* holder = Sprite::create();
    holder->setContentSize(16, 16);
    holder->setAnchorPoint(0, 0);
    for (const auto* part : parts)
        holder->addChild(make(part));
    return holder;
}
