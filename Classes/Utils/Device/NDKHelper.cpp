/*
 * Carries JSON messages between the game and the Java layer. Outgoing ones are built from engine
 * objects and sent at once by a static Java call. Incoming ones are put into a locked inbox by
 * whatever thread brings them; a scheduled selector empties it, parses each text and calls the
 * first callback registered under its name. Only the inbox is guarded by a lock, so the callbacks
 * and the instance are left to the game's own thread.
 */
#include "Classes/Utils/Device/NDKHelper.h"

#include <jansson.h>

#include <cstdio>

#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Platform/JavaEnvironment.h"

namespace {

constexpr const char* javaClass = "com/easyndk/classes/AndroidNDKHelper";

// Owned here: SharedHelper() makes it, DestroyHelper() releases it.
NDKHelper* instance = nullptr;

/// What Java threads have left for the next frame. It doesn't belong to the bridge: they may come while that is made or
/// destroyed.
struct {
    std::mutex mutex;
    std::vector<std::string> messages;

    // Empties the inbox in one swap, so that the lock is free again before any callback runs.
    // Otherwise a callback that led to receiveMessage() on the same thread would block, and Java
    // threads would wait for the game.
    std::vector<std::string> take() {
        std::lock_guard lock(mutex);
        return std::exchange(messages, {});
    }
} inbox;

struct JsonRelease {
    void operator()(json_t* value) const { json_decref(value); }
};
using Json = std::unique_ptr<json_t, JsonRelease>;

// Returns a new reference that the caller owns, or null for a kind that has no JSON form here.
// Jansson's "_new" functions take that reference over and refuse a null. A dictionary thus lacks
// such a member, while an array closes up: three elements with an unsupported one in the middle
// become two.
json_t* GetJsonFromCCObject(const engine::Object* object) {
    if (const auto* text = engine::cast<const engine::String>(object))
        return json_stringn(text->getText().data(), text->length());
    if (const auto* integer = engine::cast<const engine::Integer>(object))
        return json_integer(integer->getValue());
    if (const auto* array = engine::cast<const engine::Array>(object)) {
        json_t* elements = json_array();
        for (const engine::Object* element : *array)
            json_array_append_new(elements, GetJsonFromCCObject(element));
        return elements;
    }
    if (const auto* dictionary = engine::cast<const engine::Dictionary>(object)) {
        json_t* members = json_object();
        for (const auto& entry : *dictionary)
            json_object_set_new(members, entry.key.c_str(), GetJsonFromCCObject(entry.value));
        return members;
    }
    return nullptr;  // the containers leave it out
}

// Only borrows `value`. The result holds nothing but dictionaries, arrays and texts, so receivers
// never meet a number object: 5 arrives as "5", true as "1". A missing value gives a null pointer,
// a JSON null the text "null".
engine::Object* GetCCObjectFromJson(json_t* value) {
    if (!value)
        return nullptr;
    switch (json_typeof(value)) {
        case JSON_OBJECT: {
            auto* dictionary = engine::Dictionary::create();
            const char* key;
            json_t* member;
            json_object_foreach(value, key, member) dictionary->setObject(GetCCObjectFromJson(member), key);
            return dictionary;
        }
        case JSON_ARRAY: {
            auto* array = engine::Array::create();
            std::size_t index;
            json_t* element;
            json_array_foreach(value, index, element) array->addObject(GetCCObjectFromJson(element));
            return array;
        }
        case JSON_STRING:
            return engine::String::create(std::string(json_string_value(value), json_string_length(value)));
        case JSON_INTEGER:
            return engine::String::create(std::to_string(json_integer_value(value)));
        case JSON_REAL:
            // Six significant digits remain: 0.25 stays "0.25", but 1234567.5 becomes
            // "1.23457e+06".
            return engine::String::createWithFormat("%g", json_real_value(value));
        case JSON_TRUE:
            return engine::String::create("1");
        case JSON_FALSE:
            return engine::String::create("0");
        case JSON_NULL:
            return engine::String::create("null");
    }
    return nullptr;
}

/// The answers whose receivers read the whole message themselves.
constexpr std::string_view rawMessages[] = {"invitableFacebookFriends", "executePurchase", "executeAgeGateCheck"};

/// The raw answer that a damaged message seems to be; empty for none.
std::string_view methodNameToPassRawResponse(std::string_view message) {
    // With no parsed name to go by, the name is searched anywhere in the text; if several occur,
    // the earliest in the list wins.
    for (const auto name : rawMessages)
        if (message.find(name) != message.npos)
            return name;
    return {};
}

}  // namespace

NDKHelper* NDKHelper::SharedHelper() {
    if (!instance)
        instance = new NDKHelper;
    auto* scheduler = engine::Director::sharedDirector()->getScheduler();
    // The check also keeps repeated calls from scheduling the selector twice.
    if (!scheduler->isScheduled(&NDKHelper::ExecuteCallfuncs, instance))  // a new director may have come
        scheduler->scheduleSelector(&NDKHelper::ExecuteCallfuncs, instance, 0, false);
    return instance;
}

