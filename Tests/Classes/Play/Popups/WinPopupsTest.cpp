/*
 * Checks a win popup made from a constant table: it counts the amount up, moves its picture,
 * throws items from two boards and then goes, either after its lifetime or by its button. The
 * tests present it, step through time and look up its parts by type. The delegate counts how often
 * the end is reported, which has to be once in both cases.
 */
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Play/Popups/PictureWinPopupLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/ControlButton.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

// throwCoin is a plain function named in a constant table, so it has no object to count in. The
// count outlives a test and has to be reset.
int thrown = 0;
Node* throwCoin(const Size&) {
    ++thrown;
    return Node::create();
}
Action* rise(const PictureStage& stage) {
    // The picture begins hidden and is shown by its motion, so a visible picture proves that the
    // motion was started.
    stage.picture->setVisible(true);
    return MoveBy::create(1, {0, stage.screen.height});
}

constexpr ThrownItems::Board boards[] = {{{{0.4f, 0.5f}, {}}, {}}, {{{0.6f, 0.5f}, {}}, {}}};
constexpr ThrownItems coins{.boards = boards, .create = throwCoin, .count = 3, .interval = 0.1f};
constexpr TablePicture pictures[] = {{.place = {0.5f, 0.5f}, .height = 0.5f, .motion = rise, .isHidden = true}};
constexpr PictureWinPopup table{.lifeDuration = 3,
                                .pictures = pictures,
                                .amount = {.font = "Impact", .place = {0.5f, 0.4f}, .height = 0.1f, .duration = 2},
                                .closeButton = {.picture = "close", .place = {0.9f, 0.9f}, .height = 0.1f},
                                .thrown = &coins,
                                .motionsWait = true};

struct WinPopups : GUIStage {
    struct Game : Object, GameEventPopupLayerDelegate {
        void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) override { ++ended; }
        int ended = 0;
    };
    template <class T>
    static T* find(Node* popup) {
        return dynamic_cast<T*>(NodeUtils::findRecursively(popup, [](auto* node) { return dynamic_cast<T*>(node); }));
    }
    StrongPointer<Game> game = autoreleased(new Game);
};

}  // namespace

TEST_F(WinPopups, ofPicturesCountTheWinUpAndGo) {
    thrown = 0;
    const StrongPointer<PictureWinPopupLayer> popup =
        PictureWinPopupLayer::create(table, 2500, nullptr, game.getObject());
    manager->presentPopupLayer(popup, false);
    step(0.1f, 2);
    const auto* amount = find<SpriteMaskLabel>(popup);
    ASSERT_TRUE(amount);
    // This makes 3.2 s in all: the count of 2 s is over, and the two boards have thrown 3 coins
    // each.
    step(0.1f, 30);
    EXPECT_EQ(std::string(amount->getString()), "2,500");
    EXPECT_EQ(thrown, 6) << "by both boards";
    EXPECT_TRUE(popup->getChildren()->at<Node>(0)->isVisible());
    step(0.1f, 15);
    EXPECT_EQ(game->ended, 1);
}

TEST_F(WinPopups, goWithTheirButton) {
    auto* popup = PictureWinPopupLayer::create(table, 2500, nullptr, game.getObject());
    manager->presentPopupLayer(popup, false);
    step(0.1f, 10);
    auto* button = find<ControlButton>(popup);
    ASSERT_TRUE(button);
    button->sendActions(ControlEventTouchUpInside);
    // With the second before the press this runs past the lifetime of 3 s, so a timer that still
    // reported the end would make the count 2.
    step(0.1f, 40);
    EXPECT_EQ(game->ended, 1);
}
