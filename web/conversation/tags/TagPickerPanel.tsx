/*
 * Shows a search field above or below a virtualised list of tags, with a small settings popover
 * beside the field. The tags are filtered by the phrase, then turned into entries, which may
 * include team headers; the rows that can be chosen are picked from these. Typing, arrow keys and
 * the pointer all move one focused key, while the DOM focus stays in the field. A choice goes to
 * the caller through `onSelect` or `onRemove`, and the check marks change only when new
 * `selectedTags` come back. The sort setting lives in the inbox stores, so the settings popover
 * and the list follow the same value.
 */
import { type KeyboardEvent, useId, useMemo, useRef, useState } from "react";
import { Virtuoso, type VirtuosoHandle } from "react-virtuoso";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Input } from "@/design-system/input/Input";
import { Popover } from "@/design-system/popover/Popover";
import { Switch } from "@/design-system/switch/Switch";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { Check } from "@/icons/lib/Check";
import { Settings } from "@/icons/lib/Settings";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import styles from "./TagPicker.module.css";
import { TagSettingsLink, useCanManageTags } from "./TagSettingsLink";
import { filterTags, getTagListEntries, type TagOption, type TagPickerType } from "./tag-options";

/**
 * Used as the list's fixed item height, so rows and team headers must both be this tall in the
 * stylesheet. Otherwise scroll positions would be off.
 */
const ROW_HEIGHT = 32;
/**
 * Three entries give a height of 3 × 32 = 96 px. Twenty are capped at 7.5 × 32 = 240 px, which
 * cuts the eighth in half.
 */
const MOST_VISIBLE_ROWS = 7.5;
const KEY_STEPS: Record<string, number> = { ArrowUp: -1, ArrowDown: 1 };

/**
 * Both stores are read whatever the type, because hooks must run in the same order on each render.
 * The choice between them comes afterwards.
 */
function useSortByTeam(type: TagPickerType) {
  const inChats = useInboxChatsStore((store) => store.tagPickerSortByTeam);
  const inTickets = useInboxTicketsStore((store) => store.tagPickerSortByTeam);
  return type === "chats"
    ? { sortByTeam: inChats, setSortByTeam: useInboxChatsStore.getState().setTagPickerSortByTeam }
    : { sortByTeam: inTickets, setSortByTeam: useInboxTicketsStore.getState().setTagPickerSortByTeam };
}

function TagPickerSettings({ type }: { type: TagPickerType }) {
  const { sortByTeam, setSortByTeam } = useSortByTeam(type);
  const canManage = useCanManageTags(type);
  const id = useId();
  return (
    <Popover
      placement="top-end"
      portal
      ariaLabel="Tag settings"
      triggerRenderer={<Button kind="plain" size="sm" icon={Settings} aria-label="Tag settings" />}
    >
      <div className={styles.setting}>
        <label htmlFor={id}>Sort by team</label>
        <Switch id={id} size="compact" ariaLabel="Sort tags by team" on={sortByTeam} onChange={setSortByTeam} />
      </div>
      {canManage && (
        <TagSettingsLink type={type} kind="plain" fullWidth>
          Manage tags
        </TagSettingsLink>
      )}
    </Popover>
  );
}

export interface TagPickerPanelProps {
  type: TagPickerType;
  tags: TagOption[];
  /** The keys of the tags that are set. */
  selectedTags: string[];
  onSelect: (tag: TagOption) => void;
  onRemove: (tag: TagOption) => void;
  searchBarPlacement?: "top" | "bottom";
  /** The team whose label ends with this is listed first. */
  prioritizeGroupSuffix?: string;
}

