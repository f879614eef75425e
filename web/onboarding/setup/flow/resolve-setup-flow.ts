import { resolveLegacyProductOrigin } from "@/services/accounts/products/resolve-legacy-product-origin";
import type { SetupFlow, SetupStep } from "./setup-flow.types";

/** The wizard as the signed-in user goes through it. An invited administrator is only asked for their name. */
export function resolveSetupFlow(steps: SetupStep[], isOwner: boolean, productSourceUrl: string): SetupFlow {
  if (!isOwner) return { flowKey: "admin", legacyProduct: null, steps: steps.filter(({ key }) => key === "name") };
  const legacyProduct = resolveLegacyProductOrigin(productSourceUrl);
  return { flowKey: legacyProduct ? "owner_legacy" : "owner", legacyProduct, steps };
}
