/*
 * Runs a bonus game in which each picked bottle is poured out and then brings a sum, a life or an
 * explosion. The pages are built first, then the buttons are bound, and play begins once the lives
 * have been chosen. openItem() drives a pick: it starts the pouring, the result and the explosion
 * together, and each of them waits for its own moment, mostly the common untilResult. The failures
 * shown are not stored but worked out from getLives(). A game without a win ends on a consolation
 * page in place of the usual one.
 */
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::FadeOut;
using engine::MoveBy;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = VuvividovOvuvBonusSceneLayer;

namespace tags {
// The tags have to match those in the page layouts. Several are the first of a run to which an
// index is added: the bottles take 800 to 814, which ends below pourFromLeft at 820, the fail
// markers 400 to 402 and the characters 440 to 443.
constexpr int container = 1, startButton = 300, backButton = 704, consolationPrize = 700;
constexpr int fails = 400, characters = 440, firstTitle = 420, laterTitle = 421;
constexpr int bottles = 800, pourFromLeft = 820, pourFromRight = 821, smoke = 840, result = 860;
}  // namespace tags

static constexpr int bottlesCount = 15, mostFails = 3, aboveCounters = 9;
// Result label, explosion, sounds and status all wait this long. The bottle needs 0.5 + 1 + 0.2 =
// 1.7 seconds to fly, pour and fade, so it is gone by then. A longer pour needs a longer wait
// here.
static constexpr float untilResult = 2;

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(4, 12));
    setGameLayer(addPage(1, 5));
    setGameplayOverlayLayer(addPage(2, 6));
    setAnimationLayer(addPage(3, 7));
    setCongratulationsLayer(addPage(5, 13));
    setConsolationPrizeLayer(addPage(6, 13));
    // Makes a fade reach the children too. Otherwise a bottle that fades out would leave the nodes
    // inside it fully visible.
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
    for (Node* page : {getWelcomeLayer(), getGameLayer(), getConsolationPrizeLayer()})
        hidePage(page);
}

// Buttons lie in a container under the page and not on the page itself. The result is null if
// either is absent, which getItems() uses to skip a bottle.
static Node* findButton(const Node* page, int tag) {
    const Node* menu = page->getChildByTag(tags::container);
    return menu ? menu->getChildByTag(tag) : nullptr;
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(findButton(getWelcomeLayer(), tags::startButton), this, &Scene::startGameClicked);
    // The cast makes the object's type agree with the class of the member pointer.
    bindButton(findButton(getConsolationPrizeLayer(), tags::backButton),
               static_cast<SimpleBaseStrikeBonusSceneLayer*>(this),
               &SimpleBaseStrikeBonusSceneLayer::backToGameClicked);
}

void Scene::onPrepareUIComplete() {
    // Effects that still sound from before are cut off, so that the theme starts alone.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->play(String::create("vuvividovovuv_bonus_theme.mp3"));
}

void Scene::startGameClicked(engine::Object*) {
    // If no lives are chosen, nothing follows and the welcome page stays.
    if (chooseLives())
        handleLivesSelectionComplete();
}

void Scene::onGameplayStarted() {
    // Called directly, without the usual wait, so the professor and the markers are right from the
    // first moment.
    updateStatus(0);
    addFilm({.framePathFormat = "Smoke/Smoke_00%02d.png", .framesCount = 20, .width = 250},
            {.position = getPlace(tags::smoke)});
    Base::onGameplayStarted();
}

// ---- How the professor is

void Scene::updateFailsStatus() {
    // With 1 life left, 3 - 1 = 2 and the markers 400 and 401 are shown. With three lives or more
    // the loop does not run.
    for (int fail = 0; fail < mostFails - getLives(); ++fail)
        showPage(getGameplayOverlayLayer()->getChildByTag(tags::fails + fail));
}

void Scene::updateCharacters() {
    // An extra life can bring the count above three: 4 lives would give -1, which matches no state
    // and would hide every character. The lower bound keeps the first one visible.
    const auto fails = std::max(0LL, mostFails - getLives());
    // Runs to mostFails inclusive, since no failure is a state as well: there are four pictures
    // for three lives.
    for (int state = 0; state <= mostFails; ++state)
        if (Node* character = getBackgroundLayer()->getChildByTag(tags::characters + state))
            character->setVisible(state == fails);
}

void Scene::updateStatus(float) {
    updateFailsStatus();
    updateCharacters();
}

// ---- Bottles

