/*
 * Works out where bubbles go around a point so that they stay inside given bounds. It tries radii
 * from small to large, samples which angles are free at each, and takes the first radius with
 * enough room. If none has it, smaller bubbles are squeezed onto the last partial arc found, or
 * the smallest full ring is used regardless of the bounds. Slots are offsets from the centre, so a
 * caller can move the centre without a new computation.
 */
import { clamp, maxBy, range } from "es-toolkit";

export interface Point {
  x: number;
  y: number;
}

/** A bubble's offset from the ring's centre, and its angle in degrees. */
export interface RingSlot extends Point {
  angle: number;
}

export interface ReactionRingLayout {
  center: Point;
  radius: number;
  bubbleSize: number;
  slots: RingSlot[];
}

type Bounds = Pick<DOMRect, "left" | "top" | "right" | "bottom">;

export const RING = {
  bubbleSize: 36,
  minBubbleSize: 24,
  gap: 4,
  minRadius: 44,
  maxRadius: 92,
  radiusStep: 4,
  firstAngle: -90,
  minUsefulArc: 60,
};
const FULL_TURN = 360;
const SAMPLE_STEP = 3;

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

export function pointAt(angle: number, distance: number): Point {
  return { x: distance * Math.cos(toRadians(angle)), y: distance * Math.sin(toRadians(angle)) };
}

/** The longest run of angles at which a bubble fits; it may pass through 0 degrees. */
function findFreeArc(center: Point, bounds: Bounds, radius: number) {
  const half = RING.bubbleSize / 2;
  const fits = range(0, FULL_TURN, SAMPLE_STEP).map((angle) => {
    const offset = pointAt(angle, radius);
    const [x, y] = [center.x + offset.x, center.y + offset.y];
    return x - half >= bounds.left && x + half <= bounds.right && y - half >= bounds.top && y + half <= bounds.bottom;
  });
  if (fits.every(Boolean)) return { start: 0, length: FULL_TURN };
  const arcs = fits.flatMap((doesFit, first) => {
    // An arc begins where the sample before it doesn't fit. At index 0 that is the last sample,
    // because `at(-1)` counts from the end.
    if (!doesFit || fits.at(first - 1)) return [];
    // The samples are appended once more so that a run can pass 0 degrees: with 270 to 357 and 0
    // to 90 free, 61 samples give a length of 180.
    const samples = [...fits.slice(first), ...fits].indexOf(false);
    return { start: first * SAMPLE_STEP, length: (samples - 1) * SAMPLE_STEP };
  });
  return maxBy(arcs, ({ length }) => length);
}

/** Places `count` bubbles around `center`: a full ring where it fits inside `bounds`, else on the longest free arc. */
export function computeReactionRingLayout(center: Point, bounds: Bounds, count: number): ReactionRingLayout {
  const place = (radius: number, firstAngle: number, spacing: number, bubbleSize = RING.bubbleSize) => ({
    center,
    radius,
    bubbleSize,
    slots: range(count).map((index) => {
      const angle = firstAngle + spacing * index;
      return { ...pointAt(angle, radius), angle };
    }),
  });
  const evenSpacing = FULL_TURN / count;
  // A single bubble has no gap, and 1 avoids a division by zero.
  const gaps = Math.max(count - 1, 1);
  let candidate: { radius: number; start: number; length: number } | undefined;

  for (let radius = RING.minRadius; radius <= RING.maxRadius; radius += RING.radiusStep) {
    // The angle whose chord is a bubble plus its gap. A chord of 40 at radius 44 needs about 54
    // degrees, so six bubbles, 60 apart, already fit there as a full ring.
    const minSpacing = (2 * Math.asin((RING.bubbleSize + RING.gap) / (2 * radius))) / toRadians(1);
    const arc = findFreeArc(center, bounds, radius);
    if (!arc) continue;
    if (arc.length === FULL_TURN) {
      if (evenSpacing >= minSpacing) return place(radius, RING.firstAngle, evenSpacing);
      continue;
    }
    candidate = { radius, ...arc };
    if (arc.length < (count - 1) * minSpacing) continue;
    const spacing = Math.min(arc.length / gaps, evenSpacing);
    return place(radius, arc.start + arc.length / 2 - (spacing * (count - 1)) / 2, spacing);
  }

  if (!candidate || candidate.length < RING.minUsefulArc) return place(RING.minRadius, RING.firstAngle, evenSpacing);
  // Six bubbles on an arc of 90 degrees at radius 92 are 18 degrees apart, a chord of about 28.8,
  // which leaves bubbles of about 24.8.
  const spacing = candidate.length / gaps;
  const chord = 2 * candidate.radius * Math.sin(toRadians(spacing / 2));
  return place(
    candidate.radius,
    candidate.start,
    spacing,
    clamp(chord - RING.gap, RING.minBubbleSize, RING.bubbleSize),
  );
}
