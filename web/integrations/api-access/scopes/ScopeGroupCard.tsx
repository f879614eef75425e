/*
 * Renders one group of access scopes as an accordion of rows, with a picker next to it that sets
 * the whole group at once. The selection is a controlled value: rows and picker compute a new
 * selection through the model helpers and hand it to onChange, and nothing here stores it. The
 * rows come from shownSubsections, which a search may have narrowed, while the count tag, the bulk
 * options and the bulk change use the full group. A bulk choice therefore also changes rows that
 * the search hides.
 */
import { useId } from "react";
import { Accordion } from "@/design-system/accordion/Accordion";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { Text } from "@/design-system/text/Text";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import {
  ACCESS_SCOPE_LABELS,
  AccessScopeLevel,
  type AccessScopeSelection,
  type ScopeGroup,
  type ScopeRow as ScopeRowData,
  type ScopeSubsection,
  SELECTABLE_LEVELS,
} from "@/services/accounts/scopes/access-scopes.types";
import styles from "./AccessScopesSelector.module.css";
import { getGroupLevel, listGroupLevels, listGroupRows, setGroupLevel, setRowLevel } from "./access-scopes-model";
import { SelectedScopesTag } from "./SelectedScopesTag";

/**
 * Picker entry for a group whose rows fit no bulk level. It is passed as disabled, and its key is
 * no group level, so it can be shown as the current value but never applied.
 */
const CUSTOM = { key: "custom", name: "Custom" };

interface SelectionProps {
  selection: AccessScopeSelection;
  onChange: (selection: AccessScopeSelection) => void;
}

function ScopeRow({ row, selection, disabled, onChange }: SelectionProps & { row: ScopeRowData; disabled: boolean }) {
  // NoAccess comes first whatever the row offers, so a row can be cleared again. A row with scopes
  // for view and modify gets three buttons, and none for create.
  const levels = [AccessScopeLevel.NoAccess, ...SELECTABLE_LEVELS.filter((level) => row.scopes[level])];
  return (
    <div className={styles.row}>
      <div className={styles.name}>
        <Text as="div">{row.name}</Text>
        {row.description && <LabelInfoTooltip content={row.description} aria-label={`${row.name} description`} />}
      </div>
      <SegmentedControl
        fullWidth
        size="sm"
        aria-label={row.name}
        className={styles.levels}
        buttons={levels.map((level) => ({
          id: level,
          label: ACCESS_SCOPE_LABELS[level],
          ariaLabel: `${row.name}: ${ACCESS_SCOPE_LABELS[level]}`,
          disabled,
        }))}
        currentId={selection[row.id] ?? AccessScopeLevel.NoAccess}
        onButtonClick={(id) => {
          // Looking the id up in levels narrows it to a level and ignores ids that this row
          // doesn't offer. NoAccess is a non-empty string, so it passes the check below and clears
          // the row.
          const level = levels.find((known) => known === id);
          if (level) onChange(setRowLevel(selection, row.id, level));
        }}
      />
    </div>
  );
}

function Subsection({
  subsection: { name, rows },
  ...props
}: SelectionProps & { subsection: ScopeSubsection; disabled: boolean }) {
  const labelId = useId();
  const content = rows.map((row) => <ScopeRow key={row.id} row={row} {...props} />);
  // Without a name there is nothing for aria-labelledby to point to, so the rows get a plain
  // container instead of a labelled group.
  if (!name) return <div className={styles.subsection}>{content}</div>;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't be laid out with the rows.
    <div role="group" aria-labelledby={labelId} className={styles.subsection}>
      <Text as="div" bold id={labelId}>
        {name}
      </Text>
      {content}
    </div>
  );
}

interface ScopeGroupCardProps extends SelectionProps {
  /** All of the group, for its count and its bulk choice. */
  group: ScopeGroup;
  /** What a search has left of it. */
  shownSubsections: readonly ScopeSubsection[];
  disabled: boolean;
  isOpen: boolean;
  onToggle: () => void;
}

export function ScopeGroupCard({
  group,
  shownSubsections,
  selection,
  disabled,
  isOpen,
  onToggle,
  onChange,
}: ScopeGroupCardProps) {
  const levels = listGroupLevels(group);
  // Undefined when the rows fit no bulk choice, for instance one row at view and the others
  // without access. Custom is then added to the options and selected; otherwise it is absent.
  const level = getGroupLevel(selection, group);
  const options = levels.map((key) => ({ key, name: ACCESS_SCOPE_LABELS[key] }));
  const label = (
    <>
      <span className={styles.heading}>
        {group.name}
        <SelectedScopesTag rows={listGroupRows(group)} selection={selection} />
      </span>
      <Text as="div" size="sm" className={styles.description}>
        {group.description}
      </Text>
    </>
  );
  return (
    <fieldset disabled={disabled} aria-label={group.name} className={styles.group}>
      <Accordion label={label} isOpen={isOpen} onOpen={onToggle} onClose={onToggle}>
        {shownSubsections.map((subsection) => (
          <Subsection key={subsection.id} {...{ subsection, selection, disabled, onChange }} />
        ))}
      </Accordion>
      <div className={styles.bulk}>
        <KeyPicker
          size="compact"
          searchMode="never"
          ariaLabel={`${group.name} bulk access`}
          disabled={disabled}
          options={level ? options : [...options, { ...CUSTOM, disabled: true }]}
          selectedKey={level ?? CUSTOM.key}
          onChange={(key) => {
            // The key of the Custom entry isn't among the levels, so it finds nothing here and
            // leaves the selection as it is.
            const chosen = levels.find((known) => known === key);
            if (chosen) onChange(setGroupLevel(selection, group, chosen));
          }}
        />
      </div>
    </fieldset>
  );
}
