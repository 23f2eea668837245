// A hundred labels that count up at once, against the same labels at rest: CPU time of all threads for a whole frame.
// Without a GPU they must still reach 60 frames a second; the best round counts, since others use the machine too.

#include <cstdio>

#include "Benchmarks/Frames.h"
#include "Classes/GUI/NodeControllers/LabelLongLongCounterWrapper.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

constexpr int labelCount = 100;
constexpr int rounds = 15;

std::vector<LabelLongLongCounterWrapper*> addCounters(Scene* scene) {
    std::vector<LabelLongLongCounterWrapper*> counters;
    for (int i = 0; i < labelCount; ++i) {
        auto* label = Label::create("0", "", 26);
        label->enableStroke(colors::black, 2);
        label->setPosition(static_cast<float>(i % 5 * 220 + 120), static_cast<float>(i / 5 * 31 + 20));
        scene->addChild(label);
        counters.push_back(LabelLongLongCounterWrapper::create(label, "%s", ","));
    }
    return counters;
}

}  // namespace

int main() {
    const AutoreleasePool pool;
    auto view = GLView::open("Counters", {1136, 640});
    auto* director = Director::sharedDirector();
    director->setFrameSize(view->getPixels());
    director->setRenderer(GLRenderer::create());
    auto* scene = Scene::create();
    const auto counters = addCounters(scene);
    director->runWithScene(scene);
    const auto draw = [&] {
        director->stepFrame(1 / 60.0f);
        view->present();
    };
    std::vector<double> counting, resting, ratios;
    double mostFrames = 0;  // a second
    long long jackpot = 1000000;
    for (int round = 0; round < rounds; ++round) {
        jackpot += 123456789;
        for (auto* counter : counters)
            counter->setValue(jackpot, 3600);
        const double start = Clock::uptime();
        counting.push_back(timeOfFrame(draw));
        mostFrames = std::max(mostFrames, framesPerRound / (Clock::uptime() - start));
        for (auto* counter : counters)
            counter->setValue(jackpot, 0);
        resting.push_back(timeOfFrame(draw));
        ratios.push_back(counting.back() / resting.back());
    }
    std::printf("%d counting labels: %.0f frames a second; %.2f ms a frame, at rest %.2f ms, ratio %.2f\n", labelCount,
                mostFrames, median(counting), median(resting), median(ratios));
    director->setRenderer(nullptr);
    Director::reset();
    return mostFrames >= 60 ? 0 : 1;
}
