#include "FourierTransform.h"

#include <cmath>
#include <fftw3.h>
#include <new>
#include <numbers>

namespace native {

FourierTransform::FourierTransform(int length) : length(length) {
    // All libraries of the process share FFTW's planner, which isn't thread-safe by default.
    fftw_make_planner_thread_safe();
    input = fftw_alloc_real(length);
    auto* bins = fftw_alloc_complex(length / 2 + 1);
    output = reinterpret_cast<std::complex<double>*>(bins);
    plan = input && bins ? fftw_plan_dft_r2c_1d(length, input, bins, FFTW_ESTIMATE | FFTW_PRESERVE_INPUT) : nullptr;
    if (plan)
        return;
    fftw_free(input);
    fftw_free(bins);
    throw std::bad_alloc();
}

FourierTransform::~FourierTransform() {
    fftw_destroy_plan(plan);
    fftw_free(input);
    fftw_free(output);
}

std::span<const std::complex<double>> FourierTransform::Run() {
    fftw_execute(plan);
    return {output, size_t(length / 2 + 1)};
}

void ComputeWindowFunction(std::span<double> weights, WindowFunction function) {
    double floor = function == WindowFunction::Rectangular ? 1 : function == WindowFunction::Hann ? 0.5 : 0.54;
    double step = 2 * std::numbers::pi / double(weights.size());
    for (size_t i = 0; i < weights.size(); i++)
        weights[i] = floor - (1 - floor) * std::cos(step * double(i));
}

} // namespace native
