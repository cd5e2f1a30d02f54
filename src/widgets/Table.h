#pragma once

#include "widgets/Widget.h"

namespace widgets {

/// Stacks its object's children downwards by their real heights, in their order. Inactive ones take no room. Another
/// language has other heights.
class Table : public engine::Component {
public:
    float padding = 0; ///< between two of them
    bool repositionNow = true; ///< places them in the next frame
    engine::Event<> onReposition;

    void Reposition(); ///< at once
    float Height() const { return height; } ///< of all, since the last time

    void OnFrame(float) override;

private:
    float height = 0;
    unsigned placedTexts = 0; ///< the version of the texts that it was made for

    BOOST_DESCRIBE_CLASS(Table, (Component), (padding, onReposition, Reposition), (), ())
};

} // namespace widgets
