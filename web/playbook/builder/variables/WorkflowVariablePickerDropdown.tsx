/*
 * Draws the tree of values as a flat list of rows and turns the chosen row into the data for a
 * pill. A hook supplies the visible rows together with the functions that open a row or change a
 * list index; each row translates clicks and keys into those calls or into a pick. Rows of steps
 * only open and close, while the others can be picked. On a pick, the source is found again from
 * the first segment of the path.
 */
import type { HTMLAttributes, KeyboardEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Input } from "@/design-system/input/Input";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import type { ArrayIndexNode, SchemaPathNode } from "./schema-path-tree";
import { type TreeRow, useSchemaTree } from "./use-schema-tree";
import { getValueTypeKind } from "./value-type-kind";
import { getLeafLabel, getPathInSource } from "./variable-path";
import styles from "./variable-picker.module.css";

/** A value chosen in the tree. */
export interface PickedValue {
  /**
   * The full path from the step's name on, such as "ticket.tags[12]".
   */
  path: string;
  leafLabel: string;
  sourceLabel: string;
  valueType: string;
  pathInSource: string;
}

/** Reads a text such as "2.5" as 2, and one without a number as 0. */
export const readIndex = (text: string): number => Math.max(0, Number.parseInt(text, 10) || 0);

/**
 * The fallback is the whole path, so the button of a nested row tells which one it opens, as in
 * "Toggle ticket.tags".
 */
const getLabel = ({ displayLabel, path }: SchemaPathNode): string => displayLabel ?? path;

/**
 * Draws the lines that connect a row to the tree. With three guides a row gets two vertical lines
 * and an elbow, with one just the elbow, and with none nothing.
 */
function Guides({ guides, isLast, isExpandable }: TreeRow) {
  return (
    <span aria-hidden className={styles.guides}>
      {guides.slice(1).map((isOpen, level) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a guide is its level.
        <span key={level} className={classNames(styles.guide, isOpen && styles["guide--open"])} />
      ))}
      {guides.length > 0 && (
        <span
          className={classNames(styles.elbow, !isLast && styles["elbow--open"], !isExpandable && styles["elbow--leaf"])}
        />
      )}
    </span>
  );
}

interface IndexFieldProps {
  node: ArrayIndexNode;
  onChange: (index: number) => void;
}

/**
 * The typed text goes through readIndex at once, so an emptied field shows 0 and a negative number
 * becomes 0. The label and test id name the list and not the element, so they stay the same while
 * the index changes.
 */
function IndexField({ node: { parentArrayPath, selectedIndex }, onChange }: IndexFieldProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps the field's events from picking the row.
    <span
      className={styles.index}
      onClick={(event) => event.stopPropagation()}
      onKeyDown={(event) => event.stopPropagation()}
    >
      <Input
        type="number"
        inputSize="xs"
        min={0}
        aria-label={`Array index for ${parentArrayPath}`}
        data-testid={`schema-path-picker-index-${parentArrayPath}`}
        value={selectedIndex}
        onFocus={(event) => event.target.select()}
        onChange={(event) => onChange(readIndex(event.target.value))}
      />
    </span>
  );
}

/** An element keeps its row, and the focus in it, while its index is typed. */
const getRowKey = ({ node }: TreeRow): string =>
  `${node.kind}:${node.kind === "array-index" ? node.parentArrayPath : node.path}`;

interface RowProps {
  row: TreeRow;
  onPick: () => void;
  onToggle: () => void;
  /**
   * Takes the path of the list, not that of the element, because the latter changes with the
   * index.
   */
  onSelectIndex: (arrayPath: string, index: number) => void;
}

