import { type UseQueryResult, useQuery, useSuspenseQueries } from "@tanstack/react-query";
import { useCallback, useMemo, useRef } from "react";
import { FRESHNESS } from "@/foundation/query/freshness";
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { organizationQuery } from "../accounts/organizations/organizations.get";
import { MY } from "../accounts/organizations/organizations.instance";
import { buildPermissionInput } from "./permission-input";
import { PERMISSION_RULES } from "./permission-rules";
import type { Permission } from "./permissions";
import { tokenInfoQuery } from "./token-info.get";

/** A permission is checked all over the page, and the screens of the organization's settings read it again. */
const organizationOptions = { ...organizationQuery.getOptions(MY), ...FRESHNESS.fixed };

/** Returns a function that checks any permission. Suspends until the permission data is loaded. */
export function usePermissionResolver() {
  const [tokenInfo, account, organization] = useSuspenseQueries({
    queries: [tokenInfoQuery.options, accountQuery.getOptions(ME), organizationOptions],
  });
  return useMemo(() => {
    const input = buildPermissionInput(tokenInfo.data, account.data, organization.data);
    return { input, resolver: (permission: Permission) => PERMISSION_RULES[permission](input) };
  }, [tokenInfo.data, account.data, organization.data]);
}

/**
 * Whether the signed-in user has the permission. Suspends until that is known: an early `false` would redirect users
 * away from screens they may see.
 */
export function usePermission(permission: Permission): boolean {
  return usePermissionResolver().resolver(permission);
}

/** The permission data with the state of its three requests, for components that don't suspend. */
export function usePermissionInput() {
  const tokenInfo = useQuery(tokenInfoQuery.options);
  const account = accountQuery.useQuery(ME);
  const organization = useQuery(organizationOptions);
  const queries: Pick<UseQueryResult, "data" | "error" | "isLoading" | "isFetching" | "isStale" | "refetch">[] = [
    tokenInfo,
    account,
    organization,
  ];
  const latest = useRef(queries);
  latest.current = queries;

  const isLoading = queries.some((query) => query.isLoading);
  const error = queries.find((query) => query.error)?.error ?? null;
  const suspenseError = queries.find((query) => query.error && query.data === undefined)?.error ?? null;
  const state = useMemo(() => {
    const input =
      tokenInfo.data && account.data ? buildPermissionInput(tokenInfo.data, account.data, organization.data) : null;
    const suspenseInput = organization.data ? input : null;
    return { input, suspenseInput, isLoading, isError: error !== null, error, suspenseError };
  }, [tokenInfo.data, account.data, organization.data, isLoading, error, suspenseError]);

  const refetchStaleQueries = useCallback(() => {
    for (const query of latest.current) {
      if (query.isStale && !query.isFetching) void query.refetch({ cancelRefetch: false });
    }
  }, []);
  return { state, refetchStaleQueries };
}

/** Checks a permission without suspending; the result is meaningless while `isLoading` is true. */
export function usePermissionState(permission: Permission): { hasPermission: boolean; isLoading: boolean } {
  const { input, isLoading } = usePermissionInput().state;
  return { hasPermission: input !== null && PERMISSION_RULES[permission](input), isLoading };
}
