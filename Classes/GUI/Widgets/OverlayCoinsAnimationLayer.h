#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/HUDController.h"
#include "Classes/GUI/NodeControllers/FloatingDuplicate.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/GUI/Widgets/ScreenDim.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Engine/Director/Director.h"

/// Coins that fly to a copy of the element that counts them, above the dimmed screen. `Element` is the controller of
/// that element. Without the copy they fly to the given place.
template <class Element>
class OverlayCoinsAnimationLayer : public CollectedCoinsAnimationLayer {
protected:
    /// Applications may have another duplicate in the lobby.
    static const char* chooseDuplicate(const char* name, const char* nameInLobby) {
        const bool isLobbysOwn =
            TargetAppUtils::shouldEnableFloatingDuplicator && locator()->getGUIManager()->isOnLobby();
        return isLobbysOwn ? nameInLobby : name;
    }
    /// Dims the screen and makes the duplicate from its section.
    void openOverlay(const char* duplicateName, bool hideDim) {
        dimLayer = ScreenDim::create();
        dimLayer->setVisible(!hideDim);
        engine::Director::sharedDirector()->addRootNodeChild(dimLayer, engine::RootNodeLevelOverlays);
        duplicate = FloatingDuplicate<Element>::create(duplicateName);
    }
    void showDuplicate() {
        if (duplicate)
            duplicate->show(duplicate->shouldShowDefaultAnimation());
    }
    void closeOverlay() {
        if (dimLayer)
            dimLayer->removeFromParent();
        if (duplicate)
            duplicate->hide(duplicate->shouldShowDefaultAnimation());
    }
    void closeAndLeave(float) {
        closeOverlay();
        removeFromParent();
    }

    FloatingDuplicate<Element>* getDuplicate() const { return duplicate; }
    /// Of the duplicate; null where there is none.
    Element* getElement() const { return duplicate ? duplicate->getController() : nullptr; }
    /// Null when the screen has no such element.
    static engine::Node* rootOfOriginal(Element* (HUDController::*getter)() const) {
        const auto* scene = locator()->getGUIManager()->getTopSceneLayer();
        const auto* elements = scene ? scene->getHUDController() : nullptr;
        const auto* element = elements ? (elements->*getter)() : nullptr;
        return element ? element->getRootNode() : nullptr;
    }

    /// The duplicate's own place where none is given, that is, one at the screen's corner.
    engine::Rect placeOrDuplicate(engine::Rect place) const {
        return duplicate && place.origin == engine::Point() ? duplicate->getDesiredRect() : place;
    }
    /// The same, and the one point of the duplicate that is made for it.
    engine::Rect placeOrTarget(engine::Rect place) const {
        const engine::Point target = duplicate ? duplicate->getTargetPoint() : engine::Point();
        return target == engine::Point() ? placeOrDuplicate(place) : engine::Rect(target, {1, 1});
    }

    /// Of the elements' grooves, which games have in another colour.
    static engine::Color3 barColor() {
        return locator()->getGUIManager()->isInGame() ? engine::Color3{86, 31, 121} : engine::Color3{79, 42, 0};
    }

    /// Shows the player with a change that the server knows already.
    template <class Change>
    static void updatePlayer(Change change) {
        auto* service = locator()->getActivePlayerService();
        if (!service->getActivePlayer())
            return;
        auto* player = service->getActivePlayer()->copy();
        change(*player);
        service->updateActivePlayer(player, false);
    }

private:
    WeakPointer<ScreenDim> dimLayer;
    WeakPointer<FloatingDuplicate<Element>> duplicate;
};
