#pragma once

#include "records/EegCalibration.h"

#include <string>
#include <vector>

namespace ui::shell {

/// The user's two spectra, and the marks of their alpha band as indices into `inpFreqs`.
struct CalibrationChartModel {
    static constexpr const char* DEFAULT_LABEL_D_FORMAT = "0.00";

    std::string chartName;
    int inpIAPF = 0, inpBF = 0, inpTF = 0;
    std::vector<double> inpClose, inpOpen; ///< with closed and with open eyes
    std::vector<double> inpFreqs; ///< Hz
    std::string labelDFormat = DEFAULT_LABEL_D_FORMAT; ///< of the frequencies

    CalibrationChartModel() = default;
    /// Requires a result that isn't empty.
    explicit CalibrationChartModel(const records::EegCalibrationResultData& result)
        : inpIAPF(result.Params.IAPFIndex), inpBF(result.Params.GetNeededBFIndex()),
          inpTF(result.Params.GetNeededTFIndex()), inpClose(*result.Close), inpOpen(*result.Open),
          inpFreqs(result.Frequency) {}
};

} // namespace ui::shell
