/*
 * Reads, connects and removes the workspace's Instagram accounts; the calls that change something
 * require a chat admin. Connecting is only begun here: `/connect` stores the request under a new
 * `state` and returns the URL of the consent page, and the account joins the list once that page
 * is answered.
 */
import { randomUUID } from "node:crypto";
import { z } from "zod";
import type { InstagramAccount, InstagramInfo } from "@/services/instagram/instagram.types";
import { wire } from "../../../core/endpoint";
import { httpUrl } from "../../../core/schemas";
import { found, invalid } from "../../../core/service-error";
import { FRAME_ORIGIN } from "../../../core/wire";
import type { Workspace } from "../../../core/workspace";
import { instagramApi } from "../../../services/channels";
import { requireChatAdmin } from "../../../services/quintaro";
import { describeChannel } from "../channel-properties";
import { removeAccount } from "./instagram.state";

const getAccount = ({ instagram }: Workspace, id: string) =>
  found(
    instagram.accounts.find((account) => account.id === id),
    "Account",
  );

export const endpoints = [
  instagramApi.get("/info", {
    response: wire<InstagramInfo>(),
    handle: ({ workspace }) => ({ ...describeChannel(workspace, "instagram"), errors: workspace.instagram.errors }),
  }),
  instagramApi.get("/accounts", {
    response: wire<InstagramAccount[]>(),
    handle: ({ workspace }) => workspace.instagram.accounts,
  }),
  instagramApi.get("/accounts/:id", {
    response: wire<InstagramAccount>(),
    handle: ({ workspace, params }) => getAccount(workspace, params.id),
  }),
  instagramApi.delete("/accounts/:id", {
    authorize: requireChatAdmin,
    handle({ workspace, params }) {
      // `removeAccount` ignores an id that it doesn't find, so the lookup comes first to turn an
      // unknown id into an error.
      removeAccount(workspace, getAccount(workspace, params.id).id);
    },
  }),
  instagramApi.post("/connect", {
    authorize: requireChatAdmin,
    body: z.object({ redirect_uri: httpUrl, account_id: z.string().optional() }),
    response: wire<{ url: string }>(),
    handle({ workspace, body, c }) {
      if (new URL(body.redirect_uri).origin !== new URL(c.req.url).origin) throw invalid("Unknown `redirect_uri`");
      // An `account_id` asks for a reconnection, so that account must already be in the list.
      if (body.account_id) getAccount(workspace, body.account_id);
      const state = randomUUID();
      workspace.instagram.consents.set(state, body);
      return { url: `${FRAME_ORIGIN}/outside/instagram/authorize?state=${state}` };
    },
  }),
];
