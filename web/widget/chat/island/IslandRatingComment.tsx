/*
 * Shows the given rate as a coloured mark, with a text field for a comment and a close button. The
 * text lives in local state, and both the send key and the button end in `submit`, which sends it
 * to the store and then calls `onClose`. Escape and the close button call `onClose` directly, and
 * the text is dropped. The parent decides what closing means and unmounts the form.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type KeyboardEvent, useId, useRef, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { IconButton } from "../../elements/buttons";
import { InlineField, InlineSubmitButton } from "../../elements/InlineField";
import { CloseIcon, SendIcon } from "../../elements/icons/widget-icons";
import { Column } from "../../elements/layout";
import { isSendKey } from "../../elements/TextComposer";
import type { Rate } from "../../store/records.types";
import { useIsPreview, useLocalize, useWidgetStore } from "../../store/store-context";
import { RATE_ICONS } from "../rating/RatingButtons";
import { sendRateComment } from "../rating/rating-state";

/**
 * Without a `to` step, the animation ends at the element's own style.
 */
const pop = keyframes({ from: { scale: "0.4", opacity: 0 } });
const enter = keyframes({ from: { opacity: 0, translate: "0 -6px" } });

const Section = styled(Column)({
  width: 240,
  maxWidth: "100%",
  gap: 8,
  fontSize: 13,
  lineHeight: "18px",
  textAlign: "center",
  animation: `${enter} 250ms ease-out`,
});

const RateMark = styled.div<{ rate: Rate }>(({ theme: { colors, easings }, rate }) => ({
  alignSelf: "center",
  display: "flex",
  padding: 8,
  borderRadius: "50%",
  background: rate === "good" ? colors.success : colors.error,
  color: rate === "good" ? colors.successContrast : colors.errorContrast,
  animation: `${pop} 350ms ${easings.spring3}`,
}));

const CloseButton = styled(IconButton)({ position: "absolute", top: -4, insetInlineEnd: -4 });

/** Asks for a comment inside the island, after a rate was given there. */
export function IslandRatingComment({ variant, onClose }: { variant: Rate; onClose: () => void }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const isPreview = useIsPreview();
  // Ties the label to the field, with an id that stays unique if the form is rendered more than
  // once on a page.
  const fieldId = useId();
  const fieldRef = useRef<HTMLTextAreaElement>(null);
  const closeRef = useRef<HTMLButtonElement>(null);
  // A ref rather than state, because it changes at once: a second press before the next render
  // already sees it.
  const wasSubmitted = useRef(false);
  const [comment, setComment] = useState("");
  // In a preview the field is disabled and can't take focus, so the close button gets it.
  // `preventScroll` keeps the page from jumping to the form.
  useMountEffect(() => (isPreview ? closeRef : fieldRef).current?.focus({ preventScroll: true }));

  function submit() {
    // Text of only spaces isn't sent, which matches the disabled button; the send key needs the
    // check here because it bypasses that button.
    if (isPreview || !comment.trim() || wasSubmitted.current) return;
    wasSubmitted.current = true;
    // The comment goes out as typed, with its outer spaces; `trim` serves only for the check.
    sendRateComment(store, comment, variant);
    onClose();
  }

  function handleKeyDown(event: KeyboardEvent<HTMLTextAreaElement>) {
    const field = event.currentTarget;
    if (isSendKey(event)) {
      // Keeps the key from also typing a line break into the field.
      event.preventDefault();
      submit();
    } else if (event.key === "Enter" && (event.metaKey || event.ctrlKey)) {
      // Browsers insert a line break only with Shift.
      event.preventDefault();
      // Replaces the selection and puts the caret after the break: with the caret between "ab" and
      // "cd", it ends up before "cd" on the second line.
      field.setRangeText("\n", field.selectionStart, field.selectionEnd, "end");
      // `setRangeText` fires no input event, so `onChange` doesn't run. Without this the state
      // would keep the old text, and React would put it back.
      setComment(field.value);
    }
  }

  const Icon = RATE_ICONS[variant];
  return (
    <Section
      onKeyDown={(event) => {
        // During text composition Escape belongs to the input method, which uses it to cancel the
        // composition.
        if (event.key !== "Escape" || isComposing(event)) return;
        // Handlers further up would otherwise act on the same Escape, and more than the form could
        // close.
        event.stopPropagation();
        onClose();
      }}
    >
      <RateMark rate={variant}>
        <Icon size={20} aria-label={localize(`rate_me_confirmation_${variant}`)} />
      </RateMark>
      <label htmlFor={fieldId}>{localize("rate_me_add_comment")}</label>
      <InlineField>
        <textarea
          ref={fieldRef}
          id={fieldId}
          rows={2}
          placeholder={localize("rate_me_placeholder")}
          value={comment}
          disabled={isPreview}
          onChange={({ target }) => setComment(target.value)}
          onKeyDown={handleKeyDown}
        />
        <InlineSubmitButton aria-label={localize("button_add_feedback")} disabled={!comment.trim()} onClick={submit}>
          <SendIcon size={16} />
        </InlineSubmitButton>
      </InlineField>
      <CloseButton ref={closeRef} aria-label={localize("close")} buttonSize={26} onClick={onClose}>
        <CloseIcon size={14} />
      </CloseButton>
    </Section>
  );
}
