#pragma once

#include "ui/training/method_menu/MethodsScrollViewEntry.h"
#include "ui/training/method_menu/MethodsScrollViewInitData.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::training {

/// Shows one level of the training method menu: a title, and a tile for each method or group.
class MethodsScrollView : public engine::Component {
public:
    engine::Callback<const MethodsEntry&> onMethodEntryClicked; ///< not called for locked entries

    /// Sorts the list and shows it. Does nothing if the same list is already visible.
    void Init(const MethodsScrollViewInitData& initData);
    void RemoveTiles(); ///< removes the tiles, so that the next Init() creates them again
    void OnHide(); ///< releases the images of the tiles

    void OnFrame(float) override {
        if (items)
            SetTileHeights();
    }

    /// Sorts unlocked entries before locked ones, then groups before methods, then by the field `order`.
    static void SortScrollViewEntriesModel(std::vector<MethodsEntry>& items);

private:
    void SetTileHeights();

    // Set in the scene file.

    engine::Ref<engine::Object> entryTemplate;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> grid; ///< parent of the tiles
    engine::Ref<widgets::Label> headerTitleLabel;
    engine::Ref<engine::Object> headerLeftButton;

    std::shared_ptr<std::vector<MethodsEntry>> items;
    std::vector<engine::Ref<MethodsScrollViewEntry>> itemViewEntrys;
    float tileHeight = 0; ///< height of a tile that shows a training method, in layout units

    BOOST_DESCRIBE_CLASS(MethodsScrollView, (Component), (), (),
                         (entryTemplate, uiScrollView, grid, headerTitleLabel, headerLeftButton))
};

} // namespace ui::training
