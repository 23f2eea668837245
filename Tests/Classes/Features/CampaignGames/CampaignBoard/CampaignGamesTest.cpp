/*
 * Opens the popups of the campaigns from their templates and plays them through their buttons,
 * checking the texts that a player would see. A test stores the turns of a campaign with
 * configure(), or gives the player a challenge with startChallenge(), before open() shows a
 * message that refers to them. From then on it presses buttons, lets time pass and looks for
 * labels. Smaller tests check the crossword, the letter wheel, the cells of the dice board and the
 * faces of the dice directly.
 */
#include <filesystem>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/CampaignGames/CampaignBoard/BoardController.h"
#include "Classes/Features/CampaignGames/CampaignBoard/DiceController.h"
#include "Classes/Features/CampaignGames/CrosswordPuzzle/CrosswordTable.h"
#include "Classes/Features/CampaignGames/CrosswordPuzzle/WheelController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Clock.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Node;
using engine::String;
using namespace DynamicTemplateControllers::CampaignBoard;

namespace {

/// The popups of the sample campaigns, played as a player does.
struct CampaignGames : Stage, SampleContent {
    CampaignGames() {
        // The folder has to exist before the copy, which makes only the last directory of its
        // target itself. open() names its templates from here, as in popups/cruise/cruise.json.
        std::filesystem::create_directories(folder.path("dynamic_popups"));
        std::filesystem::copy("Content/Popups", folder.path("dynamic_popups/popups"),
                              std::filesystem::copy_options::recursive);
    }
    ~CampaignGames() override {
        // The fixture lets go of the popup before the director does, and a frame passes for the
        // rest to leave. Only then are the services reset.
        popup = nullptr;
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }

