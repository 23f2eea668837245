/*
 * Connects the panel of the active card to its delegate: loadGUI builds the card's places and sets
 * the targets of the two buttons, and a click plays a sound and is passed on. The places are made
 * from the card that is active when the layout is loaded.
 */
#include "Classes/Features/PunchProgram/PunchCollectionClaimInfo.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchCardItemsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"

// Both are defined here, where PunchCardItemsController is a complete type, because the strong
// pointer to it needs that and the header only declares the class.
PunchCollectionClaimInfo::PunchCollectionClaimInfo() = default;
PunchCollectionClaimInfo::~PunchCollectionClaimInfo() = default;

AppConfiguration* PunchCollectionClaimInfo::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "Popups",
                                                                     "PunchCollectionClaimInfo");
}

void PunchCollectionClaimInfo::loadGUI() {
    const auto* program = locator()->getControllers()->getPunchProgramController()->getPunchProgram();
    // Without an active card, items stays null and nothing is put into the card node.
    if (PunchProgramUtils::getActiveCard(program))
        items = PunchCardItemsController::create(getCardNode(), program->getActivePunchCard());
    if (getInfoButton())
        getInfoButton()->setTarget(this, static_cast<engine::ObjectSelector>(&PunchCollectionClaimInfo::infoClicked));
    if (getCheckButton())
        getCheckButton()->setTarget(this, static_cast<engine::ObjectSelector>(&PunchCollectionClaimInfo::checkClicked));
}

void PunchCollectionClaimInfo::setButtonsEnabled(bool enabled) {
    for (auto* button : {getInfoButton(), getCheckButton()})
        if (button)
            button->setEnabled(enabled);
}

static void playPress() {
    locator()->getAudioEngine()->playSoundEffectGroup("Press.wav");
}

void PunchCollectionClaimInfo::infoClicked(engine::Object*) {
    playPress();
    if (delegate)
        delegate->infoCollectionBar();
}

void PunchCollectionClaimInfo::checkClicked(engine::Object*) {
    playPress();
    if (delegate)
        delegate->checkCollectionBar();
}
