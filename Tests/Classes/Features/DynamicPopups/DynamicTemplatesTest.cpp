/*
 * Checks how dynamic popups turn a message, its JSON template and a list of products into text,
 * buttons and actions. Most cases write a template into the fixture's folder, parse a message that
 * points to it, let the GUI manager present it, take a few steps and then search the node tree for
 * labels and buttons. Others call the text replacement, the controller factory or the parsers
 * directly, without a popup. The services, the active player among them, come from one global
 * container, so a test sets up its player before the text or popup that reads it. A second fixture
 * at the end records which requests a challenge reward sends and answers them one by one.
 */
#include <filesystem>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/CampaignGames/Factory.h"
#include "Classes/Features/CampaignGames/GenericController/PopupController.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/DynamicPopups/ProcessingContext.h"
#include "Classes/Features/Gifts/DynamicGiftTimerPopupLayer.h"
#include "Classes/GUI/InterfaceProviders/DynamicPopupJibParser.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/CampaignDataParser.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Player/PlayerEmailStatus.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/Label.h"
#include "Platform/Expression.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::String;

namespace {

/// Messages whose templates the test writes, and the sample ones.
struct DynamicTemplates : Stage, SampleContent {
    // The samples land under popups/ and the templates the tests write under tests/, both below
    // dynamic_popups, which is why a TemplatePath begins with one of these two names. The source
    // is a relative path, so the tests must run from the directory that holds Content. A recursive
    // copy without an overwrite option throws when a target file already exists, so the folder has
    // to start without these files.
    DynamicTemplates() {
        const std::filesystem::path packs = folder.path("dynamic_popups/popups");
        std::filesystem::create_directories(packs);
        std::filesystem::create_directories(folder.path("dynamic_popups/tests"));
        std::filesystem::copy("Content/Popups", packs, std::filesystem::copy_options::recursive);
    }
    // The references go first, then the popups, and one step lets the removal run while the
    // services still exist. The container is reset last, so that the next test starts with new
    // services.
    ~DynamicTemplates() override {
        kept = nullptr;
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }

    // The parser takes an array of messages, so the single object is wrapped in brackets and taken
    // out again at index 0. The message is added to kept because tests go on using the bare
    // pointer after steps.
    EventMessage* messageFrom(const std::string& json) const {
        auto* message = EventMessagesParser::parseArray(("[" + json + "]").c_str())->at<EventMessage>(0);
        kept->addObject(message);
        return message;
    }
    /// The template's pictures are frames of a sheet that isn't there: its nodes show nothing.
    EventMessage* messageWith(const std::string& elements, const std::string& data = "{}") const {
        // The same file is written by each call, so a second message made this way replaces the
        // template of the first one; present a message before making the next. The elements are
        // pasted between the brackets as they are, so several of them need commas in between, and
        // an empty string gives an empty list.
        folder.write("dynamic_popups/tests/test.json",
                     R"({"Background": "back", "AtlasBased": true, "TextureFile": "t.png", "DataFile": "t.plist",
                         "Elements": [)" +
                         elements + "]}");
        return messageFrom(R"({"Id": 1, "Name": "Test", "TemplatePath": "tests/test.json", "Data": )" + data + "}");
    }
    // The coins a player gets are the app price and the money to pay is the premium price. The
    // original prices stay unset, which matters to the percentage key words.
    static Product* product(long long coins, double price) {
        auto* made = Product::create();
        made->setAppPrice(coins);
        made->setPremiumPrice(price);
        return made;
    }
    // Three steps of half a second follow the presentation, so a timeline in the popup is about
    // 1.5 seconds in when this returns. The result is null both when no popup was made and when it
    // is of another class, so callers assert it before use.
    DynamicTemplatePopupLayer* present(EventMessage* message, Array* products = nullptr) {
        auto* popup = locator()->getGUIManager()->presentDynamicPopup(message, products);
        kept->addObject(products);
        kept->addObject(popup);
        step(0.5f, 3);
        return dynamic_cast<DynamicTemplatePopupLayer*>(popup);
    }

    // Returning false from the visitor keeps the search going, so the tree is walked to its end
    // and the order of the result is the order of the walk. Tests index into it. The cast also
    // accepts derived classes.
    template <class T>
    static std::vector<T*> all(Node* root) {
        std::vector<T*> found;
        NodeUtils::findRecursively(root, [&](Node* node) {
            if (auto* one = dynamic_cast<T*>(node))
                found.push_back(one);
            return false;
        });
        return found;
    }
    // Hidden labels are included, and bitmap font labels are not, since they aren't derived from
    // Label.
    static std::vector<std::string> textsOf(Node* root) {
        std::vector<std::string> texts;
        for (const auto* label : all<Label>(root))
            texts.emplace_back(label->getString());
        return texts;
    }
    // Activates the item directly instead of sending a touch, then takes a step so that what the
    // action set off can happen before the test looks.
    void press(engine::MenuItem* item) {
        item->activate();
        step();
    }

    // Keeps messages, products and popups referenced for the length of a test, because the tests
    // hold them by bare pointers across steps. As a member initializer it is ready before the
    // constructor's body runs.
    StrongPointer<Array> kept = Array::create();
};

// Builds one text element. What is passed as more lands after the closed Text object, as further
// keys of the element itself, so it has to begin with a comma. The value isn't escaped and can't
// contain quotes.
std::string text(const char* value, const char* more = "") {
    return std::string(R"({"Text": {"Size": 20, "Locales": [{"Locale": "en-US", "Value": ")") + value + "\"}]}" + more +
           "}";
}

}  // namespace

// ---- Texts