    void configure(const char* name, const char* game) {
        auto* configurations = GameConfigurationsBundle::create();
        configurations->setProperties(engine::Dictionary::create());
        // The value comes first and the key second. The name is what a message gives as its
        // CampaignClientConfiguration. The bundle is new, so no other campaign is left in it.
        configurations->getProperties()->setObject(String::create(game), name);
        locator()->getGamesModel()->getGamesBundle()->setGameConfigurationsBundle(configurations);
    }
    /// Its goals have the ids 11, 12 and so on.
    static void startChallenge(std::initializer_list<bool> endedGoals, bool isOver = false) {
        std::string goals;
        // Each goal written so far has one opening brace, so count() tells how many there are:
        // with two in the text, the third gets the id 11 + 2 = 13.
        for (const bool isEnded : endedGoals)
            goals += (goals.empty() ? "" : ",") + std::string(R"({"Id": )") + std::to_string(11 + count(goals)) +
                     R"(, "IsEnded": )" + (isEnded ? "true}" : "false}");
        const std::string json = R"({"Challenges": [{"Id": 9, "Title": "Stampede", "SecondsLeft": 100, "IsEnded": )" +
                                 std::string(isOver ? "true" : "false") + R"(, "ChallengeGoals": [)" + goals + "]}]}";
        auto* list = CCJSONConverter::sharedConverter()->dictionaryFrom(json)->get<engine::Array>("Challenges");
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setActiveChallenges(list);
        player->setChallengeProfilesFull(Challenges::Model::ChallengeProfilesFull::create());
        // The profile has the id 9 like the challenge above, and the messages of the tests name it
        // as their Profile.
        player->getChallengeProfilesFull()->readFromJson(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"ChallengeProfiles": [{"Id": 9}]})"));
        // Called without using its result, so that the controller is there before the player
        // arrives with the challenges.
        locator()->getControllers()->getChallengesDataController();
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    static long count(const std::string& goals) { return std::count(goals.begin(), goals.end(), '{'); }
    void open(const std::string& popupName, const std::string& data) {
        // The popup's name stands for the folder and for the file in it. The data is put in as it
        // is, so it has to be valid JSON.
        const std::string json = R"([{"Id": 7, "Name": "Game", "TemplatePath": "popups/)" + popupName + "/" +
                                 popupName + R"(.json", "Data": )" + data + "}]";
        const StrongPointer<EventMessage> message = EventMessagesParser::parseArray(json.c_str())->at<EventMessage>(0);
        message->increaseTimesShown();
        popup = locator()->getGUIManager()->presentDynamicPopup(message, nullptr);
        wait(1);
    }
    void wait(float seconds) {
        // Goes in tenths of a second rather than in one leap, so that actions which follow one
        // another get frames of their own. Adding up floats can make it one step more.
        for (float passed = 0; passed < seconds; passed += 0.1f)
            step(0.1f);
    }

    static bool isSeen(const Node* node) {
        // A node may be visible itself and still lie on a hidden page, so its parents are asked as
        // well.
        for (; node; node = node->getParent())
            if (!node->isVisible())
                return false;
        return true;
    }
    Node* find(const std::string& text) const {
        return NodeUtils::findRecursively(popup, [&](Node* node) {
            const auto* label = dynamic_cast<engine::Label*>(node);
            return label && label->getString() == text && isSeen(label);
        });
    }
    bool shows(const std::string& text) const { return find(text); }
    template <class Fits>
    Node* findButton(Fits fits) const {
        return NodeUtils::findRecursively(popup, [&](Node* node) {
            const auto* item = dynamic_cast<engine::MenuItem*>(node);
            return item && item->isEnabled() && isSeen(item) && fits(item);
        });
    }
    /// In the upper right corner.
    Node* findCloseButton() const {
        // The position counts within the item's parent. playable() draws the same border at 800
        // from the other side.
        return findButton([](auto* item) { return item->getPosition().x > 800; });
    }
    /// The first large one that is seen.
    void press() {
        auto* button = findButton([](auto* item) { return item->getContentSize().width > 100; });
        // A failed assertion leaves this method but not the test that called it.
        ASSERT_TRUE(button);
        static_cast<engine::MenuItem*>(button)->activate();
        step();
    }
    /// All that the game lets the player press now, but for the corner's buttons.
    std::vector<engine::MenuItem*> playable() const {
        std::vector<engine::MenuItem*> items;
        findButton([&](auto* item) {
            if (item->isTouchEnabled() && item->getPosition().x < 800)
                items.push_back(const_cast<engine::MenuItem*>(item));
            // Nothing is ever accepted, so the search does not stop at a first hit and the items
            // are gathered on the way.
            return false;
        });
        return items;
    }
    /// Presses the first of them, as nervous people do, and waits for what follows.
    void play(float seconds) {
        const auto items = playable();
        ASSERT_FALSE(items.empty());
        // Holds the item, as the first activation may remove it from the popup. The second one
        // must have no effect: if it counted, a pick would be used up twice and the texts that
        // follow would not fit.
        const StrongPointer<engine::MenuItem> item = items.front();
        item->activate();
        item->activate();
        wait(seconds);
    }
    bool isOpen() const { return locator()->getGUIManager()->getPopupsInQueueNumber() > 0; }

    StrongPointer<BasePopupLayer> popup;
};

// Both of the first two turns end on a chest, but only the second has a reward value. The third
// completes the board.
const char* const cruise = R"({
    "Prizes": [{"Position": 5, "Symbol": "Chest"}, {"Position": 22, "Symbol": "Chest"}],
    "Turns": [{"StartPosition": 0, "FinalPosition": 5, "Dice1": 2, "Dice2": 3, "RewardType": "Credits"},
              {"StartPosition": 5, "FinalPosition": 22, "Dice1": 4, "Dice2": 2, "RewardType": "Credits", "RewardValue": 500},
              {"StartPosition": 22, "FinalPosition": 64, "BoardCompleted": true, "Dice1": 1, "RewardType": "Credits"}]})";

