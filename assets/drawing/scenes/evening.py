"""The first screen outside the home region: an evening in the courtyard. Friends wait with the board by the pool, and the
pavilion lights the water. The emblem floats at 540, 410 (760 x 560 are free); what loads stands below 1590."""
from brush import INK, box, circle, n, shape, star
from scenes.cast import seated
from scenes.endings import actor, shade
from scenes.kit import Sketch, cube, line, pawn
from scenes.rooms import cypress, grid, lantern, moon, niche, sky, stars
from sprites.parts import put, small_board

SHORE, BENCH = 1220, 1478  # where the water ends, and where the friends sit


def heavens(p):
    p.add(box(0, 0, 1080, SHORE), p.linear("#0c0736", ("#2a1272", 1, 0.4), ("#7a2f9a", 1, 0.72), ("#e0689a", 1, 0.9), "#ffb48a", x1=0, x2=0))
    sky(p, 110, 0, 0, 1080, 800, 8)
    for x, y, r in ((150, 330, 9), (930, 150, 8), (880, 560, 7), (240, 640, 7), (420, 70, 6), (690, 110, 6)):
        p.add(star(x, y, r, inner=0.3, points=4), "#ffffff", 0.95)
    moon(p, 900, 300, 1.15)
    p.glow(540, 410, 520, "#b06cff", 0.35, 400)


def trees(p):
    for x, width, height in ((96, 40, 430), (206, 34, 340), (984, 40, 430), (874, 34, 340), (22, 34, 330), (1058, 34, 330)):
        cypress(p, x, SHORE + 6, width, height, ("#3a2a86", "#1c1258"))
    for left in (-10, 800):  # the courtyard's wall
        p.add(box(left, SHORE - 108, 290, 112), p.linear("#7a48d0", "#4a2898", x1=0, x2=0))
        p.add(box(left, SHORE - 118, 290, 14), "#5fe0d4")
        p.add(stars([(left + 24 + i * 48, SHORE - 78) for i in range(6)], 15), "#2fc4c4", 0.9)


def pavilion(p):
    """Three lit arches under a turquoise dome."""
    p.glow(540, SHORE - 140, 460, "#ffb65e", 0.45, 300)
    roof = SHORE - 308
    p.add(f"M428 {roof}C418 {roof-60} 476 {roof-84} 526 {roof-106}C534 {roof-112} 537 {roof-120} 540 {roof-134}"
          f"C543 {roof-120} 546 {roof-112} 554 {roof-106}C604 {roof-84} 662 {roof-60} 652 {roof}z",
          p.linear("#7df2e0", ("#1fb3b4", 1, 0.4), "#0a6886", x1=0.1, x2=0.8), stroke=INK, width=8)
    p.add(f"M452 {roof-10}C450 {roof-50} 486 {roof-68} 516 {roof-84}C492 {roof-60} 480 {roof-40} 478 {roof-10}z", "#ffffff", 0.4)
    p.add(stars(((540, roof - 46), (496, roof - 28), (584, roof - 28)), 13), "#ffe7a0")
    p.add(circle(540, roof - 136, 8), "#ffd573", stroke=INK, width=6)
    p.add(box(262, roof, 556, 312, 8), p.linear("#8a58e0", "#5a32b0", "#43218c", x1=0, x2=0), stroke=INK, width=12)
    p.add(box(246, roof - 6, 588, 50, 8), p.linear("#3fdccf", "#0a7f92", x1=0, x2=0), stroke=INK, width=8)
    p.add(stars([(276 + i * 48, roof + 19) for i in range(12)], 15), "#fff0c8")
    p.add(box(246, roof + 42, 588, 8), "#ffd573")
    for x, w, top, rise in ((300, 116, roof + 100, 74), (664, 116, roof + 100, 74), (452, 176, roof + 72, 108)):
        opening = niche(p, x, top, w, SHORE - top, rise, ("#5a1f7a", ("#c8406a", 1, 0.3), ("#ff8a3c", 1, 0.72), "#ffd27a"), 0.5)
        p.add(opening, p.radial(("#fff6d0", 1), ("#ffc05a", 0.6, 0.45), ("#ff8a2c", 0), cy=0.55, r=0.62))
    lantern(p, 540, roof + 74, roof + 130, 0.56, 0.7)
    for x in (358, 722):
        lantern(p, x, roof + 102, roof + 144, 0.4, 0.5)
    for side in (-1, 1):  # lamps on a cord, from its roof to the wall's trees
        x = lambda value: 540 + side * value
        line(p, f"M{x(290)} {roof+6}Q{x(410)} {roof+88} {x(560)} {roof-40}", 4, "#1c1258")
        for away, low in ((340, 36), (396, 52), (452, 42), (508, 8)):
            p.glow(x(away), roof + low, 30, "#ffd27a", 0.8)
            p.add(circle(x(away), roof + low, 9, 11), "#fff0b0", stroke=INK, width=5)


