#pragma once

#include <boost/container/static_vector.hpp>

#include <vector>

namespace signals {

/// Samples of the muscle signal, for computing its spectrum.
struct SpectrumInputData {
    std::vector<double> data;
};

/// EEG samples, each with one value per electrode.
struct EmotionalChannelsInputData {
    using Channels = boost::container::static_vector<double, 4>; // avoids an allocation for each sample

    std::vector<Channels> datas;
};

/// EEG samples from the left and the right side of the head.
struct EmotionalBipolarInputData {
    std::vector<double> left;
    std::vector<double> right;
};

/// One list of samples for each signal. A list is empty if the sensor doesn't have its signal. Only
/// `emotionalChannelData` and `emgChannelData` are filtered.
struct AvenorInputData {
    std::vector<double> emotionalChannelData;
    std::vector<double> emgChannelData;
    std::vector<double> addFirstChannelData;
    std::vector<double> addSecondChannelData;
};

} // namespace signals
