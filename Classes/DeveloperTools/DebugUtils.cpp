/*
 * Registers commands that belong to no feature: one for each emulated server message and three
 * that play reward animations; it also brings the crash maker to life. The registry holds owners
 * weakly, so keepForever gives the owners made here a strong pointer that isn't released. The
 * actions look up their controllers through locator() when they run, not when they are registered.
 */
#include "Classes/DeveloperTools/DebugUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/IntentionalCrashMaker.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Layer.h"

using engine::Node;
using engine::Object;

namespace {

/// The registry holds owners weakly: these live as long as the program.
template <class Owner>
Owner* keepForever(Owner* owner) {
    // The vector is allocated once and never deleted, so no destructor releases the owners while
    // the program exits.
    static auto& kept = *new std::vector<StrongPointer<Object>>;
    kept.emplace_back(engine::autoreleased(owner));
    return owner;
}

/// Shows a message as if the server had sent it.
class MessageCall : public Object {
public:
    explicit MessageCall(EventMessage* message) : message(message) {}
    void run() { locator()->getControllers()->getDynamicPopupsController()->showMessage(message); }

private:
    // The call outlives addEmulatedMessages, so it needs its own strong hold on the message until
    // a developer runs the command.
    StrongPointer<EventMessage> message;
};

void addEmulatedMessages(DebugInfoController* controller) {
    constexpr const char* fileName = "emulated_messages.json";
    const auto* files = engine::FileUtils::sharedFileUtils();
    const auto text = files->isFileExist(fileName) ? files->readFile(fileName) : std::nullopt;
    // A missing or empty file, or a text for which the parser answers null, adds no commands.
    const auto* messages = text && !text->empty() ? EventMessagesParser::parseArray(text->c_str()) : nullptr;
    if (!messages)
        return;
    for (auto* message : messages->all<EventMessage>()) {
        // A message without a name is listed by its address, which tells several nameless ones
        // apart.
        const auto name = message->getName() ? message->getName()->getText()
                                             : engine::format("%p", static_cast<const void*>(message));
        // Each message gets an owner of its own. Entries are replaced by owner and name, so two
        // messages with the same name both stay listed.
        controller->registerDebugAction(("GEM Emulation: show '" + name + "'").c_str(),
                                        keepForever(new MessageCall(message)), &MessageCall::run);
    }
}

}  // namespace

namespace DebugUtils::AddDebugAction {

/// A square that can't be seen, from where the reward flies. It stays.
static Node* addAnchor() {
    // Red with an alpha of 0 draws nothing, yet the node has a position and a size from which an
    // animation can start.
    auto* square = engine::ColorLayer::create(engine::Color4(255, 0, 0, 0), engine::Size(200, 200));
    square->setPosition(200, 200);
    engine::Director::sharedDirector()->addRootNodeChild(square, engine::RootNodeLevelOverlays);
    return square;
}

/// `name` is that of the calling function.
static void add(DebugInfoController* controller, const char* description, const char* name,
                std::function<void(Node* anchor)> present) {
    // The lambda copies the two pointers, not their texts, so both must last as long as the
    // command. String literals and __func__ do. A free function has no object to own its command,
    // hence the fresh Object.
    controller->registerDebugAction(description, keepForever(new Object), [=] {
        engine::log(
            "[auto DebugUtils::AddDebugAction::%s(DebugInfoController *)::(anonymous class)::operator()() "
            "const] %s!",
            name, description);
        // The anchor is made when the command runs; registering alone adds no node.
        present(addAnchor());
    });
}

static void duplicateBalanceController(DebugInfoController* controller) {
    // __func__ has to be read here, since inside add it would give "add" for each command.
    add(controller, "Duplicate Balance Controller", __func__,
        [](Node* anchor) { locator()->getGUIManager()->presentOverlayBalanceAnimation(anchor, 100); });
}

static void duplicateLevelController(DebugInfoController* controller) {
    add(controller, "Duplicate Level Controller", __func__,
        [](Node* anchor) { locator()->getGUIManager()->presentOverlayLevelAnimation(anchor, 2, 0); });
}

static void duplicateFreeSpinsController(DebugInfoController* controller) {
    add(controller, "Duplicate FreeSpins Controller", __func__,
        [](Node* anchor) { locator()->getGUIManager()->presentOverlayFreeSpinsAnimation(anchor, 10, nullptr); });
}

}  // namespace DebugUtils::AddDebugAction

void DebugUtils::bootstrapGlobalDebugActions() {
    // Called for its side effect: the maker's constructor registers the global flag's observer.
    // The result can be dropped because the maker is held by its own static pointer.
    IntentionalCrashMaker::getInstance();
    auto* controller = locator()->getControllers()->getDebugInfoController();
    addEmulatedMessages(controller);
    AddDebugAction::duplicateBalanceController(controller);
    AddDebugAction::duplicateLevelController(controller);
    AddDebugAction::duplicateFreeSpinsController(controller);
}
