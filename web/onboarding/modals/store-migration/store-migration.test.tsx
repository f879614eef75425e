/*
 * Renders the migration gate and the reconnect screen against a sandbox whose requests can be made
 * to fail. The tests of the reconnect screen go through openFor, which puts the account id into
 * the URL where the screen looks for it. Faults are set just before the render or click that
 * should meet them, and lifted before a retry. The last test calls getStoreName directly.
 */
import { expect, test, vi } from "vitest";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { leaveForConsent } from "@/foundation/links/leave-for-consent";
import { externalAccountsClient } from "@/services/store-orders/external-accounts.instance";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { MigrationGateScreen } from "./MigrationGateScreen";
import { getStoreName } from "./ShopifyWidgetReconnectStep";
import { WidgetReconnectScreen } from "./WidgetReconnectScreen";

// Vitest hoists this above the imports, so the gate gets the mock too. The test page stays in
// place, and the address is recorded for the test to read.
vi.mock(import("@/foundation/links/leave-for-consent"), () => ({ leaveForConsent: vi.fn() }));

/**
 * The settings route is a stub: its heading shows that the navigation has arrived, without
 * rendering the real page.
 */
async function openFor(accountId: string) {
  const screen = await renderScreen(
    [
      {
        path: "/inbox",
        element: (
          <ModalPortal>
            <WidgetReconnectScreen />
          </ModalPortal>
        ),
      },
      { path: "/settings/websites/*", element: <h1>Websites</h1> },
    ],
    { at: `/inbox?external_account_id=${accountId}` },
  );
  // The check retries until the text is visible, so callers have to await it, or a failure would
  // go unnoticed at that point.
  const sees = (text: string) => expect.element(screen.getByText(text)).toBeVisible();
  return { screen, sees, press: (name: string) => screen.getByRole("button", { name }).click() };
}

// The gate opens with the first store and the user picks the second. The address after the second
// click has to contain second.example, which shows that the failure in between didn't reset the
// choice.
test("of several stores the chosen one is connected, and a failure keeps the choice", async () => {
  const stores = ["first", "second"].map((id) => ({
    id,
    platform: "shopify" as const,
    hostname: `${id}.example`,
    business_name: id,
  }));
  await openWorkspace();
  const screen = await renderScreen(
    <ModalPortal>
      {stores[0] && <MigrationGateScreen accounts={stores} account={stores[0]} onDismiss={() => {}} />}
    </ModalPortal>,
  );
  await screen.getByRole("combobox", { name: "Shopify store" }).click();
  await screen.getByRole("option", { name: "second.example" }).click();
  const install = screen.getByRole("button", { name: "Install Shopify app" });
  await sandbox.setFaults({ fail: [{ match: "oauth/state", status: 500 }] });
  await install.click();
  await expect.element(screen.getByText("Couldn't connect your account. Try again.")).toBeVisible();
  await sandbox.setFaults({});
  await install.click();
  // Polled, because the click resolves before the request behind it has been answered.
  await expect
    .poll(() => vi.mocked(leaveForConsent).mock.lastCall?.[0])
    .toContain("hostname=second.example&is_migrated=true");
});

/**
 * Opens the workspace itself, so it has to run before the screen is rendered. It returns the uuid
 * of the first account on the platform.
 */
async function getAccountId(platform: string): Promise<string> {
  await openWorkspace();
  const { accounts = [] } = (await externalAccountsClient().get()).result ?? {};
  return accounts.find((account) => account.platform === platform)?.uuid ?? "";
}

// The rows hold functions instead of ids, because the table is built while the file loads, before
// a workspace is open.
test.each([
  ["no account", async () => "", "We don't know which store to set up"],
  ["an account without a website", async () => "unknown", "We couldn't find your store"],
  ["another platform", () => getAccountId("wordpress"), "This website has its own way to add the widget"],
])("with %s, the user gets to the widget settings", async (_, getId, title) => {
  const { screen, sees, press } = await openFor(await getId());
  await sees(title);
  await press("Open widget settings");
  await expect.element(screen.getByRole("heading", { name: "Websites" })).toBeVisible();
});

test("a store that failed to load is asked for again, and its widget can wait", async () => {
  const id = await getAccountId("shopify");
  // Set after the id has been fetched and before the screen renders, so that it hits the screen's
  // own request.
  await sandbox.setFaults({ fail: [{ match: "/websites", status: 500 }] });
  const { screen, sees, press } = await openFor(id);
  await sees("Couldn't load your store");
  await sandbox.setFaults({});
  await press("Try again");
  await sees("Birch & Bloom");
  await press("I’ll do it later");
  // Closing the dialog has to keep the user on the step, where the next press opens it again.
  await press("Close");
  await press("I’ll do it later");
  // The apostrophes tell two buttons apart: the curly one is on the step, this straight one in the
  // dialog.
  await press("I'll do it later");
  await expect.element(screen.getByRole("heading", { name: "Websites" })).toBeVisible();
});

test("the widget can be added while only the store's website is known", async () => {
  const id = await getAccountId("shopify");
  // The id is fetched first, as that needs the accounts. With the accounts failing, the step has
  // to manage without a business name or platformAppName.
  await sandbox.setFaults({
    fail: ["manager/v1/accounts", "websites/v1/websites/"].map((match) => ({ match, status: 500 })),
  });
  const { screen, sees } = await openFor(id);
  await sees("Your customers can’t start a chat");
  await expect.element(screen.getByRole("button", { name: "Add widget" })).toBeEnabled();
});

// " Birch " is trimmed to "Birch". A name of spaces trims to nothing, so the part of the hostname
// before the first dot is used.
test("a store is called by its name, or else by its address", () => {
  expect(getStoreName({ businessName: " Birch ", hostname: "birch.example" })).toBe("Birch");
  expect(getStoreName({ businessName: " ", hostname: "birch.example" })).toBe("birch");
});
