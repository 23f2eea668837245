#pragma once

#include <string>
#include <vector>

#include "Engine/Base/Object.h"

class AbstractPostponedLogStorage;

/// Gives access to the storages of one kind of log, whose lines wait in memory until someone needs them. This build has
/// no storages, so nothing is kept or written.
class PostponedLogKeeper : public engine::Object {
public:
    using Storages = std::vector<AbstractPostponedLogStorage*>;

    static PostponedLogKeeper* create(const std::string& logType) {
        return engine::autoreleased(new PostponedLogKeeper(logType));
    }

    const std::string& getLogType() const { return logType; }
    /// One list for all keepers of the same kind of log.
    Storages& getStoragesList() const { return storages; }

protected:
    explicit PostponedLogKeeper(const std::string& logType);

private:
    std::string logType;
    Storages& storages;
};

/// A keeper that writes what the storages hold.
class AbstractPostponedLogWriter : public PostponedLogKeeper {
protected:
    using PostponedLogKeeper::PostponedLogKeeper;
};

/// Holds lines of one kind of log; it stands in the list for as long as it lives.
class AbstractPostponedLogStorage : public engine::Object {
public:
    explicit AbstractPostponedLogStorage(PostponedLogKeeper::Storages& list);
    ~AbstractPostponedLogStorage() override;

    virtual void clear() = 0;

private:
    PostponedLogKeeper::Storages& list;
};
