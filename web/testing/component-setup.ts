import "@/design-system/tokens/theme.css";
import "./mocked-clock";
import { afterEach, beforeEach, expect } from "vitest";
import { commands, utils } from "vitest/browser";
import { keepCaret } from "@/design-system/focus/typing";
import { lastPress } from "@/foundation/react/use-value-at-rest";

declare module "vitest/browser" {
  interface BrowserCommands {
    parkPointer: () => Promise<void>;
  }
}

// Load the font first, so that text widths don't change during a test.
await document.fonts.load("14px Inter");

// Each file gets a new frame. Without the focus, its first key would go to the page around it.
window.focus();

// As on every page.
keepCaret();

// A busy machine may not have drawn the next screen in the seconds that the browser gives a transition to it.
Object.defineProperty(document, "startViewTransition", { value: undefined });

// A failure prints the page: its texts at any depth, without its drawings.
utils.configurePrettyDOM({ maxDepth: 100, filterNode: "svg, style, script" });

beforeEach(async () => {
  // Or rows would take what comes for the result of the last test's press.
  lastPress.at = Number.NEGATIVE_INFINITY;
  await commands.parkPointer();
});

// An element gets a prop that it doesn't know when a component's own prop was renamed at one of its two ends.
const unknownProps: unknown[] = [];
const report = console.error;
console.error = (...message) => {
  if (String(message[0]).startsWith("React does not recognize the")) unknownProps.push(message[1]);
  report(...message);
};
afterEach(() => expect(unknownProps.splice(0), "props that the element doesn't know").toEqual([]));
