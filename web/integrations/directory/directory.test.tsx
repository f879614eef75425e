/*
 * Runs the directory in a browser against the sandbox and checks the order of the cards, the vote
 * and sales dialogs when requests fail, and what an agent gets to see. Each test opens its own
 * workspace before it renders.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { integrationsListQuery } from "@/services/applications/integrations.list";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as directory from "./directory.route";
import { IntegrationList } from "./IntegrationList";

/**
 * The catch-all route stands in for wherever a card leads, so leaving the directory shows as its
 * text.
 */
const routes = [routeOf("/settings/integrations/directory", directory), { path: "*", element: <p>Somewhere else</p> }];
const open = () => renderScreen(routes, { at: "/settings/integrations/directory" });
const card = (name: string) => page.getByRole("listitem").filter({ hasText: name }).getByRole("button").first();
const button = (name: string) => page.getByRole("button", { name, exact: true });
const expectText = (text: string) => expect.element(page.getByText(text).last()).toBeVisible();
const readNames = () =>
  page
    .getByRole("listitem")
    .elements()
    .map((item) => item.querySelector("button")?.textContent);

test("what can be connected comes first, then what the playbook uses, then what can be requested", async () => {
  await openWorkspace();
  await open();
  await expect.element(card("WhatsApp")).toHaveTextContent("Added");
  // A button's text also holds tags and the description, so the match cuts it down to the name.
  // Other integrations give undefined and are dropped, which leaves only the relative order to be
  // checked.
  const names = readNames().map((text) => text?.match(/ChatGPT|WhatsApp|HubSpot|Slack|Adobe|Salesforce/)?.[0]);
  expect(names.filter(Boolean)).toEqual(["ChatGPT", "WhatsApp", "HubSpot", "Slack", "Adobe", "Salesforce"]);

  await card("HubSpot").click();
  await expectText("Add leads to HubSpot automatically");
  await button("Use in Playbook").click();
  await expectText("Somewhere else");
});

test("a vote that fails can be cast again, and stays on the card", async () => {
  await openWorkspace();
  await open();
  await card("Salesforce").click();
  // Fails a single call, so the second vote goes through.
  await sandbox.setFaults({ fail: [{ match: "waitlist", status: 400, times: 1 }] });
  await button("Vote for Salesforce").click();
  await expectText("Salesforce could not be requested.");
  await button("Vote for Salesforce").click();
  await expectText("Voted for Salesforce.");
  await expect.element(card("Salesforce")).toHaveTextContent("Requested");
  await expect.element(card("Salesforce")).toHaveAttribute("aria-disabled", "true");

  await card("Adobe Commerce").click();
  // Only the message to the sales team fails here, not the waitlist call, so the user must still
  // see the success text.
  await sandbox.setFaults({ fail: [{ match: "contact-sales", status: 500 }] });
  await button("Contact Sales").click();
  await expectText("Someone will contact you shortly.");
});

test("those who may not set up channels don't see them", async () => {
  await openWorkspace({ as: Teammate.Agent });
  // Without the route its loader doesn't run, so the slugs are loaded here.
  await renderScreen(<IntegrationList slugs={await integrationsListQuery.ensure()} />);
  // Waits until the list is there; on an empty page the check below would pass without proving
  // anything.
  await expect.element(card("HubSpot")).toBeVisible();
  expect(readNames().some((text) => text?.includes("WhatsApp"))).toBe(false);
});
