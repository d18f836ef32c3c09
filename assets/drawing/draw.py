#!/usr/bin/env python3
"""Draws the game's pictures to where the game reads them: all of them, or those of the scripts that are named.

    assets/drawing/draw.py
    assets/drawing/draw.py look/icons table
    PICTURES=/tmp/pictures assets/drawing/draw.py   to another place, to compare
"""
import pathlib
import subprocess
import sys

HERE = pathlib.Path(__file__).resolve().parent
FOLDERS = ("look", "people", "scenes", "sprites", "table")  # in this order: sprites show pictures of the look

wanted = [name.removesuffix(".py").rstrip("/") for name in sys.argv[1:]] or FOLDERS
for folder in FOLDERS:
    for script in sorted((HERE / folder).glob("*.py")):
        if folder in wanted or f"{folder}/{script.stem}" in wanted:
            # Each by itself: some set how thick their contours are.
            subprocess.run([sys.executable, "-m", f"{folder}.{script.stem}"], cwd=HERE, check=True)
