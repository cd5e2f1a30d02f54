#pragma once

#include "engine/core/Format.h"
#include "widgets/Label.h"

namespace ui::shell {

/// Shows the peak and the two edges of the user's alpha band, in Hz.
class EegResultParamsView : public engine::Component {
public:
    std::string labelValueFormat = "0.00";

    void SetParams(double tf, double iapf, double bf) {
        tfValueLabel->text = engine::NumberText(tf, labelValueFormat);
        iapfValueLabel->text = engine::NumberText(iapf, labelValueFormat);
        bfValueLabel->text = engine::NumberText(bf, labelValueFormat);
    }

    void Clear() {
        for (auto* label : {tfValueLabel.Get(), iapfValueLabel.Get(), bfValueLabel.Get()})
            label->text = "";
    }

private:
    engine::Ref<widgets::Label> tfValueLabel, iapfValueLabel, bfValueLabel;

    BOOST_DESCRIBE_CLASS(EegResultParamsView, (Component), (labelValueFormat), (),
                         (tfValueLabel, iapfValueLabel, bfValueLabel))
};

} // namespace ui::shell