// Picks are the results of the chests in the order they are opened, whichever chest the player
// takes. Extra lets the player open another one; Selected tells how many were opened before.
const char* const hunt = R"({"Turns": [
    {"StartPosition": 1, "FinalPosition": 2, "Picks": ["Extra", "Success"]},
    {"StartPosition": 2, "FinalPosition": 3, "Selected": 1, "Picks": ["Fail"]},
    {"StartPosition": 3, "FinalPosition": 4, "BoardCompleted": true, "Picks": ["Success"]},
    {"StartPosition": 2, "FinalPosition": 3, "Picks": ["?"]}]})";

// The first turn visits two islands, each with a prize at the same index. The second has the mega
// win, and the third completes the board without naming a prize.
const char* const voyage = R"({"Turns": [
    {"StartPosition": 1, "FinalPosition": 3, "Islands": ["Palm Bay", "Shark Reef"], "Prizes": [500, 800]},
    {"StartPosition": 3, "FinalPosition": 4, "Islands": ["Hidden Cove"], "Prizes": [5000], "MegaWin": true},
    {"StartPosition": 4, "FinalPosition": 6, "Islands": ["Moon Rock"], "BoardCompleted": true}]})";

// CAT runs across and TEN down, and they share the T at column 2 of row 0. The first turn gives C
// and E, the second completes CAT with its T, after an X that fits nowhere, and the third
// completes TEN with N.
const char* const puzzle = R"({"Words": [
    {"Text": "CAT", "X": 0, "Y": 0, "Mode": "H", "RewardType": "CreditsPlain", "RewardValue": 600,
     "MultValue": 2, "MultPos": 1, "MultStyle": "gold"},
    {"Text": "TEN", "X": 2, "Y": 0, "Mode": "V", "RewardType": "CreditsPlain", "RewardValue": 50}],
    "Turns": [{"Letters": "CE"}, {"Letters": "XAT"}, {"Letters": "N", "BoardCompleted": true}]})";

}  // namespace

TEST_F(CampaignGames, chestsLeadFromStationToStation) {
    configure("hunt", hunt);
    open("treasure_map", R"({"CampaignClientConfiguration": "hunt", "TurnIndex": 0})");
    EXPECT_TRUE(shows("Set off!"));
    play(2);  // to the first station
    play(1);
    EXPECT_TRUE(shows("Open a chest!"));
    EXPECT_EQ(playable().size(), 3u);
    // The first pick is Extra, which wins nothing but leaves the station open for another try.
    play(1.2f);
    EXPECT_TRUE(shows("So close!"));
    play(0.5f);
    EXPECT_EQ(playable().size(), 2u) << "one is open";
    play(1.2f);
    EXPECT_TRUE(shows("A treasure!"));
    play(2);  // to the next station
    EXPECT_TRUE(shows("Until soon!"));
    // The turn is over, so the popup goes without being asked.
    wait(4);
    EXPECT_FALSE(isOpen());
}

TEST_F(CampaignGames, theServerKnowsHowManyChestsAreOpen) {
    // Turn 1 has one chest opened before, so three are left to press. It fails and the popup
    // closes, while turn 2 completes the board and stays open.
    struct {
        int turn;
        std::size_t chests;
        const char* result;
        bool staysOpen;
    } cases[] = {{1, 3, "Empty!", false}, {2, 3, "A treasure!", true}, {3, 4, "", false}};
    configure("hunt", hunt);
    for (const auto& [turn, chests, result, staysOpen] : cases) {
        open("treasure_map", R"({"CampaignClientConfiguration": "hunt", "TurnIndex": )" + std::to_string(turn) + "}");
        play(2);
        // The pick of the last turn is "?", so no result is looked for; it has to get through its
        // first press. Its number of chests is not compared, and the fixture's end closes the
        // popup.
        if (turn == 3)
            continue;
        play(1);
        EXPECT_EQ(playable().size(), chests) << turn;
        play(1.2f);
        EXPECT_TRUE(shows(result)) << turn;
        if (staysOpen) {
            play(2);
            EXPECT_TRUE(shows("You made it!"));
        }
        wait(5);
        EXPECT_EQ(isOpen(), staysOpen) << turn;
        director->popAllPopups(0);
        step();
    }
}

