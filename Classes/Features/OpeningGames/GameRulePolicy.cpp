/*
 * Works out one status per zone from fixed name lists, the pack service, the platform and version
 * data of the zone, and the player's rank and developer flag. getGameZoneStatus is where these
 * meet: it asks in a fixed order, and the first check that applies decides. A game outside the
 * lists depends on the pack service, which is created on first use and reports back through
 * onGamePackAvailableCallback. That callback has the status worked out anew and sent to the
 * listeners. Nothing is cached here, so each question sees the present player and packs.
 */
#include "Classes/Features/OpeningGames/GameRulePolicy.h"

#include <algorithm>
#include <array>
#include <sstream>
#include <string_view>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

using engine::String;

namespace {

constexpr std::string_view builtInGames[] = {"dazurevudu"};  // the first one is the default game

/// The games whose scenes the application can build.
constexpr std::string_view regularGames[] = {
    "ravevu3diamonds",  "ravevu3Xmass",     "zodizu3duvev",
    "ravevu3fire",      "dazevovaziv",      "vozevuvazudo",
    "devorovova",       "zivedozozezi",     "rudevovudaz",
    "zavevir",          "ravaravo",         "zaridedev",
    "vuvozadaror",      "varevidov",        "rurirozozizidi",
    "darudorerudeve",   "doroduvedizerode", "raruriruriv",
    "dazurevudu",       "redivezevoradudo", "vovuzoruva",
    "deziduruvav",      "zavazezerivor",    "dadurovavudi",
    "zivovadoviva",     "didederavo",       "zuzizozedur",
    "zuvevuva",         "ruzeruzuza",       "voriravuzadi",
    "zodiziru",         "zuraradevorudeve", "zoruzarera",
    "dorivavozud",      "derarizedevo",     "vuzedeva",
    "zaderavezivaza",   "radodovovidezo",   "devadiro",
    "rezevaro",         "zidadozizizorozu", "bingo",
    "verozadiduzu",     "viradidevovu",     "rozoduzederu",
    "diziravazur",      "vivududi",         "rurovevurodi",
    "zuvude",           "vuvuzidodir",      "vuvividovovuv",
    "rudizevorivu",     "rivovurozevur",    "dezidiravuveduruv",
    "zideduvazuduroz",  "veduzararad",      "zadizaduzodidodevuzazo",
    "vevuzizurevav",    "rovuvodiruzad",    "devedazaz",
    "durorerezudore",   "zovezuvud",        "zodirivez",
    "vedidizad",        "derovurevod",      "zaduruzeduvev",
    "zarazorovavuvu",   "vididadeverav",    "vididadeverav2",
    "razadarovez",      "ruzezar",          "dideziroradiza",
    "rezividizaruveri", "vozavureveziz",    "zeridavovevemobile",
    "zudazid",          "reruvarirur",      "dudazoz",
    "doravova",         "vuzovudirurur",    "wonderland",
    "vididuridad",      "dadado",
};

/// Those of them whose bonus has no scene of its own.
constexpr std::string_view gamesWithoutBonusScene[] = {
    "ravevu3diamonds", "ravevu3Xmass",   "ravevu3fire",  "dazevovaziv",   "rudevovudaz",    "zavevir",
    "darudorerudeve",  "dazurevudu",     "dadurovavudi", "zivovadoviva",  "derarizedevo",   "radodovovidezo",
    "diziravazur",     "zuvude",         "rudizevorivu", "rivovurozevur", "durorerezudore", "vedidizad",
    "ruzezar",         "dideziroradiza", "dudazoz",      "reruvarirur",
};

/// Bonus scenes that games share.
constexpr std::string_view sharedBonusScenes[] = {
    "rarodire_bonus",       "zozuzuviv_bonus",   "radidoz_bonus",
    "rivivuzedovedo_bonus", "zedivizidez_bonus", "rererazevade_bonus",
};

// Names must match exactly, including case, and a null name is in no list.
template <class Names>
bool isAmong(const Names& names, const String* name) {
    return name && std::find(std::begin(names), std::end(names), name->getText()) != std::end(names);
}

/// Major, minor and patch; what is missing counts as 0.
std::array<int, 3> versionNumbers(const std::string& text) {
    // The array starts with zeros and a missing part leaves its zero, so "3.4" gives {3, 4, 0} and
    // an empty text gives {0, 0, 0}. A fourth part is not read.
    std::array<int, 3> numbers{};
    std::istringstream stream(text);
    std::string part;
    for (int& number : numbers)
        if (std::getline(stream, part, '.'))
            number = String(part).intValue();
    return numbers;
}

}  // namespace

