// Settings of the sanitisers for libraries that were built without them. Part of each program that is built with a
// sanitiser.

/// Keeps libraries loaded. Otherwise, memory that a driver keeps until the program ends is reported as a leak, without
/// the driver's name.
extern "C" int dlclose(void*) {
    return 0;
}

/// Suppresses false reports of races. The thread sanitiser doesn't see how these libraries synchronise their threads.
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
        "race:std::runtime_error::~runtime_error\n";
}
