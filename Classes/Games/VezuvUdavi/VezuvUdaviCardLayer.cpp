/*
 * Draws a bingo card on a background sprite and decides when it has won. PlayCard() starts the
 * films, StopCard() replaces them with numbers and keeps the possible win in prize, and
 * SelectCardCell() marks each drawn number and looks for a full row. The win itself is multiplier,
 * which stays 0 until AnimBingo() copies prize into it, so getBingo() also tells that a card can't
 * win twice. All pictures are children of the background, and the cells merely point to them
 * weakly; clear() drops both together and has to come before each new use of the card.
 */
#include "Classes/Games/VezuvUdavi/VezuvUdaviCardLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Base/Values.h"

using engine::DelayTime;
using engine::Point;
using engine::RemoveSelf;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using Layer = VezuvUdaviCardLayer;

namespace {

// Both the rows and columns of a card and the count of marks that fills a row.
constexpr std::size_t side = 5;

/// The middles of the cells on a card of that height.
struct Grid {
    // Height and font size are the reference for the places below; addCell() scales them all to
    // the real background.
    float height, fontSize;
    float x[side], y[side];  // from the left and from below
};
constexpr Grid phone{185, 14, {20, 50, 80, 109, 139}, {31, 62, 90, 119, 145}};
constexpr Grid tablet{400, 30, {46, 109, 172, 235, 298}, {71, 133, 195, 257, 316}};

const Grid& grid() {
    return locator()->getDeviceTypeRulePolicy()->isTablet() ? tablet : phone;
}

ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

// Looked up by exact value, so a multiplier missing here can still be won but has no picture.
constexpr BingoMultiplier multipliers[] = {
    {2, "x2.png", "Multiplier/animX2_%02d.png", 2000},       {5, "x5.png", "Multiplier/animX5_%02d.png", 2001},
    {10, "x10.png", "Multiplier/animX10_%02d.png", 2002},    {25, "x25.png", "Multiplier/animX25_%02d.png", 2003},
    {50, "x50.png", "Multiplier/animX50_%02d.png", 2004},    {100, "x100.png", "Multiplier/animX100_%02d.png", 2005},
    {500, "x500.png", "Multiplier/animX500_%02d.png", 2006}, {1000, "x1K.png", "Multiplier/animX1K_%02d.png", 2007},
};

// The marker lies beneath the number to keep it readable, the star passes above it, and the win
// covers them all.
enum Order { Marker = 1, Number = 10, Star = 15, Win = 20 };

}  // namespace

// The answer points into the constant table: it stays valid and must not be deleted.
const BingoMultiplier* findBingoMultiplier(int value) {
    const auto* found = std::ranges::find(multipliers, value, &BingoMultiplier::value);
    return found == std::end(multipliers) ? nullptr : found;
}

void Layer::clear() {
    // The state is reset even if the background is gone, so that an old win can't outlive its
    // card.
    cells.clear();
    prize = multiplier = 0;
    if (!background)
        return;
    // A film still running would go on replacing the frame set below.
    background->stopAllActions();
    background->removeAllChildren();
    background->setDisplayFrameName(enabled ? "bingoCard.png" : "bingoCardDes.png");
}

void Layer::setCardEnabled(bool nowEnabled) {
    // The new value is stored before clear() runs, since clear() chooses the background's frame by
    // it.
    if (std::exchange(enabled, nowEnabled) != nowEnabled)
        clear();
}

// ---- The numbers

void Layer::PlayCard() {
    constexpr int frames = 12;
    constexpr int framesPerSecond = 16;
    if (!enabled || !background)
        return;
    clear();
    // The turn takes 12 / 16 = 0.75 seconds. Only then does the closure start the film of numbers,
    // as an action of its own that clear() can stop.
    background->runAction(engine::Sequence::create(
        {pictures()->createFilmRound({.framePathFormat = "BingoCardRotate/bingoRotate_%02d.png",
                                      .framesCount = frames,
                                      .framesPerSecond = framesPerSecond,
                                      .firstFrame = 0}),
         engine::CallClosure::create([card = background] {
             card->runAction(pictures()->createFilmAction({.framePathFormat = "BingoCardNumber/bingoNumber_%02d.png",
                                                           .framesCount = frames,
                                                           .framesPerSecond = framesPerSecond,
                                                           .firstFrame = 0}));
         })}));
}

void Layer::StopCard(const BingoCard* card) {
    if (!enabled || !background)
        return;
    clear();
    // Has to follow clear(), which sets the prize to 0.
    prize = card ? card->getMultiplier() : 0;
    const auto rows = card && card->getRows() ? card->getRows()->all<engine::Array>() : std::vector<engine::Array*>();
    // Row 0 is the lowest on the card. Rows beyond the fifth are ignored, and a row that lacks a
    // number gets fewer than five cells and so can never be full.
    for (std::size_t row = 0; row < std::min(rows.size(), side); ++row)
        for (std::size_t column = 0; column < side; ++column)
            if (const auto* number = rows[row]->at<engine::CCNumber>(column))
                addCell(number->getLongLongValue(), row, column);
}

