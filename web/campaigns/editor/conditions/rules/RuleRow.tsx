/*
 * Draws one condition as a collapsible section, with a summary in tags when closed and its editor
 * when open. Whether it is open is decided by the owner, which gets `onToggle`, `onDelete` and
 * `onLeave`. The row itself only handles focus: an effect moves it into the editor after a click,
 * and the blur handler tells the owner when focus has left the whole section.
 */
import { type ReactNode, useEffect, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { isClicked, TEXT_FIELDS } from "@/design-system/focus/go-on-to-field";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { Delete } from "@/icons/lib/Delete";
import { CollapsibleArea } from "../../CollapsibleArea";
import type { RuleDescription } from "./describe-rule";
import styles from "./rules.module.css";

interface RuleRowProps {
  id: string;
  icon: IconComponent;
  description: RuleDescription;
  isExpanded: boolean;
  hasError: boolean;
  onToggle: () => void;
  onDelete: () => void;
  /**
   * Called when focus leaves the section, not when it moves between two elements within it.
   */
  onLeave?: () => void;
  children: ReactNode;
}

/** A condition in the modal: one line that expands into its editor. */
export function RuleRow({
  id,
  icon,
  description,
  isExpanded,
  hasError,
  onToggle,
  onDelete,
  onLeave,
  children,
}: RuleRowProps) {
  const { label, subject, operator, values } = description;
  // Limits the search for fields to this row, since several rows can be on the page.
  const rowRef = useRef<HTMLElement>(null);
  // Whoever adds, opens or changes a condition with the pointer goes on with the text that it lacks, or replaces its number.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the label is the condition's kind.
  useEffect(() => {
    // A row opened in another way than by a click keeps the focus where it is, so keyboard users
    // stay on the toggle.
    if (!isExpanded || !isClicked()) return;
    const fields = [...(rowRef.current?.querySelectorAll<HTMLInputElement>(TEXT_FIELDS) ?? [])];
    // The first empty field wins. For a custom variable with a name but no value, that is the
    // value field; when both are filled, it is the name.
    const field = fields.find(({ value }) => !value) ?? fields[0];
    // Scrolling is left out so that the page doesn't jump when the row opens.
    field?.focus({ preventScroll: true });
    // Selecting the whole number lets the first key replace it. With 30 selected, typing 5 gives 5
    // and not 305.
    if (field?.role === "spinbutton") field.select();
  }, [isExpanded, label]);
  // Blur events bubble in React, so the handler on the section sees those of its descendants. When
  // focus goes to nothing, `relatedTarget` is null, `contains` returns false and `onLeave` runs.
  // In the closed row, the colon stands between label and values only if there is no subject tag
  // to separate them.
  return (
    <section
      ref={rowRef}
      id={id}
      aria-label={label}
      className={classNames(styles.row, hasError && styles["row--error"])}
      onBlur={({ currentTarget, relatedTarget }) => !currentTarget.contains(relatedTarget) && onLeave?.()}
    >
      <div className={styles.row__header}>
        <button type="button" className={styles.row__toggle} aria-expanded={isExpanded} onClick={onToggle}>
          <span className={styles.row__label}>
            {!isExpanded && <Icon source={icon} size="small" />}
            <Text semiBold>{isExpanded ? "Edit condition" : label}</Text>
            {!isExpanded && (
              <>
                {subject && <Tag>{subject}</Tag>}
                {operator && <Tag outline>{operator}</Tag>}
                {!subject && values.length > 0 && ":"}
                {values.map((value, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: shortened values can repeat.
                  <Tag key={index}>{value}</Tag>
                ))}
              </>
            )}
          </span>
          <Icon source={isExpanded ? ChevronUp : ChevronDown} size="small" />
        </button>
        <Button kind="plain" size="xs" icon={Delete} aria-label="Delete condition" onClick={passFocusOn(onDelete)} />
      </div>
      <CollapsibleArea isVisible={isExpanded} className={styles.row__body}>
        {children}
      </CollapsibleArea>
    </section>
  );
}
