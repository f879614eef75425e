/*
 * Looks up the rule whose id is in the route, or prepares defaults when that id is "new", and lets
 * the user edit its name, conditions and groups. The outer component picks the rule from the
 * queried list and hands it to an inner form, whose reducer owns the values. The blocks on screen
 * and the saved payload are both derived from that reducer state, while the open block, the newly
 * added kind and the error counters sit beside it as local state. Saving goes through useRuleSave,
 * which receives the values, their validity and the create and update calls.
 */
import { Fragment, useReducer, useState } from "react";
import { useLocation, useParams } from "react-router";
import { FieldError } from "@/design-system/field/FieldError";
import { track } from "@/services/analytics/analytics.instance";
import { autoAccessRulesQuery } from "@/services/configuration/auto-access/auto-access.list";
import { type AutoAccessRule, HIDE_WIDGET_GROUP_ID } from "@/services/configuration/auto-access/auto-access.types";
import {
  useCreateAutoAccessRule,
  useUpdateAutoAccessRule,
} from "@/services/configuration/auto-access/auto-access.update";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { ChatRoutingChannel } from "../../chat-routing-channel";
import { ChatRoutingStrings } from "../../chat-routing-strings";
import { ChannelBlock } from "../../editor/ChannelBlock";
import { EditorSection } from "../../editor/ConditionPanel";
import { RuleEditorLoader, RuleEditorPage } from "../../editor/RuleEditorPage";
import { getDefaultRuleName, getRuleNameError } from "../../editor/use-rule-name-validation";
import { useRuleSave } from "../../editor/use-rule-save";
import { RuleSeparator } from "../../editor/ValueRows";
import { type ConditionKind, isBlockValid, toConditionBlocks } from "../conditions";
import { ActionBlock } from "./ActionBlock";
import { AddConditionButton } from "./AddConditionButton";
import { ConditionBlock } from "./ConditionBlock";
import { ruleEditorReducer, toRuleEditorState, toRulePayload } from "./rule-editor-state";

const strings = ChatRoutingStrings.editor;

interface WebsiteRuleEditorProps {
  backPath: string;
  showChannelBlock: boolean;
}

export function WebsiteRuleEditor(props: WebsiteRuleEditorProps) {
  const { id } = useParams();
  const query = autoAccessRulesQuery.useQuery();
  // Undefined for "new" as well as for an id that the list doesn't hold, but only the second
  // counts as missing. The id is also the key below, so going from one rule to another remounts
  // the form instead of keeping the first rule's values.
  const rule = query.data?.find((candidate) => candidate.id === id);
  return (
    <RuleEditorLoader key={id} backPath={props.backPath} query={query} isMissing={id !== "new" && !rule}>
      <WebsiteRuleForm {...props} rule={rule} rules={query.data ?? []} />
    </RuleEditorLoader>
  );
}

/** Counts, for each condition, how often it has been asked to show its errors since it was added. */
function useForceValidateCounters(kinds: ConditionKind[]) {
  const [counters, setCounters] = useState<Partial<Record<ConditionKind, number>>>({});
  // The updater form matters because several calls can run in one event: each builds on the
  // previous result, where a spread of the rendered counters would keep only the last increment.
  const forceValidateOne = (kind: ConditionKind) => setCounters((all) => ({ ...all, [kind]: (all[kind] ?? 0) + 1 }));
  return {
    getForceValidateCounter: (kind: ConditionKind) => counters[kind] ?? 0,
    forceValidateOne,
    // Covers the kinds of the current render, so a condition that is added in the same event isn't
    // counted yet.
    forceValidateAll: () => kinds.forEach(forceValidateOne),
    forget: (kind: ConditionKind) => setCounters((all) => ({ ...all, [kind]: 0 })),
  };
}

interface WebsiteRuleFormProps extends WebsiteRuleEditorProps {
  /** Only its first value counts, so that a refetch keeps what has been typed. */
  rule: AutoAccessRule | undefined;
  rules: AutoAccessRule[];
}

