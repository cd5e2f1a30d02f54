#!/usr/bin/env bash
# cmake/updates.sh FOLDER: deletes all compiled files in the build folder if the compiler or a library was updated or
# removed. Ninja compares only dates, and a package's files have the date at which the package was made, which can be
# before the last build. The compiler cache still has the files whose headers haven't changed.
set -euo pipefail
cd "$1"
# Ignore linux-libc-dev, because each update of the kernel also updates it, but stays compatible.
versions=$(dpkg-query -W -f='${db:Status-Status} ${Package} ${Version}\n' 'g++*' '*-dev' 2>/dev/null |
    sed -n 's/^installed //p' | grep -v ^linux-libc-dev) || true
[[ $versions != "$(cat versions.txt 2>/dev/null)" ]] || exit 0
# Additional packages, such as those that only the tests need, don't change the compiled files.
if [[ ! -e versions.txt ]] || grep -qvxFf <(echo "$versions") versions.txt; then
    find . \( -name '*.o' -o -name '*.gch' \) -delete
    # Let CMake look for the compiler and the libraries again.
    rm -rf CMakeFiles/[0-9]*
    [[ ! -e CMakeCache.txt ]] || sed -i /^__pkg_config_checked_/d CMakeCache.txt
fi
echo "$versions" >versions.txt
