/*
 * Checks the space kept after a failed load, and the attribute that React leaves out.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { MediaLoader } from "./MediaLoader";

test("an image that fails leaves its place at the same proportions, without the placeholder", async () => {
  const onError = vi.fn();
  // The parent limits the width to 100, below the medium's own 320. At 320 to 160 the height must
  // then be 50.
  const { container } = await render(
    <div style={{ width: 100 }}>
      <MediaLoader src="data:image/png,broken" alt="Shoes" width={320} height={160} onError={onError} id="media" />
    </div>,
  );
  await expect.poll(() => onError.mock.calls.length).toBe(1);
  // The placeholder is the only direct child that is hidden from assistive technology.
  await expect.poll(() => container.querySelector("#media > [aria-hidden]")).toBeNull();
  expect(container.querySelector("#media")?.getBoundingClientRect()).toMatchObject({ width: 100, height: 50 });
});

test("a muted video has the muted attribute", async () => {
  const renderView = (muted: boolean) => (
    <MediaLoader variant="video" src="data:video/mp4," muted={muted} width={2} height={1} />
  );
  const screen = await render(renderView(true));
  const video = screen.container.querySelector("video");
  expect(video?.hasAttribute("muted")).toBe(true);
  // The same video element is kept, so this checks that the attribute is removed again.
  await screen.rerender(renderView(false));
  expect(video?.hasAttribute("muted")).toBe(false);
});
