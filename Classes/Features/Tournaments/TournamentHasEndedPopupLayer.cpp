/*
 * Builds a popup that says a tournament is over and counts down on its button. init() lays out the
 * background, the texts and the buttons, in that order. The countdown starts only when the popup
 * has been fully presented, and at zero it closes the popup. Either button closes it sooner, and
 * both ways end in popupClosed(), which tells the delegate.
 */
#include "Classes/Features/Tournaments/TournamentHasEndedPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/Array.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Color3;
using engine::Label;
using engine::Point;
using engine::Size;
using engine::Sprite;

// The callers use the sprite at once, so each name has to be among the loaded resources.
static Sprite* createSprite(const char* name) {
    return locator()->getResourceProvider()->createSprite(name);
}

static Label* addLabel(engine::Node* parent, const std::string& text, float size, Point position, Color3 color) {
    auto* label = Label::create(text.c_str(), "Myriad Pro.ttf", size);
    label->setPosition(position);
    label->setColor(color);
    parent->addChild(label);
    return label;
}

engine::Array* TournamentHasEndedPopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({engine::String::create("tournaments_popup")});
}

// The same picture that addBackground() puts on the screen, so the two names must change together.
Sprite* TournamentHasEndedPopupLayer::getFirstSpriteForMeasurements() const {
    return createSprite("trnt_background.png");
}

// ---- The screen

bool TournamentHasEndedPopupLayer::init(engine::String* tournamentName,
                                        TournamentHasEndedPopupLayerDelegate* newDelegate) {
    if (!ScalePopupLayer::init())
        return false;
    delegate = newDelegate;
    // The background comes first: the buttons take their places from its position and scale, and
    // as it is added before the menu it is drawn beneath them.
    auto* background = addBackground();
    addTexts(background, tournamentName);
    addButtons(background);
    return true;
}

Sprite* TournamentHasEndedPopupLayer::addBackground() {
    auto* background = createSprite("trnt_background.png");
    background->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    background->setScale(getResolutionScaleFactor());
    addChild(background);
    return background;
}

void TournamentHasEndedPopupLayer::addTexts(Sprite* background, const engine::String* tournamentName) {
    constexpr Color3 gold(254, 223, 23);
    const auto* localizer = locator()->getLocalizer();
    // These are coordinates inside the background, whose children share its resolution scale. The
    // fixed numbers follow the scale factor: at 0.5 the cup stands at a height of 270, not 540.
    const float scale = getScaleFactor(), middle = background->getContentSize().width / 2;
    auto* cup = createSprite("trnt_cup.png");
    cup->setPosition(middle, 540 * scale);
    background->addChild(cup);
    addLabel(background, localizer->format("TournamentEndedTitle", tournamentName), 34 * scale, {middle, 390 * scale},
             gold);
    addLabel(background, localizer->format("TournamentEndedMessage"), 56 * scale, {middle, 320 * scale}, gold);
}

void TournamentHasEndedPopupLayer::addButtons(const Sprite* background) {
    const float scale = getScaleFactor();
    const auto [width, height] = background->getContentSize();
    const auto createButton = [&](const char* picture, Point place) {
        auto* button = engine::SpriteMenuItem::create(createSprite(picture), createSprite(picture), nullptr, this,
                                                      &TournamentHasEndedPopupLayer::closeClicked);
        // The buttons belong to the menu, not to the background, so their places are converted to
        // world coordinates and the resolution scale is applied to each by hand.
        button->setPosition(background->convertToWorldSpace(place));
        button->setScale(getResolutionScaleFactor());
        return button;
    };
    auto* playOn = createButton("trnt_greenbutton.png", {width / 2 + 10 * scale, 230 * scale});
    addButtonTexts(playOn);
    auto* close = createButton("trnt_close.png", {width, height});
    // An anchor above the top edge pushes the button down: its right edge meets the corner of the
    // background, and its top lies a tenth of its height lower, 5 for a button 50 high.
    close->setAnchorPoint(1, 1.1f);
    auto* menu = engine::Menu::create({playOn, close});
    // Puts the origin of the menu at that of the popup, so that the converted places need no
    // further offset.
    menu->setPosition(0, 0);
    addChild(menu);
}

void TournamentHasEndedPopupLayer::addButtonTexts(engine::Node* button) {
    const float scale = getScaleFactor();
    const auto [width, height] = button->getContentSize();
    auto* caption = addLabel(button, locator()->getLocalizer()->format("TournamentEndedKeepPlayingButton"), 40 * scale,
                             {width / 2, height / 2}, Color3(34, 208, 82));
    // Hangs the caption from the middle of the button, so it fills the lower half.
    caption->setAnchorPoint(0.5f, 1);
    countdownLabel =
        addLabel(button, std::to_string(countdown), 50 * scale, {width * 0.78f, height * 0.5f}, Color3(34, 206, 82));
    countdownLabel->setAnchorPoint(0.5f, 0.9f);
}

// ---- The end

void TournamentHasEndedPopupLayer::popupPresentationFinished() {
    constexpr double untilFirstTick = 0.9;
    ScalePopupLayer::popupPresentationFinished();
    // The repeat count leaves out the first tick: 5 gives 4 repeats and so 5 ticks, at 0.9 s, 1.9
    // s and so on to 4.9 s, when zero is reached. If the popup is presented again with 2 left,
    // only those 2 ticks are scheduled.
    if (countdown > 0)
        schedule(&TournamentHasEndedPopupLayer::tick, 1, countdown - 1, untilFirstTick);
    else
        closePopup();  // another popup came at the last moment
}

void TournamentHasEndedPopupLayer::tick(float) {
    // Lowered before it is written, so the first tick turns the 5 into a 4.
    countdownLabel->setString(std::to_string(--countdown).c_str());
    if (countdown == 0)
        scheduleOnce(&TournamentHasEndedPopupLayer::closePopup, 0.01);
}

// Serves both buttons. It does not call the delegate itself; that is left to popupClosed(), so a
// click and the end of the countdown are reported alike.
void TournamentHasEndedPopupLayer::closeClicked(engine::Object*) {
    playClick();
    dismissSelf();
}

void TournamentHasEndedPopupLayer::popupClosed() {
    delegate.answer(&TournamentHasEndedPopupLayerDelegate::onTournamentHasEndedPopupClosed);
}
