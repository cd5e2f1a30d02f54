#include "signal/MathUtils.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <functional>
#include <limits>
#include <numbers>
#include <numeric>
#include <stdexcept>

namespace signals::MathUtils {

template <class Operation>
static Array Combine(const Array& a, const Array& b, Operation operation) {
    if (a.size() != b.size())
        throw std::logic_error("Lengths of input lists mismatche");
    Array result(a.size());
    std::ranges::transform(a, b, result.begin(), operation);
    return result;
}

Array Sum(const Array& a, const Array& b) {
    return Combine(a, b, std::plus());
}
Array Sub(const Array& a, const Array& b) {
    return Combine(a, b, std::minus());
}
Array Multiply(const Array& a, const Array& b) {
    return Combine(a, b, std::multiplies());
}
Array Div(const Array& a, const Array& b) {
    return Combine(a, b, std::divides());
}
Array Sub(double k, const Array& a) {
    return TransformArray(a, [k](double value) { return k - value; });
}
Array Multiply(const Array& a, double k) {
    return TransformArray(a, [k](double value) { return value * k; });
}
Array Div(const Array& a, double k) {
    return TransformArray(a, [k](double value) { return value / k; });
}
Array ListCos(const Array& a) {
    return TransformArray(a, [](double value) { return std::cos(value); });
}

Array MagnitudeToComplexVector(const std::vector<Complex>& z) {
    Array result(z.size());
    std::ranges::transform(z, result.begin(), [](const Complex& value) { return std::abs(value); });
    return result;
}

int GetNextPow2(int n) {
    return int(std::bit_ceil(unsigned(std::max(n, 1))));
}
int GetPrevPow2(int n) {
    return int(std::bit_floor(unsigned(std::max(n, 1))));
}
int GetNearestPow2(int n) {
    int below = GetPrevPow2(n), above = GetNextPow2(n);
    return n - below < above - n ? below : above;
}

std::vector<Complex> CutAndZero(const std::vector<Complex>& source, int n) {
    auto result = source;
    result.resize(n);
    return result;
}

Array GetInterval(const Array& a, int start, int stop) {
    return {a.begin() + start, a.begin() + stop};
}

double GetAvgInInterval(const Array& a, int start, int stop) {
    if (start < 0 || stop < start || start >= int(a.size()))
        return std::numeric_limits<double>::quiet_NaN();
    stop = std::min(stop, int(a.size()) - 1);
    return std::accumulate(a.begin() + start, a.begin() + stop + 1, 0.0) / (stop - start + 1);
}

double GetMax(const Array& a) {
    return std::accumulate(a.begin(), a.end(), std::numeric_limits<double>::lowest(),
                           [](double x, double y) { return std::fmax(x, y); });
}
double GetMin(const Array& a) {
    return std::accumulate(a.begin(), a.end(), std::numeric_limits<double>::max(),
                           [](double x, double y) { return std::fmin(x, y); });
}
Array GetNormalized(const Array& a) {
    double lowest = GetMin(a), range = GetMax(a) - lowest;
    return TransformArray(a, [=](double value) { return (value - lowest) / range; });
}

Array GenerateTheSequence(double began, double step, double end) {
    double steps = (end - began) / step;
    Array result(size_t(std::max(std::ceil(steps), 0.0)));
    for (size_t i = 0; i < result.size(); ++i)
        result[i] = began + double(i) * step;
    return result;
}

Array HammingWindow(int n) {
    Array window(n);
    for (int i = 0; i < n; ++i)
        window[i] = 0.53836 - 0.46164 * std::cos(2 * std::numbers::pi * i / (n - 1));
    return window;
}

int IndexMaxRegion(const Array& a, int from, int to) {
    int best = from;
    for (int i = from; i <= std::min(to, int(a.size()) - 1); ++i)
        if (a[i] > a[best])
            best = i;
    return best;
}

int IndexNearestTo(const Array& a, double value, bool mayBigger) {
    size_t best = 0;
    for (size_t i = 0; i < a.size() && (a[i] <= value || mayBigger); ++i) {
        if (std::abs(value - a[i]) < std::abs(a[best] - a[i]))
            best = i;
        if (a[i] > value)
            break;
    }
    return int(best);
}

} // namespace signals::MathUtils
