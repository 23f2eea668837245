/*
 * Keeps what a debug panel can list and change: global flags by name, and local flags, texts and
 * commands that belong to some object. Objects register under their own pointer and a name, and
 * the panel gets lists of small records, which it hands back to read or set a local flag. A change
 * of a global flag goes through setGlobalFlag, which stores it and then tells the observers of
 * that name. The last part opens and closes the panel itself, one at a time and only for those who
 * may see it.
 */
#include "Classes/DeveloperTools/DebugInfoController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DeveloperTools.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Director/Director.h"

using engine::Array;
using engine::Object;
using engine::String;

// ---- What the panel lists

LocalDebugFlagInfo::LocalDebugFlagInfo(std::string_view name, Object* target, bool readOnly)
    : name(String::create(std::string(name))), target(target), readOnly(readOnly) {}

DebugInfoData::DebugInfoData(std::string_view key, String* value, Object* owner)
    : key(String::create(std::string(key))), value(value), owner(owner) {}

DebugActionData::DebugActionData(Object* owner, std::string_view description, std::function<void()> action)
    : owner(owner), description(String::create(std::string(description))), action(std::move(action)) {}

DebugInfoController::DebugInfoController() {
    // The controller lists a switch of its own in the same way as other objects do.
    registerLocalFlag(
        "KeepActiveCheatAfterSpin", this, [this] { return getKeepActiveCheatAfterSpin(); },
        [this](bool keep) { setKeepActiveCheatAfterSpin(keep); });
}

DebugInfoController::~DebugInfoController() = default;

// ---- Switches of the whole application

bool DebugInfoController::getGlobalFlag(const char* flagName) {
    if (!flagName)
        return REPORT_ASSERTION("flagName may not be NULL"), false;
    if (const auto flag = globalFlags.find(flagName); flag != globalFlags.end())
        return flag->second;
    // Asking for an unknown flag enters it as off, so that getGlobalFlags lists it from then on.
    setGlobalFlag(flagName, false);
    return false;
}

void DebugInfoController::setGlobalFlag(const char* flagName, bool value) {
    if (!flagName)
        return REPORT_ASSERTION("flagName may not be NULL");
    // A new flag is announced even when it is off; a known one only when its value changes.
    // Setting true twice tells the observers once.
    const auto [flag, isNew] = globalFlags.try_emplace(flagName, value);
    if (!isNew && flag->second == value)
        return;
    // Stored before anyone is told, so that an observer who asks for the flag gets the new value.
    flag->second = value;
    notifyObservers(flagName, value);
}

void DebugInfoController::notifyObservers(std::string_view flagName, bool value) {
    std::vector<std::pair<WeakPointer<Object>, engine::Selector<bool>>> told;  // observers may register others
    globalFlagObservers.forEach([&](Object* target, const std::string& name, const engine::Selector<bool>& selector) {
        if (name == flagName)
            told.emplace_back(target, selector);
    });
    // If the first observer's call ends the life of the second, the second's weak pointer is empty
    // and it is skipped. The strong pointer keeps a target alive for the length of its own call.
    for (const auto& [observer, selector] : told)
        if (const StrongPointer<Object> target = observer)  // it may give itself up meanwhile
            selector.call(target, value);
}

bool DebugInfoController::registerGlobalFlagObserver(const char* flagName, Object* target,
                                                     engine::Selector<bool> updateSelector) {
    // Read before the observer is entered: if this creates the flag, the new observer isn't called
    // for it but gets the value as the result.
    const bool value = getGlobalFlag(flagName);
    if (!target)
        REPORT_ASSERTION("target may not be NULL");
    else if (!updateSelector)
        REPORT_ASSERTION("updateSelector may not be NULL");
    else if (flagName)
        globalFlagObservers.set(target, flagName, updateSelector);
    return value;
}

