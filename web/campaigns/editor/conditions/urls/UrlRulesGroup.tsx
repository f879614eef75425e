/*
 * Splits a flat list of page URL rules into one row per operator and turns each edit back into a
 * full flat list for `onChange`. It keeps no copy of the rules: the rows, the operator offered
 * next, the limit text and the locked pair are worked out from the `rules` prop on each render.
 * The helpers in url-rules decide what is allowed, while this component wires rows to them and
 * moves the focus. A new row exists only once the parent has passed the changed rules back down,
 * so the handlers that move the focus flush the update first.
 */
import { Fragment, useRef } from "react";
import { flushSync } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { goOnToField, TEXT_FIELDS } from "@/design-system/focus/go-on-to-field";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Tag } from "@/design-system/tag/Tag";
import { Add } from "@/icons/lib/Add";
import { Close } from "@/icons/lib/Close";
import type { CampaignRule, UrlOperator } from "../../../model/campaign-rule";
import { PAGE_URL_OPERATOR_OPTIONS, URL_OPERATOR_LABELS } from "../rules/rule-options";
import { UrlRuleTagInput } from "./UrlRuleTagInput";
import {
  getAddOperatorLimit,
  getLockedPair,
  getNextOperator,
  getUrlTags,
  getUsedOperators,
  toUrlRules,
} from "./url-rules";
import styles from "./urls.module.css";

interface UrlRulesGroupProps {
  /** The page URL rules. */
  rules: CampaignRule[];
  /** With the implicit ones. */
  nonUrlRulesCount: number;
  /**
   * Passed to each row's input as `isRequired`, so that a row without URLs can count as an error.
   */
  showsErrors: boolean;
  /**
   * Gets the complete new list, including the rows that didn't change.
   */
  onChange: (rules: CampaignRule[]) => void;
}

/** The page URL rules in the conditions modal: one row of URLs for each operator in use. */
export function UrlRulesGroup({ rules, nonUrlRulesCount, showsErrors, onChange }: UrlRulesGroupProps) {
  const lastRow = useRef<HTMLDivElement>(null);
  const used = getUsedOperators(rules);
  const nextOperator = getNextOperator(used);
  const limit = getAddOperatorLimit(rules.length, nonUrlRulesCount);
  const lockedPair = getLockedPair(used);
  // When both operators of a pair have rows, such as "contains" and "equal", the picker lists just
  // the operators in use, each disabled.
  const options = lockedPair
    ? PAGE_URL_OPERATOR_OPTIONS.filter(({ key }) => used.includes(key as UrlOperator)).map((option) => ({
        ...option,
        disabled: true,
      }))
    : PAGE_URL_OPERATOR_OPTIONS;

  const getRulesOf = (operator: UrlOperator) => rules.filter((rule) => rule.operator === operator);
  // An empty `row` drops the operator and its row, which is how deleting works. Clearing the last
  // URL passes one blank rule instead, so that row stays.
  const replaceRow = (operator: UrlOperator, row: CampaignRule[]) =>
    onChange(used.flatMap((other) => (other === operator ? row : getRulesOf(other))));

  /** Moving URLs to an operator that has a row merges the two rows. */
  function changeOperator(previous: UrlOperator, next: UrlOperator) {
    // Blank rules get lost in the merge. With "/a" under "contains" and a blank "not-equal" row,
    // moving the first to "not-equal" leaves one row holding just "/a".
    const moved = rules.map((rule) => (rule.operator === previous ? { ...rule, operator: next } : rule));
    onChange(
      getUsedOperators(moved).flatMap((operator) =>
        toUrlRules(getUrlTags(moved.filter((rule) => rule.operator === operator)), operator),
      ),
    );
  }

  return (
    <>
      {used.map((operator, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row must keep the focus when its operator changes.
        <Fragment key={index}>
          {index > 0 && <Tag className={styles.or}>or</Tag>}
          <div ref={index === used.length - 1 ? lastRow : undefined} className={styles.row}>
            <div className={styles.operator}>
              <KeyPicker
                ariaLabel="URL operator"
                searchMode="never"
                options={options}
                selectedKey={operator}
                onChange={(key) => {
                  // The new operator must be rendered before the focus moves on, or the search for
                  // the next field would run on the old rows.
                  flushSync(() => changeOperator(operator, key as UrlOperator));
                  goOnToField();
                }}
              />
              <Button
                kind="plain"
                size="xs"
                icon={Close}
                className={styles.operator__delete}
                aria-label={`Delete "${URL_OPERATOR_LABELS[operator]}" URLs`}
                onClick={passFocusOn(() => replaceRow(operator, []))}
              />
            </div>
            <UrlRuleTagInput
              {...{ operator, nonUrlRulesCount }}
              tags={getUrlTags(getRulesOf(operator))}
              totalUrlRulesCount={getUrlTags(rules).length}
              isRequired={showsErrors}
              onChange={(tags) => replaceRow(operator, toUrlRules(tags, operator))}
            />
          </div>
        </Fragment>
      ))}
      {nextOperator && (
        <div>
          <Button
            kind="secondary"
            size="sm"
            icon={Add}
            disabled={Boolean(limit)}
            tooltipContent={limit}
            onClick={() => {
              // The blank rule goes last, so its operator is the last one in use and `lastRow`
              // points at the new row. Without the flush the ref would still hold the row before
              // it.
              flushSync(() => onChange([...rules, ...toUrlRules([], nextOperator)]));
              goOnToField(lastRow.current?.querySelector<HTMLElement>(TEXT_FIELDS));
            }}
          >
            Or page URL {URL_OPERATOR_LABELS[nextOperator]}
          </Button>
        </div>
      )}
    </>
  );
}
