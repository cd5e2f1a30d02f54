#!/usr/bin/env python3
"""Checks that source files only include headers of folders that their folder may use.

A folder may include its own files, and those of the folders that its CMakeLists.txt names after USES, directly or
indirectly. The table below says which folders it may name there.
"""

import re
import sys
from pathlib import Path

ENGINE = "engine_core engine_assets engine_scene engine_render engine_display engine_physics engine_sound engine_video " \
         "engine_net engine_host"

# For each folder: the folders that it may use. It may also use everything that those folders may use.
MAY_USE = {
    "engine_core": "",
    "engine_assets": "engine_core",
    "engine_scene": "engine_assets",
    "engine_render": "engine_scene",
    "engine_display": "engine_render",
    "engine_physics": "engine_scene",
    "engine_sound": "engine_scene",
    "engine_video": "engine_scene engine_render engine_sound",
    "engine_net": "engine_core",
    "engine_host": "engine_display engine_physics engine_sound engine_video engine_net",
    "widgets": ENGINE,
    "records": "engine_core",
    "framework": "widgets records",
    "device_sdk": "framework",
    "native_math": "framework",
    "devices": "device_sdk",
    "signal": "devices native_math",
    "training": "signal",
    "backend": "engine_net",
    "cloud": "backend framework",
    "startup": "training cloud",
    # Games use the application only through game_host. Only game_host_binding uses both sides.
    "game_host": "framework",
    "game_host_binding": "game_host startup",
    "games_flight": "game_host",
    "games": "games_flight",
    "games_pieces": "games", # the developers' scene, which shows objects of all games
    "ui_shell": "games game_host_binding",
    "ui_training": "ui_shell",
    "app": "ui_training games_pieces",
}
# The folders that may include the interfaces of the native libraries.
NATIVE_USERS = {"device_sdk", "native_math", "app"}


def allowed(target, table, seen=None):
    """Returns the target and everything that it uses, directly or indirectly."""
    seen = set() if seen is None else seen
    if target not in seen:
        seen.add(target)
        for other in table.get(target, "").split():
            allowed(other, table, seen)
    return seen


def group(target):
    """Returns the name of the table's entry for a target. Games share one entry, and subfolders use their parent's."""
    while target not in MAY_USE and "_" in target:
        target = target.rsplit("_", 1)[0]
    return target


def are_two_games(one, other):
    """Returns True for two different games, which may not use each other. Code that games share has its own folder."""
    return group(one) == group(other) == "games" and one.split("_")[1] != other.split("_")[1]


def read_uses(folder):
    text = (folder / "CMakeLists.txt").read_text()
    match = re.search(r"folder_(?:library|program)\(([^)]*)\)", text)
    words = match.group(1).split() if match else []
    if "USES" not in words:
        return []
    uses = []
    for word in words[words.index("USES") + 1:]:
        if word.isupper():
            break
        uses.append(word)
    return uses


def main(source):
    folders = {"_".join(file.parent.relative_to(source).parts): file.parent
               for file in source.rglob("CMakeLists.txt")}
    native = {file.name for file in (source.parent / "native/include").glob("*.h")}
    uses = {target: read_uses(folder) for target, folder in folders.items()}
    table = {target: " ".join(used) for target, used in uses.items()}
    faults = []

    for target, used in uses.items():
        if group(target) not in MAY_USE:
            faults.append(f"{folders[target]}: is missing in the table of check_includes.py")
            continue
        reach = allowed(group(target), MAY_USE)
        for other in used:
            if other in folders and (group(other) not in reach or are_two_games(target, other)):
                faults.append(f"{folders[target]}/CMakeLists.txt: {target} may not use {other}")

    for target, folder in folders.items():
        reach = allowed(target, table)
        for file in sorted(folder.glob("*.h")) + sorted(folder.glob("*.cpp")):
            for number, line in enumerate(file.read_text().splitlines(), 1):
                match = re.match(r'\s*#include "([^"]+)"', line)
                if not match:
                    continue
                included = match.group(1)
                owner = "_".join(Path(included).parts[:-1])
                if included in native:
                    if group(target) not in NATIVE_USERS:
                        faults.append(f"{file}:{number}: {target} may not include the native {included}")
                elif not (source / included).exists():
                    faults.append(f"{file}:{number}: {included} does not exist; includes start at src/")
                elif owner not in reach:
                    faults.append(f"{file}:{number}: {target} includes {included}, but does not use {owner}")

    print("\n".join(faults) or f"{len(folders)} folders include only what they may use")
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(Path(sys.argv[1]).resolve()))
