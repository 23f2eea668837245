/*
 * Popups that build a layout named in the game's configuration, play its timelines and sounds, and
 * then dismiss themselves. The shared init stores the configuration and creates the layout; the
 * two subclasses save their own arguments first and then call it, and both wait for
 * popupPresentationFinished before they animate. The jackpot popup then runs by itself, while the
 * box popup waits for a tap on one of its buttons. Nodes are looked up by numbered keys, and a
 * popup whose key layer or buttons are missing is dismissed instead of animated.
 */
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurPopupLayers.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;

// ---- What they share

ZuzizOzedurPopupLayer::ZuzizOzedurPopupLayer() = default;
ZuzizOzedurPopupLayer::~ZuzizOzedurPopupLayer() = default;

// The configuration must be set before the layout is created, because getAtlasDescriptorTags reads
// it. A section without an interface file makes this fail before the base init is tried.
bool ZuzizOzedurPopupLayer::init(QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
    constexpr float untilDismissed = 0;
    const auto* settings = game->getSubConfiguration("Game", "Popup", getSection());
    auto* file = settings->getString(nullptr, "InterfaceFileName");
    setConfiguration(game);
    if (!file || !BaseGameEventPopupLayer::init(untilDismissed, delegate))
        return false;
    setContentSize(engine::Director::sharedDirector()->getWinSize());
    ccbLayer = CCBLayer::create(file, getAtlasDescriptorTags(), false);
    const bool isTablet = locator()->getDeviceTypeRulePolicy()->isTablet();
    ccbLayer->setScale(settings->getFloat(1, isTablet ? "ScaleForTablet" : "ScaleForPhone"));
    addChild(ccbLayer);
    return true;
}

Node* ZuzizOzedurPopupLayer::getContentLayer() const {
    return ccbLayer->getCCBContentNode();
}

engine::Array* ZuzizOzedurPopupLayer::getAtlasDescriptorTags() const {
    return getConfiguration()->getJoinedArray(engine::Array::create(), "Game", "Popup", getSection(),
                                              "AtlasDescriptorTags");
}

template <class T>
std::vector<T*> ZuzizOzedurPopupLayer::findNodes(const char* format, int count) const {
    // Numbers start at 1 but places in the result at 0, so "Key3Layer" is found[2]. The search
    // ends at the first gap rather than skipping it: without "Box2Layer" only the first box is
    // returned, and a place never drifts from its number.
    std::vector<T*> found;
    for (int number = 1; number <= count; ++number) {
        const std::string key = engine::formatText(format, number);
        auto* node = NodeUtils::getLayoutNode<T>(
            key.c_str(),
            getConfiguration()->getTagPath(nullptr, "Game", "Popup", getSection(), "TagPaths", key.c_str()),
            getContentLayer(), "ContentLayer");
        if (!node)
            break;
        found.push_back(node);
    }
    return found;
}

// A null name means silence, which is what the sound settings give when they are not configured.
void ZuzizOzedurPopupLayer::playSound(const String* name, float delay) const {
    if (name)
        locator()->getAudioEngine()->playSoundEffectGroup(name->getCString(), 1, 1, false, delay,
                                                          "SOUND_GROUP_DEFAULT");
}

// ---- The key

bool ZuzizOzedurJackpotPopupLayer::init(int key, bool wins, double value, QuellarGameConfiguration* game,
                                        GameEventPopupLayerDelegate* delegate) {
    setKeyType(key);
    setWin(wins);
    setWinValue(value);
    return init(game, delegate);
}