function WebsiteRuleForm({ backPath, showChannelBlock, rule, rules }: WebsiteRuleFormProps) {
  const { pathname } = useLocation();
  // Access groups are compared as numbers with a strict includes, so the ids are converted first.
  // The suspense query guarantees that they are loaded before the reducer below picks a default
  // group.
  const groupIds = groupsQuery.useSuspenseQuery().data.map(Number);
  // The initializer runs once per mount. A new rule starts with a generated name, no conditions
  // and the first group; with no groups at all the selection is empty, and the form stays invalid.
  const [state, dispatch] = useReducer(ruleEditorReducer, undefined, () =>
    toRuleEditorState(
      rule ?? {
        description: getDefaultRuleName(rules.map(({ description = "" }) => description)),
        access: { groups: groupIds.slice(0, 1) },
        conditions: {},
      },
    ),
  );
  const blocks = toConditionBlocks(state.conditions, state.conditionOrder);
  // One value for the channel block and the conditions alike, so opening one closes the other.
  const [openId, setOpenId] = useState<ConditionKind | "channel" | null>(null);
  const [newKind, setNewKind] = useState<ConditionKind>();
  // True from the start for a rule that has conditions, so removing the last one shows the error
  // at once. A new rule starts without the error until a condition is added, validation is forced
  // or a save is submitted.
  const [isConditionDue, setIsConditionDue] = useState(blocks.length > 0);
  const counters = useForceValidateCounters(state.conditionOrder);

  const create = useCreateAutoAccessRule();
  const update = useUpdateAutoAccessRule();
  const properties = { path: pathname, conditions_count: blocks.length };
  // HIDE_WIDGET_GROUP_ID is accepted without being among the loaded groups; another id that isn't
  // there makes the form invalid. The length check on the blocks is needed because every() is true
  // for an empty list.
  const save = useRuleSave({
    ruleId: rule?.id,
    values: state,
    backPath,
    isFormValid:
      !getRuleNameError(state.description) &&
      state.access.groups.length > 0 &&
      state.access.groups.every((id) => id === HIDE_WIDGET_GROUP_ID || groupIds.includes(id)) &&
      blocks.length > 0 &&
      blocks.every(isBlockValid),
    async create(values) {
      const { id } = await create.mutateAsync(toRulePayload(values));
      track().chatRoutingRuleSaved(properties);
      return id;
    },
    // The edited and the opened values go through the same conversion, so both reach the mutation
    // in normalized form.
    async update(id, values, opened) {
      await update.mutateAsync({ id, update: toRulePayload(values), opened: toRulePayload(opened) });
      track().chatRoutingRuleUpdated(properties);
    },
  });

  function addCondition(kind: ConditionKind) {
    // Adding a condition makes the ones already there show their errors. The new kind is reset
    // afterwards, because a counter left from before its removal, say 2, would otherwise carry
    // over to the fresh block.
    counters.forceValidateAll();
    counters.forget(kind);
    dispatch({ type: "ADD_CONDITION", payload: kind });
    setOpenId(kind);
    setNewKind(kind);
    setIsConditionDue(true);
  }

  return (
    <RuleEditorPage
      backPath={backPath}
      save={save}
      ruleName={state.description}
      onRuleNameChange={(payload) => dispatch({ type: "SET_DESCRIPTION", payload })}
      onForceValidate={() => {
        counters.forceValidateAll();
        setIsConditionDue(true);
      }}
    >
      <EditorSection texts={strings.conditions}>
        {showChannelBlock && (
          <ChannelBlock
            channel={ChatRoutingChannel.WebsiteWidget}
            isDisabled={!save.isNew}
            isOpen={openId === "channel"}
            onToggle={(isOpen) => setOpenId(isOpen ? "channel" : null)}
          />
        )}
        {blocks.map((block, index) => (
          <Fragment key={block.type}>
            {(index > 0 || showChannelBlock) && <RuleSeparator type="and" />}
            <ConditionBlock
              block={block}
              submitCount={save.submitCount}
              forceValidateCounter={counters.getForceValidateCounter(block.type)}
              isNew={newKind === block.type}
              isOpen={openId === block.type}
              onToggle={(isOpen) => {
                // Any toggle ends the block's time as new. Closing it also asks for its errors, so
                // an incomplete condition doesn't collapse unnoticed.
                setNewKind(undefined);
                setOpenId(isOpen ? block.type : null);
                if (!isOpen) counters.forceValidateOne(block.type);
              }}
              onChange={(payload) => dispatch({ type: "SET_CONDITION", payload })}
              onRemove={() => dispatch({ type: "REMOVE_CONDITION", payload: block.type })}
            />
          </Fragment>
        ))}
        <div>
          <AddConditionButton presentKinds={state.conditionOrder} onAdd={addCondition} />
          {blocks.length === 0 && (isConditionDue || save.submitCount > 0) && (
            <FieldError>{strings.conditions.noConditions}</FieldError>
          )}
        </div>
      </EditorSection>
      <ActionBlock
        groups={state.access.groups}
        availableGroupIds={groupIds}
        disabled={save.isProcessing}
        onChange={(payload) => dispatch({ type: "SET_ACCESS_GROUPS", payload })}
      />
    </RuleEditorPage>
  );
}
