#include "engine/core/Culture.h"

#include "engine/core/Text.h"

#include <unicode/udat.h>
#include <unicode/unum.h>

#include <atomic>
#include <map>
#include <memory>
#include <mutex>

namespace engine {

namespace {

using DateFormat = std::unique_ptr<UDateFormat, decltype(&udat_close)>;

/// Returns an ICU object with the pattern for dates or times, and the names of months and weekdays. Its time zone
/// doesn't matter, because it never formats a date.
DateFormat OpenDateFormat(const std::string& name, UDateFormatStyle time, UDateFormatStyle date) {
    UErrorCode error = U_ZERO_ERROR;
    return {udat_open(time, date, name.c_str(), u"UTC", -1, nullptr, 0, &error), udat_close};
}

/// Calls `write`, which makes ICU fill a buffer. Returns the buffer's text, or an empty string if ICU fails.
template <class Write>
std::string Read(Write write) {
    std::array<char16_t, 128> buffer;
    UErrorCode error = U_ZERO_ERROR;
    const int length = write(buffer.data(), int(buffer.size()), &error);
    return U_SUCCESS(error) ? FromUtf16({buffer.data(), size_t(length)}) : "";
}

template <size_t Count>
std::array<std::string, Count> Names(const DateFormat& format, UDateFormatSymbolType kind, int first = 0) {
    std::array<std::string, Count> names;
    for (size_t i = 0; i < Count; ++i)
        names[i] = Read([&](auto... out) { return udat_getSymbols(format.get(), kind, first + int(i), out...); });
    return names;
}

/// Returns the formatter's pattern, converted from ICU's syntax to that of DateTime::Format(). The year always has four
/// digits.
std::string ConvertPattern(const DateFormat& format) {
    std::string pattern = Read([&](auto... out) { return udat_toPattern(format.get(), false, out...); });
    pattern = Replace(Replace(pattern, "yy", "y"), "y", "yyyy");
    for (const char* half : {"a", "B"})
        pattern = Replace(pattern, half, "tt");
    return Replace(pattern, "\u202F", " ");
}

std::string DecimalSeparator(const std::string& name) {
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<UNumberFormat, decltype(&unum_close)> format(
        unum_open(UNUM_DECIMAL, nullptr, 0, name.c_str(), nullptr, &error), unum_close);
    return Read([&](auto... out) { return unum_getSymbol(format.get(), UNUM_DECIMAL_SEPARATOR_SYMBOL, out...); });
}

std::string LanguageOf(std::string_view name) {
    return ToLower(name.substr(0, name.find_first_of("-_")));
}

/// Reads the formats of a culture from ICU. Returns null if ICU doesn't support the language.
std::unique_ptr<Culture> Read(const std::string& name) {
    const DateFormat dates = OpenDateFormat(name, UDAT_NONE, UDAT_SHORT),
                     times = OpenDateFormat(name, UDAT_SHORT, UDAT_NONE);
    UErrorCode error = U_ZERO_ERROR;
    const char* found = dates ? udat_getLocaleByType(dates.get(), ULOC_VALID_LOCALE, &error) : nullptr;
    if (!found || !times || LanguageOf(found) != LanguageOf(name))
        return nullptr;
    return std::make_unique<Culture>(Culture{name, DecimalSeparator(name), Names<12>(dates, UDAT_MONTHS),
                                             Names<12>(dates, UDAT_SHORT_MONTHS), Names<7>(dates, UDAT_WEEKDAYS, 1),
                                             Names<7>(dates, UDAT_SHORT_WEEKDAYS, 1), Names<2>(dates, UDAT_AM_PMS),
                                             ConvertPattern(dates), ConvertPattern(times)});
}

std::atomic<const Culture*> current = nullptr;

} // namespace

const Culture& Culture::Invariant() {
    static const Culture invariant{"",
                                   ".",
                                   {"January", "February", "March", "April", "May", "June", "July", "August",
                                    "September", "October", "November", "December"},
                                   {"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"},
                                   {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"},
                                   {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"},
                                   {"AM", "PM"},
                                   "MM/dd/yyyy",
                                   "HH:mm"};
    return invariant;
}

const Culture& Culture::Get(std::string_view name) {
    static std::mutex mutex;
    static auto& known = *new std::map<std::string, std::unique_ptr<Culture>, std::less<>>;
    if (name.empty())
        return Invariant();
    std::lock_guard lock(mutex);
    auto found = known.find(name);
    if (found == known.end())
        found = known.emplace(name, Read(std::string(name))).first;
    return found->second ? *found->second : Invariant();
}

const Culture& Culture::Current() {
    const Culture* culture = current;
    return culture ? *culture : Invariant();
}

void Culture::SetCurrent(const Culture& culture) {
    current = &Get(culture.name);
}

} // namespace engine
