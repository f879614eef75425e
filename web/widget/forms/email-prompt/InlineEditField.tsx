/*
 * Renders one customer detail either as an editor or as a value with an edit button. The
 * useInlineEdit hook decides which of the two shows and owns the text, the error and the submit
 * state. With a country code the hook works on the national part only, and this component joins
 * the calling code to it before validating or submitting. Both views use the same element id,
 * which lets the focus move from one to the other.
 */
import styled from "@emotion/styled";
import { type FormEvent, useId, useRef, useState } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { Edit } from "@/icons/lib/Edit";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { WidgetActionButton } from "../../elements/buttons";
import type { CustomerField } from "../../store/records.types";
import { markdownToPlainText } from "../../text/parse-markdown";
import { Field, FieldError, focusOutline, Input, Label } from "../fields/field-parts";
import { CallingCodeInput } from "../fields/PhoneField";
import { ForwardArrow } from "../steps/arrows";
import { type InlineEditOptions, useInlineEdit } from "./use-inline-edit";

const Form = Field.withComponent("form");

const Line = styled.div({
  display: "flex",
  alignItems: "center",
  gap: 6,
  "> [type=submit]": { flex: "none", width: 44, padding: 0 },
});

const PlainButton = styled.button(({ theme }) => ({
  display: "flex",
  alignItems: "center",
  minHeight: 32,
  padding: "0 8px",
  border: 0,
  borderRadius: 8,
  background: "none",
  color: theme.colors.secondaryTextColor,
  font: "inherit",
  ":enabled": { cursor: "pointer" },
  ":enabled:hover": { color: theme.colors.primaryTextColor },
  ":focus-visible": focusOutline(theme),
}));

/**
 * A muted button sets no colour of its own, so the secondary colour of PlainButton stays in force.
 */
const ValueButton = styled(PlainButton)<{ isMuted: boolean }>(({ isMuted, theme }) => ({
  flex: 1,
  minWidth: 0,
  padding: 0,
  color: isMuted ? undefined : theme.colors.primaryTextColor,
  fontSize: 14,
  fontWeight: isMuted ? 400 : 600,
  overflowWrap: "anywhere",
  textAlign: "start",
}));

/**
 * Supplies the phone number handling from outside, so the field itself knows nothing of number
 * formats.
 */
export interface CountryCode {
  defaultValue: string;
  label: string;
  /**
   * Takes the calling code away from a full number; the result is the value that the editor starts
   * with.
   */
  splitOff: (callingCode: string, number: string) => string;
  /**
   * Puts the number together again; its result goes to validate and onSubmit.
   */
  compose: (callingCode: string, nationalNumber: string) => string;
  /**
   * Formats the full number for the closed view only, never for the editor.
   */
  formatForDisplay: (number: string) => string;
}

interface InlineEditFieldProps extends InlineEditOptions {
  /**
   * Also the name of the input, and so the key under which EmailPromptRow keeps the typed answer
   * in the draft.
   */
  name: CustomerField;
  /** The question that the field answers, in Markdown. */
  label: string;
  /**
   * With it the question becomes a hidden description of the input; without it the question is the
   * accessible name.
   */
  fieldLabel?: string;
  countryCode?: CountryCode;
  placeholder?: string;
  inputType?: string;
  autoComplete?: string;
  pattern?: string;
  /** What the pattern asks for. */
  title?: string;
  autoFocus?: boolean;
  /**
   * Stands in the closed view when there is no value, for instance after an optional field was
   * skipped.
   */
  emptyValueText?: string;
  submitLabel: string;
  editLabel: string;
}

