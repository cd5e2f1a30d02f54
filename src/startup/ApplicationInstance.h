#pragma once

#include "engine/scene/World.h"
#include "framework/phone/INotificationProvider.h"
#include "framework/screens/GameMode.h"
#include "framework/screens/HUD.h"
#include "startup/AppInitialization.h"
#include "startup/DeviceSettings.h"
#include "startup/SessionContent.h"
#include "startup/SessionStore.h"

namespace startup {

/// Creates all managers and lives as long as the application. There is only one instance: if a later scene contains
/// another one, it destroys itself.
class ApplicationInstance : public engine::Component {
public:
    /// Returns the application's only instance, or null if it hasn't been set up yet.
    static ApplicationInstance* Instance() { return instance.Get(); }

    framework::INotificationProvider* Notification() const { return framework::INotificationProvider::Current.get(); }

    using Done = AppInitialization::Done;
    using RepeatAttempt = AppInitialization::RepeatAttempt;
    void LoadAppData(Done onLoadComplete, Done onSomeFail, RepeatAttempt repeatAttempt) {
        initialization.LoadAllAppData(onLoadComplete, onSomeFail, repeatAttempt);
    }
    void LoadPersistentData(Done onLoadEnd) { initialization.LoadPersistentData(onLoadEnd); }
    void LoadContentData(Done onLoadComplete, Done onLoadFail, RepeatAttempt repeatAttempt) {
        initialization.LoadContentData(onLoadComplete, onLoadFail, repeatAttempt);
    }
    void LoadBackendData(Done onLoadComplete, Done onLoadFail, RepeatAttempt repeatAttempt) {
        initialization.LoadBackendData(onLoadComplete, onLoadFail, repeatAttempt);
    }

    void SetCrashReportKeys();
    void ShowReviewDialog();
    /// Returns the maximum length of a description's preview, in characters. If the language is Chinese, the result is
    /// lower than `defaultLength`, because Chinese characters are wider.
    static int GetLocalizedDescriptionPreviewMaxChar(int defaultLength);

    /// Returns the current scene's HUD, or null if it isn't a T.
    template <class T = framework::HUD>
    static T* GetHUD() {
        return dynamic_cast<T*>(framework::HUD::Find());
    }
    template <class T = framework::GameMode>
    static T* GetGameMode() {
        return engine::World::Get().Find<T>();
    }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void CreateManagers();
    void SubscribeToRemoteSettings();

    static inline engine::Ref<ApplicationInstance> instance;

    SessionContent content;
    SessionStore store;
    DeviceSettings deviceSettings;
    AppInitialization initialization;

    BOOST_DESCRIBE_CLASS(ApplicationInstance, (Component), (), (), ())
};

} // namespace startup
