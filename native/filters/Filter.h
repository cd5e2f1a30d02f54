#pragma once

#include "filters.h"

#include <mutex>
#include <span>
#include <string_view>
#include <vector>

namespace filters {

/// A Butterworth filter that processes one sample at a time. Thread-safe, because filter chains on different threads
/// can share a filter.
class Filter {
public:
    explicit Filter(const FilterParam& param);

    /// Changes the parameters and resets the state. Throws std::invalid_argument unless the frequency is above 0 and
    /// below half the sampling rate.
    void Set(const FilterParam& param);
    void Reset();
    double Run(double value);
    int Id() const { return id; }

private:
    /// A second-order section: one pair of poles and one pair of zeros.
    struct Section {
        double b0, b1, b2, a1, a2;
        double first = 0;
        double second = 0;

        /// Sets the state as if the input had always been `value`. Returns the resulting output.
        double SetSteadyState(double value);
        double Run(double value);
    };

    int id;
    std::mutex mutex;
    std::vector<Section> sections;
    bool started = false;
    double lastValidSample = 0;

    friend std::vector<Section> DesignSections(const FilterParam& param);
};

/// Returns the parameters of all built-in filters.
std::span<const FilterParam> PreinstalledFilters();

/// Parses the description of a filter, such as "HP;250;4" or "NONE". The format is explained in filters.h. Throws
/// std::invalid_argument if the description is invalid.
FilterParam ParseFilter(std::string_view text);

} // namespace filters
