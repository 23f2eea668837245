/*
 * Sets up a bonus stage for one game zone: its content folders join the search paths for the life
 * of the stage, and a small configuration file names the zone's own one as its base.
 */
#pragma once

#include "Tests/Classes/GUI/BonusStage.h"

/// A bonus game with its own layouts and settings, and without a server that knows it.
struct OwnBonusStage : BonusStage {
    explicit OwnBonusStage(const std::string& zone) : folders{"Content/", "Content/Games/" + zone + "/"} {
        for (const auto& path : folders)
            files->retainSearchPath(path.c_str());
        const std::string base = zone + "_quellar_game_configuration.plist";
        engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(
                                      R"({"General": {"BaseConfigurationFileName": ")" + base + R"("}})"),
                                  folder.path("zavevir_quellar_game_configuration.plist"));
    }
    ~OwnBonusStage() override {
        for (const auto& path : folders)
            files->releaseSearchPath(path.c_str());
    }
    // Runs in steps of a tenth of a second and drops the rest, so 0.25 plays 0.2 seconds.
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }

    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    const std::string folders[2];
};
