import { getSalesEventSummary } from "@/customer-details/sales-events/customer-activity";
import type { SystemEvent } from "@/services/agent-chat/chat.types";

/** What a customer did in the store, in one line. Validating the event takes a library, so this loads on first use. */
export const SalePreview = ({ event }: { event: SystemEvent }) => getSalesEventSummary(event) || "Store activity";
