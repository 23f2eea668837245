/*
 * Plays what happens to one card after a pick by laying out film pieces and a text label on a page
 * above it. The whole schedule is set up in one call: each piece gets its start and end in seconds
 * from that moment, and pieces follow on because one's end is the next one's start. The real card
 * is merely hidden when the first soldier takes its place. The pointers are not owned, so card and
 * page must be alive when the show methods are called.
 */
#include "Classes/Games/Wonderland/CroquetCard.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Point;
using engine::Sequence;
using engine::String;

namespace {

// Seconds after the pick.
constexpr float stands = 2.525f, falls = 4.525f, lies = 4.675f;
// The other cards start to fall 0.15 seconds after they show their content, and the fall takes
// another 0.15: six frames of 0.025 seconds.
constexpr float othersShow = 3.35f, othersFall = 3.5f, othersLie = 3.65f;

// Suit picks the row and Picture the column of the table below, so the order of the names must
// match it.
enum Suit { Clubs, Hearts };
enum Picture { Soldier, StandingResult, FallenResult };
/// A soldier spins from 0 to 52 and stands then; from 53 to 58 it falls, and lies then.
constexpr const char* pictures[][3] = {
    {"card_club/club_all_000%02d.png", "club_start/club_start_000%02d.png", "club_unselected_card/Club_000%02d.png"},
    {"card_heart/Heart_all_000%02d.png", "heart_start/heart_start_000%02d.png",
     "heart_unselected_card/Heart_000%02d.png"}};

void playSound(const char* file, float delay) {
    locator()->getAudioEngine()->playSoundEffectGroup(file, 1, 1, false, delay);
}

}  // namespace

// A run of frames from one film. Begin and end both count from the pick, not from each other, and
// the last frame holds until the end. Changing the count or the interval means checking the times
// of the next piece too.
struct CroquetCard::Act {
    Picture picture;
    int first;
    int count;
    float begin;
    float end;  // 0: the last picture stays
    int order = 9;
    float interval = 0.025f;
    float width = 480;
    Point offset{};
};

// The motion of the label: at begin it appears and for growth seconds it grows and rises; then it
// stays and is removed. Its end is begin + growth + stay.
struct CroquetCard::Value {
    float size;
    Point offset;
    float begin;
    float growth;
    float stay;
    float rise = 0;
};

// The place is worked out once, by way of world space, since the card and the page have different
// parents. Rounds 0 and 2 get clubs and all others hearts.
CroquetCard::CroquetCard(engine::Node* card, int round, engine::Layer* page)
    : card(card),
      page(page),
      place(page->convertToNodeSpace(card->getParent()->convertToWorldSpace(card->getPosition()))),
      suit(round == 0 || round == 2 ? Clubs : Hearts) {}

// The soldier spins for 53 x 0.025 = 1.325 seconds, from 1.2 to 2.525, where stands begins. Its
// last frame then waits below the result until 4.525, and six frames of falling end at 4.675. The
// label ends with the result: 2.525 + 0.2 + 1.8 = 4.525. A missing option counts as no win and
// gets no label.
void CroquetCard::showPicked(const GameLottery* option) const {
    constexpr int below = 6;
    const bool wins = option && option->isMultiplier();
    hide(hit);
    for (const Act& act : {Act{Soldier, 0, 53, hit, stands}, Act{Soldier, 52, 1, stands, falls, below},
                           Act{StandingResult, 0, 20, stands, falls}, Act{Soldier, 53, 6, falls, lies},
                           Act{Soldier, 58, 1, lies, 0, below}})
        show(act);
    show(option, {wins ? 65.0f : 45.0f, {-10, 30}, stands, 0.2f, 1.8f});
    playSound("wonderlandBonusGame_selectedCardSpin.wav", hit);
    playSound(wins ? "wonderlandBonusGame_selectedCardPrize.wav" : "wonderlandBonusGame_gameOver.wav", stands);
    playSound("wonderlandBonusGame_selectedCardFall.wav", falls);
}

void CroquetCard::showOther(const GameLottery* option) const {
    constexpr int below = 6;
    hide(othersFall);
    for (const Act& act : {Act{FallenResult, 0, 17, othersShow, othersShow + 1.5f, 9, 0.035f, 300, {40, -120}},
                           Act{Soldier, 53, 6, othersFall, othersLie}, Act{Soldier, 58, 1, othersLie, 0, below}})
        show(act);
    show(option, {option->isMultiplier() ? 55.0f : 45.0f, {45, -115}, othersShow, 0.5f, 1, 50});
    playSound("wonderlandBonusGame_nonSelectedCardPrize.wav", othersFall);
}

void CroquetCard::hide(float delay) const {
    card->runDelayedAction(engine::SetVisible::create(false), delay);
}

void CroquetCard::show(const Act& act) const {
    auto* sprite = AnimationHelper::show(
        {.framePathFormat = pictures[suit][act.picture],
         .framesCount = act.count,
         .framesPerSecond = 1 / act.interval,
         .firstFrame = act.first,
         .repeats = false,
         .width = act.width},
        {.layer = page, .position = place + act.offset, .zOrder = act.order, .delay = act.begin, .stays = true});
    // The delay runs from now, as the film's own does, so the end needs no correction for begin.
    // An end of 0 leaves the fallen card on the page.
    if (act.end > 0)
        sprite->runDelayedAction(engine::RemoveSelf::create(), act.end);
}

void CroquetCard::show(const GameLottery* option, const Value& value) const {
    constexpr int above = 10;
    constexpr float startScale = 0.3f;
    if (!option)
        return;
    auto* label = engine::Label::create(SimpleBaseSelectionBonusSceneLayer::describeOption(option).c_str(),
                                        "Alice in Wonderland.ttf", value.size);
    label->setFillColor({255, 244, 180});
    label->enableShadow({3, 3}, 1, 2);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(place + value.offset);
    label->setScale(startScale);
    // The label is added at once but stays unseen until begin, when the fade of no length shows it
    // in one step.
    label->setOpacity(0);
    label->runAction(Sequence::create({engine::DelayTime::create(value.begin), engine::FadeTo::create(0, 255),
                                       engine::Spawn::create({engine::ScaleTo::create(value.growth, 1),
                                                              engine::MoveBy::create(value.growth, {0, value.rise})}),
                                       engine::DelayTime::create(value.stay), engine::RemoveSelf::create()}));
    page->addChild(label, above);
}
