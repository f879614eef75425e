/*
 * Lists the draft's rules and lets the user add, change, remove and combine them. Each ordinary
 * rule has its own row, while all page URL rules share one. The parent owns the draft, so each
 * edit sends up a new `rules` array or operator. The only local state is which row is expanded and
 * which rows show their errors, both by the row id from `getRowId`. At most one row is expanded,
 * and leaving it for another reveals its errors.
 */
import { Fragment, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Icon } from "@/design-system/icon/Icon";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import { Add } from "@/icons/lib/Add";
import type { GreetingRuleCondition } from "../../../model/campaign.types";
import { type CampaignRule, type CampaignRuleType, isUrlRule } from "../../../model/campaign-rule";
import { useCampaignForm } from "../../form/form-context";
import { campaignRuleCheck, countImplicitRules, getRuleLimitError } from "../../form/rule-checks";
import { type ConditionsDraft, getNextStamp, getRowId, getRuleRows, replaceUrlRules } from "../conditions-draft";
import { UrlRulesGroup } from "../urls/UrlRulesGroup";
import { describeRule, describeUrlRules } from "./describe-rule";
import { RuleInputs } from "./RuleInputs";
import { RuleRow } from "./RuleRow";
import { defaultRuleFor, getRuleKindOptions, RULE_ICONS, toOptions } from "./rule-options";
import styles from "./rules.module.css";

interface ConditionsRuleListProps {
  draft: ConditionsDraft;
  /** The row that starts expanded. */
  activeRuleId?: string;
  onChange: (fields: Partial<ConditionsDraft>) => void;
  /**
   * Called after a new rule has been sent up. The modal uses it to scroll to the bottom.
   */
  onAdded: () => void;
}

const LOGIC_OPTIONS = toOptions({ and: "all", or: "any" });

