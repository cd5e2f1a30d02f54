#pragma once

#include "records/EegCalibration.h"

#include <string>

namespace ui::shell {

/// The result of an EEG test, as shown to the user.
struct EegTestsResultViewModel {
    records::EegCalibrationResultData resultData;
    std::string saveName; ///< title of the result, such as the name under which it was saved
};

} // namespace ui::shell
