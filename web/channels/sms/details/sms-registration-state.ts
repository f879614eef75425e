/*
 * Decides what a number's details say about its registration. The need for registration is checked
 * first and outranks the status; after that the status picks a card, and a status without one
 * gives the kind "none". The caller gathers the facts beforehand and renders according to the kind
 * it gets back.
 */
import type { SmsNumberStatus } from "@/services/sms/sms.types";
import { getSmsStatusDisplay, SMS_ACTION_LABELS, type SmsStatusAction } from "../numbers/sms-number-status";

export type RegistrationPartStatus = "Not started" | "Created" | "In review" | "Changes needed" | "Rejected";

export interface SmsRegistrationCard {
  variant: "info" | "warning" | "error";
  title: string;
  description: string;
  resourceStatuses?: Record<"businessProfile" | "messagingProgram", RegistrationPartStatus>;
  footer?: string;
  cta?: { label: string; action: SmsStatusAction };
}

/**
 * Only the "registration" kind has a card, so code must check the kind before it can read one.
 */
export type SmsRegistrationState =
  { kind: "none" } | { kind: "registration"; card: SmsRegistrationCard } | { kind: "senderCompliance" };

/**
 * The business profile is only looked at for registration-required, so a caller may leave it false
 * in other statuses without changing the result.
 */
interface RegistrationFacts {
  status: SmsNumberStatus;
  isRegistrationRequired: boolean;
  hasBusinessProfile: boolean;
}

const toParts = (businessProfile: RegistrationPartStatus, messagingProgram: RegistrationPartStatus) => ({
  businessProfile,
  messagingProgram,
});

function getCard({ status, hasBusinessProfile }: RegistrationFacts): SmsRegistrationCard | undefined {
  // Shared by the four statuses whose button contacts support. A status without a tooltip gets an
  // empty description. The const assertion keeps the action a literal, since a plain string
  // wouldn't fit SmsStatusAction.
  const support = {
    description: getSmsStatusDisplay(status).tooltip ?? "",
    cta: { label: SMS_ACTION_LABELS["contact-support"], action: "contact-support" },
  } as const;
  switch (status) {
    // With a business profile the parts read "Created" and "Not started" and the button says
    // "Continue registration"; without one both read "Not started" and it says "Start
    // registration". The action is the same either way.
    case "registration-required":
      return {
        variant: "warning",
        title: "Register this number",
        description: "Carriers have to approve your business and its messages before this number can send.",
        resourceStatuses: toParts(hasBusinessProfile ? "Created" : "Not started", "Not started"),
        cta: { label: hasBusinessProfile ? "Continue registration" : "Start registration", action: "register-brand" },
      };
    case "in-review":
      return {
        variant: "info",
        title: "Registration in review",
        description: "The carriers are checking your registration. There’s nothing you need to do.",
        resourceStatuses: toParts("Created", "In review"),
        footer: "Carrier review usually takes a few business days (up to 14).",
      };
    // Only the rejected part changes: the messaging program still reads "Created". A campaign
    // rejection is the mirror image, with the business profile left as "Created".
    case "brand-rejection":
      return {
        ...support,
        variant: "error",
        title: "Business not verified",
        resourceStatuses: toParts("Rejected", "Created"),
      };
    case "campaign-rejection":
      return {
        ...support,
        variant: "error",
        title: "Registration rejected",
        resourceStatuses: toParts("Created", "Rejected"),
      };
    case "campaign-update-required":
      return {
        ...support,
        variant: "warning",
        title: "Changes needed",
        resourceStatuses: toParts("Created", "Changes needed"),
      };
    case "support-required":
      return { ...support, variant: "warning", title: "Setup on hold" };
    default:
      return undefined;
  }
}

/** A number that needs no registration gets the rules for senders instead; an approved one gets nothing. */
export function getSmsRegistrationState(facts: RegistrationFacts): SmsRegistrationState {
  // A number with the status in-review but no need for registration gets "senderCompliance" here,
  // not the review card.
  if (!facts.isRegistrationRequired) return { kind: "senderCompliance" };
  const card = getCard(facts);
  return card ? { kind: "registration", card } : { kind: "none" };
}
