#pragma once

#include <boost/container/static_vector.hpp>

#include <vector>

/// What the signal channels make of a packet, and the mathematics take in. A signal that a sensor lacks stays empty.
namespace signals {

struct SpectrumInputData {
    std::vector<double> data;
};

/// For each sample the values of its channels.
struct EmotionalChannelsInputData {
    using Channels = boost::container::static_vector<double, 4>; // packets come too often to allocate each sample

    std::vector<Channels> datas;
};

/// One value a sample and side.
struct EmotionalBipolarInputData {
    std::vector<double> left;
    std::vector<double> right;
};

/// One value a sample. The first two are filtered, the others as they came.
struct AvenorInputData {
    std::vector<double> emotionalChannelData;
    std::vector<double> emgChannelData;
    std::vector<double> addFirstChannelData;
    std::vector<double> addSecondChannelData;
};

} // namespace signals
