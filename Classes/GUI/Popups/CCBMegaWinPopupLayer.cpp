/*
 * Shows an amount counting up inside a layout that the configuration names. init creates the
 * layout and picks timeline and sound by stage, createGUI looks up the label and the close button
 * in it, and the end of the presentation starts timeline, count and sounds. So both later steps
 * need an init that succeeded. A dismissal stops the sounds, and popupClosed stops them too, for a
 * popup that goes without popupDismissed.
 */
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/Label.h"

using engine::String;
using Popup = CCBMegaWinPopupLayer;

Popup::CCBMegaWinPopupLayer() = default;
Popup::~CCBMegaWinPopupLayer() = default;

CCBLayer* Popup::getCCBLayer() const {
    return ccbLayer;
}

/// What the list has for the stage.
static String* entryOf(const engine::Array* list, CCBMegaWinEvolutionStage stage) {
    // Stages count from 1 and the list from 0, so Mega, which is 2, reads entry 1. None has no
    // entry, and the caller then uses its default.
    return list && stage != CCBMegaWinEvolutionStage::None ? list->at<String>(static_cast<std::size_t>(stage) - 1)
                                                           : nullptr;
}

bool Popup::init(double amount, QuellarGameConfiguration* game, CCBMegaWinEvolutionStage stage,
                 GameEventPopupLayerDelegate* delegate) {
    // Has to come before the base's init: getLifeDuration, called for the arguments there, already
    // reads the configuration.
    setConfiguration(game);
    if (!BaseMegaWinPopupLayer::init(amount, getLifeDuration(), game, delegate))
        return false;
    setContentSize(engine::Director::sharedDirector()->getWinSize());
    ccbLayer = CCBLayer::create(getCCBFileName(), getAtlasDescriptorTags(), false);
    addChild(ccbLayer);
    ccbLayer->setScale(locator()->getDeviceTypeRulePolicy()->isTablet() ? getScaleForTablet() : getScaleForPhone());

    evolutionStage = stage;
    auto* timeline = entryOf(getEvolutionTimelineNames(), stage);
    setTimelineName(timeline ? timeline : String::create("Default Timeline"));
    auto* sound = entryOf(getEvolutionSoundNames(), stage);
    // May still be null, if neither the stage nor the default names a sound;
    // popupPresentationFinished then plays none here.
    setSoundFileName(sound ? sound : getDefaultSoundFileName());
    return true;
}

void Popup::createGUI() {
    BaseMegaWinPopupLayer::createGUI();
    amountLabel =
        getWinAmountLabelTagPath() ? ccbLayer->getCCBLayerChildByTagPath(getWinAmountLabelTagPath()) : nullptr;
    if (shouldAutoadjustWinAmauntLabel())
        fitAmount();
    // After fitAmount, which leaves the full amount in a bitmap label.
    if (auto* label = dynamic_cast<engine::LabelProtocol*>(amountLabel.getObject()))
        label->setString("0");

    auto* button = getCloseButtonTagPath()
                       ? engine::cast<engine::MenuItem>(ccbLayer->getCCBLayerChildByTagPath(getCloseButtonTagPath()))
                       : nullptr;
    if (!button)
        return;
    // Lower numbers get touches first. The popup itself is at -1200 and takes every touch, so a
    // menu behind it in the order would never get one.
    constexpr int beforeThePopup = -2500;
    if (auto* menu = engine::cast<engine::Menu>(button->getParent()))
        menu->setTouchPriority(beforeThePopup);
    button->setTarget(this, &Popup::closeButtonClicked);
}

/// Long amounts become smaller.
void Popup::fitAmount() {
    if (auto* label = engine::cast<engine::Label>(amountLabel.getObject()))
        FitLabelWidthWrapper::create(label);
    auto* picture = engine::cast<engine::BitmapFontLabel>(amountLabel.getObject());
    if (!picture)
        return;
    // Measured with the final amount, because the label gets only one scale for the whole count.
    picture->setString(convertToAmountString(static_cast<double>(getAmount()))->getText());
    const float width = picture->getSizeScaled().width;
    // A width of 500 with a limit of 400 multiplies the scale by 0.8. The measured width already
    // contains the present scale, so the new one builds on that.
    if (width > getBMFontMaxWidth())
        picture->setScale(picture->getScaleX() * getBMFontMaxWidth() / width);
}

void Popup::popupPresentationFinished() {
    // Arms the life timer, so the count runs against it: by default it takes 5 of the 6 seconds,
    // and a delay before the count shortens the rest.
    BaseMegaWinPopupLayer::popupPresentationFinished();
    ccbLayer->runTimelineActionsImmediately(getTimelineName()->getCString());
    if (amountLabel)
        amountLabel->runDelayedAction(getAmountLabelAction(), getIncreaseNumberAnimationDelay());
    if (getSoundFileName())
        playingSound = locator()->getAudioEngine()->playSoundEffectGroup(getSoundFileName()->getCString());
    // Layouts inside the layout play the timeline of the same name; a path that leads to nothing,
    // or to a node without an animation manager, is skipped.
    if (const auto* paths = getCoLaunchedCCBsTagPaths())
        for (const auto* path : paths->all<engine::Array>())
            if (auto* layout = ccbLayer->getCCBLayerChildByTagPath(path);
                layout && CCBUtils::getAnimationManagerFromNode(layout))
                CCBUtils::runTimeline(layout, getTimelineName(), false);
}

engine::Action* Popup::getAmountLabelAction() {
    auto* count = IncreaseNumberBy::create(static_cast<double>(getAmount()), getIncreaseNumberAnimationDuration(), 0,
                                           this, &Popup::convertToAmountString);
    if (!shouldPlayCounterSound())
        return count;
    // The sound is part of the sequence, so it begins after the delay, together with the count,
    // and stops when the last number is reached.
    return engine::Sequence::create({engine::CallFunction::create(this, &Popup::startCounterSound), count,
                                     engine::CallFunction::create(this, &Popup::stopCounterSound)});
}

void Popup::startCounterSound() {
    if (const auto* name = getCounterSoundFileName(); !StringUtils::isStringEmpty(name))
        counterSound = locator()->getAudioEngine()->playSoundEffectGroup(name->getCString());
}

void Popup::stopCounterSound() {
    // Also reached when no counter sound was started, since popupClosed calls it without asking
    // shouldPlayCounterSound.
    locator()->getAudioEngine()->stopSoundEffect(counterSound);
}

void Popup::popupDismissed() {
    // Keeps the popup alive until the end of the method: the dismissal may drop the last other
    // reference, and onCloseOrDismiss still uses the members.
    const StrongPointer<Popup> kept = this;
    BaseMegaWinPopupLayer::popupDismissed();
    onCloseOrDismiss();
}

/// Something else may have taken it from the screen, without a word before.
void Popup::popupClosed() {
    // The sounds end before the base tells the delegate, so whatever the delegate starts in reply
    // doesn't overlap with them.
    stopCounterSound();
    locator()->getAudioEngine()->stopSoundEffect(playingSound);
    BaseMegaWinPopupLayer::popupClosed();
}

void Popup::onCloseOrDismiss() {
    if (shouldPlayCounterSound())
        stopCounterSound();
    locator()->getAudioEngine()->stopSoundEffect(playingSound);
}
