/*
 * Unpacks the JSON body of a call into its method, key and plain parameters, and packs the reply
 * in the same way. ServerCall::read undoes the layers from the outside in, and makeReply puts them
 * on again in the opposite order. The call keeps its compression and cipher vector, because the
 * reply depends on both.
 */
#include "Host/Server/Envelope.h"

#include <openssl/evp.h>
#include <zlib.h>

#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "Classes/Utils/Configuration/BuildSettings.h"

namespace host {

namespace {

// 16 MiB. The bound applies to the length a stream claims, before memory is taken for it.
constexpr std::size_t largestText = 16 << 20;

const unsigned char* bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

unsigned char* bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

// ServerCall::read catches what this throws and answers nothing; from makeReply it reaches the
// caller.
void check(bool holds, const char* wrong) {
    if (!holds)
        throw std::runtime_error(wrong);
}

std::string toBase64(std::string_view text) {
    // Four characters for every three bytes begun, and one more for the zero that EVP_EncodeBlock
    // appends: 4 bytes need 8 + 1. The resize drops that zero.
    std::string result((text.size() + 2) / 3 * 4 + 1, '\0');
    result.resize(EVP_EncodeBlock(bytes(result), bytes(text), static_cast<int>(text.size())));
    return result;
}

std::string fromBase64(std::string_view text) {
    std::string result(text.size() / 4 * 3 + 3, '\0');
    // EVP_DecodeBlock counts padding as decoded bytes, so it has to be taken off: "QQ==" yields 3,
    // less 2 for the padding, which leaves 1 byte. A failure yields -1 and doesn't pass the check.
    const int length = EVP_DecodeBlock(bytes(result), bytes(text), static_cast<int>(text.size()));
    const auto padding = text.size() - std::min(text.find('='), text.size());
    check(length >= static_cast<int>(padding), "no Base64");
    result.resize(length - padding);
    return result;
}

std::string compress(std::string_view text) {
    z_stream stream{};
    // Adding 16 to the window bits selects the gzip format in place of zlib's; decompress does the
    // same.
    check(deflateInit2(&stream, 6, Z_DEFLATED, MAX_WBITS + 16, 8, Z_DEFAULT_STRATEGY) == Z_OK, "no memory");
    // With room for the worst case, a single deflate call can finish the stream.
    std::string result(deflateBound(&stream, text.size()), '\0');
    stream.next_in = const_cast<unsigned char*>(bytes(text));
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = bytes(result);
    stream.avail_out = static_cast<uInt>(result.size());
    deflate(&stream, Z_FINISH);
    result.resize(stream.total_out);
    deflateEnd(&stream);
    return result;
}

/// The length of the text, which stands at the stream's end.
std::size_t lengthOf(std::string_view packed) {
    check(packed.size() > 4, "no gzip stream");
    // The length is stored with its lowest byte first, so reading starts from the last byte: 2C 01
    // 00 00 gives 0x12C, or 300. The cast keeps bytes above 127 from turning negative.
    std::size_t length = 0;
    for (const char byte :
         {packed[packed.size() - 1], packed[packed.size() - 2], packed[packed.size() - 3], packed[packed.size() - 4]})
        length = length << 8 | static_cast<unsigned char>(byte);
    check(length <= largestText, "too long");
    return length;
}

std::string decompress(std::string_view packed) {
    z_stream stream{};
    check(inflateInit2(&stream, MAX_WBITS + 16) == Z_OK, "no memory");
    std::string result(lengthOf(packed) + 1, '\0');
    stream.next_in = const_cast<unsigned char*>(bytes(packed));
    stream.avail_in = static_cast<uInt>(packed.size());
    stream.next_out = bytes(result);
    stream.avail_out = static_cast<uInt>(result.size());
    // The whole text must fit in one call. A stream that is cut off or outgrows its claimed length
    // doesn't reach Z_STREAM_END and is refused.
    const int end = inflate(&stream, Z_FINISH);
    result.resize(stream.total_out);
    inflateEnd(&stream);
    check(end == Z_STREAM_END, "no gzip stream");
    return result;
}

std::string cipher(std::string_view text, const std::string& vector, bool encipher) {
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    EVP_CipherInit(context.get(), EVP_aes_256_cbc(), bytes(std::string_view(BuildSettings::envelopeSecret)),
                   bytes(std::string_view(vector)), encipher);
    // Padding adds 1 to 16 bytes when enciphering, so 32 bytes become 48.
    std::string result(text.size() + 16, '\0');
    int length = 0, last = 0;
    check(EVP_CipherUpdate(context.get(), bytes(result), &length, bytes(text), static_cast<int>(text.size())) &&
              EVP_CipherFinal(context.get(), bytes(result) + length, &last),
          "enciphered with another key");
    result.resize(length + last);
    return result;
}

}  // namespace

std::optional<ServerCall> ServerCall::read(const std::string& body) {
    try {
        const auto envelope = nlohmann::json::parse(body);
        ServerCall call{envelope.at("iMethod"), {}, envelope.at("iSCNAppUniqueKey")};
        if (envelope.contains("iEncryptedParams")) {
            call.compression = 3;
            // Each number becomes one byte. The length is checked before cipher hands the vector
            // to OpenSSL, which reads 16 bytes without being told the size.
            for (const int value : envelope.at("iVector"))
                call.vector += static_cast<char>(value);
            check(call.vector.size() == 16, "the vector has another length");
            const std::string enciphered = envelope.at("iEncryptedParams");
            call.parameters = decompress(fromBase64(cipher(fromBase64(enciphered), call.vector, false)));
        } else {
            call.compression = envelope.at("iCompressionType");
            const std::string parameters = envelope.at("iParams");
            call.parameters = call.compression == 1 ? decompress(fromBase64(parameters)) : parameters;
        }
        return call;
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

std::string ServerCall::makeReply(std::string_view text) const {
    std::string result(text);
    // Type 2 sends the text as it is, so it must be valid UTF-8, or dump throws. Type 3 gets
    // Base64 twice, once around the gzip stream and once around the cipher's output.
    if (compression != 2)
        result = toBase64(compress(result));
    if (compression == 3)
        result = toBase64(cipher(result, vector, true));
    return nlohmann::json{{"d", result}}.dump();
}

}  // namespace host
