#pragma once

#include <fstream>
#include <sstream>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/BasePunchProgramPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramSpriteProvider.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Nodes/Sprite.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

/// The popups of the punch programme with the sample content, and a programme that the test changes. The test is the
/// flow that they report to.
class PunchStage : public SampleContent, public Stage {
protected:
    // Serves as its own sprite provider, so picture requests end in the overrides below and use
    // the frames of the default collection.
    struct Controller : PunchProgramControllerImpl, PunchProgramSpriteProvider {
        PunchProgram* getPunchProgram() const override { return program; }
        bool hasPendingPunches() const override { return pendingPunches > 0; }
        PunchProgramSpriteProvider* getPunchProgramSpriteProvider() override { return this; }

        AtlasRetainProxy* getAtlasRetainProxy() override { return nullptr; }
        engine::Sprite* getCollectionTitleSprite(const PunchCollection*) override { return picture("title"); }
        engine::Sprite* getCollectionYearSprite(const PunchCollection*) override { return picture("year"); }
        engine::Sprite* getCollectionCardSprite(const PunchCollection*, const PunchCard* card, bool) override {
            // Noted in the order of the requests, so a test can tell which cards a popup drew even
            // though they all look alike.
            pictured.push_back(card);
            return picture("cards/normal/_DefaultCard");
        }
        static engine::Sprite* picture(const std::string& name) {
            return engine::Sprite::createWithFrameName("punch_program/collections/_DefaultCollection/" + name + ".png");
        }

        StrongPointer<PunchProgram> program = PunchProgram::create();
        int pendingPunches = 0;
        std::vector<const PunchCard*> pictured;
    };

    /// Notes the events' numbers.
    struct Flow : engine::Object, PunchProgramPopupDelegate {
        void handlePunchProgramPopupEvent(BasePunchProgramPopupLayer*, PunchProgramPopupEvent event,
                                          engine::Dictionary*) override {
            heard.push_back(event);
        }
        bool isWelcome() const override { return false; }
        bool isNewCollectionUnlocked() const override { return false; }
        std::vector<PunchProgramPopupEvent> heard;
    };

    // The member initializers have run by now, so the controller and its programme exist. The path
    // is relative, so the tests must be started from the directory that holds `Content`.
    PunchStage() {
        std::stringstream text;
        text << std::ifstream("Content/Server/punch_program.json").rdbuf();
        controller->program->readFromJson(CCJSONConverter::sharedConverter()->dictionaryFrom(text.str()));
    }
    ~PunchStage() override {
        // The popups go first, and the step lets their removal run its course while the controller
        // and the other services are still there.
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }

    ActivePunchCard* card() const { return controller->program->getActivePunchCard(); }
    PunchCollection* collection(unsigned place) const {
        // `place` is the index in the list, counted from zero, and not the collection's id.
        return controller->program->getPunchCollections()->at<PunchCollection>(place);
    }

    template <class Popup>
    Popup* present(Popup* popup) {
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        step();
        return popup;
    }
    /// What the popup has reported since the last call.
    std::vector<PunchProgramPopupEvent> heard() { return std::exchange(flow->heard, {}); }

    // The cast is valid because the factory given to `make` creates a `Controller`. This raw
    // pointer holds no reference and must not be used once the container is reset.
    Controller* controller =
        static_cast<Controller*>(LazyService<PunchProgramController>::make([] { return new Controller; }));
    StrongPointer<Flow> flow = engine::autoreleased(new Flow);
};
