/*
 * Defines the columns of the website rules table and the cells that need more than plain text. The
 * presence of handlers decides between two forms: with them, rows get a drag handle and a closing
 * actions column; without them, both are absent. A row's priority, compared with the rule count,
 * decides which moves its menu offers, and its trigger is summarized into tags whose tooltips list
 * the values.
 */
import { Fragment } from "react";
import { Badge } from "@/design-system/badge/Badge";
import { Icon } from "@/design-system/icon/Icon";
import { TableDragHandle } from "@/design-system/sortable-table/TableDragHandle";
import { RowMenu } from "@/design-system/table/RowMenu";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Delete } from "@/icons/lib/Delete";
import { DoubleArrowDown } from "@/icons/lib/DoubleArrowDown";
import { DoubleArrowUp } from "@/icons/lib/DoubleArrowUp";
import { DragDotsIcon } from "@/icons/lib/DragDotsIcon";
import { ChatRoutingStrings as strings } from "../../chat-routing-strings";
import { ActionCell } from "../../list/ActionCell";
import { COLUMN_SIZES, createActionsColumn, nameColumn } from "../../list/ChatRulesList";
import styles from "../../list/ChatRulesList.module.css";
import { getTriggerSummary, type WebsiteRuleRow } from "./website-rule-rows";

/**
 * Each handler receives the id of the rule. The menu covers all but onEdit, which goes to the
 * actions column directly.
 */
type RuleHandlers = Record<
  "onEdit" | "onMoveToTop" | "onMoveToBottom" | "onDuplicate" | "onDelete",
  (id: string) => void
>;

/** Without handlers the table is read-only. */
export function buildChatRuleColumns(ruleCount: number, handlers?: RuleHandlers): TableColumn<WebsiteRuleRow>[] {
  const columns: TableColumn<WebsiteRuleRow>[] = [
    {
      key: "priority",
      header: strings.columns.priority,
      size: COLUMN_SIZES.priority,
      // The handle gets the rule's id, the same id that a drop reports back with the new order.
      renderCell: ({ id, priority }) => (
        <div className={styles.cell}>
          {handlers && (
            <TableDragHandle id={id} ariaLabel={strings.dragHandle}>
              <Icon source={DragDotsIcon} size="small" />
            </TableDragHandle>
          )}
          <Text>{priority}</Text>
        </div>
      ),
    },
    nameColumn,
    {
      key: "trigger",
      header: strings.columns.trigger,
      size: COLUMN_SIZES.trigger,
      renderCell: (row) => <TriggerCell row={row} />,
    },
    {
      key: "action",
      header: strings.columns.action,
      size: COLUMN_SIZES.action,
      fullWidth: true,
      // Shows the first group only, even if the rule holds several.
      renderCell: ({ action }) => <ActionCell groupId={action[0]} />,
    },
  ];
  if (!handlers) return columns;
  // Priority counts from 1, so the last row is the one whose priority equals ruleCount. That holds
  // only if ruleCount is the length of the list that the rows come from.
  const renderMenu = ({ id, name, priority }: WebsiteRuleRow) => (
    <ChatRuleActionsCell
      ruleId={id}
      name={name}
      isFirst={priority === 1}
      isLast={priority === ruleCount}
      {...handlers}
    />
  );
  return [...columns, createActionsColumn(handlers.onEdit, renderMenu)];
}

function TriggerCell({ row }: { row: WebsiteRuleRow }) {
  // The trailing space is part of the element, since the operator is followed directly by a header
  // or a value.
  const or = <span>{strings.trigger.operatorOr} </span>;
  return (
    <div className={styles.cell}>
      {getTriggerSummary(row.trigger).map(({ label, count, groups }) => (
        <Tooltip
          key={label}
          portal
          placement="bottom"
          triggerRenderer={
            <Tag tabIndex={0} rightNode={count > 1 ? <Badge size="sm" kind="tertiary" count={count} /> : undefined}>
              {label}
            </Tag>
          }
        >
          {groups.map(({ header, values }, groupIndex) => (
            <Fragment key={header}>
              <div>
                {groupIndex > 0 && or}
                <Text bold>{header}</Text>
              </div>
              {[...new Set(values)].map((value, index) => (
                <div key={value}>
                  {index > 0 && or}
                  {value}
                </div>
              ))}
            </Fragment>
          ))}
        </Tooltip>
      ))}
    </div>
  );
}

interface ChatRuleActionsCellProps extends RuleHandlers {
  ruleId: string;
  name: string;
  isFirst: boolean;
  isLast: boolean;
}

function ChatRuleActionsCell({ ruleId, name, isFirst, isLast, ...handlers }: ChatRuleActionsCellProps) {
  // Binds the rule's id, so that the menu can call onClick without knowing the row.
  const entry = (key: string, icon: IconComponent, label: string, handler: (id: string) => void) => ({
    ...{ key, icon, label },
    onClick: () => handler(ruleId),
  });
  // A move that would change nothing is left out. In a list of three, row 1 can only go down, row
  // 2 can go both ways and row 3 can only go up; a single rule is first and last at once and gets
  // neither.
  const moves = [
    ...(isFirst ? [] : [entry("move-to-top", DoubleArrowUp, strings.actions.moveToTop, handlers.onMoveToTop)]),
    ...(isLast
      ? []
      : [entry("move-to-bottom", DoubleArrowDown, strings.actions.moveToBottom, handlers.onMoveToBottom)]),
  ];
  // The divider goes on whichever move comes last, which sets the moves apart from the other
  // entries; with no moves there is none. An empty name falls back to a generic label.
  return (
    <RowMenu
      subject={name || strings.actions.unnamedRule}
      actions={[
        ...moves.map((move) => ({ ...move, withDivider: move === moves.at(-1) })),
        entry("duplicate", ContentCopy, strings.actions.duplicate, handlers.onDuplicate),
        { ...entry("delete", Delete, strings.actions.delete, handlers.onDelete), kind: "warning" },
      ]}
    />
  );
}
