/*
 * Adds the views that the session's mode calls for to the store, then turns submitted forms into
 * tickets. The look is read once, at the start; after that, only the visitor counter follows later
 * sessions. The views must be added before the current view is checked, because that check asks
 * the store which views exist. Both form events end in leaveTicket, whose outcome goes back to the
 * store as a success or an error event.
 */
import { capitalize } from "es-toolkit";
import { getFormDraftId } from "@/widget/home/forms/step-form-model";
import { TICKET_DRAFT_ID } from "@/widget/home/forms/ticket-form-model";
import { getFeature } from "@/widget/store/conditions";
import type { SentForm } from "@/widget/store/store-events.types";
import { formatPrice } from "../format-price";
import { uploadFile } from "./customer-api";
import type { Driver } from "./driver";
import { getApps, getTicketForm, isContactWidget } from "./home-screen-content";
import { leaveTicket } from "./leave-ticket";

const BUILT_IN_FORMS = ["contact", "feedback", "bugreport"];

async function toTicket({ steps, replyTo, name, attachments }: SentForm) {
  // Only File objects are uploaded, and other attachments are dropped. One failed upload rejects
  // the whole conversion, so no ticket is left and the form gets send_form_error.
  const files = await Promise.all(attachments.filter((file) => file instanceof File).map(uploadFile));
  const answers = steps.flatMap((step) => step.answers).filter(({ value }) => value);
  // A label "Name" with the value "Ida" becomes two lines, and a blank line separates it from the
  // next answer.
  const text = answers.map(({ label, value }) => `${label}\n${value}`).join("\n\n");
  return { email: replyTo, subject: `${capitalize(name)} form`, text, files };
}

/** On a product's page the other products are recommended, until the visitor dismisses them. */
function recommendProducts({ store, getSession }: Driver): void {
  const { page, recommendations } = store.getApplicationState();
  const all = getSession().products;
  // Products are matched by the page parameter alone, so other differences between the URLs don't
  // matter. The second argument lets relative URLs parse.
  const pageOf = (url: string) => new URL(url, location.href).searchParams.get("page");
  const viewed = all.find(({ url }) => pageOf(url) === pageOf(page.url));
  // Away from a product's page only the visibility changes. The spread keeps hiddenIds, so earlier
  // dismissals still count later.
  if (!viewed) return void store.setApplicationState({ recommendations: { ...recommendations, isVisible: false } });
  const products = all
    .filter(({ id }) => id !== viewed.id)
    .map(({ variantId, title, imageUrl, url, price }) => ({
      id: variantId,
      name: title,
      imageUrl,
      url,
      price: formatPrice(price),
    }));
  // The id checked is that of the viewed product, not of a recommended one: a dismissal on one
  // product's page leaves the others' pages as they are.
  const isVisible = !recommendations.hiddenIds.includes(viewed.id);
  store.setApplicationState({ recommendations: { ...recommendations, id: viewed.id, products, isVisible } });
}

/** Registers the views of the home screen, if the widget has one. What its forms send becomes a ticket. */
export function driveHomeScreen(driver: Driver): void {
  const { store, follow } = driver;
  const session = driver.getSession();
  const { mode } = session.look;
  store.addView("Chat");
  if (mode !== "chat") {
    const boosters = (getFeature(store, "boosters")?.items ?? []).map(({ id, icon, title, description, action }) => ({
      id,
      icon,
      name: title,
      text: description,
      action: { label: action.label, value: action.url },
    }));
    store.addView("Homescreen", {
      apps: [...getApps(session.look), ...boosters],
      // The contact widget has buttons of its own for them.
      channels: mode === "home" ? session.channels : [],
    });
    store.addView("FAQ");
    store.addView("FernholtTicketForm", { fernholtFormConfiguration: getTicketForm(session) });
  }
  if (isContactWidget(session.look)) {
    store.addView("Contact");
    for (const name of BUILT_IN_FORMS) store.addView(`Form-${name}`, { name });
    follow(({ visitorsOnline: sessions }) => {
      const counter = store.getApplicationState("visitorCounter");
      // The listener runs for each session, so the comparison spares the store an update when the
      // count is the same.
      if (counter.session?.sessions !== sessions)
        store.setApplicationState({ visitorCounter: { ...counter, session: { sessions } } });
    });
    recommendProducts(driver);
  }
  // The view that was persisted may belong to another mode.
  const persistedView = store.getCurrentView();
  if (!persistedView || !store.getView(persistedView)) store.setCurrentView(store.getDefaultView());

  // The error handler also covers failed uploads, since toTicket is part of the same chain. The
  // form's name selects the draft that holds the ticket's id, so a retry goes out under the same
  // id.
  store.on("send_form", (form) => {
    toTicket(form)
      .then((ticket) => leaveTicket(driver, getFormDraftId(form.name), ticket))
      .then(
        () => store.emit("send_form_success"),
        (error) => store.emit("send_form_error", error),
      );
  });
  store.on("send_fernholt_form", ({ requester, subject, message }) => {
    leaveTicket(driver, TICKET_DRAFT_ID, { ...requester, subject, text: message.text }).then(
      () => store.emit("send_fernholt_form_success"),
      (error) => store.emit("send_fernholt_form_error", error),
    );
  });
}
