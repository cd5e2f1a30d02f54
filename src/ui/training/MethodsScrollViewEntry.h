#pragma once

#include "ui/training/ContentPicture.h"
#include "ui/training/MethodsScrollViewInitData.h"
#include "widgets/Label.h"

namespace ui::training {

/// A group or method in the menu: its picture with its name.
class MethodsScrollViewEntry : public engine::Component {
public:
    void Init(const MethodsEntry& entry, const engine::Callback<const MethodsEntry&>& onEntryClick);
    void OnClick();
    void OnHide(); ///< releases the pictures

private:
    void ShowIcon();

    // Set by the scene.

    engine::Ref<widgets::Label> nameLabel, captionLabel;
    engine::Ref<widgets::Image> iconTexture;
    engine::Ref<ContentPicture> methodTexture; ///< the tile's background
    engine::Ref<engine::Object> methodLockTexture;
    widgets::SpriteRef eegIconSprite, emgIconSprite, emgPravelIconSprite, methodsFolderSprite;

    MethodsEntry entryModel;
    engine::Callback<const MethodsEntry&> onClick;
    std::string usedIcTexCacheKey; ///< key of the icon, if it comes from the content

    BOOST_DESCRIBE_CLASS(MethodsScrollViewEntry, (Component), (OnClick), (),
                         (nameLabel, captionLabel, iconTexture, methodTexture, methodLockTexture, eegIconSprite,
                          emgIconSprite, emgPravelIconSprite, methodsFolderSprite))
};

} // namespace ui::training
