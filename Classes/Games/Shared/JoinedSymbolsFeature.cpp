/*
 * Turns the winning symbols of a scatter round into large pictures over the machine. The winning
 * lines become a board, JoinedSymbols finds and chooses the rectangles, and each one gets a film
 * with a background and sounds. Everything is started at once: the turns follow each other only
 * through the delays that are handed down to the actions and sounds. The pictures remove
 * themselves at the end, and the caller gets the total time. The settings are read anew for each
 * use, with fallbacks for those that are missing.
 */
#include "Classes/Games/Shared/JoinedSymbolsFeature.h"

#include <algorithm>

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Point;
using engine::String;
using JoinedSymbols::Board;
using JoinedSymbols::Rect;
using Feature = JoinedSymbolsFeature;

// ---- The settings

QuellarGameConfiguration* Feature::getSettings() const {
    return scene->getConfiguration()->getSubConfiguration("Game", "StackedIconsFeature");
}

static float getAppearingDuration(const QuellarGameConfiguration* settings) {
    return std::max(0.0f, settings->getFloat(1, "JoinedIconAppearingDuration"));
}

static int getFrameCount(const QuellarGameConfiguration* settings) {
    return static_cast<int>(settings->getFloat(48, "JoinedIconsFrameCount"));
}

static int getFrameRate(const QuellarGameConfiguration* settings) {
    return static_cast<int>(settings->getFloat(24, "JoinedIconsFrameRate"));
}

// The fallbacks of 48 frames at 24 a second make 2 seconds. Without a positive rate it is 0, which
// also guards the division, and the picture stands still.
static float getFilmDuration(const QuellarGameConfiguration* settings) {
    const int rate = getFrameRate(settings);
    return rate > 0 ? std::max(0.0f, static_cast<float>(getFrameCount(settings)) / static_cast<float>(rate)) : 0;
}

// The film with the growing before and the shrinking after it: 2 + 2 * 1 = 4 seconds with the
// fallbacks.
float Feature::getPictureDuration() const {
    return getFilmDuration(getSettings()) + 2 * getAppearingDuration(getSettings());
}

std::vector<JoinedSymbols::Size> Feature::getAllowedSizes() const {
    const String usual("2x2");
    const auto* text = getSettings()->getString(nullptr, "JoinedIconsAllowedSquares");
    std::vector<JoinedSymbols::Size> sizes;
    // Sizes are separated by "&", as in "2x2&3x3". Their order carries over to find() and decides
    // between equally wide rectangles that end with the same cell.
    for (const auto* part : StringUtils::splitString(text ? text : &usual, '&')->all<String>()) {
        const engine::Size size = StringUtils::stringToSize(part);
        // Sizes below one cell are dropped, as they would cover nothing.
        if (size.width >= 1 && size.height >= 1)
            sizes.push_back({static_cast<int>(size.width), static_cast<int>(size.height)});
    }
    return sizes;
}

// ---- What joins

Board Feature::getWinningBoard() const {
    const String wildCard("WildCard");
    // The symbols are filled from the reels and rows set here, all with none. Cells that no line
    // highlights stay so and can't join.
    Board board{.reels = scene->getReelsCount(),
                .rows = scene->getVisibleRowsCount(),
                .wild = scene->getIconTag(scene->getIconNameByPayRule(&wildCard))};
    // Without lines the board stays empty and nothing joins. The scene's rows count from the
    // bottom and the board's from the top, hence the turned row below: of 4 rows, 0 becomes 3.
    const auto* lines = scene->getWinningLines();
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (const auto* cells = scene->getCoordinatesOfIconsToHighlight(line))
            for (const auto& [reel, row] : *cells)
                if (const auto* symbol = scene->getLotteryFromTheLastLotteriesReceived(reel, row))
                    board.at(reel, board.rows - 1 - row) = scene->getIconTag(symbol->getName());
    return board;
}

