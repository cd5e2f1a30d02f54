#include "engine/core/NativeLibrary.h"

#include "engine/core/Files.h"

#include <dlfcn.h>
#include <stdexcept>

namespace engine {

std::filesystem::path NativeLibrary::Folder() {
    return ExecutableFolder().parent_path() / "lib";
}

void* NativeLibrary::Find(const std::string& entry) {
    std::lock_guard lock(mutex);
    if (auto known = entries.find(entry); known != entries.end())
        return known->second;
    std::string file = "lib" + name + ".so";
    if (!library)
        library = dlopen((Folder() / file).c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!library)
        library = dlopen(file.c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!library)
        throw std::runtime_error("The library " + name + " can't be loaded");
    void* address = dlsym(library, entry.c_str());
    if (!address)
        throw std::runtime_error("The library " + name + " has no entry point " + entry);
    return entries[entry] = address;
}

} // namespace engine
