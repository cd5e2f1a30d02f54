#!/usr/bin/env python3
"""Finds violations of the code style that a pattern can detect."""

import re
import sys
from pathlib import Path

NUMBER = r"(u?int(8|16|32|64)_t|int|float|double|size_t|char|bool|long|unsigned|char16_t|char32_t)"
RULES = [
    (r"\bstd::(size_t|u?int(8|16|32|64)_t)\b", "write size_t, int64_t and similar types without std::"),
    (rf"\bstatic_cast<{NUMBER}>", "convert numbers like this: int(value)"),
    (r"^[^\"]*(?<![\w\"])_(?!exit\b)[a-z]\w*", "names must not begin with an underscore"),
    (r"^\s*//\s*[-=*#]{3,}", "no banner comments; start a new file instead"),
]


def main(root):
    faults = []
    for folder in ("src", "native", "tools", "tests", "bench"):
        for file in sorted(Path(root, folder).rglob("*")):
            if file.suffix not in (".h", ".cpp"):
                continue
            for number, line in enumerate(file.read_text().splitlines(), 1):
                faults += [f"{file}:{number}: {advice}" for rule, advice in RULES if re.search(rule, line)]
    print("\n".join(faults) or "All files follow the code style")
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(sys.argv[1]))
