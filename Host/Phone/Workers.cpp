/*
 * Runs posted tasks on a fixed number of threads, which take them from one queue in the order of
 * posting.
 */
#include "Host/Phone/Workers.h"

namespace host {

Workers::Workers(int count) {
    for (int i = 0; i < count; ++i)
        threads.emplace_back([this](std::stop_token stop) { work(stop); });
}

Workers::~Workers() {
    // All are asked before the first is joined, so they wind up at the same time; the joining is
    // done by the threads' own destructors.
    for (auto& thread : threads)
        thread.request_stop();
}

void Workers::post(Task task) {
    std::lock_guard lock(mutex);
    tasks.push_back(std::move(task));
    changed.notify_one();
}

void Workers::work(std::stop_token stop) {
    std::unique_lock lock(mutex);
    while (changed.wait(lock, stop, [this] { return !tasks.empty(); }) && !stop.stop_requested()) {
        const Task task = std::move(tasks.front());
        tasks.pop_front();
        // Others can post and take tasks while this one runs.
        lock.unlock();
        task(stop);
        lock.lock();
    }
}

}  // namespace host
