/*
 * Shows the result of a series of free rounds in a layout whose labels, texts, sounds and
 * durations come from the settings. createGUI fills in the description, the win and the checkbox
 * for sharing; once the popup has been presented, a sound starts and the win may count up. Closing
 * goes through actionClose, which can offer a connection first, and ends in popupClosed, where the
 * sounds stop and the delegate gets the player's choice. The second class reuses all this and adds
 * the formula with the multiplier from its own section of the settings.
 */
#include "Classes/Play/Popups/FreeSpinsSummaryPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/LabelProtocol.h"

using engine::String;

// Both are defined here because the header only declares CheckboxWrapper, while its full type is
// known in this file.
FreeSpinsSummaryPopupLayer::FreeSpinsSummaryPopupLayer() = default;
FreeSpinsSummaryPopupLayer::~FreeSpinsSummaryPopupLayer() = default;

bool FreeSpinsSummaryPopupLayer::init(const FreeRoundsSummary& rounds,
                                      FreeSpinsSummaryPopupLayerDelegate* newDelegate) {
    summary = rounds;
    delegate = newDelegate;
    // Without the game's name the layout isn't even started, and creation fails.
    return rounds.gameZoneName && GameLayoutPopupLayer::init(rounds.game, "FreeSpinsSummary", rounds.tabletScale);
}

CheckboxWrapper* FreeSpinsSummaryPopupLayer::getShareCheckbox() const {
    return shareCheckbox;
}

String* FreeSpinsSummaryPopupLayer::format(double value, const char* policy) {
    const String name(policy);
    auto* text = DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &name);
    // A policy that yields no text falls back to the plain amount, so callers can use the result
    // without a check.
    return text ? text : StringUtils::formatAmount(value);
}

// ---- The GUI

void FreeSpinsSummaryPopupLayer::createGUI() {
    GameLayoutPopupLayer::createGUI();
    describe(getSettings()->getString(nullptr, "DescriptionLocalizationKey"), 1);
    createReward();
    createShareCheckbox();
}

// Without a key, a label or a translated text the label keeps what it shows. That lets a subclass
// call this a second time with its own key and lose nothing when it has none.
void FreeSpinsSummaryPopupLayer::describe(const String* localizationKey, long long multiplier) {
    auto* label = findLabel("DescriptionLabelTagPath", getSettings()->getBool(false, "IsRoundsCountBMFont"));
    if (!label || !localizationKey)
        return;
    const auto text = locator()->getLocalizer()->format(localizationKey->getCString(), summary.rounds, multiplier);
    if (!text.empty())
        label->setString(text);
}

void FreeSpinsSummaryPopupLayer::createReward() {
    const auto* key = getSettings()->getString(nullptr, "RewardLocalizationKey");
    auto* label = findLabel("RewardLabelTagPath", getSettings()->getBool(false, "IsWinValueBMFont"));
    if (!key || !label)
        return;
    // Set only after the key and the label have been found, so countUp doesn't start for a layout
    // without them.
    countsUp = getSettings()->getBool(false, "RewardLabelShouldBeAnimated");
    if (countsUp)
        return label->setString(
            convertToWinValueString(summary.win * getSettings()->getFloat(0.2f, "kInitialWinValueMultiplier"))
                ->getText());
    const auto text =
        locator()->getLocalizer()->format(key->getCString(), convertToWinValueString(summary.win)->getCString());
    if (!text.empty())
        label->setString(text);
}

void FreeSpinsSummaryPopupLayer::createShareCheckbox() {
    auto* button = engine::cast<engine::SpriteMenuItem>(findNode(getSettings(), "ShareButtonTagPath"));
    if (!button)
        return;
    shareCheckbox = CheckboxWrapper::create(button, getSettings()->getBool(false, "ShareButtonChecked"), this,
                                            &FreeSpinsSummaryPopupLayer::checkboxChanged);
    // The choice remembered for the session replaces the configured one that the checkbox was
    // created with.
    shareCheckbox->setChecked(locator()->getCurrentSessionDataService()->isShareCheckedOnScatterSummary());
    const float part = getSettings()->getFloat(1, "ShareButtonSensitivity");
    // Keeps the touch area centred on the button: a part of 1 is the button itself, 2 starts at
    // -0.5 and is twice as wide and high.
    button->setTouchAreaRelatively(0.5f - part / 2, 0.5f - part / 2, part, part);
}

void FreeSpinsSummaryPopupLayer::checkboxChanged(engine::Object*) {
    // The field is still null while the checkbox is being created, so a call from there stores
    // nothing.
    if (shareCheckbox)
        locator()->getCurrentSessionDataService()->setShareCheckedOnScatterSummary(shareCheckbox->isChecked());
}

// ---- The presentation

void FreeSpinsSummaryPopupLayer::popupPresentationFinished() {
    GameLayoutPopupLayer::popupPresentationFinished();
    const auto* sound = getSettings()->getString(nullptr, "SoundEffectName");
    const auto* quietSound = getSettings()->getString(nullptr, "SoundEffectNameWithoutCounter");
    // A round without a win gets its own sound if one is configured, otherwise the usual one.
    if (summary.win == 0 && !StringUtils::isStringEmpty(quietSound))
        sound = quietSound;
    presentationSound = playSound(sound, getSettings()->getFloat(0, "SoundEffectPlayingDelay"));
    // With a win of 0 there is nothing to count, and the label already shows 0.
    if (countsUp && summary.win != 0)
        countUp();
}