void DebugInfoController::resetGlobalFlags() {
    // Collected first, because setGlobalFlag calls observers, and these may add flags while the
    // map is being walked through.
    std::vector<std::string> switchedOn;
    for (const auto& [name, value] : globalFlags)
        if (value)
            switchedOn.push_back(name);
    for (const auto& name : switchedOn)
        setGlobalFlag(name.c_str(), false);

    auto* configuration = locator()->getAppConfiguration();
    // Looks below "Debug", with the section between if there is one: "AllGamesUnlocked" is read
    // from "Debug", "Cheat", "AllGamesUnlocked". A missing text means off. A flag that was on and
    // is configured as on is switched off and on again, and its observers hear both.
    const auto configure = [&](const char* flag, auto... section) {
        const auto* text = configuration->findString("Debug", section..., flag);
        setGlobalFlag(flag, text && text->boolValue());
    };
    for (const char* flag :
         {"SkipPreload", "LowBetModeEnabled", "Mute_LobbyBackgroundMusic", "SwitchBundleVersionTo_2"})
        configure(flag);
    for (const char* flag : {"AllGamesUnlocked", "EnableDebugPanelForAll"})
        configure(flag, "Cheat");
    for (const char* flag :
         {"DisplayGamePackVersions", "DisplayGameZoneNames", "DisplayDownloadPercentage", "EnableGenericIconOverlays"})
        configure(flag, "Info");
    configure("ShouldOverrideLocalizations", "Test");
}

Array* DebugInfoController::getGlobalFlags() {
    auto* names = Array::create();
    // Only the names go into the list; the values are to be asked for with getGlobalFlag.
    for (const auto& flag : globalFlags)
        names->addObject(String::create(flag.first));
    return names;
}

// ---- Booleans inside objects

void DebugInfoController::registerLocalFlag(const char* flagName, Object* target, std::function<bool()> getter,
                                            std::function<void(bool)> setter) {
    if (!flagName)
        return REPORT_ASSERTION("flagName may not be NULL");
    if (!target)
        return REPORT_ASSERTION("target may not be NULL");
    if (!getter)
        return REPORT_ASSERTION("getterSelector may not be NULL");
    // The setter may be empty, unlike the getter: such a flag can be read but not changed.
    localFlags.set(target, flagName, {std::move(getter), std::move(setter)});
}

Array* DebugInfoController::getLocalFlagsList() {
    auto* list = Array::create();
    localFlags.forEach([&](Object* target, const std::string& name, const LocalFlag& flag) {
        // The missing setter becomes the record's read-only mark.
        list->addObject(engine::autoreleased(new LocalDebugFlagInfo(name, target, !flag.setter)));
    });
    return list;
}

const DebugInfoController::LocalFlag* DebugInfoController::findLocalFlag(const LocalDebugFlagInfo* localFlag) {
    if (!localFlag)
        return REPORT_ASSERTION("localFlag may not be NULL"), nullptr;
    if (!localFlag->getName())
        return REPORT_ASSERTION("localFlag->getName() may not be NULL"), nullptr;
    if (!localFlag->getTarget())
        return REPORT_ASSERTION("localFlag->getTarget() may not be NULL"), nullptr;
    // Found by target and name together, so that two objects can have flags of the same name.
    return localFlags.get(localFlag->getTarget(), localFlag->getName()->getText());
}

bool DebugInfoController::getLocalFlag(const LocalDebugFlagInfo* localFlag) {
    const auto* flag = findLocalFlag(localFlag);
    // An unknown flag reads as off, just like one that is off.
    return flag && flag->getter();
}

void DebugInfoController::setLocalFlag(const LocalDebugFlagInfo* localFlag, bool value) {
    const auto* flag = findLocalFlag(localFlag);
    // A read-only flag is left alone without a report.
    if (!flag || !flag->setter)
        return;
    const auto setter = flag->setter;  // it may register others
    setter(value);
}

// ---- Texts

void DebugInfoController::setDebugInfo(const char* infoKey, String* value, Object* owner) {
    if (!infoKey)
        return REPORT_ASSERTION("infoKey may not be NULL");
    if (!value)
        return REPORT_ASSERTION("value may not be NULL");
    if (!owner)
        return REPORT_ASSERTION("owner may not be NULL");
    debugInfo.set(owner, infoKey, value);
}

Array* DebugInfoController::getDebugInfo() {
    auto* list = Array::create();
    debugInfo.forEach([&](Object* owner, const std::string& key, String* value) {
        list->addObject(engine::autoreleased(new DebugInfoData(key, value, owner)));
    });
    return list;
}

