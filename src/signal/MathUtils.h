#pragma once

#include <complex>
#include <vector>

/// Math functions for arrays, such as spectra.
namespace signals::MathUtils {

using Array = std::vector<double>;
using Complex = std::complex<double>;

// These functions work element by element. They throw if the lengths differ.

Array Sum(const Array& a, const Array& b);
Array Sub(const Array& a, const Array& b);
Array Multiply(const Array& a, const Array& b);
Array Div(const Array& a, const Array& b);
Array Sub(double k, const Array& a); ///< returns k - a[i] for each element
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
Array MagnitudeToComplexVector(const std::vector<Complex>& z); ///< returns the absolute values

int GetNextPow2(int n); ///< smallest power of two that is at least n
int GetPrevPow2(int n);
int GetNearestPow2(int n); ///< if two powers are equally near, returns the larger one

/// Returns the first n values, padded with zeros if there are fewer.
std::vector<Complex> CutAndZero(const std::vector<Complex>& source, int n);
Array GetInterval(const Array& a, int start, int stop); ///< excludes `stop`
/// Returns the average of the elements from `start` to `stop` inclusive, or to the end of the array if it is shorter.
/// Returns NaN if the interval is empty.
double GetAvgInInterval(const Array& a, int start, int stop);

// These functions ignore NaN. For an empty array, GetMax() returns the lowest and GetMin() the highest double.

double GetMax(const Array& a);
double GetMin(const Array& a);
Array GetNormalized(const Array& a); ///< scales the values to 0..1

Array GenerateTheSequence(double began, double step, double end);
Array HammingWindow(int n);
int IndexMaxRegion(const Array& a, int from, int to); ///< index of the first maximum; `to` is included
/// Returns the index of the first element that is at least `value`. If `mayBigger` is false, returns the index of the
/// last element that is at most `value` instead. Requires ascending, evenly spaced elements whose range contains the
/// value.
int IndexNearestTo(const Array& a, double value, bool mayBigger);

} // namespace signals::MathUtils
