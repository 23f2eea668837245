/*
 * Checks how pictures, icons, films and sprites are made from cached frames or from the server. A
 * sprite whose picture has to be fetched starts with a placeholder or nothing, and gets the
 * picture after the answer and a frame. Frames are squares of distinct sizes, so a height tells
 * which picture is shown. Requests recorded by the fixture show what was taken from the cache.
 */
#include "Classes/Resources/ResourceProvider.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::Sprite;
using engine::SpriteFrame;
using engine::SpriteFrameCache;
using engine::String;

namespace {

/// The placeholder is 4 points high, the pictures of the server 8.
struct ResourceProviderTest : testing::Test, SampleContent, GameServer {
    struct Owner : engine::Object {
        // The action is stored without being run, so the owner decides when the picture appears.
        // It is null when there is no picture to show.
        void onPicture(engine::CallAction* action) {
            ++calls;
            show = action;
        }
        int calls = 0;
        StrongPointer<engine::CallAction> show;
    };

    ResourceProviderTest() {
        // The device type and density decide the phone and 2x parts of the pack names expected
        // below.
        provider->getDeviceTypeRulePolicy()->setDeviceType(DeviceType::Phone);
        provider->getDeviceTypeRulePolicy()->setPPI(PPI::High);
        addFrame("placeholder", 4);
        engine::writePng(engine::Picture::blank(8, 8), folder.path("picture.png"));
    }

    // The size doubles as the identity of the frame, which is how the tests recognize it later.
    static void addFrame(const std::string& name, int size) {
        SpriteFrameCache::shared().addFrame(
            SpriteFrame::createWithTexture(engine::Texture::create(engine::Picture::blank(size, size))), name);
    }
    void answerWithPicture(std::size_t number) { answerRaw(number, folder.read("picture.png")); }
    static float pictureHeight(const Sprite* sprite) { return sprite->getContentSize().height; }

