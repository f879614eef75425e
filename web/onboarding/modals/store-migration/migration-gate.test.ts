/*
 * Checks the rules of resolveMigrationGate without rendering anything. Each row changes a few
 * inputs of one user and names the id of the store expected, or undefined where no gate may
 * appear.
 */
import { expect, test } from "vitest";
import type { LegacyStoreAccount } from "@/services/store-orders/legacy-stores";
import { resolveMigrationGate } from "./use-legacy-integration-migration-gate";

const stores: LegacyStoreAccount[] = ["first", "second"].map((id) => ({
  id,
  platform: "shopify",
  hostname: `${id}.example`,
  business_name: id,
}));
/**
 * Written out instead of built from the path constants, so that renaming the parameter or its
 * value fails the rows that request the gate.
 */
const REQUEST = "?onboardingModal=legacy-integration-migration-gate";
const rights = { hasAccessToZideVazOnly: true, canConnectStores: true };
/**
 * This user gets the gate without asking, so a different result comes from the row's changes
 * alone.
 */
const user = { ...rights, stores, search: "", isDismissed: false, isDesktopApp: false };

test.each([
  ["by itself", {}, "first"],
  ["after it was dismissed", { isDismissed: true }, undefined],
  ["for a user of the legacy products", { hasAccessToZideVazOnly: false }, undefined],
  ["for somebody who may not connect stores", { search: REQUEST, canConnectStores: false }, undefined],
  ["in the desktop application", { search: REQUEST, isDesktopApp: true }, undefined],
  ["without a store to move", { search: REQUEST, stores: [] }, undefined],
  ["on request", { search: REQUEST, isDismissed: true, hasAccessToZideVazOnly: false }, "first"],
  ["on request for a store", { search: `${REQUEST}&storeAccount=second`, isDismissed: true }, "second"],
  ["on request for an unknown store", { search: `${REQUEST}&storeAccount=third` }, undefined],
])("%s, the gate is shown for %o", (_, changes, id) =>
  expect(resolveMigrationGate({ ...user, ...changes })?.id).toBe(id),
);
