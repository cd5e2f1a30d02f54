#include "ui/shell/calibration/EegTestResultView.h"

#include "engine/core/Log.h"

namespace ui::shell {

void EegTestResultView::Show(const EegTestsResultViewModel& model) {
    if (model.resultData.IsEmpty())
        return engine::Log::Error("[EegTestResultView][LoadDataModel] Data is empty!");
    GetObject().SetActive(true);
    headerLabel->text = model.saveName;
    resultView->Show(model.resultData);
}

void EegTestResultView::Hide() {
    resultView->Hide();
    GetObject().SetActive(false);
}

} // namespace ui::shell
