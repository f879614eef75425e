/*
 * Puts together a form field with a trigger and a list for choosing one option or several.
 * `Picker` brings the parent's selection into one shape and sets up two contexts, selection
 * outside and floating inside, because the floating part reads the options and the search from the
 * selection. `PickerBody` sits below both, so it can read them and decide on labels, search and
 * read-only display. The parent owns the selection: a choice goes out through `onSelect` and shows
 * only once it comes back as `selected`.
 */
import { type InputHTMLAttributes, type ReactNode, useId, useMemo, useRef } from "react";
import { noop } from "@/foundation/async/noop";
import { classNames } from "../class-names";
import { type FieldFrameProps, FormFieldWrapper, fieldNotesId } from "../field/FormFieldWrapper";
import { useFieldContext } from "../field/field-context";
import type { TooltipProps } from "../tooltip/tooltip.types";
import { MultiPickerTriggerBody } from "./MultiPickerTriggerBody";
import { type PickerFloatingOptions, PickerFloatingRoot } from "./PickerFloatingRoot";
import { PickerList, type PickerListProps } from "./PickerList";
import { PickerReadOnly } from "./PickerReadOnly";
import selectionStyles from "./PickerSelectionDisplay.module.css";
import { PickerSelectionProvider } from "./PickerSelectionProvider";
import { PickerTrigger } from "./PickerTrigger";
import type { PickerMode, PickerOption, PickerSelectHandler, PickerSize } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";
import { SinglePickerTriggerBody } from "./SinglePickerTriggerBody";

export interface PickerProps
  extends FieldFrameProps,
    PickerFloatingOptions,
    Pick<PickerListProps, "listClassName" | "virtuosoProps" | "footerItem" | "floatingRef"> {
  /**
   * Ties the label and the notes to the trigger. A generated id is used if this is missing.
   */
  id?: string;
  mode?: PickerMode;
  options?: PickerOption[];
  /** In a single choice the first one counts. */
  selected?: PickerOption[] | null;
  /** Called with the new selection, of one in a single choice, or null once it was cleared. */
  onSelect?: PickerSelectHandler;
  size?: PickerSize;
  /**
   * Also names the field for assistive technology when there is neither a label nor an `ariaLabel`
   * or `ariaLabelledBy`.
   */
  placeholder?: string;
  /** "auto" offers a search field for lists of more than `searchThreshold` options. */
  searchMode?: "never" | "auto" | "always";
  /**
   * 10 unless given. The comparison is strict: 10 options get no search field, 11 do.
   */
  searchThreshold?: number;
  noSearchResultText?: string;
  noDataFallbackText?: string;
  /** Several choices only: a row that selects all. */
  selectAllOptionText?: string;
  /** Several choices only: a line of text in place of the tags. */
  formatSelectedSummary?: (selected: PickerOption[]) => ReactNode;
  clearSearchAfterSelection?: boolean;
  /**
   * Takes away the Delete key on the trigger as well, not just the button.
   */
  hideClearButton?: boolean;
  disabled?: boolean;
  required?: boolean;
  /**
   * `errorMessage` is shown only while this is true, so a parent may pass the message all the
   * time.
   */
  error?: boolean;
  ariaLabel?: string;
  ariaLabelledBy?: string;
  /**
   * `readOnly: true` in here turns the whole field into its read-only display.
   */
  inputProps?: InputHTMLAttributes<HTMLInputElement>;
  /**
   * Goes before the value from the surrounding field context, even when it is false.
   */
  isEmpty?: boolean;
  /**
   * Gives the list the width of the trigger.
   */
  listFullWidth?: boolean;
  optionTooltipAllowedPlacements?: TooltipProps["allowedPlacements"];
  className?: string;
  "data-testid"?: string;
}

/**
 * One shared array for "nothing". A new `[]` in each render would look like a change to hooks and
 * contexts that compare by identity.
 */
const NONE: PickerOption[] = [];

/** A field for choosing one option or several from a list. */
export function Picker(props: PickerProps) {
  const { mode = "single", options = NONE, selected, onSelect = noop, listFullWidth, footerItem } = props;
  const inputRef = useRef<HTMLInputElement>(null);
  const isSingle = mode === "single";
  // `slice` makes a new array each time, so the result is kept until `selected` or the mode
  // changes. In a single choice [Apple, Banana] becomes [Apple]; null and undefined become `NONE`.
  const selection = useMemo(() => (isSingle ? selected?.slice(0, 1) : selected) ?? NONE, [isSingle, selected]);
  // The order of the providers matters: `PickerFloatingRoot` uses the selection context and would
  // fail outside it. The select-all text is dropped in a single choice, where such a row would
  // make no sense.
  return (
    <PickerSelectionProvider
      options={options}
      selected={selection}
      onSelect={onSelect}
      inputRef={inputRef}
      shouldSelectOnlyOneItem={isSingle}
      selectAllOptionText={isSingle ? undefined : props.selectAllOptionText}
      clearSearchAfterSelection={props.clearSearchAfterSelection}
      optionTooltipAllowedPlacements={props.optionTooltipAllowedPlacements}
    >
      <PickerFloatingRoot
        defaultOpen={props.defaultOpen}
        isVisible={props.isVisible}
        onOpen={props.onOpen}
        onClose={props.onClose}
        placement={props.placement}
        floatingStrategy={props.floatingStrategy}
        useClickHookProps={props.useClickHookProps}
        useDismissHookProps={props.useDismissHookProps}
        minListHeight={props.minListHeight}
        maxListHeight={props.maxListHeight}
        fullWidth={listFullWidth}
        hasFooter={footerItem !== undefined}
      >
        <PickerBody {...props} mode={mode} options={options} />
      </PickerFloatingRoot>
    </PickerSelectionProvider>
  );
}

