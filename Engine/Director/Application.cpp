/*
 * Keeps one shared pointer to the application constructed last; the destructor clears it if it
 * still points there.
 */
#include "Engine/Director/Application.h"

namespace engine {

static Application* shared = nullptr;

Application* Application::sharedApplication() {
    return shared;
}

Application::Application() {
    shared = this;
}

Application::~Application() {
    if (shared == this)
        shared = nullptr;
}

}  // namespace engine
