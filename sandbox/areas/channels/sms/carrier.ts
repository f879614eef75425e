/*
 * Plays the SMS carrier, which decides on purchases of numbers and on reviews of their
 * registration. Starting either one sets a waiting status and gives `decideLater` a callback,
 * which runs after the delay. The callback changes the stored record in place, and only while it
 * is still waiting, so a decision that was made in the meantime stands.
 */
import { isSmsRegistrationRequired } from "@/services/sms/registration/sms-registration-context";
import { SmsNumberType, type SmsPurchase } from "@/services/sms/sms.types";
import type { Backend } from "../../../core/backend";
import { newId } from "../../../core/ids";
import { later } from "../../../core/later";
import type { SmsData, StoredSmsNumber, StoredSmsPurchase } from "./sms.state";

/*
 * The carrier takes its time, and approves everything except what has the word "reject" in its business or program
 * name. `POST /sandbox/sms/carrier` overrides both.
 */

const PURCHASE_MS = 4_000;
const REVIEW_MS = 45_000;

export const CALLING_CODES: Record<string, string> = {
  US: "1",
  CA: "1",
  GB: "44",
  SE: "46",
  DE: "49",
  PL: "48",
  AU: "61",
};

const asksForRejection = (...names: unknown[]) => names.some((name) => /reject/i.test(String(name)));

/**
 * The carrier's settings are read when the wait begins, so changing them doesn't affect a decision
 * already under way. With a delay of 0 the decision is made before this returns, and
 * `startPurchase` then returns a purchase that is already decided.
 */
function decideLater(backend: Backend, usualDelay: number, isRejected: boolean, decide: (isApproved: boolean) => void) {
  const { delayMs = usualDelay, decision } = backend.workspace.sms.carrier;
  const run = () => decide(decision ? decision === "approve" : !isRejected);
  if (delayMs === 0) run();
  else later(backend, delayMs, run);
}

/**
 * The last four digits come from the count of purchases. With one on record, a local US number is
 * 17205550101 by default and a British one 447700900101. A toll-free number has 877 in place of
 * any area code.
 */
function pickDigits({ purchases }: SmsData, { country_code, type, area_code = 720 }: StoredSmsPurchase): string {
  const line = String(100 + purchases.length).padStart(4, "0");
  const code = CALLING_CODES[country_code];
  if (code !== "1") return `${code}770090${line}`;
  return `1${type === SmsNumberType.TollFreeNumber ? 877 : area_code}555${line}`;
}

export function decidePurchase(sms: SmsData, purchase: StoredSmsPurchase, isApproved: boolean) {
  if (purchase.status !== "pending") return;
  purchase.status = isApproved ? "completed" : "rejected";
  if (!isApproved) return;
  const { country_code, type } = purchase;
  const needsRegistration = isSmsRegistrationRequired({ countryCode: country_code, numberType: type });
  // Links the purchase to its number; a pending or rejected purchase has no such id.
  purchase.phone_number_id = newId();
  sms.numbers.push({
    phone_number_id: purchase.phone_number_id,
    phone_number: pickDigits(sms, purchase),
    country_code,
    type,
    status: needsRegistration ? "registration-required" : "empty-keyword-replies",
    replies: [],
  });
}

export function startPurchase(backend: Backend, { countryCode, numberType, requirements }: SmsPurchase) {
  const { sms } = backend.workspace;
  const purchase: StoredSmsPurchase = { id: newId(), country_code: countryCode, type: numberType, status: "pending" };
  const read = (key: string) => requirements.find((requirement) => requirement.key === key)?.value;
  purchase.area_code = read("area_code");
  // The purchase must be stored before the decision, which may be immediate and counts the
  // purchases to make up the digits.
  sms.purchases.push(purchase);
  sms.isOnboarded = true;
  decideLater(backend, PURCHASE_MS, asksForRejection(read("business_name")), (isApproved) =>
    decidePurchase(sms, purchase, isApproved),
  );
  return purchase;
}

/**
 * Approval alone doesn't make a number active: it also needs at least one keyword reply.
 */
export const getApprovedStatus = ({ replies }: StoredSmsNumber) =>
  replies.length > 0 ? "active" : "empty-keyword-replies";

export function decideReview(number: StoredSmsNumber, isApproved: boolean, isBrandAtFault = false): void {
  if (number.status !== "in-review") return;
  if (isApproved) number.status = getApprovedStatus(number);
  else number.status = isBrandAtFault ? "brand-rejection" : "campaign-rejection";
}

export function startReview(backend: Backend, number: StoredSmsNumber, names: { brand: string; campaign: string }) {
  number.status = "in-review";
  // The brand is at fault only if its own name asks for rejection. Any other rejection, such as
  // one forced by the carrier's `decision`, falls on the campaign.
  decideLater(backend, REVIEW_MS, asksForRejection(names.brand, names.campaign), (isApproved) =>
    decideReview(number, isApproved, asksForRejection(names.brand)),
  );
}
