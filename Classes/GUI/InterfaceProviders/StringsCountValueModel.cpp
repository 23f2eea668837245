/*
 * Collects what each symbol or rule of a game pays for each count and prints it as text for
 * labels. loadData() fills two tables with the same kind of entries, one keyed by name and one by
 * item, and the reading methods look keys up there without changing them. getStringForName() walks
 * the counts of one key and has entryText() build each entry through the virtual makeCustomCount()
 * and makeCustomValue(), where the debug model puts its marks. Loading merges into what is there,
 * so clearData() has to come first when the game changes.
 */
#include "Classes/GUI/InterfaceProviders/StringsCountValueModel.h"

#include <optional>
#include <sstream>
#include <vector>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Base/Values.h"
#include "Engine/Math/Truncated.h"

using engine::Array;

namespace {

// The open game must exist; only its engine may be missing, which counts as 0 lines.
int linesOfRunningGame() {
    const auto* game = locator()->getOpenGame()->findGameplayEngine();
    return game ? static_cast<int>(game->getLines()) : 0;
}

std::string textOf(const engine::String* text) {
    return text ? text->getText() : std::string();
}

}  // namespace

StringsCountValueModel* FactoryPaytableGameDataModel::createInstance() {
    // Both models load and look up alike, so getIntForNameAndNumber() gives real numbers even in
    // the debug one; only printed texts differ.
    return engine::autoreleased(DEBUG_PAYTABLE_DYNAMIC_VALUES ? new StringsCountValueModelDebug
                                                              : new StringsCountValueModel);
}

// ---- Filling

void StringsCountValueModel::clearData() {
    // The bonus multipliers stay until a pay table with items is loaded.
    byName.clear();
    byItem.clear();
}

void StringsCountValueModel::loadData(const GameplayData* game) {
    if (!game)
        return;
    if (const auto* payTable = game->getPayTable(); payTable && payTable->count() > 0) {
        minimumBonusMultiplier = game->getMinBonusMultiplier();
        maximumBonusMultiplier = game->getMaxBonusMultiplier();
        // Each item is entered under its name and again under its item text; an empty key skips
        // that table only. A later item with the same key and count replaces the earlier value.
        for (const auto* item : payTable->all<PayTableItem>())
            for (auto& [table, key] :
                 {std::pair(&byName, textOf(item->getName())), {&byItem, textOf(item->getItem())}}) {
                if (key.empty())
                    continue;
                Counts& counts = (*table)[key];
                counts.values[item->getCount()] = item->getValue();
                if (item->getExtraData())
                    counts.extraData[item->getCount()] = getPaytableItemExtraDataMap(item);
            }
    }
    int group = 0;
    if (const auto* groups = game->getBonusOptions())
        for (auto* element : *groups) {
            // Counted before the type check, so groups start at 1 and a skipped element still uses
            // up its number.
            ++group;
            const auto* options = engine::cast<Array>(element);
            if (!options)
                continue;
            for (const auto* option : options->all<GameLottery>()) {
                const std::string name = textOf(option->getName());
                if (name.empty())
                    continue;
                const int value = engine::truncated<int>(option->getRewardValue());
                // An option "free" worth 15 in the second group is stored as count 2 under
                // "bonusOptions.free", which gathers all groups, and under "bonusOptions.2.free",
                // which holds that group alone. Both tables get it, so a listing finds it by name
                // or by item.
                for (auto* table : {&byName, &byItem}) {
                    (*table)["bonusOptions." + name].values[group] = value;
                    (*table)["bonusOptions." + std::to_string(group) + "." + name].values[group] = value;
                }
            }
        }
}

StringsCountValueModel::ExtraData StringsCountValueModel::getPaytableItemExtraDataMap(const PayTableItem* item) {
    ExtraData numbers;
    // Entries that are no numbers are left out, and evaluateExtraData() then reads their keys as
    // 0.
    if (const auto* data = item ? item->getExtraData() : nullptr)
        for (const auto& entry : *data)
            if (const auto* number = engine::cast<engine::CCNumber>(entry.value))
                numbers[entry.key] = engine::truncated<int>(number->getDoubleValue());
    return numbers;
}

// ---- Reading

bool StringsCountValueModel::getIntForNameAndNumber(const std::string& name, int count, int& value) const {
    // Searches names only, never items, and leaves `value` alone when it answers false.
    const auto found = byName.find(name);
    if (name.empty() || found == byName.end() || !found->second.values.contains(count))
        return false;
    value = found->second.values.at(count);
    return true;
}

