/*
 * Tests the badge at both ends: what the hook sends over a stubbed hostBridge as the inbox's
 * badges change, and what text drawBadgeIcon writes on its canvas. The first test records each
 * request's count and whether its image is a PNG data URL.
 */
import { afterEach, expect, it, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { navigationBadgesStore } from "@/stores/navigation-badges";
import { drawBadgeIcon } from "./draw-badge-icon";
import { useDesktopBadge } from "./use-desktop-badge";

afterEach(() => void vi.unstubAllGlobals());

it("shows on the desktop what waits in the inbox, until the agent signs out", async () => {
  const counts: unknown[] = [];
  const sendRequest = async (_: string, { count, image }: { count: number; image?: string }) =>
    counts.push([count, image?.startsWith("data:image/png")]);
  vi.stubGlobal("hostBridge", { appEnv: "staging", sendRequest });
  const { updateBadge } = navigationBadgesStore.getState();

  const { act, unmount } = await renderHook(useDesktopBadge);
  await act(() => updateBadge("inbox.chats.unassigned", { value: { type: "dot" } }));
  await act(() => updateBadge("inbox.chats.my_chats", { value: { type: "counter", count: 3, priority: "high" } }));
  await unmount();
  // Mounting sends 0 without an image, the dot becomes -1, the counter of 3 then outranks the dot,
  // and unmounting sends 0 again.
  expect(counts).toEqual([
    [0, undefined],
    [-1, true],
    [3, true],
    [0, undefined],
  ]);
});

it("writes the number as large as it fits", () => {
  const fillText = vi.spyOn(CanvasRenderingContext2D.prototype, "fillText").mockImplementation(function (
    this: CanvasRenderingContext2D,
    text: string,
  ) {
    written.push([text, this.font]);
  });
  // The mock above reads this only once drawBadgeIcon runs, so declaring it here is early enough.
  const written: string[][] = [];
  for (const count of [0, -1, 7, 10, 1000]) drawBadgeIcon(count);
  // Neither 0 nor -1 writes any text.
  expect(written).toEqual([
    ["7", "bold 110px sans-serif"],
    ["10", "bold 90px sans-serif"],
    ["999+", "bold 65px sans-serif"],
  ]);
  fillText.mockRestore();
});
