# Usage in a script: . cmake/environment.sh. Makes builds and tests use Debian's tools and libraries, because those of
# conda or Homebrew don't match the installed packages. Removes compiler and Python settings made for other projects.
export PATH=/usr/sbin:/usr/bin:/sbin:/bin
unset CC CXX CPPFLAGS CFLAGS CXXFLAGS LDFLAGS CPATH C_INCLUDE_PATH CPLUS_INCLUDE_PATH LIBRARY_PATH COMPILER_PATH \
    GCC_EXEC_PREFIX CONDA_PREFIX VIRTUAL_ENV "${!CMAKE_@}" "${!PKG_CONFIG@}" "${!LD_@}" "${!PYTHON@}"
