"""The home screen's courtyard, made for phones of any height: it hangs from its floor line (y = 1440 of 2400), so that
the niches in its wings always lie under the buttons."""
import colorsys
import math
import random
import re

from brush import Picture, arch, box, circle, read, star, write
from look.scenes import lantern, tilework

FLOOR, ROWS, STEP = 1440, 5, 152
PORTAL = (226, FLOOR - 836, 628)  # left, top, width


def niche(p, x, y, w, h):
    """Blind, in the shade of the wall: whatever stands in it is brighter than it."""
    p.add(arch(x - 5, y - 7, w + 10, h + 7), p.linear("#4a6fd0", "#3550b4", x1=0, x2=0), 0.8)
    p.add(arch(x, y, w, h), p.linear("#1a2474", ("#24348f", 1, 0.6), "#3347ae", x1=0, x2=0))
    p.add(box(x - 12, y + h, w + 24, 7, 3), "#5470d4")
    p.add(box(x - 12, y + h + 7, w + 24, 5, 2), "#16206a", 0.7)


def court():
    random.seed(7)
    p = Picture("courtyard-home", 1080, 2400)
    p.add(box(0, 0, 1080, FLOOR + 10), p.linear("#060830", ("#0e1a62", 1, 0.25), ("#2440ac", 1, 0.55), ("#6a7fe0", 1, 0.75), "#6a7fe0", x1=0, x2=0))
    for _ in range(150):
        x, y = random.uniform(0, 1080), random.uniform(0, 660)
        if math.hypot(x - 368, y - 552) > 62:
            p.add(circle(x, y, random.choice((1.2, 1.6, 2.2))), "#dfe9ff", round(random.uniform(0.3, 0.9), 2))
    for x, y, r in ((960, 566, 9), (222, 452, 7), (720, 430, 6), (420, 250, 8), (860, 150, 7), (130, 120, 6), (600, 60, 7)):
        p.add(star(x, y, r, inner=0.3, points=4), "#ffffff", 0.95)
    p.glow(366, 552, 140, "#cfe0ff", 0.4)
    moon = Picture("")
    moon.add("M14 -50A52 52 0 1 0 42 26A42 42 0 1 1 14 -50z", moon.linear("#fffdf0", "#ffe6a6"))
    p.place(moon, "translate(356 552) scale(0.62)")
    top = FLOOR - 800  # the wings
    for x, up, w in ((1040, 96, 40), (978, 62, 34), (900, 84, 32), (196, 56, 30), (34, 70, 30)):
        p.add(f"M{x} {top-up}C{x+w} {top+20} {x+w} {top+60} {x+8} {top+120}H{x-8}C{x-w} {top+60} {x-w} {top+20} {x} {top-up}z",
              p.linear("#14508a", "#0b2a5e", x1=0, x2=1))
    for left in (0, 850):
        p.add(box(left, top, 230, 810), p.linear("#3347b0", ("#2a3a9a", 1, 0.5), "#3a4db8", x1=0, x2=0))
        p.add(box(left, top - 8, 230, 13), "#5fe0d4")
        p.add(box(left, top + 5, 230, 6), "#0a5f78")
        mid = left + (113 if left == 0 else 117)
        for row in range(ROWS):
            niche(p, mid - 75, FLOOR - 42 - 112 - row * STEP, 150, 112)
    x0, y0, w0 = PORTAL
    p.add(box(x0 - 12, y0 + 12, w0 + 24, FLOOR - y0, 10), "#0a0f3e", 0.45)
    p.add(box(x0, y0, w0, FLOOR - y0, 10), p.linear("#3fdccf", "#0f9aa6", "#0a6886", x1=0, x2=0.2))
    p.add(box(x0 + 10, y0 + 10, w0 - 20, FLOOR - y0, 6), "#ffd573")
    p.add(box(x0 + 15, y0 + 15, w0 - 30, FLOOR - y0, 4), "#122070")
    for i in range(18):
        y = y0 + 43 + i * 46
        for x in (269, 811):
            p.add(star(x, y, 21), "#28c4c4")
            p.add(star(x, y, 9), "#fff0c8")
    for i in range(1, 12):
        x = 269 + i * 45.17
        p.add(star(x, y0 + 43, 21), "#28c4c4")
        p.add(star(x, y0 + 43, 9), "#fff0c8")
    p.add(box(298, y0 + 72, 484, FLOOR - y0 - 72), "#ffd573")
    p.add(box(302, y0 + 76, 476, FLOOR - y0 - 76), p.linear("#2a52cf", "#1c3aa8", x1=0, x2=0))
    for side in (-1, 1):
        x = lambda value: 540 + side * value
        at = lambda value: y0 - 250 + value
        p.add(f"M{x(222)} {at(560)}C{x(222)} {at(430)} {x(190)} {at(350)} {x(70)} {at(344)}", stroke="#57e6d8", width=5)
        for px, py, r in ((206, 452, 17), (176, 384, 19), (120, 350, 13), (222, 520, 11), (214, 352, 15)):
            p.add(star(x(px), at(py), r, inner=0.62, rounding=3), "#ffe9b8")
            p.add(circle(x(px), at(py), r * 0.34), "#f5505f")
    high = FLOOR - y0 - 102
    p.add(arch(318, y0 + 102, 444, high, 300), "#ffe09a")
    p.add(arch(326, y0 + 114, 428, high - 12, 292), p.linear("#18b3b4", "#0a6f86"))
    p.add(arch(340, y0 + 134, 400, high - 32, 276), "#ffd573")
    inner = arch(345, y0 + 141, 390, high - 39, 270)
    p.add(inner, p.linear("#3b1768", ("#a0346a", 1, 0.35), ("#f2703c", 1, 0.8), "#ffb04e", x1=0, x2=0))
    for i, (inset, rise) in enumerate(((36, 236), (72, 204), (108, 170))):
        p.add(arch(345 + inset, y0 + 141 + inset * 1.45, 390 - 2 * inset, high - 39 - inset * 1.45, rise),
              ("#ffb95e", "#ffc772", "#ffdb94")[i], 0.2)
    p.add(inner, p.radial(("#fff0b8", 0.95), ("#ffb04e", 0.5, 0.45), ("#ff8a2c", 0), cy=0.42, r=0.5))
    lantern(p, 540, y0 + 146, y0 + 236, 0.92)
    # the floor, lit from the arch
    p.add(box(0, FLOOR + 6, 1080, 960), p.linear("#2b3fae", ("#18256f", 1, 0.3), "#0a0f3e", x1=0, x2=0))
    tilework(p, 0, FLOOR + 66, 9, 7, 60, (("#4a74f0", 0.2), ("#1fb9bd", 0.22)), (("#070a33", 0.25),),
             strength=lambda x, y: max(0.15, 1 - (y - FLOOR) / 800))
    p.add(box(0, FLOOR, 1080, 10), "#ffe0a0")
    p.add(box(0, FLOOR + 10, 1080, 12), "#0c1552")
    p.glow(540, FLOOR + 22, 430, "#ffe9b8", 0.35, 80)
    p.save()


