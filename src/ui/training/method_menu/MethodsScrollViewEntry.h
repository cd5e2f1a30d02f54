#pragma once

#include "ui/training/method_menu/MethodsScrollViewInitData.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "widgets/Label.h"

namespace ui::training {

/// A tile in the training method menu. Shows the image and name of a method or group of methods.
class MethodsScrollViewEntry : public engine::Component {
public:
    void Init(const MethodsEntry& entry, const engine::Callback<const MethodsEntry&>& onEntryClick);
    void OnClick();
    void OnHide(); ///< releases the images of the tile

private:
    void ShowIcon();

    // Set in the scene file.

    engine::Ref<widgets::Label> nameLabel, captionLabel;
    engine::Ref<widgets::Image> iconTexture;
    engine::Ref<ContentPicture> methodTexture; ///< background of the tile
    engine::Ref<engine::Object> methodLockTexture;
    widgets::SpriteRef eegIconSprite, emgIconSprite, emgPravelIconSprite, methodsFolderSprite;

    MethodsEntry entryModel;
    engine::Callback<const MethodsEntry&> onClick;
    std::string usedIcTexCacheKey; ///< cache key of a custom icon; empty if a built-in icon is shown

    BOOST_DESCRIBE_CLASS(MethodsScrollViewEntry, (Component), (OnClick), (),
                         (nameLabel, captionLabel, iconTexture, methodTexture, methodLockTexture, eegIconSprite,
                          emgIconSprite, emgPravelIconSprite, methodsFolderSprite))
};

} // namespace ui::training
