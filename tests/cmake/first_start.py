#!/usr/bin/env python3
"""Runs the real build scripts on a tiny project, with fake system programs that simulate different machines."""

import os
import re
import shutil
import subprocess
import tempfile
import unittest
from pathlib import Path
from unittest import mock

SCRIPTS = Path(__file__).parents[2] / "cmake"
PROJECT = """cmake_minimum_required(VERSION 3.25)
project(small LANGUAGES NONE)
add_custom_target(built ALL COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/built VERBATIM)
"""


class FirstStart(unittest.TestCase):
    def setUp(self):
        # Not in /tmp, because programs there may be forbidden.
        self.folder = Path(self.enterContext(tempfile.TemporaryDirectory(dir=os.getcwd())))
        self.project = self.folder / "Ann's trainer (1)"
        (self.project / "src").mkdir(parents=True)
        shutil.copytree(SCRIPTS, self.project / "cmake")
        environment = self.project / "cmake/environment.sh"
        environment.write_text(environment.read_text().replace("PATH=", "PATH=$FOLDER/bin:"))
        (self.project / "CMakeLists.txt").write_text(PROJECT)
        (self.project / "cmake/packages.txt").write_text("some-package\n")
        (self.project / "cmake/test_packages.txt").write_text("")
        (self.folder / "bin").mkdir()
        self.program("apt-get", '[[ $2 == install ]] && echo $* >"$FOLDER/installed"')  # "apt-get update" fails
        self.program("dpkg-query", "")  # no packages are installed

    def program(self, name, text):
        """Replaces a system program with this script, in which $FOLDER is the test's folder."""
        file = self.folder / "bin" / name
        file.write_text(f"#!/bin/bash\n{text}\n")
        file.chmod(0o755)

    def run_script(self, *command):
        variables = {"FOLDER": str(self.folder), "PATH": f"{self.folder}/bin:{os.environ['PATH']}"}
        return subprocess.run(command, env={**os.environ, **variables}, capture_output=True, text=True)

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

    def test_tools_and_settings_for_other_projects_are_ignored(self):
        conda = self.folder / "conda"
        conda.mkdir()
        for name in ("cmake", "libstdc++.so.6"):
            (conda / name).write_text("#!/bin/false\n")
            (conda / name).chmod(0o755)
        with mock.patch.dict(os.environ, PATH=f"{conda}:{os.environ['PATH']}", LD_LIBRARY_PATH=str(conda),
                             CMAKE_TOOLCHAIN_FILE="missing"):
            self.build(self.project)

    def test_libraries_in_usr_local_are_ignored(self):
        local = self.folder / "local"
        (local / "include").mkdir(parents=True)
        for header in ("SDL.h", "sqlite3.h"):
            (local / "include" / header).write_text("#error another version\n")
        (local / "lib/pkgconfig").mkdir(parents=True)
        (local / "lib/pkgconfig/sdl2.pc").write_text(
            "Name: a\nDescription: a\nVersion: 99\nCflags: -I/usr/local/include\nLibs: -L/usr/local/lib -lSDL2\n")
        for name, file in (("SDL2", "libSDL2-2.0.so.0"), ("sqlite3", "libsqlite3.so.0"), ("icui18n", "libicui18n.so.0")):
            subprocess.run(["g++", "-shared", f"-Wl,-soname,{file}", "-o", local / "lib" / file], check=True)
            (local / f"lib/lib{name}.so").symlink_to(file)

        (self.project / "CMakeLists.txt").write_text("cmake_minimum_required(VERSION 3.25)\nproject(small)\n"
            "include(cmake/Folders.cmake)\nfolder_program(small PACKAGES sdl2 sqlite3 icu-i18n)\n")
        (self.project / "main.cpp").write_text("#include <SDL.h>\n#include <sqlite3.h>\n#include <unicode/ucol.h>\n"
            "int main() { ucol_close(0); return SDL_GetTicks64() + sqlite3_libversion_number() == 0; }\n")
        (self.project / "cmake/packages.txt").write_text("")
        describe = self.project / "build/include/boost/describe.hpp"  # some versions of Boost lack this header
        describe.parent.mkdir(parents=True)
        describe.touch()
        unshare = ("unshare", "-m") if os.getuid() == 0 else ("unshare", "-rm")
        if self.run_script(*unshare, "mount", "--bind", local, "/usr/local").returncode != 0:
            self.skipTest("this machine doesn't let the test mount folders")
        result = self.run_script(*unshare, "bash", "-ec", """
            mount --bind "$1" /usr/local
            /sbin/ldconfig -X -C "$1/cache"
            mount --bind "$1/cache" /etc/ld.so.cache
            "$0/cmake/build.sh" "$0/build" -- small
            "$0/build/bin/small" """, self.project, local)
        self.assertEqual(result.returncode, 0, result.stdout + result.stderr)

    def test_only_updated_libraries_cause_a_new_build(self):
        (self.project / "CMakeLists.txt").write_text("cmake_minimum_required(VERSION 3.25)\n"
            "project(small)\ninclude(cmake/Folders.cmake)\nadd_subdirectory(src/version)\n"
            "folder_program(small USES version)\n")
        (self.project / "main.cpp").write_text("int Version();\nint main() { return Version(); }\n")
        folder = self.project / "src/version"
        folder.mkdir()
        (folder / "CMakeLists.txt").write_text("folder_library()\n")
        (folder / "Version.cpp").write_text("int Version() { return BOOST_DESCRIBE_VERSION; }\n")
        (self.project / "cmake/packages.txt").write_text("")
        # Precompile only one header, because all of them would take ten seconds.
        rules = self.project / "cmake/Folders.cmake"
        rules.write_text(re.sub(r"(?s)<algorithm>.*<nlohmann/json.hpp>", "<boost/describe.hpp>", rules.read_text()))
        header = self.project / "build/include/boost/describe.hpp"
        header.parent.mkdir(parents=True)
        build = (self.project / "cmake/build.sh", "build", "--", "small")
        for version in (1, 2):
            self.program("dpkg-query", f"echo installed libboost-dev {version}")
            header.write_text(f"#define BOOST_DESCRIBE_VERSION {version}\n")
            os.utime(header, (0, 0))  # package files can be older than the last build
            result = self.run_script(*build)
            self.assertEqual(result.returncode, 0, result.stdout + result.stderr)
            self.assertEqual(self.run_script(self.project / "build/bin/small").returncode, version)
        self.program("dpkg-query", "printf 'installed %s\n' 'libboost-dev 2' 'libgtest-dev 1'")  # an additional package
        self.assertIn("no work to do", self.run_script(*build).stdout)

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

    def test_only_the_headers_that_boost_lacks_are_downloaded(self):
        package = self.folder / "package"
        for name in ("DEBIAN/control", "usr/include/boost/describe.hpp", "usr/include/boost/version.hpp"):
            (package / name).parent.mkdir(parents=True, exist_ok=True)
            (package / name).write_text("Package: a\nVersion: 1\nArchitecture: all\nMaintainer: a\nDescription: a\n")
        (package / "DEBIAN").chmod(0o755)  # dpkg-deb rejects private folders, which some users' umask creates
        self.program("dpkg-query", "[[ $* != *libboost1.74-dev ]] || printf installed")
        headers = self.project / "build/include/boost"

        self.program("apt-get", "touch libboost.deb && exit 100")
        (self.project / "cmake/packages.txt").write_text("")
        for free, hints in ((9, 1), (5000, 0)):
            self.program("df", f"printf 'Avail\n{free}\n'")
            result = self.run_script(self.project / "cmake/build.sh", "build")
            self.assertEqual(result.returncode, 1)
            self.assertIn("internet connection", result.stderr)
            self.assertEqual(result.stderr.count("disk is nearly full"), hints)
        self.assertFalse(headers.exists())

        download = '[[ $* != *download* ]] || dpkg-deb --build "$FOLDER/package" libboost.deb'
        self.program("apt-get", download)
        self.build(self.project)
        self.assertEqual(os.listdir(headers), ["describe.hpp"])
        self.program("apt-get", "exit 100")
        self.build(self.project)

        # Editors run CMake without build.sh.
        (self.project / "CMakeLists.txt").write_text("cmake_minimum_required(VERSION 3.25)\nproject(small)\n"
            "include(cmake/Folders.cmake)\n")
        self.program("apt-get", download)
        result = self.run_script("env", "-u", "CC", "-u", "CXX",
                                 "cmake", "-S", self.project, "-B", self.folder / "editor")
        self.assertEqual(result.returncode, 0, result.stdout + result.stderr)
        self.assertTrue((self.folder / "editor/include/boost/describe.hpp").exists())

    def test_setup_installs_packages_even_if_the_update_fails(self):
        self.program("id", "echo 0")
        self.assert_installs(self.project / "cmake/setup.sh")

    def test_packages_for_tests_are_installed_only_for_tests(self):
        self.program("id", "echo 0")
        (self.project / "cmake/test_packages.txt").write_text("test-library\nold-formatter?\nformatter?\n")
        self.program("apt-cache", "printf ' formatter | 2 | main\n formatter | 1 | main\n'")  # old-formatter is unknown
        for targets, packages in ((["--", "trainer"], "some-package"), ([], "some-package test-library formatter"),
                                  (["--", "tests_app"], "some-package test-library formatter")):
            with self.subTest(targets=targets):
                self.run_script(self.project / "cmake/build.sh", "build", *targets)
                self.assertIn(f"recommends {packages}\n", (self.folder / "installed").read_text())
        self.program("dpkg-query", "printf 'installed %s\n' some-package test-library formatter")
        self.program("apt-cache", "")
        self.assertEqual(self.run_script(self.project / "cmake/setup.sh", "tests").stdout, "")

    def test_setup_removes_nothing_and_accepts_alternatives(self):
        (self.project / "cmake/packages.txt").write_text("pkg-config\ncurl|other-curl\nbig|small\n")
        self.program("dpkg-query", "echo 'installed other-curl libcurl' && echo 'installed pkgconf pkg-config (= 1.8)'")
        for root, prefix in ((True, "su -c '"), (False, "sudo ")):
            with self.subTest(root=root):
                self.program("id", "echo 0" if root else "echo 1000")
                self.program("sudo", '"$@"')
                self.program("apt-get", "[[ $* != *--no-remove* ]]")
                result = self.run_script(self.project / "cmake/setup.sh")
                self.assertIn(f"{prefix}apt-get install --ignore-hold --no-install-recommends big", result.stderr)

    def test_development_packages_of_backported_libraries_come_from_backports(self):
        self.program("id", "echo 0")
        self.program("dpkg-query", "[[ $* != *Version* ]] || printf '25.0-2~bpo12+1 src:mesa\\n2.0-1 src:other\\n'")
        self.program("apt-get", '[[ $2 == install ]] && cat "${4#*=}" >"$FOLDER/preferences"')
        result = self.run_script(self.project / "cmake/setup.sh")
        self.assertEqual(result.returncode, 0, result.stdout + result.stderr)
        self.assertIn("Package: src:mesa\nPin: release n=*-backports\n", (self.folder / "preferences").read_text())

    def test_setup_advises_what_helps(self):
        self.program("id", "echo 0")
        for update, install, advice in (
                ("W: Failed to fetch http://a/InRelease", "E: Unable to locate package", "the internet connection"),
                ("", "E: Failed to fetch http://a/some-package.deb", "the internet connection"),
                ("", "E: You don't have enough free space in /var/cache/apt/archives/.", "free some, then try again"),
                ("", "E: Unable to correct problems, you have held broken packages.", "Please install the packages")):
            with self.subTest(update=update, install=install), mock.patch.dict(os.environ, LANGUAGE="de"):
                self.program("apt-get", f"""[[ $2 == install ]] && status=100 text="{install}" || text="{update}"
                    [[ ${{LANGUAGE-}} ]] && echo "Fehler" || echo "$text"
                    exit ${{status-0}}""")
                result = self.run_script(self.project / "cmake/setup.sh")
                self.assertEqual(result.returncode, 1)
                self.assertIn(advice, result.stderr)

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