float Feature::show(Node* layer, const Board& board) {
    // Holds for a board that is handed in, too.
    if (!scene->getGameplayEngine()->isScatterRound())
        return 0;
    // The board knows numbers only, so the symbol goes back through its name to the pay rule that
    // tells whether it is high.
    const auto isHigh = [this](int symbol) {
        return scene->isHighIcon(scene->getPayRuleByIconName(scene->getIconNameByTag(symbol)));
    };
    float delay = 0;
    for (const auto& rects : JoinedSymbols::choose(board, JoinedSymbols::find(board, getAllowedSizes()), isHigh)) {
        for (const Rect& rect : rects)
            showPicture(layer, {board.reels, board.rows}, rect, delay);
        playSound(rects, delay);
        // The next turn starts when this one has shrunk away. Three turns with the fallbacks take
        // 12 seconds.
        delay += getPictureDuration();
    }
    return delay;
}

/// By the longest side.
void Feature::playSound(const std::vector<Rect>& rects, float delay) const {
    const auto* settings = getSettings();
    // Needs at least one rectangle, which choose() grants for each of its turns. A longest side of
    // 2 sounds small, 3 or 4 medium, and 5 or more large; without a medium sound, 3 and 4 take the
    // large one.
    const int side = std::ranges::max_element(rects, {}, &Rect::getLongSide)->getLongSide();
    const char* medium = side < 5 ? settings->getCString(nullptr, "Sound_JoinedIconsMedium") : nullptr;
    ConfigurableSlotMachineBasedSceneLayer::playSound(
        side < 3 ? settings->getCString("w2.wav", "Sound_JoinedIconsSmall")
        : medium ? medium
                 : settings->getCString("w4.wav", "Sound_JoinedIconsLarge"),
        delay);
}

// ---- One picture

/// Grows, stays and shrinks again. Nothing of it is seen before.
static engine::Action* appearFor(float seconds, const Node* node, float delay, float appearing) {
    // Reads the node's scale now, as the one to grow to, so the node must have its final size and
    // must not be shrunk yet.
    return engine::Sequence::create(
        {engine::DelayTime::create(delay),
         engine::Spawn::create({engine::FadeIn::create(appearing),
                                engine::ScaleTo::create(appearing, {node->getScaleX(), node->getScaleY()})}),
         engine::DelayTime::create(seconds),
         engine::Spawn::create({engine::FadeOut::create(appearing), engine::ScaleTo::create(appearing, 0)}),
         engine::RemoveSelf::create()});
}

engine::Sprite* Feature::createFilm(const Rect& rect, float delay) const {
    const auto* settings = getSettings();
    auto* name = scene->getIconNameByTag(rect.symbol);
    // A copy of its own, because replaceMarkers() changes the text in place.
    const StrongPointer<String> format =
        String::create(settings->getCString("video.png", "JoinedIconsFramePathFormat"));
    auto* markers = engine::Dictionary::create();
    markers->setObject(name ? name : String::create(), "iconName");
    auto* payRule = scene->getPayRuleByIconName(name);
    markers->setObject(payRule ? payRule : String::create(), "payRule");
    StringUtils::replaceMarkers(format, markers);

    // With the markers filled in, the number of the frame is what is left to format. Frame 1 is
    // seen while the picture grows, and stays if there is no film.
    auto* film = scene->getResourceProvider()->createSprite(engine::formatText(format->getText(), 1));
    // The film waits until the picture has its full size.
    if (getFilmDuration(settings) > 0)
        film->runAction(engine::Sequence::create(
            {engine::DelayTime::create(delay + getAppearingDuration(settings)),
             scene->getResourceProvider()->createFilmRound(
                 {format, getFrameCount(settings), static_cast<float>(getFrameRate(settings))})}));
    return film;
}

