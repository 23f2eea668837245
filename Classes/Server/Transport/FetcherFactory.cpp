/*
 * Builds fetchers for HTTP requests from a cleaned copy of the URL and the session data of that
 * moment; the caller finishes the setup and starts them.
 */
#include "Classes/Server/Transport/FetcherFactory.h"

/// Without line breaks, also escaped ones, and blanks.
static engine::String* cleaned(const engine::String* url) {
    std::string_view rest = url->getText();
    std::string clean;
    while (!rest.empty()) {
        // This is a backslash followed by the letter n; a real line break is dropped further down.
        // A percent sign passes unchanged, so an escaped blank isn't escaped twice.
        if (rest.starts_with("\\n")) {
            rest.remove_prefix(2);
            continue;
        }
        if (rest.front() == ' ')
            clean += "%20";
        else if (rest.front() != '\n')
            clean += rest.front();
        rest.remove_prefix(1);
    }
    return engine::String::create(std::move(clean));
}

DataFetcher* FetcherFactory::create(const engine::String* url, engine::Object* target, DataFetcher::Callback selector,
                                    engine::String* body) {
    auto* fetcher = engine::autoreleased(new DataFetcher(url ? cleaned(url) : nullptr, target, selector, body));
    fetcher->setSessionData(getSessionData());
    return fetcher;
}
