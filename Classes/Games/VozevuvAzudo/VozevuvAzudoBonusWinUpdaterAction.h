#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/String.h"

/// A label swells twice, and has another text from the middle on. In the end it is at half its scale.
class VozevuvAzudoBonusWinUpdaterAction : public engine::IntervalAction {
public:
    /// Null without a text.
    static VozevuvAzudoBonusWinUpdaterAction* create(float duration, engine::String* text);

    void update(float progress) override;
    engine::Object* copyWithZone() const override { return create(getDuration(), newString); }

    virtual engine::String* getNewString() const { return newString; }
    virtual void setNewString(engine::String* text) { newString = text; }

private:
    StrongPointer<engine::String> newString;
    bool isTextSwapped = false;
    bool isStrokeLit = false;
    bool isStrokeDimmed = false;
};
