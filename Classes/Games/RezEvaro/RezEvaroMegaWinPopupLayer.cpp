#include "Classes/Games/RezEvaro/RezEvaroMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"

using engine::MoveBy;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Popup = RezEvaroMegaWinPopupLayer;

namespace {

/// A star goes out and comes back by another pace. The way is a part of the popup's height; the seconds are those of
/// its four legs.
struct Swing {
    Point way;
    float out, back, outAgain, backAgain;

    engine::Action* create(float height, bool toTheRight) const {
        const Point leg = Point{toTheRight ? way.x : -way.x, way.y} * height;
        return engine::Repeat::create(
            engine::Sequence::create({MoveBy::create(out, leg), MoveBy::create(back, leg * -0.5f),
                                      MoveBy::create(outAgain, leg * 0.5f), MoveBy::create(backAgain, -leg)}));
    }
};
constexpr Swing top{{0.1f, 0.033f}, 0.48f, 0.24f, 0.24f, 0.24f};
constexpr Swing middle{{0.05f, 0.0165f}, 0.84f, 0.42f, 0.42f, 0.42f};
constexpr Swing bottom{{0.1f, 0.033f}, 0.48f, 0.3f, 0.24f, 0.6f};

/// Places and heights are parts of the popup's.
struct Picture {
    const char* frame;
    Point place;
    float height;
    int zOrder;
    const Swing* swing = nullptr;

    /// The left ones are the right ones in a mirror.
    bool isLeft() const { return swing && place.x < 0.5f; }
};
constexpr const char* star = "rezevaro_megawin_right_star.png";
constexpr Picture table[] = {
    {star, {0.4f, 0.68f}, 0.1f, 2, &top},
    {star, {0.6f, 0.68f}, 0.1f, 3, &top},
    {star, {0.4f, 0.577f}, 0.1f, 4, &bottom},
    {star, {0.6f, 0.577f}, 0.1f, 5, &bottom},
    {star, {0.4f, 0.63f}, 0.085f, 6, &middle},
    {star, {0.6f, 0.63f}, 0.085f, 7, &middle},
    {"rezevaro_megawin_title.png", {0.49f, 0.425f}, 0.4f, 9},
};

void scaleToHeight(Sprite* sprite, float height) {
    if (sprite->getContentSize().height > 0)
        sprite->setScale(height / sprite->getContentSize().height);
}

}  // namespace

bool Popup::init(double newWin, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
    constexpr float lifeDuration = 2.5f;
    if (!BaseMegaWinPopupLayer::init(newWin, lifeDuration, game, delegate))
        return false;
    win = newWin;
    setContentSize(computeContentSizeByScalingScreenHeight(1.2f, 0.9f));
    return true;
}

void Popup::createGUI() {
    constexpr int background = 1, stars = 8, amount = 10;
    BaseMegaWinPopupLayer::createGUI();
    auto* resources = locator()->getResourceProvider();
    presentationSound = locator()->getAudioEngine()->playSoundEffectGroup("rezevaro_sfx_popup_megawin_showing.wav");
    pictures.emplace_back(
        resources->createFrameAnimationSprite2("rezevaro_megawin_background_%d.png", 0, 2, 0.3f, 0, 0, nullptr));
    addChild(pictures.back(), background);
    for (const auto& picture : table) {
        auto* sprite = resources->createSprite(picture.frame);
        sprite->setFlipX(picture.isLeft());
        pictures.emplace_back(sprite);
        addChild(sprite, picture.zOrder);
    }
    pictures.back()->setAnchorPoint(0.5f, 0);
    amountLabel = SpriteMaskLabel::create("", "Haettenschweiler", 12);
    addChild(amountLabel, amount);
    glowStars.add(this, stars);
}

void Popup::initGUI() {
    const auto* nothing = StringUtils::formatThousandSeparatorForMegaWin(0, ",", nullptr, false, nullptr);
    amountLabel->setString("$" + nothing->getText());
}

void Popup::updateGUI() {
    BaseMegaWinPopupLayer::updateGUI();
    const Size size = getContentSize();
    pictures[0]->setPosition(size.width / 2, size.height / 2);
    scaleToHeight(pictures[0], 0.6f * size.height);
    for (std::size_t i = 0; i < std::size(table); ++i) {
        pictures[i + 1]->setPosition(table[i].place.x * size.width, table[i].place.y * size.height);
        scaleToHeight(pictures[i + 1], table[i].height * size.height);
    }
    const float fontSize = 0.13f * size.height;
    amountLabel->setPosition(0.5f * size.width, 0.45f * size.height);
    amountLabel->setFontSize(fontSize);
    amountLabel->enableShadow({0.05f * fontSize, 0.05f * fontSize}, 1, 0);
    glowStars.twinkle(pictures.back()->getSizeScaled(), getLifeDuration());
}

void Popup::deleteGUI() {
    removeAllChildren();
    pictures.clear();
    glowStars.clear();
    BaseMegaWinPopupLayer::deleteGUI();
}

void Popup::popupPresentationFinished() {
    constexpr float countingSeconds = 2;
    BaseMegaWinPopupLayer::popupPresentationFinished();
    for (std::size_t i = 0; i < std::size(table); ++i)
        if (table[i].swing)
            pictures[i + 1]->runAction(table[i].swing->create(getContentSize().height, !table[i].isLeft()));
    amountLabel->runAction(IncreaseNumberBy::create(win, countingSeconds, 0, this, &Popup::convertToAmountString));
    scheduleOnce(&Popup::setTouchDisabled, countingSeconds);
}

String* Popup::convertToAmountString(double value) {
    const String policy("GameFeatureWin");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}
