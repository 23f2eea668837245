/*
 * Keeps the chests picked at each station and the start of the campaign in memory and mirrors them
 * in a property list. init restores the entry of its campaign; saveChestIndex, reset and
 * onStartBtnClicked change the state and write it at once through cache. In the file, the
 * campaign's key leads to the start flag and to a dictionary of stations, each with its chests
 * joined into one text. Each writing builds the root anew with this one campaign, so entries of
 * others don't survive it.
 */
#include "Classes/Features/CampaignGames/TreasureHunt/CachingService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Files/PropertyList.h"

using engine::Dictionary;
using engine::String;

namespace DynamicTemplateControllers::TreasureHunt {

static constexpr const char* picksKey = "user_picks";
static constexpr const char* startedKey = "campaign_started";

bool CachingService::init(EventMessage* message, int newCampaignId) {
    eventMessage = message;
    campaignId = newCampaignId;
    // The path depends on the message and the key on the campaign's id, so both are set before.
    // Without a file or a matching entry the state stays empty, and init still succeeds.
    const auto* path = getCachedFilePath();
    const auto* file = FileUtils::doesFileExistAtPath(path) ? engine::readPropertyList(path->getText()) : nullptr;
    if (const auto* campaign = file ? file->get<Dictionary>(getCampaignIdKey()) : nullptr)
        read(campaign);
    return true;
}

void CachingService::read(const Dictionary* campaign) {
    // Read before the stations, because the return below would otherwise lose the flag of a
    // campaign begun without a pick.
    started = StringUtils::getBool(campaign->objectForKey(startedKey), false);
    const auto* stations = campaign->get<Dictionary>(picksKey);
    if (!stations)
        return;
    for (const auto& [key, number, hasNumber, value, hash] : *stations) {
        const auto* text = engine::cast<String>(value);
        if (!text)
            continue;
        std::set<int> chests;
        // Takes apart what cache has joined: "3;7" becomes the chests 3 and 7.
        for (const auto* chest : StringUtils::extractNumberContainingStrings(text, false, false)->all<String>())
            chests.insert(chest->intValue());
        picks.emplace(String(key).intValue(), std::move(chests));
    }
}

void CachingService::saveChestIndex(int station, int chest) {
    addChest(station, chest);
    cache();
}

std::set<int> CachingService::getChestsIndexes(int station) const {
    // A lookup with find leaves no empty entry behind for a station without picks.
    const auto found = picks.find(station);
    return found == picks.end() ? std::set<int>() : found->second;
}

void CachingService::reset() {
    picks.clear();
    started = false;
    // The file is overwritten with the empty state, so the old picks don't return at the next
    // init.
    cache();
}

void CachingService::onStartBtnClicked() {
    started = true;
    cache();
}

String* CachingService::getCachedFilePath() const {
    const auto* folder = eventMessage ? locator()->getFilesManager()->getDynamicPopupPath(eventMessage) : nullptr;
    if (StringUtils::isStringEmpty(folder))
        return nullptr;
    const auto* templatePath = eventMessage->getTemplatePath();
    const std::string name = textOf(templatePath ? StringUtils::getLastPathComponent(templatePath) : nullptr);
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // The name is cut at its first dot: "board.v2.ccbi" and user 42 give
    // "cache__board__userPicks__42.plist". A name without a dot stays whole. The folder goes in
    // front as it is, with no separator added, and 0 stands for no player.
    return String::createWithFormat("%scache__%s__userPicks__%d.plist", folder->getCString(),
                                    name.substr(0, name.find('.')).c_str(),
                                    player ? static_cast<int>(player->getUserId()) : 0);
}

std::string CachingService::getCampaignIdKey() const {
    return "campaignId_" + std::to_string(campaignId);
}

void CachingService::cache() const {
    const auto* path = getCachedFilePath();
    // Without a path the state lives in memory alone.
    if (!path)
        return;
    TextFields stations;
    for (const auto& [station, chests] : picks) {
        std::string text;
        for (const int chest : chests)
            text += (text.empty() ? "" : ";") + std::to_string(chest);
        // A station without chests is left out, and reading gives an empty set for it all the
        // same.
        if (!text.empty())
            stations.add(std::to_string(station).c_str(), text);
    }
    TextFields campaign;
    campaign.add(startedKey, started);
    static_cast<Dictionary*>(campaign)->setObject(stations, picksKey);
    auto* root = Dictionary::create();
    root->setObject(campaign, getCampaignIdKey());
    engine::writePropertyList(root, path->getText());
}

}  // namespace DynamicTemplateControllers::TreasureHunt
