/*
 * Works out owners from the active player service, with user id 0 standing for nobody.
 */
#include "Classes/Model/Player/OwningPlayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"

static ActivePlayerService* players() {
    return locator()->getActivePlayerService();
}

OwningPlayer OwningPlayer::present() {
    return OwningPlayer(players()->isInSession() ? players()->getUserIdThreadSafe() : 0);
}

OwningPlayer OwningPlayer::latest() {
    return OwningPlayer(players()->getUserIdThreadSafe());
}

OwningPlayer OwningPlayer::stored(long long userId) {
    if (userId == 0)
        userId = players()->getUserIdBeforeLaunch();
    return userId != 0 ? OwningPlayer(userId) : present();
}

bool OwningPlayer::isPresent() const {
    // An owner of 0 fits any session; another id fails between logins, when present() is 0.
    return userId == 0 || *this == present();
}

bool OwningPlayer::hasLeft() const {
    // Both ids must be known, so a missing one doesn't count as somebody else.
    const long long current = players()->getUserIdThreadSafe();
    return userId != 0 && current != 0 && userId != current;
}
