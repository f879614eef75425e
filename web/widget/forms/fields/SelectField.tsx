/*
 * Renders a drop-down whose answer in the form state is an option's value, while the select
 * element itself works with positions. Picking stores the position locally and the value in the
 * form. On each render the position is checked against the form's value, so a value set elsewhere
 * still shows the right option.
 */
import styled from "@emotion/styled";
import { useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import type { FormFieldOption } from "../../store/records.types";
import type { Localize, TextKey } from "../../store/texts";
import { useFormField } from "../form-state";
import { Field, FieldError, FieldLabel, type FieldProps, inputStyles } from "./field-parts";
import { useFieldId } from "./use-form-text-field";

const Box = styled.div(({ theme }) => ({
  position: "relative",
  svg: {
    position: "absolute",
    top: 13,
    insetInlineEnd: 10,
    color: theme.colors.secondaryTextColor,
    pointerEvents: "none",
  },
}));

const Select = styled.select(inputStyles, {
  paddingInlineEnd: 34,
  appearance: "none",
  textOverflow: "ellipsis",
  cursor: "pointer",
});

/** An option's `meta` is a text key, such as whether anybody of a team is there. */
function optionText({ label, meta }: FormFieldOption, localize: Localize) {
  // A label "Sales" with a meta whose text is "away" reads "Sales (away)". If the lookup gives an
  // empty text, the key itself is shown.
  return meta ? `${label} (${localize(meta as TextKey) || meta})` : label;
}

export function SelectField({
  name,
  label,
  required,
  options = [],
  localize,
}: FieldProps & { options?: FormFieldOption[]; localize: Localize }) {
  const id = useFieldId(name);
  const field = useFormField(name, "");
  // Two options may share a value (two choices that lead to one team), so the list goes by position.
  const [lastPicked, setLastPicked] = useState(-1);
  // An empty value means no answer, even if an option has an empty value too.
  const isAnswer = (option?: FormFieldOption) => field.value !== "" && option?.value === field.value;
  // If options 0 and 1 both have the value "x" and the second is picked, lastPicked is 1 and stays
  // selected; a search by value alone would jump back to 0. Without a matching pick the first
  // option with the value is taken, or -1 if there is none.
  const position = isAnswer(options[lastPicked]) ? lastPicked : options.findIndex(isAnswer);

  function pick(index: number) {
    setLastPicked(index);
    // The placeholder comes first in the list, so the caller subtracts one from the selected
    // index. Choosing the placeholder gives -1, finds no option and clears the answer.
    field.onChange(options[index]?.value ?? "");
  }

  return (
    <Field>
      <FieldLabel htmlFor={id} label={label} required={required} />
      <Box>
        <Select
          id={id}
          name={name}
          ref={field.ref}
          value={position < 0 ? "" : position}
          aria-required={required}
          aria-invalid={field.error !== undefined}
          aria-errormessage={`${id}-error`}
          onChange={({ target }) => pick(target.selectedIndex - 1)}
          onBlur={field.onBlur}
        >
          <option value="">{localize("forms_choose")}</option>
          {[...options.entries()].map(([index, option]) => (
            <option key={index} value={index}>
              {optionText(option, localize)}
            </option>
          ))}
        </Select>
        <ChevronDown width={18} height={18} aria-hidden />
      </Box>
      <FieldError id={`${id}-error`}>{field.error}</FieldError>
    </Field>
  );
}
