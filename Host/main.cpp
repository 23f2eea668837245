#include <SDL2/SDL.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <string_view>
#include <vector>

#include "Classes/App/EntryPoints.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Host/NewPlayer.h"
#include "Host/Phone/Phone.h"
#include "Host/Pictures/Album.h"
#include "Host/Pictures/Comparison.h"
#include "Host/Robot.h"
#include "Host/Server/Casino.h"
#include "Host/Server/GameServer.h"
#include "Host/Server/Payback.h"
#include "Host/Window/Input.h"
#include "Host/World.h"
#include "Platform/InProcessJava.h"

namespace {

using engine::Director;

struct Options {
    std::string layout;              // shown alone, in place of the game
    bool* start = nullptr;           // the switch of a developers' start, likewise
    std::filesystem::path pictures;  // a folder for them; empty for a program that is played
    bool measuresPayback = false;    // in place of a game
    int rounds = 20000;              // of each game, for that
    std::vector<std::string> names;  // of the pictures to take, or of the games to measure; none for all
    host::Part part;                 // of the pictures that are compared with their checksums; none at first
    long frames = -1;                // to draw before the end; −1 for no end
    int evenings = 0;                // for the robot to play, in place of a person
    std::uint32_t seed = 1;          // of the first one
    bool statistics = false;         // shows how fast frames are drawn
    engine::Size screen{1136, 640};  // in pixels
    int dotsPerInch = 160;
};

/// Null for a start that there isn't.
bool* findStart(std::string_view name) {
    for (const auto& [start, buildSwitch] : {std::pair("layout", &DEBUG_JSON_MAKE),
                                             {"bonus", &DEBUG_BONUS_GAMES},
                                             {"popup", &DEBUG_DYNAMIC_POPUS},
                                             {"banner", &DEBUG_DYNAMIC_BANNERS}})
        if (name == start)
            return buildSwitch;
    return nullptr;
}

std::optional<Options> readOptions(int count, char** words) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view name = words[i];
        const char* value = i + 1 < count ? words[i + 1] : nullptr;
        if (name == "--statistics") {
            options.statistics = true;
            continue;
        }
        if (name == "--payback") {
            options.measuresPayback = true;
            continue;
        }
        if ((options.measuresPayback || !options.pictures.empty()) && !name.starts_with("--")) {
            options.names.emplace_back(name);
            continue;
        }
        if (name == "--layout" && value)
            options.layout = value;
        else if (name == "--start" && value && findStart(value))
            options.start = findStart(value);
        else if (name == "--pictures" && value)
            options.pictures = std::filesystem::absolute(value);
        else if (name == "--compare" && value &&
                 std::sscanf(value, "%d/%d", &options.part.number, &options.part.of) == 2)
            ;
        else if (name == "--frames" && value)
            options.frames = std::atol(value);
        else if (name == "--evenings" && value)
            options.evenings = std::atoi(value);
        else if (name == "--rounds" && value)
            options.rounds = std::max(1, std::atoi(value));
        else if (name == "--seed" && value)
            options.seed = static_cast<std::uint32_t>(std::strtoul(value, nullptr, 10));
        else if (name == "--dpi" && value)
            options.dotsPerInch = std::atoi(value);
        else if (name != "--screen" || !value ||
                 std::sscanf(value, "%fx%f", &options.screen.width, &options.screen.height) != 2)
            return std::nullopt;
        ++i;
    }
    const auto isSide = [](float pixels) { return pixels >= 1 && pixels <= 16384; };
    const bool isScreen = isSide(options.screen.width) && isSide(options.screen.height) && options.dotsPerInch > 0;
    return isScreen ? std::optional(options) : std::nullopt;
}

/// The player's own folder, as a phone gives it to each app.
void setWritableFolder() {
    const std::unique_ptr<char, void (*)(void*)> path(SDL_GetPrefPath("", "casino"), SDL_free);
    if (path)
        engine::FileUtils::sharedFileUtils()->setWritablePath(path.get());
}

void showLayout(const std::string& file) {
    static const ContentFolders content;
    auto* scene = engine::Scene::create();
    for (const auto& file : std::filesystem::directory_iterator(CONTENT_FOLDER "/Pictures"))
        if (file.path().extension() == ".plist")
            engine::SpriteFrameCache::shared().addSheet("Pictures/" + file.path().filename().string());
    if (auto* layout = engine::LayoutReader::read(file))
        scene->addChild(layout);
    Director::sharedDirector()->runWithScene(scene);
}

void play(engine::GLView& view, long frames) {
    auto* director = Director::sharedDirector();
    while (!director->isEnded() && frames-- != 0) {
        const double next = engine::Clock::uptime() + director->getAnimationInterval();
        for (SDL_Event event; SDL_PollEvent(&event);)
            host::dispatchEvent(event);
        director->mainLoop();
        view.present();
        const double early = next - engine::Clock::uptime();  // the screen may have waited already
        SDL_Delay(static_cast<Uint32>(std::max(early, 0.0) * 1000));
    }
}

}  // namespace

int main(int argc, char** argv) {
    const auto options = readOptions(argc, argv);
    if (!options) {
        std::fputs(
            "casino [--layout FILE] [--start layout|bonus|popup|banner] [--pictures DIR [NAME…]] [--compare 1/1] "
            "[--evenings N] [--seed S] [--payback [GAME…]] [--rounds N] [--frames N] [--statistics] "
            "[--screen 2048x1536] [--dpi N]\n",
            stderr);
        return 2;
    }
    if (options->start)
        *options->start = true;
    std::filesystem::current_path(CONTENT_FOLDER);
    if (options->measuresPayback)
        return host::printPayback("Server", options->names, options->rounds, options->seed) ? 0 : 1;
    setWritableFolder();
    if (options->evenings > 0)
        return host::playEvenings(options->evenings, options->seed, "Server") ? 0 : 1;
    if (options->part.number > 0)
        return host::comparePictures(options->part, CONTENT_FOLDER "/..");
    std::optional<host::NewPlayer> newPlayer;
    if (!options->pictures.empty()) {
        if (!std::getenv("SHOW_LOG"))
            engine::setLogSink([](std::string_view) {});
        newPlayer.emplace();                            // nothing of the real player's changes
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // nobody looks for events then: a signal ends the program
    }
    const auto view = engine::GLView::open("Casino", options->screen);
    if (!view)
        return 1;

    const auto openScreen = [&] {
        auto* director = Director::sharedDirector();
        director->setFrameSize(view->getPixels());
        director->setDeviceDPI(options->dotsPerInch);
        director->setRenderer(engine::GLRenderer::create());
        director->setDisplayStats(options->statistics);
    };
    if (!options->pictures.empty() && options->layout.empty() && !options->start)
        return host::takePictures(options->pictures, options->names, openScreen) ? 0 : 1;

    engine::AutoreleasePool pool;
    host::GameServer server;
    host::openCasino(server, "Server");
    server.setAnswerTime("PlayLottery", std::chrono::milliseconds(500));  // or the reels would hardly spin
    host::Phone phone(server.getPort());

    openScreen();
    host::connectKeyboard();
    if (options->layout.empty())
        Java_com_morvane_zuvquellar_helper_GameRenderer_nativeInit(platform::InProcessJava::environment(), nullptr,
                                                                   static_cast<jint>(view->getPixels().width),
                                                                   static_cast<jint>(view->getPixels().height));
    else
        showLayout(options->layout);

    bool done = true;
    if (options->pictures.empty())
        play(*view, options->frames);
    else
        done = host::takePictures(options->pictures);
    host::endLibrary();
    return done ? 0 : 1;
}
