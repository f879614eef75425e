/*
 * Shows the skills as a menu whose rows open submenus, and moves the focus between search input,
 * rows and footer with the arrow keys. The state is the phrase, the key of the open submenu and
 * the key of the row focused last. `getStops` reads the reachable elements from the DOM, for the
 * first focus as well as for the arrow keys, so the order of the markup is the order of movement.
 */
import { type KeyboardEvent, type ReactNode, useEffect, useRef, useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Popover } from "@/design-system/popover/Popover";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import styles from "./SkillPicker.module.css";

/**
 * The list has to be longer than this: seven skills show no search input, eight do.
 */
const SEARCH_THRESHOLD = 7;
export const NO_ANIMATION = { duration: 0 };
/** A narrow window has no room beside the list. */
const SUBMENU_FLIP = { fallbackPlacements: ["right-start" as const, "bottom-end" as const] };

export interface SkillPickerRow {
  key: string;
  label: string;
  /** Shows the state of the skill's run. */
  mark: ReactNode;
  submenu: ReactNode;
}

export function NoSkillsNotice() {
  return (
    <Text size="sm" className={styles.notice}>
      No ticket skills yet.
    </Text>
  );
}

interface SkillPickerProps {
  items: SkillPickerRow[];
  isLoading: boolean;
  /** Otherwise the list itself takes the focus, and no row looks chosen. */
  shouldFocusFirstItem: boolean;
  /** Its elements with `data-picker-stop` are reached with the arrow keys. */
  footer: ReactNode;
}

/** The content of the skills popover: a searchable list, each row with a submenu. Mount it afresh for each opening. */
export function SkillPicker({ items, isLoading, shouldFocusFirstItem, footer }: SkillPickerProps) {
  const ref = useRef<HTMLDivElement>(null);
  const [search, setSearch] = useState("");
  // A single key, so opening one submenu closes the other.
  const [openKey, setOpenKey] = useState<string>();
  const [focusedKey, setFocusedKey] = useState<string>();
  const hasItems = items.length > 0;
  const hasSearch = items.length > SEARCH_THRESHOLD;
  // Without its input the phrase is ignored, or a list that shrinks to seven items would stay
  // filtered with no way to clear it.
  const phrase = hasSearch ? search.trim().toLowerCase() : "";
  const shown = items.filter(({ label }) => label.toLowerCase().includes(phrase));
  // The one row that the Tab key reaches: the row focused last, or the first shown if the search
  // has hidden that one. The others have a `tabIndex` of -1 and are reached with the arrow keys.
  const tabStop = shown.find(({ key }) => key === focusedKey) ?? shown[0];

  useEffect(() => {
    const container = ref.current;
    // Until there are items the container holds the focus; the effect runs again when they arrive.
    // A search input is the first stop, so it gets the focus even without `shouldFocusFirstItem`.
    const target = hasItems && (hasSearch || shouldFocusFirstItem) ? getStops(container)[0] : container;
    // A focus that already sits on a control inside the picker is left there.
    if (document.activeElement === container || !container?.contains(document.activeElement))
      target?.focus({ preventScroll: true });
  }, [hasItems, hasSearch, shouldFocusFirstItem]);

  function handleKeyDown(event: KeyboardEvent): void {
    const stops = getStops(ref.current);
    const index = stops.indexOf(event.target as HTMLElement);
    if (!event.key.startsWith("Arrow")) return;
    // The ticket list behind the picker also listens to the arrow keys.
    event.stopPropagation();
    // React events bubble through portals, so keys pressed in a submenu arrive here too. Their
    // target is neither a stop nor the container, and of the arrows only the left one acts there.
    const isInSubmenu = index === -1 && event.target !== ref.current;
    if (isInSubmenu) {
      if (event.key === "ArrowLeft") setOpenKey(undefined);
    } else if (event.key === "ArrowDown" || event.key === "ArrowUp") {
      // Keeps the arrow keys from scrolling the list or moving the caret in the search input.
      event.preventDefault();
      // The movement doesn't wrap. On the container `index` is -1, so down goes to stop 0, while
      // up asks for -2 and does nothing.
      stops[index + (event.key === "ArrowDown" ? 1 : -1)]?.focus();
    } else if (event.key === "ArrowRight" && stops[index]?.role === "menuitem") setOpenKey(focusedKey);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it moves the focus between the controls inside it.
    <div ref={ref} tabIndex={-1} aria-busy={isLoading} className={styles.picker} onKeyDown={handleKeyDown}>
      {hasSearch && (
        <SearchInput
          size="sm"
          ariaLabel="Search skills"
          placeholder="Search skills"
          value={search}
          onChange={(text) => {
            setSearch(text);
            // The phrase may hide the row of the open submenu, which would otherwise open again as
            // soon as the row came back.
            setOpenKey(undefined);
          }}
        />
      )}
      {shown.length > 0 && (
        <div role="menu" aria-label="Skills" className={styles.list}>
          {shown.map(({ key, label, mark, submenu }) => (
            <Popover
              key={key}
              portal
              placement="left-start"
              flipOptions={SUBMENU_FLIP}
              offsetSize={8}
              transitionOptions={NO_ANIMATION}
              ariaLabel={label}
              className={styles.submenu}
              isVisible={key === openKey}
              onOpen={() => setOpenKey(key)}
              onClose={() => setOpenKey((open) => (open === key ? undefined : open))}
              triggerRenderer={
                <button
                  type="button"
                  role="menuitem"
                  aria-haspopup="dialog"
                  aria-expanded={key === openKey}
                  tabIndex={key === tabStop?.key ? 0 : -1}
                  className={styles.row}
                  onFocus={() => setFocusedKey(key)}
                >
                  <ListItem>{label}</ListItem>
                  {mark}
                  <Icon source={ChevronRight} size="small" />
                </button>
              }
            >
              {submenu}
            </Popover>
          ))}
        </div>
      )}
      {hasItems && shown.length === 0 && (
        <Text size="sm" role="status" className={styles.notice}>
          No skills found
        </Text>
      )}
      {!hasItems && !isLoading && <NoSkillsNotice />}
      {!hasItems && isLoading && (
        <div role="status" aria-label="Loading skills" className={styles.notice}>
          {[180, 130, 160].map((width) => (
            <SkeletonText key={width} width={width} height={14} animated />
          ))}
        </div>
      )}
      {!isLoading && footer}
    </div>
  );
}

/**
 * Queried afresh on each call, since the search changes the rows. The elements come in document
 * order, and without a container the list is empty.
 */
const getStops = (container: HTMLElement | null) => [
  ...(container?.querySelectorAll<HTMLElement>("input, [role=menuitem], [data-picker-stop]") ?? []),
];
