#pragma once

#include "backend/interfaces/IAccounts.h"
#include "backend/interfaces/IAnalytics.h"
#include "backend/interfaces/IDependencies.h"
#include "backend/interfaces/IFiles.h"
#include "backend/interfaces/IRecordTree.h"
#include "backend/interfaces/IRemoteSettings.h"

#include <memory>

namespace backend {

/// The six interfaces of the backend. The application sets them at start-up, by calling Use().
struct Backend {
    std::shared_ptr<IAccounts> accounts;
    std::shared_ptr<IRecordTree> records;
    std::shared_ptr<IFiles> files;
    std::shared_ptr<IRemoteSettings> settings;
    std::shared_ptr<IAnalytics> analytics;
    std::shared_ptr<IDependencies> dependencies;

    /// Returns the current interfaces. They are null until Use() is called.
    static const Backend& Get() { return current; }
    static void Use(Backend backend) { current = std::move(backend); }

private:
    static Backend current;
};

} // namespace backend
