#!/usr/bin/env bash
# cmake/build.sh FOLDER [-DOPTION=…] [-- TARGET …]: installs what is missing and builds the project into FOLDER.
set -euo pipefail
cd "$(dirname "$0")/.."
cmake/setup.sh
folder=$1
shift
options=()
while (($#)) && [[ $1 != -- ]]; do options+=("$1"); shift; done
targets=()
if (($#)); then shift; for name in "$@"; do targets+=(--target "$name"); done; fi
echo "Building into $folder"
cmake -S . -B "$folder" -G Ninja "${options[@]}" >"/tmp/configure.$$" || { cat "/tmp/configure.$$" >&2; exit 1; }
rm -f "/tmp/configure.$$"
cmake --build "$folder" "${targets[@]}"
