#pragma once

#include "Engine/Forward.h"

class DisplayPolicy;

/// Kinds of figures that have a policy of their own.
enum class RequiredDisplayPolicyType { Balance, TotalBet, WinnerPaid, TournamentsPlayer };

/// Numbers as the server wants them written, each with a fallback for when it says nothing.
class DisplayPolicyUtils {
public:
    static DisplayPolicy* getDisplayPolicy(const engine::String* name);
    static DisplayPolicy* getDisplayPolicy(const char* name);
    /// Null, and a failed assertion, for an unknown kind.
    static const char* getDisplayPolicyName(RequiredDisplayPolicyType type);

    /// Null without a policy.
    static engine::String* formatValueForDisplayPolicy(double value, const DisplayPolicy* policy);
    static engine::String* formatValueForDisplayPolicyType(double value, RequiredDisplayPolicyType type);
    static engine::String* absoluteFormatValueForDisplayPolicy(double value, const engine::String* name);
    static engine::String* formatStringFromNumberByDisplayPolicyName(double value, const engine::String* name);
    static bool isAvailableFormatStringFromNumberByDisplayPolicyName(double value, const engine::String* name);
};

/// Store prices.
class PriceUtils {
public:
    static engine::String* convertPriceToStringValue(double price);
    static bool isPriceContainDecimaPart(double price);
    static engine::String* getMultiplierString(double value);
    static double convertPriceToUSD(double price);
    static engine::String* getPriceUSDString(double price);
};

/// Settings of the games bundle.
class ConfigurationUtils {
public:
    /// Empty when missing.
    static engine::Dictionary* getLocalNotificationsSetting();
    static bool isLocalNotificationsSocialCashbackEnable();
    static bool isLocalNotificationsSpeedBonusEnable();
    static long long getFreeCreditsSettingsBaseRewardValue();
    static long long getBaseCategoryForCreditsByDepositMultiplier();
};
