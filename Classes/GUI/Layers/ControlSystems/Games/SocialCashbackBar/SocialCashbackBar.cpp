/*
 * create() answers null, which by its contract means that the player takes no part.
 */
#include "Classes/GUI/Layers/ControlSystems/Games/SocialCashbackBar/SocialCashbackBar.h"

#include "Engine/Base/Unfinished.h"

SocialCashbackBar* SocialCashbackBarImpl::create(GameController*, SocialCashbackBarDelegate*) {
    UNFINISHED("the bar of the social cashback");
    return nullptr;
}
