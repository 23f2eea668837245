/*
 * Turns settings into what the base scene asks for: layout files, sounds, tag paths, stage
 * indices, timelines and reward texts. Lookups by layer go through valueFor(), which makes a
 * dictionary key of the layer type; those by option go through entryFor(), whose key is the reward
 * type. The index picks an element where an entry is an array, or is filled into a text. The
 * overrides of loadLayer(), updateWinLabel() and openUnselectedItem() add to the base's work: a
 * win that counts up while the exit buttons wait, a multiplier field and a single sound.
 */
#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Dictionary;
using engine::Object;
using engine::String;
using Scene = ConfigurableMultiStrikeBonusSceneLayer;
using Type = MultiStrikeBonusLayerType;

// ---- By layer

/// Null for a layer that the dictionary doesn't name.
static Object* valueFor(Type type, const Dictionary* values) {
    // The type's numeric value is the index here, so the names must stand in the order of the
    // enumerators. A new layer type needs its name at the same place.
    static constexpr const char* names[] = {"TransitionController", "PermanentHUD", "WelcomePopup",
                                            "CongratulationsPopup", "Stages"};
    const auto index = static_cast<std::size_t>(type);
    return index < std::size(names) ? values->get<Object>(names[index]) : nullptr;
}

/// The text, or that of the array's element.
static String* textFor(Type type, int index, const Dictionary* values) {
    auto* value = valueFor(type, values);
    if (const auto* array = engine::cast<Array>(value))
        return array->at<String>(static_cast<std::size_t>(index));
    return engine::cast<String>(value);
}

static String* filled(const String* pattern, int index) {
    return String::create(engine::formatText(pattern->getText(), index));
}

String* Scene::ccbFileNameForLayer(Type type, int index) {
    auto* name = textFor(type, index, getCCBFileNamesForLayers());
    // Only a text shared by all indices is a pattern: "Stage%d" with index 2 gives "Stage2". An
    // array's element already belongs to its index and stays as written.
    const bool isElement = engine::cast<Array>(valueFor(type, getCCBFileNamesForLayers()));
    return name && !isElement ? filled(name, index) : name;
}

String* Scene::backgroundSoundForLayer(Type type, int index) {
    return textFor(type, index, getBackgroundSoundsForLayers());
}

String* Scene::appearanceSoundForLayer(Type type, int index) {
    return textFor(type, index, getAppearanceSoundsForLayers());
}

/// Each text with the number in its place; the rest from another kind of element on doesn't count.
static Array* filledTags(const Object* value, int index) {
    // A value that is neither text nor array leaves this empty, so callers get an array and not
    // null.
    auto* tags = Array::create();
    if (const auto* text = engine::cast<const String>(value))
        tags->addObject(filled(text, index));
    if (const auto* array = engine::cast<const Array>(value))
        for (const Object* element : *array) {
            const auto* text = engine::cast<const String>(element);
            // With index 2, the elements "a%d", "b%d", a number and "c%d" give "a2" and "b2" only.
            if (!text)
                break;
            tags->addObject(filled(text, index));
        }
    return tags;
}

Array* Scene::atlasDescriptionTagsForLayer(Type type, int index) {
    const auto* value = valueFor(type, getAtlasDescriptorTagsForLayers());
    const auto* array = engine::cast<const Array>(value);
    const auto isArray = [](const Object* element) { return engine::cast<const Array>(element) != nullptr; };
    // A flat list of tags may happen to be as long as the number of stages, so the length alone
    // doesn't decide: some element must itself be an array. With three stages, "a", "b", "c" are
    // three tags for every stage, but "a", ["b", "c"], "d" is by stage and gives stage 1 the tags
    // "b" and "c".
    const bool isByStage = array && type == Type::Stages && static_cast<int>(array->count()) == getMaxStagesNumber() &&
                           index >= 0 && index < getMaxStagesNumber() &&
                           std::any_of(array->begin(), array->end(), isArray);
    if (!isByStage)
        return filledTags(value, index);
    // One element of another kind spoils the whole entry: no stage gets tags then, even one whose
    // own element is well formed.
    const bool isValid = std::all_of(array->begin(), array->end(), [&](const Object* element) {
        return isArray(element) || engine::cast<const String>(element);
    });
    return isValid ? filledTags(array->objectAtIndex(static_cast<std::size_t>(index)), index) : Array::create();
}

