/*
 * Renders whole chat report pages in a real browser and uses them as a person would, through
 * roles, names and the keyboard. Data comes from a sandbox workspace that can be opened with
 * history, told to fail certain requests and asked for its log. Dates are counted back from today,
 * so expectations rest on patterns and labels more than on exact figures. Checks that something is
 * absent mostly follow a wait for something that must be present, as they would otherwise pass
 * before the data arrives.
 */
import type { ComponentType } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import ChatAvailability from "./availability/chat-availability.route";
import ChatForms from "./forms/chat-forms.route";
import MissedChats from "./missed/missed-chats.route";
import QueuedCustomers from "./queued-customers/queued-customers.route";
import ChatSatisfaction from "./satisfaction/chat-satisfaction.route";
import TotalCases from "./total-cases/total-cases.route";

const daysAgo = (days: number) => Temporal.Now.plainDateISO().subtract({ days }).toString();
/**
 * Thirty days, since both today and the day 29 days ago are included.
 */
const MONTH = `from=${daysAgo(29)}&to=${daysAgo(0)}`;
/**
 * Compares with the 14 days just before the month. The compared period is shorter on purpose, so
 * the last points of the chart have nothing to compare with.
 */
const WITH_FORTNIGHT = `${MONTH}&compare_from=${daysAgo(43)}&compare_to=${daysAgo(30)}`;

const renderReport = (Report: ComponentType, search = MONTH) =>
  renderScreen(<Report />, { at: `/reports/x?${search}` });
/**
 * The exact match keeps a short title from also finding cards whose titles contain it.
 */
const card = (name: string) => page.getByRole("region", { name, exact: true });
/**
 * Locators look up their element at each use, so one constant serves tooltips that appear later.
 */
const tooltip = page.getByRole("tooltip");

async function pressOnChart(name: string, keys: string) {
  const chart = card(name).getByRole("slider");
  // Waiting comes first because element() doesn't wait and throws when the chart isn't there yet.
  await expect.element(chart).toBeVisible();
  chart.element().focus();
  await userEvent.keyboard(keys);
}

async function chooseOption(chip: RegExp, option: string) {
  await page.getByRole("button", { name: chip }).click();
  await page.getByRole("menu").getByText(option).click();
}

test("missed chats suggest an AI agent only while none is enabled, until the user dismisses that", async () => {
  await openWorkspace({ history: true });
  await renderReport(MissedChats);
  const promo = page.getByRole("heading", { name: /customers left without a reply$/ });
  const total = card("Missed chats").getByTestId("chart-legend");
  // Once the total is shown the data has loaded, so the missing suggestion below means something.
  await expect.element(total).toBeVisible();
  const ids = await aiAgentsQuery.ensure();
  await expect.element(promo).not.toBeInTheDocument();

  // Each agent is switched off on the server and then in the query cache, so the page that is
  // already open notices without a reload.
  for (const id of ids) {
    await unwrap(aiAgentsClient().updateStatus({ id: String(id), enabled: false }));
    aiAgentQuery.update(String(id), (agent) => ({ ...agent, enabled: false }));
  }
  // Reads the number from the legend, which ties the suggestion to the total on the same page
  // whatever the sandbox holds.
  await expect.element(promo).toHaveTextContent(`${total.element().textContent} customers`);
  await page.getByRole("button", { name: "Close banner" }).click();
  await expect.element(promo).not.toBeInTheDocument();
});

test("availability refuses a target above 24 hours, and only its chats switch to hours", async () => {
  await renderReport(ChatAvailability, `from=${daysAgo(2)}&to=${daysAgo(0)}`);
  await page.getByRole("button", { name: "≥ 9h" }).click();
  await userEvent.keyboard("25{Enter}");
  await expect.element(page.getByText("The target can't be more than 24 hours a day.")).toBeVisible();
  // Seeing the message isn't enough: the log must show that no request to set the target went out.
  expect((await sandbox.getLog()).filter(({ name }) => name.endsWith("set_target"))).toEqual([]);

  await chooseOption(/Daily/, "Hourly");
  // An hour in the status table proves that the switch has taken effect, so the next check isn't
  // made too early.
  await expect.element(card("Chats by status").getByRole("table")).toHaveTextContent("1 AM");
  await expect.element(card("Chat availability").getByRole("table")).not.toHaveTextContent("1 AM");
});

