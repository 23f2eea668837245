#pragma once

#include "Classes/Features/Campaigns/CampaignClientConfiguration.h"
#include "Classes/Utils/Text/TextFields.h"

namespace DynamicTemplateControllers::CrosswordPuzzle::Model {

/// The letters that a turn wins, in the order in which the wheel shows them.
class TurnData : public Campaign::BaseModel::TurnData {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        Campaign::BaseModel::TurnData::readFromJson(dictionary);
        Letters = textOf(AbstractJsonParser::getString(dictionary, "Letters"));
    }

    std::string Letters;
};

/// A cell that has multiplied the word's reward.
class WordMultiplier : public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        MultValue = AbstractJsonParser::getDouble(dictionary, "MultValue", -1);
        MultPos = AbstractJsonParser::getInt(dictionary, "MultPos", -1);
        MultStyle = textOf(AbstractJsonParser::getString(dictionary, "MultStyle"));
    }

    double MultValue = -1;  // only one above 1 marks a cell
    int MultPos = -1;       // of the letter
    std::string MultStyle;  // the cell's look
};

/// A word of the puzzle and what it pays.
class WordData : public RewardProtocol, public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        RewardProtocolParser::parseRewardProtocol(dictionary, this);
        Text = textOf(AbstractJsonParser::getString(dictionary, "Text"));
        X = AbstractJsonParser::getInt(dictionary, "X", -1);
        Y = AbstractJsonParser::getInt(dictionary, "Y", -1);
        isVertical = textOf(AbstractJsonParser::getString(dictionary, "Mode")) == "V";
        multiplier.readFromJson(dictionary);
    }
    /// Column and row of a letter; row 0 is the uppermost.
    std::pair<int, int> getPlace(int letter) const {
        return isVertical ? std::pair(X, Y + letter) : std::pair(X + letter, Y);
    }

    std::string Text;
    int X = -1;
    int Y = -1;
    bool isVertical = false;
    WordMultiplier multiplier;
};

class ClientConfig : public JsonReadable {
public:
    void readFromJson(const engine::Dictionary* dictionary) override {
        words.clear();
        if (const auto* list = AbstractJsonParser::getArray(dictionary, "Words"))
            for (const auto* word : list->all<engine::Dictionary>())
                words.emplace_back().readFromJson(word);
    }

    std::vector<WordData> words;
};

}  // namespace DynamicTemplateControllers::CrosswordPuzzle::Model
