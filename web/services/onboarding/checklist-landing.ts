import { checkPermission, Permission } from "../permissions/permissions";
import { ensureLegacyProductsOrEmpty } from "./legacy-products.get";

/**
 * Whether the application opens on the welcome checklist. Everybody waits for this before the inbox, so those who have
 * nothing to do with the legacy products load no code for it, and wait for one request beside the permissions' own.
 */
export async function isChecklistAvailable(): Promise<boolean> {
  const [{ legacy_products }, hasAccessToLegacyProducts] = await Promise.all([
    ensureLegacyProductsOrEmpty(),
    checkPermission(Permission.AccessToLegacyProducts),
  ]);
  if (legacy_products.length === 0 && !hasAccessToLegacyProducts) return false;
  return (await import("./migrated-checklist")).isMigratedChecklistDue();
}
