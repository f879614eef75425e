/*
 * Holds the WhatsApp part of a workspace and derives the channel's published state from its
 * numbers. The numbers carry the organization's name, so they can be made only once a workspace
 * exists; the initial state is therefore empty and is filled later, by populating or by the
 * connect endpoint. Whoever changes a number's status must publish afterwards.
 */
import { isServingInbox, WhatsAppErrorCode, type WhatsAppPhoneNumber } from "@/services/whatsapp/whatsapp.types";
import type { AreaState, Workspace } from "../../../core/workspace";
import { publishChannelState } from "../channel-properties";

interface WhatsAppData {
  whatsapp: {
    /** Empty until the business account is linked. */
    numbers: WhatsAppPhoneNumber[];
    /** User ids by number id. */
    bannedUsers: Map<string, string[]>;
    /** The last verification code that was sent, by number id. */
    codes: Map<string, string>;
  };
}

declare module "../../../core/workspace" {
  interface Workspace extends WhatsAppData {}
}

export const MAIN_NUMBER_ID = "109354001";
/** Another provider holds this number, so it can't be registered. */
export const TAKEN_NUMBER_ID = "109354004";

/**
 * The rest is spread last, so it overrides the defaults: a verified, pending number that isn't
 * registered.
 */
const createNumber = (
  id: string,
  display_phone_number: string,
  verified_name: string,
  rest?: Partial<WhatsAppPhoneNumber>,
): WhatsAppPhoneNumber => ({
  id,
  display_phone_number,
  verified_name,
  status: "PENDING",
  code_verification_status: "VERIFIED",
  ruxo_registered: false,
  ...rest,
});

/** The numbers of the business account at Meta, none of them registered. */
export const createBusinessNumbers = ({ organization: { name } }: Workspace): WhatsAppPhoneNumber[] => [
  createNumber(MAIN_NUMBER_ID, "+1 202-555-0147", name),
  createNumber("109354002", "+44 20 7946 0321", `${name} UK`),
  createNumber("109354003", "+49 30 5550 1842", `${name} Berlin`, { code_verification_status: "NOT_VERIFIED" }),
  createNumber(TAKEN_NUMBER_ID, "+1 202-555-0183", `${name} Wholesale`, { status: "CONNECTED" }),
  createNumber("109354005", "+1 202-555-0129", `${name} Offers`, { status: "FLAGGED" }),
];

export function publishWhatsAppState(workspace: Workspace): void {
  const { numbers } = workspace.whatsapp;
  // Only a registered number that is offline counts as an error, and just the first one is
  // reported.
  const offline = numbers.find(({ status, ruxo_registered }) => ruxo_registered && status === "OFFLINE");
  const error = offline && {
    code: WhatsAppErrorCode.PhoneNumberDisconnected,
    meta: { phone_number_id: offline.id, phone_number: offline.display_phone_number },
  };
  // Both can hold at once: with one number offline and another in service, the channel is
  // connected and still carries the error.
  publishChannelState(workspace, "whatsapp", numbers.some(isServingInbox), error);
}

/**
 * Replaces the whole list and puts just the main number into service.
 */
export function connectSampleWhatsApp(workspace: Workspace): void {
  workspace.whatsapp.numbers = createBusinessNumbers(workspace).map((number) =>
    number.id === MAIN_NUMBER_ID ? { ...number, status: "CONNECTED", ruxo_registered: true } : number,
  );
  publishWhatsAppState(workspace);
}

export const state: AreaState<WhatsAppData> = {
  createSample: () => ({ whatsapp: { numbers: [], bannedUsers: new Map(), codes: new Map() } }),
  populate(workspace) {
    // Zero hours also counts as having moved, as only undefined lets the sample be connected.
    if (!workspace.options.isNew && workspace.options.movedHoursAgo === undefined) connectSampleWhatsApp(workspace);
  },
};
