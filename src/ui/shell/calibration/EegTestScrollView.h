#pragma once

#include "ui/shell/calibration/EegTestScrollViewEntry.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::shell {

/// A list of the saved EEG tests.
class EegTestScrollView : public engine::Component {
public:
    engine::Event<EegTestScrollViewEntry&> onMethodEntryClicked;

    void InitItems(const std::vector<EegTestScrollViewEntryModel>& models);
    void DestroyItems();
    int Count() const { return int(grid->GetObject().ChildCount()); }

private:
    void OnScrollViewEntryClick(EegTestScrollViewEntry& entry) { onMethodEntryClicked.Raise(entry); }

    engine::Ref<engine::Object> scrollViewEntryTemplate;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> grid;

    BOOST_DESCRIBE_CLASS(EegTestScrollView, (Component), (), (), (scrollViewEntryTemplate, uiScrollView, grid))
};

} // namespace ui::shell
