#include "framework/core/EngineUtils.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "engine/render/Camera.h"

#include <algorithm>
#include <stdexcept>

namespace framework::core {

namespace {

using namespace std::string_literals;

// WriteText() saves a string in the binary serialization format MS-NRBF. These constants are the format's header (root
// id 1, header id -1, version 1.0), the beginning of a string object with id 1, and the end marker.
const std::string header = "\0\1\0\0\0\xff\xff\xff\xff\1\0\0\0\0\0\0\0"s;
const std::string stringObjectStart = "\6\1\0\0\0"s;
const std::string end = "\13"s;

/// Encodes the length with seven bits per byte, lowest bits first. The high bit means that another byte follows.
std::string LengthPrefix(size_t length) {
    std::string bytes;
    for (; length >= 0x80; length >>= 7)
        bytes.push_back(char(length | 0x80));
    bytes.push_back(char(length));
    return bytes;
}

} // namespace

glm::vec3 EngineUtils::GetScreenBorderIntoWorld(int offset, bool isRight) {
    const engine::Camera* camera = engine::Camera::Main();
    if (!camera)
        throw std::runtime_error("the scene has no main camera");
    const glm::ivec2 screen = engine::Phone::Get().ScreenSize();
    return camera->ScreenToWorld({isRight ? offset + screen.x : offset, screen.y / 2, 0});
}

std::string EngineUtils::GetCommandLineArg(const std::string& name) {
    return GetCommandLineArg(name, engine::Split(engine::ReadText("/proc/self/cmdline"), "\0"s));
}

std::string EngineUtils::GetCommandLineArg(const std::string& name, std::span<const std::string> arguments) {
    const auto found = std::ranges::find(arguments, name);
    return arguments.end() - found > 1 ? *(found + 1) : "";
}

void EngineUtils::WriteText(const std::filesystem::path& file, const std::string& text) {
    engine::WriteFile(file, header + stringObjectStart + LengthPrefix(text.size()) + text + end,
                      engine::Access::Private);
}

std::string EngineUtils::ReadText(const std::filesystem::path& file) {
    const std::string bytes = engine::ReadText(file);
    size_t at = header.size() + stringObjectStart.size();
    size_t length = 0;
    for (int shift = 0; at < bytes.size() && shift < 35; shift += 7) {
        const auto byte = uint8_t(bytes[at++]);
        length |= size_t(byte & 0x7f) << shift;
        if (byte < 0x80)
            break;
    }
    if (!bytes.starts_with(header + stringObjectStart) || bytes.size() != at + length + end.size() ||
        !bytes.ends_with(end))
        throw std::runtime_error(file.string() + " isn't a saved record");
    return bytes.substr(at, length);
}

} // namespace framework::core
