/*
 * Holds the data and the pure functions behind a greeting's buttons: the tables that name the
 * types, values and roles, and the functions that create a button or change its text or type. The
 * functions return new objects instead of changing their input, apart from a type change to the
 * same type, which returns the same button. They share one rule: a "message" or "cancel" button
 * carries its text as its value, and `hasOwnValue` decides which side of that rule a type is on.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Call } from "@/icons/lib/Call";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { Chats } from "@/icons/lib/Chats";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Link } from "@/icons/lib/Link";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";

type ButtonType = GreetingButton["type"];

export const buttonActionCatalogue: { type: ButtonType; title: string; description: string; icon: IconComponent }[] = [
  { type: "message", title: "Send message", description: "Sends message with button text as content", icon: Chats },
  { type: "phone", title: "Phone call", description: "Calls provided number", icon: Call },
  { type: "url", title: "Open link", description: "Opens link in new tab", icon: Link },
  { type: "webview", title: "Page snippet", description: "Opens link inside chat widget", icon: ChatModernWindow },
  { type: "copy", title: "Copy text", description: "Copy text to clipboard", icon: ContentCopy },
  { type: "cancel", title: "Dismiss", description: "Hides greeting", icon: VisibilityOff },
];

/**
 * Has an entry for "postback", which `buttonActionCatalogue` doesn't list, because the Record
 * demands a label for every type.
 */
export const buttonValueLabels: Record<ButtonType, string> = {
  url: "Website URL",
  phone: "Phone number",
  webview: "Website URL",
  message: "Message text",
  postback: "Postback value",
  copy: "Value to copy",
  cancel: "No value",
};

export const buttonRoleOptions: { role: GreetingButton["role"]; name: string }[] = [
  { role: "default", name: "Default" },
  { role: "primary", name: "Primary" },
  { role: "danger", name: "Danger" },
];

/** The other buttons have no value field: their value follows their text. */
export const hasOwnValue = (type: ButtonType): boolean => type !== "message" && type !== "cancel";

export function createButton(others: GreetingButton[]): GreetingButton {
  // The count is just the first guess, since removed buttons leave gaps: beside "button_0" and
  // "button_2" the guess is "button_2", which is taken, so the new one gets "button_3".
  let index = others.length;
  while (others.some(({ postback_id }) => postback_id === `button_${index}`)) index += 1;
  return {
    postback_id: `button_${index}`,
    text: "Chat with us",
    value: "Chat with us",
    type: "message",
    role: "default",
  };
}

/** One word in capitals, as discount codes are written. Scripts without capitals write everything else like that, too. */
const isCode = (text: string): boolean => /^[^\s\p{Ll}\p{Lo}]+$/u.test(text);

/** `before` is the button when its text got the focus. Where visitors read the code that they copy, they still do. */
export function withButtonText(button: GreetingButton, text: string, before: GreetingButton): GreetingButton {
  if (!hasOwnValue(button.type)) return { ...button, text, value: text };
  // A copy button's value follows the text as long as both were equal when the focus came.
  // Comparing with `before` keeps that decision stable while typing.
  if (button.type !== "copy" || before.text !== before.value) return { ...button, text };
  const code = text.trim();
  // " SAVE20 " gives the value "SAVE20", whereas "Copy code" or an empty text puts back the value
  // from before the typing.
  return { ...button, text, value: isCode(code) ? code : before.value };
}

export function withButtonType(button: GreetingButton, type: ButtonType): GreetingButton {
  // Choosing the same type again must not reset `momentSize` or the value.
  if (type === button.type) return button;
  const { momentSize: _previousSize, ...fields } = button;
  // A value that only mirrored the text isn't carried over: "message" to "url" starts empty, "url"
  // to "phone" keeps what was typed, and "url" to "cancel" takes the text.
  const typedValue = hasOwnValue(button.type) ? button.value : "";
  return {
    ...fields,
    type,
    value: hasOwnValue(type) ? typedValue : button.text,
    ...(type === "webview" && { momentSize: "tall" }),
  };
}
