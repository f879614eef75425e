/*
 * Browser tests for the skeletons: one compares running animations under different wrappers, the
 * other follows an overlay from loading to loaded.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { showMotion } from "@/testing/show-motion";
import { SkeletonOverlay } from "./SkeletonOverlay";
import { SkeletonText } from "./SkeletonText";
import { SkeletonWrapper } from "./SkeletonWrapper";

/**
 * Counts only the element's own animations; an id that isn't found gives false.
 */
const isMoving = (id: string) => document.getElementById(id)?.getAnimations().length === 1;

test("a wrapper decides for all placeholders inside whether they move", async () => {
  await showMotion();
  await render(
    <>
      <SkeletonText id="alone" animated />
      <SkeletonWrapper animated>
        <SkeletonWrapper>
          <SkeletonText id="moving" />
        </SkeletonWrapper>
      </SkeletonWrapper>
      <SkeletonWrapper>
        <SkeletonText id="still" animated />
      </SkeletonWrapper>
    </>,
  );
  // "alone" follows its own setting, and "moving" gets the outer wrapper's through an inner one
  // without a setting. "still" asks for motion, but its wrapper doesn't.
  expect([isMoving("alone"), isMoving("moving"), isMoving("still")]).toEqual([true, true, false]);
});

test("covered content can't be reached until it has loaded", async () => {
  // Both states render the same tree, so the rerender keeps the overlay element that the test
  // looked up once.
  const renderView = (loading: boolean) => (
    <SkeletonOverlay loading={loading} id="overlay">
      <button type="button" style={{ borderRadius: 12 }}>
        Open
      </button>
      <button type="button">Close</button>
    </SkeletonOverlay>
  );
  const screen = await render(renderView(true));
  const overlay = document.getElementById("overlay");
  expect(overlay?.getAttribute("aria-busy")).toBe("true");
  expect(overlay?.querySelectorAll("[inert]")).toHaveLength(2);
  // The radius comes from the first button alone, with its corners listed separately.
  expect(overlay?.style.getPropertyValue("--child-radius")).toBe("12px 12px 12px 12px");
  await screen.rerender(renderView(false));
  expect(overlay?.hasAttribute("aria-busy")).toBe(false);
  expect(overlay?.querySelectorAll("[inert]")).toHaveLength(0);
  await expect.element(screen.getByRole("button", { name: "Open" })).toBeVisible();
});
