#!/usr/bin/env python3
"""Cuts the game's fonts out of the full ones. When and how to run it: content/fonts/FONTS.md"""
import csv
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTFont

FONTS = {
    "display.latin": "cinzel/700Bold/Cinzel_700Bold.ttf",
    "text.latin": "source-sans-3/500Medium/SourceSans3_500Medium.ttf",
    "strong.latin": "source-sans-3/700Bold/SourceSans3_700Bold.ttf",
    "display.zh-Hans": "noto-serif-sc/900Black/NotoSerifSC_900Black.ttf",
    "text.zh-Hans": "noto-sans-sc/500Medium/NotoSansSC_500Medium.ttf",
    "strong.zh-Hans": "noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf",
    "display.zh-Hant": "noto-serif-tc/900Black/NotoSerifTC_900Black.ttf",
    "text.zh-Hant": "noto-sans-tc/500Medium/NotoSansTC_500Medium.ttf",
    "strong.zh-Hant": "noto-sans-tc/700Bold/NotoSansTC_700Bold.ttf",
    "display.ja": "noto-serif-jp/900Black/NotoSerifJP_900Black.ttf",
    "text.ja": "noto-sans-jp/500Medium/NotoSansJP_500Medium.ttf",
    "strong.ja": "noto-sans-jp/700Bold/NotoSansJP_700Bold.ttf",
}
# The column of the text tables that holds each language.
COLUMNS = {"zh-Hans": "zh_CN", "zh-Hant": "zh_TW", "ja": "jp"}


def standard(codec, rows, columns=range(0xA1, 0xFF)):
    """All letters in these rows of a two-byte standard."""
    pairs = (bytes((row, column)) for row in rows for column in columns)
    return {letter for pair in pairs for letter in pair.decode(codec, "ignore")}


def letters_of(script, tables):
    blocks = [(0x20, 0x7E), (0xA0, 0x17F)]
    if script == "latin":
        # Greek and Cyrillic letters take little room, and players may type them into names.
        blocks += [(0x180, 0x24F), (0x2B0, 0x2FF), (0x300, 0x36F), (0x370, 0x3FF), (0x400, 0x45F), (0x1E00, 0x1FFF),
                   (0x2000, 0x206F), (0x2070, 0x209F), (0x20A0, 0x20BF), (0x2100, 0x214F), (0x2190, 0x21FF), (0x2200, 0x22FF), (0x25A0, 0x25FF)]
    else:
        blocks += [(0x2010, 0x2027), (0x2030, 0x203B), (0x3000, 0x303F), (0xFF01, 0xFF65), (0xFFE0, 0xFFE6)]
    letters = {chr(code) for first, last in blocks for code in range(first, last + 1)}
    match script:
        case "zh-Hans": letters |= standard("gb2312", [*range(0xA1, 0xAA), *range(0xB0, 0xF8)])
        case "zh-Hant": letters |= standard("big5", [*range(0xA1, 0xA4), *range(0xA4, 0xC7)], [*range(0x40, 0x7F), *range(0xA1, 0xFF)])
        case "ja": letters |= standard("euc_jp", [*range(0xA1, 0xA9), *range(0xB0, 0xF5)])
    if script in COLUMNS:
        for table in tables:
            with open(table, encoding="utf-8", newline="") as file:
                for row in csv.DictReader(file, delimiter="\t", quoting=csv.QUOTE_NONE):
                    letters.update(*(text for column, text in row.items() if text and column and column == COLUMNS[script]))
    return letters


def cut(packages, name, tables, target):
    source, script = packages / FONTS[name], name.split(".")[1]
    options = subset.Options()
    options.hinting = False
    options.layout_features = ["kern", "liga", "ccmp", "locl", "mark", "mkmk", "calt"]
    options.drop_tables += ["DSIG", "MATH", "vhea", "vmtx", "VORG", "BASE", "STAT", "meta"]
    options.name_IDs = [0, 1, 2, 3, 4, 5, 6, 13, 14]
    # The box that is drawn for an unknown letter is needed only once, in the Latin fonts.
    options.notdef_outline = script == "latin"
    font = TTFont(source, recalcTimestamp=False)
    cutter = subset.Subsetter(options)
    cutter.populate(unicodes=[ord(letter) for letter in letters_of(script, tables)])
    cutter.subset(font)
    # The licence reserves some of the original names for the uncut fonts.
    family = "Vorn " + name.replace(".", " ").title()
    for record in font["name"].names:
        if record.nameID in (1, 3, 4): record.string = family
        if record.nameID == 6: record.string = family.replace(" ", "")
    font.save(target / f"{name}.ttf")
    package = packages / FONTS[name].split("/")[0]
    (target / f"{package.name}.licence.txt").write_bytes((package / "LICENSE_FONT").read_bytes().replace(b"\r\n", b"\n"))
    return f"{name}: {len(font.getBestCmap())} letters, {(target / f'{name}.ttf').stat().st_size / 1e6:.1f} MB"


if __name__ == "__main__":
    if len(sys.argv) != 2:
        sys.exit("usage: cut.py FOLDER-OF-THE-FONT-PACKAGES")
    folder, content = Path(sys.argv[1]), Path(__file__).parents[2] / "content"
    texts = sorted((content / "texts").glob("*.tsv"))
    with ProcessPoolExecutor(4) as workers:
        jobs = [workers.submit(cut, folder, name, texts, content / "fonts") for name in FONTS]
        for job in jobs:
            print(job.result())
