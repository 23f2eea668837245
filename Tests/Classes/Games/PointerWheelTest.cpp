/*
 * Turns a disc with three pointers frame by frame and checks where they come to rest and in which
 * order the listener hears of it. A test calls spin() with a motion, lets time pass and gives the
 * signs to stopAt(); until then the wheel goes on spinning.
 */
#include "Classes/Games/Shared/PointerWheel.h"

#include "Tests/Engine/Controls/Stage.h"

using engine::Node;
using Motion = PointerWheel::Motion;

namespace {

struct WheelWithPointers : Stage {
    struct Listener : engine::Object, PointerWheelDelegate {
        void pointerWheelStopped() override { heard += "wheel "; }
        void pointerStopped(int index) override { heard += std::to_string(index) + " "; }
        void allPointersStopped() override { heard += "all"; }
        std::string heard;
    };

    WheelWithPointers() {
        for (auto* node : {disc, first, second, third})
            scene->addChild(node);
        scene->addChild(wheel);
    }
    void play(float seconds) {
        for (; seconds > 0; seconds -= 0.02f)
            engine::Director::sharedDirector()->stepFrame(0.02f);
    }
    // fmod() keeps the sign, so two turns are added first: -30 becomes 330.
    static float place(const Node* node) { return std::fmod(node->getRotation() + 720, 360.0f); }

    // Members are made in this order, and the wheel needs the nodes and the listener, so it has to
    // stay last.
    Node *disc = Node::create(), *first = Node::create(), *second = Node::create(), *third = Node::create();
    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    PointerWheel* wheel = PointerWheel::create(disc, {first, second, third}, listener.getObject());
};

constexpr Motion oneByOne = {300,  1.5f, 210,  1,   30, 0.2f, -120, -360, Motion::Aim::OnceTheWheelStands,
                             0.3f, -360, 0.2f, 0.7f};
constexpr Motion early = {204, 0.9f, 200, 2.5f, 40, 0.4f, 3, 0, Motion::Aim::WhileBraking, 0.1f, 360, 1, 1};

// Like `early`, with two more values at the end; the -6 is seen in the last test, where the first
// pointer goes home to 354.
constexpr Motion atOnce = {204, 0.9f, 200, 2.5f, 40, 0.4f, 3, 0, Motion::Aim::WhileBraking, 0.1f, 360, 1, 1, -6, true};

}  // namespace

TEST_F(WheelWithPointers, turnsThePointersToTheirSigns) {
    // The aim decides the order: pointers that aim while the wheel brakes are heard before it, the
    // others after it.
    for (const auto& [motion, heard] :
         {std::pair(oneByOne, "wheel 0 2 all"), {early, "0 2 wheel all"}, {atOnce, "0 2 wheel all"}})
        for (const float answer : {0.3f, 4.0f}) {
            // The answer comes once shortly after the start and once long after it, and both must
            // end alike.
            listener->heard.clear();
            wheel->spin(motion);
            play(answer);
            // The second pointer gets no sign, so its index 1 is never heard.
            wheel->stopAt({{60, std::nullopt, 330}});
            play(6);
            EXPECT_NEAR(std::fmod(place(disc) - motion.brakingTurn + 720, motion.signDistance), 0, 0.01f);
            // Signs are places on the disc: with the disc at 330, the sign at 60 stands at 30.
            EXPECT_NEAR(place(first), std::fmod(place(disc) + 60, 360.0f), 0.1f);
            EXPECT_NEAR(place(third), std::fmod(place(disc) + 330, 360.0f), 0.1f);
            EXPECT_EQ(listener->heard, heard);
        }
}

TEST_F(WheelWithPointers, spinsUntilTheResultIsThere) {
    wheel->spin(oneByOne);
    // No pointer gets a sign here, so the wheel alone is heard, without "all".
    wheel->stopAt({});
    play(1.8f);
    EXPECT_EQ(disc->numberOfRunningActions(), 1u);
    const float before = disc->getRotation();
    play(0.08f);
    // More than 20 degrees in 0.08 seconds are over 250 in a second.
    EXPECT_GT(disc->getRotation() - before, 20) << "it still spins at full speed";
    play(0.9f);
    EXPECT_EQ(listener->heard, "");
    play(0.2f);
    EXPECT_EQ(listener->heard, "wheel ");

    wheel->spin(oneByOne);
    play(10);
    // Stopping without a result halts the disc where it is and tells the listener nothing.
    wheel->stop();
    const float stopped = disc->getRotation();
    play(10);
    EXPECT_EQ(disc->getRotation(), stopped);
    EXPECT_EQ(listener->heard, "wheel ");
}

TEST_F(WheelWithPointers, mayTurnWhileThePointersGoHome) {
    wheel->spin(atOnce);
    play(0.3f);
    EXPECT_GT(disc->getRotation(), 30);
    play(0.3f);
    EXPECT_NEAR(place(first), 354, 0.1f);
    EXPECT_NEAR(place(third), 0, 0.1f);
}
