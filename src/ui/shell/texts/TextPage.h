#pragma once

#include "engine/scene/World.h"
#include "widgets/InputRouter.h"

namespace ui::shell {

/// Shows a page of text, such as the terms of use, on top of everything else. The close button and the back key
/// close it.
class TextPage : public engine::Component {
public:
    /// Opens the page with this name from `content/scenes/pages/`.
    static void Open(const std::string& name) {
        auto& world = engine::World::Get();
        world.Instantiate(world.Template("pages/" + name));
    }

    void Close() { GetObject().Destroy(); }

    void OnStarted() override { widgets::InputRouter::Get().PushBackHandler({this, &TextPage::Close}); }

private:
    BOOST_DESCRIBE_CLASS(TextPage, (Component), (Close), (), ())
};

} // namespace ui::shell
