/*
 * Renders two widgets whose lazy import never settles beside text that waits for the first screen,
 * and expects that text to appear while the first widget keeps its fallback and the second shows
 * nothing.
 */
import { lazy } from "react";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { AfterFirstScreen } from "./AfterFirstScreen";
import { Deferred } from "./Deferred";

test("a widget that takes long to load keeps its fallback, and holds nothing else up", async () => {
  const Endless = lazy<() => null>(() => new Promise(() => {}));
  const screen = await render(
    <>
      <Deferred fallback="Headers">
        <Endless />
      </Deferred>
      <Deferred>
        <Endless />
      </Deferred>
      <AfterFirstScreen>, details</AfterFirstScreen>
    </>,
  );
  await expect.poll(() => screen.container.textContent).toBe("Headers, details");
});
