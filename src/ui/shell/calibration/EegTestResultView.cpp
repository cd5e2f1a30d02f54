#include "ui/shell/calibration/EegTestResultView.h"

#include "engine/core/Log.h"

namespace ui::shell {

void EegTestResultView::OnCreated() {
    headerStartColor = headerLabel->color;
}

void EegTestResultView::Show(const EegTestsResultViewModel& model) {
    const bool isEmpty = model.resultData.IsEmpty();
    if (isEmpty)
        engine::Log::Error("[EegTestResultView][LoadDataModel] Data is empty!");
    GetObject().SetActive(true);
    headerLabel->text = isEmpty ? "" : model.saveName;
    headerLabel->color = isEmpty ? engine::Color(1, 0, 0, 1) : headerStartColor;
    resultView->Show(model.resultData);
}

void EegTestResultView::Hide() {
    resultView->Hide();
    GetObject().SetActive(false);
}

} // namespace ui::shell
