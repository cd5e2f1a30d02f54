# Source this file with a build folder: it locks the folder until the script ends, so that no other script builds or
# tests there. Builds inherit the lock as file descriptor 9, because they may outlive a script that is killed. Tests
# close the descriptor, so that processes which they leave behind don't hold the lock.
mkdir -p "$1"
# After "sudo ./run", the files belong to root.
if [[ $(find "$1" ! -user "$(id -u)" ! -writable -print -quit 2>/dev/null) ]]; then
    printf 'The build folder has files of another user. Please take them over first: sudo chown -R %q %q\n' \
        "$(id -un)" "$(realpath "$1")" >&2
    exit 1
fi
exec 9>"$1/lock"
flock -n 9 || { echo "Waiting until another build or test in $1 has ended" && flock 9; }
