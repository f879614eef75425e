/*
 * Picks the text area by feature flag; the node-based one is loaded on demand, so it suspends when
 * it is first rendered, while the other is part of this bundle.
 */
import { TicketEditable, type TicketEditableProps } from "@/composer/ticket/TicketEditable";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";

const NodeTicketEditable = lazyWithRetry(
  async () => (await import("@/composer/ticket/nodes/NodeTicketEditable")).NodeTicketEditable,
);

/** The text area of the engine in use. */
export function ReplyEditable(props: TicketEditableProps) {
  const Editable = useEnvironmentFlag(EnvironmentFlag.TicketsNodeEditor) ? NodeTicketEditable : TicketEditable;
  return <Editable {...props} />;
}
