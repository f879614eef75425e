/*
 * Runs the playbook page in a browser against a sandbox service and checks it through what a user
 * sees. Each test renders the routes at a URL, acts on the page and waits for the outcome. The
 * skills named and counted here come from the sandbox's data, so a change there can break these
 * tests.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as playbook from "./playbook.route";

/**
 * The two placeholders stand for the pages that the list leads to, so a test can tell that
 * navigation arrived.
 */
const routes = [
  routeOf("/playbook", playbook),
  { path: "/playbook/:id/*", element: <p>A skill</p> },
  { path: "/playbook/generate", element: <p>The builder</p> },
];

const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const rows = page.getByTestId("skill-list-item");
const activation = (name: string) => page.getByRole("switch", { name: `${name} is active` });
/**
 * Joins path and query, because the list keeps its filters and order in the query.
 */
const getUrl = (router: { state: { location: { pathname: string; search: string } } }) =>
  router.state.location.pathname + router.state.location.search;

test("search, filters and tabs narrow the list, and clearing them keeps the order", async () => {
  const { router } = await renderScreen(routes, { at: "/playbook?order=asc&order_by=name" });
  await expect.element(rows.first()).toHaveTextContent("Apologize for a late parcel");
  await page.getByRole("tab", { name: "AI Agents" }).click();
  await expect.poll(() => rows.all().length).toBe(3);

  await button("Filter").click();
  await page.getByRole("menuitemcheckbox", { name: "Status" }).click();
  await page.getByRole("menuitemcheckbox", { name: "Inactive" }).click();
  // Of the three AI agent skills one is inactive. The service returns all three for this filter,
  // so this also covers the filtering in the list itself.
  await expect.poll(() => rows.all().length).toBe(1);
  await page.getByPlaceholder("Search skills").fill("voucher");
  await expect.element(page.getByText("No matching skills found")).toBeVisible();
  await button("Clear all filters").click();
  // Tab, status and search are gone from the URL, while the order it started with remains.
  await expect.poll(() => getUrl(router)).toBe("/playbook?order=asc&order_by=name");
  await expect.poll(() => rows.all().length).toBeGreaterThan(3);
});

test("after a failure, trying again brings the skills back with the number of each kind", async () => {
  await openWorkspace();
  // Has no limit on times, so requests keep failing until the faults are cleared below.
  await sandbox.setFaults({ fail: [{ match: "/v1.0/workflows", status: 400 }] });
  await renderScreen(routes, { at: "/playbook" });
  await expect.element(button("Try again")).toBeVisible();
  await sandbox.setFaults({});
  await button("Try again").click();
  // The label and the count follow each other without a space in the text content. The 3 shows
  // that the retry also renewed the counts.
  await expect.element(page.getByRole("tab", { name: "AI Agents" })).toHaveTextContent("AI Agents3");
});

test("a refused activation keeps the skill's state and says why", async () => {
  await renderScreen(routes, { at: "/playbook" });
  // Refuses one request only, so the second click goes through.
  await sandbox.setFaults({ fail: [{ match: "activation", status: 409, times: 1 }] });
  await expect.element(activation("Confirm a refund")).toBeChecked();
  await activation("Confirm a refund").click();
  await expect.element(page.getByText("The sandbox was told to refuse this.")).toBeVisible();
  // The switch shows the skill's stored state, so a refusal leaves it on.
  await expect.element(activation("Confirm a refund")).toBeChecked();
  await activation("Confirm a refund").click();
  await expect.element(activation("Confirm a refund")).not.toBeChecked();
  // Turning a skill off gives no message, so the success message is checked by turning it on
  // again.
  await activation("Confirm a refund").click();
  await expect.element(page.getByText("Skill activated.")).toBeVisible();
});

test("a skill can be run and deleted by its owner, and not by somebody who only views tickets", async () => {
  await openWorkspace({ as: "yuki@birchandbloom.example" });
  await renderScreen(routes, { at: "/playbook" });
  await expect.element(activation("Prepare a replacement")).toBeDisabled();
  await button("Actions for Prepare a replacement").click();
  // Waits for the open menu first. Without this, the absence checked next would also hold for a
  // menu that hasn't opened yet.
  await expect.element(page.getByRole("menuitem", { name: "View runs" })).toBeVisible();
  await expect.element(page.getByRole("menuitem", { name: /Run now|Delete/ })).not.toBeInTheDocument();

  // Starts over with the default user, who may run and delete the same skill.
  await openWorkspace();
  await renderScreen(routes, { at: "/playbook" });
  await button("Actions for Prepare a replacement").click();
  await expect.element(page.getByRole("menuitem", { name: "Run now" })).toBeVisible();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await button("Delete skill").click();
  await expect.element(button("Open Prepare a replacement")).not.toBeInTheDocument();
});

test("an idea goes to the builder with the way back", async () => {
  const { router } = await renderScreen(routes, { at: "/playbook?kind=drafts" });
  await button("Confirm refunds").click();
  await expect.element(page.getByLabelText("Describe your skill")).toHaveFocus();
  // The added character shows that focus and typing land behind the idea's text, and Enter then
  // submits both.
  await userEvent.keyboard("!{Enter}");
  await expect.element(page.getByText("The builder")).toBeVisible();
  const params = new URLSearchParams(router.state.location.search);
  // The prompt ends in the typed character, and "from" holds the whole starting URL with its
  // query.
  expect([params.get("prompt"), params.get("from")]).toEqual([expect.stringMatching(/!$/), "/playbook?kind=drafts"]);
  expect(router.state.location.state).toEqual({ autoSend: true });
});