TEST_F(CampaignGames, everyIslandPaysACoupon) {
    configure("voyage", voyage);
    // One coupon for each island of the turn, with the same values as its prizes.
    open("voyage", R"({"CampaignClientConfiguration": "voyage", "TurnIndex": 0, "Coupons": [
        {"CouponId": "1", "GUID": "a", "RewardType": "Credits", "RewardValue": 500},
        {"CouponId": "2", "GUID": "b", "RewardType": "Credits", "RewardValue": 800}]})");
    EXPECT_TRUE(shows("All aboard!"));
    press();
    wait(0.5f);
    EXPECT_FALSE(shows("All aboard!"));
    // Both islands go the same way: the paddle brings the ship there, the arrival is announced,
    // and a press collects the coupon and leads on to the next.
    for (const char* island : {"Palm Bay", "Shark Reef"}) {
        EXPECT_TRUE(shows(island));
        EXPECT_FALSE(shows("Land ahoy!"));
        press();  // the paddle
        wait(3);
        EXPECT_TRUE(shows("Land ahoy!")) << island;
        press();
        wait(0.4f);
    }
    wait(1);
    EXPECT_TRUE(shows("Where you are")) << "there is no more to win";
}

TEST_F(CampaignGames, theVoyageEndsWithItsLargestPrizes) {
    configure("voyage", voyage);
    for (const auto& [turn, result] : {std::pair(1, "Mega win!"), {2, "You made it!"}}) {
        // The 700 can come from the coupon alone: the turn with the mega win names 5000 as its
        // prize and the last turn names none.
        open("voyage", R"({"CampaignClientConfiguration": "voyage", "Coupons": [{"CouponId": "1", "GUID": "a",
            "RewardType": "CreditsPlain", "RewardValue": 700}], "TurnIndex": )" +
                           std::to_string(turn) + "}");
        press();
        wait(0.5f);
        press();
        wait(5);
        EXPECT_TRUE(shows(result));
        EXPECT_TRUE(shows("700")) << result;
        director->popAllPopups(0);
        step();
    }
}

TEST_F(CampaignGames, theWheelDrawsLettersUntilWordsAreComplete) {
    configure("puzzle", puzzle);
    open("word_wheel", R"({"CampaignClientConfiguration": "puzzle", "TurnIndex": 1})");
    // The popup opens at the second turn, so the letters of the first one are uncovered already.
    EXPECT_TRUE(shows("C")) << "of an earlier turn";
    press();  // a letter that the puzzle lacks
    wait(5);
    EXPECT_TRUE(shows("X"));
    wait(2.5f);
    EXPECT_TRUE(shows("One more spin!"));
    // The second spin brings A, which is not enough for CAT. The third brings T and with it the
    // word.
    press();
    wait(8);
    EXPECT_TRUE(shows("A"));
    EXPECT_FALSE(shows("T"));
    press();
    wait(10);
    EXPECT_TRUE(shows("A word!"));
    // The reward of CAT is 600 with its multiplier of 2 included, so it is shown as 300 times 2.0.
    for (const char* text : {"300", "2.0", "600"})
        EXPECT_TRUE(shows(text)) << text;
    press();
    wait(2);
    // The turn has no letters left, and TEN still lacks its N.
    EXPECT_FALSE(shows("A word!"));
    EXPECT_TRUE(shows("Keep playing for more letters!"));
}

TEST_F(CampaignGames, theWheelWaitsBehindAnotherPopup) {
    configure("puzzle", puzzle);
    open("word_wheel", R"({"CampaignClientConfiguration": "puzzle", "TurnIndex": 1})");
    press();
    wait(1);
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    // Far longer than a spin takes. Had the wheel gone on behind the other popup, X would be seen
    // soon after that one is gone; instead the spin goes on from where it was.
    wait(10);
    locator()->getGUIManager()->dismissTopPopupLayer();
    wait(1);
    EXPECT_FALSE(shows("X"));
    wait(8);
    EXPECT_TRUE(shows("X"));
}

