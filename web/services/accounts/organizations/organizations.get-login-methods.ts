/*
 * Reads which login method the organization requires and offers it as the option of a choice that
 * also knows "any". The query has no id, since the request is bound to the signed-in account's
 * organization, and its key says so with `MY`.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";
import type { OrganizationLoginMethod, SsoLoginMethod } from "./organizations.types";

export type LoginMethodOption = SsoLoginMethod | "any";

/** An empty list means that teammates may sign in by any method. */
export const loginMethodsQuery = createEntityQuery<OrganizationLoginMethod[], void>({
  getKey: () => organizationsKeys.getLoginMethods(MY),
  fetch: () => unwrap(organizationsClient().getLoginMethods()),
  freshness: { staleTime: 30_000 },
});

/**
 * Only the first entry counts: a list with "google" gives "google", and an empty list gives "any".
 * The component suspends until the list is loaded.
 */
export const useActiveLoginMethodOption = (): LoginMethodOption =>
  loginMethodsQuery.useSuspenseQuery().data[0]?.login_method ?? "any";
