import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import type { Customer } from "@/services/agent-chat/customer.types";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { track } from "@/services/analytics/analytics.instance";
import { writeCustomer } from "@/services/customer-data/customers.update";
import { mergedCustomerQuery, VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import { vipStrings } from "./vip-strings";

/**
 * Gives a customer the opposite of the VIP status that the agent sees, at once, and reports the outcome. Without a
 * `known` record it may have to be fetched first.
 */
export async function toggleVip(
  customerId: string,
  isVip: boolean,
  placement: string,
  known?: Customer,
): Promise<void> {
  const fail = () => void showToast({ kind: "error", content: vipStrings.errorToast });
  const customer =
    readCustomer(customerId) ??
    known ??
    (await mergedCustomerQuery.ensure(customerId).catch((error) => logError("Failed to load customer:", error)));
  if (!customer) return fail();

  const relationship_level = isVip ? null : VIP_LEVEL;
  const outcome = await writeCustomer({ relationship_level }, customer);
  if (outcome === "failed") fail();
  if (outcome !== "saved") return;
  showToast({ kind: "success", content: isVip ? vipStrings.removedToast : vipStrings.addedToast });
  track().customerDetailsEdited({ attribute_name: "relationship_level", customer_is_vip: !isVip, placement });
}
