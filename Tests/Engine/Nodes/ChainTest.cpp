/*
 * Builds a jointed arm from layout text and checks how a solver node bends it towards itself.
 * Moving or turning the solver changes the rotations of the links at once, with no frame in
 * between, so tests set a target and read the result directly. One test follows targets, one
 * varies the solver's and the joint's properties, and the last checks the angle limits of a single
 * link without a tree.
 */
#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/CCIKLinkNode.h"
#include "Engine/Nodes/CCIKSolverNode.h"

using namespace engine;

namespace {

/// An arm of three links and a hand that points to the right from (50, 20), and its solver.
class ChainTest : public ::testing::Test {
protected:
    ~ChainTest() override { Director::reset(); }

    // Solver properties need four spaces of indent and joint properties six, since indent decides
    // which node they belong to. Each call builds a new tree, so every case starts with straight
    // links.
    void read(const std::string& solverProperties, const std::string& jointProperties = "") {
        const std::string joint = "CCIKLinkNode 7\n" + jointProperties;
        // The shoulder's lower left corner is at (40, 15), so the elbow at (110, 5) within it
        // lands on (150, 20). The next joints follow at x = 250 and 300, which puts the hand right
        // on the solver.
        root = LayoutReader::readText("Node\n  Node 3\n    position 50 20\n    size 20 10\n    anchor 0.5 0.5\n    " +
                                          joint + "      position 110 5\n      Node 12\n        position 100 0\n" +
                                          "        Node 1\n          position 50 0\n" +
                                          "  CCIKSolverNode 9\n    position 300 20\n" + solverProperties + "end",
                                      "arm");
        ASSERT_TRUE(root);
        shoulder = root->getChildByTag(3);
        elbow = shoulder->getChildByTag(7);
        hand = elbow->getChildByTag(12)->getChildByTag(1);
        solver = dynamic_cast<CCIKSolverNode*>(root->getChildByTag(9));
        ASSERT_TRUE(solver);
    }
    // The solver's position can be compared with a world position because the root is neither
    // moved, turned nor scaled.
    float missOfHand() const { return hand->convertToWorldSpace({}).distance(solver->getPosition()); }

    AutoreleasePool pool;
    Retained<Node> root;
    Node* shoulder = nullptr;
    Node* elbow = nullptr;
    Node* hand = nullptr;
    CCIKSolverNode* solver = nullptr;
};

}  // namespace

TEST_F(ChainTest, followsItsSolver) {
    // Slash, comma and space all separate tags in the path.
    read("    tagPath 3/7, 12 1\n    iterations 100\n");
    EXPECT_TRUE(solver->chainReachedDestination());
    for (const Point place : {Point{200, 150}, {60, -100}, {-80, 30}, {150, 21}}) {
        solver->setPosition(place);
        EXPECT_LT(missOfHand(), 1) << place.x << ", " << place.y;
        solver->setRotation(place.x);
        // The rotations along the arm add up to the hand's rotation in the world, which should
        // match the solver's.
        const float turned = shoulder->getRotation() + elbow->getRotation() + elbow->getChildByTag(12)->getRotation() +
                             hand->getRotation();
        // Compares angles up to whole turns: 280 and -80 count as equal.
        EXPECT_NEAR(std::remainder(turned - place.x, 360.0f), 0, 0.5f);
    }
    solver->setPosition(1050, 20);  // beyond its reach
    // The links are 100 + 100 + 50 long, so from x = 50 the stretched arm ends at 300.
    EXPECT_NEAR(hand->convertToWorldSpace({}).x, 300, 1);
}

TEST_F(ChainTest, bendsOnlyAsFarAsItMay) {
    struct {
        const char* solver;
        const char* joint;
        bool shoulderTurns, elbowTurns;
    } cases[] = {
        {"    tagPath 3,7,12\n", "", true, true},
        {"    tagPath 3,8,12\n", "", false, false},
        {"    tagPath 3\n", "", false, false},
        {"    tagPath 99999999999,7\n", "", false, false},
        {"    tagPath 3,7,12\n    iterations 0\n", "", false, false},
        {"    tagPath 3,7,12\n    activeLink 1\n", "", false, true},
        {"    tagPath 3,7,12\n    activeLink 2\n", "", false, false},
        {"    tagPath 3,7,12\n", "      stiffness 1\n", true, false},
        {"    tagPath 3,7,12\n", "      limitAngle yes\n", true, false},
        {"    tagPath 9,7\n", "", false, false},
    };
    for (const auto& [solverProperties, jointProperties, shoulderTurns, elbowTurns] : cases) {
        read(solverProperties, jointProperties);
        solver->setPosition(100, 120);
        EXPECT_EQ(shoulder->getRotation() != 0, shoulderTurns) << solverProperties << jointProperties;
        EXPECT_EQ(elbow->getRotation() != 0, elbowTurns) << solverProperties << jointProperties;
    }
}

TEST_F(ChainTest, keepsLinksWithinTheirLimits) {
    struct {
        float smallest, greatest, before, turn, after;
    } cases[] = {
        {30, 60, 45, 40, 60},   {30, 60, 45, -40, 30},  {30, 60, 45, 10, 55}, {-20, 20, 350, 5, -5},
        {-20, 20, 350, 90, 20}, {340, 380, 10, 30, 20}, {30, 60, 10, -5, 30}, {30, 60, 10, 100, 60},
        {0, 0, 0, 10, 0},       {300, 350, 10, 0, 350},
    };
    for (const auto& [smallest, greatest, before, turn, after] : cases) {
        auto* link = CCIKLink::create({0, -5});
        // Angles run clockwise like node rotations, so straight down is 90.
        EXPECT_EQ(link->getAngle(), 90);
        link->setLimitAngle(true);
        link->setMinRotation(smallest);
        link->setMaxRotation(greatest);
        link->setRotation(before);
        link->addRotation(turn);
        EXPECT_NEAR(link->getRotation(), after, 1e-3f) << smallest << " to " << greatest << ": " << before;
    }
}
