#pragma once

#include "framework/InitialazableSingletonBehaviour.h"

namespace framework {

/// Raises AppPause when the application goes to the background or returns.
class ApplicationBackgroundObserver : public InitialazableSingletonBehaviour<ApplicationBackgroundObserver> {
public:
    void OnApplicationPause(bool paused);
    void OnApplicationFocus(bool hasFocus);

protected:
    void Init() override;
    void Destroy() override {}

private:
    bool initialFocus = false; ///< the application has had the focus at least once
};

} // namespace framework
