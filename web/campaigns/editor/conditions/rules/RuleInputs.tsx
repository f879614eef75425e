/*
 * Picks the inputs for a rule by its type and reports edits as partial rules, so the owner has to
 * merge the changed fields into the rule it holds. No rule state is kept here: values come from
 * `rule`, and errors come from `check`, which is absent while they are hidden. Simple kinds are
 * drawn inside the switch of `RuleInputs`, and the others get their own component with the same
 * props. Lists of URLs go through `UrlEntryList`, and numbers go through `NumberField`.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { goOnToField } from "@/design-system/focus/go-on-to-field";
import { Input } from "@/design-system/input/Input";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipInfo } from "@/design-system/tooltip/TooltipInfo";
import { CampaignLimits } from "@/foundation/validation/campaign-rule-limits";
import { Delete } from "@/icons/lib/Delete";
import { type CampaignRule, type CampaignRuleOperator, INTENT_VARIABLE } from "../../../model/campaign-rule";
import { getRuleText, type RuleCheck, RuleLimits } from "../../form/rule-checks";
import { NumberField } from "./NumberField";
import {
  ACTIVITY_LABELS,
  ADS_PLATFORM_LABELS,
  findLocation,
  getLocationOptions,
  getUrlPlaceholder,
  INTENT_LABELS,
  OPERATOR_LABELS,
  toOptions,
  URL_OPERATOR_OPTIONS,
} from "./rule-options";
import styles from "./rules.module.css";
import { UrlEntryList } from "./UrlEntryList";

interface InputsProps {
  rule: CampaignRule;
  /** Absent while the rule's errors aren't shown. */
  check?: RuleCheck;
  /**
   * Receives only the fields that changed. A caller that replaced the whole rule with them would
   * lose its id and type.
   */
  onChange: (fields: Partial<CampaignRule>) => void;
}

/**
 * These three option lists are built once at module load, since their labels don't depend on a
 * rule.
 */
const VARIABLE_OPERATOR_OPTIONS = toOptions(OPERATOR_LABELS);
const ACTIVITY_OPTIONS = toOptions(ACTIVITY_LABELS);
const ADS_PLATFORM_OPTIONS = toOptions(ADS_PLATFORM_LABELS);

/**
 * The type is part of the id, so it changes when a rule with the same id becomes another kind.
 */
const getInputId = ({ type, id }: CampaignRule) => `${type}-${id}`;
/**
 * An empty message counts as no error, just as an undefined one does.
 */
const toErrorProps = (error: string | undefined) => ({ error: Boolean(error), errorMessage: error || undefined });

/**
 * Rendered as a div, because the sentences hold inputs and other block elements that a paragraph
 * may not contain.
 */
function Sentence({ children }: { children: ReactNode }) {
  return (
    <Text as="div" className={styles.sentence}>
      {children}
    </Text>
  );
}

/** The inputs of one kind of rule. Page URL rules are edited together, by `UrlRulesGroup`. */
export function RuleInputs(props: InputsProps) {
  const { rule, check, onChange } = props;
  // Shared by the numeric kinds. `NumberField` reports a bare number, which is wrapped here as `{
  // value }` to fit the partial rule that the owner expects.
  const number = { id: getInputId(rule), value: Number(rule.value), onChange: (value: number) => onChange({ value }) };
  switch (rule.type) {
    case "browsing-time":
      return (
        <Sentence>
          Browsing time is more than
          <NumberField {...number} label="Browsing time in seconds" range={CampaignLimits.BROWSING_TIME} />
          seconds
        </Sentence>
      );
    case "visited-pages-number":
      return (
        <Sentence>
          is at least
          <NumberField {...number} label="Number of viewed pages" range={CampaignLimits.PAGE_VIEWS} />
        </Sentence>
      );
    // Two edits meet in this kind: the count goes to `value` and the pages go to `urls`. The id
    // after the spread replaces the shared one, so the order of those props matters.
    case "url-match-page-view-number":
      return (
        <>
          <Sentence>
            Trigger after at least
            <NumberField
              {...number}
              id={`url-match-page-view-number-count-${rule.id}`}
              label="Number of page views"
              range={CampaignLimits.PAGE_VIEWS}
            />
            page views on any of these URLs:
          </Sentence>
          <UrlEntryList
            entries={rule.urls ?? []}
            maxEntries={RuleLimits.PAGE_VIEW_URLS}
            onChange={(urls) => onChange({ urls })}
          />
        </>
      );
    // The pages are kept in `urlsFunnel`, not in `urls`, and no `maxEntries` is given, so the
    // number of steps isn't limited here.
    case "visited-pages-order":
      return <UrlEntryList entries={rule.urlsFunnel ?? []} onChange={(urlsFunnel) => onChange({ urlsFunnel })} />;
    // The rule stores a boolean while the picker works with keys: true is "exit", and false or a
    // missing value is "browsing". Choosing "browsing" stores false.
    case "exit-intent":
      return (
        <Sentence>
          is
          <div className={styles.choice}>
            <KeyPicker
              id={getInputId(rule)}
              ariaLabel="Activity"
              placeholder="Choose an option"
              options={ACTIVITY_OPTIONS}
              selectedKey={rule.value ? "exit" : "browsing"}
              error={check?.message}
              onChange={(key) => onChange({ value: key === "exit" })}
            />
          </div>
        </Sentence>
      );
    // The platform is stored in `variableName`, not in `value`, and no error is passed to this
    // picker.
    case "ads-traffic":
      return (
        <KeyPicker
          id={getInputId(rule)}
          ariaLabel="Platform"
          placeholder="Select platform"
          options={ADS_PLATFORM_OPTIONS}
          selectedKey={rule.variableName}
          onChange={(variableName) => onChange({ variableName })}
        />
      );
    case "location":
      return <LocationInputs {...props} />;
    case "custom-variable":
      return <VariableInputs {...props} />;
    case "intent-custom-variable":
      return <IntentInputs {...props} />;
    // Every type without a case above gets an operator and one URL, so a new kind of rule lands
    // here until it has its own case.
    default:
      return <UrlInputs {...props} />;
  }
}

