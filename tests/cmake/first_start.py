#!/usr/bin/env python3
"""Runs the real build scripts on a tiny project, with fake system programs that simulate different machines."""

import os
import shutil
import subprocess
import tempfile
import unittest
from pathlib import Path

SCRIPTS = Path(__file__).parents[2] / "cmake"
PROJECT = """cmake_minimum_required(VERSION 3.25)
project(small LANGUAGES NONE)
add_custom_target(built ALL COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/built VERBATIM)
"""


class FirstStart(unittest.TestCase):
    def setUp(self):
        self.folder = Path(self.enterContext(tempfile.TemporaryDirectory()))
        self.project = self.folder / "Ann's trainer (1)"
        (self.project / "src").mkdir(parents=True)
        shutil.copytree(SCRIPTS, self.project / "cmake")
        (self.project / "CMakeLists.txt").write_text(PROJECT)
        (self.project / "cmake/packages.txt").write_text("some-package\n")
        (self.folder / "bin").mkdir()
        self.program("apt-get", f"[[ $2 == install ]] && echo $* >'{self.folder}/installed'")  # "apt-get update" fails

    def program(self, name, text):
        """Replaces a system program with this script."""
        file = self.folder / "bin" / name
        file.write_text(f"#!/bin/bash\n{text}\n")
        file.chmod(0o755)

    def run_script(self, *command):
        path = f"{self.folder}/bin:{os.environ['PATH']}"
        return subprocess.run(command, env={**os.environ, "PATH": path}, capture_output=True, text=True)

    def build(self, project):
        (project / "cmake/packages.txt").write_text("")
        result = self.run_script(project / "cmake/build.sh", "build")
        self.assertEqual(result.returncode, 0, result.stdout + result.stderr)
        (project / "build/built").unlink()

    def test_copied_or_moved_project_builds_in_its_new_folder(self):
        self.build(self.project)
        copy = shutil.copytree(self.project, self.folder / "trainer (copy)")
        self.build(copy)
        self.assertFalse((self.project / "build/built").exists())
        self.build(self.project.rename(self.folder / "trainer"))

    def test_compilers_fit_into_the_free_memory(self):
        (self.project / "cmake/packages.txt").write_text("")
        self.program("nproc", "echo 8")
        self.program("cmake", "echo $*")
        for free, limit, compilers in ((4_300_000, "max", 6), (60_000_000, "max", 10), (60_000_000, 1_500_000_000, 2),
                                       (300_000, "max", 1)):
            with self.subTest(free=free, limit=limit):
                self.program("cat", f"printf 'MemAvailable: {free} kB\n{limit}\n'") # /proc/meminfo and memory.max
                result = self.run_script(self.project / "cmake/build.sh", "build")
                self.assertIn(f"--parallel {compilers}\n", result.stdout, result.stderr)

    def test_setup_installs_packages_even_if_the_update_fails(self):
        self.program("id", "echo 0")
        self.assert_installs(self.project / "cmake/setup.sh")

    def test_setup_without_sudo_prints_a_command_that_works(self):
        self.program("id", "echo ${ROOT-1000}")
        self.program("sudo", "exit 1")
        self.program("su", 'ROOT=0 bash -c "$2"')
        refused = self.run_script(self.project / "cmake/setup.sh")
        self.assertEqual(refused.returncode, 1)
        self.assert_installs("bash", "-c", refused.stderr.partition("first: ")[2])

    def assert_installs(self, *command):
        result = self.run_script(*command)
        self.assertEqual(result.returncode, 0, result.stdout + result.stderr)
        self.assertIn("some-package", (self.folder / "installed").read_text())


if __name__ == "__main__":
    unittest.main()
