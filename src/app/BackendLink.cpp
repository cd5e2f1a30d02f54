#include "app/BackendLink.h"

#include "app/BackendReportService.h"
#include "app/Mailbox.h"
#include "backend/NetworkModel.h"
#include "cloud/auth/IdentitySettings.h"
#include "engine/core/Files.h"
#include "framework/ApplicationConstants.h"

namespace app {

using framework::ApplicationConstants;
using framework::ApplicationReports;

BackendLink::BackendLink()
    : embedded({.folder = engine::DataFolder() / "backend",
                .settingsUrl = ApplicationConstants::RemoteSettingsURL(),
                .identityProviders = cloud::IdentitySettings(),
                .storageUrl = ApplicationConstants::BACKEND_STORAGE_BUCKET_URL()}) {
    backend::Backend::Use(WithNetworkModel(embedded.AsBackend(), backend::PhoneNetworkConditions));
    ApplicationReports::UseService(std::make_shared<BackendReportService>(embedded.AsBackend().analytics));
    Mailbox::SubscribeToUnsentMails(embedded.GetAccounts());
}

BackendLink::~BackendLink() {
    ApplicationReports::UseService(nullptr);
    backend::Backend::Use({});
}

} // namespace app
