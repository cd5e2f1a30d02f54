#include "engine/host/SideBySideViewer.h"

namespace engine {

SideBySideViewer& SideBySideViewer::Get() {
    static SideBySideViewer viewer;
    return viewer;
}

Routine SideBySideViewer::Initialize() {
    co_await NextFrame();
    isInitialized = true;
}

} // namespace engine
