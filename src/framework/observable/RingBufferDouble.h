#pragma once

#include "framework/observable/BufCalculated.h"

#include <cstdint>
#include <span>
#include <vector>

namespace framework {

/// A ring buffer with the newest `maxSize` numbers, and optionally their sum, minimum and maximum. Adding a number
/// takes constant time, unless the minimum or maximum leaves the buffer. Not thread-safe.
class RingBufferDouble {
public:
    struct SliceBuf {
        std::vector<double> buf; ///< oldest first
        BufCalculated calc;
    };

    RingBufferDouble(int32_t maxSize, bool findMinMax, bool findSum);

    void add(double item);
    void add(std::span<const double> items);
    /// Overwrites the newest numbers with `items`.
    void replaceLast(std::span<const double> items);
    void clear();

    /// Returns the number of values added since clear(). The result can be wrong if a single call has added `maxSize`
    /// or more values.
    int32_t totalLength() const { return head; }
    int32_t capacity() const { return maxSize; }
    bool isEmpty() const { return head == tail; }
    double getTop() const { return isEmpty() ? 0 : buffer[(head - 1) % maxSize]; }
    /// Returns the sum divided by the capacity, so missing numbers count as 0.
    double getAvg() const { return sum / maxSize; }
    BufCalculated takeSliceCalc() const;
    SliceBuf takeSliceBuf() const;

private:
    void UpdateSum();
    void UpdateExtremes();

    const int32_t maxSize;
    const bool findMinMax;
    const bool findSum;
    std::vector<double> buffer;
    int32_t head = 0; ///< position after the newest number
    int32_t tail = 0; ///< position of the oldest number
    double sum = 0;
    double max;
    double min;
};

} // namespace framework
