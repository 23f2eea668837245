/*
 * Checks the configuration files, the texts and the file paths built on them, using property lists
 * written into a temporary folder. The fixture makes that folder both the search path and the
 * writable path, so the code under test finds the files by their bare names. As the file utilities
 * and the container are shared by the process, the destructor puts back whatever a test may have
 * changed.
 */
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

using engine::String;

namespace {

struct ConfigurationTest : testing::Test {
    engine::AutoreleasePool pool;
    TemporaryFolder folder;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    // Read before the constructor body replaces the path, so that the destructor can restore it.
    std::string writable = files->getWritablePath();

    ConfigurationTest() {
        files->retainSearchPath(folder.path(""));
        files->setWritablePath(folder.path(""));
    }
    ~ConfigurationTest() override {
        IocContainer::reset();
        // A lookup dictionary pushed by a test would otherwise go on redirecting file names in the
        // tests that follow.
        files->setFilenameLookupDictionary(nullptr);
        files->setWritablePath(writable);
        files->releaseSearchPath(folder.path(""));
    }

    // Tests state their content as JSON, which is converted and stored as a property list.
    void write(const char* name, const char* json) const {
        engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(json), folder.path(name));
    }
};

}  // namespace

TEST_F(ConfigurationTest, theMostSpecificFileWins) {
    write("game.plist", R"({"General": {"BaseConfigurationFileName": "base.plist"}, "Popup": {"Layout": {"X": "5"}},
                            "Bar": {"~Layout": {"X": "5"}}, "Color": "#FF8000"})");
    // Points back to game.plist, so loading also has to come to an end when two files name each
    // other.
    write("base.plist", R"({"~General": {"BaseConfigurationFileName": "game.plist"},
                            "Popup": {"Layout": {"X": "1", "Y": "2"}}, "Bar": {"Layout": {"X": "1", "Y": "2"}}})");
    auto* configuration = AppConfiguration::create("game.plist");
    // Asking for "Popup" gives the dictionary of the nearer file, whose Layout has only X. Asking
    // for the path down to Layout merges both files: X is 5 from game.plist and Y is 2 from
    // base.plist.
    EXPECT_EQ(configuration->getDictionary("Popup")->get<engine::Dictionary>("Layout")->count(), 1u);
    EXPECT_EQ(configuration->getDictionary("Popup", "Layout")->count(), 2u);
    EXPECT_EQ(configuration->getInt("Popup", "Layout", "X"), 5);
    EXPECT_EQ(configuration->getInt("Popup", "Layout", "Y"), 2);

    auto* bar = configuration->getSubConfiguration("Bar");
    EXPECT_EQ(bar->getInt("Layout", "X"), 5);
    EXPECT_EQ(bar->getInt("Layout", "Y"), 2);
    EXPECT_EQ(configuration->getColor("Color"), engine::Color3(255, 128, 0));
    // Six digits read as a value of four bytes give 00 FF 80 00, hence 0, 255, 128, 0.
    EXPECT_EQ(configuration->getColor4b("Color"), engine::Color4(0, 255, 128, 0));
}

TEST_F(ConfigurationTest, whatIsBrokenReadsAsNothing) {
    folder.write("cut.plist", "<?xml version=\"1.0\"?><plist><dict><key>A</key>");
    write("game.plist", R"({"General": {"BaseConfigurationFileName": "cut.plist"}, "A": "7", "List": ["1"],
                            "Bar": {"Text": "a[x"}})");
    std::string logged;
    // Returns the sink used until now. The new one refers to a local string, so the old one has to
    // be back before that string goes.
    const auto sink = engine::setLogSink([&](std::string_view line) { logged.append(line) += '\n'; });
    auto* configuration = AppConfiguration::create("game.plist");
    engine::setLogSink(sink);
    EXPECT_NE(logged.find("game.plist: Bar/Text"), std::string::npos) << logged;
    EXPECT_NE(logged.find("cut.plist"), std::string::npos) << logged;
    EXPECT_EQ(configuration->getInt("A"), 7);
    // A value of the wrong kind reads as 0, a path leading through a text gives null, and an
    // unknown section still gives a configuration that can be asked.
    EXPECT_EQ(configuration->getInt("List"), 0);
    EXPECT_EQ(configuration->getString("A", "B"), nullptr);
    EXPECT_EQ(configuration->getSubConfiguration("None")->getInt("A"), 0);
}

