#pragma once

#include <atomic>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

#include "Engine/Scheduler/BackgroundWork.h"

class PackDownloader;

/// Why a download ended without a new pack.
enum class PackDownloaderError { CreateFile, Network, NoNewVersion, Uncompress, Cancelled };

/// The part of a pack's download that runs on a thread of its own, without engine objects. What it has to say waits for
/// the main thread.
class PackTransfer {
public:
    /// To be called on the main thread.
    using Message = std::function<void(PackDownloader&)>;
    enum class Pause { Off, Requested, On, ResumeRequested };

    struct Request {
        std::string packageUrl;
        std::string versionFileUrl;
        std::string folder;
        std::string archive;            // the downloaded file
        std::string key;                // names the pack in the log
        std::string recordedVersion;    // of the pack that is unpacked
        std::string downloadedVersion;  // of the archive that is there already
        unsigned connectionTimeout = 0;
        unsigned readingTimeout = 0;
    };

    PackTransfer();
    /// Breaks off a transfer that is under way, and waits for its thread.
    ~PackTransfer();

    void start(Request newRequest);
    /// The version check alone, on this thread: whether there is a new version.
    bool checkUpdate(Request newRequest);
    /// Until the last message was taken.
    bool isRunning() const { return thread.joinable(); }
    /// Null when there is nothing to say.
    Message takeMessage();
    /// Ends a pause, so that the transfer can go on or break off.
    void wake();

    // These hold from one transfer to the next.
    std::atomic<bool> cancelled = false;
    std::atomic<Pause> pause = Pause::Off;
    std::atomic<double> packageSize = 0;  // in bytes, once the server said
    std::atomic<bool> hasFetchedArchive = false;

private:
    struct Ending {
        int code;  // libcurl's
        long httpStatus;
    };

    void run();
    bool checkUpdate();
    bool isArchiveThere() const;
    bool downLoad();
    bool uncompress();
    void discardArchive();

    template <class Receiver>
    Ending fetch(const std::string& url, Receiver& receiver);
    bool progressed(long long total, long long received);
    bool applyPause();

    void say(Message message);
    /// Takes the place of the last one that nobody has heard.
    void sayProgress(Message message);
    void sayLast(Message message);
    /// Always false.
    bool fail(PackDownloaderError error, long httpStatus, int transferError);

    Request request;
    std::string newVersion;
    std::unique_ptr<void, void (*)(void*)> connections;  // libcurl's, as is the handle
    std::unique_ptr<void, void (*)(void*)> handle;
    bool isFetchingArchive = false;
    int refusal = 0;  // libcurl's reason not to go on after a pause
    int lastPercentage = -1;
    std::atomic<bool> isClosing = false;

    std::mutex mutex;
    std::deque<Message> messages;
    bool endsWithProgress = false;  // the messages
    bool saidLast = false;
    std::optional<engine::BackgroundWork> work;  // not while it pauses
    std::thread thread;
};
