#!/usr/bin/env bash
# Installs the Debian packages that are missing. Silent when there is nothing to do.
set -euo pipefail
installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' | sed -n 's/ installed$//p')
missing=()
while read -r name; do
    [[ $'\n'$installed$'\n' == *$'\n'$name$'\n'* ]] || missing+=("$name")
done < <(grep -v -e '^#' -e '^$' "$(dirname "$0")/packages.txt")
((${#missing[@]})) || exit 0

echo "Installing ${#missing[@]} packages: ${missing[*]}"
sudo=()
if [[ $(id -u) != 0 ]]; then
    sudo=(sudo)
    # Where root has a password, Debian lets nobody else use sudo.
    if ! { command -v sudo >/dev/null && sudo true; }; then
        printf 'Please install them as root first: su -c %q\n' "$(printf %q "$(realpath "$0")")" >&2
        exit 1
    fi
fi
# The machine's daily update may hold the lists and the downloads for some minutes, and apt-get gives up at once.
Apt() {
    local told
    until output=$("${sudo[@]}" env LC_ALL=C.UTF-8 DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1); do
        [[ $output == *"Could not get lock"* ]] && ((SECONDS < 900)) || return 1
        [[ ${told-} ]] || echo "Waiting until another program has finished with the machine's packages"
        told=yes
        sleep 3
    done
}
# A source that is gone, as the disc that the machine was installed from, holds nothing back that the others have.
Apt update || true
update=$output
Apt install -y --no-install-recommends "${missing[@]}" || { echo "${update:+$update$'\n'}$output" >&2; exit 1; }
