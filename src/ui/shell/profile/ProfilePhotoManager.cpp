#include "ui/shell/profile/ProfilePhotoManager.h"

#include "backend/interfaces/Backend.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/auth/ServiceError.h"
#include "cloud/PersistentDataManager.h"
#include "cloud/WebRequestManager.h"
#include "engine/assets/PictureTooLarge.h"
#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/Worker.h"
#include "engine/host/PictureFilePicker.h"
#include "framework/ApplicationConstants.h"
#include "framework/ApplicationReports.h"
#include "framework/texts/SDKErrorMessage.h"
#include "records/User.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using backend::Backend;
using cloud::PersistentDataManager;
using engine::Picture;
using framework::ApplicationConstants;
using framework::SDKErrorMessage;
using framework::ToastMsgType;
using records::AuthType;

static constexpr const char* FACEBOOK_PHOTO_MODIFIERS = "?height=512&width=512&type=square";
static constexpr const char* GOOGLE_PHOTO_MODIFIERS = "=w512-h512";

static void Report(const std::string& text) {
    framework::ApplicationReports::CrashReportLogException(std::runtime_error("[ProfilePhotoManager]" + text));
}

/// Decodes an image. Returns null if the data isn't an image, or is too large.
static ProfilePhotoManager::Photo Decode(const std::vector<uint8_t>& bytes) {
    if (bytes.empty() || bytes.size() > ProfilePhotoManager::MAX_PROFILE_PHOTO_BYTES)
        return nullptr;
    try {
        return std::make_shared<engine::Texture>(
            Picture::DecodeToFit(bytes, ProfilePhotoManager::MAX_PROFILE_PHOTO_SIZE_PX));
    } catch (const std::exception& error) {
        engine::Log::Exception(error);
        return nullptr;
    }
}

/// Crops the image to a centred square, and encodes it as PNG.
static std::vector<uint8_t> ReadAsSquarePng(const std::filesystem::path& file) {
    const Picture whole = Picture::DecodeToFit(engine::ReadBytes(file), ProfilePhotoManager::MAX_PROFILE_PHOTO_SIZE_PX);
    const int width = whole.Width(), height = whole.Height(), side = std::min(width, height);
    const int x = width > height ? width / 2 - height / 2 : 0, y = height > width ? height / 2 - width / 2 : 0;
    return whole.Block(x, y, side, side).EncodePng();
}

static const char* PictureErrorTextKey(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const engine::PictureTooLarge&) {
        return "backend_error_10";
    } catch (...) {
        return "error_picture_damaged";
    }
}

static std::string ResizedGooglePhotoUrl(const std::string& photoURL) {
    const auto parts = engine::Split(photoURL, "=");
    if (parts.size() == 2)
        return std::string(parts[0]) + GOOGLE_PHOTO_MODIFIERS;
    Report("[LoadProfilePhotoFromCloud()] Unexpected Google photo URL!");
    return photoURL;
}

template <class... Args, class Step>
engine::Callback<Args...> ProfilePhotoManager::UnlessCancelled(Step step) {
    return {this, [step, atStart = cancelCount](ProfilePhotoManager* self, Args... args) {
                if (self->cancelCount == atStart)
                    step(*self, args...);
            }};
}

template <class... Args, class Step>
engine::Callback<Args...> ProfilePhotoManager::EvenIfCancelled(Step step) {
    return {this, [step, atStart = cancelCount](ProfilePhotoManager* self, Args... args) {
                // If CancelAll() has been called, it has set unfinishedCount to 0. This operation is still running, so
                // count it again.
                if (self->cancelCount != atStart)
                    ++self->unfinishedCount;
                step(*self, args...);
            }};
}

void ProfilePhotoManager::CancelAll() {
    ++cancelCount;
    unfinishedCount = 0;
}

void ProfilePhotoManager::End(Photo photo) {
    --unfinishedCount;
    OnLoadFromCloud.Raise(std::move(photo));
}

void ProfilePhotoManager::Fail(const std::string& logged, const std::string& reason) {
    Report(logged);
    ToastDialog::Instance()->Show(ToastMsgType::Error, reason);
    End(nullptr);
}

void ProfilePhotoManager::LoadProfilePhotoFromCache() {
    if (!IsBusy())
        OnLoadFromCache.Raise(Decode(PersistentDataManager::Instance()->UserPhotoCacheData()->UserCachedPhotoBytes()));
}

void ProfilePhotoManager::LoadProfilePhotoFromCloud() {
    ++unfinishedCount;
    DownloadPhoto();
}

void ProfilePhotoManager::DownloadPhoto() {
    const records::User user = PersistentDataManager::Instance()->UserData()->User();
    if (user.photoURL.empty())
        return End(nullptr);
    if (user.authSystem == AuthType::FACEBOOK)
        DownloadImage(user.photoURL + FACEBOOK_PHOTO_MODIFIERS);
    else if (user.authSystem == AuthType::GOOGLE)
        DownloadImage(ResizedGooglePhotoUrl(user.photoURL));
    else if (user.authSystem == AuthType::EMAIL && user.photoURL.starts_with(Backend::Get().files->RootUrl()))
        DownloadBackendPhoto(user.photoURL);
    else
        End(nullptr);
}

