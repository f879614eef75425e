/*
 * Builds the SMS data of a workspace that is already in use: numbers in a range of statuses, the
 * campaigns they belong to, and the brands behind those. Ids are derived from fixed texts, so the
 * parts can refer to each other and tests can name a number without looking it up.
 */
import type { SmsBrandPayload, SmsCampaign } from "@/services/sms/registration/registration.types";
import { type SmsNumberStatus, SmsNumberType } from "@/services/sms/sms.types";
import { idFrom } from "../../../core/ids";
import { DOMAIN } from "../../team/sample";

const { TenDigitLongCode, TollFreeNumber, VirtualLongNumber } = SmsNumberType;

/**
 * The texts must match the form "sms " plus digits that `createSampleSms` uses, with digits from
 * `NUMBERS`. Otherwise these ids point at no number.
 */
export const SmsNumber = {
  Support: idFrom("sms 13035550142"),
  Orders: idFrom("sms 18885550117"),
  Unregistered: idFrom("sms 14155550163"),
  WithoutReplies: idFrom("sms 447700900481"),
};

/**
 * Each row has a different status, so the interface can be seen in all of these states.
 */
const NUMBERS: [digits: string, country: string, type: SmsNumberType, status: SmsNumberStatus][] = [
  ["13035550142", "US", TenDigitLongCode, "active"],
  ["18885550117", "US", TollFreeNumber, "in-review"],
  ["14155550163", "US", TenDigitLongCode, "registration-required"],
  ["447700900481", "GB", VirtualLongNumber, "empty-keyword-replies"],
  ["18335550190", "CA", TollFreeNumber, "campaign-update-required"],
  ["12065550128", "US", TenDigitLongCode, "campaign-rejection"],
  ["16175550175", "US", TenDigitLongCode, "brand-rejection"],
  ["46701740635", "SE", VirtualLongNumber, "support-required"],
];

const REPLIES = [
  { keyword: "START", message: "You’re subscribed to Birch & Bloom texts. Reply HELP for help or STOP to opt out." },
  { keyword: "HELP", message: `Birch & Bloom: reply here or write to hello@${DOMAIN}. Reply STOP to opt out.` },
  { keyword: "STOP", message: "You’re unsubscribed from Birch & Bloom texts. Reply START to subscribe again." },
];

const BUSINESS: Omit<SmsBrandPayload, "type"> = {
  name: "Birch & Bloom",
  legalName: "Birch and Bloom Inc.",
  website: `https://${DOMAIN}`,
  taxId: "84-1234567",
  taxIdIssuingCountry: "US",
  countryCode: "US",
  supportPhone: "+13035550100",
  supportEmail: `hello@${DOMAIN}`,
  businessContactFirstName: "Nora",
  businessContactLastName: "Lindqvist",
  address: { street: "1420 Larimer Street", city: "Denver", state: "CO", zipCode: "80202" },
};

/**
 * There is one brand per type of number. Campaigns and brands both get the id from here, which
 * keeps the references intact.
 */
const getBrandId = (type: SmsNumberType) => idFrom(`sms brand ${type}`);

export function createSampleSms() {
  // Filled as a side effect of the mapping below, so it is complete only after that has run.
  const campaigns: SmsCampaign[] = [];
  const numbers = NUMBERS.map(([phone_number, country_code, type, status]) => {
    const phone_number_id = idFrom(`sms ${phone_number}`);
    // Each number gets its own copy, so a change to one number's replies can't show up in another
    // number or workspace.
    const replies = status === "empty-keyword-replies" ? [] : structuredClone(REPLIES);
    const number = { phone_number_id, phone_number, country_code, type, status, replies };
    // Virtual long numbers and unregistered ones have no campaign. That leaves five of the eight
    // rows with one.
    if (type === VirtualLongNumber || status === "registration-required") return number;
    const id = idFrom(`sms campaign ${phone_number}`);
    campaigns.push({ id, type, name: "Order updates", brandId: getBrandId(type), numberKeys: [phone_number_id] });
    return { ...number, campaign_id: id };
  });
  const brands = [
    { id: getBrandId(TenDigitLongCode), details: { ...BUSINESS, type: "TENDLC_PRIVATE_COMPANY" }, isRegistered: true },
    { id: getBrandId(TollFreeNumber), details: { ...BUSINESS, type: TollFreeNumber }, isRegistered: false },
  ];
  // Purchases, documents and carrier settings are absent; the caller's empty defaults stand for
  // them.
  return { isOnboarded: true, numbers, brands, campaigns };
}
