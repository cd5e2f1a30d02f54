#pragma once

#include "widgets/Label.h"

namespace widgets {

/// Keeps the start of a decorative line at the end of a label's text.
class LineSizer : public engine::Component {
public:
    engine::Ref<Label> text;
    engine::Ref<Widget> line;
    int lineLeftOffset = 45;

    void Resize() {
        line->left.absolute = float(lineLeftOffset + int(text->PrintedSize().x));
        line->UpdateAnchors();
    }
    void SetLeftOffsetValue(int value) { lineLeftOffset = value; }
    void OnLateFrame(float) override { Resize(); } ///< follows changes of the text and of the font size

private:
    BOOST_DESCRIBE_CLASS(LineSizer, (Component), (text, line, lineLeftOffset), (), ())
};

} // namespace widgets
