"""The sign of each seat, so that nobody needs to tell red from green: star, moon, flower, drop."""
import math

from brush import circle, n, star
from table.easel import around, scallop

WOVEN = {  # for what has steps instead of curves
    "ruby": ("....#....", ".#..#..#.", "..#####..", "..##.##..", "###...###", "..##.##..", "..#####..", ".#..#..#.", "....#...."),
    "emerald": ("...####..", "..###....", ".###.....", ".##......", ".##......", ".###.....", ".####...#", "..######.", "...####.."),
    "saffron": ("..##.##..", ".###.###.", "####.####", "###...###", "....#....", "###...###", "####.####", ".###.###.", "..##.##.."),
    "lapis": ("....#....", "....#....", "...###...", "..#####..", "..#####..", ".#######.", ".#######.", "..#####..", "...###..."),
}


def moon(x, y, r):
    """A crescent that holds the light at its right."""
    a, b = (x + 0.46 * r, y - 0.84 * r), (x + 0.9 * r, y + 0.4 * r)
    return f"M{n(a[0])} {n(a[1])}A{n(0.97*r)} {n(0.97*r)} 0 1 0 {n(b[0])} {n(b[1])}A{n(0.74*r)} {n(0.74*r)} 0 1 1 {n(a[0])} {n(a[1])}z"


def flower(x, y, r):
    hole = 0.24 * r
    return (scallop(x, y, 0.66 * r, 5, 0.42 * r, 36, full=1)
            + f"M{n(x-hole)} {n(y)}a{n(hole)} {n(hole)} 0 1 0 {n(2*hole)} 0a{n(hole)} {n(hole)} 0 1 0 {n(-2*hole)} 0z")


def drop(x, y, r):
    at = lambda px, py: f"{n(x+px*r)} {n(y+py*r)}"
    return f"M{at(0,-1.08)}C{at(.16,-.62)} {at(.76,-.2)} {at(.76,.3)}C{at(.76,.74)} {at(.42,1)} {at(0,1)}C{at(-.42,1)} {at(-.76,.74)} {at(-.76,.3)}C{at(-.76,-.2)} {at(-.16,-.62)} {at(0,-1.08)}z"


def sign(paint, x, y, r):
    if paint == "ruby":
        return star(x, y, 1.06 * r, inner=0.58, rounding=r * 0.05)
    return {"emerald": moon, "saffron": flower, "lapis": drop}[paint](x, y, r)


def woven(paint, x, y, unit):
    path = ""
    for row, cells in enumerate(WOVEN[paint]):
        for start in range(9):
            if cells[start] == "#" and (start == 0 or cells[start - 1] != "#"):
                length = len(cells[start:].split(".")[0])
                path += f"M{n(x+(start-4.5)*unit)} {n(y+(row-4.5)*unit)}h{n(length*unit)}v{n(unit+0.4)}h{n(-length*unit)}z"
    return path