TEST_F(DynamicTemplates, computeExpressions) {
    // The value of the last statement counts, so "1;2" gives 2 and "a=3;a*2" gives 6. An empty
    // expression yields two quote characters, and one that can't be parsed yields 0. If braces are
    // left inside an expression, or it is never closed, the whole text stays as it is, including a
    // later part that could be computed, as with {EVAL{1}} after {EVAL{{x}}}.
    struct {
        const char *text, *result;
    } cases[] = {
        {"A {EVAL{1+2}} B {EVAL{1+2}}", "A 3 B 3"},
        {"{EVAL{1;2}}", "2"},
        {"{EVAL{true+true}}", "2"},
        {"{EVAL{}}", "\"\""},
        {"{EVAL{a=3;a*2}}", "6"},
        {"{EVAL{{x}}} {EVAL{1}}", "{EVAL{{x}}} {EVAL{1}}"},
        {"{EVAL{1+}}", "0"},
        {"{EVAL{1+", "{EVAL{1+"},
        {"{EVAL{'{EVAL{1}'+'}'}}", "{EVAL{'{EVAL{1}'+'}'}}"},
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(DynamicTemplateUtils::replaceEvaluation2(String::create(text))->getText(), result) << text;
}

// The & binds before the ==, unlike in C++, and the comparison is with 1 or 0 for "shares a bit or
// not" instead of with the masked number. With X = 6, "6&4==1" is true although 6&4 is 4, and
// "5&2==0" is true because 5 and 2 share no bit. A number without & is false, and text without the
// outer braces isn't touched.
TEST_F(DynamicTemplates, decideConditions) {
    auto* player = ZuvPlayer::create();
    player->setUserId(1);
    player->setCampaignDataDict(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"X": 6})"));
    // The campaign data is looked up in the active player, so the player has to be in place before
    // the conditions that name Player.CampaignData.X are replaced.
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    struct {
        const char *condition, *result;
    } cases[] = {
        {"{eval(5&4)}", "true"},
        {"{eval(5&4==0)}", "false"},
        {"{eval(5&4==2)}", "false"},
        {"{eval(5&2)}", "false"},
        {"{eval(5&2==0)}", "true"},
        {"{eval(5)}", "false"},
        {"{eval({Player.CampaignData.X}&4==1)} {eval({Player.CampaignData.X}&1)}", "true false"},
        {"eval(5&4)", "eval(5&4)"},
    };
    for (const auto& [condition, result] : cases)
        EXPECT_EQ(DynamicTemplatePopupLayer::replaceEvaluation(String::create(condition))->getText(), result)
            << condition;
}

TEST_F(DynamicTemplates, fillKeyWords) {
    // The percentages come from these pairs: 1,234,567 coins against 1,000,000 are 23% more, and
    // 4.99 against 9.99 is 50.05% off, shown as 50.
    auto* offer = product(1234567, 4.99);
    offer->setOriginalAppPrice(1000000);
    offer->setOriginalPremiumPrice(9.99);
    // The second entry of Texts is a number, not a string, so {Text[1]} becomes empty while
    // {Text[0]} becomes "one". PrizeMult doubles the coins to 2,469,134.
    auto* message = messageFrom(R"({"Id": 1, "Name": "M", "Data": {"PrizeMult": 2, "Texts": ["one", 2], "Goals": [5],
        "TournamentData": {}, "OptInId": 7}})");
    message->setPromotionsLeft(3);
    auto* lottery = PlayDynamicLotteryCallback::create();
    auto* options = Array::create();
    for (const int value : {10, 20, 30}) {
        auto* option = GameLottery::create();
        option->setId(value);
        option->setRewardValue(value);
        options->addObject(option);
    }
    // The winner is the second option, 20. The key words for the options not won therefore count
    // over 10 and 30 alone, and index 2 finds nothing and stays in the text as written.
    lottery->setLotteryOptions(options);
    lottery->setWinningOption(options->at<GameLottery>(1));
    message->setPlayDynamicLotteryCallback(lottery);
    // Short amounts are cut, not rounded: 1,234,567 gives 1,234K, where rounding would give
    // 1,235K. Key words are filled in before expressions are computed, so {PACKAGES}*2 is already
    // 3*2 when it is evaluated. Unknown key words and a stray %d come through unchanged. Note that
    // one flag reads "true" while the others read 1 or 0.
    struct {
        const char *text, *result;
    } cases[] = {
        {"{AppPrice} {AppPrice} {AppPriceAfterMultiplier}", "1,234,567 1,234,567 2,469,134"},
        {"{ShortAppPriceK} {ShortAppPriceKM}", "1,234K 1M"},
        {"{PremiumPrice} {QueryPriceWithSymbolFromStore}", "4.99 $4.99"},
        {"{PremiumPricePercentageOffCorrect} {PremiumPricePercentageMore}", "50 49"},
        {"{CALC_PERCENT}% more", "23% more"},
        {"{PACKAGES} left, {Text[0]}{Text[1]}, {InfoGoalValue[0]}", "3 left, one, 5"},
        {"{OptionLotteryReward[0]} {OptionLotteryReward[1]} {OptionLotteryReward[2]}", "10 20 30"},
        {"{MissingOptionLotteryReward[0]} {MissingOptionLotteryReward[1]} {MissingOptionLotteryReward[2]}",
         "10 30 {MissingOptionLotteryReward[2]}"},
        {"{WinningLotteryAvailable} {IsOptInAvailable} {IsLobbyScene}", "true 1 0"},
        {"{EVAL{{PACKAGES}*2}} {Unknown} 100%d", "6 {Unknown} 100%d"},
    };
    for (const auto& [text, result] : cases) {
        const String given(text);
        EXPECT_EQ(
            DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(&given, offer, message, nullptr)->getText(),
            result)
            << text;
    }
    // The product made here never gets original prices, and the percentages come out as 0 instead
    // of as a division by zero.
    const String percentages(
        "{AppPricePercentageMore} {PremiumPricePercentageOff} {PremiumPricePercentageMoreCorrect}");
    EXPECT_EQ(
        DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(&percentages, product(100, 4.99), message, nullptr)
            ->getText(),
        "0 0 0")
        << "there is no usual price";
    // Without a product and a message the key words stay readable in the text; they aren't
    // replaced by blanks or zeros.
    const String unknown("{AppPrice} {PACKAGES}");
    EXPECT_EQ(
        DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(&unknown, nullptr, nullptr, nullptr)->getText(),
        "{AppPrice} {PACKAGES}");
}

