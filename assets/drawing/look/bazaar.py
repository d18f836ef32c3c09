"""The bazaar, the ranking and the tournament's crest."""
import math
import re

from brush import INK, PAINTS, Picture, arch, box, circle, n, read, shape, star


def awning(name, paint, width=1032):
    """The cloth over a stall: stripes that end in scallops, under a turned rod."""
    p = Picture(f"awning-{name}", width, 152)
    count = 13
    step = (width - 40) / count
    light, main, deep, lip = PAINTS[paint]
    edge = "M20 26H%sV106" % n(width - 20) + "".join(f"a{n(step/2)} 34 0 0 1 {n(-step)} 0" for _ in range(count)) + "z"
    p.add(edge, "#05072a", 0.3, move=(0, 14))
    p.add(edge, INK, stroke=INK, width=10)
    for i in range(count):
        x = 20 + i * step
        strip = f"M{n(x)} 26h{n(step)}v80a{n(step/2)} 34 0 0 1 {n(-step)} 0z"
        p.add(strip, p.linear(*((main, (deep, 1, 0.75), lip) if i % 2 == 0 else ("#fffaf0", ("#f6e2b8", 1, 0.75), "#d3ab6d")), x1=0, x2=0))
        p.add(f"M{n(x+2)} 96v10a{n(step/2-2)} 32 0 0 0 {n(step-4)} 0v-10a{n(step/2-2)} 30 0 0 1 {n(4-step)} 0z", "#ffffff" if i % 2 == 0 else "#ffffff", 0.18)
        p.add(f"M{n(x)} 30v76", stroke=INK, width=3)
        p.add(star(x + step / 2, 112, 9, rounding=1), "#ffd65c" if i % 2 == 0 else main)
    p.add(box(24, 28, width - 48, 16), INK, 0.28)
    p.solid(box(10, 8, width - 20, 20, 10), "wood", lip=4, ink=8)
    p.shine(box(30, 11, width - 60, 5, 2), 0.35)
    for x in (20, width - 20):
        p.solid(star(x, 20, 19, rounding=2), "gold", lip=3, ink=7)
        p.paint(circle(x, 19, 7), "turquoise")
    p.save()


def bunting():
    """Small flags on a string, for the day on which there is something to buy."""
    p = Picture("bunting", 1080, 76)

    def at(x):
        span = 540
        u = (x % span) / span
        return 8 + 26 * 4 * u * (1 - u)

    p.add("M0 8Q270 60 540 8Q810 60 1080 8", stroke=INK, width=8)
    p.add("M0 8Q270 60 540 8Q810 60 1080 8", stroke="#ffd65c", width=3)
    for i in range(20):
        x = 27 + i * 54
        y = at(x) - 1
        paint = ("ruby", "saffron", "turquoise", "violet", "emerald")[i % 5]
        turn = (0.5 - (x % 540) / 540) * 12
        flag = Picture("flag", 40, 44)
        flag.solid(shape([(3, 0), (37, 0), (20, 34)], 4), paint, lip=2, ink=5)
        flag.add(star(20, 11, 6, rounding=1), "#fff6e0", 0.85)
        p.place(flag, f"translate({n(x-20)} {n(y)}) rotate({n(-turn)} 20 0)")
    p.save()


def shutters():
    """The stall is still closed: two carved doors in an arch."""
    p = Picture("shutters", 760, 900)
    p.add(arch(20, 12, 720, 876, 380), INK)
    p.add(arch(30, 24, 700, 864, 372), p.linear("#ffe9a8", "#f3a52a", x1=0, x2=0))
    p.add(arch(54, 58, 652, 830, 350), INK)
    p.add(arch(60, 66, 640, 822, 344), p.linear("#c87a3e", "#8a4722", "#5c2a16", x1=0, x2=0))
    p.add("M380 66V888", stroke=INK, width=10)
    for side in (-1, 1):
        for row in range(3):
            x, y = 380 + side * 158, 404 + row * 172
            p.add(box(x - 122, y - 76, 244, 152, 16), INK, 0.55)
            p.add(box(x - 116, y - 72, 232, 146, 12), p.linear("#a45c2e", "#7a3c1c", x1=0, x2=0))
            for dx in (-76, 0, 76):
                p.add(star(x + dx, y + 1, 32, rounding=2), "#3d1a0e")
                p.add(star(x + dx, y - 1, 26, rounding=2), p.linear("#ffe08a", "#d98b2a"))
                p.add(circle(x + dx, y - 1, 8), PAINTS["turquoise"][2] if dx else PAINTS["ruby"][2])
        p.solid(circle(380 + side * 44, 580, 22), "gold", lip=4, ink=8)
        p.add(circle(380 + side * 44, 580, 9), INK, 0.7)
        p.add(f"M380 110C{380+side*120} 170 {380+side*236} 200 {380+side*272} 300", stroke="#ffd261", width=5)
    p.solid(star(380, 236, 62, rounding=5), "gold", lip=6)
    p.paint(star(380, 236, 34, rounding=3), "turquoise")
    p.add(box(0, 868, 760, 32, 8), INK)
    p.add(box(5, 872, 750, 22, 6), p.linear("#fff6e0", "#dcb57a", x1=0, x2=0))
    p.save()


