#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <string_view>

namespace engine {

/// A shared library that is loaded when something of it is first asked for. The application's own folder comes first,
/// so that no file in the working directory can take its place.
class NativeLibrary {
public:
    explicit NativeLibrary(std::string name) : name(std::move(name)) {}

    /// An entry point, by its name. Throws std::runtime_error when the library or the entry is missing; the next call
    /// looks again.
    void* Find(std::string_view entry);

    template <class Function>
    Function* Find(std::string_view entry) {
        return reinterpret_cast<Function*>(Find(entry));
    }

    /// Where the application keeps its libraries: `lib` beside the program's folder.
    static std::filesystem::path Folder();

private:
    const std::string name;
    std::mutex mutex;
    void* library = nullptr;
    std::map<std::string, void*, std::less<>> entries;
};

} // namespace engine
