#include "framework/observable/RingBufferDouble.h"

#include <algorithm>
#include <cmath>

namespace framework {

RingBufferDouble::RingBufferDouble(int32_t maxSize, bool findMinMax, bool findSum)
    : maxSize(std::max(maxSize, 1)), findMinMax(findMinMax), findSum(findSum), buffer(this->maxSize) {
    clear();
}

void RingBufferDouble::add(double item) {
    const double dropped = buffer[tail % maxSize];
    buffer[head++ % maxSize] = item;
    const bool full = head > maxSize;
    if (full)
        ++tail;

    if (findSum) {
        sum += item;
        if (full)
            sum -= dropped;
        // Recalculate the sum, because a NaN or infinity stays in it even after that number has been overwritten.
        if (full && !std::isfinite(sum))
            UpdateSum();
    }
    if (findMinMax) {
        if (full && (dropped == min || dropped == max)) {
            UpdateExtremes();
        } else {
            min = std::fmin(item, min);
            max = std::fmax(item, max);
        }
    }
}

void RingBufferDouble::add(std::span<const double> items) {
    if (items.empty())
        return;
    if (items.size() >= size_t(maxSize))
        head += (maxSize - head % maxSize) % maxSize; // new numbers replace all old ones, starting at `buffer[0]`
    for (double item : items.last(std::min<size_t>(items.size(), maxSize)))
        buffer[head++ % maxSize] = item;
    tail = std::max(head - maxSize, 0);
    if (findSum)
        UpdateSum();
    if (findMinMax)
        UpdateExtremes();
}

void RingBufferDouble::replaceLast(std::span<const double> items) {
    if (items.empty())
        return;
    head = std::max<int32_t>(head - int32_t(items.size()), 0);
    add(items);
}

void RingBufferDouble::clear() {
    head = tail = 0;
    sum = 0;
    max = BufCalculated().max;
    min = BufCalculated().min;
}

BufCalculated RingBufferDouble::takeSliceCalc() const {
    return {max, min, sum, isEmpty() ? 0 : sum / (head - tail)};
}

RingBufferDouble::SliceBuf RingBufferDouble::takeSliceBuf() const {
    SliceBuf slice{{}, takeSliceCalc()};
    slice.buf.reserve(head - tail);
    for (int32_t position = tail; position < head; ++position)
        slice.buf.push_back(buffer[position % maxSize]);
    return slice;
}

void RingBufferDouble::UpdateSum() {
    sum = 0;
    for (int32_t position = tail; position < head; ++position)
        sum += buffer[position % maxSize];
}

void RingBufferDouble::UpdateExtremes() {
    max = BufCalculated().max;
    min = BufCalculated().min;
    for (int32_t position = tail; position < head; ++position) {
        max = std::fmax(max, buffer[position % maxSize]);
        min = std::fmin(min, buffer[position % maxSize]);
    }
}

} // namespace framework
