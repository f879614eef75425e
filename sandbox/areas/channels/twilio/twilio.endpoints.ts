/*
 * Links a workspace to its Twilio account and switches the account's numbers on and off. Linking
 * only sets a flag, since the account and its numbers exist beforehand; changing a number or
 * reading the account requires that flag. Each change to a number publishes the channel's state
 * again.
 */
import { isEqual } from "es-toolkit";
import { z } from "zod";
import type { TwilioAccount, TwilioPhoneNumber } from "@/services/twilio/twilio.types";
import { wire } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { found, notFound, ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { twilioApi } from "../../../services/channels";
import { requireChatAdmin } from "../../../services/quintaro";
import { publishTwilioState } from "./twilio.state";

/**
 * The gate for whatever needs a linked account: without one, callers get a "not found" error
 * instead of data.
 */
function getLinked({ twilio }: Workspace) {
  if (!twilio.isLinked) throw notFound("Twilio account");
  return twilio;
}

function changeNumber(workspace: Workspace, sid: string, change: Partial<TwilioPhoneNumber>): void {
  const number = getLinked(workspace).numbers.find((candidate) => candidate.sid === sid);
  // Changes the stored number in place and leaves fields that `change` doesn't name. Publishing
  // comes after it, so the new values count.
  Object.assign(found(number, "Phone number"), change);
  publishTwilioState(workspace);
}

export const endpoints = [
  twilioApi.get("/twilio-account", {
    response: wire<TwilioAccount>(),
    handle: ({ workspace }) => ({
      sid: getLinked(workspace).credentials.account_sid,
      friendly_name: workspace.organization.name,
    }),
  }),
  twilioApi.post("/install", {
    authorize: requireChatAdmin,
    body: z.object({ account_sid: nonBlank, auth_token: nonBlank }),
    handle({ workspace: { twilio }, body }) {
      // Compares by content, so both the SID and the token must match the ones shown in the
      // console.
      if (!isEqual(body, twilio.credentials)) {
        throw new ServiceError("authentication", "Twilio has refused these credentials", { status: 401 });
      }
      twilio.isLinked = true;
    },
  }),
  twilioApi.delete("/install", {
    authorize: requireChatAdmin,
    handle({ workspace }) {
      // The numbers must be switched off while the account is still linked, because `changeNumber`
      // fails without a link. Clearing the flag first would stop this at the first number.
      for (const { sid } of getLinked(workspace).numbers) changeNumber(workspace, sid, { enabled: false });
      workspace.twilio.isLinked = false;
    },
  }),
  twilioApi.get("/phone-numbers", {
    response: wire<TwilioPhoneNumber[]>(),
    // Without a link this is an empty list and not an error, unlike the account endpoint.
    handle: ({ workspace: { twilio } }) => (twilio.isLinked ? twilio.numbers : []),
  }),
  twilioApi.post("/phone-numbers/:sid/enable", {
    authorize: requireChatAdmin,
    body: z.object({ group_id: z.int() }),
    // The body adds the `group_id`. Disabling doesn't touch it, so the number keeps its last
    // group.
    handle: ({ workspace, params, body }) => changeNumber(workspace, params.sid, { enabled: true, ...body }),
  }),
  twilioApi.post("/phone-numbers/:sid/disable", {
    authorize: requireChatAdmin,
    handle: ({ workspace, params }) => changeNumber(workspace, params.sid, { enabled: false }),
  }),
];
