#pragma once

#include <cjson/cJSON.h>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Server/SecuredMethods/EncryptorAES.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Values.h"
#include "Platform/Base64.h"
#include "Platform/Gzip.h"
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

    GameServer() {
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
        java.requests.clear();
    }
    ~GameServer() {
        IocContainer::reset();
        engine::Director::reset();
    }

    static void frame(float seconds = 0.01f) { engine::Director::sharedDirector()->stepFrame(seconds); }

    /// The request with this number, from 0.
    Call call(std::size_t number) const {
        using engine::String;
        auto* envelope = CCJSONConverter::sharedConverter()->dictionaryFrom(java.requests.at(number).body.value());
        auto* parameters = envelope->get<String>("iParams");
        if (auto* enciphered = envelope->get<String>("iEncryptedParams"))
            parameters = EncryptorAES::decryptAES(enciphered, vectorOf(envelope));
        std::string text = parameters->getText();
        const auto* type = envelope->get<engine::CCNumber>("iCompressionType");
        if (!type || type->getIntValue() == 1)
            text = platform::gunzip(platform::fromBase64(text).value(), 1 << 20).value();
        return {envelope->get<String>("iMethod")->getText(), text, envelope};
    }

    /// Answers that request the way it was sent; the result arrives with this frame.
    void answer(std::size_t number, const std::string& text) { answerRaw(number, replyTo(number, text)); }

    /// The body of the answer to that request; `lost` bytes are missing at the end of its compressed text.
    std::string replyTo(std::size_t number, const std::string& text, std::size_t lost = 0) const {
        using engine::String;
        auto* envelope = call(number).envelope;
        auto* data = String::create(text);
        const auto* type = envelope->get<engine::CCNumber>("iCompressionType");
        if (!type || type->getIntValue() == 1) {
            const std::string stream = platform::gzip(text);
            data = String::create(platform::toBase64(stream.substr(0, stream.size() - lost)));
        }
        if (!type)
            data = EncryptorAES::encryptAES(data, vectorOf(envelope));
        cJSON* string = cJSON_CreateString(data->getCString());
        char* quoted = cJSON_PrintUnformatted(string);
        const std::string body = std::string(R"({"d":)") + quoted + "}";
        cJSON_free(quoted);
        cJSON_Delete(string);
        return body;
    }

    void answerRaw(std::size_t number, std::string_view body, bool success = true, int httpCode = 200) {
        java.reply(java.requests.at(number).id, body, success, httpCode);
        frame();
    }
    void fail(std::size_t number, int httpCode = 500) { answerRaw(number, "<html>", false, httpCode); }

private:
    static engine::String* vectorOf(const engine::Dictionary* envelope) {
        std::string digits;
        for (auto* value : envelope->get<engine::Array>("iVector")->all<engine::CCNumber>())
            digits += engine::format("%02X", value->getIntValue());
        return engine::String::create(digits);
    }
};