// ---- Commands

void DebugInfoController::registerDebugAction(const char* description, Object* owner, engine::CallSelector selector) {
    if (!selector)
        return REPORT_ASSERTION("selector may not be NULL");
    // The stored command has a weak pointer, so that registering doesn't keep the owner alive. The
    // strong one inside holds it during the call. Description and owner are checked by the
    // overload that this goes to.
    registerDebugAction(description, owner, [owner = WeakPointer<Object>(owner), selector] {
        const StrongPointer<Object> target = owner;
        selector.call(target);
    });
}

void DebugInfoController::registerDebugAction(const char* description, Object* owner, LocalSelector function) {
    if (!description)
        return REPORT_ASSERTION("description may not be NULL");
    if (!owner)
        return REPORT_ASSERTION("obj may not be NULL");
    if (!function)
        return REPORT_ASSERTION("function may not be NULL");
    debugActions.set(owner, description, std::move(function));
}

Array* DebugInfoController::getDebugActions() {
    auto* list = Array::create();
    debugActions.forEach([&](Object* owner, const std::string& description, const LocalSelector& action) {
        list->addObject(engine::autoreleased(new DebugActionData(owner, description, action)));
    });
    return list;
}

// ---- Cheats

void DebugInfoController::setCheatsFormat(String* format, Object* acceptor, Array* items, Array* descriptions) {
    if (!format)
        return REPORT_ASSERTION("cheatsFormat may not be NULL");
    if (!acceptor)
        return REPORT_ASSERTION("cheatsAcceptor may not be NULL");
    // The items and their descriptions may be null; only the format and the acceptor are required.
    cheatsFormat = format;
    cheatsAcceptor = acceptor;
    allowedItems = items;
    itemDescriptions = descriptions;
}

String* DebugInfoController::getCheatsFormat() const {
    // A format is of use only with somebody to accept the cheats, so null is returned when either
    // is missing or the format is empty.
    return cheatsAcceptor && cheatsFormat && !cheatsFormat->isEmpty() ? cheatsFormat.getObject() : nullptr;
}

void DebugInfoController::setActiveCheat(const String* cheat) {
    // A copy, so that the caller's string can change or go without touching the active cheat. Null
    // ends the cheat.
    activeCheat = cheat ? String::create(cheat->getText()) : nullptr;
    // The text belongs to the new copy and not to the controller, so each cheat is entered under
    // an owner of its own.
    if (cheat)
        setDebugInfo("ActiveCheat", String::create(cheat->getText()), activeCheat);
}

// ---- The panel

void DebugInfoController::showDebugPanel() {
    if (debugPanel)
        return;
    auto* panel = DeveloperTools::createDebugPanel();
    debugPanel = panel;
    // The creation may give null; then debugPanel stays empty, isDebugPanelShown says false and a
    // later call tries again.
    if (panel)
        engine::Director::sharedDirector()->addRootNodeChild(panel, engine::RootNodeLevelOverlays);
}

bool DebugInfoController::isDebugPanelShown() const {
    return debugPanel;
}

void DebugInfoController::hideDebugPanel() {
    // Holds the panel until it is out of its parent, since the member is emptied before that.
    const StrongPointer<BaseLayer> panel = debugPanel;
    debugPanel = nullptr;  // another one may be opened at once
    if (panel)
        panel->removeFromParent();
}

static bool isDeveloperConnected() {
    if (!SettingsManager::isUserConnectedToFacebook())
        return false;
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Either mark is enough, the player's own or the one in the game data, which may be missing.
    return player && (player->getIsDeveloper() || (player->getGameData() && player->getGameData()->getIsDeveloper()));
}

bool DebugInfoController::showDebugPanelIfAllowed() {
    // The tools must be included in both cases. Then a connected developer gets the panel, and
    // anybody else only while "EnableDebugPanelForAll" is on.
    if (!DeveloperTools::areIncluded() || (!isDeveloperConnected() && !getGlobalFlag("EnableDebugPanelForAll")))
        return false;
    showDebugPanel();
    // Also true when the panel was already open: the result tells whether it is allowed, not
    // whether it is new.
    return true;
}