TEST_F(CampaignGames, theLastLetterWinsTheJackpot) {
    // The final amount counts by the clock and not by the frames, so it stands still until the
    // clock is moved by hand.
    engine::Clock::freeze(1e9);
    configure("puzzle", puzzle);
    open("word_wheel", R"({"CampaignClientConfiguration": "puzzle", "TurnIndex": 2, "Coupons": [
        {"CouponId": "1", "GUID": "a", "RewardType": "CreditsPlain", "RewardValue": 750}]})");
    press();
    wait(10);
    EXPECT_TRUE(shows("A word!"));
    press();
    wait(3);
    EXPECT_TRUE(shows("The puzzle is complete!"));
    engine::Clock::advance(2);  // it has counted
    step();
    // The coupon pays 750, of which 50 belong to TEN, the word that N completes: 750 - 50 = 700.
    EXPECT_TRUE(shows("700")) << "the rest has come with the word";
    engine::Clock::thaw();
}

TEST(Crossword, wordsAreCompleteWithTheirLastLetter) {
    using DynamicTemplateControllers::CrosswordPuzzle::CrosswordTable;
    const auto word = [](const char* text, int x, int y, bool isVertical) {
        DynamicTemplateControllers::CrosswordPuzzle::Model::WordData data;
        data.Text = text;
        data.X = x;
        data.Y = y;
        data.isVertical = isVertical;
        return data;
    };
    CrosswordTable table;
    table.resize(3, 3);
    table.addWord(word("CAT", 0, 0, false));
    table.addWord(word("CAR", 0, 0, true));
    table.addWord(word("ROPE", 0, 2, false));  // its end lies beyond the grid
    // A letter can lie in several cells, as A does in CAT and in CAR, and one cell can complete
    // more than one word. So the words of each cell are joined into one string.
    const auto reveal = [&](char letter) {
        std::string completed;
        for (const auto& [x, y] : table.getAllLockedCellsWithLetter(letter))
            for (const auto& found : table.unlockCell(x, y))
                completed += found.Text + " ";
        return completed;
    };
    // O has been uncovered before. T ends CAT; R ends CAR but leaves ROPE waiting for P. P then
    // completes ROPE, as its E would be in column 3 of a grid that ends at column 2. E finds no
    // cell, and the second O finds none still locked.
    const std::pair<char, const char*> steps[] = {{'C', ""},      {'A', ""}, {'T', "CAT "}, {'R', "CAR "},
                                                  {'P', "ROPE "}, {'E', ""}, {'O', ""}};
    EXPECT_EQ(reveal('O'), "");
    for (const auto& [letter, completed] : steps)
        EXPECT_EQ(reveal(letter), completed) << letter;
    // C counts although its cell is open by now, so this asks about the grid and not about locked
    // cells.
    EXPECT_TRUE(table.hasLetter('C'));
    EXPECT_FALSE(table.hasLetter('E'));
}

TEST_F(CampaignGames, theWheelStopsAtItsLetter) {
    using namespace DynamicTemplateControllers::CrosswordPuzzle;
    // With four letters B stops at 360 - 90 = 270 degrees. Forwards that is 4 turns and 270
    // degrees, or 1710; backwards it is 4 turns and 90, or -1530. The last four numbers of the
    // rotor add up to 6 seconds. Unless durations are preserved, the part beyond the full turns
    // takes extra time at 360 degrees a second: 270 / 360 = 0.75 or 90 / 360 = 0.25.
    struct {
        float velocity;
        bool preserves;
        float seconds, rotation;
    } cases[] = {{360, false, 6.75f, 1710}, {360, true, 6, 1710}, {-360, false, 6.25f, -1530}};
    for (const auto& [velocity, preserves, seconds, rotation] : cases) {
        auto* ring = Node::create();
        scene->addChild(ring);
        WheelController::Configuration configuration{.lettersOrder = "ABCD", .preserveDurations = preserves};
        configuration.outerRotor = {{ring}, velocity, 1, 1, 3, 1};
        const StrongPointer<WheelController> wheel =
            WheelController::create(configuration, static_cast<WheelListener*>(nullptr));
        wheel->animateRevealingLetter('B', false);
        // Looks 0.3 seconds before the end and 0.3 after it, so a wheel that stops too early fails
        // as well as one that is late.
        wait(seconds - 0.3f);
        EXPECT_NE(ring->getRotation(), rotation);
        wait(0.6f);
        EXPECT_EQ(ring->getRotation(), rotation);
        wheel->jumpToLetter('C');
        // C is two letters on, at 360 - 2 * 90 = 180. The jump drops the full turns made before
        // and needs no frame.
        EXPECT_EQ(ring->getRotation(), 180);
    }
}

