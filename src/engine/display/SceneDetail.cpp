#include "engine/display/SceneDetail.h"

#include <algorithm>

namespace engine {

void SceneDetail::AddFrame(int milliseconds) {
    constexpr int smallest = 100'000;
    constexpr float step = 0.7f; // factor between two values of `maxPixels`
    constexpr int slow = 23; // 40 frames per second, minus 2 ms for the application's other work in a frame
    // A frame that takes this long isn't slow after a step to more pixels. Otherwise, the picture would keep changing.
    constexpr int quick = int(slow * step) - 1;
    slowFrames = milliseconds > slow ? slowFrames + 1 : 0;
    quickFrames = milliseconds < quick ? quickFrames + 1 : 0;
    // React to slow frames at once, but not to a single one, such as the first frame with a new shader.
    if (slowFrames == 5)
        maxPixels = std::max(int(float(maxPixels) * step), smallest);
    else if (quickFrames == 120)
        maxPixels = std::min(int(float(maxPixels) / step), largest);
    else
        return;
    slowFrames = quickFrames = 0;
}

} // namespace engine
