/*
 * Gives command lines to host::readOptions() and checks which are understood and which are
 * refused, then compares the described options with the help in the run script.
 */
#include "Host/Options.h"

#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <sstream>

namespace {

using Words = std::vector<const char*>;

TEST(Options, takeNamesAfterWhatTheyBelongTo) {
    // The name lobby follows the value of --pictures and is still taken as a name, since that
    // option uses up just one word.
    const auto options = host::readOptions(Words{"--pictures", "/tmp/seen", "lobby", "--dpi", "326", "wonderland"});
    ASSERT_TRUE(options);
    EXPECT_EQ(options->pictures, "/tmp/seen");
    EXPECT_EQ(options->names, (std::vector<std::string>{"lobby", "wonderland"}));
    EXPECT_EQ(options->dotsPerInch, 326);
    EXPECT_EQ(options->part.number, 0);
}

TEST(Options, areRefusedWhenTheyMakeNoSense) {
    // Among these are an unknown option, one without its value, a zero where a size is needed and
    // a word where a number is. A refusal is an empty result.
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

TEST(Options, areToldByTheScriptThatRunsTheProgram) {
    // The path is relative, so the tests have to run in the script's folder; otherwise the help is
    // empty and each option fails.
    std::ifstream script("run");
    const std::string help(std::istreambuf_iterator<char>(script), {});
    std::istringstream all(host::describeOptions());
    int count = 0;
    for (std::string word; all >> word;)
        if (word.starts_with("[--")) {
            ++count;
            // Cuts "[--dpi]" to "--dpi". Without a closing bracket in the word, the rest of it is
            // taken.
            const std::string name = word.substr(1, word.find(']') - 1);
            // The space after the name keeps a longer option from passing for a shorter one.
            EXPECT_NE(help.find("\n#   " + name + " "), std::string::npos) << name;
        }
    // Without this, an empty description would pass.
    EXPECT_GT(count, 0);
}

}  // namespace
