/*
 * Presents the winning lines of a slot machine: which lines are shown, in which iterations they
 * appear together, how long they stay, which mist dims the reels and what is heard. Settings from
 * the game's configuration steer each choice, and the base scene runs the animation and is called
 * on wherever nothing special applies. A line that animates alone passes its index to
 * willAnimateWinningLineWithFrames(), which leads through playLineSound() to the sound of its pay
 * rule or to a fallback. The two sets of iterations are read on demand and kept in lazy members.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::Action;
using engine::Array;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

Sprite* Scene::getLine(const WinningLine* line) {
    // With the default format, line index 7 asks for "line0007.png". The caller has to expect
    // null, as a sprite without a display frame is rejected too.
    auto* image = getResourceProvider()->createSprite(
        engine::formatText(getLineFramePathFormat()->getText(), line->getLineIndex()));
    if (!image || !image->getDisplayFrame())
        return nullptr;
    // The anchor is in the corner so that the machine's position, also a corner, can be used
    // unchanged.
    image->setAnchorPoint(0, 0);
    image->setPosition(getSlotMachinePosition());
    image->setSizeScaled(getSlotMachineSize());
    return image;
}

// ---- All lines at once, or one after the other

Scene::Iterations Scene::readIterations(const char* key) const {
    Iterations iterations;
    // A missing list gives an empty set, so no iteration matches. Duplicates in the list have no
    // effect.
    if (const auto* numbers = getConfiguration()->getArray(nullptr, "Game", "SlotMachine", key))
        for (const auto* number : *numbers)
            iterations.insert(StringUtils::getInt(number, 0));
    return iterations;
}

const Scene::Iterations& Scene::getIterationsToAnimateAllLines() const {
    // The result is a reference into the lazy member, so it must not outlive the scene.
    return lazyAssignmentFunc(iterationsToAnimateAllLines, this, &Scene::lazyIterationsToAnimateAllLines);
}

const Scene::Iterations& Scene::getIterationsToShowIconsWhileAnimatingAllLines() const {
    return lazyAssignmentFunc(iterationsToShowIcons, this, &Scene::lazyIterationsToShowIconsWhileAnimatingAllLines);
}

bool Scene::needToAnimateAllWinningLinesSimultaneously(int iteration) {
    // The default can only add iterations. With {0} and a default of false, just iteration 0 shows
    // the lines together; with a default of true every iteration does, whatever the list says.
    return getIterationsToAnimateAllLines().contains(iteration) || getDefaultShouldAnimateAllLines();
}

bool Scene::needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int iteration) {
    // Unlike the choice above, this has no default setting: an iteration that isn't listed shows
    // no icons.
    return getIterationsToShowIconsWhileAnimatingAllLines().contains(iteration);
}

// ---- How long

Action* Scene::lineDrawerGetBlink() {
    // A fade of zero seconds makes the line opaque at once, and the delay then holds it. Nothing
    // here hides the line again.
    return engine::Sequence::create(
        {engine::FadeIn::create(0), engine::DelayTime::create(getLineDrawerBlinkStayDuration())});
}

Action* Scene::lineDrawerGetSinglelineBlink() {
    // This one switches the visible flag where the others set opacity. The two are independent: a
    // fade alone doesn't bring back a node that was hidden with setVisible(false).
    return engine::Sequence::create(
        {engine::SetVisible::create(true), engine::DelayTime::create(getLineDrawerBlinkStayDuration())});
}

// The iteration is ignored, so each round of all lines stays equally long. Without a duration of
// its own it uses that of the single blink.
Action* Scene::lineDrawerGetAllLinesBlink(int) {
    return engine::Sequence::create(
        {engine::FadeIn::create(0), engine::DelayTime::create(getLineDrawerAllLinesBlinkStayDuration())});
}

// ---- Lines of bonus and scatter symbols

bool Scene::isSpecialWinningLine(const WinningLine* line) const {
    // A line without a pay rule counts as regular and is never filtered out.
    return line->getPayRule() && getGoingCrazyActivatingPayRules()->containsObject(line->getPayRule());
}

// The lines of the current matrix state go before those of the whole round, even if its array is
// empty. Without filtering, the result is the source array itself, so changing it changes the
// source. With filtering it is a new array in which places shift: from A, Bonus, B remain A and B,
// and B moves from place 2 to 1.
Array* Scene::getLinesToShow() const {
    const auto* state = getCurrentMatrixState();
    auto* lines = state && state->getWinningLines() ? state->getWinningLines()
                                                    : SlotMachineBasedGameSceneLayer::getWinningLines();
    if (!lines || !shouldRemoveSpecialWinningLines())
        return lines;
    auto* regular = Array::create();
    for (auto* line : lines->all<WinningLine>())
        if (!isSpecialWinningLine(line))
            regular->addObject(line);
    return regular;
}

// ---- The mist over the reels

Node* Scene::lineDrawerGetMistLayer() {
    constexpr int belowTheLines = 7;
    if (getMistLayerTag() == 0 || !getGameLayer())
        return SlotMachineBasedGameSceneLayer::lineDrawerGetMistLayer();
    // From the second call on the mist is found here, because the first call has moved it into the
    // game layer.
    if (auto* mist = engine::cast<engine::Layer>(getGameLayer()->getChildByTag(getMistLayerTag())))
        return mist;
    const auto* foreground = getForegroundLayer();
    // The strong pointer keeps the layer alive between leaving the foreground and joining the game
    // layer, when no parent holds it.
    const StrongPointer<engine::Layer> mist =
        foreground ? engine::cast<engine::Layer>(foreground->getChildByTag(getMistLayerTag())) : nullptr;
    if (!mist)
        return nullptr;
    // Colour and opacity are set just once, during the move, so later changes of these values
    // don't reach the mist. The opacity has to be within 0 to 255 to survive the cast.
    for (auto* child : mist->getChildren()->all<engine::ColorLayer>()) {
        child->setOpacity(static_cast<std::uint8_t>(getMistOpacity()));
        child->setColor(getMistLayerColor());
    }
    // A node can have one parent at a time, so it must leave the foreground before it is added
    // elsewhere.
    mist->removeFromParent();
    getGameLayer()->addChild(mist, belowTheLines);
    return mist;
}

void Scene::showWinningLinesAnimation() {
    // This has to precede the base call, which starts the animation that the flag applies to. The
    // flag isn't set back here.
    if (shouldDisableMistBlink())
        setHideMistEnabled(false);
    SlotMachineBasedGameSceneLayer::showWinningLinesAnimation();
}

// ---- Single lines

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs*) {
    // By default isLineHeard() accepts iteration 0 alone, so a line stays silent when the
    // presentation repeats it.
    if (isLineHeard(iteration))
        playLineSound(line);
}

void Scene::playLineSound(int index) const {
    const auto* line = getWinningLine(index);
    if (!line)
        return;
    engine::log("name %s", line->getPayRule() ? line->getPayRule()->getCString() : "");
    // The wild card's sound is played in addition to the line's own and doesn't replace it.
    if (getPlayWildWithItherSounds() && line->getWithWild())
        playSound(getSoundWildCardAnimation());
    const auto* sound = getSoundOfLine(line);
    const auto played = locator()->getAudioEngine()->playSoundEffectGroup(sound ? sound->getCString() : "", 1, 1, false,
                                                                          0, "SOUND_GROUP_DEFAULT");
    // The fallback depends on whether playback gave a valid handle, not on whether a name was
    // found, so it also covers a name that can't be played.
    if (!played.isValid())
        playSound(getSoundOfOtherLines(line));
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    const auto* payRule = line->getPayRule();
    // Once the dictionary exists, the format is out of use: a pay rule missing from the dictionary
    // gets null, not a formatted name.
    if (payRule && getIconsAudio())
        return getIconsAudio()->get<String>(payRule->getText());
    const auto* format = getSoundIconAnimationFormat();
    return payRule && format ? String::create(engine::formatText(format->getText(), payRule->getCString())) : nullptr;
}

String* Scene::getSoundIconAnimation(const WinningLine* line, SoundNumbers numbers) const {
    // The first match wins if a pay rule is listed twice.
    for (const auto& [payRule, number] : numbers)
        if (line->getPayRule() && line->getPayRule()->getText() == payRule)
            return getSoundIconAnimation(number);
    return nullptr;
}

/// It stands on a symbol of any colour.
static engine::FontDefinition withDarkOutline(engine::FontDefinition font) {
    // A thinner stroke is widened and a thicker one kept: 2 becomes 4, 6 stays 6. The font is a
    // copy, so the caller's definition doesn't change.
    constexpr float least = 4;
    font.stroke = {.enabled = true, .outer = true, .color = {36, 10, 26}, .size = std::max(font.stroke.size, least)};
    return font;
}

// The node is as large as an icon and anchored in its middle, so `place` is the centre of the
// cell. The caller has to add it to a parent and to expect null when there is no line or the line
// is that of the bonus.
engine::Node* Scene::createWinValueNode(const WinningLine* line, Point place, const engine::FontDefinition& font,
                                        unsigned short mostDigits) const {
    const String bonus("Bonus");
    if (!line || bonus.isEqual(line->getPayRule()))
        return nullptr;
    auto* node = engine::Node::create();
    node->setContentSize(getIconSize());
    node->setAnchorPoint(0.5f, 0.5f);
    node->setPosition(place);
    const auto* value =
        StringUtils::formatAmount(line->getWinValue(), {.maxLength = mostDigits, .decimals = 1, .decimalMark = ","});
    auto* label = engine::Label::createWithFontDefinition(value->getCString(), withDarkOutline(font));
    label->setAnchorPoint(0.5f, 0.5f);
    // Measured from the node's corner: an icon of 100 by 80 puts the label at (50, 40).
    label->setPosition(getIconSize().width / 2, getIconSize().height / 2);
    node->addChild(label, 0, 1);
    // This works on the node's children, so the label must have been added before.
    LabelUtils::adjustChildLabelVisualQuality(node, true, true, false);
    return node;
}
