/*
 * Each operation here hands a short description of its subject to UNFINISHED and does nothing
 * else; the three getters then return null or 0. Callers must therefore be ready for a null
 * configuration, a null lobby cashback and zero progress, and tryInit() keeps no state that a
 * second call could find.
 */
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

SocialCashback* SocialCashbackController::getLobbySocialCashback() const {
    UNFINISHED("the social cashback of the lobby");
    return nullptr;
}

void SocialCashbackController::forcePollLobbyCashback(bool) {
    UNFINISHED("the social cashback of the lobby");
}

double SocialCashbackController::getMaxSocialPointsProgress() const {
    UNFINISHED("the social cashback of the games");
    return 0;
}

void SocialCashbackController::startMiniGame(SocialCashbackMiniGame*) {
    UNFINISHED("the mini game of the social cashback");
}