TEST_F(DynamicTemplates, knowTheTurnsOfTheirCampaign) {
    const auto json = [](const char* text) { return CCJSONConverter::sharedConverter()->dictionaryFrom(text); };
    auto* bundle = locator()->getGamesModel()->getGamesBundle();
    // The last window is the distance between the last two goals, 250 - 100 = 150. With 160 spins
    // the player is past both goals of 100, so the next goal is also the last one and both
    // distances are 250 - 160 = 90.
    bundle->setCampaignDataManager(CampaignDataManagerParser::parse(
        json(R"({"IsActive": true, "Goals": [100, 100, 250], "GoalType": "Spins", "Prizes": [1, 2, 3]})")));
    auto* settings = GameConfigurationsBundle::create();
    // The value under "hunt" is a string that holds JSON of its own, hence the escaped quotes. The
    // message chooses it by naming the same key in CampaignClientConfiguration.
    settings->setProperties(json(R"({"hunt": "{\"Turns\": [{\"FinalPosition\": 4}, {\"FinalPosition\": 9,
        \"BoardCompleted\": true, \"RewardValue\": 70}]}"})"));
    bundle->setGameConfigurationsBundle(settings);
    auto* player = ZuvPlayer::create();
    player->setUserId(1);
    // The raw dictionary is set first because the parsed campaign data is made from it on the next
    // line. The player carries both forms.
    player->setCampaignDataDict(json(R"({"CampaignBitMap": 4, "Spins": 160})"));
    player->setCampaignData(CampaignDataParser::parse(player->getCampaignDataDict()));
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    auto* message = messageFrom(R"({"Id": 1, "Name": "Hunt", "Data": {"BindToCampaign": true, "TurnIndex": 1,
        "CampaignClientConfiguration": "hunt"}})");
    struct {
        const char *text, *result;
    } cases[] = {
        {"{Campaign.Goals[0].Window} {Campaign.Goals[1].Window} {Campaign.Goals[2].Window}", "100 250 150"},
        {"{Campaign.Player.Actions.ToNextGoal} {Campaign.Player.Actions.ToCampaignEnd}", "90 90"},
        {"{Campaign.Config.Turns.Count} {Campaign.Config.Turns[0].FinalPosition}", "2 4"},
        {"{Campaign.Config.Turns.Final.RewardValue} {Campaign.Config.Turns[1].BoardCompleted}", "70 true"},
    };
    for (const auto& [text, result] : cases) {
        const String given(text);
        EXPECT_EQ(
            DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(&given, nullptr, message, nullptr)->getText(),
            result)
            << text;
    }

    // The cast makes this null both when the factory creates nothing and when it creates a
    // controller of another class.
    const auto controllerOf = [&](const char* type, EventMessage* shown) {
        auto* configuration = AppConfiguration::create(locator()->getGUIConfiguration(), Array::create({json(type)}));
        return dynamic_cast<DynamicTemplateControllers::GenericController::PopupController*>(
            DynamicTemplateControllers::Factory::createGUIController(nullptr, configuration, shown));
    };
    constexpr const char* generic = R"({"GUIControllerType": "Generic_Controller"})";
    // A generic controller needs a message, and its type name is matched with its capitals:
    // "generic_controller" doesn't give one.
    EXPECT_FALSE(controllerOf(generic, nullptr));
    EXPECT_FALSE(controllerOf(R"({"GUIControllerType": "generic_controller"})", message));
    message->setTimesShown(1);
    auto* controller = controllerOf(generic, message);
    ASSERT_TRUE(controller);
    EXPECT_TRUE(controller->shouldPlayTurn());
    ASSERT_TRUE(controller->getTurnToPlay().hasValue());
    // TurnIndex counts from zero, so index 1 is the second turn of the configuration, the one that
    // ends at 9.
    EXPECT_EQ(controller->getTurnToPlay().value().FinalPosition, 9);
}

TEST_F(DynamicTemplates, countDown) {
    auto* message = messageWith(text("50% off, ends in {TIMER}") + "," + text("{TIMERDAYS}") + "," + text("{TIMER.x}"));
    // 90061 seconds are 25 hours, 1 minute and 1 second. {TIMER} lets the hours run past 24, while
    // {TIMERDAYS} splits off a day and leaves 01:01:01. {TIMER.x} isn't a key word and stays, and
    // so does the percent sign.
    message->setSecondsLeftToExpiration(90061);
    auto* popup = present(message);
    ASSERT_TRUE(popup);
    EXPECT_EQ(textsOf(popup), (std::vector<std::string>{"50% off, ends in 25:01:01", "1D:01:01:01", "{TIMER.x}"}));
}

// ---- Elements

