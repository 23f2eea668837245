/*
 * Turns names of frames, addresses and descriptions in text into sprites and animations, and puts
 * together the names of resource packs. The sprite makers for games and players reduce their
 * subject to a `Picture`, and `createSprite` then tries a loaded frame, the cached file and at
 * last a download. A sprite that needs a download is returned at once with its placeholder; a
 * `PictureReceiver` gives it its texture later. The film functions all end in `createFilmRound`,
 * except `getAnimationAction`, which builds its own row of frames. The device policy has to be set
 * before names of archives are asked for, since they depend on it.
 */
#include "Classes/Resources/ResourceProvider.h"

#include <cstdlib>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GameConfigurationsBundle.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Games/JackpotWinner.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Model/Social/Sender.h"
#include "Classes/Model/Social/TournamentPlayer.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/NineSliceSprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Engine/Render/TextureCache.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Action;
using engine::AnimationFrame;
using engine::Array;
using engine::Dictionary;
using engine::Size;
using engine::Sprite;
using engine::SpriteFrame;
using engine::String;

namespace {

// The same value adds the spinner in `createDownloadingSprite` and removes it in
// `PictureReceiver`, so both must keep using it. No other child of such a sprite may carry this
// tag.
constexpr int topmost = std::numeric_limits<int>::max();  // the spinner's tag and place over a picture

/// A picture that arrived, and a sprite that waits for it.
struct LoadedImage : engine::Object {
    // Strong pointers, because the call that shows the picture may run long after the download
    // ended, when the queue and the scene may have let go of both.
    StrongPointer<MediaQueueItem> item;
    StrongPointer<Sprite> sprite;
};

// An empty name means "no frame wanted" and gives null without asking the cache, so callers can
// pass names on unchecked.
SpriteFrame* frameNamed(std::string_view name) {
    return name.empty() ? nullptr : engine::SpriteFrameCache::shared().getFrame(name);
}

// "flame/%02d.png" with number 7 asks for "flame/07.png".
SpriteFrame* frameNumbered(TextView format, int number) {
    return frameNamed(engine::formatText(format, number));
}

/// Pictures' addresses may lack the scheme: "//media.example/7.png".
String* withScheme(const String* url) {
    // Null stays null here, so `createSprite` sees a picture without an address and doesn't start
    // a download.
    if (StringUtils::isStringEmpty(url))
        return nullptr;
    // Only "https:" is put in front, so an address without a scheme must bring its two slashes
    // itself.
    return String::create((url->getText().find("://") == std::string::npos ? "https:" : "") + url->getText());
}

// The file's name is made from the address alone, so the same address leads to the same file,
// whichever sprite asks for it.
String* cachedPath(const String* url) {
    return locator()->getFilesManager()->getPathForImageInCache(StringUtils::trimURLSpecialCharacters(url));
}

engine::Texture* textureOf(const MediaQueueItem* item) {
    // With caching the texture is read from the item's local path. Without it, the texture is made
    // from the bytes of the response, once for each waiting sprite.
    if (item->getCachingEnabled())  // shared by all that show the picture
        return engine::TextureCache::shared().addFile(item->getLocalPath()->getText());
    return engine::Texture::createWithData(item->getResponse()->getResponseData()->getView());
}

/// Brings downloaded pictures to the sprites that wait for them. The provider itself can't: it holds the queues, which
/// hold the receivers.
class PictureReceiver : public engine::Object {
public:
    // Called by the queue when an item is done. It serves every sprite in the item's user data, as
    // several may wait for one download.
    void imageLoaded(MediaQueueItem* item, DataRequestResultCode code);
    void processLoadedImage(engine::Object* loadedImage);
};

void PictureReceiver::imageLoaded(MediaQueueItem* item, DataRequestResultCode code) {
    for (auto* sprite : engine::cast<Array>(item->getUserData())->all<Sprite>()) {
        // Held strongly before the sprite's user object is cleared, as the sprite may have been
        // its last owner. Clearing it frees the place that was only borrowed for the time of the
        // download.
        const StrongPointer<ResourceProvider::PictureDelegate> delegate =
            engine::cast<ResourceProvider::PictureDelegate>(sprite->getUserObject());
        sprite->setUserObject(nullptr);
        // Stays null when the download failed; the delegate then learns that no picture will come.
        engine::CallWithObject* show = nullptr;
        if (code == DataRequestResultCode::Success) {
            auto* image = engine::autoreleased(new LoadedImage);
            image->item = item;
            image->sprite = sprite;
            show = engine::CallWithObject::create(this, &PictureReceiver::processLoadedImage, image);
        } else {
            // After a failure only the spinner goes, and the placeholder stays as the final
            // picture.
            sprite->removeChildByTag(topmost);
        }
        // A delegate decides itself when to run the call, for example after a transition. Without
        // one the scheduler gets it with the smallest interval, so the texture isn't swapped
        // inside this loop.
        if (delegate)
            delegate->execute(show);
        else if (show)
            engine::Director::sharedDirector()->getScheduler()->scheduleCall(
                show, this, std::numeric_limits<float>::epsilon(), false);
    }
}

// Runs as the call made in `imageLoaded`, which passes nothing but a `LoadedImage`; the cast
// relies on that.
void PictureReceiver::processLoadedImage(engine::Object* loadedImage) {
    const auto* image = static_cast<LoadedImage*>(loadedImage);
    Sprite* sprite = image->sprite;
    // The sprite has left the scene, or was never added to one, by the time the call runs. Nobody
    // sees it, so no texture is loaded for it.
    if (!sprite->getParent())
        return;
    sprite->removeChildByTag(topmost);
    auto* texture = textureOf(image->item);
    if (!texture)
        return;
    // Read before the texture changes the content size. The placeholder's height on screen is kept
    // and the width follows the picture: a placeholder shown 50 high and a picture of 200 give a
    // scale of 0.25.
    const float height = sprite->getSizeScaled().height;
    sprite->setTexture(texture);
    if (height > 0)  // an empty sprite has none to keep
        sprite->setScale(height / sprite->getContentSize().height);
}

}  // namespace

