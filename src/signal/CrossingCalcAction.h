#pragma once

#include <vector>

namespace signals {

/// Finds the bins where two spectra cross or come close, searching to the left or right of a start bin.
class CrossingCalcAction {
public:
    enum class Direction { Left = 0, Right = 1 };

    /// The bins that were found, ordered by their distance from the start bin.
    struct CalcResult {
        std::vector<int> foundedISign; ///< bins where the difference of the spectra changes its sign
        std::vector<int> foundedIClamp; ///< bins where the spectra differ by at most `clampLevel`

        bool HasSignResult() const { return !foundedISign.empty(); }
        bool HasClampResult() const { return !foundedIClamp.empty(); }
        int GetFirstCrossI() const { return HasSignResult() ? foundedISign.front() : -1; }
        int GetFirstCrossIClamped() const { return HasClampResult() ? foundedIClamp.front() : -1; }
    };

    CrossingCalcAction(const std::vector<double>& inpOne, const std::vector<double>& inpTwo, int startI,
                       double clampLevel);

    /// Searches the bins between the limits, excluding the limits and the start bin.
    CalcResult Calculate(Direction dir, int minI, int maxI) const;

private:
    const int startI;
    const double clampPercent;
    const std::vector<double> diffInp;
};

} // namespace signals
