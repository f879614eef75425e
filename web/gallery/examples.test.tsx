import axe from "axe-core";
import { describe, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { exampleFiles } from "./examples";

const RULES: axe.RunOptions = {
  runOnly: ["wcag2a", "wcag2aa", "wcag21aa"],
  rules: {
    // A strip of tabs also holds the menu with those that don't fit.
    "aria-required-children": { enabled: false },
    // A card that is chosen as a whole can hold a control that explains it.
    "nested-interactive": { enabled: false },
  },
};

/** A page full of icons takes a while to audit. */
const SLOWEST = 60_000;

async function findFaults(root: Element): Promise<string[]> {
  const { violations } = await axe.run(root, RULES);
  return violations.flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html} ${node.failureSummary}`));
}

describe.each(["light", "dark"] as const)("in the %s theme everybody can read and use", (theme) => {
  test.each(exampleFiles)(
    "$subject",
    async ({ load }) => {
      await page.viewport(1200, 1000);
      const examples = await load();
      document.body.className = `qtro-${theme}-theme no-animations`;
      await render(
        examples.map(({ name, Example }) => (
          <section key={name}>
            <Example />
          </section>
        )),
      );
      await new Promise((resolve) => setTimeout(resolve, 100));
      expect(await findFaults(document.body)).toEqual([]);
    },
    SLOWEST,
  );
});