// Defined here, where `MediaQueue` is a complete type; the header only declares it.
ResourceProvider::~ResourceProvider() = default;

// The first call creates the queues for all kinds, up to and including `Avatars`. A new kind
// placed after it in the enum needs a new bound here, or the index runs past the end.
MediaQueue* ResourceProvider::getMediaQueue(Media media) {
    while (mediaQueues.size() <= static_cast<std::size_t>(Media::Avatars))
        mediaQueues.emplace_back(engine::autoreleased(new MediaQueue));
    return mediaQueues[static_cast<std::size_t>(media)];
}

// ---- Resource packs

const char* ResourceProvider::getDeviceTypeDependedSuffix() const {
    return getDeviceTypeRulePolicy()->isPhone() ? "phone" : "tablet";
}

const char* ResourceProvider::getResolutionTypeDependedSuffix() const {
    // Every density other than `High` takes the "_1x" pack.
    return getDeviceTypeRulePolicy()->getPPI() == PPI::High ? "_2x" : "_1x";
}

// One archive for each pair of device and density, such as "phone_2x.zip" or "tablet_1x.zip".
std::string ResourceProvider::getArchiveName() const {
    return getDeviceTypeDependedSuffix() + std::string(getResolutionTypeDependedSuffix()) + ".zip";
}

String* ResourceProvider::getGameZoneResourcesPackFolder(const GameZone* zone) const {
    return zone ? getGameZoneResourcesPackFolder(zone->getName()) : nullptr;
}

String* ResourceProvider::getGameZoneResourcesPackFolder(TextView name) const {
    // Also true of an empty name, which has no character other than a dot or a slash. The other
    // functions for packs on the device pass this null on.
    if (name.find_first_not_of("./") == TextView::npos)
        return nullptr;  // whoever removes a pack must not remove everything
    return locator()->getFilesManager()->getFullPathFromBasePathAndName(FileUtils::getWritablePath(), name.getString());
}

