#pragma once

#include "engine/scene/Component.h"
#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace ui::training {

/// The header of a screen that begins with a large picture: it appears when the picture has been scrolled away, which
/// fades meanwhile.
class BannerHeader : public engine::Component {
public:
    void OnLateFrame(float) override;

private:
    // Set by the scene.

    engine::Ref<widgets::Panel> scrollPanel; ///< has the picture at its beginning
    engine::Ref<widgets::Widget> banner;
    engine::Ref<widgets::Widget> words; ///< on the picture; bright, so they go as the fade comes
    engine::Ref<widgets::Widget> fade; ///< over the picture
    engine::Ref<widgets::Widget> header; ///< with its title
    engine::Ref<widgets::Widget> bar; ///< the header's ground

    BOOST_DESCRIBE_CLASS(BannerHeader, (Component), (), (), (scrollPanel, banner, words, fade, header, bar))
};

} // namespace ui::training
