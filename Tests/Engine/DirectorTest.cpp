#include <gtest/gtest.h>

#include "Engine/Base/Array.h"
#include "Engine/Base/Retained.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

using namespace engine;

namespace {

class Popup : public Node, public CCPersistentPopupProtocol {
public:
    explicit Popup(bool persists) : persists(persists) {}
    bool shouldPersistOnMassDismiss(int) override { return persists; }

private:
    bool persists;
};

class DirectorTest : public ::testing::Test {
protected:
    ~DirectorTest() override { Director::reset(); }
    Node* popup(bool persists = false) { return autoreleased<Node>(new Popup(persists)); }
    Director* director = Director::sharedDirector();
};

TEST_F(DirectorTest, showsOnlyTheHeadOfThePopupQueue) {
    auto *a = popup(), *b = popup(), *c = popup();
    director->pushPopup(a, false);
    director->pushPopup(b, false);
    director->pushPopup(c, true);
    EXPECT_TRUE(director->getPopupsQueue()->isEqualToArray(Array::create({c, a, b})));
    EXPECT_FALSE(a->isRunning());
    EXPECT_TRUE(c->isRunning());

    director->popPopup(c);
    EXPECT_TRUE(a->isRunning());
    director->popPopup(b);
    EXPECT_TRUE(a->isRunning());
    EXPECT_EQ(director->getPopupsNumber(), 1u);
}

TEST_F(DirectorTest, massDismissalKeepsThePersistentPopups) {
    auto *head = popup(), *second = popup(), *persistent = popup(true);
    for (auto* each : {head, second, persistent})
        director->pushPopup(each, false);
    EXPECT_TRUE(director->popAllPopups(1)->isEqualToArray(Array::create({head, second})));
    EXPECT_TRUE(persistent->isRunning());
    EXPECT_TRUE(director->popAllPopups(1)->isEmpty());
    EXPECT_TRUE(persistent->isRunning());
    EXPECT_EQ(director->popAllPopups(0)->count(), 1u);
    EXPECT_FALSE(persistent->isRunning());
    EXPECT_EQ(director->popAllPopups(0), nullptr);
}

TEST_F(DirectorTest, changesScenesWithTheNextFrameBelowThePopup) {
    const Retained<Scene> first = Scene::create(), second = Scene::create();
    auto* shown = popup();
    director->runWithScene(first);
    director->pushPopup(shown, false);
    director->stepFrame(0);
    director->pushScene(second);
    EXPECT_EQ(director->getRunningScene(), first);
    director->stepFrame(0);
    EXPECT_EQ(director->getRunningScene(), second);
    EXPECT_FALSE(first->isRunning());
    EXPECT_TRUE(shown->isRunning());
    EXPECT_EQ(director->getRootNode()->getChildren()->lastObject(), shown);
}

}  // namespace
