"""What tells the turn and the moves: the seats' signs and trays, the lamplight, the ring under a piece, and the two kinds of match."""
import math

from brush import INK, PAINTS, Picture, box, circle, n, shape, star
from table.signs import sign

SEATS = ("ruby", "emerald", "saffron", "lapis")


def pictures():
    for seat in SEATS:
        _, main, deep, lip = PAINTS[seat]

        p = Picture(f"look/sign-{seat}")  # a piece that came home
        d = sign(seat, 64, 62, 46)
        p.add(d, INK, stroke=INK, width=20)
        p.add(d, INK, stroke=INK, width=20, move=(0, 5))
        p.add(d, "#a8570c", stroke="#a8570c", width=8, move=(0, 5))
        p.add(d, p.linear("#fff6b8", ("#ffd65c", 1, 0.45), "#f7a524"), stroke="#ffd65c", width=6)
        p.save()

        p = Picture(f"look/sign-{seat}-empty")  # one that is still away
        p.add(d, "#ffffff", 0.3, stroke="#ffffff", width=8, move=(0, 5))
        p.add(d, lip, stroke=lip, width=8)
        p.save()

        p = Picture(f"look/tray-{seat}", 320)
        p.add(circle(164, 176, 146), p.radial(("#05072a", 0.7), ("#05072a", 0.5, 0.8), ("#05072a", 0)))
        p.add(circle(160, 166, 143), INK)
        p.add(circle(160, 166, 138), lip)
        p.add(circle(160, 158, 143), INK)
        p.add(circle(160, 158, 138), p.linear(PAINTS[seat][0], (main, 1, 0.25), deep, x2=0.7))
        p.add(circle(160, 158, 123), INK)
        p.add(circle(160, 158, 120), p.linear("#e8a566", "#a65a2a", "#6b3219"))
        p.add(circle(160, 158, 114), "#3a160e")
        for i in range(30):
            a = math.radians(i * 12)
            x, y = 160 + 105 * math.cos(a), 158 + 105 * math.sin(a)
            p.add(star(x, y, 8.6, inner=0.5774, points=6, turn=i * 12), "#fff1cf")
            p.add(circle(x, y, 2.7), "#d0244a" if i % 2 else "#0c9ea3")
        p.add(circle(160, 158, 96), "#ffd261")
        p.add(circle(160, 158, 92), p.radial(main, (deep, 1, 0.55), lip, cx=0.55, cy=0.6, r=0.6))
        p.add(sign(seat, 160, 158, 62), "#ffffff", 0.13)
        p.save()

    p = Picture("look/lamplight", 560)  # frames a house of 446, from 57 on
    for width, see in ((84, 0.07), (64, 0.1), (46, 0.14), (32, 0.2)):
        p.add(box(57, 57, 446, 446, 32), stroke="#ffd65c", width=width, opacity=see)
    p.add(box(57, 57, 446, 446, 32), stroke=INK, width=22)
    p.add(box(57, 57, 446, 446, 32), stroke="#ffc93f", width=15)
    p.add(box(57, 57, 446, 446, 32), stroke="#fffbe6", width=8)
    p.save()

    p = Picture("look/aura", 208)
    p.add(circle(104, 104, 104), p.radial(("#fff3b4", 0), ("#ffe27a", 0.9, 0.62), ("#ffb52e", 0.55, 0.8), ("#ff9a1c", 0)))
    teeth = star(104, 104, 82, inner=0.86, points=12, rounding=5)
    hole = f"M{40} 104a64 64 0 1 0 128 0a64 64 0 1 0 -128 0z"
    p.add(teeth + hole, INK, stroke=INK, width=13)
    p.add(teeth + hole, p.radial("#ffffff", ("#ffffff", 1, 0.8), "#ffe27a"), stroke="#ffffff", width=3)
    p.save()

    p = Picture("look/blow", 320)  # a golden ring that stands out on ivory too
    for width, colour in ((40, INK), (26, "#f39a1e"), (16, "#ffe27a")):
        p.add(circle(160, 160, 138), stroke=colour, width=width)
    p.save()

    p = Picture("look/timer-light", 352)  # the time of a turn: half of its ring
    for width, colour in ((22, "#a8570c"), (15, "#fff3b4")):
        p.add("M176 13A163 163 0 0 1 176 339", stroke=colour, width=width)
    p.parts = [part.replace('stroke-linecap="round"', 'stroke-linecap="butt"') for part in p.parts]
    p.save()

    p = Picture("look/quick")  # a die that races
    for width, colour in ((19, INK), (10, "#ffd65c")):
        for y, x, length in ((34, 20, 24), (60, 11, 30), (86, 17, 20)):
            p.add(f"M{x} {y}h{length}", stroke=colour, width=width)
    die = shape([(52, 18), (120, 18), (106, 102), (38, 102)], 16)
    p.solid(die, "ivory", lip=6)
    for x, y in ((67, 39), (98, 39), (79, 60), (60, 81), (91, 81)):
        p.add(circle(x, y, 8.5), PAINTS["lapis"][2])
    p.save()

    p = Picture("look/classic")  # the board itself
    p.solid(box(10, 8, 108, 104, 18), "wood", lip=5)
    p.add(box(18, 16, 92, 88, 10), "#fff6e0")
    for seat, (x, y) in zip(SEATS, ((18, 66), (18, 16), (72, 16), (72, 66))):
        p.add(box(x, y, 38, 38, 9), PAINTS[seat][3])
        p.add(box(x, y, 38, 35, 9), p.linear(PAINTS[seat][1], PAINTS[seat][2]))
        p.add(circle(x + 19, y + 18, 10), "#fff6e0")
    p.solid(star(64, 60, 18, rounding=2), "gold", lip=0, ink=6)
    p.save()


pictures()