def lights():
    """What waits for the player is lit: laid over a blind niche of the wall, 184 x 152."""
    p = Picture("alcove-lit", 184, 152)
    x, y, w, h = 17, 12, 150, 112
    p.add(arch(x - 8, y - 11, w + 16, h + 11), "#0b1040", 0.5)
    p.add(arch(x - 6, y - 8, w + 12, h + 8), p.linear("#ffe9a8", "#f3a52a", x1=0, x2=0))
    p.add(arch(x, y, w, h), p.linear("#43176a", ("#a93a62", 1, 0.45), "#f58a44", x1=0, x2=0))
    p.add(arch(x, y, w, h), p.radial(("#fff4c8", 1), ("#ffc060", 0.8, 0.45), ("#ff9a3c", 0), cy=0.72, r=0.68))
    p.add(box(x - 13, y + h, w + 26, 8, 3), "#fff0cc")
    p.add(box(x - 13, y + h + 8, w + 26, 5, 2), "#8a5a1a", 0.8)
    p.save()


def glow():
    """Soft light behind or over a thing."""
    p = Picture("glow")
    p.glow(64, 64, 64, "#ffd67a", 0.95)
    p.save()


court()
glow()
lights()


def twinkle():
    p = Picture("twinkle", 64)
    p.glow(32, 32, 30, "#fff3c4", 0.8)
    p.add(star(32, 32, 28, inner=0.16, points=4), "#ffffff")
    p.save()


twinkle()


DUSK = {"#060830": "#240c58", "#0e1a62": "#5a2386", "#2440ac": "#d4569a", "#6a7fe0": "#ffab84"}


def dusk(colour, sky):
    """The same place at another hour: blue turns to violet; turquoise, gold and lamplight stay."""
    if colour in sky:
        return sky[colour]
    r, g, b = (int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5))
    hue, light, strength = colorsys.rgb_to_hls(r, g, b)
    if not 0.56 < hue < 0.72:
        return colour
    return "#" + "".join(f"{round(c * 255):02x}" for c in colorsys.hls_to_rgb(0.752, light, strength * 0.78))


write("look/courtyard-home-purple",
      re.sub(r"#[0-9a-f]{6}\b", lambda found: dusk(found[0], DUSK), read("look/courtyard-home")))
