/*
 * Steps a switch controller through time and reads from the visibility of its cards which one is
 * shown. The cards go into an array first; start then creates the controller on a place node,
 * whose horizontal scale shows a turn in progress. The tests cover the order of the faces, the
 * pause on request and the end of the controller.
 */
#include "Classes/Lobby/LobbySwitchController.h"

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/GUI/NodeControllers/ChamgableStateActiveElement.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

/// Takes part whenever it is asked.
struct Card : ActiveElementController {
    CREATE_WITH_INIT_ARGUMENTS(Card)
    void updateState() override { getActiveBtn()->setEnabled(true); }
};

// Notes which face it was last told to show, so a test can tell its two turns apart.
struct CardWithTwoFaces : Card, ChamgableStateActiveElement {
    CREATE_WITH_INIT_ARGUMENTS(CardWithTwoFaces)
    void defaultState() override { changed = false; }
    void changeState() override { changed = true; }
    bool changed = false;
};

struct LobbySwitch : BarStage {
    template <class T>
    T* addCard() {
        auto* card = T::create(show("Node\n  MenuItem 1\nend"), section(R"({"TagPaths": {"ActiveBtn": "1"}})"), nullptr,
                               nullptr);
        cards->addObject(card);
        return card;
    }
    void start() {
        place = Node::create();
        scene->addChild(place);
        lobbySwitch = LobbySwitchController::create(place, cards);
        lobbySwitch->setEnabled(true);
    }
    // One sign for each card in the order they were added: "+-" means the first of two is shown.
    std::string shown() const {
        std::string shown;
        for (auto* card : cards->all<Card>())
            shown += card->isVisible() ? '+' : '-';
        return shown;
    }

    StrongPointer<Array> cards = Array::create();
    Node* place = nullptr;
    StrongPointer<LobbySwitchController> lobbySwitch;
};

}  // namespace

TEST_F(LobbySwitch, turnsFromFaceToFace) {
    addCard<Card>();
    auto* second = addCard<CardWithTwoFaces>();
    start();
    EXPECT_EQ(shown(), "+-");
    step(0.1f, 50);  // the first turn begins after 2 seconds and 3 more
    EXPECT_EQ(shown(), "+-");
    // 50 steps of 0.1 seconds reach the start of the turn; half a second more gets past the point
    // where the cards change.
    step(0.1f, 5);
    EXPECT_EQ(shown(), "-+");
    EXPECT_FALSE(second->changed);
    // A card with two faces gets two turns: six seconds later it is still shown, but changed, and
    // the first card has to wait for the turn after that.
    step(0.1f, 60);
    EXPECT_EQ(shown(), "-+");
    EXPECT_TRUE(second->changed);
    step(0.1f, 60);
    EXPECT_EQ(shown(), "+-");
}

TEST_F(LobbySwitch, standsStillWhenAskedOrAlone) {
    auto* only = addCard<Card>();
    start();
    step(0.1f, 100);
    EXPECT_EQ(place->numberOfRunningActions(), 0u);
    EXPECT_TRUE(only->isVisible());

    auto* other = addCard<Card>();
    lobbySwitch->addActiveElementController(other);
    step(0.1f, 71);  // in the middle of a turn
    EXPECT_LT(place->getScaleX(), 1);
    // The pause has to undo the turn that was under way, or the card would stay squeezed for ten
    // seconds.
    lobbySwitch->ignoreRotationForTime(10);
    EXPECT_EQ(place->getScaleX(), 1);
    // 9.9 seconds are still within the pause; 8.5 more are enough for a whole wait and a turn.
    step(0.1f, 99);
    EXPECT_EQ(shown(), "+-");
    step(0.1f, 85);
    EXPECT_EQ(shown(), "-+");
}

TEST_F(LobbySwitch, endsWithItsOwner) {
    addCard<Card>();
    addCard<Card>();
    start();
    // The weak pointer shows whether the running turn holds on to the controller: once the owner
    // lets go, it has to be gone after the next step.
    const WeakPointer<LobbySwitchController> looked = lobbySwitch;
    step(0.1f, 30);
    lobbySwitch = nullptr;
    step();
    EXPECT_FALSE(looked);
}