std::vector<Node*> Scene::getItems() const {
    std::vector<Node*> found;
    // A bottle absent from the layout is skipped, so an index in the list need not be the bottle's
    // number. pour() therefore takes the number from the tag.
    for (int bottle = 0; bottle < bottlesCount; ++bottle)
        if (Node* item = findButton(getGameLayer(), tags::bottles + bottle))
            found.push_back(item);
    return found;
}

Point Scene::getPlace(int tag) const {
    const Node* place = getGameLayer()->getChildByTag(tag);
    // Without the marker the result is a default Point, so the effect still runs, but in the wrong
    // place.
    return place ? place->getPosition() : Point();
}

void Scene::addFilm(const Film& film, FilmPlace place) {
    // The place is a copy, so the caller's value stays as it was. Layer and order are set here
    // whatever was passed in.
    place.layer = getAnimationLayer();
    place.zOrder = aboveCounters;
    AnimationHelper::show(film, place);
}

float Scene::openItem(Node* bottle, const GameLottery* option, Opening opening) {
    constexpr float untilNextPick = 3.5f, untilOthers = 3, appearing = 0.2f, rising = 0.7f, missedSize = 25;
    // A bottle that was opened before just disappears, without film or sound, and there is nothing
    // to wait for.
    if (opening == Opening::Recovered) {
        hidePage(bottle);
        return 0;
    }
    // A bottle that was not picked stays where it is and gets a small label over it. The answer is
    // the length of that animation, 0.2 + 0.7 = 0.9 seconds.
    if (opening == Opening::Missed) {
        engine::Label* label = addResultLabel(option, missedSize, bottle->getPosition());
        label->runAction(Sequence::create({FadeIn::create(appearing), MoveBy::create(rising, {0, missedSize / 2})}));
        return appearing + rising;
    }
    hidePage(getGameplayOverlayLayer()->getChildByTag(tags::firstTitle));
    showPage(getGameplayOverlayLayer()->getChildByTag(tags::laterTitle));
    // Delayed so that the professor and the markers do not give the outcome away while the bottle
    // is still pouring.
    scheduleOnce(&Scene::updateStatus, untilResult);
    playSoundEffect("vuvividovovuv_bonus_selectPotion.wav");
    pour(bottle);
    showResult(option);
    // What is neither a sum nor an extra life is a failure.
    if (!option->isMultiplier() && !option->isExtraStrikes())
        explode();
    return hasPicksLeft() ? untilNextPick : untilOthers;
}

void Scene::pour(Node* bottle) {
    constexpr float flight = 0.5f, pouring = 1, fading = 0.2f, tilt = 125, untilStream = 0.4f;
    constexpr Point stream{34, -62};
    constexpr float streamWidth = 70;
    const Point left = getPlace(tags::pourFromLeft), right = getPlace(tags::pourFromRight),
                from = bottle->getPosition();
    // The bottle goes to the nearer side, and to the right one at equal distance. The sign of side
    // then mirrors both the tilt and the stream.
    const bool isFromLeft = from.distance(left) < from.distance(right);
    const float side = isFromLeft ? 1 : -1;
    const Point place = isFromLeft ? left : right;
    // Lifts the bottle over its neighbours, which it crosses in flight.
    bottle->setZOrder(1);
    bottle->runAction(
        Sequence::create({Spawn::create({MoveTo::create(flight, place), engine::RotateBy::create(flight, side * tilt)}),
                          DelayTime::create(pouring), FadeOut::create(fading), engine::SetVisible::create(false)}));
    const auto* names = StringUtils::splitString(getBottleNames(), ',');
    // The names are listed in the order of the tags: the bottle 807 takes the eighth. If the list
    // is too short, the bottle still flies, but without stream and sound.
    const auto* name = names->at<String>(static_cast<std::size_t>(bottle->getTag() - tags::bottles));
    if (!name)
        return;
    // The name becomes part of a format string, so it must not contain a percent sign. A name
    // "red" gives red00.png to red34.png.
    const std::string frames = "bottles_animations/" + name->getText() + "%02d.png";
    addFilm({.framePathFormat = frames, .framesCount = 35, .firstFrame = 0, .repeats = false, .width = streamWidth},
            {.position = {place.x + side * stream.x, place.y + stream.y}, .flipsX = !isFromLeft, .delay = untilStream});
    playSoundEffect("vuvividovovuv_bonus_pourPotion.wav", untilStream);
}

// ---- What comes of it

