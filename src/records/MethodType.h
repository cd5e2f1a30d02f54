#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// The signal that a training method is based on, such as muscle activity (EMG).
enum class MethodType : int32_t {
    EEG = 0,
    EMG = 1,
    EEG_ALPHA = 2,
    EEG_BETA = 3,
    EMG_PRAVEL = 4,
    EEG_NEURO_ALPHA = 5,
    EEG_NEURO_TBR = 6,
    EEG_NEURO_A1A2 = 7,
    EEG_NEURO_A2A1 = 8,
    EEG_EMG_NEURO = 9,
};
BOOST_DESCRIBE_ENUM(MethodType, EEG, EMG, EEG_ALPHA, EEG_BETA, EMG_PRAVEL, EEG_NEURO_ALPHA, EEG_NEURO_TBR,
                    EEG_NEURO_A1A2, EEG_NEURO_A2A1, EEG_EMG_NEURO)

} // namespace records
