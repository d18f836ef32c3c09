"""Lit niches of other shapes than the look's square one: low, seat, wide, shelf, pack and hall, each in its paints."""
import math

from brush import INK, PAINTS, Picture, arch, box, n, star


def wide(name, paint, w, h, side, top, rise, step, sill=28):
    """A niche that fills the upper part of whatever shows it."""
    light, main, deep, lip = PAINTS[paint]
    p = Picture(f"{name}-{paint}", w, h)
    p.add(box(0, 0, w, h, 34), p.linear(main, deep, x2=0.6))
    p.add(box(0, h - 40, w, 40), deep)
    inside = lambda x, y: abs(x - w / 2) < w / 2 - side - 30 and y > top + rise * 0.8
    places = [(x, y) for y in range(step // 2, h, step) for x in range(round(w / 2) % step - step, w + step, step) if not inside(x, y)]
    p.add("".join(star(x, y, step * 0.45) for x, y in places), lip, 0.28)
    p.add("".join(star(x, y, step * 0.2) for x, y in places), light, 0.4)
    p.add(arch(side - 2, top + 4, w - 2 * side + 4, h - top - 4, rise + 2), lip, 0.55)
    p.add(arch(side, top, w - 2 * side, h - top, rise), "#ffe7ab")
    p.add(arch(side + 8, top + 11, w - 2 * side - 16, h - top - 11, rise - 8), "#a8570c")
    inner = arch(side + 11, top + 15, w - 2 * side - 22, h - top - 15, rise - 11)
    p.add(inner, p.linear("#43175f", ("#a3385f", 1, 0.45), "#f5803a", x1=0, x2=0))
    p.add(inner, p.radial(("#fff2c0", 1), ("#ffb858", 0.75, 0.4), ("#ff8f35", 0), cy=0.6, r=0.62))
    p.add(box(side + 11, h - sill, w - 2 * side - 22, sill), p.linear("#fff0cc", "#e0b878", x1=0, x2=0))
    p.add(box(side + 11, h - sill, w - 2 * side - 22, 4), "#ffffff", 0.8)
    p.save()


def rays(p, x, y, r, count=14):
    d = ""
    for i in range(count):
        a, b = math.pi * 2 * (i - 0.24) / count, math.pi * 2 * (i + 0.24) / count
        d += f"M{n(x)} {n(y)}L{n(x+r*math.cos(a))} {n(y+r*math.sin(a))}L{n(x+r*math.cos(b))} {n(y+r*math.sin(b))}z"
    p.add(d, p.radial(("#fff3c0", 0.5), ("#fff3c0", 0), cx=0.5, cy=0.5, r=0.5))


def wall(p, x, y, w, h, paint, r):
    """Tiles behind whatever is on offer: their colour tells its kind."""
    light, main, deep, _ = PAINTS[paint]
    p.add(box(x, y, w, h, r), p.linear(main, deep, x1=0, x2=0))
    step = 52
    for i in range(int(w / step) + 1):
        for j in range(int(h / step) + 1):
            cx, cy = x + w / 2 + (i - int(w / step) / 2) * step, y + 28 + j * step
            if x + 22 < cx < x + w - 22 and cy < y + h - 18:
                p.add(star(cx, cy, 21, rounding=1), "#ffffff", 0.1)
                p.add(star(cx, cy, 9, rounding=1), "#ffffff", 0.14)


def lit_arch(p, x, y, w, h, rise):
    p.add(arch(x, y, w, h, rise), INK, 0.35, move=(0, 4))
    p.add(arch(x, y, w, h, rise), p.linear("#fff3cf", "#f3b95a", x1=0, x2=0))
    p.add(arch(x + 9, y + 12, w - 18, h - 12, rise - 6), "#7a3c1c")
    p.add(arch(x + 13, y + 17, w - 26, h - 17, rise - 8), p.linear("#43176a", "#a93a62", "#f58a44", x1=0, x2=0))
    p.add(arch(x + 13, y + 17, w - 26, h - 17, rise - 8), p.radial(("#fff0b8", 0.95), ("#ffb858", 0.6, 0.45), ("#ff9a3c", 0), cy=0.6, r=0.55))


def shelves():
    """A low niche, 296 x 216, for the goods of a stall."""
    for name in ("gold", "garnet"):
        p = Picture(f"niche-shelf-{name}", 296, 216)
        wall(p, 0, 0, 296, 216, name, 20)
        lit_arch(p, 18, 10, 260, 206, 96)
        p.add(box(0, 184, 296, 32, 0), "#c99a5c")
        p.add(box(0, 184, 296, 24, 0), p.linear("#fff6e0", "#f0d5a2", x1=0, x2=0))
        p.save()


def packs():
    """The wall behind the rewards of one pack, 340 x 188."""
    for name in ("violet", "turquoise"):
        p = Picture(f"niche-pack-{name}", 340, 188)
        wall(p, 0, 0, 340, 188, name, 22)
        lit_arch(p, 14, 8, 312, 180, 84)
        p.add(box(0, 158, 340, 30, 0), "#c99a5c")
        p.add(box(0, 158, 340, 22, 0), p.linear("#fff6e0", "#f0d5a2", x1=0, x2=0))
        p.save()


def showcases():
    """The large niche of a single thing, 760 x 640. Its wall tells the rarity."""
    for name in ("lapis", "turquoise", "violet", "gold"):
        p = Picture(f"niche-hall-{name}", 760, 640)
        p.add(box(0, 0, 760, 640, 36), INK)
        wall(p, 5, 5, 750, 630, name, 32)
        lit_arch(p, 66, 26, 628, 614, 250)
        rays(p, 380, 330, 330, 16)
        p.add(box(28, 566, 704, 69, 0), INK, 0.35)
        p.add(box(28, 560, 704, 75, 0), "#c99a5c")
        p.add(box(28, 560, 704, 60, 0), p.linear("#fff6e0", "#f0d5a2", x1=0, x2=0))
        for i in range(13):
            p.add(star(56 + i * 54, 592, 15, rounding=1), "#c58c4a", 0.35)
        p.add(box(2.5, 2.5, 755, 635, 34), stroke=INK, width=5)
        p.save()


for paint in ("ruby", "lapis", "violet"):
    wide("niche-low", paint, 312, 240, 28, 10, 126, 60)
for paint in ("ruby", "emerald", "gold", "lapis", "steel"):
    wide("niche-seat", paint, 480, 364, 42, 12, 196, 80)
for paint in ("turquoise", "violet", "ruby"):
    wide("niche-wide", paint, 752, 316, 196, 12, 150, 80)
shelves()
packs()
showcases()
