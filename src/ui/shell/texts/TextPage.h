#pragma once

#include "engine/scene/World.h"
#include "widgets/InputRouter.h"

namespace ui::shell {

/// A text of the application's own, over everything else. The cross and the back key close it.
class TextPage : public engine::Component {
public:
    /// The one that `content/scenes/pages/` has by that name.
    static void Open(const std::string& name) {
        auto& world = engine::World::Get();
        world.Instantiate(world.Template("pages/" + name));
    }

    void Close() { GetObject().Destroy(); }

    void OnStarted() override { widgets::InputRouter::Get().CameUp({this, &TextPage::Close}); }

private:
    BOOST_DESCRIBE_CLASS(TextPage, (Component), (Close), (), ())
};

} // namespace ui::shell
