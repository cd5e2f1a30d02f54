#pragma once

#include "widgets/Image.h"

namespace games::race {

/// A gauge that shows a value by filling an image.
class ImageFilledUI : public engine::Component {
public:
    engine::Ref<widgets::Image> back, fill;

    float CurrentFillPercent() const { return fill->fillAmount; } ///< 0..1
    void SetFillPercent(float part) { fill->fillAmount = part; }

private:
    BOOST_DESCRIBE_CLASS(ImageFilledUI, (Component), (back, fill), (), ())
};

} // namespace games::race