String* ResourceProvider::getGameZoneResourcesPackPath(TextView name) const {
    const auto* folder = getGameZoneResourcesPackFolder(name);
    // For a pack "mines" on a phone with a high density this is the folder followed by
    // "/mines/phone_2x.zip".
    return folder ? String::create(folder->getText() + "/" + std::string(name) + "/" + getArchiveName()) : nullptr;
}

String* ResourceProvider::getGameZoneResourcesPackDescriptorPath(const GameZone* zone) const {
    const auto* folder = getGameZoneResourcesPackFolder(zone);
    return folder ? String::create(folder->getText() + "/Info.plist") : nullptr;
}

// A pack counts as present when its "Info.plist" is there; neither the archive nor the other files
// are looked at.
bool ResourceProvider::isGameZoneResourcesPackExist(const GameZone* zone) const {
    return FileUtils::doesFileExistAtPath(getGameZoneResourcesPackDescriptorPath(zone));
}

String* ResourceProvider::getGameZoneBundleVersionsFileName(TextView packName) const {
    const TextView fileName =
        locator()->getAppConfiguration()->getCString("Server", "GameResources", "BundleVersionFileName");
    return String::create(std::string(packName) + "/" + std::string(fileName));
}

// Relative to the packs' address on the server: "mines" in version 12 gives
// "mines/12/phone_2x.zip".
String* ResourceProvider::getGameZoneResourcesPackName(TextView packName, long long version) const {
    return String::create(std::string(packName) + "/" + std::to_string(version) + "/" + getArchiveName());
}

// Depends on the kind of device but not on its density: "mines/12/version_phone" serves both
// archives for phones.
String* ResourceProvider::getGameZoneResourcesPackVersionName(TextView packName, long long version) const {
    return String::create(std::string(packName) + "/" + std::to_string(version) + "/version_" +
                          getDeviceTypeDependedSuffix());
}

// ---- Sprites

Sprite* ResourceProvider::createSprite(TextView frameName) {
    return Sprite::createWithFrameName(std::string(frameName));
}

engine::NineSliceSprite* ResourceProvider::createScale9Sprite(TextView frameName) {
    return engine::NineSliceSprite::create(frameNamed(frameName));
}

// Gives null only when the placeholder's frame isn't loaded and no empty sprite was asked for.
Sprite* ResourceProvider::createPlaceholder(const Picture& picture, bool createEmpty) {
    if (auto* frame = frameNamed(picture.placeholder))
        return Sprite::createWithFrame(frame);
    return createEmpty ? Sprite::create() : nullptr;
}

// Tries the frame first, then the address. A picture with neither goes straight to its placeholder
// and doesn't touch the delegate.
Sprite* ResourceProvider::createSprite(const Picture& picture) {
    if (auto* frame = frameNamed(picture.frameName))
        return Sprite::createWithFrame(frame);
    const bool hasUrl = !StringUtils::isStringEmpty(picture.url);
    if (!hasUrl && picture.frameName.empty())
        return picture.placeholder.empty() ? createPlaceholder(picture, picture.createEmpty)
                                           : createSprite(picture.placeholder);
    engine::Texture* texture = nullptr;
    if (hasUrl) {
        auto* localPath = cachedPath(picture.url);
        // The sprite comes back without its picture, and the delegate is called when the download
        // ends, not here.
        if (!FileUtils::doesFileExistAtPath(localPath))
            return createDownloadingSprite(picture, localPath);
        texture = engine::TextureCache::shared().addFile(localPath->getText());
        // A file that can't be read as a picture would otherwise count as cached for good and keep
        // the download from being tried again.
        if (!texture)
            FileUtils::removeFile(localPath);  // no picture; the next sprite downloads it again
    }
    auto* sprite = texture ? Sprite::createWithTexture(texture) : createPlaceholder(picture, picture.createEmpty);
    // Null tells the delegate that nothing is on its way. This happens before the sprite is
    // returned, so the delegate can't count on the caller having it yet.
    if (picture.delegate)
        picture.delegate->execute(nullptr);
    return sprite;
}

