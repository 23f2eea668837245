#include "Engine/Render/TextureCache.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/PictureFiles.h"
#include "Engine/Scheduler/BackgroundWork.h"
#include "Engine/Scheduler/Scheduler.h"

namespace engine {

/// Reads pictures one after the other on a thread of its own.
class TextureCache::Loader {
public:
    /// Its engine objects are taken and given back on the main thread alone.
    struct Job {
        std::string fileName;
        Retained<Object> receiver;
        ObjectSelector loaded;
        Scheduler* scheduler;
        std::optional<Picture> picture;
        std::unique_ptr<BackgroundWork> work;
    };

    Loader() : thread([this] { work(); }) {}
    ~Loader() {
        {
            std::lock_guard lock(mutex);
            ended = true;
        }
        wake.notify_one();
        thread.join();
    }

    void add(std::shared_ptr<Job> job) {
        {
            std::lock_guard lock(mutex);
            waiting.push_back(std::move(job));
        }
        wake.notify_one();
    }

    static void finish(Job& job) {
        TextureCache& cache = shared();
        Texture* texture = cache.getTextureOfFile(job.fileName);
        if (texture && job.picture) {
            texture->restorePixels(std::move(*job.picture));
        } else if (job.picture) {
            texture = Texture::create(std::move(*job.picture));
            texture->setSourceFile(job.fileName);
            cache.addTexture(texture, job.fileName);
        }
        job.loaded.call(job.receiver, texture);
    }

private:
    void work() {
        std::unique_lock lock(mutex);
        for (;;) {
            wake.wait(lock, [this] { return ended || !waiting.empty(); });
            if (ended)
                return;
            Job& job = *waiting.front();
            lock.unlock();
            job.picture = readPicture(job.fileName);
            lock.lock();
            auto read = std::move(waiting.front());
            waiting.pop_front();
            const auto work = std::move(job.work);  // until the main thread has it
            job.scheduler->performOnMainThread([job = std::move(read)] { finish(*job); });
        }
    }

    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::shared_ptr<Job>> waiting;
    bool ended = false;
    std::thread thread;  // last: it uses the others
};

TextureCache::TextureCache() = default;

TextureCache& TextureCache::shared() {
    static auto* instance = new TextureCache;  // never destroyed: others may still ask at the program's end
    return *instance;
}

void TextureCache::end() {
    loader.reset();
    textures.clear();
}

Texture* TextureCache::addFile(const std::string& fileName) {
    if (auto* texture = getTextureOfFile(fileName)) {
        texture->restorePixels();
        return texture;
    }
    auto* texture = Texture::createWithFile(fileName);
    addTexture(texture, fileName);
    return texture;
}

void TextureCache::addFileAsynchronously(const std::string& fileName, Object* receiver, ObjectSelector loaded) {
    Scheduler* scheduler = Director::sharedDirector()->getScheduler();
    auto job = std::make_shared<Loader::Job>(Loader::Job{fileName, receiver, loaded, scheduler, std::nullopt, nullptr});
    if (const auto* texture = getTextureOfFile(fileName); texture && !texture->isDropped())
        return scheduler->performOnMainThread([job] { Loader::finish(*job); });
    if (!loader)
        loader = std::make_unique<Loader>();
    job->work = std::make_unique<BackgroundWork>();
    loader->add(std::move(job));
}

void TextureCache::addTexture(Texture* texture, const std::string& name) {
    if (texture)
        textures[name] = texture;
}

Texture* TextureCache::getTexture(const std::string& name) const {
    const auto found = textures.find(name);
    return found == textures.end() ? nullptr : found->second.get();
}

Texture* TextureCache::getTextureOfFile(const std::string& fileName) const {
    Texture* texture = getTexture(fileName);
    if (!texture || texture->getSourceFile().empty())
        return texture;
    const std::string path = FileUtils::sharedFileUtils()->fullPathForFilename(fileName);
    return path.empty() || path == texture->getSourceFile() ? texture : nullptr;
}

void TextureCache::removeTexture(const std::string& name) {
    textures.erase(name);
}

void TextureCache::removeTexture(const Texture* texture) {
    std::erase_if(textures, [texture](const auto& entry) { return entry.second == texture; });
}

void TextureCache::removeUnusedTextures() {
    std::erase_if(textures, [](const auto& entry) { return entry.second->isSingleReference(); });
}

void TextureCache::removeAllTextures() {
    textures.clear();
}

}  // namespace engine
