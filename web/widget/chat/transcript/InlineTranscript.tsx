/*
 * Renders a small e-mail form that orders a chat transcript, and swaps it for a confirmation once
 * the order succeeds. Each keystroke goes through `change`, which updates both the field and the
 * remembered draft, so closing the menu loses nothing. `submit` awaits the `onSubmit` prop, then
 * discards the draft on success or brings the focus back to the field on failure.
 * `TranscriptMenuItem` owns the input's ref and shares it with the form, so that the menu can
 * focus a field rendered further down.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type FormEvent, type RefObject, useEffect, useId, useRef, useState } from "react";
import { Caption, InlineField, InlineSubmitButton } from "../../elements/InlineField";
import { CheckCircleIcon, SendIcon } from "../../elements/icons/widget-icons";
import { Row, Text } from "../../elements/layout";
import { useEmailInputProps } from "../../forms/fields/TextFields";
import { useItem } from "../../menus/highlight-model";
import { MenuRow } from "../../menus/KeyboardMenu";
import { trackWidgetEvent } from "../../store/customer-actions";
import { useLocalize, useWidgetStore } from "../../store/store-context";
import { getTranscriptLabel, type TranscriptProps, useRememberedTranscriptForm } from "./transcript-form";

/** The share of requests that the usage metric counts. */
const METRIC_SAMPLE_RATE = 0.01;

/**
 * Only the start is given, so the animation ends at the element's own opacity and position.
 */
const fadeIn = keyframes({ from: { opacity: 0, translate: "0 4px" } });

const View = styled.div(({ theme }) => ({
  display: "flex",
  flexDirection: "column",
  gap: 6,
  width: 248,
  cursor: "default",
  animation: `${fadeIn} 200ms ease-out`,
  '[role="alert"]': { color: theme.colors.error },
}));

interface InlineTranscriptProps extends TranscriptProps {
  /**
   * When false, the form still shows, but its field and button are disabled.
   */
  enableTranscript: boolean;
  inputRef?: RefObject<HTMLInputElement | null>;
}

function InlineTranscript({ email, sent, onSubmit, enableTranscript, inputRef }: InlineTranscriptProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const inputId = useId();
  const emailInputProps = useEmailInputProps();
  const remembered = useRememberedTranscriptForm();
  // An empty `email` falls through to the remembered draft, unless a transcript was already sent.
  // The initialiser runs on mount alone, so a later change of `email` does not overwrite what the
  // customer is typing.
  const [value, setValue] = useState(() => email || (sent ? "" : (remembered.get()?.email ?? "")));
  const [status, setStatus] = useState<"idle" | "submitting" | "failed" | "sent">("idle");
  // A failed order may be sent again unchanged, since only a pending one blocks the button.
  const canSubmit = enableTranscript && value !== "" && status !== "submitting";

  function change(text: string) {
    setValue(text);
    // The error message goes as soon as the customer edits the address.
    if (status === "failed") setStatus("idle");
    if (text) remembered.set({ email: text });
    else remembered.destroy();
  }

  async function submit(event: FormEvent<HTMLFormElement>) {
    event.preventDefault();
    if (!canSubmit) return;
    // The form goes away on success, and would take the focus out of the menu with it.
    event.currentTarget.closest<HTMLElement>('[role="menu"]')?.focus();
    // Set before the await, so that `canSubmit` turns false and a second submit is refused while
    // the first is pending.
    setStatus("submitting");
    try {
      await onSubmit(value);
    } catch {
      // The focus went to the menu before the request; a failure returns it to the field for
      // another try. The draft is kept in this case.
      inputRef?.current?.focus();
      return setStatus("failed");
    }
    // `Math.random()` is below 0.01 about once in a hundred calls, so roughly 1% of the successful
    // orders are tracked. Failed ones have returned by now.
    if (Math.random() < METRIC_SAMPLE_RATE) trackWidgetEvent(store, "chat_transcript_ordered", {});
    remembered.destroy();
    setStatus("sent");
  }

  // The prop covers an order known from outside, the local status the one just made here. The two
  // views have different keys, so React mounts a new element instead of reusing the form's, and
  // the fade-in plays again.
  if (sent || status === "sent") {
    return (
      <View key="sent" data-inline-email-transcript role="status">
        {localize("chat_transcript_sent_to")}
        <Row gap={6} verticalAlign="center">
          <CheckCircleIcon size={18} />
          <Text ellipsis style={{ fontWeight: 600 }}>
            {value || email}
          </Text>
        </Row>
        <Caption>{localize("verify_transcript_email")}</Caption>
      </View>
    );
  }
  // One full stop at the very end of the label is cut: "Send to e-mail." becomes "Send to e-mail".
  // Stops inside the text stay.
  return (
    <View key="form" data-inline-email-transcript>
      <label htmlFor={inputId}>{getTranscriptLabel(localize).replace(/\.$/, "")}</label>
      <form onSubmit={submit}>
        <InlineField hasError={status === "failed"}>
          <input
            ref={inputRef}
            id={inputId}
            {...emailInputProps}
            placeholder={localize("enter_email_address")}
            value={value}
            disabled={!enableTranscript}
            onChange={({ target }) => change(target.value)}
          />
          <InlineSubmitButton type="submit" aria-label={localize("send")} disabled={!canSubmit}>
            <SendIcon size={16} />
          </InlineSubmitButton>
        </InlineField>
      </form>
      {status === "failed" && <Caption role="alert">{localize("lost_connection")}</Caption>}
    </View>
  );
}

/** The transcript form as an item of the chat menu: the keyboard's highlight puts the focus into its field. */
export function TranscriptMenuItem(props: Omit<InlineTranscriptProps, "inputRef">) {
  const localize = useLocalize();
  const elementRef = useRef<HTMLDivElement>(null);
  const inputRef = useRef<HTMLInputElement>(null);
  const { highlighted, select, itemProps, isKeyboardEventRef } = useItem({
    elementRef,
    text: localize("send_transcript"),
    value: "inline-transcript",
    // Choosing the row only moves the focus into the field; sending needs the form's own submit.
    onSelect: () => inputRef.current?.focus(),
  });
  // A highlight that did not come from the keyboard leaves the focus where it is. The ref is read
  // when the effect runs, and changing it alone does not run the effect again.
  useEffect(() => {
    if (highlighted && isKeyboardEventRef.current) inputRef.current?.focus();
  }, [highlighted, isKeyboardEventRef]);

  return (
    <MenuRow ref={elementRef} isHighlighted={highlighted} onClick={select} {...itemProps}>
      <InlineTranscript {...props} inputRef={inputRef} />
    </MenuRow>
  );
}