Sprite* ResourceProvider::createDownloadingSprite(const Picture& picture, String* localPath) {
    // Always a sprite, even if `picture.createEmpty` is false, because the download needs
    // something to deliver to.
    auto* sprite = createPlaceholder(picture, true);
    // Parked here until `imageLoaded` takes it out. Callers must leave the user object of a
    // downloading sprite alone, or the delegate is lost.
    sprite->setUserObject(picture.delegate);
    if (picture.spinner == Spinner::Shown)
        sprite->addChild(createSpinner(), topmost, topmost);
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(String::create(picture.url->getText()));
    item->setLocalPath(localPath);
    item->setCachingEnabled(picture.caching == Caching::On);
    // An array, though it starts with one sprite, so that further sprites can join an item that is
    // already waiting.
    item->setUserData(Array::create({sprite}));
    item->setTarget(engine::autoreleased(new PictureReceiver));
    item->setCompleteAction(&PictureReceiver::imageLoaded);
    auto* queue = getMediaQueue(picture.media);
    // The item is pushed only if the queue didn't take the sprite on for a download it already
    // has.
    if (!queue->addUserDataForItemInQueue(item))
        queue->pushItem(item);
    return sprite;
}

// ---- Games

/// The icon that came with the program. Each is a file of its own, loaded while the lobby shows it.
static Sprite* createBundledIcon(const std::string& name) {
    const std::string file = "Pictures/GameIcons/" + name;
    if (!engine::FileUtils::sharedFileUtils()->isFileExist(file))
        return nullptr;
    auto* texture = engine::TextureCache::shared().addFile(file);
    return texture ? Sprite::createWithTexture(texture) : nullptr;
}

Sprite* ResourceProvider::createGameZoneIconSprite(const GameZone* zone, TextView placeholder, GameZone_IconType type,
                                                   PictureDelegate* delegate) {
    if (!zone)
        return placeholder.empty() ? nullptr : createSprite(placeholder);
    // `Undefined` stands for the zone's own type and has to be settled before the ending and the
    // address are chosen from it.
    if (type == GameZone_IconType::Undefined)
        type = zone->getIconType();
    // Every type but `Vertical` shares the horizontal picture, `Top` too: a zone "mines" gives
    // "mines_horizontal.png".
    const char* ending = type == GameZone_IconType::Vertical ? "_vertical.png" : "_horizontal.png";
    const std::string frameName = std::string(TextView(zone->getName())) + ending;
    // The server has replaced the icon, so both the loaded frame and the one that came with the
    // program are out of date. An empty frame name then makes `createSprite` begin with the
    // address.
    const bool wasUpdated = zone->getZoneData() && zone->getZoneData()->getIconImageWasUpdated();
    // A loaded frame comes before the bundled file, and the bundled file before a download.
    if (!wasUpdated && !frameNamed(frameName))
        if (auto* icon = createBundledIcon(frameName))
            return icon;
    return createSprite(Picture{
        .frameName = wasUpdated ? TextView() : TextView(frameName),
        .url = GameEntity::calculateFullIconUrl(zone->getAppropriateIconURL(type), type == GameZone_IconType::Top),
        .placeholder = placeholder,
        .createEmpty = true,
        .delegate = delegate,
    });
}

Sprite* ResourceProvider::createGameZoneSquareIconSprite(const GameZone* zone, TextView placeholder) {
    const auto* data = zone ? zone->getZoneData() : nullptr;
    auto* sprite = createSprite(Picture{
        .frameName = zone && !(data && data->getIconImageWasUpdated()) ? TextView(zone->getName()) : TextView(),
        .url = data ? GameEntity::calculateFullIconUrl(data->getIconImage(), false) : nullptr,
        .placeholder = placeholder,
    });
    // `createSprite` may give null here, as no empty sprite was asked for. A caller who named a
    // placeholder still gets a sprite, if only an empty one.
    return sprite || placeholder.empty() ? sprite : createSprite(placeholder);
}

