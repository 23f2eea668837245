/*
 * Plays one game in several walks, each of which opens it through the tour: rounds until one wins,
 * the time left as a VIP, the counter of a campaign, and the bonus up to the return to the reels.
 * What luck or the server would have to bring is arranged beforehand where that is possible, with
 * campaign data put straight into the model or with the lottery cheat. Ordinary wins are simply
 * played for, within a limit.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Values.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

constexpr const char* game = "zavevir";

/// A campaign for a hundred spins, which the player has begun.
void startCampaign() {
    using engine::CCNumber;
    auto* counter = CampaignCounter::create();
    counter->setResourcePath(engine::String::create("campaigns/summer"));
    counter->setCompletionText(engine::String::create("Goal reached!"));
    counter->setLargeTickerDisplayMS(4000);
    counter->setAutoTickerShowIntervalMS(20000);
    counter->setAutoTickerUnitDisplayMS(2000);
    counter->setVisualVersion(1);
    auto* campaign = CampaignDataManager::create();
    campaign->setName(engine::String::create("Summer cruise"));
    campaign->setActive(true);
    campaign->setPlatformBitmap(PlatformBitAndroid);
    // The only goal, a hundred, is given as a 64-bit number.
    campaign->setGoals(engine::Array::create({CCNumber::create(100LL)}));
    campaign->setGoalType(engine::String::create("CampaignSpins"));
    campaign->setSecondsLength(200000);
    campaign->setCounter(counter);
    locator()->getGamesModel()->getGamesBundle()->setCampaignDataManager(campaign);

    // Comes after the campaign has been put into the bundle, so that the controller starts over
    // with the new one there.
    locator()->getControllers()->getCampaignDataController()->reset(
        locator()->getActivePlayerService()->getActivePlayer());
}

/// The menu that takes touches before all others of the game; those of the campaign's panels are longer.
const engine::Node* findCounter(const Tour& tour) {
    // The button is told by the touch priority of its direct parent and by its width. If either
    // changes in the campaign's layout, this no longer finds it.
    return tour.find<engine::MenuItem>([](const auto* button) {
        const auto* menu = dynamic_cast<const engine::Menu*>(button->getParent());
        return menu && menu->getTouchPriority() == -2000 && button->getContentSize().width < 100;
    });
}

void openCampaign(Tour& tour) {
    // Set up before the game opens, so that the campaign is already there when the scene is built.
    startCampaign();
    const auto* scene = tour.openGame(game);
    tour.press(findCounter(tour), "counter of the campaign");
    tour.wait(1.5f);
    tour.take("game-campaign", scene);
}

/// The game shows how long the player is a VIP.
void playAsVIP(Tour& tour) {
    auto* scene = tour.openGame(game);
    becomeVIP(7384);
    // The game was opened before the player became a VIP, so the counter is switched on by hand.
    scene->setVIPCounterVisible(true, 0);
    tour.wait(1.5f);
    tour.take("game-vip", scene);
}

/// Plays rounds until one wins.
void winRound(Tour& tour) {
    const auto* scene = tour.openGame(game);
    tour.take("game", scene);
    const auto spin = [&] {
        tour.press(scene->getControlBar()->getPlayButton(), "button to spin");
        tour.wait(0.5f);
    };
    spin();
    tour.take("game-spins", scene);
    tour.finishRound(scene);
    // With the first spin that makes 21 rounds at most. The loop also ends when none of them has
    // won, so the result has to be checked again after it.
    for (int round = 0; round < 20 && !scene->getGameplayEngine()->hasWinningLines(); ++round) {
        spin();
        tour.finishRound(scene);
    }
    Tour::expect(scene->getGameplayEngine()->hasWinningLines(), "no round wins");
    tour.wait(1.2f);
    tour.take("game-win", scene);
}

/// Wins the game's bonus, plays it, and comes back to the reels with the coins.
void playBonus(Tour& tour) {
    const auto* scene = tour.openGame(game);
    // Both switches are global and have to be set before the button is pressed. The cheat is
    // turned off once the bonus is reached, so that it doesn't reach into later rounds.
    PLAY_LOTTERY_CHEAT_ENABLED = true;
    PLAY_LOTTERY_CHEAT = "Bonus";
    tour.press(scene->getControlBar()->getPlayButton(), "button to spin");
    tour.waitFor("the bonus", [&] {
        if (!gui()->isInGameBonus())  // there it would play
            tour.closeNotice();
        // Asked again, as closing the notice may have let the bonus begin.
        return gui()->isInGameBonus();
    });
    PLAY_LOTTERY_CHEAT_ENABLED = false;
    tour.wait(1);
    const auto* bonus = tour.find<BaseSceneLayer>();
    tour.take("bonus", bonus);
    // From here to the win the moments are set by time alone: about 4 seconds to the spinning
    // picture and 4.6 more to the stopping one. A change in the bonus's pace needs new waits.
    tour.wait(4);
    tour.take("bonus-spins", bonus);
    tour.wait(4.6f);
    tour.take("bonus-stops", bonus);
    tour.takePopup("bonus-win", 2.5f);
    tour.pressLargeButton();
    // Looked up anew, because `scene` points to the layer from before the bonus, which needn't be
    // the one on show now.
    const auto* reels = tour.waitForA<QuellarGameSceneLayer>("the reels");
    tour.wait(0.5f);
    tour.closePopups();
    tour.take("bonus-paid", reels);
}

}  // namespace

Walks buffaloRunWalks() {
    return {
        {{"game", "game-spins", "game-win"}, winRound},
        {{"game-vip"}, playAsVIP},
        {{"game-campaign"}, openCampaign},
        {{"bonus", "bonus-spins", "bonus-stops", "bonus-win", "bonus-paid"}, playBonus},
    };
}

}  // namespace host
