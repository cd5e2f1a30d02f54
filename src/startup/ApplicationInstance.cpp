#include "startup/ApplicationInstance.h"

#include "backend/interfaces/Backend.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/content/IMathOverrides.h"
#include "cloud/data/RemoteConfigManager.h"
#include "cloud/login/RegionRestrictionsController.h"
#include "cloud/PersistentDataManager.h"
#include "cloud/WebRequestManager.h"
#include "engine/core/Format.h"
#include "framework/ApplicationConstants.h"
#include "framework/IUserDialogs.h"
#include "framework/phone/AndroidBackBtnHandler.h"
#include "framework/phone/ApplicationBackgroundObserver.h"
#include "framework/texts/GetString.h"
#include "framework/texts/TextSizeResolver.h"
#include "training/DeviceManager.h"
#include "training/simulation/GameSimulateStarter.h"

namespace startup {

using framework::ApplicationConstants;
using framework::SLocalizationManager;

void ApplicationInstance::OnCreated() {
    engine::Log::SetPrintingEnabled(false);
    if (instance) {
        engine::Log::Info("[ApplicationInstance] Other instance already Initialized, destroy this GO");
        return GetObject().Destroy();
    }
    CreateManagers();
    if (auto* restrictions = engine::World::Get().Find<cloud::RegionRestrictionsController>())
        restrictions->Init();
    training::DeviceManager::Instance()->SetDefaultDeviceFilterType();
    framework::INotificationProvider::Current = framework::INotificationProvider::InstantiateForPlatform();
    engine::World::Get().KeepAcrossScenes(GetObject());
    GetObject().SetSiblingIndex(0); // so that it is destroyed first when the application ends
    instance = this;
    cloud::IAppDataLoader::Current = &initialization;
    engine::Log::Info("[ApplicationInstance] Initialized");
}

/// Creates the managers in order of dependency. OnDestroyed() removes them in reverse order.
void ApplicationInstance::CreateManagers() {
    training::DeviceManager::SetServices(content, store, deviceSettings);
    training::DeviceManager::Initialize();
    cloud::AuthManager::Initialize();
    cloud::PersistentDataManager::Initialize();
    cloud::WebRequestManager::Initialize();
    cloud::ContentDataManager::Initialize();
    deviceSettings.Subscribe();
    SubscribeToRemoteSettings();
    training::simulation::GameSimulateStarter::Content = &content;
    SLocalizationManager::Instance().Init();
    framework::AndroidBackBtnHandler::Initialize();
    framework::TextSizeResolver::Initialize();
    framework::ApplicationBackgroundObserver::Initialize();
}

void ApplicationInstance::SubscribeToRemoteSettings() {
    struct DeviceMathOverrides : cloud::IMathOverrides {
        void SetMathConfigOverrides(const records::MathConfigOverrides& overrides) override {
            training::DeviceManager::Instance()->SetMathConfigOverrides(overrides);
        }
        void ResetMathConfigOverrides() override { training::DeviceManager::Instance()->ResetMathConfigOverrides(); }
    };
    cloud::IMathOverrides::Current = std::make_shared<DeviceMathOverrides>();
    using cloud::ContentDataManager;
    auto* manager = ContentDataManager::Instance();
    auto& remote = cloud::RemoteConfigManager::Instance();
    remote.ReadTrainingLockListOnCompleted.Add({manager, &ContentDataManager::OnTrainingLockListLoaded});
    remote.ReadMathConfigOverridesOnCompleted.Add({manager, &ContentDataManager::OnMathConfigOverridesLoaded});
    remote.ReadEegCalibrationOverridesOnCompleted.Add({manager, &ContentDataManager::OnEegCalibrationOverridesLoaded});
}

void ApplicationInstance::OnDestroyed() {
    if (cloud::IAppDataLoader::Current != &initialization)
        return;
    cloud::IAppDataLoader::Current = nullptr;
    cloud::IMathOverrides::Current = nullptr;
    training::simulation::GameSimulateStarter::Content = nullptr;
    framework::INotificationProvider::Current.reset();
    framework::ApplicationBackgroundObserver::DeInitialize();
    framework::TextSizeResolver::DeInitialize();
    framework::AndroidBackBtnHandler::DeInitialize();
    cloud::ContentDataManager::DeInitialize();
    cloud::WebRequestManager::DeInitialize();
    cloud::PersistentDataManager::DeInitialize();
    cloud::AuthManager::DeInitialize();
    training::DeviceManager::DeInitialize();
}

void ApplicationInstance::SetCrashReportKeys() {
    auto& analytics = *backend::Backend::Get().analytics;
    analytics.SetCrashReportKey(ApplicationConstants::CR_RELEASE_SUFFIX, ApplicationConstants::RELEASE_SUFFIX);
    analytics.SetCrashReportKey(ApplicationConstants::CR_ENVIRONMENT_SUFFIX, ApplicationConstants::ENVIRONMENT_SUFFIX);
    analytics.SetCrashReportKey(ApplicationConstants::CR_CONTENT_RELEASE_SUFFIX,
                                ApplicationConstants::ContentReleaseVersion());
}

void ApplicationInstance::ShowReviewDialog() {
    using framework::GetString;
    const auto text = [] {
        bool isRussian =
            SLocalizationManager::Instance().CurrentLocalizationLanguage() == records::LocalizationLanguage::RU;
        return engine::Format(GetString("text_rate_now_format"), GetString("text_rate_now_android"),
                              GetString(isRussian ? "text_rate_now_otz" : "text_rate_now_otz_en"));
    };
    framework::IUserDialogs::Get().ShowOneButtonsDialog(GetString("title_rate_now"), text, GetString("btn_rate_now_ok"),
                                                        {}, {.urlClick = true});
}

int ApplicationInstance::GetLocalizedDescriptionPreviewMaxChar(int defaultLength) {
    bool isWide = SLocalizationManager::Instance().CurrentLocalizationLanguageName() == "CH";
    return isWide ? defaultLength - 30 : defaultLength;
}

} // namespace startup
