/*
 * Renders the conditions that each campaign has exactly once: four radio groups and the delay in
 * seconds. Nothing is stored here. A choice goes up as a partial draft with a single field, and
 * the new value comes back through `draft`. `Question` frames each setting and carries the id that
 * the modal scrolls to, while `Choices` draws the radio buttons for any type of value.
 */
import { type ReactNode, useId } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { CampaignLimits } from "@/foundation/validation/campaign-rule-limits";
import { useIsContinuousWidgetEnabled } from "@/services/configuration/properties/use-is-continuous-widget-enabled";
import styles from "./ConditionsModal.module.css";
import { type ConditionsDraft, ConditionsSection } from "./conditions-draft";
import { NumberField } from "./rules/NumberField";
import {
  DEVICE_OPTIONS,
  FREQUENCY_OPTIONS,
  OFFLINE_OPTIONS,
  type SettingOption,
  VISITOR_TYPE_OPTIONS,
} from "./settings-options";

interface ConditionsSettingsProps {
  draft: ConditionsDraft;
  /**
   * Receives just the changed field, so the caller has to merge it into the draft.
   */
  onChange: (fields: Partial<ConditionsDraft>) => void;
}

const NEEDS_CONTINUOUS_WIDGET = "This setting requires asynchronous communication to be enabled";

export function ConditionsSettings({ draft, onChange }: ConditionsSettingsProps) {
  // Decides what the offline question shows. Without the widget setting, 0 appears selected even
  // if the draft holds 1, and the option with the value 1 is blocked with a reason. This affects
  // the display alone: the draft keeps its value. Likewise, a missing `deviceTargeting` is shown
  // as "all" without being written to the draft.
  const { isContinuousWidgetEnabled } = useIsContinuousWidgetEnabled();
  return (
    <>
      <Question id={ConditionsSection.VISITOR_TYPE} text="Who will receive this campaign?">
        <Choices
          options={VISITOR_TYPE_OPTIONS}
          selected={draft.visitorType}
          onChange={(visitorType) => onChange({ visitorType })}
        />
      </Question>
      <Question id={ConditionsSection.DEVICE_TARGETING} text="What devices should this campaign cover?">
        <Choices
          options={DEVICE_OPTIONS}
          selected={draft.deviceTargeting ?? "all"}
          onChange={(deviceTargeting) => onChange({ deviceTargeting })}
        />
      </Question>
      <Question id={ConditionsSection.FREQUENCY} text="How many times to show this campaign?">
        <Choices options={FREQUENCY_OPTIONS} selected={draft.type} onChange={(type) => onChange({ type })} />
      </Question>
      <Question id={ConditionsSection.OFFLINE} text="When to show this campaign?">
        <Choices
          options={OFFLINE_OPTIONS}
          selected={isContinuousWidgetEnabled ? draft.triggerWhenOffline : 0}
          getDisabledReason={(value) =>
            value === 1 && !isContinuousWidgetEnabled ? NEEDS_CONTINUOUS_WIDGET : undefined
          }
          onChange={(triggerWhenOffline) => onChange({ triggerWhenOffline })}
        />
      </Question>
      <Question id={ConditionsSection.TIME_ON_PAGE} text="How long to delay this campaign after page load?">
        <Text as="div" className={styles.choices}>
          Time on page is more than:
          <NumberField
            label="Time on page in seconds"
            range={CampaignLimits.BROWSING_TIME}
            value={draft.timeOnPage}
            onChange={(timeOnPage) => onChange({ timeOnPage })}
          />
          seconds
        </Text>
      </Question>
    </>
  );
}

/**
 * The fieldset's id is what the modal looks up to scroll to a section, so it has to match
 * `ConditionsSection`. The question around the rule list has no id, because its rows bring their
 * own.
 */
export function Question({ id, text, children }: { id?: string; text: string; children: ReactNode }) {
  return (
    <fieldset id={id} className={styles.question}>
      <Text as="legend" size="lg" bold>
        {text}
      </Text>
      {children}
    </fieldset>
  );
}

interface ChoicesProps<Value> {
  options: SettingOption<Value>[];
  selected: Value;
  /**
   * A returned text blocks the option and becomes its tooltip. Undefined leaves the option free.
   */
  getDisabledReason?: (value: Value) => string | undefined;
  onChange: (value: Value) => void;
}

function Choices<Value>({ options, selected, getDisabledReason, onChange }: ChoicesProps<Value>) {
  // Radio buttons with the same name form one group in the browser. A generated name keeps the
  // groups apart, so that arrow keys stay within one question.
  const name = useId();
  return (
    <div className={styles.choices}>
      {options.map(({ value, label, icon, id }) => {
        // A blocked option uses `aria-disabled` and not `disabled`, so it can still take focus and
        // show its reason. The browser therefore doesn't stop the change, and the check in
        // `onChange` has to.
        const reason = getDisabledReason?.(value);
        // The label serves as the key, since `Value` can be of any type. Labels within one group
        // must therefore differ.
        const choice = (
          <label key={label} className={styles.choice}>
            <input
              {...{ id, name }}
              type="radio"
              checked={value === selected}
              aria-disabled={Boolean(reason)}
              onChange={() => !reason && onChange(value)}
            />
            <Icon source={icon} size="small" />
            <Text semiBold customColor="inherit">
              {label}
            </Text>
          </label>
        );
        if (!reason) return choice;
        // React reads the key from the outermost element of the list, so the tooltip has to repeat
        // the one on the label.
        return (
          <Tooltip key={label} portal placement="top" triggerRenderer={choice}>
            {reason}
          </Tooltip>
        );
      })}
    </div>
  );
}