TEST_F(DynamicTemplates, repeatRowsAndPickOne) {
    // The iterator repeats its elements once per product, and the Buy button stands outside of it,
    // so it belongs to no row and sells whichever product is selected. The Android offsets are
    // zero so that the expected positions are plain sums of the template's numbers.
    auto* message = messageWith(R"({"Iterator": "Vertical", "Spaceing": 80, "PosX": 100, "PosY": 500,
        "PosOffsetX_ANDROID": 0, "PosOffsetY_ANDROID": 0, "Elements": [
        {"Selector": "s", "PosX": 5, "PosY": 0, "PosOffsetX_ANDROID": 0, "PosOffsetY_ANDROID": 0}]},
        {"ImagePath": "x", "Action": "Buy"})");
    auto* products = Array::create({product(1, 1), product(2, 1), product(3, 1)});
    // A recommended product is the one selected at the start, here the middle one.
    products->at<Product>(1)->setIsRecommended(true);
    auto* popup = present(message, products);
    ASSERT_TRUE(popup);
    const auto buttons = all<engine::ToggleMenuItem>(popup);
    ASSERT_EQ(buttons.size(), 3u);
    // Index 0 of a toggle is its picked state.
    const auto picked = [&] {
        std::string states;
        for (const auto* button : buttons)
            states += button->getSelectedIndex() == 0 ? 'x' : '.';
        return states;
    };
    EXPECT_EQ(picked(), ".x.");
    // Row 2 sits at x = 100 + 5 and y = 500 - 2 * 80 = 340: the element's own position is added to
    // that of the iterator, and rows go downwards.
    for (int row = 0; row < 3; ++row)
        EXPECT_EQ(buttons[row]->getPosition(), engine::Point(105, 500.0f - 80 * row));
    press(buttons[2]);
    EXPECT_EQ(picked(), "..x");
    EXPECT_EQ(popup->getSelectedProduct(), products->objectAtIndex(2));
    // The pictures inside the selectors are sprite menu items as well, so the Buy button is found
    // as the last in the walk. A payload shows up on the product that was bought and on no other.
    press(all<engine::SpriteMenuItem>(popup).back());
    for (int row = 0; row < 3; ++row)
        EXPECT_EQ(products->at<Product>(row)->getPayload() != nullptr, row == 2) << "bought " << row;
}

// A Buy button inside a row sells the product of that row, whatever is selected. It is tried
// alone, after a selector, inside a sale box, and inside a box after a selector, for three rows
// each.
TEST_F(DynamicTemplates, sellTheProductOfTheRowWhereverItsButtonIs) {
    const std::string selector = R"({"Selector": "s"}, )", button = R"({"ImagePath": "x", "Action": "Buy"})";
    const std::string box = R"({"SaleBox": "b", "Elements": [)" + button + "]}";
    for (const auto& elements : {button, selector + button, box, selector + box})
        for (unsigned row = 0; row < 3; ++row) {
            // New products for each round, because a payload from an earlier purchase would still
            // be on the old ones.
            auto* products = Array::create({product(1, 1), product(2, 1), product(3, 1)});
            auto* popup = present(messageWith(R"({"Iterator": "Vertical", "Elements": [)" + elements + "]}"), products);
            ASSERT_TRUE(popup);
            std::vector<engine::SpriteMenuItem*> buttons;
            for (auto* item : all<engine::SpriteMenuItem>(popup))
                if (!dynamic_cast<engine::ToggleMenuItem*>(item->getParent()))  // the pictures of a selector
                    buttons.push_back(item);
            ASSERT_EQ(buttons.size(), 3u) << elements;
            press(buttons[row]);
            for (unsigned other = 0; other < 3; ++other)
                EXPECT_EQ(products->at<Product>(other)->getPayload() != nullptr, other == row) << elements;
        }
}

// Compares where the labels are before and after the layer rebuilds itself. A rebuild that left
// old nodes behind or applied scales and offsets twice would change the list.
TEST_F(DynamicTemplates, layOutOffersTheSameWayAgain) {
    const std::string promoted = R"({"PromotionBox": true, "Width": 600, "Height": 100, "ElementWidth": 100,
        "ElementHeight": 100, "MinScale": 0.5, "MaxScale": 1, "SpacingX": 10, "Elements": [)" +
                                 text("{AppPrice}", R"(, "PosX": 20)") + R"(], "PromotedItem": [)" + text("new") +
                                 R"(], "NonPromotedItem": [)" + text("old") + "]}";
    const std::string box = R"({"Box": true, "PosX": 300, "PosY": 200, "Width": 600, "Height": 400, "ElementWidth": 100,
        "ElementHeight": 100, "Elements": [)" +
                            text("{AppPrice}") + "]}";
    for (const auto& [elements, count] : {std::pair(promoted, 3), std::pair(box, 5)}) {
        auto* products = Array::create();
        // The numbers count down, so the first product has the highest price and the label text
        // tells which product is where. In the promotion box that first, promoted product ends up
        // rightmost with "new" beside it, and the others get "old".
        for (int i = 0; i < count; ++i)
            products->addObject(product(count - i, count - i));
        products->at<Product>(0)->setIsPromoted(true);
        auto* popup = present(messageWith(elements), products);
        ASSERT_TRUE(popup);
        const auto describe = [popup] {
            std::string places;
            for (const auto* label : all<Label>(popup->getTemplateLayer()))
                places +=
                    engine::format("%s %.0f,%.0f ", label->getString(), label->getPositionX(), label->getPositionY());
            return places;
        };
        const std::string first = describe();
        // In the box five offers break into rows of three and two. The second row is centred under
        // the first: 230 and 365 lie around 297.5, as do 162 and 433.
        EXPECT_EQ(first, count == 3 ? "1 218,32 old 206,32 2 303,36 old 289,36 3 396,39 new 379,39 "
                                    : "5 162,319 4 298,319 3 433,319 2 230,162 1 365,162 ");
        popup->getTemplateLayer()->reloadGUI();
        EXPECT_EQ(describe(), first);
        popup->dismissSelf();
        step();
    }
}

