/*
 * Fetches a version file and, when its text differs from the recorded version, a zip archive, then
 * checks and unpacks it, all on a background thread. run() goes through the steps in order; a step
 * that fails queues the last message itself through fail(), so one run ends with exactly one last
 * message. Results travel as closures in a queue guarded by the mutex, and the main thread draws
 * them with takeMessage(). In the other direction, the atomics for cancelling, pausing and closing
 * are read in libcurl's progress callback and between zip entries. start() may follow only after
 * the last message was taken, since taking it joins the thread.
 */
#include "Classes/Resources/PackTransfer.h"

#include <curl/curl.h>

#include <filesystem>
#include <fstream>

#include "Classes/Resources/PackDownloader.h"
#include "Classes/Utils/Files/ZipUtils.h"
#include "Engine/Base/Log.h"

using engine::log;

// For a text of nothing but blanks the search gives npos, and npos + 1 wraps to 0, so the whole
// text is erased.
static void trimEnd(std::string& version) {
    version.erase(version.find_last_not_of(" \n\r\t") + 1);
}

PackTransfer::PackTransfer()
    : connections(nullptr, [](void* connections) { curl_multi_cleanup(connections); }),
      handle(nullptr, &curl_easy_cleanup) {
    static const auto ready = curl_global_init(CURL_GLOBAL_DEFAULT);  // on the main thread, before any other
    (void)ready;
}

// The flag has to be set before the join: progressed() and the check in uncompress() read it to
// break off, and without it the join would last as long as the download.
PackTransfer::~PackTransfer() {
    isClosing = true;
    if (thread.joinable())
        thread.join();
}

// Needs isRunning() to be false: assigning to a thread that is still joinable terminates the
// program. For the same reason these fields can be set without the lock, as no other thread reads
// them yet.
void PackTransfer::start(Request newRequest) {
    request = std::move(newRequest);
    lastPercentage = -1;
    refusal = 0;
    saidLast = false;
    work.emplace();
    thread = std::thread([this] { run(); });
}

// Overwrites the request that a running thread reads, so it must not be called during a run. A
// failed check leaves its message in the queue, just as in a run.
bool PackTransfer::checkUpdate(Request newRequest) {
    request = std::move(newRequest);
    return checkUpdate();
}

void PackTransfer::run() {
    engine::BackgroundWork::giveWay();
    const bool isNew = checkUpdate();
    hasFetchedArchive = false;
    // An archive left from an earlier run skips the download and goes straight to unpacking. When
    // this chain breaks off, the failing step has already queued its last message.
    if (isNew && (isArchiveThere() || downLoad()) && uncompress())
        sayLast([version = newVersion](PackDownloader& downloader) { downloader.packInstalled(version); });
    handle.reset();
    connections.reset();
}

// ---- Steps; each one that fails says so

bool PackTransfer::checkUpdate() {
    // fetch() appends to what is there, so an older version text has to go first.
    newVersion.clear();
    const auto [code, httpStatus] = fetch(request.versionFileUrl, newVersion);
    if (code != CURLE_OK) {
        log("can not get version file content, error code is %d", code);
        return fail(PackDownloaderError::Network, httpStatus, code);
    }
    // Line ends must not make a difference: a recorded "1.4" and a fetched "1.4\r\n" both become
    // "1.4" and count as the same. Versions are compared for equality alone, so a lower one is new
    // as well.
    trimEnd(request.recordedVersion);
    trimEnd(newVersion);
    if (!newVersion.empty() && newVersion == request.recordedVersion) {  // both are empty when both are missing
        log("There is no new version");
        return fail(PackDownloaderError::NoNewVersion, httpStatus, CURLE_OK);
    }
    log("Recorded version: %s for key %s", request.recordedVersion.c_str(), request.key.c_str());
    log("New version: %s", newVersion.c_str());
    return true;
}

// The file's existence isn't enough, since a broken-off download or discardArchive() can leave
// one. An empty version is refused because it would match an empty downloadedVersion, which stands
// for no usable archive.
bool PackTransfer::isArchiveThere() const {
    return !newVersion.empty() && newVersion == request.downloadedVersion && std::filesystem::exists(request.archive);
}

