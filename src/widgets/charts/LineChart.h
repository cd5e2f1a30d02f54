#pragma once

#include "widgets/charts/ChartBrush.h"
#include "widgets/InputListener.h"
#include "widgets/Label.h"

namespace widgets {

/// A line chart. Its horizontal axis shows categories, values or times. Its fields can be changed at any time.
///
///     <LineChart plotInset="60 50 30 40"><xAxis type="Time" labelFormat="m:ss"/><series lineWidth="3"/></LineChart>
class LineChart : public Widget, public ChartSettings, public InputListener {
public:
    bool animate = false; ///< draws the lines of new data gradually, from left to right

    void ClearData(); ///< removes points, marks and categories, and keeps the lines' settings
    void RemoveAllSeries(); ///< removes all lines with their data, and the categories
    ChartSeries& AddSeries(); ///< the reference is valid until the next series is added
    void AddCategory(const std::string& label) { categories.push_back(label); }
    void AddValue(size_t line, double y); ///< adds a point at the next category
    void AddPoint(size_t line, double x, double y) { series.at(line).points.push_back({x, y}); }

    glm::vec2 PositionOf(glm::dvec2 point); ///< in the widget's local coordinates
    engine::Rect PlotRect(); ///< the area that the lines are drawn in

    void OnFrame(float seconds) override;
    void OnFill(Geometry& geometry) override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;

protected:
    bool HasAppearanceChanged() override;

private:
    struct Range {
        double from = 0, to = 1;
        double At(double fraction) const { return from + (to - from) * fraction; }
        double FractionOf(double value) const { return to > from ? (value - from) / (to - from) : 0; }
    };
    /// A position on an axis where a label, a tick mark and a grid line can be drawn.
    struct Split {
        double fraction;
        std::string label;
    };

    Range XRange() const; ///< the visible range of x values
    Range YRange() const;
    std::vector<Split> XSplits();
    std::vector<Split> YSplits() const;
    bool IsZoomed() const { return zoom && zoom->enabled && zoom->end - zoom->start < 100; }

    void DrawAxesAndGrid(ChartBrush& brush);
    void DrawSeries(ChartBrush& brush, const ChartSeries& line);
    void DrawMarkLine(ChartBrush& brush, const ChartMarkLine& line);

    void WriteLabels();
    void Write(const std::string& text, glm::vec2 position, Pivot side, int size, engine::Color shade);

    ChartSettings settingsAtFill, settingsAtLabelUpdate;
    glm::vec2 sizeAtLabelUpdate{0};
    /// Fraction of the plot's width in which the lines are visible. Rises from 0 to 1 during the animation of new data.
    float visibleFraction = 1, visibleFractionAtFill = 1;
    std::vector<engine::Ref<Label>> labels;
    size_t usedLabelCount = 0;

    BOOST_DESCRIBE_CLASS(LineChart, (Widget, ChartSettings), (animate), (), ())
};

} // namespace widgets
