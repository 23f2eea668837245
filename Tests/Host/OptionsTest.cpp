#include "Host/Options.h"

#include <gtest/gtest.h>

namespace {

using Words = std::vector<const char*>;

TEST(Options, takeNamesAfterWhatTheyBelongTo) {
    const auto options = host::readOptions(Words{"--pictures", "/tmp/seen", "lobby", "--dpi", "326", "wonderland"});
    ASSERT_TRUE(options);
    EXPECT_EQ(options->pictures, "/tmp/seen");
    EXPECT_EQ(options->names, (std::vector<std::string>{"lobby", "wonderland"}));
    EXPECT_EQ(options->dotsPerInch, 326);
    EXPECT_EQ(options->part.number, 0);
}

TEST(Options, areRefusedWhenTheyMakeNoSense) {
    for (const Words& words : {Words{"wonderland"},
                               {"--picture", "/tmp"},
                               {"--seed"},
                               {"--start", "lobby"},
                               {"--screen", "1136"},
                               {"--screen", "0x640"},
                               {"--compare", "1"},
                               {"--dpi", "0"},
                               {"--evenings", "many"}})
        EXPECT_FALSE(host::readOptions(words)) << words.front() << ' ' << words.back();
}

}  // namespace
