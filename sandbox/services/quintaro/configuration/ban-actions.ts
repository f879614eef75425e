/*
 * Lists, adds and lifts bans of customers, by customer id or by IP address. Adding is left to
 * `banCustomer`, while listing and lifting work directly on `workspace.bans`.
 */
import { getNumber, getOptionalText } from "../../../fields";
import { invalid, notFound } from "../../../service-error";
import { banCustomer } from "../../../workspace/bans";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";

export const createBanActions = (state: State): Actions => ({
  // Bans that have run out are only hidden from the answer; the list itself isn't changed.
  list_customer_bans: () => state.workspace.bans.filter(({ expires_at }) => Date.parse(expires_at) > Date.now()),

  ban_customer(body, { agent }) {
    banCustomer(state, {
      customerId: getOptionalText(body, "customer_id"),
      ip: getOptionalText(body, "ip"),
      days: getNumber(body, "days"),
      agentId: agent.id,
    });
  },

  unban_customer(body) {
    const customerId = getOptionalText(body, "customer_id");
    const ip = getOptionalText(body, "ip");
    if (!customerId && !ip) throw invalid("`customer_id` or `ip` is required");
    const { workspace } = state;
    // The checks for undefined matter: with only an `ip` given, a ban without `customer_id` would
    // otherwise match, as undefined equals undefined. One match is enough, so several bans may go
    // at once.
    const isMeant = (ban: (typeof workspace.bans)[number]) =>
      (customerId !== undefined && ban.customer_id === customerId) || (ip !== undefined && ban.ip === ip);
    if (!workspace.bans.some(isMeant)) throw notFound("Ban");
    workspace.bans = workspace.bans.filter((ban) => !isMeant(ban));
  },
});
