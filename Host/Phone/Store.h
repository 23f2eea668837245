#pragma once

#include <map>
#include <memory>

#include "Host/Phone/Phone.h"

namespace host {

/// The phone's store. It sells whatever it is asked for, takes no money, and keeps each purchase until the application
/// says that it is finished.
class Store {
public:
    /// What the phone answers to the library's messages about purchases.
    static std::map<std::string, Phone::Answer> answers();

private:
    using Json = Phone::Json;

    Json sell(const Json& order);
    Json finish(const Json& parameters);
    Json listUnfinished() const;
    static Json priceProducts(const Json& parameters);

    int purchases = 0;  // so far
    std::map<std::string, Json> unfinished;
};

}  // namespace host
