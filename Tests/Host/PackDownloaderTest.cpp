/*
 * Runs the downloader against a local HTTP server and checks the files it leaves and the callback
 * that ends each update. The delegate turns callbacks into short texts, and run() starts an update
 * and waits for the text of its end. The installed version outlasts a run, so within a test each
 * result depends on the runs before it.
 */
#include "Classes/Resources/PackDownloader.h"

#include <curl/curl.h>
#include <gtest/gtest.h>

#include "Engine/Files/FileUtils.h"
#include "Engine/Files/UserDefault.h"
#include "Host/Server/Archive.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// The server has version 1 of a pack with one file.
struct PackDownloaderTest : testing::Test, SampleContent, LocalWorld {
    struct Delegate : engine::Object, PackDownloaderDelegate {
        // Puts the kind of error, the HTTP status and the transfer's result into one text, so that
        // "error 1 404 22" can be compared at once.
        void onError(PackDownloaderError error, long httpStatus, int transferError) override {
            end = "error " + std::to_string(static_cast<int>(error)) + " " + std::to_string(httpStatus) + " " +
                  std::to_string(transferError);
        }
        void onProgress(int percentage, engine::String* version) override {
            progress = std::to_string(percentage) + " of " + version->getText();
        }
        void onPaused(bool paused) override { pauses += paused ? "paused " : "resumed "; }
        void onSuccess() override {
            // Looks for the file during the callback itself, so success told before the unpacking
            // would show as "no file".
            end = engine::FileUtils::sharedFileUtils()->isFileExist("art/ruby.png") ? "success" : "no file";
        }
        std::string end, progress, pauses;
    };

    PackDownloaderTest() {
        std::filesystem::create_directory(folder.path("rubies"));
        // The version ends with a line break, as a text file would; the progress "100 of 1" shows
        // that it is dropped.
        publish("1\n", host::makeArchive({{"art/", ""}, {"art/ruby.png", "ruby"}}));
        downloader->setDelegate(delegate);
    }
    // The handlers outlive this call, so they hold copies of both texts. Only requests for the
    // pack are counted, not those for the version.
    void publish(const std::string& version, const std::string& archive) {
        server.setDocument("/version", [=] { return version; });
        server.setDocument("/pack.zip", [=, this] {
            ++transfers;
            return archive;
        });
    }
    std::string run() {
        // Cleared first, or the end of an earlier run would be taken for this one. If no callback
        // comes in time, the result is an empty text.
        delegate->end.clear();
        downloader->update();
        waitFor([this] { return !delegate->end.empty(); });
        return delegate->end;
    }
    std::string address(const char* path) const {
        return "http://127.0.0.1:" + std::to_string(server.getPort()) + path;
    }

    std::atomic<int> transfers = 0;
    StrongPointer<Delegate> delegate = engine::autoreleased(new Delegate);
    StrongPointer<PackDownloader> downloader =
        PackDownloader::create(address("/pack.zip"), address("/version"), folder.path("rubies"), "rubies");
};

TEST_F(PackDownloaderTest, bringsEachVersionOnce) {
    EXPECT_EQ(run(), "success");
    EXPECT_EQ(folder.read("rubies/art/ruby.png"), "ruby");
    EXPECT_FALSE(std::filesystem::exists(folder.path("rubies/") + PackDownloader::temporaryArchive));
    EXPECT_EQ(delegate->progress, "100 of 1");
    EXPECT_GT(downloader->getPackageSize(), 100);
    // The status 200 is that of the version request: it went well, but the version is the one
    // already installed.
    EXPECT_EQ(run(), "error 2 200 0") << "nothing new";
    // Once the version is forgotten, the same pack counts as new and is fetched again.
    downloader->deleteVersion();
    EXPECT_EQ(run(), "success");
    publish("2", host::makeArchive({{"art/ruby.png", "brighter"}}));
    EXPECT_EQ(run(), "success");
    EXPECT_EQ(folder.read("rubies/art/ruby.png"), "brighter");
    EXPECT_EQ(downloader->getVersion(), "2");
    // The first run, the one after deleteVersion() and the one for version 2; the run with nothing
    // new fetched no pack.
    EXPECT_EQ(transfers, 3);
}

