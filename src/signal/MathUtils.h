#pragma once

#include <complex>
#include <vector>

/// Arithmetic on whole arrays, for spectra.
namespace signals::MathUtils {

using Array = std::vector<double>;
using Complex = std::complex<double>;

// Element by element. Arrays of different lengths throw.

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
Array MagnitudeToComplexVector(const std::vector<Complex>& z); ///< the moduli

int GetNextPow2(int n); ///< n itself when it is one
int GetPrevPow2(int n);
int GetNearestPow2(int n); ///< of two equally near the larger

std::vector<Complex> CutAndZero(const std::vector<Complex>& source, int n); ///< n values, zeros at the end
Array GetInterval(const Array& a, int start, int stop); ///< without `stop`
/// With `stop`, as far as the array goes. Not a number when there is nothing to average.
double GetAvgInInterval(const Array& a, int start, int stop);

// NaN is left out; an empty array gives the least or greatest double.

double GetMax(const Array& a);
double GetMin(const Array& a);
Array GetNormalized(const Array& a); ///< to 0..1

Array GenerateTheSequence(double began, double step, double end);
Array HammingWindow(int n);
int IndexMaxRegion(const Array& a, int from, int to); ///< of the first largest value, with `to`
/// In an ascending array: the first element that is not below the value, or the last that is not above.
int IndexNearestTo(const Array& a, double value, bool mayBigger);

} // namespace signals::MathUtils
