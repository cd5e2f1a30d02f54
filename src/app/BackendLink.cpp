#include "app/BackendLink.h"

#include "app/Mailbox.h"
#include "app/Reports.h"
#include "backend/Line.h"
#include "cloud/auth/IdentitySettings.h"
#include "engine/core/Files.h"
#include "framework/ApplicationConstants.h"

namespace app {

using framework::ApplicationConstants;
using framework::ApplicationReports;

BackendLink::BackendLink()
    : embedded({.folder = engine::DataFolder() / "backend",
                .settingsAddress = ApplicationConstants::RemoteSettingsURL(),
                .identityProviders = cloud::IdentitySettings()}) {
    backend::Backend::Use(Behind(embedded.Sides(), backend::OverPhoneNetwork));
    ApplicationReports::UseService(std::make_shared<Reports>(embedded.Sides().analytics));
    Mailbox::Watch(embedded.GetAccounts());
}

BackendLink::~BackendLink() {
    ApplicationReports::UseService(nullptr);
    backend::Backend::Use({});
}

} // namespace app
