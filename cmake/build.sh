#!/usr/bin/env bash
# cmake/build.sh FOLDER [-DOPTION=…] [-- TARGET …]: installs missing packages and builds the project into FOLDER.
set -euo pipefail
cd "$(dirname "$0")/.."
odd='"#$;<>[\]|'
if [[ $PWD == *["$odd"]* ]]; then
    echo "CMake can't build in a folder whose path contains one of $odd. Please rename it: $PWD" >&2
    exit 1
fi
. cmake/environment.sh
folder=$1
shift
options=()
while (($#)) && [[ $1 != -- ]]; do options+=("$1"); shift; done
targets=()
if (($#)); then shift; for name in "$@"; do targets+=(--target "$name"); done; fi
# A build without targets includes the tests and benchmarks, which need more packages than the application.
if [[ ${*:-tests} == *@(test|bench)* ]]; then cmake/setup.sh tests; else cmake/setup.sh; fi
. cmake/lock.sh "$folder"
# On a full disk, CMake calls the compiler broken, and the linker crashes and asks for a bug report.
trap 'if (($? && $(df -m --output=avail "$folder" | tail -1) < 1000)); then
    echo "The disk is nearly full. Please free some space: the application needs 1 GB, with all tests 3 GB" >&2
fi' EXIT
cmake/boost.sh "$folder"
cmake/updates.sh "$folder"
# The compiler cache is in the home folder, which may be missing or read-only.
cache=$(ccache --get-config cache_dir)
{ mkdir -p "$cache" && [[ ! $(find "$cache" -maxdepth 2 -type d ! -writable -print -quit) ]]; } 2>/dev/null ||
    export CCACHE_DIR=$(realpath "$folder")/ccache
echo "Building into $folder"
# A build folder that was moved or copied with the project would still build at its old location.
made=$(sed -n 's/^CMAKE_CACHEFILE_DIR:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null) || true
[[ $made -ef $folder ]] || rm -f "$folder/build.ninja"
if [[ ! -e $folder/build.ninja ]]; then
    options+=(--fresh -DJOIN_FILES=ON) # compiling several files as one halves the time of a full build
    rm -f "$folder/full_build_start"
fi
# Files that have changed since the full build are compiled separately from now on, so small changes build fast.
[[ -e $folder/full_build_start ]] || touch "$folder/full_build_start"
find src -name '*.cpp' -newer "$folder/full_build_start" | sort >"$folder/separate_files.new"
cmp -s "$folder"/separate_files.{new,txt} || cp "$folder"/separate_files.{new,txt}
# Later builds run CMake again automatically if necessary.
if [[ ! -e $folder/build.ninja ]] || ((${#options[@]})); then
    output=$(cmake -S . -B "$folder" -G Ninja "${options[@]}") || { echo "$output" >&2; exit 1; }
fi
# If the compilers need more memory than is free, the build takes ten times as long. Nearly all of them need less than
# 0.7 GB. In a container, /proc/meminfo shows the host's memory, and memory.max contains the limit in bytes, or "max".
jobs=$({ cat /proc/meminfo /sys/fs/cgroup/memory.max 2>/dev/null || true; } | awk -v max="$(($(nproc) + 2))" '
    /^MemAvailable/ {free = $2 * 1024}
    /^[0-9]+$/ && $1 < free {free = $1}
    END {jobs = int(free / 7e8); print (jobs < 1 ? 1 : jobs < max ? jobs : max)}')
cmake --build "$folder" --parallel "$jobs" "${targets[@]}"
