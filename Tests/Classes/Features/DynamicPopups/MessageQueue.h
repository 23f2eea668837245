/*
 * Sets up a DynamicPopupsController with a played screen on one side and a played cache of
 * pictures on the other, for tests that include it. The controller hands messages to Pictures and
 * is its delegate, so it hears when one is cached; popups that it presents end up in Screen, which
 * notes their names. The clock is frozen until the destructor thaws it.
 */
#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Clock.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

/// The queue of event messages between a server and a screen that the test plays.
struct MessageQueue : SampleContent, GameServer {
    /// Notes which messages have had a popup.
    struct Screen : GUIManager {
        static Screen* install() {
            auto* screen = new Screen;
            LazyService<GUIManager>::make([=] { return screen; });
            screen->setUIState(UIState::Lobby);
            return screen;
        }
        BasePopupLayer* presentDynamicPopup(EventMessage* message, engine::Array* products) override {
            // The name is noted even if hasPopups is false and the caller gets null, so shown
            // holds attempts as well as popups.
            shown += textOf(message->getName()) + " ";
            offered = products ? products->count() : 0;
            return hasPopups ? BasePopupLayer::create() : nullptr;
        }
        void incrementOverlaySpinnerNecessarity(const char*) override { ++spinners; }
        void decrementOverlaySpinnerNecessarity(const char*) override { --spinners; }

        std::string shown;
        unsigned offered = 0;
        int spinners = 0;
        bool hasPopups = true;
    };

    /// Brings pictures when the test says so.
    struct Pictures : AbstractDynamicVisualsCachingService {
        bool init() override { return true; }
        void cache(EventMessage* message) override {
            // A quick message is reported before cache() returns and never enters waiting, and
            // onProcessingCompleted() isn't called for it.
            if (areQuick)
                return getDelegate()->onMessageHasBeenCached(message);
            waiting.push_back(message);
        }
        bool contain(const EventMessage* message) const override {
            return std::find(waiting.begin(), waiting.end(), message) != waiting.end();
        }
        bool isQueueEmpty() const override { return waiting.empty(); }
        bool hasLoudCachingMessages() const override {
            return std::any_of(waiting.begin(), waiting.end(), [](auto& message) { return message->isLoud(); });
        }
        // lost marks the one message whose pictures count as gone; while it is null, every real
        // message passes.
        bool validateCachedResourcesForMessage(EventMessage* message) override { return message != lost; }
        void bring(std::size_t index) {
            // The copy keeps the message alive after the erase, which may drop the last other
            // reference. The erase comes before the callback so that contain() and isQueueEmpty()
            // already answer without this message. The check for an empty list comes after it,
            // since the callback may put further messages in waiting.
            const StrongPointer<EventMessage> message = waiting.at(index);
            waiting.erase(waiting.begin() + static_cast<std::ptrdiff_t>(index));
            getDelegate()->onMessageHasBeenCached(message);
            if (waiting.empty())
                getDelegate()->onProcessingCompleted();
        }

        std::vector<StrongPointer<EventMessage>> waiting;
        bool areQuick = true;
        const EventMessage* lost = nullptr;
    };

    MessageQueue() {
        engine::Clock::freeze(1000);
        queue->setCachingQueue(pictures);
        pictures->setDelegate(queue);
    }
    ~MessageQueue() { engine::Clock::thaw(); }

    /// A message that pops up by itself.
    EventMessage* make(const char* name, long long priority = 1) {
        auto* message = EventMessage::create();
        message->setIdValue(++lastId);
        message->setName(engine::String::create(name));
        message->setPriority(priority);
        message->setTemplatePath(engine::String::create("popup.json"));
        message->setData(EventMessageData::create());
        return message;
    }
    EventMessage* makeSale(const char* name, long long priority = 1) {
        auto* message = make(name, priority);
        message->getData()->setSale(EventMessageSale::create());
        return message;
    }
    static void setTimer(EventMessage* message, int seconds) {
        message->setHasTimer(1);
        message->setSecondsLeft(seconds);
        message->setSecondsLeftToExpiration(seconds);
    }
    std::string shown() { return std::exchange(screen->shown, ""); }

    int lastId = 0;
    // Has to stand before queue: members are initialised in this order, so the controller is
    // fetched with the played screen already installed.
    Screen* screen = Screen::install();
    DynamicPopupsController* queue = locator()->getControllers()->getDynamicPopupsController();
    StrongPointer<Pictures> pictures = engine::autoreleased(new Pictures);
};
