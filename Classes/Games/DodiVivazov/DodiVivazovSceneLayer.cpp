/*
 * Gives the game its loading screen, a film over reels that stay wild, and its own popup for mega
 * wins. The preload is constant data that the header exports; the two overrides are called by the
 * shared sticky reels scene, which still handles the other win sizes.
 */
#include "Classes/Games/DodiVivazov/DodiVivazovSceneLayer.h"

#include "Classes/Games/DodiVivazov/DodiVivazovMegaWinPopupLayer.h"

using Scene = DodiVivazovSceneLayer;

// Places and sizes are fractions, not pixels, so that the screen fits different devices.
static constexpr PreloadPicture preloadPictures[] = {
    {.name = "bg.png", .place = {0.5f, 0.5f}, .width = 1},
    {.film = {"flame/%02d.png", 10, 30}, .place = {0.5f, 0.6f}, .height = 0.3f, .anchor = {0.5f, 0.13f}},
    {.name = "frontImage.png", .place = {0.5f, 0.6f}, .height = 0.5f, .anchor = {0.5f, 1}},
};
const PicturePreload dodiVivazovPreload{preloadPictures,
                                        {.font = "Lithos Pro.ttf",
                                         .place = {0.505f, 0.35f},
                                         .height = 0.045f,
                                         .fill = {251, 183, 0},
                                         .stroke = {139, 31, 0},
                                         .strokeSize = 0.05f}};

engine::Node* Scene::createStickyWildReelForegroundNode(int reel) {
    const engine::Size size = getReelRect(reel).size;
    auto* spears = createFilm(
        {.framePathFormat = "dodivivazov/spears/%02d.png", .framesCount = 20, .framesPerSecond = 30, .repeats = false},
        size);
    if (!spears)
        return nullptr;
    // Scaled by height alone, to a tenth more than the reel: a film 200 high on a reel of 300 gets
    // 1.1 * 300 / 200 = 1.65.
    spears->setScale(1.1f * size.height / spears->getContentSize().height);
    placeOnReel(spears, reel);
    return spears;
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // Sizes other than Mega keep the popup of the base class.
    if (size != WinSize::Mega)
        return StickyReelsSceneLayer::createWinPopup(size);
    return DodiVivazovMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}
