# Sourced with a build folder: until the script has ended, no other one builds or tests there. What it starts closes
# file 9, so that nothing which stays keeps the folder.
mkdir -p "$1"
exec 9>"$1/lock"
flock -n 9 || { echo "Waiting until another build or test in $1 has ended" && flock 9; }
