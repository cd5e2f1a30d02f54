#pragma once

#include "widgets/charts/LineChart.h"

namespace ui::training {

/// Paints a muscle's activity into its object's chart, with a line at its peak.
class MuscleActivityGraph : public engine::Component {
public:
    bool isDebug = true; ///< draws `data` from the start
    std::vector<double> data;
    double peak = 0; ///< index into `data`
    int splitNumber = 4;
    engine::Color startColor{1}, endColor{1}; ///< of the area, from top to bottom
    float opacity = 1;
    engine::Color markLineColor{1};
    engine::Color splitAreaMainColor{1}, splitAreaSecondColor{1};

    /// Draws new data. The lines of earlier peaks stay.
    void UpdateData(const std::vector<double>& inData, double inPeak, int inSplitNumber);

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(MuscleActivityGraph, (Component),
                         (isDebug, data, peak, splitNumber, startColor, endColor, opacity, markLineColor,
                          splitAreaMainColor, splitAreaSecondColor),
                         (), ())
};

} // namespace ui::training
