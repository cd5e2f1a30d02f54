# Each folder is one target. The functions below give all folders the same flags, and name the targets after the path
# below src/ (src/engine/core is engine_core).

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_POSITION_INDEPENDENT_CODE ON)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)
set(CMAKE_LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/lib)
set(CMAKE_BUILD_RPATH_USE_ORIGIN ON)
if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE RelWithDebInfo CACHE STRING "" FORCE)
endif()
# -O1 keeps the build quick. Targets that compute a lot get -O2 from folder_library(FAST).
set(CMAKE_CXX_FLAGS_RELWITHDEBINFO "-O1 -g1")
set(CMAKE_C_FLAGS_RELWITHDEBINFO "-O1 -g1")

set(SANITIZE "" CACHE STRING "thread, or address (with undefined behaviour)")
if(SANITIZE STREQUAL "thread")
    add_compile_options(-fsanitize=thread)
    add_link_options(-fsanitize=thread)
elseif(SANITIZE STREQUAL "address")
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # Lets all copies of the project share the compiler cache. With a space in the path, ccache would store the absolute
    # paths of source files. A project that was moved would then look for them in its old folder, and be rebuilt at each
    # start.
    if(NOT CMAKE_SOURCE_DIR MATCHES " ")
        set(sharedFolder ${CMAKE_SOURCE_DIR})
    endif()
    # Don't add pch_defines: precompiled headers would be cached, but keep the old macros after an update of a library.
    set(launcher ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${sharedFolder} CCACHE_NOHASHDIR=1
        CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=time_macros,include_file_mtime,include_file_ctime ${CCACHE})
    set(CMAKE_CXX_COMPILER_LAUNCHER ${launcher})
    set(CMAKE_C_COMPILER_LAUNCHER ${launcher})
endif()
# Ninja can't read some characters in the lists of headers that the compiler writes, and would then compile everything at
# each start. So replace the project's path with a relative one.
if(CMAKE_SOURCE_DIR MATCHES "[&'?*^`]")
    string(REGEX REPLACE "[^A-Za-z0-9/]+" "[^/]*" projectPattern ${CMAKE_SOURCE_DIR})
    list(APPEND CMAKE_CXX_COMPILE_OBJECT "sed -i 's|${projectPattern}/|../|g' <DEP_FILE>")
endif()
# lld links faster, but programs built with GCC 14 and lld 19 crash when some functions throw an exception.
find_program(LLD ld.lld)
if(LLD AND NOT SANITIZE AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 13)
    add_link_options(-fuse-ld=lld)
endif()

if(SANITIZE)
    add_compile_options(-w) # the code that sanitisers add causes false warnings
else()
    add_compile_options(-Wall -Wextra)
    # A newer compiler may have new warnings, which mustn't stop the build on users' machines.
    if(CMAKE_CXX_COMPILER_VERSION VERSION_LESS 17)
        add_compile_options(-Werror)
    endif()
endif()
add_compile_options(-ffp-contract=off -fno-fast-math)

# Users may have other versions of the libraries in /usr/local, where compilers look first. Build with Debian's.
set(CMAKE_IGNORE_PREFIX_PATH /usr/local)
set(debianLibraries /usr/lib/${CMAKE_LIBRARY_ARCHITECTURE})
set(ENV{PKG_CONFIG_LIBDIR} ${debianLibraries}/pkgconfig:/usr/share/pkgconfig)
set(CMAKE_CXX_STANDARD_INCLUDE_DIRECTORIES ${CMAKE_CXX_IMPLICIT_INCLUDE_DIRECTORIES})
list(REMOVE_ITEM CMAKE_CXX_STANDARD_INCLUDE_DIRECTORIES /usr/local/include)
add_link_options(-Wl,-rpath-link,${debianLibraries})
# Programs load libraries from /usr/local, too. Old versions of SDL and SQLite lack functions that the application calls.
# So links in build/lib, where programs look first, choose Debian's versions. Don't add libraries that other libraries
# also use: for example, a user's own curl may need their own OpenSSL.
set(CMAKE_BUILD_RPATH $ORIGIN/../lib)
file(MAKE_DIRECTORY ${CMAKE_LIBRARY_OUTPUT_DIRECTORY})
foreach(library libSDL2-2.0.so.0 libsqlite3.so.0)
    file(CREATE_LINK ${debianLibraries}/${library} ${CMAKE_LIBRARY_OUTPUT_DIRECTORY}/${library}
        RESULT ignored SYMBOLIC) # FAT has no links
