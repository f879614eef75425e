/*
 * Renders one selectable row, as a link if it has a target and as a plain element otherwise. Its
 * index comes from the list through context, and the store tells whether that index is selected.
 * Mouse clicks and the list's Enter key, which clicks the element, end in the same activate
 * function.
 */
import { type HTMLAttributes, type MouseEvent, type ReactNode, use } from "react";
import { Link } from "react-router";
import { classNames } from "@/design-system/class-names";
import styles from "../CommandPalette.module.css";
import { useCommandPaletteStore } from "../command-palette-store";
import { getRowId, RowIndexContext } from "./CommandPaletteList";

const MIDDLE_BUTTON = 1;

const opensElsewhere = ({ button, metaKey, ctrlKey, shiftKey }: MouseEvent) =>
  button === MIDDLE_BUTTON || metaKey || ctrlKey || shiftKey;

export interface CommandPaletteItemProps extends Omit<HTMLAttributes<HTMLElement>, "onClick"> {
  to?: string;
  onClick?: () => void;
  /** Leads to what is on screen already. Returns false if it isn't. */
  focusShown?: () => boolean;
  disabled?: boolean;
  children?: ReactNode;
}

/** A row that can be chosen. What was searched for then becomes a recent search. */
export function CommandPaletteItem({
  to,
  onClick,
  focusShown,
  disabled,
  className,
  children,
  ...others
}: CommandPaletteItemProps) {
  const index = use(RowIndexContext);
  // Selecting a boolean instead of the index spares a row the render when the selection moves
  // between two others.
  const isSelected = useCommandPaletteStore((state) => state.selectedItemIndex === index);

  function activate(event: MouseEvent): void {
    if (disabled) return;
    // The search text is read before onClick runs, because the handler may replace it, as a recent
    // search does.
    const { searchValue, addRecentSearch, setVisible } = useCommandPaletteStore.getState();
    onClick?.();
    addRecentSearch(searchValue);
    // A row without a target leaves the palette open unless its own handler closes it. A link
    // opened in another tab or window leaves it open too, so the user can choose more.
    if (!to || opensElsewhere(event)) return;
    // The link doesn't navigate once the event's default is prevented, so the focus stays where
    // focusShown put it.
    if (focusShown?.()) event.preventDefault();
    setVisible(false);
  }

  const props = {
    ...others,
    id: getRowId(index),
    role: "menuitem",
    tabIndex: -1,
    "data-index": index,
    "data-highlighted": isSelected,
    "aria-disabled": disabled,
    className: classNames(
      styles.palette__row,
      (to || onClick) && styles["palette__row--clickable"],
      isSelected && styles["palette__row--selected"],
      disabled && styles["palette__row--disabled"],
      className,
    ),
    onClick: activate,
    // Keeps the focus in the search field.
    onMouseDown: (event: MouseEvent) => event.preventDefault(),
  };
  if (!to) return <div {...props}>{children}</div>;
  return (
    <Link
      {...props}
      to={to}
      onAuxClick={(event) => {
        // Browsers report a middle click as auxclick, not click. The right button raises it too
        // and must not count as a choice.
        if (event.button === MIDDLE_BUTTON) activate(event);
      }}
    >
      {children}
    </Link>
  );
}
