/*
 * Checks the texts of the popups that open and close a series of respin rounds, and that the first
 * one reports its opening and closing once each. The fixture writes a small layout and a
 * configuration that points both popups to it. A test creates a popup from that configuration, and
 * show() presents it, lets a second pass and reads its label.
 */
#include "Classes/Play/Popups/RespinRoundsPopups.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/GUIStage.h"

using engine::String;

namespace {

struct RespinRoundsPopups : GUIStage {
    struct Game : engine::Object, RespinRoundsWelcomePopupLayerDelegate, RespinRoundsWelcomePopupLayerDataSource {
        void respinRoundsWelcomePopupDidOpen() override { heard += "open "; }
        void respinRoundsWelcomePopupDidClose() override { heard += "closed "; }
        int getRespinRoundsWelcomePopupRoundsCount() override { return 3; }
        std::string heard;
    };

    RespinRoundsPopups() {
        // The layout's label has the tag 1, which is the path that the settings of both popups
        // name.
        writeLayout("respins.ccbi", "Node\n  size 960 640\n  Label 1\n    font Arial\nend\n");
        // The base names a file that does not exist, so the popups get their settings from the
        // JSON below.
        const auto* none = QuellarGameConfiguration::create(String::create("game"),
                                                            engine::Array::create({String::create("no such file")}));
        configuration = QuellarGameConfiguration::create(
            none, engine::Array::create({CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Game": {"Popup": {
                "RespinWelcome": {"InterfaceFileName": "respins.ccbi", "FreeRoundsCountLabelTagPath": "1"},
                "FreeSpinsSummary": {},
                "RespinRoundsSummary": {"InterfaceFileName": "respins.ccbi", "WinDetailsLabelTagPath": "1"}}}})")}));
    }
    /// What the popup's only label says, once it is on the screen.
    std::string show(GameLayoutPopupLayer* popup) {
        manager->presentPopupLayer(popup, false);
        step(0.1f, 10);
        // The search returns a plain node, so the label is cast once more; without a label the
        // answer is an empty string.
        const auto* label = dynamic_cast<engine::Label*>(
            NodeUtils::findRecursively(popup, [](engine::Node* node) { return dynamic_cast<engine::Label*>(node); }));
        return label ? label->getString() : "";
    }

    StrongPointer<QuellarGameConfiguration> configuration;
};

}  // namespace

TEST_F(RespinRoundsPopups, tellHowManyThereAre) {
    const StrongPointer<Game> game = engine::autoreleased(new Game);
    // Held strongly because the popup is used again after it was told to close.
    const StrongPointer<RespinRoundsWelcomePopupLayer> popup =
        RespinRoundsWelcomePopupLayer::create(configuration.getObject(), game.getObject(), game.getObject());
    ASSERT_TRUE(popup);
    EXPECT_EQ(show(popup), "3");
    popup->actionClose(nullptr);
    // A second close must not be reported, or the text would end in "closed closed ".
    popup->actionClose(nullptr);
    step(0.1f, 10);
    EXPECT_EQ(game->heard, "open closed ");
}

TEST_F(RespinRoundsPopups, tellHowTheirWinWasMultiplied) {
    // The win is the sum after multiplication, so the popup divides it back: 3000 / 3 gives the
    // 1,000 in front.
    const FreeRoundsSummary summary{.gameZoneName = String::create("game"),
                                    .game = configuration,
                                    .win = 3000,
                                    .rounds = 5,
                                    .multiplier = 3,
                                    .tabletScale = 1};
    EXPECT_EQ(show(RespinRoundsSummaryPopupLayer::create(summary, nullptr)), "1,000 X 3 = 3,000");
}
