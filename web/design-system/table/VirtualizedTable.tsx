import { type CSSProperties, type Key, type ReactNode, useCallback } from "react";
import { type TableComponents, TableVirtuoso } from "react-virtuoso";
import { useLatest } from "@/foundation/react/use-latest";
import { classNames } from "../class-names";
import styles from "./Table.module.css";
import type { VirtualRowAttributes } from "./TableBodyRow";
import type { TableVirtualization } from "./table.types";

interface VirtualContext {
  tableClassName: string;
  tableStyle: CSSProperties;
  inlineAction: ReactNode;
  renderRow: (index: number, attributes: VirtualRowAttributes) => ReactNode;
}

interface VirtualizedTableProps extends Omit<TableVirtualization, "tableHeight">, VirtualContext {
  items: readonly unknown[];
  getRowKey: (index: number) => Key;
  header: ReactNode;
  scrollerRef: (element: HTMLElement | null) => void;
}

/** Rows this near to the visible ones are rendered too. */
const NEAR_PIXELS = 200;

const components: TableComponents<unknown, VirtualContext> = {
  Table: ({ context, children, style }) => (
    <table className={context.tableClassName} style={{ ...style, ...context.tableStyle }}>
      {children}
    </table>
  ),
  // The list's own style would leave the header below pinned cells.
  TableHead: ({ context: _context, style: _style, ...head }) => <thead {...head} />,
  TableBody: ({ context, children, ...body }) => (
    <tbody {...body}>
      {context.inlineAction}
      {children}
    </tbody>
  ),
  TableRow: ({ context, item: _item, children: _children, style: _style, ...attributes }) =>
    context.renderRow(attributes["data-index"], attributes),
};

export function VirtualizedTable({
  virtuosoProps: { className, scrollerRef: ownScrollerRef, ...settings } = {},
  virtuosoRef,
  items,
  getRowKey,
  header,
  scrollerRef,
  ...context
}: VirtualizedTableProps) {
  const latest = useLatest(ownScrollerRef);
  // Must be stable, or the list would measure itself again.
  const attach = useCallback(
    (element: HTMLElement | Window | null) => {
      scrollerRef(element instanceof HTMLElement ? element : null);
      latest.current?.(element);
    },
    [scrollerRef, latest],
  );
  return (
    <TableVirtuoso
      increaseViewportBy={NEAR_PIXELS}
      // Browsers let Tab stop at a scroll area where nothing in it takes the focus. The list would make it a stop without
      // a ring in any case.
      tabIndex={undefined}
      style={{ outline: undefined }}
      {...settings}
      ref={virtuosoRef}
      className={classNames(!settings.customScrollParent && styles.table__scroller, className)}
      data={items}
      context={context}
      components={components}
      computeItemKey={getRowKey}
      fixedHeaderContent={() => header}
      scrollerRef={attach}
    />
  );
}
