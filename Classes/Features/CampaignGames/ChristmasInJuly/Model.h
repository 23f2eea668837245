/*
 * Reads one turn of the campaign from JSON: the names of its islands, its prizes, and whether it
 * is a mega win, on top of what the base class reads.
 */
#pragma once

#include "Classes/Features/Campaigns/CampaignClientConfiguration.h"
#include "Engine/Base/Values.h"

namespace DynamicTemplateControllers::ChristmasInJuly::Model {

/// A voyage from island to island.
class TurnData : public Campaign::BaseModel::TurnData {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        Campaign::BaseModel::TurnData::readFromJson(dictionary);
        MegaWin = AbstractJsonParser::getBool(dictionary, "MegaWin", false);
        // Emptied first, so a second read replaces the names instead of adding to them. A missing
        // array leaves the list empty.
        Islands.clear();
        const auto* names = AbstractJsonParser::getArray(dictionary, "Islands");
        // Ends at the first index that yields no string. Entry 0 belongs to StartPosition, entry 1
        // to the position after it.
        for (unsigned index = 0; const auto* name = names ? names->at<engine::String>(index) : nullptr; ++index)
            Islands.push_back(name->getText());
        Prizes.clear();
        const auto* prizes = AbstractJsonParser::getArray(dictionary, "Prizes");
        for (unsigned index = 0; const auto* prize = prizes ? prizes->at<engine::CCNumber>(index) : nullptr; ++index)
            Prizes.push_back(prize->getLongLongValue());
    }

    std::vector<std::string> Islands;  // their names, from the start on
    std::vector<long long> Prizes;     // of a player of the first rank
    bool MegaWin = false;
};

}  // namespace DynamicTemplateControllers::ChristmasInJuly::Model
