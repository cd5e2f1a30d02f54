#!/usr/bin/env python3
"""Names the files that clang-format would change."""

import os
import shutil
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path


def unformatted(files):
    command = ["clang-format-19", "--dry-run", "--ferror-limit=1", *files]
    lines = subprocess.run(command, capture_output=True, text=True).stderr.splitlines()
    return {line.split(":")[0] for line in lines if "clang-format" in line}


def main():
    if not shutil.which("clang-format-19"):
        print("skipped: clang-format-19 isn't installed, and other versions format differently")
        return 77
    os.chdir(sys.argv[1])
    files = [str(file) for folder in ("src", "native", "tools", "tests", "bench")
             for file in Path(folder).rglob("*") if file.suffix in (".h", ".cpp")]
    count = os.cpu_count()
    with ThreadPoolExecutor() as pool:
        found = sorted(set().union(*pool.map(unformatted, [files[i::count] for i in range(count)])))
    for file in found:
        print(f"{file}: run clang-format-19 -i on it")
    return 1 if found else 0


if __name__ == "__main__":
    sys.exit(main())
