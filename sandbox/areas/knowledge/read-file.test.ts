/*
 * Checks the reading of files from end to end, from a File object to the markdown or the reason
 * for refusing it. Documents come from the fixtures folder, while tables and refused files are
 * written inline.
 */
import { readFile as load } from "node:fs/promises";
import { expect, test } from "vitest";
import { readFileText } from "./read-file";

const fixture = async (name: string) => new File([await load(new URL(`fixtures/${name}`, import.meta.url))], name);

test.each([
  ["rental.pdf", /^## Plant rental\n\nWe rent out palms for weddings and fairs. The fee is 12 dollars/],
  [
    "storage.pdf",
    /^## Winter storage\n\nWe keep citrus trees in our greenhouse until April\.\n\n## Insurance\n\nStored trees are/,
  ],
  ["workshops.docx", /^# Workshops\n\n[\s\S]+\| Bonsai evening \| \$45 \|/],
  ["wholesale.pptx", /^## Wholesale\n\nNurseries get 20% off[\s\S]+## Deposit\n\n[\s\S]+per pallet & crate\.$/],
])("%s is read with its headings", async (name, text) => {
  expect(await readFileText(await fixture(name))).toMatch(text);
});

// In the second case latin1 writes U+0080 as the single byte 80, which Windows-1252 reads as the
// euro sign. The umlaut bytes aren't valid UTF-8.
test.each([
  [
    "quoted cells",
    'Plant,Height,Lead time\n"Olive tree","45 cm","Pallet, two ""long"" weeks"',
    '| Olive tree | 45 cm | Pallet, two "long" weeks |',
  ],
  [
    "semicolons in Windows-1252",
    Buffer.from("Gr\u00f6\u00dfe;Preis\n45 cm;12,90 \u20ac".replace("\u20ac", "\u0080"), "latin1"),
    "| Größe | Preis |\n| --- | --- |\n| 45 cm | 12,90 € |",
  ],
])("a table with %s is read cell by cell", async (_, content, row) => {
  expect(await readFileText(new File([content], "plants.csv"))).toContain(row);
});

// The DOC file is refused by its extension before its content is read, the PDF by its reader, and
// the empty files after reading.
test.each([
  ["prices.doc", "x", "Save this one as DOCX"],
  ["broken.pdf", "x", "can't be read"],
  ["empty.txt", " ", "no text"],
  ["empty.csv", "", "no text"],
])("%s is refused with the reason", async (name, content, reason) => {
  await expect(readFileText(new File([content], name))).rejects.toThrow(reason);
});
