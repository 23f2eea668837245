/*
 * Asks whether a game's downloaded pack may go, and on a yes has the download queue purge it. The
 * zone is stored ahead of the base init, so whatever is built from there already finds it. Both
 * answers end in the same handler, which plays the click and closes the popup.
 */
#include "Classes/Lobby/GameResourceRemovalConfirmationPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/TextFormat.h"

using Popup = GameResourceRemovalConfirmationPopupLayer;

Popup::GameResourceRemovalConfirmationPopupLayer()
    : FixedLayoutPopupLayer("GameResourceRemovalConfirmationPopup.ccbi", "ResourceRemoval"),
      PendingMessagesLocker(true, true),
      PopupsLocker(true, true) {}

bool Popup::init(::GameZone* zone) {
    setGameZone(zone);
    return FixedLayoutPopupLayer::init();
}

std::string Popup::getDisplayName(const ::GameZone* zone) {
    return zone && zone->getZoneData() ? textOf(zone->getZoneData()->getDisplayName()) : std::string();
}

// Counts in decimal megabytes and cuts off the fraction: 1,999,999 bytes give 1, and less than a
// million gives 0. Unlike getDisplayName(), it needs a zone.
long long Popup::getWholeMegabytes(const ::GameZone* zone) {
    return GameResourcesLoader::computeResourcesSize(zone->getName()) / 1'000'000;
}

void Popup::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    if (!getGameZone())
        return;
    const std::string name = getDisplayName(getGameZone());
    // The label's own text is the format, so it can be filled only once: afterwards the
    // placeholders are gone.
    if (auto* label = getTitleLabel())
        setText(label, engine::formatText(label->getString(), name));
    if (auto* label = getMessageLabel())
        setText(label, engine::formatText(label->getString(), name, getWholeMegabytes(getGameZone())));
    connect(getCancelBtn(), &Popup::onCancelBtnClicked);
    connect(getRemoveBtn(), &Popup::onRemoveBtnClicked);
    connect(getCloseBtn(), &Popup::onCancelBtnClicked);
}

void Popup::onRemoveBtnClicked(engine::Object* sender) {
    locator()->getResourcesDownloadQueue()->purge(getGameZone());
    onCancelBtnClicked(sender);
}

void Popup::onCancelBtnClicked(engine::Object*) {
    playClick();
    dismissSelf();
}