TEST_F(CampaignGames, aTurnOfTheDiceBoard) {
    struct {
        int turn;
        const char* result;
    } cases[] = {{0, "No treasure here"}, {1, "A treasure!"}, {2, "You made it!"}};
    configure("cruise", cruise);
    for (const auto& [turn, result] : cases) {
        open("cruise", R"({"CampaignClientConfiguration": "cruise", "TurnIndex": )" + std::to_string(turn) + "}");
        EXPECT_TRUE(shows("Treasure cruise"));
        press();
        EXPECT_TRUE(shows("Your throw!"));
        press();
        // Covers the roll of the dice and the way across the board, up to the longest of the three
        // turns.
        wait(12);
        EXPECT_TRUE(shows(result)) << "turn " << turn;
        director->popAllPopups(0);
        step();
    }
}

TEST_F(CampaignGames, aCollectedPrizeClosesTheDiceBoard) {
    configure("cruise", cruise);
    open("cruise", R"({"CampaignClientConfiguration": "cruise", "TurnIndex": 1})");
    press();
    press();
    wait(12);
    press();
    // The press starts the collecting, so the popup is still there. It goes by itself within the
    // next 2.5 seconds.
    EXPECT_TRUE(isOpen());
    wait(2.5f);
    EXPECT_FALSE(isOpen());
}

TEST_F(CampaignGames, withoutATurnTheDiceRest) {
    configure("cruise", cruise);
    // The message has no TurnIndex, so there is nothing to throw and the popup opens with its
    // farewell.
    open("cruise", R"({"CampaignClientConfiguration": "cruise"})");
    EXPECT_TRUE(shows("Until soon!"));
}

TEST(DiceBoard, cellsLieOnASnake) {
    // Cells count from 1, and the rows run right and left by turns: 8 ends the first row at x =
    // 75, 9 lies right above it, and 16 is back at x = 5. Cell 0 is the place before the board, 12
    // to the left of the first cell. The types tell where a row begins or ends: 1 and 2 in rows to
    // the right, 4 and 3 in rows to the left.
    struct {
        int cell, type;
        float x, y;
    } cases[] = {{0, 0, -7, 5},  {1, 1, 5, 5},   {8, 2, 75, 5}, {9, 4, 75, 15},
                 {16, 3, 5, 15}, {17, 1, 5, 25}, {64, 3, 5, 75}};
    for (const auto& [cell, type, x, y] : cases) {
        EXPECT_EQ(static_cast<int>(BoardControl::getCellType(cell, 8)), type) << cell;
        const engine::Point place = BoardControl::getCellPosition(cell, {8, 8}, {10, 10});
        EXPECT_NEAR(place.x, x, 0.001f) << cell;
        EXPECT_NEAR(place.y, y, 0.001f) << cell;
    }
}

