#!/usr/bin/env bash
# Installs the Debian packages that are missing. Silent when there is nothing to do.
set -euo pipefail
installed=$(dpkg-query -W -f='${Package} ${Status}\n' | sed -n 's/ install ok installed$//p')
mapfile -t missing < <(grep -v -e '^#' -e '^$' "$(dirname "$0")/packages.txt" | grep -vxF "$installed")
((${#missing[@]})) || exit 0

sudo=()
if [[ $(id -u) != 0 ]]; then
    command -v sudo >/dev/null || { echo "Please install these packages first: ${missing[*]}" >&2; exit 1; }
    sudo=(sudo)
fi
echo "Installing ${#missing[@]} packages: ${missing[*]}"
"${sudo[@]}" apt-get update -qq
"${sudo[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