void NDKHelper::DestroyHelper() {
    if (!instance)
        return;
    // Answers still waiting were meant for the callbacks that go now; left here, they would reach
    // those of the next instance.
    inbox.take();
    engine::Director::sharedDirector()->getScheduler()->unscheduleSelector(&NDKHelper::ExecuteCallfuncs, instance);
    // The pointer is cleared before the release, so that code run by the destruction finds no
    // instance instead of a dying one.
    std::exchange(instance, nullptr)->release();
}

void NDKHelper::AddSelector(const char* groupName, const char* name, engine::ObjectSelector selector,
                            engine::Object* target) {
    const NDKCallbackNode node{groupName, name, selector, target};
    auto& callbacks = SharedHelper()->callbacks;
    // Only a full match of group, name, selector and target is a duplicate. A second target under
    // the same name is appended, and gets answers only once the earlier entry is removed.
    if (std::find(callbacks.begin(), callbacks.end(), node) == callbacks.end())
        callbacks.push_back(node);
}

// Doesn't go through SharedHelper(), so an owner that is destroyed after the bridge doesn't bring
// it back to life.
void NDKHelper::RemoveSelectorsInGroup(const char* groupName) {
    if (instance)
        std::erase_if(instance->callbacks, [&](const NDKCallbackNode& node) { return node.group == groupName; });
}

void NDKHelper::PrintSelectorList() {
    if (instance)
        for (const auto& node : instance->callbacks)
            engine::log("%s%s", node.group.c_str(), node.name.c_str());
}

// Touches the inbox alone, never the instance. A message that comes before the bridge exists waits
// for its first frame.
void NDKHelper::receiveMessage(std::string message) {
    std::lock_guard lock(inbox.mutex);
    inbox.messages.push_back(std::move(message));
}

void NDKHelper::ExecuteCallfuncs(float) {
    // Works on the batch taken now; what arrives while callbacks run is left for the next frame.
    for (const auto& message : inbox.take())
        handle(message);
}

// A text that can't be parsed is still delivered whole if it mentions one of the raw names, so
// that its receiver hears of the answer at all; otherwise the parser's error is printed.
void NDKHelper::handle(const std::string& message) {
    json_error_t error;
    const Json parsed(json_loadb(message.data(), message.size(), 0, &error));
    if (!parsed) {
        const auto name = methodNameToPassRawResponse(message);
        if (name.empty())
            std::fprintf(stderr, "error: on line %d: %s\n", error.line, error.text);
        else
            HandleMessage(name, engine::String::create(message));
        return;
    }
    // The name points into `parsed` and lives as long as that does. Valid JSON without a text
    // under this key is dropped silently.
    const char* name = json_string_value(json_object_get(parsed.get(), "calling_method_name"));
    if (!name)
        return;
    const bool isRaw = std::find(std::begin(rawMessages), std::end(rawMessages), name) != std::end(rawMessages);
    HandleMessage(name, isRaw ? engine::String::create(message)
                              : GetCCObjectFromJson(json_object_get(parsed.get(), "calling_method_params")));
}

void NDKHelper::HandleMessage(std::string_view name, engine::Object* params) {
    // Only the first match is called, even if other groups registered the same name.
    const auto found = std::find_if(callbacks.begin(), callbacks.end(),
                                    [&](const NDKCallbackNode& node) { return node.name == name; });
    if (found == callbacks.end())
        return;
    // Copied out because the callback may add or remove callbacks, which would leave `found`
    // dangling.
    const auto selector = found->selector;
    const StrongPointer<engine::Object> target = found->target;  // it may drop itself, and its callbacks
    selector.call(target, params);
}

bool NDKHelper::callOkHttp(std::int32_t requestId, const engine::String* url, const engine::String* contentType,
                           const engine::String* sessionData, const engine::String* body, int connectTimeout,
                           int readTimeout) {
    // The values have to match the signature in order and width: J is a 64-bit long, hence the
    // widened id, then come four strings and two ints.
    return platform::Java::callStatic(
        javaClass, "RecieveOkHttpRequest",
        "(JLjava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;II)V",
        {std::int64_t{requestId}, url, contentType, sessionData, body, connectTimeout, readTimeout});
}

void SendMessageWithParams(const char* methodName, const engine::Object* params) {
    if (!methodName || !*methodName)
        return;
    // The message is an object with the method's name and, if there are any, its parameters.
    const Json message(json_object());
    json_object_set_new(message.get(), "calling_method_name", json_string(methodName));
    if (params)
        json_object_set_new(message.get(), "calling_method_params", GetJsonFromCCObject(params));
    // Escaping to ASCII makes the text independent of how later steps encode strings. Jansson
    // allocates it, and it is freed below after the Java call.
    char* text = json_dumps(message.get(), JSON_COMPACT | JSON_ENSURE_ASCII);
    platform::Java::callStatic(javaClass, "RecieveCppMessage", "(Ljava/lang/String;)V", {engine::String::create(text)});
    std::free(text);
}

void SendMessageForAnswer(const char* groupName, const char* methodName, engine::ObjectSelector selector,
                          engine::Object* target, engine::Dictionary* params) {
    // Registered before the message is sent, so that even a quick answer finds its callback.
    NDKHelper::AddSelector(groupName, methodName, selector, target);
    if (!params)
        params = engine::Dictionary::create();
    // This writes into the caller's own dictionary; the Java layer reads there under which name to
    // answer.
    params->setObject(engine::String::create(methodName), "to_be_called");
    SendMessageWithParams(methodName, params);
}