bool PackTransfer::downLoad() {
    std::ofstream file(request.archive, std::ios::binary);
    if (!file) {
        log("can not create file %s", request.archive.c_str());
        return fail(PackDownloaderError::CreateFile, -1, CURLE_WRITE_ERROR);
    }
    // Tells progressed() that the bytes belong to the archive; those of the version file bring no
    // percentages and can't be paused.
    isFetchingArchive = true;
    auto [code, httpStatus] = fetch(request.packageUrl, file);
    isFetchingArchive = false;
    // The stream buffers, so a full disk may show only here, after libcurl has reported success.
    if (code == CURLE_OK && !file.flush())
        code = CURLE_WRITE_ERROR;
    if (code == CURLE_OK) {
        log("succeed downloading package %s", request.packageUrl.c_str());
        // Queued before unpacking, so that a program that ends in between can find the complete
        // archive by its version next time.
        say([version = newVersion](PackDownloader& downloader) { downloader.recordDownloadedVersion(version); });
        hasFetchedArchive = true;
        return true;
    }
    if (code == CURLE_RANGE_ERROR && httpStatus == 200)
        log("server does not support resume");
    log("error when download package");
    discardArchive();
    // A callback that stops the transfer makes libcurl report just an abort. The cancelled flag
    // and the refusal from applyPause() tell the actual cause, so they take precedence.
    return fail(cancelled ? PackDownloaderError::Cancelled : PackDownloaderError::Network, httpStatus,
                refusal ? refusal : code);
}

/// The pack that is installed would count as broken beside it. Where none is, remains of one may lie there, and the
/// emptied file goes on telling so.
void PackTransfer::discardArchive() {
    std::error_code ignored;
    if (request.recordedVersion.empty())
        std::filesystem::resize_file(request.archive, 0, ignored);
    else
        std::filesystem::remove(request.archive, ignored);
}

bool PackTransfer::uncompress() {
    using Entry = ZipUtils::Entry;
    const auto check = [this](const std::string& name) {
        return cancelled || isClosing || ZipUtils::leavesFolder(name) ? Entry::Fails : Entry::Unpacked;
    };
    // The whole archive is examined before unzip() touches the folder, so a damaged one doesn't
    // overwrite half of an installed pack. On closing, the archive is kept for the next start.
    const bool isWhole = ZipUtils::isWhole(request.archive, check);
    if (!isWhole && !isClosing)
        discardArchive();
    const bool isUnpacked = isWhole && ZipUtils::unzip(request.archive, request.folder, check);
    // Asked before the result: a cancel that arrives during the last entry still ends as
    // Cancelled, and packInstalled() isn't sent.
    if (cancelled)
        return fail(PackDownloaderError::Cancelled, -1, -1);
    if (isUnpacked)
        return true;
    // It won't unpack the next time either.
    say([](PackDownloader& downloader) { downloader.recordDownloadedVersion(""); });
    return fail(PackDownloaderError::Uncompress, -1, CURLE_WRITE_ERROR);
}

// ---- HTTP

static bool append(std::string& text, const char* bytes, std::size_t count) {
    text.append(bytes, count);
    return true;
}

static bool append(std::ofstream& file, const char* bytes, std::size_t count) {
    return bool(file.write(bytes, static_cast<std::streamsize>(count)));
}

/// As curl_easy_perform(), but quick to notice a pause or the end of one.
static int perform(CURLM* connections, CURL* handle) {
    constexpr int milliseconds = 50;
    curl_multi_add_handle(connections, handle);
    int running = 1;
    // Each round lets libcurl call progressed(), even while nothing arrives, so a pause, resume or
    // cancel waits about 50 ms at most for notice.
    while (curl_multi_perform(connections, &running) == CURLM_OK && running)
        curl_multi_poll(connections, nullptr, 0, milliseconds, nullptr);
    int left = 0;
    const CURLMsg* ending = curl_multi_info_read(connections, &left);
    // The code is copied before the handle is removed, because libcurl's message doesn't outlive
    // that. No message means that the loop ended by an error of the multi interface.
    const int code = ending ? ending->data.result : CURLE_FAILED_INIT;
    curl_multi_remove_handle(connections, handle);
    return code;
}

