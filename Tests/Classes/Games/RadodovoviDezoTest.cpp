/*
 * Hosts a game with an extra reel behind a door and checks which taps and swipes open and close
 * it. The fixture lays the door and its two buttons into the foreground and switches the feature
 * on in the settings and in the player's zone before the game is hosted. One list of gestures then
 * runs on one game, where a case begins with the door as the last one left it.
 */
#include "Classes/Games/RadodovoviDezo/RadodovoviDezoSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Input/Touch.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// A door of 100 × 100 points, and the button that closes it below. The screen is wider than the layout.
struct RadodovoviDezo : HostedGame {
    struct Game : RadodovoviDezoSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        void move(engine::Point from, engine::Point to) {
            const StrongPointer<engine::Touch> touch = engine::autoreleased(new engine::Touch(1, from));
            ccTouchBegan(touch);
            // A tap sends no move at all, and a swipe sends a single one.
            if (from != to) {
                touch->moveTo(to);
                ccTouchMoved(touch);
            }
            ccTouchEnded(touch);
        }
    };

    RadodovoviDezo() {
        // The tags are the paths in "SlotMachine". The button that opens lies exactly on the door,
        // the one that closes below it.
        writeForeground(R"(    Node 1
      size 100 100
      position 600 200
    ColorLayer 2
      size 100 100
      position 600 200
    ColorLayer 3
      size 100 50
      position 600 100
)");
        const auto* json = CCJSONConverter::sharedConverter();
        // The feature is there but does not start by itself, so the door is closed at first.
        settings->setObject(
            json->dictionaryFrom(
                R"({"Features": {"Multiplier_Feature": {"IsImplemented": "true", "ShouldActivateOnGameStart": "false"}}})"),
            "General");
        const auto* game = json->dictionaryFrom(R"({"game prefix": "RadodovoviDezo",
            "Line drawer": {"amount of reels": "4", "amount of visible rows": "1"},
            "SlotMachine": {"IconNames": ["RadodovoviDezoIcon1", "RadodovoviDezoScatter"], "IconSize": "{100, 100}",
                "SlotMachineSize": "{400, 100}", "ExtraReelDoorCCB": "1", "ExtraReelOpenDoorButtonTagPath": "2",
                "ExtraReelCloseDoorButtonTagPath": "3"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        session->getGameZone()->getZoneData()->setMultiplierReelFeature(true);
    }
};

}  // namespace

TEST_F(RadodovoviDezo, opensAndClosesItsDoorByTapsAndSwipesUnlessItMoves) {
    // The layout stands 88 points further right on the wider screen: the middle of the door, 650,
    // is touched at 738.
    constexpr engine::Point door{738, 250}, cross{738, 120}, reels{300, 250};
    constexpr float untilTheDoorStands = 1.2f;
    auto* game = host<Game>();
    game->setShouldListenToSwipeGesture(true);
    struct {
        const char* about;
        engine::Point from, to;
        // Without waiting, the next gesture meets a door in motion. So the first tap on the cross
        // changes nothing, and the same tap closes the door once it stands.
        bool waits, isOpen;
    } const cases[] = {
        {"a tap beside it", reels, reels, true, false},
        {"a tap on it", door, door, false, true},
        {"the cross, while it opens", cross, cross, true, true},
        {"the open door", door, door, true, true},
        {"the cross", cross, cross, true, false},
        {"a swipe to the left over the closed door", door, {718, 250}, true, false},
        {"a swipe to the right", door, {758, 250}, true, true},
        {"a swipe to the left", door, {718, 250}, true, false},
    };
    for (const auto& [about, from, to, waits, isOpen] : cases) {
        game->move(from, to);
        // Asked before time passes: the state changes with the gesture and not when the door has
        // arrived.
        EXPECT_EQ(game->getGameplayEngine()->MF_isActivated(), isOpen) << about;
        play(waits ? untilTheDoorStands : 0);
    }
}
