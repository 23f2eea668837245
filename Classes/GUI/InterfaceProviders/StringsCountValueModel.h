#pragma once

#include <map>
#include <string>

#include "Engine/Base/Object.h"

class GameplayData;
class PayTableItem;

/// What the variables of a layout's labels print: the pay of each symbol or rule for each count, and numbers beside it.
class StringsCountValueModel : public engine::Object {
public:
    static StringsCountValueModel* create() { return engine::autoreleased(new StringsCountValueModel); }

    enum class Order { Ascending = 0, Descending = 1 };
    enum class OrderInsidePair { CountFirst = 0, ValueFirst = 1 };

    /// How a variable lists the entries of its name, or of its item when it has no name.
    struct Listing {
        std::string name;
        std::string item;
        Order order = Order::Descending;
        OrderInsidePair pair = OrderInsidePair::CountFirst;
        std::string separator = "\n";
        std::string middle = " - ";
        std::string prefix;
        std::string suffix;
        std::string modifier;  // prints the value in a way of its own, see makeCustomValue()
        std::string modifierFormat;
        bool ignoreCount = false;
        bool ignoreValue = false;
        bool useExtraData = false;
        std::string extraDataEvaluation;
        int singleCount = allCounts;
    };
    static constexpr int allCounts = -1;

    void loadData(const GameplayData* game);
    void clearData();

    /// False for an unknown name or count.
    bool getIntForNameAndNumber(const std::string& name, int count, int& value) const;
    /// False for an unknown key; the text stays as it is then.
    bool getStringForName(const Listing& listing, std::string& text) const;

    using ExtraData = std::map<std::string, int>;
    static ExtraData getPaytableItemExtraDataMap(const PayTableItem* item);
    /// Keys, "NumOfLines" and operators between spaces, from left to right. Empty when no single number is left.
    static std::string evaluateExtraData(const std::string& expression, const ExtraData& extraData);
    /// 0 for an unknown operator and for a division by 0.
    static int calculateValues(int a, int b, char operation);

    virtual std::string makeCustomValue(const std::string& modifier, const std::string& format, int value) const;
    virtual std::string makeCustomCount(int count) const { return std::to_string(count); }

private:
    struct Counts {
        std::map<int, int> values;
        std::map<int, ExtraData> extraData;
    };
    using Table = std::map<std::string, Counts>;

    std::string entryText(const Listing& listing, const Counts& counts, int count, int value) const;

    Table byName;
    Table byItem;
    int minimumBonusMultiplier = 0;
    int maximumBonusMultiplier = 0;
};

/// Shows designers which texts are not the layout's own.
class StringsCountValueModelDebug : public StringsCountValueModel {
public:
    std::string makeCustomValue(const std::string&, const std::string&, int) const override { return "@"; }
    std::string makeCustomCount(int) const override { return "&"; }
};

class FactoryPaytableGameDataModel {
public:
    static StringsCountValueModel* createInstance();
};
