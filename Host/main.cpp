/*
 * Reads the command line and runs one of several modes: computing the payback, playing evenings,
 * comparing pictures, or opening a window for pictures or for play. main gets the options and
 * passes them to run, which picks the mode and turns its success into the exit code. openWindow
 * builds the server first, then the phone that needs its port, then what acts through both, and
 * only then starts the game. From there play repeats the frame until the director has ended or the
 * frames are used up.
 */
#include <SDL2/SDL.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <string_view>

#include "Classes/App/EntryPoints.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Host/NewPlayer.h"
#include "Host/Options.h"
#include "Host/Phone/Answers.h"
#include "Host/Phone/Outside.h"
#include "Host/Phone/Phone.h"
#include "Host/Pictures/Album.h"
#include "Host/Pictures/Comparison.h"
#include "Host/Robot.h"
#include "Host/Server/GameServer.h"
#include "Host/Server/Occasions.h"
#include "Host/Server/Payback.h"
#include "Host/Today.h"
#include "Host/Window/Input.h"
#include "Host/World.h"
#include "Platform/InProcessJava.h"

namespace {

using engine::Director;

/// The player's own folder, as a phone gives it to each app.
void setWritableFolder() {
    // SDL allocates the path, so SDL_free has to release it. On null the writable path stays as it
    // was.
    const std::unique_ptr<char, void (*)(void*)> path(SDL_GetPrefPath("", "casino"), SDL_free);
    if (path)
        engine::FileUtils::sharedFileUtils()->setWritablePath(path.get());
}

void showLayout(const std::string& name) {
    static const ContentFolders content;
    auto* scene = engine::Scene::create();
    // The sheets go into the cache before the layout is read, so that its pictures can be found
    // there.
    for (const auto& sheet : std::filesystem::directory_iterator(CONTENT_FOLDER "/Pictures"))
        if (sheet.path().extension() == ".plist")
            engine::SpriteFrameCache::shared().addSheet("Pictures/" + sheet.path().filename().string());
    // A layout that can't be read leaves the scene empty, but it runs all the same.
    if (auto* layout = engine::LayoutReader::read(name))
        scene->addChild(layout);
    Director::sharedDirector()->runWithScene(scene);
}

void startGame(engine::Size screen) {
    // The game is entered through the JNI function that Java calls on a phone, here with the
    // environment of InProcessJava and null in place of the Java caller.
    Java_com_morvane_zuvquellar_helper_GameRenderer_nativeInit(platform::InProcessJava::environment(), nullptr,
                                                               static_cast<jint>(screen.width),
                                                               static_cast<jint>(screen.height));
}

/// Until the program ends, or so many frames have been drawn.
void play(engine::GLView& view, long frames, host::Today& today, host::Outside& outside) {
    auto* director = Director::sharedDirector();
    // Counted before each frame: 2 draws two frames and 0 draws none, while a negative number
    // doesn't meet 0 on its way down and so sets no limit in practice.
    while (!director->isEnded() && frames-- != 0) {
        // Taken before the work, so that the time the frame itself needs is part of the interval.
        const double next = engine::Clock::uptime() + director->getAnimationInterval();
        // The queue is emptied before mainLoop, so this frame already answers to the input.
        for (SDL_Event event; SDL_PollEvent(&event);)
            host::dispatchEvent(event);
        outside.update();
        director->mainLoop();
        today.passFrame();
        view.present();
        const double early = next - engine::Clock::uptime();  // the screen may have waited already
        // With an interval of 16 ms and 10 ms used, it waits about 6. A late frame gives a
        // negative number, which must become 0 first, because converting it to Uint32 is
        // undefined.
        SDL_Delay(static_cast<Uint32>(std::max(early, 0.0) * 1000));
    }
}

/// With a phone and a server.
bool openWindow(const host::Options& options) {
    const bool takesPictures = !options.pictures.empty();
    // Declared outside the block so that it lasts until this function returns, longer than the
    // view and the server.
    std::optional<host::NewPlayer> newPlayer;
    if (takesPictures) {
        if (!std::getenv("SHOW_LOG"))
            engine::setLogSink([](std::string_view) {});
        newPlayer.emplace();                            // nothing of the real player's changes
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // nobody looks for events then: a signal ends the program
    }
    const auto view = engine::GLView::open("Casino", options.screen);
    if (!view)
        return false;

    // Either called below or handed to takePictures, which needs no server here and so returns
    // before one is built.
    const auto openScreen = [&] {
        auto* director = Director::sharedDirector();
        director->setFrameSize(view->getPixels());
        director->setDeviceDPI(options.dotsPerInch);
        director->setRenderer(engine::GLRenderer::create());
        director->setDisplayStats(options.statistics);
    };
    if (takesPictures && options.layout.empty() && !options.start)
        return host::takePictures(options.pictures, options.names, openScreen);

    engine::AutoreleasePool pool;
    host::GameServer server;
    server.setAnswerTime("PlayLottery", std::chrono::milliseconds(500));  // or the reels would hardly spin
    host::Phone phone(server.getPort());
    for (const auto& [message, answer] : host::accountAnswers())
        phone.setAnswer(message, answer);
    const engine::Retained<host::Today> today = engine::autoreleased(new host::Today(server, phone, "Server"));
    if (options.occasion.empty())
        today->openCasino();
    else
        today->beginWith(options.occasion);
    host::Outside outside(phone, "Server", engine::arc4random());
    // The listener refers to outside, which is destroyed before the server. It is therefore
    // replaced by an empty one before this function returns.
    server.setListener([&outside](const std::string& name) { outside.hearCall(name); });

    // Size, density and renderer have to be set before the game or the layout starts, since both
    // build on the director.
    openScreen();
    host::connectKeyboard();
    if (options.layout.empty())
        startGame(view->getPixels());
    else
        showLayout(options.layout);

    bool done = true;
    if (takesPictures)
        done = host::takePictures(options.pictures);
    else
        play(*view, options.frames, *today, outside);
    // The library ends while server, phone and today still exist.
    host::endLibrary();
    server.setListener([](const std::string&) {});
    return done;
}

/// Answers the program's exit code.
int run(const host::Options& options) {
    if (options.start)
        *options.start = true;
    // Relative paths count from the content folder from here on, so this comes before all modes.
    std::filesystem::current_path(CONTENT_FOLDER);
    // The first mode that fits wins: with evenings and a part both given, the evenings are played.
    // Payback returns before the player's folder is touched.
    if (options.measuresPayback)
        return host::printPayback("Server", options.names, options.rounds, options.seed) ? 0 : 1;
    setWritableFolder();
    if (options.evenings > 0)
        return host::playEvenings(options.evenings, options.seed, "Server") ? 0 : 1;
    if (options.part.number > 0)
        return host::comparePictures(options.part, options.names, CONTENT_FOLDER "/..");
    return openWindow(options) ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
    // The exit code is 0 for success, 1 when the chosen mode failed and 2 when the options gave
    // nothing. In that last case a lone --help is no error: the description goes to stdout and the
    // code is 0.
    if (const auto options = host::readOptions({argv + 1, argv + argc}, host::Occasions::all(CONTENT_FOLDER "/Server")))
        return run(*options);
    const bool isAsked = argc == 2 && std::string_view(argv[1]) == "--help";
    std::fprintf(isAsked ? stdout : stderr, "%s\n", host::describeOptions().c_str());
    return isAsked ? 0 : 2;
}
