import { onTestFinished } from "vitest";
import { commands } from "vitest/browser";

declare module "vitest/browser" {
  interface BrowserCommands {
    emulateMotion: (preference: "reduce" | "no-preference") => Promise<void>;
  }
}

/** Shows this test the animations that all others do without. */
export async function showMotion(): Promise<void> {
  await commands.emulateMotion("no-preference");
  onTestFinished(() => commands.emulateMotion("reduce"));
}