test("compared satisfaction is a percentage without trends, and outlives a failed ranking", async () => {
  await openWorkspace({ history: true });
  // Set before rendering, so that the very first request for the ranking fails.
  await sandbox.setFaults({ fail: [{ match: "teammate_ranking", status: 500 }] });
  await renderReport(ChatSatisfaction, WITH_FORTNIGHT);
  await pressOnChart("Chat satisfaction", "{Home}");
  // N/A is allowed because the first date may have no ratings, depending on the day the test runs.
  await expect.element(tooltip).toHaveTextContent(/(%|N\/A) Chat satisfaction\d+ Rated good\d+ Rated bad$/);
  await expect.element(page.getByTestId("stats-legend")).not.toBeInTheDocument();
  await expect.element(card("Top rated teammates")).not.toBeInTheDocument();
});

test("compared queues show both periods in one tooltip, also where the shorter has ended", async () => {
  await openWorkspace({ history: true });
  await renderReport(QueuedCustomers, WITH_FORTNIGHT);
  // End moves to the last date, which the 14 compared days don't reach, so dashes stand in for
  // their figures.
  await pressOnChart("Queued customers", "{End}");
  await expect.element(tooltip).toHaveTextContent(/–Queued\d+ – Entered the chat\d+ –/);
  await expect.element(page.getByTestId("comparison-warning")).toHaveTextContent("such as time or groups is");
});

test("a tab of total cases brings its own target, and hours have no links", async () => {
  // Recording starts before the page renders, so that no event is missed.
  const getEvents = recordAnalytics();
  await renderReport(TotalCases);
  await page.getByRole("button", { name: /^Tickets/ }).click();
  await expect.element(page.getByRole("group", { name: "Target" })).toHaveTextContent("≥ 6");
  await pressOnChart("Total cases", "{End}");
  // Confirms that a daily point has a link; its absence after the switch to hours is then a real
  // difference.
  await expect.element(tooltip.getByRole("link", { name: /^Ticket/ })).toBeVisible();

  await chooseOption(/Daily/, "Hourly");
  // The chart is pressed again only once the hourly data is in the table, otherwise the tooltip
  // could still be a daily one.
  await expect.element(card("Total cases").getByRole("table")).toHaveTextContent("1 AM");
  await pressOnChart("Total cases", "{End}");
  await expect.element(tooltip).toHaveTextContent(/Tickets?$/);
  await expect.element(tooltip.getByRole("link")).not.toBeInTheDocument();
  // The arrays must have the same length, so the switch is reported exactly once.
  expect(getEvents("reportsDailyHourlySwitched")).toMatchObject([{ report_name: "total_cases" }]);
});

test("total cases can be narrowed to a teammate who only answers tickets", async () => {
  await openWorkspace({ history: true });
  await renderReport(TotalCases, `${MONTH}&agent=grace@birchandbloom.example`);
  await expect.element(page.getByRole("group", { name: "Teammate" })).toHaveTextContent("Grace Okafor");
  // The tab for chats stays visible with 0, as this teammate has tickets only.
  await expect.element(page.getByRole("button", { name: /^Chats\s*0/ })).toBeVisible();
});

test("post-chat forms have no completion rate, sort their answers and fold", async () => {
  await openWorkspace({ history: true });
  // The 200 days are long enough to bring up the notice about text fields.
  await renderReport(ChatForms, `from=${daysAgo(200)}&to=${daysAgo(0)}`);
  await expect.element(page.getByText("Text fields data is not available for large time ranges.")).toBeVisible();
  // Pre-chat forms do show the rate, which gives meaning to its absence further down.
  await expect.element(page.getByRole("group", { name: "Completion rate" })).toBeVisible();

  await chooseOption(/Pre-chat form/, "Post-chat form");
  const form = card("Post-chat form: General");
  // More than one field can offer this button, so the first is taken. After the click its name
  // offers the opposite order, which the next click uses.
  await form.getByRole("button", { name: "Show most chosen first" }).first().click();
  await expect.element(form.getByRole("listitem").first()).toHaveTextContent(/^Yes/);
  await form.getByRole("button", { name: "Show least chosen first" }).click();
  await expect.element(form.getByRole("listitem").first()).toHaveTextContent(/^No/);
  await expect.element(page.getByText(/completion/i)).not.toBeInTheDocument();

  await form.getByRole("button", { name: "Collapse form" }).click();
  await expect.element(form.getByText("Did we solve your case?")).not.toBeVisible();
});
