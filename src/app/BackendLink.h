#pragma once

#include "backend/EmbeddedBackend.h"

namespace app {

/// Connects the application to its embedded backend. The destructor returns after all data has been written to disk.
class BackendLink {
public:
    BackendLink();
    ~BackendLink();

private:
    backend::EmbeddedBackend embedded;
};

} // namespace app
