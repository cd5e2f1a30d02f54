#pragma once

#include <boost/container/static_vector.hpp>

#include <vector>

/// Data that the signal channels pass to the math providers. Signals that a sensor lacks stay empty.
namespace signals {

struct SpectrumInputData {
    std::vector<double> data;
};

/// The values of all channels, for each sample.
struct EmotionalChannelsInputData {
    using Channels = boost::container::static_vector<double, 4>; // avoids an allocation for each sample

    std::vector<Channels> datas;
};

/// One value per sample and side.
struct EmotionalBipolarInputData {
    std::vector<double> left;
    std::vector<double> right;
};

/// One value per sample. The first two signals are filtered, the others aren't.
struct AvenorInputData {
    std::vector<double> emotionalChannelData;
    std::vector<double> emgChannelData;
    std::vector<double> addFirstChannelData;
    std::vector<double> addSecondChannelData;
};

} // namespace signals
