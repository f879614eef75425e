/*
 * Creates and edits a rule that routes chats of one messaging channel to a team. The outer
 * component finds the rule by the route's id and waits for the data; the inner form then keeps its
 * own copy of the values, so later refetches do not overwrite typing. Blocks report changes into
 * that state, and the save hook receives the values together with a validity flag. At most one of
 * the two condition blocks is open at a time.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { FieldError } from "@/design-system/field/FieldError";
import { Text } from "@/design-system/text/Text";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { Add } from "@/icons/lib/Add";
import type { RoutingRule } from "@/services/channel-routing/channel-routing.types";
import { ChatRoutingStrings } from "../chat-routing-strings";
import { ChannelBlock } from "../editor/ChannelBlock";
import { EditorSection } from "../editor/ConditionPanel";
import styles from "../editor/RuleEditor.module.css";
import { RuleEditorLoader, RuleEditorPage } from "../editor/RuleEditorPage";
import { TeamPicker } from "../editor/TeamPicker";
import { getDefaultRuleName, getRuleNameError } from "../editor/use-rule-name-validation";
import { useRuleSave } from "../editor/use-rule-save";
import { RuleSeparator } from "../editor/ValueRows";
import { getDeletedTeamError, useTeamOptions } from "../use-team-options";
import { AssetConditionBlock } from "./AssetConditionBlock";
import {
  type ChannelAsset,
  type ChannelRuleAdapter,
  type ChannelRuleFormValues,
  getAssetPickerConfig,
  toFormValues,
  toRoutingRule,
} from "./channel-rule-adapter";
import { useChannelRules } from "./use-channel-rules";

const strings = ChatRoutingStrings.editor;

export function ChannelRuleEditor({ adapter }: { adapter: ChannelRuleAdapter }) {
  // Either the id of an existing rule or the word `new`.
  const { id } = useParams();
  const { query, rules, assets } = useChannelRules(adapter);
  // Route parameters are text, so the rule's id is converted before comparing. For `new` nothing
  // is found, and the form starts with defaults.
  const rule = rules.find((candidate) => String(candidate.id) === id);
  const backPath = chatRoutingPaths.list(adapter.routing.channel);
  // Keying by id remounts the form when the route moves to another rule. Without that the form
  // would keep the previous rule's values, since its state is set up only on mount.
  return (
    <RuleEditorLoader key={id} backPath={backPath} query={query} isMissing={id !== "new" && !rule}>
      <ChannelRuleForm {...{ adapter, backPath, rule, rules, assets }} />
    </RuleEditorLoader>
  );
}

interface ChannelRuleFormProps {
  adapter: ChannelRuleAdapter;
  backPath: string;
  /** Only its first value counts, so that a refetch keeps what has been typed. */
  rule: RoutingRule | undefined;
  rules: RoutingRule[];
  assets: ChannelAsset[];
}

function ChannelRuleForm({ adapter, backPath, rule, rules, assets }: ChannelRuleFormProps) {
  const { channel, useCreateRule, useUpdateRule } = adapter.routing;
  // The initializer runs once per mount. A new rule starts with one empty asset row, which keeps
  // the form invalid until an asset is picked.
  const [values, setValues] = useState<ChannelRuleFormValues>(() =>
    rule
      ? toFormValues(channel, rule)
      : { name: getDefaultRuleName(rules.map(({ name }) => name)), groupId: 0, assetIds: [""] },
  );
  // Merges into the latest state, so that two changes made in the same event do not undo each
  // other.
  const change = (changes: Partial<ChannelRuleFormValues>) => setValues((current) => ({ ...current, ...changes }));
  // A new rule opens with its asset block ready to fill in, an existing one with both blocks
  // collapsed.
  const [openId, setOpenId] = useState<"channel" | "asset" | null>(rule ? null : "asset");
  const [forceValidateCounter, setForceValidateCounter] = useState(0);
  const forceValidate = () => setForceValidateCounter((count) => count + 1);
  const hasCondition = values.assetIds.length > 0;

  // Undefined for a new rule until its creation succeeds. The same mounted form then carries on
  // under the new id, which the picker configuration and the save hook both receive.
  const [ruleId, setRuleId] = useState(rule && String(rule.id));
  const pickerConfig = getAssetPickerConfig(channel, assets, rules, ruleId);
  // An asset that can no longer be chosen is shown as an empty row. If "9" is unavailable, ["7",
  // "9"] becomes ["7", ""], and the form stays invalid until the row is filled or removed.
  // `values` keeps the old id until the block reports a change, as the block works on this masked
  // list.
  const assetIds = values.assetIds.map((id) => (pickerConfig.isAvailable(id) ? id : ""));
  const hasTeam = !getDeletedTeamError(useTeamOptions(), values.groupId);

  const create = useCreateRule();
  const update = useUpdateRule();
  const save = useRuleSave({
    ruleId,
    values,
    backPath,
    isFormValid: !getRuleNameError(values.name) && hasCondition && assetIds.every(Boolean) && hasTeam,
    // The id is stored before it is returned, so the form already knows its rule when the save
    // hook continues.
    async create(sent) {
      const id = String((await create.mutateAsync(toRoutingRule(channel, sent))).id);
      setRuleId(id);
      return id;
    },
    // Both sets of values go through the same conversion, which gives the mutation two rules of
    // the same shape.
    update: (id, sent, opened) =>
      update.mutateAsync({ id, update: toRoutingRule(channel, sent), opened: toRoutingRule(channel, opened) }),
  });

  /** The asset block is validated when it closes, for whichever reason. */
  function open(id: typeof openId) {
    // Checks the block that is open now, not the one about to open. Going from the asset block to
    // the channel block raises the counter, while opening the asset block from a collapsed state
    // does not, so an untouched row is not marked too early.
    if (openId === "asset") forceValidate();
    setOpenId(id);
  }

  // Sets `openId` directly and resets the counter, because the fresh empty row would otherwise
  // show an error at once. After a submit it still does, since `submitCount` is not reset.
  function addCondition() {
    change({ assetIds: [""] });
    setForceValidateCounter(0);
    setOpenId("asset");
  }

  return (
    <RuleEditorPage
      backPath={backPath}
      save={save}
      ruleName={values.name}
      onRuleNameChange={(name) => change({ name })}
      onForceValidate={forceValidate}
    >
      <EditorSection texts={strings.conditions}>
        <ChannelBlock
          channel={channel}
          isDisabled={!save.isNew}
          isOpen={openId === "channel"}
          onToggle={(isOpen) => open(isOpen ? "channel" : null)}
        />
        {hasCondition ? (
          <>
            <RuleSeparator type="and" />
            <AssetConditionBlock
              {...pickerConfig}
              adapter={adapter}
              assetIds={assetIds}
              submitCount={save.submitCount}
              forceValidateCounter={forceValidateCounter}
              isOpen={openId === "asset"}
              onToggle={(isOpen) => open(isOpen ? "asset" : null)}
              onChange={(ids) => change({ assetIds: ids })}
              onRemove={() => change({ assetIds: [] })}
            />
          </>
        ) : (
          <div>
            <Button kind="primary" size="sm" icon={Add} onClick={addCondition}>
              {strings.addConditionButton}
            </Button>
            <FieldError>{strings.conditions.noConditions}</FieldError>
          </div>
        )}
      </EditorSection>
      <EditorSection texts={strings.actions}>
        <div className={styles.card}>
          <Text bold>{strings.actions.routeToTeam}</Text>
          <TeamPicker groupId={values.groupId} onChange={(groupId) => change({ groupId })} />
        </div>
      </EditorSection>
    </RuleEditorPage>
  );
}
