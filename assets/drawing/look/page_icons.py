"""The icons of the pages round the game, 128 x 128."""
from brush import INK, PAINTS, Picture, box, circle, shape, star
from look.icons import icon


def ribbon(p, d, light="#ffe98e", deep="#f0951c"):
    p.add(d, p.linear(light, deep))


@icon
def gift(p):
    """Free rewards."""
    for side in (-1, 1):
        d = f"M64 38C{64+side*14} 8 {64+side*46} 4 {64+side*46} 22C{64+side*46} 36 {64+side*24} 40 64 38z"
        p.solid(d, "gold", lip=0)
        p.add(f"M{64+side*12} 33C{64+side*20} 18 {64+side*36} 15 {64+side*36} 23C{64+side*36} 30 {64+side*24} 33 {64+side*12} 33z", "#a8570c", 0.7)
    p.solid(box(18, 58, 92, 54, 10), "turquoise", lip=5)
    p.solid(box(10, 36, 108, 26, 9), "turquoise", lip=3)
    ribbon(p, box(53, 37, 22, 24))
    ribbon(p, box(53, 66, 22, 46))
    p.solid(circle(64, 37, 9), "gold", lip=0, ink=7)
    p.shine(box(17, 41, 30, 6, 3), 0.6)


@icon
def advert(p):
    """A gem that a short film brings."""
    p.solid(box(8, 24, 112, 80, 18), "violet", lip=6)
    p.add(box(20, 36, 88, 56, 8), "#2a1560")
    for x in (22, 44, 66, 88):
        p.add(box(x, 27, 12, 6, 2) + box(x, 95, 12, 6, 2), "#ffffff", 0.75)
    p.solid(shape([(50, 42), (88, 64), (50, 86)], 7), "ivory", lip=0, ink=8)
    p.shine("M16 46C17 36 22 31 32 30H48C34 33 24 38 21 50C20 54 16 52 16 46z", 0.5)


@icon
def invite(p):
    """A letter for a friend."""
    p.solid(box(8, 30, 112, 78, 14), "ivory", lip=6)
    p.add("M14 102L52 70H76L114 102C112 105 110 107 106 107H22C18 107 16 105 14 102z", "#e6cb95")
    p.solid("M12 36C14 31 18 30 22 30H106C110 30 114 31 116 36L72 74C67 78 61 78 56 74z", "ivory", lip=0, ink=6)
    p.solid("M64 98C44 84 38 76 38 66C38 56 46 52 53 52C58 52 62 55 64 59C66 55 70 52 75 52C82 52 90 56 90 66C90 76 84 84 64 98z", "ruby", lip=3, ink=8)
    p.shine("M46 66C46 60 49 58 54 58C50 61 50 64 49 69C48 71 46 70 46 66z", 0.8)


@icon
def offer(p):
    """A price tag with a star: a special offer."""
    p.add("M94 30C108 22 112 12 104 8", stroke=INK, width=13)
    p.add("M94 30C108 22 112 12 104 8", stroke="#ffc93f", width=5)
    p.solid("M62 16H102C108 16 112 20 112 26V66C112 70 110 73 108 75L68 114C63 119 56 119 51 114L14 77C9 72 9 65 14 60L53 20C55 18 58 16 62 16z", "ruby", lip=6)
    p.solid(circle(93, 35, 9), "ivory", lip=0, ink=7)
    p.solid(star(58, 70, 25, inner=0.62, rounding=2), "gold", lip=3, ink=7)
    p.shine("M22 64L56 28C60 24 66 24 72 24L28 70C24 73 19 68 22 64z", 0.45)


@icon
def packs(p):
    """A chain of packs, each one opening the next."""
    for x, y, w, paint in ((70, 10, 48, "violet"), (10, 28, 52, "turquoise")):
        p.solid(box(x, y + 14, w, 40, 7), paint, lip=4, ink=8)
        p.solid(box(x - 3, y + 4, w + 6, 15, 6), paint, lip=0, ink=8)
        ribbon(p, box(x + w / 2 - 6, y + 5, 12, 48))
    p.solid(box(36, 70, 72, 46, 9), "ruby", lip=5)
    p.solid(box(31, 54, 82, 21, 8), "ruby", lip=0)
    ribbon(p, box(63, 55, 18, 61))
    p.solid(star(72, 66, 17, rounding=2), "gold", lip=3, ink=7)
    p.shine(box(38, 58, 22, 5, 2.5), 0.6)


