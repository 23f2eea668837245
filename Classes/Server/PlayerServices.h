/*
 * Sends the player's calls to the server and gives their answers types. A public method typically
 * has the Factory build the body and hands it to call with the server method's name; the answer
 * comes back through read, which puts what it finds into the result. Classes without a read of
 * their own take nothing out of the answer here. The constructors just pass settings to the base
 * class. VIPStatusService doesn't use call and sends an unsecured request instead.
 */
#pragma once

#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Results/UpdateDeviceSettingsResult.h"
#include "Classes/Server/TypedServerAPIService.h"

// The player himself, and what the server keeps for him.

/// The player as the server has him now.
class PullGamePlayerService : public TypedServerAPIService<ServerAPIResult> {
public:
    PullGamePlayerService()
        : TypedServerAPIService({.name = "PullGamePlayerService", .failureReport = "get player failed"}) {}
    void pullPlayer(Delegate* delegate) {
        call(Methods::POLL_GAME_PLAYER, Factory::createGetPendingRequests(), delegate);
    }

private:
    void read(ServerAPIResult* result, const String* text) override;
};

/// The same, after storing one of his fields.
class UpdatePlayerService : public TypedServerAPIService<ServerAPIResult> {
public:
    UpdatePlayerService()
        : TypedServerAPIService({.name = "UpdatePlayerService", .failureReport = "get player failed"}) {}
    // Names no field: the body is ["dummy",null], with the same two places as the keyed forms.
    void updatePlayer(Delegate* delegate) { call(Methods::UPDATE_PLAYER, Factory::createUpdatePlayerBody(), delegate); }
    void updatePlayer(const String* key, bool value, Delegate* delegate) {
        call(Methods::UPDATE_PLAYER, Factory::createUpdatePlayerBody(key, value), delegate);
    }
    // The separate name matters: updatePlayer would accept an int too, but convert it to bool, and
    // 5 would go out as true.
    void updatePlayerInt(const String* key, int value, Delegate* delegate) {
        call(Methods::UPDATE_PLAYER, Factory::createUpdatePlayerBodyInt(key, value), delegate);
    }

private:
    void read(ServerAPIResult* result, const String* text) override;
};

/// Stores a piece of a game's state.
class SetStateFieldService : public TypedServerAPIService<SetStateFieldResult> {
public:
    SetStateFieldService()
        : TypedServerAPIService(
              {.name = "SetStateFieldService", .failureReport = "set state field failed", .emptyIsError = false}) {}
    /// The value is JSON already; it may be null.
    void setStateField(int zoneId, const String* field, const String* json, Delegate* delegate) {
        // json goes into the body without quotes or escaping, so it must be complete JSON: zone 7,
        // field Bet and {"a":1} give [7,"Bet",{"a":1}]. Plain text here would break the whole
        // body.
        call(Methods::SET_STATE_FIELD, Factory::createSetStateFieldBody(zoneId, field, json), delegate);
    }
};

class UpdatePlayerPersonalInfoService : public TypedServerAPIService<UpdatePlayerPersonalInfoResult> {
public:
    UpdatePlayerPersonalInfoService() : TypedServerAPIService({.name = "UpdatePlayerPersonalInfoService"}) {}
    // The body carries the texts by position, without names, so swapping two of them still makes a
    // valid request, with the values in the wrong places.
    void executeRequest(const String* first, const String* second, const String* third, Delegate* delegate) {
        call(Methods::UPDATE_PLAYER_PERSONAL_INFO,
             Factory::createUpdatePlayerPersonalInfoRequestBody(first, second, third), delegate);
    }

private:
    void read(UpdatePlayerPersonalInfoResult* result, const String* text) override {
        // The text is passed on as it came, null included.
        result->setPlayerPersonalInfo(PlayerPersonalInfo::create(text));
    }
};

// Asks with an empty argument list; the answer's text goes whole to PlayerEmailStatus, as a null C
// string when there is none.
class GetPlayerEmailStatusService : public TypedServerAPIService<GetPlayerEmailStatusResult> {
public:
    GetPlayerEmailStatusService() : TypedServerAPIService({.name = "GetPlayerEmailStatusService"}) {}
    void executeRequest(Delegate* delegate) {
        call(Methods::GET_EMAIL_STATUS, Factory::createPlayerEmailStatusRequestBody(), delegate);
    }

private:
    void read(GetPlayerEmailStatusResult* result, const String* text) override {
        result->setPlayerEmailStatus(PlayerEmailStatus::create(text ? text->getCString() : nullptr));
    }
};

