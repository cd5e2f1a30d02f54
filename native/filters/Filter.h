#pragma once

#include "filters.h"

#include <mutex>
#include <span>
#include <string_view>
#include <vector>

namespace filters {

/// One Butterworth filter, run sample by sample. A chain and the filter's own handle may use it at the same time.
class Filter {
public:
    explicit Filter(const FilterParam& param);

    /// Throws std::invalid_argument for a frequency that the rate can't carry.
    void Set(const FilterParam& param);
    void Reset();
    double Run(double value);
    int Id() const { return id; }

private:
    /// A pair of poles and zeros.
    struct Section {
        double b0, b1, b2, a1, a2;
        double first = 0;
        double second = 0;

        /// As if `value` had been there for ever. Returns what then comes out.
        double Settle(double value);
        double Run(double value);
    };

    int id;
    std::mutex mutex;
    std::vector<Section> sections;
    bool started = false;
    double lastGood = 0;

    friend std::vector<Section> Design(const FilterParam& param);
};

/// The settings that are ready to use.
std::span<const FilterParam> Preinstalled();

/// Reads "KIND;RATE;FREQUENCY"; throws std::invalid_argument for anything else.
FilterParam ParseFilter(std::string_view text);

} // namespace filters
