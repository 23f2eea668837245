#include "Classes/Features/SocialCashback/SocialCashbackController.h"

#include "Engine/Base/Unfinished.h"

SocialCashbackConfiguration* SocialCashbackController::getConfiguration() const {
    UNFINISHED("the settings of the social cashback");
    return nullptr;
}