GameRulePolicy* GameRulePolicy::create() {
    return engine::autoreleased(new GameRulePolicy);
}

GameRulePolicy::GameRulePolicy() = default;

GameRulePolicy::~GameRulePolicy() = default;

void GameRulePolicy::setActivePlayerService(ActivePlayerService* service) {
    activePlayerService = service;
}

void GameRulePolicy::setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy) {
    deviceTypeRulePolicy = policy;
}

// ---- Which games there are

bool GameRulePolicy::isGameBuiltIn(const GameZone* zone) const {
    return isAmong(builtInGames, zone->getName());
}

bool GameRulePolicy::isGameDefault(const GameZone* zone) const {
    return zone->getName() && zone->getName()->getText() == builtInGames[0];
}

String* GameRulePolicy::getGameNameDefault() const {
    return String::create(std::string(builtInGames[0]));
}

bool GameRulePolicy::isGameInBundle(const GameZone* zone) {
    // The list comes first, so the pack service isn't asked about the application's own games.
    return isAmong(regularGames, zone->getName()) || getGameRulePolicyService()->isGamePackAvailable(zone);
}

// "generic_mechanicalslots" is a scene name without being a game in the list, so it has to be
// accepted separately.
bool GameRulePolicy::isGameSceneClassAvailable(const String* name) const {
    if (isAmong(regularGames, name) || (name && name->getText() == "generic_mechanicalslots"))
        return true;
    return GUINodeFactory::hasGameScene(name);  // one that came later
}

bool GameRulePolicy::isGameBonusClassAvailable(const String* name) const {
    // For a listed game the lists have the last word and the factory isn't asked: "bingo" has a
    // bonus scene, "ruzezar" has none.
    if (isAmong(regularGames, name))
        return !isAmong(gamesWithoutBonusScene, name);
    return isAmong(sharedBonusScenes, name) || GUINodeFactory::hasBonusScene(name);  // one that came later
}

GameRulePolicyService* GameRulePolicy::getGameRulePolicyService() {
    return lazyAssignmentFunc(gameRulePolicyService, this, &GameRulePolicy::lazyGameRulePolicyService);
}

GameRulePolicyService* GameRulePolicy::lazyGameRulePolicyService() const {
    // The service gets this object to report to and needs it non-const, while the lazy getter is
    // const. The cast does no harm to constness in practice, as getGameRulePolicyService, which
    // triggers it, is itself non-const.
    return GameRulePolicyService::create(const_cast<GameRulePolicy*>(this));
}

// ---- What the player can do with them

bool GameRulePolicy::isPlayerDeveloper() const {
    // Either flag is enough, the player's own or that of his game data. Without a service or an
    // active player nobody is a developer.
    const auto* player = activePlayerService ? activePlayerService->getActivePlayer() : nullptr;
    return player && (player->getIsDeveloper() || (player->getGameData() && player->getGameData()->getIsDeveloper()));
}

// The order of the checks matters. The debug flag beats everything, and a premium game depends on
// its granted access alone, whatever the rank, platform or pack. Moving a check changes the answer
// for zones to which several apply.
GameZoneStatus GameRulePolicy::getGameZoneStatus(const GameZone* zone) {
    if (locator()->getControllers()->getDebugInfoController()->getGlobalFlag("AllGamesUnlocked"))
        return GameZoneStatus::Available;
    if (zone->isPremiumGame())
        return zone->getZoneData()->getPremiumAccessGranted() ? GameZoneStatus::Available : GameZoneStatus::Locked;
    // Developers skip the platform and rank checks but still need the game's pack.
    if (isPlayerDeveloper())
        return isGameInBundle(zone) ? GameZoneStatus::Available : GameZoneStatus::ComingSoon;
    // A game that is released for this platform but fails the version check can be had by
    // updating; one that isn't released yet is announced as coming soon.
    if (!isGameAvailableForCurrentPlatform(zone, nullptr))
        return isGameReleased(zone) ? GameZoneStatus::UpdateRequired : GameZoneStatus::ComingSoon;
    if (!isGameInBundle(zone))
        return GameZoneStatus::UpdateRequired;
    const auto* player = activePlayerService ? activePlayerService->getActivePlayer() : nullptr;
    // A minimum rank of 0 or less keeps the game locked instead of opening it to everybody. With a
    // minimum of 5, rank 5 opens the game and rank 4 doesn't.
    const int required = zone->getActualMinRank();
    const bool reached = required > 0 && player && player->getRankNumber() >= required;
    return reached ? GameZoneStatus::Available : GameZoneStatus::Locked;
}

