/*
 * Answers requests for popups and reward animations by passing a short text about the wanted
 * visual to UNFINISHED. The parameters have no names because the bodies don't use them: no node is
 * touched here and no delegate is called, so a caller can't count on a callback to go on.
 */
#include "Classes/GUI/GUIManager.h"

#include "Engine/Base/Unfinished.h"

void GUIManager::presentConnectionIssuesPopup(ApplicationBootstrapper*) {
    UNFINISHED("the popup about connection issues");
}

void GUIManager::presentConnectToFacebookPopup() {
    UNFINISHED("the popup that offers to connect");
}

void GUIManager::presentReconnectPopup(ApplicationBootstrapper*) {
    UNFINISHED("the popup that asks to connect again");
}

void GUIManager::presentOverlayBalanceAnimation(engine::Node*, double, CollectedCoinsAnimationType,
                                                CollectedCoinsAnimationDelegate*, int, bool, bool, bool) {
    UNFINISHED("coins that fly to the balance");
}

void GUIManager::presentOverlayBalanceAnimationIgnoreCollect(engine::Node*, double, CollectedCoinsAnimationType,
                                                             CollectedCoinsAnimationDelegate*, int, bool) {
    // The same text as for presentOverlayBalanceAnimation(), so the text alone doesn't tell which
    // of the two was called.
    UNFINISHED("coins that fly to the balance");
}

void GUIManager::presentOverlayLevelAnimation(engine::Node*, double, double, CollectedCoinsAnimationType,
                                              CollectedCoinsAnimationDelegate*, int, bool, bool) {
    UNFINISHED("stars that fly to the level");
}

void GUIManager::presentOverlayFreeSpinsAnimation(engine::Node*, double, engine::Array*, CollectedCoinsAnimationType,
                                                  CollectedCoinsAnimationDelegate*, bool) {
    UNFINISHED("gifts that fly to the free spins");
}
