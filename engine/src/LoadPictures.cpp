/*
 * Reads pictures ahead of their use. loadPictures() files a numbered request for each name and
 * queues its file; one worker decodes the files in turn and posts the pixels with the number. On
 * the main thread finish() then gives them to the texture and calls back. The table of requests is
 * used on the main thread alone, so just the queue needs the mutex.
 */
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

#include "Pictures.h"
#include "Pixels.h"
#include "engine/Canvas.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {
namespace {

// Decodes files on a thread of its own; what is done with them happens on the
// main thread.
class Loader {
public:
    static Loader& shared() {
        static Loader loader;
        return loader;
    }
    void load(int request, std::string file) {
        {
            const std::lock_guard lock(mutex_);
            files_.push_back({request, std::move(file)});
        }
        changed_.notify_one();
    }

private:
    struct Job {
        int request;
        std::string file;
    };
    void work(const std::stop_token& stop);

    std::mutex mutex_;
    std::condition_variable_any changed_;
    std::deque<Job> files_;
    // Declared last: the thread starts after the members it uses exist, and is stopped and joined
    // before they go.
    std::jthread worker_{[this](const std::stop_token& stop) { work(stop); }};
};

struct Request {
    std::string picture;
    Weak<Object> target;
    std::function<void(const std::string&)> loaded;
};
std::map<int, Request>& requests() {
    static auto& open = *new std::map<int, Request>;
    return open;
}

void finish(int number, Surface pixels) {
    // Taken out before the callback runs, so that it can ask for more pictures.
    const auto node = requests().extract(number);
    if (node.empty()) return;
    const Request& request = node.mapped();
    if (const Ref<Texture> texture = findPicture(request.picture); texture && pixels)
        texture->prepare(std::move(pixels));
    // This is called even when the picture couldn't be read, but not once the target is gone.
    if (request.target && request.loaded) request.loaded(request.picture);
}

void Loader::work(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    // The wait also returns true if a stop comes while files are left, hence the second check.
    while (changed_.wait(lock, stop, [this] { return !files_.empty(); }) && !stop.stop_requested()) {
        const Job job = std::move(files_.front());
        files_.pop_front();
        // Decoding is slow; without the mutex held, load() needn't wait for it.
        lock.unlock();
        // The shared pointer lets the posted function, which is const itself, move the pixels out.
        auto pixels = std::make_shared<Surface>(job.file.empty() ? nullptr : readPixels(job.file));
        Director::shared().post([number = job.request, pixels] { finish(number, std::move(*pixels)); });
        lock.lock();
    }
}

}  // namespace

void loadPictures(std::vector<std::string> names, Object* target,
                  std::function<void(const std::string& picture)> loaded) {
    static int last = 0;
    for (auto& name : names) {
        const auto file = Canvas::isAnywhere() ? files::find(name) : std::nullopt;
        requests()[++last] = {std::move(name), target, loaded};
        // A picture without a file goes through the queue too, with an empty name, so its callback
        // also comes by way of the worker.
        Loader::shared().load(last, file.value_or("").string());
    }
}

}  // namespace engine
