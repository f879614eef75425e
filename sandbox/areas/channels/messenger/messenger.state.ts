/*
 * Keeps the Facebook pages that are connected to Messenger and derives the channel's state from
 * them. `connectPage` updates the list and publishes the state; code that changes the list
 * directly has to call `publishMessengerState` afterwards.
 */
import type { ConnectedFanpage } from "@/services/messenger/messenger.types";
import type { AreaState, Workspace } from "../../../core/workspace";
import { publishChannelState } from "../channel-properties";
import { type FacebookPage, grantAccess, listFacebookPages, MESSENGER_APP_ID } from "../meta/meta.state";

interface MessengerData {
  messenger: { pages: ConnectedFanpage[] };
}

declare module "../../../core/workspace" {
  interface Workspace extends MessengerData {}
}

export function publishMessengerState(workspace: Workspace): void {
  const { pages } = workspace.messenger;
  // An empty `error` means that the page works. The first page with a non-empty one speaks for the
  // whole channel, and without any the channel is published with no error.
  const failing = pages.find(({ error }) => error);
  const error = failing && { code: failing.error, meta: { page_id: failing.page_id, page_name: failing.page_name } };
  publishChannelState(workspace, "messenger", pages.length > 0, error);
}

/** Connects the page, or mends its connection. */
export function connectPage(workspace: Workspace, { id, name }: FacebookPage, group: number): ConnectedFanpage {
  const { messenger } = workspace;
  const created_at = new Date().toISOString();
  const page = { page_id: id, page_name: name, created_at, error: "", group, license_id: workspace.licenseId };
  // Keeps one record for each page: a reconnected page moves to the end, with a new `created_at`
  // and its error cleared.
  messenger.pages = [...messenger.pages.filter(({ page_id }) => page_id !== id), page];
  publishMessengerState(workspace);
  return page;
}

export function connectSampleMessenger(workspace: Workspace): void {
  const pages = listFacebookPages(workspace);
  // All the pages are granted but only the main one is connected below, which leaves others to
  // connect by hand.
  grantAccess(
    workspace,
    MESSENGER_APP_ID,
    pages.map(({ id }) => id),
  );
  const [main] = pages;
  if (main) connectPage(workspace, main, 0);
}

export const state: AreaState<MessengerData> = {
  createSample: () => ({ messenger: { pages: [] } }),
  populate(workspace) {
    if (!workspace.options.isNew) connectSampleMessenger(workspace);
  },
};
