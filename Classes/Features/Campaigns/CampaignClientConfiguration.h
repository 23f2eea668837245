/*
 * Turns the parsed JSON of a campaign's game into typed data. The function read walks the "Turns"
 * array, where each TurnEntry takes its turn and its reward from the same dictionary, then lets
 * the ClientConfig read the whole configuration and returns both in one wrapper. The types are
 * template parameters, so a game can bring its own.
 */
#pragma once

#include <utility>
#include <vector>

#include "Classes/Model/Parsers/RewardProtocolParser.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/JsonConvertible.h"
#include "Engine/Base/Array.h"

namespace DynamicTemplateControllers::Campaign::BaseModel {

/// What every campaign's game reads of a turn.
class TurnData : public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        // A missing position becomes -1, which can't be mistaken for a station, as those count
        // from 1.
        StartPosition = AbstractJsonParser::getInt(dictionary, "StartPosition", -1);
        FinalPosition = AbstractJsonParser::getInt(dictionary, "FinalPosition", -1);
        BoardCompleted = AbstractJsonParser::getBool(dictionary, "BoardCompleted", false);
    }

    int StartPosition = -1;
    int FinalPosition = -1;
    bool BoardCompleted = false;
};

}  // namespace DynamicTemplateControllers::Campaign::BaseModel

/// The game of a campaign as the server has fixed it: its turns, and what else the game reads.
namespace CampaignClientConfiguration {

template <class TurnData>
class TurnEntry : public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        data.readFromJson(dictionary);
        RewardProtocolParser::parseRewardProtocol(dictionary, &reward);
    }

    TurnData data;
    RewardProtocol reward;
};

template <class TurnData, class ClientConfig>
using Flow = std::pair<std::vector<TurnEntry<TurnData>>, ClientConfig>;

/// Null without a list of turns.
template <class TurnData, class ClientConfig>
CCCopyValueWrapper<Flow<TurnData, ClientConfig>>* read(const engine::Dictionary* configuration) {
    const auto* turns = configuration ? AbstractJsonParser::getArray(configuration, "Turns") : nullptr;
    if (!turns)
        return nullptr;
    Flow<TurnData, ClientConfig> flow;
    for (auto* element : *turns) {
        const auto* turn = engine::cast<engine::Dictionary>(element);
        // Reading stops at the first element that isn't a dictionary and keeps the turns before
        // it: of {turn, turn, 5, turn} two remain. An empty array gives an empty list, not null.
        if (!turn)
            break;
        flow.first.emplace_back().readFromJson(turn);
    }
    flow.second.readFromJson(configuration);
    return CCCopyValueWrapper<Flow<TurnData, ClientConfig>>::create(std::move(flow));
}

}  // namespace CampaignClientConfiguration