TEST_F(DynamicTemplates, textsHavePicturesForLettersAndPricesOneSize) {
    // The font describes a single character, 51, the digit 3, and its page names a picture that
    // doesn't exist. The label still has to be created and to keep its text "1".
    folder.write("dynamic_popups/tests/letters.fnt",
                 "common lineHeight=10 base=8\npage id=0 file=\"gone.png\"\nchar id=51 width=4 height=6 xadvance=6\n");
    std::filesystem::copy("Content/Popups/lucky_gift/box.png", folder.path("dynamic_popups/tests/mask.png"));
    // Font files are looked up next to the template, while pictures are given from dynamic_popups
    // on, so "letters.fnt" and "tests/mask.png" are in the same directory. This template isn't
    // atlas based, so its pictures are files of their own.
    folder.write("dynamic_popups/tests/test.json", R"({"Background": "tests/mask.png", "Elements": [
        {"Text": {"IsTTF": false, "Font": "letters.fnt", "Locales": [{"Locale": "en-US", "Value": "{PACKAGES}"}]}},
        {"Text": {"Size": 30, "MaskImage": "tests/mask.png", "Locales": [{"Locale": "en-US", "Value": "{PACKAGES}"}]}},
        {"Text": {"Size": 30, "MaskImage": "tests/none.png", "Locales": [{"Locale": "en-US", "Value": "{PACKAGES}"}]}},
        {"Iterator": "", "Spaceing": 9, "Elements": [{"IterableFontAdjustWidth": 60,
            "Text": {"Size": 30, "Locales": [{"Locale": "en-US", "Value": "{AppPrice}"}]}}]}]})");
    auto* message = messageFrom(R"({"Id": 1, "Name": "Test", "TemplatePath": "tests/test.json", "Data": {}})");
    message->setPromotionsLeft(1);
    auto* popup = present(message, Array::create({product(7, 1), product(123456789, 2)}));
    ASSERT_TRUE(popup);
    // Four labels from five texts: the one with the bitmap font isn't a Label and is checked
    // separately below. The text whose mask can't be found is still shown.
    EXPECT_EQ(textsOf(popup), (std::vector<std::string>{"1", "1", "7", "123,456,789"}));
    const auto labels = all<Label>(popup);
    EXPECT_TRUE(all<SpriteMaskLabel>(popup).front()->getTextureSprite());
    // The long price has to shrink to fit into 60, and the short one takes the same font size,
    // although "7" alone would fit at 30.
    EXPECT_EQ(labels[2]->getFontSize(), labels[3]->getFontSize());
    EXPECT_LE(labels[3]->getSizeScaled().width, 60);
    const auto letters = all<engine::BitmapFontLabel>(popup);
    ASSERT_EQ(letters.size(), 1u);
    EXPECT_STREQ(letters[0]->getString(), "1");
}

TEST_F(DynamicTemplates, showWhatTheirConditionsSay) {
    // An empty condition hides its element, whereas text that isn't an expression leaves it
    // visible. The hidden labels are still in the tree, so visibility has to be asked for and not
    // just presence.
    auto* popup = present(messageWith(text("a", R"(, "VisibleIf": "{PACKAGES} > 100")") + "," +
                                      text("b", R"(, "VisibleIf": "true")") + "," + text("c", R"(, "VisibleIf": "")") +
                                      "," + text("d", R"(, "VisibleIf": "no expression")")));
    ASSERT_TRUE(popup);
    std::string shown;
    for (const auto* label : all<Label>(popup))
        if (label->isVisible())
            shown += label->getString();
    EXPECT_EQ(shown, "bd");
}

// ---- The popup

TEST_F(DynamicTemplates, needWhatTheyName) {
    // No popup comes up for a message without a template path, nor for a path that leads to no
    // file.
    EXPECT_FALSE(present(messageFrom(R"({"Id": 1, "Name": "M"})")));
    EXPECT_FALSE(present(messageFrom(R"({"Id": 1, "TemplatePath": "tests/missing.json"})")));
    // The message is made while its template is still good and the file is replaced afterwards, so
    // the refusals below come from reading the template at presentation. An atlas based template
    // has to name its texture and data file, and broken JSON is refused too.
    auto* message = messageWith("");
    folder.write("dynamic_popups/tests/test.json", R"({"Background": "b", "Elements": [], "AtlasBased": true})");
    EXPECT_FALSE(present(message));
    folder.write("dynamic_popups/tests/test.json", "{");
    EXPECT_FALSE(present(message));
}

TEST_F(DynamicTemplates, theBestOfferHasTheMostCoinsForItsPrice) {
    // Coins per unit of price are about 502.5, 600.6 and 600.3, so the middle offer wins narrowly,
    // although the last one has the most coins.
    auto* products = Array::create({product(1000, 1.99), product(6000, 9.99), product(12000, 19.99)});
    auto* popup = DynamicTemplatePopupLayer::create(messageWith(""), products);
    EXPECT_EQ(popup->getProductBestValue(), products->objectAtIndex(1));
    // New products change the answer. An offer of 0 coins for 0 doesn't win, and 100/1 and 200/2
    // are equal, in which case the later one is taken.
    popup->setProducts(Array::create({product(0, 0), product(100, 1), product(200, 2)}));
    EXPECT_EQ(popup->getProductBestValue(), popup->getProducts()->objectAtIndex(2));
}

