/*
 * Checks how the requestors for the configuration, the games bundle and the bundle versions deal
 * with good, damaged and lost answers. The test answers the newest request by hand, and the caller
 * notes for each result whether there was something and with which code. In these tests +1 is a
 * fresh answer from the server and +2 a copy kept from before. The cache files are removed around
 * the tests that depend on them, as a leftover copy would change the result.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <minizip/zip.h>

#include <fstream>

#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Server/Requestors/BundleVersionsRequestor.h"
#include "Classes/Server/Requestors/GamesBundleRequestor.h"
#include "Classes/Server/Requestors/GeneralConfigurationRequestor.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;
using testing::ElementsAre;

namespace {

struct RequestorsTest : testing::Test, SampleContent, GameServer {
    /// Notes each result as "+" or "-" for something or nothing, and the code.
    struct Caller : engine::Object {
        std::vector<std::string> results;
        void note(const void* result, DataRequestResultCode code) {
            results.push_back((result ? "+" : "-") + std::to_string(static_cast<int>(code)));
        }
        void gotConfiguration(GeneralConfiguration* result, DataRequestResultCode code) { note(result, code); }
        void gotVersions(engine::Array* result, DataRequestResultCode code) { note(result, code); }
        void gotBundle(GamesBundle* result, DataRequestResultCode code, int, std::int64_t) { note(result, code); }
    };

    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    // Hides the member of the same name in SampleContent, which is the engine's file access and
    // not the manager of the cache paths.
    FilesManager* files = IocContainer::sharedInstance()->getFilesManager();

    void answerLast(std::string_view body, bool success = true) {
        answerRaw(java.requests.size() - 1, body, success, success ? 200 : 500);
    }
    void failLast() { answerLast("<html>", false); }
    std::vector<std::string> takeResults() { return std::exchange(caller->results, {}); }

    // Builds a zip archive with one entry and returns its bytes. minizip writes to a file, so one
    // is made next to the cache path and removed again. The archive has to be closed before it is
    // read, because its directory is written at the end.
    std::string zipped(const std::string& name, const std::string& content) const {
        const std::string path = files->getZippedGamesBundleCachePath()->getText() + ".test";
        const zipFile archive = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
        zipOpenNewFileInZip(archive, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(archive, content.data(), static_cast<unsigned>(content.size()));
        zipCloseFileInZip(archive);
        zipClose(archive, nullptr);
        std::ifstream file(path, std::ios::binary);
        std::string bytes(std::istreambuf_iterator<char>(file), {});
        std::remove(path.c_str());
        return bytes;
    }
};

}  // namespace

TEST_F(RequestorsTest, theGeneralConfigurationComesFromTheServerOrTheLastStart) {
    auto* requestor = IocContainer::sharedInstance()->getGeneralConfigurationRequestor();
    const auto request = [&] { requestor->requestCofiguration(caller, &Caller::gotConfiguration); };
    FileUtils::removeFile(files->getGeneralConfigurationCachePath());

    request();
    // Three lost answers and a text that is no JSON use up the four attempts; with no kept copy to
    // fall back on, the caller gets nothing.
    for (int attempt = 0; attempt < 3; ++attempt)
        failLast();
    answerLast("no JSON");
    EXPECT_THAT(takeResults(), ElementsAre("-5"));

    request();
    failLast();
    // This good answer is also kept, and the next request lives on it when all four of its
    // attempts are lost.
    answerLast("{}");
    EXPECT_THAT(takeResults(), ElementsAre("+1"));

    request();
    for (int attempt = 0; attempt < 4; ++attempt)
        failLast();
    EXPECT_THAT(takeResults(), ElementsAre("+2"));

    // The three requests took 4, 2 and 4 attempts.
    EXPECT_EQ(java.requests.size(), 10);
    // A repeated attempt must go to the same address, the timestamp included.
    for (const auto& sent : java.requests)
        EXPECT_EQ(sent.url, java.requests[0].url);
    EXPECT_THAT(java.requests[0].url, testing::HasSubstr("?timestamp="));
    FileUtils::removeFile(files->getGeneralConfigurationCachePath());
}

TEST_F(RequestorsTest, theGamesBundleIsUnpackedAndKept) {
    auto* requestor = IocContainer::sharedInstance()->getGamesBundleRequestor();
    const std::string name = files->getUnzippedGamesBundleName()->getText();
    FileUtils::removeFile(files->getUnzippedGamesBundleCachePath());
    configuration->setDataDictionaryVersion(String::create("77"));

    requestor->useCachedGamesBundle(caller, &Caller::gotBundle);  // there is none
    EXPECT_THAT(java.requests.back().url, testing::EndsWith("77"));
    answerLast(zipped(name, "{}"));
    // The first call found no copy and had to ask the server; this one is served from the file
    // that the answer left behind, without a second request.
    requestor->useCachedGamesBundle(caller, &Caller::gotBundle);
    EXPECT_THAT(takeResults(), ElementsAre("+1", "+2"));
    requestor->useCachedGamesBundle(nullptr, nullptr);
    EXPECT_EQ(java.requests.size(), 1);

    auto damaged = zipped(name, std::string(1000, ' ') + "{}");
    // The data of a zip entry begin 30 bytes and the length of the name after its start. The
    // flipped bit therefore lies 10 bytes into the packed data, and the header stays whole.
    damaged[40 + name.size()] ^= 1;
    // In turn: a wrong entry name, content that is no JSON, broken data and no archive at all. All
    // four end with -5, whereas the lost answer below ends with -3.
    for (const auto& archive : {zipped("other", "{}"), zipped(name, "no JSON"), damaged, std::string("no zip")}) {
        requestor->requestGamesBundle(caller, &Caller::gotBundle, String::create("78"));
        answerLast(archive);
    }
    requestor->requestGamesBundle(caller, &Caller::gotBundle, String::create("78"));
    failLast();
    requestor->useCachedGamesBundle(caller, &Caller::gotBundle);  // the old one is still whole
    EXPECT_THAT(takeResults(), ElementsAre("-5", "-5", "-5", "-5", "-3", "+2"));
    FileUtils::removeFile(files->getUnzippedGamesBundleCachePath());
}

TEST_F(RequestorsTest, bundleVersionsAreAskedForFourTimes) {
    const StrongPointer<BundleVersionsRequestor> requestor = engine::autoreleased(new BundleVersionsRequestor);
    requestor->request(caller, &Caller::gotVersions, String::create("http://a"));
    // The four losses together give the caller one result, and no fifth request follows.
    for (int attempt = 0; attempt < 4; ++attempt)
        failLast();
    EXPECT_EQ(java.requests.size(), 4);
    // A requestor that has given up can be used again and starts afresh.
    requestor->request(caller, &Caller::gotVersions, String::create("http://a"));
    answerLast("[1]");
    EXPECT_THAT(takeResults(), ElementsAre("-3", "+1"));
}
