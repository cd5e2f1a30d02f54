#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

enum class LetterSize { S, M, L, XL, XXL, XXXL, XXXXL };
BOOST_DESCRIBE_ENUM(LetterSize, S, M, L, XL, XXL, XXXL, XXXXL)

/// Sets the font size of the Label on this object, depending on the phone.
class TextSize : public engine::Component {
public:
    LetterSize size = LetterSize::L;

    void OnCreated() override { Apply(); }
    void OnFrame(float) override; ///< runs once, because TextSizeResolver sets the sizes after OnCreated()

private:
    void Apply();

    BOOST_DESCRIBE_CLASS(TextSize, (Component), (size), (), ())
};

} // namespace ui::shell
