/*
 * Checks the sample files in Content/Examples against the code that reads them. The first test
 * asks a configuration for sections, numbers, colours and texts and compares them with values
 * written here. The second holds only a table of functions, while the inputs and expected texts
 * come from a property list. A further example for a listed function thus needs no change here,
 * but a new section needs an entry in the table.
 */
#include <gtest/gtest.h>

#include <functional>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Files/PropertyList.h"
#include "Tests/Classes/SampleContent.h"

using engine::Dictionary;
using engine::String;

namespace {

/// The files in Content/Examples show what configurations and texts can do.
struct Examples : testing::Test {
    engine::AutoreleasePool pool;
    SampleContent content;
    // The tests set the device type in the shared container, so it is reset to keep a tablet from
    // leaking into later tests.
    ~Examples() override { IocContainer::reset(); }
};

}  // namespace

TEST_F(Examples, aChainOfConfigurationsReadsAsOne) {
    IocContainer::sharedInstance()->getDeviceTypeRulePolicy()->setDeviceType(DeviceType::Tablet);
    auto* screens = AppConfiguration::create("Examples/screens.plist");
    // The way of asking matters. Taking Layout out of the Popup dictionary gives a single entry,
    // while passing both keys in one call gives two. Callers who want the combined section have to
    // pass the whole path.
    EXPECT_EQ(screens->getDictionary("Popup")->get<Dictionary>("Layout")->count(), 1u);
    EXPECT_EQ(screens->getDictionary("Popup", "Layout")->count(), 2u);
    const auto* ticker = screens->getDictionary("Ticker");
    EXPECT_EQ(ticker->get<Dictionary>("Layout")->count(), 2u);
    // In Ticker the two entries of Layout are there at once, and ~Layout stays beside it under its
    // own key with one entry.
    EXPECT_EQ(ticker->get<Dictionary>("~Layout")->count(), 1u);
    for (auto* section : {screens->getSubConfiguration("Popup"), screens->getSubConfiguration("Ticker")})
        EXPECT_EQ(section->getInt("Layout", "X"), 5);
    EXPECT_EQ(screens->getInt("Popup", "Layout", "Y"), 2);
    EXPECT_EQ(screens->getColor("Colour"), engine::Color3(255, 128, 0));

    // Picture is expected to be the tablet's file, which is why the device type is set above. The
    // text for Game comes through with its braces unreplaced.
    const std::pair<const char*, const char*> texts[] = {
        {"Picture", "tablet_lobby.png"}, {"Columns", "4"}, {"Missing", "NO_SUCH_TEXT"}, {"Game", "{gameZone.name}"}};
    for (const auto& [key, text] : texts)
        EXPECT_STREQ(screens->getCString(key), text);
    // A tilde alone as a value is handed out as ordinary text.
    EXPECT_STREQ(screens->getCString("Ticker", "Title"), "~");
}

TEST_F(Examples, numbersReadAsWritten) {
    using S = StringUtils;
    using Type = RequiredDisplayPolicyType;
    // The keys are the section names of the property list and must match them letter by letter.
    // All functions take a double because the inputs are parsed as one; those that want whole
    // numbers cast it, which cuts off a fraction, so 12.7 would arrive as 12.
    const std::map<std::string, std::function<String*(double)>, std::less<>> functions = {
        {"formatThousandSeparator", [](double n) { return S::formatThousandSeparator(static_cast<long long>(n)); }},
        {"formatThousandSeparator from a million",
         [](double n) {
             // This section calls the same function as the first one, but with its optional
             // arguments spelled out, so one function can have several sections.
             return S::formatThousandSeparator(static_cast<long long>(n), ",", nullptr, true, 1000000, nullptr);
         }},
        {"formatThousandSeparatorWith 2 decimals", [](double n) { return S::formatThousandSeparatorWith(n, 2); }},
        {"currencyFormatThousandSeparator", [](double n) { return S::currencyFormatThousandSeparator(n); }},
        {"formatThousandSeparatorAndTwoDigitAfterPoint",
         [](double n) { return S::formatThousandSeparatorAndTwoDigitAfterPoint(n); }},
        {"formatSeparatedByDisplayPolicy in M",
         [](double n) { return S::formatSeparatedByDisplayPolicy(n, 1000000, 2, String::create("M")); }},
        {"formatColumnStringSeparator",
         [](double n) { return S::formatColumnStringSeparator(static_cast<long long>(n), ","); }},
        {"formatTimeSeparator", [](double n) { return S::formatTimeSeparator(static_cast<long long>(n), ":", 0); }},
        {"timeIncludingFullDaysStringFromSeconds",
         [](double n) { return S::timeIncludingFullDaysStringFromSeconds(static_cast<long long>(n)); }},
        {"formatValueForDisplayPolicyType of a balance",
         [](double n) { return DisplayPolicyUtils::formatValueForDisplayPolicyType(n, Type::Balance); }},
        {"formatValueForDisplayPolicyType of a total bet",
         [](double n) { return DisplayPolicyUtils::formatValueForDisplayPolicyType(n, Type::TotalBet); }},
        {"getMultiplierString", [](double n) { return PriceUtils::getMultiplierString(n); }},
    };
    const auto* examples = engine::readPropertyList("Examples/numbers.plist");
    // The loop goes through the functions, not the sections. Without this comparison, a section
    // that has no function here would be skipped silently.
    ASSERT_EQ(examples->count(), functions.size());
    for (const auto& [name, function] : functions)
        for (const auto& example : *examples->get<Dictionary>(name))
            EXPECT_TRUE(function(std::stod(example.key))->isEqual(example.value)) << name << " of " << example.key;
}