@icon
def cash(p):
    """Money that is won: a bundle of notes."""
    for dy, paint in ((30, "emerald"), (15, "emerald"), (0, "emerald")):
        p.solid(shape([(12, 46 + dy), (76, 20 + dy), (118, 44 + dy), (54, 72 + dy)], 7), paint, lip=7, ink=8)
    p.add(shape([(26, 46), (76, 26), (104, 43), (54, 65)], 4), "#bff7b4", 0.45)
    p.solid(circle(65, 45, 16, 11), "ivory", lip=0, ink=6)
    p.add(star(65, 45, 8, rounding=1), "#14995a")
    d = "M40 35L84 61V104L70 110V69L27 41z"
    p.add(d, INK, stroke=INK, width=7)
    ribbon(p, d, "#fff1a6", "#f39a1e")


@icon
def megaphone(p):
    p.solid(box(40, 78, 22, 34, 8), "gold", lip=4)
    p.solid("M14 50H44L98 18C104 15 108 18 108 24V94C108 100 104 103 98 100L44 80H14C10 80 8 77 8 73V57C8 53 10 50 14 50z", "ruby", lip=5)
    p.add("M44 52L96 22V97L44 78z", "#fff6e0", 0.9)
    p.add(star(72, 59, 15, rounding=1), "#f5505f")
    p.solid(box(98, 12, 16, 96, 8), "gold", lip=0, ink=8)


@icon
def pencil(p):
    p.solid(shape([(18, 110), (24, 80), (84, 20), (108, 44), (48, 104)], 5), "saffron", lip=4)
    p.add(shape([(18, 110), (24, 80), (48, 104)], 4), "#fff1cf")
    p.add(shape([(18, 110), (21, 96), (32, 107)], 3), INK)
    p.solid(shape([(78, 26), (90, 14), (114, 38), (102, 50)], 6), "ruby", lip=0, ink=7)
    p.shine(shape([(34, 76), (74, 36), (79, 41), (39, 81)], 2), 0.7)


@icon
def copy(p):
    p.solid(box(40, 10, 74, 84, 12), "steel", lip=5)
    p.solid(box(14, 32, 74, 84, 12), "ivory", lip=4)
    for y, w in ((54, 46), (70, 46), (86, 30)):
        p.add(box(28, y, w, 7, 3.5), "#c7a878")


@icon
def phone(p):
    p.solid(box(32, 6, 64, 110, 15), "lapis", lip=6)
    p.add(box(40, 20, 48, 74, 5), p.linear("#eaf6ff", "#a9d4ff"))
    p.add(box(54, 11, 20, 4, 2), "#0c1244", 0.7)
    p.add(circle(64, 104, 5), "#fff6e0")
    p.shine(shape([(44, 24), (66, 24), (44, 60)], 2), 0.9)


@icon
def mail(p):
    p.solid(box(8, 26, 112, 80, 14), "turquoise", lip=6)
    p.add("M14 100L50 66H78L114 100C112 103 110 105 106 105H22C18 105 16 103 14 100z", "#065c70", 0.45)
    p.solid("M12 32C14 27 18 26 22 26H106C110 26 114 27 116 32L72 70C67 74 61 74 56 70z", "turquoise", lip=0, ink=7)
    p.shine("M24 32H80L74 37H32z", 0.6)


@icon
def kick(p):
    """A player shown out."""
    p.solid("M18 100C18 66 86 66 86 100C86 108 18 108 18 100z", "lapis", lip=4)
    p.solid(circle(52, 42, 25), "ivory", lip=0)
    p.solid(circle(92, 84, 27), "ruby", lip=3, ink=8)
    p.add("M82 74L102 94M102 74L82 94", stroke="#fff6e0", width=9)


@icon
def guests(p):
    """An empty seat: a friend may come."""
    p.solid("M22 104C22 66 106 66 106 104C106 112 22 112 22 104z", "night", lip=0)
    p.solid(circle(64, 44, 28), "night", lip=0)


