#pragma once

#include "ui/training/MethodsScrollViewEntry.h"
#include "ui/training/MethodsScrollViewInitData.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::training {

/// The groups and methods of one level of the menu as tiles, under their title.
class MethodsScrollView : public engine::Component {
public:
    engine::Callback<const MethodsEntry&> onMethodEntryClicked; ///< never for a locked one

    /// Does nothing when it shows this list already. Sorts the list.
    void Init(const MethodsScrollViewInitData& initData);
    void Forget(); ///< the next Init makes everything anew
    void OnHide(); ///< lets go of the pictures

    void OnFrame(float) override {
        if (items)
            SetTileHeights();
    }

    /// What can be opened first; groups before methods; then by their order.
    static void SortScrollViewEntriesModel(std::vector<MethodsEntry>& items);

private:
    void SetTileHeights();

    // Set by the scene.

    engine::Ref<engine::Object> entryTemplate;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> grid; ///< takes the tiles
    engine::Ref<widgets::Label> headerTitleLabel;
    engine::Ref<engine::Object> headerLeftButton;

    std::shared_ptr<std::vector<MethodsEntry>> items;
    std::vector<engine::Ref<MethodsScrollViewEntry>> itemViewEntrys;
    float tileHeight = 0; ///< of a method

    BOOST_DESCRIBE_CLASS(MethodsScrollView, (Component), (), (),
                         (entryTemplate, uiScrollView, grid, headerTitleLabel, headerLeftButton))
};

} // namespace ui::training
