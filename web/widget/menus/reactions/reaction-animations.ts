/*
 * Animates the reaction bubbles through the Web Animations API: they spiral out of the ring's
 * centre, shrink back towards it, or one of them flies to the trigger, which then pops. Positions
 * are offsets from the centre, and `items[i]` belongs to `slots[i]`. Bubble animations hold their
 * last frame, so each new one first clears the old through `stopBubble`. Reduced motion shortens
 * every duration and drops the spiral, the shrinking and the flight's arc.
 */
import { range } from "es-toolkit";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { type Point, pointAt, type ReactionRingLayout, type RingSlot } from "./reaction-ring-layout";

/** An emoji's font size as a share of its bubble. */
export const EMOJI_RATIO = 0.55;
/**
 * In pixels. The trigger uses it as its font size and the flight ends at it by default, so the
 * emoji does not jump when one takes over from the other.
 */
export const LANDED_EMOJI_SIZE = 14;

const REVEAL = { frames: 12, sweep: -70, startScale: 0.3, fadeInSpeed: 2.5, duration: 320, reducedDuration: 100 };
const COLLAPSE = { travel: 0.8, endScale: 0.4, fadeOutAt: 0.7, duration: 200, reducedDuration: 100, easing: "ease-in" };
const FLIGHT = { minLift: 16, liftRatio: 0.4, duration: 300, reducedDuration: 100, easing: "ease-in-out" };
const LAND = {
  emojiPeak: 1.4,
  emojiPeakAt: 0.35,
  triggerStart: 0.85,
  triggerPeak: 1.12,
  triggerPeakAt: 0.5,
  duration: 360,
  reducedDuration: 1,
};

/**
 * The translation comes first, so the scale does not shrink the distance.
 */
const placeAt = ({ x, y }: Point, scale = 1) => `translate(${x}px, ${y}px) scale(${scale})`;

const durationOf = (tuning: { duration: number; reducedDuration: number }) =>
  prefersReducedMotion() ? tuning.reducedDuration : tuning.duration;

/** A cancelled animation rejects, which is no failure here. */
const whenEnded = (animations: Animation[]) => Promise.allSettled(animations.map(({ finished }) => finished));

/**
 * Cancelling also drops a held last frame, which puts the bubble back at the centre. Callers must
 * read its position before this and start the next animation right after. Clicks stay off until
 * `revealBubbles` allows them again.
 */
function stopBubble(bubble: HTMLElement): void {
  bubble.style.pointerEvents = "none";
  for (const animation of bubble.getAnimations()) animation.cancel();
}

/**
 * Uses 13 keyframes because two would join centre and slot by a straight line, not a curve.
 * Half-way, at frame 6, the bubble is 35 short of its final angle's full sweep of 70, at half the
 * radius, with scale 0.65 and full opacity, which it reaches at offset 0.4.
 */
export function revealBubbleKeyframes(slot: RingSlot, radius: number, isReducedMotion: boolean): Keyframe[] {
  if (isReducedMotion) return [0, 1].map((opacity) => ({ opacity, transform: placeAt(slot) }));
  return range(REVEAL.frames + 1).map((frame) => {
    const offset = frame / REVEAL.frames;
    const position = pointAt(slot.angle + REVEAL.sweep * (1 - offset), radius * offset);
    return {
      offset,
      opacity: Math.min(1, offset * REVEAL.fadeInSpeed),
      transform: placeAt(position, REVEAL.startScale + (1 - REVEAL.startScale) * offset),
    };
  });
}

export function revealBubbles(items: HTMLElement[], { slots, radius }: ReactionRingLayout): void {
  slots.forEach((slot, index) => {
    const bubble = items[index];
    if (!bubble) return;
    stopBubble(bubble);
    // Undoes the block that `stopBubble` has just set.
    bubble.style.pointerEvents = "";
    const keyframes = revealBubbleKeyframes(slot, radius, prefersReducedMotion());
    bubble.animate(keyframes, { duration: durationOf(REVEAL), easing: "ease-out", fill: "both" });
  });
}

