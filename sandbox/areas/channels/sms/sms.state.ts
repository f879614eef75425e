/*
 * Declares the SMS part of the workspace and creates its first content. The stored types add to
 * the public ones what only the server needs, such as a brand's registration mark, so handlers
 * must strip that before they answer.
 */
import type { SmsBrandPayload, SmsCampaign, SmsCampaignDocument } from "@/services/sms/registration/registration.types";
import type { SmsKeywordReplies, SmsPhoneNumber, SmsResourceRequest } from "@/services/sms/sms.types";
import type { AreaState } from "../../../core/workspace";
import { createSampleSms } from "./sample";

export interface StoredSmsNumber extends SmsPhoneNumber, SmsKeywordReplies {}

export interface StoredSmsPurchase extends SmsResourceRequest {
  area_code?: string | number;
}

export interface StoredSmsBrand {
  id: string;
  details: SmsBrandPayload;
  isRegistered: boolean;
}

export interface SmsData {
  isOnboarded: boolean;
  numbers: StoredSmsNumber[];
  purchases: StoredSmsPurchase[];
  brands: StoredSmsBrand[];
  campaigns: SmsCampaign[];
  documents: SmsCampaignDocument[];
  /** How the carrier behaves; see `carrier.ts`. */
  carrier: { delayMs?: number; decision?: "approve" | "reject" };
}

declare module "../../../core/workspace" {
  interface Workspace {
    sms: SmsData;
  }
}

/**
 * The sample is spread over the empty defaults and replaces just the fields it has. For a new
 * workspace the spread value is `false`, which adds nothing.
 */
export const state: AreaState<{ sms: SmsData }> = {
  createSample: ({ isNew }) => ({
    sms: {
      ...{ isOnboarded: false, numbers: [], purchases: [], brands: [], campaigns: [], documents: [], carrier: {} },
      ...(!isNew && createSampleSms()),
    },
  }),
};
