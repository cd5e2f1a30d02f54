#include "engine/core/NativeLibrary.h"

#include "engine/core/Files.h"

#include <dlfcn.h>
#include <stdexcept>

namespace engine {

std::filesystem::path NativeLibrary::Folder() {
    return ExecutableFolder().parent_path() / "lib";
}

void* NativeLibrary::Find(std::string_view entry) {
    std::lock_guard lock(mutex);
    if (auto known = entries.find(entry); known != entries.end())
        return known->second;
    std::string file = "lib" + name + ".so";
    if (!library)
        library = dlopen((Folder() / file).c_str(), RTLD_NOW | RTLD_LOCAL);
    const std::string problem = library ? "" : dlerror();
    if (!library)
        library = dlopen(file.c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!library)
        throw std::runtime_error("The library " + name + " can't be loaded: " + problem);
    std::string text(entry);
    void* address = dlsym(library, text.c_str());
    if (!address)
        throw std::runtime_error("The library " + name + " has no entry point " + text);
    return entries[text] = address;
}

} // namespace engine
