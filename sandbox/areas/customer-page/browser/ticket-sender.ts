import { newRequestId } from "@/foundation/async/request-id";
import type { Driver } from "./driver";

/**
 * Returns a function that leaves a form's answers as a ticket. Until that has succeeded, each attempt has the same id, by
 * which the service knows that they are one.
 */
export function createTicketSender({ act }: Driver) {
  const ids = new Map<string, string>();
  return async (form: string, ticket: object): Promise<void> => {
    const custom_id = ids.get(form) ?? newRequestId();
    ids.set(form, custom_id);
    await act("tickets", { ...ticket, custom_id });
    ids.delete(form);
  };
}
