/*
 * Builds the summary page on the frame of the base class: title, texts, the amount won, a button
 * to collect and a checkbox for sharing. It relies on goOnWith having handed over the win value
 * before the scene is presented.
 */
#include "Classes/Games/VeravuRiDi/StrikeBonusCongratulationsSceneLayer.h"

#include "Engine/Text/Label.h"

using Scene = StrikeBonusCongratulationsSceneLayer;

void Scene::createPage() {
    static constexpr Button collect[] = {
        {"strike_bonus_congratulations_back.png", "strike_bonus_congratulations_back_selected.png", 484, 44}};
    static constexpr Button share[] = {
        {"strike_bonus_congratulations_share_no_v.png", "strike_bonus_congratulations_share_with_v.png", 324, 124}};
    constexpr Text texts[] = {
        {.key = "Bonus_SummaryTitle", .x = 482, .y = 332, .size = 57, .color = gold},
        {.key = "Bonus_SummaryDesc", .x = 484, .y = 283, .size = 27, .font = "Myriad Pro"},
        {.key = "Bonus_SummaryDesc2", .x = 484, .y = 242, .size = 27, .font = "Myriad Pro"},
        {.key = "Bonus_Summary_Collect", .x = 484, .y = 44, .size = 35, .font = "Myriad Pro"},
        {.key = "BonusSummary_ShareAndGift_Spaces", .x = 489, .y = 121, .size = 18, .font = "Myriad Web Pro"},
    };
    // The captions are added before the buttons yet lie above them, as addText uses a higher order
    // than the menu.
    for (const auto& text : texts)
        addText(text);
    // The amount isn't a localized text, so the label starts empty and is filled at once.
    addText({.key = nullptr, .x = 484, .y = 197, .size = 66, .color = gold})
        ->setString(constructWinResultValue()->getText());
    addButtons(collect, this, &Scene::backClicked);
    auto* box = addButtons(share, this, &Scene::backClicked).front();
    onShareCheckboxLocated(box, shareCheckboxIsPreChecked());
    box->setScale(box->getScale() / 4);  // its pictures are that large, and its touch area stays so
    playSoundEffect("ozBonusSummary.wav");
}
