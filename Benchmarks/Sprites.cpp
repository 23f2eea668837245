// 5,000 small sprites that move and turn, against SDL's own renderer with as many turned pictures: CPU time of all
// threads for a whole frame.

#include <SDL.h>

#include <cstdio>
#include <vector>

#include "Benchmarks/Frames.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"

using namespace engine;

namespace {

constexpr int spriteCount = 5000;
constexpr int sheetSize = 64;
constexpr int pictureSize = 8;
constexpr Size windowSize{1136, 640};
constexpr int rounds = 15;

Picture sheet() {
    Picture picture = Picture::blank(sheetSize, sheetSize);
    for (auto& byte : picture.pixels)
        byte = static_cast<std::uint8_t>(128 + engine::lrand48() % 128);
    return picture;
}

Point somewhere() {
    return {static_cast<float>(engine::lrand48() % static_cast<int>(windowSize.width)),
            static_cast<float>(engine::lrand48() % static_cast<int>(windowSize.height))};
}

Rect somePicture(int index) {
    const int column = index % (sheetSize / pictureSize);
    const int row = index / (sheetSize / pictureSize) % (sheetSize / pictureSize);
    return Rect(column * pictureSize, row * pictureSize, pictureSize, pictureSize);
}

class EngineSide {
public:
    EngineSide() : view(GLView::open("Engine", windowSize)) {
        auto* director = Director::sharedDirector();
        director->setFrameSize(view->getPixels());
        director->setRenderer(GLRenderer::create());
        auto* scene = Scene::create();
        auto* texture = Texture::create(sheet());
        for (int i = 0; i < spriteCount; ++i) {
            auto* sprite = Sprite::createWithTexture(texture, somePicture(i));
            sprite->setPosition(somewhere());
            sprite->runAction(MoveBy::create(1000, somewhere()));
            sprite->runAction(RotateBy::create(1000, 36000));
            scene->addChild(sprite);
        }
        director->runWithScene(scene);
    }
    ~EngineSide() { Director::reset(); }

    double measure() {
        SDL_GL_MakeCurrent(view->getWindow(), view->getContext());
        return timeOfFrame([this] {
            Director::sharedDirector()->stepFrame(1 / 60.0f);
            view->present();
        });
    }

private:
    AutoreleasePool pool;
    std::unique_ptr<GLView> view;
};

class SdlSide {
public:
    SdlSide() {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
        window = SDL_CreateWindow("SDL", 0, 0, static_cast<int>(windowSize.width), static_cast<int>(windowSize.height),
                                  SDL_WINDOW_OPENGL);
        renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, sheetSize, sheetSize);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_UpdateTexture(texture, nullptr, sheet().pixels.data(), sheetSize * 4);
        for (int i = 0; i < spriteCount; ++i)
            places.push_back(somewhere());
    }
    ~SdlSide() {
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
    }

    double measure() {
        return timeOfFrame([this] {
            SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
            SDL_RenderClear(renderer);
            ++angle;
            for (int i = 0; i < spriteCount; ++i) {
                const Rect part = somePicture(i);
                const SDL_Rect from{static_cast<int>(part.minX()), static_cast<int>(part.minY()), pictureSize,
                                    pictureSize};
                const SDL_FRect to{places[i].x, places[i].y, pictureSize, pictureSize};
                SDL_RenderCopyExF(renderer, texture, &from, &to, angle, nullptr, SDL_FLIP_NONE);
            }
            SDL_RenderPresent(renderer);
        });
    }

private:
    SDL_Window* window;
    SDL_Renderer* renderer;
    SDL_Texture* texture;
    std::vector<Point> places;
    double angle = 0;
};

}  // namespace

int main() {
    EngineSide engineSide;
    SdlSide sdlSide;
    std::vector<double> engineTimes;
    std::vector<double> sdlTimes;
    std::vector<double> ratios;
    for (int round = 0; round < rounds; ++round) {
        engineTimes.push_back(engineSide.measure());
        sdlTimes.push_back(sdlSide.measure());
        ratios.push_back(engineTimes.back() / sdlTimes.back());
    }
    std::printf("%d sprites: %.2f ms a frame, with SDL's renderer %.2f ms, ratio %.2f\n", spriteCount,
                median(engineTimes), median(sdlTimes), median(ratios));
}