    ResourceProvider* provider = IocContainer::sharedInstance()->getResourceProvider();
    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
    StrongPointer<engine::Node> parent = engine::Node::create();
};

TEST_F(ResourceProviderTest, namesTheFilesOfAPack) {
    const std::string folderOfGames = files->getWritablePath();
    EXPECT_EQ(provider->getGameZoneResourcesPackFolder("rubies")->getText(), folderOfGames + "rubies");
    EXPECT_EQ(provider->getGameZoneResourcesPackName("rubies", -3)->getText(), "rubies/-3/phone_2x.zip");
    // The version file depends on the device type but not on the density, so it has no 2x.
    EXPECT_EQ(provider->getGameZoneResourcesPackVersionName("rubies", 4)->getText(), "rubies/4/version_phone");
    // These names would lead to the writable folder itself or out of it, so no folder is returned
    // for them.
    for (const char* name : {"", ".", "./", "..", "a/../.."})
        EXPECT_FALSE(provider->getGameZoneResourcesPackFolder(name)) << name;
}

TEST_F(ResourceProviderTest, onePictureServesAllThatWait) {
    const StrongPointer<GameUserShort> user = GameUserShort::create();
    // The address has no scheme; https is put in front of it for the request.
    user->setSquarePicURL(String::create("//media.example/7.png"));
    StrongPointer<Sprite> sprites[3];
    for (auto& sprite : sprites) {
        sprite = provider->createAvatarSpriteGameUserShort(user, "placeholder");
        // The scaled height is 4 * 5 = 20. When the picture of 8 arrives, the scale has to drop to
        // 2.5 to keep those 20 points.
        sprite->setScale(5);
        EXPECT_EQ(sprite->getChildrenCount(), 1u) << "a spinner";
        parent->addChild(sprite);
    }
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_EQ(java.requests[0].url, "https://media.example/7.png");
    // A sprite that has left its parent before the answer keeps its placeholder, while the other
    // two are updated.
    sprites[2]->removeFromParent();
    answerWithPicture(0);
    frame();
    for (const Sprite* sprite : {sprites[0].getObject(), sprites[1].getObject()}) {
        EXPECT_EQ(pictureHeight(sprite), 8);
        EXPECT_EQ(sprite->getSizeScaled().height, 20) << "as large as before";
        EXPECT_EQ(sprite->getChildrenCount(), 0u);
    }
    EXPECT_EQ(pictureHeight(sprites[2]), 4) << "nobody sees it any more";
    // A sprite made after the answer has the picture from the start, without a new request.
    EXPECT_EQ(pictureHeight(provider->createAvatarSpriteGameUserShort(user, "placeholder")), 8);
    EXPECT_EQ(java.requests.size(), 1u);
}

TEST_F(ResourceProviderTest, aPageInPlaceOfThePictureIsNotKept) {
    const StrongPointer<String> url = String::create("https://media.example/7.png");
    // The height is taken at creation, so 8 means that the picture was already kept and 4 that it
    // still has to come.
    const auto show = [&] {
        auto* sprite = provider->createAvatarSpriteMiniGamePlayer(url, "placeholder");
        parent->addChild(sprite);
        return pictureHeight(sprite);
    };
    show();
    answerRaw(0, "<html>Please log in to this network");
    frame();
    // This asks again because the page was not kept. The next call joins that open request, which
    // makes two in all.
    EXPECT_EQ(show(), 4);
    EXPECT_EQ(show(), 4);
    ASSERT_EQ(java.requests.size(), 2u);
    answerWithPicture(1);
    frame();
    EXPECT_EQ(show(), 8);
}

TEST_F(ResourceProviderTest, ownersShowPicturesWhenItSuits) {
    const StrongPointer<String> url = String::create("https://media.example/set.png");
    const auto create = [&](const char* frameName, const String* url) {
        auto* sprite = provider->createPunchNewCollectionSprite(frameName, url, "", ResourceProvider::Caching::Off,
                                                                ResourceProvider::Spinner::Shown,
                                                                DELEGATE(owner.getObject(), onPicture));
        parent->addChild(sprite);
        return sprite;
    };
    // The cached frame wins over the address, so nothing is requested and the owner is not needed.
    create("placeholder", url);
    EXPECT_EQ(owner->calls, 0) << "the frame is there";
    // Without a frame or an address there is nothing to wait for, and the owner is called before
    // create returns.
    create("missing", nullptr);
    EXPECT_EQ(owner->calls, 1);
    auto* sprite = create("missing", url);
    // Index 0 also shows that the two earlier calls sent no request.
    fail(0);
    EXPECT_EQ(owner->calls, 2);
    // The owner learns of the failure through a null action, and the spinner is gone as well.
    EXPECT_FALSE(owner->show);
    EXPECT_EQ(sprite->getChildrenCount(), 0u);
    sprite = create("missing", url);
    answerWithPicture(1);
    frame();
    ASSERT_TRUE(owner->show);
    // The picture has arrived, but the sprite stays bare until the owner runs the action.
    EXPECT_FALSE(sprite->getTexture());
    owner->show->execute();
    EXPECT_EQ(sprite->getSizeScaled().height, 8);
}

TEST_F(ResourceProviderTest, updatedIconsComeFromTheServer) {
    // The cached icon is found by the zone's name with a suffix for the icon type.
    addFrame("rubies_vertical.png", 6);
    auto* zone = GameZone::create();
    zone->setName(String::create("rubies"));
    zone->setZoneData(ZoneData::create());
    zone->getZoneData()->setIconImage_Vertical(String::create("icons/rubies.png"));
    const auto icon = [&] {
        return provider->createGameZoneIconSprite(zone, "placeholder", GameZone_IconType::Vertical);
    };
    EXPECT_EQ(pictureHeight(icon()), 6);
    EXPECT_TRUE(java.requests.empty());
    // With this flag the cached icon of 6 is passed over: the placeholder shows until the server's
    // icon arrives.
    zone->getZoneData()->setIconImageWasUpdated(true);
    EXPECT_EQ(pictureHeight(icon()), 4);
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_EQ(java.requests[0].url, configuration->getMediaAssetsUrl()->getText() + "icons/rubies.png");
}

TEST_F(ResourceProviderTest, everyGameOfTheLobbyHasAnIconBeforeItsPackIsHere) {
    std::set<std::string> zones;
    // The path is relative, so the test has to run from the folder that contains Content.
    for (const auto& file : std::filesystem::directory_iterator("Content/Server/Zones"))
        zones.insert(file.path().stem());
    // A known name guards against an empty or wrong folder, where the loop below would have
    // nothing to check.
    ASSERT_TRUE(zones.contains("wonderland"));
    zones.erase("every_game");  // what they share
    for (const std::string& name : zones) {
        // The zone has no data and so no address of an icon: its name alone must lead to a cached
        // frame. The placeholder, 4 high, would fail the comparison.
        auto* zone = GameZone::create();
        zone->setName(String::create(name));
        EXPECT_EQ(pictureHeight(provider->createGameZoneIconSprite(zone, "placeholder", GameZone_IconType::Vertical)),
                  365)
            << name << " lacks an icon: Workshop/draw_games.py " << name << " draws it";
    }
    EXPECT_TRUE(java.requests.empty());
}

TEST_F(ResourceProviderTest, countsFramesAsTheFormatsSay) {
    // Frames 1 and 4 are left out on purpose, to show what happens to gaps.
    for (int number : {2, 3, 5})
        addFrame("f" + std::to_string(number), number);
    const auto heights = [](const Array* frames) {
        std::string text;
        for (const auto* frame : frames->all<SpriteFrame>())
            text += std::to_string(static_cast<int>(frame->getOriginalSize().height));
        return text;
    };
    // Numbers 1 to 5 are wanted. The missing 1 has nothing before it and is skipped; the missing 4
    // repeats the 3, which gives 2, 3, 3, 5.
    EXPECT_EQ(heights(provider->getSpriteFrames("f%d", 1, 5)), "2335");
    // A negative count runs backwards: 5, then 5 again for the missing 4, then 3.
    EXPECT_EQ(heights(provider->getSpriteFrames("f%d", 5, -3)), "553");
    const auto duration = [](engine::Action* action) {
        return engine::cast<engine::IntervalAction>(action)->getDuration();
    };
    EXPECT_FLOAT_EQ(duration(provider->createFrameAnimation2("f%d", 2, 2, 0.1f, 0, 1, nullptr)), 0.02f);
    EXPECT_FLOAT_EQ(duration(provider->createFrameAnimation2("f%d", 2, 2, 2, {0.5f, 1}, 1, 2, nullptr)), 8);
    EXPECT_FLOAT_EQ(duration(provider->getAnimationAction("f%d", 2, 3, 1)), 3);
}

TEST_F(ResourceProviderTest, playsFilmsAsTheySay) {
    for (int number : {1, 2, 3})
        addFrame("f" + std::to_string(number), number);
    // At 10 frames a second each frame lasts 0.1 s. The fourth case takes 2 * (0.2 + 0.1) = 0.6 s,
    // and its pause holds the last frame: 1, 2, 2, 1, 2. The fifth shows 2 and 3, then returns to
    // 2, the picture it had before.
    const struct {
        Film film;
        float length;       // of all rounds
        std::string shown;  // in the middle of each frame's time
    } cases[] = {
        {{.framePathFormat = "f%d", .framesCount = 3, .framesPerSecond = 10, .repeats = false}, 0.3f, "12333"},
        {{.framePathFormat = "f%d", .framesCount = -3, .framesPerSecond = 10, .firstFrame = 3, .repeats = false},
         0.3f,
         "32111"},
        {{.framePathFormat = "f%d", .framesCount = 2, .framesPerSecond = 10, .repeats = false, .times = 2},
         0.4f,
         "12122"},
        {{.framePathFormat = "f%d",
          .framesCount = 2,
          .framesPerSecond = 10,
          .repeats = false,
          .times = 2,
          .pause = 0.1f},
         0.6f,
         "12212"},
        {{.framePathFormat = "f%d",
          .framesCount = 2,
          .framesPerSecond = 10,
          .firstFrame = 2,
          .repeats = false,
          .restoresPicture = true},
         0.2f,
         "23222"},
        {{.framePathFormat = "f%d", .framesCount = 2, .framesPerSecond = 10}, 0, "12121"},
        {{.framePathFormat = "f%d", .firstFrame = 2}, 0, "22222"},
    };
    for (const auto& [film, length, shown] : cases) {
        SCOPED_TRACE(shown);
        auto* sprite = provider->createFilm(film);
        auto* action = engine::cast<engine::IntervalAction>(provider->createFilmAction(film));
        // A length of 0 marks the cases without a fixed length to compare.
        if (length > 0)
            EXPECT_FLOAT_EQ(action->getDuration(), length);
        std::string seen;
        if (film.framesCount != 0)
            action->startWithTarget(sprite);
        for (std::size_t moment = 0; moment < shown.size(); ++moment) {
            // The first step is half a frame and the others a whole one, so the samples fall at
            // 0.05, 0.15, 0.25 s and so on, away from the borders where rounding could pick either
            // frame.
            if (film.framesCount != 0 && !action->isDone())
                action->step(moment == 0 ? 0.05f : 0.1f);
            // No action manager runs here, so the loop has to stop the finished action itself; the
            // case that restores its picture depends on this.
            if (action->isDone())
                action->stop();
            seen += std::to_string(static_cast<int>(sprite->getDisplayFrame()->getOriginalSize().height));
        }
        EXPECT_EQ(seen, shown);
    }
}

TEST_F(ResourceProviderTest, readsSpritesFromOptionTexts) {
    addFrame("still", 2);
    addFrame("fx_1", 2);
    // The anchor centres the sprite on a box of 100: it is (size - 100) / 2 / size. A size of 200
    // gives 50 / 200 = 0.25, and 80 gives -10 / 80 = -0.125. A size in the text wins over both
    // sizes passed in.
    const struct {
        const char* options;
        float size;
        float anchor;
    } cases[] = {
        {"", 0, 0.5f},
        {"still", 100, 0},
        {"frames:46, frameRate:30 @fx_%d", 200, 0.25f},
        {"12,24@size:(80*80)@fx_%d", 80, -0.125f},
        {"10@still", 100, 0},
    };
    for (const auto& [options, size, anchor] : cases) {
        // The last argument is the tag by which the running action is found below; texts with an @
        // start one.
        const auto* sprite = provider->createSpriteWithOptions(options, {100, 100}, {200, 200}, 1, 7);
        EXPECT_FLOAT_EQ(sprite->getSizeScaled().width, size) << options;
        EXPECT_FLOAT_EQ(sprite->getAnchorPoint().x, anchor) << options;
        EXPECT_EQ(sprite->getActionByTag(7) != nullptr, std::string(options).find("@") != std::string::npos) << options;
    }
}

}  // namespace