/** The content of an open `TagPicker`. The search field keeps the focus and steers the list. */
export function TagPickerPanel({
  type,
  tags,
  selectedTags,
  onSelect,
  onRemove,
  searchBarPlacement = "bottom",
  prioritizeGroupSuffix,
}: TagPickerPanelProps) {
  const { sortByTeam } = useSortByTeam(type);
  const [phrase, setPhrase] = useState("");
  const [focusedKey, setFocusedKey] = useState<string>();
  const list = useRef<VirtuosoHandle>(null);
  const listId = useId();
  const entries = useMemo(
    () => getTagListEntries(filterTags(tags, phrase), sortByTeam, prioritizeGroupSuffix),
    [tags, phrase, sortByTeam, prioritizeGroupSuffix],
  );
  // Keeps each tag's position among all entries, headers included, because the list scrolls and
  // numbers its rows by it. With header, x, y, header, z, the rows are x at 1, y at 2 and z at 4.
  const rows = entries.flatMap((entry, index) => (entry.type === "item" ? { item: entry.item, index } : []));
  // Falls back to the first row when no key is set or the focused tag has been filtered out, and
  // is undefined only when no tag matches. The lookup is by key, so keys must be unique within
  // `tags`.
  const focused = rows.find(({ item }) => item.key === focusedKey) ?? rows[0];

  // Clearing the phrase brings the full list back, and the stored key keeps the focus on the tag
  // just toggled, so pressing Enter again undoes the choice once the caller has updated the
  // selection.
  function choose(tag: TagOption) {
    (selectedTags.includes(tag.key) ? onRemove : onSelect)(tag);
    setFocusedKey(tag.key);
    setPhrase("");
  }

  function handleKeyDown(event: KeyboardEvent) {
    // While an input method is composing, Enter and the arrows belong to it and must not choose a
    // tag.
    if (!focused || event.altKey || isComposing(event)) return;
    const step = KEY_STEPS[event.key];
    if (!step && event.key !== "Enter") return;
    // Keeps the arrows from moving the text cursor and Enter from submitting a form around the
    // picker. Other keys have returned by now and reach the field.
    event.preventDefault();
    if (!step) return choose(focused.item);
    // Steps through rows, not entries, so headers are skipped: in the example above, ArrowDown on
    // y leads to z and scrolls to 4. There is no wrapping at either end.
    const next = rows[rows.indexOf(focused) + step];
    if (!next) return;
    setFocusedKey(next.item.key);
    list.current?.scrollToIndex({ index: next.index, align: "center", behavior: "smooth" });
  }

  // The id is built from the entry index, just as in the field's `aria-activedescendant`; the two
  // must match for a screen reader to announce the focused row. Preventing the default of
  // mousedown leaves the DOM focus in the field during a click.
  function renderRow(tag: TagOption, index: number) {
    const isSelected = selectedTags.includes(tag.key);
    return (
      <button
        type="button"
        id={`${listId}-${index}`}
        role="menuitemcheckbox"
        aria-checked={isSelected}
        tabIndex={-1}
        className={classNames(styles.row, index === focused?.index && styles["row--focused"])}
        onMouseDown={(event) => event.preventDefault()}
        // Not on entering: rows that scroll under a resting pointer must not take the keyboard's place.
        onMouseMove={() => setFocusedKey(tag.key)}
        onClick={() => choose(tag)}
      >
        <span className={styles.name}>{tag.element}</span>
        {isSelected && <Icon source={Check} size="small" />}
      </button>
    );
  }

  return (
    <div className={classNames(styles.panel, searchBarPlacement === "bottom" && styles["panel--search-below"])}>
      <div className={styles.search}>
        <Input
          autoFocus
          inputSize="sm"
          placeholder="Search tags"
          aria-label="Search tags"
          aria-controls={listId}
          aria-activedescendant={focused && `${listId}-${focused.index}`}
          value={phrase}
          onChange={(event) => {
            setPhrase(event.target.value);
            // A new phrase starts again at its first match instead of holding on to the earlier
            // row.
            setFocusedKey(undefined);
          }}
          onKeyDown={handleKeyDown}
        />
        <TagPickerSettings type={type} />
      </div>
      {focused ? (
        <Virtuoso
          ref={list}
          id={listId}
          role="menu"
          aria-label="Tags"
          tabIndex={-1}
          data={entries}
          fixedItemHeight={ROW_HEIGHT}
          style={{ height: Math.min(entries.length, MOST_VISIBLE_ROWS) * ROW_HEIGHT }}
          itemContent={(index, entry) =>
            entry.type === "item" ? (
              renderRow(entry.item, index)
            ) : (
              <div className={styles.header}>{entry.groupName}</div>
            )
          }
        />
      ) : (
        <div id={listId} role="status" className={styles.header}>
          No tags found
        </div>
      )}
    </div>
  );
}
