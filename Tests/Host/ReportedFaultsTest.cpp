/*
 * Checks that the log lines about missing things are gathered, each once and in the order they
 * first came, while other lines are left out.
 */
#include "Host/ReportedFaults.h"

#include <gtest/gtest.h>

TEST(ReportedFaults, areWhatIsMissing) {
    std::string passedOn;
    // The former sink is kept and set again at the end, because this one writes into a local
    // string.
    const auto before = engine::setLogSink([&](std::string_view line) { passedOn += line; });
    {
        const host::ReportedFaults faults;
        engine::log("Loaded atlases list begin");
        engine::log("Pack loading error: No new version!");
        EXPECT_EQ(faults.describe(), "");
        engine::log("No loaded sheet has the frame \"a.png\"");
        engine::log("&&&>>> Extracting Tag Path for 'WinLabel' Failed!");
        engine::log("No loaded sheet has the frame \"a.png\"");
        EXPECT_EQ(faults.describe(),
                  "No loaded sheet has the frame \"a.png\"\n&&&>>> Extracting Tag Path for 'WinLabel' Failed!");
    }
    passedOn.clear();
    engine::log("later");
    EXPECT_EQ(passedOn, "later");
    engine::setLogSink(before);
}
