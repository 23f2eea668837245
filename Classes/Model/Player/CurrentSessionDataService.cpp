/*
 * Looks up a ticker's count without adding an entry, and turns an MD5 digest into text.
 */
#include "Classes/Model/Player/CurrentSessionDataService.h"

#include <openssl/evp.h>

int CurrentSessionDataService::getTickerDisplayCount(const std::string& name) const {
    auto found = session.tickerDisplayCounts.find(name);
    return found == session.tickerDisplayCounts.end() ? 0 : found->second;
}

engine::String* md5Hash(std::string_view text) {
    unsigned char digest[16];
    EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_md5(), nullptr);
    std::string digits;
    for (auto byte : digest)
        digits += engine::format("%02x", byte);
    return engine::String::create(digits);
}
