/*
 * Edits a report's keyword in a popover. Typing changes only a local draft; the report hears of it
 * through `onChange` on Enter or when the popover closes. Escape drops the draft, and a blank
 * draft removes the filter on either way of closing.
 */
import { type KeyboardEvent, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { Search } from "@/icons/lib/Search";
import { Filter } from "../filter/Filter";
import { FilterPopoverForm } from "../filter/FilterPopoverForm";
import { FilterTooltip } from "../filter/FilterTooltip";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { Input } from "../input/Input";
import type { ReportFilterDefinition, ReportFilterProps } from "../report-filter/report-filter.types";

const LONGEST = 200;
/** From this length on, the remaining characters are shown. */
const LONG = 180;

/**
 * Trims before cutting, so surrounding spaces don't use up the limit: "  refund " becomes
 * "refund".
 */
const normalize = (text: string) => text.trim().slice(0, LONGEST);

function WordsFilter({
  kind,
  value: { value: keyword = "" },
  onChange,
  onRemove,
  onCancel,
  initiallyOpen,
  label,
  icon,
}: ReportFilterProps<string>) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure(initiallyOpen);
  const [text, setText] = useState(keyword);
  // A closed editor follows the applied value, which segments and browser history can also change.
  if (!isOpen && text !== keyword) setText(keyword);
  const normalized = normalize(text);

  // Leaves the popover open. A blank draft is passed on as undefined, and an unchanged one isn't
  // reported, so pressing Enter twice doesn't apply the same keyword again.
  function apply() {
    setText(normalized);
    if (normalized !== keyword) onChange(normalized ? { value: normalized } : undefined);
  }
  // Also runs when a popover closes without changes. It looks at the draft, not the applied
  // keyword: clearing the text and pressing Escape removes the filter.
  function cancel() {
    if (!normalized) return onRemove();
    setText(keyword);
    onCancel();
  }
  function handleKeyDown(event: KeyboardEvent) {
    // The Enter that confirms an input method's suggestion must not apply a half-written word.
    if (event.key === KeyboardKeys.Enter && !isComposing(event)) {
      event.preventDefault();
      apply();
    } else if (event.key === KeyboardKeys.Esc) {
      event.preventDefault();
      // Keeps Escape from also reaching key handlers further up, such as that of a surrounding
      // dialog.
      event.stopPropagation();
      setClose();
      cancel();
    }
  }
  function handleClose() {
    setClose();
    // With "refund" applied, closing on "refunds" applies it, while closing on " refund " only
    // restores the text.
    if (normalized && normalized !== keyword) apply();
    else cancel();
  }
  return (
    <Filter
      size="sm"
      kind={kind}
      onRemove={onRemove}
      icon={icon}
      label={keyword ? undefined : label}
      filterName={label}
      value={keyword}
      totalOptions={keyword ? 1 : 0}
      tooltipMode="always"
      tooltipContent={keyword && <FilterTooltip label={`${label} is`} values={[keyword]} />}
      isPopoverVisible={isOpen}
      onPopoverOpen={setOpen}
      onPopoverClose={handleClose}
      popoverContent={
        <FilterPopoverForm>
          <Input
            autoFocus
            inputSize="sm"
            aria-label="Keyword filter"
            placeholder={'Enter words or "exact phrases"'}
            value={text}
            onChange={({ target }) => setText(target.value.slice(0, LONGEST))}
            onKeyDown={handleKeyDown}
            description={text.length >= LONG ? `${text.length}/${LONGEST}` : undefined}
          />
        </FilterPopoverForm>
      }
    />
  );
}

/** Narrows a report to chats with certain words. */
export const KeywordFilter: ReportFilterDefinition<string> = {
  key: "keyword",
  label: "Keyword",
  icon: Search,
  component: WordsFilter,
};