Sprite* ResourceProvider::createPunchNewCollectionSprite(TextView frameName, const String* url, TextView placeholder,
                                                         Caching caching, Spinner spinner, PictureDelegate* delegate) {
    return createSprite(Picture{
        .frameName = frameName,
        .url = url,
        .placeholder = placeholder,
        .createEmpty = true,
        .caching = caching,
        .spinner = spinner,
        .media = Media::Collections,
        .delegate = delegate,
    });
}

// ---- Players

Sprite* ResourceProvider::createSpriteForTopPlayerId(long long playerId) {
    const auto* folder = locator()->getFilesManager()->getTopPlayerIconsPath();
    // Nothing is put between the two parts, so the folder's path must end with a slash.
    const std::string path = engine::format("%s%lld.png", folder->getCString(), playerId);
    auto* texture = engine::TextureCache::shared().addFile(path);
    return texture ? Sprite::createWithTexture(texture) : nullptr;
}

// What all players' pictures have in common: the scheme is added where it is missing, downloads go
// to the queue for avatars, and the result is never null.
Sprite* ResourceProvider::createAvatar(TextView frameName, const String* url, TextView placeholder, Caching caching,
                                       Spinner spinner) {
    return createSprite(Picture{
        .frameName = frameName,
        .url = withScheme(url),
        .placeholder = placeholder,
        .createEmpty = true,
        .caching = caching,
        .spinner = spinner,
        .media = Media::Avatars,
    });
}

// Shared by users, players, tournament players and jackpot winners, so a frame loaded under this
// name is shown for the same id in all of them.
static std::string avatarName(long long userId) {
    return engine::format("game_user_short_avatar_%lld", userId);
}

Sprite* ResourceProvider::createAvatarSpriteForSender(const Sender* sender, TextView placeholder, Caching caching) {
    const auto* url = sender ? sender->getSquarePicURL() : nullptr;
    if (StringUtils::isStringEmpty(url))
        return createAvatar({}, nullptr, placeholder, caching, Spinner::Shown);
    // Named after the address instead of an id, so a new picture of the sender gets a new name.
    const std::string name = "sender_avatar_" + StringUtils::trimURLSpecialCharacters(url)->getText();
    return createAvatar(name, url, placeholder, caching, Spinner::Shown);
}

Sprite* ResourceProvider::createAvatarSpriteGameUserShort(const GameUserShort* user, TextView placeholder,
                                                          Caching caching, Spinner spinner) {
    if (!user)
        return createAvatar({}, nullptr, placeholder, caching, spinner);
    // The name is given even when the user has no address, so a frame already loaded for this id
    // can still be shown.
    return createAvatar(avatarName(user->getUserId()), user->getSquarePicURL(), placeholder, caching, spinner);
}

Sprite* ResourceProvider::createAvatarSpriteZuvPlayer(const ZuvPlayer* player, TextView placeholder, Caching caching,
                                                      Spinner spinner) {
    const auto* url = player ? player->getSquarePicURL() : nullptr;
    // Without an address the name stays empty too, and the player gets the placeholder even if a
    // frame for the id is loaded.
    const std::string name = StringUtils::isStringEmpty(url) ? "" : avatarName(player->getUserId());
    return createAvatar(name, url, placeholder, caching, spinner);
}

Sprite* ResourceProvider::createAvatarSpriteMiniGamePlayer(const String* url, TextView placeholder) {
    const auto* name = StringUtils::isStringEmpty(url) ? nullptr : StringUtils::trimURLSpecialCharacters(url);
    return createAvatar(name, url, placeholder, Caching::On, Spinner::Shown);
}

