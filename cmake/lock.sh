# Usage in a script: . cmake/lock.sh FOLDER. Locks the build folder until the script ends, so that no other script
# builds or tests there. Builds inherit the lock as file descriptor 9, because they may outlive a script that is killed.
# Tests close the descriptor, because processes that they leave behind would otherwise hold the lock.
mkdir -p "$1"
# After "sudo ./run", the files belong to root.
if [[ $(find "$1" ! -user "$(id -u)" ! -writable -print -quit 2>/dev/null) ]]; then
    printf 'Some files in the build folder belong to another user. Please change their owner first: sudo chown -R %q %q\n' \
        "$(id -un)" "$(realpath "$1")" >&2
    exit 1
fi
exec 9>"$1/lock"
flock -n 9 || { echo "Waiting until another build or test in $1 has ended" && flock 9; }
