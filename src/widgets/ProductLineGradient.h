#pragma once

#include "engine/scene/Component.h"
#include "widgets/Palette.h"

namespace widgets {

/// Gives the image on its object a gradient in the colours of the product line.
class ProductLineGradient : public engine::Component {
public:
    enum class Use {
        ProgressBar, ///< from left to right
        Background, ///< from top to bottom; the image's type must be Sliced
    };
    Use use = Use::ProgressBar;

    void OnCreated() override;

private:
    BOOST_DESCRIBE_NESTED_ENUM(Use, ProgressBar, Background)
    BOOST_DESCRIBE_CLASS(ProductLineGradient, (Component), (use), (), ())
};

} // namespace widgets
