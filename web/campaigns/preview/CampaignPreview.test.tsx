/*
 * Checks in a real browser that a long campaign message shrinks to a given height or to its
 * parent, and keeps its natural size when there is room.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { buildCampaignFromTemplate } from "../templates/build-campaign";
import { CampaignPreview } from "./CampaignPreview";

/**
 * Long enough, at 520 characters, to be taller than the two small limits.
 */
const campaign = buildCampaignFromTemplate({ type: "normal", translatedMessage: "Hello there. ".repeat(40) });

test.each([
  ["a maximum height", 120, 1000, 120],
  ["its parent", undefined, 90, 90],
  ["nothing, when there is room", 2000, 2000, undefined],
])("a preview is scaled down to %s", async (_, height, parentHeight, expected) => {
  const { container } = await render(
    <div style={{ width: 600, height: parentHeight }}>
      <CampaignPreview campaign={campaign} height={height} />
    </div>,
  );
  // `offsetHeight` ignores the scale while the bounding box includes it, so equal values mean a
  // scale of 1.
  const preview = container.querySelector("[style*=scale]") as HTMLElement;
  await expect.poll(() => Math.round(preview.getBoundingClientRect().height)).toBe(expected ?? preview.offsetHeight);
});