void FreeSpinsSummaryPopupLayer::countUp() {
    auto* label =
        dynamic_cast<engine::Node*>(findLabel("RewardLabelTagPath", getSettings()->getBool(false, "IsWinValueBMFont")));
    // Has to be the same start as in createReward, or the number would jump when the counting
    // begins. For a win of 500 it counts 400 up from 100.
    const double start = summary.win * getSettings()->getFloat(0.2f, "kInitialWinValueMultiplier");
    auto* count =
        IncreaseNumberBy::create(summary.win - start, getSettings()->getFloat(1, "IncreaseWinValueAnimationDuration"),
                                 start, this, &FreeSpinsSummaryPopupLayer::convertToWinValueString);
    if (!getSettings()->getBool(true, "ShouldPlayCounterSound")) {
        label->runAction(count);
        return;
    }
    // The sound is tied to the count by the sequence: it starts just before the first step and
    // stops after the last.
    label->runAction(engine::Sequence::create(
        {engine::CallFunction::create(this, &FreeSpinsSummaryPopupLayer::startCounterSound), count,
         engine::CallFunction::create(this, &FreeSpinsSummaryPopupLayer::stopCounterSound)}));
}

void FreeSpinsSummaryPopupLayer::startCounterSound() {
    auto* audio = locator()->getAudioEngine();
    counterSound = audio->playSoundEffectGroup(getSettings()->getCString("megawinCounter.mp3", "CounterSoundName"),
                                               audio->getSoundEffectsVolume(), 1, true);
}

void FreeSpinsSummaryPopupLayer::stopCounterSound() {
    locator()->getAudioEngine()->stopSoundEffect(counterSound);
}

// ---- The end

bool FreeSpinsSummaryPopupLayer::isShareChecked() const {
    return shareCheckbox && shareCheckbox->isChecked();
}

void FreeSpinsSummaryPopupLayer::actionClose(engine::Object*) {
    // The popup stays open under the offer. Both answers to it, connecting or closing, dismiss
    // this popup through the delegate methods in the header.
    if (isShareChecked() && !SettingsManager::isUserConnectedToFacebook())
        return locator()->getGUIManager()->presentFacebookConnectGetCoinsPopup(this);
    playSound(getSettings()->getString(nullptr, "CloseSound"));
    dismissSelf();
}

void FreeSpinsSummaryPopupLayer::popupClosed() {
    // The popup can be closed while the number still counts, and then the sequence doesn't get to
    // its own stop.
    stopCounterSound();
    locator()->getAudioEngine()->stopSoundEffect(presentationSound);
    // The first flag tells whether there was a checkbox at all, so that the delegate can tell a
    // refusal from a layout without the choice.
    delegate.answer(&FreeSpinsSummaryPopupLayerDelegate::freeSpinsSummaryPopupLayerDidClose, shareCheckbox != nullptr,
                    isShareChecked());
}

// ---- With a multiplier

String* ScatterSummaryPopupLayer::getInterfaceFileName() const {
    return getSettings(getOwnSection())->getString(String::create(), "InterfaceFileName");
}

String* ScatterSummaryPopupLayer::getInterfaceType() const {
    return getSettings(getOwnSection())->getString(String::create("ccb"), "InterfaceType");
}

// Adds the sheets of the own section to those of the base popup.
engine::Array* ScatterSummaryPopupLayer::getAtlasDescriptorTags() const {
    auto* tags = engine::Array::create();
    tags->addObjectsFromArray(FreeSpinsSummaryPopupLayer::getAtlasDescriptorTags());
    tags->addObjectsFromArray(getSettings(getOwnSection())->getJoinedArray(nullptr, "AtlasDescriptorTags"));
    return tags;
}

void ScatterSummaryPopupLayer::createGUI() {
    // The base fills the labels first, with a multiplier of 1 in the description; the call of
    // describe at the end writes over it with the real one.
    FreeSpinsSummaryPopupLayer::createGUI();
    const auto* own = getSettings(getOwnSection());
    const double win = getSummary().win;
    const long long multiplier = getSummary().multiplier;
    if (auto* label = dynamic_cast<engine::LabelProtocol*>(findNode(own, "WinDetailsLabelTagPath"))) {
        // The win already contains the multiplier, so it is divided out: 300 with 3 reads as 100 X
        // 3 = 300. A multiplier of 0 or less shows the whole win X 1 and avoids the division.
        const double single = multiplier > 0 ? win / static_cast<double>(multiplier) : win;
        label->setString(engine::format("%s X %lld = %s", format(single, "GameFeatureFormula")->getCString(),
                                        std::max(multiplier, 1LL), format(win, getPolicyOfTotal())->getCString()));
    }
    describe(own->getString(nullptr, "DescriptionLocalizationKey"), multiplier);
}
