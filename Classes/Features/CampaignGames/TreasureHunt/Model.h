#pragma once

#include "Classes/Features/Campaigns/CampaignClientConfiguration.h"
#include "Classes/Utils/Text/JsonFields.h"

namespace DynamicTemplateControllers::TreasureHunt::Model {

/// What lies in a chest.
enum class PickType {
    None = -1,
    Extra,  // the player may open another one
    Success,
    Fail,
};

/// The chests of a station, in the order in which they are opened. Stations count from 1.
class TurnData : public Campaign::BaseModel::TurnData {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        Campaign::BaseModel::TurnData::readFromJson(dictionary);
        Selected = std::max(AbstractJsonParser::getInt(dictionary, "Selected", -1), 0);
        const auto* picks = AbstractJsonParser::getArray(dictionary, "Picks");
        Picks.assign(picks ? picks->count() : 0, PickType::None);
        for (unsigned index = 0; index < Picks.size(); ++index) {
            const auto* pick = picks->at<engine::String>(index);
            if (!pick)
                return;
            Picks[index] = named(pick, {"Extra", "Success", "Fail"}, PickType::None);
        }
    }

    int Selected = 0;  // earlier turns have opened so many at the station
    std::vector<PickType> Picks;
};

}  // namespace DynamicTemplateControllers::TreasureHunt::Model
