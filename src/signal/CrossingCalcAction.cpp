#include "signal/CrossingCalcAction.h"

#include "signal/MathUtils.h"

#include <algorithm>
#include <cmath>

namespace signals {

CrossingCalcAction::CrossingCalcAction(const std::vector<double>& inpOne, const std::vector<double>& inpTwo, int startI,
                                       double clampLevel)
    : startI(startI), clampPercent(clampLevel), diffInp(MathUtils::Sub(inpOne, inpTwo)) {}

CrossingCalcAction::CalcResult CrossingCalcAction::Calculate(Direction dir, int minI, int maxI) const {
    CalcResult result;
    int step = dir == Direction::Right ? 1 : -1;
    int first = std::max(minI, 0), end = std::min(int(diffInp.size()), maxI);
    for (int i = startI + step; i > first && i < end; i += step) {
        if (diffInp[i - 1] * diffInp[i] < 0)
            result.foundedISign.push_back(i);
        if (std::abs(diffInp[i]) <= clampPercent)
            result.foundedIClamp.push_back(i);
    }
    return result;
}

} // namespace signals
