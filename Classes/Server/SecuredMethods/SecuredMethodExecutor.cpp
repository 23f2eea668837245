/*
 * Wraps a method name and its parameters in a JSON envelope, sends it, and hands the unwrapped
 * answer to a callback. The compression type is read once, in the constructor, and governs both
 * directions, so the answer is unpacked by the request's steps in reverse. The hexadecimal vector
 * of a call travels with the fetcher as its user data and comes back with the reply, where
 * deciphering needs it. Target and callback are kept as members between sending and receiving.
 */
#include "Classes/Server/SecuredMethods/SecuredMethodExecutor.h"

#include <cjson/cJSON.h>
#include <openssl/rand.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/SecuredMethodParser.h"
#include "Classes/Server/SecuredMethods/EncryptorAES.h"
#include "Classes/Server/SecuredMethods/SecureMethodResult.h"
#include "Classes/Server/SecuredMethods/SecuredMethods.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Platform/Base64.h"
#include "Platform/Gzip.h"

using engine::String;

namespace {

// Type 1, compressed only, has no constant: it is the member's default and what remains when
// neither of these two matches.
constexpr int plain = 2;  // compression types
constexpr int enciphered = 3;
// 64 << 20 is 67,108,864 bytes, handed to gunzip as the limit for the uncompressed text.
constexpr std::size_t longestAnswer = 64 << 20;

using Vector = std::array<int, 16>;

/// Each value from 0 to 254.
Vector generate_iv_vector() {
    unsigned char bytes[std::tuple_size_v<Vector>]{};
    RAND_bytes(bytes, sizeof(bytes));
    Vector vector;
    // Only 255 is changed, to 0; 254 stays 254.
    std::transform(std::begin(bytes), std::end(bytes), vector.begin(), [](int byte) { return byte % 255; });
    return vector;
}

// The 16 numbers are narrowed to bytes first, so 10 becomes "0A", 254 becomes "FE", and the whole
// has 32 digits.
String* numbers_vector_to_hex(const Vector& vector) {
    return String::create(EncryptorAES::string_to_hex(std::string(vector.begin(), vector.end())));
}

/// Here, and nowhere before, the texts are escaped.
std::string composeEnvelope(int compressionType, const String* methodName, const String* parameters,
                            const Vector& vector, const String* applicationKey) {
    const std::unique_ptr<cJSON, decltype(&cJSON_Delete)> envelope(cJSON_CreateObject(), &cJSON_Delete);
    // A null text goes out as the string "null", not as a JSON null.
    const auto add = [&](const char* name, const String* text) {
        cJSON_AddStringToObject(envelope.get(), name, text ? text->getCString() : "null");
    };
    add("iMethod", methodName);
    // The server needs the vector to decipher, so it goes along as 16 numbers. This form carries
    // no iCompressionType, while types 1 and 2 state theirs.
    if (compressionType == enciphered) {
        add("iEncryptedParams", parameters);
        cJSON_AddItemToObject(envelope.get(), "iVector", cJSON_CreateIntArray(vector.data(), vector.size()));
    } else {
        add("iParams", parameters);
        cJSON_AddNumberToObject(envelope.get(), "iCompressionType", compressionType);
    }
    add("iSCNAppUniqueKey", applicationKey);
    // cJSON allocates this text, so cJSON_free releases it, after the return value has copied it.
    const std::unique_ptr<char, decltype(&cJSON_free)> text(cJSON_PrintUnformatted(envelope.get()), &cJSON_free);
    return text.get();
}

// A gzip stream is binary; Base64 makes it fit for a JSON string.
String* compressString(const String* text) {
    return text ? String::create(platform::toBase64(platform::gzip(text->getText()))) : nullptr;
}

// Undoes compressString. A step that yields no value skips the next one and the result is null.
String* uncompressString(const String* text) {
    const auto stream = text ? platform::fromBase64(text->getText()) : std::nullopt;
    const auto uncompressed = stream ? platform::gunzip(*stream, longestAnswer) : std::nullopt;
    return uncompressed ? String::create(*uncompressed) : nullptr;
}

}  // namespace

