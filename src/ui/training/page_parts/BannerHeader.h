#pragma once

#include "engine/scene/Component.h"
#include "widgets/ScrollView.h"
#include "widgets/Widget.h"

namespace ui::training {

/// The header of a page that begins with a large image. While the user scrolls down, the image fades out. The header
/// appears when the image is out of view.
class BannerHeader : public engine::Component, public widgets::InputListener {
public:
    void OnLateFrame(float) override;
    /// Scrolls the page even if the mouse is over the header.
    bool OnScroll(float notches) override { return scrollView->OnScroll(notches); }

private:
    // Set in the scene file.

    engine::Ref<widgets::ScrollView> scrollView; ///< contains the page, which begins with the banner
    engine::Ref<widgets::Widget> banner;
    engine::Ref<widgets::Widget> words; ///< text on the banner; fades out while `fade` fades in
    engine::Ref<widgets::Widget> fade; ///< overlay that hides the banner while the user scrolls down
    engine::Ref<widgets::Widget> header; ///< header with the page's title
    engine::Ref<widgets::Widget> bar; ///< background of the header

    BOOST_DESCRIBE_CLASS(BannerHeader, (Component), (), (), (scrollView, banner, words, fade, header, bar))
};

} // namespace ui::training