Array* Scene::tagPathFor(const Dictionary* paths, Type type, int index) const {
    auto* value = valueFor(type, paths);
    const auto* array = engine::cast<Array>(value);
    // Here the length alone decides, unlike for the atlas tags: an array with as many elements as
    // there are stages is read as one path for each stage. Any other length is a single path that
    // all stages share.
    if (array && type == Type::Stages && static_cast<int>(array->count()) == getMaxStagesNumber())
        value = array->objectAtIndex(static_cast<std::size_t>(index));
    // A path may be written as text, which is parsed, or as an array, which is returned as it is.
    // Anything else gives null.
    if (const auto* text = engine::cast<String>(value))
        return StringUtils::stringToTagPath(text);
    return engine::cast<Array>(value);
}

Array* Scene::tagPathForLayerContainer(Type type, int index) const {
    return tagPathFor(getTagPathsForLayerContainers(), type, index);
}

Array* Scene::tagPathForMenuInLayer(Type type, int index) {
    return tagPathFor(getTagPathsForMenusInLayers(), type, index);
}

Array* Scene::tagPathForRewardsContainerInLayer(Type type, int index) {
    return tagPathFor(getTagPathsForRewardsContainersInLayers(), type, index);
}

Array* Scene::tagPathForRewardAnimationsInLayer(Type type, int index) {
    return tagPathFor(getTagPathsForRewardAnimationsInLayers(), type, index);
}

// ---- Stages and timelines

int Scene::stageIndexForBonusStepIndex(int step) {
    const auto* indices = getStageIndicesForBonusSteps();
    // Without this the count less one below would wrap around to a huge index.
    if (indices->isEmpty())
        return 0;
    // Steps past the end keep the last entry and negative ones take the first. With "0", "1", "2"
    // and three stages, step 5 gives stage 2.
    const auto* index =
        indices->at<String>(std::min(static_cast<std::size_t>(std::max(step, 0)), std::size_t{indices->count() - 1}));
    // The result stays within the stages that exist: the default entry "1" with the default single
    // stage is clamped to 0. The inner max keeps the upper bound from falling below the lower one,
    // which std::clamp doesn't allow.
    return index ? std::clamp(index->intValue(), 0, std::max(getMaxStagesNumber(), 1) - 1) : 0;
}

String* Scene::timelineNameForTransition(int from, int to) {
    // From 0 to 1 the default format gives "Transition 0-1 Timeline".
    return String::create(engine::formatText(getTransitionsTimelineNameFormat()->getText(), from, to));
}

static String* entryFor(const GameLottery* option, const Dictionary* names) {
    const auto* type = option ? option->getRewardTypeString() : nullptr;
    return type ? names->get<String>(type->getText()) : nullptr;
}

String* Scene::timelineNameForLotteryReward(GameLottery* option, bool selected) {
    return entryFor(option,
                    selected ? getTimelineNamesForSelectedRewardTypes() : getTimelineNamesForUnselectedRewardTypes());
}

String* Scene::timelineNameForLotteryAnimation(GameLottery* option, bool selected) {
    auto* name = entryFor(
        option, selected ? getTimelineNamesForSelectedAnimationTypes() : getTimelineNamesForUnselectedAnimationTypes());
    // An animation type without an entry of its own falls back to the common timeline;
    // timelineNameForLotteryReward() has no such fallback.
    return name ? name : timelineNameForAnimation();
}

// ---- Items

String* Scene::selectionSoundForLottery(GameLottery* option) {
    return entryFor(option, getSelectionSoundsForLotteryRewardTypes());
}

