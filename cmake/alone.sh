# Sourced with a build folder: until the script has ended, no other one builds or tests there. A build keeps file 9, as
# it may outlive a script that is killed. Tests close it, so that nothing which they leave keeps the folder.
mkdir -p "$1"
# After "sudo ./run" its files are root's.
if [[ $(find "$1" ! -user "$(id -u)" ! -writable -print -quit 2>/dev/null) ]]; then
    printf 'Another user has built here. Please take it back first: sudo chown -R %q %q\n' \
        "$(id -un)" "$(realpath "$1")" >&2
    exit 1
fi
exec 9>"$1/lock"
flock -n 9 || { echo "Waiting until another build or test in $1 has ended" && flock 9; }
