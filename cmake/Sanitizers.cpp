// Settings of the sanitisers for libraries that they can't look into. Part of each program that is built with a
// sanitiser.

/// Keeps libraries loaded. Otherwise memory that a driver keeps until the end counts as leaked, and its owner is
/// unknown.
extern "C" int dlclose(void*) {
    return 0;
}

/// Suppresses false reports of races. The thread sanitiser doesn't see how these libraries separate their threads.
extern "C" const char* __tsan_default_suppressions() {
    return // Pictures are drawn in parallel. These libraries share memory under their own locks.
        "race:libglib-2.0.so\n"
        "race:libcairo.so\n"
        "race:librsvg-2.so\n"
        // Passes messages between threads, under its own locks.
        "race:libgio-2.0.so\n"
        // Its mixer reads the sounds without any lock.
        "race:libopenal.so\n"
        // Runs shaders that it has just compiled.
        "race:swrast_dri.so\n"
        // An exception is deleted by the last thread that holds it. The library counts them.
        "race:std::__exception_ptr::exception_ptr::_M_release\n"
        "race:std::runtime_error::~runtime_error\n";
}
