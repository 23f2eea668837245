/*
 * Colours the amount in the popup for a large win while it is counting up. ValueAction has no tint
 * for a label's stroke or fill, so two kinds are defined here, each with a way to find the label,
 * read its colour and write it. getAmountLabelAction then runs these tints beside the base class's
 * count.
 */
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavMegaWinPopupLayer.h"

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Action;
using engine::DelayTime;
using engine::Label;
using engine::Numbers;
using engine::Sequence;
using engine::ValueAction;

static engine::Color3 colorOf(Numbers value) {
    // Values between two colours are fractions and may leave the range, and converting a float
    // outside 0 to 255 to a byte is undefined.
    const auto byte = [](float part) { return static_cast<std::uint8_t>(std::clamp(part, 0.0f, 255.0f)); };
    return {byte(value.x), byte(value.y), byte(value.z)};
}

static void* findLabel(engine::Object* target) {
    return engine::cast<Label>(target);
}

static constexpr ValueAction::Kind stroke{
    ValueAction::Rule::Plain, findLabel,
    [](const void* label) { return Numbers(static_cast<const Label*>(label)->getStrokeColor()); },
    [](void* label, Numbers color) { static_cast<Label*>(label)->setStrokeColor(colorOf(color)); }};
static constexpr ValueAction::Kind fill{
    ValueAction::Rule::Plain, findLabel,
    [](const void* label) { return Numbers(static_cast<const Label*>(label)->getFillColor()); },
    [](void* label, Numbers color) { static_cast<Label*>(label)->setFillColor(colorOf(color)); }};
using TintStrokeTo = engine::ChangeTo<stroke, engine::Color3>;
using TintFillTo = engine::ChangeTo<fill, engine::Color3>;

// For Mega the stroke turns purple from second 2 to 3. For Epic it does so from 1 to 2, and the
// fill turns green from 3 to 4.
Action* VevuzIzUrevavMegaWinPopupLayer::getAmountLabelAction() {
    constexpr engine::Color3 purple{195, 0, 166}, green{63, 251, 0};
    Action* count = CCBMegaWinPopupLayer::getAmountLabelAction();
    switch (getEvolutionStage()) {
        case CCBMegaWinEvolutionStage::Mega:
            return engine::Spawn::create(
                {count, Sequence::create({DelayTime::create(2), TintStrokeTo::create(1, purple)})});
        case CCBMegaWinEvolutionStage::Epic:
            return engine::Spawn::create(
                {count, Sequence::create({DelayTime::create(1), TintStrokeTo::create(1, purple), DelayTime::create(1),
                                          TintFillTo::create(1, green)})});
        default:
            return count;
    }
}
