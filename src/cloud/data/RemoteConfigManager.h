#pragma once

#include "cloud/ConfigCacheData.h"
#include "framework/IDataLoadSequenceItem.h"
#include "framework/Singleton.h"
#include "records/EegCalibration.h"
#include "records/MathConfigOverrides.h"
#include "records/SearchBlockList.h"
#include "records/SorelWhiteList.h"
#include "records/TrainingLockList.h"

#include <string>

namespace cloud {

/// Settings that the operators can change without a new release: permitted and blocked sensors, locked training
/// methods, and signal-processing parameters. Downloaded at most once per run. Main thread only.
class RemoteConfigManager : public framework::Singleton<RemoteConfigManager>,
                            public framework::IDataLoadSequenceItem,
                            public engine::LifetimeTracked {
public:
    engine::Event<> FetchAllOnCompleted, FetchAllOnFaulted;
    engine::Event<const records::SorelWhiteList&> ReadSorelWhiteListOnCompleted;
    engine::Event<> ReadSorelWhiteListOnFaulted;
    engine::Event<const records::SearchBlockList&> ReadSearchBlockListOnCompleted;
    engine::Event<> ReadSearchBlockListOnFaulted;
    engine::Event<const records::TrainingLockList&> ReadTrainingLockListOnCompleted;
    engine::Event<> ReadTrainingLockListOnFaulted;
    engine::Event<const records::MathConfigOverrides&> ReadMathConfigOverridesOnCompleted;
    engine::Event<> ReadMathConfigOverridesOnFaulted;
    engine::Event<const records::EegCalibrationOverrides&> ReadEegCalibrationOverridesOnCompleted;
    engine::Event<> WriteDefaultOnCompleted, WriteDefaultOnFaulted;

    /// Sets the defaults for settings that the backend doesn't have. Called by the constructor.
    void WriteDefault();
    void FetchAll();
    void ReadSorelWhiteList() { Read(sorelWhiteList); }
    void ReadSearchBlockList() { Read(searchBlockList); }
    void ReadTrainingLockList() { Read(trainingLockList); }
    void ReadMathConfigOverrides() { Read(mathConfigOverrides); }
    void ReadEegCalibrationOverrides(); ///< always reads the default, because no supported headband uses this setting

    // These functions return the cached settings. A setting that isn't in the cache yet is returned as an empty record,
    // in which nothing is enabled.

    records::SorelWhiteList SorelWhiteList() const { return sorelWhiteList.cache.Data(); }
    records::SearchBlockList SearchBlockList() const { return searchBlockList.cache.Data(); }
    records::TrainingLockList TrainingLockList() const { return trainingLockList.cache.Data(); }
    records::MathConfigOverrides MathConfigOverrides() const { return mathConfigOverrides.cache.Data(); }
    records::EegCalibrationOverrides EegCalibrationOverrides() const { return eegCalibrationOverrides.cache.Data(); }

    bool SorelWhiteListCacheLoaded() const { return !sorelWhiteList.cache.IsDirty(); }
    bool SearchBlockListCacheLoaded() const { return !searchBlockList.cache.IsDirty(); }
    bool TrainingLockListCacheLoaded() const { return !trainingLockList.cache.IsDirty(); }
    bool MathConfigOverridesCacheLoaded() const { return !mathConfigOverrides.cache.IsDirty(); }
    bool EegCalibrationOverridesCacheLoaded() const { return !eegCalibrationOverrides.cache.IsDirty(); }
    bool AllCacheLoaded() const;
    void ResetCache();

    /// Downloads all settings, then updates the cache with them. If the application has already tried the download in
    /// this run, updates the cache from the last successful download instead.
    void ReloadToCache() override;

private:
    friend Singleton;
    RemoteConfigManager();

    template <class T>
    struct Setting {
        const char* key;
        const engine::Event<const T&>& completed;
        engine::Event<>& faulted;
        T defaultValue{};
        ConfigCacheData<T> cache{};
        std::string lastInvalidText{};
    };

    template <class T>
    void Read(Setting<T>& setting);
    template <class Visit>
    void ForEach(Visit visit);

    void Activate();
    void ReadAll();
    void OnFetchFailed();
    void SetReloadResultSubscribed(bool subscribed);
    void OnReloadToCacheComplete();
    void OnCacheReloadFail();

    Setting<records::SorelWhiteList> sorelWhiteList{
        "SorelWhiteList", ReadSorelWhiteListOnCompleted, ReadSorelWhiteListOnFaulted, {false, {"0"}}};
    Setting<records::SearchBlockList> searchBlockList{
        "SearchBlockList", ReadSearchBlockListOnCompleted, ReadSearchBlockListOnFaulted, {false, {"0"}}};
    Setting<records::TrainingLockList> trainingLockList{
        "AvenorFeedbackTrainingLock", ReadTrainingLockListOnCompleted, ReadTrainingLockListOnFaulted, {{}, {}}};
    Setting<records::MathConfigOverrides> mathConfigOverrides{
        "MathConfigOverride_vl", ReadMathConfigOverridesOnCompleted, ReadMathConfigOverridesOnFaulted};
    engine::Event<> eegCalibrationOverridesFaulted; ///< never raised, because this setting is never downloaded
    Setting<records::EegCalibrationOverrides> eegCalibrationOverrides{
        "EegCalibrationOverride_vl", ReadEegCalibrationOverridesOnCompleted, eegCalibrationOverridesFaulted};

    int allowedFetchCount = 1;
    bool fetchCompleted = false, activateCompleted = false;
    bool isReloading = false;
};

} // namespace cloud