TEST_F(DynamicTemplates, closeOnlyWhereTheirButtonsMay) {
    // The third element has a picture but no action, so it makes a plain node and just two buttons
    // are found. Nothing has tag 32; hiding a list of tags passes over those that don't exist.
    auto* popup = present(messageWith(R"({"ImagePath": "x", "Action": "Close"}, {"ImagePath": "x", "Action": "HideNode",
        "ActionParam": "31,32"}, {"ImagePath": "x", "Tag": 31})"));
    ASSERT_TRUE(popup);
    const auto buttons = all<engine::SpriteMenuItem>(popup);
    ASSERT_EQ(buttons.size(), 2u);
    EXPECT_TRUE(NodeUtils::getChildByUniqueTag(popup, 31)->isVisible());
    press(buttons[1]);
    EXPECT_FALSE(NodeUtils::getChildByUniqueTag(popup, 31)->isVisible());
    // Hiding a node is not a reason to close: the popup is still the one in the queue.
    EXPECT_EQ(director->getPopupsQueue()->count(), 1u);

    // The same action on the same button, but with an element that doesn't allow dismissal, leaves
    // the popup open. The button's own element does allow it, and its press comes last because it
    // ends the popup.
    auto* close = ClickableElement::create();
    close->setAction(String::create("Close"));
    close->setDismissAllowed(false);
    popup->handleClickAction(nullptr, buttons[0], close, 0);
    EXPECT_FALSE(popup->isBeingDismissed());
    press(buttons[0]);
    EXPECT_TRUE(popup->isBeingDismissed());
}

TEST_F(DynamicTemplates, claimCouponsInTurn) {
    auto* player = ZuvPlayer::create();
    player->setUserId(1);
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    auto* popup = present(messageWith(R"({"ImagePath": "x", "Action": "ClaimNextCoupon"})", R"({"Coupons": [
        {"GUID": "1", "RewardType": "Credits", "RewardValue": 10},
        {"GUID": "2", "RewardType": "Credits", "RewardValue": 5}]})"));
    ASSERT_TRUE(popup);
    auto* button = all<engine::SpriteMenuItem>(popup).front();
    auto* element = ClickableElement::create();
    element->setAction(String::create("ClaimNextCoupon"));
    // Without this the popup could close after the first claim, and the later ones wouldn't be
    // tested on an open popup.
    element->setDismissAllowed(false);
    // The first claim adds 10 and the second 5. The third finds no coupon left and leaves the
    // balance at 15.
    for (const double balance : {10, 15, 15}) {
        popup->handleClickAction(nullptr, button, element, 0);
        EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getCredits(), balance);
    }
}

TEST_F(DynamicTemplates, numberTheButtonsOfALayoutAnewWithEachBuild) {
    // Buttons that claim coupons and have no tag are numbered from 7000 in the order they are
    // built, and a tag given in the layout, here 5, is kept.
    folder.write("dynamic_popups/tests/claims.ccbi",
                 "Node\n  Menu\n    SpriteMenuItem\n      payload {\"Action\": \"ClaimCoupon\"}\n"
                 "    SpriteMenuItem 5\n      payload {\"Action\": \"ClaimCoupon\"}\n"
                 "    SpriteMenuItem\n      payload {\"Action\": \"ClaimCoupon\"}\nend\n");
    folder.write("dynamic_popups/tests/test.json",
                 R"({"Background": "b", "Elements": [], "CCBFileName": "claims.ccbi"})");
    auto* popup = present(messageFrom(R"({"Id": 1, "Name": "Claims", "TemplatePath": "tests/test.json"})"));
    ASSERT_TRUE(popup);
    const auto tags = [popup] {
        std::vector<int> found;
        for (const auto* button : all<engine::SpriteMenuItem>(popup))
            found.push_back(button->getTag());
        return found;
    };
    const std::vector<int> expected{7001, 5, 7000};  // the last one is built first
    EXPECT_EQ(tags(), expected);
    // The count has to start over at 7000 with the rebuild; if it ran on, the two buttons would
    // get 7002 and 7003.
    popup->getTemplateLayer()->reloadGUI();
    EXPECT_EQ(tags(), expected);
}

TEST_F(DynamicTemplates, aLayoutThatIsBuiltAnewDoesNotMakeItsEntranceAgain) {
    // The layout plays a two second timeline by itself, which moves node 7 from x = 0 to x = 100.
    folder.write("dynamic_popups/tests/entrance.ccbi",
                 "Node\n  timeline Entrance\n    duration 2\n    autoplay\n  Node 7\n    in Entrance\n      position\n"
                 "        0 0 0\n        2 100 0\nend\n");
    folder.write("dynamic_popups/tests/test.json",
                 R"({"Background": "b", "Elements": [], "CCBFileName": "entrance.ccbi"})");
    auto* popup = present(messageFrom(R"({"Id": 1, "Name": "Entrance", "TemplatePath": "tests/test.json"})"));
    ASSERT_TRUE(popup);
    const auto place = [popup] { return NodeUtils::getChildByUniqueTag(popup, 7)->getPosition().x; };
    // Presenting took 1.5 of the 2 seconds, so the node is still on its way. Six more half seconds
    // carry it past the end.
    EXPECT_LT(place(), 100);
    step(0.5f, 6);
    EXPECT_EQ(place(), 100);
    // If the rebuilt layout started its timeline again, the node would be back near 0 here. It has
    // to appear at the end position at once, without a step in between.
    popup->getTemplateLayer()->reloadGUI();
    EXPECT_EQ(place(), 100);
}