void Layer::addCell(long long number, std::size_t row, std::size_t column) {
    // On the tablet's grid a background 200 high gives 0.5: the font size is 15 and the first cell
    // lies at 23 and 35, cut from 35.5 to whole units.
    const float factor = background->getContentSize().height / grid().height;
    auto* label =
        engine::Label::create(engine::formatText("%lld", number).c_str(), "Arial Bold.ttf", factor * grid().fontSize);
    label->setColor({0, 0, 0});
    label->setPosition(std::trunc(factor * grid().x[column]), std::trunc(factor * grid().y[row]));
    background->addChild(label, Number);
    cells.push_back({number, row, label, nullptr});
}

// ---- What is drawn

Sprite* Layer::addPicture(const char* frame, Point place, int order) const {
    // Without a frame the sprite starts empty, for a film to fill.
    auto* sprite = frame ? pictures()->createSprite(frame) : Sprite::create();
    sprite->setPosition(place);
    background->addChild(sprite, order);
    return sprite;
}

void Layer::mark(MatrixNumbers& cell) const {
    const Point place = cell.text->getPosition();
    // The marker is also the record that this number has been drawn. The star is mere effect: six
    // frames of 0.36 seconds, gone after 2.16.
    cell.marker = addPicture("numSel.png", place, Marker);
    addPicture(nullptr, place, Star)
        ->runAction(engine::Sequence::create({pictures()->createFilmRound({.framePathFormat = "Star/star_%02d.png",
                                                                           .framesCount = 6,
                                                                           .framesPerSecond = 1 / 0.36f,
                                                                           .firstFrame = 0}),
                                              RemoveSelf::create()}));
}

// The pointers lead into cells and hold only until that vector changes.
std::vector<MatrixNumbers*> Layer::findMarked(std::size_t row) {
    std::vector<MatrixNumbers*> marked;
    for (auto& cell : cells)
        if (cell.row == row && cell.marker)
            marked.push_back(&cell);
    return marked;
}

bool Layer::SelectCardCell(long long number) {
    // Taken before anything is marked, so that true is answered just for the draw that brings the
    // win, not for later ones.
    const bool hadBingo = getBingo();
    if (!enabled || !background)
        return false;
    for (auto& drawn : cells) {
        // A number drawn again changes nothing. The loop doesn't stop at a match, so a number that
        // stands on the card twice is marked twice.
        if (drawn.number != number || drawn.marker)
            continue;
        mark(drawn);
        const auto marked = findMarked(drawn.row);
        const bool isFull = marked.size() == side;
        // Four marks turn the row purple, as one number is missing; the fifth turns all five light
        // purple. With three, 3 + 1 < 5 leaves the plain markers.
        if (marked.size() + 1 >= side)
            for (const auto* cell : marked)
                cell->marker->setDisplayFrameName(isFull ? "numSelLightPurple.png" : "numSelPurple.png");
        // A prize of 0 or 1 is no win, even with a full row. After a win, further full rows are
        // coloured but bring nothing.
        if (isFull && prize > 1 && !getBingo())
            AnimBingo();
    }
    return getBingo() && !hadBingo;
}

void Layer::AnimBingo() {
    constexpr float largest = 2.5f, wordTime = 0.85f, arrival = 0.4f;
    const auto size = background->getContentSize();
    const Point middle{size.width / 2, size.height / 2};
    // From here on getBingo() is true.
    multiplier = prize;
    background->setDisplayFrameName("bingoCardLight.png");
    addPicture(nullptr, middle, Win)
        ->runAction(pictures()->createFilmAction({.framePathFormat = "WinBorder/winBorder_%02d.png",
                                                  .framesCount = 75,
                                                  .framesPerSecond = 25,
                                                  .firstFrame = 0}));
    addPicture(nullptr, middle, Win)
        ->runAction(pictures()->createFilmRound(
            {.framePathFormat = "Bingo/bingo_%02d.png", .framesCount = 14, .framesPerSecond = 10, .firstFrame = 0}));
    if (const auto* look = findBingoMultiplier(multiplier)) {
        auto* picture = addPicture(look->picture, middle, Win);
        // Kept before the picture is enlarged, as the action below shrinks it back to this scale.
        const float scale = picture->getScale();
        picture->setPositionY(middle.y - picture->getContentSize().height / 1.5f);
        picture->setScale(largest);
        picture->setVisible(false);
        // The picture stays hidden for 0.85 seconds while the word plays alone, then shrinks from
        // 2.5 to its own scale and is in place at 1.25 seconds.
        picture->runAction(Sequence::create(
            {DelayTime::create(wordTime), SetVisible::create(true), engine::ScaleTo::create(arrival, scale)}));
    }
    locator()->getAudioEngine()->playSoundEffectGroup("vezuvudavi_sfx_bingo.wav");
}
