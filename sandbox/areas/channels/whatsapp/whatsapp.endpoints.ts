/*
 * Serves the WhatsApp endpoints, which work on the numbers, codes and bans kept in the workspace.
 * A number passes through a fixed course: connecting fills the list, a requested code verifies a
 * number where needed, and registering puts it into service. Registering and disconnecting publish
 * the channel's state afterwards, because others learn of the change only through that. Bans are
 * accepted just for numbers in service and users who have written recently.
 */
import { randomInt } from "node:crypto";
import { union, without } from "es-toolkit";
import { z } from "zod";
import {
  isServingInbox,
  type WhatsAppBannedUsers,
  WhatsAppErrorCode,
  type WhatsAppInfo,
  type WhatsAppPhoneNumber,
} from "@/services/whatsapp/whatsapp.types";
import { wire } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { found, invalid, ServiceError } from "../../../core/service-error";
import { DAY, type Workspace } from "../../../core/workspace";
import { whatsAppApi } from "../../../services/channels";
import { requireChatAdmin } from "../../../services/quintaro";
import { findCustomer, getThreads } from "../../chats/stored-chat";
import { describeChannel } from "../channel-properties";
import { BUSINESS_ACCOUNT_ID } from "../meta/meta.state";
import { createBusinessNumbers, publishWhatsAppState, TAKEN_NUMBER_ID } from "./whatsapp.state";

const getNumber = ({ whatsapp }: Workspace, id: string) =>
  found(
    whatsapp.numbers.find((number) => number.id === id),
    "Phone number",
  );

/**
 * Tells whether the user wrote to this very number in the last 24 hours. A message to another
 * number of the business doesn't count, nor does one from an agent, as the author must be the
 * chat's customer. All threads of a chat are searched, not just the latest.
 */
function hasWrittenToday({ chats }: Workspace, numberId: string, userId: string): boolean {
  return [...chats.values()].some((chat) => {
    const { phone_number_id, whatsapp_user_id } = chat.properties.source ?? {};
    if (phone_number_id !== numberId || whatsapp_user_id !== userId) return false;
    const customerId = findCustomer(chat)?.id;
    return getThreads(chat).some(({ events }) =>
      events.some(({ author_id, created_at }) => author_id === customerId && Date.parse(created_at) > Date.now() - DAY),
    );
  });
}

export const endpoints = [
  whatsAppApi.get("/info", {
    response: wire<WhatsAppInfo>(),
    handle: ({ workspace }) => describeChannel(workspace, "whatsapp"),
  }),
  whatsAppApi.post("/connect", {
    authorize: requireChatAdmin,
    body: z.object({ code: nonBlank }),
    response: wire<{ waba_id: string }>(),
    handle({ workspace, body }) {
      const { meta, whatsapp } = workspace;
      // Deleting tests and uses up the code in one step, so a second request with the same code
      // fails.
      if (!meta.signupCodes.delete(body.code)) throw invalid("The sign-up code is unknown or has been used");
      // Connecting again keeps the existing numbers, and with them their registrations and
      // verifications.
      if (whatsapp.numbers.length === 0) whatsapp.numbers = createBusinessNumbers(workspace);
      return { waba_id: BUSINESS_ACCOUNT_ID };
    },
  }),
  whatsAppApi.get("/phone-numbers", {
    response: wire<WhatsAppPhoneNumber[]>(),
    handle: ({ workspace }) => workspace.whatsapp.numbers,
  }),
  whatsAppApi.post("/phone-numbers/:id", {
    authorize: requireChatAdmin,
    handle({ workspace, params }) {
      const number = getNumber(workspace, params.id);
      // This check must come first: the number starts out as verified and connected, so the checks
      // below would let it through.
      if (number.id === TAKEN_NUMBER_ID) {
        const message = "The number is registered with another provider";
        throw new ServiceError(WhatsAppErrorCode.AlreadyRegisteredElsewhere, message, { status: 409 });
      }
      // Number 109354003 starts unverified and is refused here until its code has been requested
      // and entered.
      if (number.code_verification_status !== "VERIFIED") throw invalid("The number has not been verified");
      if (["FLAGGED", "RESTRICTED", "BANNED"].includes(number.status)) throw invalid("Meta has limited the number");
      Object.assign(number, { status: "CONNECTED", ruxo_registered: true });
      publishWhatsAppState(workspace);
    },
  }),
  whatsAppApi.delete("/phone-numbers/:id", {
    authorize: requireChatAdmin,
    handle({ workspace, params }) {
      // The number stays in the list and keeps its verification, so a verified one needs no new
      // code to be registered again.
      Object.assign(getNumber(workspace, params.id), { status: "DISCONNECTED", ruxo_registered: false });
      publishWhatsAppState(workspace);
    },
  }),
  whatsAppApi.post("/phone-numbers/:id/request-code", {
    authorize: requireChatAdmin,
    body: z.object({ code_method: z.enum(["SMS", "VOICE"]) }),
    handle({ workspace, params }) {
      // The upper bound is exclusive, so codes run from 100000 to 999999 and have six digits. A
      // new request replaces the code before it.
      workspace.whatsapp.codes.set(getNumber(workspace, params.id).id, String(randomInt(100_000, 1_000_000)));
    },
  }),
  whatsAppApi.post("/phone-numbers/:id/verify-code", {
    authorize: requireChatAdmin,
    body: z.object({ code: nonBlank }),
    handle({ workspace, params, body }) {
      const number = getNumber(workspace, params.id);
      const { codes } = workspace.whatsapp;
      // Without a requested code the map gives undefined, which no submitted code equals, so that
      // case ends here too.
      if (codes.get(number.id) !== body.code) throw new ServiceError(WhatsAppErrorCode.InvalidCode, "Wrong code");
      // Each code works once; entering it again is answered as a wrong code.
      codes.delete(number.id);
      number.code_verification_status = "VERIFIED";
    },
  }),
  whatsAppApi.get("/phone-numbers/:id/ban", {
    response: wire<WhatsAppBannedUsers>(),
    // An unknown number id gives an empty list here, whereas the other routes with an id answer
    // that it wasn't found.
    handle: ({ workspace, params }) => ({ users: workspace.whatsapp.bannedUsers.get(params.id) ?? [] }),
  }),
  whatsAppApi.post("/phone-numbers/:id/ban/:userId", {
    handle({ workspace, params: { id, userId } }) {
      if (!isServingInbox(getNumber(workspace, id))) {
        throw new ServiceError(WhatsAppErrorCode.NotRegistered, "The number is not registered");
      }
      if (!hasWrittenToday(workspace, id, userId)) {
        throw new ServiceError(WhatsAppErrorCode.ReEngagementRequired, "The user hasn't written in 24 hours");
      }
      const { bannedUsers } = workspace.whatsapp;
      // The union keeps a user who is banned twice in the list once.
      bannedUsers.set(id, union(bannedUsers.get(id) ?? [], [userId]));
    },
  }),
  whatsAppApi.delete("/phone-numbers/:id/ban/:userId", {
    handle({ workspace, params: { id, userId } }) {
      const { bannedUsers } = workspace.whatsapp;
      // Looking up the number first refuses unknown ids before anything is stored. Lifting a ban
      // that doesn't exist changes nothing for the other users.
      bannedUsers.set(getNumber(workspace, id).id, without(bannedUsers.get(id) ?? [], userId));
    },
  }),
];
