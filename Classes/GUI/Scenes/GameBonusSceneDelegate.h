#pragma once

enum class BonusGameResultCode { SettleFailed = 2 };

/// Hears how a bonus game ended. The game scene is one.
class GameBonusSceneDelegate {
public:
    virtual ~GameBonusSceneDelegate() = default;
    virtual void onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) = 0;
    virtual void onErrorOccured(BonusGameResultCode code) = 0;
};