export function ConditionsRuleList({ draft, activeRuleId, onChange, onAdded }: ConditionsRuleListProps) {
  const { rules, rulesLogicOperator } = draft;
  const { isSubmitted } = useCampaignForm();
  // Read once, when the list mounts. The modal may also pass the id of a settings section, such as
  // "frequency", which matches no row and so expands none.
  const [expandedId, setExpandedId] = useState(activeRuleId);
  /** The rows that show their errors. A new row stays calm until it is changed or left. */
  const [shownIds, setShownIds] = useState(() => new Set(isSubmitted ? rules.map(getRowId) : []));
  const urlRules = rules.filter(isUrlRule);

  // Builds a new set, because React skips the render if it gets the same object back.
  const showErrors = (rowId: string) => setShownIds((ids) => new Set(ids).add(rowId));
  // Swaps the rule with the same id and leaves the others in their places.
  const setRule = (next: CampaignRule) => onChange({ rules: rules.map((rule) => (rule.id === next.id ? next : rule)) });

  function expand(rowId: string | undefined) {
    // The row being left shows its errors from now on, also when it is merely closed. The check
    // skips ids without a row: those of settings sections, and that of a removed row, which
    // `expandedId` may still hold.
    if (expandedId && rules.some((rule) => getRowId(rule) === expandedId)) showErrors(expandedId);
    setExpandedId(rowId);
  }

  function add(type: CampaignRuleType) {
    // The stamp is one above the highest so far, which puts the new row after the other ordinary
    // ones: stamps 0, 1 and 4 give 5, and an empty list gives 0.
    const rule = { ...defaultRuleFor(type), addedAt: getNextStamp(rules) };
    onChange({ rules: [...rules, rule] });
    expand(getRowId(rule));
    onAdded();
  }

  function remove(rowId: string) {
    // Compares row ids, so removing the page URL row removes all URL rules together.
    onChange({ rules: rules.filter((rule) => getRowId(rule) !== rowId) });
    // The page URL row has a fixed id. Were it kept here, a URL row added later would show errors
    // from the start.
    setShownIds((ids) => new Set([...ids].filter((id) => id !== rowId)));
  }

  function changeKind({ id, addedAt, type: previous }: CampaignRule, type: CampaignRuleType) {
    // Picking the current type again must not reset what the user has entered.
    if (type === previous) return;
    // The rule keeps its id and stamp, so an ordinary row stays where it is, but its other fields
    // start from the defaults of the new type.
    const rule = { ...defaultRuleFor(type), id, addedAt };
    setRule(rule);
    // A rule that becomes a page URL rule moves to the shared row, so its row id changes and the
    // expansion has to follow. `expand` would also reveal errors for the old id, although the user
    // hasn't left the row.
    setExpandedId(getRowId(rule));
  }

  // The options are computed from the other rules, with this rule's type passed separately. The
  // inputs are keyed by type, so a change of type mounts new ones that keep no state of the
  // previous type.
  const renderEditor = (rule: CampaignRule, isShown: boolean) => (
    <>
      <KeyPicker
        ariaLabel="Condition type"
        searchMode="never"
        options={getRuleKindOptions(
          rules.filter((other) => other !== rule),
          rule.type,
        )}
        selectedKey={rule.type}
        onChange={(type) => changeKind(rule, type as CampaignRuleType)}
      />
      <div className={styles.inputs}>
        <RuleInputs
          key={rule.type}
          rule={rule}
          check={isShown ? campaignRuleCheck(rule) : undefined}
          onChange={(fields) => {
            setRule({ ...rule, ...fields });
            showErrors(rule.id);
          }}
        />
      </div>
    </>
  );

  // The group always gets all URL rules, and its changes replace them as a whole, under one shared
  // stamp.
  const renderUrlGroup = (isShown: boolean) => (
    <UrlRulesGroup
      rules={urlRules}
      nonUrlRulesCount={rules.length - urlRules.length + countImplicitRules(draft)}
      showsErrors={isShown}
      onChange={(changed) => onChange({ rules: replaceUrlRules(rules, changed) })}
    />
  );

  const addOptions = getRuleKindOptions(rules).map(({ key, name, icon, disabled }) => {
    // Tries out each type by adding a default rule to a copy of the draft. If that would break a
    // limit, the menu entry is disabled and the message becomes its tooltip.
    const limitError = getRuleLimitError({ ...draft, rules: [...rules, defaultRuleFor(key)] });
    return {
      key,
      element: (
        <Flex gap="var(--spacing-2)">
          <Icon source={icon} size="small" />
          {name}
        </Flex>
      ),
      disabled: disabled || Boolean(limitError),
      tooltipContent: limitError,
      onClick: () => add(key),
    };
  });

  return (
    <div className={styles.list}>
      {rules.length > 0 && (
        <Text as="div" className={styles.sentence}>
          Show when
          <div className={styles.number}>
            <KeyPicker
              ariaLabel="Conditions that must match"
              options={LOGIC_OPTIONS}
              selectedKey={rulesLogicOperator}
              onChange={(key) => onChange({ rulesLogicOperator: key as GreetingRuleCondition })}
            />
          </div>
          of these conditions match
          {rulesLogicOperator === "or" && urlRules.length > 0 && " (the page URL always has to)"}
        </Text>
      )}
      {getRuleRows(rules).map((rule, index) => {
        // For page URLs this is the shared id and not the rule's own. The separator differs for
        // that row too: with "or" and two other rules, the list reads first "or" second "and" page
        // URL, because the URL has to match in any case.
        const id = getRowId(rule);
        const isShown = shownIds.has(id);
        return (
          <Fragment key={id}>
            {index > 0 && (
              <Text size="xs" uppercase semiBold className={styles.separator}>
                {isUrlRule(rule) ? "and" : rulesLogicOperator}
              </Text>
            )}
            <RuleRow
              id={id}
              icon={RULE_ICONS[rule.type]}
              description={isUrlRule(rule) ? describeUrlRules(urlRules) : describeRule(rule)}
              isExpanded={id === expandedId}
              hasError={isShown && (isUrlRule(rule) ? urlRules : [rule]).some(campaignRuleCheck)}
              onToggle={() => expand(id === expandedId ? undefined : id)}
              onDelete={() => remove(id)}
              onLeave={() => isUrlRule(rule) && showErrors(id)}
            >
              {isUrlRule(rule) ? renderUrlGroup(isShown) : renderEditor(rule, isShown)}
            </RuleRow>
          </Fragment>
        );
      })}
      <div className={styles.add}>
        <ActionMenu
          portal
          placement="top-start"
          options={addOptions}
          triggerRenderer={
            <Button kind="secondary" size="sm" icon={Add}>
              Add condition
            </Button>
          }
        />
      </div>
    </div>
  );
}
