/*
 * Opens tabs and separates those the host asked for from those a page opened itself. Chromium
 * attaches to new targets and holds them until `startTab` is called. Each attached page is
 * reported through `created` while `isCreating` is set, and through `popups` otherwise.
 */
import { EventEmitter, once } from "node:events";
import { noop } from "../../web/foundation/async/noop";
import { singleton } from "../../web/foundation/config/singleton";
import { type Chromium, chromium } from "./chromium";

/** A tab of Chromium, held before its first request until `start` is called. */
export interface Tab {
  targetId: string;
  sessionId: string;
}

interface AttachedTarget extends Tab {
  targetInfo: { targetId: string; type: string };
}

/** Tabs that a page has opened by itself. */
export const popups = new EventEmitter<{ open: [Tab] }>();

const created = new EventEmitter<{ tab: [Tab] }>();
let isCreating = false;

export const startTab = (engine: Chromium, { sessionId }: Pick<Tab, "sessionId">) =>
  engine.send("Runtime.runIfWaitingForDebugger", {}, sessionId);

const watchTabs = singleton(async () => {
  const engine = await chromium();
  engine.notices.on("notice", ({ method, params }) => {
    if (method !== "Target.attachedToTarget") return;
    const { sessionId, targetInfo } = params as unknown as AttachedTarget;
    const tab = { sessionId, targetId: targetInfo.targetId };
    // Workers and other targets that aren't pages have no owner here, so they are released at
    // once.
    if (targetInfo.type !== "page") startTab(engine, tab).catch(noop);
    else if (isCreating) created.emit("tab", tab);
    else popups.emit("open", tab);
  });
  // The tab that Chromium starts with is for the first window.
  isCreating = true;
  // Listens before sending the command, because the tab may be reported before the command is
  // answered.
  const first = once(created, "tab");
  await engine.send("Target.setAutoAttach", { autoAttach: true, waitForDebuggerOnStart: true, flatten: true });
  const [tab] = await first;
  isCreating = false;
  return { engine, unused: [tab as Tab] };
});

interface Place {
  left?: number;
  width?: number;
  height?: number;
}

export async function openTab(place: Place = {}): Promise<Tab> {
  const { engine, unused } = await watchTabs();
  // The first caller gets the tab that Chromium started with, and `place` has no effect on it.
  // Later calls create a window.
  const waiting = unused.pop();
  if (waiting) return waiting;
  isCreating = true;
  const next = once(created, "tab");
  void engine.send("Target.createTarget", { url: "about:blank", newWindow: true, ...place });
  const [tab] = await next;
  isCreating = false;
  return tab;
}
