/*
 * Checks the way from the JSON of a popup template to its elements: telling the kind of an
 * element, reading its members, filling in loyalty tags, listing the pictures to fetch and making
 * scaled copies. Most cases feed short JSON texts to the static parser and read the resulting
 * objects. The tag test also needs a games bundle and an active player in the container. Input of
 * the wrong shape is mixed in on purpose, because the parser has to skip it and keep the rest.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Text/TemplateLocale.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using Parser = DynamicPopupTemplateParser;
using Type = TemplateElementType;

namespace {

struct DynamicPopupTemplateParserTest : testing::Test {
    // Outlives the body of the destructor, so objects released while the container and the
    // director are reset still find a pool.
    engine::AutoreleasePool pool;
    ~DynamicPopupTemplateParserTest() override {
        IocContainer::reset();
        engine::Director::reset();
    }
};

// Copies the strings out, so that lists can be compared by value and order instead of by pointer.
std::vector<std::string> textsOf(const engine::Array* texts) {
    std::vector<std::string> all;
    for (const auto* text : texts->all<engine::String>())
        all.push_back(text->getText());
    return all;
}

}  // namespace

TEST_F(DynamicPopupTemplateParserTest, tellsKindsByTheirMembers) {
    // Most cases hold two candidates and show which one wins: a Text object beats ImagePath,
    // ImagePath beats Selector, and Selector beats Iterator. The value counts as well as the name:
    // Text must be an object, Box must not be false, and View must be a string, since "View": true
    // leaves a generic element.
    struct {
        const char* json;
        Type type;
    } cases[] = {
        {R"({"Text": {}, "ImagePath": "a"})", Type::Text},
        {R"({"Text": "no object", "ImagePath": "a", "Selector": "s"})", Type::Image},
        {R"({"Iterator": "Vertical", "Selector": "s"})", Type::Selector},
        {R"({"Group": "g", "SaleBox": "s"})", Type::SaleBox},
        {R"({"Box": false, "View": "main"})", Type::View},
        {R"({"PunchAmountStamp": true, "PromotionBox": true})", Type::PromotionBox},
        {R"({"View": true})", Type::Generic},
    };
    for (const auto& [json, type] : cases)
        EXPECT_EQ(Parser::getElementType(jsonObjectFrom(json)), type) << json;
}

TEST_F(DynamicPopupTemplateParserTest, tellsKindsOfNodes) {
    auto picture = [] { return engine::Texture::create(engine::Picture::blank(2, 2)); };
    // Two textures of equal size but different identity; a menu item is a checkbox when its normal
    // and selected sprites use different ones, and a plain image when they share one.
    auto *one = picture(), *other = picture();
    auto item = [](engine::Texture* normal, engine::Texture* selected) {
        return engine::SpriteMenuItem::create(engine::Sprite::createWithTexture(normal),
                                              engine::Sprite::createWithTexture(selected));
    };
    auto* view = engine::Node::create();
    // The payload carries the JSON of the node, and both the type and the tag 7 are read back from
    // it.
    view->setPayload(jsonObjectFrom(R"({"View": "main", "Tag": 7})"));
    // The cast selects the overload for nodes; a bare null would fit the one for JSON objects too.
    EXPECT_EQ(Parser::getElementType(static_cast<engine::Node*>(nullptr)), Type::Generic);
    EXPECT_EQ(Parser::getElementType(engine::Label::create("a", "", 12)), Type::Text);
    EXPECT_EQ(Parser::getElementType(item(one, other)), Type::Checkbox);
    EXPECT_EQ(Parser::getElementType(item(one, one)), Type::Image);
    EXPECT_EQ(Parser::createElement(view)->getType(), Type::View);
    EXPECT_EQ(Parser::createElement(view)->getTag(), 7);
    EXPECT_EQ(Parser::createElement(engine::Node::create())->getPosX(), -2);
}

TEST_F(DynamicPopupTemplateParserTest, readsATemplate) {
    // Contains entries of the wrong type at three depths: a number among the locales, a string
    // among the elements and a number among the indexed contents.
    auto* popup = Parser::parse(R"({"Background": "back.png", "Elements": [
        {"PosX": 100, "PosY": 50, "PosOffsetY_ANDROID": 0, "VisibleIf": "a", "NodeSupportDynamicAd": "b",
         "Text": {"Locales": [{"Locale": "en-US", "Value": "Hi"}, 3], "COLOR": "ff0000", "Size": 20}}, "none",
        {"PromotionBox": true, "IndexedContents": [[{"ImagePath": "one.png"}], [], 4, []]}]})");
    ASSERT_TRUE(popup);
    // The template doesn't mention this flag, so true is the default.
    EXPECT_TRUE(popup->getCloseOnHWBack());
    ASSERT_EQ(popup->getElements()->count(), 2u);
    auto* text = popup->getElements()->at<TextElement>(0);
    // PosX comes out one less than written, 99 for 100, while PosY stays at 50.
    EXPECT_EQ(text->getPosX(), 99);
    EXPECT_EQ(text->getPosY(), 50);
    // When both conditions are given, NodeSupportDynamicAd takes the place of VisibleIf.
    EXPECT_EQ(text->getVisibleIf()->getText(), "b");
    EXPECT_EQ(text->getLocales()->count(), 1u);
    EXPECT_EQ(text->getColor()->getText(), "ff0000");
    EXPECT_TRUE(text->getIsTTF());
    EXPECT_EQ(popup->getElements()->at<PromotionBoxElement>(1)->getIndexedContents()->count(), 2u);
    // Text that isn't JSON gives no popup at all, whereas an empty object gives a popup whose
    // element list is null.
    EXPECT_EQ(Parser::parse("<html>"), nullptr);
    EXPECT_EQ(Parser::parse("{}")->getElements(), nullptr);
}

TEST_F(DynamicPopupTemplateParserTest, knowsTheLoyaltyStatus) {
    auto* container = IocContainer::sharedInstance();
    container->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(R"({"LoyaltyStatuses": [
        {"StatusId": 1, "Name": "Silver \"S\"", "RequiredPoints": 0}, {"StatusId": 2, "Name": "Gold", "RequiredPoints": 6000}]})"));
    const char* text =
        "{CurrentLoyaltyStatusPoints} {LoyaltyStatusID} {LoyaltyStatusNameUpper} {NextLoyaltyStatusID} "
        "{HasNextLoyaltyStatus} {NextLoyaltyStatusName} {NextLoyaltyStatusProgress} "
        "{NextLoyaltyStatusProgressPercentage}";
    // Without a player the tags for ids and the status name stay as written, while the others get
    // defaults: no points, no next status, full progress. The empty name of the next status leaves
    // the two spaces in a row.
    EXPECT_EQ(Parser::replaceTags(text)->getText(),
              "0 {LoyaltyStatusID} {LoyaltyStatusNameUpper} {NextLoyaltyStatusID} false  1.00 100");
    const auto pointsOf = [&](const char* player) {
        container->getActivePlayerService()->updateActivePlayer(PlayerParser::parse(player), false);
        return Parser::replaceTags(text)->getText();
    };
    // The points lose their fraction, and 1500 of the 6000 needed for Gold give 0.25 and 25.
    // Quotes in a name come out with a backslash, so the result can still stand inside a JSON
    // string.
    EXPECT_EQ(pointsOf(R"({"UserId": 1, "LoyaltyStatusId": 1, "LoyaltyPoints": 1500.7})"),
              R"(1,500 1 SILVER \"S\" 2 true Gold 0.25 25)");
    // Gold is the last status, so the tag for the next id stays unreplaced and the progress is
    // full even at 9000 points.
    EXPECT_EQ(pointsOf(R"({"UserId": 1, "LoyaltyStatusId": 2, "LoyaltyPoints": 9000})"),
              "9,000 2 GOLD {NextLoyaltyStatusID} false  1.00 100");
}

TEST_F(DynamicPopupTemplateParserTest, namesThePicturesToDownload) {
    auto* popup =
        Parser::parse(R"({"Background": "back.png", "TextureFile": "t.png", "DataFile": "t.plist", "Elements": [
        {"Iterator": "Vertical", "Elements": [{"ImagePath": "frame2.png"}, {"Text": {"MaskImage": "gold.png"}}]},
        {"selectedImagePath": "on.png"}, {"Group": "g", "Elements": [{"ImagePath": "not needed.png"}]},
        {"AnimationNameFormat": "frame%d.png", "StartIndex": 1, "FramesCount": 3}]})");
    EXPECT_EQ(textsOf(popup->collectImages()),
              (std::vector<std::string>{"back.png", "frame2.png", "gold.png", "on.png", "frame1.png", "frame3.png"}));
    // An atlas holds the single pictures, so only its texture and its data file remain to be
    // fetched.
    popup->setAtlasBased(true);
    EXPECT_EQ(textsOf(popup->collectImages()), (std::vector<std::string>{"t.png", "t.plist"}));
}

TEST_F(DynamicPopupTemplateParserTest, scaledCopiesLeaveTheOriginalAlone) {
    const auto parse = [](const char* json) {
        auto* object = jsonObjectFrom(json);
        return Parser::parseElement(Parser::getElementType(object), object);
    };
    auto* text = parse(R"({"PosX": 16, "Scale": 1.5, "Text": {"Size": 20, "Locales": [{"Value": "Hi"}]}})");
    // Scaling starts from the parsed value: 16 is read as 15 and doubled to 30. The text size
    // doubles from 20 to 40, but the element's own scale stays 1.5.
    auto* larger = dynamic_cast<TextElement*>(TemplateElement::createByScaling(text, 2));
    ASSERT_TRUE(larger);
    EXPECT_EQ(larger->getType(), Type::Text);
    EXPECT_EQ(larger->getPosX(), 30);
    EXPECT_EQ(larger->getScale(), 1.5f);
    EXPECT_EQ(larger->getSize(), 40);
    // Changes a string deep inside the copy to prove that the locales were copied too and aren't
    // shared with the original.
    larger->getLocales()->at<TemplateLocale>(0)->getValue()->setText("changed");
    EXPECT_EQ(dynamic_cast<TextElement*>(text)->getLocales()->at<TemplateLocale>(0)->getValue()->getText(), "Hi");
    EXPECT_EQ(text->getPosX(), 15);
    EXPECT_EQ(TemplateElement::createByScaling(nullptr, 2), nullptr);
}
