// Settings of the sanitisers for libraries that were built without them. Part of each program that is built with a
// sanitiser.

/// Keeps libraries loaded. Otherwise, memory that a driver keeps until the program ends is reported as a leak, without
/// the driver's name.
extern "C" int dlclose(void*) {
    return 0;
}

/// Ignores memory that these libraries keep until the process ends: the message bus library for its connections, which
/// depend on the desktop, and SDL for a window that can't be closed because no monitor is connected.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus-1.so\n"
           "leak:libSDL2-2.0.so\n";
}
extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0"; // CI takes any output for a finding
}

/// Suppresses false reports. The thread sanitiser doesn't see how these libraries synchronise their threads.
extern "C" const char* __tsan_default_suppressions() {
    return // SVG images are drawn on several threads. These libraries protect shared memory with their own locks.
        "race:libglib-2.0.so\n"
        "race:libcairo.so\n"
        "race:librsvg-2.so\n"
        // This library passes messages between threads, and has its own locks.
        "race:libgio-2.0.so\n"
        // The library's mixer reads the sounds without a lock.
        "race:libopenal.so\n"
        // The software renderer runs shaders that it has just compiled.
        "race:swrast_dri.so\n"
        // The last thread that refers to an exception deletes it. The sanitiser doesn't see the reference count.
        "race:std::__exception_ptr::exception_ptr::_M_release\n"
        "race:std::runtime_error::~runtime_error\n"
        // SDL joins its threads later. A test of the audio device can end before that.
        "thread:libSDL2-2.0.so\n";
}
