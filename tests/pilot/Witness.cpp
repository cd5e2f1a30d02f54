#include "pilot/Witness.h"

#include "engine/core/DateTime.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/host/Preferences.h"

namespace pilot {

using engine::Phone;

void Witness::OnStarted() {
    auto& preferences = engine::Preferences::Get();
    preferences.Set("starts", preferences.Text("starts") + "I");
    starts->text = preferences.Text("starts");
    Phone::Get().onPausedChanged.Add({this, &Witness::OnPause});
}

void Witness::OnPause(bool out) {
    if (!out)
        ++pauseCount;
    pauses->text = std::to_string(pauseCount);
}

void Witness::OnFrame(float) {
    fingers->text = std::to_string(engine::Input::Get().Touches().size());
    auto date = engine::DateTime::LocalNow();
    auto size = Phone::Get().ScreenSize();
    phone->text = date.Format("yyyy-MM-dd HH:mm") + " " + std::to_string(size.x) + "x" + std::to_string(size.y) + " " +
                  std::to_string(Phone::Get().musicVolume);
}

} // namespace pilot
