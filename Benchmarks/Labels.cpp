// 1,000 labels whose texts change with every frame, against the same labels at rest: CPU time of all threads for a
// whole frame.

#include <cstdio>

#include "Benchmarks/Frames.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

// Fills a scene with stroked labels and draws it in alternating rounds, first with new texts
// before every frame, then with the texts left alone. Each pair of neighbouring rounds gives one
// ratio, so a slow spell of the machine tends to hit both sides. A last round of changes runs
// without a renderer and shows what is spent outside drawing.
constexpr int labelCount = 1000;
constexpr int rounds = 15;

std::vector<Label*> addLabels(Scene* scene) {
    std::vector<Label*> labels;
    for (int i = 0; i < labelCount; ++i) {
        auto* label = Label::create("", "", 14);
        label->enableStroke(colors::black, 1.5f);
        // Ten columns and a hundred rows, all inside the view: the last label is at x 1067, y
        // 628.7.
        label->setPosition(static_cast<float>(i % 10 * 113 + 50), static_cast<float>(i / 10 * 6.3 + 5));
        scene->addChild(label);
        labels.push_back(label);
    }
    return labels;
}

}  // namespace

int main() {
    AutoreleasePool pool;
    auto view = GLView::open("Labels", {1136, 640});
    auto* director = Director::sharedDirector();
    director->setFrameSize(view->getPixels());
    director->setRenderer(GLRenderer::create());
    auto* scene = Scene::create();
    const auto labels = addLabels(scene);
    director->runWithScene(scene);

    int count = 0;
    const auto countUp = [&] {
        count += 7919;
        // The texts keep seven digits throughout: after all 960 changing frames the last label
        // shows 8633209.
        for (int i = 0; i < labelCount; ++i)
            labels[i]->setString(std::to_string(1000000 + count + i * 31));
    };
    const auto draw = [&] {
        director->stepFrame(1 / 60.0f);
        view->present();
    };
    std::vector<double> changing, resting, ratios;
    const auto change = [&] {
        countUp();
        draw();
    };
    for (int round = 0; round < rounds; ++round) {
        changing.push_back(timeOfFrame(change));
        resting.push_back(timeOfFrame(draw));
        ratios.push_back(changing.back() / resting.back());
    }
    // Must come before the printf, whose last argument still runs a round of frames, now without
    // drawing.
    director->setRenderer(nullptr);
    std::printf("%d labels: %.2f ms a frame, at rest %.2f ms, ratio %.2f; without drawing %.2f ms\n", labelCount,
                median(changing), median(resting), median(ratios), timeOfFrame(change));
    Director::reset();
}
