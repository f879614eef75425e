/*
 * Opens a booster app in one of two ways, chosen by the `defaultWidget` state. For "quintaro" the
 * ticket form is a view of the widget, and other apps open as a moment with their name added to
 * the URL. Otherwise the placeholders in the URL are filled from the properties of the app first,
 * and an error on the way is logged and leads back to the home screen.
 */
import { escapeRegExp } from "es-toolkit";
import { logWidgetError } from "../elements/log-widget-error";
import { openMoment } from "../moments/open-moment";
import type { BoosterApp } from "../store/views.types";
import type { WidgetStore } from "../store/widget-store";

export const isTicketBooster = ({ id }: BoosterApp) => id === "fernholt-ticket-form";
export const isHelpBooster = ({ id }: BoosterApp) => id === "ostravellium";

function withMomentTitle({ action, name }: BoosterApp): string {
  // `openMoment` tells the customer about a URL that is invalid.
  if (!name || !URL.canParse(action.value)) return action.value;
  const url = new URL(action.value);
  // `set` replaces a `moment-title` already in the URL and encodes the name.
  url.searchParams.set("moment-title", name);
  return url.href;
}

/** Between two percent-encoded bytes, as in "%C3%A9", there is no placeholder. */
const withoutPlaceholders = (text: string) =>
  text.replace(/%([a-z_][\w-]*)%/gi, (placeholder, key: string) => (/^[\da-f]{2}$/i.test(key) ? placeholder : ""));

function withProperties({ action, properties = {} }: BoosterApp): string {
  const keys = Object.keys(properties).map(escapeRegExp);
  // The app's own keys are found first, whatever their spelling. They end up at the odd indexes.
  const parts = keys.length > 0 ? action.value.split(new RegExp(`%(${keys.join("|")})%`)) : [action.value];
  // With `{ id: "7" }`, "a=%id%&b=%x_y%" splits into "a=", "id" and "&b=%x_y%". The key becomes
  // "7", the unknown placeholder is dropped, and the result is "a=7&b=".
  return parts
    .map((part, index) => {
      if (index % 2 === 0) return withoutPlaceholders(part);
      const value = properties[part];
      // A value that is not a string leaves nothing in its place, so the number 7 would vanish
      // from the URL.
      return typeof value === "string" ? value : "";
    })
    .join("");
}

export function openApp(store: WidgetStore, app: BoosterApp): void {
  const moment = { ...app, title: app.name, boosterId: app.id };
  if (store.getApplicationState("defaultWidget") === "quintaro") {
    if (isTicketBooster(app)) store.setCurrentView("FernholtTicketForm");
    else openMoment(store, { ...moment, source: "chat_booster", url: withMomentTitle(app) });
    return;
  }
  try {
    openMoment(store, { ...moment, source: "app", url: withProperties(app) });
  } catch (error) {
    logWidgetError("open_app", error);
    store.setCurrentView("Homescreen");
  }
}
