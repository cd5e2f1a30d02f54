#pragma once

#include "records/EegCalibration.h"

#include <string>

namespace ui::shell {

/// A test's result and the name to show with it.
struct EegTestsResultViewModel {
    records::EegCalibrationResultData resultData;
    std::string saveName;
};

} // namespace ui::shell
