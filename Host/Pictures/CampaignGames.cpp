/*
 * Plays the small games and challenges of campaigns, most of them as popups made from data.
 * openMessage builds a message in JSON, has it parsed, waits for its pictures and presents it; the
 * walk then presses buttons and takes pictures at set times. The counter walk is different: it
 * opens a game and waits for what the campaign shows beside the reels.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

/// Opens a popup of the server's with that data, once its pictures are here.
void openMessage(const Tour& tour, const std::string& popup, const std::string& data) {
    // For "cruise" the path becomes popups/cruise/cruise.json. The data goes in as it is, without
    // quotes or escaping, so it has to be valid JSON itself.
    const std::string json =
        R"([{"Name": "Tour", "TemplatePath": "popups/)" + popup + "/" + popup + R"(.json", "Data": )" + data + "}]";
    // The array has this one message; the strong pointer holds it through the wait below.
    const StrongPointer<EventMessage> message = EventMessagesParser::parseArray(json.c_str())->at<EventMessage>(0);
    message->increaseTimesShown();
    const StrongPointer<AbstractDynamicVisualsCachingService> visuals =
        locator()->getDynamicVisualsCachingServiceFactory()->create();
    visuals->cache(message);
    tour.waitFor("the popup's pictures", [&] { return visuals->isQueueEmpty(); });
    gui()->presentDynamicPopup(message, nullptr);
    tour.waitForPopup(popup);
}

void cruise(Tour& tour) {
    openMessage(tour, "cruise", R"({"CampaignClientConfiguration": "cruise", "TurnIndex": 1})");
    tour.takePopup("cruise");
    tour.pressLargeButton();
    tour.pressLargeButton();
    // Chosen to catch the throw in mid-movement: 3.2 seconds after the second press, with the
    // prize 6 seconds later.
    tour.wait(3.2f);
    tour.takePopup("cruise-throw", 0);
    tour.wait(6);
    tour.takePopup("cruise-prize", 0);
}

void treasureMap(Tour& tour) {
    openMessage(tour, "treasure_map", R"({"CampaignClientConfiguration": "treasure_map", "TurnIndex": 2})");
    tour.pressLargeButton();
    tour.takePopup("treasure-map", 3);
}

/// Below the popup's own one.
const engine::Node* findCrossOfMap(const Tour& tour) {
    // Takes the first button between 50 and 85 percent of the height: at a height of 640, above
    // 320 and below 544. The popup's own cross lies higher and is passed over. Null when there is
    // none in that band.
    const float height = engine::Director::sharedDirector()->getWinSize().height;
    for (const auto& button : tour.getButtons())
        if (button.place.y > 0.5f * height && button.place.y < 0.85f * height)
            return button.node;
    return nullptr;
}

void voyage(Tour& tour) {
    openMessage(tour, "voyage", R"({"CampaignClientConfiguration": "voyage", "TurnIndex": 0,
        "Coupons": [{"CouponId": "1", "GUID": "v", "RewardType": "Credits", "RewardValue": 500}]})");
    tour.pressLargeButton();
    tour.takePopup("voyage");
    tour.press("PADDLE");
    tour.wait(6);
    tour.takePopup("voyage-prize", 0);
    tour.pressLargeButton();
    tour.wait(4);
    tour.takePopup("voyage-map", 0);
    // Two crosses are on the screen now, so this one is found by its place.
    tour.press(findCrossOfMap(tour), "cross of the map");
    tour.wait(2);
    tour.takePopup("voyage-end", 0);
}

void wordWheel(Tour& tour) {
    openMessage(tour, "word_wheel", R"({"CampaignClientConfiguration": "word_wheel", "TurnIndex": 2})");
    tour.pressLargeButton();
    tour.takePopup("word-wheel", 2);
    tour.wait(5);
    tour.takePopup("word-wheel-letter", 0);
}

/// A challenge's counter beside the reels, and the panel that comes by itself.
void counter(Tour& tour) {
    const auto* game = tour.openGame("zavevir");
    tour.closeNotice(game);
    tour.wait(8);
    tour.take("campaign-counter", game);
    // Nothing is pressed here: the panel's picture comes about 21 seconds after the notice is
    // closed, 8 and then 13.
    tour.wait(13);
    tour.take("campaign-panel", game);
}

Walk challenge(const std::string& picture, const std::string& popup) {
    // Captures by value, because the walk is played long after the arguments are gone.
    return {{picture}, [=](Tour& tour) {
                openMessage(tour, popup,
                            R"({"Type": "DynamicChallenge", "Profile": 501, "CompletedGoals": [{"Id": 11}]})");
                tour.takePopup(picture);
            }};
}

}  // namespace

// The occasions of a walk are handed to the server when its program is built, so the counter's
// campaign comes from there and not from openMessage.
Walks campaignGameWalks() {
    return {
        {{"cruise", "cruise-throw", "cruise-prize"}, cruise},
        {{"treasure-map"}, treasureMap},
        {{"voyage", "voyage-prize", "voyage-map", "voyage-end"}, voyage},
        {{"word-wheel", "word-wheel-letter"}, wordWheel},
        {.pictures = {"campaign-counter", "campaign-panel"}, .play = counter, .occasions = {"cruise_race"}},
        challenge("mission-board", "mission_board"),
        challenge("daily-missions", "daily_missions"),
    };
}

}  // namespace host
