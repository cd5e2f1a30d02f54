#include "engine/core/Json.h"

#include "engine/core/Rounding.h"
#include "engine/core/Text.h"

#include <cmath>

namespace engine {

namespace {

std::string PathText(const json_detail::JsonPath& path) {
    if (!path.parent)
        return "";
    std::string text = PathText(*path.parent);
    if (path.key.data() == nullptr)
        return text + "[" + std::to_string(path.index) + "]";
    return text + (text.empty() ? "" : ".") + std::string(path.key);
}

/// Rejects deep nesting, as it would overflow the stack of recursive functions.
void CheckNesting(std::string_view text) {
    int depth = 0;
    bool quoted = false;
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (c == '"')
            quoted = !quoted;
        else if (quoted && c == '\\')
            ++i;
        else if (!quoted && (c == '{' || c == '[') && ++depth > json_detail::maxDepth)
            throw JsonError("position " + std::to_string(i) + ": nested too deeply");
        else if (!quoted && (c == '}' || c == ']'))
            --depth;
    }
}

} // namespace

Json ParseJsonText(std::string_view text) {
    CheckNesting(text);
    try {
        return Json::parse(RepairUtf8(text));
    } catch (const Json::exception& error) {
        std::string_view what = error.what();
        what = what.substr(0, what.find("; last read: ")); // removes the quoted input, which may contain personal data
        const size_t prefix = what.find("] ");
        throw JsonError(std::string(prefix == what.npos ? what : what.substr(prefix + 2)));
    }
}

std::string JsonText(const Json& value) {
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

namespace json_detail {

void Fail(const JsonPath& path, std::string_view problem) {
    const std::string where = PathText(path);
    throw JsonError((where.empty() ? "" : where + ": ") + std::string(problem));
}

void CheckDepth(const JsonPath& path) {
    if (path.depth > maxDepth)
        Fail(path, "nested too deeply");
}

int64_t ReadSigned(const Json& value, const JsonPath& path, int64_t min, int64_t max) {
    if (value.is_number_unsigned() && value.get<uint64_t>() > uint64_t(max))
        Fail(path, "number out of range");
    if (value.is_number_integer()) {
        const auto number = value.get<int64_t>();
        if (number < min || number > max)
            Fail(path, "number out of range");
        return number;
    }
    if (!value.is_number())
        Fail(path, "expected a number");
    // Accept "3.0" as a whole number too.
    const double number = value.get<double>();
    if (std::trunc(number) != number)
        Fail(path, "expected a whole number");
    const auto whole = Truncate<int64_t>(number);
    if (double(whole) != number || whole < min || whole > max)
        Fail(path, "number out of range");
    return whole;
}

uint64_t ReadUnsigned(const Json& value, const JsonPath& path, uint64_t max) {
    if (value.is_number_unsigned()) {
        const auto number = value.get<uint64_t>();
        if (number > max)
            Fail(path, "number out of range");
        return number;
    }
    const auto limit = uint64_t(std::numeric_limits<int64_t>::max());
    return uint64_t(ReadSigned(value, path, 0, int64_t(std::min(max, limit))));
}

double ReadDouble(const Json& value, const JsonPath& path, double max) {
    if (!value.is_number())
        Fail(path, "expected a number");
    const double number = value.get<double>();
    if (std::abs(number) > max)
        Fail(path, "number out of range");
    return number;
}

bool ReadBool(const Json& value, const JsonPath& path) {
    if (!value.is_boolean())
        Fail(path, "expected true or false");
    return value.get<bool>();
}

const std::string& ReadText(const Json& value, const JsonPath& path) {
    if (!value.is_string())
        Fail(path, "expected a string");
    return value.get_ref<const std::string&>();
}

} // namespace json_detail

} // namespace engine
