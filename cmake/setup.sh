#!/usr/bin/env bash
# Installs missing Debian packages. Prints nothing if there are none.
set -euo pipefail
installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' | sed -n 's/ installed$//p')
missing=()
while read -r name; do
    [[ $'\n'$installed$'\n' =~ $'\n'($name)$'\n' ]] || missing+=("$name") # apt-get also treats the name as a regex
done < <(grep -v -e '^#' -e '^$' "$(dirname "$0")/packages.txt")
((${#missing[@]})) || exit 0

echo "Installing ${#missing[@]} packages: ${missing[*]}"
sudo=()
if [[ $(id -u) != 0 ]]; then
    sudo=(sudo)
    # If root has a password, Debian's installer doesn't set up sudo.
    if ! { command -v sudo >/dev/null && sudo true; }; then
        printf 'Please install them as root first: su -c %q\n' "$(printf %q "$(realpath "$0")")" >&2
        exit 1
    fi
fi
# apt-get fails at once if another program has locked the package database, as the daily update may do for minutes.
Apt() {
    local told
    until output=$("${sudo[@]}" env LC_ALL=C.UTF-8 DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1); do
        [[ $output == *"Could not get lock"* ]] && ((SECONDS < 900)) || return 1
        [[ ${told-} ]] || echo "Waiting until another program has finished installing packages"
        told=yes
        sleep 3
    done
}
# Ignore errors, because a package source may be missing, such as the installation disc. The others may be enough.
Apt update || true
update=$output
Apt install -y --no-install-recommends "${missing[@]}" || { echo "${update:+$update$'\n'}$output" >&2; exit 1; }
