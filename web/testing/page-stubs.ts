import { vi } from "vitest";

/** The window, document and browser state that connection code listens to, for tests without a browser. */
export function stubPage({ onLine = true } = {}) {
  const browser = { onLine };
  const page = Object.assign(new EventTarget(), { visibilityState: "visible", hidden: false });
  const window = new EventTarget();
  vi.stubGlobal("navigator", browser);
  vi.stubGlobal("document", page);
  vi.stubGlobal("window", window);
  return { browser, document: page, window };
}