TEST(DiceBoard, diceHaveTheValuesOfTheirFormulas) {
    const engine::AutoreleasePool pool;
    // Each formula is worked out for i from 0 to Count - 1, so "10 * i" with three faces gives 0,
    // 10 and 20. A formula that cannot be read leaves its die without faces, but the die keeps its
    // place in the list.
    const auto* settings = CCJSONConverter::sharedConverter()->arrayFrom(
        R"([{"Count": "6", "Formula": "i + 1"}, {"Count": "3", "Formula": "10 * i"}, {"Count": "2", "Formula": "("}])");
    const auto* nodes = engine::Array::create({Node::create(), Node::create(), Node::create()});
    const auto dice = DiceControl::createDice(nodes, settings);
    ASSERT_EQ(dice.size(), 3u);
    EXPECT_EQ(dice[0].faces, (std::vector<int>{1, 2, 3, 4, 5, 6}));
    EXPECT_EQ(dice[1].faces, (std::vector<int>{0, 10, 20}));
    EXPECT_TRUE(dice[2].faces.empty());
}

// ---- Challenges

TEST_F(CampaignGames, theBoardClosesOnceAllIsCollected) {
    // Goals 11 and 12 have ended and are in the message, so there are two to collect. The close
    // button stays away until both are.
    startChallenge({true, true, false});
    open("mission_board", R"({"Type": "DynamicChallenge", "Profile": 9, "CompletedGoals": [{"Id": 11}, {"Id": 12}]})");
    EXPECT_TRUE(shows("Stampede"));
    EXPECT_FALSE(findCloseButton());
    press();
    wait(1);
    EXPECT_FALSE(findCloseButton());
    press();
    wait(1);
    EXPECT_TRUE(findCloseButton());
    // The third goal is still open, so the board does not go by itself, however long it is left.
    wait(10);
    EXPECT_TRUE(isOpen());
}

TEST_F(CampaignGames, aMissionThatCannotBeCollectedKeepsNobody) {
    for (const char* popupName : {"mission_board", "daily_missions"}) {
        // The message calls 12 completed, but in the player's challenge it has not ended. After 11
        // there is nothing left to collect, so a single press has to bring the close button.
        startChallenge({true, false, false});
        open(popupName, R"({"Type": "DynamicChallenge", "Profile": 9, "CompletedGoals": [{"Id": 11}, {"Id": 12}]})");
        EXPECT_FALSE(findCloseButton()) << popupName;
        press();
        wait(1);
        EXPECT_TRUE(findCloseButton()) << popupName;
        director->popAllPopups(0);
        step();
    }
}

TEST_F(CampaignGames, theLastMissionOfTheBoardWinsTheGrandPrize) {
    startChallenge({true, true, true});
    open("mission_board", R"({"Type": "DynamicChallenge", "Profile": 9, "CompletedGoals": [{"Id": 12}, {"Id": 13}]})");
    const auto* machine = find("GRAND PRIZE");
    // Measured in world coordinates, so that it also moves when a parent of the label does.
    const auto getPlace = [&] { return machine->convertToWorldSpace({0, 0}).x; };
    const float before = getPlace();
    press();
    wait(1.5f);
    EXPECT_EQ(getPlace(), before) << "there is one more";
    press();
    wait(1.5f);
    EXPECT_NE(getPlace(), before) << "it comes to pay";
    // With all three goals ended and the last ones collected, the board closes by itself once the
    // grand prize is paid.
    wait(6);
    EXPECT_FALSE(isOpen());
}

TEST_F(CampaignGames, dailyMissionsCloseByThemselvesAtTheirEnd) {
    // The goals are the same both times. Whether the popup closes by itself depends on the
    // challenge being over, not on the missions being collected.
    for (const bool isOver : {false, true}) {
        startChallenge({true, true, false}, isOver);
        open("daily_missions",
             R"({"Type": "DynamicChallenge", "Profile": 9, "CompletedGoals": [{"Id": 11}, {"Id": 12}]})");
        press();
        EXPECT_FALSE(findCloseButton());
        press();
        EXPECT_TRUE(findCloseButton());
        wait(6);
        EXPECT_EQ(isOpen(), !isOver);
        director->popAllPopups(0);
        step();
    }
}