/** Starts from wherever the bubble is, which may be half-way through its reveal. */
function collapseBubble(bubble: HTMLElement, slot: Point): Animation {
  // Must be read before `stopBubble`: the computed style is live and would lose the animated
  // values.
  const { transform, opacity } = getComputedStyle(bubble);
  const matrix = transform === "none" ? null : new DOMMatrixReadOnly(transform);
  const start = matrix ? { x: matrix.e, y: matrix.f } : slot;
  // Without rotation, the matrix's `a` is simply the scale.
  const scale = matrix?.a ?? 1;
  stopBubble(bubble);

  // Gives the transform at a share of the way. From x = 100 at scale 1, progress 0.7 gives x = 44
  // and scale 0.58, and progress 1 gives x = 20 and scale 0.4. With reduced motion the bubble
  // stays in place and only fades.
  const after = (progress: number) => {
    const share = prefersReducedMotion() ? 0 : progress;
    const distance = 1 - COLLAPSE.travel * share;
    return placeAt({ x: start.x * distance, y: start.y * distance }, scale * (1 - (1 - COLLAPSE.endScale) * share));
  };
  return bubble.animate(
    [
      { transform: after(0), opacity },
      { transform: after(COLLAPSE.fadeOutAt), opacity: 0, offset: COLLAPSE.fadeOutAt },
      { transform: after(1), opacity: 0 },
    ],
    { duration: durationOf(COLLAPSE), easing: COLLAPSE.easing, fill: "both" },
  );
}

export async function collapseBubbles(items: HTMLElement[], { slots }: Pick<ReactionRingLayout, "slots">) {
  await whenEnded(slots.flatMap((slot, index) => (items[index] ? collapseBubble(items[index], slot) : [])));
}

interface Flight {
  items: HTMLElement[];
  pickedIndex: number;
  layout: ReactionRingLayout;
  /** An offset from the ring's centre. */
  target: Point;
  landedEmojiSize?: number;
}

/**
 * The other bubbles collapse meanwhile and are not waited for. The same index is cut from both
 * lists, so each bubble keeps its own slot.
 */
export async function flyPickedBubble({ items, pickedIndex, layout, target, landedEmojiSize }: Flight) {
  void collapseBubbles(items.toSpliced(pickedIndex, 1), { slots: layout.slots.toSpliced(pickedIndex, 1) });
  const [bubble, slot] = [items[pickedIndex], layout.slots[pickedIndex]];
  if (!bubble || !slot) return;
  stopBubble(bubble);

  // A radius of 50 lifts the arc by 20px, while a radius of 30 would give 12 and gets the minimum
  // of 16.
  const lift = prefersReducedMotion() ? 0 : Math.max(FLIGHT.minLift, layout.radius * FLIGHT.liftRatio);
  // For a 40px bubble the emoji is 22px, so 14 / 22 gives a scale of about 0.64.
  const targetScale = (landedEmojiSize ?? LANDED_EMOJI_SIZE) / (layout.bubbleSize * EMOJI_RATIO);
  const apex = { x: (slot.x + target.x) / 2, y: (slot.y + target.y) / 2 - lift };
  const flight = bubble.animate(
    [
      { transform: placeAt(slot), opacity: 1 },
      { transform: placeAt(apex, lift ? 1.2 : 1), opacity: 1 },
      // Only the emoji arrives; the trigger has a background of its own.
      { transform: placeAt(target, targetScale), opacity: 1, backgroundColor: "transparent", boxShadow: "none" },
    ],
    { duration: durationOf(FLIGHT), easing: FLIGHT.easing, fill: "both" },
  );
  await whenEnded([flight]);
}

/**
 * Returns without waiting. Neither animation sets a fill, so both elements return to their own
 * styles afterwards. `easing` applies to the emoji only.
 */
export function playReactionLanding({
  trigger,
  emoji,
  easing,
}: {
  trigger: Element;
  emoji?: Element | null;
  easing: string;
}) {
  const duration = durationOf(LAND);
  emoji?.animate([{ scale: 1 }, { scale: LAND.emojiPeak, offset: LAND.emojiPeakAt }, { scale: 1 }], {
    duration,
    easing,
  });
  trigger.animate(
    [{ scale: LAND.triggerStart }, { scale: LAND.triggerPeak, offset: LAND.triggerPeakAt }, { scale: 1 }],
    {
      duration,
      easing: "ease-out",
    },
  );
}
