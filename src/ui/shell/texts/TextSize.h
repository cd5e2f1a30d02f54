#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

enum class LetterSize { S, M, L, XL, XXL, XXXL, XXXXL };
BOOST_DESCRIBE_ENUM(LetterSize, S, M, L, XL, XXL, XXXL, XXXXL)

/// Gives its object's label the letters that fit this phone.
class TextSize : public engine::Component {
public:
    LetterSize size = LetterSize::L;

    void OnCreated() override { Apply(); }
    void OnFrame(float) override; ///< once: the sizes are known from the first frame on

private:
    void Apply();

    BOOST_DESCRIBE_CLASS(TextSize, (Component), (size), (), ())
};

} // namespace ui::shell
