/*
 * Reads the turns and prizes of a board game from JSON into plain values. Both lists are emptied
 * before they are filled, so an object can be read into again.
 */
#pragma once

#include <numeric>

#include "Classes/Features/Campaigns/CampaignClientConfiguration.h"

namespace DynamicTemplateControllers::CampaignBoard::Model {

/// A throw of the dice, and where it leads.
class TurnData : public Campaign::BaseModel::TurnData {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        Campaign::BaseModel::TurnData::readFromJson(dictionary);
        dice.clear();
        // Keys count up from Dice1, and the first missing or negative one ends the list: Dice1 =
        // 3, Dice2 = 5 and Dice4 = 2 give 3 and 5.
        for (int number = 1;; ++number) {
            const int value = AbstractJsonParser::getInt(dictionary, ("Dice" + std::to_string(number)).c_str(), -1);
            if (value < 0)
                return;
            dice.push_back(value);
        }
    }
    // Without dice the sum is 0.
    int getDiceTotal() const { return std::accumulate(dice.begin(), dice.end(), 0); }

    std::vector<int> dice;
};

/// What lies on a cell of the board.
class Prize : public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        Position = AbstractJsonParser::getInt(dictionary, "Position", -1);
        Symbol = AbstractJsonParser::getString(dictionary, "Symbol");
    }

    int Position = -1;
    StrongPointer<engine::String> Symbol;  // its look
};

class ClientConfig : public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        prizes.clear();
        const auto* list = AbstractJsonParser::getArray(dictionary, "Prizes");
        for (unsigned index = 0; list && index < list->count(); ++index) {
            const auto* prize = list->at<engine::Dictionary>(index);
            // A null entry ends the reading; the prizes before it are kept.
            if (!prize)
                return;
            prizes.emplace_back().readFromJson(prize);
        }
    }

    std::vector<Prize> prizes;
};

}  // namespace DynamicTemplateControllers::CampaignBoard::Model
