/*
 * Checks the rules behind the checklist as plain functions, without rendering: the stage of a
 * workspace, the state of the website preview and the short form of a web address.
 */
import { expect, test } from "vitest";
import { resolveWebsitePreview, toShownHost } from "./get-started/use-website-preview";
import { resolveChecklistStage } from "./model/checklist-stage";

// Without a live channel or completed steps, even 5 served customers leave a workspace in
// get-started. Past that, the border lies between 2 and 3 served customers.
test.each([
  [{ hasLiveChannel: false, areStepsCompleted: false, servedCustomers: 5 }, "get-started"],
  [{ hasLiveChannel: false, areStepsCompleted: true, servedCustomers: 0 }, "reach-first-goal"],
  [{ hasLiveChannel: true, areStepsCompleted: false, servedCustomers: 2 }, "reach-first-goal"],
  [{ hasLiveChannel: true, areStepsCompleted: false, servedCustomers: 3 }, "keep-growing"],
])("a workspace with %o is in the stage %s", (facts, stage) => {
  expect(resolveChecklistStage(facts)).toBe(stage);
});

const demo = (status: string, details = {}) => ({ slug: "a", createdAt: "2026-12-01T10:00:00Z", status, ...details });
const url = "https://demo.example";

// Each row gives the latest demo and then its separate status, which wins: queued followed by
// succeeded is ready. An error on the latest demo ends the loading even if the status still says
// running.
test.each([
  ["no demo", undefined, undefined, { isLoading: false, isReady: false }],
  ["a finished demo", demo("succeeded", { mockUrl: url }), undefined, { isReady: true, previewUrl: url }],
  ["a queued demo", demo("queued"), undefined, { isLoading: true, isReady: false }],
  ["a demo that has finished since", demo("queued"), demo("succeeded", { mockUrl: url }), { isReady: true }],
  ["a demo that has failed since", demo("running"), demo("failed"), { isLoading: false, isReady: false }],
  ["a demo with an error", demo("running", { error: "Gone" }), demo("running"), { isLoading: false, isReady: false }],
])("the website preview of %s", (_, latest, status, expected) => {
  // Compares just the fields that a row lists.
  expect(resolveWebsitePreview(latest, status)).toMatchObject(expected);
});

test("a website is named without its scheme and last slash", () => {
  expect(toShownHost("HTTPS://shop.example/")).toBe("shop.example");
});