template <class Receiver>
PackTransfer::Ending PackTransfer::fetch(const std::string& url, Receiver& receiver) {
    if (!connections)
        connections.reset(curl_multi_init());
    if (!handle)
        handle.reset(curl_easy_init());
    if (!connections || !handle) {
        log("can not init curl");
        return {CURLE_FAILED_INIT, 0};
    }
    // Clears the options of the previous transfer but keeps the handle, while the multi handle
    // keeps open connections, so the archive can use the one of the version file.
    curl_easy_reset(handle.get());
    // curl_easy_setopt() is variadic and converts nothing: numbers must be passed as long, and the
    // lambdas below need their + to become plain function pointers.
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle.get(), option, value); };
    set(CURLOPT_URL, url.c_str());
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_FAILONERROR, 1L);  // the page about an error is no version, and no archive
    set(CURLOPT_SSL_VERIFYPEER, 1L);
    set(CURLOPT_CONNECTTIMEOUT, static_cast<long>(request.connectionTimeout));
    set(CURLOPT_TIMEOUT, static_cast<long>(request.readingTimeout));
    set(CURLOPT_WRITEDATA, &receiver);
    set(
        CURLOPT_WRITEFUNCTION, +[](const char* bytes, std::size_t, std::size_t count, Receiver* receiver) {
            // The unused size is always 1. Returning something other than count makes libcurl stop
            // with CURLE_WRITE_ERROR.
            return append(*receiver, bytes, count) ? count : 0;
        });
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFODATA, this);
    set(
        CURLOPT_XFERINFOFUNCTION, +[](PackTransfer* transfer, curl_off_t total, curl_off_t received, curl_off_t,
                                      curl_off_t) { return transfer->progressed(total, received) ? 0 : 1; });
    const int code = perform(connections.get(), handle.get());
    long httpStatus = 0;
    curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &httpStatus);
    return {code, httpStatus};
}

/// False ends the transfer.
bool PackTransfer::progressed(long long total, long long received) {
    // While the version file arrives, only closing breaks off; a cancel takes hold once the
    // archive is fetched or unpacked.
    if (isClosing || !isFetchingArchive)
        return !isClosing;
    if (cancelled)
        return false;
    // The total is 0 until the server has told the length, which would divide by zero. With 512000
    // of 2048000 bytes the result is 25, and it is sent only if it exceeds the last one.
    if (total > 0) {
        packageSize = static_cast<double>(total);
        if (const int percentage = static_cast<int>(received * 100 / total); percentage > lastPercentage) {
            lastPercentage = percentage;
            sayProgress([percentage, version = newVersion](PackDownloader& downloader) {
                downloader.progressed(percentage, version);
            });
        }
    }
    return applyPause();
}

bool PackTransfer::applyPause() {
    if (pause == Pause::Requested) {
        curl_easy_pause(handle.get(), CURLPAUSE_RECV);
        pause = Pause::On;
        say([](PackDownloader& downloader) { downloader.paused(true); });
        // Locked only after say(), which takes the same mutex. Resuming doesn't bring the work
        // back here; wake() does that from the main thread.
        const std::lock_guard lock(mutex);
        work.reset();
    } else if (pause == Pause::ResumeRequested) {
        refusal = curl_easy_pause(handle.get(), CURLPAUSE_CONT);
        if (refusal != CURLE_OK)
            return false;
        pause = Pause::Off;
        say([](PackDownloader& downloader) { downloader.paused(false); });
    }
    return true;
}

// ---- Messages

void PackTransfer::say(Message message) {
    const std::lock_guard lock(mutex);
    messages.push_back(std::move(message));
    endsWithProgress = false;
}

void PackTransfer::sayProgress(Message message) {
    const std::lock_guard lock(mutex);
    // Progress that nobody has taken yet is replaced: 12, 13 and 14 percent leave only 14. A
    // message of another kind in between keeps both, so the order stays true. The flag can outlast
    // its message, hence the check for an empty queue.
    if (endsWithProgress && !messages.empty())
        messages.pop_back();
    messages.push_back(std::move(message));
    endsWithProgress = true;
}

void PackTransfer::sayLast(Message message) {
    const std::lock_guard lock(mutex);
    messages.push_back(std::move(message));
    saidLast = true;
    work.reset();
}

void PackTransfer::wake() {
    const std::lock_guard lock(mutex);
    // After the last message no one would drop the work again, so it isn't taken up then.
    if (isRunning() && !saidLast && !work)
        work.emplace();
}

bool PackTransfer::fail(PackDownloaderError error, long httpStatus, int transferError) {
    sayLast([=](PackDownloader& downloader) { downloader.failed(error, httpStatus, transferError); });
    return false;
}

PackTransfer::Message PackTransfer::takeMessage() {
    Message message;
    {
        const std::lock_guard lock(mutex);
        if (messages.empty())
            return nullptr;
        message = std::move(messages.front());
        messages.pop_front();
        // Only the last message of a run goes on to the join, which is short, as the thread merely
        // has libcurl's handles left to free.
        if (!saidLast || !messages.empty())
            return message;
    }
    if (thread.joinable())
        thread.join();  // whoever gets the last message may start again
    return message;
}
