#include "signal/SignalBinsWindow.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>
#include <string>

namespace signals {

SignalBinsWindow::SignalBinsWindow(int windowSize, int minInputBinsI, int maxInputBinsI)
    : windowSize(std::max(windowSize, 1)), minInputBinsI(std::max(minInputBinsI, 0)),
      sumSize(std::max(maxInputBinsI - this->minInputBinsI, 0)) {}

void SignalBinsWindow::Reset() {
    window.clear();
    next = 0;
}

bool SignalBinsWindow::Process(const std::vector<double>& binsData) {
    if (binsData.empty() || int(binsData.size()) < sumSize)
        return false;
    if (int(binsData.size()) < minInputBinsI + sumSize)
        throw std::out_of_range("The spectrum has " + std::to_string(binsData.size()) +
                                " bins, but the frequency band needs " + std::to_string(minInputBinsI + sumSize));
    std::vector band(binsData.begin() + minInputBinsI, binsData.begin() + minInputBinsI + sumSize);
    if (window.size() < windowSize)
        window.push_back(std::move(band));
    else
        window[next] = std::move(band);
    next = (next + 1) % windowSize;
    return true;
}

/// Returns the average value of the band's bins in the latest spectra, or NaN if no spectrum has been added yet.
double SignalBinsWindow::GetAvg() const {
    double sum = 0;
    for (auto& band : window)
        sum = std::accumulate(band.begin(), band.end(), sum);
    return sum / sumSize / double(window.size());
}

void DelayedDataBuffer::Add(double value) {
    buffer[cur] = value;
    cur = (cur + 1) % buffer.size();
    filled |= cur == 0;
}

double DelayedDataBuffer::GetDelayed() const {
    return filled ? buffer[cur] : buffer[cur > 0 ? cur - 1 : 0];
}

void DelayedDataBuffer::ResetDelay() {
    cur = 0;
    filled = false;
}

} // namespace signals
