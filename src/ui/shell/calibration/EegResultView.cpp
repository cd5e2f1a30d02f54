#include "ui/shell/calibration/EegResultView.h"

namespace ui::shell {

void EegResultView::Show(const records::EegCalibrationResultData& result) {
    GetObject().SetActive(true);
    chartController->Init();
    if (result.IsEmpty()) {
        chartController->HideChart();
        paramsView->Clear();
        return chartController->ShowLoading();
    }
    const CalibrationChartModel model(result);
    chartController->ShowChart(model);
    auto frequency = [&](int index) {
        return index >= 0 && size_t(index) < model.inpFreqs.size() ? model.inpFreqs[size_t(index)] : 0;
    };
    paramsView->SetParams(frequency(model.inpTF), frequency(model.inpIAPF), frequency(model.inpBF));
}

void EegResultView::Hide() {
    chartController->Deinit();
    GetObject().SetActive(false);
}

} // namespace ui::shell