void ProfilePhotoManager::DownloadBackendPhoto(const std::string& url) {
    auto download = [](ProfilePhotoManager& self, const backend::Error& error, const std::string& found) {
        if (error)
            self.End(nullptr);
        else
            self.DownloadImage(found);
    };
    Backend::Get().files->RequestDownloadUrl(url, UnlessCancelled<const backend::Error&, const std::string&>(download));
}

void ProfilePhotoManager::DownloadImage(const std::string& url) {
    auto onDownloaded = [](ProfilePhotoManager& self, const std::optional<Bytes>& bytes) { self.OnDownloaded(bytes); };
    cloud::WebRequestManager::Instance()->DownloadToMemory(
        url, {}, UnlessCancelled<const std::optional<Bytes>&>(onDownloaded), true);
}

void ProfilePhotoManager::OnDownloaded(const std::optional<Bytes>& bytes) {
    const Photo photo = bytes ? Decode(*bytes) : nullptr;
    if (photo)
        StoreInCache(*bytes);
    else
        ToastDialog::Instance()->Show(ToastMsgType::Error, GetString("error_photo_load"));
    End(photo);
}

/// If this fails, the photo is downloaded again when it is next needed.
void ProfilePhotoManager::StoreInCache(const Bytes& photo) {
    engine::RunGuarded("[ProfilePhotoManager] The photo can't be stored on this phone", [&] {
        PersistentDataManager::Instance()->UserPhotoCacheData()->SetUserCachedPhotoBytes(photo);
    });
}

void ProfilePhotoManager::SelectImageFromGallery() {
    ++unfinishedCount;
    auto onPicked = [](ProfilePhotoManager& self, const std::filesystem::path& file) { self.OnImagePick(file); };
    engine::PictureFilePicker::Get().PickPicture(GetString("title_pick_from_gallery"),
                                                 UnlessCancelled<const std::filesystem::path&>(onPicked));
}

void ProfilePhotoManager::OnImagePick(const std::filesystem::path& file) {
    if (file.empty())
        return End(nullptr);
    auto png = std::make_shared<Bytes>();
    auto upload = [png](ProfilePhotoManager& self, const engine::TaskResult& result) {
        if (result.outcome == engine::TaskOutcome::Finished)
            self.Upload(*png);
        else
            self.Fail("[OnImagePick()] The selected picture can't be read: " + engine::ErrorText(result.error),
                      GetString(PictureErrorTextKey(result.error)));
    };
    engine::StartTask(
        {}, [png, file](std::stop_token) { *png = ReadAsSquarePng(file); },
        UnlessCancelled<const engine::TaskResult&>(upload));
}

/// Uploads the photo, even if the user leaves the screen in the meantime.
void ProfilePhotoManager::Upload(const Bytes& png) {
    if (png.size() >= MAX_PROFILE_PHOTO_BYTES) {
        Report(engine::Format("[OnImagePick()][ScaleTextureAsync() - callback] (should not happen) NOT OK! NEED "
                              "DOWNSCALE photoBytesLength: {0}",
                              png.size()));
        return End(nullptr);
    }
    const std::string id = PersistentDataManager::Instance()->UserData()->User().id;
    auto onUploaded = [id, png](ProfilePhotoManager& self, const backend::Error& error, const std::string& url) {
        const auto* data = PersistentDataManager::Instance()->UserData();
        if (!data || data->User().id != id)
            self.End(nullptr); // the user has signed out in the meantime
        else if (error)
            self.Fail("[OnProfilePhotoSelected()] task.Exception: '" + error.message + "'.",
                      SDKErrorMessage::GetBackendErrorMessage(cloud::ToTaskResult(error).error,
                                                              records::ErrorBackendSDKModule::BaseError));
        else
            self.SaveUrlAndCachePhoto(url, png);
    };
    Backend::Get().files->Upload(engine::Format(ApplicationConstants::BACKEND_STORAGE_USER_PROFILE_PHOTO_PATH_FMT, id),
                                 png, EvenIfCancelled<const backend::Error&, const std::string&>(onUploaded));
}

/// Saves the photo's URL in the user's profile. Also stores the uploaded photo in the local cache, so that it can be
/// shown without downloading it.
void ProfilePhotoManager::SaveUrlAndCachePhoto(const std::string& url, const Bytes& png) {
    records::User user = PersistentDataManager::Instance()->UserData()->User();
    user.photoURL = url;
    auto show = [png](ProfilePhotoManager& self) {
        StoreInCache(png);
        ToastDialog::Instance()->Show(ToastMsgType::Info, GetString("auth_profile_update_email"));
        self.DownloadPhoto();
    };
    auto fail = [](ProfilePhotoManager& self, const std::string& reason) {
        self.Fail("[OnProfilePhotoSelected()] The photo's URL can't be saved in the profile", reason);
    };
    cloud::AuthManager::Instance()->StartUpdateUserBackendProfile(user, EvenIfCancelled<>(show),
                                                                  EvenIfCancelled<const std::string&>(fail));
}

} // namespace ui::shell
