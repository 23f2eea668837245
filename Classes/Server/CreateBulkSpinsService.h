#pragma once

#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Device/DeviceManager.h"

/// Fetches spins that the server has decided in advance.
class CreateBulkSpinsService : public ServerAPIService, public DeviceManagerObserver {
public:
    using Delegate = AbstractVoidDelegate2<CreateBulkSpinsResult*, engine::Dictionary*>;

    CreateBulkSpinsService() { timing.errorMessage = engine::String::create(); }
    const char* description() const override { return "CreateBulkSpinsService"; }

    /// Offline the delegate is called at once with nulls. While a bulk is on its way, further calls do nothing.
    void fetchBulkSpins(int gameZoneId, int lines, PlayLotteryResult* tailCard, Delegate* delegate);
    bool getRunning() const { return running; }
    /// How many failures in a row are followed by another try.
    int getMaxRetries() const { return maxRetries; }
    void setMaxRetries(int count) { maxRetries = count; }

    void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override;

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                        ServerAPIServiceRequest* request) override;
    void silentAttemptFailed(ServerAPIResultInfo* info, engine::String*) override { timing.attemptFailed(info); }
    bool shouldReloginOnFailure() const override { return false; }

    bool running = false;
    bool online = true;
    int maxRetries = 0;
    int numberOfRetries = 0;
    int gameZoneId = 0;
    int lines = 0;
    StrongPointer<PlayLotteryResult> tailCard;
    RequestTiming timing;
};
