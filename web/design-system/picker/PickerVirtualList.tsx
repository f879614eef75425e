/*
 * Renders options through Virtuoso, or a text when there are none, with an optional footer below
 * either. The outer component chooses between the two and measures the footer. `Rows` makes the
 * list as high as its content, up to the room that is left, fades the edges beyond which there is
 * more, and follows the row that the keyboard is at. It reads both picker contexts, so a list with
 * rows has to be under both providers.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type CSSProperties, type HTMLProps, type ReactNode, type Ref, useEffect, useRef, useState } from "react";
import { type CalculateViewLocation, Virtuoso, type VirtuosoHandle, type VirtuosoProps } from "react-virtuoso";
import { classNames } from "../class-names";
import { useHeightResizer } from "../measurement/use-height-resizer";
import { Text } from "../text/Text";
import styles from "./PickerVirtualList.module.css";
import type { PickerOption } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

/** Settings of the virtualized list, such as what happens at its end. */
export type ListSettings = Partial<VirtuosoProps<PickerOption, unknown>>;

interface PickerVirtualListProps {
  className?: string;
  style?: CSSProperties;
  getFloatingProps: (props?: HTMLProps<HTMLElement>) => Record<string, unknown>;
  setFloating?: Ref<HTMLDivElement>;
  externalRef?: Ref<HTMLDivElement>;
  virtuosoProps: ListSettings;
  /** By default derived from the number of rows. */
  isEmpty?: boolean;
  /**
   * Renders nothing at all without rows, not even the footer.
   */
  hideWhenEmpty?: boolean;
  noResultsClassName?: string;
  noResultsInnerClassName?: string;
  noResultsText?: ReactNode;
  /**
   * For rows and footer together: at 300 with a footer of 40, the rows get 260.
   */
  maxHeight: number;
  footer?: ReactNode;
  listboxProps?: HTMLProps<HTMLDivElement>;
}

const SHORT_LIST = 10;
/** What a row usually takes: the list starts at about the height that it will have. */
const ROW_HEIGHT = 32;
const LIST_PADDING = 8;

/** The size of the fade at a scrollable edge. */
const FADED = 32;

/**
 * Treats a row under a fade as out of sight. In a viewport from 0 to 300, a row from 280 to 312
 * fails the second check (312 + 32 > 300) and is aligned to the end, with 32 more to clear the
 * fade. Null means that the row is clear of both fades and nothing scrolls.
 */
const keepOffEdges: CalculateViewLocation = ({ itemTop, itemBottom, viewportTop, viewportBottom, locationParams }) => {
  if (itemTop - FADED < viewportTop) return { ...locationParams, align: "start", offset: -FADED };
  if (itemBottom + FADED > viewportBottom) return { ...locationParams, align: "end", offset: FADED };
  return null;
};

/** The rows of a list of choices. Only those in sight are rendered. */
export function PickerVirtualList({
  className,
  style,
  getFloatingProps,
  setFloating,
  externalRef,
  virtuosoProps,
  isEmpty,
  hideWhenEmpty = false,
  noResultsClassName,
  noResultsInnerClassName,
  noResultsText,
  maxHeight,
  footer,
  listboxProps,
}: PickerVirtualListProps) {
  const ref = useMergeRefs([setFloating, externalRef]);
  const rowCount = virtuosoProps.data?.length ?? virtuosoProps.totalCount ?? 0;
  const footerSize = useHeightResizer();
  const footerBox = footer && <div ref={footerSize.handleResizeRef}>{footer}</div>;

  // An explicit `isEmpty` wins over the count: false keeps the list even with no rows, true shows
  // the text in spite of them.
  if (isEmpty ?? rowCount === 0) {
    if (hideWhenEmpty) return null;
    return (
      <div
        {...getFloatingProps()}
        ref={ref}
        className={classNames(className, noResultsClassName)}
        style={style}
        data-testid="picker-list"
      >
        <Text as="div" className={classNames(styles["picker-list__no-results-text"], noResultsInnerClassName)}>
          {noResultsText}
        </Text>
        {footerBox}
      </div>
    );
  }
  // The floating props go to the scrolling list here, while the ref stays on the box around it, so
  // that the footer is part of what gets positioned.
  return (
    <div ref={ref} className={className} style={style} data-testid="picker-list">
      <Rows
        {...virtuosoProps}
        {...(listboxProps as object)}
        {...getFloatingProps()}
        rowCount={rowCount}
        availableHeight={maxHeight - (footer ? footerSize.size : 0)}
      />
      {footerBox}
    </div>
  );
}

function Rows({
  rowCount,
  availableHeight,
  ...settings
}: ListSettings & { rowCount: number; availableHeight: number }) {
  const list = useRef<VirtuosoHandle>(null);
  const { activeIndex } = usePickerFloatingContext();
  const { options, selected } = usePickerSelectionContext();
  // An estimate until Virtuoso reports the measured height: 5 rows start at 5 * 32 + 8 = 168.
  const [contentHeight, setContentHeight] = useState(rowCount * ROW_HEIGHT + LIST_PADDING);
  // Both edges count as reached at first, so no fade shows before Virtuoso reports otherwise.
  const [isAtTop, setIsAtTop] = useState(true);
  const [isAtBottom, setIsAtBottom] = useState(true);

  useEffect(() => {
    if (activeIndex !== null) list.current?.scrollIntoView({ index: activeIndex, calculateViewLocation: keepOffEdges });
  }, [activeIndex]);

  // Looked up once, on mount, so that a later choice doesn't move the list. It is -1 with none or
  // several chosen. Index 0 needs no starting position either, hence `start > 0` below.
  const [start] = useState(() =>
    selected.length === 1 ? options.findIndex(({ key }) => key === selected[0]?.key) : -1,
  );
  // The order of the props matters: `settings` can replace those before it, such as the starting
  // position, but not the ref, the edge handlers, the count or the height after it.
  return (
    <div
      className={classNames(
        styles["picker-list__viewport"],
        !isAtTop && styles["picker-list__viewport--top-fade"],
        !isAtBottom && styles["picker-list__viewport--bottom-fade"],
      )}
    >
      <Virtuoso
        defaultItemHeight={rowCount < SHORT_LIST ? 0 : undefined}
        increaseViewportBy={200}
        tabIndex={-1}
        {...(start > 0 && { initialTopMostItemIndex: { index: start, align: "center" as const } })}
        {...settings}
        ref={list}
        atTopStateChange={setIsAtTop}
        atBottomStateChange={setIsAtBottom}
        totalCount={rowCount}
        totalListHeightChanged={setContentHeight}
        className={styles["picker-list__rows"]}
        style={{ height: Math.min(contentHeight, availableHeight), maxHeight: availableHeight }}
      />
    </div>
  );
}
