/*
 * Draws one row of a picker list and handles clicks on it. Group headers leave early as
 * presentational rows; the others become options whose element id is the option's key, the value
 * that aria-activedescendant uses in the trigger and the search fields. Option rows also register
 * their element by index in the floating context's listRef. A click selects through the selection
 * context and then settles focus and highlight, while selecting by key is handled in PickerTrigger
 * and PickerListContent.
 */
import { type MouseEvent, memo } from "react";
import { Check } from "@/icons/lib/Check";
import { Avatar } from "../avatar/Avatar";
import { Pressable } from "../button/Pressable";
import { PressContent } from "../button/PressContent";
import { defaultPressMotion } from "../button/press-motion";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./PickerOptionRow.module.css";
import type { PickerMode, PickerOption } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

interface PickerOptionRowProps {
  /**
   * Position among the rows as shown, after filtering, not in the caller's options. It must match
   * the numbering of activeIndex and listRef.
   */
  index: number;
  item: PickerOption;
  mode: PickerMode;
  /**
   * Handed on to handleSelect instead of being called here, so the selection code decides when it
   * runs.
   */
  onAfterSelect?: () => void;
}

const pressMotion = defaultPressMotion();

/** One row of a list of choices: an option, or the header of those that follow. */
export function PickerOptionRow({ index, item, mode, onAfterSelect }: PickerOptionRowProps) {
  const { options, handleSelect, isSelected, inputRef, optionTooltipAllowedPlacements } = usePickerSelectionContext();
  const { refs, listRef, activeIndex, setActiveIndex, isActiveItemPressed, getItemProps } = usePickerFloatingContext();
  // A header registers no element in listRef and gets no handler that selects. The return stands
  // after the context hooks, which have to run in the same order at each render.
  if (item.groupHeader)
    return (
      <div
        {...getItemProps()}
        id={`item-${index}`}
        role="presentation"
        className={classNames(styles["picker-option__header"], index === 0 && styles["picker-option__header--first"])}
      >
        <Heading as="div" size="2xs" bold uppercase>
          {item.name}
        </Heading>
      </div>
    );

  const isActive = index === activeIndex;
  const isChosen = isSelected(item);
  // Used in one of two places below: as the trigger of the tooltip that gives the reason for a
  // disabled row, or directly as the content.
  const body = <OptionBody option={item} isActive={isActive} tooltipPlacements={optionTooltipAllowedPlacements} />;

  function handleClick(event: MouseEvent) {
    // React events bubble through portals to the React ancestors, so without this a click on a row
    // would also reach click handlers around the picker.
    event.stopPropagation();
    // The row is marked as disabled only through aria-disabled and its style, so the handler
    // itself has to refuse the choice.
    if (item.disabled) return;
    handleSelect(item.key, onAfterSelect);
    // Single mode ends here: the highlight is dropped and focus isn't moved.
    if (mode === "single") return setActiveIndex(null);
    // In multi mode the user can go on choosing, so focus goes back to the search field or,
    // without one, to the trigger, provided that it is an HTML element.
    if (inputRef.current) inputRef.current.focus();
    else if (refs.domReference.current instanceof HTMLElement) refs.domReference.current.focus();
    // With a search field the highlight is dropped; without one it stays on the clicked row, so
    // that the next arrow key has a place to start from.
    setActiveIndex(inputRef.current ? null : index);
  }

  return (
    <Pressable
      {...getItemProps({
        // Keep focus in the search field.
        onMouseDown: (event) => event.preventDefault(),
        onClick: handleClick,
      })}
      ref={(element: HTMLDivElement | null) => {
        // React passes null when the row unmounts, so a row that leaves the virtual list doesn't
        // leave a detached element behind in its slot.
        listRef.current[index] = element;
      }}
      id={item.key}
      role="option"
      tabIndex={-1}
      aria-posinset={index + 1}
      aria-setsize={options.length}
      aria-selected={isChosen}
      aria-disabled={item.disabled || undefined}
      aria-description={item.disabledReason}
      pressed={isActive && isActiveItemPressed}
      className={classNames(
        styles["picker-option__wrapper"],
        index === 0 && styles["picker-option__wrapper__first"],
        index === options.length - 1 && styles["picker-option__wrapper__last"],
      )}
    >
      <div
        aria-current={isActive || undefined}
        className={classNames(
          styles["picker-option"],
          item.disabled && styles["picker-option--disabled"],
          isChosen && styles["picker-option--selected"],
          item.withDivider && styles["picker-option--with-divider"],
        )}
      >
        <PressContent whilePress={pressMotion} className={styles["picker-option__content"]}>
          {item.disabledReason ? (
            <Tooltip
              kind="invert"
              placement="right"
              portal
              isVisible={isActive || undefined}
              triggerClassName={styles["picker-option__content"]}
              triggerRenderer={body}
            >
              {item.disabledReason}
            </Tooltip>
          ) : (
            body
          )}
          {isChosen && <Icon source={Check} size="small" className={styles["picker-option__check"]} />}
        </PressContent>
      </div>
    </Pressable>
  );
}

interface OptionBodyProps {
  /**
   * Compared by reference in the memo. The provider copies nonRemovable options whenever it
   * filters again, so the bodies of those rows re-render then.
   */
  option: PickerOption;
  isActive: boolean;
  /**
   * Should keep its identity between renders: an array built anew each time would defeat the memo
   * for all rows.
   */
  tooltipPlacements: TooltipProps["allowedPlacements"];
}

/** Memoized, so that most rows don't re-render while the user types or moves through the list. */
const OptionBody = memo(({ option, isActive, tooltipPlacements }: OptionBodyProps) => {
  const { name, secondaryText, icon, avatar, customElement, disabled } = option;
  // A custom body replaces the whole content, so icon, avatar and secondary text of such an option
  // don't show.
  if (customElement?.listItemBody)
    return <div className={styles["picker-option__custom"]}>{customElement.listItemBody}</div>;
  return (
    <>
      {icon && <Icon source={icon} size="small" className={styles["picker-option__icon"]} />}
      {avatar && (
        <Avatar size="2xs" text={name} {...avatar} alt={name} aria-hidden className={styles["picker-option__avatar"]} />
      )}
      <div className={styles["picker-option__label-container"]}>
        <Text as="div" bold={Boolean(secondaryText)} aria-disabled={disabled || undefined}>
          <OverflowTooltipText text={name} forceOpen={isActive} tooltip={{ allowedPlacements: tooltipPlacements }} />
        </Text>
        {secondaryText && (
          <Text as="div" size="sm" className={styles["picker-option__secondary-label"]}>
            {secondaryText}
          </Text>
        )}
      </div>
    </>
  );
});
