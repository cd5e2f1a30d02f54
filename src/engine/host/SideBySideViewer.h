#pragma once

#include "engine/scene/Routine.h"

namespace engine {

/// Shows the scene twice, one picture for each eye, in a viewer that the phone is put into. This phone fits into none:
/// the search for one ends without a result, and the scene stays as it is.
class SideBySideViewer {
public:
    static SideBySideViewer& Get();

    // The mode. Search, then start what was found; stop, then forget it.

    Routine Initialize(); ///< searches, over some frames
    bool IsInitialized() const { return isInitialized; } ///< the search is over
    bool IsFound() const { return false; }
    void Start() {}
    void Stop() {}
    void Deinitialize() { isInitialized = false; }

    // The viewer, while it is on.

    bool IsCloseButtonPressed() const { return false; }
    bool IsGearButtonPressed() const { return false; } ///< the person wants to scan another viewer's code
    void ScanParameters() {} ///< of its lenses, from that code
    bool HasNewParameters() const { return false; }
    void ReloadParameters() {}
    void UpdateScreen() {} ///< after the phone's screen has changed

private:
    bool isInitialized = false;
};

} // namespace engine
