#pragma once

#include "Classes/Features/SocialCashback/SocialCashbackMiniGameRestarter.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/Model/Social/SocialCashbackMiniGame.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Classes/Utils/Objects/Properties.h"

class PlaySocialCashbackMiniGameRoundResult;
class ServerAPIResult;
class SocialCashbackConfiguration;

namespace SCMGVurivezuriVavur::Flow {

class Controller;

/// Nothing when the server is to decide alone.
using PickedPotID = Optional<int>;
using AnimationCallback = SingleUseVoidDelegate0<Controller>;
/// Gets the pot and whether it was picked for a player who was too slow.
using InputCallback = SingleUseVoidDelegate2<Controller, PickedPotID, bool>;

/// Runs a table of the mini game: who is next, what the scene shows and what the server hears.
///
/// The server decides everything: the player's pick is a proposal. It tells the rounds up to his next turn at once, and
/// they are shown one after the other.
class Controller : public engine::Object, public ConnectionIssuePopupLayerDelegate {
public:
    /// The scene. Each step ends with a call of `done`, exactly one.
    class Delegate {
    public:
        virtual ~Delegate() = default;
        virtual void waitForPlayerToJoin(AbstractVoidDelegate0* done) = 0;
        /// `initial`: for the first time at this table.
        virtual void giveCrownToPlayer(SocialCashbackMiniGamePlayer* player, AbstractVoidDelegate0* done,
                                       bool initial) = 0;
        /// What the players start with goes into the pots.
        virtual void clearPlayerBalances(AbstractVoidDelegate0* done) = 0;
        virtual void showPlayerZeroBalances() = 0;
        virtual void placeInitialPots(engine::Array* pots, AbstractVoidDelegate0* done) = 0;
        /// Shows a table in the middle of the game, as it is after that round.
        virtual void recoverGameState(SocialCashbackMiniGame* game, int roundId,
                                      SocialCashbackMiniGamePlayer* crownHolder, AbstractVoidDelegate0* done) = 0;
        /// Players of the server pick after `turnDuration` seconds, the others have `maxTurnDuration`. With a strategic
        /// player only his pots may be picked for one who is too slow.
        virtual void waitForPlayerToPickAPot(SocialCashbackMiniGamePlayer* player, engine::Array* pots,
                                             Optional<float> turnDuration, float maxTurnDuration,
                                             Optional<long long> strategicPlayerId,
                                             AbstractVoidDelegate2<Optional<int>, bool>* input) = 0;
        virtual void showPotPickingAnimation(SocialCashbackMiniGamePlayer* player, SocialCashbackMiniGamePot* pot,
                                             AbstractVoidDelegate0* done) = 0;
        virtual void showPlayerReward(SocialCashbackMiniGamePlayer* player, SocialCashbackMiniGamePot* pot,
                                      AbstractVoidDelegate0* done) = 0;
        virtual void synchronizePlayers(engine::Array* balancesOnFinish, AbstractVoidDelegate0* done) = 0;
        virtual void showSummaryPopup(engine::Array* results, AbstractVoidDelegate0* done) = 0;
        virtual void miniGameFlowEnded(SocialCashbackMiniGame* game) = 0;
    };

    enum class RequestType { None = 0, SettlePickedPot = 1, SettleMiniGame = 2, ResumeMiniGameState = 3 };

    CREATE_WITH_INIT_ARGUMENTS(Controller)
    Controller();
    ~Controller() override;
    virtual bool init(SocialCashbackMiniGame* game, Delegate* delegate, SocialCashbackMiniGameRestarter* restarter);

    /// Once, when the scene can be seen.
    void startFlow();

    SocialCashbackMiniGame* getMiniGame() const { return miniGame; }
    SocialCashbackMiniGamePlayer* getCurrentPlayer() const { return currentPlayer; }
    engine::Array* getPots() const { return miniGame ? miniGame->getPots() : nullptr; }
    engine::Array* getMiniGameResults() const { return miniGame ? miniGame->getResults() : nullptr; }
    // These are null for what isn't there.
    SocialCashbackMiniGameRound* getRound(int index) const;
    SocialCashbackMiniGamePlayer* getPlayerWithID(long long id) const;
    SocialCashbackMiniGamePot* getPotWithID(int id) const;
    engine::String* getMiniGameId() const;

    // Of the popup about the connection: the request goes out once more, whatever he presses.
    void onCancel() override { onRetry(); }
    void onRetry() override;

private:
    enum State {
        Created,
        Joining,
        Crowned,
        BalancesCleared,
        Recovered,
        WaitingForPick,
        Picking,
        WaitingForReward,
        Synchronized,
        CrownMoved,
        Summary,
        Ended
    };

    void onFlowAnimationDone();
    void onFlowInputDone(PickedPotID pot, bool autoPlay);
    void switchToNextState(const PickedPotID& pot, bool autoPlay);
    AbstractVoidDelegate0* getFlowAnimationCallback();
    AbstractVoidDelegate2<Optional<int>, bool>* getFlowInputCallback();

    // The steps
    void beginTable();
    bool isUnderWay() const;
    void recover();
    void nextRound();
    void moveToNextRound();
    void showPick(PickedPotID picked, bool autoPlay);
    PickedPotID findFullPot() const;
    void tryToShowReward();
    void showSummaryPopup(engine::Array* results);
    void notifyFlowEnded();
    SocialCashbackMiniGamePlayer* findPlayerToGiveCrown(bool byStartBalance) const;
    Optional<float> getDurationForPlayerTurn(const SocialCashbackMiniGamePlayer* player) const;
    float getMaxDurationForPlayerTurn() const;
    Optional<long long> getStrategicPlayerId() const;

    // The server
    void sendStatus(const char* status, AbstractVoidDelegate1<ServerAPIResult*>* callback);
    void sendRequest(RequestType type);
    void settlePickedPot(int potId, bool autoPlay);
    void onStartMiniGameSeatedOpened(ServerAPIResult* result);
    void onStartMiniGameSeatedReceived(ServerAPIResult* result);
    void onSettlePickedPotRewardReceived(PlaySocialCashbackMiniGameRoundResult* result);
    void onMiniGameResumedStateReceived(PlaySocialCashbackMiniGameRoundResult* result);
    void onSettleMiniGameRewardReceived(ServerAPIResult* result);
    void serverResponseReceived();
    void serverCommunicationFailed(RequestType type);
    void showConnectionIssuePopup();
    void resendFailedRequest(float = 0);
    void onEnterFromBackground(engine::Object* secondsAway);

    State state = Created;
    StrongPointer<SocialCashbackMiniGame> miniGame;
    StrongPointer<SocialCashbackMiniGameRound> currentRound;
    StrongPointer<SocialCashbackMiniGamePlayer> currentPlayer;
    WeakInterface<Delegate> delegate;
    int currentRoundId = 0;
    bool tableExpired = false;  // the server has ended the game
    RequestType failedRequest = RequestType::None;
    Optional<int> requestRetries;  // without asking the player
    Optional<int> popupRetries;    // when he was asked
    PickedPotID pickedPot;         // the last one sent
    bool pickedWithAutoPlay = false;
    WeakInterface<SocialCashbackMiniGameRestarter> restarter;
};

}  // namespace SCMGVurivezuriVavur::Flow