TEST_F(PackDownloaderTest, keepsWhatIsThereWhenTheServerRefuses) {
    EXPECT_EQ(run(), "success");
    server.setTrouble({.status = 404});
    const std::string refused = "error 1 404 " + std::to_string(CURLE_HTTP_RETURNED_ERROR);
    EXPECT_EQ(run(), refused);
    server.setTrouble({});
    // Now the version is answered and only the pack is missing, so the failure comes one step
    // later than before.
    server.setDocument("/version", [] { return "2"; });
    downloader->setPackageUrl(address("/gone.zip"));
    EXPECT_EQ(run(), refused);
    // The version must not move on before the pack is there, or the next update would find nothing
    // new.
    EXPECT_EQ(downloader->getVersion(), "1");
    EXPECT_EQ(folder.read("rubies/art/ruby.png"), "ruby");
    EXPECT_FALSE(std::filesystem::exists(folder.path("rubies/") + PackDownloader::temporaryArchive));
}

TEST_F(PackDownloaderTest, unpacksWhatAnEarlierLaunchFetched) {
    folder.write(std::string("rubies/") + PackDownloader::temporaryArchive,
                 host::makeArchive({{"art/", ""}, {"art/ruby.png", "fetched before"}}));
    // The stored version equals the one on the server, so the archive in the folder is taken as
    // complete and only has to be unpacked.
    engine::UserDefault::sharedUserDefault()->setStringForKey("downloaded-version-coderubies", "1");
    EXPECT_EQ(run(), "success");
    EXPECT_FALSE(downloader->hasReloadedAsset());
    EXPECT_EQ(folder.read("rubies/art/ruby.png"), "fetched before");
    EXPECT_EQ(transfers, 0);
}

TEST_F(PackDownloaderTest, saysWhatWentWrong) {
    publish("1", "<html>");
    EXPECT_EQ(run(), "error 3 -1 23") << "no archive";
    publish("1", host::makeArchive({{"../ruby.png", "escaped"}}));
    EXPECT_EQ(run(), "error 3 -1 23") << "an entry outside; the broken archive was fetched again";
    EXPECT_FALSE(std::filesystem::exists(folder.path("ruby.png")));
    publish("", "");
    EXPECT_EQ(run(), "error 3 -1 23") << "no version isn't the version of no pack";
    // The status is still 200, because the transfer breaks off after the headers have come.
    server.setTrouble({.cut = true});
    EXPECT_EQ(run(), "error 1 200 " + std::to_string(CURLE_PARTIAL_FILE));
    server.setTrouble({});
    std::filesystem::remove_all(folder.path("rubies"));
    EXPECT_EQ(run(), "error 0 -1 23") << "no folder";
    // None of the failures above may leave a version behind, or a later update would be skipped.
    EXPECT_EQ(downloader->getVersion(), "");
}

TEST_F(PackDownloaderTest, canBePausedAndCancelled) {
    // Random bytes hardly shrink in an archive, so about a megabyte has to be transferred and
    // there is time to pause it.
    std::string noise(1 << 20, ' ');
    for (char& byte : noise)
        byte = static_cast<char>(engine::arc4random());
    publish("1", host::makeArchive({{"art/ruby.png", noise}}));
    // A pause asked for before the update holds once the transfer runs, and the resume that
    // follows at once doesn't undo it.
    downloader->pause();
    downloader->resume();  // too early
    downloader->update();
    ASSERT_TRUE(waitFor([this] { return delegate->pauses == "paused "; }));
    EXPECT_TRUE(downloader->isPaused());
    downloader->resume();
    ASSERT_TRUE(waitFor([this] { return !delegate->end.empty(); }));
    EXPECT_EQ(delegate->end, "success");
    EXPECT_EQ(delegate->pauses, "paused resumed ");

    // Without this there would be nothing new to fetch, and so no transfer to cancel.
    downloader->deleteVersion();
    downloader->pause();
    downloader->update();
    ASSERT_TRUE(waitFor([this] { return delegate->pauses == "paused resumed paused "; }));
    downloader->cancel();
    // Still holds the success from above. It can be cleared after cancel() because the callback
    // comes only while waitFor() runs.
    delegate->end.clear();
    ASSERT_TRUE(waitFor([this] { return !delegate->end.empty(); }));
    EXPECT_TRUE(delegate->end.starts_with("error 4 ")) << delegate->end;
    EXPECT_TRUE(delegate->end.ends_with(std::to_string(CURLE_ABORTED_BY_CALLBACK)));
    EXPECT_TRUE(downloader->isCancelled());
}

}  // namespace
