/*
 * Pins down how files are named, classed and measured, and how table cells are written to CSV.
 */
import { expect, it } from "vitest";
import { buildCsv, escapeCsvCell } from "./csv";
import { fileBaseName, fileExtension, fileSizeLabel } from "./file-name";
import { fileTypeOfExtension } from "./file-type";

// The last dot splits the name, unless it is the first character: ".env" has no extension,
// ".env.local" has "local".
it.each([
  ["archive.tar.gz", "archive.tar", "gz"],
  [".env", ".env", ""],
  [".env.local", ".env", "local"],
  ["README", "README", ""],
])("splits the file name %s", (name, base, extension) => {
  expect([fileBaseName(name), fileExtension({ name })]).toEqual([base, extension]);
});

it("knows a photo from a camera", () => {
  expect(fileTypeOfExtension("JPG")).toBe("image");
  expect(fileTypeOfExtension("xyz")).toBe("other");
});

// Units are powers of 1024: 1,572,864 is 1.5 × 1024 × 1024.
it.each([
  [0, "0.00 KB"],
  [2048, "2.00 KB"],
  [1_572_864, "1.50 MB"],
])("measures %d bytes", (bytes, label) => {
  expect(fileSizeLabel(bytes)).toBe(label);
});

// A plain negative number stays a number; other texts with a formula's first character get an
// apostrophe in front. Quotes are doubled.
it.each([
  ["-12.5", '"-12.5"'],
  ["-12.5e3", `"'-12.5e3"`],
  ["=SUM(A1)", `"'=SUM(A1)"`],
  ["+1+A1", `"'+1+A1"`],
  ["@SUM(A1)", `"'@SUM(A1)"`],
  ["\t=A1", `"'\t=A1"`],
  ["\r=A1", `"'\r=A1"`],
  ['say "hi"', '"say ""hi"""'],
])("escapes the cell %s so that it can't run as a formula", (text, cell) => {
  expect(escapeCsvCell(text)).toBe(cell);
});

// Null leaves the cell without even quotes, while 0 is written as "0".
it("distinguishes an empty value from zero", () => {
  const csv = buildCsv(
    [{ name: null, count: 0 }],
    [
      { key: "name", plainHeader: "Name" },
      { key: "count", plainHeader: "Count" },
    ],
  );
  expect(csv).toBe('"Name","Count"\r\n,"0"');
});
