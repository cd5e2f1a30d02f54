#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Raises AppPause when the application goes to the background, and when it returns to the foreground.
class ApplicationBackgroundObserver : public InitialazableSingletonBehaviour<ApplicationBackgroundObserver> {
public:
    void OnApplicationPause(bool paused);
    void OnApplicationFocus(bool hasFocus);

protected:
    void Init() override;
    void Destroy() override {}

private:
    bool initialFocus = false; ///< true once the application has had the focus
};

} // namespace framework
