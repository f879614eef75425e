import { capitalize } from "es-toolkit";
import { updateContactInvitation } from "@/widget/launcher/minimized-state";
import type { SentForm } from "@/widget/store/store-events.types";
import { uploadFile } from "./customer-api";
import type { Driver } from "./driver";
import { getApps, getTicketForm } from "./home-screen-content";

const BUILT_IN_FORMS = ["contact", "feedback", "bugreport"];
const INVITATION_DELAY = 3000;

async function sendAsTicket({ act }: Driver, { steps, replyTo, name, attachments }: SentForm): Promise<void> {
  const files = await Promise.all(attachments.filter((file) => file instanceof File).map(uploadFile));
  const answers = steps.flatMap((step) => step.answers).filter(({ value }) => value);
  const text = answers.map(({ label, value }) => `${label}\n${value}`).join("\n\n");
  await act("tickets", { email: replyTo, subject: `${capitalize(name)} form`, text, files });
}

/** Registers the views of the home screen, if the widget has one. What its forms send becomes a ticket. */
export function driveHomeScreen(driver: Driver): void {
  const { store, act, follow } = driver;
  const session = driver.getSession();
  const { mode } = session.look;
  store.addView("Chat");
  if (mode !== "chat") {
    store.addView("Homescreen", { apps: getApps(), channels: [] });
    store.addView("FAQ");
    store.addView("FernholtTicketForm", { fernholtFormConfiguration: getTicketForm(session) });
  }
  if (mode === "contact") {
    store.addView("Contact");
    for (const name of BUILT_IN_FORMS) store.addView(`Form-${name}`, { name });
    follow(({ visitorsOnline: sessions }) => {
      const counter = store.getApplicationState("visitorCounter");
      if (counter.session?.sessions !== sessions)
        store.setApplicationState({ visitorCounter: { ...counter, session: { sessions } } });
    });
    setTimeout(() => {
      if (!store.getApplicationState("contactInvitation").hidden)
        updateContactInvitation(store, { transitionState: "visible" });
    }, INVITATION_DELAY);
  }
  // The view that was persisted may belong to another mode.
  const persistedView = store.getCurrentView();
  if (!persistedView || !store.getView(persistedView)) store.setCurrentView(store.getDefaultView());

  store.on("send_form", (form) => {
    sendAsTicket(driver, form).then(
      () => store.emit("send_form_success"),
      (error) => store.emit("send_form_error", error),
    );
  });
  store.on("send_fernholt_form", ({ requester, subject, message }) => {
    act("tickets", { ...requester, subject, text: message.text }).then(
      () => store.emit("send_fernholt_form_success"),
      (error) => store.emit("send_fernholt_form_error", error),
    );
  });
}
