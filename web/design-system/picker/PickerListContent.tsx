/*
 * Renders a picker's options in place, with no open or closed state: the search field first, then
 * the rows, then the chosen options as tags. Options, phrase and selection come from the selection
 * context, the highlighted index and the key handlers from the floating context. The key handlers
 * sit on the outer element, so keys pressed in the field or in the list both bubble up to them.
 * The highlighted row is announced through aria-activedescendant, which works because
 * PickerOptionRow uses the option's key as its element id.
 */
import type { KeyboardEvent } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { SearchInput } from "../search-input/SearchInput";
import { Tag } from "../tag/Tag";
import { isSelectKey } from "./is-select-key";
import styles from "./PickerListContent.module.css";
import { PickerOptionRow } from "./PickerOptionRow";
import { PickerTriggerItem } from "./PickerTriggerItem";
import { PickerVirtualList } from "./PickerVirtualList";
import type { PickerMode } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

export interface PickerListContentProps {
  mode: PickerMode;
  showSearch: boolean;
  /**
   * Serves as the field's accessible name as well as its placeholder; without it the name falls
   * back to "Search".
   */
  searchPlaceholder?: string;
  /**
   * Has an effect only together with showSearch, since otherwise there is no field to focus.
   */
  autoFocusSearch: boolean;
  /** The selection, as tags that can be removed. */
  showSelectedTags: boolean;
  noResultsText?: string;
  listAriaLabel?: string;
}

/** An always-open list of options with its search field and tags. */
export function PickerListContent({
  mode,
  showSearch,
  searchPlaceholder,
  autoFocusSearch,
  showSelectedTags,
  noResultsText,
  listAriaLabel,
}: PickerListContentProps) {
  const { selected, options, searchPhrase, inputRef, handleOnFilter, handleSelect, handleItemRemove } =
    usePickerSelectionContext();
  const { activeIndex, maxHeight, getFloatingProps } = usePickerFloatingContext();
  // Undefined when nothing is highlighted, and also when the index lies beyond a list that the
  // search has shortened. In both cases handleKeyDown leaves the key alone.
  const activeOption = activeIndex === null ? undefined : options[activeIndex];

  function handleKeyDown(event: KeyboardEvent) {
    // Keys pressed while text is being composed pass through, so that an Enter which confirms the
    // composed text doesn't also choose a row.
    if (!isSelectKey(event, searchPhrase) || isComposing(event) || !activeOption) return;
    // Comes before the disabled check, so the key's default action is suppressed on a disabled row
    // too, although nothing is selected there.
    event.preventDefault();
    if (!activeOption.disabled) handleSelect(activeOption.key);
  }

  // Key handlers go to both search field and rows; the other props mark the rows as a listbox.
  const { role, id, tabIndex: _none, ...keyHandlers } = getFloatingProps({ onKeyDown: handleKeyDown });
  // The same id goes to the list through its getFloatingProps below, which is what makes the
  // field's aria-controls point to it.
  const listId = String(id);
  return (
    <div {...keyHandlers} className={styles["picker-list-content"]}>
      {showSearch && (
        <SearchInput
          ref={inputRef}
          size="sm"
          autoFocus={autoFocusSearch}
          ariaLabel={searchPlaceholder ?? "Search"}
          aria-controls={listId}
          aria-activedescendant={activeOption?.key}
          autoComplete="off"
          placeholder={searchPlaceholder}
          value={searchPhrase}
          onChange={handleOnFilter}
          className={styles["picker-list-content__search"]}
        />
      )}
      <PickerVirtualList
        getFloatingProps={() => ({ role, id })}
        listboxProps={{
          "aria-label": listAriaLabel,
          "aria-multiselectable": mode === "multi" || undefined,
          // Without a search field, the list itself is the tab stop.
          ...(!showSearch && { tabIndex: 0, "aria-activedescendant": activeOption?.key }),
        }}
        maxHeight={maxHeight}
        noResultsText={noResultsText}
        virtuosoProps={{
          totalCount: options.length,
          // No onAfterSelect is passed, unlike in PickerList: there is nothing to close after a
          // choice.
          itemContent: (index) => {
            const option = options[index];
            return option && <PickerOptionRow index={index} item={option} mode={mode} />;
          },
        }}
      />
      {/* Below the options, which would otherwise move away under a second click. */}
      {showSelectedTags && selected.length > 0 && (
        <div className={styles["picker-list-content__tags"]}>
          {selected.map((option) => (
            <Tag
              key={option.key}
              removeLabel={`Remove ${option.name}`}
              onRemove={option.nonRemovable ? undefined : () => handleItemRemove(option.key)}
              {...option.selectedTagOptions}
            >
              <PickerTriggerItem option={option} size="medium" />
            </Tag>
          ))}
        </div>
      )}
    </div>
  );
}
