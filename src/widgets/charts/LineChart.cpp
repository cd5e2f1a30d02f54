#include "widgets/charts/LineChart.h"

#include "engine/core/DateTime.h"
#include "engine/core/Format.h"

namespace widgets {

using engine::Color;
using engine::Rect;

constexpr float appearTime = 1;
constexpr float axisWidth = 2, tickLength = 8, labelGap = 12;
constexpr float symbolRadius = 6;

void LineChart::ClearData() {
    categories.clear();
    for (auto& line : series) {
        line.points.clear();
        line.marks.clear();
    }
    visibleFraction = animate ? 0 : 1;
}

void LineChart::RemoveAllSeries() {
    ClearData();
    series.clear();
}

ChartSeries& LineChart::AddSeries() {
    return series.emplace_back();
}

void LineChart::AddValue(size_t line, double y) {
    AddPoint(line, double(series.at(line).points.size()), y);
}

LineChart::Range LineChart::XRange() const {
    Range all{std::numeric_limits<double>::max(), std::numeric_limits<double>::lowest()};
    for (auto& line : series)
        for (auto& point : line.points)
            all = {std::min(all.from, point.x), std::max(all.to, point.x)};
    if (xAxis.type == AxisType::Category)
        all = {0, std::max(double(categories.size()) - 1, all.to)};
    if (all.from > all.to)
        return {};
    if (!IsZoomed())
        return all;
    return {all.At(zoom->start / 100), all.At(zoom->end / 100)};
}

/// Rounds the step up to 1, 2, 2.5 or 5 times a power of ten.
static double RoundStep(double step) {
    double power = std::pow(10, std::floor(std::log10(step)));
    for (double digit : {1., 2., 2.5, 5.})
        if (step <= digit * power * 1.0001)
            return digit * power;
    return 10 * power;
}

LineChart::Range LineChart::YRange() const {
    Range all{0, 0};
    for (auto& line : series)
        for (auto& point : line.points)
            all = {std::min(all.from, point.y), std::max(all.to, point.y)};
    if (yAxis.max)
        all.to = *yAxis.max;
    if (all.to <= all.from)
        return {all.from, all.from + 1};
    double step = RoundStep((all.to - all.from) / std::max(yAxis.splitNumber, 1));
    return {std::floor(all.from / step) * step, yAxis.max ? all.to : std::ceil(all.to / step) * step};
}

std::vector<LineChart::Split> LineChart::XSplits() {
    std::vector<Split> splits;
    const Range range = XRange();
    if (xAxis.type == AxisType::Category) {
        size_t maxLength = 0;
        for (auto& label : categories)
            maxLength = std::max(maxLength, engine::Utf16Length(label));
        const float labelWidth = float(maxLength) * float(fontSize) * 0.6f + labelGap;
        const double fitting = std::max(PlotRect().Size().x / labelWidth, 1.f);
        const int step = std::max(int(std::ceil((range.to - range.from) / fitting)), 1);
        for (int i = int(std::ceil(range.from)); i <= int(range.to) && i < int(categories.size()); i += step)
            splits.push_back({range.FractionOf(i), categories[size_t(i)]});
        return splits;
    }
    const int parts = std::max(xAxis.splitNumber, 1);
    for (int i = 0; i <= parts; ++i) {
        double part = double(i) / parts, value = range.At(part);
        bool isTime = xAxis.type == AxisType::Time;
        splits.push_back({part, isTime ? engine::DateTime().AddSeconds(std::max(value, 0.)).Format(xAxis.labelFormat)
                                       : engine::NumberText(value, xAxis.labelFormat)});
    }
    return splits;
}

std::vector<LineChart::Split> LineChart::YSplits() const {
    std::vector<Split> splits;
    const Range range = YRange();
    const double step = RoundStep((range.to - range.from) / std::max(yAxis.splitNumber, 1));
    for (int i = 0; range.from + i * step <= range.to + step * 0.001; ++i) {
        double value = range.from + i * step;
        splits.push_back({range.FractionOf(value),
                          engine::NumberText(value, yAxis.labelFormat.empty() ? "0.##" : yAxis.labelFormat)});
    }
    return splits;
}

Rect LineChart::PlotRect() {
    Rect rect = LocalRect();
    rect.min += glm::vec2(plotInset.left, plotInset.bottom);
    rect.max = glm::max(rect.max - glm::vec2(plotInset.right, plotInset.top), rect.min);
    return rect;
}

glm::vec2 LineChart::PositionOf(glm::dvec2 point) {
    const Rect rect = PlotRect();
    const glm::dvec2 part(XRange().FractionOf(point.x), YRange().FractionOf(point.y));
    return rect.min + rect.Size() * glm::vec2(part);
}

bool LineChart::HasAppearanceChanged() {
    return visibleFraction != visibleFractionAtFill || settingsAtFill != static_cast<const ChartSettings&>(*this);
}

void LineChart::OnFill(Geometry& geometry) {
    settingsAtFill = *this;
    visibleFractionAtFill = visibleFraction;
    ChartBrush brush(geometry, DrawnAlpha());
    DrawAxesAndGrid(brush);
    for (auto& line : series)
        DrawSeries(brush, line);
    for (auto& line : markLines)
        DrawMarkLine(brush, line);
}

void LineChart::DrawAxesAndGrid(ChartBrush& brush) {
    const Rect rect = PlotRect();
    const glm::vec2 size = rect.Size();
    if (!xAxis.splitAreas.empty()) {
        const int parts = std::max(xAxis.splitNumber, 1);
        for (int i = 0; i < parts; ++i) {
            float left = rect.min.x + size.x * float(i) / float(parts);
            brush.FillRect({{left, rect.min.y}, {left + size.x / float(parts), rect.max.y}},
                           xAxis.splitAreas[size_t(i) % xAxis.splitAreas.size()]);
        }
    }
    for (auto& split : XSplits()) {
        float x = rect.min.x + size.x * float(split.fraction);
        float low = rect.min.y - (xAxis.showTicks ? tickLength : 0),
              high = xAxis.showSplitLines ? rect.max.y : rect.min.y;
        if (low < high)
            brush.FillRect({{x - 0.5f, low}, {x + 0.5f, high}}, xAxis.lineColor);
    }
    for (auto& split : YSplits()) {
        float y = rect.min.y + size.y * float(split.fraction);
        float low = rect.min.x - (yAxis.showTicks ? tickLength : 0),
              high = yAxis.showSplitLines ? rect.max.x : rect.min.x;
        if (low < high)
            brush.FillRect({{low, y - 0.5f}, {high, y + 0.5f}}, yAxis.lineColor);
    }
    brush.FillRect({{rect.min.x, rect.min.y - axisWidth}, {rect.max.x, rect.min.y}}, xAxis.lineColor);
    brush.FillRect({{rect.min.x - axisWidth, rect.min.y - axisWidth}, {rect.min.x, rect.max.y}}, yAxis.lineColor);
}

void LineChart::DrawSeries(ChartBrush& brush, const ChartSeries& line) {
    const Rect rect = PlotRect();
    const Range across = XRange(), upright = YRange();
    std::vector<glm::vec2> places;
    for (auto& point : line.points) {
        glm::vec2 part(across.FractionOf(point.x), engine::Clamp01(float(upright.FractionOf(point.y))));
        places.push_back(rect.min + rect.Size() * part);
    }
    const float end = rect.min.x + rect.Size().x * visibleFraction;
    const auto path = CutPath(line.smooth ? SmoothCurve(places) : places, rect.min.x, end);
    if (line.area)
        brush.FillBelow(path, rect, *line.area);
    if (line.showLine)
        brush.Stroke(path, line.lineWidth, line.color);
    auto isShown = [&](glm::vec2 place) { return place.x >= rect.min.x && place.x <= end; };
    if (line.showSymbols)
        for (glm::vec2 place : places)
            if (isShown(place))
                brush.FillDisc(place, line.lineWidth * 1.5f, line.color);
    for (auto& mark : line.marks)
        if (mark.index >= 0 && mark.index < int(places.size()) && isShown(places[size_t(mark.index)]))
            brush.FillDisc(places[size_t(mark.index)], symbolRadius, mark.color);
}

void LineChart::DrawMarkLine(ChartBrush& brush, const ChartMarkLine& line) {
    const double part = line.upright ? XRange().FractionOf(line.value) : YRange().FractionOf(line.value);
    if (!line.show || part < 0 || part > 1)
        return;
    const Rect rect = PlotRect();
    const int axis = line.upright ? 0 : 1;
    glm::vec2 ends[] = {rect.min, rect.max};
    ends[0][axis] = ends[1][axis] = rect.min[axis] + rect.Size()[axis] * float(part);
    if (line.dashed)
        brush.StrokeDashed(ends[0], ends[1], line.width, line.color);
    else
        brush.Stroke(ends, line.width, line.color);
}

void LineChart::OnFrame(float seconds) {
    visibleFraction = std::min(visibleFraction + seconds / appearTime, 1.f);
    if (zoom)
        collider = IsZoomed();
    if (sizeAtLabelUpdate == GetObject().size && settingsAtLabelUpdate == static_cast<const ChartSettings&>(*this))
        return;
    sizeAtLabelUpdate = GetObject().size;
    settingsAtLabelUpdate = *this;
    WriteLabels();
}

void LineChart::WriteLabels() {
    usedLabelCount = 0;
    const Rect rect = PlotRect();
    const glm::vec2 size = rect.Size();
    if (xAxis.showLabels)
        for (auto& split : XSplits())
            Write(split.label, {rect.min.x + size.x * float(split.fraction), rect.min.y - labelGap}, Pivot::Top,
                  fontSize, labelColor);
    if (yAxis.showLabels)
        for (auto& split : YSplits())
            Write(split.label, {rect.min.x - labelGap, rect.min.y + size.y * float(split.fraction)}, Pivot::Right,
                  fontSize, labelColor);
    if (xAxis.showName)
        Write(xAxis.name, glm::vec2(rect.max.x, rect.min.y + labelGap) + xAxis.nameOffset, Pivot::BottomRight, fontSize,
              labelColor);
    if (yAxis.showName)
        Write(yAxis.name, glm::vec2(rect.min.x, rect.max.y + labelGap) + yAxis.nameOffset, Pivot::BottomLeft, fontSize,
              labelColor);
    Write(title, {(rect.min.x + rect.max.x) * 0.5f, LocalRect().max.y}, Pivot::Top, fontSize, labelColor);
    for (auto& line : series)
        for (auto& mark : line.marks)
            if (mark.index >= 0 && mark.index < int(line.points.size()))
                Write(mark.label, PositionOf(line.points[size_t(mark.index)]) + mark.offset, Pivot::Center,
                      mark.fontSize, mark.labelColor);
    for (auto& line : markLines) {
        double part = line.upright ? XRange().FractionOf(line.value) : YRange().FractionOf(line.value);
        if (!line.show || part < 0 || part > 1)
            continue;
        if (line.upright)
            Write(line.label, {rect.min.x + size.x * float(part), rect.max.y + 4}, Pivot::Bottom, line.fontSize,
                  line.labelColor);
        else
            Write(line.label, {rect.min.x + 4, rect.min.y + size.y * float(part) + 4}, Pivot::BottomLeft, line.fontSize,
                  line.labelColor);
    }
    for (size_t i = usedLabelCount; i < labels.size(); ++i)
        if (labels[i])
            labels[i]->GetObject().SetActive(false);
}

void LineChart::Write(const std::string& text, glm::vec2 position, Pivot side, int size, Color shade) {
    if (text.empty())
        return;
    if (usedLabelCount == labels.size())
        labels.push_back(&GetObject().AddChild("label" + std::to_string(usedLabelCount)).Add<Label>());
    Label* label = labels[usedLabelCount++];
    if (!label)
        return;
    label->GetObject().SetActive(true);
    label->text = text;
    label->supportEncoding = false;
    label->overflowMethod = Overflow::ResizeFreely;
    label->pivot = side;
    label->fontSize = size;
    label->color = shade;
    if (font)
        label->font = font;
    label->GetTransform().SetLocalPosition({position, 0});
}

bool LineChart::WantsDrag(glm::vec2 direction) const {
    return IsActiveAndEnabled() && IsZoomed() && std::abs(direction.x) > std::abs(direction.y);
}

void LineChart::OnDrag(glm::vec3 from, glm::vec3 to) {
    const float width = PlotRect().Size().x, window = zoom->end - zoom->start;
    if (width <= 0)
        return;
    float moved = GetTransform().PointToLocal(from).x - GetTransform().PointToLocal(to).x;
    zoom->start = std::clamp(zoom->start + moved / width * window, 0.f, 100 - window);
    zoom->end = zoom->start + window;
}

} // namespace widgets
