/*
 * Keeps one list of storages for each kind of log, which storages join and leave by themselves.
 */
#include "Classes/Utils/Files/PostponedLogKeeper.h"

#include <map>

static PostponedLogKeeper::Storages& storagesOf(const std::string& logType) {
    static auto* groups = new std::map<std::string, PostponedLogKeeper::Storages>;  // storages leave it at any time
    // Makes an empty list on first use. References into a std::map stay valid as it grows, so
    // keepers can hold on to them.
    return (*groups)[logType];
}

PostponedLogKeeper::PostponedLogKeeper(const std::string& logType) : logType(logType), storages(storagesOf(logType)) {}

AbstractPostponedLogStorage::AbstractPostponedLogStorage(PostponedLogKeeper::Storages& list) : list(list) {
    list.push_back(this);
}

AbstractPostponedLogStorage::~AbstractPostponedLogStorage() {
    std::erase(list, this);
}
