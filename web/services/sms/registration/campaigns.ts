/*
 * Saves campaigns and submits them for registration, guarding both steps against a request that
 * took effect although it seemed to fail. Creation looks for a matching campaign in the list, and
 * registration looks for a phone number that already carries the campaign's id.
 */
import { isEqual } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { type Attempt, createOnce } from "@/foundation/http/create-once";
import { orFind } from "@/foundation/http/or-find";
import { createEntityQuery } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { smsPhoneNumbersQuery } from "../phone-numbers/phone-numbers.list";
import { smsKeys } from "../sms.keys";
import { smsCampaignsClient } from "./campaigns.instance";
import type { SmsCampaignDocument, SmsCampaignPayload } from "./registration.types";

export const smsCampaignDocumentQuery = createEntityQuery<SmsCampaignDocument>({
  getKey: smsKeys.document,
  fetch: (id) => unwrap(smsCampaignsClient.getDocumentMetadata(id)),
  freshness: "minute",
});

/** A number has one campaign. */
const createCampaign = createOnce({
  create: (payload: SmsCampaignPayload) => unwrap(smsCampaignsClient.create(payload)),
  async find({ name, numberKeys }) {
    const { campaigns } = await unwrap(smsCampaignsClient.list());
    // Name and numbers must both match. The comparison heeds order, so ["a", "b"] and ["b", "a"]
    // count as different campaigns.
    return campaigns.find((made) => made.name === name && isEqual(made.numberKeys, numberKeys));
  },
  update: ({ id }, payload) => unwrap(smsCampaignsClient.update(id, payload)),
});

/** Creates the campaign, or replaces the one with this id. Returns its id. */
export const saveSmsCampaign = async (payload: SmsCampaignPayload, attempt: Attempt, id?: string): Promise<string> =>
  (await (id ? unwrap(smsCampaignsClient.update(id, payload)) : createCampaign(payload, attempt))).id;

/** Sends the campaign to the carriers, which puts its numbers in review. */
export async function registerSmsCampaign(id: string): Promise<void> {
  // Reads the numbers and not the campaign, because a number's `campaign_id` is what shows that
  // the registration took effect.
  const isInReview = async () => (await smsPhoneNumbersQuery.fetchAll()).some(({ campaign_id }) => campaign_id === id);
  // `isInReview` is consulted only when the call fails.
  await unwrap(smsCampaignsClient.register(id)).catch(orFind(isInReview));
  // Registration also changes the numbers, so their list is refreshed along with the campaign
  // caches. Awaiting all three keeps the caller pending until they are done.
  await Promise.all([
    invalidateQuery(smsKeys.campaign(id)),
    invalidateQuery(smsKeys.campaigns),
    smsPhoneNumbersQuery.invalidate(),
  ]);
}
