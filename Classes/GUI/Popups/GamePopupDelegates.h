/*
 * Declares the callbacks through which popups report presses, openings and closings, and the
 * questions they put to a data source. The interfaces hold no state. A pure method must be
 * implemented by the receiver, while one with an empty body is a notice that can be ignored. Each
 * has a virtual destructor, so an implementation can be deleted through its interface.
 */
#pragma once

#include "Engine/Forward.h"

// A declaration is enough, since the popup is only passed as a pointer.
class BaseGameEventPopupLayer;

// Who hears of the popups that interrupt a game, and what these ask: the game's scene and its objects.

class GameEventPopupLayerDelegate {
public:
    virtual ~GameEventPopupLayerDelegate() = default;
    // Optional, unlike the dismissal, which each receiver has to handle.
    virtual void gameEventPopupDidPresent(BaseGameEventPopupLayer*) {}
    virtual void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) = 0;
};

class IncompleteRoundPopupLayerDelegate {
public:
    virtual ~IncompleteRoundPopupLayerDelegate() = default;
    // Exactly these two choices are reported, and both must be handled; there is no separate call
    // for closing.
    virtual void incompleteRoundPopupContinueClicked() = 0;
    virtual void incompleteRoundPopupSkipClicked() = 0;
};

class LowBalancePopupLayerDelegate {
public:
    virtual ~LowBalancePopupLayerDelegate() = default;
    virtual void lowBalancePopupBuyClicked() = 0;
    virtual void lowBalancePopupPlayClicked() = 0;
    // Closing may be ignored here, whereas OutOfCoinsPopupLayerDelegate demands an answer to it.
    virtual void lowBalancePopupCloseClicked() {}
};

class OutOfCoinsPopupLayerDelegate {
public:
    virtual ~OutOfCoinsPopupLayerDelegate() = default;
    virtual void outOfCoinsPopupBuyClicked() = 0;
    virtual void outOfCoinsPopupCloseClicked() = 0;
};

class OutOfCoinsBonusPopupLayerDelegate {
public:
    virtual ~OutOfCoinsBonusPopupLayerDelegate() = default;
    virtual void outOfCoinsBonusPopupGetCoinsClicked() = 0;
    virtual void outOfCoinsBonusCloseClicked() = 0;
};

class LevelClearedPopupLayerDelegate {
public:
    virtual ~LevelClearedPopupLayerDelegate() = default;
    virtual void levelClearedPopupShareClicked() = 0;
    virtual void levelClearedPopupCloseClicked() = 0;
    /// The reward flies from the node.
    virtual void levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) = 0;
};

class StatusUpgradePopupLayerDelegate {
public:
    virtual ~StatusUpgradePopupLayerDelegate() = default;
    virtual void statusUpgradePopupLayerDidClose() = 0;
};

class FreeSpinsSummaryPopupLayerDelegate {
public:
    virtual ~FreeSpinsSummaryPopupLayerDelegate() = default;
    // The first flag tells a box left unchecked from no box at all: (true, false) means that the
    // player could have shared and didn't.
    virtual void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) = 0;
};

class ScatterRoundsWelcomePopupLayerDelegate {
public:
    virtual ~ScatterRoundsWelcomePopupLayerDelegate() = default;
    // Optional; the close notice is the one that a receiver can't leave out.
    virtual void scatterRoundsWelcomePopupDidOpen() {}
    virtual void scatterRoundsWelcomePopupDidClose() = 0;
};

// Kept apart from the delegate, so the object that knows the number of rounds needn't be the one
// that hears of the popup.
class ScatterRoundsWelcomePopupLayerDataSource {
public:
    virtual ~ScatterRoundsWelcomePopupLayerDataSource() = default;
    virtual int getScatterRoundsWelcomePopupRoundsCount() = 0;
};

class ScatterRoundsInScatterPopupLayerDelegate {
public:
    virtual ~ScatterRoundsInScatterPopupLayerDelegate() = default;
    virtual void scatterRoundsInScatterPopupDidOpen() {}
    virtual void scatterRoundsInScatterPopupDidClose() = 0;
};

// The same split as for the welcome popup, with method names of its own, so that one class can
// implement both without a clash.
class ScatterRoundsInScatterPopupLayerDataSource {
public:
    virtual ~ScatterRoundsInScatterPopupLayerDataSource() = default;
    virtual int getScatterRoundsInScatterPopupRoundsCount() = 0;
};

class DailyBonusPopupLayerDelegate {
public:
    virtual ~DailyBonusPopupLayerDelegate() = default;
    virtual void dailyBonusPopupLayerClosed() = 0;
};
