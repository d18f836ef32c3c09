"""Avatar 0: the courtyard's clockwork friend, who sits in when a player is missing."""
import math

from brush import INK, circle, n, shape, star
from people.portrait import Portrait, whole


def cog(x, y, r, teeth=10, turn=0.0):
    points = []
    for i in range(teeth):
        for share, size in ((-0.29, 0.8), (-0.17, 1), (0.17, 1), (0.29, 0.8)):
            a = 2 * math.pi * (i + share) / teeth + math.radians(turn)
            points.append((x + r * size * math.cos(a), y + r * size * math.sin(a)))
    return shape(points, r * 0.06)


def robot():
    p = Portrait("violet")
    # The key that winds it up turns behind its head.
    p.cord("M180 108L207 76", "#f39a1e", 9, 9)
    for width, colour in ((17, INK), (8.5, "#ffc93f")):
        for x, y in ((198, 61), (218, 80)):
            p.add(circle(x, y, 10.5), stroke=colour, width=width)
    # Brass shoulders with a cog for a heart
    p.fur(whole("128 176 176 176 212 186 224 226 226 240 226 250 226 262 226 262 128 262"), "gold")
    p.line("M52 222C60 204 74 196 90 192M204 222C196 204 182 196 166 192", "#c9700f", 6)
    p.add(cog(128, 230, 27, 10, 18), "#a8570c", stroke=INK, width=8)
    p.add(cog(128, 229, 25, 10, 18), p.linear("#fff6e0", "#f0c98a"))
    p.solid("M128 243C112 233 112 219 120 218C125 217 128 222 128 224C128 222 131 217 136 218C144 219 144 233 128 243z", "ruby", lip=0, ink=5)
    for y in (190, 200):
        p.cord(f"M106 {y}C118 {y+6} 138 {y+6} 150 {y}", "#a7b4e6", 8, 8)
    # Cogs for ears
    for x in (50, 206):
        p.add(cog(x, 134, 25), "#f39a1e", stroke=INK, width=8)
        p.add(circle(x, 134, 12), "#a8570c")
    # A tin face
    p.fur(whole("128 74 182 74 202 88 204 130 206 172 184 194 128 194"), "ivory")
    p.add(whole("128 170 156 170 180 164 196 150 190 178 172 189 128 189"), "#e0bf8c", 0.55)
    for x in (66, 190):
        for y in (106, 162):
            p.add(circle(x, y, 4), "#bd9a62")
            p.add(circle(x - 1, y - 1, 1.6), "#ffffff")
    # Its hat is a tiled dome
    p.cord("M128 46V34", "#ffc93f", 6, 7)
    p.solid(star(128, 27, 13, rounding=1), "gold", lip=0, ink=6)
    p.add("M74 90C70 64 104 60 128 42C152 60 186 64 182 90z", p.linear("#a5fbea", ("#2fd3c4", 1, 0.3), "#0a8f9a", x1=0, x2=1, y2=0.4), stroke=INK, width=8)
    p.line("M104 67C98 72 96 80 97 86M128 52V84M152 67C158 72 160 80 159 86", "#0a7f8c", 4)
    p.shine("M86 81C86 72 94 68 103 63C98 70 95 76 94 82z", 0.7)
    p.add("M66 84C100 76 156 76 190 84C195 86 195 99 190 101C156 94 100 94 66 101C61 99 61 86 66 84z", p.linear("#ffe07a", "#f39a1e"), stroke=INK, width=7)
    for x, y, colour in ((82, 90.5, "#d0244a"), (105, 88, "#0c9ea3"), (128, 87, "#d0244a"), (151, 88, "#0c9ea3"), (174, 90.5, "#d0244a")):
        p.add(star(x, y, 6.5), "#fff6e0")
        p.add(circle(x, y, 2.6), colour)
    # Eyes like lamps
    for x, look in ((95, 4), (161, 2)):
        p.add(circle(x, 133, 28), p.linear("#ffe48a", "#f39a1e"), stroke=INK, width=6)
        p.add(circle(x, 133, 22.5), "#a8570c")
        p.add(circle(x, 133, 21), p.radial("#ffffff", ("#fff9dc", 1, 0.6), "#ffe08a"))
        p.add(circle(x + look, 135, 15.5), p.linear("#0a7f96", "#35e0d0", x1=0.3, x2=0.6))
        p.add(circle(x + look, 135, 9), INK)
        p.add(circle(x + look - 5, 128, 6), "#ffffff")
        p.add(circle(x + look + 5, 141, 2.8), "#ffffff", 0.9)
    p.blush(164, 50, 12)
    # A smile of two keys
    p.add("M107 165C120 169 136 169 149 165C150 182 140 188 128 188C116 188 106 182 107 165z", "#6b1a3c", stroke=INK, width=6)
    p.add("M114 168.500C123 170 133 170 142 168.500L141 175C133 177 123 177 115 175z", "#ffffff")
    p.add("M117 183C122 178 134 178 139 183C133 186.500 123 186.500 117 183z", "#f5707f")
    return p


robot().finish("avatar_0")