SecuredMethodExecutor::SecuredMethodExecutor(FetcherFactory* fetcherFactory) : fetcherFactory(fetcherFactory) {
    // Values other than 2 and 3 leave the type at 1.
    const int configured = IocContainer::currentGeneralConfiguration()->getCompressionType();
    if (configured == plain || configured == enciphered)
        compressionType = configured;
}

SecuredMethodExecutor::~SecuredMethodExecutor() = default;

void SecuredMethodExecutor::execute(const String* methodName, String* parameters, engine::Object* newTarget,
                                    Callback newCallback) {
    auto* configuration = IocContainer::currentGeneralConfiguration();
    // With the feature disabled, tournament methods go to the ordinary server too.
    const bool isForTournaments =
        !configuration->isTournamentsFeatureDisabled() && SecuredMethods::isTournamentsCall(methodName);
    const auto* server =
        isForTournaments ? configuration->getTournamentsServerAPIUrl() : configuration->getServerAPIUrl();

    const auto vector = generate_iv_vector();
    auto* vectorText = numbers_vector_to_hex(vector);
    // Compression has to come before enciphering, since enciphered bytes have no patterns left to
    // compress.
    if (compressionType != plain)
        parameters = compressString(parameters);
    if (compressionType == enciphered)
        parameters = EncryptorAES::encryptAES(parameters, vectorText);
    send(server->getText() + API_METHOD_URL,
         composeEnvelope(compressionType, methodName, parameters, vector, configuration->getSCNAppUniqueKey()),
         vectorText, newTarget, newCallback);
}

void SecuredMethodExecutor::send(const std::string& url, const std::string& body, engine::Object* userData,
                                 engine::Object* newTarget, Callback newCallback) {
    // A second call before the reply would overwrite both members, hence one call for each
    // executor.
    target = newTarget;
    callback = newCallback;
    auto* fetcher = fetcherFactory->create(String::create(url), this, &SecuredMethodExecutor::onResponseReceived,
                                           String::create(body));
    fetcher->setContentType(String::create("application/json; charset=UTF-8"));
    fetcher->setUserData(userData);
    fetcher->enqueue(0);
}

void SecuredMethodExecutor::onResponseReceived(RemoteResponse* response) {
    auto* result = SecureMethodResult::create();
    result->setHttpResponseCode(response->getHttpResponseCode());
    result->setRequestSentTimestamp(response->getRequestSentTimestamp());
    result->setResponseReceivedTimestamp(response->getCallbackReceivedTimestamp());
    result->setRawResponseData(response->getResponseData());
    if (response->isSuccess()) {
        readResponse(response, result);
    } else {
        result->setErrorCode(SecuredMethodErrorCode::NoReply);
        engine::log("Failed to get secured response!");
    }
    // The member is emptied before the call, while the local keeps the target alive until the
    // callback returns.
    const auto receiver = std::exchange(target, nullptr);
    callback.call(receiver, result);
}

void SecuredMethodExecutor::readResponse(RemoteResponse* response, SecureMethodResult* result) const {
    auto* text = SecuredMethodParser::create()->parse(response->getResponseData());
    if (!text) {
        // This exact body leaves the error code at None without any data: isSuccess() is false,
        // yet ServerAPIService takes the call as answered and doesn't repeat it.
        if (response->getResponseData()->getView() == R"({"d":null})") {
            engine::log("[Potentially] Failed to parse secured response!");
        } else {
            result->setErrorCode(SecuredMethodErrorCode::Unreadable);
            engine::log("Failed to parse secured response!");
        }
        return;
    }
    // If deciphering gives null, uncompressString passes the null on and the result ends as
    // Undecodable.
    if (compressionType == enciphered)
        text = EncryptorAES::decryptAES(text, engine::cast<String>(response->getUserData()));
    if (compressionType != plain)
        text = uncompressString(text);
    result->setResultData(text);
    if (!text) {
        result->setErrorCode(SecuredMethodErrorCode::Undecodable);
        engine::log("Wrong JSON format");
    }
}
