#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

#include <filesystem>
#include <optional>

namespace backend {
struct Error;
}

namespace ui::shell {

/// Loads the user's photo from the local cache, from the backend, or from the provider with which the user signed in.
/// Also lets the user replace the photo. Start only one of these operations at a time. When an operation ends, it
/// raises an event with the new photo, or with null if there is none.
class ProfilePhotoManager : public engine::Component {
public:
    using Photo = std::shared_ptr<engine::Texture>;
    static constexpr int MAX_PROFILE_PHOTO_SIZE_PX = 512;
    static constexpr size_t MAX_PROFILE_PHOTO_BYTES = 2 << 20;

    engine::Event<Photo> OnLoadFromCache, OnLoadFromCloud;

    void LoadProfilePhotoFromCache();
    void LoadProfilePhotoFromCloud();
    void SelectImageFromGallery();
    void CancelAll(); ///< ignores the results of all running operations except uploads
    bool IsBusy() const { return unfinishedCount > 0; }

private:
    using Bytes = std::vector<uint8_t>;

    void End(Photo photo);
    void DownloadPhoto();
    void Fail(const std::string& logged, const std::string& reason); ///< logs the error, and shows `reason` to the user
    void DownloadBackendPhoto(const std::string& url);
    void DownloadImage(const std::string& url);
    void OnDownloaded(const std::optional<Bytes>& bytes);
    static void StoreInCache(const Bytes& photo);
    void OnImagePick(const std::filesystem::path& file);
    void Upload(const Bytes& png);
    void SaveUrlAndCachePhoto(const std::string& url, const Bytes& png);
    /// Returns a callback that runs `step`, unless CancelAll() has been called in the meantime.
    template <class... Args, class Step>
    engine::Callback<Args...> UnlessCancelled(Step step);
    /// Returns a callback that runs `step` even if CancelAll() has been called in the meantime. Used for uploads, which
    /// can't be cancelled.
    template <class... Args, class Step>
    engine::Callback<Args...> EvenIfCancelled(Step step);

    int cancelCount = 0; ///< number of calls to CancelAll(), to recognise operations that it has cancelled
    int unfinishedCount = 0; ///< number of operations that haven't ended; CancelAll() sets it to 0

    BOOST_DESCRIBE_CLASS(ProfilePhotoManager, (Component), (), (), ())
};

} // namespace ui::shell