String* Scene::rewardStringLorLottery(GameLottery* option) {
    const auto* own = entryFor(option, getRewardFormatsForLotteryRewardTypes());
    // A configured format replaces the usual one but receives the same value, so it must suit its
    // kind: text for a multiplier, whose win is already formatted, and a number for the others. A
    // bonus multiplier of 3 usually reads "x3", and a selection of 2 reads "+2 LIVES".
    const auto fill = [&](const char* usual, const auto& value) {
        return String::create(engine::formatText(own ? own->getText() : usual, value));
    };
    const auto value = static_cast<long long>(option->getRewardValue());
    if (option->isMultiplier())
        return fill("%s", StringUtils::formatAmount(getWinOf(option)));
    return option->isBonusMultiplier() ? fill("x%d", value)
           : option->isSelection()     ? fill("+%d LIVES", value)
           : option->isLevelUp()       ? fill("Level Up", value)
                                       : fill("%d", value);
}

bool Scene::openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback) {
    // The exchange reads the old flag and sets it in one step, so only the first call gets past.
    // Nothing sets it back, so a scene plays the sound once in its life.
    if (!std::exchange(haveUnselectedItemsSounded, true))
        playSoundEffect(getUnselectedItemsSoundName());
    return MultiStrikeBonusSceneLayer::openUnselectedItem(item, option, attachCallback);
}

// ---- The multiplier

void Scene::updateWinLabel(bool animated) {
    MultiStrikeBonusSceneLayer::updateWinLabel(animated);
    updateMultiplierField();
}

void Scene::updateMultiplierField() {
    const auto changesIt = [](const StrikeEffect& effect) {
        return effect.multiplier != StrikeEffect::Multiplier::Stay;
    };
    // When no effect in the table changes the multiplier, the label is left untouched.
    if (std::ranges::any_of(getEffects(), changesIt))
        setText(getAccumulatedMultiplierLabel(),
                String::create(engine::formatText(getAccumulatedMultiplierFormat()->getText(),
                                                  formatCoins(getAccumulatedMultiplier()))));
}

// ---- The win at the end

void Scene::loadLayer(Type type, int index) {
    // The base goes first, since the steps below need the popup's menu and labels.
    MultiStrikeBonusSceneLayer::loadLayer(type, index);
    if (type != Type::CongratulationsPopup)
        return;
    // The count and the lock on the buttons share one duration: with 2, the win climbs from 0 for
    // two seconds and the buttons come back after the same two. With the default of -1 the buttons
    // are never locked here.
    if (const float duration = getCongratsPopupWinCountingDuration(); duration > 0) {
        setExitButtonsEnabled(false);
        countUp(getCongratsTotalWinLabel(), 0, finalCongratsWinValue(), duration, this,
                &Scene::formatIncreasingCongratsTotalWin);
        scheduleOnce(&Scene::activateExitButtons, duration);
    }
    setText(getCongratulationsWinCalculationLabel(), constructWinCalculateValue());
    setText(getCongratulationsWinCalculationDescriptionLabel(), constructWinCalculateDescriptionValue());
}

void Scene::setExitButtonsEnabled(bool enabled) {
    if (const auto* menu = getSpecificMenu(Type::CongratulationsPopup, 0))
        for (auto* item : menu->getChildren()->all<engine::MenuItem>())
            item->setEnabled(enabled);
}

String* Scene::constructWinCalculateDescriptionValue() {
    // A multiplier below 2 doesn't change the win, so the formula leaves it out: scatter 3 with
    // bonus 1 gives the scatter text alone.
    const bool countsScatter = getScatterMultiplier() >= 2, countsBonus = getBonusMultiplier() >= 2;
    if (countsScatter && countsBonus)
        return getLocalizedString_FormulaScatterBonus();
    if (countsScatter)
        return getLocalizedString_FormulaScatter();
    return countsBonus ? getLocalizedString_FormulaBonus() : getLocalizedString_FormulaNormal();
}
