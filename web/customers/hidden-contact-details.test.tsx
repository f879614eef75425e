/*
 * Opens the contacts and the visitors screens for an organization whose email addresses and phone
 * numbers are hidden, and checks that the page's text has no trace of them. Each test first waits
 * for content that must be there and only then searches the whole body, because a page that is
 * still loading would pass without proving anything.
 */
import type { ComponentType } from "react";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { getConfig } from "@/foundation/config/config.instance";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as contacts from "./contacts/contacts.route";
import { ActiveSegmentProvider } from "./segments/ActiveSegmentProvider";
import * as traffic from "./traffic/traffic.route";

const withSegments = (Screen: ComponentType) => () => (
  <ActiveSegmentProvider>
    <Screen />
  </ActiveSegmentProvider>
);
const routes = [
  routeOf("/customers/contacts/:view/:customerId?", { ...contacts, default: withSegments(contacts.default) }),
  routeOf("/customers/real-time/:segmentId/:customerId?", { ...traffic, default: withSegments(traffic.default) }),
];

/**
 * Read when the module loads, before a test changes the config, so that the cleanup has the
 * original setting to put back.
 */
const { hiddenContactData } = getConfig();
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Covers labels as well as values: a column named Email fails the test just as a shown address
 * does.
 */
const CONTACT_DETAIL = /Email|Phone|Suggested|@example\.com|\+44/;

beforeEach(async () => {
  await openWorkspace();
  const ids = [(await organizationQuery.ensure()).organization_id];
  // The screens read this setting from the config, so it has to be in place before they render.
  Object.assign(getConfig(), { hiddenContactData: { emailOrganizationIds: ids, phoneOrganizationIds: ids } });
  // Vitest runs the function that `beforeEach` returns after the test, so the changed setting
  // doesn't leak into the next one.
  return () => void Object.assign(getConfig(), { hiddenContactData });
});

test("contacts have no column, filter or suggestion of a hidden detail", async () => {
  await renderScreen(routes, { at: "/customers/contacts/all" });
  await page.getByRole("table").getByText("Emma Wilson", { exact: true }).click();
  const details = page.getByRole("complementary", { name: "Customer details" });
  await expect.element(details.getByText("Emma Wilson")).toBeVisible();
  await button("Filter").click();
  await page.getByRole("menuitem", { name: "Contact details" }).click();
  await expect.element(page.getByRole("menuitem", { name: "Name" })).toBeVisible();
  expect(document.body.textContent).not.toMatch(CONTACT_DETAIL);
});

test("visitors have neither", async () => {
  await renderScreen(routes, { at: "/customers/real-time/all" });
  const visitor = { name: "Vera Lind", email: "vera@example.com", url: "https://shop.example/", title: "Home" };
  // The visitor arrives with an email address, so there is something to hide.
  await sandbox.call("POST", "visitors", visitor);
  await expect.element(page.getByRole("table").getByText("Vera Lind")).toBeVisible();
  for (const [menu, entry] of [
    ["Filter", "Country"],
    ["Columns", "Came from"],
  ] as const) {
    await button(menu).click();
    // The same text can occur elsewhere on the page, and `last` keeps the locator to a single
    // element.
    await expect.element(page.getByText(entry, { exact: true }).last()).toBeVisible();
    expect(document.body.textContent).not.toMatch(CONTACT_DETAIL);
  }
});
