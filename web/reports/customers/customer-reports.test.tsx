/*
 * Renders the customer and sales reports in a browser against the sandbox, and checks what the
 * figures alone can't show: keyboard use, focus, empty ranges, a failing service and permissions.
 * Tests that depend on who is signed in, or on past data, open a workspace before they render.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { greetingsClient } from "@/services/configuration/greetings/greetings.instance";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { SalesConversionReport } from "../sales/conversion/SalesConversionReport";
import { CampaignNameCell } from "./CampaignNameCell";
import { LeadsConversionReport } from "./leads-conversion/LeadsConversionReport";
import { VisitorFunnelReport } from "./visitor-funnel/VisitorFunnelReport";

/**
 * A range in which the sandbox has no visits.
 */
const EMPTY_RANGE = "from=2026-09-10&to=2026-09-11";
/**
 * The colon ends the label, so a step whose name merely starts with the same word doesn't match.
 */
const getStep = (label: string) => page.getByRole("button", { name: new RegExp(`^${label}: `) });
const tooltip = page.getByTestId("sankey-chart-tooltip");
/**
 * Matches the start only, since the rest of the chip's text changes with the selection.
 */
const stepsChip = page.getByRole("button", { name: /^Steps/ });

test("a funnel step is focused from the keyboard, and hiding it ends the focus", async () => {
  await openWorkspace({ history: true });
  await renderScreen(<VisitorFunnelReport />, { at: "/reports/visitor-funnel" });
  await getStep("Added to cart").hover();
  // The abandoned cart action leads to the same place as "Add campaign".
  await expect.element(tooltip).toHaveTextContent(/of all visitorsAdd campaign$/);
  // Takes the pointer off the step, so that the next tooltip can only come from the keyboard.
  await page.getByRole("heading", { name: "Conversion funnel" }).hover();

  getStep("Campaign").element().focus();
  // The arrows move from a step to a flow, which has a tooltip of its own.
  await userEvent.keyboard("{ArrowRight}{ArrowDown}");
  await expect.element(tooltip).toHaveTextContent("Chat → Lead");
  // Tab has to reach the link inside the tooltip, although the tooltip isn't part of the chart's
  // steps.
  await userEvent.keyboard("{ArrowUp}{Tab}");
  await expect.element(tooltip.getByRole("link", { name: "View report" })).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(tooltip).not.toBeInTheDocument();
  // Enter presses Chat, which shows that the focus went back to the chart when the tooltip with
  // the link closed.
  await userEvent.keyboard("{Enter}");
  await expect.element(getStep("Chat")).toHaveAttribute("aria-pressed", "true");
  // With Chat in focus, Visit counts only what goes on to Chat, so both names are equal apart from
  // the label.
  const chats = getStep("Chat").element().ariaLabel?.replace("Chat", "Visit");
  await expect.element(getStep("Visit")).toHaveAccessibleName(chats);

  await stepsChip.click();
  await page.getByRole("option", { name: "Chat", exact: true }).click();
  await expect.element(stepsChip).toHaveTextContent("7 of 8");
  // Hiding the focused step must give Visit its own figure back.
  await expect.element(getStep("Visit")).not.toHaveAccessibleName(chats);
  await page.getByRole("option", { name: "All steps" }).click();
  // Showing the step again doesn't bring its focus back.
  await expect.element(getStep("Chat")).toHaveAttribute("aria-pressed", "false");

  await userEvent.keyboard("{Escape}");
  await page.getByRole("button", { name: "Collapse" }).click();
  await expect.element(page.getByText(/^Catch the .* abandoned carts$/)).not.toBeVisible();
}, 60_000);

test("without visits the funnel is empty, whatever its scale", async () => {
  // The logarithmic scale is the harder case, as zero has no logarithm.
  await renderScreen(<VisitorFunnelReport />, { at: `/reports/visitor-funnel?${EMPTY_RANGE}&funnel_log_scale=log` });
  await expect.element(page.getByText("No chats yet")).toBeVisible();
  await expect.element(page.getByRole("group", { name: "Visit to chat" })).toHaveTextContent("N/A");
});

test("steps without a flow between them are not taken for a lack of chats", async () => {
  await renderScreen(<VisitorFunnelReport />, { at: "/reports/visitor-funnel?funnel_nodes=chat" });
  // This button shows that the report blames the filters and not a lack of chats; clearing them
  // brings the funnel back.
  await page.getByRole("button", { name: "Clear filters" }).click();
  await expect.element(getStep("Visit")).toBeVisible();
});

test("without visits the sales conversion keeps its cards", async () => {
  await renderScreen(<SalesConversionReport />, { at: `/reports/ecommerce/sales-conversion?${EMPTY_RANGE}` });
  // The texts of separate elements are joined without a space, hence "N/A0".
  await expect.element(page.getByRole("region", { name: "No chat" })).toHaveTextContent("N/A0 sales from 0 visits");
  // This check doesn't retry, so it relies on the awaited line above to know that the report has
  // loaded.
  expect(page.getByText("Nothing to report in this period").elements()).toHaveLength(2);
});

test("the leads report switches to qualified leads, and survives failing campaigns", async () => {
  await openWorkspace({ as: Teammate.Agent, history: true });
  // Set before rendering, so that the report's first request for the campaigns already fails.
  await sandbox.setFaults({ fail: [{ match: "list_greetings", status: 500 }] });
  await renderScreen(<LeadsConversionReport />, { at: "/reports/customers/leads-conversion" });
  await page.getByRole("tab", { name: "Qualified leads" }).click();
  await expect
    .element(page.getByRole("region", { name: "Total conversion" }))
    .toHaveTextContent(/qualified leads? from/);
  // Without the list there are no names, and the rows fall back to a numbered label.
  await expect.element(page.getByRole("region", { name: "Top 5 campaigns" })).toHaveTextContent("Campaign #");
}, 60_000);

test("a campaign leads to its editor only for those who manage its team", async () => {
  await openWorkspace({ as: Teammate.Agent });
  // Fetched as the agent who is signed in, so that the cells get the campaigns with their real
  // teams.
  const { greetings } = await unwrap(greetingsClient().list());
  await renderScreen(
    <div>
      {greetings.map((greeting) => (
        <CampaignNameCell key={greeting.id} name={greeting.name} greeting={greeting} />
      ))}
    </div>,
  );
  await expect.element(page.getByRole("link", { name: "Spring sale" })).toBeVisible();
  await expect.element(page.getByText("Welcome new visitors")).toBeVisible();
  // The name is already on screen by now, so the link is missing by permission and not because
  // rendering is late.
  await expect.element(page.getByRole("link", { name: "Welcome new visitors" })).not.toBeInTheDocument();
});
