import "@/design-system/tokens/theme.css";
import { beforeEach } from "vitest";
import { commands, utils } from "vitest/browser";

declare module "vitest/browser" {
  interface BrowserCommands {
    parkPointer: () => Promise<void>;
  }
}

// Load the font first, so that text widths don't change during a test.
await document.fonts.load("14px Inter");

// A failure prints the page: its texts at any depth, without its drawings.
utils.configurePrettyDOM({ maxDepth: 100, filterNode: "svg, style, script" });

beforeEach(() => commands.parkPointer());
