"""A clan's carpet, and the grounds of its emblem."""
import math

from brush import INK, PAINTS, Picture, box, circle, shape, star


def plate(name, paint, under=None, pearls=None):
    """The ground of a clan's emblem: stars of the tilework, richer with its rank."""
    p = Picture(name, 256)
    x = y = 128
    y -= 4
    if under:
        p.solid(star(x, y, 122, inner=0.82, turn=22.5, rounding=7), under, lip=7, ink=10)
    p.solid(star(x, y, 122 if under else 118, inner=0.8, rounding=8), paint, lip=8, ink=10)
    p.add(star(x, y, 104, inner=0.8, rounding=7), PAINTS[paint][3], 0.8)
    p.add(star(x, y, 100, inner=0.8, rounding=7), p.radial(PAINTS["night"][0], PAINTS["night"][2], r=0.6))
    if pearls:
        for i in range(8):
            a = math.radians(i * 45 - 90)
            p.solid(circle(x + 107 * math.cos(a), y + 107 * math.sin(a), 7), pearls, lip=0, ink=5)
    p.shine("M50 98C54 74 70 58 92 50C76 64 66 78 62 100C60 108 48 108 50 98z", 0.6)
    p.save()


plate("emblem-two", "turquoise")
plate("emblem-three", "steel", "lapis", "turquoise")
plate("emblem-four", "gold", "ruby", "turquoise")


def carpet(name, width, height, field="ruby", border="night", quiet=False):
    """The clan's carpet: it hangs behind its emblem, which is the medallion in the middle."""
    p = Picture(name, width, height)
    tassel = 18
    for side in (0, 1):  # fringes
        for i in range(int(height / 15)):
            y = 10 + i * (height - 20) / int(height / 15) + 6
            x = 3 if side == 0 else width - 3
            p.add(f"M{x} {y}H{tassel + 4 if side == 0 else width - tassel - 4}", stroke=INK, width=10)
            p.add(f"M{x} {y}H{tassel + 4 if side == 0 else width - tassel - 4}", stroke="#fbeccb", width=5)
    x0, w = tassel, width - 2 * tassel
    p.add(box(x0, 4, w, height - 8, 10), INK)
    light, main, deep, lip = PAINTS[field]
    p.add(box(x0 + 5, 9, w - 10, height - 18, 7), PAINTS["gold"][2])
    p.add(box(x0 + 10, 14, w - 20, height - 28, 5), p.linear(PAINTS[border][0], PAINTS[border][2]))
    band = 38
    for horizontal in (True, False):  # small stars all round
        length = (w if horizontal else height - 8) - band
        count = round(length / 44)
        for i in range(count + 1):
            if not horizontal and i in (0, count):
                continue
            for far in (0, 1):
                along = band / 2 + i * length / count
                across = band / 2 + 5
                cx = x0 + along if horizontal else (x0 + across if far == 0 else x0 + w - across)
                cy = (4 + across if far == 0 else height - 4 - across) if horizontal else 4 + along
                if horizontal and i in (0, count):
                    cx = x0 + across if i == 0 else x0 + w - across
                p.add(star(cx, cy, 10, rounding=1), ["#ffc93f", "#2fd3c4"][i % 2])
                p.add(circle(cx, cy, 3.4), INK)
    fx, fy, fw, fh = x0 + band + 5, 4 + band + 5, w - 2 * band - 10, height - 8 - 2 * band - 10
    p.add(box(fx - 4, fy - 4, fw + 8, fh + 8, 5), PAINTS["gold"][1])
    p.add(box(fx, fy, fw, fh, 3), p.radial(main, (deep, 1, 0.7), "#a51a40", r=0.8))
    for sx in (0, 1):  # a quarter of the medallion in each corner
        for sy in (0, 1):
            cx, cy = fx + fw * sx, fy + fh * sy
            dx, dy = (1 - 2 * sx), (1 - 2 * sy)
            r = min(fh * 0.42, 96)
            petals = f"M{cx} {cy}H{cx + dx * r * 1.5:.1f}"
            for k in range(1, 5):
                a0, a1 = (k - 1) * math.pi / 8, k * math.pi / 8
                am = (a0 + a1) / 2
                petals += (f"Q{cx + dx * r * 1.62 * math.cos(am):.1f} {cy + dy * r * 1.12 * math.sin(am):.1f}"
                           f" {cx + dx * r * 1.5 * math.cos(a1):.1f} {cy + dy * r * math.sin(a1):.1f}")
            petals += "z"
            p.add(petals, p.linear(PAINTS["lapis"][2], PAINTS["lapis"][3]), stroke="#ffc93f", width=4)
            p.add(star(cx + dx * r * 0.52, cy + dy * r * 0.36, r * 0.2, rounding=1), "#ffc93f")
            p.add(circle(cx + dx * r * 0.52, cy + dy * r * 0.36, r * 0.07), "#d0244a")
    cx, cy = width / 2, height / 2
    for side in () if quiet else (-1, 1):  # the pendants beside the medallion, and a few flowers
        x = cx + side * fh * 0.98
        p.add(shape([(x - 34, cy), (x, cy - 22), (x + 34, cy), (x, cy + 22)], 9), PAINTS["lapis"][3], stroke="#ffc93f", width=4)
        p.add(star(x, cy, 13, rounding=1), "#ffc93f")
        p.add(f"M{cx + side * fh * 0.6} {cy}H{x - side * 34}", stroke="#ffc93f", width=4)
        for dy in (-1, 1):
            for k, (ox, oy) in enumerate(((0.72, 0.33), (1.1, 0.3))):
                px, py = cx + side * fh * ox, cy + dy * fh * oy
                for j in range(5):
                    a = math.radians(j * 72 - 90)
                    p.add(circle(px + 8 * math.cos(a), py + 8 * math.sin(a), 6), ["#ffd9ea", "#2fd3c4"][k])
                p.add(circle(px, py, 4.5), "#ffc93f")
    p.save()


carpet("carpet", 856, 300)
carpet("carpet-quiet", 856, 300, quiet=True)  # to write on