namespace {

/// How addresses of players' pictures are put together; null when the server didn't say.
const Dictionary* platformUserSettings() {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
    const auto* settings =
        configurations ? configurations->getDictionary("GeneratePlatformUserSettings", nullptr) : nullptr;
    return settings && !settings->isEmpty() ? settings : nullptr;
}

/// The address of a setting with its markers replaced; null without one.
String* filledIn(const Dictionary* settings, const char* key, std::initializer_list<const String*> values) {
    // A null key means that the player has no picture of this sort; see `iconFormatKeyFor`.
    const auto* format = key ? settings->get<String>(key) : nullptr;
    if (StringUtils::isStringEmpty(format))
        return nullptr;
    auto* markers = Dictionary::create();
    for (const auto* value : values)
        markers->setObject(String::create(std::string(TextView(value))), std::to_string(markers->count()));
    // `replaceMarkers` works in place; the copy keeps the setting intact for the next player.
    auto* address = String::create(format->getText());
    StringUtils::replaceMarkers(address, markers);
    return address;
}

/// Players without an account of a social network show one of the game's own pictures.
String* platformPictureUrl(const Dictionary* settings, const String* memberKey, const char* iconFormatKey,
                           const String* iconId) {
    // An account of a social network wins over an icon. Its format has one marker, the member key;
    // the icons' formats have two, the address of the media and the icon's id.
    if (!StringUtils::isStringEmpty(memberKey))
        return filledIn(settings, "SocialPlayerIconFullPathFormat", {memberKey});
    const auto* configuration = IocContainer::findGeneralConfiguration();
    return filledIn(settings, iconFormatKey, {configuration ? configuration->getMediaAssetsUrl() : nullptr, iconId});
}

const char* iconFormatKeyFor(const TournamentPlayer* player) {
    if (!player->getIconId())
        return nullptr;
    // Asked before the platform, so a player of type 2 gets the special picture on any platform.
    // Other platforms than 1 and 2 have no format and thus no address.
    if (player->getTypeId() == 2)
        return "SpecialPlayerIconFullPathFormat";
    return player->getPlatformId() == 1   ? "AppleIconFullPathFormat"
           : player->getPlatformId() == 2 ? "AndroidIconFullPathFormat"
                                          : nullptr;
}

}  // namespace

Sprite* ResourceProvider::createAvatarSpriteTournamentPlayer(const TournamentPlayer* player, TextView placeholder,
                                                             Spinner spinner) {
    const auto* settings = platformUserSettings();
    if (!player || !settings)
        return createAvatar({}, nullptr, placeholder, Caching::On, spinner);
    // May be null; the avatar's name then still finds a loaded frame, and otherwise the
    // placeholder shows.
    const auto* url =
        platformPictureUrl(settings, player->getSCNMemberKey(), iconFormatKeyFor(player), player->getIconId());
    return createAvatar(avatarName(player->getPlayerId()), url, placeholder, Caching::On, spinner);
}

Sprite* ResourceProvider::createAvatarSpriteJackpotWinner(const JackpotWinner* winner, TextView placeholder,
                                                          Spinner spinner) {
    const auto* settings = platformUserSettings();
    if (!winner || !settings)
        return createAvatar({}, nullptr, placeholder, Caching::On, spinner);
    // Icon ids of 0 and below count as no icon, so no address is made from them.
    const auto* url = platformPictureUrl(settings, winner->getSCNMemberKey(),
                                         winner->getIconId() > 0 ? "SpecialPlayerIconFullPathFormat" : nullptr,
                                         String::create(std::to_string(winner->getIconId())));
    return createAvatar(avatarName(winner->getUserId()), url, placeholder, Caching::On, spinner);
}

// ---- Films

/// Hands each frame and its place in the row to `take`; where one is missing, the one before again.
template <class Take>
static Array* collectFrames(TextView format, int first, int count, Take take) {
    // A negative count plays backwards: first 5 and count -3 give the numbers 5, 4, 3. With frame
    // 3 of 1 to 4 missing the row is 1, 2, 2, 4. If the first is missing there is nothing to
    // repeat, and the row gets shorter.
    auto* frames = Array::create();
    SpriteFrame* frame = nullptr;
    for (int index = 0; index < std::abs(count); ++index) {
        if (auto* found = frameNumbered(format, count < 0 ? first - index : first + index))
            frame = found;
        // `take` gets the place in the film, not in the array, so delays stay with their frames
        // even when the beginning is missing.
        if (frame)
            frames->addObject(take(frame, index));
    }
    return frames;
}

