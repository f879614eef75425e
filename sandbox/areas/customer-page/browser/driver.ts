/*
 * Copies each session from the stream into the widget's store, and sends the customer's changes
 * back as actions. The first copy happens while the driver is being created, from the session that
 * the stream already holds. The previous session is kept for comparison, so that texts and visitor
 * details are written only when they differ. The resulting driver is the stream's own methods plus
 * the store, follow and notify.
 */
import { isEqual } from "es-toolkit";
import type { ApplicationState } from "@/widget/store/application.types";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import { DEFAULT_TEXTS } from "@/widget/store/default-texts";
import type { CustomerField } from "@/widget/store/records.types";
import type { WidgetStore } from "@/widget/store/widget-store";
import type { WidgetChatUser, WidgetSession } from "../widget-session.types";
import type { SessionStream } from "./session-stream";
import { toApplicationState } from "./widget-config";

/** What connects one widget to the sandbox. */
export interface Driver extends SessionStream {
  store: WidgetStore;
  /** Calls the listener with the session now, and after each change. */
  follow: (listener: (session: WidgetSession) => void) => void;
  /** For actions whose failure the customer needn't know of. */
  notify: (path: string, body?: object) => void;
}

export const warn = (error: unknown) => console.warn("A request of the widget failed:", error);

/** Keeps the store's settings, texts and users current, and stores the customer's details. */
export function createDriver(store: WidgetStore, stream: SessionStream): Driver {
  function follow(listener: (session: WidgetSession) => void): void {
    listener(stream.getSession());
    stream.on("session", listener);
  }

  function addAgent({ id, name, avatar, jobTitle }: WidgetChatUser): void {
    // This runs for each session, and the greeter may also be one of the chat's users, so an agent
    // that the store already has is skipped.
    if (!store.hasUser(id)) store.addUser({ id, type: "agent", name, avatar, properties: { jobTitle } });
  }

  let previous: WidgetSession | undefined;
  store.addUser({ id: SYSTEM_USER_ID, type: "system" });
  follow((session) => {
    const { settings, visitor, chat } = session;
    // Values are compared with the store's, not with the previous session's. A setting that was
    // changed in the store in the meantime is therefore set back by the next session.
    const changes = Object.entries(toApplicationState(session)).filter(
      ([name, value]) => !isEqual(value, store.getApplicationState(name as keyof ApplicationState)),
    );
    if (changes.length > 0) store.setApplicationState(Object.fromEntries(changes));
    // The defaults come first, so a text that the settings leave out is passed with its default
    // wording.
    if (!isEqual(settings.texts, previous?.settings.texts))
      store.setLocalization({ ...DEFAULT_TEXTS, ...settings.texts });
    if (!isEqual(visitor, previous?.visitor)) {
      const { id, name = null, email = null, phoneNumber = null } = visitor;
      store.updateUser(id, { name, email, phoneNumber });
    }
    for (const user of [settings.greeter ?? [], chat?.users ?? []].flat()) addAgent(user);
    previous = session;
  });

  stream.on("connection", (state) => {
    if (state === "gone") store.setApplicationState({ destroyed: true });
    // The store is given "disconnected" in place of "gone"; the destroyed flag above is what marks
    // the end as final.
    store.setConnectionState(state === "gone" ? "disconnected" : state);
  });

  store.on("update_customer", (fields) => {
    // Builds the handler for one outcome. A single request covers all fields, but the store gets
    // an event for each: a change of name and email emits two.
    const respond = (type: "customer_update_succeeded" | "customer_update_failed") => () => {
      for (const field of Object.keys(fields) as CustomerField[]) store.emit(type, { field });
    };
    const { name, email, phoneNumber } = fields;
    stream
      .act("details", { name: name || undefined, email, phone_number: phoneNumber || undefined })
      .then(respond("customer_update_succeeded"), respond("customer_update_failed"));
  });

  // The catch logs the failure and keeps it from becoming an unhandled rejection, as callers get
  // no promise to wait for.
  const notify: Driver["notify"] = (path, body) => void stream.act(path, body).catch(warn);
  store.on("set_customer_attributes", (attributes) => notify("attributes", { attributes }));
  store.on("request_customer_token", ({ reject }) => reject(new Error("The sandbox's visitors have no tokens.")));
  return { ...stream, store, follow, notify };
}
