#!/usr/bin/env python3
"""picture_font.py CONTENT: draws the bitmap font "score", and the texture atlases of the sky by day and by night.

Both have premultiplied colours, so that glows have no visible edge."""
import sys
from math import cos, pi, sin
from pathlib import Path

from PIL import Image, ImageDraw, ImageFilter, ImageFont

SIZE, FINE = 96, 4  # letter size in pixels, and the supersampling factor
CHARACTERS = " +-×.,:0123456789"
GOLD = (255, 244, 200), (255, 176, 70)
ROSE = (255, 214, 220), (240, 92, 120)
EDGE = (96, 52, 30)


def gradient(size, colors):
    high, low = colors
    column = Image.new("RGB", (1, size[1]))
    for y in range(size[1]):
        part = y / (size[1] - 1)
        column.putpixel((0, y), tuple(round(a + (b - a) * part) for a, b in zip(high, low)))
    return column.resize(size)


def lay(below, colors, mask):
    """Blends colours over an image. Both are premultiplied."""
    return Image.composite(Image.merge("RGBA", (*colors.split(), Image.new("L", mask.size, 255))), below, mask)


def shrunk(picture, size):
    """Resizes each channel separately, because the library would treat the colours as not premultiplied."""
    return Image.merge("RGBA", [channel.resize(size, Image.LANCZOS) for channel in picture.split()])


