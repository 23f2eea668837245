#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace host {

/// Threads that do what they are given, one thing after the other.
class Workers {
public:
    using Task = std::function<void(std::stop_token)>;

    explicit Workers(int threads);
    /// Drops what hasn't begun, and asks the rest to stop.
    ~Workers();

    void post(Task task);

private:
    void work(std::stop_token stop);

    std::mutex mutex;
    std::condition_variable_any changed;
    std::deque<Task> tasks;
    std::vector<std::jthread> threads;
};

}  // namespace host