bool GameRulePolicy::isGameReleased(const GameZone* zone) const {
    // Without zone data or a device policy the game counts as not released, which
    // getGameZoneStatus turns into ComingSoon.
    return zone->getZoneData() && deviceTypeRulePolicy &&
           deviceTypeRulePolicy->isSuitablePlatformBit(zone->getZoneData()->getReleasedPlatformBitmap());
}

// One fitting entry is enough. With the text below, application version 3.4.2 passes on Android,
// where 3.4.0 is needed, but not on iOS, where 3.5.0 is; there requiredVersion becomes "3.5.0". A
// zone without a minimum text has no entries and is not available.
bool GameRulePolicy::isGameAvailableForCurrentPlatform(const GameZone* zone, std::string* requiredVersion) const {
    // "2:3.4.0;1:3.5.0": the flags of the platforms, then the version that they need.
    constexpr int iosFlag = 1, androidFlag = 2;
    // Without a device policy the Android entries apply.
    const int ownFlag = deviceTypeRulePolicy && deviceTypeRulePolicy->isIOS() ? iosFlag : androidFlag;
    const auto* minimum = zone->getZoneData() ? zone->getZoneData()->getMinVersion() : nullptr;
    const auto own = versionNumbers(SettingsManager::getAppVersion()->getText());

    bool available = false;
    std::string missing;
    std::istringstream entries(minimum ? minimum->getText() : std::string());
    for (std::string entry; std::getline(entries, entry, ';');) {
        // The flags are bits, so an entry that starts with 3 counts for both platforms.
        if ((String(entry).intValue() & ownFlag) == 0)
            continue;
        // An entry without a colon has an empty version, which reads as {0, 0, 0} and so asks for
        // no particular version.
        const std::size_t colon = entry.find(':');
        const std::string version = colon == std::string::npos ? std::string() : entry.substr(colon + 1);
        // Arrays compare number by number from the left, so 3.10.0 is newer than 3.9.5, which a
        // comparison of the texts would get wrong.
        if (versionNumbers(version) <= own)
            available = true;
        else
            missing = version.empty() ? "???" : version;
    }
    // The last version that was too high is reported, even if another entry fitted. If none was
    // too high, the caller gets the whole minimum text, or "(null)" when there is none.
    if (requiredVersion)
        *requiredVersion = !missing.empty() ? missing : minimum ? minimum->getText() : "(null)";
    return available;
}

void GameRulePolicy::configureGameZonesAvailability(const engine::Array* zones) {
    // Failures are forgotten before the loop so that the zones are asked about afresh. The results
    // of isGameInBundle are dropped on purpose: the call matters for the look-up it starts.
    getGameRulePolicyService()->forgetFailures();
    if (zones)
        for (const auto* zone : zones->all<GameZone>())
            isGameInBundle(zone);
}

// The flag is ignored because a pack alone doesn't settle the status; the rank, for instance, may
// still lock the game.
void GameRulePolicy::onGamePackAvailableCallback(const GameZone* zone, bool) {
    onGameZoneStatusChanged(zone);
}

void GameRulePolicy::onGameZoneStatusChanged(const GameZone* zone) {
    notifyListenersGameZoneStatusChanged(zone, getGameZoneStatus(zone));
}

// ---- What the lobby offers for a zone

bool GameRulePolicy::shouldShowFavoriteFeature(const GameZone* zone) {
    auto* favourites = locator()->getRemoteEngineServices()->getFavouriteGamesService();
    // A negative position means that there is no room for another favourite.
    return isGameAvailable(zone) && favourites && favourites->getFirstEmptyPosition() >= 0 &&
           !favourites->contains(zone->getZoneId());
}

bool GameRulePolicy::shouldShowRemoveFeature(const GameZone* zone) {
    return !isGameBuiltIn(zone) && GameResourcesLoader::isGameDownloaded(zone);
}

// The last case covers a built-in game that is already a favourite: neither feature applies to it,
// yet the popup is shown while the game is available.
bool GameRulePolicy::shouldShowAddRemovePopupLayer(const GameZone* zone) {
    return shouldShowFavoriteFeature(zone) || shouldShowRemoveFeature(zone) ||
           (isGameAvailable(zone) && isGameBuiltIn(zone));
}
