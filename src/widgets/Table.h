#pragma once

#include "widgets/Widget.h"

namespace widgets {

/// Stacks the active children of its object from top to bottom, and again when the language changes, because text
/// heights may change.
class Table : public engine::Component {
public:
    float padding = 0; ///< space between adjacent children, in layout units
    bool needsReposition = true; ///< set this to call Reposition() in the next frame
    engine::Event<> onReposition;

    void Reposition(); ///< stacks the children immediately, instead of in the next frame
    float Height() const { return height; } ///< total height in layout units after the last Reposition()

    void OnFrame(float) override;

private:
    float height = 0;
    unsigned textVersionAtReposition = 0; ///< to detect language changes

    BOOST_DESCRIBE_CLASS(Table, (Component), (padding, onReposition, Reposition), (), ())
};

} // namespace widgets
