import { useMemo } from "react";
import { scopesQuery } from "@/services/accounts/scopes/scopes.list";
import { buildAccessScopesModel } from "./access-scopes-model";

const NO_SCOPES: readonly string[] = [];

/** The scopes that a form offers. Pass a stable list of those that it leaves out. */
export function useAccessScopesQuery(excludedScopes = NO_SCOPES) {
  const { data, isPending, isError, error, isFetching, refetch } = scopesQuery.useQuery();
  const model = useMemo(
    () => buildAccessScopesModel(data?.scopes ?? [], data?.mapping ?? { groups: [] }, excludedScopes),
    [data, excludedScopes],
  );
  return { model, isPending, isError, error, isFetching, refetch };
}
