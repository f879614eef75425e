import "@/design-system/tokens/theme.css";
import { beforeEach } from "vitest";
import { commands } from "vitest/browser";

declare module "vitest/browser" {
  interface BrowserCommands {
    parkPointer: () => Promise<void>;
  }
}

// Texts are as wide as they are going to stay.
await document.fonts.load("14px Inter");

beforeEach(() => commands.parkPointer());
