#pragma once

#include "cloud/content/ContentLoadError.h"
#include "engine/core/Version.h"
#include "engine/scene/Component.h"
#include "framework/texts/GetString.h"

namespace ui::shell {

/// Everything that happens behind the welcome screen: permissions, a place to save anything, what is kept on this
/// phone, the lowest version that may still be used, the account, the content, and the user's data. It belongs to the
/// scene and not to the screen, which may be gone before the last answer has come.
class StartUpSequence : public engine::Component {
public:
    enum class Stage {
        Waiting, ///< for Begin
        Loading,
        Outdated, ///< this version may no longer be used; only an update leads on
        Ready
    };
    Stage CurrentStage() const { return stage; }

    /// Once the person has seen the first picture.
    void Begin();

private:
    engine::Routine AskForPermissions();
    void WaitForPerson(void (StartUpSequence::*ask)(engine::Callback<> onAnswer));
    void AskForLocationPermission(engine::Callback<> onAnswer);
    void AskToSwitchLocationOn(engine::Callback<> onAnswer);

    void FindStorage();
    void OnStorageFound();
    void OnPersistentDataLoadEnd();
    void CheckMinClientVersion(const std::optional<engine::Version>& minClientVersion);
    void SignIn();
    void OnAuthComplete();
    void OnAuthFail();
    void OnAccountKnown();

    void LoadContentData();
    void SubscribeContent();
    void UnsubscribeContent();
    void OnContentLoadComplete();
    void OnContentLoadFail(const cloud::ContentLoadError& error);
    void AskToLoadAgain(const cloud::ContentLoadError& error);

    void LoadBackendData();
    void EndLoadBackendData();
    void OnSyncProfileFail();
    void OnAppLoaded();

    void StartRepeatAttemptIfNeed(engine::Callback<> accept, const char* titleKey = "start_repeat_attempt_title",
                                  const widgets::LiveText& text = framework::GetString("start_repeat_attempt_text"));
    /// Falls silent once the content is loaded anew: the newer run takes the older one's place.
    engine::Callback<> InThisRun(void (StartUpSequence::*step)());

    Stage stage = Stage::Waiting;
    bool isPersonAsked = false; ///< a dialog waits for its answer
    bool isAccountKnown = false; ///< whether somebody is signed in
    bool isBuiltInTried = false; ///< the network's content has failed once
    bool isContentLoaded = false;
    int run = 0;

    BOOST_DESCRIBE_CLASS(StartUpSequence, (Component), (), (), ())
};

} // namespace ui::shell
