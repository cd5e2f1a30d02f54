#pragma once

#include "ui/shell/sensors/pairing/ToggledDeviceList.h"
#include "widgets/Grid.h"
#include "widgets/Table.h"

namespace ui::shell {

/// Shows instructions page by page. The lower button opens the next page. On the last page, it closes the dialog and
/// calls the `onNextClicked` callback.
class InstructionsDialog : public engine::Component {
public:
    struct Page {
        widgets::LocalizedText header, text;
        widgets::LocalizedText infoText; ///< details that appear when the user taps the info button
        widgets::LocalizedText btnText;
        std::shared_ptr<engine::Texture> contentImage;
    };

    void ShowSimple(const widgets::LocalizedText& header, const widgets::LocalizedText& text,
                    const widgets::LocalizedText& btnText, engine::Callback<> onNextClicked);
    void Show(std::vector<Page> shownPages, engine::Callback<> onNextClicked);
    /// Shows page `pageIndex` of `pageCount`. The lower button closes the dialog and calls `onNextClicked`, which has
    /// to show the next page, if there is one.
    void ShowPaged(const Page& page, int pageCount, int pageIndex, engine::Callback<> onNextClicked);
    void ShowDevicesList(const widgets::LocalizedText& header, const std::vector<widgets::LocalizedText>& deviceNames,
                         const std::vector<std::shared_ptr<engine::Texture>>& deviceImages,
                         const widgets::LocalizedText& btnText, engine::Callback<> onNextClicked);
    void Hide();

    int SelectedDeviceIndex() const { return deviceChoiseList->SelectedIndex(); }
    engine::Event<int> OnDeviceSelectedChanged;

    // The scene file connects these functions to the two buttons and to the table.

    void OnTopClick();
    void OnDownClick();
    void FitCard(); ///< adapts the card's height to the table; called when the table has arranged its contents

private:
    enum class Content { Text, Info, Choice };

    void ShowPage(const Page& page, int pageCount, int pageIndex);
    void ShowPageDots(int count, int current);
    void SwitchTo(Content content);
    void OnListSelectedChanged(int index) { OnDeviceSelectedChanged.Raise(index); }

    engine::Ref<widgets::Widget> dialogWidget; ///< the card that contains all other widgets
    engine::Ref<widgets::Table> rows; ///< arranges the contents of the card
    engine::Ref<widgets::Widget> topBtn;
    engine::Ref<engine::Object> infoBtnIcon, closeBtnIcon;
    engine::Ref<widgets::Label> headerLabel, contentText, infoText;
    engine::Ref<widgets::Image> contentImage;
    engine::Ref<ToggledDeviceList> deviceChoiseList;
    engine::Ref<engine::Object> downBtn;
    engine::Ref<widgets::Label> downBtnLabel;
    engine::Ref<widgets::Grid> pageIndicatorGrid;
    engine::Ref<engine::Object> currentPageDot, otherPageDot; ///< templates of the dots that show the current page

    Content shown = Content::Text;
    std::vector<Page> pages;
    size_t showedPageIndex = 0;
    engine::Callback<> onNextClick;

    BOOST_DESCRIBE_CLASS(InstructionsDialog, (Component), (OnTopClick, OnDownClick, FitCard), (),
                         (dialogWidget, rows, topBtn, infoBtnIcon, closeBtnIcon, headerLabel, contentText, infoText,
                          contentImage, deviceChoiseList, downBtn, downBtnLabel, pageIndicatorGrid, currentPageDot,
                          otherPageDot))
};

} // namespace ui::shell
