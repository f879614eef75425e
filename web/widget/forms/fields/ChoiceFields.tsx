/*
 * Renders radio buttons and checkboxes from one shared component. ChoiceField reads the answer
 * from the form state, treats it as a list for both kinds, and writes back a single string for
 * radio or an array for checkboxes. Each Option pairs a real input with a drawn glyph that follows
 * the input's state through CSS alone. FieldGroup adds the label, the error and the blur handling.
 */
import styled from "@emotion/styled";
import type { ComponentProps, FocusEvent } from "react";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { useFormField } from "../form-state";
import { FieldGroup, groupErrorId } from "./FieldGroup";
import { CoveringInput, type FieldProps, focusOutline, keepFocus } from "./field-parts";
import { useFieldId } from "./use-form-text-field";

/**
 * For boxed options the border marks the chosen one through :has(:checked), so no state has to be
 * passed down. Without boxes the label rule is false and adds nothing.
 */
const Options = styled.div<{ isBoxed?: boolean }>(({ isBoxed, theme }) => ({
  display: "flex",
  flexDirection: "column",
  gap: isBoxed ? 6 : 0,
  "> label": isBoxed && {
    padding: "9px 12px",
    border: `1px solid ${theme.colors.borderSubtle}`,
    borderRadius: 10,
    background: theme.colors.surface,
    ":hover, :has(:checked)": { borderColor: theme.colors.quickRepliesColor },
  },
}));

/**
 * The label is the positioning context for what lies inside it, and links are raised to a higher
 * layer than the rest of the option.
 */
const OptionLabel = styled.label(({ theme }) => ({
  position: "relative",
  display: "flex",
  gap: 10,
  padding: "5px 0",
  color: theme.colors.primaryTextColor,
  fontSize: 14,
  lineHeight: "20px",
  overflowWrap: "anywhere",
  a: { position: "relative", zIndex: 2, color: "inherit" },
}));

/**
 * The selectors use "input + &", so the glyph has to come directly after the input. The mark is
 * present all the time and merely scaled to zero, which allows it to grow in when checked.
 */
const Glyph = styled.svg<{ isRound: boolean }>(({ isRound, theme }) => ({
  flex: "none",
  boxSizing: "border-box",
  width: 16,
  height: 16,
  marginTop: 2,
  borderRadius: isRound ? "50%" : 4,
  boxShadow: `inset 0 0 0 1.5px ${theme.colors.secondaryTextColor}`,
  color: theme.colors.ctaText,
  "> *": { transformOrigin: "center", transform: "scale(0)", transition: "transform 150ms ease-out" },
  "input:checked + &": { background: theme.colors.cta, boxShadow: `inset 0 0 0 1px ${theme.colors.quickRepliesColor}` },
  "input:checked + & > *": { transform: "none" },
  "input:focus-visible + &": focusOutline(theme),
}));

/**
 * All remaining props, including the ref, go to the input itself.
 */
function Option({ label, ...input }: ComponentProps<"input"> & { label: string }) {
  const isRound = input.type === "radio";
  return (
    <OptionLabel>
      <CoveringInput {...input} onMouseDown={keepFocus} />
      <Glyph isRound={isRound} viewBox="0 0 16 16" aria-hidden>
        {isRound ? (
          <circle cx="8" cy="8" r="3" fill="currentColor" />
        ) : (
          <path
            d="M4.2 8.3l2.5 2.5 5.1-5.4"
            fill="none"
            stroke="currentColor"
            strokeWidth="2"
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        )}
      </Glyph>
      <span>
        <MarkdownTemplate template={label} preserveLists />
      </span>
    </OptionLabel>
  );
}

export interface ChoiceFieldProps extends FieldProps {
  options?: { label: string; value: string }[];
  /** Renders each option as a box. */
  isCustomFormField?: boolean;
  onOptionFocus?: (event: FocusEvent<HTMLInputElement>) => void;
}

function ChoiceField({
  kind,
  name,
  options = [],
  isCustomFormField,
  onOptionFocus,
  ...labelProps
}: ChoiceFieldProps & { kind: "radio" | "checkbox" }) {
  const id = useFieldId(name);
  const field = useFormField<string | string[]>(name, []);
  // Brings both shapes to a list: "a" becomes ["a"], ["a", "b"] stays as it is, and the empty
  // string becomes an empty list rather than one empty choice.
  const chosen = field.value === "" ? [] : [field.value].flat();

  function choose(value: string, isChecked: boolean) {
    // A radio button replaces the answer, so the other options need no attention.
    if (kind === "radio") return field.onChange(value);
    // The changed option follows its new checked state, the others keep theirs.
    const isChosen = (candidate: string) => (candidate === value ? isChecked : chosen.includes(candidate));
    // Filtering the options keeps their order whatever the order of clicks. With options a, b, c
    // and c chosen, checking a gives ["a", "c"]; unchecking c then gives ["a"]. A stored value
    // that is no longer among the options drops out.
    field.onChange(options.map((option) => option.value).filter(isChosen));
  }

  return (
    <FieldGroup id={id} kind={kind} field={field} label={labelProps.label} required={labelProps.required}>
      <Options isBoxed={isCustomFormField}>
        {options.map(({ label, value }, index) => {
          // Made from the position, so options with equal values still have distinct ids and keys.
          // The inputs share the group id as their name, which is what makes the browser treat
          // radio buttons as one group. The form's ref goes to the first option only, as the field
          // has one ref but many inputs.
          const optionId = `${id}_${index}`;
          return (
            <Option
              key={optionId}
              id={optionId}
              ref={index === 0 ? field.ref : undefined}
              type={kind}
              name={id}
              label={label}
              value={value}
              checked={chosen.includes(value)}
              aria-describedby={groupErrorId(id)}
              onChange={({ target }) => choose(value, target.checked)}
              onFocus={onOptionFocus}
            />
          );
        })}
      </Options>
    </FieldGroup>
  );
}

export const RadioGroupField = (props: ChoiceFieldProps) => <ChoiceField {...props} kind="radio" />;

export const CheckboxGroupField = (props: ChoiceFieldProps) => <ChoiceField {...props} kind="checkbox" />;
