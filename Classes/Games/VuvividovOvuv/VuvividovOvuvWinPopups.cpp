/*
 * Describes two win popups as constant tables of pictures, an amount that counts up, and coins
 * thrown to both sides. The popups refer to the tables above them, which have static storage and
 * so stay valid for the whole run. Code runs just for the bats' motion and the making of coins,
 * both given to the tables as plain functions. Places, heights and reaches are mostly shares of a
 * whole, while times are in seconds, and several of these times have to fit each other and the
 * popup's life.
 */
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvWinPopups.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Play/PictureMotions.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"

using engine::Action;

// ---- Bats fly up from around the middle

struct Flight {
    // Seconds before the first flight.
    float wait;
    // Seconds between one flight and the next.
    float pause;
    engine::Point way;  // in bats
};

// The flight is a template argument, so that each instance is a plain function of the stage, as
// the tables take it. A reference as template argument needs an object with static storage,
// therefore the flights are constants of the namespace and cannot be locals.
template <const Flight& flight>
static Action* fly(const PictureStage& stage) {
    constexpr float seconds = 1, reach = 0.15f;
    constexpr int steps = 50;
    const engine::Node* bat = stage.picture;
    // A call draws a random offset, scaled by 0.15 of the screen height, so copies of one picture
    // do not fly on top of each other. On a screen 640 high that scale is 96.
    const auto place = bat->getPosition() + MathUtils::getRandomCirclePoint(reach * stage.screen.height, steps);
    // The vertical scale serves for both axes, so the horizontal one has no influence on the way.
    // A bat that is 100 by 60 on the screen moves 450 to the right and 120 up with megaFlight.
    const auto size = bat->getContentSize() * bat->getScaleY();
    return PictureMotions::flyAgainAndAgain(
        stage, {.wait = flight.wait,
                .start = place,
                .way = engine::MoveBy::create(seconds, {flight.way.x * size.width, flight.way.y * size.height}),
                .pause = flight.pause});
}

// Both directions differ just in the sign of x. The wait equals thrownAfter of the mega popup, so
// change the two together to keep bats and coins in step.
static constexpr Flight megaFlight{2.475f, 0.575f, {4.5f, 2}}, megaFlightLeft{2.475f, 0.575f, {-4.5f, 2}};
static constexpr Flight bigFlight{4.5f, 0.5f, {5.5f, 2.5f}}, bigFlightLeft{4.5f, 0.5f, {-5.5f, 2.5f}};

// ---- Coins to both sides

static constexpr Film megaCoin{"vuvividovovuv_megawin_coin_%d.png", 3, 10};
// Three pictures at 10 a second, so one pass takes 0.3 seconds.
static constexpr Film bigCoin{"vuvividovovuv_bigwin_coin_%d.png", 3, 10};

// The size is ignored, as itemHeight in the tables below sets how large a coin is. The resource
// provider is asked at each call and not while the constants are set up.
template <const Film& film>
static engine::Node* createCoin(const engine::Size&) {
    return locator()->getResourceProvider()->createFilm(film);
}

static constexpr ThrownItems::Board megaBoards[] = {{{{0.475f, 0.55f}, {0.05f, 0.2f}}, {{0.1f, 0}, {0.3f, 0.2f}}},
                                                    {{{0.475f, 0.55f}, {0.05f, 0.2f}}, {{0.7f, 0}, {0.3f, 0.2f}}}};
// Here the first areas lie apart, from 0.35 to 0.45 and from 0.55 to 0.65, while the second ones
// are those of megaBoards.
static constexpr ThrownItems::Board bigBoards[] = {{{{0.35f, 0.4f}, {0.1f, 0.2f}}, {{0.1f, 0}, {0.3f, 0.2f}}},
                                                   {{{0.55f, 0.4f}, {0.1f, 0.2f}}, {{0.7f, 0}, {0.3f, 0.2f}}}};
// Ten times 0.01 second makes 0.1 second, so the coins come nearly as one burst.
static constexpr ThrownItems megaCoins{.boards = megaBoards,
                                       .create = createCoin<megaCoin>,
                                       .count = 10,
                                       .interval = 0.01f,
                                       .height = {0.1f},
                                       .itemHeight = 0.09f};
