#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Tells the application when it goes to the background and comes back.
class ApplicationBackgroundObserver : public InitialazableSingletonBehaviour<ApplicationBackgroundObserver> {
public:
    void OnApplicationPause(bool paused);
    void OnApplicationFocus(bool hasFocus);

protected:
    void Init() override;
    void Destroy() override {}

private:
    bool initialFocus = false; ///< it has had the focus once
};

} // namespace framework
