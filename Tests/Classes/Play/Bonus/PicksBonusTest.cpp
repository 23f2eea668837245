/*
 * Plays the picking bonuses through from the first tap to the win: bags that cost lives, boxes
 * that end with a multiplier, items with a button for each level, and a finger that slides over
 * items. Small subclasses put notes in place of the animations, and the tests compare those notes
 * with what should have been shown. The fixture writes layout and settings as text, open() makes
 * the scene from them and from the server's steps, and play() moves the time on. The order of taps
 * and play() calls matters, because a tap that comes while a bag is still opening is ignored.
 */
#include "Classes/Games/Shared/LevelButtonsBonusSceneLayer.h"
#include "Classes/Play/Bonus/EqualItemsBonusSceneLayer.h"
#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"
#include "Classes/Play/Bonus/SlidingFinger.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

// The indentation makes the tree: the menu sits four spaces in, so it becomes a child of the page
// written just before it. Tags count from 1 while the lists of items count from 0, so
// getItems()[2] is the item with tag 3.
std::string menuOf(int buttons) {
    std::string menu = "    Menu 1\n";
    for (int button = 1; button <= buttons; ++button)
        menu += "      SpriteMenuItem " + std::to_string(button) + "\n        size 40 20\n";
    return menu;
}
const std::string page = "  Node\n    size 1136 640\n", label = "      font Arial\n";

/// Notes which item shows what: "2:5" for the second one.
template <class Base>
struct Noting : Base {
    using Base::Base;
    // The value is cut to a whole number, so item 3 with a reward of 1 gives "3:1 ". The half
    // second that is returned is the length of the pretended opening, which is why the tests let
    // 0.7 or 0.8 seconds pass before the next tap.
    float note(const Node* item, const GameLottery* option) {
        notes +=
            std::to_string(item->getTag()) + ":" + std::to_string(static_cast<int>(option->getRewardValue())) + " ";
        return 0.5f;
    }
    // Reading empties the notes, so each check sees just what has happened since the one before.
    std::string takeNotes() { return std::exchange(notes, ""); }
    void onCongratulationScreenShown() override { notes += "summary "; }
    std::string notes;
};

struct Bags : Noting<PicksBonusSceneLayer> {
    std::vector<Node*> getItems() const override {
        return getGameLayer()->getChildByTag(1)->getChildren()->all<Node>();
    }
    // The word in front tells a bag that the player took from one shown at the end and from one
    // opened again after a restart.
    float openItem(Node* item, const GameLottery* option, Opening opening) override {
        notes += opening == Opening::Picked ? "picked " : opening == Opening::Missed ? "missed " : "again ";
        return note(item, option);
    }
    Label* getLivesLabel() const override { return findLabel(getGameLayer(), 2); }
    Label* getWinLabel() const override { return findLabel(getGameLayer(), 3); }
    bool isOfflineAndNotSemiOfflineMode() const override { return isOffline; }
    void touch(int item) { static_cast<MenuItem*>(getItems()[static_cast<std::size_t>(item - 1)])->activate(); }
    bool isOffline = false;
};

struct PicksBonus : BonusStage {
    PicksBonus() {
        // The order of the pieces matters: the menu and the labels 2 and 3 belong to the third
        // page, which is the game layer that Bags searches.
        writeLayout("bonus.ccbi", "Node\n  size 1136 640\n" + page + page + page + menuOf(4) + "    Label 2\n" + label +
                                      "    Label 3\n" + label + page + "    Label 700\n" + label + "end\n");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    // Time moves in equal steps of a tenth of a second, and a smaller remainder is dropped: 2.2
    // seconds are 22 steps.
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
    using Settled = std::vector<std::pair<long, int>>;
};

}  // namespace

