/*
 * Records requests for screens as one character each, in the order they come, so that a test can
 * compare a whole course of scenes with a short text. Once installed, it is what the locator hands
 * out as GUIManager.
 */
#pragma once

#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Objects/LazyService.h"

/// Shows plain layers, and notes which.
struct Screens : GUIManager {
    /// The locator's from now on; it must have made none yet.
    static Screens* install() {
        auto* screens = new Screens;
        LazyService<GUIManager>::make([=] { return screens; });
        return screens;
    }

    // The request is noted even when `hasScenes` is false and the caller gets null, so a test can
    // see what was tried.
    BaseSceneLayer* show(char kind) {
        shown += kind;
        return hasScenes ? BaseSceneLayer::create() : nullptr;
    }
    BaseSceneLayer* presentGamePreloadScene(GameController*) override { return show('p'); }
    BaseSceneLayer* presentGameScene(GameController*) override { return show('g'); }
    BaseSceneLayer* presentBonusPreloadScene(GameController*) override { return show('P'); }
    BaseSceneLayer* presentGameBonusScene(GameController*, GameBonusSceneDelegate* delegate) override {
        // Kept so that a test can answer in place of the bonus scene.
        told = delegate;
        return show('b');
    }
    BaseSceneLayer* presentSocialCashbackMiniGamePreloadScene(QuellarGameConfiguration*, bool) override {
        return show('s');
    }
    BaseSceneLayer* presentSocialCashbackMiniGame(SocialCashbackMiniGame*, QuellarGameConfiguration*,
                                                  SocialCashbackMiniGameDelegate*,
                                                  SocialCashbackMiniGameRestarter*) override {
        return show('m');
    }
    // "pg-" thus means a preload scene, a game scene and then a dismissal.
    void dismissTopScene() override { shown += '-'; }

    void presentConnectionIssuesPopup(ConnectionIssuePopupLayerDelegate*) override { shown += '!'; }

    std::string shown;
    bool hasScenes = true;
    GameBonusSceneDelegate* told = nullptr;
};
