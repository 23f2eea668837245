/*
 * Holds the server's yes or no, false until set, beside isSuccess().
 */
#pragma once

#include "Classes/Model/Results/ServerAPIResult.h"

class UpdateDeviceSettingsResult : public ServerAPIResult {
public:
    RESULT_CREATE(UpdateDeviceSettingsResult)
    PLAIN_VALUE(bool, Result, false)  // what the server answered
};
