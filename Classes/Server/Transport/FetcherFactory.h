#pragma once

#include "Classes/Server/Transport/DataFetcher.h"

/// Makes the HTTP requests.
class FetcherFactory : public engine::Object {
public:
    /// `selector` of `target` gets the reply. Line breaks in the URL, also escaped ones, are dropped. URL and body may
    /// be null.
    DataFetcher* create(const engine::String* url, engine::Object* target, DataFetcher::Callback selector,
                        engine::String* body = nullptr);

    /// What all fetchers made from now on send along; null for nothing.
    PLAIN_OBJECT(engine::String, SessionData)
};
