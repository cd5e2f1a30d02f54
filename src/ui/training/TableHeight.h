#pragma once

#include "widgets/Table.h"

namespace ui::training {

/// Makes its object's widget as high as what its table stacks, for cards and lists within lists.
class TableHeight : public engine::Component {
public:
    int below = 0; ///< room under the last one

    void OnCreated() override { Get<widgets::Table>()->onReposition.Add({this, &TableHeight::Fit}); }

    /// At once, the inner tables first.
    static void RepositionAll(widgets::Table& outer);

private:
    void Fit();

    BOOST_DESCRIBE_CLASS(TableHeight, (Component), (below), (), ())
};

} // namespace ui::training
