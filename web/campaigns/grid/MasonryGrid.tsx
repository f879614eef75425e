import { Fragment, type ReactNode, useEffect, useLayoutEffect, useMemo, useRef } from "react";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import styles from "./grid.module.css";
import { useGridTabNavigation } from "./use-grid-tab-navigation";

/** The window widths from which there are two, three and four columns. */
export type ColumnBreakpoints = readonly [two: number, three: number, four: number];

function useColumnCount([two, three, four]: ColumnBreakpoints): number {
  const fits = [
    useMediaQuery(`(width >= ${two}px)`),
    useMediaQuery(`(width >= ${three}px)`),
    useMediaQuery(`(width >= ${four}px)`),
  ];
  return 1 + fits.filter(Boolean).length;
}

/** Deals the items out in turn, so that reading across the columns follows their order. */
const toColumns = <Item,>(items: readonly Item[], count: number): Item[][] =>
  Array.from({ length: count }, (_, column) => items.filter((_, index) => index % count === column));

interface MasonryGridProps<Item> {
  items: readonly Item[];
  breakpoints: ColumnBreakpoints;
  /** Matches the cards, whose element ids are the items' ids. */
  cardSelector: string;
  renderCard: (item: Item) => ReactNode;
  /** At the top of the first column. */
  placeholder?: ReactNode;
}

export function MasonryGrid<Item extends { id: string }>(props: MasonryGridProps<Item>) {
  const { items, breakpoints, cardSelector, renderCard, placeholder } = props;
  const count = useColumnCount(breakpoints);
  const columns = useMemo(() => toColumns(items, count), [items, count]);
  const ids = useMemo(() => items.map(({ id }) => id), [items]);
  const { gridRef, handleKeyDown } = useGridTabNavigation(ids, cardSelector);
  const focusedId = useRef<string>(undefined);

  useEffect(() => {
    const remember = () => {
      focusedId.current = document.activeElement?.closest(cardSelector)?.id;
    };
    window.addEventListener("resize", remember);
    return () => window.removeEventListener("resize", remember);
  }, [cardSelector]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a card that changes columns is remounted and loses the focus.
  useLayoutEffect(() => {
    if (!focusedId.current || document.activeElement !== document.body) return;
    document.getElementById(focusedId.current)?.focus({ preventScroll: true });
  }, [count]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys come from the cards.
    <div ref={gridRef} className={styles.masonry} onKeyDown={handleKeyDown}>
      {columns.map((column, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is identified by its position.
        <div key={index} className={styles.column}>
          {index === 0 && placeholder}
          {column.map((item) => (
            <Fragment key={item.id}>{renderCard(item)}</Fragment>
          ))}
        </div>
      ))}
    </div>
  );
}
