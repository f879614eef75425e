import type { ApiResult } from "@/foundation/http/api-client";
import { isNotFound } from "@/foundation/http/api-error";
import { createMutationHook } from "@/foundation/query/resource";
import { AutoAccessApi } from "./auto-access.instance";
import { autoAccessRulesQuery } from "./auto-access.list";
import type { AutoAccessRule, NewAutoAccessRule } from "./auto-access.types";

/** Any change may relink other rules, so each one reloads the list. */
const createRulesMutation = <Result, Variables>(send: (variables: Variables) => Promise<ApiResult<Result>>) =>
  createMutationHook({
    async mutationFn(variables: Variables) {
      const { result, error } = await send(variables);
      if (!error) return result;
      // A teammate has deleted a rule that is still on screen.
      if (isNotFound(error)) await autoAccessRulesQuery.invalidate();
      throw error;
    },
    onSuccess: () => autoAccessRulesQuery.invalidate(),
  });

export const useCreateAutoAccessRule = createRulesMutation((rule: NewAutoAccessRule) => AutoAccessApi().create(rule));

export const useUpdateAutoAccessRule = createRulesMutation((rule: Omit<AutoAccessRule, "next_id">) =>
  AutoAccessApi().update(rule),
);

export const useDeleteAutoAccessRule = createMutationHook({
  async mutationFn(rule: Pick<AutoAccessRule, "id">) {
    const { error } = await AutoAccessApi().delete(rule);
    if (error && !isNotFound(error)) throw error;
  },
  onSuccess: () => autoAccessRulesQuery.invalidate(),
});

export const useReorderAutoAccessRule = createRulesMutation((move: Pick<AutoAccessRule, "id" | "next_id">) =>
  AutoAccessApi().reorder(move),
);
