#include "ui/shell/sensors/pairing/InstructionsDialog.h"

#include "engine/scene/World.h"
#include "widgets/Palette.h"

namespace ui::shell {

static constexpr int margin = 40; ///< space above and below the card's contents, in layout units

void InstructionsDialog::ShowSimple(const widgets::LocalizedText& header, const widgets::LocalizedText& text,
                                    const widgets::LocalizedText& btnText, engine::Callback<> onNextClicked) {
    ShowPaged({.header = header, .text = text, .btnText = btnText}, 0, 0, std::move(onNextClicked));
}

void InstructionsDialog::Show(std::vector<Page> shownPages, engine::Callback<> onNextClicked) {
    pages = std::move(shownPages);
    showedPageIndex = 0;
    onNextClick = std::move(onNextClicked);
    if (!pages.empty())
        ShowPage(pages[0], int(pages.size()), 0);
}

void InstructionsDialog::ShowPaged(const Page& page, int pageCount, int pageIndex, engine::Callback<> onNextClicked) {
    pages.clear();
    onNextClick = std::move(onNextClicked);
    ShowPage(page, pageCount, pageIndex);
}

void InstructionsDialog::ShowDevicesList(const widgets::LocalizedText& header,
                                         const std::vector<widgets::LocalizedText>& deviceNames,
                                         const std::vector<std::shared_ptr<engine::Texture>>& deviceImages,
                                         const widgets::LocalizedText& btnText, engine::Callback<> onNextClicked) {
    ShowPaged({.header = header, .btnText = btnText}, 0, 0, std::move(onNextClicked));
    constexpr engine::Color gray{0.5f, 0.5f, 0.5f, 1};
    deviceChoiseList->SetColors(widgets::Palette::ColorVeltra, gray, widgets::Palette::ColorVeltra);
    deviceChoiseList->SetDevices(deviceNames, deviceImages);
    SwitchTo(Content::Choice);
    deviceChoiseList->OnSelectedChanged.AddUnique({this, &InstructionsDialog::OnListSelectedChanged});
    deviceChoiseList->Select(0);
}

void InstructionsDialog::ShowPage(const Page& page, int pageCount, int pageIndex) {
    headerLabel->SetText(page.header);
    contentText->SetText(page.text);
    infoText->SetText(page.infoText);
    downBtnLabel->SetText(page.btnText);
    contentImage->SetTexture(page.contentImage);
    topBtn->GetObject().SetActive(!page.infoText.empty());
    ShowPageDots(pageCount, pageIndex);
    GetObject().SetActive(true);
    SwitchTo(Content::Text);
}

void InstructionsDialog::ShowPageDots(int count, int current) {
    auto& parent = pageIndicatorGrid->GetObject();
    parent.DestroyChildren();
    for (int i = 0; i < count; ++i)
        engine::World::Get().Instantiate(i == current ? *currentPageDot : *otherPageDot, &parent);
    pageIndicatorGrid->Reposition();
}

void InstructionsDialog::SwitchTo(Content content) {
    shown = content;
    const bool isText = content == Content::Text, isInfo = content == Content::Info;
    infoBtnIcon->SetActive(!isInfo);
    closeBtnIcon->SetActive(isInfo);
    headerLabel->GetObject().SetActive(!isInfo);
    contentImage->GetObject().SetActive(isText && contentImage->texture);
    contentText->GetObject().SetActive(isText);
    infoText->GetObject().SetActive(isInfo);
    if (content != Content::Choice)
        deviceChoiseList->OnHide();
    pageIndicatorGrid->GetObject().SetActive(isText && pageIndicatorGrid->GetObject().ChildCount() > 0);
    downBtn->SetActive(!isInfo);
    rows->Reposition();
}

void InstructionsDialog::FitCard() {
    dialogWidget->SetHeight(int(rows->Height()) + 2 * margin);
}

void InstructionsDialog::Hide() {
    deviceChoiseList->OnHide();
    deviceChoiseList->OnSelectedChanged.Remove({this, &InstructionsDialog::OnListSelectedChanged});
    GetObject().SetActive(false);
}

void InstructionsDialog::OnTopClick() {
    SwitchTo(shown == Content::Info ? Content::Text : Content::Info);
}

void InstructionsDialog::OnDownClick() {
    if (showedPageIndex + 1 < pages.size()) {
        ++showedPageIndex;
        return ShowPage(pages[showedPageIndex], int(pages.size()), int(showedPageIndex));
    }
    Hide();
    const auto next = std::exchange(onNextClick, {});
    next();
}

} // namespace ui::shell
