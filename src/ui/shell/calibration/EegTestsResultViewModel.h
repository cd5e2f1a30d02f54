#pragma once

#include "records/EegCalibration.h"

#include <string>

namespace ui::shell {

/// A test's result and the name that it is known by.
struct EegTestsResultViewModel {
    records::EegCalibrationResultData resultData;
    std::string saveName;
};

} // namespace ui::shell
