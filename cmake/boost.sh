#!/usr/bin/env bash
# cmake/boost.sh FOLDER: unpacks the headers of Boost.Describe into the build folder if the installed Boost lacks them.
set -euo pipefail
# Only the usual version of Debian 12 lacks them. Debian's newer ones can't be installed beside it, nor beside packages
# that need it, such as SciPy.
[[ $(dpkg-query -W -f='${db:Status-Status}' libboost1.74-dev 2>/dev/null) == installed ]] || exit 0
cd "$1"
[[ ! -e include/boost ]] || exit 0

echo "Downloading headers that the installed version of Boost lacks"
rm -rf boost.new # left by an interrupted download
mkdir -p include boost.new/lists/partial
cd boost.new
Apt() { output=$(apt-get -qq -o APT::Sandbox::User=root "$@" 2>&1); }
# If the system's package lists are missing or old, use new ones in this folder, which doesn't need root.
own=(-o "Dir::State::lists=$PWD/lists" -o "Dir::Cache=$PWD/cache")
Apt download libboost1.81-dev || { Apt "${own[@]}" update || true; Apt "${own[@]}" download libboost1.81-dev; } || {
    echo "$output" >&2
    echo "The package libboost1.81-dev can't be downloaded. Please check the internet connection and the free disk" \
        "space, then try again." >&2
    exit 1
}
dpkg-deb --fsys-tarfile libboost*.deb | tar x --strip-components=3 --wildcards './usr/include/boost/describe*'
mv boost ../include
rm -r ../boost.new
