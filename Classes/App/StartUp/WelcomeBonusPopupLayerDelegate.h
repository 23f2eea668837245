#pragma once

class WelcomeBonusPopupLayerDelegate {
public:
    virtual ~WelcomeBonusPopupLayerDelegate() = default;
    virtual void welcomeBonusPopupLayerDidClose() = 0;
    /// The bonus is on the screen; behind it the start can go on.
    virtual void welcomeBonusPopupLayerIntroShown() = 0;
};
