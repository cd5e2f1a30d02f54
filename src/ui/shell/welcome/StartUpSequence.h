#pragma once

#include "cloud/content/ContentLoadError.h"
#include "engine/core/Version.h"
#include "engine/scene/Component.h"
#include "framework/texts/GetString.h"

namespace ui::shell {

/// Runs the startup sequence while the welcome screen is visible: asks for permissions, checks the storage and the
/// minimum version, signs in, and loads the content and the user's data. This component belongs to the scene and not to
/// the screen, because results may arrive after the screen has closed.
class StartUpSequence : public engine::Component {
public:
    enum class Stage {
        Waiting, ///< Begin() hasn't been called
        Loading,
        Outdated, ///< this version is no longer supported and has to be updated
        Ready
    };
    Stage CurrentStage() const { return stage; }

    /// Call when the welcome screen opens.
    void Begin();

private:
    engine::Routine AskForPermissions();
    void AskUser(void (StartUpSequence::*ask)(engine::Callback<> onAnswer));
    void AskForLocationPermission(engine::Callback<> onAnswer);
    void AskToSwitchLocationOn(engine::Callback<> onAnswer);

    void CheckStorage();
    void OnStorageReady();
    void OnPersistentDataLoadEnd();
    void CheckMinClientVersion(const std::optional<engine::Version>& minClientVersion);
    void SignIn();
    void OnAuthComplete();
    void OnAuthFail();
    void OnSignInEnded();

    void LoadContentData();
    void SubscribeToContentLoad();
    void UnsubscribeFromContentLoad();
    void OnContentLoadComplete();
    void OnContentLoadFail(const cloud::ContentLoadError& error);
    void AskToLoadAgain(const cloud::ContentLoadError& error);

    void LoadBackendData();
    void EndLoadBackendData();
    void OnSyncProfileFail();
    void OnAppLoaded();

    void
    StartRepeatAttemptIfNeed(engine::Callback<> accept, const char* titleKey = "start_repeat_attempt_title",
                             const widgets::LocalizedText& text = framework::GetString("start_repeat_attempt_text"));
    /// Returns a callback that runs `step`, unless the content has started to load again in the meantime.
    engine::Callback<> UnlessReloaded(void (StartUpSequence::*step)());

    Stage stage = Stage::Waiting;
    bool isDialogOpen = false; ///< true while the startup waits for the user to close a dialog
    bool hasSignInEnded = false; ///< also true if the sign-in has failed
    /// True once the content download has failed and the startup has fallen back to the built-in content.
    bool isBuiltInContentTried = false;
    bool isContentLoaded = false;
    int contentLoadAttempt = 0;

    BOOST_DESCRIBE_CLASS(StartUpSequence, (Component), (), (), ())
};

} // namespace ui::shell
