/*
 * Keeps one number within a range, steps it by buttons and shows it in a label. Clicks, direct
 * settings and changes of the range end in take, which clamps the number, updates the buttons and
 * the label, and reports a change through the delegate. The driver points weakly to the label and
 * the buttons, while they hold it as their decorator.
 */
#include "Classes/DeveloperTools/Unreleased/GameCheatValueDriver.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

GameCheatValueDriver::GameCheatValueDriver() = default;
GameCheatValueDriver::~GameCheatValueDriver() = default;

bool GameCheatValueDriver::init(engine::Label* newValueLabel, ValueChanged* newValueChanged,
                                FormatValue* newFormatValue) {
    if (!newValueLabel)
        return REPORT_ASSERTION("valueLabel may not be NULL"), false;
    if (!newValueChanged || !newFormatValue)
        return REPORT_ASSERTION("selector may not be NULL"), false;
    if (newValueLabel->getUserObject())
        return REPORT_ASSERTION("valueLabel must have no userObject"), false;
    valueLabel = newValueLabel;
    valueChanged = newValueChanged;
    formatValue = newFormatValue;
    DecoratableObject::saveDecorator(newValueLabel, this);
    // Shows the first text, so the label and formatValue have to be set before. The value is 0
    // already, so no change is reported.
    setValue(0);
    return true;
}

void GameCheatValueDriver::registerButton(engine::SpriteMenuItem* button, int step) {
    if (!button)
        return REPORT_ASSERTION("button may not be NULL");
    if (button->getUserObject())
        return REPORT_ASSERTION("button must have no userObject");
    DecoratableObject::saveDecorator(button, this);
    button->setTarget(this, &GameCheatValueDriver::buttonClicked);
    buttons.emplace_back(button, step);
}

void GameCheatValueDriver::buttonClicked(engine::Object* sender) {
    for (const auto& [button, step] : buttons)
        if (sender && button == sender)
            return stepValue(step);
}

/// Below 0 it counts as above, with the sign turned.
static long long nextMultiple(long long value, long long step) {
    // Growing means moving away from zero. With step 5, 7 goes to 10 and 10 to 15; with step -5,
    // both 7 and 10 go to 5; with step 5, -7 goes to -5.
    const bool grows = (value < 0) == (step < 0);
    const long long size = std::abs(value), width = std::abs(step), rest = size % width;
    const long long lower = rest == 0 && !grows ? size - width : size - rest;
    return (value < 0 ? -1 : 1) * (grows ? lower + width : lower);
}

void GameCheatValueDriver::stepValue(int step) {
    // A step of 0 would divide by zero in nextMultiple.
    take(step == 0 ? value : nextMultiple(value, step));
}

void GameCheatValueDriver::setValue(int newValue) {
    take(newValue);
}

void GameCheatValueDriver::setAllowedRange(Range range) {
    allowedRange = range;
    take(value);
}

void GameCheatValueDriver::take(long long newValue) {
    const int before = value;
    const auto [least, greatest] = allowedRange;
    // The next multiple may exceed an int, so it is clamped before the cast. An empty range such
    // as 0 to -1 gives 0 and disables the buttons.
    value = static_cast<int>(std::max<long long>(least, std::min<long long>(newValue, greatest)));
    for (const auto& [button, step] : buttons)
        if (button)
            button->setEnabled(step > 0 ? value < greatest : value > least);
    showValue();
    if (value != before)
        valueChanged->execute(this);
}

void GameCheatValueDriver::showValue() const {
    if (!valueLabel)
        return;
    const auto text = formatValue->execute(value);
    valueLabel->setString(text.hasValue() && text.value() ? text.value()->getCString() : std::to_string(value).c_str());
}
