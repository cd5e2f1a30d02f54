#pragma once

namespace engine {

/// Limits the number of pixels of scenes with software rendering, so that games reach 40 frames per second. Slow
/// computers get a coarser picture instead of one that stutters.
class SceneDetail {
public:
    int MaxPixels() const { return maxPixels; }
    /// Adapts MaxPixels() to the time in milliseconds that it took to draw and show a frame with a scene.
    void AddFrame(int milliseconds);

private:
    static constexpr int largest = 400'000;

    int maxPixels = largest;
    int slowFrames = 0; ///< number of consecutive frames that took too long
    int quickFrames = 0; ///< number of consecutive frames that left time for more pixels
};

} // namespace engine
