/*
 * Lets tests draw a scene offscreen and compare its pixels. ScreenTest sets up the Director with a
 * renderer and an empty scene; a test adds nodes, such as those from filled(), calls draw(), and
 * then asks at() for colours. at() reads the copy made by the last draw(), so later changes to the
 * scene don't show in it.
 */
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"

namespace engine {
// GoogleTest finds this by the namespace of Color4. The plus signs turn the bytes into ints, which
// print as numbers instead of characters.
inline void PrintTo(const Color4& color, std::ostream* out) {
    *out << "(" << +color.red << ", " << +color.green << ", " << +color.blue << ", " << +color.alpha << ")";
}
}  // namespace engine

constexpr engine::Color4 red{255, 0, 0};
constexpr engine::Color4 green{0, 255, 0};
constexpr engine::Color4 blue{0, 0, 255};
constexpr engine::Color4 black{0, 0, 0};

inline engine::ColorLayer* filled(engine::Color4 color, const engine::Rect& place,
                                  engine::BlendFunction blending = {}) {
    auto* layer = engine::ColorLayer::create(color, place.size);
    layer->setPosition(place.origin);
    layer->setBlendFunction(blending);
    return layer;
}

/// Draws offscreen, a pixel for each point, and reads back what came out.
class ScreenTest : public testing::Test {
protected:
    static constexpr float width = 64;
    static constexpr float height = 48;

    ScreenTest() {
        auto* director = engine::Director::sharedDirector();
        director->setFrameSize({width, height});
        // Design height and frame height are equal, which makes a point one pixel.
        director->setDesignHeight(height);
        auto made = engine::GLRenderer::create();
        // The Director takes ownership in the next line, so the plain pointer is fetched before
        // the move.
        renderer = made.get();
        director->setRenderer(std::move(made));
        scene = engine::Scene::create();
        director->runWithScene(scene);
    }
    ~ScreenTest() override { engine::Director::reset(); }

    void draw() {
        engine::Director::sharedDirector()->stepFrame(0);
        picture = renderer->readFrame();
    }
    /// The colour of the pixel whose lower left corner is at the point.
    engine::Color4 at(int x, int y) const {
        // Picture rows count from the top: y = 0 is row 47 of 48.
        const std::uint8_t* pixel = picture.at(x, picture.height - 1 - y);
        return {pixel[0], pixel[1], pixel[2], pixel[3]};
    }

    /// One for all tests: the driver leaks when it is unloaded.
    static engine::GLView* sharedView() {
        ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
        // release() gives up ownership, so no destructor closes the view at exit.
        static auto* shared = engine::GLView::open("Test", {width, height}).release();
        return shared;
    }

    engine::AutoreleasePool pool;
    // Initialised before the constructor's body, so the view is open when the renderer is created.
    engine::GLView* view = sharedView();
    engine::GLRenderer* renderer = nullptr;
    engine::Scene* scene = nullptr;
    engine::Picture picture;
};
