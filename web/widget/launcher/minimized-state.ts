/*
 * Writes the state of the minimized widget to the store and asks for a render by emitting
 * `render-minimized`. Callers pass patches, which are merged with the current state, and fields
 * that follow from others are worked out here. When the render is requested differs: at once, in a
 * microtask, in a timeout or not at all.
 */
import { isUndefined, omitBy } from "es-toolkit";
import type { ApplicationState, MinimizedMessageInputState, PopupState } from "../store/application.types";
import type { MinimizedView } from "../store/views.types";
import type { WidgetStore } from "../store/widget-store";

/**
 * An `undefined` in a patch leaves the stored field alone, where a plain spread would overwrite
 * it. `null` does get through, and clears a field.
 */
const withoutUndefined = <Patch extends object>(patch: Patch) => omitBy(patch, isUndefined) as Partial<Patch>;

function renderMinimized(store: WidgetStore, isScheduled = false): void {
  if (isScheduled) setTimeout(() => store.emit("render-minimized"));
  else store.emit("render-minimized");
}

/** Merges fields into the `minimized` view. Pass `scheduleRerender: false` for what the host page needn't show. */
export function updateMinimizedView(store: WidgetStore, fields: MinimizedView, { scheduleRerender = true } = {}): void {
  store.updateView("minimized", fields);
  // The microtask runs after the caller's synchronous code, so changes made right after this one
  // are in the store before the render.
  if (scheduleRerender) queueMicrotask(() => renderMinimized(store));
}

export const getMinimizedInputText = (store: WidgetStore) => store.getView("minimized")?.messageInput ?? "";

type InputPatch = Pick<MinimizedMessageInputState, "state"> & Partial<Omit<MinimizedMessageInputState, "isFocused">>;

export function updateMinimizedMessageInput(
  store: WidgetStore,
  patch: InputPatch,
  { render = true, scheduledRender = false } = {},
): void {
  const current = store.getApplicationState("minimizedMessageInput");
  const isFull = patch.state === "full";
  // The later spreads win. `autoExpanded` survives only while the input stays `full`, and `hidden`
  // clears it along with the focus, whatever the patch says.
  store.setApplicationState({
    minimizedMessageInput: {
      ...current,
      ...withoutUndefined(patch),
      autoExpanded: patch.autoExpanded ?? (isFull && current.autoExpanded),
      ...(isFull && { isSuggestedQuestionsClosing: false }),
      ...(patch.state === "hidden" && { isFocused: false, autoExpanded: false }),
    },
  });
  if (render) renderMinimized(store, scheduledRender);
}

/** Stops the typewriter of the suggested questions, so that it starts afresh when the input is at rest again. */
export function resetMinimizedInput(store: WidgetStore): void {
  if (store.getApplicationState("suggestedQuestions").animation) store.setApplicationState({ suggestedQuestions: {} });
}

type PopupName = "contactInvitation" | "mirroweGreeting" | "googleReviews" | "visitorCounter";
type PopupPatch = Partial<Omit<PopupState, "isVisible">>;

/**
 * `isVisible` is derived from `transitionState`, which is why a patch can't contain it: `exit`
 * still counts as visible, `hidden` or no state doesn't. Only a patch with a `transitionState`
 * asks for a render.
 */
export function updatePopup(store: WidgetStore, name: PopupName, patch: PopupPatch): void {
  const popup = { ...store.getApplicationState(name), ...withoutUndefined(patch) };
  const isVisible = !!popup.transitionState && popup.transitionState !== "hidden";
  store.setApplicationState({ [name]: { ...popup, isVisible } } satisfies Partial<ApplicationState>);
  if (patch.transitionState) renderMinimized(store);
}

/** @public */
export const updateContactInvitation = (store: WidgetStore, patch: PopupPatch) =>
  updatePopup(store, "contactInvitation", patch);

export const updateMirroweGreeting = (store: WidgetStore, patch: PopupPatch & { text?: string | null }) =>
  updatePopup(store, "mirroweGreeting", patch);
