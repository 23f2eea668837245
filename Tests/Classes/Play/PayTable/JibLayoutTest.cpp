/*
 * Checks pay table pages from their description to the nodes on the screen. JSON texts are parsed
 * into a model, and jibLayoutPage() turns one page of it into labels and menus. Variables in the
 * texts are replaced from a small pay table, and the factory picks a provider for a JSON or node
 * layout by the file's name or a given type.
 */
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/GUI/InterfaceProviders/PayTableInterfaceParser.h"
#include "Classes/GUI/InterfaceProviders/StringsCountValueModel.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

struct JibLayout : GUIStage {
    // Wraps the items, given as a comma-separated list, in a document with one page whose
    // coordinates start at the top left.
    static JibModel read(const std::string& items) {
        JibModel model;
        EXPECT_TRUE(PayTableInterfaceParser::parseJibInterface(
            R"({"paytable": {"aboutLayout": {"coordinateSystem": "topleft"}, "pages": [{"items": [)" + items + "]}]}}",
            model));
        return model;
    }
    /// A symbol that pays for three to five of it, by its rule "Scatter" and its own name "Star".
    static StringsCountValueModel* pays() {
        auto* game = GameplayData::create();
        game->setPayTable(Array::create());
        game->setMinBonusMultiplier(2);
        game->setMaxBonusMultiplier(7);
        // The values are 30, 40 and 50 for three, four and five symbols. Together with the bonus
        // multipliers 2 and 7 they are the source of the numbers expected from the texts.
        for (int count : {3, 4, 5}) {
            auto* item = PayTableItem::create();
            item->setName(String::create("Scatter"));
            item->setItem(String::create("Star"));
            item->setCount(count);
            item->setValue(count * 10);
            game->getPayTable()->addObject(item);
        }
        auto* model = StringsCountValueModel::create();
        model->loadData(game);
        return model;
    }
};

}  // namespace

TEST_F(JibLayout, readsNumbersFromTextsOnly) {
    // The x is a JSON number and is read as 0, while the y is a text and gives 30. The bare 7 is
    // no item and is left out, so three of the four entries remain.
    const JibModel model = read(R"({"x": 120, "y": "30", "fontColor": "#FF8000", "text": "A", "font": "Plain"},
        7, {"itemType": "btn", "w": "50", "menuTag": "5"}, {"itemType": "img", "visible": "false"})");
    ASSERT_EQ(model.pages.size(), 1u);
    ASSERT_EQ(model.pages[0].items.size(), 3u);
    const JibItem& text = model.pages[0].items[0];
    EXPECT_EQ(text.x, 0);
    EXPECT_EQ(text.y, 30);
    EXPECT_EQ(text.font.color, 0xFF8000);
    EXPECT_EQ(text.anchorY, 100);
    EXPECT_EQ(model.pages[0].items[1].touchArea.width, 50);
    EXPECT_FALSE(model.pages[0].items[2].visible);

    JibModel untouched;
    // Nothing at all, an unfinished object, a list instead of an object, and a pay table of the
    // wrong type. None of them may change the model, which keeps the width it began with.
    for (const char* broken : {"", "{", "[]", R"({"paytable": 3})"})
        EXPECT_FALSE(PayTableInterfaceParser::parseJibInterface(broken, untouched)) << broken;
    EXPECT_EQ(untouched.width, 2048);
}

TEST_F(JibLayout, placesItemsAroundTheMiddleOfThePage) {
    // The first button has no menu tag and ends up in menu 1 beside the second, which explains the
    // two children there. The last one is on layer 1, and its menu 6 is not made.
    const JibModel model = read(R"({"x": "480", "y": "320", "text": "A", "fontSize": "20", "tag": "9"},
        {"itemType": "btn", "payload": "next"}, {"itemType": "btn", "menuTag": "1"},
        {"itemType": "btn", "menuTag": "5"}, {"itemType": "btn", "layer": "1", "menuTag": "6"})");
    auto* layer = Node::create();
    jibLayoutPage(model, 0, 2, layer);
    const auto* label = dynamic_cast<Label*>(layer->getChildByTag(9));
    ASSERT_TRUE(label);
    EXPECT_EQ(label->getPosition(), Point(0, 0));
    // At a scale of 2 the font is made 20 * 2 = 40 in size and the label is shrunk to 1/2, so the
    // text keeps its size but has finer letters.
    EXPECT_EQ(label->getFontSize(), 40);
    EXPECT_EQ(label->getScale(), 0.5f);
    ASSERT_TRUE(layer->getChildByTag(1));
    EXPECT_EQ(layer->getChildByTag(1)->getChildrenCount(), 2u);
    EXPECT_TRUE(layer->getChildByTag(5));
    EXPECT_FALSE(layer->getChildByTag(6));
    jibLayoutPage(model, 1, 2, layer);  // there is none
}

