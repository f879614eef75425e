import "@/design-system/tokens/theme.css";
import { beforeEach } from "vitest";
import { commands } from "vitest/browser";

declare module "vitest/browser" {
  interface BrowserCommands {
    parkPointer: () => Promise<void>;
  }
}

// Load the font first, so that text widths don't change during a test.
await document.fonts.load("14px Inter");

beforeEach(() => commands.parkPointer());
