#!/usr/bin/env bash
# make.sh FILM [FOLDER]: renders the film with its sound. Intermediate files are kept in the folder, and complete
# passages and music there aren't made again. Takes a quarter of an hour on eight idle cores.
set -euo pipefail
film=$(realpath "$1")
work=$(realpath "${2:-/tmp/film-workshop}")
cd "$(dirname "$0")/../../.."
here=tools/workshop
mkdir -p "$work"

cmake/build.sh build -- film content.packed
PYTHONPATH=$PWD/$here/film:$PWD/$here blender -b --factory-startup --python-use-system-env --python-exit-code 1 \
    -P $here/lowpoly.py -- "$work" $here/film/voyage.py $here/film/meadow.py $here/film/snow.py

# passage SCENE FROM TO: renders a passage as nearly lossless video. The file gets its final name when it is complete.
passage() {
    [[ -e $work/$1.mkv ]] && return
    nice build/bin/film "$work" "$1" "$2" "$3" 50 |
        nice ffmpeg -v error -y -f rawvideo -pix_fmt rgba -s 1920x1080 -r 50 -i - -vf vflip,scale=1280:720:flags=area \
            -pix_fmt yuv420p -c:v libx264 -preset ultrafast -crf 8 "$work/$1.part.mkv"
    mv "$work/$1.part.mkv" "$work/$1.mkv"
}
passage Voyage 0 90
passage Meadow 0 54
passage Snow 14 72 # before that, hardly any snow falls

for piece in morning evening; do
    [[ -e $work/film-$piece.ogg ]] && continue
    $here/sound/sound.py piece $here/sound/pieces/film-$piece.piece --out "$work/part"
    mv "$work/part/film-$piece.ogg" "$work"
done

# Each passage fades into the next, and the last one into the first: 188 seconds, as long as the music.
nice ffmpeg -v error -y -i "$work/Voyage.mkv" -i "$work/Meadow.mkv" -i "$work/Snow.mkv" -t 4.68 -i "$work/Voyage.mkv" \
    -i "$work/film-morning.ogg" -i "$work/film-evening.ogg" -filter_complex "
    [0:v]trim=start=4.68,setpts=PTS-STARTPTS,fps=50[voyage]; [1:v]fps=50[meadow]; [2:v]fps=50[snow]; [3:v]fps=50[again];
    [voyage][meadow]xfade=duration=4.66:offset=80.66[a]; [a][snow]xfade=duration=4.66:offset=130[b];
    [b][again]xfade=duration=4.68:offset=183.32,trim=end_frame=9400,format=yuv420p10le[film]" \
    -map "[film]" -map 4 -map 5 -c:v libsvtav1 -preset 8 -crf 48 -g 250 -c:a libopus -b:a 42k -t 188 \
    -map_metadata -1 -fflags +bitexact "$film"