/**
 * Must be a component of its own, since `Picker` renders the providers and can't read their
 * contexts itself. It draws either the read-only names or the trigger with its list, never both.
 */
function PickerBody({
  id: givenId,
  mode,
  options,
  size = "medium",
  searchMode = "auto",
  searchThreshold = 10,
  placeholder: ownPlaceholder,
  noSearchResultText = "No results found",
  noDataFallbackText = "No data",
  formatSelectedSummary,
  hideClearButton,
  disabled,
  required,
  error = false,
  errorMessage,
  labelText,
  labelAdornment,
  labelRightNode,
  boldLabel,
  inline,
  description,
  addMarginBottom,
  readOnly: isReadOnlyItself = false,
  isEmpty,
  ariaLabel,
  ariaLabelledBy,
  inputProps,
  listClassName,
  virtuosoProps,
  footerItem,
  floatingRef,
  className,
  "data-testid": testId,
}: PickerProps & { mode: PickerMode; options: PickerOption[] }) {
  // Called even if an id was given, because hooks have to run in the same order in each render.
  const generatedId = useId();
  const id = givenId ?? generatedId;
  const context = useFieldContext();
  const { selected } = usePickerSelectionContext();
  const { isPickerOpen } = usePickerFloatingContext();
  const isSingle = mode === "single";
  // Any one of the three is enough. A field can't opt out of a read-only context by passing
  // `readOnly={false}`.
  const readOnly = context.readOnly || isReadOnlyItself || inputProps?.readOnly === true;

  // Counts the options from the props, not the ones a search has left. Otherwise a search that
  // cuts 11 options down to 3 would remove the very field being typed in.
  const isSearchable = searchMode === "always" || (searchMode === "auto" && options.length > searchThreshold);
  const selectPlaceholder = isSingle ? "Select option" : "Select options";
  // Three steps: the caller's own text, then "Search options" if there is a search field, then the
  // wording for one or several. An empty string counts as the caller's own text because of `??`.
  const placeholder = ownPlaceholder ?? (isSearchable ? "Search options" : selectPlaceholder);
  const shownError = error ? errorMessage : undefined;
  // `||` treats an empty label as missing. With a real label this stays undefined, since an
  // `aria-label` would override the visible label's text.
  const fallbackName = labelText || ariaLabelledBy ? undefined : placeholder;

  // While a single choice is searched, its name serves as the search field's placeholder, so it
  // stays readable in the empty field. The description is referenced only if an error or
  // description is there to point to. The class for tags is left out when a summary replaces them
  // or nothing is chosen.
  return (
    <div className={classNames(isSingle ? "single-picker" : "multi-picker", className)} data-testid="picker-wrapper">
      <FormFieldWrapper
        labelFor={id}
        {...{ labelText, labelAdornment, labelRightNode, boldLabel, inline, description, addMarginBottom, readOnly }}
        errorMessage={shownError}
        isEmpty={isEmpty ?? context.isEmpty}
      >
        {readOnly ? (
          <PickerReadOnly selected={selected} noDataFallbackText={noDataFallbackText} />
        ) : (
          <>
            <PickerTrigger
              {...{ id, mode, size, placeholder, isSearchable, hideClearButton, disabled, required, error, inputProps }}
              searchPlaceholder={(isSingle && selected[0]?.name) || placeholder}
              aria-label={ariaLabel || fallbackName}
              aria-labelledby={ariaLabelledBy}
              aria-describedby={shownError || description ? fieldNotesId(id) : undefined}
              data-testid={testId}
              className={
                isSingle || formatSelectedSummary || selected.length === 0
                  ? undefined
                  : selectionStyles[`multi-picker--with-items--${size}`]
              }
            >
              {isSingle ? (
                <SinglePickerTriggerBody size={size} isSearching={isSearchable && isPickerOpen} />
              ) : (
                <MultiPickerTriggerBody {...{ size, disabled, formatSelectedSummary }} />
              )}
            </PickerTrigger>
            <PickerList
              {...{ mode, noSearchResultText, listClassName, virtuosoProps, footerItem, floatingRef }}
              ariaLabel={ariaLabel || (typeof labelText === "string" ? labelText : placeholder)}
            />
          </>
        )}
      </FormFieldWrapper>
    </div>
  );
}
