"""The tournament's banners, until the operators' own have come: the cup, and what is won."""
from brush import Picture, arch, box, circle, star
from look.bazaar import rays, stand

W, H, FLOOR = 960, 400, 330


def courtyard(name, arches, beams):
    p = Picture(name, W, H)
    p.add(box(0, 0, W, H), p.linear("#140f52", "#43237c", "#c4486a", "#ff9c52", x1=0, x2=0))
    for i in range(46):
        p.add(circle((i * 0.618 % 1) * W, (i * 0.381 % 1) ** 1.5 * FLOOR * 0.75 + 10, 1.4 + i % 3), "#fff6e0", 0.35 + 0.15 * (i % 4))
    p.glow(W / 2, FLOOR - 30, H * 0.75, "#ffe08a", 0.85)
    step = W / arches
    openings = "".join(arch(i * step + 14, 54, step - 28, FLOOR - 54, step * 0.5) for i in range(arches))
    p.parts.append(f'<path d="M0 0H{W}V{FLOOR}H0z{openings}" fill="#2a1560" fill-rule="evenodd" opacity="0.55"/>')
    rays(p, W / 2, 200, 520, beams)
    p.add(box(0, FLOOR, W, H - FLOOR), p.linear("#f0c98a", "#b8743c", x1=0, x2=0))
    p.add(box(0, FLOOR, W, 7), "#fff1cf")
    for i in range(18):
        p.add(star(i * 56 + 12, FLOOR + 38, 17, rounding=1), "#8a4722", 0.28)
    return p


def event_cup():
    p = courtyard("event-cup", 5, 14)
    stand(p, "sprites/Coin_06", 214, 366, 232)
    stand(p, "sprites/Coin_05", 752, 366, 210)
    stand(p, "look/trophy", 480, 370, 300)
    stand(p, "sprites/CRC", 330, 380, 118, turn=-14)
    stand(p, "sprites/CRC", 634, 380, 118, turn=16)
    for x in (96, 864):
        stand(p, "look/lantern", x, 190, 104)
    p.save()


def event_prize():
    p = courtyard("event-prize", 3, 18)
    stand(p, "scenes/chest_4_open", 480, 386, 340)
    stand(p, "sprites/Gem_04", 206, 370, 196)
    stand(p, "sprites/Coin_04", 760, 370, 196)
    p.save()


event_cup()
event_prize()
