#!/usr/bin/env bash
# Installs missing Debian packages. Prints nothing if there are none.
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
    # If root has a password, Debian doesn't let other users use sudo.
    if ! { command -v sudo >/dev/null && sudo true; }; then
        printf 'Please install them as root first: su -c %q\n' "$(printf %q "$(realpath "$0")")" >&2
        exit 1
    fi
fi
# apt-get fails at once if another program has the lock, such as the machine's daily update. That may take minutes.
Apt() {
    local told
    until output=$("${sudo[@]}" env LC_ALL=C.UTF-8 DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1); do
        [[ $output == *"Could not get lock"* ]] && ((SECONDS < 900)) || return 1
        [[ ${told-} ]] || echo "Waiting until another program has finished with the machine's packages"
        told=yes
        sleep 3
    done
}
# One package source may be gone, for example the installation disc. The others may still have all packages.
Apt update || true
update=$output
Apt install -y --no-install-recommends "${missing[@]}" || { echo "${update:+$update$'\n'}$output" >&2; exit 1; }
