// What the sanitisers have to know of libraries that they can't look into. Part of each program that is built with one.

/// Libraries stay loaded: else what a driver keeps until the end counts as lost, and nobody can say whose it was.
extern "C" int dlclose(void*) {
    return 0;
}

/// Races that the thread sanitiser only believes to see, because it doesn't know what keeps the threads apart.
extern "C" const char* __tsan_default_suppressions() {
    return // Drawings are painted side by side, and these share their memory under locks of their own.
        "race:libglib-2.0.so\n"
        "race:libcairo.so\n"
        "race:librsvg-2.so\n"
        // Hands messages from thread to thread, likewise.
        "race:libgio-2.0.so\n"
        // Its mixer takes what it plays without any lock.
        "race:libopenal.so\n"
        // Draws with the programs that it has just made.
        "race:swrast_dri.so\n"
        // An exception goes with the last thread that holds it; the library counts them.
        "race:std::__exception_ptr::exception_ptr::_M_release\n"
        "race:std::runtime_error::~runtime_error\n";
}
