import {
  Children,
  createContext,
  isValidElement,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
} from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import styles from "../CommandPalette.module.css";
import { useCommandPaletteStore } from "../command-palette-store";

/** A row's place in its list, headers and separators included. */
export const RowIndexContext = createContext(0);

/** The id of a row's element, by which the search field names the selected one to screen readers. */
export const getRowId = (index: number) => `command-palette-row-${index}`;

/** Unlike 0, which a new search sets, it stays until an arrow key selects a row. */
const NO_ROW = -1;

const SELECTABLE = '[role="menuitem"]:not([aria-disabled="true"])';

const getRows = (list: HTMLElement | null) => [...(list?.querySelectorAll<HTMLElement>(SELECTABLE) ?? [])];
const getIndex = (row: HTMLElement) => Number(row.dataset.index);

function select(row: HTMLElement | undefined): void {
  if (!row) return;
  useCommandPaletteStore.getState().setSelectedItemIndex(getIndex(row));
  row.scrollIntoView({ block: "nearest" });
}

interface CommandPaletteListProps {
  /** Rows, headers and separators, each with a key. */
  children: ReactNode;
  /** What the rows answer. */
  search: string;
  onUserKeyboardNavigation?: () => void;
  opensFirstRow?: boolean;
  /** For rows that don't answer the search: Enter opens one only after an arrow key has selected it. */
  startsUnselected?: boolean;
}

/** The rows of the palette. Arrow keys move the selection and Enter opens it, wherever the focus is. */
export function CommandPaletteList({
  children,
  search,
  onUserKeyboardNavigation,
  opensFirstRow = false,
  startsUnselected = false,
}: CommandPaletteListProps) {
  const list = useRef<HTMLDivElement>(null);
  const rows = Children.toArray(children).filter(isValidElement);
  const contents = rows.map(({ key }) => key).join();
  // A new query resets the selection to the first child, even if it finds the same rows.
  const isReset = useCommandPaletteStore((state) => state.selectedItemIndex === 0);
  const reportNavigation = useEffectEvent(() => onUserKeyboardNavigation?.());

  const shown = useRef<{ search?: string; keys: (string | null)[] }>({ keys: [] });

  const selectFirst = useEffectEvent(() => {
    if (startsUnselected) useCommandPaletteStore.getState().setSelectedItemIndex(0);
    else select(getRows(list.current)[0]);
  });

  /** Enter opens the row that the user has seen selected, wherever rows that arrive later put it. */
  const followSelection = useEffectEvent(() => {
    const { selectedItemIndex, isPicked, setSelectedItemIndex } = useCommandPaletteStore.getState();
    const isNewSearch = search !== shown.current.search;
    const selectedKey = shown.current.keys[selectedItemIndex];
    const keys = rows.map(({ key }) => key);
    shown.current = { search, keys };
    const row = getRows(list.current).find((element) => keys[getIndex(element)] === selectedKey);
    if (selectedItemIndex === 0 || (isNewSearch && !isPicked)) selectFirst();
    else if (row) select(row);
    else if (isNewSearch) setSelectedItemIndex(NO_ROW);
    else selectFirst();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the selection changes with the rows.
  useLayoutEffect(() => followSelection(), [contents, search]);

  useEffect(() => {
    if (isReset) selectFirst();
  }, [isReset]);

  useEffect(() => {
    if (opensFirstRow) getRows(list.current)[0]?.click();
  }, [opensFirstRow]);

  useEffect(() => {
    function handleKey(event: KeyboardEvent): void {
      if (isComposing(event)) return;
      const all = getRows(list.current);
      const { selectedItemIndex, searchValue, setIsPicked, setAnsweredValue } = useCommandPaletteStore.getState();
      const current = all.findIndex((row) => getIndex(row) === selectedItemIndex);
      if (event.key === "ArrowDown" || event.key === "ArrowUp") {
        event.preventDefault();
        select(event.key === "ArrowDown" ? (all[current + 1] ?? all[0]) : (all[current - 1] ?? all.at(-1)));
        // Whoever picks among these rows means them, also while a newer search is on its way.
        setIsPicked(true);
        setAnsweredValue(searchValue.trim());
        reportNavigation();
      } else if (event.key === "Enter") {
        // Another button or link under the focus has its own meaning for the key.
        const isOnControl = event.target instanceof Element && event.target.closest("button, a") !== null;
        if (isOnControl) return;
        // The row may return the focus to a button, which would then take the key as a press.
        event.preventDefault();
        all[current]?.click();
      }
    }

    document.addEventListener("keydown", handleKey);
    return () => document.removeEventListener("keydown", handleKey);
  }, []);

  return (
    <div ref={list} role="menu" aria-label="Command options" className={styles.palette__list}>
      {rows.map((row, index) => (
        <RowIndexContext key={row.key} value={index}>
          {row}
        </RowIndexContext>
      ))}
    </div>
  );
}
