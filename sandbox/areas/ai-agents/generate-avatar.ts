/*
 * Builds an avatar as a PNG in memory, without an image library. Random bytes choose a colour and
 * a five-by-five pattern, which is drawn as palette indexes, compressed and wrapped in the chunks
 * that the format requires.
 */
import { randomBytes } from "node:crypto";
import { crc32, deflateSync } from "node:zlib";

const SIZE = 240;
const CELLS = 5;
/**
 * Dividing by one more than the cells gives 40 pixels each and leaves a margin of 20 on every
 * side.
 */
const CELL = SIZE / (CELLS + 1);

function createChunk(type: string, data: Buffer): Buffer {
  const content = Buffer.concat([Buffer.from(type), data]);
  const [length, checksum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(data.length);
  // The checksum covers type and data, but the length counts the data alone.
  checksum.writeUInt32BE(crc32(content));
  return Buffer.concat([length, content, checksum]);
}

/** Returns a PNG with a random, mirrored pattern in one colour. */
export function generateAvatar(): Uint8Array<ArrayBuffer> {
  const [red = 0, green = 0, blue = 0, ...pattern] = randomBytes(3 + CELLS * 3);
  // Dividing by 1.6 keeps each channel below 160, so the pattern stands out from the light
  // background.
  const colors = Buffer.from([245, 245, 245, red / 1.6, green / 1.6, blue / 1.6]);
  const isFilled = (x: number, y: number) => {
    const [column, row] = [x, y].map((at) => Math.floor((at - CELL / 2) / CELL));
    if (column === undefined || row === undefined || Math.min(column, row) < 0 || Math.max(column, row) >= CELLS) {
      return false;
    }
    // Three columns are stored per row and mirrored: column 4 reads column 0, and 3 reads 1.
    return (pattern[row * 3 + Math.min(column, CELLS - 1 - column)] ?? 0) % 2 === 1;
  };
  // Each row is a filter byte (none) followed by one colour per pixel.
  const rows = Array.from({ length: SIZE }, (_, y) => [
    0,
    ...Array.from({ length: SIZE }, (__, x) => (isFilled(x, y) ? 1 : 0)),
  ]);
  const header = Buffer.alloc(13);
  header.writeUInt32BE(SIZE, 0);
  header.writeUInt32BE(SIZE, 4);
  header.set([8, 3], 8);
  const chunks = [
    createChunk("IHDR", header),
    createChunk("PLTE", colors),
    createChunk("IDAT", deflateSync(Buffer.from(rows.flat()))),
    createChunk("IEND", Buffer.alloc(0)),
  ];
  return new Uint8Array(Buffer.concat([Buffer.from("\x89PNG\r\n\x1a\n", "latin1"), ...chunks]));
}