bool StringsCountValueModel::getStringForName(const Listing& listing, std::string& text) const {
    // A name wins over an item; the item counts only when the name is empty.
    const Table& table = listing.name.empty() ? byItem : byName;
    const std::string& key = listing.name.empty() ? listing.item : listing.name;
    const auto found = table.find(key);
    if (key.empty() || found == table.end())
        return false;
    const Counts& counts = found->second;
    // The map runs from the lowest count up, so descending order needs a copy to reverse. Counts 3
    // and 4 paying 10 and 50 print with the default listing as "4 - 50", a line break and "3 -
    // 10".
    std::vector<std::pair<int, int>> entries(counts.values.begin(), counts.values.end());
    if (listing.order == Order::Descending)
        std::reverse(entries.begin(), entries.end());
    // Cleared only once the key is found, so a failed lookup keeps the caller's text.
    text.clear();
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const auto [count, value] = entries[i];
        if (listing.singleCount != allCounts && listing.singleCount != count)
            continue;
        text += entryText(listing, counts, count, value);
        if (i + 1 < entries.size())
            text += listing.separator;
    }
    return true;
}

std::string StringsCountValueModel::entryText(const Listing& listing, const Counts& counts, int count,
                                              int value) const {
    // An ignored side stays empty, but `middle` is printed all the same: 50 without its count
    // gives " - 50" unless the listing changes `middle`.
    std::string countText, valueText;
    if (!listing.ignoreCount)
        countText = makeCustomCount(count);
    // Extra data takes the place of the pay and bypasses makeCustomValue(). A count without extra
    // data is evaluated with an empty map, where every key is 0.
    if (!listing.ignoreValue && listing.useExtraData) {
        const auto data = counts.extraData.find(count);
        valueText =
            evaluateExtraData(listing.extraDataEvaluation, data == counts.extraData.end() ? ExtraData() : data->second);
    } else if (!listing.ignoreValue) {
        valueText = makeCustomValue(listing.modifier, listing.modifierFormat, value);
    }
    const bool countFirst = listing.pair == OrderInsidePair::CountFirst;
    return listing.prefix + (countFirst ? countText : valueText) + listing.middle +
           (countFirst ? valueText : countText) + listing.suffix;
}

std::string StringsCountValueModel::makeCustomValue(const std::string& modifier, const std::string& format,
                                                    int payValue) const {
    const long long value = payValue;  // the products may need more room
    if (modifier.empty())
        return std::to_string(value);
    // A pay of 20 hands 100 and 8900 to the format.
    if (modifier == "diamonds01")
        return engine::formatText(format, value * 5, value * 445);
    // Pays of 1 or less print nothing here.
    if (modifier == "madbirdpays" || modifier == "zidadozizizorozupays")
        return value > 1 ? engine::formatText(format, value) : std::string();
    // Every other modifier, whatever its name, ends here: a pay of 20 with multipliers 2 and 10
    // hands over 40 and 200.
    return engine::formatText(format, value * minimumBonusMultiplier, value * maximumBonusMultiplier);
}

std::string StringsCountValueModel::evaluateExtraData(const std::string& expression, const ExtraData& extraData) {
    // Holds the running result and the operand that waits for it. There is no precedence: with a =
    // 2, b = 3 and c = 4, "a + b * c" gives 5 and then 20.
    std::vector<int> numbers;
    char operation = 0;
    std::istringstream words(expression);
    for (std::string word; words >> word;) {
        // Tested before the map, so extra data with this key is never consulted.
        if (word == "NumOfLines") {
            numbers.push_back(linesOfRunningGame());
        } else if (word.size() == 1 && std::string_view("+-*/").find(word[0]) != std::string_view::npos) {
            operation = word[0];
        } else {
            // Each remaining word is a key, even one made of digits: "2" counts as 0 unless the
            // data has an entry of that name.
            const auto found = extraData.find(word);
            numbers.push_back(found == extraData.end() ? 0 : found->second);
        }
        // Folds as soon as two numbers and an operator are there, then forgets the operator so
        // that the next number waits for its own.
        if (operation && numbers.size() == 2) {
            numbers = {calculateValues(numbers[0], numbers[1], operation)};
            operation = 0;
        }
    }
    return numbers.size() == 1 ? std::to_string(numbers[0]) : std::string();
}

int StringsCountValueModel::calculateValues(int a, int b, char operation) {
    // Products and sums of two ints can exceed an int, so the work is done in 64 bits. Division
    // drops the fraction: 7 / 2 gives 3.
    const long long first = a, second = b;
    long long result = 0;
    if (operation == '*')
        result = first * second;
    else if (operation == '+')
        result = first + second;
    else if (operation == '-')
        result = first - second;
    else if (operation == '/' && second != 0)
        result = first / second;
    return engine::truncated<int>(static_cast<double>(result));
}