TEST_F(JibLayout, textsListWhatSymbolsPay) {
    struct {
        const char* text;
        // Entries run from five down to three unless the order is "asc". The single count 3 keeps
        // its separator in ascending order, where it comes first, and has none in descending
        // order, where it is last. An unknown name gives nothing, and a placeholder without JSON
        // or without its end stays as it is.
        const char* shown;
    } cases[] = {
        {"Win ${\"name\": \"Scatter\", \"ignoreValue\": true}!", "Win 5 - \n4 - \n3 - !"},
        {"${\"item\": \"Star\", \"order\": \"asc\", \"singleCountValue\": 3, \"separator\": \";\"}", "3 - 30;"},
        {"${\"item\": \"Star\", \"orderPair\": \"reversed\", \"middle\": \"x\", \"singleCountValue\": 3}", "30x3"},
        {"${\"name\": \"Nobody\"}.", "."},
        {"${word} ${\"name\": \"Scatter\", \"singleCountValue\": 3, \"prefix\": \"$\"}", "${word} $3 - 30"},
        {"cut ${\"name\"", "cut ${\"name\""},
    };
    const auto* values = pays();
    for (const auto& one : cases)
        EXPECT_EQ(replaceVars(one.text, values), one.shown);
    // The factor 10 turns the bonus multipliers 2 and 7 into 20 and 70.
    EXPECT_EQ(values->makeCustomValue("other", "%d to %d", 10), "20 to 70");
    // There are two values to fill in, so the third %s stays in the text.
    EXPECT_EQ(values->makeCustomValue("diamonds01", "%s of nothing %s %s", 1), "5 of nothing 445 %s");
}

TEST_F(JibLayout, evaluatesExtraDataFromLeftToRight) {
    const StringsCountValueModel::ExtraData data{{"a", 2}, {"b", 3}, {"c", 4}};
    struct {
        const char* expression;
        const char* result;
    } cases[] = {{"a + b * c", "20"}, {"a / missing", "0"}, {"missing", "0"}, {"", ""}, {"a b", ""}};
    for (const auto& one : cases)
        EXPECT_EQ(StringsCountValueModel::evaluateExtraData(one.expression, data), one.result) << one.expression;
}

TEST_F(JibLayout, isChosenByTheNameOfTheFile) {
    folder.write("page.json", R"({"paytable": {"aboutLayout": {"width": "1024", "height": "768"}, "pages": [{}, 3]}})");
    writeLayout("three.ccbi", "Node\n  size 1024 768\n  Node\n    Node 7\n  Node\n    Node 8\n  Node\nend\n");
    auto* json = InterfaceProviderFactory::create(String::create("page"), String::create("json"));
    ASSERT_TRUE(json);
    // The 3 in the list is no page object, but it still counts as a page.
    EXPECT_EQ(json->getPagesNumber(), 2);
    EXPECT_EQ(json->getLayoutSize(), Size(1024, 768));
    EXPECT_FALSE(InterfaceProviderFactory::create(String::create("page.png")));
    EXPECT_FALSE(InterfaceProviderFactory::create(String::create("missing.ccbi")));

    auto* pages = InterfaceProviderFactory::create(String::create("three.ccbi"));
    ASSERT_TRUE(pages);
    EXPECT_EQ(pages->getPagesNumber(), 3);
    auto* target = Node::create();
    // The target is wider than the page, which makes the alignment further down visible.
    target->setContentSize(1136, 640);
    pages->layoutPage(1, target, 1);
    EXPECT_TRUE(target->getChildByTag(8));
    auto* whole = Node::create();
    whole->setContentSize(1136, 640);
    pages->layoutAsSinglePage(whole, 0, InterfaceProviderLayoutHorizontalAlignment::Right);
    // Laying out the page elsewhere takes it out of the first target.
    EXPECT_FALSE(target->getChildByTag(8));
    // The page is scaled by 640/768 to fit the height, which makes it about 853.3 wide. At the
    // right edge it begins at 1136 - 853.3, about 282.7.
    EXPECT_NEAR(whole->getPositionX(), 1136 - 1024 * 640 / 768.0f, 0.01f);
}

TEST_F(JibLayout, fillsLettersWithTheirPicture) {
    // The frame has to be in the shared cache before the page is laid out, because the item refers
    // to it by name.
    SpriteFrameCache::shared().addFrame(SpriteFrame::create(nullptr, {0, 0, 4, 4}), "gold.png");
    const JibModel model = read(R"({"text": "A", "fontSize": "20", "fontMaskImage": "gold.png", "tag": "9"})");
    auto* layer = Node::create();
    jibLayoutPage(model, 0, 1, layer);
    const auto* label = dynamic_cast<SpriteMaskLabel*>(layer->getChildByTag(9));
    ASSERT_TRUE(label);
    EXPECT_TRUE(label->getTextureSprite());
    EXPECT_EQ(label->getFontSize(), 20);
}
