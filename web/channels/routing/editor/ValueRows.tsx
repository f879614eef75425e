import { Fragment, type ReactNode, useEffect, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { Tag } from "@/design-system/tag/Tag";
import { Add } from "@/icons/lib/Add";
import { Close } from "@/icons/lib/Close";
import { ChatRoutingStrings } from "../chat-routing-strings";
import styles from "./RuleEditor.module.css";

const strings = ChatRoutingStrings.editor.conditions;

export function RuleSeparator({ type }: { type: "and" | "or" }) {
  return (
    <div className={styles.separator}>
      <Tag size="sm">{type === "and" ? strings.andSeparator : strings.orSeparator}</Tag>
    </div>
  );
}

interface ValueRowsProps<Value> {
  values: Value[];
  renderRow: (value: Value, index: number) => ReactNode;
  /** What an added row starts with. */
  newValue: Value;
  onChange: (values: Value[]) => void;
  /** Called beside `onChange`, for state that is kept by row. */
  onRemove: (index: number) => void;
  canAdd?: boolean;
  maxValues?: number;
  /** The user has just added the condition, and goes on with its first value. */
  isNew?: boolean;
}

/** The values of one condition, of which any one has to match. */
export function ValueRows<Value>({
  values,
  renderRow,
  newValue,
  onChange,
  onRemove,
  canAdd = true,
  maxValues,
  isNew = false,
}: ValueRowsProps<Value>) {
  const count = values.length;
  const lastRow = useRef<HTMLDivElement>(null);
  const previousCount = useRef(isNew ? 0 : count);

  // The button that added or removed a row may be gone with it, so the focus moves to the last row's field.
  useEffect(() => {
    const hasGrown = count > previousCount.current;
    const hasLostFocus = count < previousCount.current && document.activeElement === document.body;
    previousCount.current = count;
    if (!hasGrown && !hasLostFocus) return;
    const frame = requestAnimationFrame(() => {
      const fields = lastRow.current?.querySelectorAll<HTMLElement>('input, [role="combobox"]') ?? [];
      [...fields].at(-1)?.focus();
    });
    return () => cancelAnimationFrame(frame);
  }, [count]);

  function remove(index: number) {
    onChange(values.toSpliced(index, 1));
    onRemove(index);
  }

  const isFull = maxValues !== undefined && count >= maxValues;
  return (
    <div className={styles.rows}>
      {values.map((value, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is identified by its position and holds no state.
        <Fragment key={index}>
          {index > 0 && <RuleSeparator type="or" />}
          <div className={styles.row}>
            <div ref={index === count - 1 ? lastRow : undefined} className={styles.row__value}>
              {renderRow(value, index)}
            </div>
            {count > 1 && (
              <Button
                kind="plain"
                icon={Close}
                aria-label={strings.removeValueAriaLabel}
                onClick={() => remove(index)}
              />
            )}
          </div>
        </Fragment>
      ))}
      {canAdd && (
        <div>
          <Button
            kind="plain"
            size="sm"
            icon={Add}
            disabled={isFull}
            tooltipContent={isFull ? strings.maxValuesReached(maxValues) : undefined}
            tooltipProps={{ portal: true }}
            onClick={() => onChange([...values, newValue])}
          >
            {strings.addAnother}
          </Button>
        </div>
      )}
    </div>
  );
}
