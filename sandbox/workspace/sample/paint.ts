/*
 * Paints simple shapes into rows of pixels and encodes them as a PNG. `ellipse` and `polygon` each
 * return a `Shape`, which can tell whether a point lies within it and between which rows to look.
 * `paint` asks the shapes about every pixel, then compresses the rows and wraps them in chunks.
 */
import { crc32, deflateSync } from "node:zlib";

type Color = readonly [red: number, green: number, blue: number];
type Point = readonly [x: number, y: number];

interface Shape {
  /** The rows between which it lies. */
  top: number;
  bottom: number;
  contains: (x: number, y: number) => boolean;
}

export interface Stroke {
  shape: Shape;
  color: Color;
}

export function ellipse([centerX, centerY]: Point, [radiusX, radiusY]: Point, degrees = 0): Shape {
  const angle = (degrees * Math.PI) / 180;
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  // The longer radius bounds the ellipse at any rotation. The range may be taller than needed, but
  // it never cuts anything off.
  const reach = Math.max(radiusX, radiusY);
  return {
    top: centerY - reach,
    bottom: centerY + reach,
    contains(x, y) {
      const [dx, dy] = [x - centerX, y - centerY];
      // Turns the point back into the ellipse's own axes and compares it with a unit circle. With
      // radii 66 and 20 and no rotation, a point 33 to the right gives 0.25 and lies inside.
      return ((dx * cos + dy * sin) / radiusX) ** 2 + ((dy * cos - dx * sin) / radiusY) ** 2 <= 1;
    },
  };
}

export function polygon(points: Point[]): Shape {
  // For the first point, `at(-1)` yields the last one, which closes the outline.
  const edges = points.map(([x, y], index) => [x, y, ...(points.at(index - 1) ?? [x, y])] as const);
  const heights = points.map(([, y]) => y);
  return {
    top: Math.min(...heights),
    bottom: Math.max(...heights),
    contains(x, y) {
      let isInside = false;
      for (const [endX, endY, startX, startY] of edges) {
        // Counts the edges to the right of the point; an odd number means inside. Level edges fail
        // the first comparison, so the division never meets a zero.
        const crosses = startY > y !== endY > y && x < ((startX - endX) * (y - endY)) / (startY - endY) + endX;
        if (crosses) isInside = !isInside;
      }
      return isInside;
    },
  };
}

function createChunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, "latin1"), data]);
  const [length, checksum] = [Buffer.alloc(4), Buffer.alloc(4)];
  // The length covers the data alone, whereas the checksum also covers the type.
  length.writeUInt32BE(data.length);
  checksum.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, checksum]);
}

/** Where each pixel is sampled, which is enough for smooth edges. */
const SAMPLES = [0.25, 0.75];

/** Paints the strokes one over the other and packs the picture as a PNG file. */
export function paint(width: number, height: number, ground: Color, strokes: Stroke[]): Uint8Array<ArrayBuffer> {
  // Each row has three bytes per pixel and a leading filter byte, which stays 0 for "no filter".
  const rows = Buffer.alloc((width * 3 + 1) * height);
  let at = 0;
  for (let y = 0; y < height; y++) {
    at++;
    // Leaves out strokes that can't touch this row, to save tests per pixel.
    const near = strokes.filter(({ shape }) => shape.top <= y + 1 && shape.bottom >= y);
    for (let x = 0; x < width; x++) {
      const sum = [0, 0, 0];
      for (const offset of SAMPLES) {
        // The last matching stroke wins, as it lies on top.
        const color = near.findLast(({ shape }) => shape.contains(x + offset, y + offset))?.color ?? ground;
        for (const channel of [0, 1, 2] as const) sum[channel] = (sum[channel] ?? 0) + color[channel];
      }
      // Averages the two samples: where one hits 62 and the other 232, the edge pixel gets 147.
      for (const value of sum) rows[at++] = Math.round(value / SAMPLES.length);
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Eight bits for each of red, green and blue.
  header.set([8, 2], 8);
  return new Uint8Array(
    Buffer.concat([
      Buffer.from("\x89PNG\r\n\x1a\n", "latin1"),
      createChunk("IHDR", header),
      createChunk("IDAT", deflateSync(rows)),
      createChunk("IEND", Buffer.alloc(0)),
    ]),
  );
}
