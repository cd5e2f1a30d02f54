#include "Filter.h"

#include <array>
#include <charconv>
#include <stdexcept>
#include <utility>

namespace filters {

namespace {

std::string_view NextWord(std::string_view& text) {
    auto end = text.find(';');
    auto word = text.substr(0, end);
    text = end == text.npos ? std::string_view() : text.substr(end + 1);
    return word;
}

template <class Number>
Number ParseNumber(std::string_view word) {
    Number number{};
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size())
        throw std::invalid_argument("not a number");
    return number;
}

} // namespace

FilterParam ParseFilter(std::string_view text) {
    constexpr std::array<std::pair<std::string_view, FilterType>, 4> kinds{{{"HP", FilterType::FtHP},
                                                                            {"LP", FilterType::FtLP},
                                                                            {"BS", FilterType::FtBandStop},
                                                                            {"BP", FilterType::FtBandPass}}};
    if (text == "NONE")
        return {FilterType::FtNone};
    auto word = NextWord(text);
    for (auto& [name, type] : kinds) {
        if (word != name)
            continue;
        auto rate = ParseNumber<int32_t>(NextWord(text));
        return {type, rate, ParseNumber<double>(text)};
    }
    throw std::invalid_argument("unknown kind of filter");
}

} // namespace filters