TEST_F(PicksBonus, costsALifeEachAndThenShowsWhatWasMissed) {
    // There are two lives at first. The bag with the extra one leaves 2 - 1 + 1 = 2, and the 5 and
    // the 7 use those up, so the 9 is what was missed.
    auto* bonus = open<Bags>({{{{"Selection", 2, true}}},
                              {{{"ExtraSelection", 1}, {"Multiplier", 5}, {"Multiplier", 7}, {"Multiplier", 9}}}});
    ASSERT_TRUE(bonus);
    EXPECT_TRUE(bonus->chooseLives());
    EXPECT_FALSE(bonus->chooseLives()) << "a second tap";
    bonus->handleLivesSelectionComplete();
    // Offline, the tap must not open the bag, so the same bag can still be taken afterwards.
    bonus->isOffline = true;
    bonus->itemClicked(bonus->getItems()[2]);
    EXPECT_EQ(bonus->takeNotes(), "");
    bonus->isOffline = false;
    bonus->itemClicked(bonus->getItems()[2]);
    EXPECT_EQ(text(bonus->getLivesLabel()), "1") << "the new one comes later";
    bonus->itemClicked(bonus->getItems()[1]);
    EXPECT_EQ(bonus->takeNotes(), "picked 3:1 ") << "one at a time";
    play(0.8f);
    EXPECT_EQ(text(bonus->getLivesLabel()), "2");
    for (const int item : {1, 4}) {
        bonus->itemClicked(bonus->getItems()[static_cast<std::size_t>(item - 1)]);
        play(0.7f);
    }
    EXPECT_EQ(bonus->takeNotes(), "picked 1:5 picked 4:7 missed 2:9 ");
    play(0.3f);
    EXPECT_EQ(text(bonus->getWinLabel()), "12") << "before the summary covers it";
    play(2.2f);
    EXPECT_EQ(bonus->takeNotes(), "summary ");
    // The first number is ten times the step plus the place of the option, both from 0, and the
    // second is the step: {12, 1} is the third option of the second step. The missed 9 would be 13
    // and is not sent.
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {10, 1}, {11, 1}, {12, 1}}));
    bonus->exitGame();
    // The label counts multipliers, while the game gets them times 2: (5 + 7) * 2 = 24.
    EXPECT_EQ(game->win, 24);
}

TEST_F(PicksBonus, goesOnAfterARestart) {
    const Step lives{{{"Selection", 2, true}}, 0};
    // Options marked as played are opened again in turn, from the first item on. Two bags leave 2
    // - 1 + 1 - 1 = 1 life; the 7 takes that one too and brings the summary.
    const struct {
        bool isLastPlayed;
        const char* notes;
        long long lives;
    } cases[] = {{false, "again 1:1 again 2:5 ", 1}, {true, "again 1:1 again 2:5 again 3:7 summary ", 0}};
    for (const auto& [isLastPlayed, notes, left] : cases) {
        auto* bonus = open<Bags>({lives,
                                  {{{"ExtraSelection", 1, true},
                                    {"Multiplier", 5, true},
                                    {"Multiplier", 7, isLastPlayed},
                                    {"Multiplier", 9}}}});
        ASSERT_TRUE(bonus);
        EXPECT_EQ(bonus->takeNotes(), notes);
        EXPECT_EQ(bonus->getLives(), left);
        EXPECT_EQ(bonus->calculateWinSum(), isLastPlayed ? 24 : 10);
        bonus->exitGame();
        play(0.2f);
    }
}

TEST_F(PicksBonus, letsRewardsFlyToTheirCounter) {
    struct Flying : Bags {
        using Bags::flyToCounter;
        void arrive() { notes += "there "; }
    };
    auto* bonus = open<Flying>({{{{"Selection", 2, true}}}, {{{"Multiplier", 5}}}});
    ASSERT_TRUE(bonus);
    auto* reward = bonus->getLivesLabel();
    auto* counter = Node::create();
    counter->setPosition(300, 400);  // 500 points away
    bonus->getGameLayer()->addChild(counter);
    // Without a counter the duration of 1 is not waited for: the call has come within 0.2 seconds.
    bonus->flyToCounter(reward, nullptr, {.duration = 1}, static_cast<CallSelector>(&Flying::arrive));
    play(0.2f);
    EXPECT_EQ(bonus->takeNotes(), "there ") << "there is no counter";
    // The way is the long side of a triangle with sides of 300 and 400, and 500 points at 1000 a
    // second take 0.5 seconds. The cast is needed because a pointer to a member of a subclass does
    // not turn into one of its base by itself.
    EXPECT_NEAR(bonus->flyToCounter(reward, counter, {.speed = 1000}, static_cast<CallSelector>(&Flying::arrive)), 0.5f,
                0.01f);
    EXPECT_FALSE(reward->isVisible());
    // After 0.3 of the 0.5 seconds nothing has arrived yet; the 0.4 after that go past the end.
    play(0.3f);
    EXPECT_EQ(bonus->takeNotes(), "");
    play(0.4f);
    EXPECT_EQ(bonus->takeNotes(), "there ");
}

