/*
 * Stands between a call and the method that serves it, and answers null for an old session or by
 * chance. A login is served without these checks and starts the session.
 */
#include "Host/Server/Manners.h"

namespace host {

using Json = Manners::Json;

Json Manners::answer(const std::string& method, const std::function<Json()>& serve) {
    if (method.starts_with("Login")) {
        login = ServerClock::now();
        return serve();
    }
    if (isRefused(method))
        return nullptr;
    const Json answer = serve();
    // The call has been served by now, so its effects stay although the answer is null.
    return happens("Silent") ? Json() : answer;
}

bool Manners::isRefused(const std::string& method) {
    constexpr int once = 1;
    const std::chrono::seconds session(settings.value("SessionSeconds", 86400));
    if (ServerClock::now() - login > session)
        return true;
    int& left = refusals[method];
    if (left > 0)
        return left--;
    if (!happens("Refused"))
        return false;
    // The next call of this method is refused without a draw; the one after it draws again.
    left = once;
    return true;
}

}  // namespace host
