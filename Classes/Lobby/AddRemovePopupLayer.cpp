/*
 * Fills a popup for one game with its name, its size and two buttons, one for the favourites and
 * one for the downloaded pack. The game is stored in init and read by everything after it;
 * createGUI sets texts and buttons, then showHalves picks which halves are seen and may disable
 * the remove button again. Both click handlers finish by closing the popup.
 */
#include "Classes/Lobby/AddRemovePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Lobby/GameResourceRemovalConfirmationPopupLayer.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;
using Confirmation = GameResourceRemovalConfirmationPopupLayer;

static FavouriteGamesService* favourites() {
    return locator()->getRemoteEngineServices()->getFavouriteGamesService();
}

// Needs a free position, where a negative index means none, and a game that isn't a favourite yet.
// It is asked when the popup is built and again on the press, as the favourites may have changed
// between.
static bool canBeAdded(const GameZone* zone) {
    return favourites()->getFirstEmptyPosition() >= 0 && !favourites()->contains(zone->getZoneId());
}

static void moveToCentre(engine::Node* half) {
    if (half && half->getParent())
        half->setPosition(half->getParent()->getContentSize().width / 2, half->getPosition().y);
}

bool AddRemovePopupLayer::init(GameZone* zone) {
    if (!zone)
        return REPORT_ASSERTION("gameZone may not be NULL"), false;
    // Stored before the base is initialised, because createGUI reads it.
    gameZone = zone;
    return init(engine::Array::create({String::create("Popups"), String::create("AddRemove")}));
}

void AddRemovePopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    const std::string name = Confirmation::getDisplayName(gameZone);
    const StrongPointer<String> upperCase = StringUtils::uppercaseString(String::create(name));
    setText(getRemoveNameText(),
            locator()->getLocalizer()->format("add_remove_popup_RemoveGameFormat", upperCase->getText()));
    setText(getRemoveSizeText(), std::to_string(Confirmation::getWholeMegabytes(gameZone)) + " MB");
    connect(getAddButton(), &AddRemovePopupLayer::onAddClicked);
    connect(getRemoveButton(), &AddRemovePopupLayer::onRemoveClicked);
    if (auto* button = getAddButton())
        button->setEnabled(canBeAdded(gameZone));
    // Only a pack that was downloaded can be deleted; games built into the app have nothing to
    // remove.
    if (auto* button = getRemoveButton())
        button->setEnabled(GameResourcesLoader::isGameDownloaded(gameZone) &&
                           !locator()->getGameRulePolicy()->isGameBuiltIn(gameZone));
    showHalves();
}

void AddRemovePopupLayer::showHalves() {
    auto* policy = locator()->getGameRulePolicy();
    const bool favourite = policy->shouldShowFavoriteFeature(gameZone);
    const bool remove = policy->shouldShowRemoveFeature(gameZone);
    show(getFavoriteLayer(), favourite);
    // When neither feature is offered, this half appears alone in the centre, with its button
    // disabled below.
    show(getRemoveLayer(), remove || !favourite);  // one of them has to be there
    show(getLineLayer(), favourite && remove);
    if (!favourite)
        moveToCentre(getRemoveLayer());
    else if (!remove)
        moveToCentre(getFavoriteLayer());
    // Has to run after createGUI has set the button, or it would be enabled again.
    if (!remove && getRemoveButton())
        getRemoveButton()->setEnabled(false);
}

void AddRemovePopupLayer::onAddClicked(engine::Object* sender) {
    if (canBeAdded(gameZone))
        favourites()->addGameZone(favourites()->getFirstEmptyPosition(), gameZone->getZoneId(), true);
    closeClicked(sender);
}

void AddRemovePopupLayer::removeFromFavorites() {
    if (favourites()->contains(gameZone->getZoneId()))
        favourites()->removeGameZone(favourites()->getGameZoneIndex(gameZone->getZoneId()), gameZone->getZoneId(),
                                     true);
}

void AddRemovePopupLayer::onRemoveClicked(engine::Object* sender) {
    // The favourite entry goes first, so no favourite is left pointing to the purged pack.
    removeFromFavorites();
    locator()->getResourcesDownloadQueue()->purge(gameZone);
    closeClicked(sender);
}