// The pause is part of the round, so it also follows the last one: 3 rounds of 2 seconds with a
// pause of 1 take 9 seconds.
static Action* repeated(Action* round, float pause, unsigned times) {
    if (pause > 0)
        round = engine::Sequence::create({round, engine::DelayTime::create(pause)});
    return engine::Repeat::create(round, times);
}

Sprite* ResourceProvider::createFilm(const Film& film, int actionTag) {
    // The first frame is set right away, so the sprite has a picture and a size before the action
    // takes its first step.
    auto* sprite = createSprite(engine::formatText(film.framePathFormat, film.firstFrame));
    if (film.framesCount == 0)
        return sprite;
    auto* action = createFilmAction(film);
    if (actionTag != noActionTag)
        action->setTag(actionTag);
    sprite->runAction(action);
    return sprite;
}

Action* ResourceProvider::createFilmAction(const Film& film) const {
    // `repeats` wins over `times`, which then has no effect.
    return repeated(createFilmRound(film), film.pause, film.repeats ? engine::Repeat::forever : film.times);
}

Action* ResourceProvider::createFilmRound(const Film& film) const {
    // Without stays the animation gets bare frames, each shown for one unit. With them each frame
    // brings its own number of units.
    auto* frames = film.stays.empty() ? getSpriteFrames(film.framePathFormat, film.firstFrame, film.framesCount)
                                      : getFrames(film.framePathFormat, film.firstFrame, film.framesCount, film.stays);
    // One unit of delay in seconds. At 25 frames per second it is 0.04, so a stay of 2.5 lasts 0.1
    // seconds. A rate of 0 or less gives units of one second instead of a division by zero.
    auto* animation = engine::Animation::create(frames, film.framesPerSecond > 0 ? 1 / film.framesPerSecond : 1);
    animation->setRestoreOriginalFrame(film.restoresPicture);
    return engine::Animate::create(animation);
}

Array* ResourceProvider::getSpriteFrames(TextView format, int first, int count) const {
    return collectFrames(format, first, count, [](SpriteFrame* frame, int) { return frame; });
}

Array* ResourceProvider::getFrames(TextView format, int first, int count, float delayUnits) const {
    return collectFrames(format, first, count,
                         [=](SpriteFrame* frame, int) { return AnimationFrame::create(frame, delayUnits); });
}

Array* ResourceProvider::getFrames(TextView format, int first, int count, std::span<const float> delayUnits) const {
    return collectFrames(format, first, count, [&](SpriteFrame* frame, int index) {
        const auto place = static_cast<std::size_t>(index);
        // A list shorter than the film is allowed; the frames beyond its end stay for one unit.
        return AnimationFrame::create(frame, place < delayUnits.size() ? delayUnits[place] : 1);
    });
}

// ---- Films by their figures in a row

Action* ResourceProvider::createFrameAnimation(TextView format, int first, int count, int framesPerSecond) {
    // A single round, without pause or repetition; the caller wraps it as needed.
    return createFilmRound({format, count, static_cast<float>(framesPerSecond), first});
}

Sprite* ResourceProvider::createFrameAnimationSprite(TextView format, int first, int count, int framesPerSecond,
                                                     unsigned repeats, int actionTag) {
    return createFilm({format, count, static_cast<float>(framesPerSecond), first, false, repeats}, actionTag);
}

/// The film as these functions have always returned it: with its end, and a tag.
static Action* withEnd(Action* film, int repeats, Action* finalAction) {
    // A film that repeats for ever never reaches an end, so its final action is dropped.
    if (finalAction && repeats != 0)
        film = engine::Sequence::create({film, finalAction});
    // Set after the wrapping, so the tag is on the outermost action, the one a sprite runs and can
    // find by it.
    film->setTag(0);
    return film;
}

