/*
 * Checks a wheel whose arrows turn around a disc, and that rounds of its game end even with
 * incomplete results. The first fixture puts the disc, six arrows and a listener on a stage
 * without a game, so that angles and reports can be read directly. The second hosts the whole game
 * and feeds it results with missing parts.
 */
#include "Classes/Games/RezividizAruveri/RezividizAruveriSceneLayer.h"
#include "Tests/Classes/Play/HostedGame.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Node;

namespace {

struct WheelWithArrows : Stage {
    struct Listener : engine::Object, PointerWheelDelegate {
        void pointerWheelStarted() override { heard += "fast "; }
        void allPointersStopped() override { heard += "all"; }
        std::string heard;
    };
    WheelWithArrows() {
        scene->addChild(disc);
        for (auto*& arrow : arrows)
            scene->addChild(arrow = Node::create());
        wheel = ArrowWheel::create(disc, {arrows, arrows + 6}, {200, 400, 160, 420, 840, 420, {0, 0.3f}, 0.1f},
                                   listener.getObject());
        scene->addChild(wheel);
    }
    // Steps of 0.02 seconds let the wheel move as it would on the screen. This play() needs no
    // game, only the director.
    static void play(float seconds) {
        for (; seconds > 0; seconds -= 0.02f)
            engine::Director::sharedDirector()->stepFrame(0.02f);
    }
    // The difference is brought into the range from -180 to 180, so 350 and 10 degrees are -20
    // apart and not 340.
    static float between(const Node* one, const Node* other) {
        return std::remainder(one->getRotation() - other->getRotation(), 360.0f);
    }

    Node* disc = Node::create();
    Node* arrows[6];
    ArrowWheel* wheel = nullptr;
    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
};

struct Aruveri : HostedGame {
    struct Game : RezividizAruveriSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };
};

}  // namespace

TEST_F(WheelWithArrows, restOverTheSectorsOfTheResult) {
    // Going from 3 to 6 and back shows that arrows hidden by one spin return when the next one
    // needs them.
    for (const int count : {3, 6, 3}) {
        listener->heard.clear();
        wheel->spin(count);
        play(12);
        EXPECT_EQ(listener->heard, "fast ");
        // The arrows in use share the circle evenly, 120 degrees apart for three and 60 for six.
        // The outer remainder is needed because 240 comes back from between() as -120, a whole
        // turn away from the expected angle.
        for (int index = 1; index < count; ++index)
            EXPECT_NEAR(std::abs(std::remainder(between(arrows[index], arrows[0]) - 360.0f / count * index, 360.0f)), 0,
                        1);
        // Angles are relative to the disc, wherever it has come to rest. An arrow without an angle
        // disappears, and so do those beyond the end of the list, which leaves the arrows 0 and 2.
        wheel->stopAt({90, std::nullopt, -30});
        play(6);
        EXPECT_EQ(listener->heard, "fast all");
        EXPECT_NEAR(between(arrows[0], disc), 90, 0.1f);
        EXPECT_NEAR(between(arrows[2], disc), -30, 0.1f);
        for (int index = 0; index < 6; ++index)
            EXPECT_EQ(arrows[index]->isVisible(), index == 0 || index == 2);
    }
}

TEST_F(WheelWithArrows, newArrowsSpreadAroundIt) {
    // The call returns how long the arrows take. They end at 60, 120 and so on up to 360 degrees,
    // which the remainder treats as 0.
    const float seconds = wheel->spawnArrows(nullptr);
    play(seconds + 0.1f);
    for (int index = 0; index < 6; ++index)
        EXPECT_NEAR(std::remainder(arrows[index]->getRotation() - 60.0f * (index + 1), 360.0f), 0, 0.1f);
}

TEST_F(Aruveri, roundsEndWhateverIsMissing) {
    auto* game = host<Game>();
    // The parts are missing altogether, then empty, then filled with some empty objects. Each text
    // brings its own leading comma, so the first one still leaves valid JSON.
    for (const char* parts :
         {"", R"(, "Cards": [], "Wheels": [{"Options": []}])",
          R"(, "Cards": [{"Cells": [{"Name": "A"}, {}]}, {}], "Wheels": [{"Options": [{"Name": "A"}, {}]}])"}) {
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        result(std::string(R"({"WinValue": 10)") + parts + "}");
        play(20);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << parts;
    }
}