def gilded(mask, colors):
    """Returns a shape filled with a gradient, with a dark edge, on a transparent background."""
    around = mask.filter(ImageFilter.GaussianBlur(2.2 * FINE)).point(lambda value: min(255, value * 6))
    picture = lay(Image.new("RGBA", mask.size), Image.new("RGB", mask.size, EDGE), around)
    picture = lay(picture, gradient(mask.size, colors), mask)
    return shrunk(picture, (mask.width // FINE, mask.height // FINE))


def star(draw, size):
    points = [(size / 2 + radius * sin(pi * i / 5), size * 0.53 - radius * cos(pi * i / 5))
              for i in range(10) for radius in [size * (0.44 if i % 2 == 0 else 0.2)]]
    draw.polygon(points, fill=255)


def heart(draw, size):
    for x in (0.32, 0.68):
        draw.ellipse([size * (x - 0.22), size * 0.14, size * (x + 0.22), size * 0.58], fill=255)
    draw.polygon([(size * x, size * y) for x, y in ((0.125, 0.46), (0.5, 0.9), (0.875, 0.46), (0.5, 0.3))], fill=255)


class Sheet:
    """A texture atlas: images with transparent pixels between them."""

    def __init__(self, size):
        self.picture, self.x, self.y, self.height = Image.new("RGBA", size), 2, 2, 0

    def add(self, picture):
        if self.x + picture.width + 2 > self.picture.width:
            self.x, self.y, self.height = 2, self.y + self.height + 4, 0
        place = self.x, self.y
        self.picture.paste(picture, place)
        self.x += picture.width + 4
        self.height = max(self.height, picture.height)
        return place


def write_font(folder):
    outline = ImageFont.truetype("/usr/share/fonts/truetype/roboto/unhinted/RobotoTTF/Roboto-Black.ttf", SIZE * FINE)
    sheet, chars, symbols, room = Sheet((512, 512)), [], [], 8
    for character in CHARACTERS:
        advance = round(outline.getlength(character) / FINE)
        left, top, right, bottom = (edge // FINE for edge in outline.getbbox(character))
        x = y = width = height = 0
        if character != " ":
            left, top, right, bottom = left - room, top - room, right + room, bottom + room
            width, height = right - left, bottom - top
            mask = Image.new("L", (width * FINE, height * FINE))
            ImageDraw.Draw(mask).text((-left * FINE, -top * FINE), character, 255, outline)
            x, y = sheet.add(gilded(mask, GOLD))
        chars.append(f'    <char id="{ord(character)}" x="{x}" y="{y}" width="{width}" height="{height}" '
                     f'xoffset="{left}" yoffset="{top - 8}" xadvance="{advance}" chnl="15"/>')
    for name, shape, colors in ((":star:", star, GOLD), (":heart:", heart, ROSE)):
        mask = Image.new("L", (SIZE * FINE, SIZE * FINE))
        shape(ImageDraw.Draw(mask), SIZE * FINE)
        x, y = sheet.add(gilded(mask, colors))
        symbols.append(f'    <symbol text="{name}" x="{x}" y="{y}" width="{SIZE}" height="{SIZE}" '
                       f'xoffset="2" yoffset="2" xadvance="{SIZE + 6}"/>')
    bottom = sheet.y + sheet.height + 2
    assert bottom <= 512
    sheet.picture.save(folder / "score.png", optimize=True)
    lines = ['<font premultipliedAlpha="true">', f'  <info size="{SIZE}"/>',
             '  <pages><page id="0" file="score.png"/></pages>', "  <chars>", *chars, "  </chars>", "  <symbols>",
             *symbols, "  </symbols>", "</font>", ""]
    (folder / "score.fnt").write_text("\n".join(lines))


def disc(size, radius, color, glow):
    """Returns a disc with a glow. The glow is added to the background, because it has colour but hardly any alpha."""
    fine = size * 2
    light = Image.new("L", (fine, fine))
    pixels = light.load()
    for y in range(fine):
        for x in range(fine):
            away = ((x - fine / 2) ** 2 + (y - fine / 2) ** 2) ** 0.5 / (fine / 2)
            pixels[x, y] = round(150 * max(0, 1 - away) ** 2)
    colors = [light.point(lambda value, part=channel / 255: round(value * part)) for channel in glow]
    picture = Image.merge("RGBA", [*colors, Image.new("L", light.size)])
    mask = Image.new("L", light.size)
    ImageDraw.Draw(mask).ellipse([fine / 2 - radius * 2, fine / 2 - radius * 2] + [fine / 2 + radius * 2] * 2, fill=255)
    return shrunk(lay(picture, gradient(light.size, color), mask), (size, size))


def cloud(colors):
    mask = Image.new("L", (192 * 2, 128 * 2))
    draw = ImageDraw.Draw(mask)
    for x, y, radius in ((58, 78, 30), (98, 56, 40), (136, 76, 32)):
        draw.ellipse([2 * (x - radius), 2 * (y - radius), 2 * (x + radius), 2 * (y + radius)], fill=255)
    draw.rounded_rectangle([2 * 28, 2 * 72, 2 * 168, 2 * 108], 36, fill=255)
    return shrunk(lay(Image.new("RGBA", mask.size), gradient(mask.size, colors), mask), (192, 128))


def write_sky(folder, name, body, clouds):
    sheet = Sheet((512, 256))
    sprites = []
    for sprite, picture in (("light", body), ("cloud", clouds)):
        x, y = sheet.add(picture)
        sprites.append(f'  <sprite name="{sprite}" x="{x}" y="{y}" width="{picture.width}" height="{picture.height}"/>')
    sheet.picture.save(folder / f"{name}.png", optimize=True)
    lines = [f'<atlas picture="sprites/{name}.png" pixelSize="0.5" premultipliedAlpha="true">', *sprites, "</atlas>", ""]
    (folder / f"{name}.xml").write_text("\n".join(lines))


if __name__ == "__main__":
    content = Path(sys.argv[1])
    (content / "fonts").mkdir(exist_ok=True)
    write_font(content / "fonts")
    write_sky(content / "sprites", "day", disc(224, 52, ((255, 246, 190), (255, 196, 90)), (255, 190, 90)),
              cloud(((255, 255, 255), (206, 222, 244))))
    write_sky(content / "sprites", "night", disc(224, 44, ((250, 250, 255), (196, 206, 240)), (130, 150, 255)),
              cloud(((126, 136, 190), (70, 78, 130))))
