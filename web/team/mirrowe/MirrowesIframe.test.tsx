/*
 * Renders the frame with a nested route that steers it, then posts messages from inside the frame
 * to see which ones the user gets to read.
 */
import { useEffect } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { getConfig } from "@/foundation/config/config.instance";
import { useIframeContext } from "@/routing/frames/iframe-context";
import { renderScreen } from "@/testing/render-screen";
import { MirrowesIframe } from "./MirrowesIframe";

function NestedRoute() {
  const { navigateTo } = useIframeContext();
  useEffect(() => navigateTo("bots"), [navigateTo]);
  return null;
}

test("only the frame's errors become toasts", async () => {
  // Any same-origin document will do: the test posts messages from inside it.
  getConfig().web.mirroweEmbed = `${location.origin}/package.json?path=`;
  await renderScreen(
    <MirrowesIframe token="token">
      <NestedRoute />
    </MirrowesIframe>,
  );
  const getFrame = () => document.querySelector("iframe")?.contentWindow as Window & { eval: typeof eval };
  // Waits until the nested route has moved the frame, so that the messages come from the document
  // that stays.
  await expect.poll(() => getFrame().location.href).toContain("path=bots");
  for (const message of [
    { type: "mirrowe:saved", payload: { message: "Saved" } },
    { type: "mirrowe:error", payload: { message: "The bot is too large" } },
    { type: "mirrowe:error" },
  ]) {
    // Evaluated in the frame's own scope, where `parent` is the window under test.
    getFrame().eval(`parent.postMessage(${JSON.stringify(message)}, "*")`);
  }
  await expect.element(page.getByText("The bot is too large")).toBeInTheDocument();
  await expect.element(page.getByText("Something went wrong.")).toBeInTheDocument();
  // "Saved" was posted first, so with both later toasts visible it has had its turn, and one look
  // without waiting is enough.
  expect(page.getByText("Saved").query()).toBeNull();
});