METALS = {1: ("#fff7c2", "#ffd44f", "#f09a1e", "#9c4d08"), 2: ("#ffffff", "#d3dcfb", "#94a3dc", "#454f92"),
          3: ("#ffe0bd", "#f2a468", "#c4683a", "#73301a")}


def medals():
    """First, second, third: a star on its ribbon."""
    for rank, (light, main, deep, lip) in METALS.items():
        p = Picture(f"rank-{rank}", 128)
        for side, paint in ((-1, "ruby"), (1, "ruby")):
            p.solid(shape([(64 + side * 4, 70), (64 + side * 34, 62), (64 + side * 46, 116), (64 + side * 31, 109), (64 + side * 20, 121)], 3), paint, lip=0, ink=8)
        d = star(64, 50, 45, inner=0.78, rounding=5)
        p.add(d, INK, stroke=INK, width=9)
        p.add(d, INK, stroke=INK, width=9, move=(0, 6))
        p.add(d, lip, move=(0, 6))
        p.add(d, p.linear(light, (main, 1, 0.35), deep))
        p.add(circle(64, 50, 29), lip, 0.55)
        p.add(circle(64, 51.5, 28), p.linear(deep, main, light, x1=0.2, x2=0.8))
        p.shine("M33 41C36 30 43 22 53 19C45 26 41 32 39 43C37 47 31 46 33 41z", 0.8)
        p.save()


def places():
    """A place of honour: the lit arch, and the plinth of tiles that it stands on."""
    for rank, (light, main, deep, lip) in METALS.items():
        tall = {1: 664, 2: 592, 3: 592}[rank]
        w = 336
        p = Picture(f"place-{rank}", w, tall)
        stone = tall - 232  # the plinth's upper edge
        p.add(arch(22, 6, w - 44, stone + 20, 176), INK)
        p.add(arch(28, 14, w - 56, stone + 12, 171), p.linear(light, main, deep, x1=0, x2=0))
        p.add(arch(44, 36, w - 88, stone - 10, 160), INK)
        p.add(arch(49, 43, w - 98, stone - 17, 155), p.linear("#3a1467", "#8d2c62", "#ee8044", x1=0, x2=0))
        p.add(arch(49, 43, w - 98, stone - 17, 155), p.radial(("#fff0b8", 0.95), ("#ffb858", 0.55, 0.45), ("#ff9a3c", 0), cy=0.56, r=0.56))
        p.solid(box(8, stone + 30, w - 16, tall - stone - 44, 18), {1: "lapis", 2: "lapis", 3: "lapis"}[rank], lip=8, ink=9)
        for x in range(5):
            for y in range(3):
                cx, cy = w / 2 + (x - 2) * 64, stone + 62 + y * 64
                if cy < tall - 20:
                    p.add(star(cx, cy, 24, rounding=1), "#ffffff", 0.07)
        d = box(2, stone, w - 4, 42, 14)
        p.add(d, INK, stroke=INK, width=4)
        p.add(d, lip)
        p.add(box(4, stone + 2, w - 8, 30, 12), p.linear(light, main, deep, x1=0, x2=0))
        p.shine(box(20, stone + 7, w - 40, 6, 3), 0.6)
        p.save()


def rays(p, x, y, r, count=14):
    d = ""
    for i in range(count):
        a, b = math.pi * 2 * (i - 0.24) / count, math.pi * 2 * (i + 0.24) / count
        d += f"M{n(x)} {n(y)}L{n(x+r*math.cos(a))} {n(y+r*math.sin(a))}L{n(x+r*math.cos(b))} {n(y+r*math.sin(b))}z"
    p.add(d, p.radial(("#fff3c0", 0.5), ("#fff3c0", 0), cx=0.5, cy=0.5, r=0.5))


