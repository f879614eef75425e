import { type ApiResult, unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { AutoAccessApi } from "./auto-access.instance";
import { autoAccessRulesQuery } from "./auto-access.list";
import type { AutoAccessRule, NewAutoAccessRule } from "./auto-access.types";

/** Any change may relink other rules, so each one reloads the list. */
const createRulesMutation = <Result, Variables>(send: (variables: Variables) => Promise<ApiResult<Result>>) =>
  createMutationHook({
    mutationFn: (variables: Variables) => unwrap(send(variables)),
    onSuccess: () => autoAccessRulesQuery.invalidate(),
  });

export const useCreateAutoAccessRule = createRulesMutation((rule: NewAutoAccessRule) => AutoAccessApi().create(rule));

export const useUpdateAutoAccessRule = createRulesMutation((rule: Omit<AutoAccessRule, "next_id">) =>
  AutoAccessApi().update(rule),
);

export const useDeleteAutoAccessRule = createRulesMutation((rule: Pick<AutoAccessRule, "id">) =>
  AutoAccessApi().delete(rule),
);

export const useReorderAutoAccessRule = createRulesMutation((move: Pick<AutoAccessRule, "id" | "next_id">) =>
  AutoAccessApi().reorder(move),
);