String* ZuzizOzedurJackpotPopupLayer::formatAccumulatedCashbackValue(double value) {
    const String policy("GameShortCounterFeature");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

void ZuzizOzedurJackpotPopupLayer::popupPresentationFinished() {
    ZuzizOzedurPopupLayer::popupPresentationFinished();
    // The delays inside startAnimation count from its own start, half a second from here by
    // default, while the 0.2 seconds of the sound below count from here.
    scheduleOnce(&ZuzizOzedurJackpotPopupLayer::startAnimation, getStartCashbackAppearing());
    playSound(getSoundJackpotKeyShowPopup(), 0.2f);
}

void ZuzizOzedurJackpotPopupLayer::startAnimation(float) {
    constexpr int keys = 5;
    constexpr float untilCount = 2, countDuration = 2.5f;
    const auto layers = findNodes<Node>("Key%dLayer", keys);
    // A negative key turns into a huge unsigned number, so the single comparison below rejects it
    // as well as one that is too large.
    const auto place = static_cast<std::size_t>(getKeyType());
    // The only other dismissal is at the end of this method, so returning without one would leave
    // the popup open.
    if (place >= layers.size())
        return popupDismissed();
    layers[place]->setVisible(true);
    if (isWin()) {
        playSound(getSoundJackpotCorrectKeySequence(), 0.7f);
        playSound(getSoundJackpotWon(), 2.1f);
        // The count starts after 2 seconds and takes 2.5, so the full sum stands at 4.5 seconds. A
        // layout without the label just shows no count.
        if (auto* label =
                engine::cast<engine::Label>(NodeUtils::getChildByTagPath(layers[place], getWinLabelTagPath())))
            label->runDelayedAction(
                IncreaseNumberBy::create(getWinValue(), countDuration, 0, this,
                                         &ZuzizOzedurJackpotPopupLayer::formatAccumulatedCashbackValue),
                untilCount);
    } else {
        playSound(getSoundJackpotWrongKey(), 0.7f);
    }
    // What runTimeline returns becomes the time until dismissal. On a win it has to cover the 4.5
    // seconds of the count, or the popup goes before the sum is complete.
    dismissPopupAfter(
        CCBUtils::runTimeline(layers[place], isWin() ? getCashbackTimeline() : getDummyTimeline(), false));
}

// ---- The boxes

bool ZuzizOzedurFeatureSelectionPopupLayer::init(ZuzizOzedurFeatureSelectionType type, QuellarGameConfiguration* game,
                                                 GameEventPopupLayerDelegate* delegate) {
    // Used as an index into both the reveal sounds and the opening timelines, so the order of the
    // enum, of that array and of the configured list must agree.
    selectionType = static_cast<std::size_t>(type);
    return init(game, delegate);
}

std::vector<Node*> ZuzizOzedurFeatureSelectionPopupLayer::getBoxes() const {
    return findNodes<Node>("Box%dLayer", 3);
}

std::vector<engine::MenuItem*> ZuzizOzedurFeatureSelectionPopupLayer::getButtons() const {
    return findNodes<engine::MenuItem>("Box%dButton", 3);
}

void ZuzizOzedurFeatureSelectionPopupLayer::runTimelineLater(Node* box, String* timeline, float delay) {
    // The closure runs later, so it holds a strong reference that keeps the name alive until then.
    const StrongPointer<String> name = timeline;
    box->runDelayedAction(engine::CallClosure::create([box, name] { CCBUtils::runTimeline(box, name, false); }), delay);
}

void ZuzizOzedurFeatureSelectionPopupLayer::popupPresentationFinished() {
    ZuzizOzedurPopupLayer::popupPresentationFinished();
    const auto buttons = getButtons();
    // Without buttons nobody could pick a box, and picking is what dismisses this popup.
    if (buttons.empty())
        return popupDismissed();
    float delay = getGenieFeatureAppearsOnScreenSoundDelay();
    playSound(getGenieFeatureAppearsOnScreen(), delay);
    // Boxes appear one after another: with the defaults at 0.1, 0.4 and 0.7 seconds, the first
    // together with the sound.
    for (Node* box : getBoxes()) {
        runTimelineLater(box, getBoxAppearingTimeline(), delay);
        delay += getDelayBetweenAppearing();
    }
    for (auto* button : buttons)
        button->setTarget(this, &ZuzizOzedurFeatureSelectionPopupLayer::boxSelected);
}

void ZuzizOzedurFeatureSelectionPopupLayer::boxSelected(engine::Object* button) {
    // Only the first pick counts. The flag is set in the same step as it is tested, so a second
    // call returns before it can play sounds or swap timelines again.
    if (std::exchange(isPicked, true))
        return;
    const String* const revealed[] = {getGenieFeatureMultiplierIsRevealed(), getGenieFeatureBonusIsRevealed(),
                                      getGenieFeatureScatterIsRevealed()};
    playSound(getGenieFeatureBoxIsPicked());
    playSound(revealed[selectionType]);
    playSound(getGenieFeatureOtherBoxesAreShown(), getDelayAfterOpening());

    const auto buttons = getButtons();
    for (auto* one : buttons)
        one->setTouchEnabled(false);
    const auto picked = static_cast<std::size_t>(std::find(buttons.begin(), buttons.end(), button) - buttons.begin());
    auto timelines = getBoxOpeningTimelines() ? getBoxOpeningTimelines()->all<String>() : std::vector<String*>();
    // The picked box must show the granted type, so the two timelines trade places and the rest
    // stay. With timelines M, B, S, type 1 and the third box picked, places 2 and 1 are swapped to
    // M, S, B: the third box opens with B and the second with S. Testing the larger index covers
    // both; a list too short for either is left as it is.
    if (std::max(picked, selectionType) < timelines.size())
        std::swap(timelines[picked], timelines[selectionType]);
    const auto boxes = getBoxes();
    // The picked box opens at once and the others after the delay, 1.5 seconds by default.
    // DismissPopupAfter counts from the same moment, so its 3.5 seconds leave the others 2 on
    // screen.
    for (std::size_t place = 0; place < std::min(boxes.size(), timelines.size()); ++place)
        runTimelineLater(boxes[place], timelines[place], place == picked ? 0 : getDelayAfterOpening());
    dismissPopupAfter(getDismissPopupAfter());
}
