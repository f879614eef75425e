/*
 * Holds the editable form of a website rule and converts it from and to the stored form. Opening a
 * rule derives the block order from its conditions, the reducer then changes both, and saving
 * drops the order again. Conditions and conditionOrder must name the same kinds, which is why
 * adding and removing update them together.
 */
import { omit, pick } from "es-toolkit";
import type { AutoAccessConditions, NewAutoAccessRule } from "@/services/configuration/auto-access/auto-access.types";
import {
  CONDITION_KINDS,
  type ConditionBlockData,
  type ConditionKind,
  defaultConditionData,
  normalizeConditions,
} from "../conditions";

export interface RuleEditorState {
  description: string;
  access: { groups: number[] };
  conditions: AutoAccessConditions;
  /** The order of the blocks on screen, which isn't stored. */
  conditionOrder: ConditionKind[];
}

export type RuleEditorAction =
  | { type: "SET_DESCRIPTION"; payload: string }
  | { type: "SET_ACCESS_GROUPS"; payload: number[] }
  | { type: "SET_CONDITION"; payload: ConditionBlockData }
  | { type: "ADD_CONDITION" | "REMOVE_CONDITION"; payload: ConditionKind };

export function toRuleEditorState({ description = "", access, conditions }: NewAutoAccessRule): RuleEditorState {
  // Stored conditions carry no order, so CONDITION_KINDS supplies it. Kinds without a value are
  // left out here and by the pick below.
  const conditionOrder = CONDITION_KINDS.filter((kind) => conditions[kind]);
  return { description, access: { ...access }, conditions: pick(conditions, conditionOrder), conditionOrder };
}

export const toRulePayload = ({ description, access, conditions }: RuleEditorState): NewAutoAccessRule => ({
  description,
  access,
  conditions: normalizeConditions(conditions),
});

export function ruleEditorReducer(state: RuleEditorState, { type, payload }: RuleEditorAction): RuleEditorState {
  const { conditions, conditionOrder } = state;
  switch (type) {
    case "SET_DESCRIPTION":
      return { ...state, description: payload };
    case "SET_ACCESS_GROUPS":
      return { ...state, access: { groups: payload } };
    case "SET_CONDITION":
      // Leaves the order alone, so the kind has to be added before its data is set.
      return { ...state, conditions: { ...conditions, [payload.type]: payload.data } };
    case "ADD_CONDITION":
      // Adding a kind that is already there resets its data to the default but keeps its place, so
      // the order never gains a duplicate.
      return {
        ...state,
        conditions: { ...conditions, [payload]: defaultConditionData(payload) },
        conditionOrder: conditionOrder.includes(payload) ? conditionOrder : [...conditionOrder, payload],
      };
    case "REMOVE_CONDITION":
      return {
        ...state,
        conditions: omit(conditions, [payload]),
        conditionOrder: conditionOrder.filter((kind) => kind !== payload),
      };
  }
}