@icon
def ready(p):
    p.solid(star(64, 60, 56, rounding=6), "emerald", lip=6)
    p.add("M40 60L57 78L90 42", stroke="#08573f", width=17, move=(0, 4))
    p.add("M40 60L57 78L90 42", stroke="#fffdf0", width=15)


@icon
def waiting(p):
    p.solid(star(64, 60, 56, rounding=6), "steel", lip=6)
    for x in (40, 64, 88):
        p.add(circle(x, 63, 8), "#3f4a8c")
        p.add(circle(x, 60, 8), "#fffdf0")


@icon
def calendar(p):
    p.solid(box(14, 22, 100, 88, 16), "ivory", lip=6)
    p.paint("M14 50V38C14 28 20 22 30 22H98C108 22 114 28 114 38V50z", "ruby")
    for x in (40, 88):
        p.solid(box(x - 7, 10, 14, 28, 7), "gold", lip=0, ink=7)
    for i in range(5):
        p.add(star(*((38, 66), (64, 66), (90, 66), (38, 90), (64, 90))[i], 10), ("#d0244a", "#0c9ea3")[i % 2])
    p.add(star(90, 90, 14), "#f39a1e")
    p.shine(box(52, 27, 24, 7, 3), 0.5)


@icon
def link(p):
    for x, y, paint in ((44, 78, "#f39a1e"), (82, 44, "#2fd3c4")):
        d = f"M{x - 18} {y + 14}L{x + 14} {y - 16}"
        p.add(d, stroke=INK, width=58)
        p.add(d, stroke=paint, width=42)
        p.add(d, stroke=INK, width=20)
        p.add(d, stroke="#2a3a9a", width=5)
    p.add("M52 72L76 50", stroke=INK, width=22)
    p.add("M52 72L76 50", stroke="#fff6e0", width=11)


@icon
def question(p):
    p.add("M46 46C46 24 84 24 84 46C84 62 65 60 65 78", stroke=INK, width=30)
    p.add(circle(65, 102, 15), INK)
    p.add("M46 46C46 24 84 24 84 46C84 62 65 60 65 78", stroke="#fffaf0", width=15)
    p.add(circle(65, 102, 8.5), "#fffaf0")


@icon
def search(p):
    p.add("M80 78L106 104", stroke=INK, width=32)
    p.add("M80 78L106 104", stroke=PAINTS["ivory"][3], width=20, move=(0, 4))
    p.add("M80 78L106 104", stroke=PAINTS["ivory"][1], width=20)
    p.solid(circle(54, 50, 39), "ivory", lip=6)
    p.add(circle(54, 50, 26), INK)
    p.add(circle(54, 52, 22), p.linear("#7fe9df", "#2a7fd0"))
    p.shine("M40 50C40 42 46 37 53 36C48 41 46 45 46 51z", 0.85)


@icon
def share(p):
    """A letter of invitation on its way."""
    p.add("M30 62V98H98V62", stroke=INK, width=25)
    p.add("M30 62V98H98V62", stroke=PAINTS["ivory"][2], width=14)
    p.solid(shape([(64, 10), (96, 44), (77, 44), (77, 80), (51, 80), (51, 44), (32, 44)], 7), "ivory", lip=5)


@icon
def door(p):
    p.solid(box(20, 12, 58, 96, 10), "wood", lip=4)
    p.add("M31 106V48C31 32 42 26 49 20C56 26 67 32 67 48V106z", "#2c1208")
    p.add("M35 106V50C35 36 44 31 49 26C54 31 63 36 63 50V106z", p.linear("#ffd98a", "#f0922c"))
    p.solid(shape([(70, 50), (92, 50), (92, 34), (120, 62), (92, 90), (92, 74), (70, 74)], 6), "ivory", lip=5)


@icon
def flag(p):
    p.add("M32 18V110", stroke=INK, width=22)
    p.add("M32 18V110", stroke=PAINTS["ivory"][2], width=11)
    p.solid("M36 20C56 8 76 32 108 20C104 34 104 48 108 64C78 78 56 52 36 66z", "ivory", lip=6)


