/*
 * Checks the status for each combination of a store's installation and the state of the accounts.
 */
import { expect, test } from "vitest";
import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import { getUpsellStoreStatus } from "./upsell-store-status";

/**
 * The installation points to account "a1", the uuid of the account below, so the two match unless
 * a row changes one of them.
 */
const website = { widget_installation: { platform: "shopify", eam_uuid: "a1" } } as const;
/**
 * Has no capabilities, which is what an old connection looks like. The last row adds "upsell".
 */
const account: ExternalAccount = { uuid: "a1", platform: "shopify", external_reference: "shop", name: "Shop" };

test.each([
  ["no store", undefined, [account], "not_connected"],
  ["a store that was installed by hand", { widget_installation: null }, [account], "not_connected"],
  ["unknown accounts", website, undefined, "loading"],
  ["a failure", website, null, "error"],
  ["a removed account", website, [], "not_connected"],
  ["an old connection", website, [account], "needs_permissions"],
  ["a connection with the permission", website, [{ ...account, capabilities: ["upsell"] }], "ready"],
] as const)("with %s", (_, store, accounts, expected) => {
  expect(getUpsellStoreStatus(store, accounts)).toBe(expected);
});