export function InlineEditField(props: InlineEditFieldProps) {
  const { value, fieldLabel, countryCode, frozen, validate, onSubmit, inputType = "text" } = props;
  const id = useId();
  // The default only sets the first value; afterwards the code changes through its own input
  // alone.
  const [code, setCode] = useState(countryCode?.defaultValue ?? "");
  // Without a country code the text passes through unchanged.
  const compose = (text: string) => countryCode?.compose(code, text) ?? text;
  // The props are spread first so that the wrapped value, validate and onSubmit replace the plain
  // ones. The hook compares the typed text with the value, so the value has to be split in the
  // same way as the text.
  const edit = useInlineEdit({
    ...props,
    value: value && countryCode ? countryCode.splitOff(code, value) : value,
    validate: validate && ((text) => validate(compose(text))),
    onSubmit: onSubmit && ((text, trigger) => onSubmit(compose(text), trigger)),
  });
  // A click outside closes an editor with a confirmed value, and submits an optional one that was
  // left empty.
  useClickOutside([edit.formRef], edit.onClickOutside);

  // Opening and closing the editor replaces the element that has the focus.
  const keepsFocus = useRef(false);
  useUpdateEffect(() => {
    // The focus falls to the body when its element is removed. Any other active element means that
    // the customer has moved on, and the focus stays there. The id finds the input after opening
    // and the value button after closing.
    if (keepsFocus.current && document.activeElement === document.body) document.getElementById(id)?.focus();
    keepsFocus.current = false;
  }, [edit.showInput]);

  function handleSubmit(event: FormEvent) {
    event.preventDefault();
    // Keeps the submit from handlers further up in the React tree, while preventDefault stops the
    // browser from loading a page.
    event.stopPropagation();
    // Set before the submit starts, because the editor closes later, once the promise has
    // resolved. The effect above then reads the flag.
    keepsFocus.current = true;
    edit.onSubmit();
  }

  function openEditor() {
    keepsFocus.current = true;
    edit.onEditButtonClick();
  }

  const plainLabel = markdownToPlainText(props.label);
  // Built from the full value in the props, not from the split one in the hook, so the calling
  // code is shown too.
  const shownValue = value ? (countryCode?.formatForDisplay(value) ?? value) : (props.emptyValueText ?? "");
  return (
    <Form ref={edit.formRef} onSubmit={handleSubmit}>
      {fieldLabel && <Label htmlFor={edit.showInput ? id : undefined}>{fieldLabel}</Label>}
      {edit.showInput ? (
        <Line key="editor">
          {fieldLabel && (
            <span id={`${id}-description`} hidden>
              {plainLabel}
            </span>
          )}
          {countryCode && (
            <CallingCodeInput
              type="tel"
              autoComplete="tel-country-code"
              aria-label={countryCode.label}
              placeholder={countryCode.defaultValue}
              readOnly={frozen}
              value={code}
              onChange={({ target }) => {
                setCode(target.value);
                // The error was about the whole number, so a new calling code makes it out of date
                // just as new text does.
                edit.clearError();
              }}
            />
          )}
          <Input
            id={id}
            name={props.name}
            type={inputType}
            autoComplete={props.autoComplete}
            pattern={props.pattern}
            title={props.title}
            autoFocus={props.autoFocus}
            readOnly={frozen}
            placeholder={props.placeholder}
            aria-label={fieldLabel ? undefined : plainLabel}
            aria-describedby={fieldLabel ? `${id}-description ${id}-error` : `${id}-error`}
            aria-invalid={edit.error !== undefined}
            value={edit.inputValue}
            onChange={edit.onInputChange}
          />
          <WidgetActionButton
            type="submit"
            aria-label={props.submitLabel}
            disabled={frozen || (!props.optional && edit.inputValue.trim() === "")}
            pending={edit.isSubmitting}
          >
            {!edit.isSubmitting && <ForwardArrow />}
          </WidgetActionButton>
        </Line>
      ) : (
        <Line key="value">
          <ValueButton
            id={id}
            type="button"
            isMuted={!value}
            disabled={frozen || !edit.active}
            aria-label={fieldLabel && `${fieldLabel} ${shownValue}`.trim()}
            onClick={openEditor}
          >
            {shownValue}
          </ValueButton>
          {edit.active && (
            <PlainButton type="button" aria-label={props.editLabel} disabled={frozen} onClick={openEditor}>
              <Edit width={16} height={16} aria-hidden />
            </PlainButton>
          )}
        </Line>
      )}
      <FieldError id={`${id}-error`}>{edit.showInput ? edit.error : undefined}</FieldError>
    </Form>
  );
}