class UpdateDeviceSettingsService : public TypedServerAPIService<UpdateDeviceSettingsResult> {
public:
    UpdateDeviceSettingsService() : TypedServerAPIService({.name = "UpdateDeviceSettingsService"}) {}
    /// The settings arrive escaped.
    void updateSettings(const String* settings, Delegate* delegate) {
        // The factory adds quotes but no escaping, so a bare quote mark in the settings would end
        // the JSON string early.
        call(Methods::UPDATE_DEVICE_SETTINGS, Factory::createUpdateDeviceSettingsBody(settings), delegate);
    }

private:
    void read(UpdateDeviceSettingsResult* result, const String* text) override;
};

/// Tells the server that something has happened; it may answer with the player.
class DispatchEventService : public TypedServerAPIService<ServerAPIResult> {
public:
    DispatchEventService() : TypedServerAPIService({.name = "DispatchEventService"}) {}
    void executeRequest(const String* event, Delegate* delegate) {
        call(Methods::DISPATCH_EVENT, Factory::createDispatchEventBody(event), delegate);
    }

private:
    void read(ServerAPIResult* result, const String* text) override;
};

/// The same for events of a game; the answer is event messages.
class DispatchGameEventService : public TypedServerAPIService<DispatchGameEventResult> {
public:
    DispatchGameEventService() : TypedServerAPIService({.name = "DispatchGameEventService", .hasPostActions = false}) {}
    void dispatchGameEventMessage(const String* message, bool flag, Delegate* delegate) {
        call(Methods::DISPATCH_GAME_EVENT, Factory::createDispatchGameEventBody(message, flag), delegate);
    }

private:
    void read(DispatchGameEventResult* result, const String* text) override;
    // Depends on the code that read may have set, so it has to run after read.
    void complete(DispatchGameEventResult* result, const String* text) override;
};

/// The end of the VIP trial: the one call without the envelope.
class VIPStatusService : public TypedServerAPIService<ServerAPIResult> {
public:
    // The name is that of the event it sends, not of the class.
    VIPStatusService() : TypedServerAPIService({.name = "VIPStatusEnded", .emptyIsError = false}) {}
    void executeRequest(Delegate* delegate);

private:
    void read(ServerAPIResult* result, const String* text) override;
};

/// What the player does with promotions.
class UpdatePromotionActivityService : public TypedServerAPIService<ServerAPIResult> {
public:
    // The values are positions in the table of texts in the .cpp file: they start at 0 and have no
    // gaps. A new action needs a row at the same position there.
    enum Action {
        ShowVaveDero,
        ClickVaveDero,
        IndicateRateUs,
        ShowRateUs,
        CloseRateUs,
        LikeRateUs,
        DislikeRateUs,
        ContactRateUs,
        NoContactRateUs,
        RateRateUs,
        NoRateRateUs,
        // From here on, 11 to 14, the table's promotion is RateUsSteps instead of RateUsFunnel.
        ShowRateUsSteps,
        RateRateUsSteps,
        ContactRateUsSteps,
        OpenStoreRateUsSteps,
    };

    UpdatePromotionActivityService() : TypedServerAPIService({.name = "UpdatePromotionActivityService"}) {}

    // Takes both texts from the table; an unknown action leaves both null.
    void updatePromotionActivity(Action action, Delegate* delegate);
    /// With another promotion than the action's own.
    void updatePromotionActivityRaw(Action action, const String* promotion, Delegate* delegate);
    // The overload that sends; the others turn their arguments into String and end here.
    void updatePromotionActivity(const String* action, const String* promotion, Delegate* delegate) {
        call(Methods::UPDATE_PROMOTION_ACTIVITY, Factory::createUpdatePromotionActivity(action, promotion), delegate);
    }
    void updatePromotionActivity(const char* action, const char* promotion, Delegate* delegate);
    /// Null for an unknown action.
    static String* actionTypeNames(Action action);
};

/// The player allowed instant messages.
class UpdateVaveDeroClickService : public TypedServerAPIService<ServerAPIResult> {
public:
    UpdateVaveDeroClickService() : TypedServerAPIService({.name = "UpdateVaveDeroClickService"}) {}
    void updateVaveDero(Delegate* delegate) {
        // The call has no arguments: the method itself says what happened.
        call(Methods::UPDATE_CHAT_LEAP_CLICK, Factory::createUpdateVaveDeroClick(), delegate);
    }
};
