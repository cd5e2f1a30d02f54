#include "widgets/ProductLineGradient.h"

namespace widgets {

void ProductLineGradient::OnCreated() {
    auto& image = *Get<Image>();
    if (use == Use::ProgressBar)
        return Palette::SetCurrentDeviceProgressBarForegroundGradient(image);
    const engine::Material standard;
    image.material = Palette::GetCurrentDeviceContextBgGradientMaterial(image.material ? *image.material : standard);
}

} // namespace widgets
