#pragma once

#include <map>
#include <set>

#include "Classes/Model/Messages/EventMessage.h"

namespace DynamicTemplateControllers::TreasureHunt {

/// Which chests the player has opened at which station, and whether he has begun the campaign. A file beside the
/// message's pictures keeps it for the popup's next showing.
class CachingService : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(CachingService)
    /// What the file has for another campaign doesn't count.
    virtual bool init(EventMessage* message, int newCampaignId);

    virtual EventMessage* getEventMessage() const { return eventMessage; }
    void setEventMessage(EventMessage* message) { eventMessage = message; }

    void saveChestIndex(int station, int chest);
    /// Until the next writing the file doesn't know of it.
    void addChest(int station, int chest) { picks[station].insert(chest); }
    std::set<int> getChestsIndexes(int station) const;
    void reset();
    void onStartBtnClicked();
    bool isStartBtnClicked() const { return started; }

    void cache() const;
    /// Null without a folder for the message.
    engine::String* getCachedFilePath() const;
    std::string getCampaignIdKey() const;

private:
    void read(const engine::Dictionary* campaign);

    StrongPointer<EventMessage> eventMessage;
    int campaignId = 0;
    std::map<int, std::set<int>> picks;
    bool started = false;
};

}  // namespace DynamicTemplateControllers::TreasureHunt