def water(p):
    """The pool lies between the pavilion and the bench, and holds what the arches pour into it."""
    p.add(box(0, SHORE, 1080, 400), p.linear("#6a38b4", ("#45228c", 1, 0.4), "#2a1266", x1=0, x2=0))
    p.add(stars(grid(0, SHORE + 56, 1080, SHORE + 300, 120), 50), "#a070f5", 0.2)
    edge = [(262, SHORE + 10), (818, SHORE + 10), (1010, BENCH), (70, BENCH)]
    for width, colour in ((34, INK), (26, "#fff0c8"), (12, "#1fb3b4")):
        p.add(shape(edge), colour, stroke=colour, width=width)
    p.add(shape(edge), p.linear("#f08a9a", ("#a0449c", 1, 0.2), ("#4a2298", 1, 0.6), "#24126c", x1=0, x2=0))
    for x, w in ((358, 44), (722, 44), (540, 76)):
        lean = (x - 540) * 0.5
        p.add(f"M{x-w} {SHORE+12}H{x+w}L{n(x+lean+w*1.5)} {BENCH-20}H{n(x+lean-w*1.5)}z",
              p.linear(("#ffe0a0", 1), ("#ff9a4c", 0.55, 0.5), ("#ff7a3c", 0.1), x1=0, x2=0))
    ripples = ((540, 22, 96), (360, 30, 46), (716, 34, 50), (500, 44, 60), (590, 58, 84), (330, 64, 58), (760, 70, 62),
               (520, 78, 110), (640, 96, 50), (440, 104, 60), (560, 122, 120), (250, 110, 50), (836, 118, 54))
    p.add("".join(circle(x, SHORE + low, w, 3) for x, low, w in ripples), "#fff3c8", 0.65)


def bench(p):
    """A wide wooden seat with a carpet, as it stands in every courtyard."""
    p.glow(540, BENCH + 120, 500, INK, 0.9, 40)
    for x in (190, 890):
        p.solid(box(x - 26, BENCH + 20, 52, 92, 8), "wood", lip=6, ink=14)
    p.solid(box(104, BENCH, 872, 62, 14), "wood", lip=10, ink=16)
    p.add(f"M196 {BENCH-84}H884L976 {BENCH+4}H104z", p.linear("#f0506a", "#a8143c", x1=0, x2=0), stroke=INK, width=14)
    p.add(f"M214 {BENCH-72}H866L938 {BENCH-8}H142z", "#2a3fb0", stroke="#ffd573", width=6)
    p.add(box(104, BENCH, 872, 36, 4), p.linear("#d82a48", "#7f0f38", x1=0, x2=0))
    p.add(stars([(132 + i * 51, BENCH + 17) for i in range(17)], 12), "#ffe7a0")
    p.add("".join(f"M{n(116+i*24.2)} {BENCH+38}v12" for i in range(36)), stroke="#ffe7c0", width=4)
    p.glow(540, BENCH - 40, 400, "#ffc766", 0.55, 52)


def friends(p):
    for x, who, moods, turn, arm in ((270, "cat", ("open", "smile"), 2, ((166, 184), (200, 204), (206, 172))),
                                     (812, "fox", ("happy", "grin"), -2, ((90, 184), (56, 204), (50, 168)))):
        shade(p, x, BENCH - 20, 1.3)
        actor(p, x, BENCH - 18, 1.36, seated, who, *moods, (arm,), turn=turn, tail=-1 if who == "cat" else 1)


def game(p):
    """The board on the bench, and a round that has begun."""
    lie = lambda drop: f"matrix(1.46 0.82 -1.46 0.82 540 {BENCH-162+drop})"
    p.glow(540, BENCH - 44, 210, INK, 0.7, 70)
    for drop, colour in ((20, INK), (13, "#6b3219"), (8, "#f0b040"), (5, "#8a4722")):
        slab = Sketch(120)
        slab.add(box(4, 4, 112, 112, 14), colour, stroke=INK if drop == 20 else None, width=8)
        p.place(slab, lie(drop))
    p.place(small_board(), lie(0))
    for paint, x, y, size in (("ruby", 500, 104, 0.5), ("emerald", 604, 92, 0.56), ("lapis", 476, 62, 0.7), ("saffron", 586, 42, 0.76)):
        p.place(pawn(paint), f"translate({n(x - 48*size)} {n(BENCH - y - 112*size)}) scale({size})")
    put(p, cube(), 540, BENCH - 24, 0.42, 8)


def floor(p):
    p.add(box(0, BENCH, 1080, 1920 - BENCH), p.linear("#4a2698", ("#2a1266", 1, 0.45), "#0f0736", x1=0, x2=0))
    p.add(stars(grid(0, 1500, 1080, 1920, 120), 54), "#a070f5", 0.16)
    p.add(stars(grid(60, 1560, 1080, 1900, 120), 20), "#2fd3c4", 0.24)


evening = Sketch(1080, 1920, "scenes/evening")
evening.weight = 0.62
for draw in (heavens, trees, pavilion, water, floor, bench, friends, game):
    draw(evening)
evening.save()
