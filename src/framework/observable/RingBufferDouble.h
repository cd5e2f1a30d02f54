#pragma once

#include "framework/observable/BufCalculated.h"

#include <cstdint>
#include <span>
#include <vector>

namespace framework {

/// A window of the newest numbers that can keep their running sum and extremes. Adding costs the same whatever the
/// window's size, unless an extreme drops out. One thread uses it.
class RingBufferDouble {
public:
    struct SliceBuf {
        std::vector<double> buf; ///< oldest first
        BufCalculated calc;
    };

    RingBufferDouble(int32_t maxSize, bool findMinMax, bool findSum);

    void add(double item);
    void add(std::span<const double> items);
    /// Writes the items over the newest ones.
    void replaceLast(std::span<const double> items);
    void clear();

    /// How many numbers were ever added since the last clear.
    int32_t totalLength() const { return head; }
    int32_t capacity() const { return maxSize; }
    bool isEmpty() const { return head == tail; }
    double getTop() const { return isEmpty() ? 0 : buffer[(head - 1) % maxSize]; }
    /// The sum divided by the capacity: what is missing counts as 0.
    double getAvg() const { return sum / maxSize; }
    BufCalculated takeSliceCalc() const;
    SliceBuf takeSliceBuf() const;

private:
    void FindSum();
    void FindExtremes();

    const int32_t maxSize;
    const bool findMinMax;
    const bool findSum;
    std::vector<double> buffer;
    int32_t head = 0; ///< one past the newest number
    int32_t tail = 0; ///< the oldest number
    double sum = 0;
    double max;
    double min;
};

} // namespace framework