function Row({ row, onPick, onToggle, onSelectIndex }: RowProps) {
  const { node, isExpandable, isExpanded } = row;
  const isStep = node.kind === "step";
  // A step is not a value that can be inserted, so activating its row opens or closes it instead.
  const act = isStep ? onToggle : onPick;

  function handleKeyDown(event: KeyboardEvent<HTMLElement>): void {
    // Keys pressed on the toggle button bubble up to the row. Without this check, Enter on that
    // button would also pick the row.
    if (event.target !== event.currentTarget) return;
    const { nextElementSibling, previousElementSibling } = event.currentTarget;
    const keys: Record<string, () => void> = {
      Enter: act,
      " ": act,
      // The rows are siblings in the document whatever their depth, so the arrows follow the
      // visible order. At either end there is no sibling, and the focus stays.
      ArrowDown: () => nextElementSibling instanceof HTMLElement && nextElementSibling.focus(),
      ArrowUp: () => previousElementSibling instanceof HTMLElement && previousElementSibling.focus(),
      // Right only opens and Left only closes; in the other state, or on a row without children,
      // the key does nothing.
      ArrowRight: () => isExpandable && !isExpanded && onToggle(),
      ArrowLeft: () => isExpandable && isExpanded && onToggle(),
    };
    const handle = keys[event.key];
    // Keys that are not listed, such as Tab, keep what they do in the browser.
    if (!handle) return;
    // Keeps the arrows and the space bar from scrolling.
    event.preventDefault();
    handle();
  }

  // The row of a list element holds an input of its own, so it is exposed as a button and not as
  // an option. Its label contains the chosen index, as in "Select ticket.tags[12]".
  const rowProps: HTMLAttributes<HTMLElement> = {
    ...(node.kind === "array-index"
      ? { role: "button", "aria-label": `Select ${node.path}` }
      : { role: "option", "aria-selected": false }),
    ...(isExpandable && { "aria-expanded": isExpanded }),
    tabIndex: 0,
    onClick: act,
    onKeyDown: handleKeyDown,
  };
  return (
    <div {...rowProps} className={styles.row}>
      <Guides {...row} />
      {isExpandable && (
        <Button
          size="2xs"
          icon={ChevronDown}
          aria-label={`Toggle ${getLabel(node)}`}
          className={classNames(styles.toggle, !isExpanded && styles["toggle--collapsed"])}
          onClick={(event) => {
            // The click would otherwise reach the row too: a step would toggle twice and end up as
            // it was, and any other row would be picked.
            event.stopPropagation();
            onToggle();
          }}
        />
      )}
      <Text size="sm" semiBold={isStep} className={styles.row__label}>
        {node.displayLabel ?? (isStep ? node.path : getLeafLabel(node.pathSegments))}
      </Text>
      {node.kind === "array-index" && (
        <IndexField node={node} onChange={(index) => onSelectIndex(node.parentArrayPath, index)} />
      )}
      {!isStep && (
        <Tag size="sm" kind={getValueTypeKind(node.valueType)} className={styles.row__type}>
          {node.valueType}
        </Tag>
      )}
    </div>
  );
}

interface WorkflowVariablePickerDropdownProps {
  sources: readonly VariableSource[];
  /**
   * Called for values only, never for a step.
   */
  onSelect: (value: PickedValue) => void;
}

/** Shows what earlier steps of the workflow return, as a tree. */
export function WorkflowVariablePickerDropdown({ sources, onSelect }: WorkflowVariablePickerDropdownProps) {
  const { rows, toggle, selectIndex } = useSchemaTree(sources);

  function pick({ kind, path, pathSegments, valueType }: SchemaPathNode): void {
    const [first] = pathSegments;
    // Each path starts with the taskReferenceName of its source, so "ticket.tags[12]" leads back
    // to the source "ticket".
    const source = sources.find(({ taskReferenceName: key }) => first?.type === "property" && first.key === key);
    // The check of the kind also covers a step whose output is a bare value: that value has its
    // own row with the same path, and only that row can be picked.
    if (kind === "step" || !source) return;
    onSelect({
      path,
      leafLabel: getLeafLabel(pathSegments),
      sourceLabel: source.displayName,
      valueType,
      pathInSource: getPathInSource(pathSegments),
    });
  }

  return (
    <div className={styles.dropdown}>
      <Text as="div" size="xs" bold uppercase className={styles.header}>
        Earlier steps
      </Text>
      <div role="listbox" aria-label="Variables">
        {rows.map((row) => (
          <Row
            key={getRowKey(row)}
            row={row}
            onPick={() => pick(row.node)}
            onToggle={() => toggle(row.node)}
            onSelectIndex={selectIndex}
          />
        ))}
      </div>
      {rows.length === 0 && (
        <Text as="div" size="sm" className={styles.empty}>
          No earlier step returns anything
        </Text>
      )}
    </div>
  );
}
