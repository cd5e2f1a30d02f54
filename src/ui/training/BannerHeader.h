#pragma once

#include "engine/scene/Component.h"
#include "widgets/Panel.h"
#include "widgets/Widget.h"

namespace ui::training {

/// The header of a screen that begins with a large picture. It appears once the picture has been scrolled away; the
/// picture fades while it scrolls.
class BannerHeader : public engine::Component {
public:
    void OnLateFrame(float) override;

private:
    // Set by the scene.

    engine::Ref<widgets::Panel> scrollPanel; ///< scrolls the page, which begins with the banner
    engine::Ref<widgets::Widget> banner;
    engine::Ref<widgets::Widget> words; ///< bright text on the picture; fades out while `fade` fades in
    engine::Ref<widgets::Widget> fade; ///< covers the picture
    engine::Ref<widgets::Widget> header; ///< with its title
    engine::Ref<widgets::Widget> bar; ///< the header's background

    BOOST_DESCRIBE_CLASS(BannerHeader, (Component), (), (), (scrollPanel, banner, words, fade, header, bar))
};

} // namespace ui::training