static constexpr ThrownItems bigCoins{.boards = bigBoards,
                                      .create = createCoin<bigCoin>,
                                      .count = 10,
                                      .interval = 0.01f,
                                      .height = {0.25f},
                                      .itemHeight = 0.09f};

// ---- The popups

static constexpr TablePicture megaBackground[] = {
    {.film = {"vuvividovovuv_megawin_bat_%d.png", 2, 4},
     .place = {0.5f, 0.5f},
     .height = 0.15f,
     .motion = fly<megaFlight>,
     .copies = 4},
    {.film = {"vuvividovovuv_megawin_bat_%d.png", 2, 4},
     .place = {0.5f, 0.5f},
     .height = 0.15f,
     .motion = fly<megaFlightLeft>,
     .copies = 4,
     .flipX = true},
};
// 86 pictures at 18 a second last about 4.8 seconds, just less than the 5 of the popup. More
// pictures or a slower film need a longer lifeDuration.
static constexpr TablePicture megaPictures[] = {
    {.film = {"vuvividovovuv_megawin_professor_%04d.png", 86, 18}, .place = {0.5f, 0.48f}, .height = 0.5f}};
static constexpr TablePicture megaBanner[] = {
    {.name = "vuvividovovuv_megawin_foreground.png", .place = {0.5f, 0.2f}, .height = 0.24f}};

static constexpr TablePicture bigBackground[] = {
    {.name = "vuvividovovuv_bigwin_background.png", .place = {0.5f, 0.5f}, .height = 0.95f}};
// The bats stand in the list of the nurse here, and not in the background as in the mega popup.
static constexpr TablePicture bigPictures[] = {
    {.film = {"vuvividovovuv_bigwin_nurse_%04d.png", 39, 18}, .place = {0.5f, 0.48f}, .height = 0.5f},
    {.film = {"vuvividovovuv_bigwin_bat_%d.png", 2, 4},
     .place = {0.5f, 0.35f},
     .height = 0.15f,
     .motion = fly<bigFlight>,
     .copies = 4},
    {.film = {"vuvividovovuv_bigwin_bat_%d.png", 2, 4},
     .place = {0.5f, 0.35f},
     .height = 0.15f,
     .motion = fly<bigFlightLeft>,
     .copies = 4,
     .flipX = true},
};
static constexpr TablePicture bigBanner[] = {
    {.name = "vuvividovovuv_bigwin_foreground.png", .place = {0.5f, 0.2f}, .height = 0.24f}};

// Both callers pass half a second less than lifeDuration, 4.5 of 5 and 5.5 of 6, so the final
// amount can be read before the popup ends.
static constexpr PictureWinPopup::Amount amountFor(float seconds) {
    return {.font = "Daela.ttf",
            .place = {0.5f, 0.82f},
            .height = 0.17f,
            .duration = seconds,
            .stroke = {0, 96, 150},
            .strokeSize = 0.05f,
            .shadow = 0.04f};
}

// The extern declaration in the included header gives this constant external linkage; without it a
// const of the namespace would be local to this file.
const PictureWinPopup vuvividovOvuvMegaWinPopup = {
    .lifeDuration = 5,
    .background = megaBackground,
    .pictures = megaPictures,
    .amount = amountFor(4.5f),
    .foreground = megaBanner,
    .closeButton = {"vuvividovovuv_megawin_close_inactive.png",
                    "VuvividovOvuv_megawin_close_active.png",
                    {0.9f, 0.88f},
                    0.09f},
    .thrown = &megaCoins,
    .thrownAfter = 2.475f,
    .size = {},
    .soundWhenShown = "vuvividovovuv_megaWin.wav",
    .shade = 150,
};

// The coins come at 2.13 seconds, well before the bats with their wait of 4.5.
const PictureWinPopup vuvividovOvuvBigWinPopup = {
    .lifeDuration = 6,
    .background = bigBackground,
    .pictures = bigPictures,
    .amount = amountFor(5.5f),
    .foreground = bigBanner,
    .closeButton = {"vuvividovovuv_bigwin_close_inactive.png",
                    "VuvividovOvuv_bigwin_close_active.png",
                    {0.9f, 0.88f},
                    0.09f},
    .thrown = &bigCoins,
    .thrownAfter = 2.13f,
    .size = {},
    .soundWhenShown = "vuvividovovuv_megaWin.wav",
    .shade = 150,
};