@icon
def bin_(p):
    p.solid(shape([(28, 42), (100, 42), (92, 108), (36, 108)], 9), "ivory", lip=5)
    for x in (50, 64, 78):
        p.add(f"M{x} 58V92", stroke=PAINTS["ivory"][3], width=7)
    p.solid(box(46, 12, 36, 22, 8), "ivory", lip=0)
    p.solid(box(18, 24, 92, 18, 8), "ivory", lip=4)


def person(p, x, y, scale, coat):
    def q(*values):
        return [v * scale for v in values]
    r, w, h = q(22, 38, 38)
    p.solid(f"M{x-w} {y+h+24*scale}C{x-w} {y+8*scale} {x+w} {y+8*scale} {x+w} {y+h+24*scale}z", coat, lip=4)
    p.solid(circle(x, y - 8 * scale, r), "ivory", lip=0)


@icon
def befriend(p):
    person(p, 52, 44, 1.06, "turquoise")
    p.solid(circle(94, 84, 27), "emerald", lip=5)
    p.add("M94 70V98M80 84H108", stroke="#fffdf2", width=10)


@icon
def befriended(p):
    person(p, 86, 46, 0.84, "ruby")
    person(p, 46, 50, 1.0, "turquoise")
    p.solid(circle(96, 92, 24), "emerald", lip=4)
    p.add("M84 92L93 101L108 84", stroke="#fffdf2", width=9)


@icon
def unfriend(p):
    person(p, 52, 44, 1.06, "steel")
    p.solid(circle(94, 84, 27), "ruby", lip=5)
    p.add("M81 84H107", stroke="#fffdf2", width=10)


def ticket():
    """What cash-reward points add up to."""
    p = Picture("ticket", 128)

    def slip(paint, turn):
        s = Picture("slip", 112, 72)
        d = "M12 4H100C104 4 108 8 108 12V26A11 11 0 0 0 108 48V60C108 64 104 68 100 68H12C8 68 4 64 4 60V48A11 11 0 0 0 4 26V12C4 8 8 4 12 4z"
        s.solid(d, paint, lip=5)
        s.add("M34 10V64", stroke="#fff6e0", width=4)
        s.parts[-1] = s.parts[-1].replace("/>", ' stroke-dasharray="6 8"/>')
        s.add(star(70, 36, 20, rounding=2), "#fff6e0")
        s.add(star(70, 36, 9, rounding=1), PAINTS[paint][2])
        s.shine(box(12, 10, 16, 6, 3), 0.6)
        p.place(s, f"translate(8 30) rotate({turn} 56 36)")

    slip("saffron", -24)
    slip("ruby", 8)
    p.save()


def follow():
    """Points to what comes next in the chain."""
    p = Picture("follow", 96)
    p.solid(shape([(10, 34), (46, 34), (46, 12), (88, 46), (46, 80), (46, 58), (10, 58)], 7), "gold", lip=5, ink=9)
    p.shine(box(17, 38, 30, 6, 3), 0.7)
    p.save()


def links():
    """Where a supporter can be found: a camera, a paper plane, a globe; and a question."""
    p = Picture("camera", 96)
    p.solid(box(10, 12, 76, 70, 22), "garnet", lip=5, ink=8)
    p.add(circle(48, 47, 19), stroke="#fff6e0", width=8)
    p.add(circle(70, 27, 6), "#fff6e0")
    p.save()
    p = Picture("plane", 96)
    p.solid(box(10, 12, 76, 70, 22), "lapis", lip=5, ink=8)
    p.add(shape([(22, 46), (75, 25), (66, 70), (48, 58), (40, 68), (38, 53)], 3), "#fff6e0")
    p.add("M39 53L64 35", stroke=PAINTS["lapis"][2], width=4)
    p.save()
    p = Picture("globe", 96)
    p.solid(box(10, 12, 76, 70, 22), "emerald", lip=5, ink=8)
    p.add(circle(48, 47, 23), stroke="#fff6e0", width=6)
    p.add(circle(48, 47, 10, 23), stroke="#fff6e0", width=5)
    p.add("M26 47H70", stroke="#fff6e0", width=5)
    p.save()


ticket()
follow()
links()
