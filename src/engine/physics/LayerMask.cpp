#include "engine/physics/LayerMask.h"

#include "engine/scene/SceneFileValue.h"

namespace engine {

LayerMask LayerMask::FromText(std::string_view text) {
    if (text == "all")
        return {};
    LayerMask mask{0};
    if (text == "none")
        return mask;
    for (float number : ParseNumbers(text)) {
        int layer = int(number);
        if (layer < 0 || layer > 31 || float(layer) != number)
            throw SceneError("expected layers from 0 to 31, found \"" + std::string(text) + "\"");
        mask = mask | Of(layer);
    }
    return mask;
}

} // namespace engine
