/*
 * Supplies the building blocks for a rule editor's sections and conditions: a titled section, a
 * one-line summary, an error tag and a collapsible panel. A summary becomes the panel's closed
 * label, which gives way to an edit prompt while the panel is open. The panel keeps no open state
 * of its own: it passes the accordion's events to `onToggle` and shows whatever `isOpen` says.
 */
import { type ReactNode, useId } from "react";
import { Accordion } from "@/design-system/accordion/Accordion";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import type { IconComponent } from "@/icons/icon-component";
import { Delete } from "@/icons/lib/Delete";
import { Warning } from "@/icons/lib/Warning";
import { ChatRoutingStrings } from "../chat-routing-strings";
import styles from "./RuleEditor.module.css";

interface EditorSectionProps {
  texts: { sectionTitle: string; sectionTooltip: string };
  children: ReactNode;
}

export function EditorSection({ texts, children }: EditorSectionProps) {
  // Links the section to its heading, which gives it an accessible name. A generated id keeps
  // several sections on one page from clashing.
  const id = useId();
  return (
    <section aria-labelledby={id} className={styles.section}>
      <div className={styles.section__title}>
        <Heading as="h2" size="xs" id={id}>
          {texts.sectionTitle}
        </Heading>
        <LabelInfoTooltip content={texts.sectionTooltip} />
      </div>
      {children}
    </section>
  );
}

interface ConditionSummaryProps {
  icon: IconComponent;
  label: string;
  /** The values, as tags. */
  children?: ReactNode;
}

export function ConditionSummary({ icon, label, children }: ConditionSummaryProps) {
  return (
    <span className={styles.summary}>
      <Icon source={icon} className={styles.muted} />
      <Text bold>{label}</Text>
      {children}
    </span>
  );
}

export const ErrorTag = ({ children }: { children: string }) => (
  <Tag kind="error" leftNode={<Icon source={Warning} size="small" />}>
    {children}
  </Tag>
);

interface ConditionPanelProps {
  /** A `ConditionSummary`, shown while the panel is closed. */
  summary: ReactNode;
  /** Names the fields of the open panel. */
  label: string;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  /**
   * Only switches the accordion to its error look. The message itself has to come from `summary`
   * or `children`.
   */
  hasError?: boolean;
  /**
   * Leave this out for a condition that has to stay, and no button is rendered. The button shows
   * just an icon, so `label` is its accessible name.
   */
  remove?: { label: string; onClick: () => void };
  children: ReactNode;
}

/**
 * The remove button sits beside the accordion rather than inside it, so it is there whether the
 * panel is open or closed. Its handler goes through `passFocusOn` because removing the condition
 * can take the focused button with it.
 */
export function ConditionPanel({ summary, label, isOpen, onToggle, hasError, remove, children }: ConditionPanelProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't shrink or collapse as this panel must.
    <div role="group" aria-label={label} className={styles.block}>
      <Accordion
        className={styles.panel}
        kind={hasError ? "error" : undefined}
        label={summary}
        openLabel={<span className={styles.summary}>{ChatRoutingStrings.editor.conditions.editCondition}</span>}
        isOpen={isOpen}
        onOpen={() => onToggle(true)}
        onClose={() => onToggle(false)}
      >
        <div className={styles.rows}>
          <Text size="sm">{label}</Text>
          {children}
        </div>
      </Accordion>
      {remove && (
        <Button
          kind="plain"
          size="sm"
          icon={Delete}
          aria-label={remove.label}
          className={styles.block__remove}
          onClick={passFocusOn(remove.onClick)}
        />
      )}
    </div>
  );
}