Action* ResourceProvider::createFrameAnimation2(TextView format, int first, int count, float delay, float pause,
                                                int repeats, Action* finalAction) {
    const auto times = static_cast<unsigned>(repeats);
    // A delay of 0.2 means 0.04 seconds for each frame, passed on as 25 frames per second, which
    // `createFilmRound` turns back into 0.04. When `repeats` is 0 the film is endless and `times`
    // is ignored.
    return withEnd(createFilmAction({format, count, 1 / (delay * delay), first, repeats == 0, times, pause}), repeats,
                   finalAction);
}

Action* ResourceProvider::createFrameAnimation2(TextView format, int first, int count, float secondsPerUnit,
                                                const std::vector<float>& delayUnits, float pause, int repeats,
                                                Action* finalAction) {
    const Film film{.framePathFormat = format,
                    .framesCount = count,
                    .framesPerSecond = 1 / secondsPerUnit,
                    .firstFrame = first,
                    .repeats = repeats == 0,
                    .times = static_cast<unsigned>(repeats),
                    .pause = pause,
                    .stays = delayUnits};
    return withEnd(createFilmAction(film), repeats, finalAction);
}

Sprite* ResourceProvider::createFrameAnimationSprite2(TextView format, int first, int count, float delay, float pause,
                                                      int repeats, Action* finalAction) {
    auto* sprite = createSprite(engine::formatText(format, first));
    sprite->runAction(createFrameAnimation2(format, first, count, delay, pause, repeats, finalAction));
    return sprite;
}

Action* ResourceProvider::getAnimationAction(TextView format, int first, int count, float secondsPerFrame) const {
    auto* frames = Array::create();
    // First 1 and count 4 show the numbers 1 to 5, so callers pass the distance to the last frame,
    // not how many there are. The count can't be negative here, unlike in the other films.
    for (int number = first; number <= first + count; ++number)
        frames->addObject(frameNumbered(format, number));
    return engine::Animate::create(engine::Animation::create(frames, secondsPerFrame));
}

// ---- Sprites that texts describe

Sprite* ResourceProvider::createSpriteWithOptions(TextView options, const Size& size, const Size& animationSize,
                                                  unsigned repeats, int actionTag) {
    if (options.empty())
        return Sprite::create();
    // The text is cut at each "@": first the numbers, then perhaps a size, then the frames' name.
    const auto parts = StringUtils::splitString(options.getString(), '@')->all<String>();
    const auto numbers =
        StringUtils::extractNumberContainingStrings(parts.empty() ? nullptr : parts[0], false, false)->all<String>();
    // Not an animation: the whole text is the name of one frame. This also covers names that
    // contain an "@" with no number in front of it.
    if (parts.size() < 2 || numbers.empty() || numbers.size() > 2) {
        auto* sprite = createSprite(options);
        sprite->setSizeScaled(size);
        sprite->setAnchorPoint(0, 0);
        return sprite;
    }
    // A size is only looked for when there are three parts. If the middle one yields no positive
    // width and height, it is taken as the frames' name itself.
    const Size ownSize = parts.size() > 2 ? StringUtils::stringToSize(parts[1]) : Size();
    const bool hasOwnSize = ownSize.width > 0 && ownSize.height > 0;
    const auto* format = parts[hasOwnSize ? 2 : 1];
    const bool isNumbered = format->getText().find('%') != std::string::npos;
    const Size shown = hasOwnSize ? ownSize : isNumbered ? animationSize : size;
    // The first number is the count and the last the rate. With only one number both are the same:
    // 12 gives 12 frames at 12 per second.
    auto* sprite = createFilm({.framePathFormat = format,
                               .framesCount = numbers.front()->intValue(),
                               .framesPerSecond = numbers.back()->floatValue(),
                               .repeats = false,
                               .times = repeats},
                              actionTag);
    sprite->setSizeScaled(shown);
    // Centres the animation over the box without moving the sprite. A box 100 wide and an
    // animation 200 wide give (1 - 0.5) / 2 = 0.25, so 50 stick out on either side. The shown size
    // is a divisor, so callers must not pass a zero size that ends up here.
    sprite->setAnchorPoint((1 - size.width / shown.width) / 2, (1 - size.height / shown.height) / 2);
    return sprite;
}
