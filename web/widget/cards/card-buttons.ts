/*
 * Turns the buttons of a message into the props of the elements that draw them. `prepareRichCard`
 * comes first and works on the data: targets, disabled states and, if asked, flattening.
 * `toButtonProps` then decides per button between a link, a copy button and one that only has its
 * click handler.
 */
import { omit } from "es-toolkit";
import type { RichButton, RichCardData } from "../store/records.types";
import { resolveHref } from "../text/link-rules";

export type PreparedButton = RichButton & { disabled?: boolean };
export type PreparedCard = Omit<RichCardData, "buttons"> & { buttons?: PreparedButton[] };

export interface CardButtonProps extends Omit<PreparedButton, "type" | "role" | "target"> {
  type?: "copy";
  variant?: RichButton["role"];
  href?: string;
  target?: "_parent" | "_blank";
}

export interface ButtonConditions {
  /** Undefined leaves the buttons active. */
  areChatInteractionButtonsActive?: boolean;
  isGreetingWithoutThread?: boolean;
}

const WORKS_WITHOUT_CHAT: RichButton["type"][] = ["url", "phone", "copy"];

/**
 * Only an explicit `false` disables: a message button is then disabled, unless the greeting has no
 * thread; a link, phone or copy button is not.
 */
export const isButtonDisabled = ({ type }: RichButton, conditions: ButtonConditions): boolean =>
  conditions.areChatInteractionButtonsActive === false &&
  !conditions.isGreetingWithoutThread &&
  !WORKS_WITHOUT_CHAT.includes(type);

export function toButtonProps(button: PreparedButton): CardButtonProps {
  const { type, value = "", role, target } = button;
  const props = { ...omit(button, ["type", "value", "role", "target"]), variant: role };
  if (type === "copy") return { ...props, type, value };
  if (type === "phone") return { ...props, href: `tel:${value}`, target: "_parent" };
  // A link with an invitation gets no `href`, so its press is left to the click handler.
  if (type !== "url" || button.invitation !== undefined) return props;
  // An address that `resolveHref` refuses yields a disabled button instead of a link.
  const href = resolveHref(value);
  return href ? { ...props, href, target: target === "current" ? "_parent" : "_blank" } : { ...props, disabled: true };
}

export function mapCardButtons(card: PreparedCard): Omit<RichCardData, "buttons"> & { buttons?: CardButtonProps[] } {
  return card.buttons ? { ...card, buttons: card.buttons.map(toButtonProps) } : omit(card, ["buttons"]);
}

/**
 * Dropping cancel buttons shifts the positions after them, so an index into the card has to be
 * taken before.
 */
export const flattenButtons = (buttons: PreparedButton[]): PreparedButton[] =>
  buttons
    .filter(({ type }) => type !== "cancel")
    .map((button) => (button.role === "primary" ? { ...button, role: "default" } : button));

const originOf = (url = "") => (URL.canParse(url) ? new URL(url).origin : undefined);

/** A link to the site that hosts the widget opens in place, where the chat goes on. */
export function withTarget(button: RichButton, pageUrl: string): RichButton {
  // Without the check on "http", an empty page URL and an unreadable link would both have the
  // origin undefined and count as the same site.
  const isSameSite = pageUrl.startsWith("http") && originOf(button.value) === originOf(pageUrl);
  return button.type === "url" && !button.target && isSameSite ? { ...button, target: "current" } : button;
}

export function prepareRichCard(
  card: RichCardData | undefined,
  areChatInteractionButtonsActive?: boolean,
  isGreetingWithoutThread?: boolean,
  pageUrl = "",
  flattenActionButtons = false,
): PreparedCard | null {
  if (!card?.buttons) return card ?? null;
  // `disabled` comes after the spread, so the computed value replaces one in the data.
  const buttons = card.buttons.map((button) => ({
    ...withTarget(button, pageUrl),
    disabled: isButtonDisabled(button, { areChatInteractionButtonsActive, isGreetingWithoutThread }),
  }));
  return { ...card, buttons: flattenActionButtons ? flattenButtons(buttons) : buttons };
}