def stand(p, name, x, y, size, turn=0, mirror=False):
    """Puts a finished picture with its feet at x, y."""
    text = read(name)
    width, height = map(float, re.search(r'viewBox="0 0 ([\d.]+) ([\d.]+)"', text).groups())
    names = {}
    for head, key, rest, body in re.findall(r'<((?:linear|radial)Gradient[^>]*?) id="(\w+)"([^>]*)>(.*?)</\w+>', text, re.S):
        names[key] = p.gradients.setdefault((head + rest, body), f"g{len(p.gradients)}")
    text = re.sub(r"<defs>.*?</defs>", "", text, count=1, flags=re.S)
    parts = re.search(r"<svg[^>]*>(.*)</svg>", text, re.S)[1]
    parts = re.sub(r"#(\w+)\)", lambda found: f"#{names.get(found[1], found[1])})", parts)
    k = size / width
    flip = f" translate({n(width)} 0) scale(-1 1)" if mirror else ""
    p.parts.append(f'<g transform="translate({n(x - size / 2)} {n(y - height * k)})'
                   f' rotate({turn} {n(size / 2)} {n(height * k)}) scale({k:.4f}){flip}">{parts}</g>')


def event_logo():
    """The tournament's crest: the cup before a star of gold."""
    p = Picture("event-logo", 512)
    p.solid(star(256, 250, 236, inner=0.84, points=16, rounding=8), "gold", lip=12, ink=14)
    p.add(circle(256, 250, 176), INK)
    p.add(circle(256, 250, 170), p.linear("#43176a", "#a93a62", "#f58a44", x1=0, x2=0))
    rays(p, 256, 250, 168, 16)
    for side in (-1, 1):
        for i in range(6):
            a = math.radians(112 + i * 20) if side < 0 else math.radians(68 - i * 20)
            x, y = 256 + 148 * math.cos(a), 250 + 148 * math.sin(a)
            turn = math.degrees(a) + (90 if side < 0 else -90)
            leaf = Picture("leaf", 60, 28)
            leaf.solid("M4 14C14 0 40 0 56 14C40 28 14 28 4 14z", "emerald", lip=2, ink=6)
            p.place(leaf, f"translate({n(x)} {n(y)}) rotate({n(turn + side * 16)}) translate(-30 -14)")
    stand(p, "look/trophy", 256, 366, 238)
    p.solid(star(256, 446, 40, rounding=4), "ruby", lip=6, ink=10)
    p.paint(circle(256, 446, 13), "gold")
    p.save()


def courtyard_banner(name, *lanterns):
    """The evening courtyard of a banner; what is on offer stands on its ground at 286."""
    w, h, floor = 960, 300, 240
    p = Picture(name, w, h)
    p.add(box(0, 0, w, h), p.linear("#140f52", "#43237c", "#c4486a", "#ff9c52", x1=0, x2=0))
    for i in range(46):
        p.add(circle((i * 0.618 % 1) * w, (i * 0.381 % 1) ** 1.5 * floor * 0.75 + 10, 1.4 + i % 3), "#fff6e0", 0.35 + 0.15 * (i % 4))
    p.glow(w / 2, floor - 30, h * 0.75, "#ffe08a", 0.85)
    arcade = f"M0 0H{w}V{floor}H0z" + "".join(arch(i * 160 + 14, 54, 132, floor - 54, 80) for i in range(6))
    p.parts.append(f'<path d="{arcade}" fill="#2a1560" fill-rule="evenodd" opacity="0.55"/>')
    p.add(box(0, floor, w, h - floor), p.linear("#f0c98a", "#b8743c", x1=0, x2=0))
    p.add(box(0, floor, w, 7), "#fff1cf")
    for i in range(18):
        p.add(star(i * 56 + 12, floor + 33, 17, rounding=1), "#8a4722", 0.28)
    rays(p, 480, 130, 520, 18)
    for x in lanterns:
        stand(p, "look/lantern", x, 150, 96)
    return p


def offer_banners():
    """Over a chain of packs: the packs themselves, and two of the house who welcome a new player."""
    p = courtyard_banner("banner-packs")
    for name, x, size in (("sprites/Coin_03", 132, 150), ("sprites/Gem_03", 828, 150), ("sprites/TokenLuckywheel", 276, 130),
                          ("sprites/TokenReroll", 684, 130)):
        stand(p, name, x, 278, size)
    stand(p, "scenes/chest_2", 480, 296, 250)
    p.save()
    p = courtyard_banner("banner-welcome", 96, 864)
    stand(p, "scenes/chest_1", 480, 290, 216)
    stand(p, "look/fan-cat", 286, 286, 238)
    stand(p, "look/fan-pomegranate", 676, 286, 222)
    p.save()


awning("coins", "ruby")
awning("gems", "turquoise")
bunting()
shutters()
medals()
places()
event_logo()
offer_banners()