endforeach()

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
enable_testing()
add_custom_target(thread_tests COMMENT "Tests of multithreaded parts")
include(GoogleTest)

# Sets `out` to the name of the current folder's target.
function(folder_name out)
    file(RELATIVE_PATH name ${CMAKE_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    string(REGEX REPLACE "^src/" "" name ${name})
    string(REPLACE "/" "_" name ${name})
    set(${out} ${name} PARENT_SCOPE)
endfunction()

# Links libraries by their pkg-config names.
function(link_packages target)
    foreach(package IN LISTS ARGN)
        # The prefix makes CMake forget libraries that it found in /usr/local before the folder was ignored.
        string(MAKE_C_IDENTIFIER debian_${package} id)
        if(NOT TARGET PkgConfig::${id})
            pkg_check_modules(${id} REQUIRED QUIET IMPORTED_TARGET GLOBAL ${package})
            # The shared precompiled headers don't work with these options.
            get_target_property(options PkgConfig::${id} INTERFACE_COMPILE_OPTIONS)
            if(options)
                list(REMOVE_ITEM options -D_REENTRANT -pthread)
                set_target_properties(PkgConfig::${id} PROPERTIES INTERFACE_COMPILE_OPTIONS "${options}")
            endif()
        endif()
        get_target_property(type ${target} TYPE)
        if(type STREQUAL "EXECUTABLE")
            target_link_libraries(${target} PRIVATE PkgConfig::${id})
        else()
            target_link_libraries(${target} PUBLIC PkgConfig::${id})
        endif()
    endforeach()
endfunction()

# Unity build: compiles several files of a library as one, which halves the time of a full build. Files changed since
# the last full build are compiled separately, so that small changes build fast. cmake/build.sh lists them in
# separate_files.txt.
set(JOIN_FILES OFF CACHE BOOL "compile several files as one")
if(JOIN_FILES)
    file(APPEND ${CMAKE_BINARY_DIR}/separate_files.txt "")
    file(STRINGS ${CMAKE_BINARY_DIR}/separate_files.txt separateFiles)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_BINARY_DIR}/separate_files.txt)
endif()
function(join_files target sources)
    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
    # A joined file includes the source files like headers, so GCC would warn about their anonymous namespaces.
    target_compile_options(${target} PRIVATE -Wno-subobject-linkage)
    list(FILTER sources INCLUDE REGEX "\\.cpp$")
    set(number 0)
    foreach(source IN LISTS sources)
        math(EXPR batch "${number} / 8")
        math(EXPR number "${number} + 1")
        file(RELATIVE_PATH name ${CMAKE_SOURCE_DIR} ${source})
        if(NOT name IN_LIST separateFiles)
            set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${batch})
        endif()
    endforeach()
endfunction()

function(common_setup target uses packages links)
    get_target_property(type ${target} TYPE)
    if(SANITIZE AND type STREQUAL "EXECUTABLE")
        target_sources(${target} PRIVATE ${CMAKE_SOURCE_DIR}/cmake/Sanitizers.cpp)
    endif()
    target_link_libraries(${target} PUBLIC Threads::Threads ${uses} ${links})
    link_packages(${target} ${packages})
    set_property(GLOBAL PROPERTY uses_${target} "${uses}")
endfunction()

# Builds the folder as a library. USES: other folders' targets; PACKAGES: pkg-config names; LINK: plain libraries;
# FAST: optimised for speed; OWN_HEADERS: doesn't use the shared precompiled headers.
function(folder_library)
    cmake_parse_arguments(arg "FAST;OWN_HEADERS" "" "USES;PACKAGES;LINK" ${ARGN})
    folder_name(target)
    file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
    add_library(${target} STATIC ${sources})
    set_target_properties(${target} PROPERTIES LINKER_LANGUAGE CXX)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/src)
    common_setup(${target} "${arg_USES}" "${arg_PACKAGES}" "${arg_LINK}")
    if(arg_FAST)
        target_compile_options(${target} PRIVATE -O2)
    elseif(NOT arg_OWN_HEADERS)
        use_shared_headers(${target})
    endif()
    if(JOIN_FILES)
        join_files(${target} "${sources}")
    endif()
