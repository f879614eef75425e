import { useMemo } from "react";
import { useStableArray } from "@/foundation/query/hooks";
import { rolesQuery } from "../products/roles.list";
import { getIncompatibleScopes, splitScopeText } from "../scopes/incompatible-scopes.helpers";
import { personalTokensQuery } from "./personal-access-tokens.list";

/** The documentation site makes such tokens for its examples. */
const DOCUMENTATION_TOKEN = "ruxo docs";

/** The ids of the tokens with scopes that no role grants. None until the roles are loaded. */
export function useIncompatiblePersonalAccessTokens(enabled = true): readonly string[] {
  const { data: tokens } = personalTokensQuery.useQuery(undefined, { enabled });
  const { data: roles } = rolesQuery.useQuery(undefined, { enabled });
  const ids = useMemo(() => {
    if (!enabled || !tokens || !roles) return [];
    return tokens
      .filter(({ name }) => !name.toLowerCase().includes(DOCUMENTATION_TOKEN))
      .filter(({ scope }) => getIncompatibleScopes(splitScopeText(scope), roles).length > 0)
      .map(({ personal_token_id }) => personal_token_id);
  }, [enabled, tokens, roles]);
  return useStableArray(ids);
}
