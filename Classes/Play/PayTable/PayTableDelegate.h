/*
 * Lets the owner of a pay table hear its buttons and page changes; only the switch back must be
 * implemented.
 */
#pragma once

class PayTableDelegate {
public:
    virtual ~PayTableDelegate() = default;
    /// Back to the game.
    virtual void switchPayTableVisibility() = 0;
    virtual void didPressNextButton() {}
    virtual void didPressPreviousButton() {}
    virtual void didPressBackToGameButton() {}
    virtual void paytableSwitchedToPage(int /*page*/) {}
};
