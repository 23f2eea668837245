/*
 * Joins the tables of walks of the single features into one and holds helpers that several walks
 * use. The order of the tables is the order of the walks.
 */
#include "Host/Pictures/Walks.h"

#include "Classes/HUD/FreeCoinsIconLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Host/Pictures/Tour.h"

namespace host {

Walk popup(const std::string& picture, const std::function<void()>& show, float seconds) {
    // Copies the name and the function, because the walk is played long after this call has
    // returned.
    return {{picture}, [=](Tour& tour) {
                show();
                tour.takePopup(picture, seconds);
            }};
}

void offerFreeCoins(engine::Node* scene, bool isLobby) {
    auto* offer = EventMessage::create();
    offer->setData(EventMessageData::create());
    offer->getData()->setRewardType(engine::String::create("Credits"));
    offer->getData()->setRewardValue(25000);
    FreeCoinsIconLayerDelegate* nobody = nullptr;
    scene->addChild(FreeCoinsIconLayer::create(offer, isLobby, nobody), 1000);
}

static Walks collect(std::initializer_list<Walks (*)()> tables) {
    Walks all;
    // Each table is a temporary that lives through the inner loop, so its walks can be moved out.
    for (auto* walks : tables)
        for (auto& walk : walks())
            all.push_back(std::move(walk));
    return all;
}

Walks comparedWalks() {
    return collect({startUpWalks, lobbyWalks, gameWalks, messageWalks, campaignGameWalks, purchaseWalks, giftWalks,
                    bonusWalks, punchCardWalks, vipStatusWalks, loyaltyStatusWalks, leaderboardWalks, buffaloRunWalks,
                    dragonNestWalks, socialCashbackWalks});
}

Walks allWalks() {
    // comparedWalks has the form of a table itself and is joined like one.
    return collect({comparedWalks, developerToolsWalks});
}

}  // namespace host
