/*
 * Lets the user show a campaign everywhere or on pages that match URLs of one operator. The mode
 * isn't stored: it follows from whether there are URL rules, so switching modes means replacing
 * the rules. Tags and rules are converted both ways through `getUrlTags` and `toUrlRules`, and the
 * owner holds the result. `canEditUrlRulesInline` tells beforehand whether a set of rules fits
 * this editor.
 */
import { useState } from "react";
import { flushSync } from "react-dom";
import { goOnToField } from "@/design-system/focus/go-on-to-field";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import type { CampaignRule, UrlOperator } from "../../../model/campaign-rule";
import { CollapsibleArea } from "../../CollapsibleArea";
import { useCampaignForm } from "../../form/form-context";
import { PAGE_URL_OPERATOR_OPTIONS, toOptions } from "../rules/rule-options";
import { UrlRuleTagInput } from "./UrlRuleTagInput";
import { getUrlTags, getUsedOperators, toUrlRules } from "./url-rules";
import styles from "./urls.module.css";

interface InlineUrlRuleEditorProps {
  urlRules: CampaignRule[];
  /**
   * Only passed on to the tag input, where it counts towards the capacity for URLs.
   */
  nonUrlRulesCount: number;
  onUrlRulesChange: (rules: CampaignRule[]) => void;
}

const MODE_OPTIONS = toOptions({ EVERYWHERE: "Show everywhere", URL: "Show on specific pages" });
const isInlineOperator = (operator: string) => operator === "contains" || operator === "equal";
/**
 * Leaves "contains" and "equal", the same two that `canEditUrlRulesInline` accepts, so this editor
 * can't produce rules that it can't edit.
 */
const OPERATOR_OPTIONS = PAGE_URL_OPERATOR_OPTIONS.filter(({ key }) => isInlineOperator(key));

/** Several operators and negative ones are only edited in the conditions modal. */
export function canEditUrlRulesInline(urlRules: CampaignRule[]): boolean {
  const operators = getUsedOperators(urlRules);
  // Having no rules passes too, since `every` is true for an empty list. That is the "everywhere"
  // mode.
  return operators.length <= 1 && operators.every(isInlineOperator);
}

export function InlineUrlRuleEditor({ urlRules, nonUrlRulesCount, onUrlRulesChange }: InlineUrlRuleEditorProps) {
  const { isSubmitted } = useCampaignForm();
  // The operator outlives its rules, for when the user comes back from "everywhere".
  const [lastOperator, setLastOperator] = useState<UrlOperator>("contains");
  // The operator in use wins, and the remembered one only steps in when there are no URL rules.
  const [operator = lastOperator] = getUsedOperators(urlRules);
  const mode = urlRules.length > 0 ? "URL" : "EVERYWHERE";
  const tags = getUrlTags(urlRules);

  function changeMode(next: string) {
    // Choosing the current mode again must do nothing. Otherwise a second "Show on specific pages"
    // would replace the entered URLs with an empty set.
    if (next === mode) return;
    // Has to be kept here, because the operator can't be read from the rules once they are gone.
    setLastOperator(operator);
    changeRules(next === "URL" ? toUrlRules([], operator) : []);
  }

  function changeRules(rules: CampaignRule[]) {
    // Renders the new rules at once, so the URL area is visible before the focus moves on to it.
    // Going back to "everywhere" leaves no rules and no field to go to.
    flushSync(() => onUrlRulesChange(rules));
    if (rules.length > 0) goOnToField();
  }

  // Changing the operator starts again without URLs, while editing the tags keeps the operator.
  // Picking the same operator again is ignored, so it doesn't clear the tags.
  return (
    <div>
      <KeyPicker ariaLabel="Pages" options={MODE_OPTIONS} selectedKey={mode} onChange={changeMode} />
      <CollapsibleArea isVisible={mode === "EVERYWHERE"} className={styles.inline}>
        <Text size="sm" className={styles.everywhere}>
          On all subpages
        </Text>
      </CollapsibleArea>
      <CollapsibleArea isVisible={mode === "URL"} className={styles.inline}>
        <KeyPicker
          ariaLabel="URL operator"
          options={OPERATOR_OPTIONS}
          selectedKey={operator}
          onChange={(key) => key !== operator && changeRules(toUrlRules([], key as UrlOperator))}
        />
        <UrlRuleTagInput
          {...{ tags, operator, nonUrlRulesCount }}
          totalUrlRulesCount={tags.length}
          isRequired={isSubmitted}
          onChange={(changed) => onUrlRulesChange(toUrlRules(changed, operator))}
        />
      </CollapsibleArea>
    </div>
  );
}
