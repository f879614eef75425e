/*
 * Invites people to the bot builder with an email address and a role, and removes them again. It
 * uses the same base URL and error class as the story clients.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import type { AccountRole } from "../accounts/account-roles";
import { createServiceClient } from "../auth/create-service-client";
import { MirroweApiError } from "./mirrowe-api.error";

export const mirroweTeammatesClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.mirroweIntegrations,
    prefix: "zidevaz/teammates",
    ErrorClass: MirroweApiError,
  });
  return {
    invite: (json: { email: string; role: AccountRole }) => client.post("", { json }),
    // Expects the account's id, not the email address that the invitation was sent to.
    remove: (accountId: string) => client.delete(pathSegment(accountId)),
  };
});
