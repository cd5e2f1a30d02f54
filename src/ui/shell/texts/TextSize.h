#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

enum class RelativeFontSize { S, M, L, XL, XXL, XXXL, XXXXL };
BOOST_DESCRIBE_ENUM(RelativeFontSize, S, M, L, XL, XXL, XXXL, XXXXL)

/// Sets the font size of the Label on this object to one of the sizes in TextSizeResolver.
class TextSize : public engine::Component {
public:
    RelativeFontSize size = RelativeFontSize::L;

    void OnCreated() override { Apply(); }
    /// Sets the font size again in the first frame, because TextSizeResolver may have changed the sizes after
    /// OnCreated().
    void OnFrame(float) override;

private:
    void Apply();

    BOOST_DESCRIBE_CLASS(TextSize, (Component), (size), (), ())
};

} // namespace ui::shell