endfunction()

# Builds the folder as a shared library with a C interface: lib<name>.so in build/lib.
function(native_library name)
    cmake_parse_arguments(arg "" "" "PACKAGES;LINK" ${ARGN})
    file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
    add_library(${name} SHARED ${sources})
    target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR}/native/include)
    target_compile_options(${name} PRIVATE -O2 -fvisibility=hidden)
    common_setup(${name} "" "${arg_PACKAGES}" "${arg_LINK}")
endfunction()

# Builds the folder as a test program. THREADS: CI also runs the tests with the sanitisers. DEADLINES: a filter for the
# names of tests that depend on real time, which CI repeats if they fail.
function(folder_tests)
    cmake_parse_arguments(arg "THREADS" "DEADLINES" "USES;PACKAGES;LINK" ${ARGN})
    folder_name(target)
    file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
    add_executable(${target} ${sources} ${CMAKE_SOURCE_DIR}/cmake/TestEnvironment.cpp)
    # Use the same flags as the libraries, because the shared precompiled headers require them.
    set_target_properties(${target} PROPERTIES POSITION_INDEPENDENT_CODE OFF)
    target_compile_options(${target} PRIVATE -fPIC)
    use_shared_headers(${target})
    target_include_directories(${target} PRIVATE ${CMAKE_SOURCE_DIR}/tests)
    # Tests run in the project's folder with relative paths, so that all copies of it can share the compiler cache.
    file(RELATIVE_PATH build ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR})
    target_compile_definitions(${target} PRIVATE SOURCE_FOLDER="." BUILD_FOLDER="${build}")
    common_setup(${target} "${arg_USES}" "${arg_PACKAGES}" "${arg_LINK};gtest;gmock;gtest_main")
    set(labels "")
    set(late LABELS deadlines)
    if(arg_THREADS)
        set(labels LABELS threads)
        set(late LABELS "threads deadlines") # a single label with both words, because a list would be split
        add_dependencies(thread_tests ${target})
    endif()
    macro(discover filter) # the timeout of 300 s is enough for a busy machine
        gtest_discover_tests(${target} DISCOVERY_MODE PRE_TEST TEST_PREFIX "${target}." TEST_FILTER "${filter}"
            WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} PROPERTIES TIMEOUT 300 ${ARGN})
    endmacro()
    discover("-${arg_DEADLINES}" ${labels})
    if(arg_DEADLINES)
        discover("${arg_DEADLINES}" ${late})
    endif()
endfunction()

# Adds the folder's *.pilot files as tests. Files with the same name up to the first dot, such as settings.1.pilot and
# settings.2.pilot, form one test: each restarts the application with the data stored by the previous ones. The pilot
# also finds scenes in the folder's own `content`. THREADS: CI also runs the tests with the sanitisers.
function(pilot_tests)
    cmake_parse_arguments(arg "THREADS" "TIMEOUT" "" ${ARGN})
    folder_name(name)
    if(NOT arg_TIMEOUT)
        set(arg_TIMEOUT 120)
    endif()
    set(labels deadlines)
    if(arg_THREADS)
        list(APPEND labels threads)
        add_dependencies(thread_tests pilot content)
    endif()
    file(GLOB scripts CONFIGURE_DEPENDS *.pilot)
    set(titles "")
    foreach(script IN LISTS scripts)
        get_filename_component(title ${script} NAME_WE)
        list(APPEND titles ${title})
        list(APPEND scripts_${title} ${script})
    endforeach()
    list(REMOVE_DUPLICATES titles)
    foreach(title IN LISTS titles)
        add_test(NAME ${name}.${title}
            COMMAND pilot --assets ${CMAKE_CURRENT_SOURCE_DIR}/content ${scripts_${title}})
        set_tests_properties(${name}.${title} PROPERTIES TIMEOUT ${arg_TIMEOUT} LABELS "${labels}")
    endforeach()