TEST_F(DynamicTemplates, areReadAsPagesToo) {
    // One model and one list of pictures go through the three calls, so the two pages and the
    // repeated "back" are checked for the calls together. JSON without elements is refused, just
    // like text that is no JSON.
    JibModel model;
    std::vector<std::string> pictures;
    EXPECT_FALSE(DynamicPopupJibParser::parseJibInterface("no JSON", model, pictures));
    EXPECT_TRUE(model.pages.empty());
    EXPECT_FALSE(DynamicPopupJibParser::parseJibInterface(R"({"Background": "back"})", model, pictures));
    EXPECT_TRUE(DynamicPopupJibParser::parseJibInterface(R"({"Background": "back", "Elements": [
        {"PosX": 3, "PosY": "4", "ImagePath": "unused", "Text": {"COLOR": "#FF8000", "Locales": [{"Value": "Hello"}]}},
        {"ImagePath": "door", "Action": "Close"}, {"ImagePath": "door", "Action": "close"}, {"Action": "Buy"}]})",
                                                         model, pictures));
    // The text element's own picture, "unused", isn't collected.
    EXPECT_EQ(pictures, (std::vector<std::string>{"back", "back", "door", "door"}));
    ASSERT_EQ(model.pages.size(), 2u);
    std::string read;
    for (const auto& item : model.pages[1].items)
        read += engine::format("%d:%d ", static_cast<int>(item.itemType), item.tag);
    // Each pair is an item's type and tag, the background first. Close has tag 10 and Buy has 20,
    // but "close" in small letters isn't recognised and gets 0. Buy makes a button even without a
    // picture.
    EXPECT_EQ(read, "0:0 1:30 2:10 2:0 2:20 ");
    const auto& hello = model.pages[1].items[1];
    // The y position was given as the string "4" and is read as 0. No size was given, so the font
    // gets 14.
    EXPECT_EQ(hello.text + engine::format(" %d,%d %06X %d", hello.x, hello.y, hello.font.color, hello.font.size),
              "Hello 3,0 FF8000 14");
    // A character that isn't a hex digit counts as 0, so "FG" becomes F0.
    EXPECT_EQ(DynamicPopupJibParser::stringToHex2("FG"), 0xF0u);
}

TEST(PlayerEmailStatus, keepsWhatAReplyDoesNotSay) {
    // The address and the verified flag survive both a reply that doesn't mention them and one
    // that isn't JSON. The status doesn't: it reads -1 afterwards, neither 3 nor 7.
    auto* status = PlayerEmailStatus::create(R"({"Email": "a@b.c", "IsVerified": true, "Status": 3})");
    status->updateWithData(R"({"Status": 7})");
    status->updateWithData("no JSON");
    EXPECT_EQ(status->getEmail()->getText(), "a@b.c");
    EXPECT_TRUE(status->isVerified());
    EXPECT_EQ(status->getStatus(), -1);
}

// ---- The samples

TEST_F(DynamicTemplates, theSampleSaleShowsItsOffers) {
    auto* message = messageFrom(R"({"Id": 1, "Name": "Sale", "TemplatePath": "popups/star_sale/star_sale.json"})");
    // 3723 seconds are 1 hour, 2 minutes and 3 seconds. The second product is the best value with
    // 900 / 2 = 450 coins per unit of price, against 100 for the other two.
    message->setSecondsLeftToExpiration(3723);
    auto* popup = present(message, Array::create({product(100, 1), product(900, 2), product(300, 3)}));
    ASSERT_TRUE(popup);
    const auto texts = textsOf(popup);
    const auto count = [&](const char* text) { return std::count(texts.begin(), texts.end(), text); };
    EXPECT_EQ(count("Ends in 01:02:03") + count("900") + count("$2.00") + count("Best value"), 4);
    // A brace left in a text would mean a key word of the sample that nothing replaced.
    for (const auto& text : texts)
        EXPECT_EQ(text.find('{'), std::string::npos) << text;
    EXPECT_EQ(all<engine::SpriteMenuItem>(popup).size(), 4u);
}

TEST_F(DynamicTemplates, aLayoutsNodesAreElementsToo) {
    auto* message = messageFrom(R"({"Id": 1, "Name": "Hour", "TemplatePath": "popups/golden_hour/golden_hour.json"})");
    // The timer and the coins are written in this sample's layout nodes, and they have to be
    // filled in like the texts of template elements: 60 seconds become 00:01:00. The second of its
    // two buttons closes the popup.
    message->setSecondsLeftToExpiration(60);
    auto* popup = present(message, Array::create({product(5000, 1)}));
    ASSERT_TRUE(popup);
    const auto texts = textsOf(popup);
    EXPECT_NE(std::find(texts.begin(), texts.end(), "Only for 00:01:00"), texts.end());
    EXPECT_NE(std::find(texts.begin(), texts.end(), "5,000"), texts.end());
    const auto buttons = all<engine::SpriteMenuItem>(popup);
    ASSERT_EQ(buttons.size(), 2u);
    press(buttons[1]);
    EXPECT_TRUE(popup->isBeingDismissed());
}

// ---- Gifts

