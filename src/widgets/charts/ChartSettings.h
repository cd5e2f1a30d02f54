#pragma once

#include "widgets/drawing/Side.h"
#include "widgets/Palette.h"
#include "widgets/text/DynamicFont.h"

namespace widgets {

enum class AxisType { Value, Category, Time };
BOOST_DESCRIBE_ENUM(AxisType, Value, Category, Time)

struct ChartAxis {
    AxisType type = AxisType::Category; ///< of the horizontal one; the upright one shows values
    bool showLabels = true, showTicks = true;
    bool showSplitLines = false; ///< across the chart, at each label
    int splitNumber = 5; ///< parts between labels; categories take as many labels as there is room for
    std::vector<engine::Color> splitAreas; ///< of the parts' grounds, in turn
    std::string labelFormat; ///< "0.00"; of a time axis a pattern of the seconds: "m:ss"
    engine::Color lineColor{0.85f, 0.86f, 0.88f, 1};
    std::string name; ///< beside the axis' end
    bool showName = true;
    glm::vec2 nameOffset{0};
    std::optional<double> max; ///< of values; a round number above them all unless given

    bool operator==(const ChartAxis&) const = default;
    BOOST_DESCRIBE_CLASS(ChartAxis, (),
                         (type, showLabels, showTicks, showSplitLines, splitNumber, splitAreas, labelFormat, lineColor,
                          name, showName, nameOffset, max),
                         (), ())
};

/// Fills what lies below a line, from the chart's upper edge to its lower one.
struct ChartArea {
    engine::Color color{1}, toColor{1};
    float opacity = 1;
    bool useAdditional = false; ///< the first pair ends half way down, the second one follows
    engine::Color additionalColor{1}, additionalToColor{1};

    bool operator==(const ChartArea&) const = default;
    BOOST_DESCRIBE_CLASS(ChartArea, (), (color, toColor, opacity, useAdditional, additionalColor, additionalToColor),
                         (), ())
};

/// A circle on one point of a line, with a text beside it.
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
    std::vector<glm::dvec2> points; ///< from left to right; of categories x is the index
    bool showLine = true, showSymbols = false;
    bool smooth = true; ///< without ever leaving the range between two points
    float lineWidth = 2.5f;
    engine::Color color = Palette::ColorVeltra;
    std::optional<ChartArea> area;
    std::vector<ChartPointMark> marks;

    bool operator==(const ChartSeries&) const = default;
    BOOST_DESCRIBE_CLASS(ChartSeries, (), (name, points, showLine, showSymbols, smooth, lineWidth, color, area, marks),
                         (), ())
};

/// A straight line through the whole chart, at a value of one of its axes.
struct ChartMarkLine {
    bool show = true;
    bool upright = false; ///< at `value` of the horizontal axis
    double value = 0;
    engine::Color color = Palette::ColorLabelGray;
    float width = 1;
    bool dashed = false;
    std::string label; ///< where the line begins: above or on the left
    engine::Color labelColor = Palette::ColorLabelGray;
    int fontSize = 25;

    bool operator==(const ChartMarkLine&) const = default;
    BOOST_DESCRIBE_CLASS(ChartMarkLine, (), (show, upright, value, color, width, dashed, label, labelColor, fontSize),
                         (), ())
};

/// The part of the horizontal axis that shows, in percent. A finger moves it along.
struct ChartZoom {
    bool enabled = true;
    float start = 0, end = 100;

    bool operator==(const ChartZoom&) const = default;
    BOOST_DESCRIBE_CLASS(ChartZoom, (), (enabled, start, end), (), ())
};

/// What can be set on a chart, in scene files and at any time.
struct ChartSettings {
    Inset plot{60, 50, 30, 40}; ///< room around the lines, for labels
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
                         (plot, xAxis, yAxis, categories, series, markLines, zoom, title, labelColor, fontSize, font),
                         (), ())
};

} // namespace widgets
