#include <SDL2/SDL.h>

#include <cstdio>
#include <filesystem>
#include <optional>
#include <string_view>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Host/Phone/Phone.h"
#include "Host/Sample.h"
#include "Host/Server/Casino.h"
#include "Host/Server/GameServer.h"
#include "Host/Window/Input.h"

namespace {

using engine::Director;

struct Options {
    std::filesystem::path pictures;  // a folder for them; empty for a program that is played
    long frames = -1;                // to draw before the end; −1 for no end
};

std::optional<Options> readOptions(int count, char** words) {
    Options options;
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string_view name = words[i];
        if (name == "--pictures")
            options.pictures = std::filesystem::absolute(words[i + 1]);
        else if (name == "--frames")
            options.frames = std::atol(words[i + 1]);
        else
            return std::nullopt;
    }
    return count % 2 == 1 ? std::optional(options) : std::nullopt;
}

/// One picture a second, of the first few.
void takePictures(const std::filesystem::path& folder) {
    auto* director = Director::sharedDirector();
    constexpr int pictures = 4, framesBetween = 60;
    std::filesystem::create_directories(folder);
    for (int i = 1; i <= pictures; ++i) {
        for (int frame = 0; frame < framesBetween; ++frame)
            director->stepFrame(1.0f / framesBetween);
        const auto file = folder / (std::to_string(i) + ".png");
        if (writePng(director->getRenderer()->readFrame(), file))
            std::printf("%s\n", file.c_str());
    }
}

void play(engine::GLView& view, long frames) {
    auto* director = Director::sharedDirector();
    while (!director->isEnded() && frames-- != 0) {
        for (SDL_Event event; SDL_PollEvent(&event);)
            host::dispatchEvent(event);
        director->mainLoop();
        view.present();
    }
}

}  // namespace

int main(int argc, char** argv) {
    const auto options = readOptions(argc, argv);
    if (!options) {
        std::fputs("casino [--pictures DIR] [--frames N]\n", stderr);
        return 2;
    }
    std::filesystem::current_path(CONTENT_FOLDER);
    const auto view = engine::GLView::open("Casino", {1136, 640});
    if (!view)
        return 1;

    engine::AutoreleasePool pool;
    host::GameServer server;
    host::openCasino(server, "Server");
    host::Phone phone(server.getPort());

    auto* director = Director::sharedDirector();
    director->setFrameSize(view->getPixels());
    director->setRenderer(engine::GLRenderer::create());
    host::connectKeyboard();
    auto* scene = engine::Scene::create();
    if (auto* sample = host::Sample::create())
        scene->addChild(sample);
    director->runWithScene(scene);

    if (options->pictures.empty())
        play(*view, options->frames);
    else
        takePictures(options->pictures);
    Director::reset();
    return 0;
}