engine::Label* Scene::addResultLabel(const GameLottery* option, float size, Point place) {
    const char* key = option->isExtraStrikes() ? "vuvividovovuv_life" : "professor_fear_bonus_fail_title";
    // The cast drops the fraction, and to_string() of a double would add six decimals: 12.5 is
    // shown as 12.
    const std::string text = option->isMultiplier() ? std::to_string(static_cast<long long>(option->getRewardValue()))
                                                    : locator()->getLocalizer()->getString2Safe(key);
    // The stroke grows with the text: 18 at size 150, 3 at size 25.
    auto* label = engine::Label::createWithFontDefinition(
        text.c_str(), {.fontName = "Daela.ttf",
                       .fontSize = size,
                       .fillColor = {0, 153, 56},
                       .stroke = {.enabled = true, .color = engine::colors::white, .size = 0.12f * size}});
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(place);
    // Starts invisible, so each caller has to fade it in.
    label->setOpacity(0);
    getAnimationLayer()->addChild(label, aboveCounters);
    return label;
}

/// It rises from the kettle. What has won flies to the counter.
void Scene::showResult(const GameLottery* option) {
    constexpr float size = 150, appearing = 0.2f, moving = 0.7f, height = 200;
    auto* label = addResultLabel(option, size, getPlace(tags::result));
    const bool wins = option->isMultiplier() && getWinLabel();
    // The two branches have different pointer types, and the cast to their common base lets the
    // conditional compile.
    auto* leaves = wins ? static_cast<engine::Action*>(Spawn::create(
                              {MoveTo::create(moving, getWinLabel()->getPosition()), FadeOut::create(moving)}))
                        : FadeOut::create(appearing);
    label->runAction(Sequence::create({DelayTime::create(untilResult), FadeIn::create(appearing),
                                       MoveBy::create(moving, {0, height}), leaves, RemoveSelf::create()}));
    if (wins)
        playSoundEffect("vuvividovovuv_bonus_success.wav", untilResult);
}

void Scene::explode() {
    constexpr float shaking = 1, strength = 5, untilSkull = 1.7f, fading = 0.5f, skullWidth = 300, screenWidth = 1920;
    runDelayedAction(Shake::create(shaking, strength, 1), untilResult);
    addFilm({.framePathFormat = "Explosion/Explosion_00%02d.png",
             .framesCount = 15,
             .repeats = false,
             .width = screenWidth},
            {.position = getPlace(tags::result), .delay = untilResult});
    playSoundEffect("vuvividovovuv_bonus_fail.wav", untilResult);
    // Counts on the lost life being taken off already: with 2 lives left, 3 - 1 - 2 = 0 gives the
    // marker 400, the newest that updateFailsStatus() will show.
    const auto fail = static_cast<int>(mostFails - 1 - getLives());
    const Node* marker = getGameplayOverlayLayer()->getChildByTag(tags::fails + fail);
    auto* skull = locator()->getResourceProvider()->createSprite("skull_0006.png");
    // Without a marker or a picture just the skull is left out, since the shaking, film and sound
    // have been started above. The width used next would be of no use without a frame.
    if (!marker || !skull->getDisplayFrame())
        return;
    skull->setScale(skullWidth / skull->getContentSize().width);
    skull->setPosition(marker->getPosition());
    skull->setOpacity(0);
    // Appears from 1.7 to 2.2 seconds, so it is coming up over the marker when that is shown at 2,
    // and is gone at 3.2.
    skull->runAction(Sequence::create({DelayTime::create(untilSkull), FadeIn::create(fading), DelayTime::create(fading),
                                       FadeOut::create(fading), RemoveSelf::create()}));
    getAnimationLayer()->addChild(skull, aboveCounters);
}

// ---- The end

void Scene::showCongratulationsPage() {
    if (getWinValue() != 0)
        return Base::showCongratulationsPage();
    // Set before calculateWinSum() is called for the text below.
    setWinValue(static_cast<double>(getGameplay()->getLines()));
    locateShareCheckbox(getConsolationPrizeLayer());
    showPage(getConsolationPrizeLayer());
    const auto* prize = StringUtils::formatAmount(calculateWinSum(), {.prefix = "$"});
    setText(getConsolationPrizeLayer()->getChildByTag(tags::consolationPrize), prize);
    // Called by hand, because this branch does not go through the base's page.
    onCongratulationScreenShown();
}

void Scene::onCongratulationScreenShown() {
    // Has to come before the summary sound, which it would otherwise cut off as well.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->stop();
    playSoundEffect("vuvividovovuv_bonus_summary.wav");
}
