#pragma once

#include <boost/container/static_vector.hpp>

#include <vector>

/// Input of the math providers, which compute the player's value from the sensor's signals. Lists stay empty
/// for signals that the sensor doesn't have.
namespace signals {

struct SpectrumInputData {
    std::vector<double> data;
};

/// EEG samples. Each sample contains the values of all electrodes.
struct EmotionalChannelsInputData {
    using Channels = boost::container::static_vector<double, 4>; // avoids an allocation for each sample

    std::vector<Channels> datas;
};

/// EEG samples from the left and the right side of the head.
struct EmotionalBipolarInputData {
    std::vector<double> left;
    std::vector<double> right;
};

/// One list of samples for each signal. Only `emotionalChannelData` and `emgChannelData` are filtered.
struct AvenorInputData {
    std::vector<double> emotionalChannelData;
    std::vector<double> emgChannelData;
    std::vector<double> addFirstChannelData;
    std::vector<double> addSecondChannelData;
};

} // namespace signals
