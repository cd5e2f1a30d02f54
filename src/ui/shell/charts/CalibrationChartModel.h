#pragma once

#include "records/EegCalibration.h"

#include <string>
#include <vector>

namespace ui::shell {

/// The user's EEG spectra. `inpIAPF` is the peak of the alpha band, `inpTF` and `inpBF` are its edges. These three are
/// indices into `inpFreqs`.
struct CalibrationChartModel {
    static constexpr const char* DEFAULT_LABEL_D_FORMAT = "0.00";

    std::string chartName;
    int inpIAPF = 0, inpBF = 0, inpTF = 0;
    std::vector<double> inpClose, inpOpen; ///< spectra with eyes closed and eyes open
    std::vector<double> inpFreqs; ///< frequencies in Hz
    std::string labelDFormat = DEFAULT_LABEL_D_FORMAT; ///< number format of the frequencies

    CalibrationChartModel() = default;
    /// `result` must contain both spectra, `Close` and `Open`.
    explicit CalibrationChartModel(const records::EegCalibrationResultData& result)
        : inpIAPF(result.Params.IAPFIndex), inpBF(result.Params.GetNeededBFIndex()),
          inpTF(result.Params.GetNeededTFIndex()), inpClose(*result.Close), inpOpen(*result.Open),
          inpFreqs(result.Frequency) {}
};

} // namespace ui::shell