endfunction()

# Builds the folder as a program: build/bin/NAME.
function(folder_program name)
    cmake_parse_arguments(arg "" "" "USES;PACKAGES;LINK" ${ARGN})
    file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
    add_executable(${name} ${sources})
    common_setup(${name} "${arg_USES}" "${arg_PACKAGES}" "${arg_LINK}")
endfunction()

# Builds the folder as a benchmark program. A full build includes it, but it is only run by hand.
function(folder_bench)
    cmake_parse_arguments(arg "" "" "USES;PACKAGES;LINK" ${ARGN})
    folder_name(target)
    file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
    add_executable(${target} ${sources})
    target_compile_options(${target} PRIVATE -O2)
    common_setup(${target} "${arg_USES}" "${arg_PACKAGES}" "${arg_LINK};benchmark;benchmark_main")
endfunction()

# Adds headers that the installed Boost may lack. cmake/build.sh also does this before each build, because the user may
# have installed another version of Boost since CMake last ran.
execute_process(COMMAND ${CMAKE_SOURCE_DIR}/cmake/boost.sh ${CMAKE_BINARY_DIR} COMMAND_ERROR_IS_FATAL ANY)

# Removes the user-defined literals from the JSON library's main header. Nothing here uses them, but they would make
# every file compile the parser, which takes a tenth of the build time. A header without this text stays as it is.
file(READ /usr/include/nlohmann/json.hpp jsonHeader)
string(REGEX REPLACE "inline namespace literals.*// namespace literals" "" jsonHeader "${jsonHeader}")
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/include/nlohmann/json.hpp CONTENT "${jsonHeader}" @ONLY)
include_directories(SYSTEM ${CMAKE_BINARY_DIR}/include)
add_compile_definitions(JSON_USE_GLOBAL_UDLS=0)

# Precompiles standard headers that nearly every file needs.
file(WRITE ${CMAKE_BINARY_DIR}/shared_headers.cpp.in "")
configure_file(${CMAKE_BINARY_DIR}/shared_headers.cpp.in ${CMAKE_BINARY_DIR}/shared_headers.cpp COPYONLY)
add_library(shared_headers OBJECT ${CMAKE_BINARY_DIR}/shared_headers.cpp)
target_link_libraries(shared_headers PUBLIC Threads::Threads)
target_compile_options(shared_headers PRIVATE -fpch-preprocess)
target_precompile_headers(shared_headers PRIVATE
    <algorithm> <atomic> <chrono> <cmath> <condition_variable> <coroutine> <cstdint> <filesystem> <functional> <map>
    <memory> <mutex> <optional> <set> <span> <string> <string_view> <thread> <typeindex> <unordered_map> <variant>
    <vector> <boost/describe.hpp> <glm/glm.hpp> <glm/gtc/quaternion.hpp> <nlohmann/json.hpp>)

# Precompiled headers differ between build folders, so the compiler cache compares a checksum of their source instead.
# -dD adds the macros to this source.
if(CCACHE)
    get_target_property(headers shared_headers PRECOMPILE_HEADERS)
    list(TRANSFORM headers REPLACE "^(<.*>)$" "#include \\1\n")
    string(JOIN "" headers ${headers})
    file(WRITE ${CMAKE_BINARY_DIR}/shared_headers_text.cpp "${headers}")
    list(TRANSFORM CMAKE_CXX_STANDARD_INCLUDE_DIRECTORIES PREPEND -isystem OUTPUT_VARIABLE folders)
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 -E -P -dD -Iinclude ${folders} shared_headers_text.cpp
        WORKING_DIRECTORY ${CMAKE_BINARY_DIR} OUTPUT_VARIABLE text COMMAND_ERROR_IS_FATAL ANY)
    string(SHA256 sum "${text}")
    file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/shared_headers.dir/cmake_pch.hxx.gch.sum "${sum} ${SANITIZE}")
endif()

function(use_shared_headers target)
    target_compile_options(${target} PRIVATE -fpch-preprocess)
    target_precompile_headers(${target} REUSE_FROM shared_headers)
endfunction()
