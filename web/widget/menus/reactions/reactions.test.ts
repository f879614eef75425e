/*
 * Tests the two pure parts of the reaction picker without a DOM: the layout function on square
 * boxes with chosen centres, and the reducer by folding a list of actions over the idle state.
 */
import { describe, expect, it } from "vitest";
import { IDLE_PICKER, type ReactionPickerAction, reactionPickerReducer } from "./reaction-picker-reducer";
import { computeReactionRingLayout, RING } from "./reaction-ring-layout";

const box = (right: number, bottom: number) => ({ left: 0, top: 0, right, bottom });

describe("computeReactionRingLayout", () => {
  it("spreads a full ring evenly where there is room", () => {
    const { slots } = computeReactionRingLayout({ x: 200, y: 200 }, box(400, 400), 6);
    expect(slots.map(({ angle }) => angle)).toEqual([-90, -30, 30, 90, 150, 210]);
  });

  // At an edge about half a turn stays free, enough for six bubbles of normal size on a wider
  // ring. A corner leaves 90 degrees, so there they have to shrink.
  it.each([
    ["the left edge", { x: 20, y: 200 }, true],
    ["the right edge", { x: 380, y: 200 }, true],
    ["a corner", { x: 20, y: 20 }, false],
  ])("keeps the bubbles inside and apart at %s", (_, center, hasNormalSize) => {
    const { slots, bubbleSize } = computeReactionRingLayout(center, box(400, 400), 6);
    expect(bubbleSize === RING.bubbleSize).toBe(hasNormalSize);
    slots.forEach(({ x, y }, index) => {
      // On both axes a bubble's centre has to stay half a bubble away from the sides of the box,
      // which run from 0 to 400.
      for (const at of [center.x + x, center.y + y])
        expect(Math.abs(at - 200)).toBeLessThanOrEqual(200 - bubbleSize / 2);
      const next = slots[index + 1];
      if (next) expect(Math.hypot(next.x - x, next.y - y)).toBeGreaterThanOrEqual(bubbleSize);
    });
  });

  it("falls back to the smallest ring without a usable arc", () => {
    // A bubble of 36 can't fit into a box of 30 at any angle, so no radius yields an arc.
    expect(computeReactionRingLayout({ x: 15, y: 15 }, box(30, 30), 6).radius).toBe(RING.minRadius);
  });
});

describe("reactionPickerReducer", () => {
  const layout = computeReactionRingLayout({ x: 200, y: 200 }, box(400, 400), 6);
  const open: ReactionPickerAction = { type: "open", layout, currentReaction: "👍", isKeyboard: false };
  const run = (...actions: ReactionPickerAction[]) => actions.reduce(reactionPickerReducer, IDLE_PICKER);

  it("removes the reaction that is picked again", () => {
    expect(run(open, { type: "pick", reaction: "👍" }).isRemoval).toBe(true);
    // The second `open` comes while the pick is still playing and changes nothing.
    expect(run(open, { type: "pick", reaction: "🎉" }, open)).toMatchObject({ phase: "picking", isRemoval: false });
  });

  it("ignores the end of a collapse that reopening has overtaken", () => {
    const finish = (cycle: number): ReactionPickerAction => ({ type: "animation_finished", cycle });
    // The two collapses have the cycles 2 and 4, so an end reported for 2 belongs to the first.
    expect(run(open, { type: "close" }, open, { type: "close" }, finish(2)).phase).toBe("closing");
    expect(run(open, { type: "close" }, finish(2))).toMatchObject({ phase: "idle", layout: null });
  });
});