TEST_F(ConfigurationTest, markersStandForTheDevice) {
    // Inner markers are replaced first. In "Outer" the key becomes LOOP, whose text names itself;
    // the repeated marker shrinks to its key, which gives "LOOP!". "Open" lacks a closing brace,
    // so its outer marker stays as text.
    write("application_configuration.plist", R"({"Application": {"Localization": {"FileNames": ["texts.plist"]}},
        "Picture": "{device.type}_lobby.png", "Title": "{localization->TITLE}",
        "Outer": "{localization->GREETING} {localization->{localization->KEY}}", "Open": "{localization->{localization->KEY}",
        "Wide": "[tablet==tablet?yes:no]"})");
    write("texts.plist", R"({"TITLE": "Casino", "GREETING": "Hi {localization->TITLE}", "KEY": "LOOP",
        "LOOP": "{localization->LOOP}!", "EMPTY": "full", "WIN": "{name} wins {amount}"})");
    write("game_texts.plist", R"({"TITLE": "Jungle", "EMPTY": ""})");
    auto* locator = IocContainer::sharedInstance();
    // Set before the configuration is read, because "{device.type}" turns into "tablet" from here.
    locator->getDeviceTypeRulePolicy()->setDeviceType(DeviceType::Tablet);
    locator->getLocalizer()->initialize();
    auto* configuration = locator->getAppConfiguration();
    EXPECT_STREQ(configuration->getCString("Picture"), "tablet_lobby.png");
    EXPECT_STREQ(configuration->getCString("Title"), "Casino");
    EXPECT_STREQ(configuration->getCString("Wide"), "yes");
    EXPECT_STREQ(configuration->getCString("Outer"), "Hi Casino LOOP!");
    EXPECT_STREQ(configuration->getCString("Open"), "{localization->LOOP");

    auto* localizer = locator->getLocalizer();
    auto* game = String::create("game_texts.plist");
    localizer->addGameLocalizationItemsFromPlist(game);
    EXPECT_STREQ(localizer->getCString("TITLE"), "Jungle");
    // The game's empty text is passed over in favour of the general one, "full", while getString2
    // returns it as it is. For an unknown key the Safe variant gives the key itself.
    EXPECT_STREQ(localizer->getCString("EMPTY"), "full");
    EXPECT_STREQ(localizer->getString2("EMPTY"), "");
    EXPECT_STREQ(localizer->getString2Safe("NONE"), "NONE");
    localizer->removeGameLocalizationItemsFromPlist(game);
    EXPECT_STREQ(localizer->getCString("TITLE"), "Casino");
    // Names and values are matched by position: "Ann" replaces {name} and "5" replaces {amount}.
    EXPECT_STREQ(localizer->getCString("WIN", engine::Array::create({String::create("name"), String::create("amount")}),
                                       engine::Array::create({String::create("Ann"), String::create("5")})),
                 "Ann wins 5");
}

TEST_F(ConfigurationTest, filesStayInTheirFolders) {
    auto* manager = IocContainer::sharedInstance()->getFilesManager();
    const std::string popups = manager->getDynamicPopupsResourcesPath()->getText();
    EXPECT_EQ(manager->getDynamicPopupImagePath(String::create("http://media.example/a/b.png"))->getText(),
              popups + "media.example/a/b.png");
    // The host and path of an address become folders, so one that climbs out with ".." gets no
    // path at all.
    EXPECT_EQ(manager->getDynamicPopupImagePath(String::create("http://media.example/../../b.png")), nullptr);
    auto* cached = manager->getPathForImageInCache(String::create("7.png"));
    // A path that already lies in the cache comes back unchanged, so applying the method twice
    // does no harm.
    EXPECT_EQ(manager->getPathForImageInCache(cached)->getText(), cached->getText());
}

TEST_F(ConfigurationTest, loadingScreensAreWholeOrNothing) {
    auto* manager = IocContainer::sharedInstance()->getFilesManager();
    EXPECT_FALSE(manager->isDynamicLoaderResourceExist());
    folder.write("dynamic_loader/loader.ccbi", "layout");
    // Only loader.ccbi exists. Version 2 needs its interface file, and a list of atlas tags, even
    // an empty one, makes it incomplete here. The others need each file they list, so the missing
    // sky.png spoils the last case.
    const std::pair<const char*, bool> cases[] = {
        {R"({"version": "2", "InterfaceFileName": "loader.ccbi"})", true},
        {R"({"version": "2", "InterfaceFileName": "loader.ccbi", "AtlasDescriptorTags": []})", false},
        {R"({"version": "2", "InterfaceFileName": "other.ccbi"})", false},
        {R"({"version": "1", "Files": {"loader.ccbi": "1"}})", true},
        {R"({"Files": {"loader.ccbi": "1", "sky.png": "1"}})", false},
    };
    for (const auto& [descriptor, isWhole] : cases) {
        // Overwrites the descriptor of the previous case, so the manager must read it anew on each
        // call.
        write("dynamic_loader/descriptor.plist", descriptor);
        EXPECT_EQ(manager->isDynamicLoaderResourceExist(), isWhole) << descriptor;
    }
}

TEST_F(ConfigurationTest, gamesReplaceSounds) {
    auto* manager = IocContainer::sharedInstance()->getFilesManager();
    const auto lookup = [](const char* json) { return CCJSONConverter::sharedConverter()->dictionaryFrom(json); };
    folder.write("old.mp3", "old");
    folder.write("new.mp3", "new");
    manager->pushFilenameLookupDictionary(lookup(R"({"filenames": {"spin.mp3": "old.mp3"}})"), false);
    // Lies on top of the first dictionary, so spin.mp3 now leads to new.mp3; popping it brings
    // old.mp3 back.
    manager->pushFilenameLookupDictionary(lookup(R"({"filenames": {"spin.mp3": "new.mp3"}})"), true);
    EXPECT_EQ(files->readFile("spin.mp3").value(), "new");
    auto* names = manager->getFilenameLookupDictionary()->get<engine::Dictionary>("filenames");
    // The entry also exists with the prefix on both the name and the file it leads to.
    EXPECT_EQ(names->get<String>("overridden_spin.mp3")->getText(), "overridden_new.mp3");
    manager->popFilenameLookupDictionary();
    EXPECT_EQ(files->readFile("spin.mp3").value(), "old");
}
