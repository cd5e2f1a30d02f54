#pragma once

#include <vector>

namespace signals {

/// Finds the frequency bins where two spectra cross or are almost equal. The search starts at a given bin and continues
/// towards lower or higher frequencies.
class CrossingCalcAction {
public:
    enum class Direction { Left = 0, Right = 1 }; ///< Left: towards lower frequencies

    /// The frequency bins where the two spectra cross or are almost equal. The bin closest to the start of the search
    /// comes first.
    struct CalcResult {
        std::vector<int> foundedISign; ///< bins where the difference between the spectra changes sign
        std::vector<int> foundedIClamp; ///< bins where the spectra differ by at most `clampLevel`

        bool HasSignResult() const { return !foundedISign.empty(); }
        bool HasClampResult() const { return !foundedIClamp.empty(); }
        int GetFirstCrossI() const { return HasSignResult() ? foundedISign.front() : -1; }
        int GetFirstCrossIClamped() const { return HasClampResult() ? foundedIClamp.front() : -1; }
    };

    CrossingCalcAction(const std::vector<double>& inpOne, const std::vector<double>& inpTwo, int startI,
                       double clampLevel);

    /// Searches for the bins where the two spectra cross or are almost equal. Starts next to the bin `startI`, and only
    /// checks bins between `minI` and `maxI`, excluding these two.
    CalcResult Calculate(Direction dir, int minI, int maxI) const;

private:
    const int startI;
    const double clampPercent;
    const std::vector<double> diffInp;
};

} // namespace signals
