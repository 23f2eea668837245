/*
 * Stands in for the Java side of the application. The constructor defines the two Java methods
 * that the library calls: one brings JSON messages, which hear() answers from a table by their
 * name, the other HTTP requests, whose id leads the reply back to the caller. Without a world both
 * are worked off by threads, messages by one and requests by five; with a world they are handed to
 * its after(), which also decides when a reply arrives.
 */
#include "Host/Phone/Phone.h"

#include <algorithm>

#include "Classes/App/AndroidNDKHelper.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Host/Phone/Answers.h"
#include "Host/Phone/HttpClient.h"
#include "Host/World.h"
#include "Platform/InProcessJava.h"

namespace host {

namespace {

namespace Java = platform::InProcessJava;

constexpr const char* bridge = "com/easyndk/classes/AndroidNDKHelper";
constexpr const char* messageSignature = "(Ljava/lang/String;)V";
constexpr const char* requestSignature =
    "(JLjava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;II)V";

// None for a Java null, which is something else than an empty text: a request without a body isn't
// a POST.
std::optional<std::string> textOf(const jvalue& value) {
    if (!value.l)
        return std::nullopt;
    return platform::Java::textFrom(Java::environment(), static_cast<jstring>(value.l));
}

void replyTo(std::int64_t requestId, const HttpReply& reply) {
    const jbyteArray body = Java::newBytes(reply.body);
    Java_com_easyndk_classes_AndroidNDKHelper_CPPOkHttpCallHandler(
        Java::environment(), nullptr, requestId, body, reply.success, reply.code, reply.sent, reply.received);
    Java::environment()->DeleteLocalRef(body);
}

}  // namespace

Phone::Phone(int serverPort, World* world) : serverPort(serverPort), world(world), answers(standardAnswers()) {
    Java::define(bridge, "RecieveCppMessage", messageSignature, [this](const jvalue* values) {
        // The text is copied out now, because the Java reference is good only during this call
        // while the message is heard later.
        const std::string text = *textOf(values[0]);
        if (this->world)
            this->world->after(0, [this, text] { hear(text); });
        else
            messages.post([this, text](std::stop_token) { hear(text); });
    });
    // A missing address or content type becomes empty, but missing session data and a missing body
    // stay missing, since sendRequest() treats them differently.
    Java::define(bridge, "RecieveOkHttpRequest", requestSignature, [this](const jvalue* values) {
        request(values[0].j, {textOf(values[1]).value_or(""), textOf(values[2]).value_or(""), textOf(values[3]),
                              textOf(values[4]), values[5].i, values[6].i});
    });
    // Comes last, when both methods are defined: from here on the library can reach them.
    platform::Java::setVirtualMachine(Java::virtualMachine());
}

Phone::~Phone() {
    // The other way round than in the constructor: first the library loses its way in, then the
    // handlers go, which hold a pointer to this object.
    platform::Java::setVirtualMachine(nullptr);
    Java::define(bridge, "RecieveCppMessage", messageSignature, nullptr);
    Java::define(bridge, "RecieveOkHttpRequest", requestSignature, nullptr);
}

void Phone::request(std::int64_t id, const HttpRequest& request) {
    // Both closures copy the request, as the caller's one is gone when they run.
    if (world)
        world->after(0, [=, this] { requestInWorld(id, request); });
    else
        requests.post([=, this](std::stop_token stop) { replyTo(id, sendRequest(request, serverPort, stop)); });
}

/// The frame waits until the server has answered; what becomes of the answer is the world's affair.
void Phone::requestInWorld(std::int64_t id, const HttpRequest& request) {
    const World::Fate fate = world->drawFate();
    HttpReply reply;
    reply.sent = engine::Clock::microseconds() / 1000;
    if (!fate.isRefused) {
        HttpRequest patient = request;  // the machine may be busy
        // Zero leaves the connection to libcurl's own limit and puts none on silence. The timeouts
        // that the library asked for are kept in the world's time below.
        patient.connectTimeout = patient.readTimeout = 0;
        reply = sendRequest(patient, serverPort);
    }
    // The server has dealt with the request all the same; only the reply is lost, down to the
    // moment of sending.
    if (fate.isCut || fate.isUnheard)
        reply = {.sent = reply.sent};
    // With a timeout of 30 and a fate of 45 seconds the reply is due after 30; with no timeout,
    // after 45. A request that goes unheard fails when its whole timeout is over.
    const double patience = request.readTimeout > 0 ? request.readTimeout : fate.seconds;
    const double seconds = fate.isUnheard ? request.readTimeout : std::min(fate.seconds, patience);
    const auto answer = [=, this, sent = engine::Clock::uptime()] {
        replyInWorld(id, reply, sent, request.readTimeout);
    };
    world->after(seconds, answer);
    // The same id is answered a second time, after twice as long.
    if (fate.isDoubled)
        world->after(2 * seconds, answer);
}

void Phone::replyInWorld(std::int64_t id, const HttpReply& reply, double sent, double timeout) {
    const double passed = engine::Clock::uptime() - sent;
    const bool isTooLate = timeout > 0 && passed >= timeout;
    // While the server's delay lasts, the reply puts itself off again and again. With a delay of
    // 60 seconds and a timeout of 30 it gives up at 30 and hands over a failure.
    if (passed < world->getServerDelay() && !isTooLate)
        return world->after(0, [=, this] { replyInWorld(id, reply, sent, timeout); });
    HttpReply now = isTooLate ? HttpReply{.sent = reply.sent} : reply;
    // The time at which the library gets it, not the one at which the server really answered.
    now.received = engine::Clock::microseconds() / 1000;
    replyTo(id, now);
}

void Phone::setAnswer(const std::string& message, Answer answer) {
    std::lock_guard lock(mutex);
    answers[message] = std::move(answer);
}

void Phone::tell(const std::string& message, const Json& parameters) {
    const Json text = {{"calling_method_name", message}, {"calling_method_params", parameters}};
    const jstring json = platform::Java::newText(Java::environment(), text.dump());
    Java_com_easyndk_classes_AndroidNDKHelper_CPPNativeCallHandler(Java::environment(), nullptr, json);
    Java::environment()->DeleteLocalRef(json);
}

void Phone::hear(const std::string& text) {
    const Json message = Json::parse(text);
    const std::string name = message.at("calling_method_name");
    const Json parameters = message.value("calling_method_params", Json::object());
    Answer answer;
    {
        std::lock_guard lock(mutex);
        // An unknown message gets an empty answer, which stays in the table, so each name is
        // logged only once.
        const auto [known, isNew] = answers.try_emplace(name, [](const Json&) { return Json::object(); });
        if (isNew)
            engine::log("The phone doesn't know %s", name.c_str());
        // A copy, so that the answer runs without the lock: a slow one holds nobody up, and one
        // may call setAnswer() itself.
        answer = known->second;
    }
    const Json result = answer(parameters);
    // Without this name nobody waits for the result, and it is dropped.
    if (parameters.contains("to_be_called"))
        tell(parameters["to_be_called"], result);
}

}  // namespace host
