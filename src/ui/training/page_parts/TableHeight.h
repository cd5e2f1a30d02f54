#pragma once

#include "widgets/Table.h"

namespace ui::training {

/// Makes the widget on this object as high as the rows of its table. Used for cards and nested lists.
class TableHeight : public engine::Component {
public:
    int below = 0; ///< space below the last row, in layout units

    void OnCreated() override { Get<widgets::Table>()->onReposition.Add({this, &TableHeight::Fit}); }

    /// Lays out all tables in `outer`, starting with the innermost tables.
    static void RepositionAll(widgets::Table& outer);

private:
    void Fit();

    BOOST_DESCRIBE_CLASS(TableHeight, (Component), (below), (), ())
};

} // namespace ui::training
