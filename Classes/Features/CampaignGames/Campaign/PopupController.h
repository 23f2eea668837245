#pragma once

#include "Classes/Features/CampaignGames/PopupController.h"
#include "Classes/Features/Campaigns/CampaignDataCache.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"

namespace DynamicTemplateControllers::Campaign {

/// The base of a campaign's game. The server has fixed every turn of it; one is played for each showing of the message.
///
/// `TurnData` derives from BaseModel::TurnData. `ClientConfig` reads what else the game needs from the same
/// configuration; JsonReadable reads nothing.
template <class TurnData, class ClientConfig>
class PopupController : public Abstract::PopupController {
public:
    using Flow = CampaignClientConfiguration::Flow<TurnData, ClientConfig>;

    /// False for a message without a campaign.
    bool init(EventMessage* message) override {
        campaignDataCache = CampaignUtils::getDataCacheForMessage(message);
        return Abstract::PopupController::init(message) && campaignDataCache;
    }

    /// The turns with their rewards, and the game's own configuration. Empty when the server has fixed none.
    virtual const Flow& getCampaignFlowConfig() const {
        return lazyAssignmentFunc(flow, this, &PopupController::lazyCampaignFlowConfig);
    }
    virtual Flow lazyCampaignFlowConfig() const {
        const auto* message = getEventMessage();
        const auto* name = message ? CampaignUtils::getCampaignClientConfiguration(message->getData()) : nullptr;
        const auto* read =
            name
                ? campaignDataCache->template getCampaignClientConfiguration<TurnData, ClientConfig>(name->getCString())
                : nullptr;
        return read ? read->getValue() : Flow();
    }

    /// The one that this showing plays.
    virtual const Optional<TurnData>& getTurnToPlay() const {
        return lazyAssignmentFunc(turnToPlay, this, &PopupController::lazyTurnToPlay);
    }
    virtual Optional<TurnData> lazyTurnToPlay() const {
        const auto* entry = getTurnEntry();
        return entry ? Optional<TurnData>(entry->data) : Optional<TurnData>();
    }

protected:
    CampaignDataCache* getCampaignDataCache() const { return campaignDataCache; }

    /// Where the turn to play begins; without one, where the latest has ended.
    int findStartPosition() const {
        if (shouldPlayTurn() && getTurnToPlay().hasValue())
            return getTurnToPlay().value().StartPosition;
        const auto& turns = getCampaignFlowConfig().first;
        const int played = campaignDataCache->getCurrentGoalIndex();
        return played >= 1 && played <= static_cast<int>(turns.size()) ? turns[played - 1].data.FinalPosition : 0;
    }

    /// Null when the message names no turn of the list.
    const CampaignClientConfiguration::TurnEntry<TurnData>* getTurnEntry() const {
        const auto& turns = getCampaignFlowConfig().first;
        const int index = getTurnIndex().hasValue() ? getTurnIndex().value() : -1;
        return index >= 0 && index < static_cast<int>(turns.size()) ? &turns[index] : nullptr;
    }

private:
    StrongPointer<CampaignDataCache> campaignDataCache;
    LazyWrapper<Flow> flow;
    LazyWrapper<Optional<TurnData>> turnToPlay;
};

/// For popups that play no turns.
using PlainPopupController = PopupController<BaseModel::TurnData, JsonReadable>;

}  // namespace DynamicTemplateControllers::Campaign
