/*
 * Opens the requests that the Java layer has recorded and builds answers packed to match them.
 * Reading decrypts first and then unpacks; replying compresses first and then encrypts, with the
 * vector taken from the request itself. An answer goes back through the Java layer, and the frame
 * after it delivers the result.
 */
#include "Tests/Classes/Server/GameServer.h"

#include <cjson/cJSON.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Server/SecuredMethods/EncryptorAES.h"
#include "Platform/Base64.h"
#include "Platform/Gzip.h"

using engine::String;

// Writes the numbers of the vector as two hexadecimal digits each, so 10 and 255 become 0AFF.
static String* vectorOf(const engine::Dictionary* envelope) {
    std::string digits;
    for (auto* value : envelope->get<engine::Array>("iVector")->all<engine::CCNumber>())
        digits += engine::format("%02X", value->getIntValue());
    return String::create(digits);
}

GameServer::GameServer() {
    IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    java.requests.clear();
}

GameServer::~GameServer() {
    IocContainer::reset();
    engine::Director::reset();
    IocContainer::reset();  // the last scene has taken leave of some
}

void GameServer::frame(float seconds) {
    engine::Director::sharedDirector()->stepFrame(seconds);
}

GameServer::Call GameServer::call(std::size_t number) const {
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

std::string GameServer::replyTo(std::size_t number, const std::string& text, std::size_t lost) const {
    auto* envelope = call(number).envelope;
    auto* data = String::create(text);
    const auto* type = envelope->get<engine::CCNumber>("iCompressionType");
    // Without a compression type the answer is compressed and encrypted, with type 1 it is just
    // compressed, and with another type it stays plain.
    if (!type || type->getIntValue() == 1) {
        const std::string stream = platform::gzip(text);
        // The bytes are cut before the Base64 step, so the text still decodes and the fault lies
        // in the compressed stream. The number must not exceed the length of the stream.
        data = String::create(platform::toBase64(stream.substr(0, stream.size() - lost)));
    }
    if (!type)
        data = EncryptorAES::encryptAES(data, vectorOf(envelope));
    // The answer is a JSON string under "d" even when it holds JSON itself, so cJSON does the
    // quoting and escaping: a plain {} gives {"d":"{}"}.
    cJSON* string = cJSON_CreateString(data->getCString());
    char* quoted = cJSON_PrintUnformatted(string);
    const std::string body = std::string(R"({"d":)") + quoted + "}";
    cJSON_free(quoted);
    cJSON_Delete(string);
    return body;
}

void GameServer::answerRaw(std::size_t number, std::string_view body, bool success, int httpCode) {
    java.reply(java.requests.at(number).id, body, success, httpCode);
    frame();
}
