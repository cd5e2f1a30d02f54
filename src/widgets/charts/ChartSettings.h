#pragma once

#include "widgets/drawing/EdgeAnchor.h"
#include "widgets/Palette.h"
#include "widgets/text/DynamicFont.h"

namespace widgets {

enum class AxisType { Value, Category, Time };
BOOST_DESCRIBE_ENUM(AxisType, Value, Category, Time)

struct ChartAxis {
    AxisType type = AxisType::Category; ///< only for the horizontal axis; the vertical one always shows values
    bool showLabels = true, showTicks = true;
    bool showSplitLines = false; ///< if true, each label has a line across the chart
    /// Number of equal parts into which the labels divide the axis. On the vertical axis, the number is approximate,
    /// because the labels are round numbers. A category axis always shows as many labels as fit.
    int splitNumber = 5;
    std::vector<engine::Color> splitAreas; ///< background colours of the intervals, used in turn; horizontal axis only
    std::string labelFormat; ///< number format such as "0.00", or "m:ss" on a time axis, whose values are in seconds
    engine::Color lineColor{0.85f, 0.86f, 0.88f, 1};
    std::string name; ///< shown at the end of the axis
    bool showName = true;
    glm::vec2 nameOffset{0};
    std::optional<double> max; ///< upper end of the vertical axis; by default a round number above all values

    bool operator==(const ChartAxis&) const = default;
    BOOST_DESCRIBE_CLASS(ChartAxis, (),
                         (type, showLabels, showTicks, showSplitLines, splitNumber, splitAreas, labelFormat, lineColor,
                          name, showName, nameOffset, max),
                         (), ())
};

/// Fills the area below a line with a gradient from `color` at the plot's upper edge to `toColor` at its lower edge.
struct ChartArea {
    engine::Color color{1}, toColor{1};
    float opacity = 1;
    /// If true, `color` and `toColor` fill only the upper half of the plot.
    bool hasLowerHalfColors = false;
    engine::Color lowerHalfColor{1}, lowerHalfToColor{1};

    bool operator==(const ChartArea&) const = default;
    BOOST_DESCRIBE_CLASS(ChartArea, (), (color, toColor, opacity, hasLowerHalfColors, lowerHalfColor, lowerHalfToColor),
                         (), ())
};

/// A circle on one point of a line, with a label. `offset` is the label's position relative to the circle.
struct ChartPointMark {
    int index = 0;
    std::string label;
    glm::vec2 offset{0};
    engine::Color color{1}, labelColor = Palette::ColorLabelGray;
    int fontSize = 20;

    bool operator==(const ChartPointMark&) const = default;
    BOOST_DESCRIBE_CLASS(ChartPointMark, (), (index, label, offset, color, labelColor, fontSize), (), ())
};

struct ChartSeries {
    std::string name;
    std::vector<glm::dvec2> points; ///< from left to right; on a category axis, x is the index of the category
    bool showLine = true, showSymbols = false;
    bool smooth = true; ///< if true, the line is a smooth curve that never overshoots the points
    float lineWidth = 2.5f;
    engine::Color color = Palette::ColorVeltra;
    std::optional<ChartArea> area;
    std::vector<ChartPointMark> marks;

    bool operator==(const ChartSeries&) const = default;
    BOOST_DESCRIBE_CLASS(ChartSeries, (), (name, points, showLine, showSymbols, smooth, lineWidth, color, area, marks),
                         (), ())
};

/// A straight line across the whole chart, at `value` on one of its axes.
struct ChartMarkLine {
    bool show = true;
    bool upright = false; ///< if true, the line is vertical, and `value` is on the horizontal axis
    double value = 0;
    engine::Color color = Palette::ColorLabelGray;
    float width = 1;
    bool dashed = false;
    std::string label; ///< shown where the line begins: at the top or on the left
    engine::Color labelColor = Palette::ColorLabelGray;
    int fontSize = 25;

    bool operator==(const ChartMarkLine&) const = default;
    BOOST_DESCRIBE_CLASS(ChartMarkLine, (), (show, upright, value, color, width, dashed, label, labelColor, fontSize),
                         (), ())
};

/// The visible part of the horizontal axis, in percent. The user moves it by dragging.
struct ChartZoom {
    bool enabled = true;
    float start = 0, end = 100;

    bool operator==(const ChartZoom&) const = default;
    BOOST_DESCRIBE_CLASS(ChartZoom, (), (enabled, start, end), (), ())
};

/// Scene files can set these fields, and code can change them at any time.
struct ChartSettings {
    Inset plotInset{60, 50, 30, 40}; ///< space for labels between the plot and the widget's edges
    ChartAxis xAxis, yAxis;
    std::vector<std::string> categories;
    std::vector<ChartSeries> series;
    std::vector<ChartMarkLine> markLines;
    std::optional<ChartZoom> zoom;
    std::string title;
    engine::Color labelColor = Palette::ColorLabelLightGray;
    int fontSize = 20;
    FontRef font;

    bool operator==(const ChartSettings&) const = default;
    BOOST_DESCRIBE_CLASS(ChartSettings, (),
                         (plotInset, xAxis, yAxis, categories, series, markLines, zoom, title, labelColor, fontSize,
                          font),
                         (), ())
};

} // namespace widgets
