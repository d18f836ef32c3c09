#!/usr/bin/env python3
"""Shows pictures side by side as Qt draws them, on night and on ivory: one sheet a folder, or one of those named.

    assets/drawing/sheet.py                         build/sheets/look.png ...
    assets/drawing/sheet.py OUT.png look/coin look/gem sprites
    PICTURES=/tmp/pictures assets/drawing/sheet.py  what `draw.py --into` drew

It complains of pictures that Qt can't draw, or that are too heavy to be drawn quickly.
"""
import os
import pathlib
import subprocess
import sys

import brush

HERE = pathlib.Path(__file__).resolve().parent
BUILD = HERE.parent.parent / "build/sheets"
HEAVIEST = 60_000  # bytes


def run(*arguments):
    tool = BUILD / "tool/sheet"
    if not tool.exists():
        subprocess.run(["cmake", "-S", HERE / "sheet", "-B", tool.parent, "-DCMAKE_BUILD_TYPE=Release"], check=True, stdout=subprocess.DEVNULL)
        subprocess.run(["cmake", "--build", tool.parent], check=True, stdout=subprocess.DEVNULL)
    return subprocess.run([tool, *map(str, arguments)], check=True, stdout=subprocess.PIPE, text=True,
                          env={**os.environ, "QT_QPA_PLATFORM": "offscreen"}).stdout


def bounds(names):
    """Where each picture has ink: x, y, width, height, in the units of its view."""
    rows = run("--bounds", *(brush.into / f"{name}.svg" for name in names)).splitlines()
    return [tuple(map(float, row.split())) for row in rows]


def show(out, files):
    for file in files:
        if file.stat().st_size > HEAVIEST:
            print("heavy:", file)
    run(out, 190, 8, *files)
    print(out)


def files_of(name):
    folder = brush.into / name
    return sorted(folder.glob("*.svg")) if folder.is_dir() else [folder.with_name(folder.name + ".svg")]


if __name__ == "__main__":
    if len(sys.argv) > 2:
        show(sys.argv[1], [file for name in sys.argv[2:] for file in files_of(name)])
    else:
        BUILD.mkdir(parents=True, exist_ok=True)
        for folder in sorted(brush.into.iterdir()):
            show(BUILD / f"{folder.name}.png", files_of(folder.name))
