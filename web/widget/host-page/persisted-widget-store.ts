/*
 * Creates a widget store of which a fixed set of fields survives a page load. The schema ties each
 * stored key to a path in the state. Stored values are merged into the given state before the
 * store is made; the store is then extended for streaming to another frame and subscribed for
 * writing. Last, three draft fields are set to follow what other tabs write.
 */
import { updateMinimizedView } from "../launcher/minimized-state";
import type { ApplicationState } from "../store/application.types";
import type { InitialWidgetState } from "../store/base-state";
import { timelineRules } from "../store/timeline";
import { createWidgetStore } from "../store/widget-store";
import { mergeDeep } from "../theme/merge-deep";
import { createWidgetPersistence, type PersistedValues, type WidgetPersistenceSchema } from "./persistence";
import { withStateSync } from "./state-sync";

/**
 * A dotted path reaches into a nested field: "eyeCatcher.hidden" becomes application, eyeCatcher,
 * hidden. The default also sets the shape that a stored value must have, while a null default
 * accepts any shape.
 */
const field = (path: string, fallback: unknown) => ({ path: ["application", ...path.split(".")], default: fallback });

/**
 * Called for each store, so the time in the default locationHistory is that of opening the store.
 * launcherDraft and currentView have no default: with nothing stored, their keys are left out of
 * the rehydrated state.
 */
const createSchema = (): WidgetPersistenceSchema => ({
  messageDraft: field("messageDraft", null),
  formDrafts: field("formDrafts", {}),
  launcherDraft: { path: ["views", "byNames", "minimized", "messageInput"] },
  eyeCatcherHidden: field("eyeCatcher.hidden", false),
  invitationHiddenIds: field("invitation.hiddenIds", []),
  invitationDisplayedIds: field("invitation.displayedIds", []),
  invitationDisplayedAt: field("invitation.displayedAt", null),
  maximized: field("maximized", false),
  visibility: field("visibility", { state: "minimized" }),
  dismissedPrivacyNotice: field("dismissedPrivacyNotice", null),
  muted: field("muted", false),
  greetingsMuted: field("greetingsMuted", false),
  wasActivated: field("wasActivated", false),
  currentView: { path: ["views", "current"] },
  locationHistory: field("locationHistory", { history: [], updatedAt: Date.now() }),
  recommendations: field("recommendations", { id: "", products: [], hiddenIds: [] }),
  contactInvitation: field("contactInvitation", { hidden: false, hasSeen: false }),
  mirroweGreeting: field("mirroweGreeting", { hidden: false, hasSeen: false }),
  postponedGreeting: field("postponedGreeting", null),
  pipConsent: field("pipConsent", null),
  minimizedMessageInput: field("minimizedMessageInput.closed", false),
  welcomeMessageId: field("welcomeMessageId", null),
  welcomeMessageScope: field("welcomeMessageScope", null),
  isLargeWidget: field("isLargeWidget", false),
  ecommerceExpansionCollapsed: field("ecommerceExpansionCollapsed", false),
  suggestedQuestionsAutoExpandDismissed: field("suggestedQuestionsAutoExpandDismissed", false),
  minimizedWelcomeMessageIdsByPath: field("minimizedWelcomeMessageIdsByPath", {}),
});

/** Drops what belongs to one page view, such as running transitions. A hidden widget comes back minimized. */
function preSave(values: PersistedValues): PersistedValues {
  // The values are keyed by schema name. The cast works for these three because their names match
  // their fields in the application state.
  const { visibility, contactInvitation, mirroweGreeting } = values as unknown as ApplicationState;
  const keepFlags = ({ hidden = false, hasSeen = false }) => ({ hidden, hasSeen });
  // Unchanged fields come from storage, so this must also accept its own earlier output: a saved
  // greeting has no text, and its currentMessage is then kept.
  return {
    ...values,
    visibility: { state: visibility.state === "hidden" ? "minimized" : visibility.state },
    contactInvitation: keepFlags(contactInvitation),
    mirroweGreeting: {
      ...keepFlags(mirroweGreeting),
      currentMessage: mirroweGreeting.text ?? mirroweGreeting.currentMessage ?? null,
    },
  };
}

/** The store of a standalone widget. What was persisted wins over the given state. */
export function createPersistedWidgetStore(state: InitialWidgetState, { persistKey }: { persistKey: string }) {
  const { persist, rehydrate, follow } = createWidgetPersistence(persistKey, { schema: createSchema(), preSave });
  // rehydrate runs first, as the innermost argument, and persist last. persist takes the finished
  // state as its baseline, so the defaults filled in by the store don't count as changes to write.
  const store = persist(withStateSync(createWidgetStore(mergeDeep(state, rehydrate()), timelineRules)));
  // What was sent from one tab must not wait in another to be sent again.
  follow("messageDraft", (draft) => store.setApplicationState({ messageDraft: draft as string | null }));
  // This draft lives in the minimized view and not in the application state, so it needs another
  // setter.
  follow("launcherDraft", (draft) => updateMinimizedView(store, { messageInput: draft as string | undefined }));
  // A missing, expired or null entry arrives here as {}, the schema's default.
  follow("formDrafts", (drafts) => store.setApplicationState({ formDrafts: drafts as ApplicationState["formDrafts"] }));
  return store;
}