// ---- Three equal ones

namespace {

struct Boxes : Noting<EqualItemsBonusSceneLayer> {
    void inflatePagesToLayers() override {
        // Calls this base by name, so whatever EqualItemsBonusSceneLayer may do here itself is
        // passed over, and the multiplier page has to be added by hand.
        PagedBonusSceneLayer::inflatePagesToLayers();
        setMultiplierSelectionLayer(addPage(1, 6));
    }
    float openItem(MenuItem* item, const GameLottery* option, bool) override { return note(item, option); }
    float openMultiplier(MenuItem* item, const GameLottery* option, bool isChosen) override {
        notes += isChosen ? "x" : "not x";
        return note(item, option);
    }
    void pick(std::size_t item) { selectionItemClicked(getSelectionItemButtonsArr()[item]); }
};

struct EqualBoxes : PicksBonus {
    EqualBoxes() {
        // The constructor of PicksBonus has already written its own layout and settings, and these
        // replace them. Both menus have tag 1, each on its own page: the two multiplier buttons on
        // the second, the five boxes on the third.
        writeLayout("bonus.ccbi",
                    "Node\n  size 1136 640\n" + page + page + menuOf(2) + page + menuOf(5) + page + "end\n");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "GameplayPage": {"gameplayItemsMenuTagPath": "1"},
                          "MultiplierSelectionPage": {"multiplierItemsMenuTagPath": "1"}})");
    }
    /// The fourth pick completes them.
    static std::vector<Option> boxes(int played) {
        std::vector<Option> options = {
            {"Multiplier", 5}, {"Strike", 1}, {"Multiplier", 5}, {"Multiplier", 6}, {"Strike", 1}};
        // Options are found in the server's order, so the played ones are those at the front:
        // boxes(2) marks the first 5 and the first Strike.
        for (int option = 0; option < played; ++option)
            options[static_cast<std::size_t>(option)].isMarked = true;
        return options;
    }
    // The mark tells which multiplier the player gets: the first button shows the 3, though it
    // stands second here.
    const std::vector<Option> multipliers = {{"BonusMultiplier", 9}, {"BonusMultiplier", 3, true}};
};

}  // namespace

TEST_F(EqualBoxes, winWithTheLastOneTimesWhatIsChosen) {
    auto* bonus = open<Boxes>({{boxes(0)}, {multipliers}});
    ASSERT_TRUE(bonus);
    bonus->startButtonClicked(nullptr);
    // Options are dealt out in the order of the taps, so the last box shows the first 5. The 6 in
    // the fourth box completes them, and the tap on the one box left comes too late.
    for (const std::size_t item : {4, 4, 0, 1, 2, 3}) {  // the second tap is on an open one
        bonus->pick(item);
        play(0.8f);
    }
    EXPECT_EQ(bonus->takeNotes(), "5:5 1:1 2:5 3:6 ");
    for (int tap = 0; tap < 2; ++tap)
        bonus->multiplierItemClicked(bonus->getMultiplierItemButtonsArr()[0]);
    play(1.5f);
    EXPECT_EQ(bonus->takeNotes(), "x1:3 not x2:9 summary ");
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {1, 0}, {2, 0}, {3, 0}, {11, 1}}));
    bonus->exitGame();
    // The 6 that completed them counts, without the two fives before it.
    EXPECT_EQ(game->win, 6 * 2 * 3);
}

TEST_F(EqualBoxes, comeBackToWhatIsDue) {
    // A chosen of -1 means that no multiplier has been taken. Two played boxes leave the picking
    // open, four leave just the multiplier to choose, and after that choice there is only the
    // summary.
    const struct {
        int played, chosen;
        const char* notes;
        bool picks, multiplies;
    } cases[] = {{2, -1, "1:5 2:1 ", true, false},
                 {4, -1, "1:5 2:1 3:5 4:6 ", false, true},
                 {4, 1, "1:5 2:1 3:5 4:6 summary ", false, false}};
    for (const auto& [played, chosen, notes, picks, multiplies] : cases) {
        auto* bonus = open<Boxes>({{boxes(played)}, {multipliers, chosen}});
        ASSERT_TRUE(bonus);
        play(1);
        EXPECT_EQ(bonus->takeNotes(), notes);
        // The fifth box is closed in all of these cases, so its button tells whether picking is
        // allowed at all.
        EXPECT_EQ(bonus->getSelectionItemButtonsArr()[4]->isTouchEnabled(), picks);
        EXPECT_EQ(bonus->getMultiplierItemButtonsArr()[0]->isTouchEnabled(), multiplies);
        EXPECT_EQ(bonus->calculateWinSum(), chosen < 0 ? 0 : 36);
        bonus->exitGame();
        play(0.2f);
    }
}

