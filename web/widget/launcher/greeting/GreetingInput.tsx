/*
 * Puts an input under a greeting, for either a chat message or an email address. Its text lives in
 * the minimized view of the store, through the handlers that `minimizedInputValue` supplies. A
 * message is submitted by the shared handler, while an email is turned into the address of a
 * moment, which opens after the widget is maximized.
 */
import type { SyntheticEvent } from "react";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { openMoment } from "../../moments/open-moment";
import type { WidgetEvent } from "../../store/records.types";
import { useApplicationState, useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { BareInput, InputForm, SendButton } from "../message-input/input-parts";
import { minimizedInputValue } from "../message-input/input-value";
import { getMinimizedInputText, updateMinimizedView } from "../minimized-state";
import { maximizeWidget } from "../visibility";
import { getEmailMomentUrl } from "./greeting-rules";

export function GreetingInput({ greetingEvent }: { greetingEvent: WidgetEvent }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const language = useApplicationState("language");
  const text = useWidgetSelector(getMinimizedInputText);
  const { getInputValue, handleChange, handleSubmit, handlePress } = minimizedInputValue(store);
  const isEmail = greetingEvent.properties.addon === "email_input";
  // Outside English the label is the form's own text without its first colon: "E-mail:" becomes
  // "E-mail".
  const emailLabel = language === "en" ? "Type your email…" : localize("forms_email").replace(":", "");
  const label = isEmail ? emailLabel : localize("embedded_textarea_placeholder");

  function submitEmail(event: SyntheticEvent) {
    // Without this the browser would submit the form itself and load a page.
    event.preventDefault();
    const email = getInputValue().trim();
    // Blank input trims to an empty string, which skips the call and leaves `url` empty, so the
    // next line returns.
    const url = email && getEmailMomentUrl(greetingEvent, email);
    if (!url) return;
    maximizeWidget(store);
    // Clearing comes after the check, so a text that gives no URL stays in the field. The address
    // is already part of `url` by now.
    updateMinimizedView(store, { messageInput: "" });
    openMoment(store, { url, source: "targeted_message", event: greetingEvent, wasTriggeredByGreeting: true });
  }

  // The same label serves as placeholder and accessible name. A text of spaces alone keeps the
  // send button disabled, in line with the trimming in `submitEmail`.
  return (
    <InputForm
      plain
      {...staticInteractionProps(
        { onSubmit: isEmail ? submitEmail : handleSubmit, onClick: handlePress },
        "greeting-form",
      )}
    >
      <BareInput
        name="messageInput"
        type={isEmail ? "email" : "text"}
        autoComplete={isEmail ? "email" : "off"}
        aria-label={label}
        placeholder={label}
        value={text}
        {...staticInteractionProps({ onChange: handleChange }, "greeting-input")}
      />
      <SendButton disabled={!text.trim()} needsText />
    </InputForm>
  );
}
