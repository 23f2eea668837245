/*
 * Opens pay tables from small layouts and turns their pages as a player would. show() makes the
 * layer through the factory, with a table of one symbol that pays 40 for three, and connects it to
 * a delegate that writes down what it is told. Tests then call the layer's actions, let the
 * animation run with step(), and compare the texts in view or the delegate's log.
 */
#include "Classes/Play/PayTable/PayTableLayer.h"

#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/GUIStage.h"

using engine::String;

namespace {

struct PayTable : GUIStage {
    // Writes both kinds of calls into one text, so that a single comparison checks their number
    // and their order.
    struct Game : engine::Object, PayTableDelegate {
        void switchPayTableVisibility() override { log += "game "; }
        void paytableSwitchedToPage(int page) override { log += std::to_string(page) + " "; }
        std::string log;
    };
    AbstractPayTableLayer* show(const char* json) {
        auto* data = GameplayData::create();
        auto* item = PayTableItem::create();
        item->setItem(String::create("Seven"));
        item->setName(String::create("Seven"));
        item->setCount(3);
        item->setValue(40);
        data->setPayTable(engine::Array::create({item}));
        // The parent names a file that does not exist, which leaves the JSON as the source of the
        // settings.
        const auto* none = QuellarGameConfiguration::create(String::create("wheel"), path({"no such file"}));
        auto* configuration = QuellarGameConfiguration::create(
            none, engine::Array::create({CCJSONConverter::sharedConverter()->dictionaryFrom(json)}));
        auto* layer = PayTableLayerFactory::create(nullptr, configuration, data);
        // An interface type without a layer gives null, which is passed on so that a test can
        // expect it.
        if (!layer)
            return nullptr;
        layer->setDelegate(game);
        scene->addChild(layer);
        step();
        return layer;
    }
    /// The texts in view.
    std::string shown(engine::Node* root) {
        std::string texts;
        NodeUtils::foreachRecursively(root, [&](engine::Node* node) {
            const auto* label = engine::cast<engine::Label>(node);
            // A page that is turned away still has its labels, but they stand beside the window.
            // The origin of a label must therefore lie from 0 up to, but not including, the
            // window's width. The height is not looked at.
            const auto place = node->convertToWorldSpace({0, 0});
            if (label && place.x >= 0 && place.x < director->getWinSize().width)
                texts += std::string(label->getString()) + " ";
            return true;
        });
        return texts;
    }

    StrongPointer<Game> game = engine::autoreleased(new Game);
};

}  // namespace

TEST_F(PayTable, turnsItsPagesBetweenWhatStandsStill) {
    const auto page = [](const std::string& content) { return "  Node\n    size 960 640\n" + content; };
    const auto text = [](const std::string& words) {
        return "    Label\n      font Arial\n      text " + words + "\n";
    };
    // The empty page and the page with the menu stand still, and the two with texts are turned.
    // The tag paths lead to the menu with tag 1 and to its items 1 and 2.
    writeLayout("pays.ccbi", "Node\n  size 960 640\n" + page("") +
                                 page("    Menu 1\n      MenuItem 1\n      MenuItem 2\n") +
                                 page(text("${\"item\": \"Seven\"}")) + page(text("two")) + "end\n");
    auto* layer = show(R"({"PayTable": {"InterfaceType": "ccb", "InterfaceFileName": "pays.ccbi",
                                        "PreviousPageButtonTagPath": "1,1", "NextPageButtonTagPath": "1,2"}})");
    EXPECT_EQ(shown(layer), "3 - 40 ");
    // There is nothing before the first page, so this call must neither move the pages nor reach
    // the delegate.
    layer->actionPagePrev(nullptr);
    layer->actionPageNext(nullptr);
    // Half a second in five steps, enough for the turn to end and the first page to leave the
    // window.
    step(0.1f, 5);
    EXPECT_EQ(shown(layer), "two ");
    layer->actionPageNext(nullptr);
    layer->actionBack(nullptr);
    step(0.1f, 5);
    // One page number stands in the log although three turns were asked for: those before the
    // first and after the last page are not reported. Going back adds the last word.
    EXPECT_EQ(game->log, "1 game ");
}

TEST_F(PayTable, ofAJsonLayoutHasItsOwnMenu) {
    writeLayout("pays.json", R"({"paytable": {"aboutLayout": {"width": "960"}, "pages": [{"items": []},
        {"items": [{"text": "one", "font": "Arial"}]}, {"items": [{"text": "two", "font": "Arial"}]}],
        "menu": {"buttons": [{"text": "next"}, {"text": "back"}, {"text": "previous"}]}}})");
    auto* layer = show(R"({"PayTable": {"InterfaceType": "json", "InterfaceFileName": "pays"}})");
    layer->actionPageNext(nullptr);
    step(0.1f, 5);
    // Counted from 0, so one turn leads to page 1.
    EXPECT_EQ(layer->getCurrentPage(), 1);
    EXPECT_FALSE(show(R"({"PayTable": {"InterfaceType": "none"}})"));
}

TEST_F(PayTable, aStripRunsThroughItsWindow) {
    std::string items;
    // Tags 97 and 98 stand at 0 and 900. The others follow from their number: 101 is at 50, 102 at
    // 100 and 112 at 600.
    for (const int tag : {97, 98, 101, 102, 112})
        items += (items.empty() ? "" : ",") +
                 engine::format(R"({"tag": "%d", "x": "%d", "text": "%d", "font": "Arial"})", tag,
                                tag == 98   ? 900
                                : tag == 97 ? 0
                                            : (tag - 100) * 50,
                                tag);
    writeLayout("pays.json", R"({"paytable": {"aboutLayout": {"width": "960", "height": "640"}, "pages": [{"items": []},
        {"items": [)" + items + R"(]}], "menu": {"buttons": []}}})");
    auto* layer = show(R"({"PayTable": {"InterfaceType": "json", "InterfaceFileName": "pays"}})");
    auto* picture = NodeUtils::findRecursively(layer, [](engine::Node* node) { return node->getTag() == 101; });
    ASSERT_TRUE(picture);
    // The picture must still be moving after a short time and after one long step of 30 seconds.
    // The second pass goes on from the first, so the strip has run for 32 seconds by then.
    for (const float seconds : {1, 30}) {
        step(seconds);
        const float before = picture->getPositionX();
        step(1);
        EXPECT_NE(picture->getPositionX(), before) << "after " << seconds;
    }
}