/**
 * Custom variables can also be compared by size, so they get the full list of operators; other
 * rules get the four URL operators.
 */
function OperatorPicker({ rule, onChange }: InputsProps) {
  return (
    <KeyPicker
      id={`operator-${rule.id}`}
      ariaLabel="Operator"
      searchMode="never"
      options={rule.type === "custom-variable" ? VARIABLE_OPERATOR_OPTIONS : URL_OPERATOR_OPTIONS}
      selectedKey={rule.operator}
      onChange={(key) => {
        onChange({ operator: key as CampaignRuleOperator });
        // Comes after the change, to take the user from the picker on to a field to fill in.
        goOnToField();
      }}
    />
  );
}

/**
 * The operator also decides the placeholder: "equal" and "not-equal" suggest a whole URL, the
 * others a part of one.
 */
function UrlInputs(props: InputsProps) {
  const { rule, check, onChange } = props;
  return (
    <div className={styles["url-inputs"]}>
      <OperatorPicker {...props} />
      <Input
        id={`value-${rule.id}`}
        aria-label="URL"
        placeholder={getUrlPlaceholder(rule.operator)}
        addMarginBottom={false}
        value={getRuleText(rule)}
        {...toErrorProps(check?.message)}
        onChange={({ target }) => onChange({ value: target.value })}
      />
    </div>
  );
}

/**
 * The name and the value have separate errors, `variableError` and `valueError`, so that each
 * shows at its own input. Both texts are lowercased as they are typed, so "Plan" is stored as
 * "plan".
 */
function VariableInputs(props: InputsProps) {
  const { rule, check, onChange } = props;
  return (
    <div className={styles["variable-inputs"]}>
      <Input
        id={getInputId(rule)}
        aria-label="Variable name"
        placeholder="Enter variable name"
        addMarginBottom={false}
        value={rule.variableName ?? ""}
        {...toErrorProps(check?.variableError)}
        onChange={({ target }) => onChange({ variableName: target.value.toLowerCase() })}
      />
      <OperatorPicker {...props} />
      <Input
        id={`value-${rule.id}`}
        aria-label="Variable value"
        placeholder="Enter variable value"
        addMarginBottom={false}
        value={getRuleText(rule)}
        {...toErrorProps(check?.valueError)}
        onChange={({ target }) => onChange({ value: target.value.toLowerCase() })}
      />
    </div>
  );
}

/**
 * Has two forms. A value that `findLocation` knows, or an empty one, gets the picker. Another
 * stored value is shown read-only with a delete button.
 */
function LocationInputs({ rule, check, onChange }: InputsProps) {
  const value = getRuleText(rule);
  const selected = findLocation(value);
  // The picker has no option for such a value and would look empty although the rule has one.
  // Deleting sets `value` to "", which fails this test and brings the picker back.
  if (value && !selected) {
    return (
      <div className={styles["stored-location"]}>
        <Input id={getInputId(rule)} aria-label="Location" addMarginBottom={false} readOnly value={value} />
        <Button kind="plain" icon={Delete} aria-label="Delete location value" onClick={() => onChange({ value: "" })} />
      </div>
    );
  }
  // The selected key comes from the option that was found, not from the stored text. A value that
  // differs only in case, such as "france" for "France", therefore still selects its option.
  return (
    <KeyPicker
      id={getInputId(rule)}
      ariaLabel="Location"
      placeholder="Select location"
      options={getLocationOptions()}
      selectedKey={selected?.key}
      error={check?.message}
      onChange={(key) => onChange({ value: key })}
    />
  );
}

function IntentInputs({ rule, check, onChange }: InputsProps) {
  const value = getRuleText(rule);
  // An intent that was set up elsewhere stays selected under its stored name.
  const options = toOptions({ ...(value && { [value]: value }), ...INTENT_LABELS });
  // Each choice writes `variableName` along with the value, so the rule points to the intent
  // variable whatever it held before.
  return (
    <Sentence>
      is
      <div className={styles.choice}>
        <KeyPicker
          id={getInputId(rule)}
          ariaLabel="Intent"
          placeholder="Choose an option"
          options={options}
          selectedKey={value}
          error={check?.message}
          onChange={(key) => onChange({ value: key, variableName: INTENT_VARIABLE })}
        />
      </div>
      <Tooltip
        portal
        kind="invert"
        placement="top"
        triggerRenderer={
          <Tag kind="purple" size="sm" tabIndex={0}>
            NEW!
          </Tag>
        }
      >
        <TooltipInfo
          theme="invert"
          title="Intent-based campaigns"
          text="Tailor campaigns based on your visitors' intentions when browsing your website to increase conversions and satisfaction."
        />
      </Tooltip>
    </Sentence>
  );
}
