/*
 * Tests how files are found and read, how property lists and user defaults are stored, and how
 * notifications are delivered. The file tests share a fixture that points the writable path at a
 * temporary folder and gathers log lines in a string, so a test can check both the result of a
 * call and what it reported. The notification test needs no files and builds a center of its own.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <csignal>
#include <filesystem>

#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Files/UserDefault.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

using namespace engine;
using namespace std::string_literals;

namespace {

// Members are built in the order of their declaration: `files` must stand before
// `oldWritablePath`, whose initializer already uses it. The pool comes first and so is destroyed
// last, after the folder is gone.
struct FilesTest : testing::Test {
    FilesTest() : oldWritablePath(files->getWritablePath()) {
        files->setWritablePath(folder.path("writable"));
        std::filesystem::create_directory(folder.path("writable"));
        // Each line gets its own line break, so tests can count the reports.
        oldSink = setLogSink([this](std::string_view line) { log += std::string(line) + "\n"; });
    }
    ~FilesTest() override {
        // The sink holds `this`, so it has to be replaced before `log` is destroyed.
        setLogSink(oldSink);
        files->setWritablePath(oldWritablePath);
    }

    AutoreleasePool pool;
    TemporaryFolder folder;
    FileUtils* files = FileUtils::sharedFileUtils();
    std::string oldWritablePath;
    LogSink oldSink;
    std::string log;
};

std::string listOf(const std::string& content) {
    return "<?xml version=\"1.0\"?><plist version=\"1.0\">" + content + "</plist>";
}

}  // namespace

TEST_F(FilesTest, areFoundInTheSearchPathsTheLastOneFirst) {
    folder.write("bundled/sound.wav", "bundled");
    folder.write("pack/sound.wav", "pack");
    folder.write("pack/other.wav", "other");
    const std::string bundled = folder.path("bundled"), pack = folder.path("pack");
    EXPECT_FALSE(files->isFileExist("sound.wav"));
    files->retainSearchPath(bundled);
    files->retainSearchPath(pack);
    // The same folder with a slash at its end counts as the same path, retained a second time.
    // That is why one release below still leaves it in use and the next one removes it.
    files->retainSearchPath(pack + "/");
    EXPECT_EQ(files->readFile("sound.wav"), "pack");
    files->releaseSearchPath(pack);
    EXPECT_EQ(files->fullPathForFilename("sound.wav"), pack + "/sound.wav");

    auto* names = Dictionary::create();
    names->setObject(String::create("other.wav"), "sound.wav");
    // The two entries would form a chain, but a name is looked up once: "sound.wav" becomes
    // "other.wav" and stops there, while "other.wav" becomes the absent "missing.wav". The log
    // then gives the name that was asked for, not the one it was mapped to.
    names->setObject(String::create("missing.wav"), "other.wav");
    files->setFilenameLookupDictionary(names);
    EXPECT_EQ(files->readFile("sound.wav"), "other");
    EXPECT_EQ(log, "");
    EXPECT_EQ(files->readFile("other.wav"), std::nullopt);
    EXPECT_EQ(log, "Can't read the file other.wav\n");
    files->setFilenameLookupDictionary(nullptr);

    files->releaseSearchPath(pack);
    EXPECT_EQ(files->readFile("sound.wav"), "bundled");
    files->releaseSearchPath(bundled);
    // One release more than there were retains must change nothing.
    files->releaseSearchPath(bundled);
    EXPECT_FALSE(files->isFileExist("sound.wav"));
    // A folder does not count as a file, even by its full path.
    EXPECT_FALSE(files->isFileExist(bundled));
    // A full path is read without the help of a search path.
    EXPECT_EQ(files->readFile(bundled + "/sound.wav"), "bundled");
    // The path was set without a slash at its end, and the getter supplies it.
    EXPECT_EQ(files->getWritablePath().back(), '/');
}

TEST_F(FilesTest, propertyListsGiveTextsInTheirOrder) {
    folder.write("list.plist",
                 listOf("<dict><key>zeta</key><real>1.50</real><key>alpha</key><integer>-5</integer>"
                        "<key>on</key><true/><key>off</key><false/><key>date</key><date>2020-02-03T04:05:06Z</date>"
                        "<key>bytes</key><data>AAEC</data><key>text</key><string>a &lt; b</string>"
                        "<key>list</key><array><integer>1</integer><dict/></array></dict>"));
    const auto* root = readPropertyList(folder.path("list.plist"));
    ASSERT_TRUE(root);
    std::string all;
    for (const auto& entry : *root)
        if (const auto* text = cast<String>(entry.value))
            all += entry.key + "=" + text->getText() + ";";
    // Scalars come back as texts in document order, not sorted: 1.50 turns into 1.5, true into 1,
    // and the data AAEC into the bytes 0, 1 and 2. The suffix s keeps the zero byte, where a plain
    // literal would end. The list is no String, so the cast skips it.
    EXPECT_EQ(all, "zeta=1.5;alpha=-5;on=1;off=0;date=2020-02-03T04:05:06Z;bytes=\0\1\2;text=a < b;"s);
    EXPECT_EQ(root->get<Array>("list")->count(), 2u);
    EXPECT_TRUE(root->get<Array>("list")->at<Dictionary>(1));
}

TEST_F(FilesTest, propertyListsAreWrittenAsTheyAreRead) {
    auto* root = Dictionary::create();
    root->setObject(
        Array::create({Integer::create(-7), Double::create(0.1), Boolean::create(true), CCNumber::create(2.5),
                       CCNumber::create(3LL), CCNull::create(), String::create("<ü>")}),
        "friends");
    // An integer key is written as its digits and found again under "12".
    root->setObject(Dictionary::create(), 12);
    ASSERT_TRUE(writePropertyList(root, folder.path("out.plist")));
    const auto* read = readPropertyList(folder.path("out.plist"));
    std::string all;
    for (const auto* text : read->get<Array>("friends")->all<String>())
        all += text->getText() + ";";
    // Kinds are lost on the way: true returns as 1, 3LL as 3 and null as an empty text. The angle
    // brackets must be escaped in the file to come back whole.
    EXPECT_EQ(all, "-7;0.1;1;2.5;3;;<ü>;");
    EXPECT_TRUE(read->get<Dictionary>("12"));
    // Writing does not create the folders on the way, so this fails.
    EXPECT_FALSE(writePropertyList(root, folder.path("no/such/folder.plist")));
}

TEST_F(FilesTest, brokenPropertyListsAreALineInTheLog) {
    const auto nested = [](int levels) {
        std::string open, close;
        for (int i = 0; i < levels; ++i) {
            open += "<array>";
            close += "</array>";
        }
        return listOf(open + close);
    };
    // Writing a file inside it makes "missing.plist" a folder, which exists but cannot be read as
    // a file.
    folder.write("missing.plist/x", "");
    folder.write("empty.plist", "");
    // The two opening tags take 42 characters and the dictionary with its key 18, so the cut at 60
    // falls right after the key, before its value and any closing tag.
    folder.write("cut.plist", listOf("<dict><key>a</key>").substr(0, 60));
    // The length is given because the zero byte would otherwise end the text.
    folder.write("binary.plist", std::string("bplist00\xA1\x00\x08", 11));
    // Reading with one unbounded recursion per level would exhaust the stack here.
    folder.write("deep.plist", nested(1000000));
    // This one is well formed, but its root is an array where a dictionary is expected.
    folder.write("array.plist", nested(3));
    for (const char* name :
         {"missing.plist", "empty.plist", "cut.plist", "binary.plist", "deep.plist", "array.plist"}) {
        log.clear();
        EXPECT_EQ(readPropertyList(folder.path(name)), nullptr) << name;
        EXPECT_NE(log.find(name), std::string::npos) << log;
        EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
    }
}

TEST_F(FilesTest, userDefaultsKeepTheirKindsAndDefaults) {
    auto* defaults = UserDefault::sharedUserDefault();
    EXPECT_TRUE(defaults->getBoolForKey("sounds", true));
    EXPECT_EQ(defaults->getIntegerForKey("launches", 2147483647), 2147483647);
    EXPECT_EQ(defaults->getStringForKey("name", "nobody"), "nobody");
    defaults->setBoolForKey("sounds", false);
    // This value does not fit into 32 bits.
    defaults->setIntegerForKey("launches", -5000000000);
    defaults->setDoubleForKey("time", 1234567890.123456);
    // An empty text is a stored value, unlike the removed key below: reading it must not fall back
    // to the default.
    defaults->setStringForKey("name", "");
    defaults->setStringForKey("gone", "x");
    defaults->removeValueForKey("gone");

    // Nothing is flushed by hand before this, so the setters themselves must have brought the
    // values to the file.
    UserDefault later;  // reads the file anew, as the next launch does
    EXPECT_FALSE(later.getBoolForKey("sounds", true));
    EXPECT_EQ(later.getIntegerForKey("launches"), -5000000000);
    EXPECT_EQ(later.getDoubleForKey("time"), 1234567890.123456);
    EXPECT_EQ(later.getStringForKey("name", "nobody"), "");
    EXPECT_EQ(later.getStringForKey("gone", "gone"), "gone");
    EXPECT_EQ(log, "");
}

TEST_F(FilesTest, userDefaultsSurviveAKill) {
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    const pid_t child = fork();
    if (child == 0) {
        UserDefault defaults;
        // The number is stored first and reported through the pipe after, so each number the
        // parent reads must already be in the file.
        for (long long i = 1;; ++i) {
            defaults.setIntegerForKey("counter", i);
            if (write(ready[1], &i, sizeof i) != sizeof i)
                _exit(1);
        }
    }
    long long written = 0;
    while (written < 50)
        ASSERT_EQ(read(ready[0], &written, sizeof written), static_cast<ssize_t>(sizeof written));
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    // With the child gone, this is the last writing end. Left open, it would keep the loop below
    // waiting forever instead of reaching the end of the pipe.
    close(ready[1]);
    // Drains what the child reported before it died; at the end `written` holds the last number.
    while (read(ready[0], &written, sizeof written) > 0) {
    }
    close(ready[0]);
    const long long kept = UserDefault().getIntegerForKey("counter");
    // The kill may fall between storing and reporting: with 50 as the last report, the file may
    // hold 50 or 51, but never less or a broken value.
    EXPECT_TRUE(kept == written || kept == written + 1) << kept << " after " << written;
    EXPECT_EQ(log, "");
}

TEST(NotificationCenter, observersMayComeAndGoDuringACall) {
    struct Observer : Object {
        void hear(Object* object) {
            ++heard;
            if (leaving)
                center->removeAllObservers(leaving);
            if (coming)
                center->addObserver(coming, &Observer::hear, "news");
            last = object;
        }
        NotificationCenter* center = nullptr;
        Observer* leaving = nullptr;
        Observer* coming = nullptr;
        Object* last = nullptr;
        int heard = 0;
    };
    AutoreleasePool pool;
    NotificationCenter center;
    Observer one, two, three;
    one.center = two.center = three.center = &center;
    one.leaving = &two;
    one.coming = &three;
    for (auto* observer : {&one, &two})
        center.addObserver(observer, &Observer::hear, "news");
    {
        // Destroyed while still registered, this observer must not be called by the posts below.
        Observer gone;
        center.addObserver(&gone, &Observer::hear, "news");
    }
    center.postNotification("other");
    center.postNotification("news", &two);
    // `one` hears first, removes `two` before its turn and adds `three`, which has to wait for the
    // next post: 1, 0 and 0 calls give 100.
    EXPECT_EQ(one.heard * 100 + two.heard * 10 + three.heard, 100);
    EXPECT_EQ(one.last, &two);
    one.leaving = &one;
    center.postNotification("news");
    center.postNotification("news");
    // In the second post `one` removes itself and adds `three` again. The third post still calls
    // `three` once, so the counts are 2, 0 and 2; a doubled entry would make it 203.
    EXPECT_EQ(one.heard * 100 + two.heard * 10 + three.heard, 202);
    // Removing it for a message it never asked for must do no harm.
    center.removeObserver(&three, "other");
    center.removeObserver(&three, "news");
    center.postNotification("news");
    EXPECT_EQ(three.heard, 2);
}
