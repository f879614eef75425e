import { quintaroChatId } from "../../store/ids";
import type { WidgetEvent } from "../../store/records.types";
import type { WidgetStore } from "../../store/widget-store";
import { shorten } from "../../text/shorten";

const MAX_TEXT_LENGTH = 200;
const LONG_TEXT_LENGTH = 90;
/** The agent's line above the greeting, and the margins. */
const ROOM_AROUND_GREETING = 96;

export const hasInputAddon = (greeting: WidgetEvent | undefined) =>
  greeting?.properties.addon?.endsWith("_input") ?? false;

/** A visitor who is about to leave has no time for an entrance. */
export const shouldAnimateGreeting = (wasDisplayed: boolean, isExitIntent = false) => !wasDisplayed && !isExitIntent;

export function getGreetingWidth(greeting: WidgetEvent | undefined, hasInput: boolean): number {
  if (hasInput) return 296;
  const { card, text = "" } = greeting?.properties ?? {};
  return card || text.length > LONG_TEXT_LENGTH ? 264 : 230;
}

export const getGreetingMaxHeight = (clientHeight: number, screenOffsetY: number) =>
  Math.max(120, clientHeight - screenOffsetY - ROOM_AROUND_GREETING);

export const getGreetingImageUrl = (store: WidgetStore, greetingId: string) =>
  store.getEvent(quintaroChatId, greetingId)?.properties.card?.image?.url;

/** The greeting as it is displayed. Its image is no link, because a press on it opens the chat. */
export function greetingContentState(store: WidgetStore, eventId: string) {
  const event = structuredClone(store.getEvent(quintaroChatId, eventId));
  if (event?.properties.text) event.properties.text = shorten(event.properties.text, MAX_TEXT_LENGTH);
  delete event?.properties.card?.image?.link;
  return {
    event,
    isExitIntent: event?.properties.isExitIntent ?? false,
    pageUrl: store.getApplicationState("page").url,
  };
}

/** The Moment of a greeting's "webview" button takes the address that was typed. */
export function getEmailMomentUrl({ properties }: WidgetEvent, email: string): string | undefined {
  const target = properties.card?.buttons?.find(({ type }) => type === "webview")?.value ?? properties.url;
  if (!target || !URL.canParse(target)) return undefined;
  const url = new URL(target);
  url.searchParams.set("email", email);
  return url.href;
}