/// A dark field that cuts the picture behind the film.
Node* Feature::createBackground(engine::Size size, float delay) const {
    const auto* settings = getSettings();
    auto* field = engine::ColorLayer::create({0, 0, 0, 255}, size);
    field->enableRenderingToTexture(true);
    auto* picture =
        scene->getResourceProvider()->createSprite(settings->getCString("ji_bg.png", "JoinedIconsBackgroundPath"));
    const engine::Size shape = settings->getSize({5, 3}, "JoinedIconsBackgroundSize");
    // If the configured shape is unusable, the field's own is taken and the picture fits exactly.
    const float ratio = shape.width > 0 && shape.height > 0 ? shape.width / shape.height : size.width / size.height;
    // Large enough to cover the field without being distorted. For a field of 200 x 200 and the
    // shape 5 x 3 it is about 333 x 200, and the sides stick out.
    picture->setSizeScaled({std::max(size.width, size.height * ratio), std::max(size.height, size.width / ratio)});
    picture->setPosition(size.width / 2, size.height / 2);
    field->addChild(picture);
    const float appearing = getAppearingDuration(settings);
    // Fades when the film is over, even if the field around it stays longer.
    picture->runAction(
        engine::Sequence::create({engine::DelayTime::create(delay + appearing + getFilmDuration(settings)),
                                  engine::FadeOut::create(appearing)}));
    return field;
}

void Feature::showPicture(Node* layer, JoinedSymbols::Size board, const Rect& rect, float delay) {
    const engine::Size cell{layer->getContentSize().width / static_cast<float>(board.width),
                            layer->getContentSize().height / static_cast<float>(board.height)};
    // The middle of a block of cells in the layer. Rows count down from the top while y grows
    // upwards, so the height is subtracted from.
    const auto middle = [&](int reel, int row, int width, int height) {
        return Point{
            (static_cast<float>(reel) + static_cast<float>(width) / 2) * cell.width,
            layer->getContentSize().height - (static_cast<float>(row) + static_cast<float>(height) / 2) * cell.height};
    };
    // The film is a square amid the rectangle. Where it can't be, it is nearer to the machine's middle, or higher.
    const int side = std::min(rect.width, rect.height);
    // A 4x2 has one reel to spare on each side, so the film starts one reel further in.
    int reel = rect.reel + (rect.width - side) / 2;
    // An odd rest can't be split evenly. On 5 reels, a 3x2 from reel 0 moves its film to reel 1,
    // as 5 - 3 > 0; from reel 2 it stays at 2, as 2 > 4 fails.
    if ((rect.width - side) % 2 == 1 && board.width - rect.width > 2 * reel)
        ++reel;
    auto* film = createFilm(rect, delay);
    film->setSizeScaled(cell * static_cast<float>(side));
    film->setPosition(middle(reel, rect.row + (rect.height - side) / 2, side, side));
    auto* background = createBackground(
        {cell.width * static_cast<float>(rect.width), cell.height * static_cast<float>(rect.height)}, delay);
    // Makes the position mean the field's middle, as middle() gives it, and lets the field grow
    // from there.
    background->setIgnoreAnchorPointForPosition(false);
    background->setAnchorPoint(0.5f, 0.5f);
    background->setPosition(middle(rect.reel, rect.row, rect.width, rect.height));

    const auto* settings = getSettings();
    // The additional delay holds the film and the field after the last frame. getPictureDuration()
    // doesn't contain it.
    const float seconds =
        getFilmDuration(settings) + std::max(0.0f, settings->getFloat(0, "JoinedIconsDisappearingDelay"));
    // The symbol's own sound, once the picture has grown. It comes on top of the one that show()
    // plays for the whole turn.
    const auto* sound = settings->getString(nullptr, "JoinedIconsSoundPathFormat");
    if (const auto* payRule = scene->getPayRuleByIconName(scene->getIconNameByTag(rect.symbol)); sound && payRule)
        ConfigurableSlotMachineBasedSceneLayer::playSound(
            engine::formatText(sound->getText(), payRule->getText()).c_str(), delay + getAppearingDuration(settings));
    // The background goes first, so that the film lies over it.
    for (Node* node : {background, static_cast<Node*>(film)}) {
        // Must come before the scale is set to 0, since appearFor() takes the present scale as its
        // goal.
        node->runAction(appearFor(seconds, node, delay, getAppearingDuration(settings)));
        node->setScale(0);
        layer->addChild(node);
    }
}
