#pragma once

#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

#include <map>

namespace ui::shell {

/// Shows the total progress of several downloads, each weighted by its size.
class ProgressBarMultitaskWidget : public engine::Component {
public:
    engine::Ref<widgets::ProgressBar> progressBar;
    engine::Ref<widgets::Label> progressBarLabel;

    void InitProgress(const std::vector<int64_t>& partFileSizes, const std::vector<std::string>& partFileNames,
                      int64_t totalTargetSizeForDownloadFromNetwork, bool isShowProgressSize);
    /// Sets the progress of one download, from 0 to 1. Ignores names that weren't passed to InitProgress().
    void OnProgressSecond(const std::string& partName, float progress);
    void SetProgress(float progress); ///< sets the total progress, 0..1
    void CleanProgressBar() { SetProgress(0); }

private:
    struct Part {
        int64_t size = 0;
        float weight = 0; ///< size of this download as a percentage of the total size
        float progress = 0;
    };
    std::string DownloadedSizeText() const;

    std::map<std::string, Part> parts;
    int64_t totalSize = 0;
    bool showsSizes = false;

    BOOST_DESCRIBE_CLASS(ProgressBarMultitaskWidget, (Component), (progressBar, progressBarLabel), (), ())
};

} // namespace ui::shell
