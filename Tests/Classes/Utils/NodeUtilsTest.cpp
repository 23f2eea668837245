/*
 * Looks nodes up by tag in one small tree that the fixture builds afresh for each test. The
 * fixture also puts its own log sink in place, so that the failure messages can be compared word
 * for word and in order. The tests go from single lookups by path, through searches and removals
 * over the tree, to a walk that a visitor steers.
 */
#include "Classes/Utils/NodeUtils.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "Classes/Utils/Delegates.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Nodes/Layer.h"

using namespace engine;

namespace {

struct NodeUtilsTest : testing::Test {
    AutoreleasePool pool;
    std::vector<std::string> logged;
    // The sink writes into logged, so logged is declared before it, and the destructor puts the
    // old sink back while logged still exists. The pool comes first because the nodes below are
    // created into it.
    LogSink previousSink = setLogSink([this](std::string_view line) { logged.emplace_back(line); });
    ~NodeUtilsTest() override { setLogSink(previousSink); }

    static Node* add(Node* parent, int tag, Node* child = Node::create()) {
        parent->addChild(child, 0, tag);
        return child;
    }
    static Array* path(std::initializer_list<const char*> tags) {
        auto* path = Array::create();
        for (const char* tag : tags)
            path->addObject(String::create(tag));
        return path;
    }

    // Both children of root have tag 3, so a lookup of 3 shows that the first one added is found.
    // Below it are the tags 0 and -1, the two values most easily confused with "nothing".
    Node* root = Node::create();
    Node* tagged = add(root, 3);
    Node* zero = add(tagged, 0);
    Node* untagged = add(tagged, -1);
    Node* second = add(root, 3);
};

}  // namespace

// A path goes down one level per entry. The entry "x" is no number and counts as 0, so it leads to
// zero. In an array -1 is a tag like others: it finds untagged below tagged, but nothing directly
// below root.
TEST_F(NodeUtilsTest, followsTagPaths) {
    struct {
        Array* path;
        Node* found;
    } cases[] = {
        {path({"3"}), tagged},
        {path({"3", "x"}), zero},
        {path({"3", "-1"}), untagged},
        {path({"-1"}), nullptr},
        {path({}), nullptr},
        {path({"7", "3"}), nullptr},
        {Array::create({Integer::create(3), Integer::create(0)}), zero},
        {nullptr, nullptr},
    };
    // A failure prints the distance in pointers, and a row holds two of them, so row 4, counted
    // from 0, prints 8.
    for (auto& [path, found] : cases)
        EXPECT_EQ(NodeUtils::getChildByTagPath(root, path), found) << &path - &cases[0].path;
    // When the tags are plain arguments, a -1 after the first tag ends the path, so 3, 0, -1 stops
    // at zero. As the first tag it is looked for, which finds untagged.
    EXPECT_EQ(NodeUtils::getChildByTagPath(root, 3, 0, -1), zero);
    EXPECT_EQ(NodeUtils::getChildByTagPath(tagged, -1, -1), untagged);
}

TEST_F(NodeUtilsTest, saysWhichNodeOfALayoutIsMissing) {
    EXPECT_EQ(NodeUtils::getLayoutNode("Lamp", path({"3", "0"}), root, "ContentNode"), zero);
    EXPECT_TRUE(logged.empty());
    // Each of these four calls fails for another reason and logs one line. In the last the node is
    // found but is no Layer.
    EXPECT_FALSE(NodeUtils::getLayoutNode("Lamp", nullptr, root, "ContentNode"));
    EXPECT_FALSE(NodeUtils::getLayoutNode("Lamp", path({"3"}), nullptr, "ContentNode"));
    EXPECT_FALSE(NodeUtils::getLayoutNode("Lamp", path({"3", "4"}), root, "ContentNode"));
    EXPECT_FALSE(NodeUtils::getLayoutNode<Layer>("Lamp", path({"3"}), root, "ContentNode"));
    EXPECT_EQ(logged, (std::vector<std::string>{
                          "&&&>>> Extracting Tag Path for 'Lamp' Failed!",
                          "&&&>>> getContentNode() returned NULL!",
                          "&&&>>> getChildByTagPath(3,4) in 'ContentNode' returned NULL!",
                          "&&&>>> casting 'Lamp' to 'Layer' returned NULL!",
                      }));
}

TEST_F(NodeUtilsTest, searchesWholeTrees) {
    EXPECT_EQ(NodeUtils::getChildByUniqueTag(root, 0), zero);
    // The search begins with the given node itself. The tag -1 is not searched for, although
    // untagged has it.
    EXPECT_EQ(NodeUtils::getChildByUniqueTag(tagged, 3), tagged);
    EXPECT_EQ(NodeUtils::getChildByUniqueTag(root, -1), nullptr);
    // Two children are as little a single child as none. Once zero is removed from tagged,
    // untagged is the only one left and is returned.
    EXPECT_EQ(NodeUtils::getSingleChild(root), nullptr);
    EXPECT_TRUE(NodeUtils::removeChildByTagAll(tagged, 0));
    EXPECT_FALSE(NodeUtils::removeChildByTagAll(tagged, 0));
    EXPECT_EQ(NodeUtils::getSingleChild(tagged), untagged);
}

TEST_F(NodeUtilsTest, walksFromTheLastChildAndSkipsWhatIsPruned) {
    struct Visitor : Object {
        std::vector<Node*> visited;
        Node* pruned;
        void visit(Node* node, bool* descend) {
            visited.push_back(node);
            *descend = node != pruned;
        }
    } visitor;
    visitor.pruned = tagged;
    Node* below = add(second, 1);
    NodeUtils::foreachRecursively(root, DELEGATE(&visitor, visit));
    // A node comes before its children, and later children come before earlier ones. The visitor
    // turned down the descent at tagged, so tagged is visited but zero and untagged are not.
    EXPECT_EQ(visitor.visited, (std::vector<Node*>{root, second, below, tagged}));
}
