#pragma once

#include <climits>
#include <utility>
#include <vector>

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

/// One number of a cheat: buttons change it in steps, and a label shows it. The label and the buttons hold it.
class GameCheatValueDriver : public engine::Object {
public:
    using ValueChanged = AbstractVoidDelegate1<GameCheatValueDriver*>;
    /// The text for a value; null for the plain number.
    using FormatValue = AbstractDelegate1<engine::String*, int>;
    using Range = std::pair<int, int>;

    CREATE_WITH_INIT_ARGUMENTS(GameCheatValueDriver)
    GameCheatValueDriver();
    ~GameCheatValueDriver() override;
    /// False without one of them, and for a label that has a user object.
    virtual bool init(engine::Label* newValueLabel, ValueChanged* newValueChanged, FormatValue* newFormatValue);

    void registerButton(engine::SpriteMenuItem* button, int step);
    void buttonClicked(engine::Object* button);
    /// To the next multiple of the step, held in the allowed range.
    void stepValue(int step);

    int getValue() const { return value; }
    void setValue(int newValue);
    /// The least and the greatest value.
    Range getAllowedRange() const { return allowedRange; }
    void setAllowedRange(Range range);

private:
    void take(long long newValue);
    void showValue() const;

    int value = 0;
    Range allowedRange{0, INT_MAX};
    std::vector<std::pair<WeakPointer<engine::SpriteMenuItem>, int>> buttons;  // with their steps
    WeakPointer<engine::Label> valueLabel;
    StrongPointer<ValueChanged> valueChanged;
    StrongPointer<FormatValue> formatValue;
};
