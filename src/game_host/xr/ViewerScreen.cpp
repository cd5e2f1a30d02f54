#include "game_host/xr/ViewerScreen.h"

#include "engine/display/Display.h"
#include "engine/host/Phone.h"
#include "engine/host/SideBySideViewer.h"
#include "widgets/InputRouter.h"

namespace game_host {

void ViewerScreen::OnEnabled() {
    engine::SideBySideViewer::Get().SetUiSurface(GetObject());
    Fit();
}

void ViewerScreen::Fit() {
    const glm::vec2 pixels = engine::Phone::Get().ScreenSize();
    const float height = GetTransform().LocalScale().y;
    GetTransform().SetLocalScale({height * pixels.x / pixels.y, height, 1});
    if (auto* display = engine::Display::Get())
        Get<engine::MeshRenderer>()->texture = display->StereoUiTexture();
}

void ViewerScreen::SetRoomDarkness(float darkness) {
    dark->color.a = darkness;
    dark->GetObject().SetActive(darkness > 0);
}

void ViewerScreen::OnFrame(float seconds) {
    Fit();
    const auto gazePosition = engine::SideBySideViewer::Get().GazePosition();
    const bool isPressable = widgets::InputRouter::ObjectAt(gazePosition);
    dotTimeLeft = std::exchange(lastGazePosition, gazePosition) != gazePosition || isPressable ? dotDuration
                                                                                               : dotTimeLeft - seconds;
    dot->SetActive(gazePosition.x >= 0 && dotTimeLeft > 0);
    dot->transform.SetPosition(
        GetTransform().PointToWorld({gazePosition / glm::vec2(engine::Phone::Get().ScreenSize()) - 0.5f, -0.01f}));
}

} // namespace game_host
