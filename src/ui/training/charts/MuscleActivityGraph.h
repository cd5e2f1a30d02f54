#pragma once

#include "widgets/charts/LineChart.h"

namespace ui::training {

/// Draws the activity of a muscle in the LineChart on this object, with a vertical line at the peak.
class MuscleActivityGraph : public engine::Component {
public:
    bool isDebug = true; ///< if true, draws `data` when the scene starts
    std::vector<double> data;
    double peak = 0; ///< index of the peak in `data`
    int splitNumber = 4; ///< number of vertical stripes in the background
    engine::Color startColor{1}, endColor{1}; ///< colours at the top and bottom of the area under the curve
    float opacity = 1;
    engine::Color markLineColor{1};
    engine::Color splitAreaMainColor{1}, splitAreaSecondColor{1};

    /// Replaces the data, and adds a vertical line at the index `inPeak`. Earlier vertical lines stay visible.
    void UpdateData(const std::vector<double>& inData, double inPeak, int inSplitNumber);

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(MuscleActivityGraph, (Component),
                         (isDebug, data, peak, splitNumber, startColor, endColor, opacity, markLineColor,
                          splitAreaMainColor, splitAreaSecondColor),
                         (), ())
};

} // namespace ui::training
