#pragma once

#include <memory>
#include <optional>
#include <random>
#include <vector>

#include "Host/Server/GameServer.h"

namespace host {

/// A table of the social cashback's mini game: the player and three others, who are played here, put their coins into
/// pots and pick them in turn. Some pots hide a card.
///
/// Each pick of the player also decides those of the others until he is next; without any they come with the table.
class CashbackTable {
public:
    using Json = GameServer::Json;

    /// The player brings so many coins.
    CashbackTable(const Json& player, double coins, std::uint32_t seed);

    const std::string& getId() const { return id; }
    /// The table with the rounds after that one.
    Json describe(int afterRound = 0) const;
    /// "opened", and "seated" when the player has taken part.
    void setStatus(const std::string& status);
    /// Answers as describe() does. A call that comes again, as its round shows, picks nothing.
    Json pick(int potId, int lastRoundId);
    /// What the player gets, once. Who leaves too early gets nothing.
    double settle();

private:
    struct Card {
        int type = 0;  // 0: none
        double value = 0;
    };
    struct Pot {
        int id;
        long long playerId;
        double prize;
        Card card;
        bool isEmpty = false;
    };
    struct Player {
        long long id;
        std::string name;
        double start;
        double balance = 0;
    };

    int draw(int lowest, int highest);
    void fillPots();
    bool isOver() const;
    bool isPlayersTurn() const { return !isOver() && players[turn].id == playerId; }
    void letOthersPick();
    void open(Pot& pot);
    void play(const Card& card, Player& picker);
    Json describeResults() const;

    std::mt19937 random;
    std::string id;
    long long playerId = 0;
    std::vector<Player> players;
    std::vector<Pot> pots;
    std::size_t turn = 0;
    int extraTurns = 0;
    bool isClockwise = true;
    Json rounds = Json::array();
    std::string openedTime;
    std::string seatedTime;
    bool isSettled = false;
};

/// The calls about the table, while there is one. `pay` gets what the player has won and answers him.
void openCashbackTable(GameServer& server, const std::shared_ptr<std::optional<CashbackTable>>& table,
                       const std::function<GameServer::Json(double)>& pay);

}  // namespace host
