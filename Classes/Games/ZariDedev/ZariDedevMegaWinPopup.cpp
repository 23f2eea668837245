/*
 * Describes the big-win popup as constant data, gathered at the end in one PictureWinPopup that
 * the scene hands to PictureWinPopupLayer::create. Background, pictures and thrown coins stand in
 * tables of their own, and the popup refers to them. What has to be computed at run time is stored
 * as function pointers: createCoin makes a coin, and the motion functions build an action from the
 * stage they are given. The pieces are therefore declared from the inside out, first the
 * functions, then the parts, then the pictures and the popup.
 */
#include "Classes/Games/ZariDedev/ZariDedevMegaWinPopup.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Play/PictureMotions.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"

using engine::Action;

namespace {

// Takes string literals only, because the pieces are joined at compile time: PICTURE("title")
// becomes "zaridedev_mega_win_title.png". A format such as "coin_%d" passes through unchanged and
// is filled in later.
#define PICTURE(name) "zaridedev_mega_win_" name ".png"

engine::Node* createCoin(const engine::Size&) {
    // The remainder is 0 or 1, so each coin is drawn at random from two pictures.
    return locator()->getResourceProvider()->createSprite(
        engine::formatText(PICTURE("coin_%d"), static_cast<int>(engine::lrand48() % 2)));
}

constexpr ThrownItems::Board sides[] = {{{{0.3f, 0.5f}, {0.2f, 0.2f}}, {{0.1f, 0.1f}, {0.2f, 0.2f}}},
                                        {{{0.5f, 0.5f}, {0.2f, 0.2f}}, {{0.7f, 0.1f}, {0.2f, 0.2f}}}};
// At one coin per interval the last of 23 starts after 22 * 0.15 = 3.3 seconds, still within the
// popup's lifeDuration of 3.5.
constexpr ThrownItems coins{.boards = sides,
                            .create = createCoin,
                            .count = 23,
                            .interval = 0.15f,
                            .seconds = {0.75f},
                            .height = {0.2f},
                            .itemHeight = 0.11f};

/// One after the other.
template <int cat>
Action* bounce(const PictureStage& stage) {
    // The cat's number is a template argument because a table entry holds a plain function and
    // cannot pass it. It sets the wait: 0, 0.25 and 0.5 seconds for cats 0, 1 and 2.
    constexpr float half = 0.5f, height = 0.15f, pause = 0.25f;
    // The rise is a share of the screen's height, so it keeps its proportion on each device: 150
    // on a screen 1000 high.
    return engine::Sequence::create(
        {engine::DelayTime::create(pause * cat),
         PictureMotions::swing(engine::MoveBy::create(half, {0, height * stage.screen.height}))});
}

// Each angle gives a function of its own. The two paws use -30 and 30, so they turn in opposite
// directions.
template <int degrees>
Action* wave(const PictureStage&) {
    constexpr float half = 0.5f;
    return PictureMotions::swing(engine::RotateBy::create(half, degrees));
}

/// From the middle of a cat; parts are as large as the cat is high.
#define PAWS(cat)                                                                                                   \
    {                                                                                                               \
        {.name = PICTURE("cat_" cat), .height = 0.5f},                                                              \
            {.name = PICTURE("cat_" cat "_paw"),                                                                    \
             .place = {-0.03f, -0.025f},                                                                            \
             .height = 0.24f,                                                                                       \
             .anchor = {0.8f, 0.2f},                                                                                \
             .motion = wave<-30>},                                                                                  \
        {                                                                                                           \
            .name = PICTURE("cat_" cat "_paw"), .place = {0.03f, -0.025f}, .height = 0.24f, .anchor = {0.2f, 0.2f}, \
            .motion = wave<30>, .flipX = true                                                                       \
        }                                                                                                           \
    }
// Each row has a body and the same paw picture twice. The second paw is flipped, with the sign of
// its x and its anchor mirrored (0.8 becomes 0.2), so a change to one paw needs its counterpart in
// the other.
constexpr TablePicture cats[][3] = {PAWS("0"), PAWS("1"), PAWS("2")};
#undef PAWS

// The title's anchor lies a fifth of the way up, so that point, not its middle, rests at 0.65.
constexpr TablePicture background[] = {{.name = PICTURE("background"), .place = {0.5f, 0.5f}, .height = 0.43f},
                                       {.name = PICTURE("title"),
                                        .place = {0.5f, 0.65f},
                                        .height = 0.46f,
                                        .anchor = {0.5f, 0.2f},
                                        .motion = PictureMotions::grow}};
// A cat's entry has no picture name, only parts, and carries the bounce for body and paws
// together. The number in bounce<> also fixes the order in which the cats start, here from left to
// right.
constexpr TablePicture pictures[] = {{.place = {0.27f, 0.35f}, .motion = bounce<0>, .parts = cats[0]},
                                     {.place = {0.5f, 0.35f}, .motion = bounce<1>, .parts = cats[1]},
                                     {.place = {0.73f, 0.35f}, .motion = bounce<2>, .parts = cats[2]},
                                     {.name = PICTURE("coins"), .place = {0.15f, 0.2f}, .height = 0.2f},
                                     {.name = PICTURE("coins"), .place = {0.85f, 0.2f}, .height = 0.2f, .flipX = true},
                                     {.name = PICTURE("foreground"), .place = {0.5f, 0.3f}, .height = 0.24f}};

}  // namespace

// Built at compile time, so it is ready before any code in another source can ask for it. The
// tables above are referred to, not written out here, and must keep static storage.
constinit const PictureWinPopup zariDedevMegaWinPopup{.lifeDuration = 3.5f,
                                                      .background = background,
                                                      .pictures = pictures,
                                                      .amount = {.font = "PFCosmonutPro-Bold.ttf",
                                                                 .place = {0.5f, 0.3f},
                                                                 .height = 0.13f,
                                                                 .duration = 3,
                                                                 .fill = {237, 226, 66}},
                                                      .closeButton = {.picture = PICTURE("close_inactive"),
                                                                      .pressed = PICTURE("close_active"),
                                                                      .place = {0.9f, 0.9f},
                                                                      .height = 0.09f},
                                                      .thrown = &coins,
                                                      .size = {},
                                                      .soundWhenShown = "zaridedev_megaWin.wav",
                                                      .shade = 150};
