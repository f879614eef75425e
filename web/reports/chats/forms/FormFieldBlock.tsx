/*
 * Shows one form field with its answers, drawing choices as bars with shares and free text as a
 * list that grows in steps. The sort button walks through `ORDERS`, where each entry names the
 * next one, from original order to descending to ascending and back. Sort order and list length
 * are local state, and `toSorted` copies the answers, so the array in `field` keeps its original
 * order to return to.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { countOf } from "@/foundation/format/numbers";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowsSort } from "@/icons/lib/ArrowsSort";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import styles from "./ChatForms.module.css";
import type { FieldStats } from "./form-figures";
import { formatCount, formatRate } from "./form-format";

/** `label` says what a click does. */
const ORDERS = {
  none: { next: "descending", sign: 0, icon: ArrowsSort, label: "Show most chosen first" },
  descending: { next: "ascending", sign: -1, icon: ArrowDownward, label: "Show least chosen first" },
  ascending: { next: "none", sign: 1, icon: ArrowUpward, label: "Restore the original order" },
} as const;

/** A text field can have hundreds of different answers, so they are revealed in steps. */
const FIRST_TEXT_ANSWERS = 3;
/**
 * Added on each click, so the limit goes from 3 to 53 to 103.
 */
const MORE_TEXT_ANSWERS = 50;

interface FormFieldBlockProps {
  field: FieldStats;
  showCompletionRate: boolean;
}

/**
 * Joins the parts that apply, for example "Text · Required · …", and drops the false ones. The
 * completion part is checked against null and not for truthiness, so a rate of 0 is still shown.
 */
function describeField({ field, showCompletionRate }: FormFieldBlockProps): string {
  const { isChoice, multiSelect, required, responses, completionRate } = field;
  const choiceKind = multiSelect ? "Multiple choice" : "Single choice";
  return [
    isChoice ? choiceKind : "Text",
    required && "Required",
    countOf(responses, "answer"),
    showCompletionRate && completionRate !== null && `${formatRate(completionRate)} completion`,
  ]
    .filter(Boolean)
    .join(" · ");
}

/**
 * `share` is already a percentage from 0 to 100, so it serves directly as the bar's width and is
 * formatted with `isRatio: false`. Labels act as React keys and therefore have to differ within a
 * field.
 */
function ChoiceAnswers({ answers }: Pick<FieldStats, "answers">) {
  return (
    <ul className={styles.answers}>
      {answers.map(({ label, count, share }) => (
        <Text as="li" key={label} className={styles.choice}>
          <span className={styles.answer__label}>{label}</span>
          <span className={styles.choice__track}>
            <span className={styles.choice__bar} style={{ width: `${share}%` }} />
          </span>
          <span className={styles.choice__figures}>
            <Text bold>{formatCount(count)}</Text>{" "}
            <span className={styles.muted}>({formatPercentage(share, "", { isRatio: false })})</span>
          </span>
        </Text>
      ))}
    </ul>
  );
}

function TextAnswers({ answers }: Pick<FieldStats, "answers">) {
  const [limit, setLimit] = useState(FIRST_TEXT_ANSWERS);
  // With 60 answers the button reads "Show more (57)", then "Show more (7)" at a limit of 53, then
  // "Show less" at 103, which resets the limit to 3.
  const hasMore = answers.length > limit;
  // Most frequent first, before the cut, so the first step reveals the top answers. Ties keep
  // their original order because the sort is stable.
  const shown = answers.toSorted((a, b) => b.count - a.count).slice(0, limit);
  return (
    <>
      <ul className={styles.answers}>
        {shown.map(({ label, count }) => (
          <Text as="li" key={label} className={styles.answer__label}>
            {label} {count > 1 && <span className={styles.muted}>× {formatCount(count)}</span>}
          </Text>
        ))}
      </ul>
      {answers.length > FIRST_TEXT_ANSWERS && (
        <div>
          <Button
            kind="link"
            size="sm"
            onClick={() => setLimit(hasMore ? limit + MORE_TEXT_ANSWERS : FIRST_TEXT_ANSWERS)}
          >
            {hasMore ? `Show more (${formatCount(answers.length - limit)})` : "Show less"}
          </Button>
        </div>
      )}
    </>
  );
}

export function FormFieldBlock(props: FormFieldBlockProps) {
  const { field } = props;
  const [order, setOrder] = useState<keyof typeof ORDERS>("none");
  const { next, sign, icon, label } = ORDERS[order];
  const { answers, isChoice, responses } = field;
  // Sorting needs at least two answers that somebody gave. Counts of 5, 0 and 0 get no button.
  const canSort = isChoice && answers.filter(({ count }) => count > 0).length > 1;
  const Answers = isChoice ? ChoiceAnswers : TextAnswers;
  // `sign` turns one comparator into three orders. With -1, counts 2 and 7 compare as 5, so 7
  // comes first; with 0 all pairs compare as equal, and the stable sort leaves the original order.
  // Text answers pass through unsorted because `TextAnswers` sorts them itself.
  return (
    <div className={styles.field}>
      <div className={styles.field__header}>
        <div>
          <Text as="h3" bold className={styles.field__title}>
            {field.label}
          </Text>
          <Text as="div" size="sm" className={styles.muted}>
            {describeField(props)}
          </Text>
        </div>
        {canSort && <Button kind="plain" size="sm" icon={icon} tooltipContent={label} onClick={() => setOrder(next)} />}
      </div>
      {responses > 0 ? (
        <Answers answers={canSort ? answers.toSorted((a, b) => sign * (a.count - b.count)) : answers} />
      ) : (
        <Text className={styles.muted}>No responses in this period</Text>
      )}
    </div>
  );
}
