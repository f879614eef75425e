/*
 * Tests the native creator in two ways: through its real route with the flag on, to follow
 * navigation between screens, and through `CreatorLayout` alone with a given workflow, to see what
 * the header offers.
 */
import { expect, test, vi } from "vitest";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { renderInApp } from "@/testing/render-in-app";
import { renderScreen, routeOf } from "@/testing/render-screen";
import * as creator from "../creator.route";
import { CreatorLayout } from "./CreatorLayout";
import type { CreatorWorkflow } from "./creator-workflow";

/**
 * Opens a path below the playbook with only the native creator's flag on; every other flag reads
 * as off. The route ends in a splat, which the nested routes need.
 */
async function open(path: string, width?: number) {
  vi.spyOn(environmentFlags(), "isEnabled").mockImplementation(
    (flag) => flag === EnvironmentFlag.NativeWorkflowBuilder,
  );
  return renderScreen([routeOf("/playbook/:id/*", creator)], { at: `/playbook/${path}?from=%2Fplaybook`, width });
}

test("a new workflow is published in a dialog that closes by going back", async () => {
  // `new` needs no stored workflow, as the query is disabled for it.
  const screen = await open("new");
  await expect.element(screen.getByText("Native workflow builder")).toBeVisible();
  // Looked up in the header, because the canvas has a Publish button too.
  await screen.getByRole("banner").getByRole("button", { name: "Publish" }).click();
  await expect.element(screen.getByRole("dialog", { name: "Publish workflow" })).toBeVisible();
  expect(screen.router.state.location.pathname).toBe("/playbook/new/publish");
  await screen.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.poll(() => screen.router.state.location.pathname).toBe("/playbook/new");
  await screen.getByRole("button", { name: "Element" }).click();
  await expect.element(screen.getByRole("region", { name: "Element" }).getByText("task/example")).toBeVisible();
});

// At 1280 px the list stays beside the run, and its button leaves the run open; at 390 px the run
// replaces the list, and the button leads back to it.
test.each([
  [1280, true, "/playbook/new/executions/run-example-2"],
  [390, false, "/playbook/new/executions"],
])("%i px wide, a run and the list of runs stand together: %s", async (width, areTogether, back) => {
  const screen = await open("new/executions", width);
  await screen.getByRole("button", { name: "run-example-2" }).click();
  await expect.element(screen.getByText("Run run-example-2")).toBeVisible();
  // Counts at once, without waiting, which is sound only because the run is already visible by the
  // line above.
  expect(screen.getByRole("region", { name: "Runs" }).elements()).toHaveLength(areTogether ? 1 : 0);
  await screen.getByRole("button", { name: "Open runs list" }).click();
  await expect.poll(() => screen.router.state.location.pathname).toBe(back);
});

/**
 * The base that each row below overrides in part.
 */
const PUBLISHED: CreatorWorkflow = {
  name: "Refunds",
  status: "published",
  readonly: false,
  canEdit: true,
  isOwner: true,
  isActive: true,
  isFirstTimePublish: false,
  isPublishing: false,
  isSaving: false,
  lastSavedAt: "2030-01-01T00:00:00Z",
  isSaved: true,
};

// A row lists just the texts that its change is about.
test.each<[string, Partial<CreatorWorkflow>, { shown: string[]; hidden: string[] }]>([
  ["published", {}, { shown: ["Skill active", "Publish", "Saved", "Runs"], hidden: ["Read only"] }],
  ["read-only", { readonly: true }, { shown: ["Read only"], hidden: ["Skill active", "Publish"] }],
  ["never published", { isFirstTimePublish: true }, { shown: ["Publish"], hidden: ["Skill active"] }],
  ["new", { isSaved: false, lastSavedAt: undefined }, { shown: ["Publish"], hidden: ["Saved", "Runs"] }],
])("shows what a %s workflow allows", async (_, fields, { shown, hidden }) => {
  // Rendered with the workflow as a prop, so `useCreatorWorkflow` and its queries aren't involved.
  const screen = await renderInApp(<CreatorLayout workflow={{ ...PUBLISHED, ...fields }} />, {
    at: "/playbook/w1",
    path: "/playbook/:id",
  });
  const header = screen.getByRole("banner");
  // The exact match keeps "Publish" from also finding the "Published" tag.
  for (const text of shown) await expect.element(header.getByText(text, { exact: true })).toBeVisible();
  for (const text of hidden) expect(header.getByText(text, { exact: true }).elements()).toHaveLength(0);
});
