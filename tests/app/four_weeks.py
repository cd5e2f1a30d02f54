#!/usr/bin/env python3
"""Simulates four weeks of daily use in ten minutes: four_weeks.py FOLDER [DAYS]

The user trains twice a day, each time after a fresh start, with all games in turn. The sensor's battery runs down,
there is no network on Sundays, and every evening the application is killed: as soon as the results are shown, or in the
middle of the game. After the first session of each day, the numbers on the screens are compared with each other and
with the stored data. Exits with 1 if any of them differ."""

import contextlib
import datetime
import json
import re
import sqlite3
import subprocess
import sys
import time
from pathlib import Path

source = Path(__file__).parents[2]
folder = Path(sys.argv[1]).absolute()
days = int(sys.argv[2]) if len(sys.argv) > 2 else 28
monday = datetime.date(2027, 1, 4)
end = 200 * 20  # timeout in simulated seconds, enough for a busy machine

catalogue = json.loads((source / "content/BuildInContent/game_info.json").read_text())["gameInfos"]
games = [game["sceneName"] for game in catalogue]
# The buttons that start a game, and the pilot's commands that leave it
commonWay = ["calibrateButton"], ["tap exit", "tap yes"]
ways = {"Film": (["pages/card/buttons/accept"], ["back", "tap quit/card/buttons/decline"]),
        "Pictures": (["pages/card/buttons/decline", "question/card/buttons/accept"],
                     ["tap exit", "tap question/card/buttons/decline"])}
installed = set()
ended = 0  # number of sessions that must be stored
faults = []


def play(lines, dies_after=None):
    """Runs these commands with the pilot, which is killed as soon as the file `dies_after` exists."""
    script = folder / "script.pilot"
    script.write_text("\n".join(lines) + "\n")
    pilot = subprocess.Popen([source / "build/bin/pilot", "--data", folder / "data", script])
    while pilot.poll() is None:
        if dies_after and dies_after.exists():
            pilot.kill()
            pilot.wait()
            return dies_after.unlink()
        time.sleep(0.02)
    if pilot.returncode or dies_after:
        sys.exit("The pilot failed before the end of the day.")


def start(day, hour, battery):
    """Returns the commands that lead from the application's start to the first method's page."""
    date = monday + datetime.timedelta(day)
    lines = ["speed 20", f"phone date {date} {hour}", f"sensor battery {battery}",
             f"until WelcomScreen/start/button within {end}", "tap WelcomScreen/start/button"]
    if installed:
        lines += [f"until MethodsSelectionScreenOne within {end}", "wait 14"]  # the headband connects by itself
    else:
        lines += ["tap LoginScreen/card/form/links/right", "type RegistrationScreen/card/form/name Ann",
                  "type RegistrationScreen/card/form/email ann@example.org",
                  "type RegistrationScreen/card/form/password correct horse",
                  "tap RegistrationScreen/card/form/accept", f"until Mailbox/letter/confirm within {end}",
                  "tap Mailbox/letter/confirm", f"until Mailbox/letter/confirm OK within {end}",
                  "tap Mailbox/letter/confirm", "type LoginScreen/card/form/password correct horse",
                  "tap LoginScreen/card/form/accept", f"until MethodsSelectionScreenOne within {end}"]
    if date.weekday() == 6:
        lines += ["phone network off"]
    return lines + ["tap MethodsSelectionScreenOne/tiles/list/0000000001/picture",
                    "tap MethodsSelectionScreenTwo/tiles/list/0000000001/picture"]


def train(game, day):
    """Returns the commands to play a game, but not to leave it. The player gets better over the weeks."""
    lines = [f"tap MethodsDetailsScreen/page/content/games/game/play[{games.index(game) + 1}]"]
    if game not in installed:
        lines += ["tap GameSelectionScreen/foot/action", f"until GameStartScreen/foot/start within {end}"]
    lines += ["tap GameStartScreen/foot/start"]
    if not installed:
        lines += [f'until "=Veltra2" within {end}', 'tap "=Veltra2"']
    installed.add(game)
    lines += [f"until VeltraPreparationScreen/start within {end}", "tap VeltraPreparationScreen/start"]
    for button in ways.get(game, commonWay)[0]:
        lines += [f"until {button} within {end}", "wait 1", "sensor relax 0.35", f"tap {button}"]
    return lines + [f"player {min(0.95, 0.35 + day * 0.025):.2f}", f"wait {90 + day * 2 % 50}"]


def leave(game):
    return ways.get(game, commonWay)[1] + [f"until GameResultsScreen/page/content/zones/duration within {end}"]


books = ["wait 2", f"dump {folder}/GameResultsScreen", "tap GameResultsScreen/foot/done",
         "tap GameStartScreen/buttons/back", "wait 3", f"dump {folder}/MethodsDetailsScreen",
         "tap MethodsDetailsScreen/buttons/statistics", "wait 3", f"dump {folder}/StatisticsScreen"]


def texts(screen):
    """Returns a dumped screen's texts by object name. If several objects share a name, the first one counts."""
    tree = (folder / screen).read_text().split(f"    {screen} ")[1]
    shown = {}
    for name, text in re.findall(r'^      +(\S+) .*"(.*)"$', re.split(r"\n {0,4}\S", tree)[0], re.M):
        shown.setdefault(name, text)
    return shown


def stored(kind):
    with contextlib.closing(sqlite3.connect(folder / "data/backend/backend.db")) as database:
        return [json.loads(text) for text, in database.execute("SELECT json FROM records WHERE place LIKE ?",
                                                               (f"%/{kind}",))]


def expect(what, shown, wanted):
    if shown != wanted:
        faults.append(what)
        print(f"  {what}: {shown}, but {wanted}")


def compare():
    trainings = sorted(stored("Statistics"), key=lambda each: each["timeSessionStart"])
    times = [each["channelList"][0]["timeSession"] for each in trainings]
    clock = lambda milliseconds: str(datetime.timedelta(seconds=milliseconds // 1000)).zfill(8)
    result, details, last = texts("GameResultsScreen"), texts("MethodsDetailsScreen"), texts("StatisticsScreen")
    expect("stored trainings", len(trainings), ended)
    expect("their scores", sum(each["gameCount"] for each in stored("ScoreGame")), ended)
    expect("the method's count", details["count"], str(ended))
    expect("the method's time", details["time"], clock(sum(times)))
    expect("the result's time", result["duration"], clock(times[-1]))
    expect("the statistics' time", clock(times[-1]) in last.values(), True)
    expect("the statistics' share", result["percent"] in last.values(), True)


folder.mkdir(parents=True)
for day in range(days):
    battery = 100 - day * 9 % 91
    game, evening = games[2 * day % len(games)], games[(2 * day + 1) % len(games)]
    play(start(day, "18:30", battery) + train(game, day) + leave(game) + books)
    ended += 1
    compare()
    dead = folder / "dead"
    diesInGame = day % 3 == 2
    ending = [] if diesInGame else leave(evening)
    play(start(day, "20:15", battery) + train(evening, day) + ending + [f"dump {dead}", "wait 100"], dead)
    ended += 1  # results of a killed game are stored too
    size = sum(file.stat().st_size for file in (folder / "data").rglob("*") if file.is_file())
    print(f"day {day + 1}: {ended} trainings, {size // 1000} kB", flush=True)
sys.exit(1 if faults else 0)
