import type { Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";

// For a longer search: WALK_SEED=1,2,3 WALK_STEPS=200. A seed fixes the steps, not their timing.
export const SEEDS = (process.env.WALK_SEED ?? "1").split(",").map(Number);
export const getStepCount = (byDefault: number) => Number(process.env.WALK_STEPS ?? byDefault);

/** How long a step waits for a control that a fault may have taken away. */
export const PATIENCE = { timeout: 1500 };

export const countWord = (texts: string[], word: string) => texts.join(" ").split(word).length - 1;

export const succeeds = (action: Promise<unknown>) =>
  action.then(
    () => true,
    () => false,
  );

/** A repeatable sequence of numbers in [0, 1). */
function createRandom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}

/** Each step with its weight. `roll` is its own random number, so that a skipped step doesn't shift the later ones. */
export type Steps<Subject> = Record<string, [number, (subject: Subject, roll: number) => Promise<unknown>]>;

export function createChoices(seed: number) {
  const random = createRandom(seed);
  const choose = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)] as Item;
  return {
    choose,
    /** Returns the function that chooses the next step and what it is about. */
    fromSteps<Subject extends { name: string }>(steps: Steps<Subject>, subjects: readonly Subject[]) {
      const weighted = Object.entries(steps).flatMap(([name, [weight, run]]) =>
        Array.from({ length: weight }, () => ({ name, run })),
      );
      return () => {
        const [{ name, run }, subject, roll] = [choose(weighted), choose(subjects), random()];
        return { title: `${name}: ${subject.name}`, run: () => run(subject, roll) };
      };
    },
  };
}

export async function bringToFront(tab: Page, previous: Page): Promise<void> {
  // Automated pages all count as focused.
  await previous.evaluate(() => window.dispatchEvent(new Event("blur")));
  await tab.bringToFront();
  await tab.waitForTimeout(100);
}

/** What the network does in every walk. */
export const networkSteps = (sandbox: SandboxControl): Steps<unknown> => ({
  cutSocket: [1, (_, roll) => sandbox.setFaults({ socket: roll < 0.7 ? "drop" : "refuse" })],
  slowDown: [1, () => sandbox.setFaults({ delay_ms: 200 })],
  endFaults: [4, () => sandbox.setFaults({})],
});
