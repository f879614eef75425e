/*
 * Checks how samples are split into bars and scaled, how bars are reduced, and that an empty file
 * is handled without decoding.
 */
import { expect, test } from "vitest";
import { computeAudioPeaks, getPeaks, reducePeaks } from "./audio-peaks";

const samplesWith = (length: number, values: Record<number, number>) =>
  Array.from({ length }, (_, at) => values[at] ?? 0);

test("the last bar takes the remainder, and the loudest bar is 1", () => {
  // Each bar takes floor(10000 / 1024) = 9 samples. Sample 9206 ends bar 1022, and the last bar
  // runs from 9207 to 9999. Scaling by 0.4 turns 0.1 into 0.25.
  const peaks = getPeaks(samplesWith(10_000, { 9206: 0.1, 9999: -0.4 }), 1024);
  expect(peaks.slice(-3)).toEqual([0, 0.25, 1]);
});

test("a short recording leaves its trailing bars empty, and silence stays flat", () => {
  expect(getPeaks(new Array(1000).fill(0.5), 1024).lastIndexOf(1)).toBe(999);
  expect(new Set(getPeaks(samplesWith(2000, {}), 1024))).toEqual(new Set([0]));
});

test("reduced bars reach the end of the recording", () => {
  // The windows start at 0, 2 and 4, so the last one holds three values.
  expect(reducePeaks([0, 0.5, 0, 0, 0, 0, 1], 3)).toEqual([0.5, 0, 1]);
});

test("an empty file needs no decoder", async () => {
  expect(await computeAudioPeaks(new Blob([]))).toEqual({ peaks: [], duration: 0 });
});
