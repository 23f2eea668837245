#pragma once

#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Base/Clock.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Tests/Classes/GUI/GUIStage.h"

/// A stage for the elements of the screen's bars, with a player and what the server tells of him. Time passes with its
/// frames only.
class BarStage : public GUIStage {
protected:
    BarStage();
    ~BarStage() override;

    void step(float seconds = 1.0f / 60, int frames = 1);

    /// Reads a layout and puts it on the stage.
    engine::Node* show(const char* layout) const;

    /// An update of the server's, with a changed player.
    template <class Change>
    void update(Change change, bool immediate = false) const {
        auto* service = IocContainer::sharedInstance()->getActivePlayerService();
        auto* player = service->getActivePlayer() ? service->getActivePlayer()->copy() : ZuvPlayer::create();
        change(*player);
        service->updateActivePlayer(player, immediate);
    }

    /// The levels from 1 on, by the experience that each takes.
    void setLevels(std::initializer_list<double> experience) const;
    /// A value of the server's configuration.
    void setConfigured(const char* key, const char* value) const;
    void localize(const char* json) const;

    GamesBundle* bundle = IocContainer::sharedInstance()->getGamesModel()->getGamesBundle();
};
