#pragma once

#include <complex>
#include <vector>

/// Array arithmetic for spectra.
namespace signals::MathUtils {

using Array = std::vector<double>;
using Complex = std::complex<double>;

// These work element by element, and throw if the lengths differ.

Array Sum(const Array& a, const Array& b);
Array Sub(const Array& a, const Array& b);
Array Multiply(const Array& a, const Array& b);
Array Div(const Array& a, const Array& b);
Array Sub(double k, const Array& a); ///< k - a[i]
Array Multiply(const Array& a, double k);
Array Div(const Array& a, double k);

template <class Function>
Array TransformArray(const Array& a, Function function) {
    Array result;
    result.reserve(a.size());
    for (double value : a)
        result.push_back(function(value));
    return result;
}
Array ListCos(const Array& a);
Array MagnitudeToComplexVector(const std::vector<Complex>& z); ///< absolute values

int GetNextPow2(int n); ///< n itself if it is a power of two
int GetPrevPow2(int n);
int GetNearestPow2(int n); ///< the larger one if two are equally near

/// Returns n values, truncated or padded with zeros.
std::vector<Complex> CutAndZero(const std::vector<Complex>& source, int n);
Array GetInterval(const Array& a, int start, int stop); ///< excluding `stop`
/// Returns the mean up to `stop` inclusive, or to the end of the array. Returns NaN if there is nothing to average.
double GetAvgInInterval(const Array& a, int start, int stop);

// These ignore NaN. For an empty array they return the lowest or highest double.

double GetMax(const Array& a);
double GetMin(const Array& a);
Array GetNormalized(const Array& a); ///< scaled to 0..1

Array GenerateTheSequence(double began, double step, double end);
Array HammingWindow(int n);
int IndexMaxRegion(const Array& a, int from, int to); ///< index of the first maximum, including `to`
/// Returns the index of the first element that isn't below the value or, without `mayBigger`, of the last that isn't
/// above it. Requires ascending, evenly spaced elements whose range contains the value.
int IndexNearestTo(const Array& a, double value, bool mayBigger);

} // namespace signals::MathUtils
