#include "Classes/Games/VareVidov/VareVidovSceneLayer.h"

#include <iterator>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = VareVidovSceneLayer;

static const Film rush{
    .framePathFormat = "varevidov/going_crazy/%02d.png", .framesCount = 49, .framesPerSecond = 30, .repeats = false};

// ---- Lines

/// In the phone's layout and in the tablet's pictures, which are larger than the screen shows them.
struct LinePlace {
    Point position;  // from the top
    Size size;
};
static constexpr LinePlace phoneLines[] = {{{21, 302}, {920, 15}},  {{24, 164}, {922, 15}},  {{23, 440}, {917, 15}},
                                           {{21, 117}, {922, 379}}, {{21, 128}, {917, 374}}, {{27, 110}, {913, 164}},
                                           {{20, 343}, {921, 165}}, {{32, 203}, {899, 213}}, {{26, 201}, {913, 212}},
                                           {{28, 124}, {908, 371}}, {{26, 121}, {915, 369}}, {{22, 149}, {911, 169}},
                                           {{22, 286}, {911, 169}}, {{27, 126}, {902, 185}}, {{26, 310}, {903, 184}}};
static constexpr LinePlace tabletLines[] = {
    {{91, 773}, {1880, 31}},   {{97, 489}, {1883, 31}},   {{95, 1057}, {1884, 31}},  {{91, 392}, {1884, 771}},
    {{91, 415}, {1885, 759}},  {{103, 379}, {1866, 328}}, {{87, 856}, {1881, 331}},  {{113, 569}, {1837, 428}},
    {{102, 564}, {1865, 427}}, {{104, 407}, {1853, 754}}, {{101, 402}, {1868, 748}}, {{93, 460}, {1863, 338}},
    {{93, 748}, {1863, 343}},  {{103, 402}, {1842, 371}}, {{101, 800}, {1845, 369}}};
static constexpr float tabletScale = 0.78f;

Point Scene::getLinePosition(int line) const {
    const auto place = static_cast<std::size_t>(line - 1);
    const Point fromTop =
        isTablet() ? tabletLines[place].position * tabletScale + Point{277, 184} : phoneLines[place].position;
    return {fromTop.x, getLayoutSize().height - fromTop.y};
}

Sprite* Scene::getLine(const WinningLine* line) {
    const int number = line->getLineIndex();
    if (number < 1 || number > static_cast<int>(std::size(phoneLines)))
        return nullptr;
    const auto place = static_cast<std::size_t>(number - 1);
    auto* sprite = getResourceProvider()->createSprite(engine::formatText("VareVidov_line_%02d.png", number));
    sprite->setAnchorPoint(0, 1);
    sprite->setPosition(getLinePosition(number));
    sprite->setSizeScaled(isTablet() ? tabletLines[place].size * tabletScale : phoneLines[place].size);
    return sprite;
}

Sprite* Scene::getFrame(const WinningLine* line) {
    constexpr float width = 162;
    return createFilm({.framePathFormat = "VareVidov_frame_%02d.png",
                       .firstFrame = line ? line->getLineIndex() : 1,
                       .width = width * getIconScaleFactor()},
                      {});
}

Point Scene::getFramePosition(int reel, int row) {
    const auto column = static_cast<float>(reel), line = static_cast<float>(row);
    return isTablet() ? Point{3 + 271 * column, 3 + 236 * line} : Point{167 * column, 2 + 148 * line};
}

engine::Action* Scene::lineDrawerGetBlink() {
    constexpr unsigned times = 5;
    constexpr float fade = 0.1f, pause = 0.4f;
    return engine::Repeat::create(
        engine::Sequence::create(
            {engine::FadeIn::create(fade), engine::DelayTime::create(pause), engine::FadeOut::create(fade)}),
        times);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return line->getWithWild() ? String::create("varevidov_winWildCard.wav") : nullptr;
}

// ---- Reels that go crazy

void Scene::startGoingCrazyAnimation(int reel) {
    Base::startGoingCrazyAnimation(reel);
    if (!std::exchange(isSomeReelCrazy, true))
        playSound(getSoundGoingCrazy());
    if (auto* effect = getGoingCrazyAnimationLayer()->getChildByTag(reel)) {
        effect->stopAllActions();
        effect->runAction(createFilmAction(rush));
    }
}

void Scene::stopGoingCrazyAnimation() {
    Base::stopGoingCrazyAnimation();
    if (std::exchange(isSomeReelCrazy, false) && getSoundGoingCrazy())
        locator()->getAudioEngine()->stopSoundEffect(getSoundGoingCrazy()->getCString());
}
