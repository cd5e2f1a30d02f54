#pragma once

#include <boost/container/static_vector.hpp>

#include <vector>

/// Data that the signal channels pass to the math providers. A signal that the sensor doesn't have stays empty.
namespace signals {

struct SpectrumInputData {
    std::vector<double> data;
};

/// For each sample, the values of all channels.
struct EmotionalChannelsInputData {
    using Channels = boost::container::static_vector<double, 4>; // avoids an allocation for each sample

    std::vector<Channels> datas;
};

/// For each sample, one value for the left and one for the right side.
struct EmotionalBipolarInputData {
    std::vector<double> left;
    std::vector<double> right;
};

/// One value per sample. Only the first two signals are filtered.
struct AvenorInputData {
    std::vector<double> emotionalChannelData;
    std::vector<double> emgChannelData;
    std::vector<double> addFirstChannelData;
    std::vector<double> addSecondChannelData;
};

} // namespace signals
