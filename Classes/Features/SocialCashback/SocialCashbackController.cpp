#include "Classes/Features/SocialCashback/SocialCashbackController.h"

#include "Engine/Base/Unfinished.h"

void SocialCashbackController::tryInit() {
    UNFINISHED("the start of the social cashback");
}

SocialCashbackConfiguration* SocialCashbackController::getConfiguration() const {
    UNFINISHED("the settings of the social cashback");
    return nullptr;
}

void SocialCashbackController::showSocialCashbackNotification() {
    UNFINISHED("the reminder of the social cashback");
}

void SocialCashbackController::cancelSocialCashbackNotification() {
    UNFINISHED("the reminder of the social cashback");
}
