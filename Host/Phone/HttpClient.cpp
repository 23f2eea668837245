/*
 * Sends one HTTP request with libcurl and blocks until it is over. Whatever host the URL names,
 * the connection goes to the given port of this machine. Failures don't throw: they come back as a
 * reply without success, and a stop token can end the transfer midway.
 */
#include "Host/Phone/HttpClient.h"

#include <curl/curl.h>

#include <memory>

#include "Engine/Base/Clock.h"

namespace host {

namespace {

// One deleter for both kinds of libcurl handle; the pointer's type picks the overload.
struct Release {
    void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
};
using List = std::unique_ptr<curl_slist, Release>;

void add(List& list, const std::string& line) {
    // Appending to an empty list creates its head, so the owner lets go of the old pointer and
    // takes the one that is returned.
    list.reset(curl_slist_append(list.release(), line.c_str()));
}

std::int64_t milliseconds() {
    return engine::Clock::microseconds() / 1000;
}

std::size_t receive(const char* bytes, std::size_t, std::size_t count, std::string* body) {
    // libcurl passes 1 as the size of an item, so the count is in bytes. Returning another number
    // than this would abort the transfer.
    body->append(bytes, count);
    return count;
}

int stopWhenAsked(const std::stop_token* stop, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    // Anything but zero makes libcurl break off, and curl_easy_perform() then reports an error.
    return stop->stop_requested();
}

}  // namespace

HttpReply sendRequest(const HttpRequest& request, int port, std::stop_token stop) {
    const std::unique_ptr<CURL, Release> handle(curl_easy_init());
    const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(handle.get(), option, value); };

    List headers, addresses;
    add(headers, "Content-Type: " + request.contentType);
    if (request.sessionData)
        add(headers, "Session-Data: " + *request.sessionData);
    // The empty host and port before the address match any host and port, so redirects end up here
    // as well.
    add(addresses, "::127.0.0.1:" + std::to_string(port));

    HttpReply reply;
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_HTTPHEADER, headers.get());
    set(CURLOPT_CONNECT_TO, addresses.get());
    set(CURLOPT_PROXY, "");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_CONNECTTIMEOUT, static_cast<long>(request.connectTimeout));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(request.readTimeout));
    set(CURLOPT_WRITEFUNCTION, receive);
    set(CURLOPT_WRITEDATA, &reply.body);
    set(CURLOPT_XFERINFOFUNCTION, stopWhenAsked);
    set(CURLOPT_XFERINFODATA, &stop);
    set(CURLOPT_NOPROGRESS, 0L);
    // libcurl doesn't copy these bytes; the request has to outlive the transfer. The explicit size
    // lets a body hold zero bytes, and an empty body is still a POST.
    if (request.body) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
        set(CURLOPT_POSTFIELDS, request.body->data());
    }

    reply.sent = milliseconds();
    const bool arrived = curl_easy_perform(handle.get()) == CURLE_OK;
    reply.received = milliseconds();
    long code = 0;
    curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &code);
    reply.code = static_cast<int>(code);
    // The code stays 0 when no response came. A transfer that broke after its header may have code
    // 200, hence both conditions.
    reply.success = arrived && code >= 200 && code < 300;
    return reply;
}

}  // namespace host
