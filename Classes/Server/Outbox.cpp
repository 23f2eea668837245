/*
 * Keeps a list of entries in UserDefault as JSON, enciphered if asked, and tracks in memory how
 * far the sending of each has come. The list is read on first use and held from then on; adding,
 * removing or trimming writes it back whole. send() takes an entry from Waiting to UnderWay, and
 * end() then removes it, lets it wait again or leaves it Refused until retryRefused(). This state
 * is not stored, so after a restart each entry is Waiting.
 */
#include "Classes/Server/Outbox.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Results/ServerAPIResult.h"
#include "Classes/Server/SecuredMethods/EncryptorAES.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Cast.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Files/UserDefault.h"

using engine::Array;
using engine::Dictionary;
using engine::String;
using engine::UserDefault;
using Json = AbstractJsonParser;

// Of the contents, in their order.
static constexpr const char *ownersKey = "STORED_SETTLE_OWNERS_KEY", *timesKey = "STORED_SETTLE_TIMES_KEY";

static long long now() {
    return static_cast<long long>(TimeUtils::getCurrentTime());
}

// load() replaces this time when one was stored; otherwise the age of the entry counts from the
// loading.
Outbox::Entry::Entry() : time(now()) {}

// ---- What is stored

Outbox::Entries& Outbox::getEntries() const {
    // Read once only. `entries` is mutable so that the const methods can trigger the reading too.
    if (!entries)
        entries = load();
    return *entries;
}

/// Earlier versions have written the owner of an advert's reward into its content.
static long long ownerOf(const Array* owners, unsigned index, const engine::Object* content) {
    // The separate list comes first. The content is asked only when that list has no text at this
    // index, and 0 stands for no player named there.
    if (const auto* owner = owners ? owners->at<String>(index) : nullptr)
        return owner->longLongValue();
    return Json::getLongLong(engine::cast<const Dictionary>(content), "Player", 0);
}

Outbox::Entries Outbox::load() const {
    // The key names both the stored text and the array of contents inside it. Without that array
    // the loop below does not run and the list comes out empty.
    const String stored(UserDefault::sharedUserDefault()->getStringForKey(key));
    const auto* text = form == Form::Enciphered ? EncryptorAES::decryptAES(&stored) : &stored;
    const auto* root = text ? jsonObjectFrom(text->getCString()) : nullptr;
    const auto* contents = Json::getArray(root, key);
    const auto *owners = Json::getArray(root, ownersKey), *times = Json::getArray(root, timesKey);
    Entries loaded;
    for (unsigned index = 0; contents && index < contents->count(); ++index) {
        auto* entry = engine::autoreleased(new Entry);
        entry->content = contents->objectAtIndex(index);
        entry->owner = OwningPlayer::stored(ownerOf(owners, index, entry->content));
        if (const auto* time = times ? times->at<String>(index) : nullptr)
            entry->time = time->longLongValue();
        loaded.emplace_back(entry);
    }
    return loaded;
}

// Dereferences `entries` unchecked, so callers must have gone through getEntries() before.
void Outbox::store() const {
    auto *contents = Array::create(), *owners = Array::create(), *times = Array::create();
    for (const auto& entry : *entries) {
        contents->addObject(entry->content);
        // Numbers are written as texts because load() reads them back as String. Each pass adds
        // one element to each array, which keeps the indexes paired.
        owners->addObject(String::create(std::to_string(entry->owner.getUserId())));
        times->addObject(String::create(std::to_string(entry->time)));
    }
    auto* root = Dictionary::create();
    root->setObject(contents, key);
    root->setObject(owners, ownersKey);
    root->setObject(times, timesKey);
    const String json(entries->empty() ? "" : JSONUtils::makeJSONValue(root));
    const auto* text = form == Form::Enciphered && !json.isEmpty() ? EncryptorAES::encryptAES(&json) : &json;
    // If enciphering gives nothing, the text stored earlier stays as it was.
    if (text)
        UserDefault::sharedUserDefault()->setStringForKey(key, text->getText());
}

// ---- The entries

Outbox::Entry* Outbox::add(engine::Object* content, const OwningPlayer& owner) {
    auto* entry = engine::autoreleased(new Entry);
    entry->content = content;
    entry->owner = owner;
    // Equal contents are not merged: adding the same text twice makes two entries.
    getEntries().emplace_back(entry);
    store();
    return entry;
}

Outbox::Entry* Outbox::find(const String* content, const OwningPlayer& owner) const {
    const auto found = std::ranges::find_if(getEntries(), [&](const auto& entry) {
        return entry->owner == owner && content->isEqual(entry->content.getObject());
    });
    return found == getEntries().end() ? nullptr : found->getObject();
}

// Looks at the text alone, so when two players have the same one, the entry added first decides.
std::optional<OwningPlayer> Outbox::findOwner(const String* content) const {
    for (const auto& entry : getEntries())
        if (content->isEqual(entry->content.getObject()))
            return entry->owner;
    return std::nullopt;
}

// Goes by identity, not by text, so an equal entry stays. Nothing is written when the entry was no
// longer in the list.
void Outbox::remove(const Entry* entry) {
    if (std::erase_if(getEntries(), [&](const auto& other) { return other.getObject() == entry; }) > 0)
        store();
}

void Outbox::keepLatest(std::size_t count) {
    auto& all = getEntries();
    if (all.size() <= count)
        return;
    // New entries are added at the end, so the oldest are in front: of 5 entries with a count of
    // 3, the first 2 go, whatever their state.
    all.erase(all.begin(), all.end() - static_cast<std::ptrdiff_t>(count));
    store();
}

// An entry under way is not due, which keeps it from being sent a second time before its answer.
bool Outbox::isDue(const Entry* entry) {
    return entry->state == Entry::State::Waiting && entry->owner.isPresent() &&
           locator()->getActivePlayerService()->isInSession();
}

std::vector<StrongPointer<Outbox::Entry>> Outbox::getDue() const {
    // A copy with its own strong pointers, so the caller can end or remove entries while going
    // through it.
    auto due = getEntries();
    std::erase_if(due, [](const auto& entry) { return !isDue(entry); });
    return due;
}

void Outbox::end(Entry* entry, Answer answer) {
    // In seconds, 2592000 in all. It is compared with the age since the entry was added, not since
    // its first refusal: one refused for the first time after 31 days goes at once.
    constexpr long long longestWait = 30 * 24 * 60 * 60;
    const bool isRefused = answer == Answer::Refused;
    // Set before remove(), which may release the entry.
    entry->state = isRefused ? Entry::State::Refused : Entry::State::Waiting;
    if (answer == Answer::Taken || (isRefused && now() - entry->time > longestWait))
        remove(entry);
}

// Reaching the server is asked first, since an empty result would otherwise count as a refusal,
// and an old entry would be dropped without having been heard.
Outbox::Answer Outbox::answerOf(const ServerAPIResult* result) {
    if (result->isFailedToReach())
        return Answer::Unheard;
    return result->isEmpty() ? Answer::Refused : Answer::Taken;
}

void Outbox::retryRefused() {
    for (const auto& entry : getEntries())
        if (entry->state == Entry::State::Refused)
            entry->state = Entry::State::Waiting;
}
