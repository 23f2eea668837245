#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/Utils/Device/JavaLayer.h"

/// The game server, played by the test: it opens the envelopes that reach the Java layer and answers when told to.
///
/// Members of a fixture's base: the whole locator and director go at its end.
struct GameServer {
    struct Call {
        std::string method;
        std::string parameters;
        engine::Dictionary* envelope;
    };

    engine::AutoreleasePool pool;
    JavaLayer java;
    GeneralConfiguration* configuration = GeneralConfiguration::createStub();

    GameServer();
    ~GameServer();

    static void frame(float seconds = 0.01f);

    /// The request with this number, from 0.
    Call call(std::size_t number) const;

    /// Answers that request the way it was sent; the result arrives with this frame.
    void answer(std::size_t number, const std::string& text) { answerRaw(number, replyTo(number, text)); }
    /// The body of the answer to that request; `lost` bytes are missing at the end of its compressed text.
    std::string replyTo(std::size_t number, const std::string& text, std::size_t lost = 0) const;
    void answerRaw(std::size_t number, std::string_view body, bool success = true, int httpCode = 200);
    void fail(std::size_t number, int httpCode = 500) { answerRaw(number, "<html>", false, httpCode); }
};
