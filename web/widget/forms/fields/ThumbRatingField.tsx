/*
 * Shows a rating as two thumbs, which are icons under invisible native radios, and sends a choice
 * as soon as it is made. A click or the Enter key goes through `toggle`, which turns a second
 * press of the chosen thumb into an empty rating, and then through `rate`, which updates the form
 * before it asks the store to update the chat. `THUMBS` and `useRatingField` are exported so that
 * another rating control can share the same values and the same way of sending.
 */
import styled from "@emotion/styled";
import { Fragment, type KeyboardEvent, type MouseEvent } from "react";
import { noop } from "@/foundation/async/noop";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { getCurrentChatId } from "../../store/conditions";
import type { Rate } from "../../store/records.types";
import { useApplicationState, useLocalize, useWidgetStore } from "../../store/store-context";
import { RATE_COMMENT } from "../form-answers";
import { useFormField } from "../form-state";
import { FieldGroup, groupErrorId } from "./FieldGroup";
import { CoveringInput, type FieldProps, focusOutline, keepFocus } from "./field-parts";
import { useFieldId } from "./use-form-text-field";

export const THUMBS = [
  { rate: "good", Icon: ThumbUp, nameKey: "rate_me_good_tooltip", tone: "success" },
  { rate: "bad", Icon: ThumbDown, nameKey: "rate_me_bad_tooltip", tone: "error" },
] as const;

const Row = styled.div({ display: "flex", alignItems: "center", justifyContent: "center", gap: 16, padding: "4px 0" });

const Divider = styled.span(({ theme }) => ({ width: 1, height: 28, background: theme.colors.borderSubtle }));

/**
 * The `+` selectors need the icon to be the very next sibling of the input. An element between
 * them would end the hover, checked and focus looks. With its padding outside the 24 pixel icon,
 * the circle measures 24 + 2 × 12 = 48 pixels.
 */
const Thumb = styled.span<{ tone: "success" | "error" }>(({ theme, tone }) => ({
  position: "relative",
  svg: {
    display: "block",
    boxSizing: "content-box",
    padding: 12,
    borderRadius: "50%",
    background: theme.colors.surfaceVariant,
    color: theme.colors.secondaryTextColor,
    transition: "background 150ms, color 150ms",
  },
  "input:hover + svg": { color: theme.colors[tone] },
  "input:checked + svg": { background: theme.colors[tone], color: theme.colors.surface },
  "input:focus-visible + svg": focusOutline(theme),
}));

/** Binds a rating of the surrounding form. It is sent as soon as it is given, since many leave before the last step. */
export function useRatingField(name: string) {
  const store = useWidgetStore();
  const field = useFormField<Rate | "">(name, "");

  function rate(value: Rate | "") {
    // The form changes first, so the choice shows without waiting for the request, and a failed
    // request does not undo it. An empty string means no rating in the form and is sent as null.
    field.onChange(value);
    // What is refused here comes with the form's answers.
    store.requestUpdateChat(getCurrentChatId(store), { properties: { rate: value || null } }).catch(noop);
  }
  return { ...field, rate };
}

export function ThumbRatingField({ name, label, required = false }: FieldProps) {
  const localize = useLocalize();
  const mobile = useApplicationState("mobile");
  const id = useFieldId(name);
  const field = useRatingField(name);
  // With "good" chosen, pressing good again gives "" and pressing bad gives "bad".
  const toggle = (rate: Rate) => field.rate(field.value === rate ? "" : rate);

  // `detail` counts pointer clicks, so it is 0 when the keyboard caused the click.
  function handleClick({ currentTarget: { form }, detail }: MouseEvent<HTMLInputElement>, rate: Rate) {
    toggle(rate);
    // Who has clicked goes on to type the comment that appears now. A keyboard user moves there by themselves.
    if (detail === 0 || mobile) return;
    // The comment may be rendered only after the new rating has reached React, so the lookup waits
    // for the next frame. `form` is read from the event beforehand, since React clears
    // `currentTarget` after the handler. `namedItem` gives null if no comment is shown, which the
    // `instanceof` check covers.
    requestAnimationFrame(() => {
      const comment = form?.elements.namedItem(RATE_COMMENT);
      if (comment instanceof HTMLElement) comment.focus();
    });
  }

  function handleKeyDown(event: KeyboardEvent, rate: Rate) {
    if (event.key !== "Enter") return;
    // Enter in a radio would otherwise submit the surrounding form.
    event.preventDefault();
    toggle(rate);
  }

  return (
    <FieldGroup id={id} kind="radio" label={label} required={required} field={field}>
      <Row>
        {THUMBS.map(({ rate, Icon, nameKey, tone }, index) => (
          <Fragment key={rate}>
            {index > 0 && <Divider />}
            <Thumb tone={tone}>
              <CoveringInput
                ref={index === 0 ? field.ref : undefined}
                type="radio"
                name={id}
                value={rate}
                checked={field.value === rate}
                aria-label={localize(nameKey)}
                aria-required={required}
                aria-describedby={groupErrorId(id)}
                // A second click clears the choice, and a checked radio reports no change.
                onChange={noop}
                onClick={(event) => handleClick(event, rate)}
                onKeyDown={(event) => handleKeyDown(event, rate)}
                onMouseDown={keepFocus}
              />
              <Icon width={24} height={24} aria-hidden />
            </Thumb>
          </Fragment>
        ))}
      </Row>
    </FieldGroup>
  );
}
