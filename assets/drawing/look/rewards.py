"""What the reward screens are drawn with: the great niche, its light, the two sides of a card, two who cheer, sparks."""
from brush import INK, arch, box, circle, n, star
from scenes.cast import pomegranate, seated
from scenes.kit import Sketch, rays, tube
from scenes.rooms import grid, lantern, niche, stars

Sketch.weight = 0.62


def bones(p, x, y, width, height, step=24):
    """A band of marquetry: bone stars in dark wood."""
    p.add(box(x, y, width, height), "#3a160e")
    count = int(width // step)
    left = x + (width - (count - 1) * step) / 2
    for i in range(count):
        p.add(star(left + i * step, y + height / 2, height * .42, inner=0.5774, points=6), "#fff1cf")
        p.add(circle(left + i * step, y + height / 2, height * .14), "#d0244a" if i % 2 else "#0c9ea3")


def actor(p, x, foot, size, draw, *args, turn=0, **how):
    """Someone standing at x, foot; the drawings stand at 128, 246."""
    one = Sketch()
    draw(one, *args, **how)
    p.glow(x, foot - 2, 96 * size, INK, 0.5, 15 * size)
    p.place(one, f"translate({n(x - 128*size)} {n(foot - 246*size)}) rotate({turn} 128 246) scale({size})")


def trestle():
    """What the lucky wheel hangs on: its axle is at 300, 0, its foot at 780."""
    p = Sketch(600, 800, "trestle")
    for x, lean in ((90, -1), (510, 1)):
        tube(p, f"M{300 + lean * 60} 200L{x} 762", 44, "#824120", 7)
        tube(p, f"M{300 + lean * 56} 200L{x - 8} 752", 12, "#b76832", 0)
    p.solid(box(12, 720, 576, 52, 18), "wood", lip=12, ink=16)
    p.add(stars([(60 + i * 60, 746) for i in range(9)], 15), "#ffd573")
    p.save()


def fans():
    """Two who hope and cheer with the player; their feet are at 180, 356."""
    for name, draw, *how in (("fan-cat", seated, "cat", "star", "grin", (((86, 182), (28, 176), (26, 84)), ((170, 182), (222, 190), (226, 122)))),
                             ("fan-pomegranate", pomegranate, "happy", "grin", ((20, 92), (234, 100)))):
        p = Sketch(360, 380, name)
        actor(p, 180, 356, 1.4, draw, *how)
        p.save()


def stage():
    """The lit niche in which chests are opened and wheels are spun; things stand on its ledge at 1460."""
    p = Sketch(1080, 1700, "great-niche")
    niche(p, 92, 96, 896, 1380, 560, ("#3a1564", ("#8c2c6c", 1, 0.28), ("#e8603c", 1, 0.66), "#ffb651"), 1.5, 1)
    for inset, rise, see in ((46, 520, .16), (100, 470, .16), (160, 410, .16)):  # the vault, ring by ring
        p.add(arch(92 + inset, 96 + inset * 1.5, 896 - 2 * inset, 1380 - inset * 1.5, rise), "#ffc772", see)
    p.glow(540, 900, 440, "#fff0b8", 0.85, 560)
    # the ledge
    p.add(box(0, 1452, 1080, 236, 24), INK, 0.9)
    p.add(box(8, 1460, 1064, 64, 16), p.linear("#fff6e0", "#f0d39c", x1=0, x2=0))
    p.add(box(8, 1460, 1064, 7, 3), "#ffffff", 0.9)
    bones(p, 8, 1520, 1064, 30)
    p.add(box(8, 1548, 1064, 128, 16), p.linear("#2a52cf", "#152a86", x1=0, x2=0))
    p.add(box(8, 1548, 1064, 8), "#0c1244", 0.5)
    for i in range(12):
        p.add(star(52 + i * 88.7, 1612, 36), "#28c4c4")
        p.add(star(52 + i * 88.7, 1612, 15), "#fff0c8")
    p.glow(540, 1470, 430, "#fff3c4", 0.7, 26)
    p.save()
    p = Sketch(344, 820, "long-lantern")  # with room for all its light
    lantern(p, 172, 0, 610, 0.9, 0.5)
    p.save()


def light():
    """Beams that turn slowly behind what was won; only ever inside a niche."""
    p = Sketch(880, 880, "rays")
    p.add(rays(440, 440, 4, 436, 16, 5.6), p.lamp(440, 440, 436, ("#fffbe0", 0.95), ("#fff0b0", 0.55, 0.55), ("#ffe38a", 0)))
    p.save()
    p = Sketch(560, 900, "beam")
    p.add("M200 900L0 0H560L360 900z", p.linear(("#fff3b8", 0), ("#fff3b8", 0.45, 0.5), ("#fffbe6", 0.95), x1=0, x2=0))
    p.save()


def back():
    """A reward card, still face down."""
    p = Sketch(560, 760, "card-back")
    p.add(box(8, 8, 544, 736, 44), INK, stroke=INK, width=16)
    p.add(box(8, 18, 544, 734, 44), "#a8570c")
    p.add(box(8, 8, 544, 730, 44), p.linear("#fff1a6", ("#ffc93f", 1, 0.3), "#f0951c"))
    p.add(box(28, 28, 504, 690, 28), INK)
    p.add(box(34, 34, 492, 678, 24), p.linear("#4d7dfb", "#2450d6", "#152a86"))
    p.add(stars(grid(90, 93, 480, 690, 95), 42), "#152a86", 0.45)
    p.add(stars(grid(90, 93, 480, 690, 95), 17), "#a9c4ff", 0.4)
    p.add(box(54, 54, 452, 638, 16), stroke="#ffd65c", width=5)
    p.solid(star(280, 372, 150, rounding=10), "gold", lip=12, ink=18)
    p.paint(star(280, 372, 112, rounding=8), "turquoise")
    p.add(star(280, 372, 58, rounding=5), "#fff6e0")
    p.add(star(280, 372, 24, rounding=3), "#d0244a")
    p.shine("M170 330C180 290 206 262 246 250C214 280 200 300 192 338C188 352 166 348 170 330z", 0.6)
    p.save()


def face():
    """The same card, face up; a niche covers its upper part."""
    p = Sketch(560, 760, "card-face")
    p.add(box(8, 8, 544, 736, 44), INK, stroke=INK, width=16)
    p.add(box(8, 18, 544, 734, 44), "#a8570c")
    p.add(box(8, 8, 544, 730, 44), p.linear("#fff1a6", ("#ffc93f", 1, 0.3), "#f0951c"))
    p.add(box(28, 28, 504, 690, 28), "#a8570c")
    p.add(box(33, 33, 494, 680, 24), p.linear("#fffcf3", "#fff3da", "#fbe3b4", x1=0, x2=0))
    p.save()


def sparks():
    for paint in ("gold", "ruby", "turquoise", "lapis"):
        p = Sketch(64, 64, f"spark-{paint}")
        p.add(star(32, 32, 26, rounding=2), INK, stroke=INK, width=8)
        p.paint(star(32, 32, 26, rounding=2), paint)
        p.add(star(32, 32, 11), "#fff6e0")
        p.save()


for draw in (stage, trestle, light, back, face, fans, sparks):
    draw()
