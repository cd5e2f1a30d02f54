#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <string_view>

namespace engine {

/// A shared library that is loaded on first use. The application's own folder is searched first, so that no other file
/// of the same name is loaded instead.
class NativeLibrary {
public:
    explicit NativeLibrary(std::string name) : name(std::move(name)) {}

    /// Returns the address of an entry point. Throws std::runtime_error if the entry point or the library is missing.
    /// After a failure, the next call tries again.
    void* Find(std::string_view entry);

    template <class Function>
    Function* Find(std::string_view entry) {
        return reinterpret_cast<Function*>(Find(entry));
    }

    /// Returns the folder of the application's libraries: `lib` beside the program's folder.
    static std::filesystem::path Folder();

private:
    const std::string name;
    std::mutex mutex;
    void* library = nullptr;
    std::map<std::string, void*, std::less<>> entries;
};

} // namespace engine
