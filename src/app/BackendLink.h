#pragma once

#include "backend/EmbeddedBackend.h"

namespace app {

/// The application's backend, from start to end. All that was written is on the disk when this is gone.
class BackendLink {
public:
    BackendLink();
    ~BackendLink();

private:
    backend::EmbeddedBackend embedded;
};

} // namespace app
