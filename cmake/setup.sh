#!/usr/bin/env bash
# cmake/setup.sh [tests]: installs missing Debian packages, with "tests" also those that only tests need. Prints nothing
# if there are none.
set -euo pipefail
# Installed packages, and the names that they provide.
installed=$(dpkg-query -W -f='${db:Status-Status} ${Package} ${Provides}\n' |
    sed -n 's/^installed //p' | tr -s ', ' '\n')
missing=()
optional=()
while read -r name; do
    if [[ $'\n'$installed$'\n' =~ $'\n'(${name%\?})$'\n' ]]; then continue; fi
    if [[ $name == *\? ]]; then optional+=("${name%\?}"); else missing+=("${name%%|*}"); fi
done < <(cd "$(dirname "$0")" && grep -hv -e '^#' -e '^$' packages.txt ${1:+test_packages.txt})
# Prints the missing optional packages that this Debian has.
Available() { ((!${#optional[@]})) || apt-cache madison "${optional[@]}" | awk '{print $1}' | sort -u; }
[[ ${missing[*]-}$(Available) ]] || exit 0

echo "Some packages are missing. Updating the package lists"
sudo=()
if [[ $(id -u) != 0 ]]; then
    sudo=(sudo)
    # If root has a password, Debian's installer doesn't set up sudo.
    if ! { command -v sudo >/dev/null && sudo true; }; then
        printf 'Please install them as root first: su -c %q\n' "$(printf %q "$(realpath "$0")")${1:+ $1}" >&2
        exit 1
    fi
fi
# apt-get fails at once if another program has locked the package database, as the daily update may do for minutes.
# LANGUAGE is removed because it would translate the messages that this script searches for.
Apt() {
    local told
    until output=$("${sudo[@]}" env -u LANGUAGE LC_ALL=C.UTF-8 DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1); do
        [[ $output == *"Could not get lock"* ]] && ((SECONDS < 900)) || return 1
        [[ ${told-} ]] || echo "Waiting until another program has finished installing packages"
        told=yes
        sleep 3
    done
}
# Ignore errors, because a package source may be missing, such as the installation disc. The others may be enough.
Apt update || true
update=$output
missing+=($(Available))
echo "Installing packages: ${missing[*]}"
# Libraries from Debian's backports, such as newer graphics drivers, need development packages from there. Don't install
# anything else from backports, because that would also upgrade system software, such as systemd.
backports=$(dpkg-query -W -f='${Version} src:${source:Package}\n' | sed -n 's/.*~bpo.* //p' | sort -u)
if [[ $backports ]]; then
    preferences=$(mktemp)
    trap 'rm "$preferences"' EXIT
    {
        cat /etc/apt/preferences 2>/dev/null || true
        printf '\nPackage: %s\nPin: release n=*-backports\nPin-Priority: 990\n' "${backports//$'\n'/ }"
    } >"$preferences"
fi
# Never remove packages, because other programs may need them.
Apt install ${preferences:+-o "Dir::Etc::preferences=$preferences"} -y --no-remove --no-install-recommends \
    "${missing[@]}" || {
    output=${update:+$update$'\n'}$output
    echo "$output" >&2
    if [[ $output == *"enough free space"* || $output == *"No space left"* ]]; then
        echo "The disk has too little space for the packages. Please free some, then try again." >&2
        exit 1
    fi
    advice="Please install the packages yourself."
    if [[ $output == *"Failed to fetch"* ]]; then
        advice="Please check the internet connection, then try again. If that fails, install the packages yourself."
    fi
    command="apt-get install --ignore-hold --no-install-recommends ${missing[*]}"
    # "su" also works for users without sudo, who ran this script as root.
    if ((${#sudo[@]})); then command="sudo $command"; else command="su -c '$command'"; fi
    printf '%s\n' "$advice This command first shows what it would change or remove:" "$command" >&2
    exit 1
}