TEST_F(DynamicTemplates, giftsComeOneAfterTheOther) {
    // The four tags are the states of a gift, of which one is visible: 14000 for a gift already
    // taken, 13000 for the one whose turn it is and 11000 for one that comes later. The reward
    // node uses the same tags, with 12000 while a gift is left and 13000 when none is.
    const auto state = [](int tag) { return "  Node " + std::to_string(tag) + "\n"; };
    const std::string states = state(11000) + state(12000) + state(13000) + state(14000);
    // Node 1000 holds one place per gift, 1 and 2, and node 2000 the reward.
    folder.write("dynamic_popups/tests/gifts.ccbi",
                 "Node\n  Node 1000\n    Node 1\n    Node 2\n  Node 2000\n    Node 11000\n"
                 "    Node 12000\n    Node 13000\n      Label 13100\n    Node 14000\nend\n");
    for (const char* gift : {"gift_01", "gift_02"})
        folder.write("dynamic_popups/tests/" + std::string(gift) + ".ccbi", "Node\n" + states + "end\n");
    folder.write("dynamic_popups/tests/test.json",
                 R"({"Background": "b", "Elements": [], "CCBFileName": "gifts.ccbi"})");
    // The key ties the message to the bonus of the player and to its timer, so the three have to
    // agree on "Key". The order of rewards decides which type the current gift has.
    auto* message =
        messageFrom(R"({"Id": 1, "Name": "Gift", "TemplatePath": "tests/test.json", "Data": {"Type": "DynamicGift",
        "DynamicBonusKey": "Key", "RewardsOrder": ["CreditsByRank", "FreeRounds"]}})");
    // The total spins serve as an index into the order of rewards: 0 is CreditsByRank, 1 is
    // FreeRounds, and 2 is past the end and gives Unknown.
    struct {
        int spins;
        const char* shown;
        DynamicGiftType type;
    } cases[] = {
        {0, "gift 13000 gift 11000 reward 12000 ", DynamicGiftType::CreditsByRank},
        {1, "gift 14000 gift 13000 reward 12000 ", DynamicGiftType::FreeRounds},
        {2, "gift 14000 gift 14000 reward 13000 ", DynamicGiftType::Unknown},
    };
    for (const auto& [spins, shown, type] : cases) {
        auto* bonus = DynamicBonus::create();
        bonus->setKey(String::create("Key"));
        bonus->setTotalSpins(spins);
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setGameData(GameData::create());
        player->getGameData()->setDynamicBonuses(Array::create({bonus}));
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        auto* popup = dynamic_cast<DynamicGiftTimerPopupLayer*>(
            locator()->getGUIManager()->presentDynamicGiftPopupLayer(message, nullptr));
        ASSERT_TRUE(popup);
        step();
        std::string found;
        // The search starts at the given node because the same tags occur in both gifts and in the
        // reward.
        const auto describe = [&](const char* name, Node* node) {
            found += std::string(name) + " ";
            for (const int tag : {11000, 12000, 13000, 14000})
                if (NodeUtils::getChildByUniqueTag(node, tag)->isVisible())
                    found += std::to_string(tag) + " ";
        };
        const auto describeAll = [&] {
            found.clear();
            // A gift that isn't on the stage is passed over, so the text also tells how many are
            // shown.
            for (auto* gift : popup->getGifts()->all<Node>())
                if (gift->isRunning())
                    describe("gift", gift);
            describe("reward", NodeUtils::getChildByUniqueTag(popup, 2000));
            return found;
        };
        EXPECT_EQ(describeAll(), shown);
        auto* timer = locator()->getActivePlayerService()->getDynamicBonusTimer("Key");
        // Goes from 1 to 0 so that the timer runs out while the popup is open. The states on show
        // must not change by that.
        timer->setSecondsLeft(1);
        timer->setSecondsLeft(0);
        EXPECT_EQ(describeAll(), shown) << "when the next gift can be opened";
        EXPECT_EQ(popup->getCurrentGiftType(), type);
        popup->dismissSelf();
        step();
    }
}

// ---- Challenges

namespace {

struct ChallengeRewards : testing::Test, GameServer {
    ChallengeRewards() {
        configuration->setRequestRetrySilentAttempts(1);
        locator()->getControllers()->getChallengesDataController();  // listens from now on
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        // A goal can be settled for a profile the player has, so the player gets profile 9 with
        // goals 7 and 8.
        player->setChallengeProfilesFull(Challenges::Model::ChallengeProfilesFull::create());
        player->getChallengeProfilesFull()->readFromJson(CCJSONConverter::sharedConverter()->dictionaryFrom(
            R"({"ChallengeProfiles": [{"Id": 9, "ChallengeGoals": [{"Id": 7}, {"Id": 8}]}]})"));
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    /// What the server was asked for the message's challenge.
    std::string settle(const char* parameter, bool isRefused = false) {
        // The message reports goal 7 as completed but not goal 8, although the profile has both.
        auto* message = EventMessagesParser::parseArray(R"([{"Id": 1, "Name": "Chase", "Data": {"Type":
            "DynamicChallenge", "Profile": 9, "CompletedGoals": [{"Id": 7}]}}])")
                            ->at<EventMessage>(0);
        messages()->getCachedMessages()->addObject(message);
        // Drops the requests of the setup and of earlier calls, so that the result speaks of this
        // call alone.
        java.requests.clear();
        DynamicTemplatePopupLayer::actionSettleChallengeReward(
            nullptr, 9, parameter ? String::create(parameter) : nullptr, message, nullptr);
        std::string calls;
        // The size is read anew in each round because an answer can let a further request through.
        // Requests for other things are passed over without an answer. If no challenge request was
        // made, the result is an empty string.
        for (std::size_t index = 0; index < java.requests.size(); ++index)
            if (const auto made = call(index); made.method.find("Challenge") != std::string::npos) {
                calls += made.parameters;
                answer(index, isRefused ? "null" : "{}");  // or the next one waits
            }
        return calls;
    }
    static DynamicPopupsController* messages() { return locator()->getControllers()->getDynamicPopupsController(); }
};

}  // namespace

TEST_F(ChallengeRewards, comeAgainInTheLobbyWhenTheyWereRefused) {
    // A settled reward leaves nothing behind. A refused one puts its message into the list for the
    // return to the lobby, with a goal named or without, so two refusals make two messages.
    settle("7");
    EXPECT_TRUE(messages()->getBackToLobbyMessages()->isEmpty());
    settle("7", true);
    settle(nullptr, true);
    EXPECT_EQ(messages()->getBackToLobbyMessages()->count(), 2u);
}

TEST_F(ChallengeRewards, areForWhatTheMessageReportsAsReached) {
    // Without a parameter the request is for the profile as a whole and carries null in place of
    // the goal.
    EXPECT_EQ(settle(nullptr), "[9,null]");
    EXPECT_EQ(settle("7"), "[9,7]");
    // Goal 8 exists but isn't reported as completed, "{Unknown}" is a key word nothing replaced,
    // and -1 is no goal of the profile. None of them may reach the server.
    for (const char* parameter : {"8", "{Unknown}", "-1"})
        EXPECT_EQ(settle(parameter), "") << parameter;
}
