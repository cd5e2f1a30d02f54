#pragma once

#include "records/EegCalibration.h"

#include <string>

namespace ui::shell {

/// The result of an EEG test, and the title to show above it.
struct EegTestsResultViewModel {
    records::EegCalibrationResultData resultData;
    std::string saveName;
};

} // namespace ui::shell
