#pragma once

#include "widgets/Label.h"

namespace widgets {

/// Moves the start of a decorative line to the end of a label's text.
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

private:
    BOOST_DESCRIBE_CLASS(LineSizer, (Component), (text, line, lineLeftOffset, Resize), (), ())
};

} // namespace widgets
