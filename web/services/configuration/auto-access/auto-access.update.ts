import { isEqual } from "es-toolkit";
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { isNotFound } from "@/foundation/http/api-error";
import type { Attempt } from "@/foundation/http/create-once";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { AutoAccessApi } from "./auto-access.instance";
import { autoAccessRulesQuery } from "./auto-access.list";
import type { AutoAccessRule, NewAutoAccessRule } from "./auto-access.types";
import { orderRulesByNextId } from "./rule-order";

/** Any change may relink other rules, so each one reloads the list. */
const createRulesMutation = <Result, Variables>(send: (variables: Variables, attempt: Attempt) => Promise<Result>) =>
  createMutationHook({
    async mutationFn(variables: Variables, attempt) {
      try {
        return await send(variables, attempt);
      } catch (error) {
        // A teammate has deleted a rule that is still on screen.
        if (isNotFound(error)) await autoAccessRulesQuery.invalidate();
        throw error;
      }
    },
    onSuccess: () => autoAccessRulesQuery.invalidate(),
  });

const createRule = createListedOnce(
  toEntityList(autoAccessRulesQuery, ({ id }) => id),
  {
    create: (rule: NewAutoAccessRule): Promise<{ id: string }> => unwrap(AutoAccessApi().create(rule)),
    isRequested: (made, { description, conditions }) =>
      made.description === description && isEqual(made.conditions, conditions),
    async update({ id }, rule) {
      await unwrap(AutoAccessApi().update({ ...rule, id }));
      return { id };
    },
  },
);

export const useCreateAutoAccessRule = createRulesMutation(createRule);

/** For a list, which may copy several rules. */
export const useCopyAutoAccessRule = createRulesMutation(
  ({ copy, attempt }: { copy: NewAutoAccessRule; attempt: Attempt }) => createRule(copy, attempt),
);

interface RuleUpdate {
  id: string;
  update: NewAutoAccessRule;
  opened: NewAutoAccessRule;
}

/** A rule has one team, although it is in a list. */
const toFields = ({ description, conditions, access }: NewAutoAccessRule) => ({
  description,
  conditions,
  team: access.groups[0],
});

/** The service replaces the whole rule. */
export const useUpdateAutoAccessRule = createRulesMutation(async ({ id, update, opened }: RuleUpdate) => {
  const stored = toFields((await autoAccessRulesQuery.fetch()).find((rule) => rule.id === id) ?? opened);
  const { team, ...rule } = { ...stored, ...rebaseFields(toFields(opened), toFields(update), stored, id) };
  return unwrap(AutoAccessApi().update({ ...rule, id, access: { groups: team === undefined ? [] : [team] } }));
});

export const useDeleteAutoAccessRule = createMutationHook({
  mutationFn: (rule: Pick<AutoAccessRule, "id">) => unwrapDeletion(AutoAccessApi().delete(rule)),
  onSuccess: () => autoAccessRulesQuery.invalidate(),
});

interface RuleMove extends Pick<AutoAccessRule, "id" | "next_id"> {
  /** Puts the rule before all others, whatever `next_id` says. */
  toTop?: boolean;
}

export const useReorderAutoAccessRule = createRulesMutation(async ({ toTop, ...move }: RuleMove) => {
  if (!toTop) return unwrap(AutoAccessApi().reorder(move));
  // A colleague may have put another rule first since the list was read.
  const first = orderRulesByNextId(await autoAccessRulesQuery.fetch()).find(({ id }) => id !== move.id);
  return unwrap(AutoAccessApi().reorder({ ...move, next_id: first?.id }));
});
