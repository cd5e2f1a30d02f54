#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

enum class LetterSize { S, M, L, XL, XXL, XXXL, XXXXL };
BOOST_DESCRIBE_ENUM(LetterSize, S, M, L, XL, XXL, XXXL, XXXXL)

/// Sets its object's label to the font size for this phone.
class TextSize : public engine::Component {
public:
    LetterSize size = LetterSize::L;

    void OnCreated() override { Apply(); }
    void OnFrame(float) override; ///< runs once, because the sizes are known from the first frame on

private:
    void Apply();

    BOOST_DESCRIBE_CLASS(TextSize, (Component), (size), (), ())
};

} // namespace ui::shell
