/*
 * Sums up the conditions as a line of tags: the settings first, then the first few rule rows, then
 * a "+N" tag whose tooltip lists the rest. The tags are computed from the draft on each render.
 * Pressing one passes its id to `onOpen`, and since the modal uses the same ids, it can open at
 * that very place. Errors stay hidden until the form has been submitted.
 */
import { FieldError } from "@/design-system/field/FieldError";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import { Time } from "@/icons/lib/Time";
import { useIsContinuousWidgetEnabled } from "@/services/configuration/properties/use-is-continuous-widget-enabled";
import { type CampaignRule, isUrlRule } from "../../model/campaign-rule";
import { useCampaignForm } from "../form/form-context";
import { campaignRuleCheck } from "../form/rule-checks";
import styles from "./CampaignConditionsPanel.module.css";
import { type ConditionsDraft, ConditionsSection, getRowId, getRuleRows } from "./conditions-draft";
import { describeRule, describeUrlRules, summarizeRule } from "./rules/describe-rule";
import { RULE_ICONS } from "./rules/rule-options";
import {
  DEVICE_OPTIONS,
  FREQUENCY_OPTIONS,
  OFFLINE_OPTIONS,
  type SettingOption,
  VISITOR_TYPE_OPTIONS,
} from "./settings-options";

interface ConditionsSummaryProps {
  draftGreeting: ConditionsDraft;
  /** Called with the id of the section or rule whose tag was pressed. */
  onOpen: (sectionId: string) => void;
}

interface SummaryTag {
  /**
   * Serves both as the React key and as the target for the modal, so it must be unique among the
   * tags.
   */
  id: string;
  label: string;
  icon: IconComponent;
  /**
   * Colours the tag only when the submitted form has rule errors as well.
   */
  isInvalid?: boolean;
}

/**
 * Counts rows, not rules, and all page URL rules share one row. With 3 URL rules and 5 others
 * there are 6 rows, so 4 are shown and the last tag reads "+2".
 */
const SHOWN_RULES = 4;

/**
 * Returns a list so that the caller can spread it: one tag for the matching option, or none if no
 * option has the selected value.
 */
const toSettingTag = <Value,>(id: string, options: SettingOption<Value>[], selected: Value): SummaryTag[] =>
  options.filter(({ value }) => value === selected).map(({ label, icon }) => ({ id, label, icon }));

function toRuleTag(rule: CampaignRule, rules: CampaignRule[]): SummaryTag {
  // The one tag for page URLs speaks for all of them. If the first URL rule passes its check and
  // the second fails, the tag still counts as invalid.
  const members = isUrlRule(rule) ? rules.filter(isUrlRule) : [rule];
  return {
    id: getRowId(rule),
    label: summarizeRule(isUrlRule(rule) ? describeUrlRules(members) : describeRule(rule)),
    icon: RULE_ICONS[rule.type],
    isInvalid: members.some(campaignRuleCheck),
  };
}

export function ConditionsSummary({ draftGreeting: draft, onOpen }: ConditionsSummaryProps) {
  const { errors, isSubmitted } = useCampaignForm();
  const { isContinuousWidgetEnabled } = useIsContinuousWidgetEnabled();
  // Compares the beginning of the path, so that errors deeper inside a rule count too.
  const hasErrors = isSubmitted && Object.keys(errors).some((path) => path.startsWith("rules"));
  const ruleTags = getRuleRows(draft.rules).map((rule) => toRuleTag(rule, draft.rules));
  const hidden = ruleTags.slice(SHOWN_RULES);
  // Undefined with four rows or fewer, in which case there is no "+N" tag. Pressing that tag opens
  // the modal at this first hidden row. As the page URL row comes last, it is among the hidden
  // ones whenever there are any.
  const [firstHidden] = hidden;
  // The order here is the order on screen. The offline value is read as 0 without the widget
  // setting, just as in the modal, so both show the same choice.
  const tags: SummaryTag[] = [
    ...toSettingTag(ConditionsSection.VISITOR_TYPE, VISITOR_TYPE_OPTIONS, draft.visitorType),
    ...toSettingTag(ConditionsSection.DEVICE_TARGETING, DEVICE_OPTIONS, draft.deviceTargeting ?? "all"),
    ...toSettingTag(ConditionsSection.FREQUENCY, FREQUENCY_OPTIONS, draft.type),
    ...toSettingTag(
      ConditionsSection.OFFLINE,
      OFFLINE_OPTIONS,
      isContinuousWidgetEnabled ? draft.triggerWhenOffline : 0,
    ),
    { id: ConditionsSection.TIME_ON_PAGE, label: `Time on page: ${draft.timeOnPage}s`, icon: Time },
    ...ruleTags.slice(0, SHOWN_RULES),
  ];

  return (
    <div>
      <div className={styles.tags}>
        {tags.map(({ id, label, icon, isInvalid }) => (
          <Tag
            key={id}
            size="lg"
            mode="interactive"
            kind={hasErrors && isInvalid ? "error" : "default"}
            title={label}
            leftNode={<Icon source={icon} size="small" />}
            onClick={() => onOpen(id)}
          >
            {label}
          </Tag>
        ))}
        {firstHidden && (
          <Tooltip
            portal
            placement="right"
            triggerRenderer={
              <Tag
                size="lg"
                mode="interactive"
                kind={hasErrors ? "error" : "default"}
                onClick={() => onOpen(firstHidden.id)}
              >
                +{hidden.length}
              </Tag>
            }
          >
            {hidden.map(({ id, label }) => (
              <div key={id}>{label}</div>
            ))}
          </Tooltip>
        )}
      </div>
      {hasErrors && <FieldError>Some conditions have errors. Edit them before publishing.</FieldError>}
    </div>
  );
}
