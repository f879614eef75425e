/*
 * Connects Facebook pages to Messenger, singly or all at once, and renews or removes a connection.
 * Calls that connect carry the user's Facebook token, from which `findGrantedPages` tells the
 * pages that the user has allowed; `connectPage` then stores the record and publishes the
 * channel's state. A page is therefore sought among the granted ones in order to connect it, and
 * among the connected ones in order to renew or delete it.
 */
import { z } from "zod";
import type { ConnectAllResponse, ConnectedFanpage } from "@/services/messenger/messenger.types";
import { wire } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { conflict, found, invalid } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { messengerApi } from "../../../services/channels";
import { requireChatAdmin } from "../../../services/quintaro";
import { findGrantedPages, TAKEN_PAGE } from "../meta/meta.state";
import { connectPage, publishMessengerState } from "./messenger.state";

const login = z.object({ fb_access_token: nonBlank });
const connection = login.extend({ group: z.int() });

/**
 * An unknown token is an error, whereas a known one whose user allowed no pages gives an empty
 * list.
 */
function listGrantedPages(workspace: Workspace, token: string) {
  const pages = findGrantedPages(workspace, token);
  if (!pages) throw invalid("Facebook has refused the access token");
  return pages;
}

const getGrantedPage = (workspace: Workspace, token: string, id: string) =>
  found(
    listGrantedPages(workspace, token).find((page) => page.id === id),
    "Page",
  );

const getConnectedPage = ({ messenger }: Workspace, id: string) =>
  found(
    messenger.pages.find(({ page_id }) => page_id === id),
    "Page",
  );

export const endpoints = [
  messengerApi.get("/fanpages", {
    response: wire<ConnectedFanpage[]>(),
    handle: ({ workspace }) => workspace.messenger.pages,
  }),
  messengerApi.post("/fanpages", {
    authorize: requireChatAdmin,
    body: connection,
    response: wire<ConnectAllResponse>(),
    handle: ({ workspace, body }) => ({
      results: listGrantedPages(workspace, body.fb_access_token).map((page) => {
        // A taken page doesn't stop the others: with all three pages granted, the call succeeds
        // and reports two as "ok" and one as "conflict".
        const isTaken = page.id === TAKEN_PAGE.id;
        if (!isTaken) connectPage(workspace, page, body.group);
        return { page_id: page.id, page_name: page.name, status: isTaken ? "conflict" : "ok" };
      }),
    }),
  }),
  messengerApi.post("/fanpages/:id", {
    authorize: requireChatAdmin,
    body: connection,
    response: wire<ConnectedFanpage>(),
    handle({ workspace, params, body }) {
      const page = getGrantedPage(workspace, body.fb_access_token, params.id);
      // With a single page there are no results to report the conflict in, so the request itself
      // fails.
      if (page.id === TAKEN_PAGE.id) throw conflict("Conflict");
      return connectPage(workspace, page, body.group);
    },
  }),
  messengerApi.put("/fanpages/:id", {
    authorize: requireChatAdmin,
    body: login,
    response: wire<ConnectedFanpage>(),
    handle({ workspace, params, body }) {
      // The body of a renewal has no group, so it is read from the old record before `connectPage`
      // replaces that. This also rejects a page that was never connected.
      const { group } = getConnectedPage(workspace, params.id);
      return connectPage(workspace, getGrantedPage(workspace, body.fb_access_token, params.id), group);
    },
  }),
  messengerApi.delete("/fanpages/:id", {
    authorize: requireChatAdmin,
    handle({ workspace, params }) {
      const page = getConnectedPage(workspace, params.id);
      workspace.messenger.pages = workspace.messenger.pages.filter((other) => other !== page);
      // Must come after the list has changed, since the state is worked out from what is left in
      // it.
      publishMessengerState(workspace);
    },
  }),
];
