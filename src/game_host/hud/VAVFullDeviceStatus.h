#pragma once

#include "widgets/Image.h"
#include "widgets/Label.h"

namespace game_host {

/// Shows sensor problems: an image for each kind, and a message for the most urgent one.
class VAVFullDeviceStatus : public engine::Component {
public:
    engine::Ref<widgets::Label> statusString;
    engine::Ref<engine::Object> statusTextPanel;
    engine::Ref<widgets::Image> signalArtifactsImage, deviceProblemImage, devicePowerImage;
    widgets::SpriteRef electrodeLostSprite, deviceLostSprite, signalPoorSprite, powerCriticalSprite, powerLowSprite;
    std::string powerCriticalLocKey, powerLowLocKey, electrodeLostLocKey, deviceLostLocKey, signalPoorLocKey,
        signalArtifactLocKey;

    /// Shows the sensor's current problems. Call this after the state of the sensor has changed.
    void DeterminateVAVDeviceState();

private:
    void ShowProblem(widgets::Image* image, const std::string& locKey, const widgets::SpriteRef& sprite);

    BOOST_DESCRIBE_CLASS(VAVFullDeviceStatus, (Component),
                         (statusString, statusTextPanel, signalArtifactsImage, deviceProblemImage, devicePowerImage,
                          electrodeLostSprite, deviceLostSprite, signalPoorSprite, powerCriticalSprite, powerLowSprite,
                          powerCriticalLocKey, powerLowLocKey, electrodeLostLocKey, deviceLostLocKey, signalPoorLocKey,
                          signalArtifactLocKey),
                         (), ())
};

} // namespace game_host
