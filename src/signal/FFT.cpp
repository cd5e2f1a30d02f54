#include "signal/FFT.h"

#include "signal/MathUtils.h"

#include <fftw3.h>

namespace signals {

using Complex = FFT::Complex;

static fftw_complex* Data(std::vector<Complex>& list) {
    return reinterpret_cast<fftw_complex*>(list.data());
}

FFT::FFT(int length)
    : count(MathUtils::GetNextPow2(length)), forwards(MakePlan(FFTW_FORWARD)), backwards(MakePlan(FFTW_BACKWARD)) {}

FFT::Plan FFT::MakePlan(int direction) const {
    fftw_make_planner_thread_safe(); // the math libraries also create plans, on other threads
    std::vector<Complex> any(count);
    return Plan(fftw_plan_dft_1d(count, Data(any), Data(any), direction, FFTW_ESTIMATE | FFTW_UNALIGNED));
}

void FFT::Release::operator()(fftw_plan_s* plan) const {
    fftw_destroy_plan(plan);
}

std::vector<Complex> FFT::BaseFFT(const std::vector<Complex>& input, bool canonic) const {
    auto x = MathUtils::CutAndZero(input, count);
    fftw_execute_dft((canonic ? forwards : backwards).get(), Data(x), Data(x));
    return x;
}

std::vector<Complex> FFT::CalcFFT(const std::vector<double>& inp, bool canonic) const {
    return BaseFFT({inp.begin(), inp.end()}, canonic);
}

} // namespace signals
