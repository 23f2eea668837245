/*
 * Shows the popup of a large win from constant tables: a background, four coins, a caption and an
 * amount that counts up. The base class does the showing; this class gives it the table and the
 * format of the amount.
 */
#include "Classes/Games/VeravuRiDi/VidIdadevErAvMegaWinPopupLayer.h"

#include "Classes/Model/DisplayPolicyUtils.h"

using Popup = VidIdadevErAvMegaWinPopupLayer;

// The coins differ in their x alone, so a change here reaches all four.
static constexpr TablePicture coinAt(float x) {
    return {.film = {"veravu_ri_di_coins_%d.png", 40, 9}, .place = {x, 0.55f}, .width = 0.23f};
}

static constexpr TablePicture background[] = {
    {.name = "veravu_ri_di_coins_megawin_background.png", .place = {0.5f, 0.55f}, .height = 1},
};
static constexpr TablePicture foreground[] = {
    coinAt(0.2f),
    coinAt(0.4f),
    coinAt(0.6f),
    coinAt(0.8f),
    {.name = "veravu_ri_di_coins_megawin_text.png", .place = {0.5f, 0.6f}, .height = 0.25f},
};
// The amount counts for 4 of the popup's 5 seconds, so the final sum stays readable for one more.
static constexpr PictureWinPopup popup{.lifeDuration = 5,
                                       .pictures = background,
                                       .amount = {.font = "Haettenschweiler",
                                                  .place = {0.5f, 0.45f},
                                                  .height = 0.1f,
                                                  .duration = 4,
                                                  .fill = {255, 178, 54},
                                                  .stroke = {59, 44, 0},
                                                  .strokeSize = 0.03f},
                                       .foreground = foreground,
                                       .size = {0.9f, 0.9f},
                                       .sound = "ozMegaWin.wav",
                                       .countingSound = "megawinCounter.mp3",
                                       .motionsWait = true};

// The table is static, so a reference to it stays valid for the popup's whole life.
Popup::VidIdadevErAvMegaWinPopupLayer() : PictureWinPopupLayer(popup) {}

engine::String* Popup::convertToAmountString(double value) {
    const engine::String policy("GameFeatureWin");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}