// ---- A button for each level

namespace {

struct Levels : Noting<LevelButtonsBonusSceneLayer> {
    Levels() : Noting<LevelButtonsBonusSceneLayer>("levels", Pace{1, 2, 2, 0.1f, 0.5f}) {}
    Node* getItemsContainer() const override { return getGameLayer()->getChildByTag(9); }
    Label* getRewardValueLabel(int) const override { return nullptr; }
    String* getRewardText(const GameLottery*) const override { return String::create(); }
    // The index counts from 0 but the note shows the tag, so index 1 is noted as 2.
    float animateItem(int item, const GameLottery* option, bool) override {
        return note(getItems()[static_cast<std::size_t>(item)], option);
    }
    Label* getWinLabel() const override { return findLabel(getGameLayer(), 2); }
};

}  // namespace

TEST_F(PicksBonus, hasAButtonForEachLevel) {
    std::string items = "    Node 9\n";
    for (int item = 1; item <= 3; ++item)
        items += "      Node " + std::to_string(item) +
                 "\n        Menu 1\n          MenuItem 1\n            size 40 20\n          MenuItem 2\n            "
                 "size 40 20\n";
    writeLayout("bonus.ccbi",
                "Node\n  size 1136 640\n" + page + page + page + items + "    Label 2\n" + label + page + "end\n");
    // The marked option goes to the pressed item and the others follow in turn: on the first level
    // the 5, then 2 and 3, with no item left for the fourth option. On the second level the marked
    // GameOver ends the bonus, and the 5 stays won, times 2.
    auto* bonus = open<Levels>({{{{"Multiplier", 5, true}, {"Multiplier", 2}, {"Multiplier", 3}, {"GameOver", 4}}},
                                {{{"GameOver", 1, true}, {"Multiplier", 6}}}});
    ASSERT_TRUE(bonus);
    bonus->proceedToGameplay(0);
    play(0.2f);
    const auto press = [&](std::size_t item, std::size_t level) {
        bonus->getItemButtons(bonus->getItems()[item])[level]->activate();
    };
    press(1, 1);
    EXPECT_EQ(bonus->takeNotes(), "") << "that is for the next level";
    press(1, 0);
    play(1.5f);
    EXPECT_EQ(text(bonus->getWinLabel()), "$ 5");
    EXPECT_EQ(bonus->takeNotes(), "2:5 1:2 3:3 ");
    play(1);
    press(0, 1);
    play(2.5f);
    EXPECT_EQ(bonus->takeNotes(), "1:1 2:6 summary ");
    bonus->exitGame();
    EXPECT_EQ(game->win, 10);
}

// ---- A finger that slides

namespace {

// The test sets what is below the finger, so the touch itself is not looked at and may be null.
struct Row : SlidingFingerItems {
    Node* findItem(const Touch*) const override { return below; }
    void highlightItem(Node* item, bool isTouched) override {
        notes += (isTouched ? '+' : '-') + std::to_string(item->getTag());
    }
    void pickItem(Node* item) override { notes += "!" + std::to_string(item->getTag()); }
    Node* below = nullptr;
    std::string notes;
};

}  // namespace

TEST_F(PicksBonus, takesTheItemThatTheFingerLeaves) {
    Row row;
    SlidingFinger finger(row);
    Node *one = Node::create(), *two = Node::create();
    one->setTag(1);
    two->setTag(2);
    // The cast gives the entries one type, as a bare nullptr would keep the type of the list from
    // being deduced. Staying on an item adds no second +1, and an empty place takes the highlight
    // off without a pick.
    for (Node* below : {one, one, static_cast<Node*>(nullptr), two}) {
        row.below = below;
        finger.moveTo(nullptr);
    }
    // Leaving picks the highlighted item and forgets it, so the second call does nothing. After
    // cancel(), which takes the highlight off, leaving picks nothing either.
    finger.leave();
    finger.leave();
    finger.moveTo(nullptr);
    finger.cancel();
    finger.leave();
    EXPECT_EQ(row.notes, "+1-1+2!2+2-2");
}
