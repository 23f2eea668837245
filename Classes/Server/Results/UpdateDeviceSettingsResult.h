/*
 * Holds the server's yes-or-no answer to an update of device settings.
 */
#pragma once

#include "Classes/Server/Results/ServerAPIResult.h"

class UpdateDeviceSettingsResult : public ServerAPIResult {
public:
    RESULT_CREATE(UpdateDeviceSettingsResult)
    PLAIN_VALUE(bool, Result, false)  // what the server answered
};
