/*
 * Serves a workspace's SMS numbers, their keyword replies and the purchases that bring in new
 * numbers, working on the lists in `workspace.sms`. A purchase is first checked against the
 * requirements for its number type and then handed to the carrier module, which settles it at once
 * or leaves it pending. Clients follow it through the resource endpoints until it has an outcome.
 * The control endpoint at the end steers that carrier, so a test or a user needn't wait for it.
 */
import { z } from "zod";
import {
  SmsErrorCode,
  type SmsInfo,
  type SmsKeywordReplies,
  type SmsNumberRequirement,
  SmsNumberType,
  type SmsPhoneNumber,
  type SmsResourceRequest,
} from "@/services/sms/sms.types";
import { wire } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { found, ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { smsApi } from "../../../services/channels";
import { controlApi } from "../../../services/control";
import { requireChatAdmin } from "../../../services/quintaro";
import { CALLING_CODES, decidePurchase, decideReview, getApprovedStatus, startPurchase } from "./carrier";
import { findSmsNumber } from "./find-number";
import { checkRequirements, listRequirements } from "./requirements";

const numberKind = z.object({ countryCode: z.enum(Object.keys(CALLING_CODES)), numberType: z.enum(SmsNumberType) });

/** A number that goes back to the carrier won't be connected again. A rule without any is deleted. */
function leaveRoutingRule({ channelRouting: { sms } }: Workspace, numberId: string): void {
  // The id is taken out before the empty rules are dropped, so a rule that just lost its last
  // number goes too. Removing A turns a rule for [A, B] into one for [B], while a rule for [A]
  // disappears.
  sms.rules = sms.rules
    .map((rule) => ({ ...rule, assetIds: rule.assetIds.filter((id) => id !== numberId) }))
    .filter(({ assetIds }) => assetIds.length > 0);
}

export const endpoints = [
  smsApi.get("/info", {
    response: wire<SmsInfo>(),
    handle: ({ workspace: { sms, options } }) => ({
      onboarded: sms.isOnboarded,
      connected: sms.numbers.length > 0,
      setup_required: options.movedHoursAgo !== undefined && !sms.isOnboarded,
    }),
  }),

  smsApi.get("/phone-numbers", {
    response: wire<{ phone_numbers: SmsPhoneNumber[] }>(),
    // Stored numbers carry their keyword replies with them. They are taken off here, and the
    // keywords endpoint serves them to chat admins.
    handle: ({ workspace }) => ({ phone_numbers: workspace.sms.numbers.map(({ replies: _, ...number }) => number) }),
  }),

  smsApi.delete("/phone-numbers/:id", {
    authorize: requireChatAdmin,
    handle({ workspace, params }) {
      const number = findSmsNumber(workspace, params.id);
      // The filter compares object identity, so the lookup has to give the stored object and not a
      // copy.
      workspace.sms.numbers = workspace.sms.numbers.filter((other) => other !== number);
      leaveRoutingRule(workspace, params.id);
    },
  }),

  smsApi.get("/phone-numbers/:id/keywords", {
    authorize: requireChatAdmin,
    response: wire<SmsKeywordReplies>(),
    handle: ({ workspace, params }) => ({ replies: findSmsNumber(workspace, params.id).replies }),
  }),

  smsApi.put("/phone-numbers/:id/keywords", {
    authorize: requireChatAdmin,
    body: z.object({ replies: z.array(z.object({ keyword: nonBlank, message: nonBlank })) }),
    handle({ workspace, params, body }) {
      const number = findSmsNumber(workspace, params.id);
      number.replies = body.replies;
      // Just these two statuses depend on the replies. A number that is in review or was rejected
      // gets its new replies but keeps its status. The replies must be stored first, because the
      // new status is worked out from the number itself: a bought number with its first reply goes
      // from "empty-keyword-replies" to "active".
      if (number.status === "active" || number.status === "empty-keyword-replies")
        number.status = getApprovedStatus(number);
    },
  }),

  smsApi.get("/resources/requirements", {
    authorize: requireChatAdmin,
    query: numberKind,
    response: wire<{ requirements: SmsNumberRequirement[] }>(),
    handle: ({ query }) => ({ requirements: listRequirements(query.numberType) }),
  }),

  smsApi.post("/resources", {
    authorize: requireChatAdmin,
    body: numberKind.extend({
      requirements: z.array(z.object({ key: z.string(), value: z.union([z.string(), z.number()]) })),
    }),
    response: wire<SmsResourceRequest>(),
    handle({ backend, workspace, body }) {
      // This comes before the check for a waiting purchase, so an incomplete request is told what
      // it lacks even while another one is pending.
      checkRequirements(body);
      // Purchases stay in the list after they are settled, so the status decides. A rejected one
      // doesn't block the next.
      if (workspace.sms.purchases.some(({ status }) => status === "pending")) {
        const data = { code: SmsErrorCode.PhoneNumberPurchaseInProgress };
        throw new ServiceError("conflict", "Another purchase is in progress", { status: 409, data });
      }
      return startPurchase(backend, body);
    },
  }),

  smsApi.get("/resources", {
    authorize: requireChatAdmin,
    response: wire<{ resource_requests: SmsResourceRequest[] }>(),
    handle: ({ workspace }) => ({
      resource_requests: workspace.sms.purchases.filter(({ status }) => status === "pending"),
    }),
  }),

  smsApi.get("/resources/:id", {
    authorize: requireChatAdmin,
    response: wire<SmsResourceRequest>(),
    // Searches all purchases and not just the pending ones, so a client that kept the id can still
    // read the outcome and the new number's id.
    handle: ({ workspace, params }) =>
      found(
        workspace.sms.purchases.find(({ id }) => id === params.id),
        "Resource request",
      ),
  }),

  /** Sets how long the carrier takes from now on, and what it decides. A decision also ends all that is waiting. */
  controlApi.post("/sms/carrier", {
    body: z.object({ delay_ms: z.int().min(0).optional(), decision: z.enum(["approve", "reject"]).optional() }),
    handle({ workspace: { sms }, body: { delay_ms, decision } }) {
      // Both settings are replaced together. Sending only a decision also clears an earlier delay,
      // and sending only a delay clears an earlier decision.
      sms.carrier = { delayMs: delay_ms, decision };
      if (!decision) return;
      for (const number of sms.numbers) decideReview(number, decision === "approve");
      // Purchases come after the numbers, so a number that an approval adds here isn't passed to
      // `decideReview` in the same call.
      for (const purchase of sms.purchases) decidePurchase(sms, purchase, decision === "approve");
    },
  }),
];
