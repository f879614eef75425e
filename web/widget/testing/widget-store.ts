/*
 * Prepares a store for tests in the order its steps need: application state, texts, current view,
 * then the agent and the chat that names that agent.
 */
import { createWidgetStoreWithDefaults } from "../root/create-store-with-defaults";
import type { InitialWidgetState } from "../store/base-state";
import { DEFAULT_TEXTS } from "../store/default-texts";
import { quintaroChatId } from "../store/ids";
import type { WidgetStore } from "../store/widget-store";
import { mergeDeep } from "../theme/merge-deep";

export const TEST_AGENT_ID = "agent";

/** A ready, maximized widget without a driver: the test responds to its events. The main chat has an agent, Maya. */
export function createTestWidgetStore(
  application: InitialWidgetState["application"] = {},
  { active = true } = {},
): WidgetStore {
  const defaults = { readyState: "ready", defaultWidget: "quintaro", visibility: { state: "maximized" } } as const;
  const store = createWidgetStoreWithDefaults({ application: mergeDeep(defaults, application) }, undefined, true);
  // Sets the flag explicitly, so it is false, not undefined, when the test doesn't give it.
  store.setApplicationState({ isPreview: application.isPreview ?? false });
  store.setLocalization(DEFAULT_TEXTS);
  store.setCurrentView("Chat");
  store.addUser({ id: TEST_AGENT_ID, type: "agent", name: "Maya" });
  // An update, not an addition: the main chat must already be in the store created above.
  store.updateChat(quintaroChatId, { active, properties: { currentAgent: TEST_AGENT_ID } });
  return store;
}
